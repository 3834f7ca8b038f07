namespace Core.SoundService;

using Container;
using Core.Api.SoundService;

/// <summary>Makes a sound when something happens to its object.</summary>
public abstract class BaseSoundFeedback : Component
{
    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    [Authored]
    private SoundFileObject _sound;

    protected void PlaySound() => SoundOperationsService.PlaySound(_sound);
}
