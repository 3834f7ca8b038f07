namespace Platform.Store;

public enum PurchaseProcessingResult
{
    Complete,

    /// <summary>The store keeps the purchase, and tells it again at each start until it is confirmed.</summary>
    Pending,
}

public sealed record PurchaseFailureDescription(string ProductId, PurchaseFailureReason Reason, string Message);

/// <summary>The way to the device's store. All answers come in a later frame, or never.</summary>
public interface IStore
{
    void Initialize(IStoreListener listener, IEnumerable<ProductDefinition> products);
}

public interface IStoreListener
{
    void OnInitialized(IStoreController controller);
    void OnInitializeFailed(InitializationFailureReason reason, string message = "");

    /// <summary>It is paid for: just now, or in an earlier run.</summary>
    PurchaseProcessingResult ProcessPurchase(Product product);
    void OnPurchaseFailed(Product product, PurchaseFailureDescription failure);
}

/// <summary>A store that has started.</summary>
public interface IStoreController
{
    IReadOnlyList<Product> Products { get; }

    /// <summary>Its dialog waits for the player.</summary>
    bool IsAsking { get; }

    /// <summary>What only some stores can do; none when this one cannot.</summary>
    T? GetExtension<T>()
        where T : class;
    void FetchAdditionalProducts(
        IEnumerable<ProductDefinition> products,
        Action onSuccess,
        Action<InitializationFailureReason, string> onFailure
    );
    void InitiatePurchase(string productId);

    /// <summary>The oldest open purchase of that product has reached the player.</summary>
    void ConfirmPendingPurchase(Product product);
}

public interface IRestoringStore
{
    /// <summary>What the player owns is told as purchases; then whether it worked, and why not.</summary>
    void RestoreTransactions(Action<bool, string> answer);
}

public interface IGooglePlayStoreExtensions : IRestoringStore;

public interface IAppleExtensions : IRestoringStore
{
    /// <summary>Told of a purchase that waits for somebody's approval.</summary>
    void RegisterPurchaseDeferredListener(Action<Product> listener);
}

public interface ITransactionHistoryExtensions
{
    PurchaseFailureDescription? LastFailure { get; }
    string LastStoreSpecificErrorCode { get; }
}
