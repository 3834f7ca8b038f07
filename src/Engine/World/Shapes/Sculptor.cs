using System.Numerics;

namespace Engine;

/// <summary>Makes the basic forms that everything in the world consists of. They stand on y = 0 unless said otherwise.</summary>
/// <param name="detail">Scales the number of sides of everything round: 1 for what fills the screen, 0.65 for a place
/// seen from above, 0.4 on the map.</param>
public sealed class Sculptor(float detail = 1)
{
    public float Detail { get; } = detail;

    /// <summary>For everything that comes in pairs: left, then right.</summary>
    public static readonly int[] BothSides = [-1, 1];

    public int Sides(int wanted) => Math.Max(6, (int)MathF.Round(wanted * Detail));

    /// <summary>The points of an ellipse with the half axes u and v, for <see cref="Loft"/>.</summary>
    public static Vector3[] Oval(Vector3 middle, Vector3 u, Vector3 v, int sides)
    {
        var ring = new Vector3[sides];
        for (int i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / sides);
            ring[i] = middle + cos * u + sin * v;
        }
        return ring;
    }

    /// <summary>Skin over rings that all have the same number of points.</summary>
    /// <param name="crease">Degrees; edges flatter than this look round.</param>
    /// <param name="close">Shuts both ends.</param>
    public Shape Loft(IReadOnlyList<Vector3[]> rings, Paint paint, float crease = 40, bool close = true)
    {
        var shape = new Shape();
        Skin(shape, rings, paint);
        if (close)
        {
            Fan(shape, rings[0], paint, true);
            Fan(shape, rings[^1], paint, false);
        }
        return shape.FaceOutward().Smooth(crease);
    }

    private static void Skin(Shape shape, IReadOnlyList<Vector3[]> rings, Paint paint)
    {
        for (int r = 0; r + 1 < rings.Count; r++)
        {
            var (low, high) = (rings[r], rings[r + 1]);
            for (int i = 0; i < low.Length; i++)
            {
                int j = (i + 1) % low.Length;
                shape.AddTriangle(low[i], low[j], high[j], paint);
                shape.AddTriangle(low[i], high[j], high[i], paint);
            }
        }
    }

    private static void Fan(Shape shape, Vector3[] ring, Paint paint, bool flip)
    {
        var middle = Vector3.Zero;
        foreach (var p in ring)
            middle += p / ring.Length;
        for (int i = 0; i < ring.Length; i++)
        {
            var (a, b) = (ring[i], ring[(i + 1) % ring.Length]);
            shape.AddTriangle(middle, flip ? b : a, flip ? a : b, paint);
        }
    }

    /// <summary>An outline on the ground (x, z) pulled up to a height.</summary>
    /// <param name="top">Radius of the upper edge.</param>
    /// <param name="bottom">Radius of the lower edge.</param>
    public Shape Prism(Vector2[] outline, float height, Paint paint, float top = 0, float bottom = 0, int steps = 2)
    {
        outline = Outline.Counted(outline);
        var rings = new List<Vector3[]>();
        for (int i = 0; bottom > 0 && i < steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / steps);
            Ring(bottom * (1 - sin), bottom * (1 - cos));
        }
        Ring(0, bottom);
        if (height - top > bottom + 1e-4f)
            Ring(0, height - top);
        for (int i = 1; top > 0 && i <= steps; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / steps);
            Ring(top * (1 - cos), height - top * (1 - sin));
        }

        var shape = new Shape();
        Skin(shape, rings, paint);
        foreach (var (a, b, c) in Outline.Triangulate(outline))
        {
            shape.AddTriangle(rings[0][a], rings[0][c], rings[0][b], paint);
            shape.AddTriangle(rings[^1][a], rings[^1][b], rings[^1][c], paint);
        }
        return shape.FaceOutward().Smooth(50);

        void Ring(float inset, float y) => rings.Add(Array.ConvertAll(Outline.Inset(outline, inset), p => new Vector3(p.X, y, p.Y)));
    }

    /// <summary>The workhorse: a box with rounded edges.</summary>
    public Shape Box(Vector3 size, Paint paint, float bevel = 0.06f, int steps = 2)
    {
        if (Detail < 0.7f && bevel < 0.2f)
            steps = 1;
        bevel = MathF.Min(bevel, 0.49f * MathF.Min(size.X, MathF.Min(size.Y, size.Z)));
        return Prism(Outline.Rounded(size.X, size.Z, bevel, steps), size.Y, paint, bevel, bevel, steps);
    }

    public Shape Box(float width, float height, float depth, Paint paint, float bevel = 0.06f, int steps = 2) =>
        Box(new Vector3(width, height, depth), paint, bevel, steps);

    /// <summary>Paint on the ground: only an upper face, because side walls thinner than a pixel flicker.</summary>
    public Shape Sheet(Vector2[] outline, Paint paint)
    {
        outline = Outline.Counted(outline);
        var shape = new Shape();
        foreach (var (a, b, c) in Outline.Triangulate(outline))
            shape.AddTriangle(At(a), At(c), At(b), paint);
        return shape.Edit(c => c with { Normal = Vector3.UnitY });

        Vector3 At(int i) => new(outline[i].X, 0, outline[i].Y);
    }

    /// <summary>A profile of (z, y) drawn out along x, centred: sheds, roofs, kerbs.</summary>
    public Shape Along(Vector2[] profile, float length, Paint paint, float bevel = 0) =>
        Prism(profile, length, paint, bevel, bevel).Place(new(0, 0, 1, 0, 1, 0, 0, 0, 0, 1, 0, 0, -length / 2, 0, 0, 1));

    /// <summary>A profile of (radius, height) turned around the y axis.</summary>
    public Shape Lathe(Paint paint, int sides, params ReadOnlySpan<(float Radius, float Y)> profile)
    {
        sides = Sides(sides);
        var rings = new Vector3[profile.Length][];
        for (int i = 0; i < rings.Length; i++)
        {
            var (radius, y) = profile[i];
            rings[i] = Oval(new(0, y, 0), new(radius, 0, 0), new(0, 0, radius), sides);
        }
        return Loft(rings, paint, 45);
    }

    /// <summary>An ellipsoid around the origin; swell(direction) may push the skin in or out.</summary>
    public Shape Blob(Vector3 radii, Paint paint, int sides = 16, Func<Vector3, float>? swell = null)
    {
        sides = Sides(sides);
        int rows = Math.Max(4, sides * 5 / 8);
        var rings = new Vector3[rows + 1][];
        for (int r = 0; r <= rows; r++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * r / rows - MathF.PI / 2);
            var ring = rings[r] = Oval(new(0, sin, 0), new(cos, 0, 0), new(0, 0, cos), sides);
            for (int i = 0; i < sides; i++)
                ring[i] *= radii * (swell?.Invoke(ring[i]) ?? 1);
        }
        return Loft(rings, paint, 80, false);
    }

    public Shape Blob(float x, float y, float z, Paint paint, int sides = 16, Func<Vector3, float>? swell = null) =>
        Blob(new Vector3(x, y, z), paint, sides, swell);

    /// <summary>A round bar along a path with half-sphere ends: capsules, hoses, rails, letters.</summary>
    public Shape Tube(Paint paint, float radius, int sides, params ReadOnlySpan<Vector3> path)
    {
        sides = Sides(sides);
        int cap = Math.Max(1, sides / 4);
        var rings = new List<Vector3[]>(path.Length + 2 * cap);
        var first = Vector3.Normalize(path[1] - path[0]);
        var (before, side) = (first, MathF.Abs(first.Y) > 0.9f ? Vector3.UnitX : Vector3.UnitY);
        var last = Vector3.Normalize(path[^1] - path[^2]);
        for (int i = 0; i < cap; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / cap);
            Ring(path[0] - first * radius * cos, first, radius * sin);
        }
        for (int i = 0; i < path.Length; i++)
            Ring(
                path[i],
                i == 0 ? first
                    : i == path.Length - 1 ? last
                    : Halfway(path[i - 1], path[i], path[i + 1]),
                radius
            );
        for (int i = 1; i <= cap; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / cap);
            Ring(path[^1] + last * radius * sin, last, radius * cos);
        }
        return Loft(rings, paint, 60, false);

        static Vector3 Halfway(Vector3 a, Vector3 b, Vector3 c) => Vector3.Normalize(Vector3.Normalize(b - a) + Vector3.Normalize(c - b));

        void Ring(Vector3 at, Vector3 along, float r)
        {
            // the side is carried along the path without twisting, so that the skin does not wring
            var turn = Vector3.Cross(before, along);
            float cosine = Vector3.Dot(before, along);
            side = cosine * side + Vector3.Cross(turn, side) + turn * (Vector3.Dot(turn, side) / (1 + cosine));
            side = Vector3.Normalize(side - along * Vector3.Dot(side, along));
            before = along;
            rings.Add(Oval(at, side * r, Vector3.Cross(along, side) * r, sides));
        }
    }
}
