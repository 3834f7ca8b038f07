namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Ways that are given, whatever the floors say.</summary>
public sealed partial class NavMeshAgentController
{
    /// <summary>Takes each point out of the list as it lands on it.</summary>
    public IEnumerator<Wait> MoveAlongPathPoints(List<Vector3> points, float speedMultiplier = 1)
    {
        TeleportTo(Transform.Position, Transform.Rotation); // ends a turn and a ride
        for (float carried = 0; points.Count > 0; )
        {
            var way = points[0] - Transform.Position;
            float distance = way.Length(),
                step = MoveSpeed * speedMultiplier * Time.Frame + carried;
            bool arrives = distance < step || distance <= 1e-5f;
            Transform.Position += arrives ? way : way / distance * step;
            carried = arrives ? step - distance : 0;
            if (arrives)
                points.RemoveAt(0);
            if (Facing(way with { Y = 0 }) is { } facing)
                Transform.Rotation = Quaternion.Slerp(Transform.Rotation, facing, MathF.Min(1, Time.Frame * 7));
            yield return Wait.Frame;
        }
    }

    /// <param name="invertForward">It faces the way of the track; else it walks backwards.</param>
    public IEnumerator<Wait> MoveAlongTheSpline(Track spline, bool invertForward, float speedMultiplier = 1) =>
        Follow(
            spline.Length,
            speedMultiplier,
            (t, _) => spline.At(t * spline.Length) is var (place, way) ? (place, invertForward ? way : -way) : default
        );

    /// <summary>On a curve that begins the way it faces.</summary>
    public IEnumerator<Wait> MoveAlongTheSpline(Vector3 endPosition, float speedMultiplier = 1)
    {
        var (start, forward) = (Transform.Position, Transform.Forward);
        var curve = new QuadraticBezier(start, start + forward * Vector3.Dot(endPosition - start, forward), endPosition);
        return Follow(
            curve.SegmentedDistance(5),
            speedMultiplier,
            (t, step) => (curve.EvaluatePoint(t), curve.EvaluatePoint(t + step) - curve.EvaluatePoint(t))
        );
    }

    /// <param name="at">Place and facing, for a share of the way and that of one frame.</param>
    private IEnumerator<Wait> Follow(float length, float speedMultiplier, Func<float, float, (Vector3 Place, Vector3 Way)> at)
    {
        TeleportTo(Transform.Position, Transform.Rotation);
        for (float t = 0; t < 1; )
        {
            float step = length > 0 ? MoveSpeed * speedMultiplier / length * Time.Frame : 1;
            var (place, way) = at(t = MathF.Min(1, t + step), step);
            (Transform.Position, Transform.Rotation) = (place, Facing(way) ?? Transform.Rotation);
            yield return Wait.Frame;
        }
    }
}
