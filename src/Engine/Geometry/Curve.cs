using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>A value over time that passes smoothly through its keys and never beyond them.
/// Written as its keys, "0,0 0.4,1.1 1,1". Can ease a tween: With(curve.At).</summary>
public sealed class Curve
{
    private readonly Vector2[] _keys; // time, value
    private readonly float[] _slopes;

    public Curve(params ReadOnlySpan<Vector2> keys)
        : this(keys, isRound: false) { }

    private Curve(ReadOnlySpan<Vector2> keys, bool isRound)
    {
        _keys = keys.ToArray();
        for (int i = 1; i < _keys.Length; i++)
            if (!(_keys[i].X > _keys[i - 1].X))
                throw new FormatException($"The times of a curve must rise, but {_keys[i].X} follows {_keys[i - 1].X}.");
        if (_keys.Length == 0)
            throw new FormatException("A curve needs at least one key.");
        _slopes = Slopes(_keys, isRound);
    }

    /// <summary>From 0 to 1 at an even pace.</summary>
    public static readonly Curve Linear = new(Vector2.Zero, Vector2.One);

    public IReadOnlyList<Vector2> Keys => _keys;

    /// <summary>The same, for a movement that begins again at its end: smooth there, too.</summary>
    internal Curve Round => _keys.Length > 2 && _keys[0].Y == _keys[^1].Y ? new(_keys, isRound: true) : this;

    /// <summary>The time of the last key.</summary>
    public float Length => _keys[^1].X;

    /// <summary>Before the first and after the last key it stays at their values.</summary>
    public float At(float time)
    {
        if (time <= _keys[0].X)
            return _keys[0].Y;
        int i = 1;
        while (i < _keys.Length && time > _keys[i].X)
            i++;
        if (i == _keys.Length)
            return _keys[^1].Y;
        var (from, to) = (_keys[i - 1], _keys[i]);
        float length = to.X - from.X,
            t = (time - from.X) / length,
            back = 1 - t;
        return from.Y * back * back * (1 + 2 * t)
            + to.Y * t * t * (3 - 2 * t)
            + length * t * back * (_slopes[i - 1] * back - _slopes[i] * t);
    }

    /// <summary>Flat at every turn, and elsewhere no steeper than keeps each stretch between its keys.</summary>
    private static float[] Slopes(Vector2[] keys, bool isRound)
    {
        int last = keys.Length - 1;
        var slopes = new float[keys.Length];
        for (int i = 0; i <= last; i++)
        {
            float before = Slope(
                    i > 0 ? i
                    : isRound ? last
                    : 1
                ),
                after = Slope(
                    i < last ? i + 1
                    : isRound ? 1
                    : last
                );
            slopes[i] = before * after > 0 ? 2 * before * after / (before + after) : 0;
        }
        return slopes;

        float Slope(int i) => i > 0 && i <= last ? (keys[i].Y - keys[i - 1].Y) / (keys[i].X - keys[i - 1].X) : 0;
    }

    public static Curve Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Key).ToArray();
        return keys.Length > 0 ? new(keys) : throw Wrong(text);

        Vector2 Key(string key) =>
            key.Split(',') is [var time, var value] && Number(time) is { } x && Number(value) is { } y ? new(x, y) : throw Wrong(text);

        static float? Number(string number) =>
            float.TryParse(number, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : null;

        static FormatException Wrong(string text) => new($"\"{text}\" is no curve. Write times and values: \"0,0 0.4,1.1 1,1\".");
    }

    public override string ToString() => string.Join(' ', _keys.Select(k => string.Create(CultureInfo.InvariantCulture, $"{k.X},{k.Y}")));
}
