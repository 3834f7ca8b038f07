/*
 * Compares the fleet with what is drawn in each late frame and corrects the difference. OnStart
 * lays one line for each airport; after that an assigned airplane is registered on its airport's
 * line, and one in flight also has a small mover. Movers are made when first needed, placed by
 * flight time, and destroyed once the flight phase is over. When all are placed, GivingWay gets
 * them together. A line knows its registered airplanes and hides itself when there are none.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Draws the routes that are flown, and a small airplane for each real one in the air. It looks at the fleet in every
/// frame: skips and absences move airplanes on without passing through their phases.</summary>
public sealed class AirplanePathsController : Component
{
    [Authored]
    private MapView _mapView;

    [Authored]
    private AirplanesMapObjectsController _airplanes;

    [Authored]
    private AirplanePathLine _planePathLine;

    [Authored]
    private AirplanePathMesh _planePathController;

    /// <summary>By the airport's id.</summary>
    private readonly Dictionary<int, AirplanePathLine> _paths = [];
    /// <summary>
    /// The line on which each type is registered now; null or no entry means none. PutOnPath
    /// compares with it to act only on changes.
    /// </summary>
    private readonly Dictionary<eAirplaneType, AirplanePathLine?> _flown = [];
    /// <summary>
    /// Holds one mover for each airplane type, so the type serves as the airplane's identity here.
    /// </summary>
    private readonly Dictionary<eAirplaneType, AirplanePathMesh> _movers = [];
    /// <summary>
    /// Filled anew in each frame, but kept to spare a new list each time.
    /// </summary>
    private readonly List<AirplanePathMesh> _inAir = [];

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    public IReadOnlyDictionary<eAirplaneType, AirplanePathMesh> Movers => _movers;

    protected override void OnStart()
    {
        foreach (var airport in _mapView.RegionViews.SelectMany(region => region.Airports))
        {
            var line = _planePathLine.Copy(Transform);
            // The airport comes first and home last. AirplanePathMesh counts on this order: flying
            // to the airport, it runs the curve from its end to its beginning.
            line.InitVisualPath(airport.PathPointPosition, _mapView.HQView.PathPointPosition, airport.PathCurveHeight);
            _paths.Add(airport.AirportID, line);
        }
    }

    protected override void OnLateFrame()
    {
        foreach (var airplane in FleetModel.Airplanes)
        {
            var trip = airplane.AirplaneAirport;
            // An airplane without a gate gets null, and so does one whose airport has no line.
            // Either way it leaves its old line and loses its mover.
            var path = trip.assignStatus == eAirplaneAssignGateStatus.NotAssigned ? null : _paths.GetValueOrDefault(trip.airportId);
            PutOnPath(airplane.AirplaneType, path);
            // The line stays for as long as the airplane is assigned, but the mover only for the
            // flight. Remove also tells whether there was one, so nothing is destroyed twice.
            if (path != null && airplane.Phase == eAirplaneSchedulePhase.Flight)
                Fly(airplane, path);
            else if (_movers.Remove(airplane.AirplaneType, out var landed))
                landed.Object.Destroy();
        }
        if (Camera.Main is not { } camera)
            return;
        _inAir.Clear();
        _inAir.AddRange(_movers.Values);
        // Comes after the loop, so that it works with the places of this frame and no longer
        // includes those that have landed.
        GivingWay.Apply(_inAir, camera.Transform.Forward, Time.Frame);
    }

    /// <summary>
    /// Leaves the old line before joining the new one, so a type is never registered on two. Most
    /// frames change nothing and return early.
    /// </summary>
    private void PutOnPath(eAirplaneType type, AirplanePathLine? path)
    {
        var before = _flown.GetValueOrDefault(type);
        if (before == path)
            return;
        before?.UnregisterPlane(type);
        (_flown[type] = path)?.RegisterPlane(type);
    }

    private void Fly(AirplaneData airplane, AirplanePathLine path)
    {
        // Level, look and stars are settled once, when the mover is made; later frames only move
        // it.
        if (!_movers.TryGetValue(airplane.AirplaneType, out var mover))
        {
            int level = FreeLevel(path);
            _movers[airplane.AirplaneType] = mover = _planePathController.Copy(Transform);
            int stars = AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType);
            mover.Launch(_airplanes.GetAirplane(airplane.AirplaneType), AirplanePicture.ModelOf(airplane.AirplaneType, stars), level);
        }
        // The path must be set before the time, since SetTimeParams reads its place from the
        // curve.
        mover.SetPath(path.PathCurve, forward: airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport);
        mover.SetTimeParams(FleetModel.GetFlightDuration(airplane.AirplaneId), FleetModel.GetFlightSpentTime(airplane.AirplaneId));
    }

    /// <summary>
    /// The lowest level that no other mover on this path has: with 0 and 2 taken it is 1. Among n
    /// movers at most n levels are taken, so n + 1 candidates always leave one and First cannot
    /// fail. Movers on other paths do not count.
    /// </summary>
    private int FreeLevel(AirplanePathLine path) =>
        Enumerable.Range(0, _movers.Count + 1).First(level => _movers.Values.All(other => other.Level != level || !other.Follows(path)));
}

/// <summary>The dotted way from an airport to home, seen while somebody flies it.</summary>
public sealed class AirplanePathLine : Component
{
    /// <summary>
    /// Used for measuring length only, not for drawing. AirplanePathMesh measures with the same
    /// number, so both work with the same length.
    /// </summary>
    public const int MeasuredSegments = 16;

    [Authored]
    private Polyline _lineRenderer;

    [Authored]
    private float _segmentsPerDistanceUnit = 0.5f;

    /// <summary>
    /// A set, so registering a type twice still needs only one removal.
    /// </summary>
    private readonly HashSet<eAirplaneType> _planes = [];

    /// <summary>Begins at the airport.</summary>
    public QuadraticBezier PathCurve { get; private set; } = null!;

    public void InitVisualPath(Vector3 start, Vector3 finish, float height)
    {
        // The middle point only pulls the curve and does not lie on it: with a height of 10 the
        // curve rises 5 above the straight line at its middle.
        PathCurve = new(start, (start + finish) / 2 + height * Vector3.UnitY, finish);
        _lineRenderer.Points = [.. GetLinePoints(PathCurve, _segmentsPerDistanceUnit)];
        // Nobody is registered yet, so a new line starts out hidden.
        CheckVisibility();
    }

    public static IEnumerable<Vector3> GetLinePoints(QuadraticBezier bezier, float segmentsPerDistanceUnit)
    {
        // A length of 30 at 0.5 gives 15 segments and 16 points. At least one segment is kept, so
        // even a very short route has both ends and the division below never meets zero.
        int segments = Math.Max(1, (int)MathF.Ceiling(bezier.SegmentedDistance(MeasuredSegments) * segmentsPerDistanceUnit));
        return Enumerable.Range(0, segments + 1).Select(i => bezier.EvaluatePoint((float)i / segments));
    }

    public void RegisterPlane(eAirplaneType airplaneType)
    {
        _planes.Add(airplaneType);
        CheckVisibility();
    }

    public void UnregisterPlane(eAirplaneType airplaneType)
    {
        _planes.Remove(airplaneType);
        CheckVisibility();
    }

    private void CheckVisibility() => _lineRenderer.Object.IsActive = _planes.Count > 0;
}
