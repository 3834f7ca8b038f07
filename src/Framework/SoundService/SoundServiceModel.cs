/*
 * Holds the state that the sound classes share: volumes, mute flags, pools and what was last seen
 * of the game's speed. The volumes sit in one SoundSaveModel, while the lists of sounds and tracks
 * are read from SoundManagerObject. Questions about what is playing are answered by searching the
 * pools at that moment, so no separate record has to be kept in step.
 */
namespace Core.SoundService;

using Container;
using Core.Api.SoundService;

/// <summary>The volumes, all sounds, and the sources they come from.</summary>
public interface ISoundServiceModel
{
    bool IsInitialized { get; set; }

    /// <summary>As the last look at the game's time found it.</summary>
    bool GamePaused { get; set; }
    /// <summary>
    /// SoundTickManager compares the clock with this to notice a change, so a write from elsewhere
    /// can hide one or feign one.
    /// </summary>
    float PrevTimeScale { get; set; }

    SoundPool Sources { get; }
    SoundPool MusicSources { get; }

    IReadOnlyList<SoundFileObject> SoundFileObjects { get; }
    IReadOnlyList<SoundFileMusicObject> SoundFileMusicObjects { get; }

    /// <summary>Their names, in the order of their numbers, are those of the sounds and tracks.</summary>
    Type SceneSoundEnumType { get; }
    Type SceneMusicEnumType { get; }

    /// <summary>0 to 1. What is muted keeps its volume.</summary>
    float MasterVolume { get; set; }
    float SoundVolume { get; set; }
    float MusicVolume { get; set; }
    bool MasterMuted { get; set; }
    bool SoundMuted { get; set; }
    bool MusicMuted { get; set; }

    /// <summary>In percent.</summary>
    int GetMasterVolumeAsInt();
    int GetSoundVolumeAsInt();
    int GetMusicVolumeAsInt();

    /// <summary>What is heard in the end, with everything that is muted.</summary>
    float GetTrueSoundVolume();
    float GetTrueMusicVolume();

    /// <summary>
    /// Has to run before volumes are changed, since it swaps the whole settings object.
    /// </summary>
    void InitializeModel(SoundSaveModel settings);

    /// <summary>The owner narrows nothing: sounds belong to nobody.</summary>
    bool IsSoundPlaying(int soundIndex, Transform? owner = null);
    bool IsSoundPlaying(SoundFileObject sound, Transform? owner = null);
    bool IsSoundLooping(int soundIndex);
    bool IsSoundLooping(SoundFileObject sound);
    bool IsMusicPlaying(int track);
    bool IsMusicPlaying(SoundFileMusicObject track);
    bool IsMusicPlaying();
}

public sealed class SoundServiceModel : ISoundServiceModel
{
    /// <summary>
    /// Full volume and nothing muted, so the getters work before InitializeModel is called.
    /// </summary>
    private SoundSaveModel _soundSaveModel = new();

    [Inject]
    public SoundManagerObject SoundManagerObject { get; set; }

    public bool IsInitialized { get; set; }
    public bool GamePaused { get; set; }
    public float PrevTimeScale { get; set; }
    /// <summary>
    /// The pool lasts as long as the model and starts out empty. The name is a prefix for its
    /// channels, the first being "AudioSource 0".
    /// </summary>
    public SoundPool Sources { get; } = new("AudioSource", isMusic: false);
    public SoundPool MusicSources { get; } = new("MusicSource", isMusic: true);
    public IReadOnlyList<SoundFileObject> SoundFileObjects => SoundManagerObject.SoundFileObjects;
    public IReadOnlyList<SoundFileMusicObject> SoundFileMusicObjects => SoundManagerObject.SoundFileMusicObjects;
    /// <summary>
    /// The enum has to match SoundFileObjects entry for entry: ButtonClick is 4 and so stands for
    /// the fifth sound. A name inserted in the middle moves all that follow.
    /// </summary>
    public Type SceneSoundEnumType => typeof(Sounds);
    public Type SceneMusicEnumType => typeof(Music);

    /// <summary>
    /// Keeps the object itself, not a copy, so the setters below change what the caller handed in.
    /// </summary>
    public void InitializeModel(SoundSaveModel settings) => _soundSaveModel = settings;

    // ---- volumes

    public float MasterVolume
    {
        get => _soundSaveModel.MasterVolume;
        // Stored as given. The range is kept by SoundOperationsService, which also passes the
        // change on to the sources.
        set => _soundSaveModel.MasterVolume = value;
    }

    public float SoundVolume
    {
        get => _soundSaveModel.SoundVolume;
        set => _soundSaveModel.SoundVolume = value;
    }

    public float MusicVolume
    {
        get => _soundSaveModel.MusicVolume;
        set => _soundSaveModel.MusicVolume = value;
    }

    public bool MasterMuted
    {
        get => _soundSaveModel.MasterMuted;
        set => _soundSaveModel.MasterMuted = value;
    }

    public bool SoundMuted
    {
        get => _soundSaveModel.SoundMuted;
        set => _soundSaveModel.SoundMuted = value;
    }

    public bool MusicMuted
    {
        get => _soundSaveModel.MusicMuted;
        set => _soundSaveModel.MusicMuted = value;
    }

    public int GetMasterVolumeAsInt() => Percent(MasterVolume);

    public int GetSoundVolumeAsInt() => Percent(SoundVolume);

    public int GetMusicVolumeAsInt() => Percent(MusicVolume);

    /// <summary>
    /// Rounds, as the cast alone would cut off: 0.678 gives 68 instead of 67. Exact halves go to
    /// the even number, so 0.125 gives 12.
    /// </summary>
    private static int Percent(float volume) => (int)MathF.Round(volume * 100);

    /// <summary>
    /// The levels multiply: master 0.5 and sound 0.8 give 0.4. Either mute flag is enough for
    /// silence.
    /// </summary>
    public float GetTrueSoundVolume() => MasterMuted || SoundMuted ? 0 : MasterVolume * SoundVolume;

    public float GetTrueMusicVolume() => MasterMuted || MusicMuted ? 0 : MasterVolume * MusicVolume;

    // ---- what is heard

    public bool IsSoundPlaying(int soundIndex, Transform? owner = null) => IsSoundPlaying(SoundFileObjects[soundIndex], owner);

    public bool IsSoundPlaying(SoundFileObject sound, Transform? owner = null) => Sources.Channels.Any(c => c.Plays(sound));

    public bool IsSoundLooping(int soundIndex) => IsSoundLooping(SoundFileObjects[soundIndex]);

    /// <summary>
    /// Both conditions must be true of the same channel, so a sound that is only being played once
    /// does not count.
    /// </summary>
    public bool IsSoundLooping(SoundFileObject sound) => Sources.Channels.Any(c => c.IsLooping && c.Holds(sound));

    public bool IsMusicPlaying(int track) => IsMusicPlaying(SoundFileMusicObjects[track]);

    public bool IsMusicPlaying(SoundFileMusicObject track) => MusicSources.Channels.Any(c => c.Plays(track));

    /// <summary>
    /// Asks the sources themselves, whichever track they have.
    /// </summary>
    public bool IsMusicPlaying() => MusicSources.Channels.Any(c => c.Source.IsPlaying);
}
