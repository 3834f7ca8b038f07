/*
 * Carries out the steps between the end of the service and the take-off, for passengers and for
 * cargo. The base class calls Prepare first, then Subscribe once the airplane is built, and
 * OnServeFinished when the service ends or is found to have ended already. Passengers get timed
 * routines that clear and fold the stairs or bridge; cargo halts its loader and leaves without a
 * pause. Both end in ShowTakeOffAnimation, which also leads on to the flight's scene.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Passengers come over the bridge at home, and up the stairs abroad.</summary>
public sealed class PassengerTakeOffStrategy : ATakeOffStrategy
{
    private const float FoldingSeconds = 2;

    [Authored]
    private AirplaneTrap _defaultTrap,
        _teletrap;

    private AirplaneTrap _airplaneTrap = null!;

    [Inject]
    public AirplanePassengersModel AirplanePassengersModel { get; set; }

    public override eAirplaneClass PlaneClass => eAirplaneClass.Passengers;

    /// <summary>
    /// Copied under the runway, so it moves away with the airfield while the airplane stays.
    /// </summary>
    protected override void Prepare() => _airplaneTrap = (IsAtHome ? _teletrap : _defaultTrap).Copy(Controller.AirportRunway.Transform);

    /// <summary>A new player's first flight waits for nobody.</summary>
    protected override void Subscribe()
    {
        // Without the basics the base call returns before it listens for any end of service, so
        // the lines below must set the status and start the departure themselves.
        base.Subscribe();
        if (KnowsBasics)
            return;
        Airplane.AirplaneAirport.SetStatus(eAirplaneStatus.OnWay);
        AirplanePassengersModel.SaveSkins();
        Run(LeaveAtOnce());
    }

    protected override void OnServeFinished(bool skipped) => Run(skipped ? LeaveAtOnce() : LetTheLastIn());

    private IEnumerator<Wait> LetTheLastIn()
    {
        yield return Wait.Seconds(1);
        AirplanePassengersModel.SaveSkins();
        _airplaneTrap.DisablePassengersCounter();
        yield return Wait.Seconds(1);
        yield return Wait.For(Leave());
    }

    /// <summary>
    /// Not an iterator: the close-up and the counter's nod happen during the call, before Run
    /// receives the routine that Leave returns.
    /// </summary>
    private IEnumerator<Wait> LeaveAtOnce()
    {
        CloseUp();
        _airplaneTrap.DisablePassengersCounter();
        return Leave();
    }

    private IEnumerator<Wait> Leave()
    {
        // Passengers still short of the door are dealt with before the stairs fold under them.
        AirplanePassengersModel.SeatAtOnce(_airplaneTrap.Carries);
        _airplaneTrap.MoveBack();
        SoundServicesModel.PlaySound(IsAtHome ? Sounds.TeleTrap : Sounds.Trap);
        yield return Wait.Seconds(FoldingSeconds);
        // Subscribe opens the door only for players who know the basics, so the others get no
        // closing cue.
        if (KnowsBasics)
            AirplaneDoorState.Dispatch(eAirplaneDoorState.CloseSlow);
        ShowTakeOffAnimation();
    }
}

/// <summary>A loader shuttles crates to the door until the hold is full.</summary>
public sealed class CargoTakeOffStrategy : ATakeOffStrategy
{
    [Authored]
    private AirplaneCargoLoader _cargoLoaderPrefab;

    [Authored]
    private Transform _cargoSpawnPoint,
        _cargoBoxesPickUp;

    /// <summary>From the sill to the middle of a loader that stands at the door.</summary>
    [Authored]
    private Vector3 _dockOffset;

    private AirplaneCargoLoader? _cargoLoader;

    [Inject]
    public AirplaneLandingPointSignal AirplaneLandingPointSignal { get; set; }

    public override eAirplaneClass PlaneClass => eAirplaneClass.Cargo;

    protected override void Prepare() => _cargoLoader = _cargoLoaderPrefab.Copy(Controller.AirportRunway.Transform);

    protected override void Subscribe()
    {
        AirplaneLandingPointSignal.Dispatch(StartCargoLoader);
        if (TripClock.PlaceOf(Airplane) is { } airport)
            Hear(airport.OnPassengerIncreased, _ => CheckFull(airport));
        // Comes last because it may call OnServeFinished at once, which has to stop the loader
        // requested above.
        base.Subscribe();
    }

    /// <summary>
    /// The loader is placed before Init, whose first curve starts from where it stands.
    /// </summary>
    private void StartCargoLoader(Vector3 sill)
    {
        (_cargoLoader!.Transform.Position, _cargoLoader.Transform.Rotation) = (_cargoSpawnPoint.Position, _cargoSpawnPoint.Rotation);
        _cargoLoader.Init(_cargoBoxesPickUp.Position, sill + _dockOffset);
    }

    private void CheckFull(IAirportUpgradable airport)
    {
        // Stops one short of the total, at 19 of 20: the loader finishes the round it is on but
        // begins no other.
        if (airport.ServedPassengersCount >= airport.TotalPassengersCount - 1)
            StopCargoLoader(force: false);
    }

    /// <param name="force">Where it is; else it ends its trip.</param>
    public void StopCargoLoader(bool force)
    {
        if (force)
            _cargoLoader?.ForceStop();
        else
            _cargoLoader?.Stop();
    }

    /// <summary>
    /// A skipped service and a completed one end alike here. The loader is halted first, even in
    /// mid-trip, so that it does not go on shuttling during the take-off.
    /// </summary>
    protected override void OnServeFinished(bool skipped)
    {
        StopCargoLoader(force: true);
        CloseUp();
        AirplaneDoorState.Dispatch(eAirplaneDoorState.CloseSlow);
        ShowTakeOffAnimation();
    }
}
