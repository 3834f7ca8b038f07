/*
 * Follows payments from the tap to the collected item, through odd answers of the store and
 * through kills. Add makes a product known, Buy sets the store's next answer and taps, and Collect
 * on the shop item ends a paid purchase. Start replaces the whole game and empties the list of
 * outcomes, while Kill does so with the files of the old game, so products have to be added again
 * after it. Payments that were not collected must come back from those files, each of them once.
 */
namespace Quillmoor.Scripts;

using global::Core.Purchases;
using Platform.Store;
using static Playing;
using ProductType = Platform.Store.ProductType;

/// <summary>With products that the shop does not know, so that the test is the only buyer.</summary>
public sealed class PurchaseTests : IDisposable
{
    private const string Tea = "tea",
        Club = "club";
    /// <summary>
    /// Outcomes in the order they were told: paid, the reason of a failure, or fetched for
    /// products.
    /// </summary>
    private readonly List<string> _told = [];
    private PlayingAgain _play = null!;

    public PurchaseTests() => Start([]);

    /// <summary>
    /// Looked up at each use, because a restart replaces the services and a kept reference would
    /// belong to the dead game.
    /// </summary>
    private static DeviceStore Store => (DeviceStore)Get<IStore>();
    private static IShopCatalog Catalog => Get<IShopCatalog>();
    private static bool IsProcessing => ((GooglePlayProcessor)Get<IPurchaseProcessor>()).Processing;

    /// <summary>
    /// A late payment is told twice: the purchase first ends as Unknown when the waiting is over,
    /// then the money arrives. The second tap falls into the first purchase and must add no outcome
    /// of its own.
    /// </summary>
    [Theory]
    [InlineData(StoreAnswer.Paid, "paid")]
    [InlineData(StoreAnswer.Cancelled, "UserCancelled")]
    [InlineData(StoreAnswer.SignatureInvalid, "SignatureInvalid")]
    [InlineData(StoreAnswer.Never, "Unknown")]
    [InlineData(StoreAnswer.Late, "Unknown paid")]
    public void Every_purchase_ends_and_a_double_tap_buys_once(StoreAnswer answer, string told)
    {
        Add(Tea);
        Buy(Tea, answer);
        Catalog.GetShopItem(Tea)!.Buy();
        _play.Seconds(45);
        Assert.Equal(told, string.Join(' ', _told));
        Assert.False(IsProcessing || Store.IsAsking);
    }

    [Fact]
    public void The_player_may_think_as_long_as_he_likes()
    {
        Add(Tea);
        Buy(Tea, StoreAnswer.Dialog);
        // The same 45 seconds end an unanswered purchase in the test above; with the dialog open
        // they must not.
        _play.Seconds(45);
        Assert.True(IsProcessing);
        _play.Game.Input.SendKeyDown(Key.Escape);
        _play.Frames(2);
        Assert.Equal(["UserCancelled"], _told);
    }

    [Fact]
    public void A_paid_product_waits_for_its_item_and_a_second_purchase_for_the_first()
    {
        Add(Tea);
        Buy(Tea, StoreAnswer.Paid);
        _play.Frames(3);
        Buy(Tea, StoreAnswer.Paid);
        // Both payments are made but neither is collected, so the new run finds two unconfirmed
        // ones.
        Kill();
        Assert.Equal(2, Store.Unconfirmed);
        Add(Tea);
        HashSet<string?> transactions = [];
        for (int collected = 1; collected <= 2; collected++)
        {
            // The list was emptied by the restart. One payment is told at first, and the second
            // only after the first has been collected.
            Assert.Equal(collected, _told.Count);
            Assert.True(transactions.Add(Get<IIAPService>().GetProduct(Tea)!.TransactionId)); // buyers tell them apart by it
            Catalog.GetShopItem(Tea)!.Collect();
            _play.Frames(2);
        }
        // One more restart shows that the confirmations and the count of purchases were written to
        // disk.
        Kill();
        Assert.Equal((0, 2), (Store.Unconfirmed, Get<IPurchaseProcessor>().PurchaseCount));
    }

    [Theory]
    [InlineData(true, "fetched fetched")]
    [InlineData(false, "PurchasingUnavailable PurchasingUnavailable")]
    public void Products_added_early_wait_for_the_store(bool isOpen, string told)
    {
        Start([], isOpen);
        var binder = Context.First!.InjectionBinder;
        // A fresh processor and a service injected by hand have not reached the store yet, so both
        // requests arrive early. Neither may be answered before frames pass, and each needs its
        // own answer, also when the store is closed.
        binder.Rebind<IPurchaseProcessor>().To<GooglePlayProcessor>().ToSingleton().CrossContext();
        var service = new IAPService();
        binder.Inject(service);
        foreach (string id in (string[])[Tea, Club])
            service.AddProducts([new(id, id, ProductType.Consumable)], () => _told.Add("fetched"), (reason, _) => _told.Add($"{reason}"));
        Assert.Empty(_told);
        _play.Frames(5);
        Assert.Equal(told, string.Join(' ', _told));
    }

