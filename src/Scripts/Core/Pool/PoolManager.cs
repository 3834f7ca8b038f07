namespace Quillmoor.Scripts.Core.Pool;

using System.Numerics;

/// <summary>Pools of scene objects that come and go often, one for each template.</summary>
public class PoolManager : CachedBehaviour
{
    [Authored]
    private bool _allowLazyInitialization;

    private readonly Dictionary<int, PoolQueue> _poolMap = [];

    /// <param name="increaseSizeBy">New objects when all are in use; 0: the one that is out longest is taken back.</param>
    public void CreatePool(SceneObject template, int startSize, int increaseSizeBy)
    {
        if (template == null)
            throw new ArgumentException("Parameter prefab cannot be null.");
        if (startSize < 1)
            throw new ArgumentException("Parameter startSize should be greater then zero.");
        if (increaseSizeBy < 0)
            throw new ArgumentException("Parameter increaseSizeBy cannot be less then zero.");
        if (_poolMap.ContainsKey(template.Id))
            throw new InvalidOperationException($"[PoolManager] Pool {template.Name} already exist.");
        _poolMap[template.Id] = new(template, startSize, increaseSizeBy, Transform);
    }

    public PoolObject InstantiateFromPool(SceneObject template)
    {
        if (template == null)
            throw new ArgumentException("Parameter prefab cannot be null.");
        if (_allowLazyInitialization && !_poolMap.ContainsKey(template.Id))
            CreatePool(template, 1, 1);
        return Find(template).GetPoolObject();
    }

    /// <summary>Destroys the pool's objects, also those in use: at once, or one after another over some seconds.</summary>
    public void DisposePool(SceneObject template, float timeToDestroyPool = 0)
    {
        if (timeToDestroyPool < 0)
            throw new ArgumentException($"Parameter {timeToDestroyPool} cannot be less then zero.");
        Find(template).DisposePool(timeToDestroyPool);
        _poolMap.Remove(template.Id);
    }

    private PoolQueue Find(SceneObject template) =>
        _poolMap.GetValueOrDefault(template.Id) ?? throw new InvalidOperationException($"[PoolManager] Pool {template.Name} not found.");

    /// <summary>Gives an object back to its pool; one that is from no pool stays.</summary>
    public void Destroy(SceneObject rootPoolObject) => GetPoolObject(rootPoolObject)?.Destroy();

    public PoolObject? GetPoolObject(SceneObject objectRoot)
    {
        foreach (var pool in _poolMap.Values)
            if (pool.Find(objectRoot.Id) is { } found)
                return found;
        return null;
    }
}

/// <summary>Takes an object and puts it somewhere; by then it has been told that it is in use again.</summary>
public static class PoolManagerExtension
{
    public static T Take<T>(this PoolManager pools, T template)
        where T : Component => pools.InstantiateFromPool(template.Object).ResolveComponent<T>();

    public static PoolObject InstantiateFromPool(this PoolManager pools, SceneObject template, Vector3 position)
    {
        var taken = pools.InstantiateFromPool(template);
        taken.Transform.Position = position;
        return taken;
    }

    public static PoolObject InstantiateFromPool(this PoolManager pools, SceneObject template, Vector3 position, Quaternion rotation)
    {
        var taken = pools.InstantiateFromPool(template, position);
        taken.Transform.Rotation = rotation;
        return taken;
    }

    public static PoolObject InstantiateFromPool(this PoolManager pools, SceneObject template, Transform parent)
    {
        var taken = pools.InstantiateFromPool(template);
        taken.Transform.SetParent(parent);
        return taken;
    }
}
