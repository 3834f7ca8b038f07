/*
 * Settles a long absence by averages: each airplane with a gate and an airport gets a round-trip
 * time, and from it trips and money. Execute adds up tickets by the minute and subtracts freighter
 * taxes by the trip, then MoveGoods shares out what the airports produced and settles the
 * warehouse. Flight counts and deliveries gather in _result, which is made new for each run and
 * goes to the missions at the end. Freighters are parked when balance and tickets cannot carry the
 * taxes of flying without a break. The net sum goes to the reward and to the missions.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.OfflineProgress.Params;
using Quillmoor.Scripts.OfflineProgress.Signals;
using static RecalculateMissionsCommand;

/// <summary>A long absence: every airplane on a route is taken to have repeated the same round trip all the time.
/// None of them moves, unless it is a freighter whose taxes the player cannot pay.</summary>
public sealed class RecalculateOfflineFormulasCommand : Command
{
    private readonly record struct Route(AirplaneData Airplane, GateUpgradable Gate, AirportUpgradable Airport);

    /// <param name="Trips">As many as the balance pays.</param>
    /// <param name="Collected">Units that its trips had room for, and the airport's store too.</param>
    /// <param name="Taxes">Of these trips.</param>
    /// <param name="PerMinute">What it would cost to fly all the time.</param>
    private readonly record struct ActiveCargoAirplane(Route Route, int Trips, long Collected, double Taxes, double PerMinute);

    /// <summary>
    /// The flight and goods steps fill it as a side effect, so it must be new before the first of
    /// them runs.
    /// </summary>
    private RecalculateFlightsResult _result = new();

    /// <summary>Whole ones.</summary>
    private int _minutes;

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public AddResourceSignal AddResourceSignal { get; set; }

    [Inject]
    public OfflineRewardSignal OfflineRewardSignal { get; set; }

    [Inject]
    public RecalculateMissionsSignal RecalculateMissionsSignal { get; set; }

    /// <summary>
    /// Read afresh at each use; FlyCargo and the parking check both run before the reward is
    /// dispatched.
    /// </summary>
    private double Balance => PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft);

    public override void Execute()
    {
        // Seconds beyond the last whole minute count for nothing in the sums: 10 min 50 s are
        // reckoned as 10 minutes.
        var time = GameScheduleModel.GetOfflineTime().Clamped;
        (_result, _minutes) = (new(), (int)time.TotalMinutes);
        // Money is counted by the minute, also for a trip that was not completed, while
        // FlyPassengers counts its passengers in whole trips.
        double tickets = _minutes * Routes(eAirplaneClass.Passengers).Sum(FlyPassengers);
        // The list is needed: FlyCargo adds to _result, and each further pass over a lazy query
        // would count the trips again.
        var freighters = Routes(eAirplaneClass.Cargo).Select(FlyCargo).ToList();
        // Falls below 0 when the taxes paid exceed the tickets; nothing here stops it at 0.
        long total = Total(tickets - freighters.Sum(freighter => freighter.Taxes));
        MoveGoods(freighters);
        // This weighs the taxes of flying all the time, not those of the trips that were paid.
        // With 100 in the balance, 500 from tickets, 700 of such taxes and a multiplier of 1, the
        // sum is -100 and all freighters are parked.
        if (Balance + Total(tickets - _minutes * freighters.Sum(freighter => freighter.PerMinute)) < 0)
            freighters.ForEach(freighter => Park(freighter.Route.Airplane));
        OfflineRewardSignal.Dispatch(
            new OfflineEarningParameters
            {
                OfflineTime = time,
                CalculatedByFormulas = true,
                EarningValue = total,
            }
        );
        RecalculateMissionsSignal.Dispatch(
            new RecalculateMissionsParams
            {
                OfflineTime = time,
                RecalculateFlightsResult = _result,
                Owed = total,
            }
        );
    }

    /// <summary>With the factor as the table writes it: the float's last digits would round a dollar up.</summary>
    private long Total(double dollars) => (long)((double)(decimal)GameScheduleModel.EarningsMultiplier * dollars).RoundUp();

    /// <summary>
    /// Runs lazily, as its caller asks for the next route. An airplane without a gate, or whose
    /// gate or airport is not found, is left out and so earns nothing and gets no entry in _result.
    /// </summary>
    private IEnumerable<Route> Routes(eAirplaneClass airplaneClass)
    {
        foreach (var airplane in FleetModel.GetAirplanesByClass(airplaneClass))
            if (
                airplane.AirplaneAirport is { IsAssignedToGate: true } route
                && GatesModel.GetGateByID(route.GateIndexInProcess) is { } gate
                && MapModel.GetAirportData(route.airportId) is { } airport
            )
                yield return new(airplane, gate, airport);
    }

    /// <summary>
    /// Whole repetitions, cut off and not rounded: 10 minutes hold one round of 400 s. A duration
    /// of 0 or less, or one that is not a number, gives 0.
    /// </summary>
    private int TimesIn(double seconds) => seconds > 0 ? (int)(_minutes * 60 / seconds) : 0;

    /// <summary>
    /// Rounded for each airplane by itself, before the sums: 100 dollars in 90 s are 66.7 a minute
    /// and count as 67.
    /// </summary>
    private static double PerMinute(double money, double seconds) => seconds > 0 ? (money * 60 / seconds).RoundUp() : 0;

    // ---- flights

    /// <returns>Dollars in a minute.</returns>
    private double FlyPassengers(Route route)
    {
        var (airplane, gate, airport) = route;
        double round = airplane.EstimateRoundTrip(gate, airport);
        int id = airplane.AirplaneId,
            seats = airplane.Seats,
            trips = TimesIn(round);
        airplane.FacilitiesInfo.UpdateSeatsVisitors(); // seats that were new at the gate have earned on these flights, too
        // After at least one whole trip, an airplane in the air is on a later flight than the one
        // the player left, and that flight counts as full.
        if (trips > 0 && airplane.Phase == eAirplaneSchedulePhase.Flight)
            airplane.Passengers.passengersCounter = seats;
        // Both ends count alike: 150 seats and 4 trips put 600 at the gate and 600 at the airport.
        _result.offlineServedPassengers[id] =
            _result.offlineDeliveredToPassengers[id] =
            _result.offlineDeliveredFromPassengers[id] =
                new(new() { [gate.ID] = seats * trips }, new() { [airport.ID] = seats * trips });
        CountTrips(route, trips).flightsToAirport[airport.ID] = trips;
        // Both sums are for one leg; the factor 2 below adds the way back. Wages fall due for
        // completed periods only, so a flight of 2.5 periods pays 2.
        double tickets = (double)airplane.GetTicketMultiplier() * airport.BaseTicketPrice * seats,
            wages = airplane.GetCrewWages() * Math.Truncate(airplane.GetAirplaneFlightTime() / AirplaneData.WagesPeriod);
        return PerMinute(2 * (tickets + airplane.GetTotalAutomatedIncome() - wages), round);
    }

    /// <summary>Each is measured against the whole balance.</summary>
    private ActiveCargoAirplane FlyCargo(Route route)
    {
        var (airplane, gate, airport) = route;
        int load = Math.Min(CargoRules.Capacity(airplane), airport.Manufacture.StorageCapacity);
        // The round is two flights with their landings, plus the handling of each unit once at the
        // gate and once at the airport.
        double tax = airplane.GetTicketMultiplier() * CargoRules.Tax(airplane, airport),
            round =
                2 * airplane.GetAirplaneFlightTime(withLanding: true)
                + (gate.GetCurrentPackageLoadingTimeAdvantage() + airport.GetCurrentPackageLoadingTimeAdvantage()) * load;
        // The tighter of money and time decides: a balance of 1000, a tax of 300 and time for 5
        // rounds give 3 trips. The tickets of this absence do not count towards the balance. With
        // a tax of 0 there are no trips.
        int trips = tax > 0 ? (int)Math.Min(Balance / tax, TimesIn(round)) : 0;
        CountTrips(route, trips);
        // The load is widened before it is multiplied, as the product may not fit an int.
        return new(route, trips, (long)load * trips, tax * trips, PerMinute(tax, round));
    }

    /// <summary>
    /// Two flights for each trip, there and back under the same airport. The record returned is the
    /// one just added, so that FlyPassengers can complete it.
    /// </summary>
    private AirplaneDestinationsOfflineFlights CountTrips(Route route, int trips)
    {
        _result.airplanesDestinationFlights.Add(
            new() { airplaneId = route.Airplane.AirplaneId, allDestinationFlights = { [route.Airport.ID] = 2 * trips } }
        );
        return _result.airplanesDestinationFlights[^1];
    }

    // ---- goods

    private void MoveGoods(List<ActiveCargoAirplane> freighters)
    {
        // Only what was produced meanwhile is shared out, and a freighter whose airport is not
        // purchased takes no part.
        var produced = MapModel.GetPurchasedAirports().ToDictionary(airport => airport, Production);
        var totals = new Dictionary<eWarehouseResourceType, int>();
        var carriers = freighters.FindAll(freighter => produced.ContainsKey(freighter.Route.Airport));
        foreach (var (route, _, collected, _, _) in carriers)
        {
            // Served in the order of the list: of 50 produced, a freighter that collects 40 leaves
            // 10 for the next, however much room that one has. The cast cannot overflow, because
            // the minimum is no larger than the int in produced.
            var (type, picked) = (route.Airport.AirportCargo.ResourceType, (int)Math.Min(collected, produced[route.Airport]));
            produced[route.Airport] -= picked; // gone for the next one
            totals[type] = totals.GetValueOrDefault(type) + picked;
            NoteDelivery(route, MapModel.GetRegionHeadquarter(0), type, picked);
        }
        foreach (var (airport, rest) in produced)
            airport.Manufacture.AddGeneratedResource(rest);
        // Only after all pickups, so that a mission can draw on what any freighter brought, and
        // before Store, which needs the totals after the drop-offs.
        carriers.ForEach(carrier => DropOff(carrier, totals));
        foreach (var (type, total) in totals.OrderBy(total => total.Key))
            Store(type, total);
    }

    /// <summary>
    /// Time divided by amount is the seconds for one unit: 4 units in 60 s make 15 s each, so 40 in
    /// 10 minutes. An amount of 0 yields none, as the quotient is then not a finite number.
    /// </summary>
    private int Production(AirportUpgradable airport) =>
        TimesIn(
            (double)airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionTime)
                / airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionAmount)
        );

    /// <summary>What its airport's mission asks for comes out of what was fetched, then out of the warehouse.</summary>
    private void DropOff(ActiveCargoAirplane carrier, Dictionary<eWarehouseResourceType, int> totals)
    {
        var (airplane, _, airport) = carrier.Route;
        var type = airport.ResourcesRequiredType;
        if (type == eWarehouseResourceType.None || airport.ResourcesToDeliverCount <= 0)
            return;
        // Earlier drop-offs have lowered the total already, maybe below 0, so the same goods are
        // not given out twice. Room counts all trips of this carrier.
        double atHand = totals.GetValueOrDefault(type) + WarehouseResourcesModel.GetResourceAmount(type),
            room = (double)carrier.Trips * CargoRules.Capacity(airplane);
        int delivered = (int)Math.Min(airport.ResourcesToDeliverCount, Math.Min(atHand, room));
        // May go below 0, which Store then takes out of the warehouse: with 10 fetched, 25 in
        // stock, 30 asked for and room for 40, 30 are delivered and -20 is left.
        totals[type] = totals.GetValueOrDefault(type) - delivered;
        airport.AirportSaveData.DeliverCargoResources(type, delivered);
        NoteDelivery(carrier.Route, airport, type, delivered);
    }

    private void NoteDelivery(Route route, AirportUpgradable to, eWarehouseResourceType type, int amount) =>
        _result.AirplaneResourceOfflineDelivery.Add(
            new(
                to.IsHeadquarter ? eAirplaneDestination.ToHeadquarter : eAirplaneDestination.ToAirport,
                route.Airplane.AirplaneId,
                type,
                amount,
                to.ID,
                route.Gate.ID
            )
        );

    private void Store(eWarehouseResourceType type, int change)
    {
        // Say 50 came home, 20 of them went on to an airport and the capacity is 25. Then change
        // is 30 and stored 25, so 25 are reported to the missions here and 25 through the
        // delivery, 50 in all.
        double stored = Math.Clamp(change, 0, WarehouseModel.GetResourceCapacity(type));
        // Missions count all that came home. Those that run meanwhile hear of what is stored from its delivery.
        WarehouseResourcesModel.TriggerResourceForMissions(type, BroughtHome(type) - stored);
        if (change < 0)
            WarehouseResourcesModel.SpendResource(type, -change);
        else if (change > 0)
            AddResourceSignal.Dispatch(new() { ResourceType = type, Amount = stored });
    }

    /// <summary>
    /// Summed from the noted deliveries, so the pickups must have been noted before. What DropOff
    /// took away again is still included.
    /// </summary>
    private long BroughtHome(eWarehouseResourceType type) =>
        _result
            .AirplaneResourceOfflineDelivery.Where(load =>
                load.Destination == eAirplaneDestination.ToHeadquarter && load.ResourceType == type
            )
            .Sum(load => (long)load.Amount);

    // ---- when the money has run out

    /// <summary>The first waits at its gate for the tax, the others queue behind. The dispatcher unloads them.</summary>
    private void Park(AirplaneData airplane)
    {
        int id = airplane.AirplaneId;
        MapModel.RemovePlaneFromAirports(id);
        airplane.AirplaneAirport.SetDestination(eAirplaneDestination.ToAirport);
        airplane.PutOnGround();
        if (!airplane.AirplaneAirport.IsAssignedToGate)
            return;
        var gate = GatesModel.Gates[airplane.AirplaneAirport.GateIndexInProcess];
        // The gate is neither ready nor serving this very airplane. The first one parked leaves it
        // at Waiting, so the next one for the same gate joins the queue.
        if (gate.GateServeStatus != eGateServeStatus.ReadyToServe && gate.CurrentServePlaneId != id)
        {
            gate.AirplanesQueue.AddAirplaneToQueue(id);
            return;
        }
        gate.AirplanesQueue.RemoveAirplaneFromQueueByID(id);
        // The old service is cleared first, so that the entry made next outlasts it.
        gate.GateClearServeInfo();
        gate.SetPlaneToServe(id);
        // At this status TryBegin, too, refuses to begin a boarding.
        gate.SetServeStatus(eGateServeStatus.Waiting);
    }
}
