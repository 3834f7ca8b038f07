namespace Quillmoor.Scripts;

using static Hub;

/// <summary>The whole fleet at all gates.</summary>
public sealed class BusyAirlineTests : HubTests
{
    private const int Minutes = 20;

    private static void OpenEverything()
    {
        ReachLevel(40);
        foreach (var (gate, airport) in AllGates.GetGatesList().Zip(Map.GetPurchasedAirports()))
        {
            gate.SetPurchased();
            foreach (int rank in Enumerable.Range(1, gate.Ranks))
                gate.SetAvailableToAssignSlots(rank);
            Playing.Get<GateAssignAirportSignal>().Dispatch(new(airport, gate));
        }
        foreach (var (i, airplane) in Fleet.Airplanes.Index())
            Assign(airplane.AirplaneType, i % AllGates.GetGatesList().Count);
    }

    [Theory]
    [InlineData(1)]
    public void Whatever_is_ordered_each_airplane_is_in_one_place_and_all_money_is_told(int seed)
    {
        OpenEverything();
        var chance = new Random(seed);
        double told = Dollars;
        Money.OnAddCurrency.Add((currency, amount) => told += currency == CurrencyType.Soft ? amount : 0);
        Money.OnSpendCurrency.Add((currency, _, amount) => told -= currency == CurrencyType.Soft ? amount : 0);

        for (int second = 0; second < Minutes * 60; second++)
        {
            Order(chance);
            Play.Seconds(1);
            foreach (var airplane in Fleet.Airplanes)
                AssertOnePlace(airplane);
            Assert.DoesNotContain(AllGates.GetGatesList(), gate => gate.AssignedPlanesList.Count > gate.AvailableToAssignSlotsCount);
            Assert.Equal(told, Dollars, 0.01);
        }

        AssertNobodyIsStuck();
    }

    private static void Order(Random chance)
    {
        T Any<T>(IEnumerable<T> all) => all.ElementAt(chance.Next(all.Count()));
        var (airplane, gate, airport, way) = (
            Any(Fleet.Airplanes),
            Any(AllGates.GetGatesList()),
            Any(Map.GetPurchasedAirports()),
            Any(Enum.GetValues<eDismissType>())
        );
        Action[] orders =
        [
            () => Assign(airplane.AirplaneType, gate.ID),
            () => Assign(airplane.AirplaneType, gate.ID),
            () => Playing.Get<GateReassignPlaneSignal>().Dispatch(new(airplane.AirplaneId, gate.ID), way),
            () => Playing.Get<GateDismissPlaneSignal>().Dispatch(airplane.AirplaneType, way),
            () => Playing.Get<GateCancelPlaneSignal>().Dispatch(airplane.AirplaneId, gate),
            () => Playing.Get<GateAssignAirportSignal>().Dispatch(new(airport, gate)),
            () => Playing.Get<SkipBoardingTimeSignal>().Dispatch(gate.ID, eAirportType.Headquarter),
            () => Playing.Get<SkipBoardingTimeSignal>().Dispatch(airport.ID, eAirportType.Airport),
            () => Playing.Get<SkipFlightSignal>().Dispatch(airplane.AirplaneType),
            () => airport.SetRequiredResource(1, Any(Enum.GetValues<eWarehouseResourceType>()), chance.Next(50)),
            () => AllGates.StartLevelUpgrade(gate),
            () => AllGates.StartRankUpgrade(gate),
            () => Map.StartLevelUpgrade(airport),
            () => Playing.Get<DepositModel>().TryUpgrade(),
            () => Finish(Any(Playing.Get<BuildTargets>().All.Where(work => work is not FacilityData))),
        ];
        Any(orders)();
    }

    private static void AssertOnePlace(AirplaneData airplane)
    {
        var (id, route) = (airplane.AirplaneId, airplane.AirplaneAirport);
        BoardingPlace[] places = [.. AllGates.GetGatesList(), .. Map.AirportsList];
        int found = places.Sum(place => (place.CurrentServePlaneId == id ? 1 : 0) + (place.AirplanesQueue.IsAirplaneInQueue(id) ? 1 : 0));
        bool hasJustLanded = route.status == eAirplaneStatus.ReadyToBoarding;
        Assert.Equal(route.IsAssignedToGate && route.status != eAirplaneStatus.OnWay && !hasJustLanded ? 1 : 0, found);
        int slots = route.assignStatus switch
        {
            eAirplaneAssignGateStatus.NotAssigned => 0,
            eAirplaneAssignGateStatus.AssignedToAnotherGate => 2,
            _ => 1,
        };
        Assert.Equal(slots, AllGates.GetGatesList().Count(gate => gate.IsPlaneAssignToGate(id)));
        Assert.True(airplane.AirplaneCargoData.CargoLoaded >= 0);
    }

    /// <summary>Left alone and able to pay, everybody who has somewhere to go gets on.</summary>
    private void AssertNobodyIsStuck()
    {
        var waiting = Fleet
            .Airplanes.Where(airplane =>
                airplane.AirplaneAirport is { IsAssignedToGate: true } route
                && route.status != eAirplaneStatus.OnWay
                && AllGates.CheckAssignAirport(route.GateIndexInProcess)
            )
            .ToList();
        Dollars = 1e12;
        Play.Until(() =>
        {
            waiting.RemoveAll(airplane => airplane.AirplaneAirport.status == eAirplaneStatus.OnWay);
            return waiting.Count == 0;
        });
    }

    [Fact]
    public void Ticks_leave_no_garbage_but_the_new_texts_of_reports_and_of_the_HUD()
    {
        FullFleet.Open();
        Dollars = Playing.Get<DepositModel>().GetSoftCurrencyLimit() / 4;
        var missions = FullFleet.RunCashMissions(3);
        var filter = Log.Filter;
        Log.Filter = LogLevel.Info; // as in the program
        Play.Game.Data.WritesOnlyAtRest = true;
        Ticks(minutes: 20); // whatever is made once
        var ticks = Ticks(minutes: 10);
        Log.Filter = filter;

        long[] payments = [.. ticks.Where(tick => tick.HasPaid).Select(tick => tick.Bytes).Order()];
        Assert.True(payments.Length > 500 && missions[0].MissionOptions.CurrentValue > 0);
        Assert.Equal(0, payments[payments.Length * 3 / 4]);
        Assert.InRange(ticks.Average(tick => tick.Bytes), 0, 64);
    }

    private (long Bytes, bool HasPaid)[] Ticks(int minutes)
    {
        var schedule = Play.Game.Scenes.Kept.Find<GameScheduleView>()!;
        schedule.Enabled = false;
        var ticks = new (long, bool)[minutes * 60 * Play.FrameRate];
        foreach (ref var tick in ticks.AsSpan())
        {
            Play.Frames();
            var (dollars, bytes) = (Dollars, GC.GetAllocatedBytesForCurrentThread());
            schedule.UpdateTick();
            tick = (GC.GetAllocatedBytesForCurrentThread() - bytes, Dollars > dollars);
        }
        return ticks;
    }
}
