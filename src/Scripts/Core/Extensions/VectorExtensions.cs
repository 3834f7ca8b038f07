namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;

/// <summary>Vectors taken apart and put together. Rounding goes to the even number.</summary>
public static class VectorExtensions
{
    public static Vector3 exToV3xz(this Vector2 v, float y = 0) => new(v.X, y, v.Y);

    public static Vector3 exToV3xy(this Vector2 v, float z = 0) => new(v.X, v.Y, z);

    public static Vector3 exToV3(this Int2 v) => new(v.X, 0, v.Y);

    public static Vector2 exToV2xy(this Vector3 v) => new(v.X, v.Y);

    public static Vector2 exToV2xy(this Int3 v) => new(v.X, v.Y);

    public static Vector2 exToV2xz(this Vector3 v) => new(v.X, v.Z);

    public static Vector2 exToV2xz(this Int3 v) => new(v.X, v.Z);

    public static Int2 exToV2xyInt(this Vector3 v) => v.exToV2xy().exToInt();

    public static Int2 exToV2xyInt(this Int3 v) => new(v.X, v.Y);

    public static Int2 exToV2xzInt(this Vector3 v) => v.exToV2xz().exToInt();

    public static Int2 exToV2xzInt(this Int3 v) => new(v.X, v.Z);

    public static Int2 exToInt(this Vector2 v) => new((int)MathF.Round(v.X), (int)MathF.Round(v.Y));

    public static Int3 exToInt(this Vector3 v) => new((int)MathF.Round(v.X), (int)MathF.Round(v.Y), (int)MathF.Round(v.Z));

    public static Vector3 exRoundToInt(this Vector3 vec) => Vector3.Round(vec);

    public static Vector3 exAbs(this Vector3 vec) => Vector3.Abs(vec);

    /// <summary>The largest part in all three places.</summary>
    public static Vector3 exMax(this Vector3 vec) => new(MathF.Max(vec.X, MathF.Max(vec.Y, vec.Z)));

    public static Vector4 exAdd(this Vector4 vec, float x, float y, float z = 0, float w = 0) => vec + new Vector4(x, y, z, w);

    public static Vector3 exAdd(this Vector3 vec, float x, float y, float z = 0) => vec + new Vector3(x, y, z);

    public static Int2 exAdd(this Int2 vec, int x, int y) => new(vec.X + x, vec.Y + y);

    public static Vector3 exDiv(this Vector3 vec, Vector3 sec) => vec / sec;

    public static Vector2 exDiv(this Vector2 vec, Vector2 sec) => vec / sec;

    public static bool exIsZero(this Vector3 vec) => vec == Vector3.Zero;

    /// <summary>Turns the chosen parts round.</summary>
    public static Vector3 exMirror(this Vector3 vec, bool x = false, bool y = false, bool z = false) => vec.exSwapCoord(-vec, x, y, z);

    /// <summary>Sets the chosen parts to 0.</summary>
    public static Vector3 exZero(this Vector3 vec, bool x = false, bool y = false, bool z = false) =>
        vec.exSwapCoord(Vector3.Zero, x, y, z);

    /// <summary>Takes the chosen parts from another vector.</summary>
    public static Vector3 exSwapCoord(this Vector3 vec, Vector3 swapper, bool x = false, bool y = false, bool z = false) =>
        new(x ? swapper.X : vec.X, y ? swapper.Y : vec.Y, z ? swapper.Z : vec.Z);

    /// <summary>Replaces parts by the values that are not 0.</summary>
    public static Vector3 exSwapCoord(this Vector3 vec, float x = 0, float y = 0, float z = 0) =>
        vec.exSwapCoord(new Vector3(x, y, z), x != 0, y != 0, z != 0);

    /// <summary>Degrees from forward to the right, seen from above; from 0 up to 360.</summary>
    public static float exGetAngle(this Vector3 v) => v.exToV2xz().exGetAngle();

    public static float exGetAngle(this Vector2 v)
    {
        float angle = MathF.Atan2(v.X, v.Y) * Angles.ToDegrees;
        return angle < 0 ? (angle + 360) % 360 : angle;
    }

    /// <summary>One of the directions that lie a fixed angle apart, on the ground.</summary>
    public static Vector3 RndDirection(float angle, int variations, float startAngleOffset) =>
        Direction(Game.Current.Chance.Next(1, variations) * angle + startAngleOffset);

    public static Vector3 RndDirection() => Direction(Game.Current.Chance.Next(360));

    private static Vector3 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * Angles.ToRadians);
        return new(sin, 0, cos);
    }

    public static Vector3 exGetBeizerPoint(Vector3 p1, Vector3 p2, Vector3 p3, float t)
    {
        t = System.Math.Clamp(t, 0, 1);
        return Vector3.Lerp(Vector3.Lerp(p1, p2, t), Vector3.Lerp(p2, p3, t), t);
    }

    /// <summary>Whether a point on the ground lies within the corners: its way out crosses an odd number of edges.</summary>
    public static bool exInsidePoly(this Int2 p, IReadOnlyList<Vector3> polyPoints)
    {
        bool inside = false;
        for (int i = 0, j = polyPoints.Count - 1; i < polyPoints.Count; j = i++)
        {
            var (a, b) = (polyPoints[i], polyPoints[j]);
            if (a.Z <= p.Y != b.Z <= p.Y && p.X < (b.X - a.X) * (p.Y - a.Z) / (b.Z - a.Z) + a.X)
                inside = !inside;
        }
        return inside;
    }

    /// <summary>Where a line meets a plane; false when they run side by side.</summary>
    public static bool LinePlaneIntersection(
        out Vector3 intersection,
        Vector3 linePoint,
        Vector3 lineVec,
        Vector3 planeNormal,
        Vector3 planePoint
    )
    {
        float slope = Vector3.Dot(lineVec, planeNormal);
        intersection = slope == 0 ? Vector3.Zero : linePoint + lineVec * (Vector3.Dot(planePoint - linePoint, planeNormal) / slope);
        return slope != 0;
    }
}

public static class Vector2Extension
{
    /// <summary>A number between both, which are included.</summary>
    public static float Random(this Vector2 v) => Game.Current.Chance.Next(v.X, v.Y);

    /// <summary>A whole number from the first up to, not including, the second.</summary>
    public static int Random(this Int2 v) => Game.Current.Chance.Next(v.X, v.Y);
}

public static class QuaternionExtension
{
    public static Vector4 ToVector4(this Quaternion q) => new(q.X, q.Y, q.Z, q.W);
}
