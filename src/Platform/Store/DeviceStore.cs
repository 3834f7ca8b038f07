/*
 * Plays a store for the game's listener without charging anything, with NextAnswer choosing how a
 * purchase ends. Initialize has to succeed first, since it sets the listener, ledger and catalogue
 * that the rest works on. InitiatePurchase leads through Answer either to Fail or to Pay, which
 * enters the payment in the ledger, and then to Deliver, which tells the listener. A payment stays
 * open until ConfirmPendingPurchase, so one left unconfirmed is told again by the next Initialize.
 */
namespace Platform.Store;

using System.Globalization;
using Platform.Device;

/// <summary>How the store answers a purchase. All but the first come without a dialog.</summary>
public enum StoreAnswer
{
    /// <summary>
    /// Has to stay first: NextAnswer is never initialised, so it begins as the enum's zero value.
    /// </summary>
    Dialog,
    Paid,
    Cancelled,
    Refused,

    /// <summary>Paid, and told after <see cref="DeviceStore.LateSeconds"/>.</summary>
    Late,

    /// <summary>Neither paid nor answered.</summary>
    Never,

    /// <summary>Paid, and told only at the next start.</summary>
    BrokenOff,

    // Each fails with the reason of its name.
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
}

/// <summary>A store that takes no money, open with <see cref="GameOptions.HasStore"/>.</summary>
public sealed class DeviceStore : Component, IStore, IStoreController, IGooglePlayStoreExtensions, ITransactionHistoryExtensions
{
    /// <summary>For products that the game's own catalogue does not list.</summary>
    private const decimal UsualPrice = 0.99m;
    private readonly List<Product> _products = [];
    private List<ProductCatalogItem> _listed = [];
    /// <summary>
    /// Null until Initialize succeeds, as is the listener; confirming, restoring and cancelling
    /// need both a started store and its ledger.
    /// </summary>
    private Ledger _ledger = null!;
    private IStoreListener _listener = null!;

    /// <summary>For one purchase; then it asks again.</summary>
    public StoreAnswer NextAnswer { get; set; }
    public float LateSeconds { get; set; } = 40;

    /// <summary>Fetching products and restoring purchases fail.</summary>
    public bool IsOffline { get; set; }

    /// <summary>It does not even say whether it has started.</summary>
    [Authored]
    public bool IsSilent { get; set; }

    /// <summary>Payments taken since the start.</summary>
    public int Payments { get; private set; }

    /// <summary>Payments that the game has not confirmed.</summary>
    public int Unconfirmed => _ledger?.All.Count(paid => !paid.IsConfirmed) ?? 0;
    public IReadOnlyList<Product> Products => _products;
    public bool IsAsking { get; private set; }
    public PurchaseFailureDescription? LastFailure { get; private set; }
    public string LastStoreSpecificErrorCode => $"{LastFailure?.Reason}";

    /// <summary>
    /// A plain cast: asking for IAppleExtensions gives null, because this class does not implement
    /// it.
    /// </summary>
    public T? GetExtension<T>()
        where T : class => this as T;

    public void Initialize(IStoreListener listener, IEnumerable<ProductDefinition> products) =>
        Later(() =>
        {
            if (!Game.Current.Options.HasStore)
            {
                listener.OnInitializeFailed(InitializationFailureReason.PurchasingUnavailable, "The store opens with --store.");
                return;
            }
            (_listener, _ledger, _listed) = (listener, new(), ProductCatalog.Load());
            // Needs the ledger and catalogue set just above: it reads prices from one and receipts
            // from the other, so the listener already sees earlier purchases in OnInitialized.
            Add(products);
            listener.OnInitialized(this);
            // FindAll makes a copy, which matters because Deliver can confirm a consumable and so
            // remove it from the ledger during the loop.
            _ledger.All.FindAll(paid => !paid.IsConfirmed).ForEach(Deliver);
        });

    public void FetchAdditionalProducts(
        IEnumerable<ProductDefinition> products,
        Action onSuccess,
        Action<InitializationFailureReason, string> onFailure
    ) =>
        Later(() =>
        {
            if (IsOffline)
            {
                onFailure(InitializationFailureReason.NoProductsAvailable, "The store is offline.");
                return;
            }
            Add(products);
            onSuccess();
        });

    public void InitiatePurchase(string productId)
    {
        // Taken at the call and not in the callback, so a second purchase started in the same
        // frame already gets the dialog. It is used up even if a check below refuses the purchase.
        var answer = NextAnswer;
        NextAnswer = StoreAnswer.Dialog;
        Later(() =>
        {
            if (Find(productId) is not { } product)
                Fail(Unlisted(productId, ProductType.Consumable), PurchaseFailureReason.ProductUnavailable);
            else if (IsAsking)
                Fail(product, PurchaseFailureReason.ExistingPurchasePending);
            else if (IsOwned(product))
                Fail(product, PurchaseFailureReason.DuplicateTransaction);
            else
                Answer(product, answer);
        });
    }

    public void ConfirmPendingPurchase(Product product)
    {
        // With nothing open the call changes nothing, so confirming twice does no harm to a
        // finished purchase.
        if (OldestOpen(product.Definition.Id) is not { } oldest)
            return;
        oldest.IsConfirmed = true;
        // A used-up consumable leaves no trace and can be bought again; other types stay as the
        // proof of ownership that IsOwned and RestoreTransactions read.
        if (oldest.Type == ProductType.Consumable)
            _ledger.All.Remove(oldest);
        Record();
    }

    public void RestoreTransactions(Action<bool, string> answer) =>
        Later(() =>
        {
            if (!IsOffline)
                _ledger.All.FindAll(paid => paid.IsConfirmed).ForEach(Deliver);
            answer(!IsOffline, IsOffline ? "The store is offline." : "");
        });

