namespace Quillmoor.Scripts.Tutorial.Elements;

/// <summary>Lets the guide be whom the table of experiments names, standing where it says.</summary>
public sealed class TutorialDialogueABTestView : Component
{
    [Authored]
    private Caption _characterName;

    [GetComponentInChildren(true)]
    private TutorialGuide _character;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [PostConstruct]
    private void Listen() => Hear(OnSceneLoaded, _ => Apply()); // by then the tables are filled

    private void Apply()
    {
        if (ConfigsHolderModel.GetAbTestConfig() is not { } config)
            return;
        _character.SetUsual(config.IsOwnGuide ? null : config.GetFtueCharacterImage(), config.GetFtueCharacterPosition());
        if (!config.HasOwnName) // her own is translated
            _characterName.Text = config.GetFtueCharacterName();
    }
}
