/*
 * Starts a routine that waits for the end of the frame, then sets the upgrade resources of
 * warehouse and deposit and the analytics properties of the session. While the WorldMap tutorial
 * is not complete, it also turns offline progress off and locks navigation buttons.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.NavigationBar;
using static Quillmoor.Scripts.UI.NavigationBar.eNavigationButtonType;

/// <summary>The last touches of the start, at the end of its frame: what next ranks need, and the ways that a beginner
/// cannot go.</summary>
public sealed class GameDataInitializeCommand : Command
{
    [Inject]
    public LockNavigationBarButtons LockNavigationBarButtons { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    /// <summary>
    /// The command does not retain itself for the routine, so a sequence goes on without waiting
    /// for what Initialize does after its first yield.
    /// </summary>
    public override void Execute() => CoroutineModel.StartCoroutine(Initialize());

    private IEnumerator<Wait> Initialize()
    {
        yield return Wait.EndOfFrame;
        WarehouseModel.SetUpgradeRequiredResources();
        DepositModel.SetUpgradeRequiredResources();
        AnalyticsModel.SessionDataUserProperties();
        // Players past this tutorial leave here, with offline progress untouched and no button
        // locked by this command.
        if (TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            yield break;
        OfflineProgressModel.EnableOfflineProgress(false);
        bool knowsBase = TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.Base));
        // Both lists differ only in PlaneCollection: it stays open to those who completed the Base
        // tutorial or its alternative, so four buttons are locked instead of five.
        eNavigationButtonType[] locked = knowsBase
            ? [eNavigationButtonType.FlightBoard, HQ, GlobalMap, eNavigationButtonType.Shop]
            : [eNavigationButtonType.FlightBoard, HQ, GlobalMap, PlaneCollection, eNavigationButtonType.Shop];
        LockNavigationBarButtons.Dispatch(true, locked);
    }
}
