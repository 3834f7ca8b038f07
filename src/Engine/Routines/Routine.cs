namespace Engine;

/// <summary>A running chain of steps. Keep it to stop it or to wait for it.</summary>
public sealed class Routine
{
    /// <summary>Waits that hold at once, in a row, before a routine is taken for one that never waits.</summary>
    private const int MostStepsAtOnce = 100_000;

    private readonly List<IEnumerator<Wait>> _chain = new(2); // the innermost last
    private readonly Routines _home;
    private Wait _wait;
    private double _due;
    internal bool IsStepping;
    private List<Routine>? _followers;

    internal Routine(Routines home, Component? owner) => (_home, Owner) = (home, owner);

    public bool IsRunning { get; private set; } = true;

    public Component? Owner { get; }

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
        if (!_home.TakeStopped(steps, out var left))
            return true;
        _chain.AddRange(left.Chain.SkipWhile(s => s != steps).Skip(1));
        return IsOverAtOnce(left.Wait, left.Number);
    }

    /// <param name="number">Frames or seconds from now.</param>
    private bool IsOverAtOnce(Wait wait, double number)
    {
        if (wait.Thing is IEnumerator<Wait> inner)
            return Enter(inner);
        Expect(wait, number);
        return IsOver();
    }

    private void Step()
    {
        for (int steps = 0; IsRunning; steps++)
        {
            if (steps == MostStepsAtOnce)
            {
                Log.Error($"A routine of {Owner?.ToString() ?? "the game"} never waits. It goes on in the next frame.");
                Expect(Wait.Frame, 1);
                return;
            }
            if (!MoveOn(_chain[^1], out bool hasMore))
                return;
            if (hasMore)
            {
                var wait = _chain[^1].Current;
                if (!IsOverAtOnce(wait, wait.Number))
                    return;
                continue;
            }
            _chain.RemoveAt(_chain.Count - 1);
            if (_chain.Count == 0)
                Finish();
        }
    }

    /// <summary>False when that was the routine's last step.</summary>
    private bool MoveOn(IEnumerator<Wait> steps, out bool hasMore)
    {
        hasMore = false;
        IsStepping = true;
        try
        {
            hasMore = steps.MoveNext();
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner ?? (object)"A routine");
            Finish();
        }
        IsStepping = false;
        if (!IsRunning && hasMore) // it stopped itself
            _home.KeepStopped(new(_chain.ToArray(), steps.Current, steps.Current.Number));
        return IsRunning;
    }

    private void Expect(Wait wait, double number)
    {
        _wait = wait;
        _due = wait.Kind == WaitKind.EndOfFrame ? _home.NextEnd : Now + number;
        if (wait is { Kind: WaitKind.Routine, Thing: Routine { IsRunning: true } other })
            (other._followers ??= []).Add(this);
    }

    /// <summary>By the clock that the present wait goes by.</summary>
    private double Now =>
        _wait.Kind switch
        {
            WaitKind.Frame => _home.Clock.FrameCount,
            WaitKind.EndOfFrame => _home.EndsDone,
            WaitKind.Seconds => _home.Clock.Time,
            WaitKind.RealSeconds => _home.Clock.UnscaledTime,
            _ => 0,
        };

    private bool IsOver()
    {
        const double rounding = 1e-6; // sums of frame times fall a little short
        switch (_wait.Kind)
        {
            case WaitKind.Tween:
                return _wait.Thing is not Tween { IsOver: false };
            case WaitKind.Routine:
                return _wait.Thing is not Routine { IsRunning: true };
            case WaitKind.Task:
                if (_wait.Thing is Task { Exception: { } e })
                    Log.Exception(e.InnerException ?? e, Owner);
                return _wait.Thing is not Task { IsCompleted: false };
            case WaitKind.Condition or WaitKind.Asked:
                return Ask();
            default:
                return Now >= _due - rounding;
        }
    }

    private bool Ask()
    {
        try
        {
            return _wait.Thing is Func<bool> condition ? condition() : _wait.Thing is not IWaiting { KeepsWaiting: true };
        }
        catch (Exception e)
        {
            Log.Exception(e, Owner);
            Finish();
            return false;
        }
    }

    /// <summary>No later step runs; whoever waits for it goes on at its own next turn. The steps, kept by someone, can be
    /// handed to another routine and go on where they stood; so a finally block in them does not run.</summary>
    public void Stop()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        _home.Ended(this);
        if (!IsStepping) // else what it waits for is known only when the step is done
            _home.KeepStopped(new(_chain.ToArray(), _wait, _due - Now));
    }

    private void Finish()
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        _home.Ended(this);
        if (_followers == null)
            return;
        foreach (var follower in _followers)
            if (follower._wait.Thing == this)
                follower.Advance();
    }
}

/// <summary>Steps that stood still in the middle, with what they were waiting for.</summary>
/// <param name="Number">Frames or seconds that were left.</param>
internal sealed record StoppedSteps(IEnumerator<Wait>[] Chain, Wait Wait, double Number);
