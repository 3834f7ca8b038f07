/*
 * Plays a guest's visit as one coroutine, driven by the state of VipPassengerModel. Execute loops
 * while a guest is expected or out: Arrive drives the car in and tells the model he has got out,
 * Guest.OnLoad keeps him busy until his offer is over, and Leave drives him off. The copies of car
 * and guest are reused for later visits. VipLimousineCar supplies the door's movement.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Brings the famous guest to the headquarters in his limousine, and takes him away again.</summary>
public sealed class VipPassengerSpawner : Component
{
    private const float DriveSeconds = 5,
        StopDelay = 0.3f;

    [Authored]
    private VipPassengerState _vipPassengerState;

    [Authored]
    private VipLimousineCar _vipPassengerCar;

    [Authored]
    private Transform _spawnPassengerPlaceholder,
        _endPassengerPlaceholder,
        _spawnCarPlaceholder,
        _targetCarPlaceholder,
        _endCarPlaceholder;

    [Authored]
    private List<Transform> _passengerStopPoints = [];

    /// <summary>
    /// Keeps a second Execute from moving the same car and guest. A start raised meanwhile is not
    /// lost, for the loop reads the model again after Leave.
    /// </summary>
    private bool _isBusy;

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    // Made when the first guest comes.
    private VipLimousineCar Car => field ??= _vipPassengerCar.Copy(Transform);
    private VipPassengerState Guest => field ??= _vipPassengerState.Copy(Transform);

    protected override void OnStart()
    {
        VipPassengerModel.CanArrive = true;
        Hear(VipPassengerModel.VipPassengerStartAction, StartVipPassengerStartAction);
        // The event may have been raised before this component listened, or a guest may be out
        // already; Execute ends at once if neither is so.
        StartVipPassengerStartAction();
    }

    /// <summary>
    /// From here on CheckStartNextCycle starts no new cycle, though an offer that already runs goes
    /// on counting down.
    /// </summary>
    protected override void OnDestroy() => VipPassengerModel?.CanArrive = false;

    private void StartVipPassengerStartAction()
    {
        if (!_isBusy)
            Run(Execute());
    }

    private IEnumerator<Wait> Execute()
    {
        _isBusy = true;
        while (VipPassengerModel.IsExpected || VipPassengerModel.VipPassengerCreated)
        {
            if (VipPassengerModel.VipPassengerCreated)
                StandWaiting();
            else
                yield return Wait.For(Arrive());
            yield return Wait.For(Guest.OnLoad(_passengerStopPoints, _endPassengerPlaceholder));
            yield return Wait.For(Leave());
        }
        _isBusy = false;
    }

    /// <summary>He got out before the player went elsewhere.</summary>
    private void StandWaiting()
    {
        Car.Transform.Position = _targetCarPlaceholder.Position;
        // Without stops he stands where he would have got out.
        Guest.Transform.Position = (_passengerStopPoints.FirstOrDefault() ?? _spawnPassengerPlaceholder).Position;
        Car.Object.IsActive = Guest.Object.IsActive = true;
    }

    private IEnumerator<Wait> Arrive()
    {
        Car.Transform.Position = _spawnCarPlaceholder.Position;
        // Not waited for: the car scales up while it drives.
        Run(Car.Transform.SetActiveWithScale(true));
        PlaySound(Sounds.VIPCarArrives);
        yield return Car.Transform.MoveTo(_targetCarPlaceholder.Position, DriveSeconds);
        yield return Wait.For(OpenDoor());
        yield return Wait.Seconds(StopDelay);
        (Guest.Transform.Position, Guest.Transform.Rotation) = (_spawnPassengerPlaceholder.Position, _spawnPassengerPlaceholder.Rotation);
        Run(Guest.Transform.SetActiveWithScale(true));
        // Starts the offer's time and makes VipPassengerCreated true. OnLoad needs that
        // beforehand, or it would take the offer as over and send him straight back to the car.
        VipPassengerModel.OnVipPassengerActionStarted();
        yield return Wait.For(CloseDoor());
    }

    private IEnumerator<Wait> Leave()
    {
        yield return Wait.Seconds(StopDelay);
        yield return Wait.For(OpenDoor());
        Run(Guest.Transform.SetActiveWithScale(false));
        yield return Wait.For(CloseDoor());
        yield return Wait.Seconds(StopDelay);
        PlaySound(Sounds.VIPCarDrivesAway);
        yield return Car.Transform.MoveTo(_endCarPlaceholder.Position, DriveSeconds).With(Ease.InQuad);
        yield return Wait.For(Car.Transform.SetActiveWithScale(false));
    }

    private IEnumerator<Wait> OpenDoor()
    {
        PlaySound(Sounds.VIPCarDoorOpen);
        yield return Car.OpenDoor();
    }

    private IEnumerator<Wait> CloseDoor()
    {
        yield return Wait.Seconds(StopDelay);
        PlaySound(Sounds.VIPCarDoorClose);
        yield return Car.CloseDoor();
    }

    private void PlaySound(Sounds sound)
    {
        // Sounds are left out while another scene is current; the movements do not depend on it.
        if (ScenesModel.CurrentScene == eSceneType.HeadquarterAirport)
            SoundServicesModel.PlaySound(sound);
    }
}

/// <summary>The guest's car.</summary>
public sealed class VipLimousineCar : Component
{
    private const float DoorSeconds = 0.5f;

    /// <summary>The joint of its model.</summary>
    [Authored]
    private string _door = "Door";

    public Tween? OpenDoor() => Swing(-90);

    public Tween? CloseDoor() => Swing(0);

    /// <summary>
    /// Gives no tween where no child bears the name in _door.
    /// </summary>
    private Tween? Swing(float degrees) => Transform.Find(_door)?.RotateLocalTo(new(0, degrees, 0), DoorSeconds);
}
