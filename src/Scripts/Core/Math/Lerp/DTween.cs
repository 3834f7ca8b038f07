/*
 * Moves numbers, vectors and rotations toward a target that may change between frames. The static
 * Step methods calculate from the current value, the target and a velocity that must be kept from
 * one call to the next, one per followed value. The structs hold that state and pass it to them.
 * Each call advances by Time.Frame, so a second call in one frame moves the value again.
 */
namespace com.Ostrel.core.Runtime.Math.Lerp;

using System.Numerics;

/// <summary>Follows a moving target like a damped spring: quickly, softly, never beyond it. One step for each frame;
/// stable at any frame time.</summary>
/// <param name="omega">How hard it pulls, in radians a second: the larger, the sooner it settles.</param>
public struct DTween(float position, float omega)
{
    public float position = position;
    public float velocity;
    public float omega = omega;

    /// <summary>
    /// Changes the struct itself: called on a copy, such as one returned by a property, the
    /// progress is lost.
    /// </summary>
    public void Step(float target) => position = Step(position, target, ref velocity, omega);

    public static implicit operator float(DTween tween) => tween.position;

    public static float Step(float current, float target, ref float velocity, float omega)
    {
        float time = Time.Frame,
            damping = 1 + omega * time;
        // Velocity comes first, as the position uses the new one. From 0 at rest to 10, with omega
        // 10 and a frame of 0.1, damping is 2, velocity becomes 100 / 4 = 25 and the result 2.5. A
        // frame of 0 changes nothing.
        velocity = (velocity - omega * omega * time * (current - target)) / (damping * damping);
        return current + velocity * time;
    }

    public static Vector2 Step(Vector2 current, Vector2 target, ref Vector2 velocity, float omega)
    {
        // The padding is 0 in value, target and velocity, so it stays 0.
        var wide = new Vector4(velocity, 0, 0);
        var result = Step(new Vector4(current, 0, 0), new Vector4(target, 0, 0), ref wide, omega);
        velocity = new(wide.X, wide.Y);
        return new(result.X, result.Y);
    }

    public static Vector3 Step(Vector3 current, Vector3 target, ref Vector3 velocity, float omega)
    {
        var wide = new Vector4(velocity, 0);
        var result = Step(new Vector4(current, 0), new Vector4(target, 0), ref wide, omega);
        velocity = new(wide.X, wide.Y, wide.Z);
        return new(result.X, result.Y, result.Z);
    }

    public static Vector4 Step(Vector4 current, Vector4 target, ref Vector4 velocity, float omega)
    {
        float time = Time.Frame,
            damping = 1 + omega * time;
        velocity = (velocity - omega * omega * time * (current - target)) / (damping * damping);
        return current + velocity * time;
    }

    /// <summary>Turns the shorter way round.</summary>
    public static Quaternion Step(Quaternion current, Quaternion target, ref Vector4 velocity, float omega)
    {
        var (from, to) = (Wide(current), Wide(target));
        // A quaternion and its negative are the same rotation; a negative dot product means the
        // negated target is nearer.
        if (Vector4.Dot(from, to) < 0)
            to = -to;
        var next = Step(from, to, ref velocity, omega);
        float length = next.Length();
        // Stepping the four parts separately loses unit length, so the result is scaled back; a
        // length near 0 is not divided by.
        next = length > 0.00001f ? next / length : Vector4.Zero;
        return new(next.X, next.Y, next.Z, next.W);

        static Vector4 Wide(Quaternion q) => new(q.X, q.Y, q.Z, q.W);
    }
}

public struct DTweenVector2(Vector2 position, float omega)
{
    public Vector2 position = position,
        velocity;
    public float omega = omega;

    public void Step(Vector2 target) => position = DTween.Step(position, target, ref velocity, omega);

    public static implicit operator Vector2(DTweenVector2 tween) => tween.position;
}

public struct DTweenVector3(Vector3 position, float omega)
{
    public Vector3 position = position,
        velocity;
    public float omega = omega;

    public void Step(Vector3 target) => position = DTween.Step(position, target, ref velocity, omega);

    public static implicit operator Vector3(DTweenVector3 tween) => tween.position;
}

public struct DTweenQuaternion(Quaternion rotation, float omega)
{
    public Quaternion rotation = rotation;
    /// <summary>
    /// Change per second of the four quaternion parts, not an angular velocity.
    /// </summary>
    public Vector4 velocity;
    public float omega = omega;

    public void Step(Quaternion target) => rotation = DTween.Step(rotation, target, ref velocity, omega);

    public static implicit operator Quaternion(DTweenQuaternion tween) => tween.rotation;
}
