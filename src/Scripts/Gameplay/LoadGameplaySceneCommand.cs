/*
 * Ends the loading screen, chooses where the player begins, then initializes settings, performance
 * and windows and reports the game as loaded. The choice hangs on the airplane tutorial: the
 * headquarters once it is complete, the tutorial's own airplane before that.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Models;

/// <summary>Leads to the first scene that players see. Models that need nothing but this moment start while it is read.</summary>
public sealed class LoadGameplaySceneCommand : Command
{
    [Inject]
    public SkipLoadingScreenSignal SkipLoadingScreenSignal { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    [Inject]
    public GamePerformanceModel GamePerformanceModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SwitchAirplane SwitchAirplane { get; set; }

    public override void Execute()
    {
        AccountLevelModel.TryShowLevelUp();
        SkipLoadingScreenSignal.Dispatch();
        // Only this branch dispatches LoadScene; a beginner is sent on through SwitchAirplane,
        // which takes the airplane type as a number.
        if (TutorialsManager.IsAirplaneTutorialCompleted)
            LoadScene.Dispatch(eSceneType.HeadquarterAirport);
        else
        {
            AnalyticsModel.TutorialFlight(TutorialsManager.TutorialAirplaneType);
            SwitchAirplane.Dispatch((int)TutorialsManager.TutorialAirplaneType);
        }
        // These calls follow the dispatch in both branches, and GameLoaded comes last, so it is
        // reported only when none of them has thrown.
        GameSettingsModel.Initialize();
        GamePerformanceModel.Initialize();
        WindowsModel.Initialize();
        AnalyticsModel.GameLoaded();
    }
}
