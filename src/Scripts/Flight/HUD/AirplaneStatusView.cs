/*
 * Shows the selected airplane's level, hosts its progress view and offers a paid or free skip of
 * the current phase. Each loaded scene runs FollowScene, which picks the airplane that the other
 * methods read from _airplane, or null where the scene shows none. OnLateFrame then keeps the skip
 * controls and the price up to date, since the phase can change without a new scene. A click opens
 * the skip popup for that airplane.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>Lies over the airplane's card: its level, what it does now and for how long, and the button that shortens that.</summary>
public sealed class AirplaneStatusView : Component
{
    private static readonly MarkerTag Marker = new("HUD_Stars_Panel");

    [Authored]
    private SceneObject _container,
        _skipPlaceholder;

    [Authored]
    private Label _airplaneLevelText,
        _skipPrice;

    [Authored]
    private AirplaneStatusProgressView _gatePlaneItemStatus;

    [Authored]
    private Button _skipButton;

    /// <summary>Beside the price; neither is shown for what is free.</summary>
    [Authored]
    private SceneObject _gem;

    private AirplaneData? _airplane;
    private bool _isShow = true;
    private int? _shownPrice;

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public PlanePhaseSkip PlanePhaseSkip { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    /// <summary>A departure and a landing are over in a moment anyway.</summary>
    private bool CanSkip =>
        TutorialsManager.IsAirplaneTutorialCompleted
        && (ScenesModel.CurrentScene, _airplane?.Phase) switch
        {
            (eSceneType.TakeOff or eSceneType.FlightPhase, eAirplaneSchedulePhase.TakeOff) => true,
            (eSceneType.FlightPhase, eAirplaneSchedulePhase.Flight) => true,
            _ => false,
        };

    protected override void OnStart()
    {
        _container.IsActive = false;
        Hear(OnSceneLoaded, FollowScene);
        Hear(AirplaneNavigationSignal, Show);
        Hear(AirplaneStarsModel.OnReceivedNewLevel, _ => SetLevel());
        Hear(TutorialsManager.Begun, OnStartTutorial);
        Hear(_skipButton.Clicked, ClickOnButton);
    }

    /// <summary>Another airplane always comes with a scene, behind the curtain.</summary>
    private void FollowScene(eSceneType scene)
    {
        // Has to be set first: SetLevel and Show below both read it. The progress view is given
        // null as well, which stops its updates.
        _airplane = scene.ShowsAirplane() ? FleetModel.GetSelectedAirplane() : null;
        _gatePlaneItemStatus.Init(_airplane);
        SetLevel();
        Show(_isShow);
    }

    /// <summary>
    /// The wish is stored before the airplane is checked, so a hide that arrives during one scene
    /// still holds when FollowScene calls this for the next.
    /// </summary>
    private void Show(bool isShown) => _container.IsActive = (_isShow = isShown) && _airplane != null;

    private void SetLevel() => _airplaneLevelText.Text = $"{_airplane?.Level}";

    protected override void OnLateFrame()
    {
        if (_airplane == null)
            return;
        _skipPlaceholder.IsActive = CanSkip && Knows(eTutorialType.Base) && Knows(eTutorialType.HeadQuarter);
        // Zero stands both for a free skip and for no skip at all; the price and gem are hidden
        // either way. _shownPrice starts as null, so even a first price of 0 is applied.
        int price = CanSkip ? PlanePhaseSkip.Price(_airplane) : 0;
        if (price == _shownPrice)
            return;
        (_shownPrice, _skipPrice.Text) = (price, $"{price}");
        _gem.IsActive = _skipPrice.Object.IsActive = price > 0;
    }

    /// <summary>
    /// The type is first mapped to the alternative that the manager names for it, and completion is
    /// asked of that one; OnStartTutorial maps Base in the same way.
    /// </summary>
    private bool Knows(eTutorialType type) => TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(type));

    private void ClickOnButton()
    {
        // Checked again at the click, as the phase may have moved on since the last frame. A true
        // result also means that _airplane is not null, because a null phase matches no case that
        // allows skipping.
        if (CanSkip)
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = typeof(PlanePhaseSkipPopup),
                    WindowOptions = new PlanePhaseSkipOptions { AirplaneID = _airplane!.AirplaneId },
                    QueueOptions = QueueOptions.Force,
                }
            );
    }

    private void OnStartTutorial(string id)
    {
        if (id == TutorialsManager.GetTutorialId(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.Base)))
            _airplaneLevelText.Transform.Parent!.Object.Mark(Marker);
    }
}
