/*
 * Turns a tap on the island or its sign, or an id sent through the map model, into a window, a
 * popup, a notice or a finished construction, and frames the camera for it. HearTaps connects the
 * handlers at the end of InitAirport, so they run only where an airport was found. The upgrade
 * window opens in two steps: OpenUpgradeWindow notes this airport's id in MapModel and asks for
 * the window, then OnWindowOpened compares that id to learn whether the window belongs to this
 * island, and only then moves the camera. IsWindowOpened carries the answer on to the visuals
 * controller, which moves the camera during a rank show only while it is true.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.Notification;
using Quillmoor.Scripts.UI.SkipPhase;

/// <summary>Tutorials wait for it.</summary>
public sealed class PressAirportViewDoneButtonSignal : Signal;

// What taps on the island and on its sign open, and where the camera goes then.
public sealed partial class AirportView
{
    private const float ShowSpeed = 0.5f;

    /// <summary>Looked at from here, the island stands clear above its window.</summary>
    [Authored]
    private Transform _regularFocusPoint;

    [Authored]
    private float _regularZoomWiidth = 10;

    /// <summary>The same with more room around it, while something is built.</summary>
    [Authored]
    private Transform _upgradeFocusPoint;

    [Authored]
    private float _upgradeZoomWidth = 40;

    /// <summary>Before there is cargo, the window is lower.</summary>
    [Authored]
    private Vector3 _shiftWithoutCargo = new(-0.8f, 0, -3.1f);

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ReachLevelNotificationFactory ReachLevelNotificationFactory { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public PressAirportViewDoneButtonSignal PressAirportViewDoneButtonSignal { get; set; }

    public Vector3 ObjectFocusPoint => _regularFocusPoint.Position;
    public float ObjectFocusWidth => _regularZoomWiidth;

    /// <summary>Its own, not that of another airport.</summary>
    public bool IsWindowOpened { get; private set; }

    private void HearTaps()
    {
        Hear(_clickableListener.OnClickedEvent, OpenAirportInfoWindow);
        Hear(_airportMapIcon.OnClick, OnClickedUIButton);
        Hear(MapModel.OpenAirportAction, OpenAirportById);
        Hear(HandleOpenWindowSignal, OnWindowOpened);
        // The and-assignment can only turn the flag off: closing an upgrade window clears it,
        // closing another kind of window leaves it as it was.
        Hear(HandleCloseWindowSignal, window => IsWindowOpened &= window is not AirportUpgradeWindow);
    }

    /// <summary>
    /// The action carries an id and reaches each island that listens, so the ones with a different
    /// id have to ignore it.
    /// </summary>
    private void OpenAirportById(int id)
    {
        if (id == _airportID)
            OpenAirportInfoWindow();
    }

    public void OpenAirportInfoWindow()
    {
        // The order of the cases matters. Ready is asked first, so an airport that is purchased
        // and has a finished upgrade is completed by the tap and opens no window; the next tap
        // then finds it purchased and opens the upgrade window.
        var airport = AirportUpgradable!;
        if (airport.UpgradeState == eUpgradeState.Ready)
            OnDoneClick();
        else if (airport.PurchaseType == ePurchaseType.Purchased)
            OpenUpgradeWindow();
        else if (MapModel.CanUnlock(airport))
            OpenUnlockWindow();
        else
            ShowRequireMessage();
    }

    /// <summary>The sign also leads to the airplane that boards there.</summary>
    public void OnClickedUIButton()
    {
        // This tutorial goes first because the other two branches could lead to the boarding popup
        // or finish a construction instead of opening the upgrade window. A Ready airport is kept
        // out of the boarding branch, so a tap on its sign still completes it.
        if (TutorialsManager.IsTutorialActive(eTutorialType.CargoPlane))
            OpenUpgradeWindow();
        else if (AirportUpgradable is { ServeIsActiveNow: true, UpgradeState: not eUpgradeState.Ready })
            OpenOnBoardingInfoPopup();
        else
            OpenAirportInfoWindow();
    }

    public void OpenUpgradeWindow()
    {
        // The flag is set only when the window reports that it has opened; the second check covers
        // the time before that, so a double tap asks for one window.
        if (IsWindowOpened || WindowsModel.IsWindowOpening<AirportUpgradeWindow>())
            return;
        // Has to be written before the window is asked for, because OnWindowOpened compares
        // against it.
        MapModel.OpennedAirportWindow = _airportID;
        Open(typeof(AirportUpgradeWindow), new AirportUpgradeWindowOptions { airportUpgradable = AirportUpgradable! }, QueueOptions.Force);
    }

    /// <summary>Not earlier: the window of another airport takes the camera back with it when it makes room.</summary>
    private void OnWindowOpened(IBaseWindow window)
    {
        // The flag is assigned inside the condition on purpose. If this is airport 3 and the
        // window opens for airport 5, it becomes false here and the camera stays; windows of
        // another type stop at the first test and leave the flag untouched.
        if (window is AirportUpgradeWindow && (IsWindowOpened = MapModel.OpennedAirportWindow == _airportID))
            FocusOnAirport();
    }

    public void OpenUnlockWindow() =>
        Open(typeof(AirportUnlockWindow), new BaseConstructionWindow<AirportUpgradable>.Options(AirportUpgradable!));

    public void OpenOnBoardingInfoPopup() =>
        OpenWindowSignal.Dispatch(PlanePhaseSkipPopup.Request(AirportUpgradable!.CurrentServePlaneId, fromAirport: true));

    private void Open(Type window, WindowOptions options, QueueOptions queue = default) =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = window,
                WindowOptions = options,
                QueueOptions = queue,
            }
        );

    /// <summary>
    /// The last resort of OpenAirportInfoWindow, for an airport that is neither ready nor purchased
    /// and can't be unlocked. It names the account level that the config demands.
    /// </summary>
    public void ShowRequireMessage() =>
        ReachLevelNotificationFactory.Create(
            new()
            {
                Target = $"{UnlockLevel}",
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_TO_UNLOCK_AIRPORT"),
            }
        );

    public void OnDoneClick()
    {
        // The press is announced before the finish is asked for. Nothing is redrawn here: sign and
        // island follow when the airport reports its new state to OnUpgradeStateChanged.
        PressAirportViewDoneButtonSignal.Dispatch();
        FinishConstructionSignal.Dispatch(new() { BuilderUser = AirportUpgradable });
    }

    // ---- the camera

    public Vector3 GetPositionForCamera(Vector3 point) => IdleCameraController.StandFor(point);

    public void FocusOnAirport() => AboveWindow(_regularFocusPoint, _regularZoomWiidth, 1);

    public void ZoomIn() => AboveWindow(_regularFocusPoint, _regularZoomWiidth, ShowSpeed);

    public void ZoomOut() => AboveWindow(_upgradeFocusPoint, _upgradeZoomWidth, ShowSpeed);

    /// <summary>The island alone, in the middle of the picture.</summary>
    public void FocusOnIsland() => IdleCameraController.Focus(GetPositionForCamera(PathPointPosition), _upgradeZoomWidth, null, ShowSpeed);

    /// <summary>
    /// Until cargo is unlocked, the authored shift is added to the camera's place; afterwards the
    /// default vector adds nothing. Width and height of the point are the caller's choice, the
    /// shift is the same for all three callers.
    /// </summary>
    private void AboveWindow(Transform point, float width, float speed) =>
        IdleCameraController.Focus(
            GetPositionForCamera(point.Position) + (CargoModel.IsCargoUnlocked() ? default : _shiftWithoutCargo),
            width,
            null,
            speed
        );

    /// <summary>
    /// RegionView calls this right after it has begun the unlock show. That show waits a quarter of
    /// a second before it focuses the island, so this jump and the reset of the focus come first
    /// and don't undo it.
    /// </summary>
    public void SetCameraToAirport()
    {
        if (TutorialsManager.IsRunning)
            return;
        IdleCameraController.LookAt(PathPointPosition, checkBounds: true, instantly: true);
        IdleCameraController.ResetFocus();
    }
}
