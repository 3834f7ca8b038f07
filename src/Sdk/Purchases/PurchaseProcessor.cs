/*
 * Carries a purchase from the player's request to its confirmation. InitiatePurchase marks one
 * product as under way and starts a watch; the store answers through ProcessPurchase or
 * OnPurchaseFailed, or the watch gives up. A paid product goes into _untold, from which TellUntold
 * reports it and gives the catalogue a callback that runs Confirm. Restoring is left to the two
 * platform subclasses, which share RestoreFrom.
 */
namespace Core.Purchases;

using Container;
using Core.Api.TessalySDK.IAP;
using Core.Api.TessalySDK.IAP.Enums;
using Platform.Store;

/// <summary>Listens to the store, and starts one purchase at a time.</summary>
public interface IPurchaseProcessor : IStoreListener
{
    ProductEvent PurchaseStateEvent { get; }
    BoolEngineEvent ProcessingEvent { get; }

    /// <summary>None until the store has started.</summary>
    IStoreController? Controller { get; }
    RestoreType RestoreType { get; }
    void InitiatePurchase(string productId);
    void Restore(Action<bool>? handler);

    /// <summary>Purchases collected on this device.</summary>
    int PurchaseCount { get; }

    /// <summary>Why the store cannot start.</summary>
    (InitializationFailureReason Reason, string Message)? InitializationFailure { get; }

    /// <summary>The store has started, or said that it cannot.</summary>
    GameEvent InitializationEnded { get; }
}

