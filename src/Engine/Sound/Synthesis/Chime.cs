using System.Numerics;

namespace Engine;

/// <summary>Something that is struck and rings: bell, glass, marimba, piano, wood, a drum's skin.</summary>
public sealed class Chime : Instrument
{
    /// <summary>What rings in it: how many times as high as the note, how loud, and seconds until hardly anything is left.</summary>
    [Authored]
    private Vector3[] _partials = [new(1, 1, 1)];

    /// <summary>How loud the stroke itself is, and how bright: half tones above the note.</summary>
    [Authored]
    private Vector2 _stroke = new(0, 24);

    /// <summary>Seconds until the stroke has set it ringing.</summary>
    [Authored]
    private float _attack = 0.002f;

    /// <summary>High notes die away sooner: 0 not at all, 1 in half the time an octave higher.</summary>
    [Authored]
    private float _shortening = 0.5f;

    /// <summary>Seconds to silence once the note is let go; 0: it is never damped.</summary>
    [Authored]
    private float _damping;

    [Authored]
    private float _width;

    private float Stretch(Note note) => MathF.Pow(2, (60 - note.Pitch) / 12 * _shortening);

    internal override float LengthOf(Note note)
    {
        float ringing = _partials.Max(p => p.Z) * Stretch(note);
        return _damping > 0 ? Math.Min(ringing, note.Seconds + _damping) : ringing;
    }

    internal override void Play(Note note, Span<Vector2> sound, int rate)
    {
        var chance = new Chance(note.Variant);
        float all = _partials.Sum(p => p.Y),
            stretch = Stretch(note);
        foreach (var partial in _partials)
        {
            float frequency = note.Frequency * partial.X * (1 + chance.Next(-0.0006f, 0.0006f)),
                level = partial.Y / all * chance.Next(0.85f, 1f);
            if (frequency < 0.45f * rate)
                Ring(sound, frequency / rate, partial.Z * stretch * rate, Place(chance.Next(-_width, _width)) * level);
        }
        if (_stroke.X > 0)
            Strike(note, sound, chance, rate);
        Damp(note, sound, rate);
    }

    /// <summary>A pointer that turns and shrinks, as fast as a sine can be made.</summary>
    private static void Ring(Span<Vector2> sound, float turns, float samples, Vector2 level)
    {
        const float Hardly = -6.9f; // a thousandth
        float shrink = MathF.Exp(Hardly / samples);
        var (sin, cos) = MathF.SinCos(MathF.Tau * turns);
        (sin, cos) = (sin * shrink, cos * shrink);
        float x = 1,
            y = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            sound[i] += level * y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    private void Strike(Note note, Span<Vector2> sound, Chance chance, int rate)
    {
        var filter = new Resonance();
        filter.Tune(Note.FrequencyOf(note.Pitch + _stroke.Y), 1, rate);
        int length = Math.Min(sound.Length, rate / 60);
        for (int i = 0; i < length; i++)
        {
            float left = 1 - (float)i / length;
            sound[i] += filter.Part(new(chance.Next(-1f, 1f))).At * (_stroke.X * left * left * left);
        }
    }

    private void Damp(Note note, Span<Vector2> sound, int rate)
    {
        int soft = Math.Min(sound.Length, (int)(_attack * rate));
        for (int i = 0; i < soft; i++)
            sound[i] *= (float)i / soft;
        if (_damping <= 0)
            return;
        for (int i = (int)(note.Seconds * rate); i < sound.Length; i++)
        {
            float left = Math.Max(0, 1 - (i - note.Seconds * rate) / (_damping * rate));
            sound[i] *= left * left;
        }
    }
}
