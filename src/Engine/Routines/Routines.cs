using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>All routines of a game, continued in the order in which they were started.</summary>
public sealed class Routines
{
    private readonly List<Routine> _running = [];
    private readonly ConditionalWeakTable<IEnumerator<Wait>, StoppedSteps> _stopped = []; // only if somebody kept them
    private bool _hasEnded;

    internal Routines(Clock clock) => Clock = clock;

    internal Clock Clock { get; }

    /// <summary>Ends of frames that have been reached so far.</summary>
    internal long EndsDone { get; private set; }

    /// <summary>The number of the frame's end at which a wait that begins now is over.</summary>
    internal long NextEnd => EndsDone + 1;

    public int Count => _running.Count(r => r.IsRunning);

    /// <summary>Runs steps that belong to nobody and live as long as the game.</summary>
    public Routine Start(IEnumerator<Wait> steps) => Begin(steps, null);

    /// <summary>Runs steps for a component; none when it is gone or its object is inactive.</summary>
    public Routine? Start(IEnumerator<Wait>? steps, Component? owner)
    {
        if (owner is not { IsAlive: true })
            Log.Warning($"{owner?.ToString() ?? "Nobody"} cannot run a routine: a routine needs an owner that still lives.");
        return steps != null && owner is { IsAlive: true, Owner.IsActiveInScene: true } ? Begin(steps, owner) : null;
    }

    private Routine Begin(IEnumerator<Wait> steps, Component? owner)
    {
        var routine = new Routine(this, owner);
        _running.Add(routine);
        if (owner != null)
            (owner.Routines ??= []).Add(routine);
        routine.Begin(steps);
        return routine;
    }

    public void StopAll(Component owner)
    {
        if (owner.Routines is not { Count: > 0 } own)
            return;
        owner.Routines = null;
        foreach (var routine in own)
            routine.Stop();
    }

    internal void Ended(Routine routine)
    {
        _hasEnded = true;
        routine.Owner?.Routines?.Remove(routine);
    }

    internal void Advance() => Advance(atEnd: false);

    /// <returns>Whether any routine went on.</returns>
    internal bool EndFrame()
    {
        EndsDone++;
        return Advance(atEnd: true);
    }

    private bool Advance(bool atEnd)
    {
        bool any = false;
        for (int i = 0, n = _running.Count; i < n; i++) // whoever starts meanwhile has taken its first step
        {
            var routine = _running[i];
            if (!routine.IsRunning || routine.WaitsForEndOfFrame != atEnd)
                continue;
            any = true;
            routine.Advance();
        }
        if (_hasEnded)
            _running.RemoveAll(static r => !r.IsRunning);
        _hasEnded = false;
        return any;
    }

    internal void KeepStopped(StoppedSteps left)
    {
        foreach (var steps in left.Chain)
            _stopped.AddOrUpdate(steps, left);
    }

    /// <summary>What remains of steps that were stopped in the middle; asked once, as they go on from there.</summary>
    internal bool TakeStopped(IEnumerator<Wait> steps, [NotNullWhen(true)] out StoppedSteps? left)
    {
        if (!_stopped.TryGetValue(steps, out left))
            return false;
        foreach (var step in left.Chain)
            _stopped.Remove(step);
        return true;
    }

    /// <summary>For a restart: what belongs to nobody ends, except whoever is restarting the game.</summary>
    internal void Forget()
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (_running[i] is { Owner: null, IsStepping: false } routine)
                routine.Stop();
    }
}
