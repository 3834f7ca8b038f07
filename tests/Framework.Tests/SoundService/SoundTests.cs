/*
 * Covers sound effects from the choice of a source to volume, fades, loops, pauses and filters, on
 * a service started by SoundBoot. Time moves only when a test calls Seconds or ChangeScene, so
 * checks placed directly after a call demand an immediate effect. PlaySound returns the source it
 * used, which tests compare to see whether one was reused. Dispose turns a logged error into a
 * failure.
 */
namespace Core.Tests.SoundService;

using Core.Api.SoundService;
using Core.Api.SoundService.Enums;
using Core.Api.SoundService.Structs;
using Core.SoundService;

public sealed class SoundTests : IDisposable
{
    private readonly SoundBoot _boot = new();

    private ISoundOperationsService Service => _boot.Service;
    private ISoundServiceModel Model => _boot.Model;

    public void Dispose()
    {
        Assert.Empty(_boot.Errors);
        _boot.Dispose();
    }

    [Fact]
    public void Every_sound_has_a_source_of_its_own_and_busy_ones_are_left_alone()
    {
        var sound = SoundBoot.Sound(1);
        var first = Service.PlaySound(sound);
        Assert.Equal((16, 4), (Model.Sources.Count, Model.MusicSources.Count));
        // With the first still busy, these take the 15 free sources and force one new one, 16 + 1
        // = 17.
        for (int i = 0; i < 16; i++)
            Assert.NotSame(first, Service.PlaySound(sound));
        Assert.Equal(17, Model.Sources.Count);
        _boot.Seconds(1.1);
        Assert.Same(first, Service.PlaySound(sound));
        first!.Object.DestroyNow(); // by somebody else
        Assert.NotNull(Service.PlaySound(sound));
        Assert.Equal(17, Model.Sources.Count);
    }

    [Fact]
    public void A_window_that_goes_with_the_whole_game_closes_without_a_sound_or_a_warning()
    {
        var sound = SoundBoot.Sound(1);
        // The parent holds the sources, so destroying it takes them all away, as the end of the
        // game would.
        Service.PlaySound(sound)!.Transform.Parent!.Object.DestroyNow();
        List<string> said = [];
        void Listen(LogLine line) => said.Add(line.Text);
        // Listens to every line, not just errors, and is taken off again because Log.Written is
        // shared by the whole process.
        Log.Written += Listen;
        Assert.Null(Service.PlaySound(sound));
        Log.Written -= Listen;
        Assert.Empty(said);
    }

    /// <summary>
    /// Only the User preset takes the sound's own 1.5 s; a named room brings its own decay time and
    /// overrides it.
    /// </summary>
    [Theory]
    [InlineData(ReverbPreset.User, 1.5f)]
    [InlineData(ReverbPreset.Hangar, 5.5f)]
    public void A_sound_is_heard_in_the_room_that_it_names(ReverbPreset room, float seconds)
    {
        var sound = SoundBoot.Sound(1);
        sound.ReverbFilter = new()
        {
            Enabled = true,
            ReverbPreset = room,
            DecayTime = 1.5f,
        };
        Assert.Equal(seconds, Service.PlaySound(sound)!.Filters.OfType<ReverbFilter>().Single().DecayTime);
    }

    [Fact]
    public void Levels_from_a_damaged_file_are_brought_into_their_range()
    {
        (Model.MasterVolume, Model.SoundVolume, Model.MusicVolume) = (100, -1, 0.5f);
        // The levels were set on the model directly, past the service's setters. This call has to
        // write the limited values back: 100 becomes 1 and -1 becomes 0.
        Service.ApplyVolumeGlobal();
        Assert.Equal((1, 0, 0.5f), (Model.MasterVolume, Model.SoundVolume, Model.MusicVolume));
    }

    [Fact]
    public void Stopping_a_sound_ends_the_one_that_plays()
    {
        var (quick, other) = (SoundBoot.Sound(1), SoundBoot.Sound(3));
        Service.PlaySound(quick);
        Service.PlaySound(other);
        // Now the 1 s sound has ended and freed its source, while the 3 s one is halfway through.
        _boot.Seconds(1.5);
        // Without a fade, StopAllSounds has to end it at once, which the last check relies on.
        other.FadeMode = FadeMode.None;
        var late = Service.PlaySound(quick); // on the first source again
        var later = Service.PlaySound(quick);
        late!.Stop(); // silent, but it still holds the clip
        // The stopped source comes first and has the same clip, so the search must go on to the
        // one that really plays.
        Service.StopSound(quick);
        Assert.False(later!.IsPlaying);
        Assert.True(Model.IsSoundPlaying(other));
        Service.StopAllSounds();
        Assert.False(Model.IsSoundPlaying(other));
    }

