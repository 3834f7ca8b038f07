namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A damped pull to a target, worked out exactly: the same at every frame rate.</summary>
internal static class Spring
{
    /// <param name="omega">How hard it pulls, in radians a second.</param>
    internal static Vector3 Step(Vector3 current, Vector3 target, ref Vector3 velocity, float omega, float seconds)
    {
        var away = current - target;
        var push = velocity + omega * away;
        float left = MathF.Exp(-omega * seconds);
        velocity = (velocity - omega * seconds * push) * left;
        return target + (away + seconds * push) * left;
    }

    internal static float Step(float current, float target, ref float velocity, float omega, float seconds)
    {
        var speed = new Vector3(velocity, 0, 0);
        float next = Step(new Vector3(current, 0, 0), new Vector3(target, 0, 0), ref speed, omega, seconds).X;
        velocity = speed.X;
        return next;
    }
}
