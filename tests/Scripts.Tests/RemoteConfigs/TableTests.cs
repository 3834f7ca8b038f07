namespace Quillmoor.Scripts;

using Newtonsoft.Json;

public sealed class TableTests
{
    private static TRecord Read<TRecord>(string json)
        where TRecord : IGenericDataConfigSetter, new()
    {
        var record = new TRecord();
        record.SetData(TableText.Read(json, record));
        return record;
    }

    private static TTable Filled<TTable, TRecord>(string json)
        where TTable : IConfig, new()
        where TRecord : IGenericDataConfigSetter, IDataParseConfig, new()
    {
        var table = new TTable();
        table.SetRemoteConfig(Read<TRecord>(json));
        return table;
    }

    [Fact]
    public void Records_forgive_what_they_cannot_read()
    {
        var gate = Read<RemoteGatesData>(
            """
            [{ "PurchaseType": 2, "AdditionalSlotsUnlockLevel": "5, ,x,12", "Advantage": null, "Colour": "red",
               "Unlock": { "Price": [{ "CurrencyType": "Metal", "Amount": 16777217 }, { "CurrencyType": "Soft", "Amount": 100 }] },
               "Upgrade": { "Resource": { "UpgradeMap": ["Metal", "Gold", "Tools"] } } }]
            """
        ).Data![0];
        Assert.Equal((ePurchaseType.Locked, FormulaType.empty), (gate.PurchaseType, gate.Upgrade.Time.Formula));
        Assert.Equal([5, 12], gate.AdditionalSlotsUnlockLevel);
        Assert.Empty(gate.Advantage);
        Assert.Equal(
            [eWarehouseResourceType.Metal, eWarehouseResourceType.None, eWarehouseResourceType.Tools],
            gate.Upgrade.Resource.GetResourceMap()
        );
        var price = new GateUpgradable.Requirements();
        gate.Unlock.Price.ForEach(part => part.AddTo(price.Currencies, price.Resources));
        Assert.Equal((100, 16777216), (Assert.Single(price.Currencies).Value, Assert.Single(price.Resources).Value));
    }

    [Theory]
    [InlineData("""{ "Type": "PlayerIdleIncome", "Value": null }""", eMissionRewardParameter.PlayerIdleIncome, -1)]
    [InlineData("""{ "Type": 3 }""", eMissionRewardParameter.BaseTicketPrice, 0)]
    [InlineData("""{ "Type": "costofitem", "Value": 2.5 }""", eMissionRewardParameter.Value, 2.5)]
    public void Factors_of_a_missions_reward(string json, eMissionRewardParameter type, float value)
    {
        var factor = JsonConvert.DeserializeObject<ItemRewardDataParameter>(json, TableText.Settings)!;
        Assert.Equal((type, value), (factor.Type, factor.Value));
    }

    [Fact]
    public void Time_is_the_cheaper_the_more_is_left()
    {
        var builders = Filled<BuildersConfig, RemoteBuildersConfig>(
            """
            [{ "Hire": { "CostPerMin": 0.035, "BuilderMultiplier": 3 },
               "SkipConfig": [{ "Time": 0, "PriceDivider": 60 }, { "Time": 3600, "PriceDivider": 120 }, { "Time": 36000, "PriceDivider": 300 }] }]
            """
        );
        Assert.Equal([50, 60, 60, 134], new float[] { 3000, 3600, 7200, 40000 }.Select(builders.CalculateSkipTimePrice));
        Assert.Equal([1, 7], new float[] { 61, 3600 }.Select(builders.CalculateRentPrice));
        var boarding = Filled<OnBoardingConfig, RemoteOnBoardingSkipData>(
            """
            [{ "BoardingSkip": [{ "Time": 600, "Divisor": 30 }, { "Time": 60, "Divisor": 20 }, { "Time": 0, "Divisor": 10 }],
               "FlightSkip": [{ "Time": 0, "Divisor": 0 }] }]
            """
        );
        Assert.Equal([24, 5, 3, 0], new float[] { 700, 100, 30, 0 }.Select(boarding.CalculateBoardingSkipCost));
        Assert.Equal((1, 5), (boarding.CalculateFlightSkipCost(0, 1), boarding.CalculateFlightSkipCost(9, 0.5f)));
    }

