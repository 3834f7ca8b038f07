/*
 * Starts, blends, stops and seeks music on the channels of Tracks. Overloads for enum values and
 * numbers find the SoundFileMusicObject, and each start then ends in Begin, which takes a channel
 * and sets the clip going. The channels do the fading themselves: FadeOut sends down those that
 * play, Rise brings up the new one. A start returns the source, or null when there is no channel
 * or clip for it.
 */
namespace Core.SoundService;

using Core.Api.SoundService;
using Core.Api.SoundService.Enums;

// Tracks play beside each other until one is stopped or gives way to the next.
public sealed partial class SoundOperationsService
{
    private SoundFileMusicObject Track(int index) => SoundServiceModel.SoundFileMusicObjects[index];

    public AudioSource? PlayMusic<T>(T track)
        where T : struct, Enum => PlayMusic(Track(Index(track)));

    public AudioSource? PlayMusic(SoundFileMusicObject track) => Begin(track)?.Source;

    public AudioSource? CrossfadeMusic<T>(T track, float time)
        where T : struct, Enum => CrossfadeMusic(Index(track), time);

    public AudioSource? CrossfadeMusic(int track, float time) => CrossfadeMusic(Track(track), time);

    /// <summary>What plays goes down while the track comes up.</summary>
    public AudioSource? CrossfadeMusic(SoundFileMusicObject track, float time)
    {
        CheckFade(time);
        // Before Begin, or the new track would be among the playing channels and go down with
        // them.
        FadeOut(time);
        var channel = Begin(track);
        channel?.Rise(time);
        return channel?.Source;
    }

    public AudioSource? FadeMusicIn<T>(T track, float time, bool playFromStartPoint)
        where T : struct, Enum => FadeMusicIn(Index(track), time, playFromStartPoint);

    public AudioSource? FadeMusicIn(int track, float time, bool playFromStartPoint) => FadeMusicIn(Track(track), time, playFromStartPoint);

    /// <summary>What plays goes down; then the track comes up. Each takes that time.</summary>
    /// <param name="playFromStartPoint">Each takes half of it.</param>
    public AudioSource? FadeMusicIn(SoundFileMusicObject track, float time, bool playFromStartPoint)
    {
        CheckFade(time);
        // With 4 s and playFromStartPoint, 2 s down and 2 s up make 4 s; without it, 4 s each make
        // 8 s. A negative time becomes 0.
        time = Math.Max(0, playFromStartPoint ? time / 2 : time);
        FadeOut(time);
        var channel = Begin(track, time);
        // The same delay as for Begin, so that the volume begins to rise when the clip does.
        channel?.Rise(time, time);
        return channel?.Source;
    }

    /// <summary>
    /// Only warns; the caller carries on with the fade.
    /// </summary>
    private void CheckFade(float time)
    {
        if (time <= 0)
            LogService.LogWarning(
                "SoundManager Warning! Your music fade duration should be set above 0 seconds. Consider using a non-fade otherwise."
            );
    }

    private void FadeOut(float time)
    {
        foreach (var channel in Tracks.Channels.Where(c => c.Source.IsPlaying))
            channel.Fall(time);
    }

    /// <param name="delay">Seconds of real time.</param>
    private SoundChannelHelper? Begin(SoundFileMusicObject? track, float delay = 0)
    {
        // Comes before the look at the track, because the warning below names the channel.
        if (Tracks.GetAvailable() is not { } channel)
            return null;
        if (track == null)
            LogService.LogWarning($"Sound File Music is null: {channel.Object.Name}");
        if (track?.File is not { } clip)
            return null;
        // SoundChannelHelper.Play does not set the pitch, so the channel would keep that of its
        // last track.
        channel.Source.Pitch = track.StartingPitch;
        // In samples: a LoopStart of 1.5 s at a rate of 44100 becomes 66150. In other loop modes
        // this is (0, 0), the whole clip, and From is 0 as well. Without a LoopEnd the clip's own
        // points count.
        var points =
            track.LoopMode != LoopMode.LoopWithLoopPoints ? default
            : track.LoopEnd > 0 ? (Sample(track.LoopStart), Sample(track.LoopEnd))
            : clip.LoopPoints;
        channel.Play(
            track,
            new(clip, delay)
            {
                Loops = track.LoopMode != LoopMode.NoLooping,
                LoopPoints = points,
                From = track.ClampToLoopPoints ? points.Item1 : 0,
            }
        );
        return channel;

        int Sample(float seconds) => (int)(seconds * clip.Rate);
    }

    // ---- stopping, pausing, seeking

    public void StopMusic()
    {
        foreach (var channel in Tracks.Channels)
            channel.Stop();
    }

    public void StopMusic<T>(T track)
        where T : struct, Enum => StopMusic(Index(track));

    public void StopMusic(int track) => StopMusic(Track(track));

    public void StopMusic(SoundFileMusicObject track)
    {
        // Found by clip, so a channel on which the track is still fading out stops too.
        foreach (var channel in Tracks.Channels.Where(c => c.Holds(track)))
            channel.Stop();
    }

    public void PauseMusic() => Pause(Tracks);

    public void ResumeMusic() => Resume(Tracks);

    public void SetMusicPlaybackPosition(float time)
    {
        foreach (var channel in Tracks.Channels)
            channel.Source.Position = time;
    }

    /// <summary>
    /// The type of the argument decides the unit: 2 means the sample 2, while 2f means 2 seconds.
    /// </summary>
    public void SetMusicPlaybackPosition(int samples)
    {
        foreach (var channel in Tracks.Channels)
            channel.Source.Sample = samples;
    }
}
