/*
 * Keeps two records for each subscription in the game's settings, one for daily rewards and one
 * for renewals, with a copy of both in memory. Init loads them whenever the shop catalogue merges
 * its items, and brings them in line with the receipts. A collected purchase then sets the dates
 * from which TryGetDailyReward and TryGetRenewalSubCount calculate. Until Init has seen a
 * subscription, its queries find no record and report nothing due. Each change is written out at
 * once.
 */
namespace Core.Purchases;

using System.Globalization;
using Container;
using Core.Api.TessalySDK.IAP;
using Core.Api.TimeService;
using Newtonsoft.Json;

/// <summary>Its dates have no time of day.</summary>
public sealed class SubscriptionItemDailyData
{
    /// <summary>
    /// A null in the stored text is skipped, so the empty list from the initializer stays and
    /// Contains and Add have something to work on.
    /// </summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public List<string> ReceivedRewards = [];
    public string LastReceivedTime = "";
    public string ExpiredSubscriptionTime = "";
}

public sealed class SubscriptionItemData
{
    /// <summary>
    /// Written once, at the first collected purchase, and left alone by later ones until Init
    /// resets the record.
    /// </summary>
    public string FirstBuyDateServerTime = "";

    /// <summary>Minutes.</summary>
    public double PeriodCycle;
}

/// <summary>Lets testers count subscriptions by the device's clock.</summary>
public static class SubscriptionTimeHelper
{
    private const string Key = "SubscriptionLocalTime";

    public static bool IsLocalTime
    {
        // Any stored number other than 1 means server time.
        get => Game.Current.Settings.GetInt(Key) == 1;
        set
        {
            Game.Current.Settings.Set(Key, value ? 1 : 0);
            Game.Current.Settings.Flush();
        }
    }
}

/// <summary>How many daily rewards of a subscription are due, and how often it has renewed itself.</summary>
public sealed class SubscriptionService : ISubscriptionService
{
    private const string ItemDailyDataKey = "itemDailyData",
        ItemDataKey = "itemData";
    private readonly Dictionary<string, SubscriptionItemDailyData> _subscriptionsItemDailyData = [];
    private readonly Dictionary<string, SubscriptionItemData> _subscriptionsItemData = [];

    [Inject]
    public IShopCatalog ShopCatalog { get; set; }

    [Inject]
    public ITimeService TimeService { get; set; }

    /// <summary>
    /// Differs from UtcNow only on the device's clock; both read the same server time. Calendar
    /// days are counted with this one, elapsed minutes with UtcNow.
    /// </summary>
    private DateTime Now => SubscriptionTimeHelper.IsLocalTime ? TimeService.GetLocalTime() : TimeService.GetLastServerTime();
    private DateTime UtcNow => SubscriptionTimeHelper.IsLocalTime ? TimeService.GetLocalTimeUtc() : TimeService.GetLastServerTime();

    [PostConstruct]
    private void Listen() => ShopCatalog.OnMergeItems += Init;

    public List<ISubscriptionShopItem> GetAllSubscriptionItems() => ShopCatalog.SubscriptionItems() ?? [];

    public ISubscriptionShopItem? GetSubscriptionShopItem(string productId) => ShopCatalog.GetSubscriptionShopItem(productId);

    public DateTime GetLastReceivedRewardTime(string productId) => Parse(Daily(productId)?.LastReceivedTime) ?? default;

    public (bool Found, int Amount) TryGetDailyReward(string productId)
    {
        if (Daily(productId) is not { } daily || Parse(daily.ExpiredSubscriptionTime) is not { } expiry)
            return (false, 0);
        var now = Now;
        // A missing last day counts as now, and time after the expiry does not count. With the
        // last reward on the 10th and now the 13th at 15:00, an expiry on the 20th gives 3 days,
        // and one on the 12th gives 2.
        var (last, end) = (Parse(daily.LastReceivedTime) ?? now, now > expiry ? expiry : now);
        int count = (end - last).Days;
        // Less than a whole day apart still earns one reward if that day is not in the list, as
        // when nothing has been received before. The count is negative when the last reward lies a
        // day or more after the expiry.
        if (count == 0 && !daily.ReceivedRewards.Contains(Day(end)))
            count = 1;
        Say($"lastReceivedRewardTime : {last} expiredTime {expiry} timeNow {now} , rewardCount {count}");
        return (count > 0, count);
    }

    /// <summary>Closes all days so far.</summary>
    /// <returns>How many rewards the caller owes for them.</returns>
    public int GetDailyReward(string productId)
    {
        if (Daily(productId) is not { } daily)
            return 0;
        Say("Get Daily Reward");
        // Must come before the next line, which changes the very dates it is calculated from. The
        // amount can be negative, and the caller owes nothing then.
        int due = Math.Max(0, TryGetDailyReward(productId).Amount);
        // Today is closed even when nothing was due, and it stands for all the days before it: the
        // next count starts here.
        daily.ReceivedRewards.Add(daily.LastReceivedTime = Day(Now));
        Save(productId + ItemDailyDataKey, daily);
        return due;
    }

