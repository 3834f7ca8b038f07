namespace Quillmoor.Scripts.Gates;

/// <summary>The times that screens show about an airplane on its round trip.</summary>
public sealed class TripClock
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CalculateAirplaneFlightDataSignal CalculateAirplaneFlightDataSignal { get; set; }

    /// <summary>Where its present leg begins: its gate on the way out, its airport on the way home.</summary>
    public BoardingPlace? PlaceOf(AirplaneData airplane) =>
        airplane.AirplaneAirport is { destination: eAirplaneDestination.ToAirport } route
            ? GatesModel.GetGateByID(route.GateIndexInProcess)
            : MapModel.GetAirportData(airplane.AirplaneAirport.airportId);

    /// <summary>Seconds left and share done of its boarding or its flight; none while it waits or lands.</summary>
    public (float Left, float Progress)? Of(AirplaneData airplane)
    {
        var status = airplane.AirplaneAirport.status;
        if (status == eAirplaneStatus.Boarding && PlaceOf(airplane) is { ServeIsActiveNow: true } place)
            return (MathF.Max(0, place.LeftServiceTime), place.OnBoardingTimeSlider());
        if (status != eAirplaneStatus.OnWay || !airplane.CanSkipFlight())
            return null;
        float whole = FleetModel.GetFlightDuration(airplane.AirplaneId),
            spent = Math.Clamp(FleetModel.GetFlightSpentTime(airplane.AirplaneId), 0, whole);
        return (whole - spent, whole > 0 ? spent / whole : 1);
    }

    /// <summary>Seconds until it is home and free.</summary>
    public float UntilReturn(AirplaneData airplane)
    {
        var times = new AirplaneFlightTimeData(airplane.AirplaneType);
        CalculateAirplaneFlightDataSignal.Dispatch(times);
        return MathF.Max(0, times.TimeLeftBeforeRuturn);
    }
}
