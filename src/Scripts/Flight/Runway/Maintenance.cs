/*
 * Shows the maintenance time left, read anew each frame from the schedule model, and loads the
 * hangar under its container; the two components work independently.
 */
namespace Quillmoor.Scripts;

using Assets.Quillmoor.Scripts.RemoteConfigs.Airplane.BaseInfo;
using Quillmoor.Scripts.Common;

/// <summary>Counts down the maintenance, while there is something to count.</summary>
public sealed class MaintenanceView : Component
{
    [Authored]
    private Label _maintenanceTime;

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected override void OnFrame()
    {
        // Outside maintenance the label keeps its last text and visibility.
        if (AirplaneFlightScheduleModel.CurrentSchedulePhase != eAirplaneSchedulePhase.Maintenance)
            return;
        float left = AirplaneFlightScheduleModel.ScheduleTimer;
        _maintenanceTime.Object.IsActive = left > 0;
        if (left > 0)
            _maintenanceTime.Text = left.ToHumanTimeFormat();
    }
}

/// <summary>Brings the hangar; one size holds every airplane.</summary>
public sealed class HangarContainer : Component
{
    /// <summary>
    /// The enum member's name becomes part of the path, Hangars/Small, so renaming it changes what
    /// is loaded.
    /// </summary>
    protected override void OnStart() => ResourceHelper.GetSceneObject($"Hangars/{eAirplaneSizeType.Small}", Transform);
}
