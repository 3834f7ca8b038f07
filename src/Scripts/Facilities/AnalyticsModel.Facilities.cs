namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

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
