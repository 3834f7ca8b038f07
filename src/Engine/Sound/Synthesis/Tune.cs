using System.Globalization;
using System.Numerics;

namespace Engine;

/// <param name="Beat">When, from the beginning of the clip.</param>
/// <param name="Strength">1: as loud as written.</param>
internal readonly record struct Stroke(double Beat, double Beats, int Pitch, float Strength, int Variant);

/// <summary>What one instrument plays. Notes stand one behind the other, each a step long:
/// "F#5" a note; "1" to "9" the tones of the chord upwards; "b" its bass; "x" the tune's own pitch; "1+3+5" together;
/// "." nothing; "-" the last goes on; "!" behind a note makes it stronger, "?" leaves it to chance.
/// "|" only helps the eye, and ";" stands between patterns that take turns as chance will have it.</summary>
public sealed class Tune
{
    private const float Stronger = 1.4f,
        Weaker = 0.8f;

    [Authored]
    private Instrument _instrument;

    [Authored]
    private string _notes = "";

    /// <summary>For clips with a form: what is played in which of its sections, in place of the notes.</summary>
    [Authored]
    private Phrase[] _phrases = [];

    /// <summary>Beats of a note.</summary>
    [Authored]
    private float _step = 1;

    /// <summary>Beats before the first note, where there is no form.</summary>
    [Authored]
    private float _after;

    /// <summary>Steps that it is held; more than 1 lets it run into the next.</summary>
    [Authored]
    private float _hold = 1;

    /// <summary>The tune's own pitch, from which the chord's tones are counted.</summary>
    [Authored]
    private string _pitch = "C4";

    /// <summary>In decibels.</summary>
    [Authored]
    private float _level;

    /// <summary>Share of a beat between the notes of a chord.</summary>
    [Authored]
    private float _strum;

    /// <summary>How much later every second step comes, as a share of it.</summary>
    [Authored]
    private float _swing;

    /// <summary>How freely it is played: 0 a machine, 1 a beginner.</summary>
    [Authored]
    private float _freedom = 0.2f;

    /// <summary>From left (-1) to right (1).</summary>
    [Authored]
    private float _side;

    /// <summary>How much of it the room gives back: 0 to 1.</summary>
    [Authored]
    internal float Room { get; private set; } = 0.2f;

    internal Instrument Instrument => _instrument;

    /// <summary>How much of it is heard on the left and on the right.</summary>
    internal Vector2 Place => Instrument.Place(_side) * MathF.Pow(10, _level / 20);

    /// <summary>Of the notes, once through.</summary>
    internal double Beats => Patterns(_notes).Select(p => p.Length).DefaultIfEmpty().Max() * _step;

    /// <summary>Where its last note ends, where there is no form.</summary>
    internal double End => _after + Beats;

    /// <param name="beats">For which the notes are played again and again.</param>
    /// <exception cref="FormatException">Says what is wrong with the notes.</exception>
    internal IEnumerable<Stroke> Play(Section section, double start, double beats, Chance chance)
    {
        var phrase = _phrases.FirstOrDefault(p => p.In.Split(' ').Contains(section.Name));
        var patterns = Patterns(phrase?.Notes ?? _notes);
        if (patterns.Length == 0)
            yield break;
        if (_step <= 0)
            throw new FormatException("A step takes more than 0 beats.");
        string[]? last = null;
        for (double at = 0; at < beats - 0.001; at += last.Length * _step)
        {
            var now = chance.Of(patterns.Where(p => p != last || patterns.Length == 1).ToArray());
            for (int i = 0; i < now.Length && at + i * _step < beats - 0.001; i++)
                foreach (var stroke in Play(now, i, section.ChordAt(at + i * _step), chance))
                    yield return stroke with
                    {
                        Beat = start + _after + at + stroke.Beat,
                    };
            last = now;
        }
    }

    private IEnumerable<Stroke> Play(string[] pattern, int i, Chord? chord, Chance chance)
    {
        if (pattern[i] is "." or "-")
            yield break;
        int steps = 1 + pattern.Skip(i + 1).TakeWhile(t => t == "-").Count();
        double beat = i * _step + (i % 2 == 1 ? _swing * _step : 0);
        var notes = pattern[i].Split('+');
        for (int n = 0; n < notes.Length; n++)
        {
            var note = notes[n].TrimEnd('!', '?');
            bool isLeftOut = notes[n].EndsWith('?') && chance.Next() < 0.5f;
            float strength =
                (
                    notes[n].EndsWith('!') ? Stronger
                    : i % 2 == 1 ? Weaker
                    : 1
                ) * (1 + _freedom * chance.Next(-0.6f, 0.4f));
            double late = n * _strum + _freedom * chance.Next(0, 0.05f);
            int pitch = PitchOf(note, chord),
                variant = chance.Next(3);
            if (!isLeftOut)
                yield return new(beat + late, steps * _step * _hold, pitch, strength, variant);
        }
    }

    private int PitchOf(string note, Chord? chord)
    {
        if (note == "x")
            return PitchOf(_pitch);
        if (note != "b" && (note == "" || !char.IsAsciiDigit(note[0])))
            return PitchOf(note);
        if (chord == null)
            throw new FormatException($"\"{note}\" is a tone of the chord, but there are no chords here.");
        return note == "b" ? chord.Bass(PitchOf(_pitch)) : chord.Tone(int.Parse(note, CultureInfo.InvariantCulture), PitchOf(_pitch));
    }

    /// <summary>"A4" is 69.</summary>
    private static int PitchOf(string note)
    {
        int tone = Chord.ToneOf(note, out string octave);
        return int.TryParse(octave, NumberStyles.None, CultureInfo.InvariantCulture, out int number)
            ? tone + 12 * (number + 1)
            : throw new FormatException($"\"{note}\" is no note. Write it like F#5.");
    }

    private static string[][] Patterns(string notes) =>
        notes
            .Split(';')
            .Select(pattern => pattern.Split([' ', '\n', '\r', '\t', '|'], StringSplitOptions.RemoveEmptyEntries))
            .Where(pattern => pattern.Length > 0)
            .ToArray();
}

/// <summary>What a tune plays in some sections, named with spaces between them.</summary>
public sealed class Phrase
{
    public string In { get; set; } = "";
    public string Notes { get; set; } = "";
}

/// <summary>A stretch of music with its chords.</summary>
public sealed class Section
{
    private Chord[]? _parsed;

    public string Name { get; set; } = "";
    public string Chords { get; set; } = "";

    /// <summary>Of each chord.</summary>
    public float Beats { get; set; } = 4;

    internal double Length => Parsed.Length * Beats;

    internal Chord? ChordAt(double beat) => Parsed.Length == 0 ? null : Parsed[(int)(beat / Beats + 0.001) % Parsed.Length];

    private Chord[] Parsed => _parsed ??= [.. Chords.Split([' ', '|'], StringSplitOptions.RemoveEmptyEntries).Select(c => new Chord(c))];
}