    [Fact]
    public void Levels_keep_the_order_of_their_rows_and_end_at_their_last_entry()
    {
        var table = Filled<AirplanesLevelConfig, RemoteAirplanesLevels>(
            """[{ "Airplane": "Airplane3", "TicketsMultiplier": [0, 1, 1.2, 1.5] }]"""
        );
        Assert.Equal(
            [eAirplaneType.Airplane3, eAirplaneType.Airplane1, eAirplaneType.Airplane2, eAirplaneType.Airplane4],
            table.AirplanesLevels.Keys.Take(4)
        );
        var levels = table.GetAirplaneLevels(eAirplaneType.Airplane3)!;
        levels.LoadSaves(new());
        Assert.Equal([0, 1, 1.2f, 1.5f], new[] { -5, 0, 1, 9 }.Select(levels.GetTicketsMultiplier));
        Assert.Equal(0, table.GetAirplaneLevels(eAirplaneType.Airplane1)!.GetTicketsMultiplier());
    }

    [Fact]
    public void A_level_without_a_row_costs_as_much_as_the_nearest()
    {
        var common = Filled<AirplanesRarityConfig, RemoteAirplanesRarity>(
                """[{ "Info": { "Ranks": [2, 3, 5], "Cargo": { "RequiredCards": [10, 15, 40] }, "Passenger": { "RequiredCards": [20, 30, 80] } } }]"""
            )
            .GetRarityByType(eRarityType.Common)!;
        Assert.Equal([20, 30, 80], new[] { 1, 4, 9 }.Select(level => common.GetRequiredCards(level).GetByClass(eAirplaneClass.Passengers)));
        Assert.Equal((new(55, 110), default), (common.GetRequiredCardsSumm(3), common.GetRequiredCardsSumm(6)));
    }

    [Theory]
    [InlineData("""[{ "Step": 2 }, { "Step": 1 }]""", 0)]
    [InlineData("""[{ "Step": 2 }, { "Step": 0, "PointsRequired": 7 }, { "Step": 1 }]""", 7)]
    public void The_festivals_road_begins_at_step_0(string json, int pointsAtFirst)
    {
        var road = Filled<BattlePassConfig, RemoteBattlePassRoadmapData>(json).BattlePassRoadmap;
        Assert.Equal([0, 1, 2], road.Keys);
        Assert.Equal(pointsAtFirst, road[0].PointsRequired);
    }

    [Fact]
    public void A_reminder_without_a_row_has_the_mean_priority()
    {
        var table = Filled<PushNotificationConfig, RemotePushNotificationData>(
            """
            [{ "Notifications": [{ "NotificationType": "FreeChestAvailable", "Priority": 10 },
               { "NotificationType": "GateBuilded", "Priority": 3 }, { "NotificationType": "GateBuilded", "Priority": 99 }] }]
            """
        );
        Assert.Equal(
            (3, 6),
            (
                table.GetNotificationPriority(ePushNotificationType.GateBuilded),
                table.GetNotificationPriority(ePushNotificationType.SafeDeposit)
            )
        );
    }

    [Fact]
    public void A_trophy_road_takes_only_its_own_airplanes_record()
    {
        var record = Read<RemoteAirplaneTrophyRoadInfo>(
            """[{ "Step": 1, "PointsRequired": 50, "RewardType": "soft" }, { "Step": 2, "PointsRequired": 20, "RewardType": "Suitcase", "RewardQuantity": 3 }]"""
        );
        AirplaneTrophyRoadInfo own = new(eAirplaneType.Airplane1),
            other = new(eAirplaneType.Airplane2);
        own.SetRemoteConfig(record);
        other.SetRemoteConfig(record);
        Assert.Equal(
            [(CurrencyType.Soft, null), (CurrencyType.Null, 3)],
            own.Rewards.Select(step => (step.CurrencyType, step.LootboxChestId))
        );
        Assert.Equal((50, 0.01), (own.MaxPoints, own.PointsRatio));
        Assert.Null(other.RewardsTable);
    }
}
