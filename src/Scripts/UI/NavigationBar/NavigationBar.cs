namespace Quillmoor.Scripts.UI.NavigationBar;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.Tutorial.Signals;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The player's way between the places of the game: some are scenes, others full-screen windows. What does not lead
/// anywhere yet is locked. While another full-screen window is open the bar is away.</summary>
public sealed class NavigationBar : Component
{
    /// <summary>After a click nothing else counts for so long.</summary>
    private const int ClickLockFrames = 3;

    [GetComponentInChildren(true)]
    private NavigationButton[] _navigationButtons;

    [Authored]
    private CanvasGroup _canvasGroup;

    private eSceneType? _currentSceneType;
    private int _navBarLockFrames;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public LockNavigationBarButtons LockNavigationBarButtons { get; set; }

    [Inject]
    public CanClickPlanesCollectionButtonSignal CanClickPlanesCollectionButtonSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public PressHeadquarterButtonSignal PressHeadquarterButtonSignal { get; set; }

    [Inject]
    public PressGlobalMapButtonSignal PressGlobalMapButtonSignal { get; set; }

    [Inject]
    public PressOpenFlightBoardButtonSignal PressOpenFlightBoardButtonSignal { get; set; }

    /// <summary>The button of the scene that is shown; flights have none.</summary>
    private eNavigationButtonType Place =>
        _currentSceneType switch
        {
            eSceneType.HeadquarterAirport => eNavigationButtonType.HQ,
            eSceneType.GlobalMap => eNavigationButtonType.GlobalMap,
            _ => eNavigationButtonType.NONE,
        };

    protected override void OnStart()
    {
        SetLock(false, Enum.GetValues<eNavigationButtonType>());
        Hear(OnSceneLoaded, SceneLoaded);
        Hear(LockNavigationBarButtons, SetLock);
        Hear(CanClickPlanesCollectionButtonSignal, SetCanClickPlaneCollection);
        Hear(HandleOpenWindowSignal, WindowOpened);
        Hear(HandleCloseWindowSignal, WindowClosed);
    }

    protected override void OnFrame() => _navBarLockFrames = Math.Max(0, _navBarLockFrames - 1);

    // ---- the buttons

    public void SetHQScene() => SetScene(eSceneType.HeadquarterAirport, eNavigationButtonType.HQ);

    public void SetGlobalMapScene() => SetScene(eSceneType.GlobalMap, eNavigationButtonType.GlobalMap);

    private void SetScene(eSceneType scene, eNavigationButtonType type)
    {
        if (!TakeClick())
            return;
        TellTutorial(type == eNavigationButtonType.HQ ? PressHeadquarterButtonSignal : PressGlobalMapButtonSignal);
        SoundServicesModel.PlaySound(Sounds.SwitchFacilityNavbar);
        foreach (var window in WindowsModel.WindowsInOpeningState.OfType<BaseAnimatedWindow>().ToArray())
            window.CompleteShowAnimationImmediately();
        if (Array.Exists(_navigationButtons, b => b.Window is { } window && WindowQueueService.IsWindowInQueue(window)))
            WindowQueueService.RemoveAllWindows(WindowLayers.Gameplay);
        CloseWindowSignal.Dispatch(WindowLayers.All);
        if (_currentSceneType == scene)
            SelectButton(type);
        else
            LoadScene.Dispatch(scene);
    }

    /// <summary>From one of the bar's windows to another nothing moves, nor does the fleet while the player learns what to press in it.</summary>
    public void OpenWindow(eNavigationButtonType type)
    {
        if (!TakeClick() || WindowsModel.CurrentNavigationButtonType == type)
            return;
        WindowsModel.CheckInstantCloseWindow();
        bool isInstant =
            WindowsModel.NavbarWindowsActive
            || type == eNavigationButtonType.PlaneCollection && TutorialsManager.IsTutorialActive(eTutorialType.RankUpAirplane);
        if (type == eNavigationButtonType.FlightBoard)
            TellTutorial(PressOpenFlightBoardButtonSignal);
        if (type == eNavigationButtonType.Shop)
            AnalyticsModel.OpenCustomWindow(
                AnalyticsHelper.GetScreenByScene(_currentSceneType ?? eSceneType.HeadquarterAirport),
                ScreenType.shop,
                AnalyticsHelper.OpenShopButtonType.down_navbar
            );
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = ButtonOf(type)?.Window,
                WindowOptions = type switch
                {
                    eNavigationButtonType.FlightBoard => new FlightBoardOptions(),
                    eNavigationButtonType.PlaneCollection => new AircraftCollectionOptions(),
                    _ => new(),
                },
                QueueOptions = QueueOptions.Force,
                AnimationOptions = isInstant ? AnimationOptions.Instant : AnimationOptions.None,
            }
        );
    }

    private void TellTutorial(Signal signal)
    {
        if (TutorialsManager.IsRunning)
            signal.Dispatch();
    }

    private bool TakeClick()
    {
        if (_navBarLockFrames > 0)
            return false;
        _navBarLockFrames = ClickLockFrames;
        return true;
    }

    private NavigationButton? ButtonOf(eNavigationButtonType type) => Array.Find(_navigationButtons, b => b.NavigationButtonType == type);

    private NavigationButton? ButtonOf(IBaseWindow? window) =>
        Array.Find(_navigationButtons, b => b.Window?.IsInstanceOfType(window) ?? false);

    private void SetLock(bool needLock, eNavigationButtonType[] types)
    {
        foreach (var button in _navigationButtons.Where(b => types.Contains(b.NavigationButtonType)))
            button.SetLock(needLock || !LeadsSomewhere(button));
    }

    private static bool LeadsSomewhere(NavigationButton button) =>
        button.Window != null || button.NavigationButtonType is eNavigationButtonType.HQ or eNavigationButtonType.GlobalMap;

    private void SetCanClickPlaneCollection(bool canClick) => ButtonOf(eNavigationButtonType.PlaneCollection)?.SetCanClick(canClick);

    private void SelectButton(eNavigationButtonType type)
    {
        if (WindowsModel.CurrentNavigationButtonType == type)
            return;
        ButtonOf(WindowsModel.CurrentNavigationButtonType)?.ResetLayoutElement();
        WindowsModel.SetNavigationButtonType(type);
        ButtonOf(type)?.SelectButton();
    }

    // ---- where the player is

    private void Show(bool isShown) => (_canvasGroup.Alpha, _canvasGroup.BlocksTouches) = (isShown ? 1 : 0, isShown);

    private void SceneLoaded(eSceneType scene)
    {
        _currentSceneType = scene;
        Show(!ShopManager.LootBoxOpenWindowIsActive && !FleetModel.AirplaneDetailsWindowIsActive);
        SelectButton(Place);
    }

    private void WindowOpened(IBaseWindow window)
    {
        if (window.WindowLayer != WindowLayers.Gameplay)
            return;
        var button = ButtonOf(window);
        Show(button != null);
        if (button != null)
            SelectButton(button.NavigationButtonType);
    }

    private void WindowClosed(IBaseWindow window)
    {
        if (window is IAirplaneDetailsWindow) // a scene that came behind it has left the bar away
            Show(WindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay) is not { } below || ButtonOf(below) != null);
        if (window.WindowLayer != WindowLayers.Gameplay)
            return;
        WindowsModel.SetNavbarWindowsActive(false);
        var open = WindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay);
        if (open == null && WindowsModel.GetWindowsInOpeningStateByLayer(WindowLayers.Gameplay) is not { Count: > 0 })
            Show(true);
        if (ButtonOf(window) != null && ButtonOf(open) == null) // else another of them is there already
            SelectButton(Place);
    }
}
