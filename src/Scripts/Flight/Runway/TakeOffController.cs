namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Sets the take-off scene for the class of the shown airplane.</summary>
public sealed class TakeOffController : Component
{
    /// <summary>All of them begin inactive.</summary>
    [Authored]
    private ATakeOffStrategy[] _takeOffStrategies = [];

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Authored]
    public AirportRunway AirportRunway { get; private set; }

    [Authored]
    public TakeOffCameraController CameraController { get; private set; }

    protected override void OnWake()
    {
        foreach (var strategy in _takeOffStrategies)
        {
            strategy.Init(this);
            if (!strategy.Object.IsActive)
                continue;
            Log.Warning($"Take Off Strategy should be disabled on Awake [{strategy.Name} | {strategy.GetType().Name}]");
            strategy.Object.IsActive = false;
        }
    }

    protected override void OnStart()
    {
        var planeClass = FleetModel.GetSelectedAirplane()?.AirplaneClass ?? eAirplaneClass.Passengers;
        AirportRunway.SetLandingEnvironmentType(planeClass);
        foreach (var strategy in _takeOffStrategies)
            strategy.Object.IsActive = strategy.PlaneClass == planeClass;
    }
}

/// <summary>Leads the camera during a departure: back until the whole airplane is seen, then down, trembling.</summary>
public sealed class TakeOffCameraController : Component
{
    private const float TiltSeconds = 5,
        ShakeSeconds = 2.5f;

    [Authored]
    private Vector3 _focus = new(-2, 10, 10),
        _tilt = new(30, 0, 0);

    [Authored]
    private float _cameraOrthoSize = 68;

    /// <summary>How much wider the view is for each metre from the airplane's middle to its door.</summary>
    [Authored]
    private float _sizePerMetre;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public AirplaneDoor Door { get; set; }

    private Transform Rig => IdleCameraController.Transform;

    protected override void OnWake() => Hear(LoadScene, _ => LetGo());

    public void SetCameraToAnimationMode() => IdleCameraController.SetCameraToAnimationMode(true);

    public void ShowMoveCameraToPlaneAnimation() =>
        Door.Locate(this, sill => IdleCameraController.Focus(_focus, _cameraOrthoSize + _sizePerMetre * sill.Z, Arrive));

    /// <summary>The camera belongs to the game, and may arrive when this scene is gone.</summary>
    private void Arrive()
    {
        if (this.Alive() != null)
            Run(Shake());
    }

    private IEnumerator<Wait> Shake()
    {
        SetCameraToAnimationMode();
        yield return Wait.Seconds(0.1f);
        Rig.RotateLocalTo(_tilt, TiltSeconds);
        Rig.ShakePosition(ShakeSeconds, new(0.7f, 0, 0.7f), vibrato: 8, fadeOut: false).With(Ease.OutFlash);
    }

    private void LetGo()
    {
        StopRoutines();
        Game.Current.Tweens.Kill(Rig);
        IdleCameraController.ResetFocus();
        IdleCameraController.SetCameraToAnimationMode(false);
    }
}
