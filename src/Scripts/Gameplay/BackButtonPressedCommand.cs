/*
 * Answers the back key by asking three things in turn: whether back is ignored now, whether a
 * window is on top, and which scene is shown. Only the first that fits acts, so one press never
 * closes a window and leaves the scene too.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.SystemPopups;

/// <summary>Back: the topmost window knows what that means. Without one it leads home, then out of the game. Scenes that play by
/// themselves ignore it.</summary>
public sealed class BackButtonPressedCommand : Command
{
    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public AirplaneBuilder AirplaneBuilder { get; set; }

    /// <summary>
    /// One true condition is enough. &amp;&amp; binds tighter than ||, so an evolution in progress
    /// blocks back only in the FlightPhase scene.
    /// </summary>
    private bool IsIgnored =>
        TutorialsManager.IsRunning
        || !NetworkModel.CheckInternetReachability()
        || ScenesModel.IsCutsceneAnimationActive
        || ScenesModel.CurrentScene == eSceneType.FlightPhase && AirplaneBuilder.IsEvolutionInProgress;

    public override void Execute()
    {
        if (IsIgnored)
            return;
        // Away from the headquarters with no window open, back leads home only once the WorldMap
        // tutorial is complete; until then the press does nothing.
        if (WindowsModel.TopWindow is { } window)
            window.GoBack();
        else if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            OpenWindowSignal.Dispatch(new() { Type = typeof(QuitGamePopop), QueueOptions = QueueOptions.Force });
        else if (TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            LoadScene.Dispatch(eSceneType.HeadquarterAirport);
    }
}
