using System.Numerics;

namespace Engine;

/// <summary>Several voices in place of one: three copies that are always a little late and a little out of tune.</summary>
public sealed class ChorusFilter : SoundFilter
{
    private const float LongestDelay = 100;

    private readonly DelayLine _line = new((int)(LongestDelay * 2 * Mixer.Rate / 1000) + 1);
    private Vector3 _late; // of the three copies, in frames
    private float _turned;

    /// <summary>Of the sound itself and of its copies: 0 to 1.</summary>
    public float DryMix { get; set; } = 0.5f;
    public float WetMix1 { get; set; } = 0.5f;
    public float WetMix2 { get; set; } = 0.5f;
    public float WetMix3 { get; set; } = 0.5f;

    /// <summary>Milliseconds, up to 100.</summary>
    public float Delay { get; set; } = 40;

    /// <summary>How often the copies come and go, in Hz.</summary>
    public float Rate { get; set; } = 0.8f;

    /// <summary>How far: 0 to 1.</summary>
    public float Depth { get; set; } = 0.03f;

    internal override float Ringing => LongestDelay * 2 / 1000;

    internal override void Process(Span<Vector2> sound)
    {
        _turned = (_turned + Rate * MathF.Tau * sound.Length / Mixer.Rate) % MathF.Tau;
        var next = Late;
        if (_late == default)
            _late = next;
        var step = (next - _late) / sound.Length;
        foreach (ref var frame in sound)
        {
            _line.Add(frame);
            _late += step;
            frame = frame * DryMix + _line.At(_late.X) * WetMix1 + _line.At(_late.Y) * WetMix2 + _line.At(_late.Z) * WetMix3;
        }
        _late = next;
    }

    /// <summary>A quarter of a turn lies between one copy and the next.</summary>
    private Vector3 Late
    {
        get
        {
            float middle = Math.Clamp(Delay, 0.1f, LongestDelay) * Mixer.Rate / 1000;
            var (sin, cos) = MathF.SinCos(_turned);
            return new Vector3(1 + middle) + new Vector3(sin, cos, -sin) * middle * Math.Clamp(Depth, 0, 1);
        }
    }

    internal override void Clear()
    {
        _line.Clear();
        _late = default;
    }
}
