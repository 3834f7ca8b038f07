using System.Numerics;

namespace Engine;

/// <summary>Measures how loud a sound is for people, as broadcasters do (ITU-R BS.1770): what is high counts more, what is very
/// low less, and quiet stretches not at all.</summary>
internal sealed class Loudness
{
    private const float Offset = -0.691f,
        ShelfGain = 1.5849f, // 4 dB more of what is high: the head gathers it
        ShelfMiddle = 1.2587f,
        ShelfDamping = 1.414f,
        LowDamping = 1.9987f;
    private const double Silence = -70,
        QuietStretch = 10;

    private readonly int _step; // a tenth of a second
    private readonly List<double> _power = [];
    private Resonance _shelf,
        _low;
    private double _sum;
    private int _count;

    internal Loudness(int rate)
    {
        _step = rate / 10;
        _shelf.Tune(1682, ShelfDamping, rate);
        _low.Tune(38.1f, LowDamping, rate);
    }

    /// <summary>The highest sample so far.</summary>
    internal float Peak { get; private set; }

    internal void Hear(ReadOnlySpan<Vector2> sound)
    {
        foreach (var frame in sound)
        {
            var (below, at, above) = _shelf.Part(frame);
            var head = ShelfGain * above + ShelfMiddle * ShelfDamping * at + below;
            _sum += _low.Part(head).Above.LengthSquared();
            Peak = Math.Max(Peak, Math.Max(Math.Abs(frame.X), Math.Abs(frame.Y)));
            if (++_count < _step)
                continue;
            _power.Add(_sum / _step);
            (_sum, _count) = (0, 0);
        }
    }

    /// <summary>Of all that was heard, in LUFS; very negative for silence.</summary>
    internal double Value
    {
        get
        {
            double[] tenths = [.. _power, _sum / _step, .. new double[Math.Max(0, 3 - _power.Count)]];
            var stretches = Enumerable.Range(0, tenths.Length - 3).Select(i => tenths[i..(i + 4)].Average()).ToArray(); // of 0.4 s
            var loud = Above(stretches, Silence);
            return loud.Length == 0 ? double.NegativeInfinity : Decibels(Above(loud, Decibels(loud.Average()) - QuietStretch).Average());
        }
    }

    private static double[] Above(double[] power, double loudness) => power.Where(p => Decibels(p) > loudness).ToArray();

    private static double Decibels(double power) => Offset + 10 * Math.Log10(power);
}
