using System.Numerics;

namespace Engine;

/// <summary>The joints of a person, as angles in degrees.</summary>
/// <param name="Arms">Left and right swung forward, left and right lifted sideways.</param>
/// <param name="Legs">Left and right thigh swung forward, left and right knee bent.</param>
/// <param name="Body">Head turned to the right, head nodding, whole body leaning forward, and metres that the hip sinks.</param>
public readonly record struct Pose(Vector4 Arms, Vector4 Legs, Vector4 Body)
{
    public static Pose Mix(in Pose a, in Pose b, float share) =>
        new(Vector4.Lerp(a.Arms, b.Arms, share), Vector4.Lerp(a.Legs, b.Legs, share), Vector4.Lerp(a.Body, b.Body, share));
}
