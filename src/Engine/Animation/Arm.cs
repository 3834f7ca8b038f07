using System.Numerics;

namespace Engine;

/// <summary>Bends an arm at its elbow so that the hand reaches a point, whatever the rest of the body does.
/// It works on the pose that the animation has left, in each frame anew.</summary>
public sealed class Arm : Component
{
    private readonly record struct Bend(Quaternion Upper, Quaternion Lower, Quaternion Hand);

    [Authored]
    private Transform _upper = null!;

    [Authored]
    private Transform _lower = null!;

    [Authored]
    private Transform _hand = null!;

    /// <summary>The point that the hand follows, and how it is held.</summary>
    [Authored]
    public Transform? Target;

    /// <summary>Where the elbow points to; none: where it points anyway.</summary>
    [Authored]
    public Transform? Hint;

    /// <summary>How much of all this shows, 0 to 1.</summary>
    [Authored]
    public float Weight;

    [Authored]
    public float PositionWeight = 1;

    [Authored]
    public float RotationWeight = 1;

    [Authored]
    public float HintWeight = 1;

    private Bend _animated,
        _reaching;

    /// <summary>For an arm put together in code.</summary>
    public void Take(Transform upper, Transform lower, Transform hand) => (_upper, _lower, _hand) = (upper, lower, hand);

    protected override void OnSettle()
    {
        if (Weight <= 0 || Target.Alive() == null)
            return;
        var now = Joints;
        if (now != _reaching) // else nobody has moved the arm since: it must not reach further and further
            _animated = now;
        Joints = _animated;
        Reach(Target!);
        var reached = Joints;
        float share = MathF.Min(Weight, 1);
        Joints = _reaching = new(
            Quaternion.Slerp(_animated.Upper, reached.Upper, share),
            Quaternion.Slerp(_animated.Lower, reached.Lower, share),
            Quaternion.Slerp(_animated.Hand, reached.Hand, share)
        );
    }

    private Bend Joints
    {
        get => new(_upper.LocalRotation, _lower.LocalRotation, _hand.LocalRotation);
        set => (_upper.LocalRotation, _lower.LocalRotation, _hand.LocalRotation) = (value.Upper, value.Lower, value.Hand);
    }

    private void Reach(Transform target)
    {
        var shoulder = _upper.Position;
        var goal = Vector3.Lerp(_hand.Position, target.Position, PositionWeight);
        var held = Quaternion.Slerp(_hand.Rotation, target.Rotation, RotationWeight);
        Aim(_upper, _lower, Elbow(shoulder, goal));
        Aim(_lower, _hand, goal);
        _hand.Rotation = held;
    }

    private static void Aim(Transform joint, Transform end, Vector3 at)
    {
        if (Vector3.DistanceSquared(joint.Position, at) > 1e-10f)
            joint.Rotation = Quaternion.Normalize(Angles.Between(end.Position - joint.Position, at - joint.Position) * joint.Rotation);
    }

    /// <summary>The third corner of the triangle of upper arm, lower arm and the way to the goal.</summary>
    private Vector3 Elbow(Vector3 shoulder, Vector3 goal)
    {
        float upper = Vector3.Distance(shoulder, _lower.Position),
            lower = Vector3.Distance(_lower.Position, _hand.Position),
            way = Math.Clamp(Vector3.Distance(shoulder, goal), MathF.Abs(upper - lower) + 1e-4f, upper + lower);
        var ahead = Vector3.DistanceSquared(shoulder, goal) > 1e-10f ? Vector3.Normalize(goal - shoulder) : _upper.Forward;
        float along = (upper * upper + way * way - lower * lower) / (2 * way),
            aside = MathF.Sqrt(MathF.Max(0, upper * upper - along * along));
        return shoulder + ahead * along + Aside(shoulder, ahead) * aside;
    }

    private Vector3 Aside(Vector3 shoulder, Vector3 ahead)
    {
        var elbow = Across(_lower.Position - shoulder, ahead);
        if (Hint.Alive() is { } hint)
            elbow = Vector3.Lerp(elbow, Across(hint.Position - shoulder, ahead), HintWeight);
        elbow = Across(elbow, ahead);
        return elbow != Vector3.Zero ? elbow : Across(MathF.Abs(ahead.Y) < 0.9f ? -Vector3.UnitY : Vector3.UnitZ, ahead);
    }

    /// <summary>The part of a way that leads across another, of length 1; zero when it has none.</summary>
    private static Vector3 Across(Vector3 way, Vector3 ahead)
    {
        way -= ahead * Vector3.Dot(way, ahead);
        return way.LengthSquared() > 1e-8f ? Vector3.Normalize(way) : Vector3.Zero;
    }
}
