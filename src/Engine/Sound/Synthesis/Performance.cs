using System.Numerics;

namespace Engine;

/// <summary>Plays a clip's tunes, for whoever listens. It takes some milliseconds for a short sound and seconds for music.</summary>
internal sealed class Performance : IDisposable
{
    /// <summary>No sample comes closer to the limit.</summary>
    private const float Loudest = 0.95f;

    /// <summary>Hz below which nothing is heard but speakers tremble.</summary>
    private const float Rumble = 30;

    /// <summary>Seconds from which on nobody hears that two strokes are the same.</summary>
    private const float LongNote = 1.2f;

    private readonly AudioClip _clip;
    private readonly Sound[] _sounds;
    private readonly Tape _tape;

    /// <summary>One note where it belongs, and where on the tape it has been played.</summary>
    private readonly record struct Sound(int Start, int At, int Length, Vector2 Level, float Room);

    /// <exception cref="FormatException">Says what is wrong with the notes.</exception>
    internal Performance(AudioClip clip)
    {
        _clip = clip;
        var notes = new Dictionary<(Instrument, Note), (int At, int Length)>();
        int length = 0;
        _sounds = [.. clip.Strokes.Select(s => Place(s.Tune, s.Stroke))];
        _tape = new(length);
        foreach (var ((instrument, note), place) in notes)
            instrument.Play(note, _tape.Sound.Slice(place.At, place.Length), clip.Rate);

        Sound Place(Tune tune, Stroke stroke)
        {
            float seconds = clip.SecondsOf(stroke.Beats);
            var note = new Note(stroke.Pitch, seconds, seconds < LongNote ? stroke.Variant : 0);
            if (!notes.TryGetValue((tune.Instrument, note), out var place))
            {
                place = (length, (int)(tune.Instrument.LengthOf(note) * clip.Rate));
                notes[(tune.Instrument, note)] = place;
                length += place.Length;
            }
            int start = (int)(clip.SecondsOf(stroke.Beat) * clip.Rate);
            return new(start, place.At, place.Length, tune.Place * stroke.Strength, tune.Room);
        }
    }

    public void Dispose() => _tape.Dispose();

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

    private void Add(in Sound sound, int start, Vector2[] dry, Vector2[] wet)
    {
        int from = Math.Max(0, sound.Start - start),
            to = Math.Min(dry.Length, sound.Start - start + sound.Length);
        var played = _tape.Sound.Slice(sound.At, sound.Length);
        int passed = start - sound.Start;
        for (int i = from; i < to; i++)
        {
            var frame = played[i + passed] * sound.Level;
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
