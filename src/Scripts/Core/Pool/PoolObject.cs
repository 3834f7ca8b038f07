namespace Quillmoor.Scripts.Core.Pool;

using System.Numerics;

/// <summary>A component that wants to know when its object leaves the pool and comes back.</summary>
public interface IPoolObject
{
    /// <summary>Once, when the object was made.</summary>
    void PostAwake(PoolObject poolObject);

    void OnReuseObject(PoolObject poolObject);

    void OnDisposeObject(PoolObject poolObject);
}

/// <summary>One object of a pool: inside it and switched off, or out and in use.</summary>
public sealed class PoolObject
{
    private readonly IPoolObject[] _poolObjectScripts;
    private readonly ComponentProvider _componentProvider = new();

    internal PoolObject(SceneObject instance, Transform poolParent)
    {
        (SceneObject, PoolParent) = (instance, poolParent);
        _poolObjectScripts = instance.AllBelow<IPoolObject>(inactive: true).ToArray();
        foreach (var script in _poolObjectScripts)
            if (script is IPoolComponent component)
                _componentProvider.Register(component);
        foreach (var script in _poolObjectScripts)
            script.PostAwake(this);
    }

    public SceneObject SceneObject { get; }
    public Transform Transform => SceneObject.Transform;
    public int InstanceId => SceneObject.Id;
    public Transform PoolParent { get; }
    public bool IsInsidePool { get; private set; } = true;

    /// <summary>How often it has been taken out.</summary>
    public int Uses { get; private set; }

    /// <summary>It went back to its pool.</summary>
    public event Action? OnDestroyed;

    /// <summary>The same, for its next return only.</summary>
    public event Action? OnDestroyedOneTime;

    /// <summary>The component of the object that answers to that type.</summary>
    public T ResolveComponent<T>(object? componentId = null)
        where T : class => _componentProvider.Resolve<T>(componentId);

    /// <summary>Out of the pool. Nothing happens when it is out already, or gone.</summary>
    public void Initialize()
    {
        if (!IsInsidePool || !SceneObject.IsAlive)
            return;
        SceneObject.IsActive = true;
        IsInsidePool = false;
        Uses++;
        foreach (var script in _poolObjectScripts)
            script.OnReuseObject(this);
    }

    /// <summary>Back into the pool. Nothing happens when it is there already, or gone.</summary>
    public void Destroy()
    {
        if (IsInsidePool || !SceneObject.IsAlive)
            return;
        SceneObject.IsActive = false;
        (Transform.Position, Transform.Rotation) = (Vector3.Zero, Quaternion.Identity);
        Transform.SetParent(PoolParent);
        IsInsidePool = true;
        foreach (var script in _poolObjectScripts)
            script.OnDisposeObject(this);
        OnDestroyed?.Invoke();
        var once = OnDestroyedOneTime;
        OnDestroyedOneTime = null;
        once?.Invoke();
    }
}
