namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface ILiving
{
    bool IsAlive { get; }
}

public static class Living
{
    /// <summary>The thing, or null once it is gone. Ask this of every reference kept from an earlier frame:
    /// a plain null test cannot tell.</summary>
    public static T? Alive<T>(this T? thing)
        where T : class => thing is ILiving { IsAlive: false } ? null : thing;

    private static int _lastId;

    internal static int NextId() => Interlocked.Increment(ref _lastId);
}
