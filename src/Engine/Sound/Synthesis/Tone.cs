using System.Numerics;

namespace Engine;

/// <summary>An even, singing tone: flute, bass, soft pad, horn, motor.</summary>
public sealed class Tone : Instrument
{
    private const int Turn = 2048; // samples of one swing

    /// <summary>How fast the overtones get weaker: 1 bright as a fiddle, 2 soft, 4 hardly any.</summary>
    [Authored]
    private float _softness = 2;

    /// <summary>Of every second overtone: 0 is hollow as a clarinet, 1 full.</summary>
    [Authored]
    private float _fullness = 1;

    [Authored]
    private Vector4 _envelope = new(0.01f, 0.2f, 0.8f, 0.1f);

    /// <summary>So many play together, out of tune by so many half tones, and so wide apart (0 to 1).</summary>
    [Authored]
    private int _voices = 1;

    [Authored]
    private float _detune = 0.1f;

    [Authored]
    private float _width;

    /// <summary>Half tones and times a second; it sets in softly.</summary>
    [Authored]
    private Vector2 _vibrato;

    /// <summary>Half tones away from the note, over seconds.</summary>
    [Authored]
    private Curve? _bend;

    /// <summary>How far above the note, in half tones, overtones come through; over seconds.</summary>
    [Authored]
    private Curve? _opening;

    internal override float LengthOf(Note note) => Envelope.LengthOf(_envelope, note);

    internal override void Play(Note note, Span<Vector2> sound, int rate)
    {
        var chance = new Chance(note.Variant);
        float highest = note.Frequency * MathF.Pow(2, (_bend?.Keys.Max(k => k.Y) ?? 0) / 12);
        var swing = Swing((int)(0.45f * rate / highest));
        for (int i = 0; i < _voices; i++)
        {
            float off = _voices == 1 ? 0 : _detune * (2f * i / (_voices - 1) - 1);
            Sing(
                note with
                {
                    Pitch = note.Pitch + off,
                },
                sound,
                swing,
                chance.Next(),
                Place(i, _voices, _width) / MathF.Sqrt(_voices),
                rate
            );
        }
        Shape(note, sound, rate);
    }

    private float[] Swing(int overtones)
    {
        var swing = new float[Turn + 1];
        for (int n = 1; n <= Math.Clamp(overtones, 1, 64); n++)
        {
            float level = MathF.Pow(n, -_softness) * (n % 2 == 0 ? _fullness : 1);
            if (level < 0.0005f)
                continue;
            for (int i = 0; i <= Turn; i++)
                swing[i] += level * MathF.Sin(MathF.Tau * n * i / Turn);
        }
        float peak = swing.Max();
        for (int i = 0; i <= Turn; i++)
            swing[i] /= peak;
        return swing;
    }

    private void Sing(Note note, Span<Vector2> sound, float[] swing, float start, Vector2 place, int rate)
    {
        const int Steady = 32; // samples over which the pitch may stand still
        float at = start * Turn,
            step = 0;
        for (int i = 0; i < sound.Length; i++)
        {
            if (i % Steady == 0)
                step = Note.FrequencyOf(note.Pitch + Bend((float)i / rate, start)) * Turn / rate;
            int index = (int)at;
            sound[i] += place * (swing[index] + (swing[index + 1] - swing[index]) * (at - index));
            at += step;
            if (at >= Turn)
                at %= Turn;
        }
    }

    private float Bend(float time, float start) =>
        (_bend?.At(time) ?? 0)
        + (_vibrato.X == 0 ? 0 : _vibrato.X * Math.Min(1, time * 2.5f) * MathF.Sin(MathF.Tau * (_vibrato.Y * time + start)));

    private void Shape(Note note, Span<Vector2> sound, int rate)
    {
        var envelope = new Envelope(_envelope);
        var filter = new Resonance();
        for (int i = 0; i < sound.Length; i++)
        {
            float time = (float)i / rate;
            if (_opening != null)
            {
                if (i % 16 == 0)
                    filter.Tune(Note.FrequencyOf(note.Pitch + _opening.At(time)), 1.2f, rate);
                sound[i] = filter.Part(sound[i]).Below;
            }
            sound[i] *= envelope.At(time, note.Seconds);
        }
    }
}
