/*
 * Turns what happens in the shop into analytics events. AnalyticsHelper maps a purchase to an item
 * name and a category; ShopExchange builds on both to report payment, builder or chest, and
 * returns an action for a currency reward that is to be told later. A transaction id made there
 * ties these reports together. The other methods report scrolling, offers, banners and real-money
 * purchases, and just _isAtShopBottom is remembered from one call to the next.
 */
namespace Quillmoor.Scripts.Analytics;

using System.Numerics;
using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    public static OpenShopButtonType GetButtonTypeByCyrrency(CurrencyType currency) =>
        currency == CurrencyType.Hard ? OpenShopButtonType.up_panel_gems : OpenShopButtonType.none;

    /// <summary>
    /// The order of the cases decides: a builder is known by its type before its section is looked
    /// at. His rental time is cast to int, so 2.5 gives 2. What matches no case, gem, token and
    /// cash packs included, is named free_chest; for packs paid with Hard, ShopExchange sends the
    /// purchase's ID instead of this name.
    /// </summary>
    public static (ItemName Name, int? Id) GetItemNameByShopItem(APurchase item) =>
        item switch
        {
            BuilderPurchase builder => (ItemName.builders_hours, (int)builder.BuilderInfo.RentalTime),
            { SectionType: SectionType.Materials } => (ItemName.resource_bundle, null),
            SuitcasePurchase { ChestInfo.Chest.Type: eLootBoxTypes.Basic } => (ItemName.basic_chest, null),
            SuitcasePurchase { ChestInfo.Chest.Type: eLootBoxTypes.Medium } => (ItemName.medium_chest, null),
            SuitcasePurchase { ChestInfo.Chest.Type: eLootBoxTypes.Large } => (ItemName.big_chest, null),
            _ => (ItemName.free_chest, null),
        };

    /// <summary>
    /// Section and first reward decide together; further rewards are not looked at. In the Gems,
    /// Tokens and Cash sections the reward's currency counts and not the section, so Soft sold
    /// under Gems is a cash_pack, while a first reward in Hard falls through to gacha.
    /// </summary>
    public static ItemCategory GetItemCategoryByShopItem(APurchase item) =>
        (item.SectionType, item.Rewards.FirstOrDefault()) switch
        {
            (SectionType.Builders, _) => ItemCategory.builders,
            (SectionType.Materials, { MaterialsType: not eWarehouseResourceType.None }) => ItemCategory.resource_bundle,
            (SectionType.Gems or SectionType.Tokens or SectionType.Cash, { CurrencyType: CurrencyType.Token }) => ItemCategory.token_pack,
            (SectionType.Gems or SectionType.Tokens or SectionType.Cash, { CurrencyType: CurrencyType.Soft }) => ItemCategory.cash_pack,
            _ => ItemCategory.gacha,
        };
}

// What happens in the shop.
public sealed partial class AnalyticsModel
{
    /// <summary>
    /// In characters. IapCustom cuts a longer id to its first 40 and sends one of 36 whole;
    /// Math.Min keeps the range from reaching past the end, which would throw.
    /// </summary>
    private const int LongestTransactionId = 40;

    /// <summary>
    /// Where the last call of ShopScroll left off, so that resting at the end is not reported
    /// again.
    /// </summary>
    private bool _isAtShopBottom;

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    /// <summary>A product was paid with a currency of the game.</summary>
    /// <returns>What tells its rewards, where they do not tell themselves.</returns>
    public Action? ShopExchange(APurchase purchase, CurrencyType currency, int price)
    {
        // Decides three things below: the item type and the id sent with a Hard payment, and
        // whether a reward is left to tell.
        bool isPack = purchase.SectionType is SectionType.Gems or SectionType.Tokens or SectionType.Cash or SectionType.Materials;
        // A price of 0 gets no generated id, as there is no payment to refer to. Otherwise the
        // same id goes into the reports of payment, builder, chest and reward, so that they can be
        // joined.
        var (name, category, id) = (GetItemNameByShopItem(purchase), GetItemCategoryByShopItem(purchase), price > 0 ? GenerateId() : "");
        // Consumable remains the source if nothing was paid or the currency is neither Hard nor
        // Soft.
        var (item, source) = (GetItemName(name.Name, name.Id), BoosterSource.Consumable);
        if (price > 0 && currency == CurrencyType.Hard)
        {
            source = BoosterSource.HC_spend;
            SpendHardCurrency(
                id,
                isPack ? ItemType.currency : ItemType.consumable,
                isPack ? purchase.ID : item,
                1,
                currency,
                price,
                ScreenType.shop,
                category
            );
        }
        else if (price > 0 && currency == CurrencyType.Soft)
        {
            source = BoosterSource.SC_spend;
            SpendCurrency(id, ItemType.consumable, item, 1, GetCurrencyName(currency), price, ScreenType.shop, category, null);
        }
        if (purchase is BuilderPurchase { BuilderInfo: var builder })
        {
            AnalyticsService.TrackPurchaseBuilder();
            // Without a transaction the builder's type stands in for the id. The multiplication
            // comes before the cast, so a rental time of 1.5 gives 5400 and keeps its fraction.
            BoosterActivated(source, id == "" ? $"{builder.Type}" : id, BoosterType.builders, (int)(builder.RentalTime * 3600));
        }
        if (purchase is SuitcasePurchase suitcase)
        {
            AddGachaSpendTransaction(suitcase.ChestInfo.Chest.ChestID, id);
            // The name is also the fallback for chest types other than Basic, Medium and Large, so
            // these are reported as items too.
            if (name.Name == ItemName.free_chest)
                GetItem(EventName.free_chest, ItemType.consumable, 1, id, category, null, $"{name.Name}", null);
        }
        // Null tells the caller that no reward is left to report: the product is no pack, has no
        // rewards, or its first one is in neither Soft nor Token.
        if (!isPack || purchase.Rewards is not [{ CurrencyType: CurrencyType.Soft or CurrencyType.Token } reward, ..])
            return null;
        // Worked out now and not inside the returned action, so the report keeps the amount of
        // this moment even if the income changes before the action runs. A missing rental time or
        // amount counts as 0.
        int amount =
            reward.ResourceType == eStoreResourceType.InstantCash
                ? InstantCashModel.GetInstantCashForCurrentIncome(reward.RentalTime ?? 0)
                : reward.Amount ?? 0;
        // The caller has to invoke this, or the gain goes unreported. The currency cannot be null
        // here, since the pattern above matched it.
        return () => GetCurrency(EventName.iap, reward.CurrencyType!.Value, amount, id);
    }

