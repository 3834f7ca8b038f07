namespace Quillmoor.Scripts;

/// <summary>Plays the arrival, and tells the airplane's parts when the wheels touch. The schedule says when it is over.</summary>
public sealed class TakeInController : Component
{
    [Authored]
    private AirportRunway _airportRunway;

    [Authored]
    private TakeInCameraController _cameraController;

    [Inject]
    public AirplaneTakeInOffStartedSignal AirplaneTakeInOffStartedSignal { get; set; }

    [Inject]
    public StopTakeInAnimation StopTakeInAnimation { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override void OnStart()
    {
        _airportRunway.SetLandingEnvironmentType(FleetModel.SelectedAirplaneType.GetPlaneClass());
        _airportRunway.ShowTakeInAnimation(null, CompleteLanding);
        _cameraController.ShowShakeAnimation();
        AirplaneTakeInOffStartedSignal.Dispatch();
    }

    public void CompleteLanding() => StopTakeInAnimation.Dispatch();
}

/// <summary>The camera beside the runway trembles more and more until the wheels are down.</summary>
public sealed class TakeInCameraController : Component
{
    [Authored]
    private Transform _cameraTransform;

    public void ShowShakeAnimation() =>
        _cameraTransform.ShakePosition(3.5f, new(1.25f, 1.25f, 0), vibrato: 4, fadeOut: false).With(Ease.InCirc);
}
