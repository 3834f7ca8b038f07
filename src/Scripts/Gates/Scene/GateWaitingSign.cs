namespace Quillmoor.Scripts.Gates;

/// <summary>Stands on the empty stand of a gate that lacks an airplane or a destination, and says which.</summary>
public sealed class GateWaitingSign : Component
{
    [Authored]
    private AirportGate _gate;

    [Authored]
    private SceneObject _needsAirplane,
        _needsDestination;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnLateFrame()
    {
        var gate = GatesModel.Gates[_gate.Index];
        bool isIdle = gate is { IsGatePurchased: true, ServeIsActiveNow: false } && !TutorialsManager.IsRunning;
        _needsDestination.IsActive = isIdle && gate.DestinationAirportId < 0;
        _needsAirplane.IsActive = isIdle && gate.DestinationAirportId >= 0 && gate.GetAssignedPlanesCount() == 0;
    }
}
