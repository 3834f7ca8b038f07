/*
 * Buys in a running game that has a device store, and checks the purse, the counts, the windows
 * and the goods, often once more after a sudden end. ShopManager takes the order, StoreModel
 * counts what was bought, and NextAnswer decides how the store replies to a payment. Kill replaces
 * _play by a new game on the old one's disk; the properties therefore look up their service at
 * each use, and one kept in a variable would belong to the ended game. A new game begins with 20
 * gems.
 */
namespace Quillmoor.Scripts;

using Platform.Ads;
using Platform.Network;
using Platform.Store;
using Quillmoor.Scripts.UI.SystemPopups;
using static Hub;
using static Playing;

public sealed class ShopTests : IDisposable
{
    private PlayingAgain _play = new(hasStore: true) { FrameRate = 10 };

    private static ShopManager Till => Get<ShopManager>();
    private static StoreModel History => Get<StoreModel>();
    private static DeviceStore Store => (DeviceStore)Get<IStore>();
    private static double Tokens => Money.GetCurrencyAmount(CurrencyType.Token);
    /// <summary>
    /// Single demands exactly one builder who is not permanent; with none or two it throws.
    /// </summary>
    private static float RentLeft => Builders.AllBuilders.Single(builder => builder.Type != BuilderTypes.Permanent).RentTimeLeft;

    public void Dispose()
    {
        // Errors are read after the end, so those that arise while closing count too. Kill comes
        // through here as well, so each game of a test is checked.
        _play.Dispose();
        Assert.Empty(_play.Errors);
    }

    private void Kill(TimeSpan absence = default)
    {
        // The disk is taken before the game is closed, so nothing that closing might still save
        // gets into it.
        var disk = _play.Disk();
        Dispose();
        _play = new(disk, hasStore: true) { FrameRate = 10 };
        _play.SetClock(absence);
        _play.Frames(3);
    }

    private bool Buy(string id)
    {
        bool isBought = false;
        _play.Do(() => isBought = Till.Buy(id));
        return isBought;
    }

    private static bool IsOpen<T>() => Get<WindowsModel>().IsWindowOpened(typeof(T));

    private void CloseWindows()
    {
        _play.Do(() => Get<CloseWindowSignal>().Dispatch(WindowLayers.All));
        // Time for the windows to go, and for one that waited behind them to appear.
        _play.Seconds(1.5);
    }

    private void OpenShop()
    {
        _play.Do(() => Get<ShopDoor>().Open(SectionType.None));
        _play.Seconds(1);
    }

    [Theory]
    [InlineData("Builder3", 40)]
    [InlineData("RentalHard1", 25)]
    [InlineData("Manager1", 250)]
    [InlineData("NO ADS", 200)]
    [InlineData("Free", 0)]
    [InlineData("CardsOnly", 0)]
    public void What_can_be_had_once_is_not_sold_again_even_after_a_kill(string id, int price)
    {
        Gems = 1000;
        var offer = Get<Assortment>().Current(History.Config.Find(id)!)!;
        _play.Do(() => Assert.True(Till.TryPurchase(offer)));
        // Kept as it is, since the gem from the suitcase makes the sum uncertain by one; after the
        // kill it must be matched exactly.
        double left = Gems;
        Assert.InRange(left + price, 1000, 1001); // the free suitcase holds a gem
        Assert.False(Till.TryPurchase(offer));
        Kill();
        Assert.False(Buy(id));
        Assert.Equal((left, 1), (Gems, History.GetPurchasedCount(offer.ID)));
    }

