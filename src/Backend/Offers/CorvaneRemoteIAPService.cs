/*
 * Keeps stores, products and entities in three lists and links them by id. Initialize fills the
 * lists from built-in data, TryToFetch overlays what the backend sends, and both end in MergeIAPs,
 * which sets the references and derived types anew. New items arrive unlinked, so MergeIAPs has to
 * follow each change of the lists before they are used. Stores come through the remote
 * configuration service, products and entities through two requests of their own.
 */
namespace Core.CorvaneProvider;

using Core.RemoteConfig.Commands;

/// <summary>
/// Names the kind of a failed request in the log.
/// </summary>
public enum IAPConfigType
{
    Store,
    Product,
    Entity,
}

/// <summary>The shop's catalogue: stores list products, products hold and cost entities. What is built in is there and linked from
/// the start; what is fetched takes the place of its namesake.</summary>
public sealed class CorvaneRemoteIAPService : IRemoteIAPService, IRemoteIAPFetcher
{
    private const string LOCAL_PRODUCTS_FULL_PATH = "Corvane/Configs/Store/LocalProducts",
        LOCAL_ENTITIES_FULL_PATH = "Corvane/Configs/Store/LocalEntities";
    private const string GetProductsUrl = "/config/v2/products",
        GetEntitiesUrl = "/config/v2/entities";

    /// <summary>
    /// InitializeItems keeps ids unique within each of these lists, and the getters hand out the
    /// lists themselves.
    /// </summary>
    private readonly List<StoreData> _stores = [];
    private readonly List<ProductData> _products = [];
    private readonly List<EntityData> _entities = [];

    public event Action? OnPreFetchingEvent;
    /// <summary>
    /// Can be raised twice in one fetch: with true as soon as the stores are in, and at the end
    /// with the result of both halves.
    /// </summary>
    public event Action<bool>? OnPostFetchingEvent;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    [Inject]
    public BackendDeadline Deadline { get; set; }

    /// <summary>Not used: asking for it has the files of older versions converted.</summary>
    [Inject]
    public ICorvaneLocalStorageService CorvaneLocalStorageService { get; set; }

    /// <summary>
    /// Means that a fetch has ended, not that it succeeded.
    /// </summary>
    public bool IsInitialized { get; private set; }

    [PostConstruct]
    public void Initialize()
    {
        var resources = Game.Current.Resources;
        if (resources.Get<string>(LOCAL_PRODUCTS_FULL_PATH) is { } products)
            InitializeProducts(products);
        if (resources.Get<string>(LOCAL_ENTITIES_FULL_PATH) is { } entities)
            InitializeEntities(entities);
        // The content of a built-in store has to be a string or null, as the cast throws on
        // anything else.
        foreach (var store in CorvaneLocalConfigObject.Records().Where(record => record.ConfigType == ConfigType.Store))
            InitializeStores(store.Id!, ParseJsonToItems<StoreCategoryData>((string?)store.Content));
        MergeIAPs();
    }

    public List<StoreData> GetAllStores() => _stores;

    public List<ProductData> GetAllProduct() => _products;

    public List<EntityData> GetAllEntities() => _entities;

    /// <summary>
    /// An unknown id gives null, an empty one gives an empty list and a warning.
    /// </summary>
    public List<StoreCategoryData>? GetStore(string id) => IsNamed(id, "store") ? _stores.Find(store => store.Id == id)?.Stores : [];

    public ProductData? GetProduct(string id) => IsNamed(id, "product") ? _products.Find(product => product.Id == id) : null;

    public EntityData? GetEntity(string id) => IsNamed(id, "entity") ? _entities.Find(entity => entity.Id == id) : null;

    private bool IsNamed(string id, string kind)
    {
        if (string.IsNullOrEmpty(id))
            LogService.LogWarning($"Can't get {kind}, because input name is empty");
        return !string.IsNullOrEmpty(id);
    }

    public async Task<bool> TryToFetch()
    {
        OnPreFetchingEvent?.Invoke();
        bool isFetched = false;
        try
        {
            // Both halves run side by side and both must be true. An exception in either leaves
            // the result false, but what the other has taken over stays.
            isFetched = (await Task.WhenAll(FetchStoreAsync(Deadline.GivenUp), FetchStoreComponentsAsync(Deadline.GivenUp))).All(half =>
                half
            );
        }
        catch (Exception e)
        {
            LogService.LogException(e);
        }
        // Linked again here, because products and entities may have arrived after the stores were
        // linked. It precedes the event so that listeners find the references set.
        MergeIAPs();
        IsInitialized = true;
        OnPostFetchingEvent?.Invoke(isFetched);
        return isFetched;
    }

