/*
 * Turns a share of time into a share of the way, along the curve that an Ease value names.
 * Easing.At answers both ends itself, with exactly 0 and 1, and leaves what lies between to the
 * formulas. Out and Both build further curves by mirroring an In curve. The Back and Elastic
 * curves leave the range 0 to 1 on their way.
 */
namespace Engine;

/// <summary>How a tween gets from its start to its end. Default is OutQuad.</summary>
public enum Ease
{
    Default,
    Linear,
    InSine,
    OutSine,
    InOutSine,
    InQuad,
    OutQuad,
    InOutQuad,
    InCubic,
    OutCubic,
    InOutCubic,
    InQuart,
    OutQuart,
    InOutQuart,
    InQuint,
    OutQuint,
    InOutQuint,
    InExpo,
    OutExpo,
    InOutExpo,
    InCirc,
    OutCirc,
    InOutCirc,
    InElastic,
    OutElastic,
    InOutElastic,
    InBack,
    OutBack,
    InOutBack,
    InBounce,
    OutBounce,
    InOutBounce,

    /// <summary>Back and forth, fading towards the end.</summary>
    OutFlash,
}

public static class Easing
{
    /// <summary>
    /// Makes Back dip to about -0.1. InOutBack enlarges it, since Both halves the dip: about -0.2
    /// becomes -0.1 again.
    /// </summary>
    private const float Overshoot = 1.70158f;

    /// <summary>The share of the way covered after a share of the time.</summary>
    public static float At(Ease ease, float t) =>
        t <= 0 ? 0
        : t >= 1 ? 1
        : Between(ease, t);

    private static float Between(Ease ease, float t) =>
        ease switch
        {
            Ease.Linear => t,
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.OutSine => MathF.Sin(t * MathF.PI / 2),
            Ease.InOutSine => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.InQuad => t * t,
            Ease.Default or Ease.OutQuad => t * (2 - t),
            Ease.InOutQuad => Both(t, static x => x * x),
            Ease.InCubic => t * t * t,
            Ease.OutCubic => Out(t, static x => x * x * x),
            Ease.InOutCubic => Both(t, static x => x * x * x),
            Ease.InQuart => t * t * t * t,
            Ease.OutQuart => Out(t, static x => x * x * x * x),
            Ease.InOutQuart => Both(t, static x => x * x * x * x),
            Ease.InQuint => t * t * t * t * t,
            Ease.OutQuint => Out(t, static x => x * x * x * x * x),
            Ease.InOutQuint => Both(t, static x => x * x * x * x * x),
            Ease.InExpo => Expo(t),
            Ease.OutExpo => Out(t, Expo),
            Ease.InOutExpo => Both(t, Expo),
            Ease.InCirc => Circ(t),
            Ease.OutCirc => Out(t, Circ),
            Ease.InOutCirc => Both(t, Circ),
            Ease.InElastic => Elastic(t),
            Ease.OutElastic => Out(t, Elastic),
            Ease.InOutElastic => Both(t, Elastic),
            Ease.InBack => Back(t, Overshoot),
            Ease.OutBack => 1 - Back(1 - t, Overshoot),
            Ease.InOutBack => Both(t, static x => Back(x, Overshoot * 1.525f)),
            Ease.InBounce => Bounce(t),
            Ease.OutBounce => Out(t, Bounce),
            Ease.InOutBounce => Both(t, Bounce),
            Ease.OutFlash => 1 - MathF.Abs(MathF.Cos(t * MathF.PI * 2.5f)) * (1 - t),
            _ => throw new ArgumentOutOfRangeException(nameof(ease), ease, null),
        };

    private static float Out(float t, Func<float, float> way) => 1 - way(1 - t);

    /// <summary>
    /// The curve at half size, then its mirror image: with x * x, 0.25 gives 0.125 and 0.75 gives
    /// 0.875.
    /// </summary>
    private static float Both(float t, Func<float, float> way) => t < 0.5f ? way(2 * t) / 2 : 1 - way(2 - 2 * t) / 2;

    private static float Expo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    /// <summary>
    /// Max keeps rounding from putting a negative number under the root, which would give NaN.
    /// </summary>
    private static float Circ(float t) => 1 - MathF.Sqrt(MathF.Max(0, 1 - t * t));

    private static float Back(float t, float over) => t * t * ((over + 1) * t - over);

    /// <summary>
    /// The extra 0.075 is a quarter of the period 0.3, so the sine is -1 at t = 1 and the curve
    /// arrives at 1.
    /// </summary>
    private static float Elastic(float t) => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f);

    private static float Bounce(float t)
    {
        float x = 1 - t;
        const float size = 7.5625f,
            step = 2.75f;
        // Each later arm shifts x to the middle of its own parabola before the second factor reads
        // it; neighbours meet at 1. For t = 0.5 the second arm gives 0.765625, and the result is
        // 0.234375.
        float way = x switch
        {
            < 1 / step => size * x * x,
            < 2 / step => size * (x -= 1.5f / step) * x + 0.75f,
            < 2.5f / step => size * (x -= 2.25f / step) * x + 0.9375f,
            _ => size * (x -= 2.625f / step) * x + 0.984375f,
        };
        return 1 - way;
    }
}
