namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>A curve from a start to an end, drawn aside by the point in the middle.</summary>
public class QuadraticBezier(Vector3 p1, Vector3 p2, Vector3 p3)
{
    public Vector3 PointStart { get; } = p1;
    public Vector3 PointMid { get; } = p2;
    public Vector3 PointEnd { get; } = p3;

    public Vector3 EvaluatePoint(float t) => VectorExtensions.exGetBeizerPoint(PointStart, PointMid, PointEnd, t);

    public float BeginEndDistance() => Vector3.Distance(PointStart, PointEnd);

    /// <summary>The curve's length, measured in straight pieces.</summary>
    public float SegmentedDistance(int segments)
    {
        float length = 0;
        var last = PointStart;
        for (int i = 1; i <= segments; i++)
        {
            var next = EvaluatePoint(i / (float)segments);
            length += Vector3.Distance(last, next);
            last = next;
        }
        return length;
    }
}
