namespace Quillmoor.Scripts.Models;

using global::Core.Api.SoundService;

/// <summary>Music and sounds, as far as the player wants to hear them.</summary>
public sealed class SoundServicesModel
{
    private const int Loud = 100;

    private Music? _lastPlayedMusic;

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    /// <summary>From its beginning, also when it is playing already. While music is off it is only remembered.</summary>
    public void PlayMusic(Music music)
    {
        _lastPlayedMusic = music;
        if (!GameSettingsModel.IsMusicEnable)
            return;
        StopMusic();
        SoundOperationsService.PlayMusic(music);
    }

    public void StopMusic() => SoundOperationsService.StopMusic();

    public void PlaySound(Sounds sound)
    {
        if (GameSettingsModel.IsSoundsEnable)
            SoundOperationsService.PlaySound(sound);
    }

    public void StopSound(Sounds sound) => SoundOperationsService.StopSound(sound);

    /// <summary>What others play is muted, too.</summary>
    public void EnableMusicVolume(bool isOn)
    {
        SoundOperationsService.SetMusicChannelMute(!isOn);
        if (!isOn)
            StopMusic();
        else if (_lastPlayedMusic is { } music)
            PlayMusic(music);
    }

    public void EnableSoundsVolume(bool isOn)
    {
        SoundOperationsService.SetSoundVolume(isOn ? Loud : 0);
        SoundOperationsService.ApplySoundVolume();
    }
}
