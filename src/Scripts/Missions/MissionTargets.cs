/*
 * Turns the conditions of a mission row into the gates, airports, goods, airplanes and facilities
 * it may aim at. A fixed target in the row settles the matter at once; otherwise Join asks a
 * method such as GatesOf for the set behind a condition type and merges the sets with the row's
 * operator. Airports and goods then pass through Following, which compares them with what the last
 * completed mission aimed at. The results are lazy queries over the injected models, so
 * enumerating one again later can give other targets.
 */
namespace Quillmoor.Scripts;

using Airport = eMissionAirportConditionType;
using Gate = eMissionGateConditionType;
using Resource = eMissionResourceConditionType;

/// <summary>What the player has that missions can aim at, and which of it the conditions of a row allow.</summary>
public sealed class MissionTargets
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    public IEnumerable<AirplaneData> OwnedAirplanes => FleetModel.Airplanes.Where(plane => plane.IsPurchased);
    public IEnumerable<AirplaneData> OwnedAirliners => OwnedAirplanes.Where(plane => plane.AirplaneClass == eAirplaneClass.Passengers);
    public IEnumerable<AirplaneData> OwnedFreighters => OwnedAirplanes.Where(plane => plane.AirplaneClass == eAirplaneClass.Cargo);
    public IEnumerable<GateUpgradable> OwnedGates => GatesModel.Gates.Where(gate => gate.IsGatePurchased);
    public IEnumerable<AirportUpgradable> Destinations => MapModel.GetAirportsListByRegionID(0).Where(airport => !airport.IsHeadquarter);
    public IEnumerable<AirportUpgradable> OpenDestinations =>
        Destinations.Where(airport => airport.PurchaseType == ePurchaseType.Purchased);

    /// <summary>What the chapter's last completed mission aimed at.</summary>
    private UniqueMissionOptions? Previous => MissionsModel.MissionSave.sequence?.completedMissionsList.LastOrDefault()?.Options;

    /// <summary>
    /// A fixed gate is returned even if it is not owned. Otherwise, with gates 1, 2 and 3 owned and
    /// 3 at its highest rank, the conditions AnyUnlocked and NotMax give 1, 2, 3 under OR, and 1, 2
    /// under another operator.
    /// </summary>
    public IEnumerable<int> GetGatesByCondition(MissionDuplicateConfig row) =>
        row.FixedGate is { } only ? [only.GateId] : Join(row.GateConditions, c => c.UnlockConditionType, GatesOf).Select(gate => gate.ID);

    /// <summary>
    /// AnyAndNext adds at most one gate, the first in the model's order that is up for purchase,
    /// and none if there is no such gate. A type without a case gives an empty set, which adds
    /// nothing to a union but empties an intersection.
    /// </summary>
    private IEnumerable<GateUpgradable> GatesOf(Gate type) =>
        type switch
        {
            Gate.None or Gate.AnyUnlocked => OwnedGates,
            Gate.AnyAndNext => OwnedGates.Concat(
                GatesModel.Gates.Where(gate => gate.PurchaseType == ePurchaseType.AvailableToPurchase).Take(1)
            ),
            Gate.Any => GatesModel.Gates,
            Gate.NotMax => BelowMaxOrAll(OwnedGates),
            _ => [],
        };

    /// <param name="excluded">Goods that the airport should not make itself, if the row says so.</param>
    public IEnumerable<int> GetAirportsByCondition(MissionDuplicateConfig row, eWarehouseResourceType? excluded = null)
    {
        // This return comes before the filters below, so a fixed airport ignores both the excluded
        // goods and the previous mission.
        if (row.FixedAirport is { } only)
            return [only.AirportId];
        bool Asks(Airport filter) => row.AirportConditions.Exists(c => c.UnlockConditionType == filter);
        // The last three arguments are filters, kept away from AirportsOf because their empty sets
        // would wipe out an intersection. A row that holds nothing but filters therefore starts
        // from the same airports as a row without conditions.
        var airports = Join(
            row.AirportConditions,
            c => c.UnlockConditionType,
            AirportsOf,
            Airport.SameAsPrevious,
            Airport.DifferentAsPrevious,
            Airport.NotMatchingResource
        );
        // If excluded is null, the comparison is true for every airport and none drops out.
        if (Asks(Airport.NotMatchingResource))
            airports = airports.Where(airport => airport.Manufacture.ResourceType != excluded);
        // The previous airport counts only while it is an open destination. If it is not, previous
        // is null and Following lets the candidates through unfiltered.
        int? previous = OpenDestinations.FirstOrDefault(airport => airport.ID == Previous?.AirportId)?.ID;
        return Following(airports.Select(airport => airport.ID), previous, Asks(Airport.SameAsPrevious), Asks(Airport.DifferentAsPrevious));
    }

    private IEnumerable<AirportUpgradable> AirportsOf(Airport type) =>
        type switch
        {
            Airport.None or Airport.AnyUnlocked => OpenDestinations,
            Airport.AnyAndNext => MapModel.GetNextToUnlockAirport() is { } next ? OpenDestinations.Append(next) : OpenDestinations,
            Airport.Any => Destinations,
            Airport.NotMax => BelowMaxOrAll(OpenDestinations),
            _ => [],
        };

    public IEnumerable<eWarehouseResourceType> GetResourceByCondition(MissionDuplicateConfig row)
    {
        if (row.FixedResource is { } only)
            return [only.ResourceType];
        bool Asks(Resource filter) => row.ResourceConditions.Exists(c => c.UnlockConditionType == filter);
        var goods = Join(
            row.ResourceConditions,
            c => c.UnlockConditionType,
            ResourcesOf,
            Resource.SameAsPrevious,
            Resource.DifferentAsPrevious
        );
        return Following(goods, Previous?.ResourceType, Asks(Resource.SameAsPrevious), Asks(Resource.DifferentAsPrevious));
    }

    /// <summary>
    /// Any looks at the destinations not yet bought too; the other types, the default included,
    /// stay with the open ones. Except also removes duplicates, so two airports that make the same
    /// goods yield them once.
    /// </summary>
    private IEnumerable<eWarehouseResourceType> ResourcesOf(Resource type) =>
        (type == Resource.Any ? Destinations : OpenDestinations)
            .Select(airport => airport.Manufacture.ResourceType)
            .Except([eWarehouseResourceType.None]);

    public IEnumerable<eAirplaneType> GetAirplanesByCondition(MissionDuplicateConfig row) =>
        row.FixedAirplane is { } only
            ? [only.AirplaneType]
            : Join(
                    row.AirplaneConditions,
                    c => c.UnlockConditionType,
                    type => type == eMissionAirplaneConditionType.Any ? FleetModel.Airplanes : OwnedAirplanes
                )
                .Select(plane => plane.AirplaneType);

    /// <summary>
    /// Only a fixed facility can carry an ID. The conditions choose by type alone, which is why the
    /// ID is null there.
    /// </summary>
    public IEnumerable<(eFacilityType Type, int? Id)> GetFacilitiesByCondition(MissionDuplicateConfig row) =>
        row.FixedFacility is { } only
            ? [(only.FacilityType, only.FacilityID)]
            : Join(row.FacilityConditions, c => c.UnlockConditionType, FacilitiesOf).Select(type => (type, (int?)null));

    /// <summary>
    /// AnyUnlocked demands that the facility itself is bought. For other types it is enough that
    /// its airplane is owned.
    /// </summary>
    private IEnumerable<eFacilityType> FacilitiesOf(eMissionFacilityConditionType type) =>
        OwnedAirplanes
            .SelectMany(plane => plane.Facilities)
            .Where(facility => type != eMissionFacilityConditionType.AnyUnlocked || facility.PurchaseType == ePurchaseType.Purchased)
            .Select(facility => facility.FacilityType);

    /// <summary>Each condition allows a set, and the operator joins them. Without any, the first type of the enumeration counts.</summary>
    /// <param name="filters">Types that allow nothing themselves.</param>
    private static IEnumerable<T> Join<TCondition, TType, T>(
        Conditions<TCondition> conditions,
        Func<TCondition, TType> typeOf,
        Func<TType, IEnumerable<T>> allowed,
        params TType[] filters
    )
        where TCondition : class
        where TType : struct =>
        conditions
            .Select(typeOf)
            .Except(filters)
            .DefaultIfEmpty()
            .Select(allowed)
            .Aggregate((all, set) => conditions.Operator == eUnlockConditionOperator.OR ? all.Union(set) : all.Intersect(set))
            .Distinct();

    /// <summary>
    /// With candidates 3, 5, 7 and previous 5, same leaves 5 and different leaves 3 and 7. Both
    /// together leave nothing, and so does same alone if the previous value is not among the
    /// candidates.
    /// </summary>
    private static IEnumerable<T> Following<T>(IEnumerable<T> candidates, T? previous, bool same, bool different)
        where T : struct => previous is { } last ? candidates.Where(c => c.Equals(last) ? !different : !same) : candidates;

    /// <summary>
    /// If everything is at its highest rank, the restriction is dropped, so that a mission still
    /// finds a place. An empty input stays empty.
    /// </summary>
    private static IEnumerable<T> BelowMaxOrAll<T>(IEnumerable<T> places)
        where T : UpgradableData => places.All(place => place.IsMaxRank) ? places : places.Where(place => !place.IsMaxRank);
}
