namespace Quillmoor.Scripts;

using System.Text.RegularExpressions;
using static Playing;

public sealed class RemoteLoaderTests
{
    private static string BuiltIn(string key) =>
        File.ReadAllText(Path.Combine(ContentFolder.Find(), "balance", "DefaultConfig", key + ".json"));

    private static Dictionary<string, string> Changed(string key, string from, string to)
    {
        Assert.Contains(from, BuiltIn(key));
        return new() { [key] = BuiltIn(key).Replace(from, to) };
    }

    private static void AssertBuiltInNumbers()
    {
        var holder = Get<ConfigsHolderModel>();
        Assert.Equal([1, 2, 4, 8, 12, 16], Get<GatesModel>().Gates.Select(gate => gate.RequiredAccountLevel));
        Assert.Equal(
            (50, ePurchaseType.Purchased),
            (Get<MapModel>().GetAirportData(8)!.BaseTicketPrice, Get<MapModel>().GetAirportData(8)!.PurchaseType)
        );
        Assert.Equal(8_000_000, Get<DepositModel>().GetSoftCurrencyLimit());
        Assert.Equal(200, Get<WarehouseModel>().GetResourceCapacity(eWarehouseResourceType.Metal));
        Assert.Equal(1490, holder.GetCurrencyConfig().GetStartCurrency(CurrencyType.Soft));
        Assert.NotNull(holder.GetCurrencyConfig()[CurrencyType.Soft].Icon);
        var sparrow = holder.GetAirplaneFacilitiesConfig(eAirplaneType.Airplane1);
        Assert.Equal((4, 8), (sparrow.GetCurrentPassengerCount(), sparrow.GetTotalPassengerCount()));
        Assert.Equal(300, sparrow.GetData(eFacilityType.Seats, 2)!.GetUnlockRequirements().Currencies[CurrencyType.Soft]);
        Assert.Equal(["Seat 1", "Seat 2"], sparrow.GetData(eFacilityType.Seats, 3)!.Upgrades.Select(seat => seat.Name));
        Assert.Equal(48, holder.GetAirplaneFacilitiesConfig(eAirplaneType.Airplane14).GetTotalPassengerCount());
        Assert.Equal(
            [4, 11, 45],
            holder.GetAirplaneScheduleConfig(eAirplaneType.Airplane1)!.AirplaneSchedule.Select(point => point.RealSecondsDuration)
        );
        Assert.Equal(20, holder.GetAirplaneCargoConfig(eAirplaneType.Airplane100)!.GetPlaneCapacity(1));
        Assert.Equal(1, Get<FleetModel>().GetPurchasedAirplanesCount());
    }

    [Fact]
    public void Every_key_has_its_row_and_fills_its_table()
    {
        using var game = new Playing();
        AssertBuiltInNumbers();
        Assert.Equal(RemoteConfigsCommand.Keys().Append("Other").Order(), new RemoteLoader().Configs.Keys.Order());
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("empty")]
    [InlineData("no rows")]
    [InlineData("cut short")]
    [InlineData("wrong names")]
    [InlineData("wrong types")]
    [InlineData("nulls")]
    public void Broken_texts_give_way_to_the_built_in_ones(string fault)
    {
        using var game = new PlayingAgain(backend: RemoteConfigsCommand.Keys().ToDictionary(key => key, key => Break(BuiltIn(key), fault)));
        AssertBuiltInNumbers();
        game.Errors.Clear();
        Get<GateAssignments>().Assign(Get<FleetModel>()[eAirplaneType.Airplane1], 0);
        game.FrameRate = 5;
        game.Seconds(300);
        Assert.True(Get<FleetModel>().CompletedFlightCount >= 2);
        Assert.Empty(game.Errors);
    }

    private static string Break(string text, string fault) =>
        fault switch
        {
            "empty" => "",
            "no rows" => "[]",
            "cut short" => text[..(text.Length / 2)],
            "wrong names" => text.Replace("\":", "x\":"),
            "wrong types" => Regex.Replace(text, @""": -?[\d.e-]+", "\": [true]"),
            _ => "[null]",
        };

    [Fact]
    public void A_text_from_the_backend_counts_unless_nobody_could_play_with_it()
    {
        var backend = Changed("AirportsEnv", "\"BaseTicketPrice\": 50,", "\"BaseTicketPrice\": 51,");
        backend["GatesEnv"] = """[{ "Index": 0, "Unlock": { "AccountLevel": 9 } }]""";
        backend["AirplanesBaseInfoEnv"] = BuiltIn("AirplanesBaseInfoEnv").Replace("PurchaseType", "Purchase");
        using var game = new PlayingAgain(backend: backend);
        Assert.Equal(51, Get<MapModel>().GetAirportData(8)!.BaseTicketPrice);
        Assert.Equal(1, Get<GatesModel>().Gates[0].RequiredAccountLevel);
        Assert.Collection(game.Errors, gates => Assert.Contains("A row is missing: 1", gates), fleet => Assert.Contains("own none", fleet));
    }

    [Theory]
    [InlineData("GatesEnv")]
    [InlineData("AirportsEnv")]
    public void What_now_needs_a_higher_level_is_taken_back(string key)
    {
        Dictionary<string, byte[]> files;
        using (var before = new PlayingAgain())
        {
            Get<AccountLevelModel>().SetLevel(2);
            Get<MapModel>().OpenAirportsOfLevel();
            Get<GatesModel>().Gates[1].SetPurchased();
            Get<AccountLevelModel>().SetLevel(GatesModel.SelectDestinationLevel);
            Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
            Get<GateAssignments>().Assign(Get<FleetModel>()[eAirplaneType.Airplane1], 1);
            before.FrameRate = 5;
            before.Until(() => Get<FleetModel>()[eAirplaneType.Airplane1].Phase == eAirplaneSchedulePhase.Flight);
            Get<FleetModel>()[eAirplaneType.Airplane2].AddUnlockCards(13);
            files = before.SaveAll();
        }
        using var game = new PlayingAgain(files, backend: Changed(key, "\"AccountLevel\": 2,", "\"AccountLevel\": 9,"));
        var (gate, winnipeg, fleet) = (Get<GatesModel>().Gates[1], Get<MapModel>().GetAirportData(10)!, Get<FleetModel>());
        Assert.Equal((-1, -1), (gate.DestinationAirportId, winnipeg.DestinationGateId));
        if (key == "GatesEnv")
        {
            Assert.Equal(ePurchaseType.Locked, gate.PurchaseType);
            Assert.Empty(gate.AssignedPlanesList);
            Assert.Equal(
                (false, eAirplaneSchedulePhase.Maintenance),
                (fleet[eAirplaneType.Airplane1].AirplaneAirport.IsAssignedToGate, fleet[eAirplaneType.Airplane1].Phase)
            );
        }
        else
            Assert.Equal(ePurchaseType.Locked, winnipeg.PurchaseType);
        Assert.Equal((true, 3), (fleet[eAirplaneType.Airplane2].IsPurchased, fleet[eAirplaneType.Airplane2].GetUnlockCards()));
        Assert.Empty(game.Errors);
    }
}
