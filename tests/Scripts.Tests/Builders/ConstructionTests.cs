/*
 * Plays through building work in the running game: gates, ranks, the safe and the warehouse, and
 * the builders who do it. A test sets level and money with the helpers of HubTests and Hub, gives
 * an order through a signal or a model, lets the work end by time or by Finish, and compares
 * money, ranks and free builders. Some tests restart the game halfway, to check that what was paid
 * for or promised is still there.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Gallery;
using Quillmoor.Scripts.UI.HUD;
using static Hub;

public sealed class ConstructionTests : HubTests
{
    private static void Build(GateUpgradable gate) =>
        Playing.Get<GateStartBuildSignal>().Dispatch(gate, AnalyticsHelper.ScreenType.gate_tab);

    /// <summary>
    /// The loop ends at the first refusal, so the million is there to make that refusal come from
    /// the levels and not from the money.
    /// </summary>
    private static void BuyAllLevels(GateUpgradable gate)
    {
        Dollars = 1e6;
        while (AllGates.StartLevelUpgrade(gate)) { }
    }

    [Fact]
    public void A_gate_is_paid_once_built_by_a_builder_and_then_has_its_destination()
    {
        ReachLevel(2);
        Dollars = 2000;
        double price = AllGates.GetUnlockPrice(Gate(1)).Currencies![CurrencyType.Soft];

        Build(Gate(1));
        Build(Gate(1));
        // The second order comes while the gate is being built. It costs nothing and takes no
        // second builder: one payment, and one of the two builders still free.
        Assert.Equal((2000 - price, 1), (Dollars, Builders.UnassignedBuildersCount));
        Play.Restart();
        Play.Until(() => Builders.AnyReadyBuilder);
        Finish(Gate(1));

        Assert.Equal((ePurchaseType.Purchased, 1, 2), (Gate(1).PurchaseType, Gate(1).CurrentRank, Builders.UnassignedBuildersCount));
        Assert.Equal(1, DestinationOf(Gate(1)).DestinationGateId);
    }

    [Theory]
    [InlineData("level")]
    [InlineData("money")]
    [InlineData("builder")]
    public void An_order_that_lacks_something_takes_nothing(string lacking)
    {
        ReachLevel(lacking == "level" ? 1 : 2);
        // Each case lacks one thing and has the other two, so a refusal can only come from the
        // missing one.
        double dollars = Dollars = lacking == "money" ? 1 : 2000;
        if (lacking == "builder")
            foreach (var builder in Builders.AllBuilders)
                builder.SetBuilderStatus(eBuilderStatus.Cooldown);

        Build(Gate(1));

        Assert.Equal(dollars, Dollars);
        Assert.NotEqual(ePurchaseType.Building, Gate(1).PurchaseType);
        Assert.DoesNotContain(Builders.AllBuilders, builder => builder.Busy);
    }

    [Fact]
    public void Waits_that_began_while_the_clock_was_ahead_are_no_longer_than_others()
    {
        var (suitcases, offer) = (Playing.Get<LootBoxModel>(), Builders.BuildersConfig.BuildersInfo.Find(info => info.Cooldown > 0)!);
        var suitcase = suitcases.GetSave(suitcases.GetChestIdByType(eLootBoxTypes.Free));
        var goods = Playing.Get<ResourceWildcardsModel>();
        Play.SetClock(TimeSpan.FromDays(3650));
        Play.Seconds(2);
        suitcases.OpenChestAndUpdateSave(suitcase.ChestID);
        goods.AddTimer();
        var builder = Builders.HireBuilder(offer);
        builder.TrtySetCooldown(offer.Cooldown);

        // The clock goes back by years. End times kept from before would now lie years ahead, so
        // the waits must be cut to their usual length: at most four hours for the suitcase and 24
        // for the goods.
        Play.SetClock(TimeSpan.FromDays(-3650));
        Play.Seconds(2);

        long now = TimeManager.CurrentTimeStamp;
        Assert.InRange(suitcase.CanUnlockTime - now, 1, 4 * 3600);
        Assert.InRange(builder.CooldownLeft, 1, offer.Cooldown);
        Assert.InRange(goods.SaveModel.TimerCooldown - now, 1, 24 * 3600);
    }

    [Fact]
    public void A_skip_needs_its_gems_and_a_finished_rank_cannot_be_finished_again()
    {
        BuyAllLevels(Gate());
        Assert.True(AllGates.StartRankUpgrade(Gate()));
        Assert.False(AllGates.StartRankUpgrade(Gate()));
        double price = Builders.CalcBuildSkipPrice(Gate().CurrentTimeBuilding);
        var missing = new List<CurrencyType>();
        Playing.Get<NotEnoughCurrencySignal>().Add(missing.Add);

        Gems = price - 1;
        Finish(Gate());
        Assert.Equal(1, Gate().CurrentRank);
        Assert.Equal([CurrencyType.Hard], missing);
        // One gem too few left the rank at 1; price plus five pays for one skip. The second Finish
        // finds nothing to finish, so five gems remain and the rank is 2, not 3.
        Gems = price + 5;
        Finish(Gate());
        Finish(Gate());

        Assert.Equal((2, 5.0, 2), (Gate().CurrentRank, Gems, Gate().AvailableToAssignSlotsCount));
    }

    [Fact]
    public void A_builder_whose_work_has_vanished_is_free_after_the_next_start()
    {
        // No model knows this building, so after the restart nothing can claim the builder who was
        // busy with it.
        Builders.UseBuilder(new SampleBuilding("gone", 10, 10));

        Play.Restart();

        Assert.Equal(2, Builders.UnassignedBuildersCount);
    }

    [Fact]
    public void A_rented_builder_finishes_his_work_before_he_leaves()
    {
        ReachLevel(2);
        // With the others gone, the rented builder is the only one who can take the gate.
        Builders.AllBuilders.Clear();
        var rented = Builders.HireRentalBuilder(2);
        Build(Gate(1));

        Play.Until(() => Builders.AnyReadyBuilder);
        Assert.Contains(rented, Builders.AllBuilders);
        Finish(Gate(1));

        Assert.DoesNotContain(rented, Builders.AllBuilders);
    }

    [Fact]
    public void The_clock_goes_by_the_builder_who_is_free_next()
    {
        IBuilderUser longer = new SampleBuilding("longer", 110, 110),
            shorter = new SampleBuilding("shorter", 90, 90);
        Builders.UseBuilder(longer);
        Builders.UseBuilder(shorter);
        Assert.Equal(shorter, Builders.NextFreeBuilder!.Target);

        Playing.Get<AdvertisingModel>().NoAdsPurchased = true;
        var videos = Playing.Get<ReductionTimersModel>();
        videos.TryWatchVideo(longer, videos.GetReductionTimerItem(longer), () => { }, Play.Game.Scenes.Kept.Find<HUDBuilders>()!.Object);
        // The two works lie 20 apart, 110 against 90, and one video takes off more than that, so
        // their order turns round.
        Assert.True(longer.CurrentTimeBuilding < shorter.CurrentTimeBuilding);
        Assert.Equal(longer, Builders.NextFreeBuilder!.Target);
    }

    [Fact]
    public void Safe_and_store_have_the_room_that_they_promised_also_after_a_new_start()
    {
        Gems = Dollars = 1e9;
        ReachLevel(6, withFreighter: false);
        var (safe, warehouse) = (Playing.Get<DepositModel>(), Playing.Get<WarehouseModel>());
        var store = warehouse.GetWarehouseItems(eWarehouseResourceType.Metal)!;
        while (safe.GetDepositData().CurrentRank < 3 || store.CurrentRank < 3)
        {
            // The promise is read before the upgrade, because afterwards it would already speak of
            // the next rank.
            var promised = (safe.GetNextSoftCurrencyLimit(), store.GetNextCapacity());
            Assert.True(safe.TryUpgrade() && warehouse.TryUpgrade(store));
            Finish(safe.GetDepositData());
            Finish(store);
            Assert.Equal(promised, (safe.GetSoftCurrencyLimit(), store.CurrentCapacity));
        }
        var room = (safe.GetSoftCurrencyLimit(), store.CurrentCapacity);

        Play.Restart();

        // The models are fetched again, since safe and warehouse still belong to the game before
        // the restart.
        Assert.Equal(
            room,
            (Playing.Get<DepositModel>().GetSoftCurrencyLimit(), Playing.Get<WarehouseModel>().GetResourceCapacity(store.ResourceType))
        );
    }
}
