/*
 * Starts a track at the moments that ObjectSound decides, and remembers its source so that Stop
 * can fade out just that one. Unless set otherwise, it stops when destroyed, not when disabled.
 */
namespace Core.SoundService;

using Core.Api.SoundService;

public enum TransitionMode
{
    None,
    FadeFromSilence,

    /// <summary>What plays gives way to it.</summary>
    Crossfade,
}

/// <summary>Plays a track while its object is there.</summary>
public sealed class SoundPlayerMusic : ObjectSound
{
    private AudioSource? _sourceBeingUsed;

    [Authored]
    private SoundFileMusicObject _music;

    [Authored]
    private TransitionMode _transitionMode;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _musicFadeInTime;

    [Authored]
    private float _musicFadeOutTime;

    public SoundPlayerMusic() => WhenDestroyed = SoundPlaybackBehaviour.Stop;

    public AudioSource? GetMusicSource() => _sourceBeingUsed;

    public override void Play()
    {
        // A track that already plays is not begun again; _sourceBeingUsed then stays as it was,
        // null if something else started the track.
        if (!SoundServiceModel.IsMusicPlaying(_music))
            _sourceBeingUsed = _transitionMode switch
            {
                TransitionMode.Crossfade => SoundOperationsService.CrossfadeMusic(_music, _musicFadeInTime),
                TransitionMode.FadeFromSilence => SoundOperationsService.FadeMusicIn(_music, _musicFadeInTime, false),
                _ => SoundOperationsService.PlayMusic(_music),
            };
    }

    /// <summary>
    /// Begins the track whatever the transition mode, and even if it plays already.
    /// </summary>
    public void FadeIn(float time) => _sourceBeingUsed = SoundOperationsService.FadeMusicIn(_music, time, false);

    public override void Stop()
    {
        // Without a transition, each channel that holds the track stops at once. Otherwise only
        // the remembered source fades, and without one nothing happens.
        if (_transitionMode == TransitionMode.None)
            SoundOperationsService.StopMusic(_music);
        else
            _sourceBeingUsed.Alive()?.Get<SoundChannelHelper>()?.Fall(_musicFadeOutTime);
        _sourceBeingUsed = null;
    }
}
