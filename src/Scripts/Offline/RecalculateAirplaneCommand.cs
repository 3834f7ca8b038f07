/*
 * Replays absences airplane by airplane through signals. RecalculateAirplaneCommand dispatches the
 * schedule first, because its results feed the rest: Gather files them by airplane id in the
 * shared RecalculateFlightsResult, and BookCabin passes the flight times on to income, crew and
 * breakdowns. RecalculateReassignedAirplanesCommand runs the same schedule step for airplanes with
 * a pending change of route and keeps no results.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;
using Quillmoor.Scripts.OfflineProgress.Signals;
using static RecalculateAirplaneCrewCommand;
using static RecalculateAirplaneManualIncomeCommand;
using static RecalculateAirplaneScheduleCommand;

/// <summary>One airplane's short absence: its round trips, then the books of its cabin.</summary>
public sealed class RecalculateAirplaneCommand : RecalculateCommand<RecalculateAirplaneCommand.RecalculateAirplaneParams>
{
    public sealed class RecalculateAirplaneParams : RecalculateBaseParams
    {
        public required AirplaneData Airplane;
        public required RecalculateFlightsResult FlightsResult;
    }

    [Inject]
    public RecalculateAirplaneScheduleSignal RecalculateAirplaneScheduleSignal { get; set; }

    [Inject]
    public RecalculateAirplaneManualIncomeSignal RecalculateAirplaneManualIncomeSignal { get; set; }

    [Inject]
    public RecalculateAirplaneCrewSignal RecalculateAirplaneCrewSignal { get; set; }

    [Inject]
    public RecalculateFacilitiesBreakdownsSignal RecalculateFacilitiesBreakdownsSignal { get; set; }

    protected override void Recalculate(RecalculateAirplaneParams request, float seconds)
    {
        // The request carries the answer back: steps.Results is read right after the dispatch, so
        // the schedule must be finished when Dispatch returns.
        var steps = new RecalculateAirplaneScheduleParams
        {
            OfflineTime = request.OfflineTime,
            Airplane = request.Airplane,
            IsFullSimulation = true,
        };
        RecalculateAirplaneScheduleSignal.Dispatch(steps);
        Gather(request.FlightsResult, request.Airplane.AirplaneId, steps.Results);
        if (!request.Airplane.IsCargo)
            BookCabin(request.Airplane, steps.Results);
    }

    /// <summary>
    /// The maps hold one entry per airplane, which a second run would replace, while deliveries are
    /// appended and would double. An airplane without an ended flight adds no flight entry.
    /// </summary>
    private static void Gather(RecalculateFlightsResult all, int id, RecalculateAirplaneScheduleResults one)
    {
        (all.offlineServedPassengers[id], all.offlineDeliveredToPassengers[id], all.offlineDeliveredFromPassengers[id]) = (
            one.Served,
            one.DeliveredTo,
            one.DeliveredFrom
        );
        all.AirplaneResourceOfflineDelivery.AddRange(one.resourceOfflineDeliveries);
        one.Flights.airplaneId = id;
        if (one.Flights.allDestinationFlights.Count > 0)
            all.airplanesDestinationFlights.Add(one.Flights);
    }

    /// <summary>
    /// OfflineTime differs by receiver. After two flights of 600 s and 200 s of a third, income
    /// gets 200 with 1400 as TotalFlightTime, crew gets 1400 with 200 as CurrentflightTime, and
    /// breakdowns get 1400.
    /// </summary>
    private void BookCabin(AirplaneData airplane, RecalculateAirplaneScheduleResults results)
    {
        TimeSpan total = TimeSpan.FromSeconds(results.totalOfflineFlightTimeWithoutLanding),
            current = TimeSpan.FromSeconds(results.currentOfflineFlightTimeWithoutLanding);
        // If a flight began meanwhile, the present one is new, and income left from the flight
        // before it is dropped.
        RecalculateAirplaneManualIncomeSignal.Dispatch(
            new RecalculateAirplaneManualIncomeParams
            {
                Airplane = airplane,
                OfflineTime = current,
                TotalFlightTime = total,
                ResetPreviousFlight = results.totalFlightsStartedOffline > 0,
            }
        );
        RecalculateAirplaneCrewSignal.Dispatch(
            new RecalculateAirplaneCrewParams
            {
                Airplane = airplane,
                OfflineTime = total,
                CurrentflightTime = current,
                TotalFlightsEndedOffline = results.totalFlightsEndedOffline,
            }
        );
        // Follows the income, which passes over broken facilities and so still sees them as they
        // were before this step.
        RecalculateFacilitiesBreakdownsSignal.Dispatch(
            new RecalculateFacilitiesBreakdownsParams { Airplane = airplane, OfflineTime = total }
        );
    }
}

/// <summary>Before the formulas: airplanes that were to change their gate or their airport fly home and do so.</summary>
public sealed class RecalculateReassignedAirplanesCommand
    : RecalculateCommand<RecalculateReassignedAirplanesCommand.RecalculateReassignedAirplanesParams>
{
    public sealed class RecalculateReassignedAirplanesParams : RecalculateBaseParams;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public RecalculateAirplaneScheduleSignal RecalculateAirplaneScheduleSignal { get; set; }

    protected override void Recalculate(RecalculateReassignedAirplanesParams request, float seconds)
    {
        // Freighters go first. Sorting reads the fleet once, but IsChangingRoute is asked just
        // before each airplane's turn, after the schedules of those ahead have run, and can see
        // what they changed.
        foreach (var airplane in FleetModel.Airplanes.OrderByDescending(airplane => airplane.IsCargo).Where(IsChangingRoute))
            RecalculateAirplaneScheduleSignal.Dispatch(
                new RecalculateAirplaneScheduleParams { OfflineTime = request.OfflineTime, Airplane = airplane }
            );
    }

    /// <summary>
    /// A change already in process counts, and so does a gate whose destination differs, such as a
    /// gate to airport 7 with a route to 4. CheckAssignAirport is asked before the gate list is
    /// indexed.
    /// </summary>
    private bool IsChangingRoute(AirplaneData airplane) =>
        airplane.AirplaneAirport is { IsAssignedToGate: true } route
        && (
            route.PlaneInProcessOfChangingGate
            || (
                GatesModel.CheckAssignAirport(route.assignedGateIndex)
                && GatesModel.Gates[route.assignedGateIndex].DestinationAirportId != route.airportId
            )
        );
}
