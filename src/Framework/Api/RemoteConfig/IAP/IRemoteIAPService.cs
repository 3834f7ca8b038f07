/*
 * Defines the catalogue of stores, products and entities, and the fetcher that loads it. Lookups
 * by id may give null, while the methods for whole lists do not. The null version is ready from
 * the start, answers with empty objects and ends each fetch at once as failed.
 */
namespace Core.Api.RemoteConfig.IAP
{
    using Core.Api.RemoteConfig.IAP.Data;

    /// <summary>The shop's catalogue. What is not in it gives none.</summary>
    public interface IRemoteIAPService
    {
        bool IsInitialized { get; }
        List<StoreCategoryData>? GetStore(string id);
        List<StoreData> GetAllStores();
        ProductData? GetProduct(string id);
        List<ProductData> GetAllProduct();
        EntityData? GetEntity(string id);
        List<EntityData> GetAllEntities();
    }

    public interface IRemoteIAPFetcher
    {
        /// <summary>
        /// The two events allow others to follow a fetch that they did not start.
        /// </summary>
        event Action OnPreFetchingEvent;
        event Action<bool> OnPostFetchingEvent;
        Task<bool> TryToFetch();
    }
}

namespace Core.Api.TessalySDK.IAP
{
    using Core.Api.RemoteConfig.IAP;
    using Core.Api.RemoteConfig.IAP.Data;
    using static Core.Api.Injection.NullObject;

    /// <summary>An empty catalogue: no answer is none.</summary>
    public sealed class NullRemoteIAPService : IRemoteIAPService
    {
        /// <summary>
        /// These events are real, unlike the empty ones of other null services, because
        /// FetchStoreConfigs raises them.
        /// </summary>
        public event Action? OnPreFetchingEvent;
        public event Action<bool>? OnPostFetchingEvent;

        /// <summary>
        /// True although there is nothing inside, so code that waits for the catalogue is not held
        /// up.
        /// </summary>
        public bool IsInitialized => true;

        public List<StoreCategoryData> GetStore(string id) => Warn(this, new List<StoreCategoryData>());

        public List<StoreData> GetAllStores() => Warn(this, new List<StoreData>());

        /// <summary>
        /// An empty product for any id, where the interface allows null: a null check does not
        /// reveal that the product is missing.
        /// </summary>
        public ProductData GetProduct(string id) => Warn(this, new ProductData());

        public List<ProductData> GetAllProduct() => Warn(this, new List<ProductData>());

        public EntityData GetEntity(string id) => Warn(this, new EntityData());

        public List<EntityData> GetAllEntities() => Warn(this, new List<EntityData>());

        public List<StoreData> GetStores(IEnumerable<string> names) => Warn(this, new List<StoreData>());

        public void AddIdToFetching(string id) => Warn(this);

        /// <summary>Whoever waits for the catalogue hears at once that none comes.</summary>
        public void FetchStoreConfigs(Action<bool>? onFetched)
        {
            Warn(this);
            // The order is start event, callback, end event, all before the method returns. A
            // caller must therefore have its state ready before the call, since the callback runs
            // within it; a null callback is skipped.
            OnPreFetchingEvent?.Invoke();
            onFetched?.Invoke(false);
            OnPostFetchingEvent?.Invoke(false);
        }
    }
}
