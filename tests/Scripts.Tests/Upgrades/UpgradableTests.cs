/*
 * Checks the arithmetic of upgrades and the order of their steps. `FormulaTests` feeds `Formula`
 * plain numbers. `UpgradableTests` uses two kinds of objects: `Shed` builds one by hand with small
 * tables, so that results can be worked out on paper, and `Hub` and `Playing` supply those of the
 * game, for which only relations between values are checked. Objects of the game change as a test
 * goes on, so a value to compare with is read before the step that changes it.
 */
namespace Quillmoor.Scripts;

public sealed class FormulaTests
{
    /// <summary>
    /// The exponent starts at level 1: 100 · e^(1 · (2 - 1)) is 271.8, and `Exponential` cuts it to
    /// 271. `ExponentialRatio` goes to the nearest 60, so 89 gives 60 and 90 gives 120.
    /// `LinearAbsolut` would be -5 · 3 + 10 = -5 and stops at 0; `LinearPercent` is 50 · (1 + 0.1 ·
    /// 2) = 60.
    /// </summary>
    [Theory]
    [InlineData(FormulaType.Exponential, 100.7, 0, 5, 0, 100)]
    [InlineData(FormulaType.ExponentialNoRound, 100.7, 0, 5, 0, 100.7)]
    [InlineData(FormulaType.Exponential, 100, 1, 2, 0, 271)]
    [InlineData(FormulaType.ExponentialRatio, 1, 0, 1, 89, 60)]
    [InlineData(FormulaType.ExponentialRatio, 1, 0, 1, 90, 120)]
    [InlineData(FormulaType.LinearAbsolut, -5, 10, 3, 0, 0)]
    [InlineData(FormulaType.LinearPercent, 0.1, 50, 2, 0, 60)]
    [InlineData(FormulaType.RatioIncrease, 7, 1, -1, 0, 7)]
    [InlineData(FormulaType.RatioIncrease, 7, 1, 0, 0, 1)]
    public void Values_at_a_level(FormulaType type, double a, double b, int level, double price, double expected) =>
        Assert.Equal(expected, new Formula(type, a, b).GetValueDouble(level, price), 9);

    /// <summary>
    /// These go on from the current value, and the first number of the formula, 5, plays no part.
    /// 10 less a tenth is 9; 3.33 · 1.25 = 4.1625 is kept to two decimals; the linear step grows
    /// with the rank: 10 + 2 · 3 = 16.
    /// </summary>
    [Theory]
    [InlineData(FormulaType.RatioDecrease, 0.1, 10, 9)]
    [InlineData(FormulaType.RatioIncrease, 0.25, 3.33, 4.16)]
    [InlineData(FormulaType.LinearIncrease, 2, 10, 16)]
    public void Steps_from_a_value(FormulaType type, double b, double current, double expected) =>
        Assert.Equal(expected, new Formula(type, 5, b).GetValueByCurrentDouble(current, rank: 3), 9);
}

public sealed class UpgradableTests : HubTests
{
    /// <summary>Five ranks at 10, 20, 30... dollars, with two levels in the first and four in each other.</summary>
    private static UpgradableData Shed(bool isOwned = true, UpgradableSaveData? save = null)
    {
        var shed = new UpgradableData { ManagersModelIAP = Playing.Get<ManagersModelIAP>() };
        shed.SetData("Shed", 5, "", isOwned, isOwned ? ePurchaseType.Purchased : ePurchaseType.Locked, 30, useLevelSystem: true);
        shed.SetRanksInfoData([2, 4, 4, 4], [1, 2, 3, 4]);
        shed.SetUpgradeData(
            new(FormulaType.LinearAbsolut, 60, 0),
            new(new Dictionary<CurrencyType, Formula> { [CurrencyType.Soft] = new(FormulaType.LinearAbsolut, 10, 10) }),
            new(FormulaType.LinearAbsolut, 2.5, 0)
        );
        // The tables are set before the record, which is cut back to them. Default values are set
        // only for a new record, so that a given one keeps its own progress.
        shed.SetUpgradableSaveData(save ?? new());
        if (save == null)
            shed.SetDefaultValues();
        return shed;
    }