    [Fact]
    public void Whatever_breaks_off_each_payment_is_collected_once()
    {
        const string Cups = "cups";
        const int Purchases = 20;
        StoreAnswer[] answers =
        [
            StoreAnswer.Paid,
            StoreAnswer.Paid,
            StoreAnswer.Cancelled,
            StoreAnswer.Late,
            StoreAnswer.Never,
            StoreAnswer.BrokenOff,
        ];
        // The fixed seed repeats the same course in each run, so a failure can be replayed.
        var chance = new Random(1);
        int paid = 0;
        // The cups stand for the goods the player got; no file yet means 0.
        int Collected() => int.Parse(_play.Game.Data.ReadText(Cups) ?? "0");
        void Collect()
        {
            if (!Catalog.IsPending(Tea))
                return;
            // The new number is worked out now, and the write at the end of the frame only stores
            // these bytes.
            byte[] cups = System.Text.Encoding.UTF8.GetBytes($"{Collected() + 1}");
            Catalog.GetShopItem(Tea)!.Collect();
            _play.Game.Data.StoreAtFrameEnd(Cups, () => cups);
        }
        void Die()
        {
            // Two frames let the pending writes finish. The payments are then added up before the
            // kill, which replaces the store that counted them.
            _play.Frames(2);
            paid += Store.Payments;
            Kill();
            Add(Tea);
        }
        Add(Tea);
        for (int purchase = 0; purchase < Purchases; purchase++)
        {
            // A tap during a running purchase is ignored, so the loop waits until this one can
            // really begin.
            _play.Until(() => !IsProcessing);
            Buy(Tea, answers[chance.Next(answers.Length)]);
            Assert.True(IsProcessing);
            Catalog.GetShopItem(Tea)!.Buy();
            _play.Frames(chance.Next(4));
            if (chance.Next(2) == 0)
                Collect();
            if (chance.Next(10) == 0)
                Die();
        }
        // The first of these restarts brings back payments still open, the loop collects them, and
        // the second restart shows that none returns.
        Die();
        for (; Catalog.IsPending(Tea); _play.Frames(2))
            Collect();
        Die();
        // The lower bound of 10 keeps the test from passing on a course in which hardly anything
        // was paid.
        Assert.InRange(paid, Purchases / 2, Purchases);
        Assert.Equal((paid, 0), (Collected(), Store.Unconfirmed));
    }

    [Fact]
    public void A_subscription_counts_days_and_renewals_until_it_is_cancelled()
    {
        var subscriptions = Get<ISubscriptionService>();
        Add(Club, ProductType.Subscription);
        Buy(Club, StoreAnswer.Paid);
        _play.Frames(3);
        Catalog.GetShopItem(Club)!.Collect();
        Assert.Equal(1, subscriptions.GetDailyReward(Club));
        // A second claim on the same day gets nothing.
        Assert.Equal((false, 0), subscriptions.TryGetDailyReward(Club));
        _play.SetClock(TimeSpan.FromDays(3));
        Assert.Equal(((true, 3), (true, 0)), (subscriptions.TryGetDailyReward(Club), subscriptions.TryGetRenewalSubCount(Club)));
        _play.SetClock(TimeSpan.FromDays(6));
        Assert.Equal(((true, 7), (true, 1)), (subscriptions.TryGetDailyReward(Club), subscriptions.TryGetRenewalSubCount(Club)));
        Store.CancelSubscription(Club);
        Add(Tea);
        // A cancelled subscription answers false and -1, unlike a running one without renewals,
        // which answers true and 0.
        Assert.Equal((false, -1), subscriptions.TryGetRenewalSubCount(Club));
    }

    /// <summary>
    /// The constructor calls this too, when there is no game to dispose of yet. Other listeners are
    /// removed from the shop event so that only the test responds to it; the item is read only on
    /// failure, as it may be null.
    /// </summary>
    private void Start(Dictionary<string, byte[]> files, bool hasStore = true)
    {
        _play?.Dispose();
        _play = new(files, hasStore: hasStore) { FrameRate = 4 };
        _told.Clear();
        Catalog.ShopItemEvent!.RemoveAll();
        Catalog.ShopItemEvent.Add((isPaid, item) => _told.Add(isPaid ? "paid" : $"{item!.Reason}"));
    }

    /// <summary>
    /// The files are taken before Start disposes of the old game.
    /// </summary>
    private void Kill() => Start(_play.Disk());

    private void Add(string id, ProductType type = ProductType.Consumable)
    {
        Get<IIAPService>().AddProducts([new(id, id, type)], null, null);
        _play.Frames(2);
    }

    private static void Buy(string id, StoreAnswer answer)
    {
        // Has to be set before the tap, which is what uses it.
        Store.NextAnswer = answer;
        Catalog.GetShopItem(id)!.Buy();
    }

    public void Dispose()
    {
        // Errors are checked after the shutdown, so those raised by it count too.
        _play.Dispose();
        Assert.Empty(_play.Errors);
    }
}
