/*
 * Joins the store, the purchase processor and the catalogue behind one service. Initialize passes
 * the processor's events on and starts the store with the catalogue's products. Extra products
 * wait in a queue as batches: ProcessProductQueue takes one when no fetch is running and the store
 * has started or failed, and EndFetch clears the flag and calls it again. The queue therefore
 * moves on from AddProducts, from the end of the store's start and from the end of each fetch.
 */
namespace Core.Purchases;

using Container;
using Core.Api.TessalySDK.IAP;
using Core.Api.TessalySDK.IAP.Enums;
using Platform.Store;

/// <summary>Starts the store with the game's own products, and fetches more of them, one batch at a time.</summary>
public sealed class IAPService : IIAPService
{
    private sealed record ProductQueueItem(
        HashSet<ProductDefinition> ProductDefinitions,
        Action? OnSuccess,
        Action<InitializationFailureReason, string>? OnFailure
    );

    private readonly Queue<ProductQueueItem> _productQueue = [];
    private bool _isFetchingProducts;

    [Inject]
    public IStore Store { get; set; }

    [Inject]
    public IPurchaseProcessor PurchaseProcessor { get; set; }

    [Inject]
    public IShopCatalog Catalog { get; set; }

    [Inject]
    public Core.Api.LogService.ILogService LogService { get; set; }

    public BoolEngineEvent ProcessingEvent { get; } = new();
    public ProductEvent PurchaseStateEvent { get; } = new();
    public bool IgnoreStoreData { get; set; }
    public bool ShowAds { get; set; } = true;
    public RestoreType RestoreType => PurchaseProcessor.RestoreType;
    public event Action<bool>? OnRestored;
    public event Action? OnProductsAdded;

    [PostConstruct]
    private void Initialize()
    {
        // The handlers are added before Store.Initialize, since a store that answers at once would
        // otherwise raise InitializationEnded with nobody listening.
        PurchaseProcessor.ProcessingEvent.Add(ProcessingEvent.Raise);
        PurchaseProcessor.PurchaseStateEvent.Add(PurchaseStateEvent.Raise);
        PurchaseProcessor.InitializationEnded.Add(ProcessProductQueue);
        Store.Initialize(
            PurchaseProcessor,
            Catalog.GetProductList().ConvertAll(p => new ProductDefinition(p.Id, p.StoreSpecificId, p.Type, p.Payouts))
        );
    }

    public void Purchase(string productId) => PurchaseProcessor.InitiatePurchase(productId);

    /// <summary>
    /// Hands over the subscribers present at this moment; one added while the restoration runs is
    /// not told of it.
    /// </summary>
    public void Restore() => PurchaseProcessor.Restore(OnRestored);

    public Product? GetProduct(string productID) =>
        PurchaseProcessor.Controller?.Products.FirstOrDefault(product => product.Definition.Id == productID);

    /// <summary>
    /// With ShopCatalog this sees only the game's own list: products that Merge adds go to Items,
    /// not to GetProductList.
    /// </summary>
    public bool HasProductInCatalog(string productID) => Catalog.GetProductList().Exists(product => product.Id == productID);

    /// <summary>They wait until the store has started, and fail if it cannot.</summary>
    public void AddProducts(
        HashSet<ProductDefinition> productDefinitions,
        Action? onSuccess,
        Action<InitializationFailureReason, string>? onFailure
    )
    {
        _productQueue.Enqueue(new(productDefinitions, onSuccess, onFailure));
        ProcessProductQueue();
    }

    /// <summary>
    /// Before the store has started or failed, neither branch applies and the batch stays queued.
    /// After a failure each batch is taken and failed in turn: with three waiting, EndFetch calls
    /// back here until all three have been told.
    /// </summary>
    private void ProcessProductQueue()
    {
        if (_isFetchingProducts || _productQueue.Count == 0)
            return;
        if (PurchaseProcessor.Controller is { } store)
            Fetch(store, TakeNext());
        else if (PurchaseProcessor.InitializationFailure is var (reason, message))
            OnFetchFailed(TakeNext(), reason, message);
    }

    private ProductQueueItem TakeNext()
    {
        _isFetchingProducts = true;
        return _productQueue.Dequeue();
    }

    private void Fetch(IStoreController store, ProductQueueItem item)
    {
        // This shrinks the very set the caller passed in, which was queued without a copy.
        item.ProductDefinitions.RemoveWhere(wanted => store.Products.Any(known => known.Definition.StoreSpecificId == wanted.Id));
        store.FetchAdditionalProducts(
            item.ProductDefinitions,
            () => OnFetched(store, item),
            (reason, message) => OnFetchFailed(item, reason, message)
        );
    }

    private void OnFetched(IStoreController store, ProductQueueItem item) =>
        EndFetch(() =>
        {
            // Merged first, so that the items exist in the catalogue when the callbacks look for
            // them.
            Catalog.Merge([.. store.Products]);
            item.OnSuccess?.Invoke();
            OnProductsAdded?.Invoke();
        });

    private void OnFetchFailed(ProductQueueItem item, InitializationFailureReason reason, string message) =>
        EndFetch(() =>
        {
            LogService.LogWarning($"Fetching failed for the specified reason: {reason}. Message: {message}");
            item.OnFailure?.Invoke(reason, message);
        });

    private void EndFetch(Action tell)
    {
        // The flag is still set while tell runs, so an AddProducts from a callback only joins the
        // queue. The finally keeps a throwing callback from blocking the batches behind it.
        try
        {
            tell();
        }
        finally
        {
            _isFetchingProducts = false;
            ProcessProductQueue();
        }
    }
}
