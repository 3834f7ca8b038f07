using System.Numerics;

namespace Engine;

/// <summary>What two floors share, seen from above: whoever goes from one to the other comes through it.</summary>
internal sealed class Passage
{
    /// <summary>Floors that lie side by side need not touch exactly.</summary>
    private const float Margin = 0.05f;

    /// <summary>The highest step that feet take without stairs.</summary>
    private const float HighestStep = 0.3f;

    private readonly Vector2[] _outline;

    private Passage(int a, int b, Vector2[] outline)
    {
        (A, B, _outline) = (a, b, outline);
        Middle = outline.Aggregate(Vector2.Zero, (sum, corner) => sum + corner / outline.Length);
    }

    internal int A { get; }
    internal int B { get; }
    internal Vector2 Middle { get; }

    internal static Passage? Between(int a, int b, IReadOnlyList<Floor> floors)
    {
        var shared = Cut(floors[a].Outline(Margin), floors[b].Outline(Margin));
        shared.RemoveAll(p => MathF.Abs(floors[a].Height(p) - floors[b].Height(p)) > HighestStep);
        return shared.Count > 0 ? new(a, b, shared.ToArray()) : null;
    }

    /// <summary>What is left of a shape inside another, both without dents.</summary>
    private static List<Vector2> Cut(Vector2[] shape, Vector2[] by)
    {
        var left = shape.ToList();
        float turn = MathF.Sign(Cross(by[1] - by[0], by[2] - by[1]));
        for (int i = 0; i < by.Length && left.Count > 0; i++)
        {
            var (from, side) = (by[i], by[(i + 1) % by.Length] - by[i]);
            var rest = new List<Vector2>();
            for (int j = 0; j < left.Count; j++)
            {
                var (p, q) = (left[j], left[(j + 1) % left.Count]);
                float inP = Cross(side, p - from) * turn,
                    inQ = Cross(side, q - from) * turn;
                if (inP >= 0)
                    rest.Add(p);
                if (inP >= 0 != inQ >= 0)
                    rest.Add(Vector2.Lerp(p, q, inP / (inP - inQ)));
            }
            left = rest;
        }
        return left;
    }

    /// <summary>The point inside through which the way from one place to another is shortest.</summary>
    internal Vector2 ShortestThrough(Vector2 from, Vector2 to)
    {
        var best = Middle;
        float least = float.MaxValue;
        if (Contains(from))
            return from;
        if (Contains(to))
            return to;
        for (int i = 0; i < _outline.Length; i++)
        {
            var point = OnEdge(_outline[i], _outline[(i + 1) % _outline.Length], from, to);
            float length = Vector2.Distance(from, point) + Vector2.Distance(point, to);
            if (length < least)
                (best, least) = (point, length);
        }
        return best;
    }

    /// <summary>Where the way touches an edge, as light is thrown back by a mirror, or goes through it.</summary>
    private static Vector2 OnEdge(Vector2 a, Vector2 b, Vector2 from, Vector2 to)
    {
        var side = b - a;
        float square = side.LengthSquared();
        if (square < 1e-12f)
            return a;
        float awayFrom = MathF.Abs(Cross(side, from - a)),
            awayTo = MathF.Abs(Cross(side, to - a)),
            share = awayFrom + awayTo > 1e-9f ? awayFrom / (awayFrom + awayTo) : 0.5f;
        float alongFrom = Vector2.Dot(from - a, side) / square,
            alongTo = Vector2.Dot(to - a, side) / square;
        return a + side * Math.Clamp(alongFrom + (alongTo - alongFrom) * share, 0, 1);
    }

    private bool Contains(Vector2 point)
    {
        int turn = 0;
        for (int i = 0; i < _outline.Length; i++)
        {
            int side = MathF.Sign(Cross(_outline[(i + 1) % _outline.Length] - _outline[i], point - _outline[i]));
            if (side != 0 && turn != 0 && side != turn)
                return false;
            turn = side != 0 ? side : turn;
        }
        return _outline.Length > 2;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
