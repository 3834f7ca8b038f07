namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>Goods are to be moved. While it runs, an airport notes that it waits for them.</summary>
public abstract class ACargoMission : AMissionStrategy
{
    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    protected override bool HasTarget => Airport != null && ResourceType != eWarehouseResourceType.None;
    protected override object[] DescriptionArguments => [Target, ResourceType.GetLocale(), Airport.Name];
    protected override string IconSubject => $"{ResourceType}";

    /// <summary>The airport that produces the goods and leaves the player least to see to before they come.</summary>
    protected AirportUpgradable? Maker =>
        Targets
            .Destinations.Where(airport => airport.Manufacture.ResourceType == ResourceType)
            .MinBy(airport =>
                (
                    WhyUnserved(airport, eAirplaneClass.Cargo) != null,
                    GatesModel.GetGateByID(airport.DestinationGateId) == null,
                    airport.PurchaseType != ePurchaseType.Purchased
                )
            );

    protected override double GetTargetValue() =>
        Times((double)(decimal)WarehouseResourcesModel.GetResourceMultiplier(ResourceType) * Math.Max(1, Targets.OwnedFreighters.Count()));

    protected override void OnStarted() => Airport.SetRequiredResource(MissionID, ResourceType, Target);

    public override void CompleteMission()
    {
        base.CompleteMission();
        Airport.AirportSaveData.ResetCargoDelivery(MissionID);
    }
}

/// <summary>Goods are to come into the warehouse, whether or not it has room for them.</summary>
public sealed class GatherResourceToHQMission : ACargoMission
{
    protected override Action? Way => Maker is { } maker ? Guide.ToAirport(maker.ID) : null;
    public override string? Obstacle => Maker is { } maker ? WhyUnserved(maker, eAirplaneClass.Cargo) : null;

    protected override bool ChooseTarget()
    {
        UniqueOptions.AirportId = MapModel.GetRegionHeadquarter(0)!.ID;
        return ChooseResource();
    }

    protected override void Subscribe() =>
        Listen(WarehouseResourcesModel.OnResourceMission, (resource, amount) => Count(resource == ResourceType ? amount : 0));
}

/// <summary>Goods are to be flown from home to one airport.</summary>
public sealed class DeliverResourceToAirportMission : ACargoMission
{
    protected override Action? Way => Guide.ToAirport(AirportId);
    public override string? Obstacle => WhyUnserved(Airport, eAirplaneClass.Cargo) ?? WhyNothingToLoad();

    public override MissionRequirementAirports GetMissionRequiredAirports() => new(true, [AirportId]);

    protected override bool ChooseTarget() => ChooseResource() && ChooseAirport(excluded: ResourceType);

    /// <summary>The airport keeps the count: two of them could disagree after a stop, and freighters would fetch no more.</summary>
    protected override int? GetCurrentValue() => Airport.GetMissionResourcesDeliveredCount(MissionID);

    protected override void Subscribe() => Listen(Airport.OnResourcesDeliveredFromHQ, (_, _) => Recount());

    private string? WhyNothingToLoad() =>
        WarehouseResourcesModel.GetResourceAmount(ResourceType) >= 1
        || AirplanesAt(GatesModel.GetGateByID(Airport.DestinationGateId)!).Any(airplane => LoadOf(airplane) > 0)
        || Maker is not { } maker
            ? null
            : LocalizationModel.GetLocale("Missions/NO_GOODS", maker.Name);

    private int LoadOf(AirplaneData airplane) =>
        airplane.AirplaneCargoData.ResourceType == ResourceType ? airplane.AirplaneCargoData.CargoLoaded : 0;

    public override void CompleteMission()
    {
        bool wasAwaited = Airport.GetMissionResourcesRequiredCount(MissionID) > 0;
        base.CompleteMission();
        if (wasAwaited)
            ReturnLoadInProgress();
    }

    /// <summary>What is just being loaded for the airport is no longer needed there.</summary>
    private void ReturnLoadInProgress()
    {
        if (
            GatesModel.GetGateByID(Airport.DestinationGateId) is not { ServeIsActiveNow: true } gate
            || FleetModel.GetAirplane(gate.CurrentServePlaneId) is not { } airplane
            || LoadOf(airplane) is not (> 0 and var load)
        )
            return;
        airplane.AirplaneCargoData.CargoLoaded = 0;
        WarehouseResourcesModel.TriggerResourceForMissions(ResourceType, load);
        WarehouseResourcesModel.AddResource(ResourceType, load);
    }
}
