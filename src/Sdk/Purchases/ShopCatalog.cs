/*
 * Keeps the shop items that the purchase code looks up by product id. Fill makes them from the
 * game's own catalogue after injection; Merge then gives them the store's products and adds items
 * for ids it does not know. AddPendingConfirmation and Fail record how a purchase went and raise
 * Update and ShopItemEvent. PurchaseProcessor listens to OnMergeItems to retry purchases whose
 * item was missing.
 */
namespace Core.Purchases;

using Container;
using Core.Api.Injection;
using Core.Api.TessalySDK.IAP;
using Platform.Store;

/// <summary>One item for each product, the game's own first, and which of them are paid but not collected.</summary>
public sealed class ShopCatalog : Model, IShopCatalog
{
    private readonly List<ProductCatalogItem> _catalog = ProductCatalog.Load();

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    public string PendingEventKey => "Pending";
    public string FailEventKey => "Fail";
    public string SuccessEventKey => "Success";
    public HashSet<IShopItem> PendingItems { get; } = [];
    public ShopItemEvent? ShopItemEvent { get; set; } = new();
    public List<IShopItem> Items { get; } = [];
    public Action? OnMergeItems { get; set; }

    [PostConstruct]
    private void Fill()
    {
        foreach (var product in _catalog)
            Add(product.Type == ProductType.Subscription ? new SubscriptionShopItem(product) : new ShopItem(product));
    }

    /// <summary>
    /// A copy, so callers can add to or remove from the list without touching the catalogue.
    /// </summary>
    public List<ProductCatalogItem> GetProductList() => [.. _catalog];

    public IShopItem? GetShopItem(string productId) => Items.Find(item => item.Id == productId);

    public bool IsPending(string id) => PendingItems.Any(item => item.Id == id);

    public List<ISubscriptionShopItem> SubscriptionItems() => [.. Items.OfType<ISubscriptionShopItem>()];

    public ISubscriptionShopItem? GetSubscriptionShopItem(string productId) => GetShopItem(productId) as ISubscriptionShopItem;

    public void Merge(Product[] products)
    {
        // An id already listed keeps its item and only gets the new product, so references held
        // elsewhere stay valid.
        foreach (var product in products)
            if (GetShopItem(product.Definition.Id) is { } item)
                item.SetProduct(product);
            else
                Add(product.Definition.Type == ProductType.Subscription ? new SubscriptionShopItem(product) : new ShopItem(product));
        Update.Raise("fill");
        // Last, because its listeners look up the items just added.
        OnMergeItems?.Invoke();
    }

    public bool AddPendingConfirmation(Product product, Action action)
    {
        if (GetShopItem(product.Definition.Id) is not { } item)
            return false;
        PendingItems.Add(item);
        // The action runs before the item leaves PendingItems, so IsPending is still true inside
        // it, and if it throws the item stays pending. The callback is set before the events
        // below, so a listener may collect the item at once.
        item.Callback = () =>
        {
            action();
            PendingItems.Remove(item);
        };
        Update.Raise(PendingEventKey);
        ShopItemEvent?.Raise(true, item);
        return true;
    }

    /// <summary>
    /// An unknown product gives a null item; the failure events are raised all the same, with null
    /// as the item.
    /// </summary>
    public void UpdateProduct(Product product, PurchaseFailureReason reason) =>
        Fail(GetShopItem(product.Definition.Id)?.SetProduct(product), reason);

    public void ForceUpdate(string productId, PurchaseFailureReason reason) => Fail(GetShopItem(productId), reason);

    /// <summary>Only checks them.</summary>
    public void SetExtendedSettings(List<ProductSettings>? data)
    {
        if (data == null)
            Log.Warning("No extended shop product data received!");
        // A null list counts as empty here, after its one warning above.
        foreach (var settings in data ?? [])
            if (settings == null)
                Log.Warning("[!INFO!] Couldn't get shop item for product ");
            else if (GetShopItem(settings.Id ?? "") == null)
                Log.Error($"Couldn't get shop item for product id {settings.Id}");
    }

    public Dictionary<string, bool>? MergeRemoteProducts(List<ProductItem> products)
    {
        // Remote data only changes items that exist; an unknown id is logged and adds none.
        foreach (var product in products)
            if (GetShopItem(product.Id ?? "") is { } item)
                item.Apply(product);
            else
                Log.Error($"Remote IAP product merge failed. Local product {product.Id} not found!");
        return null;
    }

    private void Add(ShopItem item)
    {
        // Injected before it joins Items, so a lookup cannot return an item that still lacks its
        // dependencies.
        InjectionBinder.Inject(item);
        Items.Add(item);
    }

    private void Fail(IShopItem? item, PurchaseFailureReason reason)
    {
        item?.Fail(reason);
        Update.Raise(FailEventKey);
        ShopItemEvent?.Raise(false, item);
    }
}
