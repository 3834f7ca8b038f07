/*
 * Brings older mission saves into the form that chapters need. The first converter takes out a
 * mission for unlocking an airport. The second drops the running missions, finds the chapter that
 * fits the player, marks those before it as completed and pays their keys, hard currency and
 * tokens. It reads the config through MissionsModel, which must have received it before.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Since version 1.17 airports open by themselves, so nobody could fulfil that mission.</summary>
public sealed class MissionsSaveConverter_v1_17() : ARecordConverter<MissionsSave>(MissionsSave.SaveKeyConst, Migration.BETA_2_8)
{
    protected override void Mend(MissionsSave record)
    {
        if (record.currentMissions?.Find(mission => mission.missionType == eMissionType.UnlockAirport) is { } obsolete)
            record.currentMissions.Remove(obsolete);
    }
}

/// <summary>Version 1.19 brought chapters. Players begin with that of their level, and are paid for those before it.</summary>
public sealed class MissionsSaveConverter_v1_19() : ARecordConverter<MissionsSave>(MissionsSave.SaveKeyConst, Migration.BETA_2_10)
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    private MissionsConfig Config => MissionsModel.GetMissionsConfig();

    /// <summary>
    /// The sequence is left null, so the model later begins the first row that is not in
    /// completedChapterSequences.
    /// </summary>
    protected override void Mend(MissionsSave record)
    {
        (record.currentMissions, record.sequence) = ([], null);
        // Chapter 1, or no matching row, leaves nothing before it to mark or pay.
        if (PresentChapter() is not { SequenceID: >= 2 and var present })
            return;
        if (!TutorialsManager.IsTutorialComplete(eTutorialType.BasicLootBox))
            TutorialsManager.TryCompleteTutorialWithHelper(eTutorialType.BasicLootBox);
        // Sets the experience to what the missions of the first chapter give, for a player who
        // enters chapter 2 still at level 1.
        if (present == 2 && AccountLevelModel.CurrentLevel == 1)
            AccountLevelModel.SetCurrentLevelExperience(RewardsOf(Config.GetFirstSequence()!).Sum(reward => reward.Experience.Amount));
        // Counts on ids that run from 1: for present 4 it marks 1, 2 and 3 and raises the number
        // by 3.
        var skipped = Enumerable.Range(1, present - 1).ToArray();
        record.completedChapterSequences.AddRange(skipped);
        record.completedChaptersNumber += skipped.Length;
        // An id without a row still counts as completed but pays nothing.
        var chapters = skipped.Select(Config.GetSequenceData).OfType<MissionsSequenceItem>();
        foreach (var currency in new[] { CurrencyType.Keys, CurrencyType.Hard, CurrencyType.Token })
            if (chapters.Sum(chapter => Worth(chapter, currency)) is > 0 and var amount)
                PlayerMoneyModel.AddCurrency(currency, amount);
    }

    /// <summary>
    /// The highest level is tested first, so it decides even if the airplane tutorial is
    /// unfinished.
    /// </summary>
    private MissionsSequenceItem? PresentChapter() =>
        AccountLevelModel.IsMaxLevel ? Config.GetFirstGenericSequence()
        : TutorialsManager.IsAirplaneTutorialCompleted ? Config.GetSequenceByAccountLevel(AccountLevelModel.CurrentLevel)
        : Config.GetFirstSequence();

    private IEnumerable<MissionReward> RewardsOf(MissionsSequenceItem chapter) =>
        chapter.Variations.Select(id => Config.GetMissionDuplicateById(id)?.Reward).OfType<MissionReward>();

    /// <summary>What its missions and its suitcase bring.</summary>
    private double Worth(MissionsSequenceItem chapter, CurrencyType currency)
    {
        double missions = RewardsOf(chapter)
            .Sum(reward =>
                currency switch
                {
                    CurrencyType.Keys => reward.Keys.Amount,
                    CurrencyType.Token => reward.Tokens.Amount,
                    _ => 0,
                }
            );
        // Hard currency comes only from the suitcase, as missions count 0 for it. Amounts are
        // taken at the chapter's MaxPlayerLevel, not the player's level, and each slot is rounded
        // before the sum.
        return missions
            + LootBoxModel
                .GetSlotsByVariationID(chapter.SuitcaseVariationId)
                .Where(slot => slot.Resource.ResourceID == eResourceType.Currency && slot.Resource.CurrencyType == currency)
                .Sum(slot => slot.Resource.CountFormula.GetValueFloat(chapter.MaxPlayerLevel, 0).RoundUp());
    }
}
