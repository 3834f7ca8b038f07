using System.Numerics;

namespace Engine;

/// <summary>Sound that can be played: a piece for instruments of ours. Its length is known at once; it is performed when there is
/// somebody to hear it.</summary>
public sealed class AudioClip : Asset
{
    internal AudioClip() { }

    /// <summary>One that is ready.</summary>
    public AudioClip(ReadOnlySpan<Vector2> sound, int rate = Mixer.Rate) => (Samples, Rate, Recording) = (sound.Length, rate, new(sound));

    /// <summary>Samples of a second, of each side.</summary>
    [Authored]
    public int Rate { get; private set; } = Mixer.Rate;

    [Authored]
    internal Tune[] Tunes { get; private set; } = [];

    [Authored]
    internal Section[] Sections { get; private set; } = [];

    /// <summary>The names of the sections as they follow each other; none: the tunes just play their notes.</summary>
    [Authored]
    private string _form = "";

    /// <summary>The section from which it goes on after the last one, if it is played without end.</summary>
    [Authored]
    private string _repeats = "";

    /// <summary>Beats of a minute. At 60, steps count in seconds.</summary>
    [Authored]
    internal float Tempo { get; private set; } = 60;

    /// <summary>Seconds for the last notes to ring out.</summary>
    [Authored]
    internal float Tail { get; private set; } = 0.5f;

    /// <summary>Seconds that the room around the instruments rings.</summary>
    [Authored]
    internal float Room { get; private set; } = 1;

    /// <summary>As people hear it, in LUFS. It is brought to just this.</summary>
    [Authored]
    internal float Loudness { get; private set; } = -20;

    /// <summary>Another number, another performance.</summary>
    [Authored]
    private int _seed = 1;

    public int Samples { get; private set; }

    public float Length => (float)Samples / Rate;

    /// <summary>From where to where it can be played without end, in samples. The whole clip, unless its form says otherwise.</summary>
    public (int Start, int End) LoopPoints { get; private set; }

    /// <summary>None until it has been performed.</summary>
    internal Recording? Recording { get; set; }

    /// <summary>The sections in their order, each as often as it is played.</summary>
    internal IReadOnlyList<Section> Course { get; private set; } = [];

    internal float SecondsOf(double beats) => (float)(beats * 60 / Tempo);

    protected override void OnEnable()
    {
        Course = _form == "" ? [new Section()] : [.. _form.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Find)];
        double beats = _form == "" ? Tunes.Select(t => t.End).DefaultIfEmpty().Max() : Course.Sum(s => s.Length);
        Samples = (int)((SecondsOf(beats) + Tail) * Rate);
        if (_repeats != "")
        {
            var before = Course.TakeWhile(s => s != Find(_repeats));
            LoopPoints = ((int)(SecondsOf(before.Sum(s => s.Length)) * Rate), (int)(SecondsOf(beats) * Rate));
        }
    }

    private Section Find(string name) =>
        Sections.FirstOrDefault(s => s.Name == name)
        ?? throw new FormatException($"There is no section {name}{Spelling.Hint(name, Sections.Select(s => s.Name))}");

    /// <summary>All its notes and who plays them.</summary>
    /// <exception cref="FormatException">Says what is wrong with them.</exception>
    internal IEnumerable<(Tune Tune, Stroke Stroke)> Strokes
    {
        get
        {
            for (int i = 0; i < Tunes.Length; i++)
            {
                double start = 0;
                for (int at = 0; at < Course.Count; at++)
                {
                    double beats = Course[at].Length > 0 ? Course[at].Length : Tunes[i].Beats;
                    foreach (var stroke in Tunes[i].Play(Course[at], start, beats, new Chance(_seed + 101 * i + 10007 * at)))
                        yield return (Tunes[i], stroke);
                    start += beats;
                }
            }
        }
    }

    /// <summary>What is wrong with its notes; none: it can be performed.</summary>
    internal string? FindFault()
    {
        try
        {
            return Strokes.All(s => s.Stroke.Pitch is > 0 and < 140) ? null : "Some of its notes are too high or too low for any ear.";
        }
        catch (FormatException e)
        {
            return e.Message;
        }
    }

    /// <summary>Performs it, which takes some milliseconds for a short sound and seconds for music. Any thread may ask.</summary>
    internal Recording Make()
    {
        using var performance = new Performance(this);
        return performance.Record();
    }
}
