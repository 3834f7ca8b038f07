/*
 * Runs the festival's goals in sets that change at fixed intervals. Each running goal in
 * _activeMissions works on a record in the missions' save, and Run keeps the two in step. A change
 * of the season's state leads to CheckCreateMissions, which loads the stored set, starts a new
 * one, or pays and ends it; between such changes CheckTimeToResetMissions replaces a set whose
 * period is over. Points, claimed or paid by themselves, go to BattlePassModel.AddPoints.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>How far the day's goals are, for reports.</summary>
public sealed record CurrentEventMissions(int MissionsTotal, int MissionsFinished, int MissionsInprogress, string TopActiveMissionID);

/// <summary>The festival's goals. All of a set begin together and give way to the next set together; what is done by then
/// and not claimed pays by itself. Their records lie in the save of the missions.</summary>
public sealed partial class EventMissionsModel : IModel
{
    /// <summary>Other goals are running now, or none.</summary>
    public readonly GameEvent OnResetNewDayMissions = new();

    private readonly List<AMissionStrategy> _activeMissions = [];

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public AvailableMissions AvailableMissions { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    /// <summary>Claimed ones stay until the next set.</summary>
    public IReadOnlyList<AMissionStrategy> ActiveMissions => _activeMissions;
    public TimeSpan TimeToNextMissionsReset => IsRunning ? NextReset - TimeManager.CurrentDateTime : TimeSpan.Zero;

    /// <summary>No other set follows in this season.</summary>
    public bool IsLastSet => !IsRunning || NextReset >= Season.EndTime;

    private MissionsSave Save => MissionsModel.MissionSave;
    private MissionsConfig Config => MissionsModel.GetMissionsConfig();
    /// <summary>
    /// TimeData may be null before a season is found. Season is therefore read behind IsRunning, or
    /// after a state change, which BattlePassModel raises only when it has a season.
    /// </summary>
    private TLETime Season => BattlePassModel.TimeData!;
    private bool IsRunning => BattlePassModel.Status == TleStatus.Event;
    private TimeSpan Period => TimeSpan.FromMinutes(BattlePassModel.Config.BattlePassTimings!.TimeToResetMissions);
    private DateTime LastReset => TimeManager.ConvertTimestampToDateTime(Save.lastEventMissionsResetTime);
    private DateTime NextReset => LastReset + Period;
    /// <summary>
    /// The last set is never due, so it stays until the season ends. If a season ends at 12:00 and
    /// the next reset falls at 12:00, the present set is the last.
    /// </summary>
    private bool IsResetDue => !IsLastSet && TimeManager.CurrentDateTime >= NextReset;

    public AMissionStrategy? GetActiveMissionById(int id) => _activeMissions.Find(mission => mission.MissionID == id);

    public int CountUncollectedRewradMissions() => _activeMissions.Count(mission => mission.CanBeClaimed);

    public CurrentEventMissions GetMissionsStatus()
    {
        // With five goals of which two are completed, the report reads 5, 2 and 3. The top one is
        // the first open goal in list order, or an empty text when none is open.
        var open = _activeMissions.FindAll(mission => !mission.IsMissionCompleted());
        return new(
            _activeMissions.Count,
            _activeMissions.Count - open.Count,
            open.Count,
            open is [var top, ..] ? $"tle_{top.MissionID}" : ""
        );
    }

    /// <summary>
    /// Has to be called before BattlePassModel raises its first state, or the stored goals wait for
    /// the next change.
    /// </summary>
    public void StartInitialize() => BattlePassModel.OnTleStateChanged.Add(CheckCreateMissions);

    /// <summary>Each frame.</summary>
    public void CheckTimeToResetMissions()
    {
        if (IsResetDue)
            StartNewEventMissions();
    }

    // ---- sets

    private void CheckCreateMissions()
    {
        // The end is exclusive: a reset exactly at EndTime does not count as this season's.
        bool isOfThisSeason = LastReset >= Season.StartTime && LastReset < Season.EndTime;
        // Goals of another season are dropped unpaid, and this has to come before any payment: the
        // points record already belongs to the present season. In PostEvent, goals of this season
        // are kept for the payment below.
        if (!isOfThisSeason || BattlePassModel.Status is not (TleStatus.Event or TleStatus.PostEvent))
            EndMissions();
        if (!IsRunning)
        {
            PayAndEndMissions();
            Save.lastEventMissionsResetTime = 0;
            MissionsModel.SaveData();
        }
        else if (
            !isOfThisSeason
            || IsResetDue
            || Save.currentEventMissions.Exists(record => record.SequenceId != BattlePassModel.GetMissionsSequenceID())
        )
            StartNewEventMissions();
        else
            LoadCurrenEventMissions();
    }

    /// <summary>Sets follow one another in step with the season's start, whenever the player comes.</summary>
    private void StartNewEventMissions()
    {
        PayAndEndMissions();
        var now = TimeManager.CurrentDateTime;
        // Rounds down to a whole number of periods since the start. With a start at 08:00 and a
        // period of 24 hours, a player who comes 50 h 30 min later, at 10:30, gets 2 h 30 min
        // taken off, so the set counts from 08:00 that day. The mark is set before the goals
        // start, because Run gives them the time left.
        Save.lastEventMissionsResetTime = TimeManager.ConvertDateTimeToTimestamp(
            now.AddTicks(-((now - Season.StartTime).Ticks % Period.Ticks))
        );
        StartMissingMissions();
    }

    private void LoadCurrenEventMissions()
    {
        // FindAll copies, so records may be removed inside the loop. A record whose row is gone or
        // has changed its type is dropped; if its ID is still in the sequence,
        // StartMissingMissions can start it afresh.
        foreach (var record in Save.currentEventMissions.FindAll(record => GetActiveMissionById(record.id) == null))
            if (Config.GetEventMissionDuplicateById(record.id) is { } row && row.MissionType == record.missionType)
                Run(row, record, static mission => mission.LoadMission());
            else
                Save.currentEventMissions.Remove(record);
        StartMissingMissions();
    }

    private void StartMissingMissions()
    {
        foreach (int id in Config.GetEventSequenceData(BattlePassModel.GetMissionsSequenceID())?.Variations ?? [])
            if (
                GetActiveMissionById(id) == null
                && Config.GetEventMissionDuplicateById(id) is { } row
                && AvailableMissions.IsEventMissionAvailable(row)
            )
                StartMission(row);
        // One save covers the whole set, and it comes before the event.
        MissionsModel.SaveData();
        OnResetNewDayMissions.Raise();
    }

    private void StartMission(EventMissionDuplicateConfig row)
    {
        // The record is filled before Run, which builds the goal from it and removes it again if
        // the goal cannot begin.
        var record = Save.AddNewEventMissionSave();
        (record.id, record.globalType, record.SequenceId) = (row.ID, eMissionGlobalType.Event, BattlePassModel.GetMissionsSequenceID());
        Run(row, record, static mission => mission.StartMission());
    }

    /// <summary>A goal without a class or a target is dropped.</summary>
    private void Run(EventMissionDuplicateConfig row, MissionSave record, Func<AMissionStrategy, bool> begin)
    {
        if (AMissionStrategy.Create(Config, row, record) is { } mission)
        {
            mission.SecondsToReset = (float)TimeToNextMissionsReset.TotalSeconds;
            _activeMissions.Add(mission);
            // On success the goal and its record both stay. Otherwise the goal leaves the list
            // and, as when none could be created, its record leaves the save.
            if (begin(mission))
                return;
            _activeMissions.Remove(mission);
            mission.SkipMission();
        }
        Save.currentEventMissions.Remove(record);
    }

    /// <summary>
    /// Pays nothing: whoever owes points calls PayAndEndMissions. The records are reported before
    /// they are cleared.
    /// </summary>
    private void EndMissions()
    {
        Save.currentEventMissions.ForEach(AnalyticsModel.EventMissionExpired);
        _activeMissions.ForEach(mission => mission.SkipMission());
        _activeMissions.Clear();
        Save.ClearEventMissionSaves();
    }

    // ---- points

    /// <summary>Goes by the records: their goals are not running when their time ended while the game was closed.</summary>
    private void PayAndEndMissions()
    {
        // Gathered before EndMissions empties the records. The points come after it, so that
        // listeners of AddPoints no longer find the old goals. A record whose row has left the
        // config pays nothing, as OfType drops the null.
        var done = Save.currentEventMissions.FindAll(record => record.missionOptions.IsReached && !record.missionRewardReceived);
        EndMissions();
        foreach (var row in done.Select(record => Config.GetEventMissionDuplicateById(record.id)).OfType<EventMissionDuplicateConfig>())
        {
            BattlePassModel.AddPoints(row.PointsReward);
            AnalyticsModel.TlePointsEarned(EventName.tle_progression, row.ID, row.PointsReward);
        }
    }

    /// <summary>Claims a goal that is done. Its mark and its points are saved together.</summary>
    public bool AddMissionReward(AMissionStrategy mission, TriggeredWay triggerWay = TriggeredWay.manually)
    {
        // A window may still hold a goal of a set that has been replaced. It is refused here,
        // since PayAndEndMissions has already paid it if it was done.
        if (!mission.CanBeClaimed || !_activeMissions.Contains(mission))
            return false;
        // Marked before the points are added, so that listeners of the new total see the goal as
        // claimed.
        mission.SetMissionRewardReceived();
        MissionsModel.SaveData();
        BattlePassModel.AddPoints(mission.GetPointsReward());
        AnalyticsModel.MissionEnd(eMissionGlobalType.Event, mission.MissionID, skipped: false, triggerWay);
        AnalyticsModel.TlePointsEarned(EventName.tle_mission, mission.MissionID, mission.GetPointsReward());
        return true;
    }
}
