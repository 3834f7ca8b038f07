/*
 * Values lists of rewards from a table of rates, in the currency that the caller asks for.
 * GetPrice sums what PriceOf finds for each reward, GetFullPrice rounds that sum up, and GetKoef
 * divides it by a real price. InitConfig has to come first, since without rates everything is
 * worth 0. Rewards worth 25 dollars and sold for 10 give a factor of 3, as 2.5 is rounded away
 * from zero.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>What rewards are worth, for prices that are struck through.</summary>
public sealed class BalancingExchangeModel : IModel
{
    private RewardRate[] _rates = [];

    [Inject]
    public FleetModel FleetModel { get; set; }

    public void InitConfig(IConfig config) => _rates = (config as BalancingExchangeConfig)?.RewardRates ?? [];

    public decimal GetPrice(IEnumerable<RewardRemoteData> rewardsList, CurrencyType currencyType) =>
        rewardsList.Sum(reward => PriceOf(reward, currencyType));

    /// <summary>
    /// Rounds the sum, not each reward: two rewards worth 0.4 each give 1, not 2.
    /// </summary>
    public int GetFullPrice(IEnumerable<RewardRemoteData> rewardsList, CurrencyType currencyType) =>
        (int)Math.Ceiling(GetPrice(rewardsList, currencyType));

    /// <summary>How many times so many real dollars they are worth; 1 without a price.</summary>
    public int GetKoef(IEnumerable<RewardRemoteData> rewardsList, decimal priceCurrent) =>
        priceCurrent <= 0
            ? 1
            : (int)Math.Round(GetPrice(rewardsList, CurrencyType.RealDollar) / priceCurrent, MidpointRounding.AwayFromZero);

    /// <summary>
    /// A missing rate, or one without this currency, is logged and counts as 0, so the rest of the
    /// list is still summed.
    /// </summary>
    public static decimal GetCost(RewardRate? rewardRate, CurrencyType currencyType)
    {
        var cost = rewardRate?.CurrencyCost.FirstOrDefault(cost => cost.CurrencyType == currencyType);
        if (cost == null)
            Log.Warning($"BalancingExchangeModel: GetCost: currencyType {currencyType}  rewardRate == null");
        return cost?.Value ?? 0;
    }

    private decimal PriceOf(RewardRemoteData reward, CurrencyType currency)
    {
        var kind = reward.ResourceType;
        if (Rate(row => row.ResourceType == kind) is not { } ofKind)
            return 0;
        // Currencies, suitcases and cards of one given plane need a closer row than the first of
        // their kind; without one, GetCost gets null.
        var rate = kind switch
        {
            eStoreResourceType.Currency => Rate(row => row.CurrencyType == reward.CurrencyType),
            eStoreResourceType.Suitcase => Rate(row => row.LootBoxType == reward.LootBoxType),
            eStoreResourceType.Cards
            or eStoreResourceType.CardsCargo when reward.PlaneCard is { CardType: CardRewardsTypes.SpecificID } card => Rate(row =>
                row.ResourceType == kind && row.PlaneCard?.Rarity == FleetModel.GetAirplaneConfig(card.ID)?.AirplaneRarity
            ),
            _ => ofKind,
        };
        // A builder's rate is multiplied by RentalTime times 3600: a RentalTime of 2 at 0.01 comes
        // to 72. A null factor makes the product null, which counts as 0.
        return GetCost(rate, currency) * (kind == eStoreResourceType.Builder ? reward.RentalTime * 3600m : reward.Amount) ?? 0;
    }

    private RewardRate? Rate(Func<RewardRemoteData, bool> fits) => Array.Find(_rates, rate => fits(rate.Reward));
}