    [Fact]
    public void Of_a_library_no_clip_comes_twice_in_a_row_and_an_empty_one_is_silent()
    {
        var sound = SoundBoot.Sound(1);
        (sound.UseLibrary, sound.NeverRepeat) = (true, true);
        // The sound does have a File, but with UseLibrary set only Files counts, and nothing is
        // there yet.
        Assert.Null(Service.PlaySoundLoop(sound));
        Assert.Null(Service.PlaySound(sound));
        sound.Files = [SoundBoot.Clip(1), null, SoundBoot.Clip(1), SoundBoot.Clip(1)];
        // ToArray plays the thirty sounds once; without it each pass over the query would play
        // them again. Thirty draws also make it very unlikely that one of the three clips is
        // missed by chance, and the null entry must be skipped.
        var played = Enumerable.Range(0, 30).Select(_ => Service.PlaySound(sound)!.Clip).ToArray();
        Assert.All(played.Zip(played.Skip(1)), pair => Assert.NotSame(pair.First, pair.Second));
        Assert.Equal(3, played.Distinct().Count());
    }

    [Fact]
    public void A_sound_comes_and_goes_between_silence_and_its_own_level()
    {
        var sound = SoundBoot.Sound(4);
        (sound.FadeMode, sound.FadeInDuration, sound.FadeOutDuration) = (FadeMode.FadeInAndOut, 0.25f, 0.25f);
        sound.RelativeVolume = 0.6f;
        Service.SetSoundVolume(50);
        var source = Service.PlaySound(sound)!;
        // Fade durations are shares of the length: 0.25 of 4 s is 1 s. The peak is 0.6 × 0.5 =
        // 0.3, so 0.5 s in gives 0.15, 2 s gives 0.3, 3.5 s gives 0.15 again and 3.97 s almost
        // nothing.
        foreach (var (after, volume) in new[] { (0, 0), (0.5, 0.15), (1.5, 0.3), (1.5, 0.15), (0.47, 0) })
        {
            _boot.Seconds(after);
            Assert.Equal(volume, source.Volume, 0.02);
        }
    }

    [Fact]
    public void Volumes_and_switches_reach_what_plays_at_once()
    {
        var sound = Service.PlaySound(SoundBoot.Sound(9))!;
        var music = Service.PlayMusic(SoundBoot.Track(9))!;
        // A float is a level from 0 to 1 and an int a percentage, both limited to their range:
        // 1.7f gives 1, 50 gives 0.5 and 150 counts as 100. What is heard is the master level
        // times that of the channel.
        Check(() => Service.SetMasterVolume(1.7f), 1, 1);
        Check(() => Service.SetMasterVolume(50), 0.5, 0.5);
        Check(() => Service.SetSoundVolume(-5), 0, 0.5);
        Check(() => Service.SetSoundVolume(150), 0.5, 0.5);
        Check(() => Service.SetMusicChannelMute(true), 0.5, 0);
        Check(() => Service.SetMasterChannelMute(true), 0, 0);
        // Lifting the master mute must leave the music's own mute in place.
        Check(() => Service.SetMasterChannelMute(false), 0.5, 0);
        Check(() => Service.SetMusicChannelMute(false), 0.5, 0.5);
        // As a whole percentage 12.5 reads back as 12.
        Service.SetSoundVolume(0.125f);
        Assert.Equal((50, 12, 100), (Model.GetMasterVolumeAsInt(), Model.GetSoundVolumeAsInt(), Model.GetMusicVolumeAsInt()));

        void Check(Action change, double soundVolume, double musicVolume)
        {
            change();
            Assert.Equal((soundVolume, musicVolume), (sound.Volume, music.Volume));
        }
    }

