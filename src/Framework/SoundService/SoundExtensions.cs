namespace Core.SoundService;

public static class SoundExtensions
{
    public static T Clamp<T>(this T value, T min, T max)
        where T : IComparable<T> =>
        value.CompareTo(min) < 0 ? min
        : value.CompareTo(max) > 0 ? max
        : value;

    /// <param name="layerMask">One bit for each layer.</param>
    public static bool Contains(this int layerMask, int layer) => (layerMask | (1 << layer)) == layerMask;

    /// <summary>Below 0 and above 1 for what lies outside.</summary>
    public static float InverseLerpUnclamped(float min, float max, float value) => (value - min) / (max - min);
}
