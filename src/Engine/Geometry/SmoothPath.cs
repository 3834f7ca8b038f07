using System.Numerics;

namespace Engine;

/// <summary>A path that passes smoothly through points. Places on it are shares of its length, 0 to 1.</summary>
public sealed class SmoothPath
{
    private const int Steps = 16; // straight pieces in which the way between two points is measured

    private readonly Vector3[] _points,
        _ways;
    private readonly float[] _reached; // length up to the end of each piece

    public SmoothPath(params ReadOnlySpan<Vector3> points)
    {
        if (points.Length < 2)
            throw new ArgumentException("A path needs at least two points.");
        _points = points.ToArray();
        _ways = new Vector3[_points.Length];
        for (int i = 0; i < _points.Length; i++)
            _ways[i] = Way(_points[Math.Min(i + 1, _points.Length - 1)] - _points[Math.Max(i - 1, 0)]);
        _reached = new float[(_points.Length - 1) * Steps + 1];
        for (int i = 1; i < _reached.Length; i++)
            _reached[i] = _reached[i - 1] + Vector3.Distance(Point(i - 1), Point(i));
    }

    public float Length => _reached[^1];

    public Vector3 At(float share) => Point(Piece(share));

    /// <summary>Where the path leads there; of length 1.</summary>
    public Vector3 DirectionAt(float share)
    {
        const float near = 0.01f;
        float piece = Piece(share);
        return Way(Point(MathF.Min(piece + near, _reached.Length - 1)) - Point(MathF.Max(piece - near, 0)));
    }

    /// <summary>The number of the point that was passed last.</summary>
    public int SegmentAt(float share) => Math.Min((int)(Piece(share) / Steps), _points.Length - 2);

    private float Piece(float share)
    {
        float length = Math.Clamp(share, 0, 1) * Length;
        int at = Array.BinarySearch(_reached, length);
        if (at >= 0)
            return at;
        at = Math.Min(~at, _reached.Length - 1);
        return at - 1 + (length - _reached[at - 1]) / (_reached[at] - _reached[at - 1]);
    }

    /// <summary>Each point is passed in the direction from the one before to the one after it.</summary>
    private Vector3 Point(float piece)
    {
        int i = Math.Min((int)(piece / Steps), _points.Length - 2);
        float t = piece / Steps - i,
            back = 1 - t,
            reach = Vector3.Distance(_points[i], _points[i + 1]);
        return _points[i] * (back * back * (1 + 2 * t))
            + _points[i + 1] * (t * t * (3 - 2 * t))
            + (_ways[i] * back - _ways[i + 1] * t) * (reach * t * back);
    }

    private static Vector3 Way(Vector3 v) => v.LengthSquared() > 1e-12f ? Vector3.Normalize(v) : Vector3.Zero;
}

/// <summary>A path through the objects below this one, in their order. It moves with them as a whole; when single
/// ones have moved, call <see cref="Measure"/>.</summary>
public sealed class Spline : Component
{
    private SmoothPath? _path;

    private SmoothPath Path
    {
        get
        {
            if (_path == null)
                Measure();
            return _path!;
        }
    }

    /// <summary>Measures the path anew.</summary>
    public void Measure() => _path = new(Transform.Children.Select(c => c.LocalPosition * Transform.WorldScale).ToArray());

    /// <summary>In the world.</summary>
    public float Length => Path.Length;

    /// <summary>The place in the world after a share of the way.</summary>
    public Vector3 At(float share) => Transform.Position + Transform.DirectionToWorld(Path.At(share));

    public Vector3 DirectionAt(float share) => Transform.DirectionToWorld(Path.DirectionAt(share));

    /// <summary>The object that was passed last.</summary>
    public Transform AnchorAt(float share) => Transform.Children[Path.SegmentAt(share)];
}
