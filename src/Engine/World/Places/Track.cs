using System.Numerics;

namespace Engine;

/// <summary>A way through given points with rounded corners, measured in metres from its start.</summary>
public sealed class Track
{
    private const int CornerSteps = 6;
    private readonly List<Vector3> _points = [];
    private readonly List<float> _metres = [];

    /// <param name="radius">How far before and after a point the corner begins and ends.</param>
    public Track(IReadOnlyList<Vector3> points, float radius = 1)
    {
        if (points.Count < 2)
            throw new ArgumentException("A track needs two points or more.");
        Add(points[0]);
        for (int i = 1; i + 1 < points.Count; i++)
        {
            var (a, b, c) = (points[i - 1], points[i], points[i + 1]);
            var from = b + Cut(b, a);
            var to = b + Cut(b, c);
            for (int k = 0; k <= CornerSteps; k++)
            {
                float s = (float)k / CornerSteps;
                Add(Vector3.Lerp(Vector3.Lerp(from, b, s), Vector3.Lerp(b, to, s), s));
            }
        }
        Add(points[^1]);

        Vector3 Cut(Vector3 corner, Vector3 towards)
        {
            var way = towards - corner;
            float length = way.Length();
            return length < 1e-4f ? default : way / length * MathF.Min(radius, length * 0.49f);
        }
    }

    public float Length => _metres[^1];

    private void Add(Vector3 point)
    {
        float step = _points.Count == 0 ? 0 : (point - _points[^1]).Length();
        if (_points.Count > 0 && step < 1e-4f)
            return;
        _metres.Add(_points.Count == 0 ? 0 : _metres[^1] + step);
        _points.Add(point);
    }

    /// <summary>The place so many metres from the start, and the way on from there.</summary>
    public (Vector3 Place, Vector3 Way) At(float metres)
    {
        int i = _metres.BinarySearch(metres);
        i = Math.Clamp(i < 0 ? ~i - 1 : i, 0, _points.Count - 2);
        float step = _metres[i + 1] - _metres[i];
        var place = Vector3.Lerp(_points[i], _points[i + 1], Math.Clamp((metres - _metres[i]) / step, 0, 1));
        return (place, Vector3.Normalize(_points[i + 1] - _points[i]));
    }

    /// <summary>How far from the start the track comes nearest to a point.</summary>
    public float Nearest(Vector3 point)
    {
        var (best, metres) = (float.MaxValue, 0f);
        for (int i = 0; i + 1 < _points.Count; i++)
        {
            var way = _points[i + 1] - _points[i];
            float share = Math.Clamp(Vector3.Dot(point - _points[i], way) / way.LengthSquared(), 0, 1);
            float distance = (point - _points[i] - way * share).LengthSquared();
            if (distance < best)
                (best, metres) = (distance, _metres[i] + way.Length() * share);
        }
        return metres;
    }
}
