/*
 * Fills the card of the selected airplane and runs the skip button that tutorials use. An instance
 * serves either freighters or passenger airplanes, as IsCargoPanel says, and the Airplane property
 * yields null for the other class, which makes most methods return early. FollowScene shows the
 * card and calls Fill on each scene; after that, signals and the observed facilities model refresh
 * single parts. A freighter's load has no signal here and is polled in OnLateFrame.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>The skip button that a tutorial points at can be used (true), or is grey.</summary>
public sealed class ShowSkipButtonSignal : Signal<bool>;

/// <summary>The shown airplane's card: name, stars, ticket and energy, or a freighter's load. It stays while a facility is upgraded,
/// so that the stars are seen growing.</summary>
public sealed class PlaneStatusView : Component, IObserver<AirplaneFlightFacilitiesModel>
{
    private static readonly MarkerTag StarsMarker = new("HUD_Stars_Panel"),
        ButtonMarker = new("Skip_Button_Panel");

    /// <summary>
    /// Has to be set before OnStart, which uses it once to choose between stars with tickets and
    /// the load.
    /// </summary>
    [Authored]
    public bool IsCargoPanel;

    [Authored]
    private SceneObject _card,
        _starsArea,
        _airplaneAutocollectArea,
        _energyArea,
        _skipPanel;

    [Authored]
    private Label _airplaneNameTMP,
        _energyText;

    [Authored]
    private AirplanePicture _frame;

    [Authored]
    private Caption _tickets,
        _load;

    [Authored]
    private AirplaneStarsPanel _starsPanel;

    [Authored]
    private AirplaneTicketBonusPanel _ticketBonus;

    [Authored]
    private Button _skipActiveStateButton,
        _skipDisableStateButton;

    /// <summary>
    /// The pair last written, so that the text is built only on a change: 12 aboard out of 40 gives
    /// "12/40".
    /// </summary>
    private (int Aboard, int Capacity)? _shownLoad;

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public ShowSkipButtonSignal ShowSkipButtonSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    /// <summary>None while one of the other class is shown.</summary>
    private AirplaneData? Airplane => FleetModel.GetSelectedAirplane() is { } shown && shown.IsCargo == IsCargoPanel ? shown : null;

    /// <summary>For these players a skip button stands in place of the energy.</summary>
    private bool TeachesSkipping => TutorialsManager.IsTutorialAlternativeEnable(eTutorialType.SkipButtonTutorial);

    protected override void OnStart()
    {
        _card.IsActive = false;
        _starsArea.IsActive = _tickets.Object.IsActive = !IsCargoPanel;
        _load.Object.IsActive = IsCargoPanel;
        this.Observe(AirplaneFlightFacilitiesModel);
        Hear(OnSceneLoaded, FollowScene);
        Hear(AirplaneStarsModel.OnStarRecieved, OnStartRecieved);
        Hear(AirplaneStarsModel.OnStarProgressUpdate, type => SetLevel(type, animated: true));
        Hear(AirplaneStarsModel.OnReceivedNewLevel, _ => Fill());
        Hear(TutorialsManager.Begun, OnStartTutorial);
        Hear(ShowSkipButtonSignal, ActivateSkipButton);
        Hear(_skipActiveStateButton.Clicked, OnShowSkipPopup);
    }

    protected override void OnLateFrame()
    {
        if (!IsCargoPanel || !_card.IsActive || Airplane is not { } freighter)
            return;
        var load = (Aboard: freighter.AirplaneCargoData.CargoLoaded, Capacity: CargoRules.Capacity(freighter));
        if (load != _shownLoad)
            (_shownLoad, _load.Text) = (load, $"{load.Aboard}/{load.Capacity}");
    }

    /// <summary>Another airplane always comes with a scene, behind the curtain.</summary>
    private void FollowScene(eSceneType scene)
    {
        // The card's state is set before Fill, which does nothing when the selected airplane
        // belongs to the other class; the old texts then stay on a hidden card.
        _card.IsActive = scene.ShowsAirplane() && Airplane != null;
        Fill();
        _skipPanel.IsActive = TeachesSkipping;
        bool knowsSkipping =
            FleetModel.IsFirstFlightDone
            || TutorialsManager.IsTutorialComplete(eTutorialType.SkipButtonTutorial)
            || TutorialsManager.IsTutorialActive(eTutorialType.SkipButtonTutorial);
        // Outside the flight scene the grey button is shown even to players who know skipping.
        // ShowSkipButtonSignal can change this until the next scene.
        ActivateSkipButton(knowsSkipping && scene == eSceneType.FlightPhase);
    }

    private void Fill()
    {
        if (Airplane is not { } airplane)
            return;
        // Every airplane type shown here needs a configuration; a missing one fails at this line.
        _airplaneNameTMP.Text = FleetModel.GetAirplaneConfig(airplane.AirplaneType)!.AirplaneName;
        _ticketBonus.InitBonus(airplane.GetTicketMultiplier());
        ShowLook(airplane);
        SetLevel(airplane.AirplaneType, animated: false);
        // Called by hand because the airplane may have changed while the facilities model has not,
        // in which case no notification would come.
        OnObjectChanged(AirplaneFlightFacilitiesModel);
    }

    private void ShowLook(AirplaneData airplane)
    {
        _frame.Show(airplane.AirplaneType, stars: AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType));
        // At most two decimals, without trailing zeros and with a point in any culture: 1.5 gives
        // "x1.5" and 2 gives "x2".
        _tickets.Text = FormattableString.Invariant($"x{airplane.GetTicketMultiplier():0.##}");
    }

    /// <summary>
    /// Reached both from the model's notifications and from Fill. It reads the airplane anew each
    /// time, so a notification that comes while none of this class is selected is dropped.
    /// </summary>
    public void OnObjectChanged(AirplaneFlightFacilitiesModel facilities)
    {
        if (Airplane is not { } airplane)
            return;
        _energyArea.IsActive = facilities.IsEnergyExist() && !TeachesSkipping;
        _energyText.Text = facilities.GetActualEnergy().ToIdleFormat(2, 1);
        _airplaneAutocollectArea.IsActive = airplane.IsPlaneAutocollect;
    }

    private void SetLevel(eAirplaneType type, bool animated)
    {
        // The star signals name a type and may concern one that is not on the card. With no
        // airplane the comparison with null is false, so nothing is drawn.
        if (!IsCargoPanel && type == Airplane?.AirplaneType)
            _starsPanel.ShowStarsWithSlider(
                AirplaneStarsModel.GetAirplaneStars(type),
                AirplaneStarsModel.GetAirplaneStarsProgress(type),
                animated
            );
    }

    /// <summary>
    /// A new star raises the ticket multiplier's display, the frame and the star bar together; the
    /// level animation is started last, after the bar has been given its new values.
    /// </summary>
    private void OnStartRecieved(eAirplaneType type)
    {
        if (Airplane is not { } airplane || type != airplane.AirplaneType)
            return;
        _ticketBonus.SetNewBonus(airplane.GetTicketMultiplier());
        ShowLook(airplane);
        SetLevel(type, animated: true);
        _starsPanel.NewLevelAnimation(airplane.Stars);
    }

    /// <summary>
    /// Exactly one of the two buttons is active at a time.
    /// </summary>
    private void ActivateSkipButton(bool isActive) =>
        (_skipActiveStateButton.Object.IsActive, _skipDisableStateButton.Object.IsActive) = (isActive, !isActive);

    private void OnShowSkipPopup()
    {
        // The button can still be pressed in these moments, but the click is dropped and not kept
        // for later.
        if (
            ScenesModel.IsTakeOffAnimationActive
            || ScenesModel.IsCutsceneAnimationActive
            || ScenesModel.CurrentScene is eSceneType.TakeOff or eSceneType.Landing
        )
            return;
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(PlanePhaseSkipPopup),
                WindowOptions = new PlanePhaseSkipOptions { AirplaneID = FleetModel.SelectedAirplaneId, FromSkipButton = true },
                QueueOptions = QueueOptions.ForceQueued,
            }
        );
    }

    private void OnStartTutorial(string id)
    {
        // A freighter's panel has its stars hidden, so it offers no target to these tutorials.
        if (IsCargoPanel)
            return;
        if (id == TutorialsManager.GetTutorialId(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.Base)))
            _starsArea.Mark(StarsMarker);
        if (id != TutorialsManager.GetTutorialId(eTutorialType.SkipButtonTutorial))
            return;
        // FollowScene set this panel when the scene loaded; a tutorial that begins later needs it
        // visible before it can be pointed at.
        _skipPanel.IsActive = true;
        _skipPanel.Mark(ButtonMarker);
    }
}

/// <summary>
/// Gives PlaneStatusView and AirplaneStatusView one shared rule, so that the card and what lies
/// over it appear in the same scenes. FlightStatusPanelView goes by its own authored lists instead,
/// so a scene added here has to be added there separately.
/// </summary>
public static class FlightScenes
{
    public static bool ShowsAirplane(this eSceneType scene) =>
        scene is eSceneType.TakeOff or eSceneType.FlightPhase or eSceneType.Landing or eSceneType.MaintenancePhase;
}
