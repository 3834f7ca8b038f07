/*
 * Ties one gate of the headquarters scene to its GateUpgradable and hands that model to the parts
 * that show services, upgrades, debuffs and the stand. OnStart fetches the model, subscribes to
 * the signals and only then initializes the parts. Taps, camera requests that ask for opening and
 * requests from another scene all end in OnClick, which picks the window or notice that fits the
 * gate's state. Selecting the gate moves the camera so that the gate shows above its window;
 * unselecting moves it back, unless the camera has been led away meanwhile.
 */
namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Notification;

/// <summary>A gate in the headquarters: answers taps, draws the camera, and starts its parts.</summary>
public sealed class AirportGate : Component
{
    /// <summary>The strip between the HUD's chips and the gate's window, above the picture's middle, in half heights.</summary>
    private const float StripTop = 0.77f,
        StripBottom = 0.4f;

    /// <summary>Metres of the picture from the gate's middle: down to its desk, and up to the sign over its stand.</summary>
    private const float ToDesk = 4.2f,
        ToSign = 7.5f;

    /// <summary>
    /// Serves both as the position in GatesModel.Gates and as the id that signals carry, so the two
    /// must agree for each gate in the scene.
    /// </summary>
    [Authored]
    public int Index { get; private set; }

    [Authored]
    private Transform _cameraFocusPoint,
        _windowFocus;

    [Authored]
    private ComponentClickableListener[] _clickableListeners = [];

    [Authored]
    private AirportGateUi _gateUiController;

    [Authored]
    private AirportGateOnBoarding _gateOnBoarding;

    [Authored]
    private AirportGateCargo _gateCargo;

    [Authored]
    private AirportGateUpgrades _gateUpgrades;

    [Authored]
    private AirportGateDebuffs _gateDebuffs;

    [Authored]
    private AirportGateOutline _gateOutline;

    [Authored]
    private GateStand _gateStand;

    [Authored]
    private StewardsSeat _stewardsSeat;
    private Borrowed<Character> _currentCrew;
    private GateUpgradable _gateUpgradable = null!;
    /// <summary>
    /// Remembers a request made before the scene was ready; CheckSceneLoaded uses it up.
    /// </summary>
    private bool _needToOpenGateInfo;

