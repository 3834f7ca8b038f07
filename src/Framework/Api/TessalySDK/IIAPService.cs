/*
 * Lets the game buy from the store and hear the outcome. Purchase and Restore return nothing; the
 * result comes through PurchaseStateEvent or OnRestored, so a caller should listen before it
 * calls. The event classes add a typed Raise to Listeners.
 */
namespace Core.Api.TessalySDK.IAP;

using Core.Api.TessalySDK.IAP.Enums;
using Platform.Store;
using static Core.Api.Injection.NullObject;

/// <summary>Carries a bool.</summary>
public sealed class BoolEngineEvent : Listeners<Action<bool>>
{
    /// <summary>
    /// The lambda is static and gets the value as an argument, so it captures nothing and needs no
    /// new closure for each raise.
    /// </summary>
    public void Raise(bool value) => Tell(static (call, v) => call(v), value);
}

/// <summary>Whether it succeeded, and with which product.</summary>
public sealed class ProductEvent : Listeners<Action<bool, Product?>>
{
    /// <summary>
    /// Tell passes on one value, so both arguments travel as a tuple and are unpacked for each
    /// listener.
    /// </summary>
    public void Raise(bool success, Product? product) => Tell(static (call, v) => call(v.success, v.product), (success, product));
}

/// <summary>Whether it succeeded, and with which item.</summary>
public sealed class ShopItemEvent : Listeners<Action<bool, IShopItem?>>
{
    public void Raise(bool success, IShopItem? item) => Tell(static (call, v) => call(v.success, v.item), (success, item));
}

/// <summary>Buys from the platform's store.</summary>
public interface IIAPService
{
    /// <summary>A purchase is under way, or no longer.</summary>
    BoolEngineEvent ProcessingEvent { get; }
    ProductEvent PurchaseStateEvent { get; }
    bool IgnoreStoreData { get; set; }
    bool ShowAds { get; set; }

    /// <summary>Brings back what was bought before.</summary>
    void Restore();
    RestoreType RestoreType { get; }
    event Action<bool> OnRestored;
    event Action OnProductsAdded;
    void AddProducts(
        HashSet<ProductDefinition> productDefinitions,
        Action? onSuccess,
        Action<InitializationFailureReason, string>? onFailure
    );
    Product? GetProduct(string productID);
    bool HasProductInCatalog(string productID);
    void Purchase(string productId);
}

/// <summary>Buys nothing; whoever waits for products or for a restoration goes on.</summary>
public sealed class NullIAPService : IIAPService
{
    public BoolEngineEvent ProcessingEvent { get; } = new();

    public ProductEvent PurchaseStateEvent { get; } = new();

    public bool IgnoreStoreData { get; set; }

    public bool ShowAds { get; set; }

    public void Restore()
    {
        Warn(this);
        // Answers false within the call, so only handlers added before Restore hear it.
        OnRestored?.Invoke(false);
    }

    /// <summary>
    /// The default is None, the member with value 0.
    /// </summary>
    public RestoreType RestoreType => default;

    public event Action<bool>? OnRestored;

    /// <summary>
    /// The empty accessors drop each handler, and nothing can raise the event.
    /// </summary>
    public event Action OnProductsAdded
    {
        add { }
        remove { }
    }

    public void AddProducts(
        HashSet<ProductDefinition> productDefinitions,
        Action? onSuccess,
        Action<InitializationFailureReason, string>? onFailure
    )
    {
        Warn(this);
        // Reports success although no product was added: GetProduct still gives null afterwards.
        // onFailure is not called.
        onSuccess?.Invoke();
    }

    public Product? GetProduct(string productID) => Warn<Product?>(this, default);

    public bool HasProductInCatalog(string productID) => Warn(this, false);

    /// <summary>
    /// Raises neither ProcessingEvent nor PurchaseStateEvent.
    /// </summary>
    public void Purchase(string productId) => Warn(this);
}
