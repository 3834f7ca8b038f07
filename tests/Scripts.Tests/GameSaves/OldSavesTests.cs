/*
 * Lets a game play under an old version number, takes the files it leaves, and opens them in the
 * present game to see what conversion makes of them. Written does the first half for the tests
 * here, and PlayingAgain with those files the second. The helpers ask Get for a model at the
 * moment of use, because the old game's objects are gone once the new one starts. Where a
 * conversion must happen only once, the test loops: the files of the first start feed the second.
 */
namespace Quillmoor.Scripts;

using Newtonsoft.Json.Linq;
using static Playing;
using Files = Dictionary<string, byte[]>;

public sealed class OldSavesTests
{
    private static GateUpgradable FirstGate => Get<GatesModel>().Gates[0];
    private static AirplaneData Sparrow => Get<FleetModel>()[eAirplaneType.Airplane1];

    /// <summary>What that version left behind when it had got so far.</summary>
    private static Files Written(int minorVersion, Action<Playing> play)
    {
        using var old = new PlayingAgain(version: new(1, minorVersion)) { FrameRate = 5 };
        Get<GateAssignments>().Assign(Sparrow, 0);
        play(old);
        old.SaveAll();
        // Records from before 18 carry other counter names. The renamed ones must be written after
        // SaveAll, which would otherwise put the present names back.
        if (minorVersion < 18)
        {
            RenameCounters(Get<GatesModel>().SaveKey, Get<GatesModel>().SaveModel);
            RenameCounters(Get<MapModel>().SaveKey, Get<MapModel>().SaveModel);
        }
        return old.Disk();
    }

    private static void RenameCounters(string key, object record)
    {
        // The replacement runs over the whole JSON text, so counters in nested objects are renamed
        // as well. It would also hit a value containing such a name.
        var text = JObject
            .FromObject(record)
            .ToString()
            .Replace("TotalToServeNumber", "TotalPassengersNumber")
            .Replace("CurrentServedNumber", "ServedPassengersNumber");
        Get<SavesManager>().SaveData(key, JObject.Parse(text));
    }

