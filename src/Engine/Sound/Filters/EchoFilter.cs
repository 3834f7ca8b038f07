using System.Numerics;

namespace Engine;

/// <summary>Comes again and again, each time softer.</summary>
public sealed class EchoFilter : SoundFilter
{
    private const float Silence = 0.001f,
        LongestRinging = 20;

    private DelayLine _line = new(Mixer.Rate / 2);
    private float _delay = 500;

    /// <summary>Milliseconds between the echoes.</summary>
    public float Delay
    {
        get => _delay;
        set
        {
            _delay = Math.Clamp(value, 1, 5000);
            if (Frames > _line.Longest)
                _line = new(Frames);
        }
    }

    /// <summary>What is left of each in the next: 0 to 1.</summary>
    public float DecayRatio { get; set; } = 0.5f;

    /// <summary>Of the echoes and of the sound itself: 0 to 1.</summary>
    public float WetMix { get; set; } = 1;
    public float DryMix { get; set; } = 1;

    private int Frames => (int)(_delay * Mixer.Rate / 1000);

    internal override float Ringing =>
        Math.Min(LongestRinging, _delay / 1000 * (1 + MathF.Log(Silence) / MathF.Log(Math.Clamp(DecayRatio, Silence, 0.99f))));

    internal override void Process(Span<Vector2> sound)
    {
        var line = _line;
        int ago = Math.Min(Frames, line.Longest);
        foreach (ref var frame in sound)
        {
            var echo = line[ago];
            line.Add(frame + echo * DecayRatio);
            frame = frame * DryMix + echo * WetMix;
        }
    }

    internal override void Clear() => _line.Clear();
}
