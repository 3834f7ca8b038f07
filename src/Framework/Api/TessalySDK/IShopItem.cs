/*
 * The view of one product from offer to handover. SetProduct, SetProductCatalog and Apply fill it
 * from the store, the catalogue and the backend; Buy starts a purchase, which ends in Fail with a
 * reason or in Collect. Subscriptions add dates and states, and their service adds rewards.
 */
namespace Core.Api.TessalySDK.IAP;

using Platform.Store;

/// <summary>A product as the game sees it.</summary>
public interface IShopItem
{
    ShopItemEvent? CollectItemEvent { get; set; }
    ProductType ProductType { get; set; }
    bool Available { get; }
    bool HasReceipt { get; }

    /// <summary>Confirms the purchase.</summary>
    Action? Callback { set; }
    int OrderId { get; }
    string Id { get; }
    string StoreSpecificId { get; }
    string Title { get; }
    string Description { get; }

    /// <summary>As the store writes it.</summary>
    string Price { get; }
    /// <summary>
    /// The price as a number for reckoning, since Price is text. A decimal keeps such fractions
    /// exact: 0.1 + 0.2 is 0.3.
    /// </summary>
    decimal PriceValue { get; }
    string CurrencyCode { get; }
    bool IsCurrencyCodeLeft { get; }
    PurchaseFailureReason Reason { get; }
    List<Payload> Payload();
    void Buy();
    /// <summary>
    /// Gives an item back, so that SetProduct and SetProductCatalog can be chained.
    /// </summary>
    IShopItem SetProduct(Product product);
    IShopItem SetProductCatalog(ProductCatalogItem catalogItem);
    void Fail(PurchaseFailureReason reason);

    /// <summary>The game has granted what was bought.</summary>
    void Collect();
    void Apply(ProductItem productItem);
}

public interface ISubscriptionShopItem : IShopItem
{
    string GetProductId();
    DateTime GetPurchaseDate();
    bool IsSubscribed();
    bool IsExpired();
    bool IsCancelled();
    bool IsFreeTrial();
    bool IsAutoRenewing();
    TimeSpan GetRemainingTime();
    bool IsIntroductoryPricePeriod();
    TimeSpan GetIntroductoryPricePeriod();
    long GetIntroductoryPricePeriodCycles();
    string GetIntroductoryPrice();
    DateTime GetExpireDate();
}

public interface ISubscriptionService
{
    List<ISubscriptionShopItem> GetAllSubscriptionItems();
    ISubscriptionShopItem? GetSubscriptionShopItem(string productId);
    DateTime GetLastReceivedRewardTime(string productId);
    (bool Found, int Amount) TryGetDailyReward(string productId);
    (bool Found, int Count) TryGetRenewalSubCount(string productId);
    /// <summary>
    /// A bare number cannot tell a reward of 0 from no reward; TryGetDailyReward can, through
    /// Found.
    /// </summary>
    int GetDailyReward(string productId);
}
