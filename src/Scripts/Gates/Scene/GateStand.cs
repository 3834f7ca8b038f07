namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Where the airplane that a gate serves stands. It lands and rolls in while its first passenger walks, gets stairs that
/// fit its door, and is pushed back and takes off when the service is over and the last one has climbed in.</summary>
public sealed class GateStand : Component
{
    private const float RollInTime = 4,
        PushBackTime = 2.5f,
        TakeOffTime = 6,
        PopTime = 0.5f,
        StragglerTime = 2.5f;
    private const float HighDoor = 2; // metres

    [Authored]
    private AirportAirplane _airplane;

    /// <summary>Takes over on the taxiway, so that the next airplane can come meanwhile.</summary>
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
    private ModelRenderer _stairsCar;

    [Authored]
    private Model _lowStairs,
        _highStairs;

    /// <summary>The middle of each front door's sill, as the first line of the airplane's model names it.</summary>
    [Authored]
    private Dictionary<eAirplaneType, Vector3> _doors = [];

    /// <summary>The airplane that has come, or is coming.</summary>
    public AirplaneData? Parked { get; private set; }

    public void Initialization(GateUpgradable gate) => Run(Follow(gate));

    private IEnumerator<Wait> Follow(GateUpgradable gate)
    {
        for (bool wasThere = gate.ServedAirplane != null; ; wasThere = false)
        {
            yield return Wait.Until(() => gate.ServedAirplane != null);
            var airplane = Parked = gate.ServedAirplane!;
            yield return Wait.For(_loader.WaitForPlaneLoaded(airplane.AirplaneType));
            var wayIn = WayTo(_doors[airplane.AirplaneType]);
            yield return Wait.For(Arrive(airplane, wayIn, wasThere));
            yield return Wait.Until(() => gate.ServedAirplane != airplane);
            Parked = null;
            yield return Wait.For(Leave(wayIn));
        }
    }

    private Track WayTo(Vector3 door) =>
        new([.. _wayIn, _stairs.Transform.LocalPosition with { X = 0 } - door.Z * Vector3.UnitZ], _cornerRadius);

    private IEnumerator<Wait> Arrive(AirplaneData airplane, Track wayIn, bool wasThere)
    {
        var (door, body, stairs) = (_doors[airplane.AirplaneType], _airplane.Transform, _stairs.Transform);
        _stairsCar.Transform.LocalPosition = stairs.LocalPosition = stairs.LocalPosition with { X = door.X };
        _stairs.SetHeight(door.Y);
        _stairsCar.Show(door.Y > HighDoor ? _highStairs : _lowStairs);
        _airplane.Show(door);
        Place(body, wayIn, wasThere ? wayIn.Length : 0);
        body.LocalScale = wasThere ? Vector3.One : Vector3.Zero;
        if (wasThere)
        {
            _airplane.StopEngine();
            _stairsCar.Object.IsActive = !airplane.IsCargo;
            yield break;
        }
        _airplane.ShowMovementEngineAnimation();
        body.ScaleTo(1, PopTime);
        yield return Move(body, wayIn, 0, wayIn.Length, RollInTime).With(Ease.OutQuad);
        _airplane.ShowStopEngineAnimation();
        if (!airplane.IsCargo)
            _stairsCar.Transform.PlayActivateSequence(speedMultiplier: 0.6f);
    }

    private IEnumerator<Wait> Leave(Track wayIn)
    {
        double latest = Time.Now + StragglerTime;
        yield return Wait.Until(() => _boarding.WalkingCount == 0 || Time.Now > latest);
        _boarding.RemoveStragglers();
        _stairsCar.Transform.PlayDectivateSequence();
        _airplane.StartEngine();
        _departing.Show(_airplane.Get<ModelRenderer>()!.Model!);
        yield return Move(_airplane.Transform, wayIn, wayIn.Length, wayIn.Nearest(_wayOut[0]), PushBackTime).With(Ease.InOutSine);
        _airplane.Object.IsActive = false;
        TakeOff();
    }

    private void TakeOff()
    {
        var (body, wayOut) = (_departing.Transform, new Track(_wayOut, _cornerRadius));
        Game.Current.Tweens.Kill(body);
        (_departing.Object.IsActive, body.LocalScale) = (true, Vector3.One);
        Place(body, wayOut, 0);
        body.ScaleTo(0, PopTime).Delay(TakeOffTime - PopTime);
        Move(body, wayOut, 0, wayOut.Length, TakeOffTime).With(Ease.InQuad).OnComplete(() => _departing.Object.IsActive = false);
    }

    private static Tween Move(Transform body, Track track, float from, float to, float seconds) =>
        Tween.To(body, () => from, metres => Place(body, track, metres), to, seconds);

    /// <summary>The nose swings round gently at corners; it follows a climb, but not a descent.</summary>
    private static void Place(Transform body, Track track, float metres)
    {
        var way = Vector3.Normalize(track.At(MathF.Min(metres + 3, track.Length)).Place - track.At(MathF.Max(metres - 3, 0)).Place);
        body.LocalPosition = track.At(metres).Place;
        body.LocalAngles = new Vector3(-MathF.Asin(MathF.Max(0, way.Y)), MathF.Atan2(way.X, way.Z), 0) * Angles.ToDegrees;
    }
}

/// <summary>Gives the airplane on a stand its present look, once that is ready.</summary>
public sealed class AirporttPlaneLoader : Component
{
    [Authored]
    private ModelRenderer _renderer;

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    public IEnumerator<Wait> WaitForPlaneLoaded(eAirplaneType plane)
    {
        yield return Wait.Until(() => AddressablesModel.IsPlaneReady(plane));
        var look = AirplanePicture.ModelOf(plane, AirplaneStarsModel.GetAirplaneStars(plane))!;
        if (_renderer.Model != look)
            _renderer.Show(look);
        yield return Wait.Until(() => _renderer.Shown == look);
    }
}

/// <summary>Engines, wind and lamps of an airplane on the apron.</summary>
public sealed class AirportAirplane : Component
{
    /// <summary>From a door's sill to the top of the hull, in the door's distance from the middle.</summary>
    private const float HullAboveSill = 1.46f;

    [Authored]
    private SceneObject[] _windEffects = [],
        _lamps = [];

    [Authored]
    private float _disableDelay = 3,
        _enableDelay = 0.5f;

    private IAirplaneTurbinesAnimations? Turbines => Get<IAirplaneTurbinesAnimations>();

    public void Show(Vector3 door)
    {
        Object.IsActive = true;
        foreach (var lamp in _lamps)
            lamp.Transform.LocalPosition = new(0, door.Y - door.X * HullAboveSill, door.Z - 0.5f);
    }

    protected override void OnEnable() => Run(Blink());

    protected override void OnDisable() => Switch(_lamps, true);

    private IEnumerator<Wait> Blink()
    {
        while (_lamps.Length > 0)
        {
            Switch(_lamps, true);
            yield return Wait.Seconds(_disableDelay);
            Switch(_lamps, false);
            yield return Wait.Seconds(_enableDelay);
        }
    }

    public void StartEngine() => Blow(true)?.StartMoveTurbines();

    public void ShowMovementEngineAnimation() => Blow(true)?.MovementTurbines();

    public void ShowStopEngineAnimation() => Blow(false)?.StopMoveTurbines();

    public void StopEngine() => Blow(false)?.StopTurbines();

    private IAirplaneTurbinesAnimations? Blow(bool blows)
    {
        Switch(_windEffects, blows);
        return Turbines;
    }

    private static void Switch(SceneObject[] things, bool isOn)
    {
        foreach (var thing in things)
            thing.IsActive = isOn;
    }
}
