/*
 * Offers testers orders for the festival's points and goals, and sheets that describe them. The
 * orders hand over to BattlePassModel and EventMissionsModel, so they run through the same saving
 * and events as play does; those that take an ID check it first and log an error when it does not
 * fit. Begin joins three sources of change into _onMissionsUpdated, which UpdateInfo offers to the
 * sheet of active goals as its sign to redraw.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Time-Limited Event": its points and its goals.</summary>
[CheatClass("Time-Limited Event"), CheatContext(GameplayContextKey)]
public sealed class EventMissionsCheatService
{
    private const string Pass = "Battle Pass",
        Orders = "Missions",
        Active = "Active Missions",
        Description = "Mission Info Description";

    private readonly GameEvent _onMissionsUpdated = new();

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public CompleteEventMission CompleteMission { get; set; }

    [Inject]
    public MissionProgressChanged MissionProgressChanged { get; set; }

    private MissionsConfig Config => MissionsModel.GetMissionsConfig();

    /// <summary>
    /// Runs after injection, since the handlers hang on injected models and signals. A new set, a
    /// completed goal and any progress all end in the same event, as the sheet is redrawn whole.
    /// </summary>
    [PostConstruct]
    public void Begin()
    {
        EventMissionsModel.OnResetNewDayMissions.Add(_onMissionsUpdated.Raise);
        CompleteMission.Add(_ => _onMissionsUpdated.Raise());
        MissionProgressChanged.Add(_ => _onMissionsUpdated.Raise());
    }

    /// <summary>
    /// A negative amount takes points away, down to 0 at the lowest.
    /// </summary>
    [CheatGroup(Pass, Pass), CheatMethod("add_event_points", "Add Points", Operation), CheatColorScheme(CheatColorSchemes.GreenAndWhite)]
    public void AddPoints(int amount = 20) => BattlePassModel.AddPointsByCheats(amount);

    /// <summary>
    /// ToList makes a copy because ActiveMissions is the model's live list, and List.ForEach throws
    /// if its list changes on the way.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("complete_all_missions", "Complete all missions", Operation)]
    public void CompleteAllMissions() => EventMissionsModel.ActiveMissions.ToList().ForEach(EventMissionsModel.CompleteMissionByCheats);

    /// <summary>
    /// The model does not pay directly: it brings up the festival window and asks it to claim.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("collect_all_missions", "Get rewards from completed missions", Operation)]
    public void GetAllMissionsReward() => EventMissionsModel.GetMissionsRewardByCheats();

    [CheatGroup(Orders, Orders), CheatMethod("reset_active_missions", "Reset active missions", Operation)]
    public void ResetActiveMissions() => EventMissionsModel.ResetActiveMissionsByCheats();

    [CheatGroup(Orders, Orders), CheatMethod("Start mission", "Start mission", Operation)]
    public void StartMissionById(int id)
    {
        // Only an unknown ID is caught here. The model itself refuses a goal that is already
        // running or whose start conditions are not met.
        if (Config.GetEventMissionDuplicateById(id) == null)
            Log.Error("It is wrong id!");
        else
            EventMissionsModel.StartMissionByCheats(id);
    }

    [CheatGroup(Orders, Orders), CheatMethod("complete_mission", "Complete mission", Operation)]
    public void TryCompleteMission(int id)
    {
        if (EventMissionsModel.GetActiveMissionById(id) is not { } mission)
            Log.Error($"This mission is not running: {id}");
        else if (mission.IsMissionCompleted())
            Log.Error("Mission is already completed!");
        else
            EventMissionsModel.CompleteMissionByCheats(mission);
    }

    /// <summary>
    /// The dependency names the listener below by its ID, so the two strings have to change
    /// together. A goal without a sequence is shown as started from the cheats.
    /// </summary>
    [
        CheatGroup(Active, Active),
        CheatMethod("draw_info", "Mission Info", Message),
        CheatQuickAccess,
        CheatDependencies("draw_info_updater")
    ]
    public CheatMessageData DrawInfo() =>
        MissionSheets.Of(
            EventMissionsModel.ActiveMissions,
            mission => $"Points reward: {mission.GetPointsReward()}",
            sequence => $"Event sequence ID: {sequence ?? "Out of event. Triggered from the cheats"}"
        );

    /// <summary>
    /// The flag tells whether the callback is being added or removed.
    /// </summary>
    [CheatGroup(Active, Active), CheatMethod("draw_info_updater", "", Listener)]
    public void UpdateInfo(Action callback, bool subscribe) => _onMissionsUpdated.Listen(callback, subscribe);

    [CheatGroup(Description, Description), CheatMethod("info_description", Description, Message), CheatQuickAccess]
    public CheatMessageData InfoDescription() => Info(Lines(Config.EventsMissionsSequences.Select(Describe)));

    /// <summary>
    /// Reads the config, not the running goals, so it lists sets that are not active too. An ID
    /// without a row still gets its line, with nothing after the bar.
    /// </summary>
    private string Describe(EventMissionsSequenceItem set) =>
        $"Event ID: {set.SequenceID}\n"
        + Lines(set.Variations.Select(id => $"ID: {id} | {Config.GetEventMissionDuplicateById(id)?.MissionType.ToDescription()}"));
}
