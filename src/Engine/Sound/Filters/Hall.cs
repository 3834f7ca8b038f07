using System.Numerics;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>The sound that remains in a room: eight ways between its walls, each feeding all others.</summary>
internal sealed class Hall
{
    private const int Ways = 8,
        Longest = 4096; // frames of a way; a power of two

    /// <summary>Prime numbers: no two ways ever agree on an echo.</summary>
    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];

    private readonly float[] _walls = new float[Longest * Ways];
    private readonly Smear[] _smears = [new(142), new(107), new(379), new(277)];
    private readonly int[] _lengths = [.. Lengths];
    private Vector256<float> _left, // of each way after one passage
        _dull, // how much each swallows of what is high
        _memory;
    private float _smearing;
    private int _next;

    /// <param name="seconds">Until a thousandth is left.</param>
    /// <param name="highShare">How much sooner that is for what is high: 1 alike, 0.5 in half the time.</param>
    /// <param name="high">What counts as high, in Hz.</param>
    /// <param name="diffusion">0: single echoes, 1: a soft cloud.</param>
    /// <param name="size">Of the room: 0.1 to 1.4.</param>
    internal void Tune(float seconds, float highShare, float high, float diffusion, float size, int rate)
    {
        _smearing = 0.7f * Math.Clamp(diffusion, 0, 1);
        for (int i = 0; i < Ways; i++)
        {
            _lengths[i] = Math.Clamp((int)(Lengths[i] * size * rate / Mixer.Rate), 1, Longest - 1);
            float passages = _lengths[i] / (Math.Max(seconds, 0.05f) * rate);
            _left = _left.WithElement(i, MathF.Pow(10, -3 * passages));
            float low = MathF.Pow(10, -3 * passages * (1 / Math.Clamp(highShare, 0.05f, 1) - 1));
            _dull = _dull.WithElement(i, Dullness(low * low, MathF.Cos(MathF.Tau * Math.Min(high / rate, 0.49f))));
        }
    }

    /// <summary>Of the simplest filter that leaves that much of a frequency's power.</summary>
    private static float Dullness(float power, float cosine)
    {
        float a = 1 - power,
            b = 1 - power * cosine;
        return a < 1e-5f ? 0 : (b - MathF.Sqrt(b * b - a * a)) / a;
    }

    internal Vector2 Next(Vector2 frame)
    {
        float left = _smears[2].Next(_smears[0].Next(frame.X, _smearing), _smearing),
            right = _smears[3].Next(_smears[1].Next(frame.Y, _smearing), _smearing);
        var arriving = Vector256.Create(Way(0), Way(1), Way(2), Way(3), Way(4), Way(5), Way(6), Way(7));
        _memory = arriving + (_memory - arriving) * _dull;
        var kept = _memory * _left;
        var leaving =
            kept - Vector256.Create(Vector256.Sum(kept) * 2 / Ways) + Vector256.Create(left, right, left, right, left, right, left, right);
        leaving.CopyTo(_walls, (_next++ & Longest - 1) * Ways);
        return new Vector2(arriving[0] - arriving[2] + arriving[4] - arriving[6], arriving[1] - arriving[3] + arriving[5] - arriving[7])
            * 0.5f;
    }

    private float Way(int i) => _walls[(_next - _lengths[i] & Longest - 1) * Ways + i];

    internal void Clear()
    {
        Array.Clear(_walls);
        _memory = default;
        foreach (var smear in _smears)
            smear.Clear();
    }

    /// <summary>Turns a single echo into many close ones, all frequencies alike.</summary>
    private sealed class Smear(int length)
    {
        private readonly float[] _past = new float[length];
        private int _at;

        internal float Next(float sample, float share)
        {
            float before = _past[_at],
                now = sample - before * share;
            _past[_at] = now;
            _at = _at + 1 == length ? 0 : _at + 1;
            return before + now * share;
        }

        internal void Clear() => Array.Clear(_past);
    }
}
