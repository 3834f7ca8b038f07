/*
 * Runs a purchase from the request to the dispatch of its rewards. TryPurchase checks the product,
 * locks the till and asks for the network; the answer unlocks it, checks again and lets Purchase
 * choose between currency, a video and the platform's store. Each way ends in ApplyPurchase, which
 * notes the purchase and sends its rewards to ClaimRewardSignal, though a video or the store gets
 * there later. The closing of windows also drives it: a lost connection leads to one more try, and
 * a closed loot box clears its flag.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.SystemPopups;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The till: checks that a product can be had, takes its price and gives its rewards, in one frame. What is paid with real
/// money has a file of its own.</summary>
public sealed partial class ShopManager
{
    /// <summary>
    /// The lock of the till, set by Begin and cleared by End. It covers the network check and the
    /// wait for the store, but not a running video.
    /// </summary>
    private APurchase? _purchaseInProgress;

    /// <summary>Tried once more when the player has a connection again.</summary>
    private APurchase? _waitsForConnection;

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public ThrobberController Throbber { get; set; }

    [Inject]
    public ClaimRewardSignal ClaimRewardSignal { get; set; }

    [Inject]
    public NotEnoughCurrencySignal NotEnoughCurrencySignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    public bool PurchaseInProgress => _purchaseInProgress != null;

    /// <summary>The player is opening a loot box.</summary>
    public bool LootBoxOpenWindowIsActive { get; private set; }

    public void Initialize()
    {
        // The |= keeps the flag up when other windows open over the loot box; CheckCloseWindow
        // alone takes it down.
        HandleOpenWindowSignal.Add(window => LootBoxOpenWindowIsActive |= window is LootBoxOpenWindow);
        HandleCloseWindowSignal.Add(CheckCloseWindow);
        ListenToStore();
    }

    /// <summary>Buys the product of that id in the catalogue.</summary>
    public bool Buy(string productId) => StoreModel.Config.Find(productId) is { } product && TryPurchase(product);

    /// <returns>Whether it was bought, or is on its way through a video, the network or the platform's store.</returns>
    public bool TryPurchase(APurchase product) => TryPurchase(product, asksForConnection: true);

    /// <summary>
    /// The retry passes asksForConnection as false, so that a second failure does not open the
    /// connection window again and start a loop.
    /// </summary>
    private bool TryPurchase(APurchase product, bool asksForConnection)
    {
        // From here on it is the product returned by Assortment.Current that is checked and sold,
        // not the one passed in.
        if (PurchaseInProgress || Assortment.Current(product) is not { } purchase || !Assortment.CanBuy(purchase))
            return false;
        // Stays true if the network answers after this method has returned, which tells the caller
        // that the purchase is under way. An answer within the call replaces it with the real
        // outcome.
        bool goesOn = true;
        Begin(purchase);
        NetworkModel.CheckInternetConnection(isConnected =>
        {
            // Has to come before Purchase: PayAtStore calls Begin again, and a later End would
            // lift the lock while the store is still busy.
            End();
            // CanBuy is asked a second time because the offer may have run out during the check.
            goesOn = isConnected && Assortment.CanBuy(purchase) && Purchase(purchase);
            if (!isConnected && asksForConnection)
                AskForConnection(purchase);
        });
        return goesOn;
    }

    private void Begin(APurchase purchase)
    {
        _purchaseInProgress = purchase;
        Throbber.Show();
    }

    private void End()
    {
        _purchaseInProgress = null;
        Throbber.Hide(force: true);
    }

    /// <summary>
    /// An exchange that lacks its currency or its price matches no way of paying and is refused
    /// without a dialog.
    /// </summary>
    private bool Purchase(APurchase purchase) =>
        purchase.Payment switch
        {
            { PurchaseType: PurchaseType.Exchange, CurrencyType: { } currency, Amount: { } price } => PayWith(currency, price, purchase),
            { PurchaseType: PurchaseType.Rewarded } => PayWithVideo(purchase),
            { PurchaseType: PurchaseType.IAP, PurchaseId: var id } => PayAtStore(id, purchase),
            _ => false,
        };

    /// <summary>
    /// Takes the price first and gives nothing if that fails. For a price of 50 with 30 in hand,
    /// NotEnoughCurrencySignal goes out and the result is false.
    /// </summary>
    private bool PayWith(CurrencyType currency, int price, APurchase purchase)
    {
        if (!PlayerMoneyModel.TrySpendCurrency(currency, eSpendCurrencyWay.Manually, price, redirectToShop: false))
        {
            NotEnoughCurrencySignal.Dispatch(currency);
            return false;
        }
        // ShopExchange supplies the report that ClaimRewardCommand runs once, in place of one for
        // each reward.
        ApplyPurchase(purchase, analyticsAction: AnalyticsModel.ShopExchange(purchase, currency, price));
        return true;
    }

    private bool PayWithVideo(APurchase purchase)
    {
        if (AdvertisingModel.IsAdvertisingActive)
            return false;
        // Free products, and all video products once ads have been bought off, are given at once,
        // even if no video is ready.
        if (AdvertisingModel.NoAdsPurchased || purchase.IsFree)
            ApplyPurchase(purchase);
        else if (AdvertisingModel.IsRewardedVideoReady())
            AdvertisingModel.ShowRewardedVideo(new(eAdsPlaceholderType.RvBuilder, _ => ApplyPurchase(purchase)));
        else
            return Refuse("NO_VIDEO", "TRY_LATER");
        // Also reached when a video has just been started, so true does not mean that the rewards
        // have been given.
        return true;
    }

    /// <summary>Gives what has been paid.</summary>
    public void ApplyPurchase(APurchase purchase, bool addReward = true, bool displayEffects = true, Action? analyticsAction = null)
    {
        // Noted even for a product without rewards, and also when addReward is off.
        StoreModel.AddToHistory(purchase.ID);
        var rewards = purchase.Rewards.ConvertAll(reward => new RewardInfo(reward)
        {
            AddReward = addReward,
            DisplayEffects = displayEffects,
            AnalyticsAction = analyticsAction,
            SourceLootbox = OpenLootBoxCommand.OpenSource.Shop,
            SourceCard = SourceOfCards(purchase.SectionType),
        });
        // Without rewards no claim is sent, and so the tutorial check does not run either.
        // Otherwise it waits until the last suitcase or card has been shown.
        if (rewards.Count > 0)
            ClaimRewardSignal.Dispatch(new(rewards, () => CheckLootBoxTutorial(purchase)));
    }

    /// <summary>
    /// Decides just the source that is named when cards open; sections not listed count as the
    /// shop.
    /// </summary>
    private static PlaneCardsOpenSource SourceOfCards(SectionType section) =>
        section switch
        {
            SectionType.Offers => PlaneCardsOpenSource.TLE,
            SectionType.TLO => PlaneCardsOpenSource.TLO,
            _ => PlaneCardsOpenSource.Shop,
        };

    /// <summary>
    /// Having bought a basic suitcase counts as doing its tutorial, unless some tutorial is running
    /// or this one is already complete.
    /// </summary>
    private void CheckLootBoxTutorial(APurchase purchase)
    {
        if (
            purchase.Rewards.Exists(reward => reward.LootBoxType == eLootBoxTypes.Basic)
            && !TutorialsManager.IsRunning
            && !TutorialsManager.IsTutorialComplete(eTutorialType.BasicLootBox)
        )
            TutorialsManager.TryCompleteTutorialWithHelper(eTutorialType.BasicLootBox);
    }

    // ---- windows

    public void OnDialogRequested(string title, string description) =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(MobileDialogPopup),
                QueueOptions = QueueOptions.ForceQueued,
                WindowOptions = new MobileDialogOptions { Title = title, Description = description },
            }
        );

    /// <summary>
    /// Returns false in every case, so that a caller can refuse and return in one statement.
    /// </summary>
    private bool Refuse(string title, string text)
    {
        OnDialogRequested(LocalizationModel.GetLocale($"Till/{title}"), LocalizationModel.GetLocale($"Till/{text}"));
        return false;
    }

    private void AskForConnection(APurchase purchase)
    {
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(ConnectionLostPopup),
                QueueOptions = QueueOptions.Force,
                AnimationOptions = AnimationOptions.Instant,
                WindowOptions = new ConnectionLostPopupOptions { RetryWindowEnabledOnStart = true },
            }
        );
        // There is room for one purchase; a later one replaces it.
        _waitsForConnection = purchase;
    }

    private void CheckCloseWindow(IBaseWindow window)
    {
        // Any closing of the window sets off the retry, however it came about. The field is
        // emptied first, so that the next closing does not buy again.
        if (window is ConnectionLostPopup && _waitsForConnection is { } purchase)
        {
            _waitsForConnection = null;
            TryPurchase(purchase, asksForConnection: false);
        }
        if (window is not LootBoxOpenWindow)
            return;
        LootBoxOpenWindowIsActive = false;
        var queue = WindowsModel.WindowQueueService;
        // Until the world map tutorial is complete, a shop waiting in the gameplay queue is
        // dropped, so that it does not open after the loot box. Just the first one found is
        // removed.
        if (
            !TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap)
            && queue.GetWindowsFromQueue(WindowLayers.Gameplay)?.FirstOrDefault(request => request.Type == typeof(ShopWindow)) is { } shop
        )
            queue.RemoveOptionsFromQueue(shop, WindowLayers.Gameplay);
    }
}

/// <summary>The step of the start that opens the till.</summary>
public sealed class InitializeInAppPurchaseCommand : Command
{
    [Inject]
    public ShopManager ShopManager { get; set; }

    public override void Execute() => ShopManager.Initialize();
}
