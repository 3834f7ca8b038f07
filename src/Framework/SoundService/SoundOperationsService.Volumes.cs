/*
 * Changes the master, sound and music levels and their mute flags in SoundServiceModel, then has
 * the sources take them over. A change to the master goes through both pools, because it is a
 * factor in what either of them plays; the other setters touch their own pool only. The model just
 * stores, so a value written there directly is not heard until one of the Apply methods runs.
 */
namespace Core.SoundService;

// Volumes are shares, or whole numbers in percent.
public sealed partial class SoundOperationsService
{
    public void SetMasterVolume(float volume)
    {
        SoundServiceModel.MasterVolume = Math.Clamp(volume, 0, 1);
        ApplyVolumeGlobal();
    }

    /// <summary>
    /// An int argument picks this overload: 1 means one percent, 1f means full. 150 becomes 1.5 and
    /// is clamped to 1.
    /// </summary>
    public void SetMasterVolume(int volume) => SetMasterVolume(volume / 100f);

    public void SetMasterChannelMute(bool mute)
    {
        SoundServiceModel.MasterMuted = mute;
        ApplyVolumeGlobal();
    }

    public void SetSoundVolume(float volume)
    {
        SoundServiceModel.SoundVolume = Math.Clamp(volume, 0, 1);
        ApplySoundVolume();
    }

    public void SetSoundVolume(int volume) => SetSoundVolume(volume / 100f);

    public void SetSoundChannelMute(bool mute)
    {
        SoundServiceModel.SoundMuted = mute;
        ApplySoundVolume();
    }

    public void SetMusicVolume(float volume)
    {
        SoundServiceModel.MusicVolume = Math.Clamp(volume, 0, 1);
        ApplyMusicVolume();
    }

    public void SetMusicVolume(int volume) => SetMusicVolume(volume / 100f);

    public void SetMusicChannelMute(bool mute)
    {
        SoundServiceModel.MusicMuted = mute;
        ApplyMusicVolume();
    }

    /// <summary>Also of levels that came from a file.</summary>
    public void ApplyVolumeGlobal()
    {
        // InitializeModel takes loaded levels unchecked, so they are brought into range here,
        // before any source reads them.
        var model = SoundServiceModel;
        (model.MasterVolume, model.SoundVolume, model.MusicVolume) = (
            model.MasterVolume.Clamp(0, 1),
            model.SoundVolume.Clamp(0, 1),
            model.MusicVolume.Clamp(0, 1)
        );
        ApplySoundVolume();
        ApplyMusicVolume();
    }

    public void ApplySoundVolume() => Apply(Sounds);

    public void ApplyMusicVolume() => Apply(Tracks);

    private static void Apply(SoundPool pool)
    {
        foreach (var channel in pool.Channels)
            channel.ApplyVolumeChanges();
    }
}
