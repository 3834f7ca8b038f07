using System.Diagnostics;
using System.Numerics;
using Engine.Tests;

namespace Engine.Desktop.Tests;

public sealed class SpeakersTests
{
    [Fact]
    public void Sounds_end_whether_this_machine_can_play_them_or_not()
    {
        using var test = new TestGame();
        var source = new SceneObject("Source").Add<AudioSource>();
        source.Clip = new(new Vector2[Mixer.Rate / 5]);
        source.Play();
        var clock = Stopwatch.StartNew();
        using (new Speakers(() => test.Game.Sound))
            while (source.IsPlaying)
            {
                Assert.True(clock.Elapsed.TotalSeconds < 30, "It never ends.");
                Thread.Sleep(10);
                test.Frames(1, 0.01);
            }
        Assert.Empty(test.Errors);
    }
}
