/*
 * Reports changes at the gates as analytics events, turning ids into readable names before they go
 * to Send.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    /// <summary>
    /// Slots count from 0 here and from 1 in the event, so slot 0 is sent as "1". A missing
    /// airplane becomes an empty text. The last two values are read from the models during the
    /// call, so they describe the gates as they are at that moment.
    /// </summary>
    public void AssignPlaneToGate(int gateId, int gateSlot, int? airplaneIdBefore, int? airplaneIdAfter) =>
        Send(
            EventName.gate_assign_plane,
            ("gate_id", GetGateName(gateId)),
            ("gate_slot", $"{gateSlot + 1}"),
            ("airplane_before", airplaneIdBefore is { } before ? GetAirplaneName(before) : ""),
            ("airplane_after", airplaneIdAfter is { } after ? GetAirplaneName(after) : ""),
            ("slot_access_popup", $"{GetCurrentScreen()}"),
            ("gate_all_slot_filled", !GatesModel.CanAssignNewPlane(gateId)),
            ("all_airplane_assigned", FleetModel.IsAllAirplanesAssigned())
        );

    /// <summary>
    /// A null or empty short name means no destination and is sent as an empty text, without a
    /// lookup.
    /// </summary>
    public void GateDestinationChanged(int gateId, string? beforeShort, string? afterShort) =>
        Send(
            EventName.gate_destination_changed,
            ("gate_id", GetGateName(gateId)),
            ("destination_before", string.IsNullOrEmpty(beforeShort) ? "" : GetAirportName(beforeShort)),
            ("destination_after", string.IsNullOrEmpty(afterShort) ? "" : GetAirportName(afterShort))
        );
}
