/*
 * Checks playback from both ends: what a source says about itself, and what arrives in the mixed
 * blocks. Most steps act on a source, let frames and blocks pass through Listener.Seconds, and
 * then look at its state or at Heard, which holds what came since the last look. The tests of
 * garbage and of clips made from content also call Mix directly, to choose when and how much is
 * mixed.
 */
using System.Numerics;

namespace Engine.Tests.Sound;

public sealed class MixerTests
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_game_sees_the_same_whether_somebody_listens_or_not(bool isHeard)
    {
        using var test = new Listener(isHeard);
        var source = Listener.Source(Listener.Tone(1));
        Check(false, 0);

        source.Play();
        Check(true, 0);
        test.Seconds(0.5);
        Check(true, 0.5);
        source.Pause();
        test.Seconds(0.3);
        Check(false, 0.5);
        source.Resume();
        test.Seconds(0.3);
        Check(true, 0.8);
        test.Seconds(0.3);
        Check(false, 0); // at its end
        // Resume goes on after a pause; at the end of the clip there is nothing to go on with, and
        // it starts nothing.
        source.Resume();
        Check(false, 0);

        source.Play(delay: 0.2f);
        test.Seconds(0.1);
        Check(true, 0);
        // The pitch does not shorten the delay: 0.1 seconds of it are left, then 0.2 seconds at
        // double pitch give 0.4.
        source.Pitch = 2;
        test.Seconds(0.3);
        Check(true, 0.4);
        source.Position = 0.9f;
        Check(true, 0.9);
        test.Seconds(0.1);
        Check(false, 0);

        source.Pitch = 1;
        // A place set while nothing plays is kept for the next Play, which goes on from 0.4. Play
        // on a source that is already playing starts at 0 instead.
        source.Position = 0.4f;
        Check(false, 0.4);
        source.Play();
        test.Seconds(0.1);
        Check(true, 0.5);
        source.Play(); // again from the beginning
        test.Seconds(0.1);
        Check(true, 0.1);

        source.Loops = true;
        source.LoopPoints = (Mixer.Rate / 4, Mixer.Rate / 2);
        // The loop ends at 0.5 and leads back to 0.25: half a second from 0.1 would reach 0.6,
        // which becomes 0.35.
        test.Seconds(0.5);
        Check(true, 0.35);
        source.Stop();
        Check(false, 0);

        source.Play();
        source.Object.IsActive = false;
        Check(false, 0);
        source.Play(); // nobody is there
        Check(false, 0);
        Assert.Empty(test.Errors);

        void Check(bool isPlaying, double position)
        {
            Assert.Equal(isPlaying, source.IsPlaying);
            Assert.Equal(position, source.Position, 0.0001);
        }
    }

    [Fact]
    public void Whatever_happens_to_a_source_nothing_clicks()
    {
        using var test = new Listener(isThere: true);
        var source = Listener.Source(Listener.Tone(4));
        source.Loops = true;
        // The loop is not fitted to the waves of the 200 Hz tone: a third of a second alone holds
        // 66 and two thirds of them. So the jump back lands at another point of the wave and would
        // be heard if it were not smoothed.
        source.LoopPoints = (Mixer.Rate / 3, Mixer.Rate * 2 / 3 + 57);
        source.Play();
        Try("playing", () => { });
        // A second from about 0.1 on passes the loop's end twice, after roughly 0.67 and 1 second
        // of playing.
        Try("loop points", () => { }, seconds: 1);
        Try("a lower volume", () => source.Volume = 0.1f);
        Try("a higher volume", () => source.Volume = 1);
        Try("a pause", source.Pause);
        Try("going on", source.Resume);
        Try("another place", () => source.Position = 0.123f);
        Try("beginning again", () => source.Play());
        Try("a filter", () => source.Filters = [new LowPassFilter { Cutoff = 300 }]);
        Try("standing still", () => source.Pitch = 0);
        Try("another pitch", () => source.Pitch = 1.5f);
        Try("the game's rest", test.Game.Suspend);
        Try("its return", test.Game.Resume);
        Try("a stop", source.Stop);
        // There must be sound for the object's end to break off. Nobody reads Heard in between, so
        // the next Try judges this beginning as well.
        source.Play();
        test.Seconds(0.0531);
        Try("the end of its object", source.Object.DestroyNow);

        void Try(string what, Action act, double seconds = 0.1037)
        {
            act();
            test.Seconds(seconds);
            Assert.True(Jolt(test.Heard) < 0.004, $"{what} clicks");
        }
    }

    /// <summary>How sharp the sharpest corner is; a step counts in full.</summary>
    private static float Jolt(Vector2[] sound)
    {
        float sharpest = 0;
        // The second difference of one channel: a straight line gives 0, a jump by 0.1 gives 0.1.
        // At 48000 frames a second, a 200 Hz tone of height 0.5 bends by only about 0.0003, so a
        // limit of 0.004 leaves room for the tone and still finds small steps.
        for (int i = 2; i < sound.Length; i++)
            sharpest = Math.Max(sharpest, MathF.Abs(sound[i].X - 2 * sound[i - 1].X + sound[i - 2].X));
        return sharpest;
    }

    /// <summary>
    /// The 32 silent sources keep the tone out although it began first, because its priority of 192
    /// ranks below theirs. Stopping one of them lets it in. Its position is 1 after both halves, so
    /// it went on while it was unheard.
    /// </summary>
    [Fact]
    public void With_too_many_sounds_the_least_important_is_silent_until_there_is_room()
    {
        using var test = new Listener(isThere: true);
        var silence = Listener.Tone(10, volume: 0);
        var important = Enumerable.Range(0, 32).Select(_ => Listener.Source(silence)).ToArray();
        var tone = Listener.Source(Listener.Tone(10));
        tone.Priority = 192;
        tone.Play();
        foreach (var source in important)
            source.Play();
        test.Seconds(0.5);
        Assert.Equal(0, Loudest());
        important[7].Stop();
        test.Seconds(0.5);
        Assert.Equal(0.5, Loudest(), 0.01);
        Assert.Equal(1, tone.Position, 0.001);

        float Loudest() => test.Heard.Max(frame => frame.X);
    }

    [Fact]
    public void A_crowd_of_loud_sounds_stays_below_what_a_speaker_can_play()
    {
        using var test = new Listener(isThere: true);
        // The starts lie 0.01 seconds apart, two whole waves of 200 Hz, so the crests meet and 20
        // times 0.9 would add up to 18. The lower bound sees to it that the crowd does not end up
        // quieter than one tone alone.
        var tone = Listener.Tone(1, volume: 0.9f);
        for (int i = 0; i < 20; i++)
            Listener.Source(tone).Play(i * 0.01f);
        test.Seconds(2);
        Assert.InRange(test.Heard.Max(frame => frame.X), 0.9f, 0.98f);
    }

    [Fact]
    public void Mixing_leaves_no_garbage()
    {
        using var test = new Listener(isThere: true);
        var source = Listener.Source(Listener.Tone(1));
        source.Loops = true;
        source.Filters =
        [
            new ChorusFilter(),
            new DistortionFilter(),
            new EchoFilter(),
            new HighPassFilter(),
            new LowPassFilter(),
            new ReverbFilter(),
        ];
        source.Play();
        var sound = new Vector2[Mixer.Block * 2];
        // Mixing before the count, also with the double block used below, lets buffers reach their
        // size first. The count covers this thread only, which is the one that mixes here.
        test.Seconds(0.1);
        test.Game.Sound.Mix(sound);
        source.Play();
        test.Game.Frame(0);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            test.Game.Sound.Mix(sound);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Who_listens_hears_a_clip_from_its_beginning_as_soon_as_it_has_been_made()
    {
        using var test = new TestContent(
            ("sounds/Ding.xml", """<AudioClip><Tune notes="A4"><instrument><Chime/></instrument></Tune></AudioClip>""")
        );
        var sound = new Vector2[Mixer.Block];
        var source = Listener.Source(test.Resources.Get<AudioClip>("Ding")!);
        // Frame(0) lets no time pass, and nothing here waits for the background work. After all
        // these starts and stops the source must say that it plays, and stand at sample 0 until
        // its clip has been made.
        foreach (var act in new Action[] { () => source.Play(), source.Stop, () => source.Play(), () => source.Play(), () => { } })
        {
            act();
            test.Game.Sound.Mix(sound);
            test.Game.Frame(0);
        }
        Assert.Equal((true, 0), (source.IsPlaying, source.Sample));
        // In each round the background work ends first, then a frame runs, then a block is mixed
        // over the one before; the last block is searched for sound.
        for (int i = 0; i < 4; i++)
        {
            test.Game.Background.Wait();
            test.Frames();
            test.Game.Sound.Mix(sound);
        }
        Assert.True(source.Sample > 0);
        Assert.Contains(sound, frame => frame.X != 0);
    }

    [Fact]
    public void A_clip_that_cannot_be_performed_is_silent_and_told_of_once()
    {
        using var test = new TestContent(
            ("sounds/Song.xml", """<AudioClip><Tune notes="H4"><instrument><Chime/></instrument></Tune></AudioClip>""")
        );
        var told = new List<string>();
        void Listen(LogLine line) => told.Add(line.Text);
        // Log.Written is static and outlives this test, so the handler is taken off again at the
        // end.
        Log.Written += Listen;
        var source = Listener.Source(test.Resources.Get<AudioClip>("Song")!);
        for (int i = 0; i < 2; i++)
        {
            source.Play();
            // The source has to stop by itself, and 300 frames bound the wait for it. The second
            // round must add no second line to the log.
            for (int frames = 0; frames < 300 && source.IsPlaying; frames++)
            {
                test.Game.Background.Wait();
                test.Frames();
                test.Game.Sound.Mix(new Vector2[Mixer.Block * 2]);
            }
            Assert.False(source.IsPlaying);
        }
        Log.Written -= Listen;
        Assert.Contains("H4", Assert.Single(told));
    }
}
