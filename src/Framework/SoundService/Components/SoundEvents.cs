/*
 * Passes calls from content files on to the sound service, turning the name of a sound into its
 * index first. A name that is not in the scene's sound enum is ignored without a message.
 */
namespace Core.SoundService;

using Container;
using Core.Api.SoundService;

/// <summary>What events in content files can call to be heard, as in click="#SoundEvents.PlaySoundByEnum(PanelOpen)".</summary>
public sealed class SoundEvents : Component
{
    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    public void PlayAudioPlayer(SoundPlayer player) => player.Play();

    /// <summary>Of "PanelOpen" or "Sounds.PanelOpen"; -1 when there is no such sound.</summary>
    public int SoundNameToIndex(string name) =>
        Array.IndexOf(Enum.GetNames(SoundServiceModel.SceneSoundEnumType), name[(name.LastIndexOf('.') + 1)..]);

    /// <summary>
    /// In "Sounds.PanelOpen" the last dot is at 6, so the name begins at 7; without a dot
    /// LastIndexOf gives -1 and it begins at 0. Upper and lower case must match. The index is the
    /// place among the enum's names, which is its value only while values count up from 0 without
    /// gaps.
    /// </summary>
    public void PlaySoundByEnum(string name)
    {
        if (SoundNameToIndex(name) is >= 0 and var index)
            SoundOperationsService.PlaySound(index);
    }

    public void PlayLoopingSoundByEnum(string name)
    {
        if (SoundNameToIndex(name) is >= 0 and var index)
            SoundOperationsService.PlaySoundLoop(index);
    }

    /// <summary>After its present round.</summary>
    public void StopLoopingSoundByEnum(string name)
    {
        if (SoundNameToIndex(name) is >= 0 and var index)
            SoundOperationsService.StopSoundLoop(index, stopInstantly: false);
    }

    public void SetMasterVolume(float volume) => SoundOperationsService.SetMasterVolume(volume);

    public void SetMusicVolume(float volume) => SoundOperationsService.SetMusicVolume(volume);

    public void SetSoundVolume(float volume) => SoundOperationsService.SetSoundVolume(volume);
}
