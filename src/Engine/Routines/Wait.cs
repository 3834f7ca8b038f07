namespace Engine;

internal enum WaitKind : byte
{
    Frame,
    EndOfFrame,
    Seconds,
    RealSeconds,
    Condition,
    Asked,
    Tween,
    Task,
    Routine,
    Inner,
}

/// <summary>Something with a state of its own that a routine can wait for; asked once a frame.</summary>
public interface IWaiting
{
    bool KeepsWaiting { get; }
}

/// <summary>What a routine waits for, as in "yield return Wait.Seconds(2)". What already holds costs no frame.</summary>
public readonly struct Wait
{
    internal readonly object? Thing;
    internal readonly double Number;
    internal readonly WaitKind Kind;

    private Wait(WaitKind kind, double number = 0, object? thing = null) => (Kind, Number, Thing) = (kind, number, thing);

    /// <summary>The next frame.</summary>
    public static Wait Frame => new(WaitKind.Frame, 1);

    public static Wait Frames(int count) => new(WaitKind.Frame, count);

    /// <summary>The end of this frame, after its layout; asked for there, the end of the next one.</summary>
    public static Wait EndOfFrame => new(WaitKind.EndOfFrame);

    /// <summary>Game time, which a pause stops.</summary>
    public static Wait Seconds(float seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Time that no pause stops.</summary>
    public static Wait RealSeconds(float seconds) => new(WaitKind.RealSeconds, seconds);

    public static Wait Until(Func<bool> condition) => new(WaitKind.Condition, 0, condition);

    public static Wait For(IWaiting thing) => new(WaitKind.Asked, 0, thing);

    /// <summary>A tween's end, also by being killed. None is no wait.</summary>
    public static Wait For(Tween? tween) => new(WaitKind.Tween, 0, tween);

    public static Wait For(Task? task) => new(WaitKind.Task, 0, task);

    /// <summary>Another routine's end, also by being stopped. None is no wait.</summary>
    public static Wait For(Routine? routine) => new(WaitKind.Routine, 0, routine);

    /// <summary>Runs inner steps as part of this routine: they end together.</summary>
    public static Wait For(IEnumerator<Wait> inner) => new(WaitKind.Inner, 0, inner);

    public static implicit operator Wait(Tween? tween) => For(tween);

    public static implicit operator Wait(Task? task) => For(task);

    public static implicit operator Wait(Routine? routine) => For(routine);
}
