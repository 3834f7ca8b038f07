using System.Numerics;

namespace Engine;

/// <summary>Leaves of a picture what the hand of a clock has passed.</summary>
internal static class RoundCut
{
    /// <param name="mesh">Upright pieces; they are replaced by what is left of them.</param>
    internal static void Apply(DrawList mesh, Vector2 center, float share, bool isBackwards)
    {
        var pieces = mesh.Steps.ToArray();
        mesh.Clear();
        foreach (ref readonly var piece in pieces.AsSpan())
            for (int eighth = 0; eighth < 8; eighth++) // an eighth of the dial cut by two straight lines is a convex shape
                if (share * 8 > eighth)
                    Sector(mesh, piece, center, eighth / 8f, MathF.Min(share, (eighth + 1) / 8f), isBackwards ? -1 : 1);
    }

    private static void Sector(DrawList mesh, in DrawStep piece, Vector2 center, float from, float to, float way)
    {
        List<DrawCorner> shape = [piece.A, piece.B, piece.C, piece.D];
        shape = Half(shape, center, Hand(from, way), way);
        shape = Half(shape, center, Hand(to, way), -way);
        for (int i = 2; i < shape.Count; i++)
            mesh.AddTriangle(piece.Picture, shape[0], shape[i - 1], shape[i]);
    }

    private static Vector2 Hand(float turn, float way) => new(way * MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau));

    /// <summary>The part of a shape on one side of a hand: the side that it moves to (1) or comes from (-1).</summary>
    private static List<DrawCorner> Half(List<DrawCorner> shape, Vector2 center, Vector2 hand, float side)
    {
        var kept = new List<DrawCorner>();
        for (int i = 0; i < shape.Count; i++)
        {
            DrawCorner a = shape[i],
                b = shape[(i + 1) % shape.Count];
            float da = Side(a),
                db = Side(b);
            if (da >= 0)
                kept.Add(a);
            if (da * db < 0)
                kept.Add(Between(a, b, da / (da - db)));
        }
        return kept;

        float Side(DrawCorner c) => side * (hand.Y * (c.At.X - center.X) - hand.X * (c.At.Y - center.Y));
    }

    private static DrawCorner Between(DrawCorner a, DrawCorner b, float share) =>
        new(Vector2.Lerp(a.At, b.At, share), Vector2.Lerp(a.In, b.In, share), Color.Mix(a.Color, b.Color, share));
}
