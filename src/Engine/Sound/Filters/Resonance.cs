using System.Numerics;

namespace Engine;

/// <summary>Parts a sound into what lies below, at and above a frequency, which may change with every frame.</summary>
internal struct Resonance
{
    private float _first,
        _second,
        _third,
        _damping;
    private Vector2 _memory1,
        _memory2;

    /// <param name="frequency">In Hz.</param>
    /// <param name="damping">1.41: none stands out; the smaller, the more the frequency itself does.</param>
    internal void Tune(float frequency, float damping, int rate = Mixer.Rate)
    {
        float g = MathF.Tan(MathF.PI * Math.Clamp(frequency / rate, 0.0002f, 0.48f));
        _damping = damping;
        _first = 1 / (1 + g * (g + damping));
        _second = g * _first;
        _third = g * _second;
    }

    internal (Vector2 Below, Vector2 At, Vector2 Above) Part(Vector2 frame)
    {
        var rest = frame - _memory2;
        var at = _first * _memory1 + _second * rest;
        var below = _memory2 + _second * _memory1 + _third * rest;
        _memory1 = 2 * at - _memory1;
        _memory2 = 2 * below - _memory2;
        return (below, at, frame - _damping * at - below);
    }

    /// <summary>Leaves only what lies below or above, as fast as it can.</summary>
    internal void Pass(Span<Vector2> sound, bool isBelow)
    {
        var (first, second, third, damping) = (_first, _second, _third, _damping);
        var (memory1, memory2) = (_memory1, _memory2);
        foreach (ref var frame in sound)
        {
            var rest = frame - memory2;
            var at = first * memory1 + second * rest;
            var below = memory2 + second * memory1 + third * rest;
            memory1 = 2 * at - memory1;
            memory2 = 2 * below - memory2;
            frame = isBelow ? below : frame - damping * at - below;
        }
        (_memory1, _memory2) = (memory1, memory2);
    }

    internal void Clear() => _memory1 = _memory2 = default;
}
