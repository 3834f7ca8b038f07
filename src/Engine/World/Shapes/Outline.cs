/*
 * Makes and reworks closed outlines held as point arrays, where the last point joins the first
 * without being repeated. Area's sign tells the direction of counting, and Counted, Inset and
 * Triangulate all rely on it, so the latter two accept either direction. Rounded with positive
 * measures and Circle with a positive radius count from +x towards +y, which gives a positive
 * area.
 */
using System.Numerics;

namespace Engine;

/// <summary>Flat outlines, counted once around. On the ground they are (x, z).</summary>
public static class Outline
{
    public static Vector2[] Rounded(float width, float depth, float corner, int steps = 3)
    {
        if (corner <= 0)
            return [new(width / 2, depth / 2), new(-width / 2, depth / 2), new(-width / 2, -depth / 2), new(width / 2, -depth / 2)];
        // Staying just under half the shorter side keeps neighbouring arcs from sharing an end
        // point, since Inset cannot normalize an edge of zero length.
        corner = MathF.Min(corner, 0.5f * MathF.Min(width, depth) - 1e-4f);
        var points = new Vector2[4 * (steps + 1)];
        for (int q = 0, n = 0; q < 4; q++)
        for (int i = 0; i <= steps; i++)
        {
            float a = MathF.PI / 2 * (q + (float)i / steps);
            float right = q is 0 or 3 ? 1 : -1,
                front = q is 0 or 1 ? 1 : -1;
            points[n++] = new(right * (width / 2 - corner) + corner * MathF.Cos(a), front * (depth / 2 - corner) + corner * MathF.Sin(a));
        }
        return points;
    }

    /// <summary>swell(angle in radians) may push the edge in or out.</summary>
    public static Vector2[] Circle(float radius, int sides, Func<float, float>? swell = null)
    {
        var points = new Vector2[sides];
        for (int i = 0; i < sides; i++)
        {
            float a = MathF.Tau * i / sides;
            points[i] = new Vector2(MathF.Cos(a), MathF.Sin(a)) * radius * (swell?.Invoke(a) ?? 1);
        }
        return points;
    }

    /// <summary>The outline in the one direction that the builders expect.</summary>
    public static Vector2[] Counted(Vector2[] outline) => Area(outline) < 0 ? outline.Reverse().ToArray() : outline;

    /// <summary>
    /// Signed area by the shoelace sum: (1,1), (-1,1), (-1,-1), (1,-1) gives 4, the reverse order
    /// -4.
    /// </summary>
    private static float Area(Vector2[] p)
    {
        float sum = 0;
        for (int i = 0; i < p.Length; i++)
        {
            var next = p[(i + 1) % p.Length];
            sum += p[i].X * next.Y - next.X * p[i].Y;
        }
        return sum / 2;
    }

    /// <summary>The same outline, every edge moved inward by a distance (outward if negative).</summary>
    public static Vector2[] Inset(Vector2[] p, float by)
    {
        if (by == 0)
            return p;
        float way = MathF.Sign(Area(p));
        var result = new Vector2[p.Length];
        for (int i = 0; i < p.Length; i++)
        {
            var a = Vector2.Normalize(p[i] - p[(i + p.Length - 1) % p.Length]);
            var b = Vector2.Normalize(p[(i + 1) % p.Length] - p[i]);
            var inward = Vector2.Normalize(new Vector2(-(a + b).Y, (a + b).X) * way);
            // Moving a corner by 1 / cos(half the turn) shifts both its edges by the full
            // distance: 1.41 times at a right angle. The floor of 0.4 limits spikes to 2.5 times.
            float stretch = MathF.Max(0.4f, Vector2.Dot(inward, new Vector2(-a.Y, a.X) * way));
            result[i] = p[i] + inward * by / stretch;
        }
        return result;
    }

    /// <summary>Cuts ears off until nothing is left; fine for the few hundred points an outline has.</summary>
    public static List<(int A, int B, int C)> Triangulate(Vector2[] p)
    {
        // Holds indices into p, reversed if need be so that FindEar can take a left turn as
        // convex. At least three points are needed; n points give n - 2 triangles unless no ear is
        // found.
        var left = Enumerable.Range(0, p.Length).ToList();
        if (Area(p) < 0)
            left.Reverse();
        var triangles = new List<(int, int, int)>(p.Length - 2);
        while (left.Count > 3)
        {
            int ear = FindEar(p, left);
            if (ear < 0)
                return triangles; // the outline crosses itself
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }
        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    private static int FindEar(Vector2[] p, List<int> left)
    {
        for (int i = 0; i < left.Count; i++)
        {
            var (a, b, c) = (p[left[(i + left.Count - 1) % left.Count]], p[left[i]], p[left[(i + 1) % left.Count]]);
            // An ear is a convex corner with no remaining point strictly inside its triangle. The
            // triangle's own corners yield a Side of 0, so they never block it.
            if (Side(a, b, c) > 0 && !left.Exists(q => Side(a, b, p[q]) > 0 && Side(b, c, p[q]) > 0 && Side(c, a, p[q]) > 0))
                return i;
        }
        return -1;

        static float Side(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
    }
}
