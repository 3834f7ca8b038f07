namespace Quillmoor.Scripts.Core.Pool;

/// <summary>The base of components that live on pooled objects.</summary>
public abstract class PoolBehaviour : CachedBehaviour, IPoolObject, IPoolComponent
{
    public PoolObject PoolObject { get; private set; } = null!;

    public abstract Type ComponentBindType { get; }

    public virtual void PostAwake(PoolObject poolObject) => PoolObject = poolObject;

    public virtual void OnReuseObject(PoolObject poolObject) { }

    public virtual void OnDisposeObject(PoolObject poolObject) { }

    /// <summary>Gives the object back to its pool.</summary>
    public new void Destroy() => PoolObject.Destroy();

    /// <summary>Calls after some seconds, unless the object has gone back to its pool by then.</summary>
    public void After(float seconds, Action call) => Run(Later(seconds, call));

    private static IEnumerator<Wait> Later(float seconds, Action call)
    {
        yield return Wait.Seconds(seconds);
        call();
    }

    public T ResolveComponent<T>()
        where T : class => PoolObject.ResolveComponent<T>();
}
