/*
 * Plays tracks through a sound service that SoundBoot has started and steps the game by seconds to
 * see how position and volume develop. PlayMusic, CrossfadeMusic and FadeMusicIn hand back the
 * source in use, and the tests keep it to watch a track after another has replaced it. Dispose
 * fails a test that logged an error.
 */
namespace Core.Tests.SoundService;

using Core.Api.SoundService;
using Core.Api.SoundService.Enums;
using Core.SoundService;

public sealed class MusicTests : IDisposable
{
    private readonly SoundBoot _boot = new();

    private ISoundOperationsService Service => _boot.Service;

    public void Dispose()
    {
        Assert.Empty(_boot.Errors);
        _boot.Dispose();
    }

    [Fact]
    public void A_track_goes_on_between_its_loop_points_until_it_is_stopped()
    {
        var track = SoundBoot.Track(5);
        (track.LoopMode, track.LoopStart, track.LoopEnd) = (LoopMode.LoopWithLoopPoints, 2, 4);
        var source = Service.PlayMusic(track)!;
        _boot.Seconds(9.5);
        // The first 4 s reach the loop end; of the other 5.5 s two rounds of 2 s take 4, and the
        // 1.5 s left lead from 2 to 3.5.
        Assert.Equal(3.5, source.Position, 0.05);
        Service.PauseAudio(); // the world stands still: that is nothing to music
        Assert.True(source.IsPlaying);
        track.IgnoreTimeScale = false;
        Service.PauseMusic();
        _boot.Seconds(3);
        Assert.Equal((false, 3.5), (source.IsPlaying, Math.Round(source.Position, 1)));
        Service.ResumeMusic();
        Assert.True(source.IsPlaying);
        Service.StopMusic();
        _boot.Seconds(1);
        Assert.False(source.IsPlaying);
        // A clamped track begins at its loop start, 2, instead of at 0.
        track.ClampToLoopPoints = true;
        Assert.Equal(2, Service.PlayMusic(track)!.Position);
    }

    [Fact]
    public void The_old_track_gives_way_to_the_new_one()
    {
        var (old, next) = (SoundBoot.Track(99), SoundBoot.Track(99));
        old.RelativeVolume = 0.8f;
        var first = Service.PlayMusic(old)!;
        _boot.Seconds(1);
        var second = Service.CrossfadeMusic(next, 2)!;
        // The old track fades from its own level, so halfway it stands at 0.4 while the new one is
        // at 0.5. Both run during the fade, hence position 2.1 at the end.
        Assert.Equal((0.8f, 0f), (first.Volume, second.Volume));
        _boot.Seconds(1);
        Assert.Equal((0.4, 0.5), (Math.Round(first.Volume, 1), Math.Round(second.Volume, 1)));
        _boot.Seconds(1.1);
        Assert.Equal((false, 1f), (first.IsPlaying, second.Volume));
        Assert.Equal(2.1, second.Position, 0.1);
    }

    /// <summary>
    /// The long form gives each fade the full 4 s, one after the other; the short form fits both
    /// into 4 s, 2 s each.
    /// </summary>
    [Theory]
    [InlineData(false, 4)]
    [InlineData(true, 2)]
    public void A_track_that_fades_in_waits_until_the_old_one_is_gone(bool isShort, float each)
    {
        var first = Service.PlayMusic(SoundBoot.Track(99))!;
        _boot.Seconds(1);
        var second = Service.FadeMusicIn(SoundBoot.Track(99), 4, isShort)!;
        _boot.Seconds(each + 0.1);
        Assert.False(first.IsPlaying);
        // Only about 0.1 s may have been played: the new track must not run silently while the old
        // one fades.
        Assert.InRange(second.Position, 0.01, 0.2);
        _boot.Seconds(each / 2);
        Assert.Equal(0.5, second.Volume, 0.1);
        _boot.Seconds(each / 2);
        Assert.Equal(1, second.Volume);
    }

    [Fact]
    public void Without_time_to_fade_a_track_starts_at_once()
    {
        var track = SoundBoot.Track(9);
        var source = Service.CrossfadeMusic(track, 0)!;
        _boot.Seconds(0.1);
        Assert.Equal((true, 1f), (source.IsPlaying, source.Volume));
        // The argument's type decides the unit: a float is seconds, with negatives raised to 0,
        // and an int is milliseconds, so 4000 means 4 s.
        Service.SetMusicPlaybackPosition(-3f);
        Assert.Equal(0, source.Position);
        Service.SetMusicPlaybackPosition(4000);
        Assert.Equal(4, source.Position);
    }
}