    [Fact]
    public void Packs_open_with_their_features_and_pass_the_limits_of_safe_and_warehouse()
    {
        Gems = 125;
        // The gems would suffice, as the same pack is bought with them below; it is the level that
        // is missing.
        Assert.False(Buy("Goods1"));
        ReachLevel(6);
        // The safe is full, so all that Cash3 brings must go beyond its limit.
        Dollars = Get<DepositModel>().GetSoftCurrencyLimit();
        Stock.AddResource(eWarehouseResourceType.Plastic, 60);
        double expected = Dollars + Get<InstantCashModel>().GetInstantCashForCurrentIncome(480);
        Assert.True(Buy("Cash3") && Buy("Tokens1") && Buy("Goods1"));
        // No gem is left, so the three packs cost 125 together.
        Assert.Equal((expected, 50, 0), (Dollars, Tokens, Gems));
        // The 60 from before and at least 100 from the pack.
        Assert.True(Stock.CanSpend(eWarehouseResourceType.Plastic, 160));
        Assert.False(Buy("Cash1"));
        _play.Seconds(1);
        Assert.True(IsOpen<ShopWindow>()); // the store sells gems
    }

    [Fact]
    public void A_gift_holds_for_one_purchase()
    {
        Assert.True(Till.TryPurchase(History.Config.Find("Basic")!.AsGift()));
        Assert.False(Buy("Basic"));
    }

    [Fact]
    public void Managers_count_at_once_and_from_the_next_start_on()
    {
        double[] Values() =>
            [
                Gate().GetCurrentBoardingTimeAdvantage(),
                Gate(1).TimeBuilding,
                Get<DepositModel>().GetSoftCurrencyLimit(),
                Get<DepositModel>().GetDepositUpgradeTime(),
                Get<GameScheduleModel>().BaseOfflineTime,
            ];
        var before = Values();
        Gems = 600;
        Assert.True(Buy("Manager1") && Buy("Manager2"));
        // The ratio to the values before the purchase: 0.8 is a fifth less, 1.25 a quarter more.
        // An advantage applied twice after the kill would show as 0.64, a lost one as 1.
        double[] Shares() => [.. Values().Zip(before, (now, old) => Math.Round(now / old, 2))];
        Assert.Equal([0.8, 0.75, 1.25, 0.75, 1.25], Shares());
        Kill();
        Assert.Equal([0.8, 0.75, 1.25, 0.75, 1.25], Shares());
    }

    [Fact]
    public void Suitcases_that_were_still_to_come_are_opened_at_the_next_start()
    {
        static RewardInfo Suitcase() => new(new() { ResourceType = eStoreResourceType.Suitcase, LootBoxType = eLootBoxTypes.Medium });
        _play.Do(() => Get<ClaimRewardSignal>().Dispatch(new([Suitcase(), Suitcase(), Suitcase()])));
        Kill();
        // Only the first was opened before the end; the other two were kept as owed.
        Assert.Equal((1, 2), (Get<LootBoxModel>().TotalOpenedLootBoxes, Get<OwedRewards>().Count));
        // More rounds than suitcases, since the windows of one must close before the next can
        // come.
        for (int i = 0; i < 12; i++)
            CloseWindows();
        // The second kill shows that the opened ones were struck off on the disk too and do not
        // come again.
        Kill();
        Assert.Equal((3, 0), (Get<LootBoxModel>().TotalOpenedLootBoxes, Get<OwedRewards>().Count));
    }

    [Fact]
    public void A_video_brings_one_builder_however_often_it_is_asked_for()
    {
        Get<AdNetwork>().UsualAnswer = AdAnswer.Watched;
        _play.Until(Get<AdvertisingModel>().IsRewardedVideoReady);
        // Both requests fall into one step, so the second meets the first while it is still under
        // way.
        _play.Do(() => Assert.True(Till.Buy("RentalRv1") && !Till.Buy("RentalRv1")));
        _play.Seconds(3);
        // Two builders are there from the start, the video adds one, and the 20 gems stay
        // untouched.
        Assert.Equal((3, 1, 20), (Builders.TotalBuildersCount, History.GetPurchasedCount("RentalRv1"), Gems));
        // Half an hour of rent, less the few seconds since the reward.
        Assert.InRange(RentLeft, 1790, 1800);
    }

