namespace Quillmoor.Scripts.Core.Timer;

/// <summary>Calls back after some seconds, once or again and again, and tells its progress in every frame. It can be
/// paused, sped up and tied to an owner, whose end it does not survive.</summary>
public class Timer
{
    private readonly Action? _onComplete;
    private readonly Action<float>? _onUpdate;
    private readonly Component? _autoDestroyOwner;
    private double _startTime;
    private float? _timeElapsedBeforeCancel,
        _timeElapsedBeforePause;

    internal Timer(float duration, Action? onComplete, Action<float>? onUpdate, bool isLooped, bool usesRealTime, Component? owner)
    {
        (this.duration, this.isLooped, this.usesRealTime) = (duration, isLooped, usesRealTime);
        (_onComplete, _onUpdate, _autoDestroyOwner) = (onComplete, onUpdate, owner);
        _startTime = GetWorldTime();
    }

    /// <summary>Seconds of one run.</summary>
    public float duration { get; private set; }

    public bool isLooped { get; }

    /// <summary>Goes on while the game stands still.</summary>
    public bool usesRealTime { get; }

    public bool isCompleted { get; private set; }
    public bool isPaused => _timeElapsedBeforePause != null;
    public bool isCancelled => _timeElapsedBeforeCancel != null;
    public bool isOwnerDestroyed => _autoDestroyOwner is { IsAlive: false };

    /// <summary>It calls nobody any more.</summary>
    public bool isDone => isCompleted || isCancelled || isOwnerDestroyed;

    public static Timer Register(
        float duration,
        Action? onComplete,
        Action<float>? onUpdate = null,
        bool isLooped = false,
        bool useRealTime = false,
        Component? autoDestroyOwner = null
    )
    {
        var timer = new Timer(duration, onComplete, onUpdate, isLooped, useRealTime, autoDestroyOwner);
        TimerManager.Current.RegisterTimer(timer);
        return timer;
    }

    public static void Cancel(Timer? timer) => timer?.Cancel();

    public static void Pause(Timer? timer) => timer?.Pause();

    public static void Resume(Timer? timer) => timer?.Resume();

    public static void CancelAllRegisteredTimers() => TimerManager.Existing?.CancelAll();

    public void Cancel()
    {
        if (isDone)
            return;
        _timeElapsedBeforeCancel = GetTimeElapsed();
        _timeElapsedBeforePause = null;
    }

    public void Pause()
    {
        if (!isPaused && !isDone)
            _timeElapsedBeforePause = GetTimeElapsed();
    }

    public void Resume()
    {
        if (isDone || _timeElapsedBeforePause is not { } elapsed)
            return;
        _startTime = GetWorldTime() - elapsed;
        _timeElapsedBeforePause = null;
    }

    /// <summary>Now, whatever is left.</summary>
    public void Complete()
    {
        if (isCompleted)
            return;
        isCompleted = true;
        _onComplete?.Invoke();
    }

    /// <summary>Continues a run that began at another time of its clock, perhaps in another life of the game.</summary>
    public void SetStartTime(double startTime) => _startTime = startTime;

    /// <summary>The rest goes faster by that factor; the share that is done stays.</summary>
    public void ChangeTimerSpeed(float speedCoef)
    {
        float elapsed = GetTimeElapsed() / speedCoef;
        duration /= speedCoef;
        _startTime = GetWorldTime() - elapsed;
        if (isPaused)
            _timeElapsedBeforePause = elapsed;
    }

    public float GetTimeElapsed() =>
        isCompleted
            ? duration
            : _timeElapsedBeforeCancel ?? _timeElapsedBeforePause ?? (float)System.Math.Min(duration, GetWorldTime() - _startTime);

    public float GetTimeRemaining() => duration - GetTimeElapsed();

    public float GetRatioComplete() => duration > 0 ? GetTimeElapsed() / duration : 1;

    public float GetRatioRemaining() => 1 - GetRatioComplete();

    /// <summary>Of the clock that it goes by.</summary>
    public double GetWorldTime() => usesRealTime ? Time.RealNow : Time.Now;

    internal void Update()
    {
        if (isDone || isPaused)
            return;
        const double rounding = 1e-6; // sums of frame times fall a little short
        bool isDue = GetWorldTime() >= _startTime + duration - rounding;
        _onUpdate?.Invoke(isDue ? duration : GetTimeElapsed());
        if (!isDue || isDone || isPaused)
            return;
        if (isLooped)
            _startTime = GetWorldTime();
        else
            isCompleted = true;
        _onComplete?.Invoke();
    }
}

public static class TimerExtensions
{
    /// <summary>A timer that ends silently with this component.</summary>
    public static Timer AttachTimer(
        this Component behaviour,
        float duration,
        Action? onComplete,
        Action<float>? onUpdate = null,
        bool isLooped = false,
        bool useRealTime = false
    ) => Timer.Register(duration, onComplete, onUpdate, isLooped, useRealTime, behaviour);
}
