namespace Core.Api.SoundService;

using Core.Api.SoundService.Enums;
using Core.Api.SoundService.Structs;

/// <summary>A sound effect: its clips, and how they are played.</summary>
public class SoundFileObject : Asset, IComparer<SoundFileObject>
{
    private const float HighestPitch = 3;

    [Authored]
    public AudioClip? File;

    /// <summary>One of these is played in place of the single clip, if it says so.</summary>
    [Authored]
    public List<AudioClip?> Files = [];

    [Authored]
    public bool UseLibrary;

    /// <summary>Not the same one twice in a row.</summary>
    [Authored]
    public bool NeverRepeat;

    [Authored]
    public string Category = "";

    [Authored]
    public float RelativeVolume = 1;

    [Authored]
    public Priority Priority = Priority.Default;

    [Authored]
    public float StartingPitch = 1;

    /// <summary>Each time the pitch is up to that much higher or lower.</summary>
    [Authored]
    public float PitchShift = 0.05f;

    /// <summary>Seconds before it plays; a loop waits once.</summary>
    [Authored]
    public float Delay;

    /// <summary>Seconds that must lie between two plays.</summary>
    [Authored]
    public float Cooldown;

    /// <summary>Goes on while the game stands still.</summary>
    [Authored]
    public bool IgnoreTimeScale;

    [Authored]
    public FadeMode FadeMode;

    [Authored]
    public float FadeInDuration;

    [Authored]
    public float FadeOutDuration;

    [Authored]
    public float ClipStartPosition;

    [Authored]
    public float ClipEndPosition;

    [Authored]
    public bool BypassEffects;

    [Authored]
    public bool BypassListenerEffects;

    [Authored]
    public bool BypassReverbZones;

    /// <summary>What it is sorted and found by.</summary>
    [Authored]
    public string SafeName = "";

    [Authored]
    public SoundChorus ChorusFilter;

    [Authored]
    public SoundDistortion DistortionFilter;

    [Authored]
    public SoundEcho EchoFilter;

    [Authored]
    public SoundLowPass LowPassFilter;

    [Authored]
    public SoundHighPass HighPassFilter;

    [Authored]
    public SoundReverb ReverbFilter;

    /// <summary>Of the clip picked last; -1: none yet.</summary>
    public int LastClipIndex { get; set; } = -1;

    /// <summary>Real seconds since the start.</summary>
    public double LastPlayTime { get; set; }

    protected override void OnEnable() => LastPlayTime = 0;

    public void Initialize() => (LastClipIndex, LastPlayTime) = (-1, 0);

    public AudioClip? GetFile() => File;

    public List<AudioClip?> GetFiles() => Files;

    public bool UsingLibrary() => UseLibrary;

    public AudioClip? GetFirstAvailableFile() => Available.FirstOrDefault();

    public int GetFileCount() => Available.Count();

    public bool IsLibraryEmpty() => !Available.Any();

    private IEnumerable<AudioClip> Available => (UseLibrary ? Files : [File]).OfType<AudioClip>();

    /// <summary>Of a library one by chance; none when there is none.</summary>
    public AudioClip? PickClip()
    {
        if (!UseLibrary)
            return File;
        var choice = Enumerable.Range(0, Files.Count).Where(i => Files[i] != null).ToList();
        if (choice.Count > 1)
            choice.Remove(LastClipIndex);
        if (choice.Count == 0)
            return null;
        int picked = Game.Current.LookChance.Of(choice);
        if (NeverRepeat)
            LastClipIndex = picked;
        return Files[picked];
    }

    public bool HasAudioClip(AudioClip audioClip) => File == audioClip || Files.Contains(audioClip);

    public int Compare(SoundFileObject? x, SoundFileObject? y) =>
        x == null || y == null ? 0 : string.CompareOrdinal(x.SafeName, y.SafeName);

    /// <summary>Follows the speed of the game, unless it ignores that.</summary>
    public float GetRandomPitch()
    {
        var clock = Game.Current.Clock;
        if (!IgnoreTimeScale && clock.IsPaused)
            return 0;
        float pitch = IgnoreTimeScale ? StartingPitch : StartingPitch * clock.Scale;
        return PitchShift <= 0 ? pitch : Math.Clamp(pitch + Game.Current.LookChance.Next(-PitchShift, PitchShift), 0, HighestPitch);
    }

    public bool IsCooldownPassed() => Time.RealNow >= LastPlayTime + Cooldown;
}

/// <summary>A music track.</summary>
public sealed class SoundFileMusicObject : SoundFileObject
{
    [Authored]
    public bool ClampToLoopPoints;

    [Authored]
    public LoopMode LoopMode = LoopMode.Looping;

    /// <summary>In seconds. An end of 0 leaves it to the clip, which knows where it repeats.</summary>
    [Authored]
    public float LoopStart;

    [Authored]
    public float LoopEnd;

    [Authored]
    public int Bpm = 120;

    [Authored]
    public string FileExtension = "";

    /// <summary>Kept ready for this track.</summary>
    public AudioClip? CachedFile { get; set; }
}
