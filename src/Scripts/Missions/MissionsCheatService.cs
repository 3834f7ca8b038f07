/*
 * Puts the missions on a cheat page: buttons that start, complete and reward them, a switch for
 * their timer, and two messages that describe them. The buttons check their input where needed and
 * leave the work to MissionsModel. Begin joins the four mission signals to one event, and the info
 * message is redrawn through its listener when that event is raised. The texts in
 * CheatDependencies must equal the names given in CheatMethod, or a view loses its getter or
 * listener.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Missions": completes and starts them, and tells what they are.</summary>
[CheatClass("Missions"), CheatContext(GameplayContextKey)]
public sealed class MissionsCheatService
{
    private const string Orders = "Missions",
        Active = "Active Notifications",
        Description = "Mission Info Description";

    /// <summary>
    /// They carry no data, so a listener has to read the new state from the model itself.
    /// </summary>
    private readonly GameEvent _onDisableMissionsTimer = new(),
        _onMissionsUpdated = new();

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public StartNewMission StartNewMission { get; set; }

    [Inject]
    public CompleteMission CompleteMission { get; set; }

    [Inject]
    public CompletedMission CompletedMission { get; set; }

    [Inject]
    public MissionProgressChanged MissionProgressChanged { get; set; }

    /// <summary>
    /// Asked of the model at each use and not kept.
    /// </summary>
    private MissionsConfig Config => MissionsModel.GetMissionsConfig();

    /// <summary>
    /// Runs after injection, because the signals it subscribes to are injected properties and would
    /// still be null in a constructor.
    /// </summary>
    [PostConstruct]
    public void Begin()
    {
        StartNewMission.Add(_ => _onMissionsUpdated.Raise());
        CompleteMission.Add(_ => _onMissionsUpdated.Raise());
        CompletedMission.Add(_ => _onMissionsUpdated.Raise());
        MissionProgressChanged.Add(_ => _onMissionsUpdated.Raise());
    }

    /// <summary>
    /// ToList takes a copy first, since completing a mission may change the list of active ones
    /// while it is being walked.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("complete_all_missions", "Complete all missions", Operation)]
    public void CompleteAllMissions() => MissionsModel.ActiveMissions.ToList().ForEach(MissionsModel.CompleteMissionByCheats);

    [CheatGroup(Orders, Orders), CheatMethod("collect_all_missions", "Get rewards from completed missions", Operation)]
    public void GetAllMissionsReward() => MissionsModel.GetMissionsRewardByCheats();

    /// <summary>
    /// The ID is looked up in the full mission table, so a mission outside the current chapter can
    /// be started too.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("Start mission", "Start mission", Operation)]
    public void StartMissionById(int id)
    {
        if (Config.GetMissionDuplicateById(id) == null)
            Log.Error("It is wrong id!");
        else
            MissionsModel.StartMissionByCheats(id);
    }

    /// <summary>
    /// Unlike the start, this takes the ID of a mission that is active now.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("complete_mission", "Complete mission", Operation)]
    public void TryCompleteMission(int id) => MissionsModel.CompleteMissionByCheats(MissionsModel.GetActiveMissionById(id));

    /// <summary>
    /// 0 stands for no particular next chapter. The list pattern matches if there is at least one
    /// objection, and then nothing is changed.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("complete_chapter", "Complete all chapter missions", Operation)]
    public void CompleteChapterMissions(int nextChapterId = 0)
    {
        if (Objections(nextChapterId) is [_, ..] objections)
        {
            Array.ForEach(objections, Log.Error);
            return;
        }
        // The active missions are completed first, then the rest of the chapter, and the save
        // comes last so that it holds both.
        CompleteAllMissions();
        MissionsModel.CompleteAllChapterMissions(nextChapterId);
        MissionsModel.SaveData();
    }

    /// <summary>
    /// An empty array means that the chapter may be completed. With chapter 5 current, 3 and 5 are
    /// refused, 6 passes if it exists, and 0 skips these three checks. Existence is tested first,
    /// so an unknown ID gets that message even if it is also too low.
    /// </summary>
    private string[] Objections(int next)
    {
        if (next != 0 && Config.GetSequenceData(next) == null)
            return ["There is no chapter with this ID!"];
        if (next != 0 && next < MissionsModel.CurrentChapterID)
            return
            [
                "Entered next chapter ID is less than the current chapter ID!",
                "Try enter an ID greater than the ID of the current chapter if you want to start another chapter after the current one",
            ];
        if (next != 0 && next == MissionsModel.CurrentChapterID)
            return
            [
                "Entered next chapter ID is equal to the current chapter ID!",
                "Try enter 0 if you only want to complete the current chapter",
            ];
        // A missing chapter counts as an empty one, because null differs from false. Missions
        // already started must be finished as well, and with none active All is true.
        bool isDone =
            MissionsModel.CurrentActiveChapter?.IsSequenceEmpty != false
            && MissionsModel.ActiveMissions.All(mission => mission.IsMissionCompleted());
        return isDone ? ["Chapter is already completed!"] : [];
    }

    [
        CheatGroup(Orders, Orders),
        CheatMethod("disable_missions_timer", "Disable missions timer", Toggle),
        CheatDependencies("is_disable_missions_timer", "disable_missions_timer_listen")
    ]
    public void DisableMissionsTimer()
    {
        // The value is set before the event is raised, so a listener that calls
        // IsDisableMissionsTimer sees the new state.
        MissionsModel.SetDisableMissionsTimer(!MissionsModel.IsDisableMissionsTimer);
        _onDisableMissionsTimer.Raise();
    }

    [CheatGroup(Orders, Orders), CheatMethod("is_disable_missions_timer", "is disable missions timer", DataGetter), HideCheatView]
    public bool IsDisableMissionsTimer() => MissionsModel.IsDisableMissionsTimer;

    [CheatGroup(Orders, Orders), CheatMethod("disable_missions_timer_listen", "", Listener)]
    public void DisableMissionsTimerListen(Action callback, bool subscribe) => _onDisableMissionsTimer.Listen(callback, subscribe);

    /// <summary>
    /// The XP line is asked for without the mission, so it does not depend on which one is shown. A
    /// mission without a chapter gets the text about cheats instead of an ID.
    /// </summary>
    [
        CheatGroup(Active, Active),
        CheatMethod("draw_info", "Mission Info", Message),
        CheatQuickAccess,
        CheatDependencies("draw_info_updater")
    ]
    public CheatMessageData DrawInfo() =>
        MissionSheets.Of(
            MissionsModel.ActiveMissions,
            _ => $"XP reward: {MissionsModel.GetMissionExperience()}",
            chapter => $"Chapter ID: {chapter ?? "Out of chapter. Triggered from the cheats"}"
        );

    [CheatGroup(Active, Active), CheatMethod("draw_info_updater", "", Listener)]
    public void UpdateInfo(Action callback, bool subscribe) => _onMissionsUpdated.Listen(callback, subscribe);

    [CheatGroup(Description, Description), CheatMethod("info_description", Description, Message), CheatQuickAccess]
    public CheatMessageData InfoDescription() => Info(Lines(Config.MissionsSequences.Select(Describe)));

    /// <summary>
    /// An ID that is missing from the mission table still gets its line, with nothing after the
    /// bar, which makes gaps in a chapter visible.
    /// </summary>
    private string Describe(MissionsSequenceItem chapter) =>
        $"Chapter ID: {chapter.SequenceID}\n"
        + Lines(chapter.Variations.Select(id => $"ID: {id} | {Config.GetMissionDuplicateById(id)?.MissionType.ToDescription()}"));
}
