/*
 * Carries out a change of scene as a coroutine that the command is retained for. LoadScene first
 * asks ScenesModel for the turn, which that model grants to one command at a time, and gives up if
 * a later request has taken its place. With the turn in hand it tells the old scene to end, waits
 * for the curtain, loads the new scene and lets Arrive announce it. The turn is handed back in a
 * finally block, so each way out after that point frees the next command.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Changes the scene. One change follows the other; of several that wait for their turn only the last is
/// carried out. The command holds its sequence until the new scene is there, or somebody else gets the turn.</summary>
public sealed class LoadSceneCommand : Command
{
    [Inject]
    public eSceneType SceneTypeToLoad { get; set; }

    [Inject]
    public OnSceneLoadStartSignal OnSceneLoadStartSignal { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public CheckOpenStartWindowsSignal CheckOpenStartWindowsSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public AvailableWelcomeBackSignal AvailableWelcomeBackSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public DestroyAirplane DestroyAirplane { get; set; }

    [Inject]
    public ShowInputBlocker ShowInputBlocker { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    /// <summary>The places that no airplane takes part in.</summary>
    private bool LeavesAirplane => SceneTypeToLoad is eSceneType.GlobalMap or eSceneType.HeadquarterAirport;

    public override void Execute() => RetainFor(CoroutineModel.StartCoroutine(LoadScene()));

    private IEnumerator<Wait> LoadScene()
    {
        // Noted before the wait, because the change that runs meanwhile may lead to the map or the
        // headquarters and dispatch DestroyAirplane.
        bool isForAirplane = !LeavesAirplane && FleetModel.IsSelectedAirplane();
        yield return Wait.For(ScenesModel.AskForTurn(this));
        // AskForTurn also ends when a later command replaces this one as the next. This exit
        // stands before the try, since EndTurn would otherwise take the turn from whoever holds
        // it.
        if (!ScenesModel.HasTurn(this))
            yield break;
        double began = Game.Current.Clock.Stopwatch;
        try
        {
            if (isForAirplane && !FleetModel.IsSelectedAirplane()) // the change before this one has left it
                yield break;
            Leave();
            // Without a curtain, or with one that is already down, the pattern fails and loading
            // begins after the next end of frame. Otherwise the time the curtain takes is used to
            // prepare the scene.
            if (ScenesModel.Covering is { IsOver: false } curtain)
            {
                Game.Current.Scenes.Prepare($"{SceneTypeToLoad}");
                yield return curtain;
            }
            yield return Wait.EndOfFrame;
            if (LeavesAirplane)
                DestroyAirplane.Dispatch();
            // Must come before the load, so that whatever wakes in the new scene finds it as
            // CurrentScene. It also moves the old scene to PreviousScene, which Arrive needs for
            // the sounds.
            ScenesModel.SetNewScene(SceneTypeToLoad);
            // The name of the enum member is the name of the scene, so renaming one means renaming
            // the other.
            yield return Wait.For(Game.Current.Scenes.Load($"{SceneTypeToLoad}"));
            yield return Wait.EndOfFrame;
            Arrive();
            Log.Info($"[SCENE] {SceneTypeToLoad} - {(Game.Current.Clock.Stopwatch - began) * 1000:0}ms");
        }
        finally
        {
            ScenesModel.EndTurn(); // also when something fails: others must not wait for ever
        }
    }

    private void Leave()
    {
        OnSceneLoadStartSignal.Dispatch(SceneTypeToLoad);
        if (LeavesAirplane)
            AnalyticsModel.SwapScene(AnalyticsHelper.GetScreenTypeByScene(SceneTypeToLoad));
        CloseWindows();
    }

    /// <summary>But for what a tutorial or a new airplane is showing.</summary>
    private void CloseWindows()
    {
        bool knowsHeadquarters = TutorialsManager.IsTutorialComplete(
                TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter)
            ),
            opensLootBox = ShopManager.LootBoxOpenWindowIsActive,
            showsAirplane = FleetModel.AirplaneDetailsWindowIsActive;
        // Once the headquarters tutorial is complete, a running tutorial, a loot box or the
        // airplane details each keep the windows open. Before that, the loot box alone does.
        if (knowsHeadquarters ? TutorialsManager.IsRunning || opensLootBox || showsAirplane : opensLootBox)
            return;
        // Reached with the details showing while the headquarters tutorial is incomplete: the
        // queued gameplay windows go first, then the open ones below.
        if (!knowsHeadquarters && showsAirplane)
            WindowQueueService.RemoveAllWindows(WindowLayers.Gameplay);
        if (LeavesAirplane)
            CloseWindowSignal.Dispatch(WindowLayers.All);
        else
            WindowsModel.TakeAllAway();
    }

    private void Arrive()
    {
        // The order matters: SceneLoaded lets dependants prepare themselves before start windows
        // open, and the stored action has run before OnSceneLoadFinishSignal tells that all is
        // done.
        SceneLoaded.Dispatch(SceneTypeToLoad);
        ShowInputBlocker.Dispatch(false);
        CheckOpenStartWindowsSignal.Dispatch(SceneTypeToLoad);
        SceneSounds.Change(SoundServicesModel, ScenesModel.PreviousScene, SceneTypeToLoad, GameInfoModel.FlightModeInfo.MusicState);
        ScenesModel.TryCallSceneLoadedAction();
        OnSceneLoadFinishSignal.Dispatch(SceneTypeToLoad);
        TutorialsManager.TryStartTutorial(eTutorialType.BuildGateTutorial);
        TutorialsManager.TryStartTutorial(eTutorialType.AssignPlaneTutorial);
        AvailableWelcomeBackSignal.Dispatch();
    }
}
