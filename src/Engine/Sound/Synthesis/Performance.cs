using System.Numerics;

namespace Engine;

/// <summary>Plays a clip's tunes, for whoever listens. It takes some milliseconds for a short sound and seconds for music.</summary>
internal sealed class Performance
{
    /// <summary>No sample comes closer to the limit.</summary>
    private const float Loudest = 0.95f;

    /// <summary>Hz below which nothing is heard but speakers tremble.</summary>
    private const float Rumble = 30;

    private readonly AudioClip _clip;
    private readonly Sound[] _sounds;

    /// <summary>One note where it belongs.</summary>
    private readonly record struct Sound(int Start, Vector2[] Samples, Vector2 Level, float Room);

    /// <exception cref="FormatException">Says what is wrong with the notes.</exception>
    internal Performance(AudioClip clip)
    {
        _clip = clip;
        var played = new Dictionary<(Instrument, Note), Vector2[]>();
        _sounds = [.. clip.Strokes.Select(s => Play(s.Tune, s.Stroke, played))];
    }

    private Sound Play(Tune tune, Stroke stroke, Dictionary<(Instrument, Note), Vector2[]> played)
    {
        var note = new Note(stroke.Pitch, _clip.SecondsOf(stroke.Beats), stroke.Variant);
        if (!played.TryGetValue((tune.Instrument, note), out var samples))
        {
            samples = new Vector2[(int)(tune.Instrument.LengthOf(note) * _clip.Rate)];
            tune.Instrument.Play(note, samples, _clip.Rate);
            played[(tune.Instrument, note)] = samples;
        }
        var (sin, cos) = MathF.SinCos((Math.Clamp(tune.Side, -1, 1) + 1) * MathF.PI / 4);
        return new(
            (int)(_clip.SecondsOf(stroke.Beat) * _clip.Rate),
            samples,
            new Vector2(cos, sin) * (tune.Gain * stroke.Strength),
            tune.Room
        );
    }

    /// <summary>Listens to it once to bring it to its loudness, and then writes it down.</summary>
    internal Recording Record()
    {
        var meter = new Loudness(_clip.Rate);
        Perform(sound => meter.Hear(sound));
        double gain = Math.Pow(10, (_clip.Loudness - meter.Value) / 20);
        float level = (float)Math.Min(gain, Loudest / Math.Max(meter.Peak, 1e-6f));
        var recording = new Recording(_clip.Samples);
        Perform(sound =>
        {
            foreach (ref var frame in sound)
                frame *= level;
            recording.Write(sound);
        });
        return recording;
    }

    private delegate void Listener(Span<Vector2> sound);

    /// <summary>Second by second, so that an hour of music needs no more memory.</summary>
    private void Perform(Listener listener)
    {
        var (dry, wet) = (new Vector2[_clip.Rate], new Vector2[_clip.Rate]);
        var hall = new Hall();
        hall.Tune(_clip.Room, 0.5f, 4000, 1, 0.9f, _clip.Rate);
        var rumble = new Resonance();
        rumble.Tune(Rumble, 1.4142f, _clip.Rate);
        for (int start = 0; start < _clip.Samples; start += _clip.Rate)
        {
            int length = Math.Min(_clip.Rate, _clip.Samples - start);
            Array.Clear(dry);
            Array.Clear(wet);
            foreach (var sound in _sounds)
                Add(sound, start, dry, wet);
            for (int i = 0; i < length; i++)
                dry[i] = rumble.Part(dry[i] + hall.Next(wet[i])).Above * Fade(start + i);
            listener(dry.AsSpan(0, length));
        }
    }

    private static void Add(in Sound sound, int start, Vector2[] dry, Vector2[] wet)
    {
        int from = Math.Max(0, sound.Start - start),
            to = Math.Min(dry.Length, sound.Start - start + sound.Samples.Length);
        for (int i = from; i < to; i++)
        {
            var frame = sound.Samples[i + start - sound.Start] * sound.Level;
            dry[i] += frame;
            wet[i] += frame * sound.Room;
        }
    }

    /// <summary>The end is silent, whatever still rings.</summary>
    private float Fade(int sample)
    {
        float left = Math.Min(1, (_clip.Samples - 1 - sample) / (_clip.Tail * 0.5f * _clip.Rate));
        return left * left * (3 - 2 * left);
    }
}
