using System.Numerics;

namespace Engine;

/// <summary>Keeps the sum below what a loudspeaker can play. It knows each block before it is heard, and so turns down in time
/// and without a jolt.</summary>
internal sealed class Limiter
{
    private const float Loudest = 0.97f;

    /// <summary>How far it opens again in a block: most of the way in a fifth of a second.</summary>
    private const float Opening = 0.08f;

    private readonly Vector2[] _waiting = new Vector2[Mixer.Block];
    private float _allowed = 1, // by the block that waits
        _now;
    private bool _wasOpen; // when the block that waits was mixed

    /// <summary>Nothing more comes through.</summary>
    internal bool IsClosed => _now == 0;

    /// <param name="heard">Gets the block before this one.</param>
    internal void Pass(ReadOnlySpan<Vector2> sound, Span<Vector2> heard, bool isOpen)
    {
        float allowed = Math.Min(1, Loudest / Peak(sound)),
            next = isOpen && _wasOpen ? Math.Min(Math.Min(allowed, _allowed), _now + (1 - _now) * Opening) : 0,
            step = (next - _now) / heard.Length;
        for (int i = 0; i < heard.Length; i++)
            heard[i] = _waiting[i] * (_now += step);
        (_now, _allowed, _wasOpen) = (next, allowed, isOpen);
        sound.CopyTo(_waiting);
    }

    private static float Peak(ReadOnlySpan<Vector2> sound)
    {
        var peak = new Vector2(1e-6f);
        foreach (var frame in sound)
            peak = Vector2.Max(peak, Vector2.Abs(frame));
        return Math.Max(peak.X, peak.Y);
    }
}
