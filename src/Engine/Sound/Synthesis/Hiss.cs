using System.Numerics;

namespace Engine;

/// <summary>Noise around the note: wind, steam, brushes, shakers, doors, a distant engine.</summary>
public sealed class Hiss : Instrument
{
    internal enum Band
    {
        Below,
        At,
        Above,
    }

    /// <summary>What of the noise is heard.</summary>
    [Authored]
    private Band _band = Band.At;

    /// <summary>Of the band at the note: 0.1 whistles, 1 is broad.</summary>
    [Authored]
    private float _breadth = 0.7f;

    [Authored]
    private Vector4 _envelope = new(0.01f, 0.2f, 0, 0.05f);

    /// <summary>Half tones away from the note, over seconds.</summary>
    [Authored]
    private Curve? _bend;

    /// <summary>0: the same on both sides; 1: all around.</summary>
    [Authored]
    private float _width = 0.6f;

    internal override float LengthOf(Note note) => Envelope.LengthOf(_envelope, note);

    internal override void Play(Note note, Span<Vector2> sound, int rate)
    {
        var chance = new Chance(note.Variant);
        var envelope = new Envelope(_envelope);
        var filter = new Resonance();
        float loudness = 1 / MathF.Sqrt(Math.Clamp(note.Frequency / rate * 4, 0.001f, 1)); // narrow bands hold little of the noise
        for (int i = 0; i < sound.Length; i++)
        {
            float time = (float)i / rate;
            if (i % 16 == 0)
                filter.Tune(Note.FrequencyOf(note.Pitch + (_bend?.At(time) ?? 0)), _breadth * 2, rate);
            float middle = chance.Next(-1f, 1f);
            var noise = Vector2.Lerp(new(middle), new(chance.Next(-1f, 1f), chance.Next(-1f, 1f)), _width);
            var (below, at, above) = filter.Part(noise);
            sound[i] +=
                envelope.At(time, note.Seconds)
                * (
                    _band == Band.Below ? below * loudness
                    : _band == Band.At ? at * loudness
                    : above
                );
        }
    }
}
