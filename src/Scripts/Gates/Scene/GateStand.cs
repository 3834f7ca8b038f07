namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Where the airplane that a gate serves stands. It lands and rolls in while its first passenger walks, gets stairs that
/// fit its door, and is pushed back and takes off when the service is over and the last one has climbed in; both as soon as the runway is clear.</summary>
public sealed class GateStand : Component
{
    private const float RollInTime = 4.6f,
        PushBackTime = 3,
        TakeOffTime = 5.5f,
        PopTime = 0.5f,
        StragglerTime = 2.5f;
    private const float HighDoor = 2, // metres
        TimerOverTail = 4;

    [Authored]
    private AirportAirplane _airplane;

    /// <summary>Takes over on the runway, so that the next airplane can come meanwhile.</summary>
    [Authored]
    private ModelRenderer _departing;

    /// <summary>From the air to behind the stand, and from where the push back ends into the air.</summary>
    [Authored]
    private Vector3[] _wayIn = [],
        _wayOut = [];

    [Authored]
    private float _cornerRadius = 6;

    [Authored]
    private AirporttPlaneLoader _loader;

    [Authored]
    private AirportGateOnBoarding _boarding;

    [Authored]
    private GateStairs _stairs;

    [Authored]
    private Transform _serviceTimerPlace;

    [Authored]
    private ModelRenderer _stairsCar;

    [Authored]
    private Model _lowStairs,
        _highStairs;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    /// <summary>The airplane that has come, or is coming.</summary>
    public AirplaneData? Parked { get; private set; }

    /// <summary>Where in the world its tail and its timer end, once it stands.</summary>
    public Vector3[] Summits { get; private set; } = [];

    public GameEvent OnAirplaneComing { get; } = new();

    /// <summary>No airplane stands here or rolls in or out.</summary>
    public bool IsEmpty => !_airplane.Object.IsActive;

    public void Initialization(GateUpgradable gate)
    {
        _stairs.IsOpen = false;
        Run(Follow(gate));
    }

    private IEnumerator<Wait> Follow(GateUpgradable gate)
    {
        for (bool wasThere = gate.ServedAirplane != null; ; wasThere = false)
        {
            yield return Wait.Until(() => gate.ServedAirplane != null);
            var airplane = gate.ServedAirplane!;
            yield return Wait.For(_loader.WaitForPlaneLoaded(airplane.AirplaneType));
            var door = ConfigsHolderModel.GetAirplaneConfig(_loader.Loaded).Door;
            FitStairs(door);
            var rollIn = RollTo(door);
            while (!wasThere && gate.ServedAirplane == airplane && !TryBook(rollIn.PlaceAfter, RollInTime))
                yield return Wait.Frame;
            if (gate.ServedAirplane != airplane)
                continue;
            Parked = airplane;
            _airplane.Show(door);
            Measure(rollIn.PlaceAfter(RollInTime));
            yield return Wait.For(Arrive(rollIn, hasStairs: !airplane.IsCargo, wasThere));
            yield return Wait.Until(() => gate.ServedAirplane != airplane);
            Parked = null;
            yield return Wait.For(Leave(rollIn.Track));
        }
    }

    private bool TryBook(Func<float, Vector3> placeAfter, float seconds) =>
        Object.GetAbove<Airfield>()!.TryBook(time => Transform.ToWorld(placeAfter(time)), seconds);

    private void FitStairs(Vector3 door)
    {
        var stairs = _stairs.Transform;
        _stairsCar.Transform.LocalPosition = stairs.LocalPosition = stairs.LocalPosition with { X = door.X };
        _stairs.SetHeight(door.Y);
        _stairsCar.Show(door.Y > HighDoor ? _highStairs : _lowStairs);
    }

    private void Measure(Vector3 standsAt)
    {
        var hull = _airplane.Get<MeshRenderer>()!.Mesh!;
        var timer = standsAt + new Vector3(0, hull.Max.Y + TimerOverTail, 2);
        _serviceTimerPlace.MoveLocalTo(timer, PopTime);
        Summits = [Transform.ToWorld(standsAt + new Vector3(0, hull.Max.Y, hull.Min.Z)), Transform.ToWorld(timer + 2 * Vector3.UnitY)];
        OnAirplaneComing.Raise();
    }