    /// <summary>
    /// Rank 1 has two levels, so the third try changes nothing and there is no next level to price.
    /// Building takes 60 · 2 = 120 s; after 30 s there are 90 left and the slider is at 30 / 120 =
    /// 0.25. Skipping only makes the rank ready: it is counted, and the levels go back to 0, in
    /// `FinishConstruction`.
    /// </summary>
    [Fact]
    public void Levels_lead_to_a_rank_that_comes_only_when_it_is_collected()
    {
        var shed = Shed();
        var told = new List<(eUpgradeState, bool)>();
        shed.OnUpgradeStateChanged.Add((state, skipped) => told.Add((state, skipped)));
        Assert.Equal(2, shed.GetPriceValuesByNextLevel()!.Currencies![CurrencyType.Soft]);
        for (int tries = 0; tries < 3; tries++)
            shed.UpgradeLevel();
        Assert.Equal((2, eUpgradeStatus.Rank, null), (shed.CurrentLevelProgress, shed.UpgradeStatus, shed.GetPriceValuesByNextLevel()));

        shed.Upgrade();
        shed.BuildingTick(30);
        Assert.Equal((90f, 0.25f), (shed.CurrentTimeBuilding, shed.TimeSlider()));
        shed.SkipConstruction();
        Assert.Equal(1, shed.CurrentRank);
        shed.FinishConstruction();
        Assert.Equal((2, 0, eUpgradeStatus.Level), (shed.CurrentRank, shed.CurrentLevelProgress, shed.UpgradeStatus));
        Assert.Equal([(eUpgradeState.InProgress, false), (eUpgradeState.Ready, true), (eUpgradeState.Finished, false)], told);

        shed.UpgradeToMaxRank();
        Assert.Throws<InvalidOperationException>(shed.Upgrade);
    }

    /// <summary>
    /// Rank 9 becomes 5, the last one. Level 7 of rank 2 becomes 4, all that this rank has, and the
    /// status must then be `Rank`, or the player could neither gain a level nor move on.
    /// </summary>
    [Fact]
    public void A_record_beyond_the_tables_is_cut_back_and_can_go_on()
    {
        Assert.Equal(5, Shed(save: new() { CurrentRank = 9 }).CurrentRank);
        var shed = Shed(save: new() { CurrentRank = 2, CurrentLevelProgress = 7 });
        shed.CheckStartExtendedUpgradeSystem();
        Assert.Equal((4, eUpgradeStatus.Rank), (shed.CurrentLevelProgress, shed.UpgradeStatus));
    }

    /// <summary>
    /// 24 comes from (10 + 2 · 1) · 1.5 + 3 · 2: both levels of rank 1 add 1 each, the step to rank
    /// 2 multiplies by 1.5, and three levels of rank 2 add 2 each. Another order of steps would
    /// give another sum.
    /// </summary>
    [Fact]
    public void Values_and_experience_add_up_over_all_steps()
    {
        Assert.Equal(
            24,
            Shed()
                .FullRecalculatePropery(
                    2,
                    3,
                    new(FormulaType.RatioIncrease, 10, 0.5),
                    new(FormulaType.LinearIncrease, 0, 1),
                    eRoundType.NONE
                )
        );
        Assert.Equal(
            (0, 50, 60),
            (
                Shed().GetCurrentUpgradesExperience(1),
                Shed().GetCurrentUpgradesExperience(1, 3),
                Shed(isOwned: false).GetCurrentUpgradesExperience(1, 3)
            )
        );
    }

    /// <summary>
    /// Values grow step by step in play but are worked out anew at a start, and both ways must
    /// agree. The comparison follows each step inside the loop, so the one that reaches the highest
    /// rank is checked too. The gate's value is read first because `CalculateStartProperties`
    /// replaces it.
    /// </summary>
    [Fact]
    public void A_start_finds_the_values_that_the_upgrades_left_also_at_the_highest_rank()
    {
        var (gate, safe) = (Hub.Gate(), Playing.Get<DepositModel>().DepositBoxes.First());
        while (!gate.IsMaxRank)
        {
            Step(gate);
            float reached = gate.GetCurrentBoardingTimeAdvantage();
            gate.CalculateStartProperties();
            Assert.Equal(reached, gate.GetCurrentBoardingTimeAdvantage(), 0.011);
        }
        Assert.Equal(gate.MaxAssignedPlanesCount, gate.AvailableToAssignSlotsCount);
        while (!safe.IsMaxRank)
        {
            Step(safe);
            Assert.Equal(safe.CurrentCapacity, safe.CalculateStartCapacityForRankLevel(safe.CurrentRank, safe.CurrentLevelProgress));
        }

        // One step of play: a level while the rank has any left, otherwise the next rank.
        static void Step(UpgradableData thing)
        {
            if (thing.IsMaxLevelProgress)
                thing.OnUpgradeReady();
            else
                thing.UpgradeLevel();
        }
    }

