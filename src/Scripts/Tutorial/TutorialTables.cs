/*
 * Holds the choices that remote data can replace: the guide and airplane of the first lessons, and
 * the switches for variant tutorials. Both configs start with defaults, which stay until
 * SetRemoteConfig gets data of the matching type. TutorialsManager copies the airplane in
 * InitSaves, but looks through Scenarios at each question about a variant.
 */
namespace Quillmoor.Scripts.Config;

public enum eCharacterImageType
{
    DefaultPilot = 0,
    AlternativeCharacter1 = 1,
}

/// <summary>Who teaches a new player, and in which airplane.</summary>
public sealed class ABTestConfig : Asset, IConfig
{
    [Authored]
    private Dictionary<eCharacterImageType, Sprite> _abTestFtueImages = [];
    private ABTestFtueCharacters _guide = new();

    public eAirplaneType TutorialAirplaneType { get; set; }

    /// <summary>The captain, who needs no picture.</summary>
    public bool IsOwnGuide =>
        _guide.CharacterImage == eCharacterImageType.DefaultPilot || !_abTestFtueImages.ContainsKey(_guide.CharacterImage);
    public bool HasOwnName => _guide.CharacterName is "" or ABTestFtueCharacters.OwnName;

    public string GetFtueCharacterName() => _guide.CharacterName;

    public float GetFtueCharacterPosition() => _guide.HorizontalPosition;

    /// <summary>The first picture, for a guide who has none.</summary>
    public Sprite? GetFtueCharacterImage() =>
        _abTestFtueImages.GetValueOrDefault(_guide.CharacterImage) ?? _abTestFtueImages.Values.FirstOrDefault();

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Only the first item counts; null or empty data leaves the airplane and guide as they
        // were.
        if (data is RemoteAbTest { Data: [var item, ..] })
            (TutorialAirplaneType, _guide) = (item.TutorialAirplaneType, item.ABTestFtueCharacters);
    }
}

public sealed record ABTestFtueCharacters(
    string CharacterName = ABTestFtueCharacters.OwnName,
    eCharacterImageType CharacterImage = eCharacterImageType.DefaultPilot,
    float HorizontalPosition = 140
)
{
    public const string OwnName = "CAPTAIN ODELL";
}

/// <summary>Which lessons are taught in their other form.</summary>
public sealed class TutorialConfig : IConfig
{
    /// <summary>
    /// The first entry for a type decides: with Base on and then Base off, Base is on.
    /// </summary>
    public Scenario[] Scenarios { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Null Data keeps the former switches, while null Scenarios clears them to an empty array,
        // which callers can loop over.
        if (data is RemoteTutorialConfig { Data: { } switches })
            Scenarios = switches.Scenarios ?? [];
    }
}
