namespace Quillmoor.Scripts;

/// <summary>What gates, airports and the dispatcher ask of an airplane on its round trip.</summary>
public static class RoundTrip
{
    /// <summary>At the headquarters, with nobody and nothing aboard.</summary>
    public static bool IsWaitingAtHome(this AirplaneData airplane) =>
        airplane.AirplaneAirport
            is {
                destination: eAirplaneDestination.ToAirport,
                status: eAirplaneStatus.ReadyToBoarding or eAirplaneStatus.InQueueToBoarding
            };

    /// <summary>Not while it lands: the flight's income has been counted by then. To be asked before a skip is paid for.</summary>
    public static bool CanSkipFlight(this AirplaneData airplane) =>
        airplane.AirplaneSchedule.currentSchedulePhase == eAirplaneSchedulePhase.Flight;

    public static bool GetsSeatsWhileBoarding(this AirplaneData airplane, FacilityUpgradeInfo change, eAirplaneDestination leg) =>
        change is { FacilityType: eFacilityType.Seats, PurchaseType: ePurchaseType.Purchased }
        && airplane.AirplaneAirport.status == eAirplaneStatus.Boarding
        && airplane.AirplaneAirport.destination == leg;

    public static void Depart(this AirplaneData airplane)
    {
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.OnWay);
        airplane.SaveData();
    }

    /// <summary>Ready for the leg that its destination names, without a landing that anybody hears of. At home, a change
    /// of gate that was waiting for it takes place.</summary>
    public static void PutOnGround(this AirplaneData airplane)
    {
        var (route, schedule) = (airplane.AirplaneAirport, airplane.AirplaneSchedule);
        var before = route.assignStatus;
        (schedule.currentAirplaneSchedulePoint, schedule.scheduleTimer, airplane.Passengers.passengersCounter) = (0, 0, 0);
        airplane.AirplaneFacilities.ResetManualIncome();
        route.SetStatus(eAirplaneStatus.ReadyToBoarding);
        if (route.assignStatus != before)
            airplane.AirplaneStatusChanged(route.assignStatus);
    }

    /// <summary>Seconds of a round trip with passengers, as estimates reckon it: without walks, waits and landings.</summary>
    public static double EstimateRoundTrip(this AirplaneData airplane, GateUpgradable gate, AirportUpgradable airport) =>
        (gate.GetCurrentBoardingTimeAdvantage() + airport.GetCurrentBoardingTimeAdvantage()) * (double)airplane.Seats
        + 2.0 * airplane.GetAirplaneFlightTime();
}
