/*
 * Contract for the shop's items and for purchases that wait to be collected. Store products come
 * in through Merge and backend ones through MergeRemoteProducts; a paid purchase is parked with
 * AddPendingConfirmation. UpdateProduct and ForceUpdate both carry a failure reason, one for a
 * product and the other for an id.
 */
namespace Core.Api.TessalySDK.IAP;

using Platform.Store;
using static Core.Api.Injection.NullObject;

/// <summary>What can be bought for money.</summary>
public interface IShopCatalog
{
    string PendingEventKey { get; }
    string FailEventKey { get; }
    string SuccessEventKey { get; }

    /// <summary>Paid, but not collected yet.</summary>
    HashSet<IShopItem> PendingItems { get; }
    bool IsPending(string id);
    ShopItemEvent? ShopItemEvent { get; set; }
    List<ProductCatalogItem> GetProductList();
    void Merge(Product[] products);

    /// <summary>The action confirms the purchase once the item is collected.</summary>
    bool AddPendingConfirmation(Product product, Action action);
    void UpdateProduct(Product product, PurchaseFailureReason reason);
    void ForceUpdate(string productId, PurchaseFailureReason reason);
    List<IShopItem> Items { get; }
    Action? OnMergeItems { get; set; }
    IShopItem? GetShopItem(string productId);
    List<ISubscriptionShopItem>? SubscriptionItems();
    ISubscriptionShopItem? GetSubscriptionShopItem(string productId);
    void SetExtendedSettings(List<ProductSettings> data);
    Dictionary<string, bool>? MergeRemoteProducts(List<ProductItem> products);
}

public sealed class NullShopCatalog : IShopCatalog
{
    public string PendingEventKey => "";

    public string FailEventKey => "";

    public string SuccessEventKey => "";

    /// <summary>
    /// Created once, so callers share this one set. What they put in does not change IsPending,
    /// which stays false.
    /// </summary>
    public HashSet<IShopItem> PendingItems { get; } = [];

    public bool IsPending(string id) => Warn(this, false);

    public ShopItemEvent? ShopItemEvent { get; set; }

    /// <summary>
    /// A new list for each call, so changing it does not touch a later answer. Items, by contrast,
    /// hands out the same list each time.
    /// </summary>
    public List<ProductCatalogItem> GetProductList() => Warn(this, new List<ProductCatalogItem>());

    public void Merge(Product[] products) => Warn(this);

    /// <summary>
    /// The action is neither kept nor run.
    /// </summary>
    public bool AddPendingConfirmation(Product product, Action action) => Warn(this, false);

    public void UpdateProduct(Product product, PurchaseFailureReason reason) => Warn(this);

    public void ForceUpdate(string productId, PurchaseFailureReason reason) => Warn(this);

    public List<IShopItem> Items { get; } = [];

    public Action? OnMergeItems { get; set; }

    /// <summary>
    /// The type argument is written out because a bare default gives the compiler nothing to infer
    /// it from. The answer is null.
    /// </summary>
    public IShopItem? GetShopItem(string productId) => Warn<IShopItem?>(this, default);

    /// <summary>
    /// Null and not an empty list, so check it before looping.
    /// </summary>
    public List<ISubscriptionShopItem>? SubscriptionItems() => Warn<List<ISubscriptionShopItem>?>(this, default);

    public ISubscriptionShopItem? GetSubscriptionShopItem(string productId) => Warn<ISubscriptionShopItem?>(this, default);

    public void SetExtendedSettings(List<ProductSettings> data) => Warn(this);

    /// <summary>
    /// An empty dictionary, although the contract also allows null.
    /// </summary>
    public Dictionary<string, bool>? MergeRemoteProducts(List<ProductItem> products) => Warn(this, new Dictionary<string, bool>());
}
