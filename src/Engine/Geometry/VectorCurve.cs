/*
 * Runs one Curve per axis and asks all three for the same time; Parse gives them identical times,
 * which is why Length can rely on x alone.
 */
using System.Numerics;

namespace Engine;

/// <summary>A place, turn or size over time: three <see cref="Curve"/>s with the same times.
/// Written as time and value, "0:0,0,0 0.6:0,90,0".</summary>
public sealed class VectorCurve
{
    private readonly Curve _x,
        _y,
        _z;

    private VectorCurve(Curve x, Curve y, Curve z) => (_x, _y, _z) = (x, y, z);

    public float Length => _x.Length;

    /// <summary>
    /// Each axis decides for itself: one whose first and last values differ stays as it is.
    /// </summary>
    internal VectorCurve Round => new(_x.Round, _y.Round, _z.Round);

    public Vector3 At(float time) => new(_x.At(time), _y.At(time), _z.At(time));

    public static VectorCurve Parse(string text)
    {
        var keys = text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(key => key.Split(':', ',') is { Length: 4 } parts ? parts : throw Wrong(text))
            .ToArray();
        return keys.Length > 0 ? new(Part(1), Part(2), Part(3)) : throw Wrong(text);

        // Key "0.6:0,90,0" becomes "0.6,90" for i = 2; Curve.Parse then checks the numbers and
        // that times rise.
        Curve Part(int i) => Curve.Parse(string.Join(' ', keys.Select(k => $"{k[0]},{k[i]}")));

        static FormatException Wrong(string text) => new($"\"{text}\" should be times with three numbers each: \"0:0,0,0 0.6:0,90,0\".");
    }
}
