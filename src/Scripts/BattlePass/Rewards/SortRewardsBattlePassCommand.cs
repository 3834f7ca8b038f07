namespace Quillmoor.Scripts;

using static eStoreResourceType;

/// <summary>Like rewards of the premium track, as one.</summary>
/// <param name="Sibling">The priority of their kind.</param>
/// <param name="Prio">Their priority within it.</param>
/// <param name="Amount">Of builders and instant cash: their times together.</param>
/// <param name="Reward">The first of them.</param>
public sealed record StackRewards(int Sibling, int Prio, double Amount, StepReward Reward, List<RewardRemoteData> RewardsExchange);

/// <summary>The step of the start that sums up the premium track for those who offer it.</summary>
public sealed class SortRewardsBattlePassCommand : Command
{
    private const int MaxCountPremiumRewards = 3,
        IndexLastReward = 1;

    /// <summary>The priority of what has none.</summary>
    private const int Last = 1000;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public override void Execute()
    {
        if (BattlePassModel.Config.CanBePlayed())
            BattlePassModel.SetRewardPremiumPreview(Preview([.. BattlePassModel.Roadmap.Values.Select(step => step.Reward.Premium)]));
    }

    /// <summary>The best kinds first, but that of the track's final reward in the second place.</summary>
    public List<StackRewards> Preview(List<StepReward> track)
    {
        var stacks = track
            .Where(reward => reward.Exists)
            .GroupBy(reward => reward.RewardRemoteData.ResourceType)
            .SelectMany(kind => kind.GroupBy(PrioOf, Stack))
            .OrderBy(stack => (stack.Sibling, stack.Prio))
            .ToList();
        if (stacks.Count > 1 && stacks.Find(stack => Matches(stack.Reward.RewardRemoteData, track[^1].RewardRemoteData)) is { } final)
        {
            stacks.Remove(final);
            stacks.Insert(IndexLastReward, final);
        }
        return [.. stacks.Take(MaxCountPremiumRewards)];
    }

    private static StackRewards Stack(int prio, IEnumerable<StepReward> like)
    {
        var (first, records) = (like.First(), like.Select(reward => reward.RewardRemoteData).ToList());
        int sibling = first.IsSpecificCard ? PriorityOf(CardRewardsTypes.SpecificID) : PriorityOf(first.RewardRemoteData.ResourceType);
        return new(sibling, prio, like.Sum(reward => (double)reward.Value), first, records);
    }

    private int PrioOf(StepReward reward)
    {
        var (data, cards) = (reward.RewardRemoteData, reward.CardsData);
        int factor = data.ResourceType == Cards ? 1 : 2;
        return data.ResourceType switch
        {
            eStoreResourceType.Builder or InstantCash => 0,
            eStoreResourceType.Currency => PriorityOf(data.CurrencyType),
            Suitcase => PriorityOf(data.LootBoxType),
            _ when reward.IsSpecificCard => PriorityOf(cards.PlaneID)
                + PriorityOf(FleetModel.GetAirplaneConfig(cards.PlaneID)?.AirplaneRarity) * factor,
            Cards or CardsCargo => PriorityOf(cards.RarityType) * factor,
            var other => PriorityOf(other),
        };
    }

    private static int PriorityOf(Enum? value) => value?.GetAttribute<TLEPriorityAttribute>()?.GetPriority() ?? Last;

    private static bool Matches(RewardRemoteData one, RewardRemoteData other) =>
        one.ResourceType == other.ResourceType
        && one.ResourceType switch
        {
            eStoreResourceType.Currency => one.CurrencyType == other.CurrencyType,
            Suitcase => one.LootBoxType == other.LootBoxType,
            eStoreResourceType.Builder => one.BuilderType == other.BuilderType,
            Cards or CardsCargo => true,
            Materials => one.MaterialsType == other.MaterialsType,
            InstantCash => one.InstantCashType == other.InstantCashType,
            _ => false,
        };
}
