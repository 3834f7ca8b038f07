namespace Core.Utilities.Impl;

using Container;

/// <summary>Puts the updater on the root of the first context.</summary>
public sealed class TweenManualUpdaterProvider
{
    [PostConstruct]
    private void Initialize()
    {
        if (Context.First?.View is { } view)
            view.Object.Add<TweenManualUpdaterBehaviour>().Initialize();
        else
            Log.Error($"First context is null, can't initialize {nameof(TweenManualUpdaterProvider)}");
    }
}

/// <summary>Moves tweens that must not jump when a frame takes long, as those of the loading screen.</summary>
public sealed class TweenManualUpdaterBehaviour : Component
{
    public const float MAX_DELTA_TIME = 1f / 30;

    private static TweenManualUpdaterBehaviour? _instance;

    /// <summary>The first one that lives.</summary>
    public static TweenManualUpdaterBehaviour? Instance => _instance.Alive();

    public void Initialize() => _instance = Instance ?? this;

    protected override void OnFrame()
    {
        if (Instance == this)
            Game.Current.Tweens.AdvanceManual(Math.Min(Time.UnscaledFrame, MAX_DELTA_TIME));
    }

    protected override void OnDestroy()
    {
        if (_instance == this)
            _instance = null;
    }
}

public static class TweenUtility
{
    /// <summary>Has the updater move the tween; without one it goes on as it is.</summary>
    public static Tween? SetManualUpdate(this Tween? tween) =>
        TweenManualUpdaterBehaviour.Instance == null ? tween : tween?.On(TweenClock.Manual);
}
