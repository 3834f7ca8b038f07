namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>A gate, an airport or the safe is to reach a rank.</summary>
public abstract class ARankMission : AMissionStrategy
{
    protected abstract UpgradableData Subject { get; }
    protected override bool HasTarget => Subject != null;
    protected override double? CostOfItem => Subject.GetPriceByRank(CurrencyType.Soft, MissionOptions.StartValue + 1);

    protected override int? GetCurrentValue() => Subject.CurrentRank;

    protected override void Subscribe() =>
        Listen(
            Subject.OnUpgradeStateChanged,
            (state, _) =>
            {
                if (state == eUpgradeState.Finished)
                    Recount();
            }
        );
}

/// <summary>A gate is to reach a rank.</summary>
public sealed class UpgradeGateMission : ARankMission
{
    protected override UpgradableData Subject => Gate;
    protected override object[] DescriptionArguments => [GateNumber, Target];
    protected override double? BaseTicketPrice => TicketPriceFrom(Gate);
    protected override Action? Way => Guide.ToGate(GateId);

    protected override bool ChooseTarget() => ChooseGate();
}

/// <summary>An airport is to reach a rank.</summary>
public sealed class UpgradeAirportMission : ARankMission
{
    protected override UpgradableData Subject => Airport;
    protected override object[] DescriptionArguments => [Airport.Name, Target];
    protected override string IconSubject => Airport.ShortName;
    protected override double? BaseTicketPrice => Airport.BaseTicketPrice;
    protected override Action? Way => Guide.ToAirport(AirportId);

    protected override bool ChooseTarget() => ChooseAirport();
}

/// <summary>The safe is to reach a rank.</summary>
public sealed class UpgradeSafeDepositMission : ARankMission
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    protected override UpgradableData Subject => DepositModel.GetDepositData();
    protected override Action? Way => Guide.ToDeposit();

    protected override void OnStarted() => UniqueOptions.uniqueValue = Subject.CurrentRank;
}

/// <summary>The parts of one kind of facility are to have so many upgrades together.</summary>
public abstract class AUpgradeFacilityMission : AMissionStrategy
{
    /// <summary>Those whose facilities count.</summary>
    protected abstract IEnumerable<AirplaneData> Airplanes { get; }
    protected override string IconSubject => $"{TargetFacility}";

    protected override int? GetCurrentValue() => Airplanes.SelectMany(TargetFacilitiesOf).Sum(UpgradesOf);

    /// <summary>Parts begin at rank 1. A row of seats counts one more.</summary>
    private static int UpgradesOf(FacilityData facility) =>
        facility.TotalRank - facility.Upgrades.Length + (facility.FacilityType == eFacilityType.Seats ? 1 : 0);

    protected bool NeedsUpgrade(FacilityData facility) => facility.FacilityType == TargetFacility && !facility.IsMaxRank;

    protected override void Subscribe() => RecountAfterUpgrades(FleetModel.Airplanes.SelectMany(TargetFacilitiesOf));
}

/// <summary>Upgrades of a facility, in the whole fleet.</summary>
public sealed class UpgradeFacilityAnyPlane : AUpgradeFacilityMission
{
    protected override IEnumerable<AirplaneData> Airplanes => Targets.OwnedAirplanes;
    protected override object[] DescriptionArguments => [FacilityName, Target];
    protected override Action? Way => Guide.ToAnyFacility(NeedsUpgrade);

    protected override bool ChooseTarget() => ChooseFacility();
}

/// <summary>Upgrades of a facility, in one airplane.</summary>
public sealed class UpgradeFacilityInPlane : AUpgradeFacilityMission
{
    protected override IEnumerable<AirplaneData> Airplanes => [Airplane];
    protected override bool HasTarget => Airplane != null && TargetFacilitiesOf(Airplane).Any();
    protected override object[] DescriptionArguments => [FacilityName, Target, AirplaneName];
    protected override double? CostOfItem => MissionIdleIncome;
    protected override Action? Way => Guide.ToFacility(Airplane, NeedsUpgrade);

    protected override bool ChooseTarget() => ChooseFacility() && ChooseAirplane();
}
