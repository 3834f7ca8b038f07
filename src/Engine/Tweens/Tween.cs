using System.Numerics;

namespace Engine;

public enum TweenClock
{
    /// <summary>Game time: a pause stops it.</summary>
    Game,
    Unscaled,

    /// <summary>Moves only when somebody calls <see cref="Tweens.AdvanceManual"/>.</summary>
    Manual,
}

/// <summary>A change over time. It takes its start value when it begins, not when it is built; begins by itself
/// with the next step of all tweens; and ends with its target.</summary>
public abstract class Tween
{
    private float _delay,
        _speed = 1;
    private int _rounds = 1; // below 0: endless
    private bool _backAndForth,
        _callsBack = true;
    private int _round;
    private object? _target;
    private ILiving? _living;
    private Action? _started,
        _updated,
        _completed,
        _ended;

    /// <summary>Seconds since it was built or rewound, its delay included.</summary>
    private protected float Position;

    /// <summary>Part of a sequence, which alone moves it.</summary>
    internal bool IsInner;

    private protected Tween() => Game.Current.Tweens.Add(this);

    /// <summary>Seconds of one round.</summary>
    public abstract float Length { get; }

    /// <summary>All rounds with the delay; endless is infinite.</summary>
    public float TotalLength => _delay + (_rounds < 0 ? float.PositiveInfinity : Length * _rounds);

    internal TweenClock Clock { get; private set; }

    public object? Target => _target;

    public bool HasBegun { get; private protected set; }

    /// <summary>Completed or killed.</summary>
    public bool IsOver { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => !IsOver && !IsPaused;

    /// <summary>Share of the present round, 0 to 1.</summary>
    public float Progress =>
        Length > 0 ? Math.Clamp((Position - _delay - _round * Length) / Length, 0, 1)
        : HasBegun ? 1
        : 0;

    /// <summary>Changes any number of a target; the target may be none.</summary>
    public static Tween To(object? target, Func<float> get, Action<float> set, float end, float seconds) =>
        new ValueTween<float>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t).For(target);

    public static Tween To(object? target, Func<double> get, Action<double> set, double end, float seconds) =>
        new ValueTween<double>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t).For(target);

    public static Tween To(object? target, Func<Vector2> get, Action<Vector2> set, Vector2 end, float seconds) =>
        new ValueTween<Vector2>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t).For(target);

    public static Tween To(object? target, Func<Vector3> get, Action<Vector3> set, Vector3 end, float seconds) =>
        new ValueTween<Vector3>(get, set, end, seconds, static (a, b, t) => a + (b - a) * t).For(target);

    public static Tween To(object? target, Func<Color> get, Action<Color> set, Color end, float seconds) =>
        new ValueTween<Color>(get, set, end, seconds, Color.Mix).For(target);

    // ---- settings, chained after the call that builds it

    public Tween Delay(float seconds)
    {
        TakeBack();
        _delay = seconds;
        return this;
    }

    /// <param name="times">Below 0: for ever.</param>
    public Tween Repeat(int times, bool backAndForth = false)
    {
        TakeBack();
        (_rounds, _backAndForth) = (times, backAndForth);
        return this;
    }

    public Tween On(TweenClock clock)
    {
        Clock = clock;
        return this;
    }

    /// <summary>Goes on while the game stands still.</summary>
    public Tween Unscaled(bool unscaled = true) => On(unscaled ? TweenClock.Unscaled : TweenClock.Game);

    public Tween Speed(float factor)
    {
        _speed = factor;
        return this;
    }

    /// <summary>What it belongs to: it can be found by it, and ends when that is destroyed.</summary>
    public Tween For(object? target)
    {
        _target = target;
        _living = target as ILiving;
        return this;
    }

    public virtual Tween With(Ease ease) => this;

    public virtual Tween With(Func<float, float> ease) => this;

    public Tween OnStart(Action call)
    {
        _started += call;
        return this;
    }

    public Tween OnUpdate(Action call)
    {
        _updated += call;
        return this;
    }

    /// <summary>Callbacks add up.</summary>
    public Tween OnComplete(Action call)
    {
        _completed += call;
        return this;
    }

    /// <summary>When it is over, also by being killed.</summary>
    public Tween OnEnd(Action call)
    {
        _ended += call;
        return this;
    }

    // ---- control

    public void Pause() => IsPaused = true;

    public void Play() => IsPaused = false;

    /// <summary>Ends it where it stands, or at its end.</summary>
    public void Kill(bool complete = false)
    {
        if (IsOver)
            return;
        if (complete)
            Complete();
        else
            End();
    }

    /// <summary>Jumps to the end. An endless one is only killed.</summary>
    public void Complete(bool callbacks = true)
    {
        if (IsOver)
            return;
        if (_rounds < 0)
        {
            End();
            return;
        }
        _callsBack = callbacks;
        Seek(TotalLength);
        _callsBack = true;
    }

    /// <summary>Back to where it began; it stands still until played.</summary>
    public void Rewind()
    {
        Reset();
        IsPaused = true;
    }

    public void Restart()
    {
        bool wasOver = IsOver;
        Reset();
        IsPaused = false;
        if (wasOver && !IsInner)
            Game.Current.Tweens.Add(this);
    }

    // ---- what the kinds of tween fill in

    /// <summary>Takes the start value; once only, also when it runs again.</summary>
    private protected abstract void Begin();

    /// <summary>Shows the state after so many seconds of a round.</summary>
    private protected abstract void Show(float seconds, bool callbacks);

    /// <summary>A new round begins; a sequence puts its parts back.</summary>
    private protected virtual void NewRound() { }

    // ---- machinery

    internal bool TargetIsGone => _living is { IsAlive: false };

    internal void Advance(float seconds)
    {
        if (!IsPaused)
            Seek(Position + seconds * _speed);
    }

    internal void Seek(float to)
    {
        if (IsOver)
            return;
        Position = to;
        if (to < _delay)
            return;
        if (!HasBegun)
        {
            HasBegun = true;
            Begin();
            _started?.Invoke();
        }
        float length = Length,
            time = to - _delay;
        bool done = _rounds >= 0 && time >= length * _rounds - 1e-6f;
        int round =
            done ? Math.Max(0, _rounds - 1)
            : length > 0 ? (int)(time / length)
            : 0;
        while (_round < round)
        {
            Show(RoundTime(length), _callsBack);
            _round++;
            if (!_backAndForth)
                NewRound();
        }
        Show(RoundTime(done ? length : Math.Min(length, time - round * length)), _callsBack);
        if (IsOver)
            return; // a callback inside killed it
        _updated?.Invoke();
        if (!done || IsOver)
            return;
        IsOver = true;
        if (_callsBack)
            _completed?.Invoke();
        _ended?.Invoke();

        float RoundTime(float t) => _backAndForth && (_round & 1) == 1 ? length - t : t;
    }

    private void End()
    {
        IsOver = true;
        _ended?.Invoke();
    }

    /// <summary>Back to the first moment, with the start value it once took.</summary>
    internal void Reset()
    {
        if (HasBegun)
        {
            if (_round > 0 && !_backAndForth)
                NewRound();
            Show(0, false);
        }
        (Position, _round, IsOver) = (0, 0, false);
    }

    /// <summary>A tween without length has shown its end already; a later setting or a sequence takes that back.</summary>
    internal virtual void TakeBack() { }
}