    [Fact]
    public void The_world_falls_silent_while_it_stands_still_and_the_interface_does_not()
    {
        var (world, click, track) = (SoundBoot.Sound(9), SoundBoot.Sound(9), SoundBoot.Track(9));
        world.IgnoreTimeScale = false;
        var car = Service.PlaySound(world)!;
        _boot.Seconds(1);
        _boot.Game.Clock.Hold(this);
        _boot.Seconds(0.1);
        Assert.False(car.IsPlaying);
        // While the clock is held a sound of the world still gets a source, but stays silent; the
        // click and the track ignore the time scale and play.
        Assert.False(Service.PlaySound(world)!.IsPlaying);
        Assert.True(Service.PlaySound(click)!.IsPlaying);
        Assert.True(Service.PlayMusic(track)!.IsPlaying);
        _boot.Seconds(1);
        _boot.Game.Clock.Release(this);
        _boot.Seconds(1);
        // One second before the hold and one after it; the 1.1 s in between do not count.
        Assert.Equal(2, car.Position, 0.1);
        _boot.Game.Clock.Scale = 2;
        _boot.Seconds(0.1);
        // Pitch follows the clock's scale for sounds that do not ignore it.
        Assert.Equal(2, car.Pitch);
    }

    [Fact]
    public void Too_soon_after_the_last_a_sound_is_dropped()
    {
        var sound = SoundBoot.Sound(0.1f);
        (sound.Cooldown, sound.Delay) = (0.5f, 1);
        _boot.Seconds(1);
        // Counts as playing already during its delay of 1 s.
        Assert.True(Service.PlaySound(sound)!.IsPlaying);
        _boot.Seconds(1.2);
        // The cooldown does not run from the call: the sound was heard from 1 s on, so at 1.2 s
        // the 0.5 s are not over, and at 1.6 s they are. A dropped sound still returns a source,
        // only a silent one.
        Assert.False(Service.PlaySound(sound)!.IsPlaying);
        _boot.Seconds(0.4);
        Assert.True(Service.PlaySound(sound)!.IsPlaying);
    }

    [Fact]
    public void Loops_end_with_their_round_at_once_or_with_the_scene()
    {
        var sound = SoundBoot.Sound(1);
        var source = Service.PlaySoundLoop(sound)!;
        _boot.Seconds(1.5);
        Assert.True(source.IsPlaying);
        // Stopped in the middle of its second round, the loop plays on to 2 s but no longer counts
        // as looping; at 2.1 s it is silent.
        Service.StopSoundLoop(sound, stopInstantly: false);
        Assert.True(source.IsPlaying);
        Assert.False(Model.IsSoundLooping(sound));
        _boot.Seconds(0.6);
        Assert.False(source.IsPlaying);
        foreach (var end in new Action[] { () => Service.StopSoundLoopAll(true), ChangeScene })
        {
            Service.PlaySoundLoop(sound);
            end();
            Assert.False(Model.IsSoundPlaying(sound));
        }
    }

    private void ChangeScene()
    {
        _boot.Game.Scenes.Load("Next");
        // Gives the new scene six frames to take over, since the loop is expected to end with the
        // change.
        _boot.Seconds(0.1);
    }

    [Fact]
    public void Filters_are_those_of_the_present_sound()
    {
        var (echo, plain) = (SoundBoot.Sound(1), SoundBoot.Sound(1));
        echo.EchoFilter = new()
        {
            Enabled = true,
            Delay = 120,
            WetMix = 0.3f,
        };
        echo.LowPassFilter = new()
        {
            Enabled = true,
            CutoffFrequency = 900,
            LowpassResonanceQ = 1,
        };
        var source = Service.PlaySound(echo)!;
        Assert.Equal(120, Assert.IsType<EchoFilter>(source.Filters[0]).Delay);
        Assert.Equal(900, Assert.IsType<LowPassFilter>(source.Filters[1]).Cutoff);
        // Frees the source, so the plain sound lands on the same one and would inherit the echo if
        // old filters were not cleared.
        source.Stop();
        Assert.Same(source, Service.PlaySound(plain));
        Assert.Empty(source.Filters);

        source.Stop();
        Service.PlaySound(echo);
        // Plays through the helper on the source itself, past the service, so the filters of the
        // last sound must go here as well.
        source.Get<SoundChannelHelper>()!.Play(0.5f); // the clip alone
        Assert.Equal((true, 0), (source.IsPlaying, source.Filters.Count));
    }
}
