namespace Quillmoor.Scripts.Gates;

using System.Numerics;

/// <summary>The first look at the headquarters is at the gates that the player has: close to one, and wider with each more.
/// A window too narrow for all shows the busiest neighbours, and those whole.</summary>
public sealed class GatesOverview : Component
{
    private const float Closest = 25,
        Farthest = 43;

    /// <summary>Metres of the picture: what one gate takes from its sign to its airplane's tail, and what each further one adds.</summary>
    private static readonly Vector2 One = new(21, 44),
        Further = new(13.4f, 7.7f);

    /// <summary>From a gate's middle to that of all it takes, which lies nearer to its deck.</summary>
    private static readonly Vector3 ToDeck = new(1.6f, 0, 1.6f);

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
        int built = 1 + Array.FindLastIndex(_gates, gate => GatesModel.Gates[gate.Index].IsGatePurchased);
        if (scene != eSceneType.HeadquarterAirport || built == 0)
            return;
        int shown = built;
        while (shown > 1 && ZoomFor(shown) > Farthest)
            shown--;
        int first = Enumerable
            .Range(0, built - shown + 1)
            .MaxBy(from => GatesModel.Gates.Skip(from).Take(shown).Count(gate => gate.ServeIsActiveNow));
        IdleCameraController.LookAt((_gates[first].Middle + _gates[first + shown - 1].Middle) / 2 + ToDeck, instantly: true);
        IdleCameraController.SetCameraZoom(MathF.Max(Closest, ZoomFor(shown)), setTargetZoom: true);
    }

    private float ZoomFor(int gates)
    {
        var size = One + Further * (gates - 1);
        return MathF.Max(size.X / IdleCameraController.MainCamera.Aspect, size.Y) / 2;
    }
}
