namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>A gate is to be built.</summary>
public sealed class BuildGateMission : AMissionStrategy
{
    protected override bool HasTarget => Gate != null;
    protected override object[] DescriptionArguments => [GateNumber];
    protected override double? CostOfItem => Gate.GetUnlockRequirements().Currencies.GetValueOrDefault(CurrencyType.Soft);
    protected override double? BaseTicketPrice => TicketPriceFrom(Gate);
    protected override Action? Way => Guide.ToGate(GateId);

    protected override bool ChooseTarget() => ChooseGate();

    protected override double GetTargetValue() => 1;

    protected override int? GetCurrentValue() => Gate.IsGatePurchased ? 1 : 0;

    protected override void Subscribe() => Listen(Gate.OnPurchaseType, (_, _) => Recount());
}

/// <summary>The nearest airport that can be opened is to be opened.</summary>
public sealed class UnlockAirportMission : AMissionStrategy
{
    protected override bool HasTarget => Airport != null;
    protected override object[] DescriptionArguments => [Airport.Name];
    protected override string IconSubject => Airport.ShortName;
    protected override double? CostOfItem => Airport.GetUnlockRequirements().Currencies.GetValueOrDefault(CurrencyType.Soft);
    protected override double? BaseTicketPrice => Airport.BaseTicketPrice;
    protected override Action? Way => Guide.ToAirport(AirportId);

    protected override bool ChooseTarget() => (UniqueOptions.AirportId = MapModel.GetNextToUnlockAirport()?.ID) != null;

    protected override double GetTargetValue() => 1;

    protected override int? GetCurrentValue() => Airport.PurchaseType == ePurchaseType.Purchased ? 1 : 0;

    protected override void Subscribe() => Listen(Airport.OnPurchaseType, _ => Recount());
}

/// <summary>One facility of an airplane is to be installed, or so many of its kind.</summary>
public sealed class BuildFacilityInPlaneMission : AMissionStrategy
{
    /// <summary>Those that count.</summary>
    private IEnumerable<FacilityData> Facilities =>
        TargetFacilitiesOf(Airplane).Where(facility => (UniqueOptions.FacilityID ?? facility.Index) == facility.Index);

    protected override bool HasTarget => Airplane != null && Facilities.Any();
    protected override object[] DescriptionArguments =>
        [UniqueOptions.FacilityID == null ? FacilityName : Facilities.First().Name, AirplaneName];
    protected override string IconSubject => $"{TargetFacility}";
    protected override double? CostOfItem => Facilities.First().GetUnlockRequirements().Currencies.GetValueOrDefault(CurrencyType.Soft);
    protected override Action? Way =>
        Guide.ToFacility(
            Airplane,
            facility =>
                facility.FacilityType == TargetFacility
                && facility.PurchaseType != ePurchaseType.Purchased
                && facility.Index <= (UniqueOptions.FacilityID ?? int.MaxValue)
        );

    protected override bool ChooseTarget()
    {
        UniqueOptions.FacilityID = Conditions.FixedFacility?.FacilityID;
        return ChooseFacility() && ChooseAirplane();
    }

    protected override double GetTargetValue() => UniqueOptions.FacilityID == null ? ParameterX : 1;

    protected override int? GetCurrentValue() => Facilities.Count(facility => facility.PurchaseType == ePurchaseType.Purchased);

    protected override void Subscribe()
    {
        foreach (var facility in Facilities)
            Listen(facility.OnFacilityStateChanged, _ => Recount());
    }
}
