namespace Quillmoor.Scripts.Core;

/// <summary>The base of the game's components that the container fills.</summary>
public abstract class ViewCached : CachedBehaviour;
