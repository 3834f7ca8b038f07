namespace Quillmoor.Scripts;

/// <summary>Runs the missions of the current chapter one after another, three at a time. Chapters, rewards and the
/// testers' orders have files of their own.</summary>
public sealed partial class MissionsModel : ASavable<MissionsSave>, IModel
{
    private readonly List<AMissionStrategy> _activeMissions = [];
    private MissionsConfig _config = new();
    private bool _cantStartNewMissionsByTutorial;

    [Inject]
    public StartNewMission StartNewMission { get; set; }

    [Inject]
    public LoadCurrentMission LoadCurrentMission { get; set; }

    [Inject]
    public LoadedAllActiveMissions LoadedAllActiveMissions { get; set; }

    [Inject]
    public CompletedMission CompletedMissionSignal { get; set; }

    [Inject]
    public RecheckCurrentChapterSavesSignal RecheckCurrentChapterSavesSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public MissionsStartConditions StartConditions { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public NewAirplaneQueue NewAirplaneQueue { get; set; }

    public override string SaveKey => MissionsSave.SaveKeyConst;
    public MissionsSave MissionSave => SaveModel;

    /// <summary>In the order in which they began; also those that wait to be claimed.</summary>
    public IReadOnlyList<AMissionStrategy> ActiveMissions => _activeMissions;
    public bool IsDisableMissionsTimer { get; private set; }
    public bool IsAllActiveMissionsReady => _activeMissions.Count > 0 && _activeMissions.TrueForAll(m => m.IsActive);

    private int MaxMissionsCount =>
        TutorialsManager.IsTutorialComplete(eTutorialType.FirstMissionCompletedTutorial)
            ? Constants.Missions.MAX_MISSIONS_COUNT
            : Constants.Missions.START_MISSIONS_COUNT;

    public MissionsConfig GetMissionsConfig() => _config;

    public AMissionStrategy? GetActiveMissionById(int id) => _activeMissions.Find(m => m.MissionID == id);

    public bool HasFirstMissionToComplete() => GetActiveMissionById(Constants.Missions.FIRST_MISSION_ID)?.IsMissionCompleted() == true;

    public bool IsMissionLeft(eMissionType type) => _activeMissions is [var only] && only.MissionType == type;

    public bool RewardsReceivedFromAllActiveMissions() =>
        _activeMissions.Count > 0 && _activeMissions.TrueForAll(m => m.MissionRewardReceived);

    public void SetDisableMissionsTimer(bool state) => IsDisableMissionsTimer = state;

    public void SetCantStartNewMissionsByTutorial(bool state) => _cantStartNewMissionsByTutorial = state;

    public void OpenMissionPopup() => OpenWindowSignal.Dispatch(new() { Type = typeof(MissionPopup), QueueOptions = QueueOptions.Force });

    // ---- the start

    public void InitConfig(IConfig config) => _config = config as MissionsConfig ?? _config;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        OnSceneLoadFinishSignal.AddOnce(OnFirstScene);
        // Whoever learns to claim the first mission shall see nothing else on the list.
        TutorialsManager.Begun.Add(_ =>
            SetCantStartNewMissionsByTutorial(TutorialsManager.IsTutorialActive(eTutorialType.FirstMissionCompletedTutorial))
        );
        TutorialsManager.Completed.Add(_ => SetCantStartNewMissionsByTutorial(false));
    }

    /// <summary>Settles what the last run left open. That can give money and airplanes, so the fleet must be loaded.</summary>
    public void ResumeChapter()
    {
        CompleteInterruptedClaims();
        RecheckCurrentChapterSavesSignal.Dispatch();
        foreach (var reward in SaveModel.activeRewards.ToArray())
            AddMissionReward(reward);
    }

    private void OnFirstScene(eSceneType scene)
    {
        // In its turn: it must not push aside what the absence has brought. A new airplane goes first, and leads there itself.
        if (NeedToShowNewChapterAnimation && !NewAirplaneQueue.HasAny && TutorialsManager.IsTutorialComplete(eTutorialType.BasicLootBox))
            OpenWindowSignal.Dispatch(new() { Type = typeof(MissionPopup), QueueOptions = QueueOptions.Queued });
        if (SaveModel.activeRewards.Count > 0)
            CoroutineModel.StartCoroutine(GrantAfterOfflineReward([.. SaveModel.activeRewards]));
    }

    // ---- each frame

    /// <summary>Brings the saved missions back, and then fills one free place a frame.</summary>
    public void CheckStartNextMission()
    {
        if (CurrentActiveChapter is not { } chapter)
            return;
        if (_activeMissions.Count < SaveModel.currentMissions.Count)
            LoadSavedMissions();
        else if (chapter.IsSequenceEmpty)
            CheckChapterCompleted();
        else if (!_cantStartNewMissionsByTutorial && !IsDisableMissionsTimer && _activeMissions.Count < MaxMissionsCount)
            StartMission(chapter.Sequence.GroupQueue.Dequeue(), chapter.Sequence.Id);
    }

    private void StartMission(int id, int? chapterId)
    {
        var record = SaveModel.AddNewMissionSave();
        (record.id, record.SequenceId) = (id, chapterId);
        if (TryRun(record, static mission => mission.StartMission()) is { } started && !started.IsMissionCompleted())
            StartNewMission.Dispatch(started);
        SaveData();
    }

    private void LoadSavedMissions()
    {
        foreach (var record in SaveModel.currentMissions.Except(_activeMissions.Select(m => m.MissionSave)).ToArray())
            if (TryRun(record, static mission => mission.LoadMission()) is { } loaded && !loaded.IsMissionCompleted())
                LoadCurrentMission.Dispatch(loaded);
        LoadedAllActiveMissions.Dispatch();
    }

    /// <summary>A mission without row, class or target is passed over: the chapter must not wait for it.</summary>
    private AMissionStrategy? TryRun(MissionSave record, Func<AMissionStrategy, bool> begin)
    {
        if (_config.GetMissionDuplicateById(record.id) is { } row && AMissionStrategy.Create(_config, row, record) is { } mission)
        {
            _activeMissions.Add(mission);
            if (begin(mission))
                return mission;
            _activeMissions.Remove(mission);
            mission.SkipMission();
        }
        PassOver(record);
        return null;
    }
}

/// <summary>The missions' step of the start.</summary>
public sealed class ResumeMissionsCommand : Command
{
    [Inject]
    public MissionsModel MissionsModel { get; set; }

    public override void Execute() => MissionsModel.ResumeChapter();
}
