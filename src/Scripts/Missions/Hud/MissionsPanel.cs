/*
 * Shows or hides the missions' place in the HUD according to the scene and the tutorials. Scene
 * changes and take-off go through SetScene, which notes what the scene allows; tutorials hide the
 * panel when they begin and consult that note when they complete.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>Takes the missions' button and card away for take-off, landing and tutorials. Windows hide their whole place.</summary>
public sealed class MissionsPanel : HUDHider
{
    /// <summary>Tutorials that point at the missions.</summary>
    private static readonly List<eTutorialType> Tolerated = [eTutorialType.FirstMissionCompletedTutorial, eTutorialType.FirstPlaneStar];

    /// <summary>
    /// Keeps a tutorial that completes during take-off or landing from bringing the panel back.
    /// </summary>
    private bool _canShowByScene;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public ShowMissionsPanelSignal ShowMissionsPanelSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnWake()
    {
        Hear(SceneLoaded, scene => SetScene(canShow: scene != eSceneType.Landing));
        Hear(StartTakOffAnimation, () => SetScene(canShow: false));
        // The signal decides directly and leaves _canShowByScene as it was.
        Hear(ShowMissionsPanelSignal, Decide);
        Hear(TutorialsManager.Begun, OnTutorialBegun);
        Hear(TutorialsManager.Completed, OnTutorialCompleted);
    }

    private void SetScene(bool canShow)
    {
        // Notes the scene's answer without the tutorials' veto, so that the panel can return once
        // the tutorial in its way is complete.
        _canShowByScene = canShow;
        Decide(canShow && TutorialsManager.CanShowMissionsPanel());
    }

    private void OnTutorialBegun(string id)
    {
        if (!TutorialsManager.IsAmong(id, Tolerated))
            Hide();
    }

    private void OnTutorialCompleted(string id)
    {
        if (
            _canShowByScene
            && id != TutorialsManager.GetTutorialId(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter))
        )
            Show();
    }
}
