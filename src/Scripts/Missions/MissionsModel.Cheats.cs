namespace Quillmoor.Scripts;

// Orders of the developer menu. They refuse with a line in the log.
public sealed partial class MissionsModel
{
    /// <summary>Asks the open window to claim a mission as if it was tapped.</summary>
    public readonly GameEvent<AMissionStrategy> OnClickedMissionRewardButton = new();

    private int _cheatNextChapterId;
    private bool _nextChapterStartedByCheats;

    [Inject]
    public AvailableMissions AvailableMissions { get; set; }

    [Inject]
    public AccountLevelUpSignal AccountLevelUpSignal { get; set; }

    /// <summary>It does not count for the chapter.</summary>
    public void StartMissionByCheats(int missionId)
    {
        if (SaveModel.IsAllMissionsActive || GetActiveMissionById(missionId) != null)
            Log.Error("You have other active missions!");
        else if (_config.GetMissionDuplicateById(missionId) is not { } row)
            Log.Error("This mission is not in the list!");
        else if (!AvailableMissions.IsMissionAvailable(row))
            Log.Error("Mission can't start by start conditions");
        else
            StartMission(missionId, null);
    }

    public void CompleteMissionByCheats(AMissionStrategy? mission)
    {
        if (mission?.IsMissionCompleted() == false)
            mission.CompleteMission();
    }

    public void GetMissionsRewardByCheats()
    {
        if (_activeMissions.Exists(m => m.IsMissionCompleted()))
            CoroutineModel.StartCoroutine(ClaimInPopup());
        else if (_activeMissions.Count > 0)
            Log.Error("You don't have completed missions!");
    }

    private IEnumerator<Wait> ClaimInPopup()
    {
        OpenMissionPopup();
        yield return Wait.EndOfFrame;
        _activeMissions.FindAll(m => m.IsMissionCompleted()).ForEach(OnClickedMissionRewardButton.Raise);
    }

    /// <summary>All missions that have not begun count as done.</summary>
    /// <param name="nextChapterId">The chapter that follows this one; 0 for the usual one.</param>
    public void CompleteAllChapterMissions(int nextChapterId)
    {
        if (SaveModel.sequence is not { } sequence)
            return;
        long experience = 0;
        while (sequence.GroupQueue.TryDequeue(out int id))
        {
            sequence.CountAsDone(id);
            experience += _config.GetMissionDuplicateById(id)?.Reward.Experience.Amount ?? 0;
        }
        GlobalExperienceSignal.Dispatch(eExperienceSourceType.Mission, experience);
        if (nextChapterId > 0)
            _cheatNextChapterId = nextChapterId;
    }

    /// <summary>All missions count as done, without rewards or experience: only the suitcase is left.</summary>
    public void SkipChapterByCheats()
    {
        foreach (var mission in _activeMissions.FindAll(m => !m.MissionRewardReceived))
        {
            _activeMissions.Remove(mission);
            mission.SkipMission();
            Complete(mission.MissionSave);
        }
        while (SaveModel.sequence?.GroupQueue.TryDequeue(out int id) == true)
            SaveModel.sequence.CountAsDone(id);
        CheckChapterCompleted();
    }

    private bool StartChapterByCheats()
    {
        int id = _cheatNextChapterId;
        _cheatNextChapterId = 0;
        var completed = SaveModel.completedChapterSequences;
        if (id <= 0 || completed.Contains(id) || _config.GetSequenceData(id) is not { } row)
            return false;
        completed.AddRange([.. Enumerable.Range(1, id - 1).Except(completed)]);
        SaveModel.completedChaptersNumber = id - 1;
        BeginChapter(row, id);
        return _nextChapterStartedByCheats = true;
    }

    /// <summary>After a jump to a later chapter: lifts the player to its level, and says whether it had to.</summary>
    public bool IsCurrentPlayerLevelLessThanMinChapterLevelByCheats()
    {
        bool jumped = _nextChapterStartedByCheats;
        _nextChapterStartedByCheats = false;
        if (!jumped || CurrentActiveChapter?.Config is not { } row || AccountLevelModel.CurrentLevel >= row.MinPlayerLevel)
            return false;
        AccountLevelModel.SetLevel(row.MinPlayerLevel);
        AccountLevelUpSignal.Dispatch(eExperienceSourceType.Mission);
        return true;
    }
}
