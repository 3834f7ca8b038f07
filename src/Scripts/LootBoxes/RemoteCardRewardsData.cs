/*
 * Carries exchange rates for card rewards, inheriting rarity and multiplier from the suitcases'
 * own rate type.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.CardRewards;

public sealed class RemoteCardRewardsData : ADataConfig<RemoteCardRewardsgItem[]>;

public sealed class RemoteCardRewardsgItem
{
    public List<RemoteCardRewardsExchangeRate> ExchangeRate = [];
}

public sealed class RemoteCardRewardsExchangeRate : RemoteLootBoxExchangeRate;
