/*
 * Runs the game faster, deletes the saves and ends the program by force, and holds the fields and
 * models that the other parts of this class share. ChangeTargetFPS sets the clock's scale, despite
 * its name, then stores the number and raises an event. GetTargetFPS and GetTargetFPSNormalized
 * read the stored number, and FPSListen ties listeners to the event.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Gameplay": time, weather, gates and levels. Its money stands in a file of its own.</summary>
[CheatClass("Gameplay"), CheatContext(GameplayContextKey)]
public sealed partial class SceneCheatService
{
    private const int TargetTimeMin = 1,
        TargetTimeMax = 10;
    /// <summary>
    /// Each serves as the id of its group on the page; Weather and Ui are also the titles shown,
    /// while General has a title of its own.
    /// </summary>
    private const string General = "general_cheats",
        Weather = "Time And Weather",
        Ui = "Processing UI Statement";

    private readonly GameEvent _onTargetTimeChange = new();
    /// <summary>
    /// Starts at normal speed and is not read from the clock, so a scale set elsewhere does not
    /// show here.
    /// </summary>
    private int _targetTimeScale = TargetTimeMin;
    private float _timeOfDayOffset;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public UIHiderSignal UIHiderSignal { get; set; }

    [Inject]
    public AccountLevelUpSignal AccountLevelUpSignal { get; set; }

    [Inject]
    public ChangeWeatherSignal ChangeWeatherSignal { get; set; }

    [Inject]
    public ComingSoonHiderSignal ComingSoonHiderSignal { get; set; }

    [Inject]
    public GlobalExperienceSignal GlobalExperienceSignal { get; set; }

    [CheatGroup(General, "General"), CheatMethod("time_slider", "Target Time Scale", Range), CheatDependencies("get_fps_norm")]
    [CheatQuickAccess, CheatSortingOrder(10)]
    public void ChangeTargetFPS(float value)
    {
        // Whole steps from 1 to 10: position 0.5 gives 1 + 9 * 0.5 = 5.5, cut to 5. The slider
        // cannot go below 1, so it neither slows nor stops the game.
        Game.Current.Clock.Scale = _targetTimeScale = CheatSliders.Between(TargetTimeMin, TargetTimeMax, value);
        _onTargetTimeChange.Raise();
    }

    /// <summary>
    /// The way back from scale to position: 5 gives 4 / 9, about 0.44. The cast keeps the division
    /// from being done in integers.
    /// </summary>
    [CheatGroup(General, "General"), CheatMethod("get_fps_norm", "Target Time Scale", DataGetter), HideCheatView]
    public float GetTargetFPSNormalized() => (_targetTimeScale - TargetTimeMin) / (float)(TargetTimeMax - TargetTimeMin);

    [CheatGroup(General, "General"), CheatMethod("get_fps", "Target Time Scale", DataGetter), CheatDependencies("time_mode_listen")]
    [CheatQuickAccess, CheatSortingOrder(5)]
    public int GetTargetFPS() => _targetTimeScale;

    [CheatGroup(General, "General"), CheatMethod("time_mode_listen", "", Listener)]
    public void FPSListen(Action callback, bool subscribe) => _onTargetTimeChange.Listen(callback, subscribe);

    [
        CheatGroup(General, "General"),
        CheatMethod("clearSave", "Clear all Saves", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ClearSave()
    {
        // Settings and saves are two stores, and both are emptied before the game quits.
        Game.Current.Settings.DeleteAll();
        SavesManager.FullClearSaves();
        Game.Current.Quit();
    }

    /// <summary>
    /// Ends the process from outside its own code: no finally blocks run and nothing is saved on
    /// the way out.
    /// </summary>
    [
        CheatGroup(General, "General"),
        CheatMethod("ForceCrashApp", "Force Crash (Abort)", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ForceCrashAppAbort() => System.Diagnostics.Process.GetCurrentProcess().Kill();

    /// <summary>
    /// Also skips finally blocks, but leaves its message with the system's crash report, which Kill
    /// does not.
    /// </summary>
    [
        CheatGroup(General, "General"),
        CheatMethod("ForceCrashApp", "Force Crash (FatalError)", Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void ForceCrashAppFatalError() => Environment.FailFast("A tester has forced this crash.");
}
