namespace Core.SoundService;

using Core.Api.SoundService;

/// <summary>All sounds and tracks of the game, and how it begins: content/sounds/SoundManager.xml.</summary>
public sealed class SoundManagerObject : Asset
{
    /// <summary>In the order of <see cref="Sounds"/>.</summary>
    [Authored]
    public List<SoundFileObject> SoundFileObjects = [];

    /// <summary>In the order of <see cref="Music"/>.</summary>
    [Authored]
    public List<SoundFileMusicObject> SoundFileMusicObjects = [];

    /// <summary>Sources there are at the start; more come when all are busy.</summary>
    [Authored]
    public int SoundSourcesAmount = 16;

    [Authored]
    public int MusicSourcesAmount = 4;

    [Authored]
    public SoundChannelHelper SourceTemplate;

    /// <summary>Before the player changes anything: 0 to 1.</summary>
    [Authored]
    public float MasterVolume = 1;

    [Authored]
    public float SoundVolume = 1;

    [Authored]
    public float MusicVolume = 1;

    [Authored]
    public bool MasterMuted;

    [Authored]
    public bool SoundMuted;

    [Authored]
    public bool MusicMuted;

    protected override void OnEnable()
    {
        Check<Sounds>(SoundFileObjects);
        Check<Music>(SoundFileMusicObjects);
    }

    /// <summary>A sound's number is its place in the list, so that one missing line would exchange all that follow.</summary>
    private static void Check<T>(IReadOnlyList<SoundFileObject> files)
        where T : struct, Enum
    {
        var names = Enum.GetNames<T>();
        for (int i = 0; i < Math.Max(names.Length, files.Count); i++)
            if (names.ElementAtOrDefault(i) != files.ElementAtOrDefault(i)?.SafeName)
                throw new FormatException(
                    $"Number {i} of the {typeof(T).Name} should be \"{names.ElementAtOrDefault(i) ?? "none"}\", not \"{files.ElementAtOrDefault(i)?.SafeName ?? "none"}\"."
                );
    }
}
