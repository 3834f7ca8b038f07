namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;

/// <summary>More that can be changed over time. Each call gives its tween, for its ease, delay and callbacks.</summary>
public static class TweenExtensions
{
    /// <param name="autoInvert">Begin at the opposite.</param>
    public static Tween DoFade(this Graphic image, float targetAlpha, float duration, bool autoInvert = true)
    {
        if (autoInvert)
            image.Color = image.Color.WithAlpha(1 - targetAlpha);
        return Tween.To(image, () => image.Color.A, a => image.Color = image.Color.WithAlpha(a), targetAlpha, duration);
    }

    /// <summary>Whatever is to be seen is switched on; what has faded away stays on.</summary>
    public static Tween DoFade(this CanvasGroup group, float targetAlpha, float duration, bool autoInvert = true)
    {
        if (autoInvert)
            group.Alpha = 1 - targetAlpha;
        if (targetAlpha > 0.5f)
            group.Object.IsActive = true;
        return Tween.To(group, () => group.Alpha, a => group.Alpha = a, targetAlpha, duration);
    }

    /// <param name="targetPos">1 above, 0 below.</param>
    public static Tween DoScroll(this ScrollView view, float targetPos, float duration) =>
        Tween.To(view, () => view.VerticalPosition, p => view.VerticalPosition = p, targetPos, duration);

    /// <param name="snapping">In whole units.</param>
    public static Tween DOAnchoredMove(this RectTransform target, Vector2 endValue, float duration, bool snapping = false) =>
        Tween.To(target, () => target.AnchoredPosition, v => target.AnchoredPosition = snapping ? Vector2.Round(v) : v, endValue, duration);

    public static Tween DoMaterialSetFloat(this Material material, int propertyID, float from, float to, float time)
    {
        material.Set(propertyID, from);
        return Tween.To(material, () => from, v => material.Set(propertyID, v), to, time);
    }

    /// <summary>Along a curve drawn aside by the middle point; ends at depth 0.</summary>
    public static Tween DOBezierMoveLocal(this Transform target, Vector2 midValue, Vector2 endValue, float duration) =>
        Follow(target, midValue, endValue, duration, static t => t);

    /// <summary>The same, with a speed of its own over the way.</summary>
    public static Tween DOBezierMoveLocalEased(
        this Transform target,
        Vector2 midValue,
        Vector2 endValue,
        float duration,
        float p1 = 0.6f,
        float p2 = 0.4f
    ) => Follow(target, midValue, endValue, duration, t => CubicF(p1, p2, t)).With(Ease.Linear);

    private static Tween Follow(Transform target, Vector2 mid, Vector2 end, float duration, Func<float, float> ease)
    {
        var start = target.LocalPosition;
        return Tween.To(target, () => 0f, t => target.LocalPosition = QuadraticV3(start, new(mid, 0), new(end, 0), ease(t)), 1, duration);
    }

    public static Vector3 QuadraticV3(Vector3 p0, Vector3 p1, Vector3 p2, float time) =>
        VectorExtensions.exGetBeizerPoint(p0, p1, p2, time);

    /// <summary>From 0 to 1, bent by two values on the way.</summary>
    public static float CubicF(float p1, float p2, float time)
    {
        float t = System.Math.Clamp(time, 0, 1),
            s = 1 - t;
        return 3 * s * s * t * p1 + 3 * s * t * t * p2 + t * t * t;
    }
}
