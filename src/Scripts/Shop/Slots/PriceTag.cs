namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>Writes a product's price into the caption beside it, after its full worth if that is to be struck through.</summary>
public sealed class PriceTag : Component
{
    [Authored]
    private Caption _caption;

    /// <summary>The ground has the currency's own colour.</summary>
    [Authored]
    private bool _isOnColor = true;

    [Inject]
    public IIAPService PurchaseProvider { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public BalancingExchangeModel BalancingExchangeModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    /// <returns>How many times its price the product is worth; 1 without a discount.</returns>
    public int Show(APurchase purchase)
    {
        switch (purchase.Payment)
        {
            case { PurchaseType: PurchaseType.IAP, PurchaseId: var id }:
                var product = PurchaseProvider.GetProduct(id);
                int times = purchase.CustomData.ShowDiscount
                    ? BalancingExchangeModel.GetKoef(RewardsOf(purchase), purchase.CustomData.PriceDollar)
                    : 1;
                Write(
                    null,
                    StoreModel.GetNormalizedIAPPrice(product),
                    times > 1 ? StoreModel.GetDoubleNormalizedIAPPrice(product, times) : null
                );
                return times;
            case { PurchaseType: PurchaseType.Exchange, CurrencyType: { } currency, Amount: { } price }:
                int worth = purchase.CustomData.ShowDiscount ? BalancingExchangeModel.GetFullPrice(RewardsOf(purchase), currency) : price;
                var looks = ConfigsHolderModel.GetCurrencyConfig()[currency];
                Write(_isOnColor ? looks.LightIcon : looks.Icon, price.ToIdleFormat(2, 1), worth > price ? $"{worth}" : null);
                return worth / Math.Max(1, price);
            default:
                Write(null, LocalizationModel.GetLocale("Shop/UIKEY_SHOP_SUITCASE_FREE"), null);
                return 1;
        }
    }

    /// <summary>The festival's pass is worth what it leads to.</summary>
    private List<RewardRemoteData> RewardsOf(APurchase purchase) =>
        purchase is PurchaseBattlepass
            ? [.. BattlePassModel.RewardPremiumPreview.SelectMany(stack => stack.RewardsExchange)]
            : purchase.Rewards;

    private void Write(Sprite? icon, string price, string? struck) =>
        (_caption.Icon, _caption.Text) = (icon, struck == null ? price : $"<s><size=24><color=slate>{struck}</color></size></s> {price}");
}
