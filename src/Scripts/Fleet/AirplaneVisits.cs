namespace Quillmoor.Scripts;

/// <summary>The way from a window into an airplane.</summary>
public sealed class AirplaneVisits
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public SwitchAirplane SwitchAirplane { get; set; }

    [Inject]
    public CheckAirplaneDownloadedSignal CheckAirplaneDownloadedSignal { get; set; }

    /// <summary>Nothing happens while its art is not on the device.</summary>
    /// <param name="leave">Closes the popup from which the player sets out.</param>
    public void GoAboard(AirplaneData airplane, Action? leave = null)
    {
        VibrationModel.TriggerSoftImpact();
        CheckAirplaneDownloadedSignal.Dispatch(
            new() { Airplane = airplane.AirplaneType, OnSuccess = _ => Switch(airplane.AirplaneId, leave) }
        );
    }

    private void Switch(int airplaneId, Action? leave)
    {
        if (FleetModel.SelectedAirplaneId != airplaneId)
            AnalyticsModel.SwapScene(airplaneId);
        leave?.Invoke();
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
        SwitchAirplane.Dispatch(airplaneId);
    }
}
