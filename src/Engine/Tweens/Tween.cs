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
public abstract partial class Tween
{
    private double _delay,
        _speed = 1;
    private int _rounds = 1; // below 0: endless
    private bool _backAndForth;
    private object? _target;
    private ILiving? _living;
    private Action? _started,
        _updated,
        _completed,
        _ended;

    private protected Tween() => Game.Current.Tweens.Add(this);

    /// <summary>Seconds of one round.</summary>
    public float Length => (float)Round;

    public object? Target => _target;

    /// <summary>Has taken its start value.</summary>
    public bool HasBegun { get; private set; }

    /// <summary>Completed or killed.</summary>
    public bool IsOver { get; private set; }

    public bool IsPaused { get; private set; }

    public bool IsPlaying => !IsOver && !IsPaused;

    /// <summary>Share of the present round, 0 to 1.</summary>
    public float Progress =>
        Round > 0 ? (float)Math.Clamp((_position - _delay) / Round - _round, 0, 1)
        : HasBegun ? 1
        : 0;

    internal TweenClock Clock { get; private set; }

    // ---- what can change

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

    /// <param name="times">Rounds in all; below 0: for ever.</param>
    public Tween Repeat(int times, bool backAndForth = false)
    {
        TakeBack();
        (_rounds, _backAndForth) = (times == 0 ? 1 : times, backAndForth);
        return this;
    }

    public Tween On(TweenClock clock)
    {
        Clock = clock;
        return this;
    }

    /// <summary>Goes on while the game stands still.</summary>
    public Tween Unscaled(bool unscaled = true) => On(unscaled ? TweenClock.Unscaled : TweenClock.Game);

    /// <summary>How fast its time goes; parts of a sequence follow that of the sequence.</summary>
    public Tween Speed(float factor)
    {
        _speed = Math.Max(0, factor);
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

    /// <summary>An ease of your own, such as the value of a curve.</summary>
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
        if (complete)
            Complete();
        else if (!IsOver)
            End();
    }

    /// <summary>Jumps to the end. An endless one is only killed.</summary>
    /// <param name="callbacks">Whether those who wait for its moments are told; <see cref="OnEnd"/> always is.</param>
    public void Complete(bool callbacks = true)
    {
        if (IsOver)
            return;
        if (_rounds < 0)
            End();
        else
            Seek(Total, callbacks);
    }

    /// <summary>Back to where it began; it stands still until played.</summary>
    public void Rewind()
    {
        Restart();
        IsPaused = true;
    }

    /// <summary>Once more, from the start value that it once took.</summary>
    public void Restart()
    {
        _isKilled = IsPaused = false;
        ToStart();
        Game.Current.Tweens.Add(this);
    }
}
