using System.Numerics;

namespace Engine;

/// <summary>Degrees about x (pitch), y (yaw) and z (roll), and the rotations they stand for.</summary>
public static class Angles
{
    public const float ToRadians = MathF.PI / 180;
    public const float ToDegrees = 180 / MathF.PI;

    public static Quaternion ToRotation(Vector3 angles) =>
        Quaternion.CreateFromYawPitchRoll(angles.Y * ToRadians, angles.X * ToRadians, angles.Z * ToRadians);

    /// <summary>Each angle from 0 up to 360.</summary>
    public static Vector3 Of(Quaternion q)
    {
        float sine = 2 * (q.W * q.X - q.Y * q.Z);
        float pitch = MathF.Abs(sine) >= 0.99999f ? MathF.CopySign(MathF.PI / 2, sine) : MathF.Asin(sine);
        bool upright = MathF.Abs(sine) < 0.99999f;
        float yaw = upright ? MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) : 2 * MathF.Atan2(q.Y, q.W); // looking straight up or down: all of the turn counts as yaw
        float roll = upright ? MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) : 0;
        return new(Turn(pitch), Turn(yaw), Turn(roll));

        static float Turn(float radians)
        {
            float degrees = radians * ToDegrees % 360;
            return degrees < 0 ? degrees + 360 : degrees;
        }
    }

    /// <summary>The rotation whose forward points that way.</summary>
    public static Quaternion Looking(Vector3 forward, Vector3 up)
    {
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        if (x.LengthSquared() < 1e-10f) // straight up or down
            x = Vector3.Cross(MathF.Abs(z.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitY, z);
        x = Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The smallest turn that leads from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        var (a, b) = (Vector3.Normalize(from), Vector3.Normalize(to));
        float half = 1 + Vector3.Dot(a, b);
        if (half > 1e-6f)
            return Quaternion.Normalize(new(Vector3.Cross(a, b), half));
        var side = Vector3.Cross(a, MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX); // straight back: any way round
        return new(Vector3.Normalize(side), 0);
    }

    /// <summary>The shortest way from one angle to another, -180 to 180.</summary>
    public static float Difference(float from, float to)
    {
        float d = (to - from) % 360;
        return d > 180 ? d - 360
            : d < -180 ? d + 360
            : d;
    }
}
