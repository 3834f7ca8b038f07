using System.Numerics;

namespace Engine;

/// <summary>Takes away what is higher, as a wall does.</summary>
public sealed class LowPassFilter : SoundFilter
{
    private Resonance _resonance;

    /// <summary>In Hz.</summary>
    public float Cutoff { get; set; } = 5000;

    /// <summary>1: even; more lets the cutoff itself ring.</summary>
    public float Resonance { get; set; } = 1;

    internal override void Process(Span<Vector2> sound)
    {
        _resonance.Tune(Cutoff, 1.4142f / MathF.Max(Resonance, 0.1f));
        _resonance.Pass(sound, isBelow: true);
    }

    internal override void Clear() => _resonance.Clear();
}

/// <summary>Takes away what is lower, as a telephone does.</summary>
public sealed class HighPassFilter : SoundFilter
{
    private Resonance _resonance;

    /// <summary>In Hz.</summary>
    public float Cutoff { get; set; } = 5000;

    /// <summary>1: even; more lets the cutoff itself ring.</summary>
    public float Resonance { get; set; } = 1;

    internal override void Process(Span<Vector2> sound)
    {
        _resonance.Tune(Cutoff, 1.4142f / MathF.Max(Resonance, 0.1f));
        _resonance.Pass(sound, isBelow: false);
    }

    internal override void Clear() => _resonance.Clear();
}

/// <summary>Rough and warm, like a loudspeaker turned up too far.</summary>
public sealed class DistortionFilter : SoundFilter
{
    /// <summary>0 to 1.</summary>
    public float Level { get; set; } = 0.5f;

    internal override void Process(Span<Vector2> sound)
    {
        float drive = 2 * Math.Clamp(Level, 0, 0.98f) / (1 - Math.Clamp(Level, 0, 0.98f));
        foreach (ref var frame in sound)
            frame = (1 + drive) * frame / (Vector2.One + drive * Vector2.Abs(frame));
    }

    internal override void Clear() { }
}
