/*
 * Tells whether boxes and balls meet and how far along a ray they are hit, all in world space.
 * TurnedBox turns a box into its centre and three half sides, and the tests in Hits work on these
 * without bringing them to length one. Shapes that just touch count as meeting. A ray that misses,
 * or starts inside, gives an infinite distance.
 */
using System.Numerics;

namespace Engine;

/// <summary>A turned box: its centre, and the ways from there to the middles of three sides.</summary>
internal readonly struct TurnedBox
{
    internal readonly Vector3 Center,
        X,
        Y,
        Z;

    internal TurnedBox(Matrix4x4 world, Vector3 middle, Vector3 size)
    {
        // The middle is a point and moves with the object; the sides below are directions and take
        // just its turn and scale. A size of 2 under a scale of 3 gives a half side of length 3.
        Center = Vector3.Transform(middle, world);
        X = Vector3.TransformNormal(new(size.X / 2, 0, 0), world);
        Y = Vector3.TransformNormal(new(0, size.Y / 2, 0), world);
        Z = Vector3.TransformNormal(new(0, 0, size.Z / 2), world);
    }

    /// <summary>Half its width as seen along an axis.</summary>
    internal float Reach(Vector3 axis) =>
        MathF.Abs(Vector3.Dot(X, axis)) + MathF.Abs(Vector3.Dot(Y, axis)) + MathF.Abs(Vector3.Dot(Z, axis));
}

/// <summary>Whether shapes meet, and where rays hit them.</summary>
internal static class Hits
{
    /// <summary>Two boxes are apart if they are when seen along a side of one, or along an edge of both.</summary>
    internal static bool Touch(in TurnedBox a, in TurnedBox b)
    {
        ReadOnlySpan<Vector3> sides = [a.X, a.Y, a.Z, b.X, b.Y, b.Z];
        foreach (var side in sides)
            if (AreApart(a, b, side))
                return false;
        // Parallel edges give an axis of zero length. Both sides of the comparison are then 0, so
        // it parts nothing and the other axes decide.
        foreach (var x in sides[..3])
        foreach (var y in sides[3..])
            if (AreApart(a, b, Vector3.Cross(x, y)))
                return false;
        return true;
    }

    /// <summary>
    /// The axis may have any length, as it stretches the gap and both reaches alike.
    /// </summary>
    private static bool AreApart(in TurnedBox a, in TurnedBox b, Vector3 axis) =>
        MathF.Abs(Vector3.Dot(b.Center - a.Center, axis)) > a.Reach(axis) + b.Reach(axis);

    internal static bool Touch(in TurnedBox box, Vector3 center, float radius)
    {
        var way = center - box.Center;
        // The point of the box nearest to the ball, seen from the box's centre. With a half side
        // of 2 and a ball 3 along it, 6 / 4 = 1.5 is held to 1, so the point lies at 2 and 1
        // remains to the ball's centre.
        var nearest = Along(box.X, way) + Along(box.Y, way) + Along(box.Z, way);
        return Vector3.DistanceSquared(way, nearest) <= radius * radius;

        static Vector3 Along(Vector3 side, Vector3 way) =>
            side.LengthSquared() is > 0 and var square ? side * Math.Clamp(Vector3.Dot(way, side) / square, -1, 1) : default;
    }

    internal static float Distance(in TurnedBox box, Ray ray)
    {
        // The ray is inside the box between the last side it enters and the first it leaves.
        float near = float.NegativeInfinity,
            far = float.PositiveInfinity;
        var way = box.Center - ray.From;
        foreach (var side in (ReadOnlySpan<Vector3>)[box.X, box.Y, box.Z])
        {
            float square = side.LengthSquared(),
                middle = Vector3.Dot(way, side),
                pace = Vector3.Dot(ray.Way, side);
            // Almost parallel to these two faces: dividing would give useless numbers. Between
            // them the ray is not limited by this pair.
            if (MathF.Abs(pace) < 1e-9f)
            {
                if (MathF.Abs(middle) > square)
                    return float.PositiveInfinity; // runs beside it
                continue;
            }
            // For a half side of 2 and a box 10 ahead, middle is 20, square 4 and pace 2, so the
            // faces lie at 8 and 12. Against the side's direction they come in reverse order,
            // hence Min and Max below.
            float one = (middle - square) / pace,
                other = (middle + square) / pace;
            near = MathF.Max(near, MathF.Min(one, other));
            far = MathF.Min(far, MathF.Max(one, other));
        }
        return near >= 0 && near <= far ? near : float.PositiveInfinity;
    }

    internal static float Distance(Vector3 center, float radius, Ray ray)
    {
        var way = center - ray.From;
        // Needs a ray.Way of length one. For radius 5 and a centre 10 ahead and 3 aside, along is
        // 10 and inside is 25 - 9 = 16, so the hit is at 10 - 4 = 6.
        float along = Vector3.Dot(way, ray.Way),
            inside = radius * radius - (way.LengthSquared() - along * along);
        float near = inside >= 0 ? along - MathF.Sqrt(inside) : -1;
        return near >= 0 ? near : float.PositiveInfinity;
    }
}
