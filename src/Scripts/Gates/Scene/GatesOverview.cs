namespace Quillmoor.Scripts.Gates;

/// <summary>The first look at the headquarters is at the gates that the player has: close to one, and wider with each more.</summary>
public sealed class GatesOverview : Component
{
    private const float ZoomOfOne = 27,
        ZoomPerGate = 4;

    [GetComponentInChildren(true)]
    private AirportGate[] _gates = [];

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    protected override void OnWake() => Hear(OnSceneLoaded, Look);

    private void Look(eSceneType scene)
    {
        var built = Array.FindAll(_gates, gate => GatesModel.Gates[gate.Index].IsGatePurchased);
        if (scene != eSceneType.HeadquarterAirport || built.Length == 0)
            return;
        IdleCameraController.LookAt((built[0].Middle + built[^1].Middle) / 2, instantly: true);
        IdleCameraController.SetCameraZoom(
            MathF.Min(IdleCameraController.GetBaseZoomValue(), ZoomOfOne + ZoomPerGate * (built.Length - 1)),
            setTargetZoom: true
        );
    }
}