    [Fact]
    public void A_builder_whom_the_shop_does_not_name_stays_for_the_hours_of_the_reward()
    {
        var builder = new RewardRemoteData { ResourceType = eStoreResourceType.Builder, RentalTime = 2 };
        _play.Do(() => Get<ClaimRewardSignal>().Dispatch(new([new(builder)])));
        // 2 hours of 3600 seconds.
        Assert.Equal(7200, RentLeft);
    }

    /// <summary>
    /// The first payment for this pack brings 160 gems, so 20 become 180. Late and BrokenOff were
    /// paid for all the same; the other three bring nothing.
    /// </summary>
    [Theory]
    [InlineData(StoreAnswer.Paid, 180)]
    [InlineData(StoreAnswer.Late, 180)]
    [InlineData(StoreAnswer.BrokenOff, 180)]
    [InlineData(StoreAnswer.Cancelled, 20)]
    [InlineData(StoreAnswer.Refused, 20)]
    [InlineData(StoreAnswer.Never, 20)]
    public void However_the_store_answers_the_shop_goes_on_and_a_payment_counts_once(StoreAnswer answer, int gems)
    {
        Store.NextAnswer = answer;
        _play.Do(() => Assert.True(Till.Buy("GEM PACK-1") && !Till.Buy("GEM PACK-1")));
        // Long enough that even an answer which never comes no longer holds up the shop.
        _play.Seconds(46);
        Assert.False(Till.PurchaseInProgress);
        Assert.Equal(answer is not (StoreAnswer.Paid or StoreAnswer.Cancelled), IsOpen<MobileDialogPopup>());
        // Read after a new start, so that a payment left open has been settled and none has been
        // credited twice.
        Kill();
        Assert.Equal((gems, 0), (Gems, Store.Unconfirmed));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Gems_come_once_whether_the_thanks_are_closed_or_the_game_dies(bool dies)
    {
        OpenShop();
        Store.NextAnswer = StoreAnswer.Paid;
        Buy("GEM PACK-1");
        _play.Until(IsOpen<ShopPurchaseConfirmedPopUp>);
        _play.Do(() => Get<ApplicationFocusChangedSignal>().Dispatch(true));
        // While the thanks are open, the gems are held back and the store keeps the payment as
        // unconfirmed. So it can still be honoured if the game dies here.
        Assert.Equal((20, 1), (Gems, Store.Unconfirmed));
        if (dies)
            Kill();
        // Closes the thanks, or after a kill whatever the new start has put up.
        CloseWindows();
        Assert.Equal((180, 0), (Gems, Store.Unconfirmed));
    }

    [Fact]
    public void Without_a_connection_nothing_is_taken_and_the_purchase_is_tried_once_more()
    {
        Get<NetworkModel>().SetOfflineMode(false);
        Get<DeviceNetwork>().Connection = Connection.Cut;
        Assert.False(Buy("Cash1") || Till.PurchaseInProgress);
        _play.Until(IsOpen<ConnectionLostPopup>);
        // With offline play allowed again, closing the popup repeats the purchase: 20 gems less 10
        // for Cash1, taken once.
        Get<NetworkModel>().SetOfflineMode(true);
        CloseWindows();
        Assert.Equal(10, Gems);
    }

    [Fact]
    public void A_timed_offer_shows_itself_once_a_day_and_ends_after_24_hours()
    {
        ReachLevel(12);
        OpenShop();
        _play.Do(() => Get<ApplicationFocusChangedSignal>().Dispatch(true));
        _play.Seconds(1);
        // While the shop is open, the offer neither shows nor can be bought; it comes up when the
        // shop closes.
        Assert.False(IsOpen<TloPopupUI>() || Buy("TLO-2"));
        CloseWindows();
        Assert.True(IsOpen<TloPopupUI>());
        CloseWindows();
        Assert.False(IsOpen<TloPopupUI>());
        // Puts the beginning of the offer on the disk before the game is ended.
        Get<SavesManager>().SaveAllData();
        Kill(TimeSpan.FromHours(23));
        Assert.True(Get<TloModel>().IsTriggeret("TLO-2"));
        // 23 and 1.1 hours together are past the 24.
        _play.SetClock(TimeSpan.FromHours(1.1));
        CloseWindows();
        // More than the 60 it costs, so a refusal cannot come from a lack of gems.
        Gems = 100;
        Assert.False(IsOpen<TloPopupUI>() || Buy("TLO-2"));
    }

    [Theory]
    [InlineData("TLO-1", 25, 60)]
    [InlineData("TLO-2", 60, 100)]
    public void A_timed_offer_is_worth_twice_its_price_and_sold_once(string id, int price, int tokens)
    {
        Get<TloModel>().Begin(id);
        // Enough for two, so the second refusal is due to the limit and not to the purse.
        Gems = 2 * price;
        Assert.Equal(2 * price, Get<BalancingExchangeModel>().GetFullPrice(History.Config.Find(id)!.Rewards, CurrencyType.Hard));
        Assert.True(Buy(id));
        Assert.False(Buy(id));
        Assert.Equal((price, tokens), (Gems, Tokens));
    }

    [Fact]
    public void Through_double_taps_scene_changes_and_kills_each_payment_brings_its_goods_once()
    {
        const int Purse = 9000;
        int rounds = Soak.Rounds(16, 200),
            payments = 0;
        string[] ids =
        [
            "GEM PACK-1",
            "GEM PACK-1",
            "Cash1",
            "Cash2",
            "Builder3",
            "Builder4",
            "Builder5",
            "RentalHard1",
            "Manager1",
            "Manager2",
            "NO ADS",
            "Medium",
        ];
        StoreAnswer[] answers = [StoreAnswer.Paid, StoreAnswer.Paid, StoreAnswer.Cancelled, StoreAnswer.Refused];
        // A fixed seed gives the same course in each run, so a failure can be repeated.
        var chance = new Random(7);
        Gems = Purse;
        for (int round = 0; round < rounds; round++)
        {
            Assert.False(Till.PurchaseInProgress);
            string id = ids[chance.Next(ids.Length)];
            Store.NextAnswer = answers[chance.Next(answers.Length)];
            int paid = Store.Payments;
            Buy(id);
            Buy(id);
            _play.Frames(4);
            // Only the difference within the round is added, before a kill can replace the store
            // and its counter.
            payments += Store.Payments - paid;
            if (chance.Next(10) == 0)
                Kill();
            if (chance.Next(10) == 0)
                _play.Do(() => Get<LoadScene>().Dispatch(round % 2 == 0 ? eSceneType.GlobalMap : eSceneType.HeadquarterAirport));
            CloseWindows();
        }
        var bought = ids.Distinct()
            .Select(id => Get<Assortment>().Current(History.Config.Find(id)!)!)
            .ToDictionary(p => p, p => History.GetPurchasedCount(p.ID));
        // A price without an amount counts as 0 gems.
        int spent = bought.Sum(pair => pair.Value * (pair.Key.Payment!.Amount ?? 0));
        Assert.Equal(payments, History.GetPurchasedCount("GEM PACK-1"));
        // Each payment brings 80 gems and the first one 80 more: three payments make 80 * (3 + 1)
        // = 320.
        Assert.Equal(Purse - spent + 80 * (payments + Math.Min(1, payments)), Gems);
        Assert.Equal(History.GetPurchasedCount("2"), Get<LootBoxModel>().TotalOpenedLootBoxes);
        // Less the two builders who are there from the start.
        Assert.Equal(bought.Where(pair => pair.Key is BuilderPurchase).Sum(pair => pair.Value), Builders.TotalBuildersCount - 2);
        Assert.DoesNotContain(bought, pair => pair.Key.IsLimited && pair.Value > 1);
    }
}
