namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The soft shade below the hull: it goes with the lift-off and comes with the touch-down.</summary>
public sealed class AirplaneShadow : Component
{
    [Authored]
    private SceneObject _shadowMesh;

    [Authored]
    private Animator _shadowAnimator;

    [Inject]
    public OnSceneLoaded Load { get; set; }

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    protected override void OnStart()
    {
        Hear(Load, Adapt);
        Hear(StartTakOffAnimation, () => _shadowAnimator.Play("TakeOff"));
        Adapt(ScenesModel.CurrentScene);
    }

    private void Adapt(eSceneType scene)
    {
        _shadowMesh.IsActive = scene is not (eSceneType.GlobalMap or eSceneType.FlightPhase);
        _shadowAnimator.Play(scene == eSceneType.Landing ? "Landing" : "Idle");
    }
}

/// <summary>The sill of the front door, where bridge, stairs and loader dock.</summary>
public sealed class LandingPoint : Component
{
    [Inject]
    public AirplaneLandingPointSignal AirplaneLandingPoint { get; set; }

    protected override void OnStart() => Hear(AirplaneLandingPoint, GiveLandingPointPosition);

    public void GiveLandingPointPosition(Action<Vector3>? callback) => callback?.Invoke(Transform.Position);
}
