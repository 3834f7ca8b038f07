namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using static CharacterAnimatorProperties;

/// <summary>Watches which way its object moves, as seen by the object itself.</summary>
public sealed class TransformVelocity : CachedBehaviour
{
    private Vector3 _prevPosition,
        _prevForward;

    /// <summary>Smoothed: 1 straight ahead, -1 backwards, 0 standing, at any speed.</summary>
    public float Vertical { get; private set; }

    /// <summary>The same to the right.</summary>
    public float Horizontal { get; private set; }

    /// <summary>The turn of the last frame times its length, smoothed.</summary>
    public float Angular { get; private set; }

    /// <summary>The way of the last frame times its length.</summary>
    public Vector3 Velocity { get; private set; }
    public float MetresPerSecond { get; private set; }
    public Vector2 ScaledVelocity => new(Horizontal, Vertical);
    public float ScaledSpeed => ScaledVelocity.Length();

    protected override void OnEnable()
    {
        Restart();
        (Vertical, Horizontal, Velocity, MetresPerSecond) = (0, 0, Vector3.Zero, 0);
    }

    /// <summary>How it came to where it is now was no walk.</summary>
    public void Restart() => (_prevPosition, _prevForward) = (Transform.Position, Transform.Forward);

    protected override void OnFrame()
    {
        if (Time.Frame is not (> 0 and var seconds))
            return;
        var (position, forward) = (Transform.Position, Transform.Forward);
        var way = position - _prevPosition;
        float length = way.Length(),
            blend = MathF.Min(1, seconds * 6);
        var direction = length > 1e-5f ? way / length : Vector3.Zero;
        (Velocity, MetresPerSecond) = (way * seconds, length / seconds);
        Angular += (Turn(forward, _prevForward) * seconds - Angular) * blend;
        Vertical = Towards(Vertical, Vector3.Dot(direction, forward), blend);
        Horizontal = Towards(Horizontal, length > 0 ? Vector3.Dot(direction, Transform.Right) : 0, blend);
        (_prevPosition, _prevForward) = (position, forward);
    }

    /// <summary>Arrives at 0, so that who stands plays one clip and not two.</summary>
    private static float Towards(float value, float goal, float blend) =>
        goal == 0 && MathF.Abs(value) < 1e-3f ? 0 : value + (goal - value) * blend;

    private static float Turn(Vector3 now, Vector3 before) =>
        now == before
            ? 0
            : MathF.Acos(Math.Clamp(Vector3.Dot(now, before), -1, 1)) * Angles.ToDegrees * (Vector3.Cross(now, before).Y >= 0 ? 1 : -1);
}

/// <summary>Tells the animator how its object moves, so that the legs keep pace with the body.</summary>
public sealed class LocomotionPlayer : Component
{
    private static readonly int Moving = Animator.Hash("Moving"),
        Pace = Animator.Hash("Pace");

    [GetComponent]
    private Animator _animator;

    [GetComponent]
    private TransformVelocity _transformVelocity;

    [GetComponentInChildren(true)]
    private Person? _person;

    protected override void OnFrame()
    {
        _animator.Set(VerticalFloatHash, _transformVelocity.Vertical);
        _animator.Set(HorizontalFloatHash, _transformVelocity.Horizontal);
        _animator.Set(Moving, _transformVelocity.ScaledSpeed);
        // Short legs need more steps; and a faster animator makes them by itself.
        float size = Transform.LocalScale.Y * MathF.Sqrt(_person?.Look?.Size ?? 1);
        _animator.Set(Pace, _transformVelocity.MetresPerSecond / MathF.Max(0.01f, size * _animator.Speed));
    }
}
