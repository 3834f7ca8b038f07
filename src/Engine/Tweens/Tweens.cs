namespace Engine;

/// <summary>All running tweens of a game.</summary>
public sealed class Tweens
{
    private readonly List<Tween> _running = [];
    private readonly Clock _clock;

    internal Tweens(Clock clock) => _clock = clock;

    public int Count => _running.Count(t => !t.IsOver);

    internal void Add(Tween tween) => _running.Add(tween);

    internal void Advance()
    {
        for (int i = 0, n = _running.Count; i < n; i++)
        {
            var tween = _running[i];
            if (tween.Clock != TweenClock.Manual)
                Advance(tween, tween.Clock == TweenClock.Game ? _clock.Frame : _clock.UnscaledFrame);
        }
        _running.RemoveAll(IsDone);
    }

    /// <summary>Moves the tweens that follow no clock.</summary>
    public void AdvanceManual(float seconds)
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (_running[i].Clock == TweenClock.Manual)
                Advance(_running[i], seconds);
    }

    private static readonly Predicate<Tween> IsDone = t => t.IsOver || t.IsInner;

    private static void Advance(Tween tween, float seconds)
    {
        if (tween.IsOver || tween.IsInner)
            return;
        try
        {
            if (tween.TargetIsGone)
                tween.Kill();
            else
                tween.Advance(seconds);
        }
        catch (Exception e)
        {
            Log.Exception(e, tween.Target ?? "A tween");
            tween.Kill();
        }
    }

    /// <summary>Ends all tweens of a target where they stand, or at their ends.</summary>
    public void Kill(object target, bool complete = false)
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (!_running[i].IsInner && ReferenceEquals(_running[i].Target, target))
                _running[i].Kill(complete);
    }

    /// <summary>Jumps to the end of all tweens of a target, with or without their callbacks.</summary>
    public void Complete(object target, bool callbacks = true)
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (!_running[i].IsInner && ReferenceEquals(_running[i].Target, target))
                _running[i].Complete(callbacks);
    }

    public bool IsPlaying(object target) => _running.Exists(t => t.IsPlaying && !t.IsInner && ReferenceEquals(t.Target, target));

    internal void Clear() => _running.Clear();
}
