/*
 * Turns facilities, crew and upgrade items into the names and numbers that analytics events carry,
 * and reports when a facility breaks or is whole again. The helper methods look up an item name
 * and decide whether a number goes with it. BreakFacility and RepairFacility take their label from
 * GetFacilityName, and BreakdownFacilityEntity calls them.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public static partial class AnalyticsHelper
{
    /// <summary>"wc_1", "food_cart".</summary>
    public static string GetFacilityName(eFacilityType type, int? index) => GetItemName(type.GetItemName(), NumberOf(type, index));

    /// <summary>
    /// The same pair that GetFacilityName joins into one text, for callers that need name and
    /// number apart.
    /// </summary>
    public static (ItemName, int?) GetItemNameFromFacilityType(eFacilityType type, int? index) =>
        (type.GetItemName(), NumberOf(type, index));

    /// <summary>
    /// The position passes through unchanged, without the filter of NumberOf.
    /// </summary>
    public static (ItemName, int?) GetItemNameFromCrewType(eFacilityType type, int? position) => (type.GetCrewItemName(), position);

    /// <summary>
    /// A seat keeps its index; the terminals get 0 or 1 from their side, whatever index is passed.
    /// With the rest, an index is dropped.
    /// </summary>
    public static (ItemName, int?) GetItemNameFromFacilityItem(eUpgradeItem item, int? index) =>
        (
            item.GetItemName(),
            item switch
            {
                eUpgradeItem.Seat => index,
                eUpgradeItem.PaymentTerminalLeft => 0,
                eUpgradeItem.PaymentTerminalRight => 1,
                _ => null,
            }
        );

    /// <summary>What an airplane has only once goes without a number.</summary>
    private static int? NumberOf(eFacilityType type, int? index) =>
        type
            is eFacilityType.FoodCart
                or eFacilityType.DrinksCart
                or eFacilityType.EnergyGenerator
                or eFacilityType.DutyFree
                or eFacilityType.Casino
                or eFacilityType.Spa
            ? null
            : index;
}

public sealed partial class AnalyticsModel
{
    public void BreakFacility(int airplaneId, (eFacilityType Type, int? Index) facility) =>
        Send(
            EventName.production_line_break,
            ("run_id", GetRunId(airplaneId)),
            ("production_line", GetFacilityName(facility.Type, facility.Index))
        );

    public void RepairFacility(int airplaneId, (eFacilityType Type, int? Index) facility) =>
        Send(
            EventName.production_line_repair,
            ("run_id", GetRunId(airplaneId)),
            ("production_line", GetFacilityName(facility.Type, facility.Index)),
            ("airplane", GetAirplaneName(airplaneId))
        );
}