    /// <summary>Unknown, too, of a cancelled subscription that still has its receipt.</summary>
    public (bool Found, int Count) TryGetRenewalSubCount(string productId)
    {
        // The test for a period above zero also keeps the division below from dividing by zero.
        // Init empties the record of a cancelled subscription, which therefore ends here.
        if (
            Record(productId) is not { PeriodCycle: > 0 } record
            || GetSubscriptionShopItem(productId)?.HasReceipt != true
            || Parse(record.FirstBuyDateServerTime) is not { } first
        )
            return (false, -1);
        double minutes = (UtcNow - first).TotalMinutes;
        Say($"GetRenewalSubCount : FirstBuyTime : {first}, Time {UtcNow}, Diff Minutes{minutes}, PeriodCycle : {record.PeriodCycle}");
        // Whole periods since the first purchase: with a cycle of 10080 minutes, 25 days are 36000
        // minutes, or 3.57 cycles, and the result is 3. It is 0 during the first period.
        return (true, (int)Math.Floor(minutes / record.PeriodCycle));
    }

    private void Init()
    {
        Say("Init");
        foreach (var item in GetAllSubscriptionItems())
        {
            var daily = _subscriptionsItemDailyData[item.Id] = LoadDataOrNew<SubscriptionItemDailyData>(item.Id + ItemDailyDataKey);
            _subscriptionsItemData[item.Id] = LoadDataOrNew<SubscriptionItemData>(item.Id + ItemDataKey);
            // HasReceipt is asked first, so that IsCancelled is not called on an item without a
            // receipt. Only the renewal record is reset; the daily one stays, and days up to its
            // stored expiry can still be claimed.
            if (!item.HasReceipt || item.IsCancelled())
            {
                Say($"Item with id : {item.Id} , Not Subscribed, Reset");
                Save(item.Id + ItemDataKey, _subscriptionsItemData[item.Id] = new());
            }
            else
            {
                // Read anew from the receipt each time, so that a renewal moves the end of the
                // rewards forward.
                daily.ExpiredSubscriptionTime = Day(item.GetExpireDate());
                Save(item.Id + ItemDailyDataKey, daily);
            }
            // Init can run many times on the same item. Removing first keeps the handler from
            // being called twice for one purchase.
            item.CollectItemEvent?.Remove(OnInAppPurchaseComplete);
            item.CollectItemEvent?.Add(OnInAppPurchaseComplete);
        }
    }

    private void OnInAppPurchaseComplete(bool success, IShopItem? collected)
    {
        if (collected is not ISubscriptionShopItem item || Record(item.Id) is not { } record)
            return;
        // Needs no check: Init fills both dictionaries for the same ids, and Record has just found
        // this one.
        var daily = _subscriptionsItemDailyData[item.Id];
        (daily.LastReceivedTime, daily.ExpiredSubscriptionTime) = (Day(Now.AddDays(-1)), Day(item.GetExpireDate())); // the first reward is due at once
        Save(item.Id + ItemDailyDataKey, daily);
        if (!string.IsNullOrEmpty(record.FirstBuyDateServerTime))
            return;
        // SpecifyKind leaves the clock reading alone and only marks it as UTC, so that the text
        // ends in Z and Parse reads back the same moment.
        record.FirstBuyDateServerTime = DateTime.SpecifyKind(UtcNow, DateTimeKind.Utc).ToString("O");
        record.PeriodCycle = (item.GetExpireDate() - item.GetPurchaseDate()).TotalMinutes;
        Say($"SubItemData : FirstBuyTime : {record.FirstBuyDateServerTime} , PeriodCycle : {record.PeriodCycle}");
        Save(item.Id + ItemDataKey, record);
    }

    private SubscriptionItemDailyData? Daily(string id) => Find(_subscriptionsItemDailyData, id, "subscriptionsItemDailyData");

    private SubscriptionItemData? Record(string id) => Find(_subscriptionsItemData, id, "subscriptionsItemData");

    private static T? Find<T>(Dictionary<string, T> records, string id, string name)
    {
        // On a miss TryGetValue leaves the default, null, which callers take as "no such
        // subscription".
        if (!records.TryGetValue(id, out var record))
            Say($"Item with id : {id} , doesn't include in {name}");
        return record;
    }

    /// <summary>A record that cannot be read counts as missing.</summary>
    private static T LoadDataOrNew<T>(string key)
        where T : new()
    {
        string json = Game.Current.Settings.GetText(key);
        Say($"LoadDataOrNew ID: {key} - {(json == "" ? "New" : json)}");
        try
        {
            return JsonConvert.DeserializeObject<T>(json, new JsonSerializerSettings { DateParseHandling = DateParseHandling.None })
                ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }

    private static void Save(string key, object record)
    {
        string json = JsonConvert.SerializeObject(record);
        Say($"SaveComponent ID: {key}, Value: {json}");
        Game.Current.Settings.Set(key, json);
        Game.Current.Settings.Flush();
    }

    // In one culture, so that a player who changes his language keeps his dates.
    private static string Day(DateTime time) => time.ToString("d", CultureInfo.InvariantCulture);

    /// <summary>
    /// Null for text that is no date. A day written by Day carries no zone and is not shifted; a
    /// first purchase, marked Z, stays in UTC.
    /// </summary>
    private static DateTime? Parse(string? text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time) ? time : null;

    private static void Say(string text) => Log.Info($"[SubService] {text}");
}
