using System.Numerics;

namespace Engine;

/// <summary>What is most often changed over time. Each call starts a tween that belongs to what it changes.</summary>
public static class TweenExtensions
{
    public static Tween MoveTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(t, () => t.Position, v => t.Position = v, end, seconds);

    public static Tween MoveLocalTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(t, () => t.LocalPosition, v => t.LocalPosition = v, end, seconds);

    public static Tween MoveAnchoredTo(this RectTransform t, Vector2 end, float seconds) =>
        Tween.To(t, () => t.AnchoredPosition, v => t.AnchoredPosition = v, end, seconds);

    public static Tween ScaleTo(this Transform t, Vector3 end, float seconds) =>
        Tween.To(t, () => t.LocalScale, v => t.LocalScale = v, end, seconds);

    public static Tween ScaleTo(this Transform t, float end, float seconds) => t.ScaleTo(new Vector3(end), seconds);

    /// <summary>Turns to angles in the world by the shortest way.</summary>
    public static Tween RotateTo(this Transform t, Vector3 angles, float seconds) =>
        new ValueTween<Quaternion>(() => t.Rotation, v => t.Rotation = v, Angles.ToRotation(angles), seconds, Turned).For(t);

    public static Tween RotateLocalTo(this Transform t, Vector3 angles, float seconds) =>
        new ValueTween<Quaternion>(() => t.LocalRotation, v => t.LocalRotation = v, Angles.ToRotation(angles), seconds, Turned).For(t);

    private static Quaternion Turned(Quaternion a, Quaternion b, float t)
    {
        if (t is >= 0 and <= 1)
            return Quaternion.Slerp(a, b, t);
        // Past an end (out-back and the like): go on turning about the same axis.
        var way = Quaternion.Slerp(Quaternion.Identity, b * Quaternion.Inverse(a), t < 0 ? -t : t - 1);
        return Quaternion.Normalize(t < 0 ? Quaternion.Inverse(way) * a : way * b);
    }

    /// <summary>Swings out by a vector and back, ever less, ending exactly where it began.</summary>
    /// <param name="vibrato">Swings in a second.</param>
    /// <param name="elasticity">0: never beyond the start; 1: as far to the other side.</param>
    public static Tween PunchScale(this Transform t, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(t, () => t.LocalScale, v => t.LocalScale = v, seconds, Swings.Punch(by, seconds, vibrato, elasticity));

    public static Tween PunchPosition(this Transform t, Vector3 by, float seconds, int vibrato = 10, float elasticity = 1) =>
        Swing(t, () => t.LocalPosition, v => t.LocalPosition = v, seconds, Swings.Punch(by, seconds, vibrato, elasticity));

    public static Tween PunchRotation(this Transform t, Vector3 angles, float seconds, int vibrato = 10, float elasticity = 1) =>
        Turn(t, seconds, Swings.Punch(angles, seconds, vibrato, elasticity));

    /// <summary>Trembles in changing directions and ends exactly where it began.</summary>
    /// <param name="randomness">Degrees by which each direction may differ from the opposite of the last.</param>
    public static Tween ShakePosition(
        this Transform t,
        float seconds,
        Vector3 strength,
        int vibrato = 10,
        float randomness = 90,
        bool fadeOut = true
    ) => Swing(t, () => t.LocalPosition, v => t.LocalPosition = v, seconds, Swings.Shake(strength, seconds, vibrato, randomness, fadeOut));

    public static Tween ShakeRotation(
        this Transform t,
        float seconds,
        Vector3 strength,
        int vibrato = 10,
        float randomness = 90,
        bool fadeOut = true
    ) => Turn(t, seconds, Swings.Shake(strength, seconds, vibrato, randomness, fadeOut));

    private static Tween Swing(Transform t, Func<Vector3> get, Action<Vector3> set, float seconds, Func<float, Vector3> offset) =>
        new ValueTween<Vector3>(get, set, default, seconds, (start, _, x) => start + offset(x), static start => start)
            .For(t)
            .With(Ease.Linear);

    private static Tween Turn(Transform t, float seconds, Func<float, Vector3> angles) =>
        new ValueTween<Quaternion>(
            () => t.LocalRotation,
            v => t.LocalRotation = v,
            default,
            seconds,
            (start, _, x) => Quaternion.Normalize(start * Angles.ToRotation(angles(x))),
            static start => start
        )
            .For(t)
            .With(Ease.Linear);
}
