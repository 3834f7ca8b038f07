/*
 * Lets a tester hold the frame rate down, open the performance popup, restart the game and read
 * what the performance model says of the device. The slider's ChangeTargetFPS sets the engine's
 * rate, keeps the same number in a field and raises an event. The two getters read that field, not
 * the engine, and FPSListen passes the event to listeners.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using global::Core.CheatSystem;
using Quillmoor.Scripts.Services;
using Quillmoor.Scripts.UI.SystemPopups;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Optimization": slow frames on purpose, and what the device can do.</summary>
[CheatClass(Title), CheatContext(GameplayContextKey)]
public sealed class OptimizationCheatService
{
    private const int TargetFpsMin = 5,
        TargetFpsMax = 30;
    private const string Title = "Optimization";

    private readonly GameEvent _targetFPSChanged = new();
    /// <summary>
    /// Not read from the engine: until the slider is first moved, the page shows 30 whatever the
    /// real rate is.
    /// </summary>
    private int _targetFPS = TargetFpsMax;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public RestartApplicationSignal RestartApplicationSignal { get; set; }

    [Inject]
    public GamePerformanceModel GamePerformanceModel { get; set; }

    [CheatGroup(Title, Title), CheatMethod("OpenPerformancePopup", "Open Performance Popup", Operation)]
    public void OpenPerformancePopup() =>
        OpenWindowSignal.Dispatch(new() { Type = typeof(PerformancePopup), QueueOptions = QueueOptions.Force });

    [CheatGroup(Title, Title), CheatMethod("HardRestartApplication", "Hard Restart Application", Operation)]
    public void HardRestartApplication()
    {
        // The panel closes first, so it is no longer open when the restart is asked for.
        Cheats.ClosePanel();
        RestartApplicationSignal.Dispatch();
    }

    [
        CheatGroup(Title, Title),
        CheatMethod("fps_slider", "", Range),
        CheatQuickAccess,
        CheatSortingOrder(10),
        CheatDependencies("get_fps_norm")
    ]
    public void ChangeTargetFPS(float value)
    {
        // Position 0.5 gives 5 + 25 * 0.5 = 17.5, cut to 17; 30 is reached only at position 1.
        Game.Current.Quality.FrameRate = _targetFPS = CheatSliders.Between(TargetFpsMin, TargetFpsMax, value);
        // Raised after the field is set, so that a listener who reads it back gets the new rate.
        _targetFPSChanged.Raise();
    }

    /// <summary>
    /// Turns the rate back into a slider position: 17 gives 12 / 25 = 0.48. Without the cast to
    /// float the division would be between integers, and every rate below 30 would give 0.
    /// </summary>
    [CheatGroup(Title, Title), CheatMethod("get_fps_norm", "Change target FPS", DataGetter), HideCheatView]
    public float GetTargetFPSNormalized() => (_targetFPS - TargetFpsMin) / (float)(TargetFpsMax - TargetFpsMin);

    [
        CheatGroup(Title, Title),
        CheatMethod("get_fps", "Target FPS", DataGetter),
        CheatQuickAccess,
        CheatSortingOrder(5),
        CheatDependencies("fps_listen")
    ]
    public int GetTargetFPS() => _targetFPS;

    [CheatGroup(Title, Title), CheatMethod("fps_listen", "", Listener)]
    public void FPSListen(Action callback, bool subscribe) => _targetFPSChanged.Listen(callback, subscribe);

    [CheatGroup("Info", "Info"), CheatMethod("DisplayInfo", "Device info", Message)]
    public CheatMessageData DisplayInfo() => Info(GamePerformanceModel.GetDeviceInfo());

    [CheatGroup("Info", "Info"), CheatMethod("DisplayInfo", "Device points", Message)]
    public CheatMessageData DisplayPoints() =>
        Info(Lines($"Current Level: {GamePerformanceModel.CurrentPreset.Name}", $"Fillrate: {GamePerformanceModel.GetFillRate().Score}"));
}
