/*
 * Loads the game's own sounds folder by folder and measures each clip with an Audition. Loudness
 * must lie within 1 of the folder's level, while peak and edge have upper limits. The clips are
 * judged in parallel, and the game's errors are looked at when all are done.
 */
using System.Numerics;

namespace Engine.Tests.Sound;

/// <summary>Listens to everything the game can be heard with.</summary>
public sealed class SoundContentTests
{
    [Theory]
    [InlineData("Effects", -20)]
    [InlineData("Music", -23.5)]
    public void All_sounds_are_equally_loud_and_begin_and_end_in_silence(string folder, double loudness)
    {
        using var test = new TestGame(o => o with { ContentFolder = ContentFolder.Find() });
        var clips = test.Game.Resources.GetAll<AudioClip>(folder).Select(c => c.Thing).ToArray();
        // Otherwise a folder that yields no clips would pass unheard.
        Assert.NotEmpty(clips);
        Parallel.ForEach(
            clips,
            clip =>
            {
                var audition = new Audition(clip);
                Assert.True(Math.Abs(audition.Loudness - loudness) < 1, $"{clip} has {audition.Loudness:0.0} LUFS");
                Assert.True(audition.Peak < -0.2, $"{clip} comes too close to the limit. Give it a softer attack.");
                Assert.True(audition.Edge < -50, $"{clip} clicks at its beginning or end");
            }
        );
        Assert.Empty(test.Errors);
    }
}
