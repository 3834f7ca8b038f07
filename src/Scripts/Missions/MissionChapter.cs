/*
 * Joins a chapter's saved record to its config row and reports changes through events. Counts and
 * completion are read live from the two, and progress is written straight into the record before
 * an event is raised. The methods that change state check nothing first, so the caller has to ask
 * CheckChapterSequenceComplete before SetChapterSequenceCompleted.
 */
namespace Quillmoor.Scripts;

/// <summary>The chapter that is being played: its record beside its row.</summary>
public sealed class MissionChapter(Missions.Sequence sequence, MissionsSequenceItem configSequence)
{
    public readonly GameEvent OnUpdate = new();
    public readonly GameEvent OnSequenceCompleted = new();
    public readonly GameEvent OnRewardReceived = new();
    public readonly GameEvent OnChapterCompleted = new();

    public Missions.Sequence Sequence => sequence;
    public MissionsSequenceItem Config => configSequence;
    public int CompletedMissionsCount => sequence.completedMissionsList.Count;
    public int ChapterMissionsNumber => configSequence.Variations.Count;
    public bool IsCompleted => sequence.IsCompleted;
    public bool IsSequenceEmpty => sequence.IsEmpty;

    /// <summary>The player has seen the chapter's bar fill up.</summary>
    public bool CanShowReward { get; private set; }

    /// <summary>
    /// Held in this object and not in the record, so a new MissionChapter starts with false.
    /// </summary>
    public void SetCanShowRewardState(bool state) => CanShowReward = state;

    public void CompleteMission(MissionSave mission)
    {
        sequence.completedMissionsList.Add(new(mission.id, mission.uniqueOptions));
        OnUpdate.Raise();
    }

    /// <summary>
    /// An empty sequence alone is not enough. More completions than rows also pass, such as 5 done
    /// of 4.
    /// </summary>
    public bool CheckChapterSequenceComplete() => IsSequenceEmpty && CompletedMissionsCount >= ChapterMissionsNumber;

    public void SetChapterSequenceCompleted()
    {
        sequence.IsCompleted = true;
        OnSequenceCompleted.Raise();
    }

    public void ReceiveChapterReward()
    {
        // Both flags change before either event, so listeners already find the reward taken.
        sequence.RewardReceived = true;
        CanShowReward = false;
        OnRewardReceived.Raise();
        OnChapterCompleted.Raise();
    }
}
