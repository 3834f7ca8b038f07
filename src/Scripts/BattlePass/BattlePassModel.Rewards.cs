namespace Quillmoor.Scripts.Models;

using static AnalyticsHelper;

// The rewards of the steps. One is given in the frame in which it is marked as taken, so both reach the disk together.
public sealed partial class BattlePassModel
{
    public readonly GameEvent OnTleRewardsTaken = new();

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public OpenLootBoxSignal OpenLootBoxSignal { get; set; }

    [Inject]
    public OpenCardRewardsSignal OpenCardRewardsSignal { get; set; }

    [Inject]
    public ClaimRewardSignal ClaimRewardSignal { get; set; }

    [Inject]
    public CollectPostTleSilentRewardsSignal CollectPostTleSilentRewardsSignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    /// <summary>The best of the premium track, three kinds at most.</summary>
    public List<StackRewards> RewardPremiumPreview { get; private set; } = [];

    private BattlePassType[] OpenTracks => IsPremiumPurchased ? [BattlePassType.Free, BattlePassType.Premium] : [BattlePassType.Free];

    public void SetRewardPremiumPreview(List<StackRewards> preview) => RewardPremiumPreview = preview;

    public BattlePassType GetRewardForStepStatus(int step) => _save.RewardsStatus.GetValueOrDefault(step);

    public bool IsRewardTaken(int step, BattlePassType type) => GetRewardForStepStatus(step).HasFlag(type);

    public bool CanTakeReward(int step, BattlePassType type) =>
        OpenTracks.Contains(type)
        && Roadmap.TryGetValue(step, out var row)
        && _save.CurrentSeasonPoints >= row.PointsRequired
        && !IsRewardTaken(step, type);

    /// <summary>All that is reached and not taken, step by step.</summary>
    public List<StepRewardInfo> GetRewardsToTake() =>
        [.. Roadmap.Keys.SelectMany(GetRewardsOf).Where(reward => CanTakeReward(reward.Step, reward.Type))];

    /// <summary>What a step holds for this player: the premium reward only with the pass.</summary>
    public IEnumerable<StepRewardInfo> GetRewardsOf(int step) =>
        _canBePlayed && Roadmap.TryGetValue(step, out var row)
            ? OpenTracks.Select(track => new StepRewardInfo(track, step, row.Reward.GetRewardData(track))).Where(info => info.Reward.Exists)
            : [];

    /// <param name="countEachRewardOnStep">Off, a step with two rewards counts as one.</param>
    public int CountRewardsToTake(bool countEachRewardOnStep) =>
        countEachRewardOnStep ? GetRewardsToTake().Count : GetRewardsToTake().DistinctBy(reward => reward.Step).Count();

    /// <param name="origin">Where money sets off for its counter.</param>
    /// <param name="onShown">For a suitcase or cards: when the player has seen them.</param>
    public bool TakeReward(int step, BattlePassType type, RectTransform? origin = null, Action? onShown = null)
    {
        if (!CanTakeReward(step, type))
            return false;
        SaveTakeReward(step, type);
        var reward = Roadmap[step].Reward.GetRewardData(type);
        var data = reward.RewardRemoteData;
        switch (data.ResourceType)
        {
            case eStoreResourceType.Suitcase:
                OpenLootBoxSignal.Dispatch(
                    new((int)(data.LootBoxType ?? default), OpenLootBoxCommand.OpenSource.BattlePass, onShown) { TleStepID = step }
                );
                break;
            case eStoreResourceType.Currency:
                TakeCurrencyReward(data.CurrencyType ?? CurrencyType.Null, data.Amount ?? 0, origin);
                AnalyticsModel.GetCurrency(EventName.tle_progression, data.CurrencyType ?? CurrencyType.Null, data.Amount ?? 0, $"{step}");
                break;
            case eStoreResourceType.Cards or eStoreResourceType.CardsCargo:
                OpenCardRewardsSignal.Dispatch(new([reward.CardsData], PlaneCardsOpenSource.TLE, OnCompleted: onShown));
                break;
            default:
                ClaimRewardSignal.Dispatch(
                    new([
                        new(data)
                        {
                            StartFlyRect = origin,
                            SourceCurrency = EventName.trophy_road,
                            SourceID = $"{step}",
                        },
                    ])
                );
                break;
        }
        OnTleRewardsTaken.Raise();
        return true;
    }

    private void TakeCurrencyReward(CurrencyType currency, double amount, RectTransform? origin)
    {
        bool flies = EnumsHelper.TryGetUiEffectFromCurrency(currency, out var effect);
        if (flies)
            FlyToPlayerHUDEffectSignal.Dispatch(new(effect, origin, 0, null, null));
        AddCurrencySignal.Dispatch(new(currency, amount, isFromAnimation: flies));
        if (currency == CurrencyType.Token && !TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens))
            TutorialsManager.TryStartTutorial(eTutorialType.UnlockTokens);
    }

    public void SaveTakeReward(int step, BattlePassType type)
    {
        _save.RewardsStatus[step] = GetRewardForStepStatus(step) | type;
        SaveData();
    }

    /// <summary>For whoever gives many at once.</summary>
    /// <returns>Those of them that were still to be had.</returns>
    public List<StepRewardInfo> MarkAsTaken(IEnumerable<StepRewardInfo> rewards)
    {
        List<StepRewardInfo> due = [.. rewards.Where(reward => CanTakeReward(reward.Step, reward.Type))];
        due.ForEach(reward => SaveTakeReward(reward.Step, reward.Type));
        OnTleRewardsTaken.Raise();
        return due;
    }

    /// <summary>Gives what a season that has gone still holds, unless the player has only looked in.</summary>
    private void GetAllOldRewards()
    {
        if (_save.OldRewardsCollected)
            return;
        int reached = GetCurrentStepIndex();
        if (reached >= (Roadmap[0].PointsRequired == 0 ? 2 : 1))
        {
            for (int step = 0; step <= reached; step++)
                AnalyticsModel.TleStepEnd(step);
            if (GetRewardsToTake() is { Count: > 0 } left)
                CollectPostTleSilentRewardsSignal.Dispatch(new(left));
        }
        _save.OldRewardsCollected = true;
        SaveData();
    }
}
