/*
 * Loads and stores the sound settings under a single key of the save service.
 * SoundServiceInitialization passes the loaded object to SoundServiceModel, which keeps it and
 * writes later changes straight into it.
 */
namespace Core.SoundService;

using Container;
using Core.Api.SaveService;

/// <summary>The volumes as they are saved.</summary>
public sealed class SoundSaveModel
{
    public float MasterVolume = 1;
    public bool MasterMuted;
    public float SoundVolume = 1;
    public bool SoundMuted;
    public float MusicVolume = 1;
    public bool MusicMuted;
}

public interface ISoundPackageSaver
{
    /// <summary>As saved, or as the game begins.</summary>
    SoundSaveModel GetSoundSaveModel();
    void SaveModel(SoundSaveModel record);
}

public sealed class SoundPackageSaver : ISoundPackageSaver
{
    /// <summary>
    /// Saves are found by this text; with another one, players would be back at the defaults.
    /// </summary>
    private const string SaveModelKey = "SoundSaveModel";

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public SoundManagerObject SoundManagerObject { get; set; }

    /// <summary>
    /// A failed load and a stored null both lead to the defaults from SoundManagerObject. These are
    /// not written back here, and levels are not checked for range.
    /// </summary>
    public SoundSaveModel GetSoundSaveModel() =>
        SaveService.TryToLoad(SaveModelKey, out SoundSaveModel? saved) && saved != null
            ? saved
            : new()
            {
                MasterVolume = SoundManagerObject.MasterVolume,
                MasterMuted = SoundManagerObject.MasterMuted,
                SoundVolume = SoundManagerObject.SoundVolume,
                SoundMuted = SoundManagerObject.SoundMuted,
                MusicVolume = SoundManagerObject.MusicVolume,
                MusicMuted = SoundManagerObject.MusicMuted,
            };

    public void SaveModel(SoundSaveModel record) => SaveService.Save(record, SaveModelKey);
}
