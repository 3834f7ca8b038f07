using System.Numerics;

namespace Engine;

/// <summary>A plucked string: guitar, harp, a bass.</summary>
public sealed class Pluck : Instrument
{
    /// <summary>Seconds that the C in the middle of a piano rings.</summary>
    [Authored]
    private float _ringing = 2.5f;

    /// <summary>Of the finger: 0 soft, 1 a nail.</summary>
    [Authored]
    private float _brightness = 0.5f;

    /// <summary>Where it is plucked: 0.5 in the middle, smaller sounds thinner.</summary>
    [Authored]
    private float _place = 0.22f;

    /// <summary>Seconds to silence once it is let go.</summary>
    [Authored]
    private float _damping = 0.3f;

    /// <summary>Seconds in which the finger lets go: a sudden start would click.</summary>
    private const float Release = 0.002f;

    private float RingingOf(Note note) => _ringing * MathF.Pow(2, (60 - note.Pitch) / 24);

    internal override float LengthOf(Note note) => Math.Min(RingingOf(note), note.Seconds + _damping);

    internal override void Play(Note note, Span<Vector2> sound, int rate)
    {
        // What runs along the string comes back a little duller each time.
        float length = rate / note.Frequency - 0.5f;
        var line = Finger(note, (int)length);
        float part = length - (int)length,
            kept = MathF.Pow(10, -3 / (RingingOf(note) * note.Frequency)),
            last = 0,
            before = 0;
        int held = (int)(note.Seconds * rate);
        for (int i = 0, at = 0; i < sound.Length; i++, at = at + 1 == line.Length ? 0 : at + 1)
        {
            float now = line[at],
                tuned = part * before + (1 - part) * now; // the string's end lies between two samples
            float dull = 0.5f * (tuned + last);
            line[at] = kept * dull;
            (before, last) = (now, tuned);
            float left = i < held ? 1 : Math.Max(0, 1 - (i - held) / (_damping * rate));
            sound[i] += new Vector2(dull * left * left * Math.Min(1, i / (Release * rate)));
        }
    }

    private float[] Finger(Note note, int length)
    {
        var chance = new Chance(note.Variant);
        var noise = new float[length];
        for (int i = 0; i < length; i++)
            noise[i] = chance.Next(-1f, 1f);
        var soft = new float[length];
        float now = 0,
            hardness = 0.08f + 0.8f * _brightness * _brightness;
        for (int i = 0; i < length * 2; i++) // the second time round, the ends fit together
            soft[i % length] = now += (noise[i % length] - now) * hardness;
        int place = Math.Max(1, (int)(length * _place));
        var line = new float[length];
        for (int i = 0; i < length; i++)
            line[i] = soft[i] - soft[(i + place) % length];
        float middle = line.Average(),
            peak = line.Max(s => Math.Abs(s - middle));
        for (int i = 0; i < length; i++)
            line[i] = (line[i] - middle) / peak;
        return line;
    }
}
