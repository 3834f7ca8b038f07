namespace Quillmoor.Scripts.Core.Pool;

/// <summary>A reference to a pooled object for one use: once it has gone back, it is none, whoever takes it next.</summary>
public readonly struct Borrowed<T>(T? thing)
    where T : PoolBehaviour
{
    private readonly int _use = thing?.PoolObject.Uses ?? 0;

    public T? Value => thing is { IsAlive: true, PoolObject.IsInsidePool: false } && thing.PoolObject.Uses == _use ? thing : null;

    public static implicit operator Borrowed<T>(T? thing) => new(thing);
}
