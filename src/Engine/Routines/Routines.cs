namespace Engine;

/// <summary>All routines of a game, continued in the order in which they were started.</summary>
public sealed class Routines
{
    private readonly List<Routine> _running = [];
    private bool _hasEnded;

    internal Routines(Clock clock) => Clock = clock;

    internal Clock Clock { get; }

    /// <summary>Ends of frames that have been reached so far.</summary>
    internal long EndsDone { get; private set; }

    /// <summary>The end that a wait asked for now is over at.</summary>
    internal long NextEnd => EndsDone + 1;

    public int Count => _running.Count(r => r.IsRunning);

    /// <summary>Runs steps that belong to nobody and live as long as the game.</summary>
    public Routine Start(IEnumerator<Wait> steps) => Begin(steps, null);

    /// <summary>Runs steps for a component; none when it is gone or its object is inactive.</summary>
    public Routine? Start(IEnumerator<Wait>? steps, Component? owner) =>
        steps == null || owner is not { IsAlive: true, Owner.IsActiveInScene: true } ? null : Begin(steps, owner);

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

    internal void Forget(Routine routine)
    {
        _hasEnded = true;
        routine.Owner?.Routines?.Remove(routine);
    }

    internal void Advance()
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (!_running[i].WaitsForEndOfFrame)
                _running[i].Advance();
        Clean();
    }

    /// <returns>Whether any routine went on.</returns>
    internal bool EndFrame()
    {
        EndsDone++;
        bool any = false;
        for (int i = 0, n = _running.Count; i < n; i++)
        {
            if (!_running[i].WaitsForEndOfFrame || !_running[i].IsRunning)
                continue;
            any = true;
            _running[i].Advance();
        }
        Clean();
        return any;
    }

    private void Clean()
    {
        if (!_hasEnded)
            return;
        _hasEnded = false;
        _running.RemoveAll(r => !r.IsRunning);
    }

    internal void Clear()
    {
        foreach (var routine in _running.ToArray())
            routine.Stop();
        Clean();
    }
}
