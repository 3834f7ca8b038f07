/*
 * Gives testers two panels, one for the shop catalogue and one for subscriptions, built as text
 * from the injected services. Each message method names a listener method in CheatDependencies,
 * and that listener hooks a callback to the event that marks the data as changed. The catalogue
 * relies on the event of the purchase service, while the subscription panel raises its own events
 * after a tester's action. The Describe methods turn one item into lines, which Info joins into
 * one message.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Api.CheatSystem;
using Core.Api.TessalySDK.IAP;
using Core.Purchases;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>Shows testers the catalogue, and buys from it.</summary>
[CheatClass("IAP"), CheatContext(FrameworkContext)]
public sealed class IAPCheats
{
    [Inject]
    public IIAPService IAPService { get; set; }

    [Inject]
    public IShopCatalog ShopCatalog { get; set; }

    /// <summary>
    /// Passes the typed id on unchecked by this class; an id it does not know is for the purchase
    /// service to handle.
    /// </summary>
    [CheatGroup("purchase_iap_id", "Purchase IAP"), CheatMethod("purchase_iap_operation", "Purchase", CheatMethodTypes.Operation)]
    public void BuyProduct(string productId) => IAPService.Purchase(productId);

    /// <summary>
    /// The name in CheatDependencies is the id of the listener method below, so the two strings
    /// have to change together.
    /// </summary>
    [
        CheatGroup("iap_list_id", "IAP List"),
        CheatMethod("get_iap_info", "", CheatMethodTypes.Message),
        CheatDependencies("updated_iap_list_listen")
    ]
    public CheatMessageData GetIAPInfo() => Info(ShopCatalog.Items.SelectMany(Describe));

    /// <summary>
    /// One method both adds and removes the callback, so the caller has to pass the same delegate
    /// again with false to end the subscription.
    /// </summary>
    [CheatGroup("iap_list_id", "IAP List"), CheatMethod("updated_iap_list_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void OnChangeEfficiency(Action callback, bool subscribe)
    {
        if (subscribe)
            IAPService.OnProductsAdded += callback;
        else
            IAPService.OnProductsAdded -= callback;
    }

    /// <summary>
    /// Receipt lines are spread in only for a subscription that has a receipt; other items add
    /// nothing there. The empty string at the end leaves a blank line between products once Info
    /// has joined the lines.
    /// </summary>
    private static string[] Describe(IShopItem item) =>
        [
            Line("ID: ", item.Id),
            Line("Type: ", item.ProductType),
            Line("Title: ", item.Title),
            Line("Description: ", item.Description),
            Line("Store ID: ", item.StoreSpecificId),
            Line("Available: ", item.Available),
            Line("Price: ", item.Price),
            Line("Price Value: ", item.PriceValue),
            Line("Currency Code: ", item.CurrencyCode),
            .. item is ISubscriptionShopItem { HasReceipt: true } subscription ? DescribeReceipt(subscription) : [],
            "",
        ];

    /// <summary>
    /// Called only after HasReceipt was found true. Keep that check in front of any new caller,
    /// since these lines describe the purchase behind the receipt.
    /// </summary>
    private static string[] DescribeReceipt(ISubscriptionShopItem item) =>
        [
            Line("Product ID: ", item.GetProductId()),
            Line("Purchase Date: ", item.GetPurchaseDate()),
            Line("Is Subscribed: ", item.IsSubscribed()),
            Line("Is Expired: ", item.IsExpired()),
            Line("Is Cancelled: ", item.IsCancelled()),
            Line("Is Free Trial: ", item.IsFreeTrial()),
            Line("Is Auto Renewing: ", item.IsAutoRenewing()),
            Line("GetRemaining Time: ", item.GetRemainingTime()),
            Line("Is Introductory Price Period: ", item.IsIntroductoryPricePeriod()),
            Line("Introductory Price Period: ", item.GetIntroductoryPricePeriod()),
            Line("Introductory Price Period Cycles: ", item.GetIntroductoryPricePeriodCycles()),
            Line("Introductory Price: ", item.GetIntroductoryPrice()),
            Line("Expire Date: ", item.GetExpireDate()),
        ];
}

/// <summary>Shows testers what subscriptions owe, and claims it.</summary>
[CheatClass("Subscription"), CheatContext(FrameworkContext)]
public sealed class SubscriptionServiceCheats
{
    /// <summary>
    /// Two separate events, so that switching the time source notifies only the toggle's listeners
    /// and a refresh notifies only those of the info message.
    /// </summary>
    private readonly GameEvent _onRefresh = new(),
        _onLocalTimeUpdate = new();

    [Inject]
    public ISubscriptionService SubscriptionService { get; set; }

    /// <summary>
    /// Changes no data; it only raises the event, so that listeners can read the subscription state
    /// again.
    /// </summary>
    [CheatGroup("refresh_sub_info", "Help buttons"), CheatMethod("refresh_sub_info_operation", "Refresh", CheatMethodTypes.Operation)]
    public void Refresh()
    {
        Log.Info("On Refresh");
        _onRefresh.Raise();
    }

    [
        CheatGroup("refresh_sub_info", "Help buttons"),
        CheatMethod("get_daily_reward_operation", "GetDailyReward", CheatMethodTypes.Operation)
    ]
    public void GetDailyReward(string id)
    {
        Log.Info("On GetDailyReward");
        SubscriptionService.GetDailyReward(id);
        // Raised after the claim, so listeners that read the service now see the state that the
        // claim left. If the claim throws, the event is not raised.
        _onRefresh.Raise();
    }

    [
        CheatGroup("Sub_list_id", "Sub Info"),
        CheatMethod("get_sub_info", "", CheatMethodTypes.Message),
        CheatDependencies("updated_subInfo_listen")
    ]
    public CheatMessageData GetIAPInfo()
    {
        Log.Info("Info Refreshed");
        // Fetched anew on each call, so the message shows the service's present state. With no
        // items, the notice stands between two blank lines instead of leaving the panel empty.
        var items = SubscriptionService.GetAllSubscriptionItems();
        return items.Count == 0 ? Info("", "Can't find subscription items", "") : Info(items.SelectMany(Describe));
    }

    [CheatGroup("Sub_list_id", "Sub Info"), CheatMethod("updated_subInfo_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void OnChangeEfficiency(Action callback, bool subscribe) => _onRefresh.Listen(callback, subscribe);

    /// <summary>
    /// Despite its name, this flips IsLocalTime and has nothing to do with storage. The flag is
    /// static, so the change holds for all code that reads SubscriptionTimeHelper, not just for
    /// this panel.
    /// </summary>
    [
        CheatGroup("Sub_time", "Time"),
        CheatMethod("time_toggle", "IsLocalTime", CheatMethodTypes.Toggle),
        CheatDependencies("is_localTime_get", "is_localTime_listener")
    ]
    public void SwitchStoragePath()
    {
        SubscriptionTimeHelper.IsLocalTime = !SubscriptionTimeHelper.IsLocalTime;
        // Raised after the flip, so that a listener calling GetStoragePathState reads the new
        // value.
        _onLocalTimeUpdate.Raise();
    }

    /// <summary>
    /// Supplies the state of the toggle above, which names this method and the listener below by
    /// their ids in CheatDependencies.
    /// </summary>
    [CheatGroup("Sub_time", "Time"), CheatMethod("is_localTime_get", "", CheatMethodTypes.DataGetter), HideCheatView]
    public bool GetStoragePathState() => SubscriptionTimeHelper.IsLocalTime;

    [CheatGroup("Sub_time", "Time"), CheatMethod("is_localTime_listener", "", CheatMethodTypes.Listener), HideCheatView]
    public void StoragePathListener(Action action, bool state) => _onLocalTimeUpdate.Listen(action, state);

    private string[] Describe(ISubscriptionShopItem item)
    {
        // One call gives both values, so the due flag and the count shown belong to the same
        // answer.
        var (isDue, count) = SubscriptionService.TryGetDailyReward(item.Id);
        return
        [
            Line("ID: ", item.Id),
            Line("IsHasReceipt: ", item.HasReceipt),
            Line("LastRewardTime ", SubscriptionService.GetLastReceivedRewardTime(item.Id)),
            Line("CanGetDailyReward ", isDue),
            Line("DailyRewardCount ", count),
            Line("RenewalSubCount ", SubscriptionService.TryGetRenewalSubCount(item.Id).Count),
        ];
    }
}
