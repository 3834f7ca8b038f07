namespace Engine;

/// <summary>All running tweens of a game.</summary>
public sealed class Tweens
{
    private readonly List<Tween> _running = [];
    private readonly Clock _clock;

    internal Tweens(Clock clock) => _clock = clock;

    public int Count => _running.Count(t => !t.IsOver && !t.IsInner);

    internal void Add(Tween tween)
    {
        if (tween.IsListed || tween.IsInner)
            return;
        tween.IsListed = true;
        _running.Add(tween);
    }

    internal void Advance()
    {
        for (int i = 0, n = _running.Count; i < n; i++) // whoever comes meanwhile begins in the next frame
        {
            var tween = _running[i];
            if (tween.IsOver || tween.IsInner)
                continue;
            if (tween.TargetIsGone)
                tween.Kill();
            else if (tween.Clock != TweenClock.Manual)
                tween.Advance(tween.Clock == TweenClock.Game ? _clock.Frame : _clock.UnscaledFrame);
        }
        _running.RemoveAll(IsDone);
    }

    private static readonly Predicate<Tween> IsDone = t =>
    {
        if (!t.IsOver && !t.IsInner)
            return false;
        t.IsListed = false;
        return true;
    };

    /// <summary>Moves the tweens that follow no clock.</summary>
    public void AdvanceManual(float seconds)
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (_running[i] is { Clock: TweenClock.Manual, IsOver: false, IsInner: false } tween)
                tween.Advance(seconds);
    }

    /// <summary>Ends all tweens of a target where they stand, or at their ends.</summary>
    public void Kill(object target, bool complete = false) => Each(target, complete ? static t => t.Kill(true) : static t => t.Kill());

    /// <summary>Jumps to the end of all tweens of a target, with or without their callbacks.</summary>
    public void Complete(object target, bool callbacks = true) =>
        Each(target, callbacks ? static t => t.Complete() : static t => t.Complete(callbacks: false));

    private void Each(object target, Action<Tween> what)
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (_running[i] is { IsOver: false, IsInner: false } tween && ReferenceEquals(tween.Target, target))
                what(tween);
    }

    public bool IsPlaying(object target) => _running.Exists(t => t.IsPlaying && !t.IsInner && ReferenceEquals(t.Target, target));

    /// <summary>For a restart: what belongs to nobody ends where it stands.</summary>
    internal void Forget()
    {
        for (int i = 0, n = _running.Count; i < n; i++)
            if (_running[i] is { Target: null, IsInner: false } tween)
                tween.Kill();
    }
}
