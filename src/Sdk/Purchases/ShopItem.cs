/*
 * Holds what the game knows of one thing it sells, and answers with the store's data first and the
 * catalogue's second. An item starts from either source; SetProduct and SetProductCatalog bring in
 * the other later, and Apply lays the game's own settings over it. Buy only passes the id to the
 * purchase service. A failure is noted by Fail, while a success needs Callback to be set before
 * Collect, which tells the listeners and then confirms. The subscription variant also answers from
 * the receipt, which it parses again only when the receipt's text changes.
 */
namespace Core.Purchases;

using System.Globalization;
using Container;
using Core.Api.Injection;
using Core.Api.TessalySDK.IAP;
using Platform.Store;

/// <summary>A product as the store describes it or, until it has, as the game's own catalogue does.</summary>
public class ShopItem : Model, IShopItem
{
    private List<Payload> _payload;
    /// <summary>
    /// Null in an item built from a Product. The getters below turn to it only while Item is null,
    /// so one of the two must be present.
    /// </summary>
    private ProductCatalogItem? _catalogItem;
    private Action? _callback;
    private bool _enabled = true;

    public ShopItem(ProductCatalogItem catalogItem) => (_catalogItem, _payload) = (catalogItem, PayloadOf(catalogItem.Payouts));

    public ShopItem(Product product)
    {
        _payload = PayloadOf(product.Definition.Payouts);
        SetProduct(product);
    }

    [Inject]
    public IIAPService Service { get; set; }

    public ShopItemEvent? CollectItemEvent { get; set; } = new();
    public ProductType ProductType { get; set; }
    /// <summary>
    /// Without a store product the comparison is null != false, which is true, so an item known
    /// only from the catalogue counts as available while _enabled holds.
    /// </summary>
    public bool Available => _enabled && Item?.IsAvailable != false;
    public bool HasReceipt => Item?.Receipt != null;

    /// <summary>One that has not been used yet stays.</summary>
    public Action? Callback
    {
        set => _callback ??= value;
    }
    public int OrderId { get; private set; }
    public string Id => Item?.Definition.Id ?? _catalogItem!.Id;
    public string StoreSpecificId => Item?.Definition.StoreSpecificId ?? _catalogItem!.StoreSpecificId;
    public string Title => Item?.Title ?? _catalogItem!.Title;
    public string Description => Item?.Description ?? _catalogItem!.Description;
    public string Price => Item?.PriceText ?? PriceValue.ToString(CultureInfo.InvariantCulture);
    public decimal PriceValue => Item?.Price ?? _catalogItem!.Price;
    public string CurrencyCode { get; private set; } = "";
    public bool IsCurrencyCodeLeft { get; private set; } = true;
    public PurchaseFailureReason Reason { get; private set; }
    protected Product? Item { get; private set; }

    public List<Payload> Payload() => [.. _payload];

    public void Buy()
    {
        if (Available)
            Service.Purchase(Id);
    }

    public IShopItem SetProduct(Product product)
    {
        Item = product;
        // "$4.99" leaves "$"; "4,99 €" leaves the sign together with the space before it, since
        // white space is neither digit nor punctuation.
        CurrencyCode = string.Concat(Price.Where(sign => !char.IsDigit(sign) && !char.IsPunctuation(sign)));
        // A price of digits and punctuation alone says nothing about the side, so the earlier
        // value stays. The check also ensures that Price has a first character to look at.
        if (CurrencyCode != "")
            IsCurrencyCodeLeft = !char.IsDigit(Price[0]);
        return this;
    }

    public IShopItem SetProductCatalog(ProductCatalogItem catalogItem)
    {
        _catalogItem = catalogItem;
        return this;
    }

    public void Fail(PurchaseFailureReason reason)
    {
        // Set before the event, so that a listener to "fail" already reads the new reason.
        Reason = reason;
        Update.Raise("fail");
    }

    public void Collect()
    {
        if (_callback is not { } confirm)
            return;
        // Cleared before anything is called: a Collect from within a listener then returns at
        // once, and a Callback set there is kept for the next purchase. The confirmation comes
        // last, after the listeners have run.
        _callback = null;
        CollectItemEvent?.Raise(true, this);
        confirm();
    }

    public void Apply(ProductItem productItem)
    {
        (_enabled, OrderId, ProductType) = (productItem.Enable, productItem.OrderId, productItem.ProductType);
        // Replaces the payouts taken from the store or catalogue, even when the settings bring
        // none: null becomes an empty list.
        _payload = [.. productItem.Payloads ?? []];
        Update.Raise("payload");
    }

    private static List<Payload> PayloadOf(IEnumerable<Payout> payouts) =>
        [
            .. payouts.Select(p => new Payload
            {
                Type = p.Type,
                Subtype = p.Subtype,
                Data = p.Data,
                Quantity = p.Quantity,
            }),
        ];
}

/// <summary>An item that knows what its receipt says about the subscription. Without a receipt, all is empty or false.</summary>
public sealed class SubscriptionShopItem : ShopItem, ISubscriptionShopItem
{
    /// <summary>
    /// The last parsed receipt with its result. The text serves as the key, so a renewed receipt
    /// replaces the pair.
    /// </summary>
    private (string Receipt, SubscriptionInfo Info)? _info;

    public SubscriptionShopItem(ProductCatalogItem catalogItem)
        : base(catalogItem) => ProductType = ProductType.Subscription;

    public SubscriptionShopItem(Product product)
        : base(product) => ProductType = ProductType.Subscription;

    public string GetProductId() => Info()?.ProductId ?? "";

    public DateTime GetPurchaseDate() => Info()?.PurchaseDate ?? default;

    public bool IsSubscribed() => Info()?.IsSubscribed == true;

    public bool IsExpired() => Info()?.IsExpired == true;

    public bool IsCancelled() => Info()?.IsCancelled == true;

    public bool IsFreeTrial() => Info()?.IsFreeTrial == true;

    public bool IsAutoRenewing() => Info()?.IsAutoRenewing == true;

    public TimeSpan GetRemainingTime() => Info()?.RemainingTime ?? default;

    public bool IsIntroductoryPricePeriod() => Info()?.IsIntroductoryPricePeriod == true;

    public TimeSpan GetIntroductoryPricePeriod() => Info()?.IntroductoryPricePeriod ?? default;

    public long GetIntroductoryPricePeriodCycles() => Info()?.IntroductoryPricePeriodCycles ?? 0;

    public string GetIntroductoryPrice() => Info()?.IntroductoryPrice ?? "";

    public DateTime GetExpireDate() => Info()?.ExpireDate ?? default;

    private SubscriptionInfo? Info()
    {
        if (Item?.Receipt is not { } receipt)
        {
            Log.Warning("Try to get Subscription Info without Receipt");
            return null;
        }
        if (_info?.Receipt != receipt)
            _info = (receipt, new(receipt));
        return _info.Value.Info;
    }
}