    private AirplaneRoll RollTo(Vector3 door)
    {
        var track = new Track([.. _wayIn, _stairs.Transform.LocalPosition with { X = 0 } - door.Z * Vector3.UnitZ], _cornerRadius);
        return new(track, 0, track.Length, RollInTime, Ease.OutQuad);
    }

    private IEnumerator<Wait> Arrive(AirplaneRoll rollIn, bool hasStairs, bool wasThere)
    {
        var body = _airplane.Transform;
        body.LocalScale = wasThere ? Vector3.One : Vector3.Zero;
        if (wasThere)
        {
            rollIn.Place(body, RollInTime);
            _airplane.StopEngine();
            _stairsCar.Object.IsActive = hasStairs;
        }
        else
        {
            _airplane.ShowMovementEngineAnimation();
            body.ScaleTo(1, PopTime);
            yield return rollIn.Play(body);
            _airplane.ShowStopEngineAnimation();
            if (hasStairs)
                _stairsCar.Transform.PlayActivateSequence(speedMultiplier: 0.6f);
        }
        _stairs.IsOpen = hasStairs;
    }

    private IEnumerator<Wait> Leave(Track wayIn)
    {
        double latest = Time.Now + StragglerTime;
        yield return Wait.Until(() => _boarding.WalkingCount == 0 || Time.Now > latest);
        _boarding.RemoveStragglers();
        _stairs.IsOpen = false;
        _stairsCar.Transform.PlayDectivateSequence();
        _airplane.StartEngine();
        _departing.Show(_airplane.Get<ModelRenderer>()!.Model!);
        var wayOut = new Track(_wayOut, _cornerRadius);
        var pushBack = new AirplaneRoll(wayIn, wayIn.Length, wayIn.Nearest(_wayOut[0]), PushBackTime, Ease.InOutSine);
        var takeOff = new AirplaneRoll(wayOut, 0, wayOut.Length, TakeOffTime, Ease.InQuad);
        Vector3 PlaceAfter(float time) => time < PushBackTime ? pushBack.PlaceAfter(time) : takeOff.PlaceAfter(time - PushBackTime);
        yield return Wait.Until(() => TryBook(PlaceAfter, PushBackTime + TakeOffTime));
        yield return pushBack.Play(_airplane.Transform);
        _airplane.Object.IsActive = false;
        TakeOff(takeOff);
    }

    private void TakeOff(AirplaneRoll takeOff)
    {
        var body = _departing.Transform;
        Game.Current.Tweens.Kill(body);
        (_departing.Object.IsActive, body.LocalScale) = (true, Vector3.One);
        body.ScaleTo(0, PopTime).Delay(TakeOffTime - PopTime);
        takeOff.Play(body).OnComplete(() => _departing.Object.IsActive = false);
    }
}

/// <summary>Gives the airplane on a stand its present look, once that is ready.</summary>
public sealed class AirporttPlaneLoader : Component
{
    /// <summary>Seconds that art may take. After them an airplane that comes with the game stands in: people need a door.</summary>
    private const float Patience = 2;
    private const eAirplaneType StandIn = eAirplaneType.Airplane1;

    [Authored]
    private ModelRenderer _renderer;

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    /// <summary>The type whose look it has.</summary>
    public eAirplaneType Loaded { get; private set; }

    public IEnumerator<Wait> WaitForPlaneLoaded(eAirplaneType plane)
    {
        double latest = Time.Now + Patience;
        yield return Wait.Until(() => AddressablesModel.IsPlaneReady(plane) || Time.Now > latest);
        Loaded = AddressablesModel.IsPlaneReady(plane) ? plane : StandIn;
        var look = AirplanePicture.ModelOf(Loaded, AirplaneStarsModel.GetAirplaneStars(Loaded))!;
        if (_renderer.Model != look)
            _renderer.Show(look);
        yield return Wait.Until(() => _renderer.Shown == look);
    }
}
