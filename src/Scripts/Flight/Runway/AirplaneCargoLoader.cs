/*
 * Drives a loader between two points in one repeating routine until it is stopped. Init sets the
 * points and starts Shuttle, which strings together the curves of Drive and TurnAround, each
 * beginning where the last one ended. Follow moves the loader along a curve frame by frame, and
 * Pace slows it near the chosen ends. The loader must be in place before Init, because the first
 * curve starts from its present position.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The vehicle that fetches a crate, turns, brings it to the door and turns again.</summary>
public sealed class AirplaneCargoLoader : Component
{
    /// <summary>At which ends of a curve it goes slowly.</summary>
    public enum DampType
    {
        Both = 0,
        Start = 1,
        End = 2,
    }

    private const float HandlingSeconds = 1.5f,
        DriveDamping = 0.3f,
        TurnDamping = 0.6f,
        SlowestPace = 0.1f;

    [Authored]
    private SceneObject _cargoBox;

    /// <summary>Metres a second.</summary>
    [Authored]
    private float _loaderMovementSpeed = 8;

    [Authored]
    private float _loaderTurnAroundRadius = 6;

    private Vector3 _loadPoint,
        _unloadPoint,
        _cargoBoxScale;
    private bool _boxesLoadingEnabled;

    private Vector3 Here => Transform.Position;

    /// <summary>
    /// Taken before Shuttle flattens the crate, since every round grows it back to this scale.
    /// </summary>
    protected override void OnWake() => _cargoBoxScale = _cargoBox.Transform.LocalScale;

    public void Init(Vector3 loadPoint, Vector3 unloadPoint)
    {
        (_loadPoint, _unloadPoint) = (loadPoint, unloadPoint with { Y = loadPoint.Y });
        (_cargoBox.IsActive, _boxesLoadingEnabled) = (false, true);
        // A second Init would otherwise leave two shuttles moving the same loader.
        ForceStop();
        Run(Shuttle());
    }

    /// <summary>It takes no further crate.</summary>
    public void Stop() => _boxesLoadingEnabled = false;

    public void ForceStop() => StopRoutines();

    private IEnumerator<Wait> Shuttle()
    {
        yield return Drive(new(Here, Here with { X = _loadPoint.X }, _loadPoint), forward: true, 16, DriveDamping, DampType.Both);
        // Checked once a round: after Stop, a crate under way is still delivered and the loader
        // returns to the load point.
        while (_boxesLoadingEnabled)
        {
            _cargoBox.Transform.LocalScale = _cargoBoxScale with { Y = 0 };
            _cargoBox.IsActive = true;
            yield return _cargoBox.Transform.ScaleTo(_cargoBoxScale, HandlingSeconds);
            yield return Wait.For(TurnAround());
            yield return Drive(new(Here, Here with { Z = _unloadPoint.Z }, _unloadPoint), forward: true, 64, DriveDamping, DampType.End);
            _cargoBox.IsActive = false;
            yield return Wait.Seconds(HandlingSeconds);
            yield return Wait.For(TurnAround());
            yield return Drive(new(Here, _loadPoint with { Z = Here.Z }, _loadPoint), forward: true, 64, DriveDamping, DampType.End);
        }
    }

    /// <summary>
    /// Backs off to one side, then drives forward the other way. With radius 6, at the origin,
    /// facing +Z with +X on its right, it backs to (-6, 0, -6) and ends at (0, 0, -12), facing -Z.
    /// </summary>
    private IEnumerator<Wait> TurnAround()
    {
        var back = -Transform.Forward * _loaderTurnAroundRadius;
        var corner = Here + back;
        var aside = corner - Transform.Right * _loaderTurnAroundRadius;
        yield return Drive(new(Here, corner, aside), forward: false, 8, TurnDamping, DampType.Both);
        yield return Drive(new(aside, corner, corner + back), forward: true, 8, TurnDamping, DampType.Start);
    }

    /// <summary>
    /// Length over speed is the time at full pace, 40 metres at 8 being 5 seconds; damping makes
    /// the real drive longer.
    /// </summary>
    private Wait Drive(QuadraticBezier curve, bool forward, int accuracy, float dampTime, DampType dampType) =>
        Wait.For(Follow(curve, forward, curve.SegmentedDistance(accuracy) / _loaderMovementSpeed, dampTime, dampType));

    private IEnumerator<Wait> Follow(QuadraticBezier curve, bool forward, float seconds, float dampTime, DampType dampType)
    {
        for (float time = 0; time < seconds; )
        {
            // Here time is progress along the curve, not the clock, so a slower pace delays the
            // end without cutting the curve short.
            time += Time.Frame * Pace(time, seconds, dampTime, dampType);
            var (from, to) = (Here, curve.EvaluatePoint(MathF.Min(1, time / seconds)));
            Transform.Position = to;
            // A tiny step gives no usable direction, so the heading stays. In reverse the loader
            // looks back at where it was.
            if (Vector3.DistanceSquared(from, to) > 1e-8f)
                Transform.LookAt(forward ? to + (to - from) : from);
            yield return Wait.Frame;
        }
        Transform.EulerAngles = Vector3.Truncate(Transform.EulerAngles);
    }

    /// <summary>Share of the full speed; never none, so that every curve ends.</summary>
    private static float Pace(float time, float seconds, float dampTime, DampType dampType)
    {
        // Time left to the nearer end: of 5 seconds, 4.85 leaves 0.15, and a dampTime of 0.3 makes
        // the pace 0.5. At time 0 only SlowestPace gets it moving.
        float half = seconds / 2,
            toNearerEnd = half - MathF.Abs(half - time);
        bool isFree = dampType == DampType.End && time < half || dampType == DampType.Start && time > half;
        return isFree ? 1 : Math.Clamp(toNearerEnd / dampTime, SlowestPace, 1);
    }
}
