/*
 * Holds colours sorted by time and blends linearly between the two keys around the requested time,
 * staying at the first or last colour outside them. The constructor sorts, so Parse accepts keys
 * in any order.
 */
using System.Globalization;

namespace Engine;

/// <summary>A colour over time, such as the light of a day. Written "0 #1A2740, 0.25 #FFC88A, 1 #1A2740".</summary>
public sealed class ColorCurve
{
    private readonly (float Time, Color Color)[] _keys;

    public ColorCurve(params ReadOnlySpan<(float Time, Color Color)> keys)
    {
        if (keys.Length == 0)
            throw new FormatException("A colour curve needs at least one colour.");
        _keys = keys.ToArray();
        Array.Sort(_keys, static (a, b) => a.Time.CompareTo(b.Time));
    }

    public Color At(float time)
    {
        int i = 0;
        while (i < _keys.Length && time > _keys[i].Time)
            i++;
        if (i == 0 || i == _keys.Length)
            return _keys[Math.Max(0, i - 1)].Color;
        var (from, to) = (_keys[i - 1], _keys[i]);
        // The loop ends with from.Time < time <= to.Time, so the divisor is above 0 even if keys
        // share a time. Between keys at 0.25 and 1, time 0.625 gives 0.375 / 0.75 = 0.5.
        return Color.Mix(from.Color, to.Color, (time - from.Time) / (to.Time - from.Time));
    }

    public static ColorCurve Parse(string text) => new(text.Split(',').Select(Key).ToArray());

    private static (float, Color) Key(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var time, var color]
        && float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out float at)
            ? (at, Color.Parse(color))
            : throw new FormatException($"\"{text.Trim()}\" is no time and colour. Write \"0 #1A2740, 1 #FFC88A\".");
}