    [Theory]
    [InlineData(16, "gate")]
    [InlineData(17, "airport")]
    [InlineData(18, "flight")]
    [InlineData(19, "gate")]
    public void A_round_trip_goes_on_where_it_was(int version, string where)
    {
        // Looked up afresh at each call, so the same function serves the old game while it plays
        // and the new one afterwards.
        BoardingPlace Place() => where == "airport" ? Get<MapModel>().GetAirportData(8)! : FirstGate;
        var files = Written(
            version,
            old => old.Until(() => where == "flight" ? Sparrow.Phase == eAirplaneSchedulePhase.Flight : Place().ServedPassengersCount == 2)
        );
        using var game = new PlayingAgain(files) { FrameRate = 5 };
        // The old game stopped at two passengers served, so the new one must resume with 2 of 4 on
        // board and the service still active. A start from scratch would show 0.
        if (where != "flight")
            Assert.Equal((true, 4, 2), (Place().ServeIsActiveNow, Place().TotalPassengersCount, Place().ServedPassengersCount));
        game.Seconds(3600);
        // 30 to 50 flights in 3600 seconds is one every 72 to 120 seconds; a round trip stuck
        // after loading would fall far below that.
        Assert.InRange(Get<FleetModel>().CompletedFlightCount, 30, 50);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Gates_open_by_level_and_fly_to_their_own_destinations()
    {
        var files = Written(
            16,
            old =>
            {
                Get<AccountLevelModel>().SetLevel(3);
                old.Frames();
                Get<GateAssignAirportSignal>().Dispatch(new(Get<MapModel>().GetAirportData(10)!, FirstGate));
                old.Until(() => Sparrow.Phase == eAirplaneSchedulePhase.Flight);
                Get<AccountLevelModel>().SetCurrentLevelExperience(50);
            }
        );
        for (int start = 0; start < 2; start++) // killed at once, and started again: all is saved, and nothing converted twice
        {
            using var game = new PlayingAgain(files);
            var gates = Get<GatesModel>().GetPurchasedGates();
            // The old game had sent the first gate to airport 10. After conversion that gate flies
            // to 8 and the second one to 10, and the airports point back at gates 0 and 1.
            Assert.Equal([8, 10], gates.Select(gate => gate.DestinationAirportId));
            Assert.Equal([0, 1], gates.Select(gate => Get<MapModel>().GetAirportData(gate.DestinationAirportId)!.DestinationGateId));
            Assert.Equal((FleetModel.None, false), (FirstGate.CurrentServePlaneId, Sparrow.AirplaneAirport.IsAssignedToGate));
            // The 50 points of the old save are gone at the first start, hence 0. The 7 set below
            // must survive into the second start; a repeated conversion would show up as 0 again.
            Assert.Equal(start * 7, Get<AccountLevelModel>().CurrentLevelExperience);
            Assert.Empty(game.Errors);
            Get<AccountLevelModel>().SetCurrentLevelExperience(7);
            Get<AccountLevelModel>().SaveData();
            files = game.Disk();
        }
    }

    [Theory]
    [InlineData(19, 50_000, true)]
    [InlineData(19, 10, false)]
    [InlineData(20, 50_000, false)]
    public void Nothing_is_built_for_longer_than_today(int version, float left, bool isCut)
    {
        // A function and not a stored list, since it is called once in the old game and once in
        // the new, whose buildings are different objects.
        UpgradableData[] Buildings() =>
            [
                FirstGate,
                Get<MapModel>().GetAirportData(8)!,
                Get<DepositModel>().GetDepositData(),
                Get<WarehouseModel>().GetWarehouseItemsList()[0],
            ];
        FacilityData Restroom() => Sparrow.FacilitiesInfo.GetData(eFacilityType.WC, 0)!;
        var files = Written(
            version,
            _ =>
            {
                foreach (var building in Buildings())
                {
                    building.Upgrade();
                    // Set after Upgrade, so that the remaining time is the one under test and not
                    // the one the upgrade brings.
                    building.CurrentTimeBuilding = left;
                }
                Restroom().SetFacilityBuilding();
                Restroom().CurrentTimeBuilding = left;
            }
        );
        using var game = new PlayingAgain(files);
        // Up to version 19 a remaining time of 50,000 is cut to the building's present
        // UpgradeTime, while 10 is shorter and stays. From 20 on even 50,000 is kept. The
        // tolerance of 2 allows for time that runs during the start.
        Assert.All(Buildings(), building => Assert.Equal(isCut ? building.UpgradeTime : left, building.CurrentTimeBuilding, 2f));
        Assert.Equal(isCut ? 16 : left, Restroom().CurrentTimeBuilding, 2f);
    }

    [Fact]
    public void Skipped_chapters_are_paid_once_even_if_the_game_is_killed_at_once()
    {
        // The level goes straight into the record, not through SetLevel, so the old game has
        // reached level 3 with the chapters before it unplayed.
        var files = Written(18, _ => Get<AccountLevelModel>().SaveModel.CurrentLevel = 3);
        for (int start = 0; start < 2; start++)
        {
            using var game = new PlayingAgain(files);
            var missions = Get<MissionsModel>();
            Assert.Equal([1, 2], missions.MissionSave.completedChapterSequences);
            // Nine missions with 5 keys and 5 tokens each; two suitcases with 5 gems each, and 14 and 18 tokens.
            Assert.Equal(
                [45, 20 + 10, 45 + 32],
                new[] { CurrencyType.Keys, CurrencyType.Hard, CurrencyType.Token }.Select(Get<PlayerMoneyModel>().GetCurrencyAmount)
            );
            // Taken before any mission becomes active, which is the earliest kill that already
            // includes the payment. Were it paid again at the second start, there would be 90 keys
            // in place of 45.
            files = game.Disk();
            game.Until(() => missions.ActiveMissions.Count > 0);
            Assert.Equal(301, missions.ActiveMissions[0].MissionID);
            Assert.Empty(game.Errors);
        }
    }
}
