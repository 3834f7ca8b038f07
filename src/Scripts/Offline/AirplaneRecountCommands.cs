namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Brings the wages in a flight's account up to date. It takes no money.</summary>
public sealed class RecalculateAirplaneCrewCommand : Command
{
    public sealed class RecalculateAirplaneCrewParams : RecalculateBaseParams
    {
        public required AirplaneData Airplane;

        /// <summary>The part of the time that belongs to the flight that is still under way.</summary>
        public TimeSpan CurrentflightTime;
        public int TotalFlightsEndedOffline;
    }

    [Inject]
    public RecalculateBaseParams Params { get; set; }

    public override void Execute()
    {
        if (Params is not RecalculateAirplaneCrewParams { Airplane: { IsPurchased: true } airplane, OfflineTime.Ticks: not 0 } request)
            return;
        var account = airplane.AirplaneFacilities;
        bool isSameFlight = request.TotalFlightsEndedOffline < 1;
        double seconds = isSameFlight
            ? account.currentFlightWagesTimer + request.OfflineTime.TotalSeconds
            : request.CurrentflightTime.TotalSeconds;
        account.currentFlightWages =
            (isSameFlight ? account.currentFlightWages : 0)
            + Math.Truncate(airplane.GetCrewWages()) * Math.Truncate(seconds / AirplaneData.WagesPeriod);
        account.currentFlightWagesTimer = (float)(seconds % AirplaneData.WagesPeriod);
    }
}

/// <summary>Constructions in airplanes have gone on while the player was away.</summary>
public sealed class RecalculateAirplanesBuildingDataCommand : Command
{
    public sealed class RecalculateAirplanesBuildingDataParams : RecalculateBaseParams;

    [Inject]
    public RecalculateBaseParams Params { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public override void Execute()
    {
        if (Params is not RecalculateAirplanesBuildingDataParams { OfflineTime.Ticks: not 0 })
            return;
        foreach (var facility in FleetModel.GetPurchasedAirplanes().SelectMany(airplane => airplane.FacilitiesInfo.Facilities))
            facility.BuildingTick((float)Params.OfflineTime.TotalSeconds);
    }
}
