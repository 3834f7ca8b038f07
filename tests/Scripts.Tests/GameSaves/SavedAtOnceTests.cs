/*
 * Performs a list of deeds one after another in a single game and checks that what a deed changes
 * is on disk without a further save. For each deed it compares three states of the files: fully
 * saved before, as the disk stands right after, and fully saved after that. GrowRich comes first,
 * to make the deeds affordable and to stop the clock, so that differences stem from the deed
 * alone.
 */
namespace Quillmoor.Scripts.GameSaves;

using Quillmoor.Scripts.Models;
using static Hub;
using static Playing;
using Files = Dictionary<string, byte[]>;

/// <summary>After a kill nobody has paid for what he did not get, or lacks what his deed has counted for.</summary>
public sealed class SavedAtOnceTests : IDisposable
{
    private readonly PlayingAgain _play = new() { FrameRate = 10 };

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Everything_that_a_deed_changes_is_saved_in_its_frame()
    {
        GrowRich();
        var (gate, airport, airplane) = (Gate(1), DestinationOf(Gate()), Own(eAirplaneType.Airplane1));
        var (orders, stores) = (Get<FacilityOrders>(), Get<WarehouseModel>());
        var room = airplane.Facilities.First(facility => facility.PurchaseType == ePurchaseType.AvailableToPurchase);
        (string Name, Action Deed)[] deeds =
        [
            ("build a gate", () => Assert.True(AllGates.StartGateBuilding(gate))),
            ("open it", () => Complete(gate)),
            ("raise its level", () => Assert.True(AllGates.StartLevelUpgrade(gate))),
            ("raise an airport's level", () => Assert.True(Map.StartLevelUpgrade(airport))),
            ("enlarge a store", () => Assert.True(stores.TryUpgrade(stores.GetWarehouseItemsList().First()))),
            ("enlarge the safe", () => Assert.True(Get<DepositModel>().TryUpgrade())),
            ("build a room", () => Assert.True(orders.Build(room))),
            ("open the room", () => Complete(room)),
            ("improve the room", () => Assert.True(orders.Upgrade(room, 0))),
            ("raise an airplane's level", () => Get<AirplaneUpgradeSignal>().Dispatch(airplane.AirplaneType)),
            ("give it a gate", () => Get<GateAssignPlaneSignal>().Dispatch(new(airplane.AirplaneId, gate.ID))),
            ("hire a builder", () => Builders.HireRentalBuilder(3600)),
            ("switch the music off", () => Get<GameSettingsModel>().SetMusicEnable(false)),
        ];
        var forgotten = new List<string>();
        foreach (var (name, deed) in deeds)
        {
            // Flushes whatever is still unsaved, so that it is not put down to the next deed.
            var before = _play.SaveAll();
            _play.Do(deed);
            // A tuple is evaluated from left to right: the disk must be read before SaveAll, or
            // the forgotten changes would already be in it.
            var (atOnce, all) = (_play.Disk(), _play.SaveAll());
            // Guards against an empty proof: a deed that had no effect would otherwise pass as
            // perfectly saved.
            Assert.True(Changed(before, all).Any(), $"To {name} changes nothing.");
            // A file that SaveAll still had to alter was not up to date when the deed was done.
            // Names are gathered across the deeds, so one run reports the lot.
            forgotten.AddRange(Changed(atOnce, all).Select(file => $"{name}: {file}"));
        }
        Assert.True(forgotten.Count == 0, $"Saved only later:\n{string.Join('\n', forgotten)}");
        Assert.Empty(_play.Errors);
    }

    /// <summary>And time stands still, or it would change something as well.</summary>
    private void GrowRich()
    {
        ReachLevel(30);
        Fleet.MaxCardsForAllAirplanes();
        foreach (var currency in (CurrencyType[])[CurrencyType.Soft, CurrencyType.Hard, CurrencyType.Token])
            Money.AddCurrency(currency, 1e9);
        Stock.InitResourcesData();
        foreach (var goods in Enum.GetValues<eWarehouseResourceType>())
            Stock.AddResource(goods, 1e6);
        // Gives the consequences of the new wealth time to play out; it has to come before the
        // pause, which stops the clock.
        _play.Seconds(2);
        Get<GameSettingsModel>().PauseGame(true, this);
    }

    /// <summary>
    /// A file missing before counts as empty and so as changed once it has content. One that has
    /// disappeared afterwards is not reported.
    /// </summary>
    private static IEnumerable<string> Changed(Files before, Files after) =>
        after.Where(file => !before.GetValueOrDefault(file.Key, []).SequenceEqual(file.Value)).Select(file => file.Key);

    /// <summary>
    /// Ends construction without waiting: the remaining time is set to zero before Finish is
    /// called, and the assertion makes sure that the work really was completed.
    /// </summary>
    private static void Complete(IBuilderUser work)
    {
        work.CurrentTimeBuilding = 0;
        Finish(work);
        Assert.Equal(ePurchaseType.Purchased, work.PurchaseType);
    }
}
