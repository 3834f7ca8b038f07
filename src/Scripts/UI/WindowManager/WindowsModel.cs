namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>What the game's features ask about windows, beyond which one is open.</summary>
public sealed class WindowsModel
{
    private const double RestSeconds = 1;
    private static readonly WindowLayers[] Layers = Enum.GetValues<WindowLayers>();

    private readonly List<OpenWindowRequest> _windowsToOpenRequests = [];
    private readonly List<IBaseWindow> _windowsInOpeningState = [];
    private bool _isFirstStartCompleted;

    [Inject]
    public CheckOpenStartWindowsSignal CheckOpenStartWindowsSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public IWindowsModel WindowsManager { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    public IReadOnlyList<IBaseWindow> WindowsInOpeningState => _windowsInOpeningState;

    /// <summary>The selected button of the navigation bar.</summary>
    public eNavigationButtonType CurrentNavigationButtonType { get; private set; }

    /// <summary>The navigation bar changes from one window to another, so none of them moves.</summary>
    public bool NavbarWindowsActive { get; private set; }

    public void Initialize() => CheckOpenStartWindowsSignal.Add(CheckOpenWindows);

    // ---- windows that wait for the first look at the headquarters

    public void AddWindowRequestsToList(OpenWindowRequest request) => _windowsToOpenRequests.Add(request);

    public void CheckOpenWindows(eSceneType scene)
    {
        if (scene != eSceneType.HeadquarterAirport || _isFirstStartCompleted)
            return;
        _isFirstStartCompleted = true;
        OpenWindows();
    }

    public void OpenWindows()
    {
        foreach (var request in _windowsToOpenRequests)
        {
            request.QueueOptions = QueueOptions.Queued;
            OpenWindowSignal.Dispatch(request);
        }
    }

    // ---- windows that are coming

    public void AddWindowToOpeningState(IBaseWindow window)
    {
        if (!_windowsInOpeningState.Contains(window))
            _windowsInOpeningState.Add(window);
    }

    public void RemoveWindowFromOpeningState(IBaseWindow window) => _windowsInOpeningState.Remove(window);

    /// <summary>None when no window at all is coming.</summary>
    public List<IBaseWindow>? GetWindowsInOpeningStateByLayer(WindowLayers layer) =>
        _windowsInOpeningState.Count == 0 ? null : _windowsInOpeningState.FindAll(w => w.WindowLayer == layer);

    public bool IsWindowOpening<T>()
        where T : IBaseWindow => _windowsInOpeningState.Exists(w => w is T);

    // ---- windows that are there or wait

    /// <param name="window">Exactly that class.</param>
    public bool IsWindowOpened(Type window) => WindowsManager.IsWindowOpened(window);

    public bool IsWindowOpenedOrInQueue<T>(WindowLayers layer)
        where T : IBaseWindow => WindowsManager.GetOpenWindows(layer) is T || IsInQueue<T>(layer);

    /// <summary>Whether any of the conditions asked for holds.</summary>
    public bool CheckWindowState<T>(bool animation, bool opened, bool inQueue)
        where T : IBaseWindow =>
        animation && IsWindowOpening<T>() || opened && IsWindowOpened(typeof(T)) || inQueue && Array.Exists(Layers, IsInQueue<T>);

    private bool IsInQueue<T>(WindowLayers layer) =>
        WindowQueueService.GetWindowsFromQueue(layer) is { } waiting && Array.Exists(waiting, r => r.Type == typeof(T));

    /// <summary>Or coming.</summary>
    public bool IsAnyWindowOpened() => _windowsInOpeningState.Count > 0 || WindowsManager.GetOpenWindowsCount(WindowLayers.All) > 0;

    private WindowLayers TopLayer => WindowsManager.GetOpenWindows(Layers)?.Keys.Max() ?? WindowLayers.None;
    public IBaseWindow? TopWindow => WindowsManager.GetOpenWindows(Layers)?[TopLayer];

    public void CloseTopWindow() => CloseWindowSignal.Dispatch(TopLayer);

    /// <summary>The flight takes the player's windows away, not his finger: what he taps next was still meant for them.</summary>
    public void TakeAllAway()
    {
        if (IsAnyWindowOpened())
            Game.Current.Interface.Pointers.RestsUntil = Time.UnscaledNow + RestSeconds;
        CloseWindowSignal.Dispatch(WindowLayers.All);
    }

    // ---- the navigation bar

    public void SetNavigationButtonType(eNavigationButtonType type) => CurrentNavigationButtonType = type;

    public void SetNavbarWindowsActive(bool isActive) => NavbarWindowsActive = isActive;

    public void CheckInstantCloseWindow() =>
        NavbarWindowsActive |=
            CurrentNavigationButtonType is not (eNavigationButtonType.NONE or eNavigationButtonType.HQ or eNavigationButtonType.GlobalMap);
}
