namespace Quillmoor.Scripts.Core;

/// <summary>The base of the game's plain components.</summary>
public abstract class CachedBehaviour : Component
{
    /// <summary>Unique in this run of the program.</summary>
    public int InstanceId => Id;
}

public static class CachedBehaviourExtension
{
    public static bool InstanceIdEquals(this CachedBehaviour a, CachedBehaviour b) => a.InstanceId == b.InstanceId;
}

/// <summary>A component beside its owner, looked for when first needed and then kept. One that comes later is found, too.</summary>
public class CachedComponent<T>(Component owner)
    where T : Component
{
    private T? _value;

    public T? Value => _value ??= owner.Get<T>();

    public int InstanceId => Value?.Id ?? 0;
}
