/*
 * Carries out the developer menu's orders on the goals through the same private methods that the
 * season uses. Starting and resetting act on the model at once, while claiming goes through the
 * festival window: a coroutine opens it on the goals' section, waits, and raises one event for
 * each goal to claim.
 */
namespace Quillmoor.Scripts;

// Orders of the developer menu. They refuse with a line in the log.
public sealed partial class EventMissionsModel
{
    /// <summary>Asks the open window to claim a goal as if it was tapped.</summary>
    public readonly GameEvent<AMissionStrategy> OnClickedMissionRewardButton = new();

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public void StartMissionByCheats(int missionId)
    {
        if (GetActiveMissionById(missionId) != null)
            Log.Error("You have other active missions!");
        else if (Config.GetEventMissionDuplicateById(missionId) is not { } row)
            Log.Error("This mission is not in the list!");
        else if (!AvailableMissions.IsEventMissionAvailable(row))
            Log.Error("Mission can't start by start conditions");
        else
        {
            // StartMission tells nobody of the new goal, so the event has to be raised here.
            StartMission(row);
            OnResetNewDayMissions.Raise();
        }
    }

    public void CompleteMissionByCheats(AMissionStrategy? mission) => MissionsModel.CompleteMissionByCheats(mission);

    public void ResetActiveMissionsByCheats()
    {
        // Outside the season there may be no TimeData, which a new set needs for its reset time.
        // Goals done in the old set are paid first.
        if (IsRunning)
            StartNewEventMissions();
    }

    public void GetMissionsRewardByCheats()
    {
        if (_activeMissions.Exists(mission => mission.IsMissionCompleted()))
            CoroutineModel.StartCoroutine(ClaimInWindow());
        else if (_activeMissions.Count > 0)
            Log.Error("You don't have completed missions!");
    }

    private IEnumerator<Wait> ClaimInWindow()
    {
        if (WindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay) is TleBattlePassWindow window)
            window.SwapSection(TleBattlePassWindow.TleSections.Missions);
        else
            OpenWindowSignal.Dispatch(TleBattlePassWindow.RequestAtOnce(TleBattlePassWindow.TleSections.Missions));
        // The window gets a moment to open and listen, as a claim raised with no listener would be
        // lost.
        yield return Wait.RealSeconds(0.1f);
        // FindAll builds a list of its own, so claims may change the active goals during the loop.
        _activeMissions.FindAll(mission => mission.CanBeClaimed).ForEach(OnClickedMissionRewardButton.Raise);
    }
}
