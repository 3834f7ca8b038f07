namespace Quillmoor.Scripts.Missions.MissionStrategy.Api;

// What a mission aims at: drawing it, and finding it again.
public abstract partial class AMissionStrategy
{
    /// <summary>Missions of the event have no conditions: they choose among all that the player has.</summary>
    private static readonly MissionDuplicateConfig NoConditions = new(eMissionType.None, 0, 0, new());

    [Inject]
    public MissionTargets Targets { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    protected MissionDuplicateConfig Conditions => MissionConfig ?? NoConditions;

    // Old saves kept each of these ids in the one unique value.
    public int GateId => UniqueOptions.GateId ?? UniqueOptions.uniqueValue;
    public int AirportId => UniqueOptions.AirportId ?? UniqueOptions.uniqueValue;
    public eAirplaneType AirplaneType => UniqueOptions.AirplaneType ?? (eAirplaneType)UniqueOptions.uniqueValue;
    public eFacilityType TargetFacility => UniqueOptions.FacilityType ?? eFacilityType.NONE;
    public eWarehouseResourceType ResourceType => UniqueOptions.ResourceType ?? eWarehouseResourceType.None;

    // Kinds that use these say in HasTarget that they exist.
    protected GateUpgradable Gate => GatesModel.GetGateByID(GateId)!;
    protected AirportUpgradable Airport => MapModel.GetAirportData(AirportId)!;
    protected AirplaneData Airplane => FleetModel.GetAirplane(AirplaneType)!;
    protected string AirplaneName => FleetModel.GetAirplaneConfig(AirplaneType)!.AirplaneName;

    /// <summary>The texts have their own word for "gate".</summary>
    protected int GateNumber => GateId + 1;
    protected string FacilityName => TargetFacility.GetLocale();

    protected bool ChooseGate() => (UniqueOptions.GateId = Draw(Targets.GetGatesByCondition(Conditions))) != null;

    protected bool ChooseAirport(eWarehouseResourceType? excluded = null) =>
        (UniqueOptions.AirportId = Draw(Targets.GetAirportsByCondition(Conditions, excluded))) != null;

    protected bool ChooseResource() => (UniqueOptions.ResourceType = Draw(Targets.GetResourceByCondition(Conditions))) != null;

    protected bool ChooseAirplane() =>
        (UniqueOptions.AirplaneType = Targets.GetAirplanesByCondition(Conditions).Cast<eAirplaneType?>().FirstOrDefault()) != null;

    protected bool ChooseFacility() =>
        (UniqueOptions.FacilityType = Targets.GetFacilitiesByCondition(Conditions).FirstOrDefault().Type) != eFacilityType.NONE;

    protected static T? Draw<T>(IEnumerable<T> candidates)
        where T : struct => candidates.ToList() is { Count: > 0 } all ? Game.Current.Chance.Of(all) : null;

    /// <summary>The row's parameter, so many times, within the bounds of the kind.</summary>
    protected double Times(double count) => GetClampedTargetValueByMinMax((double)(decimal)ParameterX * count);

    protected IEnumerable<FacilityData> TargetFacilitiesOf(AirplaneData airplane) =>
        airplane.Facilities.Where(facility => facility.FacilityType == TargetFacility);

    protected double? TicketPriceFrom(GateUpgradable? gate) =>
        gate == null ? null : MapModel.GetAirportData(gate.DestinationAirportId)?.BaseTicketPrice;

    /// <summary>Of all airplanes, so that one that comes later counts as well.</summary>
    protected void ListenToLandings(Action<AirplaneData> landed)
    {
        foreach (var airplane in FleetModel.Airplanes)
            Listen(airplane.OnFlightEnd, landed);
    }

    /// <summary>Listens to the parts themselves, whoever upgrades them. A new airplane brings its facilities along.</summary>
    protected void RecountAfterUpgrades(IEnumerable<FacilityData> facilities)
    {
        foreach (var part in facilities.SelectMany(facility => facility.Upgrades))
            Listen(part.OnUpgraded, _ => Recount());
        foreach (var airplane in FleetModel.Airplanes)
            Listen(airplane.OnPurchasedStatusChanged, _ => Recount());
    }

    /// <summary>When a flight ends, the airplane has already turned round: one that arrived abroad is bound for home.</summary>
    protected bool HasLandedAtAirport(AirplaneData airplane) =>
        ServesAirport(airplane) && airplane.AirplaneAirport.destination == eAirplaneDestination.ToHeadquarter;

    protected bool ServesAirport(AirplaneData airplane) => airplane.AirplaneAirport.airportId == AirportId;
}

/// <summary>A mission about one airport, which airplanes have to fly to.</summary>
public abstract class AAirportFlightsMission : AMissionStrategy
{
    protected override bool HasTarget => Airport != null;
    protected override object[] DescriptionArguments => [Target, Airport.Name];
    protected override Action? Way => Guide.ToAirport(AirportId);
    public override string? Obstacle => WhyUnserved(Airport, eAirplaneClass.Passengers);

    protected override bool ChooseTarget() => ChooseAirport();

    public override MissionRequirementAirports GetMissionRequiredAirports() => new(true, [AirportId]);
}