    /// <summary>Told once for each arrival at the lower end.</summary>
    public void ShopScroll(Vector2 position)
    {
        // A Y of 0 or less is the lower end. The positions 0.3, 0, -0.1, 0.2, 0 send two events:
        // at the first 0 and, after the way back up, at the last.
        if (position.Y <= 0 && !_isAtShopBottom)
            Send(EventName.shop_scroll_bottom);
        _isAtShopBottom = position.Y <= 0;
    }

    public void IapOfferClicked(APurchase purchase)
    {
        // Offers without a payment, or with a null or empty purchase id, send nothing.
        if (purchase.Payment?.PurchaseId is { Length: > 0 } id)
            Send(
                EventName.iap_offer_clicked,
                ("offer_name", purchase.ID),
                ("common_purchase_id", id),
                ("is_first_iap", StoreModel.IsFirst()),
                ("Date_time", GetCurrentTime())
            );
    }

    /// <summary>The store has taken real money. Receivers know prices without their cents.</summary>
    public void IapCustom(string storeTransactionId, string productId, string productName, string? currency, decimal price) =>
        Send(
            EventName.iap_custom,
            ("storeTransactionId", storeTransactionId[..Math.Min(storeTransactionId.Length, LongestTransactionId)]),
            ("product_id", productId),
            ("product_name", productName),
            ("Offer_Qty", 1),
            ("currency", $"{currency}"),
            ("price", (int)price),
            ("purchaseTime", $"{Time.UtcNow:s}"),
            ("transaction_complete", true),
            ("user_level", AccountLevelModel.CurrentLevel),
            ("date_time", GetCurrentTime())
        );

    /// <summary>The milestone that hiring him is.</summary>
    public static EventName GetBuilderEventName(BuilderPurchase builder) =>
        (int)builder.BuilderInfo.Shop.Visuals switch
        {
            1 => EventName.get_builder_1,
            2 => EventName.get_builder_2,
            _ => EventName.get_builder,
        };

    /// <summary>The milestone that this number of builders is.</summary>
    public static EventName GetBuilderEventName(int buildersCount) =>
        buildersCount switch
        {
            2 => EventName.unlock_builder2,
            3 => EventName.unlock_builder3,
            _ => EventName.get_builder,
        };

    /// <summary>The milestone of the attribution, for the products that have one.</summary>
    public void AttributionIap(APurchase purchase)
    {
        // IDs are compared exactly, case included, and others are passed over. In the last case
        // the text before the final character must be the whole prefix: "GEM PACK-3" tracks 3,
        // because '3' - '0' is 3, while "GEM PACK-7" and "GEM PACK-12" do not match.
        if (purchase.ID == "NO ADS")
            AnalyticsService.TrackIAPNoAds(null);
        else if (purchase.ID == "STARTER PACK")
            AnalyticsService.TrackIAPStarterPack(null);
        else if (purchase.ID == "BATTLE PASS")
            AnalyticsService.TrackPurchaseBattlePass();
        else if (purchase.ID is [.. "GEM PACK-", >= '1' and <= '6' and var number])
            AnalyticsService.TrackGemEvent(number - '0');
    }

    public void NoAdsBannerOpen(Type window) =>
        Send(EventName.no_ads_banner_shown, ("current_pop_up", $"{GetScreneTypeByWindow(window)}"), ("Date_time", GetCurrentTime()));

    /// <summary>
    /// The screen goes under the key source here but under current_pop_up in NoAdsBannerOpen, so a
    /// query over both events needs both keys.
    /// </summary>
    public void NoAdsBannerClick(Type window) =>
        Send(EventName.no_ads_banner_clicked, ("source", $"{GetScreneTypeByWindow(window)}"), ("Date_time", GetCurrentTime()));

    public void TloButtonSthow(string offerName, string? purchaseId) =>
        SendTloButton(EventName.tlo_floating_button_shown, offerName, purchaseId);

    public void TloButtonClick(string offerName, string? purchaseId) =>
        SendTloButton(EventName.tlo_floating_button_clicked, offerName, purchaseId);

    /// <summary>
    /// Shared by shown and clicked, so that both events carry the same fields. A null purchaseId is
    /// sent as empty text.
    /// </summary>
    private void SendTloButton(EventName name, string offerName, string? purchaseId) =>
        Send(name, ("offer_name", offerName), ("tlo_purchase_id", $"{purchaseId}"), ("date_time", GetCurrentTime()));
}
