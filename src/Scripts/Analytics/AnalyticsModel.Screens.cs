/*
 * Keeps a list of the screens the player has entered, with main_screen at the bottom, and reports
 * each move between them. Window signals drive it: an opening window enters its screen, and a
 * closing one leaves it. OpenCustomWindow can enter a screen ahead of its window so that the
 * button is known, and a coroutine takes the screen back if no window follows. Popups are reported
 * apart from that list, through a handle that remembers their id. Scene changes and zooming are
 * told as events of their own, and a scene change also updates two user properties.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

/// <summary>A popup whose opening was told. Its closing is told under the same id, once.</summary>
public sealed class ReportedPopup(AnalyticsModel analytics, string id)
{
    /// <summary>
    /// Set by the first Close, so that later calls send nothing and the first result stands.
    /// </summary>
    private bool _isClosed;

    public void Close(PopupResultEvent result = PopupResultEvent.close)
    {
        if (!_isClosed)
            analytics.ClosePopup(id, result);
        _isClosed = true;
    }
}

// Where the player is: scenes, the stack of open windows, popups.
public sealed partial class AnalyticsModel
{
    /// <summary>
    /// Oldest first, each screen at most once. Leave refuses to remove main_screen, so the last
    /// element exists at all times.
    /// </summary>
    private readonly List<ScreenType> _screens = [ScreenType.main_screen];

    /// <summary>A window has dropped its options by the time it is gone, and with them its screen.</summary>
    private readonly Dictionary<IBaseWindow, ScreenType> _openWindows = [];
    /// <summary>
    /// Starts at negative infinity so that the first zoom passes: the time elapsed since then is
    /// infinite, whatever the clock says.
    /// </summary>
    private double _startGlobalZoomTime = double.NegativeInfinity;

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal OpenSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal CloseSignal { get; set; }

    // ---- windows

    public ScreenType GetCurrentScreen() => _screens[^1];

    /// <summary>Called right before that screen's window is asked for, to tell which button led there.</summary>
    public void OpenCustomWindow(ScreenType screenType, OpenShopButtonType buttonType) =>
        OpenCustomWindow(GetCurrentScreen(), screenType, buttonType);

    /// <inheritdoc cref="OpenCustomWindow(ScreenType, OpenShopButtonType)"/>
    public void OpenCustomWindow(ScreenType screenFrom, ScreenType screenType, OpenShopButtonType buttonType)
    {
        // Enter returns false for a screen that is already listed. No coroutine is started then,
        // because that entry belongs to an earlier opening, which also sees to its removal.
        if (Enter(screenFrom, screenType, buttonType))
            CoroutineModel.StartCoroutine(LeaveUnlessItOpens(screenType));
    }

    /// <summary>
    /// Must run before windows open, since a window whose opening was missed is not in _openWindows
    /// and its closing is then ignored.
    /// </summary>
    private void FollowWindows()
    {
        OpenSignal.Add(OpenWindowListener);
        CloseSignal.Add(CloseWindowListener);
    }

    [Deconstruct]
    private void StopFollowingWindows()
    {
        OpenSignal.Remove(OpenWindowListener);
        CloseSignal.Remove(CloseWindowListener);
    }

    /// <summary>
    /// The window is recorded even if its screen was entered before by OpenCustomWindow. Enter then
    /// finds the screen listed and sends nothing, so the navigation is told once, with its button.
    /// The record is what keeps the waiting coroutine from removing the screen.
    /// </summary>
    private void OpenWindowListener(IBaseWindow window) =>
        Enter(GetCurrentScreen(), _openWindows[window] = GetScreneTypeByWindow(window.GetType(), window.OpenOptions?.WindowOptions), null);

    /// <summary>
    /// The window is taken out of the dictionary first. Leave looks there for other windows with
    /// the same screen, and would otherwise find this one and keep the screen.
    /// </summary>
    private void CloseWindowListener(IBaseWindow window)
    {
        if (_openWindows.Remove(window, out var screen))
            Leave(screen);
    }

    private IEnumerator<Wait> LeaveUnlessItOpens(ScreenType screen)
    {
        // Waits at least one frame, to give the requested window time to open or to reach the
        // queue, and goes on waiting while the gameplay queue holds a request for this screen. A
        // missing queue counts as empty.
        do yield return Wait.Frame;
        while (WindowQueueService.GetWindowsFromQueue(WindowLayers.Gameplay)?.Any(Shows) == true);
        // Does nothing if the window has opened meanwhile, since Leave keeps a screen that an open
        // window shows.
        Leave(screen);

        // A request without a type matches no screen.
        bool Shows(OpenWindowRequest request) => request.Type is { } type && GetScreneTypeByWindow(type, request.WindowOptions) == screen;
    }

    /// <summary>
    /// Tells the navigation only for a screen that is new to the list, and returns whether it was.
    /// A screen that is listed but covered is not moved to the top.
    /// </summary>
    private bool Enter(ScreenType from, ScreenType screen, OpenShopButtonType? button)
    {
        if (_screens.Contains(screen))
            return false;
        _screens.Add(screen);
        Navigation(from, screen, button);
        return true;
    }

    /// <summary>A screen stays while a window shows it. One that is covered goes without a word.</summary>
    private void Leave(ScreenType screen)
    {
        if (screen == ScreenType.main_screen || _openWindows.ContainsValue(screen))
            return;
        // Must be read before the removal, which changes the top. With main_screen, A and B
        // listed, leaving A sends nothing, and leaving B afterwards reports B to main_screen.
        bool wasOnTop = GetCurrentScreen() == screen;
        _screens.Remove(screen);
        if (wasOnTop)
            Navigation(screen, GetCurrentScreen(), null);
    }

    /// <summary>
    /// Without a button the nullable formats as empty text, so the key is still present in the
    /// event.
    /// </summary>
    private void Navigation(ScreenType from, ScreenType to, OpenShopButtonType? button) =>
        Send(
            EventName.navigation,
            ("screen_current", $"{from}"),
            ("screen_going_to", $"{to}"),
            ("button_used", $"{button}"),
            ("Date_time", GetCurrentTime())
        );

    // ---- popups

    /// <param name="popupId">For popups that have an id of their own.</param>
    public ReportedPopup OpenPopup(ScreenType popupName, PopupTrigerEvent trigger, string? custom = null, string? popupId = null)
    {
        // The id is settled before sending, because the returned handle has to close the popup
        // under the same one.
        popupId ??= GenerateId();
        Send(
            EventName.popup_open,
            ("popup_id", popupId),
            ("popup_name", $"{popupName}"),
            ("trigger", $"{trigger}"),
            ("custom", $"{custom}")
        );
        return new(this, popupId);
    }

    internal void ClosePopup(string popupId, PopupResultEvent result) =>
        Send(EventName.popup_close, ("popup_id", popupId), ("Datetime", GetCurrentTime()), ("result", $"{result}"));

    // ---- scenes

    /// <summary>The player goes aboard from a window.</summary>
    public void SwapScene(int goingToAirplaneId) => SwapScene(Here, (AnalyticsSceneType.airplane, goingToAirplaneId), GetCurrentScreen());

    /// <summary>The player goes to the headquarters or the map.</summary>
    public void SwapScene(AnalyticsSceneType goingTo) => SwapScene(Here, (goingTo, null), null);

    /// <param name="switchButtonScreen">Where the player asked for it.</param>
    public void SwapScene(
        (AnalyticsSceneType Scene, int? Id) currentScene,
        (AnalyticsSceneType Scene, int? Id) goingToScene,
        ScreenType? switchButtonScreen
    )
    {
        // Both places are described before anything is sent, so the event and the user properties
        // below carry the same name and rank for the destination.
        var (from, to) = (Describe(currentScene), Describe(goingToScene));
        Send(
            EventName.swap_scene,
            ("switch_button_used", $"{switchButtonScreen}"),
            ("scene_current", from.Name),
            ("scene_current_rank", from.Rank),
            ("scene_going_to", to.Name),
            ("scene_going_to_rank", to.Rank)
        );
        UserProperties.SetUserProperties("scene_name", to.Name);
        UserProperties.SetUserProperties("scene_rank", to.Rank);
    }

    /// <summary>
    /// Only the airplane scene has an id, that of the selected airplane. It is null when none is
    /// selected, and Describe then falls back to the bare scene name.
    /// </summary>
    private (AnalyticsSceneType, int?) Here =>
        GetScreenTypeByScene(ScenesModel.CurrentScene) is not AnalyticsSceneType.airplane and var place
            ? (place, null)
            : (AnalyticsSceneType.airplane, FleetModel.GetSelectedAirplane()?.AirplaneId);

    /// <summary>
    /// An airplane with an id gets its name, and its level as rank. Other places get the scene and
    /// the id, if there is one, joined as text, with an empty rank. An id whose airplane is not
    /// found is ranked by the default airplane type.
    /// </summary>
    private (string Name, string Rank) Describe((AnalyticsSceneType Scene, int? Id) place) =>
        place is (AnalyticsSceneType.airplane, { } id)
            ? (GetAirplaneName(id), $"{AirplaneStarsModel.GetAirplaneLevel(FleetModel.GetAirplane(id)?.AirplaneType ?? default)}")
            : ($"{place.Scene}{place.Id}", "");

    /// <summary>Told at most every 30 seconds.</summary>
    public void UserZoomEvent(bool zoomIn)
    {
        // The time is stored only when an event goes out, so zooming without pause does not push
        // the next report further away. A gap exactly equal to ZoomTimer is still too short.
        if (Time.Now - _startGlobalZoomTime <= ZoomTimer)
            return;
        _startGlobalZoomTime = Time.Now;
        Send(EventName.zoom, ("current_screen", $"{GetScreenTypeByScene(ScenesModel.CurrentScene)}"), ("direction", zoomIn ? "in" : "out"));
    }
}
