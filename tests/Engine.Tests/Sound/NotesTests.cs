/*
 * Writes a clip with a single tune as content, loads it and compares its notes as text. Play
 * returns either the fault that the clip finds in itself or a beat and pitch for each stroke, so
 * one expected string serves good and bad notation alike.
 */
namespace Engine.Tests.Sound;

public sealed class NotesTests
{
    /// <summary>
    /// The space at the end keeps the attribute's quote apart from the three that close the string.
    /// </summary>
    private const string Chords = """form="A" """;

    /// <summary>Beats and pitches of all notes; 60 is the middle C.</summary>
    private static string Play(string form, string notes)
    {
        using var test = new TestContent(
            (
                "sounds/Song.xml",
                $"""
                <AudioClip {form}>
                  <Section name="A" chords="D Bm7/A"/>
                  <Tune pitch="A3" freedom="0" notes="{notes}"><instrument><Chime/></instrument></Tune>
                </AudioClip>
                """
            )
        );
        var clip = test.Resources.Get<AudioClip>("Song")!;
        Assert.Empty(test.Faults);
        return clip.FindFault() ?? string.Join(' ', clip.Strokes.Select(s => $"{s.Stroke.Beat}:{s.Stroke.Pitch}"));
    }

    /// <summary>
    /// In the second case D lasts for beats 0 to 3 and Bm7/A for 4 to 7. Numbers count the chord's
    /// tones upward from A3, which is 57: D gives 57, 62, 66, 69, so 4 is 69. The b takes the bass,
    /// 62 and then 57.
    /// </summary>
    [Theory]
    [InlineData("", "A4 . C#5 - | Bb3+x", "0:69 2:73 4:58 4:57")]
    [InlineData(Chords, "1 2 4 b", "0:57 1:62 2:69 3:62 4:57 5:59 6:66 7:57")]
    [InlineData(Chords, "x - - - - -", "0:57 6:57")] // cut at the section's end
    [InlineData("", "1", "\"1\" is a tone of the chord, but there are no chords here.")]
    [InlineData("", "H4", "\"H4\" does not begin with a note from A to G.")]
    [InlineData("", "!", "\"\" does not begin with a note from A to G.")]
    [InlineData("", "A", "\"A\" is no note. Write it like F#5.")]
    public void Notes_are_played_as_they_are_written(string form, string notes, string expected) =>
        Assert.Equal(expected, Play(form, notes));

    [Fact]
    public void Patterns_take_turns_the_same_way_at_every_performance()
    {
        var first = Play(Chords, "A4 A4 ; B4 B4 ; C5 C5");
        Assert.Equal(first, Play(Chords, "A4 A4 ; B4 B4 ; C5 C5"));
        var pitches = first.Split(' ').Select(n => n.Split(':')[1]).ToArray();
        // Eight beats hold four patterns of two notes, so notes 2, 4 and 6 each begin a pattern,
        // which must not be the one just played.
        Assert.All([2, 4, 6], i => Assert.NotEqual(pitches[i - 1], pitches[i]));
    }
}