    /// <summary>As the player would in the store's own settings. The receipt stays.</summary>
    public void CancelSubscription(string productId)
    {
        // A second cancellation keeps the first date. The subscription still runs to the end of
        // its seven-day period: paid on day 0 and cancelled on day 10, it expires on day 14.
        if (LatestOf(productId) is { Type: ProductType.Subscription } paid)
            paid.Cancelled ??= Time.UtcNow;
        Record();
    }

    private void Answer(Product product, StoreAnswer answer)
    {
        switch (answer)
        {
            case StoreAnswer.Dialog:
                Ask(product);
                break;
            case StoreAnswer.Paid or StoreAnswer.Late:
                var paid = Pay(product);
                // The payment is in the ledger before the wait begins, so if the game ends during
                // it, the next Initialize delivers the purchase.
                Later(() => Deliver(paid), answer == StoreAnswer.Late ? LateSeconds : 0);
                break;
            case StoreAnswer.BrokenOff:
                Pay(product);
                break;
            case StoreAnswer.Cancelled:
                Fail(product, PurchaseFailureReason.UserCancelled);
                break;
            case StoreAnswer.Refused:
                Fail(product, PurchaseFailureReason.PaymentDeclined);
                break;
            // Takes the remaining answers, whose names must match a PurchaseFailureReason, or
            // Enum.Parse throws. Never matches no case, so nothing is paid or told.
            case not StoreAnswer.Never:
                Fail(product, Enum.Parse<PurchaseFailureReason>($"{answer}"));
                break;
        }
    }

    private void Ask(Product product)
    {
        // Until the dialog answers, further purchases of listed products fail with
        // ExistingPurchasePending.
        IsAsking = true;
        Game.Current.Resources.Get<PurchaseDialog>("Device/PurchaseDialog")!
            .Copy(Transform)
            .Ask(
                product,
                buys =>
                {
                    IsAsking = false;
                    Answer(product, buys ? StoreAnswer.Paid : StoreAnswer.Cancelled);
                }
            );
    }

    private Transaction Pay(Product product)
    {
        var paid = new Transaction($"{Ids.New():N}", product.Definition.Id, product.Definition.Type, Time.UtcNow);
        _ledger.All.Add(paid);
        Payments++;
        // Also refreshes the receipts, so a non-consumable counts as owned from here on, even
        // before it is delivered.
        Record();
        return paid;
    }

    private void Deliver(Transaction paid)
    {
        // The ledger can hold a product that the game no longer names; a bare one is made from the
        // stored id and type, so the payment still reaches the listener.
        var product = Find(paid.ProductId) ?? Unlisted(paid.ProductId, paid.Type);
        HandOutReceipt(product);
        if (_listener.ProcessPurchase(product) == PurchaseProcessingResult.Complete)
            ConfirmPendingPurchase(product);
    }

    private void Fail(Product product, PurchaseFailureReason reason)
    {
        // Set before the listener is called, so that it can look up the failure through
        // ITransactionHistoryExtensions.
        LastFailure = new(product.Definition.Id, reason, "Nothing was bought.");
        _listener.OnPurchaseFailed(product, LastFailure);
    }

    private void Add(IEnumerable<ProductDefinition> definitions)
    {
        // The filter runs lazily, as products are added, so an id that occurs twice in the same
        // request is added once.
        foreach (var definition in definitions.Where(wanted => Find(wanted.Id) == null))
        {
            var listed = _listed.Find(item => item.Id == definition.Id);
            // A catalogue price of 1.5 shows as "$1.50"; a product outside the catalogue shows
            // "$0.99".
            decimal price = listed?.Price ?? UsualPrice;
            _products.Add(
                new(definition)
                {
                    Title = listed?.Title ?? definition.Id,
                    Description = listed?.Description ?? "",
                    Price = price,
                    PriceText = "$" + price.ToString("0.00", CultureInfo.InvariantCulture),
                    CurrencyCode = "USD",
                    IsAvailable = true,
                }
            );
        }
        _products.ForEach(HandOutReceipt);
    }

    private void Record()
    {
        _ledger.Save();
        _products.ForEach(HandOutReceipt);
    }

    /// <summary>Of several open purchases a product shows the oldest: that is the one which the next confirmation ends.</summary>
    private void HandOutReceipt(Product product)
    {
        // Payments are appended, so list order is age. With two open, confirming the first moves
        // the product on to the second; with none left, both fields become null.
        var paid = OldestOpen(product.Definition.Id) ?? LatestOf(product.Definition.Id);
        (product.TransactionId, product.Receipt) = (paid?.Id, paid?.Receipt);
    }

    /// <summary>
    /// Consumables never count as owned, even with an open receipt, and a subscription only until
    /// it expires.
    /// </summary>
    private static bool IsOwned(Product product) =>
        product.Receipt != null
        && product.Definition.Type switch
        {
            ProductType.NonConsumable => true,
            ProductType.Subscription => new SubscriptionInfo(product.Receipt).IsSubscribed == true,
            _ => false,
        };

    private Transaction? OldestOpen(string productId) => _ledger.All.Find(paid => paid.ProductId == productId && !paid.IsConfirmed);

    private Transaction? LatestOf(string productId) => _ledger.All.FindLast(paid => paid.ProductId == productId);

    private Product? Find(string productId) => _products.Find(product => product.Definition.Id == productId);

    private static Product Unlisted(string productId, ProductType type) => new(new(productId, productId, type));

    /// <summary>
    /// Silence is checked when the answer is scheduled: one already on its way still arrives.
    /// </summary>
    private void Later(Action answer, float seconds = 0)
    {
        if (!IsSilent)
            this.AnswerLater(answer, seconds);
    }
}
