using System.Numerics;

namespace Engine;

/// <summary>Puts the source into a room. Levels are in hundredths of a decibel: 0 is full, -10000 silent.</summary>
public sealed class ReverbFilter : SoundFilter
{
    private const float LongestDelay = 0.5f;

    /// <summary>When the first walls answer, in parts of the reflections' delay.</summary>
    private static readonly float[] Walls = [1, 1.37f, 1.81f, 2.3f];

    private readonly DelayLine _line = new((int)(LongestDelay * 3 * Mixer.Rate));
    private readonly Hall _hall = new();
    private Vector2 _low,
        _notHigh;

    public float DryLevel { get; set; }

    /// <summary>Of all that the room adds; and more or less of what is high or low in it.</summary>
    public float Room { get; set; } = -1000;
    public float RoomHF { get; set; } = -100;
    public float RoomLF { get; set; }

    /// <summary>Seconds; high sounds take their share of it.</summary>
    public float DecayTime { get; set; } = 1.5f;
    public float DecayHFRatio { get; set; } = 0.8f;

    /// <summary>The first echoes, and seconds until they come.</summary>
    public float ReflectionsLevel { get; set; } = -2600;
    public float ReflectionsDelay { get; set; } = 0.007f;

    /// <summary>The long rest, and seconds from the first echoes until it begins.</summary>
    public float ReverbLevel { get; set; } = 200;
    public float ReverbDelay { get; set; } = 0.011f;

    /// <summary>From where on sounds count as high, and up to where as low, in Hz.</summary>
    public float HFReference { get; set; } = 5000;
    public float LFReference { get; set; } = 250;

    /// <summary>In percent: how soft the rest is, and how close its echoes are.</summary>
    public float Diffusion { get; set; } = 100;
    public float Density { get; set; } = 100;

    internal override float Ringing => DecayTime + LongestDelay;

    internal override void Process(Span<Vector2> sound)
    {
        _hall.Tune(DecayTime, DecayHFRatio, HFReference, Diffusion / 100, 1.4f - Math.Clamp(Density, 0, 100) * 0.004f, Mixer.Rate);
        float dry = Gain(DryLevel),
            room = Gain(Room),
            early = Gain(ReflectionsLevel) / Walls.Length,
            late = Gain(ReverbLevel),
            more = Gain(RoomHF) - 1,
            deeper = Gain(RoomLF) - 1,
            highs = Follow(HFReference),
            lows = Follow(LFReference);
        int first = Frames(ReflectionsDelay),
            rest = first + Frames(ReverbDelay);
        Span<int> walls = stackalloc int[Walls.Length];
        for (int i = 0; i < walls.Length; i++)
            walls[i] = (int)(first * Walls[i]);
        foreach (ref var frame in sound)
        {
            _line.Add(frame);
            var answer = Vector2.Zero;
            foreach (int ago in walls)
                answer += _line[ago];
            answer = answer * early + _hall.Next(_line[rest]) * late;
            _low += (answer - _low) * lows;
            _notHigh += (answer - _notHigh) * highs;
            frame = frame * dry + (answer + (answer - _notHigh) * more + _low * deeper) * room;
        }
    }

    private static int Frames(float seconds) => 1 + (int)(Math.Clamp(seconds, 0, LongestDelay) * Mixer.Rate);

    private static float Gain(float level) => level <= -10000 ? 0 : MathF.Pow(10, level / 2000);

    /// <summary>How closely a value follows that leaves out what is higher.</summary>
    private static float Follow(float frequency) => 1 - MathF.Exp(-MathF.Tau * Math.Clamp(frequency, 10, 20000) / Mixer.Rate);

    internal override void Clear()
    {
        _line.Clear();
        _hall.Clear();
        _low = _notHigh = default;
    }
}
