namespace Quillmoor.Scripts.UI.HUD.HUDHider;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Belongs to some places of the game.</summary>
public sealed class HUDHiderByScenes : HUDHider
{
    [Authored]
    private List<eSceneType> _allowedScenes =
    [
        eSceneType.HeadquarterAirport,
        eSceneType.GlobalMap,
        eSceneType.FlightPhase,
        eSceneType.MaintenancePhase,
        eSceneType.Landing,
        eSceneType.TakeOff,
    ];

    /// <summary>While one of them runs, it stays as it is wherever the player goes.</summary>
    [Authored]
    private List<eTutorialType> _allowedTutorials = [];

    [Authored]
    private bool _hideAfterBoardingOnTakeoff = true;

    [Authored]
    private bool _showWhenTutorialIsRunning;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnStart()
    {
        Hear(SceneLoaded, OnSceneLoaded);
        Hear(TutorialsManager.Begun, id => _showWhenTutorialIsRunning |= TutorialsManager.IsAmong(id, _allowedTutorials));
        Hear(TutorialsManager.Completed, _ => _showWhenTutorialIsRunning = false);
        if (_hideAfterBoardingOnTakeoff)
            Hear(StartTakOffAnimation, Hide);
    }

    private void OnSceneLoaded(eSceneType scene)
    {
        if (!_showWhenTutorialIsRunning)
            Decide(_allowedScenes.Contains(scene));
    }
}

/// <summary>Is away during all tutorials but those that need it.</summary>
public sealed class HUDHiderByTutorials : HUDHider
{
    [Authored]
    private List<eTutorialType> _allowedTutorials = [];

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnStart()
    {
        Hear(TutorialsManager.Begun, OnTutorialBegun);
        Hear(TutorialsManager.Completed, _ => Decide(true));
    }

    /// <summary>What a tutorial points at is there, whatever other rules say.</summary>
    private void OnTutorialBegun(string id)
    {
        if (TutorialsManager.IsAmong(id, _allowedTutorials))
            Show();
        else
            Hide();
    }
}

/// <summary>Comes when the player has learnt some things.</summary>
public sealed class HUDHiderByCompletedTutorials : HUDHider
{
    [Authored]
    private List<eTutorialType> _completedTutorials = [];

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnStart()
    {
        Hear(TutorialsManager.Completed, _ => Check());
        Check();
    }

    private void Check() =>
        Decide(
            _completedTutorials.TrueForAll(t => TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(t)))
        );
}

/// <summary>Gives way to every window of the gameplay layer, also to those that rise from below.</summary>
public sealed class HUDHiderByGameplayWindows : HUDHider
{
    [Inject]
    public HideAdditionalHUD HideAdditionalHUD { get; set; }

    protected override void OnStart() => Hear(HideAdditionalHUD, hide => Decide(!hide));
}