/// <summary>Turns the store's answers into changes of the catalogue. A purchase is confirmed only when its item is collected.</summary>
public class PurchaseProcessor<TExtension> : IPurchaseProcessor
    where TExtension : class
{
    public const string SaveKey = "purchase.count";

    /// <summary>Seconds with neither dialog nor answer, after which a purchase fails.</summary>
    private const float LongestSilence = 30;

    /// <summary>Paid, but their item is not in the catalogue yet, or still holds an earlier purchase.</summary>
    private readonly List<Product> _untold = [];
    private string? _buying;
    private Routine? _watch;

    [Inject]
    public IShopCatalog ShopCatalog { get; set; }

    public IStoreController? Controller { get; private set; }
    public virtual RestoreType RestoreType => RestoreType.Auto;
    public BoolEngineEvent ProcessingEvent { get; } = new();
    public ProductEvent PurchaseStateEvent { get; } = new();
    public (InitializationFailureReason Reason, string Message)? InitializationFailure { get; private set; }
    public GameEvent InitializationEnded { get; } = new();
    public bool Processing => _buying != null;
    protected TExtension? Extension { get; private set; }
    protected ITransactionHistoryExtensions? TransactionHistoryExtensions { get; private set; }

    public int PurchaseCount
    {
        get => Game.Current.Settings.GetInt(SaveKey);
        set
        {
            Game.Current.Settings.Set(SaveKey, value);
            Game.Current.Settings.Flush();
        }
    }

    public void OnInitialized(IStoreController controller)
    {
        Controller = controller;
        Extension = controller.GetExtension<TExtension>();
        TransactionHistoryExtensions = controller.GetExtension<ITransactionHistoryExtensions>();
        // TellUntold is subscribed after this merge, so it runs for later ones, such as
        // IAPService's after a fetch. InitializationEnded is raised last, when Controller and the
        // catalogue are ready for the product queue.
        ShopCatalog.Merge([.. controller.Products]);
        ShopCatalog.OnMergeItems += TellUntold;
        Log.Info($"[{GetType().Name}] Products:{string.Concat(controller.Products.Select(p => "\n" + p.Definition.StoreSpecificId))}");
        OnInit();
        InitializationEnded.Raise();
    }

    public void OnInitializeFailed(InitializationFailureReason reason, string message = "")
    {
        Action<string> tell = Game.Current.Options.HasStore ? Log.Warning : Log.Debug; // else it is closed on purpose
        tell("Billing failed to initialize!");
        if (reason == InitializationFailureReason.PurchasingUnavailable)
            tell($"Billing disabled!. Message: {message}");
        else if (reason == InitializationFailureReason.NoProductsAvailable)
            Log.Info($"No products available for purchase!. Message: {message}");
        else
            Log.Error($"Is your App correctly uploaded on the relevant publisher console?. Message: {message}");
        // Must be set before the event, since the product queue reads it there to fail the waiting
        // batches.
        InitializationFailure = (reason, message);
        OnInitFailed();
        InitializationEnded.Raise();
    }

    public void InitiatePurchase(string productId)
    {
        if (Processing)
            return;
        _buying = productId;
        ProcessingEvent.Raise(true);
        // Without a store GiveUp ends the purchase at once, so ProcessingEvent still gets its
        // false after the true.
        if (Controller == null)
        {
            GiveUp(productId);
            return;
        }
        // The watch starts before the store is asked, because an immediate answer must find it in
        // order to stop it.
        _watch = Game.Current.Routines.Start(Watch(Controller, productId));
        Controller.InitiatePurchase(productId);
    }

    public PurchaseProcessingResult ProcessPurchase(Product product)
    {
        // An answer that comes after the watch gave up is still kept in _untold and told. Pending
        // leaves the purchase open at the store until Confirm.
        EndProcessing(product.Definition.Id);
        _untold.Add(product);
        TellUntold();
        return PurchaseProcessingResult.Pending;
    }

    public void OnPurchaseFailed(Product product, PurchaseFailureDescription failure)
    {
        // Ended first, so a handler of the catalogue's failure event can already start a new
        // purchase.
        EndProcessing(product.Definition.Id);
        Log.Warning($"Purchase failed: {product.Definition.Id} Reason: {failure.Reason}");
        if (TransactionHistoryExtensions is { } history)
        {
            Log.Warning($"Store specific error code: {history.LastStoreSpecificErrorCode}");
            if (history.LastFailure is { } last)
                Log.Warning($"Purchase failure description message: {last.Message}");
        }
        ShopCatalog.UpdateProduct(product, failure.Reason);
    }

    public virtual void Restore(Action<bool>? handler) { }

    protected virtual void OnInit() { }

    protected virtual void OnInitFailed() { }

    /// <param name="store">None, before it has started: the restoration fails.</param>
    protected static void RestoreFrom(IRestoringStore? store, Action<bool>? handler)
    {
        // The handler is called either way: with false at once when there is no store, else with
        // the store's result. RESTORED is written only on success.
        if (store == null)
            RestoreHandler(false, handler);
        else
            store.RestoreTransactions((success, _) => RestoreHandler(success, handler));
    }

    private static void RestoreHandler(bool success, Action<bool>? handler)
    {
        Log.Info($"Were The Transactions Restore operation successfully? - {success} [{nameof(Restore)}]");
        if (success)
            Game.Current.Settings.Set("RESTORED", 1);
        handler?.Invoke(success);
    }

    private void TellUntold()
    {
        // Each product leaves the list before anyone is told, so a nested call cannot tell it
        // twice. AddPendingConfirmation then makes its item pending, and CanBeTold holds back
        // further purchases of it: of two paid "coins", the second waits until the first is
        // collected, while other products go on.
        while (_untold.Find(CanBeTold) is { } product)
        {
            _untold.Remove(product);
            TessalySDK.TessalySDKCore.Instance?.TrackIAP(product, "");
            PurchaseStateEvent.Raise(true, product);
            ShopCatalog.AddPendingConfirmation(product, () => Confirm(product));
        }
    }

    /// <summary>
    /// The item must exist, because AddPendingConfirmation would refuse the product after it has
    /// left _untold. It must not be pending, because a second callback would replace the first, and
    /// the earlier purchase would lose its confirmation.
    /// </summary>
    private bool CanBeTold(Product product) =>
        ShopCatalog.GetShopItem(product.Definition.Id) != null && !ShopCatalog.IsPending(product.Definition.Id);

    private void Confirm(Product product)
    {
        Controller!.ConfirmPendingPurchase(product);
        PurchaseCount++;
        // Confirm runs inside the item's callback, before ShopCatalog takes the item off
        // PendingItems. A direct TellUntold would still find it pending, so the call is posted
        // instead.
        if (_untold.Count > 0)
            Game.Current.Background.Post(TellUntold);
    }

    private IEnumerator<Wait> Watch(IStoreController store, string productId)
    {
        // Counts silence frame by frame and goes back to 0 while the store is asking: after 20 s
        // of waiting and then a dialog, it takes a full 30 s more to give up.
        for (float silence = 0; silence < LongestSilence; silence = store.IsAsking ? 0 : silence + Time.UnscaledFrame)
            yield return Wait.Frame;
        // Cleared first, so that EndProcessing does not stop the routine it is running in.
        _watch = null;
        GiveUp(productId);
    }

    private void GiveUp(string productId)
    {
        EndProcessing(productId);
        ShopCatalog.ForceUpdate(productId, PurchaseFailureReason.Unknown);
    }

    /// <summary>A late answer about another product does not end the purchase that is under way.</summary>
    private void EndProcessing(string productId)
    {
        if (_buying != productId)
            return;
        // The state is cleared and the watch stopped before the event, so a handler that starts
        // the next purchase is not refused, nor its new watch stopped.
        _buying = null;
        _watch?.Stop();
        ProcessingEvent.Raise(false);
    }
}

public sealed class GooglePlayProcessor : PurchaseProcessor<IGooglePlayStoreExtensions>
{
    /// <summary>
    /// Extension is null until OnInitialized has run; RestoreFrom then answers false.
    /// </summary>
    public override void Restore(Action<bool>? handler) => RestoreFrom(Extension, handler);
}

public sealed class AppleProcessor : PurchaseProcessor<IAppleExtensions>
{
    public override RestoreType RestoreType => RestoreType.Manual;

    public override void Restore(Action<bool>? handler) => RestoreFrom(Extension, handler);

    /// <summary>
    /// OnInitialized calls this after it has set Extension. A deferral is only logged; the purchase
    /// stays under way until an answer or the watch ends it.
    /// </summary>
    protected override void OnInit() =>
        Extension?.RegisterPurchaseDeferredListener(product => Log.Info($"Purchase deferred: {product.Definition.Id}"));
}
