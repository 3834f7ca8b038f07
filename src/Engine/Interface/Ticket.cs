/*
 * Draws a ticket-shaped box as separate mesh pieces, and dotted lines. The face and the stroke of
 * a ticket each leave a gap around the same dividing line, measured from the right edge, and both
 * close it through one helper that shapes the bites. The ticket's dotted line comes from the same
 * static builder that the standalone dotted graphic uses.
 */
using System.Numerics;

namespace Engine;

/// <summary>A box like a boarding pass: two round bites and a dotted line part it from its stub on the right.</summary>
public sealed class Ticket : Box
{
    private const float BiteRadius = 14,
        Dot = 5,
        DotDistance = 14;

    /// <summary>Width of the stub.</summary>
    [Authored]
    public float Stub
    {
        get;
        set => Set(ref field, value);
    } = 196;

    [Authored]
    public Color DotColor
    {
        get;
        set => Set(ref field, value);
    } = Color.Parse("#BFD3E6");

    protected override void BuildFace(DrawList mesh, Rect rect, float radius)
    {
        var face = new BoxMesh(mesh, rect, Face);
        float line = rect.Right - Stub,
            left = line - BiteRadius,
            right = line + BiteRadius;
        // The mask keeps the inner edge square, so that this piece meets the middle one without a
        // notch.
        face.Fill(new(rect.X, rect.Y, left - rect.X, rect.Height), radius, Round & Corners.Left);
        face.Fill(new(right, rect.Y, rect.Right - right, rect.Height), radius, Round & Corners.Right);
        // Stops 14 short of top and bottom; the two strips left open, 28 wide, are where the bites
        // go.
        face.Plain(new(left, rect.Y + BiteRadius, 2 * BiteRadius, rect.Height - 2 * BiteRadius));
        Bites(face, rect, line, BiteRadius);
        Dots.Build(mesh, new(line, rect.Top - 2 * BiteRadius), new(line, rect.Y + 2 * BiteRadius), Dot, DotDistance, DotColor);
    }

    protected override void BuildStroke(DrawList mesh, Rect rect, BoxShape ring)
    {
        float line = rect.Right - Stub;
        var edge = new BoxMesh(mesh, rect, Stroke.Color);
        edge.Frame(rect, ring, isHollow: true, line - BiteRadius, line + BiteRadius);
        // Capped at the radius, since a bite has only a square of that size to fill.
        Bites(edge, rect, line, MathF.Min(Stroke.Width, BiteRadius));
    }

    private static void Bites(in BoxMesh mesh, Rect rect, float line, float height)
    {
        for (int corner = 0; corner < 4; corner++)
        {
            // Y grows upwards. Corners run clockwise from the top left: 0 and 3 lie left of the
            // line, 0 and 1 at the top.
            float x = corner is 1 or 2 ? line : line - BiteRadius,
                y = corner < 2 ? rect.Top - BiteRadius : rect.Y;
            mesh.Bite(new(x, y, BiteRadius, BiteRadius), corner, height);
        }
    }
}

/// <summary>A dotted line through the middle of its rectangle, along the longer side.</summary>
public sealed class Dots : Graphic
{
    [Authored]
    public float Dot { get; set; } = 6;

    [Authored]
    public float Distance { get; set; } = 14;

    /// <summary>
    /// The hit search passes over it, so a touch reaches what lies beneath.
    /// </summary>
    public Dots() => TakesTouches = false;

    protected override void Build(DrawList mesh, Rect rect)
    {
        var center = rect.Center;
        if (rect.Width >= rect.Height)
            Build(mesh, new(rect.X, center.Y), new(rect.Right, center.Y), Dot, Distance, Color.White);
        else
            Build(mesh, new(center.X, rect.Top), new(center.X, rect.Y), Dot, Distance, Color.White);
    }

    /// <summary>As many dots as fit, the first and the last at the ends.</summary>
    internal static void Build(DrawList mesh, Vector2 from, Vector2 to, float size, float distance, Color color)
    {
        // The way from the first dot's centre to the last one's, half a dot in from either end.
        float length = Vector2.Distance(from, to) - size;
        if (length < 0)
            return;
        var way = Vector2.Normalize(to - from);
        // Rounding bends the distance so that both ends get a dot: 94 at 14 apart gives 7 gaps,
        // thus 8 dots about 13.4 apart.
        int gaps = Math.Max(1, (int)MathF.Round(length / distance));
        for (int i = 0; i <= gaps; i++)
        {
            var at = from + way * (size / 2 + length * i / gaps) - new Vector2(size / 2);
            new BoxMesh(mesh, new(at, new(size)), color).Fill(new(at, new(size)), size / 2);
        }
    }
}
