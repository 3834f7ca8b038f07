/*
 * Carries the player from one mission chapter to the next. At game start the saved chapter is
 * rebuilt, or a new one begins if none can go on. CheckChapterCompleted marks it done, and its
 * reward is offered once no mission reward is still owed. CompleteCurrentChapter, subscribed to
 * the chapter's own event, then picks the successor and saves. SaveModel.sequence holds the
 * lasting state, and CurrentActiveChapter is built from it.
 */
namespace Quillmoor.Scripts;

// Chapters follow one another in the order of their table, and each ends in a suitcase.
public sealed partial class MissionsModel
{
    public readonly GameEvent OnStartNewChapter = new();
    public readonly GameEvent OnChapterRewardReceived = new();

    /// <summary>All missions of the chapter are completed and paid.</summary>
    public readonly GameEvent OnCanInteractChapterReward = new();

    [Inject]
    public OpenLootBoxSignal OpenLootBoxSignal { get; set; }

    /// <summary>None only when the table has no chapter left to play.</summary>
    public MissionChapter? CurrentActiveChapter { get; private set; }
    public int CurrentChapterID => SaveModel.sequence?.Id ?? 0;
    /// <summary>
    /// Owed mission rewards block the claim, because GetMissionExperience works out their share
    /// from the current chapter.
    /// </summary>
    public bool CanClaimChapterReward => CurrentActiveChapter is { IsCompleted: true } && SaveModel.activeRewards.Count == 0;
    public bool NeedToShowNewChapterAnimation => SaveModel.needShowNewChapterAnimation;

    /// <summary>The window of the missions returns once the chapter's suitcase has been seen.</summary>
    public bool NeedShowPopupAfterStartChapter { get; private set; }

    public void SetNeedToShowNewChapterAnimation(bool state) => SaveModel.needShowNewChapterAnimation = state;

    public void SetNeedShowPopupAfterStartChapter(bool state) => NeedShowPopupAfterStartChapter = state;

    /// <summary>Opens the chapter's suitcase and begins the next chapter, in one frame and saved together.</summary>
    /// <param name="silently">Without showing what was inside.</param>
    public bool ClaimChapterReward(bool silently = false)
    {
        if (!CanClaimChapterReward)
            return false;
        // Held in a local, since CompleteCurrentChapter clears or replaces CurrentActiveChapter
        // while the suitcase must still be that of the finished chapter.
        var chapter = CurrentActiveChapter!;
        chapter.ReceiveChapterReward();
        OpenSuitcaseOf(chapter.Config, silently);
        return true;
    }

    public void OpenSuitcaseOf(MissionsSequenceItem chapter, bool silently) =>
        OpenLootBoxSignal.Dispatch(
            new((int)eLootBoxTypes.Missions) { OverrideVariation = chapter.SuitcaseVariationId, InstantNoWindow = silently }
        );

    public void CheckSetNewChapterOnGameStart()
    {
        // A new chapter begins when no sequence is saved, its reward was already received, or its
        // row is gone from the config.
        if (SaveModel.sequence is not { RewardReceived: false } || !BuildChapter())
            SetNewChapter();
    }

    private bool BuildChapter()
    {
        if (SaveModel.sequence is not { } sequence || _config.GetSequenceData(sequence.Id) is not { } row)
            return false;
        CurrentActiveChapter = new(sequence, row);
        CurrentActiveChapter.OnChapterCompleted.AddOnce(CompleteCurrentChapter);
        return true;
    }

    private void SetNewChapter()
    {
        if (StartChapterByCheats() || (NextUnplayedChapter() ?? RepeatGenericChapters()) is not { } row)
            return;
        BeginChapter(row, SaveModel.completedChaptersNumber + 1);
        AnalyticsModel.MissionsChapterStart(row.SequenceID, row.Variations.Count);
    }

    private void BeginChapter(MissionsSequenceItem row, int number)
    {
        // BuildChapter reads the saved sequence, so it is stored first; listeners are told last
        // and find the new chapter in place.
        SaveModel.sequence = Missions.Sequence.Begin(row, number);
        BuildChapter();
        OnStartNewChapter.Raise();
    }

    private MissionsSequenceItem? NextUnplayedChapter() =>
        _config.MissionsSequences.FirstOrDefault(row => !SaveModel.completedChapterSequences.Contains(row.SequenceID));

    private MissionsSequenceItem? RepeatGenericChapters()
    {
        // With rows 1 to 4 completed and only 3 and 4 Generic, those two are forgotten and 3 comes
        // next. completedChaptersNumber is untouched, so chapter numbers keep rising.
        SaveModel.completedChapterSequences.RemoveAll(id => _config.GetSequenceData(id)?.Type == eMissionChapterType.Generic);
        return NextUnplayedChapter();
    }

    private void CheckChapterCompleted()
    {
        // Runs after a mission completes and again from CheckStartNextMission while the queue is
        // empty; the IsCompleted test keeps a chapter from being counted twice.
        if (CurrentActiveChapter is not { IsCompleted: false } chapter || !chapter.CheckChapterSequenceComplete())
            return;
        SaveModel.completedChaptersNumber++;
        SaveModel.completedChapterSequences.Add(chapter.Sequence.Id);
        chapter.SetChapterSequenceCompleted();
        OfferChapterReward();
    }

    private void OfferChapterReward()
    {
        if (CanClaimChapterReward)
            OnCanInteractChapterReward.Raise();
    }

    private void CompleteCurrentChapter()
    {
        // The id is read before SetNewChapter replaces the sequence. The active chapter is cleared
        // so that it stays null if no row follows.
        AnalyticsModel.MissionsChapterEnd(CurrentChapterID);
        CurrentActiveChapter = null;
        OnChapterRewardReceived.Raise();
        SetNeedToShowNewChapterAnimation(true);
        SetNewChapter();
        SaveData();
    }
}
