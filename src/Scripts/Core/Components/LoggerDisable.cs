namespace Quillmoor.Scripts.Utilities;

/// <summary>Does nothing; a mark on an object.</summary>
public sealed class LoggerDisable : Component;
