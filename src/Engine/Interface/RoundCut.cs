using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Leaves of a picture what the hand of a clock has passed.</summary>
internal static class RoundCut
{
    /// <summary>Four, and one more for each hand that cuts a corner off.</summary>
    private const int MostCorners = 6;

    /// <summary>Kept, as timers are cut anew in each frame.</summary>
    private static readonly List<DrawStep> Pieces = [];

    /// <param name="mesh">Upright pieces; they are replaced by what is left of them.</param>
    internal static void Apply(DrawList mesh, Vector2 center, float share, bool isBackwards)
    {
        Pieces.AddRange(mesh.Steps);
        mesh.Clear();
        foreach (ref readonly var piece in CollectionsMarshal.AsSpan(Pieces))
            for (int eighth = 0; eighth < 8; eighth++) // an eighth of the dial cut by two straight lines is a convex shape
                if (share * 8 > eighth)
                    Sector(mesh, piece, center, eighth / 8f, MathF.Min(share, (eighth + 1) / 8f), isBackwards ? -1 : 1);
        Pieces.Clear();
    }

    private static void Sector(DrawList mesh, in DrawStep piece, Vector2 center, float from, float to, float way)
    {
        Span<DrawCorner> shape = stackalloc DrawCorner[MostCorners],
            half = stackalloc DrawCorner[MostCorners];
        (shape[0], shape[1], shape[2], shape[3]) = (piece.A, piece.B, piece.C, piece.D);
        int count = Half(shape[..4], half, center, Hand(from, way), way);
        count = Half(half[..count], shape, center, Hand(to, way), -way);
        for (int i = 2; i < count; i++)
            mesh.AddTriangle(piece.Picture, shape[0], shape[i - 1], shape[i]);
    }

    private static Vector2 Hand(float turn, float way) => new(way * MathF.Sin(turn * MathF.Tau), MathF.Cos(turn * MathF.Tau));

    /// <summary>The part of a shape on one side of a hand: the side that it moves to (1) or comes from (-1).</summary>
    /// <returns>How many corners it has.</returns>
    private static int Half(ReadOnlySpan<DrawCorner> shape, Span<DrawCorner> kept, Vector2 center, Vector2 hand, float side)
    {
        int count = 0;
        for (int i = 0; i < shape.Length; i++)
        {
            DrawCorner a = shape[i],
                b = shape[(i + 1) % shape.Length];
            float da = Side(a),
                db = Side(b);
            if (da >= 0)
                kept[count++] = a;
            if (da * db < 0)
                kept[count++] = Between(a, b, da / (da - db));
        }
        return count;

        float Side(DrawCorner c) => side * (hand.Y * (c.At.X - center.X) - hand.X * (c.At.Y - center.Y));
    }

    private static DrawCorner Between(DrawCorner a, DrawCorner b, float share) =>
        new(Vector2.Lerp(a.At, b.At, share), Vector2.Lerp(a.In, b.In, share), Color.Mix(a.Color, b.Color, share));
}
