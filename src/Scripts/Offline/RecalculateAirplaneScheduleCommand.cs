/*
 * Spends the seconds of an absence on one airplane, going from Fly to Board and back until a step
 * no longer fits, the airplane has to wait or it has no gate. Recalculate puts the request and the
 * seconds into fields that the steps share, and each finished step takes its time off. Fly lands
 * the airplane and counts the flight, or writes the schedule of one still in the air. Land turns
 * the route round, so the next Board works at the other end. Report then compares the state before
 * the loop with the one reached, for analytics.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Steps one airplane through boardings and flights until the time is used up, and leaves it where the running
/// game can take over. Whoever has to wait is left as if just landed: the dispatcher queues it.</summary>
public sealed partial class RecalculateAirplaneScheduleCommand
    : RecalculateCommand<RecalculateAirplaneScheduleCommand.RecalculateAirplaneScheduleParams>
{
    public sealed class RecalculateAirplaneScheduleParams : RecalculateBaseParams
    {
        public required AirplaneData Airplane;
        public readonly RecalculateAirplaneScheduleResults Results = new();

        /// <summary>Otherwise it only finds its way home: no cargo is moved, no tax paid and no trip begun.</summary>
        public bool IsFullSimulation;
    }

    /// <summary>
    /// Set first thing in Recalculate; the airplane, its route and the results are read through it.
    /// </summary>
    private RecalculateAirplaneScheduleParams _request = null!;

    /// <summary>Seconds of the absence.</summary>
    private float _remaining;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    private AirplaneData Airplane => _request.Airplane;
    private AirplaneAirportSave Route => Airplane.AirplaneAirport;
    private RecalculateAirplaneScheduleResults Results => _request.Results;
    /// <summary>
    /// Tells which end the airplane stands at or flies from. It changes with the destination at a
    /// landing, so code that needs the flown direction must run before the switch.
    /// </summary>
    private bool IsOutbound => Route.destination == eAirplaneDestination.ToAirport;

    // The start has sent airplanes without these to the hangar.
    private GateUpgradable Gate => GatesModel.Gates[Route.GateIndexInProcess];
    private AirportUpgradable Airport => MapModel.GetAirportData(Route.airportId)!;

    protected override void Recalculate(RecalculateAirplaneScheduleParams request, float seconds)
    {
        (_request, _remaining) = (request, seconds);
        if (!Airplane.IsPurchased || !Route.IsAssignedToGate)
            return;
        // Taken before the loop, since Report needs to know how the player left the airplane.
        var step = Step;
        bool wasWaiting = IsWaiting,
            goesOn = true;
        // Board handles every status but OnWay. A false means that the time did not cover the step
        // or that the airplane has to wait.
        while (goesOn && Route.IsAssignedToGate)
            goesOn = Route.status == eAirplaneStatus.OnWay ? Fly() : Board();
        Report(step, wasWaiting);
    }

    // ---- in the air

    /// <returns>Whether it has landed.</returns>
    private bool Fly()
    {
        float cruise = Airplane.GetAirplaneFlightTime(),
            flown = FleetModel.GetFlightSpentTime(Airplane.AirplaneId);
        // The timer runs down during the landing scene, so the part of the scene that is over
        // counts as flown.
        if (Airplane.Phase == eAirplaneSchedulePhase.Landing)
            flown += FleetModel.LandingSceneTime - Airplane.AirplaneSchedule.scheduleTimer;
        // A cruise of 300 s, a landing scene of 10, 250 flown and 55 remaining give left 60 and
        // cruised 50. As 55 is less than 60, the airplane stays in the air, 5 s into its landing.
        float left = cruise + FleetModel.LandingSceneTime - flown,
            cruised = Math.Clamp(cruise - flown, 0, _remaining);
        Results.totalOfflineFlightTimeWithoutLanding += cruised;
        if (_remaining < left)
        {
            Results.currentOfflineFlightTimeWithoutLanding = cruised;
            StayInFlight(flown + _remaining, cruise);
            return false;
        }
        _remaining -= left;
        Land();
        return true;
    }

    private void StayInFlight(float flown, float cruise)
    {
        var schedule = Airplane.AirplaneSchedule;
        bool isLanding = flown >= cruise;
        // Looks for the first schedule point whose end is not yet passed. With ends at 40, 120 and
        // 300 s and 130 flown it is point 2, with 170 s on the timer; a landing keeps point 0.
        int point = 0;
        while (!isLanding && Airplane.GetAirplaneFlightWhilePhaseTime(point) < flown)
            point++;
        schedule.currentAirplaneSchedulePoint = point;
        schedule.startScheduleTimer = isLanding ? FleetModel.LandingSceneTime : Airplane.GetSchedulePhaseData(point).RealSecondsDuration;
        schedule.scheduleTimer =
            (isLanding ? cruise + FleetModel.LandingSceneTime : Airplane.GetAirplaneFlightWhilePhaseTime(point)) - flown;
        // The day clock runs in game seconds, so the real seconds flown are scaled: 130 s at a
        // scale of 2 put the start 260 before now.
        schedule.startPhaseTimeSeconds = GameScheduleModel.DayTimer.TotalSeconds - flown * GameScheduleModel.TimeScale;
        schedule.SetSchedulePhase(isLanding ? eAirplaneSchedulePhase.Landing : eAirplaneSchedulePhase.Flight);
        // A flight that was already in the air when the player left keeps its weather.
        if (Results.totalFlightsStartedOffline > 0)
            Airplane.SetWeatherType();
    }

    /// <summary>Past the status's listeners, who would report each flight as one that was played.</summary>
    private void TakeOff()
    {
        Route.status = eAirplaneStatus.OnWay;
        (Airplane.Passengers.passengersCounter, Airplane.Passengers.passengersJsons) = (Airplane.Seats, null);
        Airplane.AirplaneFacilities.ResetCurrentFlightIncomeValues();
        Airplane.FacilitiesInfo.UpdateSeatsVisitors();
        Airplane.AirplaneSchedule.SetFlightStart(GameScheduleModel.DayTimer, Airplane.GetSchedulePhaseData(0).RealSecondsDuration);
        Results.totalFlightsStartedOffline++;
    }

    private void Land()
    {
        Results.totalFlightsEndedOffline++;
        // Counted before the turn, because the direction and both ends are read from the route as
        // it was flown.
        if (_request.IsFullSimulation)
            CountFlight();
        Route.SwitchDestination();
        Airplane.PutOnGround();
    }

    private void CountFlight()
    {
        // Read before Unload, which resets the hold at the end.
        int load = Airplane.IsCargo ? Airplane.AirplaneCargoData.CargoLoaded : Airplane.Passengers.passengersCounter;
        Results.DeliveredFrom.Add(IsOutbound ? Gate : Airport, load);
        Results.DeliveredTo.Add(IsOutbound ? Airport : Gate, load);
        // Both legs count under the airport's ID, but only the way out counts in flightsToAirport:
        // a round trip to airport 7 gives 2 and 1.
        Count(Results.Flights.allDestinationFlights);
        if (IsOutbound)
            Count(Results.Flights.flightsToAirport);
        Unload(atHome: !IsOutbound);

        void Count(Dictionary<int, int> flights) => flights[Route.airportId] = flights.GetValueOrDefault(Route.airportId) + 1;
    }

    /// <summary>Between two flights: the next is reported when its boarding begins.</summary>
    private bool IsWaiting => Airplane.Phase == eAirplaneSchedulePhase.Maintenance;

    private (eAirplaneSchedulePhase, int) Step => (Airplane.Phase, Airplane.AirplaneSchedule.currentAirplaneSchedulePoint);

    /// <summary>Only the first flight of an absence is reported, and the one that is under way.</summary>
    private void Report((eAirplaneSchedulePhase, int) stepBefore, bool wasWaiting)
    {
        int id = Airplane.AirplaneId;
        bool hasLanded = Results.totalFlightsEndedOffline > 0;
        // The first landing completes the flight that the player left under way. If the airplane
        // was waiting then, the flight that landed had no start reported, so there is nothing to
        // complete.
        if (hasLanded && !wasWaiting)
            AnalyticsModel.CompleteLevel(id, animationLandingSkip: false);
        if (!Route.IsAssignedToGate || IsWaiting)
            return;
        bool isAnotherFlight = hasLanded || wasWaiting;
        if (isAnotherFlight)
            AnalyticsModel.StartLevel(Airplane.AirplaneClass.GetLevelType(), id, Route.GateIndexInProcess);
        // A flight that was left under way is resumed only if its phase or schedule point has
        // changed.
        if (isAnotherFlight || stepBefore != Step)
            AnalyticsModel.ResumeStep(id);
    }
}
