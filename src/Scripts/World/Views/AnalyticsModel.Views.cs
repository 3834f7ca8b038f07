namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    /// <summary>The player has sped up the use of a facility.</summary>
    public void SpeedUp(int airplaneId, (eFacilityType Type, int? Index) itemFacility) =>
        SpeedUp(GetRunId(airplaneId), GetStepId(airplaneId, StepOf(airplaneId)), GetFacilityName(itemFacility.Type, itemFacility.Index));

    public void SpeedUp(string runId, string stepId, string facility) =>
        Send(EventName.speed_up, ("run_id", runId), ("step_id", stepId), ("production_line", facility));
}
