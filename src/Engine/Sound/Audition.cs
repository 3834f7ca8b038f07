using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A clip performed for those who make it: how it came out, and as a file for other programs.</summary>
public sealed class Audition
{
    private readonly Recording _recording;

    /// <summary>Performs it now.</summary>
    public Audition(AudioClip clip)
    {
        Clip = clip;
        _recording = clip.Recording ?? clip.Make();
        var meter = new Loudness(clip.Rate);
        var sound = Sound.ToArray();
        meter.Hear(sound);
        Loudness = meter.Value;
        Peak = Decibels(meter.Peak);
        Edge = Decibels(Math.Max(sound[0].Length(), sound[^1].Length()));
    }

    private static float Decibels(float sample) => 20 * MathF.Log10(MathF.Max(sample, 1e-5f));

    public AudioClip Clip { get; }

    /// <summary>In LUFS.</summary>
    public double Loudness { get; }

    /// <summary>The highest sample, in decibels below the limit.</summary>
    public float Peak { get; }

    /// <summary>The first and the last sample, likewise. High ones click.</summary>
    public float Edge { get; }

    private IEnumerable<Vector2> Sound
    {
        get
        {
            for (int i = 0; i < Clip.Samples; i++)
                yield return new Vector2(_recording.Samples[i * 2 + 2], _recording.Samples[i * 2 + 3]) * Recording.Scale;
        }
    }

    /// <summary>As a WAV file.</summary>
    public void Save(string file)
    {
        const int Header = 44,
            Frame = 4;
        using var wav = new BinaryWriter(File.Create(file));
        int size = Clip.Samples * Frame;
        wav.Write("RIFF"u8);
        wav.Write(Header - 8 + size);
        wav.Write("WAVEfmt "u8);
        wav.Write(16); // length of what follows, up to the bits
        wav.Write((short)1); // plain samples
        wav.Write((short)2); // sides
        wav.Write(Clip.Rate);
        wav.Write(Clip.Rate * Frame);
        wav.Write((short)Frame);
        wav.Write((short)16); // bits of a sample
        wav.Write("data"u8);
        wav.Write(size);
        wav.Write(MemoryMarshal.AsBytes(_recording.Samples.AsSpan(2, Clip.Samples * 2)));
    }
}