    /// <summary>
    /// Looks for the first rank that needs goods when they cannot be skipped. Once its price was
    /// shown without them, gaining an airplane must not change it; only `OnUpgradeReady` lets it be
    /// decided anew.
    /// </summary>
    [Fact]
    public void A_price_shown_without_goods_stays_so_until_it_is_paid()
    {
        var gate = Hub.Gate();
        int rank = Enumerable.Range(1, gate.Ranks).First(rank => gate.GetPriceByRank(rank, canSkipResources: false).IsResourcesNeed);
        Assert.False(gate.GetPriceByRank(rank, true).IsResourcesNeed);
        Hub.Own(eAirplaneType.Airplane100);
        Assert.False(gate.GetPriceByRank(rank, true).IsResourcesNeed);
        gate.OnUpgradeReady();
        Assert.True(gate.GetPriceByRank(rank, true).IsResourcesNeed);
    }

    /// <summary>
    /// At level 4 the factor is 0.5 · 4 + 2 = 4, and one `ProcessingTime` entry acts on boarding
    /// and loading alike. `Update(0)` ends the debuff, and the boarding time must return to exactly
    /// what it was.
    /// </summary>
    [Fact]
    public void A_debuff_slows_passengers_and_cargo_by_its_level()
    {
        var gate = Hub.Gate();
        var (boarding, loading) = (gate.GetCurrentBoardingTimeAdvantage(), gate.GetCurrentPackageLoadingTimeAdvantage());
        var debuff = new TlmGateNegativeImpact();
        debuff.InitDebuff(
            gate,
            new(eDebuffType.TlmGateNegativeImpact, [new(eFacilityAdvantage.ProcessingTime, new(FormulaType.LinearAbsolut, 0.5, 2))]),
            4
        );
        debuff.Activate();
        gate.AddDebuff(debuff);
        Assert.Equal((boarding * 4, loading * 4), (gate.GetCurrentBoardingTimeAdvantage(), gate.GetCurrentPackageLoadingTimeAdvantage()));
        debuff.Update(0);
        Assert.Equal(boarding, gate.GetCurrentBoardingTimeAdvantage());
    }

    /// <summary>
    /// Ten passengers are counted in the 17 - 12 = 5 s before the mark, two a second. With 16.4 s
    /// left, 0.6 s have passed, which makes 1.2 and so 1 served. After the mark the number stays at
    /// 10.
    /// </summary>
    [Theory]
    [InlineData(17, 0)]
    [InlineData(16.4f, 1)]
    [InlineData(12, 10)]
    [InlineData(3, 10)]
    public void An_airport_has_counted_everybody_twelve_seconds_before_the_end(float left, int served)
    {
        var airport = new AirportUpgradable();
        airport.UpdateTotalPassengers(10);
        airport.SetOnBoardingTime(17);
        airport.OnBoardingTimeTick(17 - left);
        Assert.Equal(served, airport.GetCurrentServeInfo(eAirplaneClass.Passengers).Served);
    }

    [Fact]
    public void An_airport_fills_its_store_and_no_more_and_each_mission_counts_a_delivery()
    {
        var airport = Hub.DestinationOf(Hub.Gate());
        var works = airport.Manufacture;
        // Each update alone is meant to overfill the store, so the second must add nothing. Taking
        // more than there is returns what is stored and leaves it empty.
        works.Update(1e12);
        works.Update(1e12);
        Assert.Equal(works.StorageCapacity, works.TakeGeneratedResource(int.MaxValue));
        works.Update(0);
        Assert.Equal(0, works.ResourcesGenerated);

        // The 7 delivered count in full for each mission and are not shared out: the first stops
        // at the 5 it needs, the second has 7 of 9.
        airport.SetRequiredResource(1, eWarehouseResourceType.Metal, 5);
        airport.SetRequiredResource(2, eWarehouseResourceType.Metal, 9);
        airport.DeliverResourcesFromHQ(eWarehouseResourceType.Metal, 7);
        Assert.Equal((5, 7), (airport.GetMissionResourcesDeliveredCount(1), airport.GetMissionResourcesDeliveredCount(2)));
    }
}
