/*
 * Plays its sound through the sound service at the moments that ObjectSound decides. Loops and
 * single sounds have separate calls, so Stop must branch on _loopSound just as Play does.
 */
namespace Core.SoundService;

using Core.Api.SoundService;

/// <summary>Plays a sound, once or in a loop, when its object comes.</summary>
public sealed class SoundPlayer : ObjectSound
{
    [Authored]
    private SoundFileObject _sound;

    [Authored]
    private bool _loopSound;

    /// <summary>
    /// Otherwise a loop would go on after its object is disabled.
    /// </summary>
    public SoundPlayer() => WhenDisabled = SoundPlaybackBehaviour.Stop;

    public override void Play()
    {
        if (_loopSound)
            SoundOperationsService.PlaySoundLoop(_sound);
        else
            SoundOperationsService.PlaySound(_sound);
    }

    public override void Stop()
    {
        if (_loopSound)
            SoundOperationsService.StopSoundLoop(_sound, stopInstantly: true);
        else
            SoundOperationsService.StopSound(_sound);
    }
}
