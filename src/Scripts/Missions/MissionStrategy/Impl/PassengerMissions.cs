namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>Passengers are to board at home for one airport.</summary>
public sealed class SellTicketsToDestinationMission : AAirportFlightsMission
{
    protected override double? BaseTicketPrice => Airport.BaseTicketPrice;
    protected override Action? Way =>
        Airport.DestinationStatus.DestinationState == eDestinationState.Active ? Guide.ToGate(Airport.DestinationGateId) : null;

    public override MissionRequirementAirports GetMissionRequiredAirports() => new();

    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Select(airplane => airplane.Seats).DefaultIfEmpty().Max());

    protected override void Subscribe() =>
        Listen(
            GatesModel.OnGateServed,
            served =>
            {
                if (served.DestinationID == AirportId && served.PlaneType.GetPlaneClass() == eAirplaneClass.Passengers)
                    Count(served.PassengersServed);
            }
        );
}

/// <summary>Passengers are to be flown to one airport.</summary>
public sealed class SendPassengersToAirportMission : AAirportFlightsMission
{
    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Count());

    protected override void Subscribe() =>
        ListenToLandings(airplane => Count(HasLandedAtAirport(airplane) ? airplane.Passengers.passengersCounter : 0));
}

/// <summary>Passengers are to be flown home from one airport.</summary>
public sealed class BringPassengersFromAirportMission : AAirportFlightsMission
{
    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Count());

    protected override void Subscribe() =>
        ListenToLandings(airplane =>
            Count(ServesAirport(airplane) && !HasLandedAtAirport(airplane) ? airplane.Passengers.passengersCounter : 0)
        );
}

/// <summary>Passengers are to be flown by certain airplanes, wherever to.</summary>
public abstract class ASendPassengersMission : AMissionStrategy
{
    /// <summary>Whether this airplane's passengers count.</summary>
    public abstract bool Counts(AirplaneData airplane);

    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Count(Counts));

    protected override void Subscribe() =>
        ListenToLandings(airplane => Count(Counts(airplane) ? airplane.Passengers.passengersCounter : 0));

    protected bool ChooseValue(IEnumerable<int> values)
    {
        int? drawn = Draw(values);
        UniqueOptions.uniqueValue = drawn ?? 0;
        return drawn != null;
    }
}

/// <summary>By airplanes of a level or above: one that rises meanwhile goes on counting.</summary>
public sealed class SendPassengersInRankPlaneMission : ASendPassengersMission
{
    private int RankValue => UniqueOptions.uniqueValue;
    protected override object[] DescriptionArguments => [Target, RankValue];
    protected override Action? Way => Guide.ToCollection(_ => false);

    public override bool Counts(AirplaneData airplane) => airplane.Level >= RankValue;

    protected override bool ChooseTarget() => ChooseValue(Targets.OwnedAirliners.Select(airplane => airplane.Level));

    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Count(airplane => airplane.Level == RankValue));
}

/// <summary>By airplanes of one rarity.</summary>
public sealed class SendPassengersUsingPlaneRarityMission : ASendPassengersMission
{
    private eRarityType AirplaneRarity => (eRarityType)UniqueOptions.uniqueValue;
    protected override object[] DescriptionArguments =>
        [Target, LocalizationModel.GetLocale("Common/UIKEY_COMMON_" + $"{AirplaneRarity}".ToUpperInvariant())];
    protected override double? MissionParamY => (int)AirplaneRarity;
    protected override Action? Way =>
        Targets.OwnedGates.FirstOrDefault(gate => AirplanesAt(gate).Any(Counts)) is { } gate
            ? Guide.ToGate(gate.ID)
            : Guide.ToCollection(Counts);

    public override bool Counts(AirplaneData airplane) => RarityOf(airplane) == AirplaneRarity;

    protected override bool ChooseTarget() => ChooseValue(Targets.OwnedAirliners.Select(airplane => (int)RarityOf(airplane)).Distinct());

    private eRarityType RarityOf(AirplaneData airplane) => AirplaneStarsModel.GetPlaneRarity(airplane.AirplaneType);
}

/// <summary>By one airplane: the largest of the busiest gate.</summary>
public sealed class SendPassengersUsingPlaneMission : ASendPassengersMission
{
    private GateUpgradable? BusiestGate => Targets.OwnedGates.Reverse().MaxBy(gate => gate.GetAssignedPlanesCount());
    protected override bool HasTarget => Airplane != null;
    protected override object[] DescriptionArguments => [Target, AirplaneName];
    protected override double? MissionParamY => (int)AirplaneType;
    protected override double? BaseTicketPrice => TicketPriceFrom(BusiestGate);
    protected override Action? Way =>
        Guide.ToGate(
            (Targets.OwnedGates.FirstOrDefault(gate => gate.IsPlaneAssignToGate((int)AirplaneType)) ?? Targets.OwnedGates.First()).ID
        );

    public override bool Counts(AirplaneData airplane) => airplane.AirplaneType == AirplaneType;

    protected override double GetTargetValue() => Times(Airplane.Seats);

    protected override bool ChooseTarget()
    {
        var atGate = Targets.OwnedAirliners.Where(airplane => BusiestGate?.IsPlaneAssignToGate((int)airplane.AirplaneType) == true);
        UniqueOptions.AirplaneType = (atGate.Any() ? atGate : Targets.OwnedAirliners).MaxBy(airplane => airplane.Seats)?.AirplaneType;
        return UniqueOptions.AirplaneType != null;
    }
}