    /// <summary>Where the camera was sent for this gate's window.</summary>
    private Vector3? _viewOverWindow;
    /// <summary>
    /// The zoom to go back to on unselecting. It means something only while _viewOverWindow is set.
    /// </summary>
    private float _zoomBeforeWindow;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public ReachLevelNotificationFactory ReachLevelNotificationFactory { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public CharacterFactory CrewFactory { get; set; }

    [Inject]
    public OpenGateInfoFromOtherScene OpenGateInfoFromOtherScene { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public SceneObject TutorialTarget => _cameraFocusPoint.Object;

    /// <summary>Between its deck and its airplane.</summary>
    public Vector3 Middle => _windowFocus.Position;

    protected override void OnStart()
    {
        // Comes first, since the handlers below and all the parts use this model.
        _gateUpgradable = GatesModel.Gates[Index];
        Hear(GatesModel.OnGateSelected, OnGateSelected);
        Hear(GatesModel.MoveCameraToGate, MoveCameraToGate);
        // With |= a later request for another gate does not wipe out one already made for this
        // gate.
        Hear(OpenGateInfoFromOtherScene, id => _needToOpenGateInfo |= id == Index);
        Hear(OnSceneLoaded, CheckSceneLoaded);
        foreach (var listener in _clickableListeners)
            Hear(listener.OnClickedEvent, OnClick);
        Hear(GatesModel.OnGateUnselected, OnGateUnselected);
        Hear(_gateStand.OnAirplaneComing, MakeRoomForAirplane);
        // The steward is made by a factory, so the gate removes it itself when it ends.
        AtEnd(() => _currentCrew.Value?.Destroy());
        StartInitialization();
    }

    private void StartInitialization()
    {
        // The seat learns its gate before AddCrew can put a steward on it.
        _stewardsSeat.SetFacilityIndex(Index);
        _gateUiController.Init(_gateUpgradable, OnClick);
        _gateUpgrades.Initialization(this, _gateUpgradable);
        _gateDebuffs.Initialization(_gateUpgradable);
        _gateOnBoarding.Initialization(_gateUpgradable);
        _gateCargo.Initialization(_gateUpgradable);
        _gateStand.Initialization(_gateUpgradable);
        if (_gateUpgradable.IsGatePurchased)
            AddCrew();
    }

    /// <summary>
    /// Replaces any steward already here, so it may be called again. The gate must have an
    /// EmployeeId by then; OnStart calls this only for a purchased gate.
    /// </summary>
    public void AddCrew()
    {
        _currentCrew.Value?.Destroy();
        var seat = _stewardsSeat.Transform;
        var steward = CrewFactory.Create(
            new(
                _gateUpgradable.EmployeeId!,
                CharacterType.Stewards,
                seat.Position,
                seat.Rotation,
                typeof(StewardGateState),
                CharacterSpawnLocation.Gate
            )
        );
        (steward.CharacterState.ActiveSeat, steward.Context.CrewCharacter.FacilityTarget) = (
            _stewardsSeat,
            InteractablePointType.GateEmployeeSeat
        );
        // The seat must already be set on the character's state, as above, before the steward is
        // made to sit at once.
        CrewFactory.SetCharacterToInstaSit(steward, true);
        _currentCrew = steward;
    }

    // ---- taps

    public void OnClick()
    {
        // The && binds tighter than the ||: while the headquarters are being taught, only gate 0
        // answers, and only when it is not serving. Otherwise the first test alone decides.
        if (HasActiveNotAllowedTutorial() || TutorialsManager.TeachesHeadquarters && (Index != 0 || _gateUpgradable.ServeIsActiveNow))
            return;
        // The order matters: a purchased gate skips the other tests, and a level that is too low
        // is reported before construction is looked at. What is left, a gate within reach that is
        // not ready, gets the unlock popup.
        if (_gateUpgradable.IsGatePurchased)
            ShowGateInfo();
        else if (AccountLevelModel.CurrentLevel < _gateUpgradable.RequiredAccountLevel)
            ShowRequiredLevel();
        else if (_gateUpgradable.UpgradeState == eUpgradeState.Ready)
            _gateUiController.FinishConstruction();
        else
            ShowGateUnlockPopup();
    }

    /// <summary>
    /// True when a running tutorial is none of the four listed, which blocks taps. With
    /// AssignPlaneTutorial active the pattern fails and taps pass. The teaching of the headquarters
    /// is left out because OnClick has a narrower rule for it.
    /// </summary>
    public bool HasActiveNotAllowedTutorial() =>
        TutorialsManager
            is {
                IsRunning: true,
                LastActiveTutorial: not (
                    eTutorialType.CargoPlane
                    or eTutorialType.BuildGateTutorial
                    or eTutorialType.AssignPlaneTutorial
                    or eTutorialType.DestinationSelection
                )
            }
        && !TutorialsManager.TeachesHeadquarters;

    private void ShowGateInfo()
    {
        // If a gate window is open already, the new request is queued and shown without animation.
        OpenWindowSignal.Dispatch(
            WindowsModel.IsWindowOpened(typeof(GateInfoWindow))
                ? GateInfoWindow.Request(Index, QueueOptions.ForceQueued, AnimationOptions.Instant)
                : GateInfoWindow.Request(Index)
        );
        _gateUpgrades.SetCanShowArrowInTutorial();
    }

    private void ShowRequiredLevel()
    {
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
        ReachLevelNotificationFactory.Create(
            new()
            {
                Target = $"{_gateUpgradable.RequiredAccountLevel}",
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_TO_UNLOCK_GATE"),
            }
        );
        Look();
    }

    public void ShowNotificationForGateB()
    {
        BaseNotificationFactory.Create(
            new() { Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_TO_UNLOCK_GATE_B") }
        );
        Look();
    }

    public void ShowGateUnlockPopup()
    {
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(GateUnlockPopup),
                WindowOptions = new GateUnlockPopup.Options(_gateUpgradable),
                QueueOptions = QueueOptions.Force,
                IsShadingEnabled = false,
            }
        );
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
    }

    /// <summary>
    /// The request is cleared even if OnClick refuses the tap, so it cannot open a window after
    /// some later load.
    /// </summary>
    private void CheckSceneLoaded(eSceneType scene)
    {
        if (_needToOpenGateInfo)
            OnClick();
        _needToOpenGateInfo = false;
    }

    // ---- the camera

    private void Look() => IdleCameraController.MoveCameraToObject(_cameraFocusPoint, 0, false, toCenter: true);

    /// <summary>
    /// Every gate hears this signal, so each one answers only to its own id.
    /// </summary>
    private void MoveCameraToGate(int gateId, bool opens)
    {
        if (gateId != Index)
            return;
        Look();
        if (opens)
            OnClick();
    }

    private void Outline(bool isOn)
    {
        _gateOutline.ShowBaseOutline(isOn);
        if (isOn)
            _gateOutline.SetOutline();
        else
            _gateOutline.DisableOutline();
    }

    private void OnGateUnselected(int gateId)
    {
        if (gateId != Index)
            return;
        Outline(false);
        // The camera goes back only if it still stands at the view over the window; a player who
        // has moved it keeps the new view.
        if (IsSeenOverWindow)
            IdleCameraController.MoveCameraToObject(_windowFocus, _zoomBeforeWindow, false);
        // Forgotten only after the test above, which needs it.
        _viewOverWindow = null;
    }

    /// <summary>
    /// Every gate hears this, so selecting one also removes the outline from the others and makes
    /// them forget their views.
    /// </summary>
    private void OnGateSelected(int gateId)
    {
        Outline(gateId == Index);
        // The zoom is noted only when the camera is not at this gate's window view already.
        // Selecting the same gate twice would otherwise save the window's zoom as the one to
        // return to.
        if (!IsSeenOverWindow)
            _zoomBeforeWindow = IdleCameraController.ZoomAhead;
        _viewOverWindow = null;
        if (gateId == Index)
            LookOverWindow();
    }

    /// <summary>Nobody has led the camera elsewhere since.</summary>
    private bool IsSeenOverWindow => _viewOverWindow is { } view && Vector3.Distance(view, IdleCameraController.Transform.Position) < 1;

    /// <summary>
    /// An arriving airplane may stand higher than the sign, so the view is worked out again, but
    /// only if the camera is still where this gate sent it.
    /// </summary>
    private void MakeRoomForAirplane()
    {
        if (IsSeenOverWindow)
            LookOverWindow();
    }

    /// <summary>Its window covers the middle, so the camera looks at the ground before it, from as far as the airplane needs.</summary>
    private void LookOverWindow()
    {
        var up = IdleCameraController.MainCameraTransform.Up;
        // Heights are measured along the camera's full Up, so this must come before Y is zeroed.
        // An empty stand counts as high as its sign.
        float top = _gateStand.Parked == null ? ToSign : _gateStand.Summits.Max(summit => Vector3.Dot(summit - Middle, up));
        // Fits the span from desk to top into the strip. For an empty stand, zoom = (7.5 + 4.2) /
        // 0.37 = 31.6, and height = 0.77 * 31.6 - 7.5 = 16.8. The top then lies 24.3 above the
        // picture's middle, which is 0.77 of the zoom, and the desk 12.6, which is 0.4 of it.
        float zoom = (top + ToDesk) / (StripTop - StripBottom),
            height = StripTop * zoom - top;
        up.Y = 0;
        // Moves along the ground until the picture has shifted by height. If the flat part of Up
        // is 0.5 long, a height of 16.8 takes 33.7 metres of ground, since each metre counts for
        // only half. The camera must look downwards, or Up would have no flat part to divide by.
        var offset = -up * (height / up.LengthSquared());
        _viewOverWindow = Middle + offset;
        IdleCameraController.MoveCameraToObject(_windowFocus, zoom, false, offset);
    }
}
