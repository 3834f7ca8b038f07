namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>Any flights, so many for each airplane.</summary>
public sealed class MakeFlightsMission : AMissionStrategy
{
    protected override string Format => Target == 1 ? LocalizationModel.GetLocale("Missions/ONE_FLIGHT") : base.Format;
    protected override Action? Way => Guide.ToFlights();
    protected override bool OffersWay => false;

    protected override double GetTargetValue() => Times(Targets.OwnedAirplanes.Count());

    protected override void Subscribe() => ListenToLandings(_ => Count(1));
}

/// <summary>Flights to one airport.</summary>
public sealed class MakeFlightsWithDestinationMission : AAirportFlightsMission
{
    protected override double GetTargetValue() => Times(Targets.OwnedAirplanes.Count());

    protected override void Subscribe() => ListenToLandings(airplane => Count(HasLandedAtAirport(airplane) ? 1 : 0));
}

/// <summary>Flights of one gate's airplanes, out and home.</summary>
public sealed class MakeFlightsFromGateMission : AMissionStrategy
{
    protected override bool HasTarget => Gate != null;
    protected override object[] DescriptionArguments => [Target, GateNumber];
    protected override Action? Way => Guide.ToGate(GateId);
    public override string? Obstacle =>
        Gate.DestinationAirportId < 0 ? LocalizationModel.GetLocale("Gates/UIKEY_GATE_ASSIGN_WINDOW_NODESTINATION", Gate.Name) : null;

    protected override bool ChooseTarget() => ChooseGate();

    protected override double GetTargetValue() => Times(Gate.AvailableToAssignSlotsCount);

    protected override void Subscribe() =>
        ListenToLandings(airplane => Count(airplane.AirplaneAirport.GateIndexInProcess == GateId ? 1 : 0));
}
