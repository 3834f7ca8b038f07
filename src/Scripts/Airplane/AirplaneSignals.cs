namespace Quillmoor.Scripts;

using Container;

/// <summary>The inside that is shown gives way to another place.</summary>
public sealed class DestroyAirplane : Signal;
