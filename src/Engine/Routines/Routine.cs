using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A running chain of steps. Keep it to stop it or to wait for it.</summary>
public sealed class Routine
{
    /// <summary>Waits that hold at once, in a row, before a routine is taken for one that never waits.</summary>
    private const int MostStepsAtOnce = 100_000;

    private static readonly ConditionalWeakTable<IEnumerator<Wait>, Suspended> Stopped = [];

    private readonly List<IEnumerator<Wait>> _chain = new(2); // the innermost last
    private readonly Routines _home;
    private readonly Component? _owner;
    private Wait _wait;
    private double _due;
    private List<Routine>? _followers;

    internal Routine(Routines home, Component? owner) => (_home, _owner) = (home, owner);

    public bool IsRunning { get; private set; } = true;

    public Component? Owner => _owner;

    internal bool WaitsForEndOfFrame => _wait.Kind == WaitKind.EndOfFrame;

    internal void Begin(IEnumerator<Wait> steps)
    {
        if (Enter(steps))
            Step();
    }

    /// <summary>Continues when the wait is over.</summary>
    internal void Advance()
    {
        if (IsRunning && IsOver())
            Step();
    }

    /// <summary>Adds inner steps. False when they were stopped once and still wait for something.</summary>
    private bool Enter(IEnumerator<Wait> steps)
    {
        _chain.Add(steps);
        if (!Stopped.TryGetValue(steps, out var left))
            return true;
        foreach (var step in left.Chain)
            Stopped.Remove(step);
        _chain.AddRange(left.Chain.SkipWhile(s => s != steps).Skip(1));
        Expect(left.Wait, left.Left);
        return IsOver();
    }

    private void Step()
    {
        for (int steps = 0; IsRunning; steps++)
        {
            if (steps == MostStepsAtOnce)
            {
                Log.Error($"A routine of {Place} never waits. It goes on in the next frame.");
                Expect(Wait.Frame);
                return;
            }
            var inner = _chain[^1];
            bool more;
            try
            {
                more = inner.MoveNext();
            }
            catch (Exception e)
            {
                Log.Exception(e, _owner ?? (object)"A routine");
                Finish();
                return;
            }
            if (!IsRunning)
                return; // it stopped itself
            if (!more)
            {
                _chain.RemoveAt(_chain.Count - 1);
                if (_chain.Count > 0)
                    continue;
                Finish();
                return;
            }
            var wait = inner.Current;
            if (wait.Kind == WaitKind.Inner)
            {
                if (Enter((IEnumerator<Wait>)wait.Thing!))
                    continue;
                return;
            }
            Expect(wait, wait.Number);
            if (!IsOver())
                return;
        }
    }

    private string Place => _owner?.ToString() ?? "the game";

    private void Expect(Wait wait) => Expect(wait, wait.Number);

    private void Expect(Wait wait, double left)
    {
        var clock = _home.Clock;
        _wait = wait;
        _due = wait.Kind switch
        {
            WaitKind.Frame => clock.FrameCount + left,
            WaitKind.EndOfFrame => _home.NextEnd,
            WaitKind.Seconds => clock.Time + left,
            WaitKind.RealSeconds => clock.UnscaledTime + left,
            _ => 0,
        };
        if (wait is { Kind: WaitKind.Routine, Thing: Routine { IsRunning: true } other })
            (other._followers ??= []).Add(this);
    }

    private bool IsOver()
    {
        const double rounding = 1e-6; // sums of frame times fall a little short
        switch (_wait.Kind)
        {
            case WaitKind.Frame:
                return _home.Clock.FrameCount >= _due;
            case WaitKind.EndOfFrame:
                return _home.EndsDone >= _due;
            case WaitKind.Seconds:
                return _home.Clock.Time >= _due - rounding;
            case WaitKind.RealSeconds:
                return _home.Clock.UnscaledTime >= _due - rounding;
            case WaitKind.Tween:
                return _wait.Thing is not Tween { IsOver: false };
            case WaitKind.Routine:
                return _wait.Thing is not Routine { IsRunning: true };
            case WaitKind.Task:
                if (_wait.Thing is not Task task)
                    return true;
                if (task is { IsFaulted: true, Exception: { } e })
                    Log.Exception(e.InnerException ?? e, _owner);
                return task.IsCompleted;
            default:
                return Ask();
        }
    }

    private bool Ask()
    {
        try
        {
            return _wait.Thing is Func<bool> condition ? condition() : !((IWaiting)_wait.Thing!).KeepsWaiting;
        }
        catch (Exception e)
        {
            Log.Exception(e, _owner);
            Finish();
            return false;
        }
    }

    /// <summary>No later step runs. The steps, kept by someone, can be handed to another routine and go on where they stood.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        var clock = _home.Clock;
        double now = _wait.Kind switch
        {
            WaitKind.Frame => clock.FrameCount,
            WaitKind.Seconds => clock.Time,
            WaitKind.RealSeconds => clock.UnscaledTime,
            _ => _due,
        };
        var left = new Suspended(_chain.ToArray(), _wait, _due - now);
        foreach (var step in _chain)
            Stopped.AddOrUpdate(step, left);
        IsRunning = false; // followers see it in their next step
        _home.Forget(this);
    }

    private void Finish()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        _home.Forget(this);
        if (_followers == null)
            return;
        foreach (var follower in _followers)
            if (follower._wait.Thing == this)
                follower.Advance();
    }

    private sealed record Suspended(IEnumerator<Wait>[] Chain, Wait Wait, double Left);
}
