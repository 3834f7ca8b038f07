/*
 * Sells for real money through the platform's store and gives what the store reports as paid.
 * PayAtStore only starts a payment; its answer arrives in OnInAppPurchaseComplete, which hands a
 * success to Receive. Payments left pending reach Receive as well, one frame after the start and
 * whenever the game regains focus. Receive gives the goods at once or after the thanks window, and
 * the transaction id noted in StoreModel keeps a repeated report from giving them twice.
 */
namespace Quillmoor.Scripts;

using DataRouter.Scripts.Api;
using Framework.DataPlatform.EventPayloads.Iap;
using Platform.Store;

// The store reports a payment until it is confirmed, also after a restart. So its goods are given once for each transaction, and
// it is confirmed in the frame in which they are saved: both reach the disk as one.
public sealed partial class ShopManager
{
    [Inject]
    public IIAPService IAPService { get; set; }

    [Inject]
    public IShopCatalog ShopCatalog { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public ApplicationFocusChangedSignal ApplicationFocusChangedSignal { get; set; }

    [Inject]
    public IDataRouterInternalService DataRouter { get; set; }

    private bool IsThanking => WindowsModel.IsWindowOpened(typeof(ShopPurchaseConfirmedPopUp));

    private void ListenToStore()
    {
        ShopCatalog.ShopItemEvent?.Add(OnInAppPurchaseComplete);
        IAPService.PurchaseStateEvent.Add(TrackDataRouterPurchaseEvent);
        IAPService.OnRestored += OnTransactionsRestored;
        ApplicationFocusChangedSignal.Add(CheckPendingItemsOnPause);
        CoroutineModel.StartCoroutine(DelayedRestore());
    }

    /// <summary>
    /// True means that the payment is on its way, not that it has succeeded.
    /// </summary>
    private bool PayAtStore(string id, APurchase purchase)
    {
        if (ShopCatalog.IsPending(id))
        {
            Log.Error($"[ShopManager] Previous pending transactions isn't confirmed: {id}");
            return Refuse("WRONG", "UNCONFIRMED");
        }
        if (ShopCatalog.GetShopItem(id) is not { Available: true } item)
            return Refuse("WRONG", "FAILED");
        // Comes before Buy, so that even an answer given within that call finds the purchase it
        // has to end.
        Begin(purchase);
        item.Buy(); // it always ends in an answer, if only that none came
        return true;
    }

    private void OnInAppPurchaseComplete(bool success, IShopItem? item)
    {
        // The store may also answer for an older payment, which must not unlock the till while a
        // purchase of another kind is under way.
        if (_purchaseInProgress?.Payment?.PurchaseType == PurchaseType.IAP)
            End();
        if (item == null)
            return;
        // A cancelled payment gets no dialog, as the player ended it.
        if (success)
            Receive(item);
        else if (item.Reason == PurchaseFailureReason.DuplicateTransaction)
            Refuse("INCOMPLETE", "DUPLICATE");
        else if (item.Reason != PurchaseFailureReason.UserCancelled)
            Refuse("WRONG", "FAILED");
    }

    private void TrackDataRouterPurchaseEvent(bool isBought, Product? product)
    {
        if (!isBought || product == null)
            return;
        var payload = new IapPurchaseSucceededPayload(
            $"{product.Definition.Type}",
            product.Definition.StoreSpecificId,
            product.TransactionId,
            product.Price,
            product.CurrencyCode
        );
        Log.Debug($"TrackDataRouterEvent\n{payload}");
        DataRouter.SendEvent(payload.GetEventName(), payload, "");
    }

    private void Receive(IShopItem item)
    {
        if (!ShopCatalog.IsPending(item.Id))
            return;
        if (StoreModel.Config.GetAllPurchase().Find(product => product.Payment?.PurchaseId == item.Id) is not { } purchase)
        {
            Log.Warning($"ShopManager: shopItem = {item.Id},  purchase is null"); // it stays pending, for a catalogue that knows it
            return;
        }
        var sold = IAPService.GetProduct(item.Id);
        // Read once, before any window opens, so that the check, the mark and the report in
        // Deliver share one id.
        string transaction = sold?.TransactionId ?? $"{Ids.New()}";
        // The thanks window is for a new purchase made in the open shop, other than a builder. If
        // the goods were given before, Deliver has just the confirmation left to do.
        if (
            IsThanking
            || StoreModel.WasDelivered(transaction)
            || purchase.SectionType == SectionType.Builders
            || !WindowsModel.IsWindowOpened(typeof(ShopWindow))
        )
            Deliver();
        else
            OpenWindowSignal.Dispatch(ShopPurchaseConfirmedPopUp.Request(purchase, Deliver));

        void Deliver()
        {
            // Asked again because the window may call back much later, when another report has
            // already given the goods. Confirm runs either way, or the payment would stay pending.
            if (!StoreModel.WasDelivered(transaction))
            {
                StoreModel.MarkDelivered(transaction);
                AnalyticsModel.IapCustom(transaction, item.Id, purchase.ID, sold?.CurrencyCode, sold?.Price ?? 0);
                AnalyticsModel.AttributionIap(purchase);
                ApplyPurchase(purchase);
            }
            Confirm(item);
        }
    }

    private void Confirm(IShopItem item)
    {
        item.Collect();
        // An item that is still pending comes back to Receive at the next focus; under the same
        // transaction id it is then confirmed again, not given again.
        if (!ShopCatalog.IsPending(item.Id))
            return;
        Log.Error($"[ShopManager] Transactions isn't pending confirmed: {item.Id}");
        Refuse("WRONG", "STILL_PENDING");
    }

    private IEnumerator<Wait> DelayedRestore()
    {
        yield return Wait.Frames(1);
        CheckPendingItemsOnPause(isFocused: true);
    }

    private void CheckPendingItemsOnPause(bool isFocused)
    {
        // Walks a copy, since Receive may confirm an item and so change what is pending. Nothing
        // is done on losing focus or behind the thanks window, whose callback still has to
        // deliver.
        if (isFocused && !IsThanking)
            Array.ForEach([.. ShopCatalog.PendingItems], Receive);
    }

    private void OnTransactionsRestored(bool success)
    {
        if (!success)
            Refuse("ERROR", "RESTORE_FAILED");
    }
}