    private async Task<bool> FetchStoreAsync(CancellationToken giveUp)
    {
        var stores = await RemoteConfigService.GetConfigsByType<List<StoreCategoryData>>(ConfigType.Store, giveUp, uint.MaxValue);
        if (giveUp.IsCancellationRequested)
            return false;
        // No stores at all is no failure: the built-in ones stay and the result is true.
        foreach (var (key, categories, _) in stores ?? [])
            InitializeStores(key, categories);
        MergeIAPs();
        OnPostFetchingEvent?.Invoke(true);
        return true;
    }

    /// <summary>Both or neither: products name entities.</summary>
    private async Task<bool> FetchStoreComponentsAsync(CancellationToken giveUp)
    {
        // The order of the requests fixes the order of the responses: index 0 holds products,
        // index 1 entities.
        var both = await Task.WhenAll(
            CorvaneWebRequestBuilder.Get(GetProductsUrl, giveUp),
            CorvaneWebRequestBuilder.Get(GetEntitiesUrl, giveUp)
        );
        if (both.All(response => response.IsSuccess))
        {
            InitializeProducts(both[0].BodyString);
            InitializeEntities(both[1].BodyString);
            return true;
        }
        // The kinds are listed in the order of the requests for Zip. A result of NotAvailable is
        // passed over in silence.
        foreach (var (type, response) in new[] { IAPConfigType.Product, IAPConfigType.Entity }.Zip(both))
            if (response.Result != WebResultType.NotAvailable)
                LogService.LogWarning($"[Corvane] Store components fetching exception. Type: {type}. Status: {response.Result}");
        return false;
    }

    /// <summary>
    /// Null or empty categories do not wipe a store that is already held. Null entries within the
    /// list are dropped.
    /// </summary>
    private void InitializeStores(string key, List<StoreCategoryData>? categories)
    {
        if (categories is [_, ..])
            InitializeItems(_stores, [new() { Id = key, Stores = [.. categories.OfType<StoreCategoryData>()] }], store => store.Id);
    }

    private void InitializeProducts(string json) => InitializeItems(_products, ParseJsonToItems<ProductData>(json), product => product.Id);

    private void InitializeEntities(string json) => InitializeItems(_entities, ParseJsonToItems<EntityData>(json), entity => entity.Id);

    /// <summary>
    /// A known id is replaced in its place, a new one goes to the end, and nothing is removed: a, b
    /// overlaid with b, c becomes a, the new b, c.
    /// </summary>
    private static void InitializeItems<T>(List<T> held, List<T> items, Func<T, string> idOf)
    {
        foreach (var item in items)
            if (held.FindIndex(other => idOf(other) == idOf(item)) is >= 0 and var place)
                held[place] = item;
            else
                held.Add(item);
    }

    /// <summary>
    /// Ends in an empty list when the text is empty or unreadable, so callers need no null check
    /// and keep what they hold.
    /// </summary>
    private List<T> ParseJsonToItems<T>(string? json)
    {
        if (string.IsNullOrEmpty(json))
            LogService.LogError("[Corvane] json is empty");
        return [.. CorvaneJson.TryRead<List<T>>(json ?? "", e => LogService.LogError($"[Corvane] {e}"))?.OfType<T>() ?? []];
    }

    private void MergeIAPs()
    {
        foreach (var entity in _entities)
            entity.ProductType = entity.IsConsumable ? ProductType.Consumable : ProductType.NonConsumable;
        _products.ForEach(Link);
        foreach (var category in _stores.SelectMany(store => store.Stores))
        {
            // Products may be null or contain nulls; both are cleared up before the lookup. A
            // product that is not found leaves the entry's reference null.
            category.Products = [.. category.Products?.OfType<StoreCategoryProductData>() ?? []];
            category.Products.ForEach(entry => entry.Product = _products.Find(product => product.Id == entry.Id));
        }
    }

    private void Link(ProductData product)
    {
        // Nulls go before the prices are counted, or a list holding just a null would pass for a
        // price. One real and no virtual price then gives Real, one of each gives Both.
        product.RealPrices.RemoveAll(price => price == null);
        product.VirtualPrices.RemoveAll(price => price == null);
        product.Entities.RemoveAll(content => content == null);
        product.PriceType = (product.RealPrices.Count, product.VirtualPrices.Count) switch
        {
            (0, 0) => PriceType.None,
            (_, 0) => PriceType.Real,
            (0, _) => PriceType.Virtual,
            _ => PriceType.Both,
        };
        if (_entities.Count == 0)
            LogService.LogWarning("Entity list is empty");
        // Contents and virtual prices both point to entities by id, and an unknown id leaves the
        // reference null.
        product.Entities.ForEach(content => content.EntityData = _entities.Find(entity => entity.Id == content.Id));
        product.VirtualPrices.ForEach(price => price.EntityData = _entities.Find(entity => entity.Id == price.Id));
    }
}
