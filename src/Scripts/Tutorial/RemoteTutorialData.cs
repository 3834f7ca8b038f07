/*
 * Gives a shape to two remote tables read from JSON: one names the airplane of the tutorial and
 * the look of its guide, the other lists which lessons take their alternative form.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using Newtonsoft.Json;

public sealed class RemoteAbTest : ADataConfig<RemoteAbTestItem[]>;

public sealed class RemoteAbTestItem
{
    public eAirplaneType TutorialAirplaneType;
    public RemoteABTestFtueCharacters FtueCharacters = new();

    /// <summary>
    /// Built anew from FtueCharacters at each read and left out of the JSON, so the two cannot
    /// drift apart.
    /// </summary>
    [JsonIgnore]
    public ABTestFtueCharacters ABTestFtueCharacters =>
        new(FtueCharacters.CharacterName, FtueCharacters.CharacterImage, FtueCharacters.HorizontalPosition);
}

public sealed class RemoteABTestFtueCharacters
{
    public string CharacterName = "";
    public float HorizontalPosition;

    [JsonConverter(typeof(TryEnum<eCharacterImageType>))]
    public eCharacterImageType CharacterImage;
}

public sealed class RemoteTutorialConfig : ADataConfig<TutorialSwitcherConfig>;

public sealed class TutorialSwitcherConfig
{
    /// <summary>
    /// Stays empty, not null, when the JSON leaves it out.
    /// </summary>
    public Scenario[] Scenarios = [];
}

/// <summary>Whether a lesson is taught in its other form.</summary>
public sealed class Scenario
{
    [JsonConverter(typeof(TryEnum<eTutorialType>))]
    public eTutorialType TutorialType;
    public bool UseAlternative;
}
