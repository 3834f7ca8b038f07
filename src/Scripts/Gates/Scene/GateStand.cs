namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>Where the airplane that a gate serves stands. It rolls in while its first passenger walks, gets stairs that fit its
/// door, and leaves when the service is over and the last one has climbed in.</summary>
public sealed class GateStand : Component
{
    private const float RollWay = 8,
        RollInTime = 3.5f,
        RollOutTime = 2.5f,
        PopTime = 0.5f,
        StragglerTime = 2.5f;
    private const float HighDoor = 2; // metres

    [Authored]
    private AirportAirplane _airplane;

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
            yield return Wait.For(Arrive(airplane, wasThere));
            yield return Wait.Until(() => gate.ServedAirplane != airplane);
            Parked = null;
            yield return Wait.For(Leave());
        }
    }

    private IEnumerator<Wait> Arrive(AirplaneData airplane, bool wasThere)
    {
        var (door, body, stairs) = (_doors[airplane.AirplaneType], _airplane.Transform, _stairs.Transform);
        var place = stairs.LocalPosition with { X = 0, Z = stairs.LocalPosition.Z - door.Z };
        _stairsCar.Transform.LocalPosition = stairs.LocalPosition = stairs.LocalPosition with { X = door.X };
        _stairs.SetHeight(door.Y);
        _stairsCar.Show(door.Y > HighDoor ? _highStairs : _lowStairs);
        _airplane.Show(door);
        (body.LocalPosition, body.LocalScale) = wasThere ? (place, Vector3.One) : (place - RollWay * Vector3.UnitZ, Vector3.Zero);
        if (wasThere)
        {
            _airplane.StopEngine();
            _stairsCar.Object.IsActive = !airplane.IsCargo;
            yield break;
        }
        _airplane.ShowMovementEngineAnimation();
        body.ScaleTo(1, PopTime).With(Ease.OutBack);
        yield return body.MoveLocalTo(place, RollInTime).With(Ease.OutCubic);
        _airplane.ShowStopEngineAnimation();
        if (!airplane.IsCargo)
            _stairsCar.Transform.PlayActivateSequence(speedMultiplier: 0.6f);
    }

    private IEnumerator<Wait> Leave()
    {
        double latest = Time.Now + StragglerTime;
        yield return Wait.Until(() => _boarding.WalkingCount == 0 || Time.Now > latest);
        _boarding.RemoveStragglers();
        _stairsCar.Transform.PlayDectivateSequence();
        _airplane.StartEngine();
        var body = _airplane.Transform;
        body.ScaleTo(0, PopTime).With(Ease.InBack).Delay(RollOutTime - PopTime);
        yield return body.MoveLocalTo(body.LocalPosition - RollWay * Vector3.UnitZ, RollOutTime).With(Ease.InQuad);
        Game.Current.Tweens.Kill(body);
        _airplane.Object.IsActive = false;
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
