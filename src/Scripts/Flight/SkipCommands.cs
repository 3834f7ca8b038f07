namespace Quillmoor.Scripts;

/// <summary>Where an airplane is served: at a gate, or far away.</summary>
public enum eAirportType
{
    Headquarter = 0,
    Airport = 1,
}

/// <summary>Ends the service at the gate of this index, or the airport of this id. Whoever dispatches it has paid.</summary>
public sealed class SkipBoardingTimeSignal : Signal<int, eAirportType>;

/// <summary>Lets an airplane land. Whoever dispatches it has paid.</summary>
public sealed class SkipFlightSignal : Signal<eAirplaneType>;

/// <summary>Brings at once what the rest of a service would have brought.</summary>
public sealed class SkipBoardingTimeCommand : Command
{
    [Inject]
    public int Id { get; set; }

    [Inject]
    public eAirportType LocationType { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    public override void Execute()
    {
        if (LocationType == eAirportType.Headquarter && GatesModel.GetGateByID(Id) is { ServeIsActiveNow: true } gate)
            Skip(gate);
        if (LocationType == eAirportType.Airport && MapModel.GetAirportData(Id) is { ServeIsActiveNow: true } airport)
            Skip(airport);
    }

    private void Skip(GateUpgradable gate)
    {
        if (FleetModel.GetAirplane(gate.CurrentServePlaneId) is not { } airplane)
            return;
        int rest = Math.Max(0, airplane.Seats - gate.ServedPassengersCount);
        if (airplane.IsCargo)
            TopUp(airplane);
        else
            AddCurrencySignal.Dispatch(new(CurrencyType.Soft, (double)GatesModel.GetTicketsPrice(airplane, gate) * rest));
        gate.SetSkipOnBoardingPassengers(rest);
        FinishGateServeSignal.Dispatch(Id, true);
    }

    /// <summary>Airports pay for all their passengers at the end.</summary>
    private void TopUp(AirplaneData freighter)
    {
        int count = CargoRules.LoadAtGate(freighter) - freighter.AirplaneCargoData.CargoLoaded;
        CargoRules.LoadFromWarehouse(freighter, count);
        AnalyticsModel.CargoToppedUp(freighter, count);
    }

    private void Skip(AirportUpgradable airport)
    {
        if (FleetModel.GetAirplane(airport.CurrentServePlaneId) is not { } airplane)
            return;
        airport.SetSkipOnBoardingPassengers(Math.Max(0, airplane.Seats - airport.ServedPassengersCount));
        if (airplane.IsCargo)
            CargoRules.LoadFromAirport(
                airplane,
                airport,
                CargoRules.LoadAtAirport(airplane, airport) - airplane.AirplaneCargoData.CargoLoaded
            );
        FinishAirportServeSignal.Dispatch(Id, true);
    }
}

/// <summary>The airplane lands, and earns what the rest of its flight would have brought.</summary>
public sealed class SkipFlightCommand : Command
{
    [Inject]
    public eAirplaneType AirplaneType { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    public override void Execute()
    {
        if (FleetModel.GetAirplane(AirplaneType) is not { } airplane || !airplane.CanSkipFlight())
            return;
        float rest = FleetModel.GetFlightDuration(airplane.AirplaneId) - FleetModel.GetFlightSpentTime(airplane.AirplaneId);
        airplane.TimeTickBackgroundManualIncome(GameScheduleModel.DayTimer, rest);
        var schedule = airplane.AirplaneSchedule;
        schedule.currentAirplaneSchedulePoint = airplane.GetSchedule(-1).Length;
        schedule.scheduleTimer = schedule.startScheduleTimer = FleetModel.LandingSceneTime;
        schedule.skipFlight = true;
        schedule.SetSchedulePhase(eAirplaneSchedulePhase.Landing, true);
    }
}
