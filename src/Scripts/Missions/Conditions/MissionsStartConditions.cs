/*
 * Judges by the kind of mission whether the player owns what it takes: gates, destinations,
 * freighters or earning facilities. Milestones pass before the table is consulted; other kinds
 * need an arm in CanMissionStart, or DefaultCondition turns them down.
 */
namespace Quillmoor.Scripts;

using static eMissionType;

/// <summary>Whether a mission of a kind could be finished with what the player has now.</summary>
public sealed class MissionsStartConditions
{
    [Inject]
    public MissionTargets Targets { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    /// <summary>Milestones may always begin: the player is to work towards them.</summary>
    public static bool SkipConditions(eMissionType type) => type.GetMissionLogicType() == eMissionLogicType.Milestone;

    /// <summary>
    /// The arms differ in small ways: selling tickets needs any gate, while flights with a
    /// destination need a gate with at least one slot left to assign. Facility income needs both an
    /// income other than 0 and an airliner with a facility that Earns accepts.
    /// </summary>
    public bool CanMissionStart(eMissionType type) =>
        SkipConditions(type)
        || type switch
        {
            CollectMoney
            or MakeFlights
            or SendPassengersInPlane
            or SendPassengersUsingPlane
            or BoostServiceInPlane
            or SendPassengersUsingRarityPlanes => true,
            SellTicketsToDestination => Targets.OwnedGates.Any() && Targets.OpenDestinations.Any(),
            MakeFlightsWithDestination => Targets.OwnedGates.Any(gate => gate.AvailableToAssignSlotsCount > 0)
                && Targets.OpenDestinations.Any(),
            BringPassengersFromAirport or SendPassengersToAirport => Targets.OpenDestinations.Any(),
            GatherResourceToHQ or DeliverResourceToAirport => CargoModel.IsCargoUnlocked() && Targets.OwnedFreighters.Any(),
            MakeFlightsFromGate => Targets.OwnedGates.Any(),
            CollectFacilityIncomeAnyPlane => IncomeModel.TotalIncomePerMinute != 0
                && Targets.OwnedAirliners.SelectMany(plane => plane.Facilities).Any(Earns),
            _ => DefaultCondition(type),
        };

    /// <summary>
    /// A cockpit does not count, even when purchased.
    /// </summary>
    private static bool Earns(FacilityData facility) =>
        facility is { PurchaseType: ePurchaseType.Purchased, FacilityType: not eFacilityType.Cockpit };

    /// <summary>
    /// A new kind that is not a milestone stays barred, with an error in the log, until it has its
    /// own arm.
    /// </summary>
    private static bool DefaultCondition(eMissionType type)
    {
        Log.Error($"Need to add conditions for {type} mission");
        return false;
    }
}
