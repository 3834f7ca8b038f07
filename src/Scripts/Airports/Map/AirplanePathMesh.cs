namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A small airplane on its route. It has no clock: it stands where it is told that the real one is.</summary>
public sealed class AirplanePathMesh : Component
{
    /// <summary>Seconds in which it grows after the take-off, and shrinks before the landing.</summary>
    private const float GrowTime = 0.5f;

    /// <summary>Metres from the end of its route at which it has its full size; all routes meet over home.</summary>
    private const float GrowWay = 9;
    private const float Ahead = 0.01f;

    /// <summary>Metres around a fully grown one that others leave free, and how hard it is pulled there.</summary>
    private const float FullRoom = 3.7f,
        Pull = 3;

    /// <summary>Metres that it keeps to the right of its route, and from one airplane of a route to the next.</summary>
    private static readonly Vector3 Aside = new(2.4f, 0, 0),
        Next = new(1.2f, 2.6f, 0);

    [Authored]
    private ModelRenderer _airplane;

    /// <summary>Airplane and shadow.</summary>
    [Authored]
    private Transform _body;

    /// <summary>Degrees.</summary>
    [Authored]
    private float _swayAnimationPower = 8;

    [Authored]
    private float _swayAnimationSpeed = 2.5f;

    /// <summary>Metres at both ends of the route that it leaves out.</summary>
    [Authored]
    private float _flightPathClip = 3;

    private QuadraticBezier? _pathCurve;
    private bool _pathForward,
        _isPlaced;
    private float _clip,
        _length;
    private Vector3 _aside,
        _asideSpeed;

    /// <summary>No two airplanes of a route have the same, so none flies through another.</summary>
    public int Level { get; private set; }

    /// <summary>Where it flies when nobody is in its way.</summary>
    internal Vector3 Place => Transform.ToWorld(Aside + Level * Next);
    internal float Room => FullRoom * Transform.LocalScale.X;

    /// <summary>The place on the ground that it hides.</summary>
    internal Vector3 Covers { get; set; }

    /// <param name="look">With its present paint.</param>
    public void Launch(AirplaneObject? planeObject, Model? look, int level)
    {
        Level = level;
        if (planeObject == null || look == null)
            return;
        _airplane.Transform.LocalScale = new(planeObject.Scale);
        _airplane.Show(look);
    }

    /// <summary>Whoever opens the map finds it there already.</summary>
    internal void StepAside(Vector3 way, float seconds)
    {
        _aside = _isPlaced ? Spring.Step(_aside, way, ref _asideSpeed, Pull, seconds) : way;
        _isPlaced = true;
        _body.Position = Place + _aside;
    }

    public bool Follows(AirplanePathLine path) => _pathCurve == path.PathCurve;

    /// <param name="forward">From home to the airport.</param>
    public void SetPath(QuadraticBezier pathCurve, bool forward)
    {
        if (pathCurve != _pathCurve)
        {
            _length = pathCurve.SegmentedDistance(AirplanePathLine.MeasuredSegments);
            _clip = Math.Min(0.5f, _flightPathClip / _length);
        }
        (_pathCurve, _pathForward) = (pathCurve, forward);
    }

    public void SetTimeParams(float totalFlightTime, float currentFlightTime)
    {
        float progress = totalFlightTime > 0 ? Math.Clamp(currentFlightTime / totalFlightTime, 0, 1) : 1,
            t = _clip + (_pathForward ? 1 - progress : progress) * (1 - 2 * _clip);
        var place = Transform.Position = _pathCurve!.EvaluatePoint(t);
        Transform.Rotation = Angles.Looking(
            Vector3.Normalize(_pathCurve.EvaluatePoint(t + (_pathForward ? -Ahead : Ahead)) - place),
            Vector3.UnitY
        );
        float grown = Math.Clamp(Math.Min(currentFlightTime, totalFlightTime - currentFlightTime) / GrowTime, 0.05f, 1);
        Transform.LocalScale = new(grown * Math.Clamp(Math.Min(t, 1 - t) * _length / GrowWay, 0.3f, 1));
        _airplane.Transform.LocalAngles = new(0, 0, _swayAnimationPower * MathF.Sin(currentFlightTime * _swayAnimationSpeed));
        _airplane.Get<ModelMotion>()?.Folded = 1;
    }
}

/// <summary>How large an airplane is on the map.</summary>
public sealed class AirplaneObject
{
    [Authored]
    public eAirplaneType AirplaneType;

    [Authored]
    public float Scale = 1;
}

/// <summary>Knows the small airplanes.</summary>
public sealed class AirplanesMapObjectsController : Component
{
    [Authored]
    private AirplaneObject[] _airplanes = [];

    /// <summary>The first stands in for one that is missing.</summary>
    public AirplaneObject? GetAirplane(eAirplaneType airplaneType)
    {
        var found = Array.Find(_airplanes, airplane => airplane.AirplaneType == airplaneType);
        if (found == null && _airplanes.Length > 0)
            Log.Warning($"[AirplanesMapObjectsController] No plane with Type [{airplaneType}]");
        return found ?? _airplanes.FirstOrDefault();
    }
}

/// <summary>Keeps a shadow flat on the ground below its parent.</summary>
public sealed class AirplaneShadowController : Component
{
    /// <summary>Metres above the sea, so that it also shows on the islands.</summary>
    [Authored]
    private float _height;

    protected override void OnSettle()
    {
        var airplane = Transform.Parent!;
        Transform.Position = airplane.Position with { Y = _height };
        Transform.EulerAngles = new(0, airplane.EulerAngles.Y, 0);
    }
}
