/*
 * Shows the route slider of the selected airplane and a strip that slides in to name the current
 * service or state. FollowScene chooses the airplane and resets the panel for each scene;
 * OnLateFrame then polls, going to FollowFlight while the route is shown and straight to
 * ChangeState otherwise. ShowService and ChangeState both run on every such frame and act on the
 * strip's name and position only when the content differs. They share CurrentScheduleType and
 * _facilityType, which together say what the strip holds.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.Utils;

/// <summary>
/// What the strip can show apart from a facility's service. NoService means that the strip is moved
/// out of view, whereas None means that _facilityType says what is shown.
/// </summary>
public enum ScheduleTypes
{
    None = 0,
    NoService = 1,
    Landing = 2,
    Maintenance = 3,
    TakeOff = 4,
    NoGate = 5,
}

/// <summary>Lies over the airplane's card: the way so far, and below it what is served on board. A touch opens the flight plan.</summary>
public sealed class FlightStatusPanelView : Component
{
    /// <summary>Seconds before the end of a flight.</summary>
    private const float LandingNotice = 10;
    private const float SlideSeconds = 0.3f;

    [Authored]
    public List<eSceneType> CargoSceneOK = [],
        PassengerSceneOK = [];

    [Authored]
    private SceneObject _content,
        _route,
        _below;

    [Authored]
    private Button[] _infoButtons = [];

    [Authored]
    private Label _currentScheduleName,
        _origin,
        _destination;

    [Authored]
    private Image _currentScheduleImage;

    [Authored]
    private UIProgressBar _currentScheduleSlider;

    /// <summary>In the bar's place, for a service that the airplane has no facility for.</summary>
    [Authored]
    private SceneObject _notOnBoard;

    [Authored]
    private Slider _flightSlider;

    [Authored]
    private RectTransform _schedulePanel;

    [Authored]
    private Sprite _landingSprite,
        _maintenanceSprite,
        _noGateSprite,
        _takeoffSprite;

    /// <summary>None while the panel rests.</summary>
    private AirplaneData? _airplane;
    private eSceneType _currentScene = eSceneType.HeadquarterAirport;
    /// <summary>
    /// Paired with CurrentScheduleType: ShowService sets this and puts None there, ChangeState sets
    /// that and puts NONE here. Both must be written together, or the next change back to the
    /// earlier content is taken for a repeat and ignored.
    /// </summary>
    private eFacilityType _facilityType;
    /// <summary>
    /// Also holds the strip on Landing once the notice is out; only FollowScene resets it.
    /// </summary>
    private bool _landingNotificationShowed;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public ScheduleAirplaneHided ScheduleAirplaneHided { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    [Inject]
    public DestroyAirplane DestroyAirplane { get; set; }

    [Inject]
    public NotificationSignal NotificationSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    /// <summary>None while a facility serves.</summary>
    public ScheduleTypes CurrentScheduleType { get; private set; }

    /// <summary>Not to players who have skipped ahead while the boarding goes on.</summary>
    public static bool ShowsRoute(eSceneType scene, AirplaneData airplane) =>
        scene == eSceneType.FlightPhase && airplane.Phase is eAirplaneSchedulePhase.Flight or eAirplaneSchedulePhase.Landing;

    protected override void OnStart()
    {
        Show(false);
        Hear(SceneLoaded, FollowScene);
        Hear(DestroyAirplane, StopPhaseTimerCoroutine);
        Hear(AirplaneNavigationSignal, isShown => _below.IsActive = isShown); // it would hide the facility that is upgraded
        Hear(ScheduleAirplaneHided, () => ShowInfoButtons(true));
        foreach (var button in _infoButtons)
            Hear(button.Clicked, OpenScheduleAirplanePopup);
    }

    public void Show(bool isShown) => _content.IsActive = isShown;

    public void ResetFlightSlider() => _flightSlider.Value = 0;

    /// <summary>
    /// Without an airplane OnLateFrame returns at once, so the panel keeps its last look. It is not
    /// hidden by this.
    /// </summary>
    public void StopPhaseTimerCoroutine() => _airplane = null;

    private void FollowScene(eSceneType scene)
    {
        var shown = FleetModel.GetSelectedAirplane();
        // The authored list for the airplane's class decides whether the panel appears in this
        // scene; null here leaves it hidden and at rest.
        _airplane = shown != null && (shown.IsCargo ? CargoSceneOK : PassengerSceneOK).Contains(scene) ? shown : null;
        (_currentScene, _landingNotificationShowed) = (scene, false);
        // The resets follow the assignment above because ShowInfoButtons reads _currentScene.
        ResetFlightSlider();
        ChangeState(ScheduleTypes.NoService);
        ShowInfoButtons(true);
        Show(_airplane != null);
        if (_airplane?.AirplaneAirport is not { } route)
            return;
        var abroad = MapModel.GetAirportData(route.airportId);
        // An airport without data leaves its end of the route blank. With home HQ and away ABC,
        // ToAirport reads HQ to ABC, and any other destination reads ABC to HQ.
        string home = MapModel.GetRegionHeadquarter(0).ShortName,
            away = abroad?.ShortName ?? "";
        (_origin.Text, _destination.Text) = route.destination == eAirplaneDestination.ToAirport ? (home, away) : (away, home);
    }

    protected override void OnLateFrame()
    {
        if (_airplane is not { } airplane)
            return;
        // The assignment is intended: one result both shows or hides the route and chooses the
        // branch.
        if (_route.IsActive = ShowsRoute(_currentScene, airplane))
            FollowFlight(airplane);
        else
            ChangeState(
                _currentScene != eSceneType.MaintenancePhase ? ScheduleTypes.NoService
                : airplane.AirplaneAirport.IsAssignedToGate ? ScheduleTypes.Maintenance
                : ScheduleTypes.NoGate
            );
    }

    private void FollowFlight(AirplaneData airplane)
    {
        (float left, _flightSlider.Value) = TripClock.Of(airplane) ?? (0, 1);
        // The lower bound keeps out the fallback of 0 seconds that stands in when the clock has no
        // trip. At 9.8 seconds a passenger airplane sends the notice once; a jump from 11 to 0
        // sends none.
        if (left is > 0 and <= LandingNotice && !_landingNotificationShowed && !airplane.IsCargo)
        {
            _landingNotificationShowed = true;
            NotificationSignal.Dispatch(new(eNotificationType.Landing, LandingNotice, left));
        }
        var type = AirplaneFlightScheduleModel.CurrentScheduleData.FacilityType;
        // A freighter never sets the flag, so its strip turns to Landing only when no time is
        // left, not ten seconds before.
        if (_landingNotificationShowed || left <= 0)
            ChangeState(ScheduleTypes.Landing);
        else if (type.IsService())
            ShowService(type);
        else
            ChangeState(ScheduleTypes.NoService);
    }

    private void ShowService(eFacilityType type)
    {
        var facility = AirplaneFlightFacilitiesModel.GetData(type, 0);
        // Missing facility data compares as not purchased, so the strip then shows the
        // not-on-board sign instead of the bar.
        bool isOnBoard = facility?.PurchaseType == ePurchaseType.Purchased;
        (_notOnBoard.IsActive, _currentScheduleSlider.Object.IsActive) = (!isOnBoard, isOnBoard);
        // Set before the early return, so that the bar keeps moving while the same service goes
        // on.
        _currentScheduleSlider.Progress = AirplaneFlightScheduleModel.TimerProgress;
        if (type == _facilityType)
            return;
        (CurrentScheduleType, _facilityType) = (ScheduleTypes.None, type);
        SlideIn(type.ServiceName(), facility?.AdditionalFacilityIcon);
    }

    private void ChangeState(ScheduleTypes type)
    {
        // Callers repeat the same type frame after frame. Without this check the slide would be
        // killed and started anew each time.
        if (type == CurrentScheduleType)
            return;
        (CurrentScheduleType, _facilityType) = (type, eFacilityType.NONE);
        (_notOnBoard.IsActive, _currentScheduleSlider.Object.IsActive) = (false, true);
        _currentScheduleSlider.Progress = type == ScheduleTypes.Maintenance ? AirplaneFlightScheduleModel.TimerProgress : 0;
        if (type == ScheduleTypes.NoService)
        {
            _currentScheduleName.Text = FlightTerms.Loud(FlightTerms.NoService);
            // Moves left by the panel's own width and deactivates it only at the end, so the
            // movement stays visible. SlideIn activates it again.
            Slide(-_schedulePanel.Size.X).OnComplete(() => _schedulePanel.Object.IsActive = false);
            return;
        }
        var (term, icon) = type switch
        {
            ScheduleTypes.Landing => (FlightTerms.Landing, _landingSprite),
            ScheduleTypes.Maintenance => (FlightTerms.Maintenance, _maintenanceSprite),
            ScheduleTypes.NoGate => (FlightTerms.NoGate, _noGateSprite),
            _ => (FlightTerms.TakeOff, _takeoffSprite),
        };
        SlideIn(FlightTerms.Loud(term), icon);
    }

    private void SlideIn(string name, Sprite? icon)
    {
        (_currentScheduleName.Text, _currentScheduleImage.Picture, _schedulePanel.Object.IsActive) = (name, icon, true);
        Slide(0);
    }

    private Tween Slide(float x)
    {
        // Ends the panel's running slide first, so that two tweens do not write its position at
        // once. The new one starts from the current shift, which lets a half-finished slide turn
        // round without a jump.
        Game.Current.Tweens.Kill(_schedulePanel);
        return Tween.To(_schedulePanel, () => _schedulePanel.Shift.X, Place, x, SlideSeconds);
    }

    /// <summary>It fades as it goes, since a wide window has no edge there to hide it.</summary>
    private void Place(float x)
    {
        _schedulePanel.Shift = new Vector2(x, 0);
        // Runs from 1 at rest to 0 fully out: with a width of 300, a shift of -150 gives 0.5. The
        // panel must carry a CanvasGroup.
        _schedulePanel.Get<CanvasGroup>()!.Alpha = 1 + x / _schedulePanel.Size.X;
    }

    private void ShowInfoButtons(bool areShown)
    {
        foreach (var button in _infoButtons)
            button.Object.IsActive = areShown && _currentScene == eSceneType.FlightPhase;
    }

    private void OpenScheduleAirplanePopup()
    {
        // They stay hidden until ScheduleAirplaneHided arrives or another scene loads.
        ShowInfoButtons(false);
        OpenWindowSignal.Dispatch(new() { Type = typeof(ScheduleAirplaneWindow), QueueOptions = QueueOptions.Force });
    }
}
