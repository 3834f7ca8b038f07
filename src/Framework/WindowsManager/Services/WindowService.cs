/*
 * Leads a request from OpenWindow through its checks to Show, Shown, Close and Closed, with a
 * Visit to hold its stage. Stages go only forward, and a window may go from Coming straight to
 * Leaving. Refusals and ended openings or closings come to GoOn, whose loop has the queue and
 * delay services dispatch what waits, back into OpenWindow by signal. The three flags steer this:
 * _isOpening sends new requests to the delay service, _isBlacklisted refuses them and _isGoingOn
 * keeps the loop from nesting. Initialize must run first to connect signals and events.
 */
namespace Core.WindowsManager.Services;

using Container;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;
using TessalyCore.WindowsManager;

/// <summary>One window opens at a time; requests that come meanwhile wait. Whatever happens to a window while it is
/// shown, and to its layer, it is closed exactly once, and the next one has its turn.</summary>
public sealed partial class WindowService : IWindowService
{
    /// <summary>
    /// An entry is made before the window is enabled and taken out by Closed alone, so its presence
    /// tells that the window is still in use.
    /// </summary>
    private readonly Dictionary<BaseWindow, Visit> _visits = [];
    private readonly Queue<WindowLayers> _free = []; // layers whose queues are still to be asked
    private bool _isOpening,
        _isBlacklisted,
        _isGoingOn;

    private enum Stage
    {
        Coming,
        AtRest,
        Leaving,
    }

    /// <summary>A window from the moment it is enabled until it is disabled.</summary>
    private sealed class Visit(BaseWindow window, OpenWindowRequest request)
    {
        public readonly BaseWindow Window = window;
        public readonly OpenWindowRequest Request = request;
        public readonly WindowLayers Layer = window.WindowLayer;
        public Stage Stage;
        /// <summary>
        /// Kept because removing the handler from StartHideEvent needs the same delegate that was
        /// added.
        /// </summary>
        public Action<WindowLayers>? Close;
    }

    public void Initialize()
    {
        OpenWindowSignal.Add(OpenWindow);
        OpenMultipleWindowsSignal.Add(OpenMultipleWindows);
        CloseWindowSignal.Add(CloseWindow);
        CloseMultipleWindowsSignal.Add(CloseMultipleWindows);
        WindowManagerService.OnWindowManagerAdded += AskQueue;
        WindowManagerService.OnWindowManagerRemoved += Abandon;
        WindowsModel.Initialize();
    }

    /// <summary>The game ends or starts afresh: what waits does not come any more.</summary>
    [Deconstruct]
    private void Stop() => OpenWindowSignal.Remove(OpenWindow);

    // ---- opening

    public void OpenMultipleWindows(OpenWindowRequest[] requests)
    {
        WindowDelayService.AddDelayedWindows(requests);
        WindowDelayService.CheckDelayedWindows();
    }

    public void OpenWindow(OpenWindowRequest request)
    {
        if (_isOpening)
        {
            WindowDelayService.AddDelayedWindows([request]);
            return;
        }
        // Stays set after Show returns, until Shown or the Close of a coming window calls GoOn.
        _isOpening = true;
        try
        {
            // Order matters: CheckQueueType may queue the request or close the open window, and
            // HasLeft may close one too, so blocked, unknown and repeated requests must fail
            // before them.
            if (
                MayOpen(request)
                && WindowCacheService.TryGetWindow(request.Type!, out var window)
                && IsNew(request, window.WindowLayer)
                && WindowQueueService.CheckQueueType(request, window.WindowLayer)
                && HasLeft(window, request)
                && WindowManagerService.TryGetWindowManager(window.WindowLayer, out var manager)
            )
                Show(manager, window, request);
            else
                GoOn();
        }
        catch (Exception e)
        {
            // A window still coming is closed, which also ends the opening; without one GoOn has
            // to end it.
            Log.Exception(e, request.Type?.Name);
            if (_visits.Values.FirstOrDefault(v => v.Stage == Stage.Coming) is { } visit)
                Close(visit);
            else
                GoOn();
        }
    }

    private bool MayOpen(OpenWindowRequest? request)
    {
        if (request?.Type == null)
            LogService.LogWarning("Open window options is null or empty");
        else if (WindowsTutorialModel.IsWindowsBlocked && WindowsTutorialModel.IsBlocked(request.Type))
        {
            LogService.LogWarning($"Tutorial is enabled and window is currently blocked, window {request.Type}");
            WindowsTutorialModel.Refused.Raise(request);
        }
        else if (_isBlacklisted)
            LogService.LogWarning("Blacklist is enabled");
        else
            return true;
        return false;
    }

    private bool IsNew(OpenWindowRequest request, WindowLayers layer)
    {
        bool isNew = WindowsModel.IsWindowUnique(layer, request);
        if (!isNew)
            LogService.LogWarning("Window is opened");
        return isNew;
    }

    /// <summary>There is one object of each window: while it is still on the screen, the request is the next of its queue.</summary>
    private bool HasLeft(BaseWindow window, OpenWindowRequest request)
    {
        // If hiding ends at once, Closed takes the entry out and the same object can be shown
        // again; otherwise the request waits until Closed asks the queue.
        if (_visits.TryGetValue(window, out var visit))
            Close(visit);
        if (!_visits.ContainsKey(window))
            return true;
        // A request that came from the queue still stands there, as CheckWindowQueue only looks at
        // the front.
        if (WindowQueueService.IsWindowQueueUnique(window.WindowLayer, request))
            WindowQueueService.AddOptionsToQueue(request, window.WindowLayer, addToEnd: false);
        return false;
    }

    private void Show(IWindowManager manager, BaseWindow window, OpenWindowRequest request)
    {
        // TryGetWindow may have given the template; the copy replaces it here, so that everything
        // below works on the copy.
        if (!WindowCacheService.IsCacheContains(window))
            WindowCacheService.AddWindowToCache(window = window.Copy(manager.Container));
        // Entered before EnableWindow, so that a failure or a close during it finds the visit.
        var visit = _visits[window] = new(window, request);
        visit.Close = _ => Close(visit);
        window.StartHideEvent.Add(visit.Close);
        if (window is IOptionWindow taking)
            taking.Options = request.WindowOptions;
        window.OpenOptions = request;
        HandleOpenWindowBeforeInitSignal.Dispatch(window);
        window.EnableWindow();
        // Close has already called GoOn by then; registering the window now would leave its layer
        // occupied.
        if (visit.Stage != Stage.Coming)
            return; // somebody destroyed it
        WindowsModel.RegisterWindowOpen(window, visit.Layer);
        manager.ShowWindow(window, () => Shown(visit), request.IsShadingEnabled);
    }

    private void Shown(Visit visit)
    {
        if (visit.Stage != Stage.Coming)
            return; // closed on its way
        WindowQueueService.RemoveOptionsFromQueue(visit.Request, visit.Layer);
        HandleOpenWindowSignal.Dispatch(visit.Window);
        if (visit.Stage != Stage.Coming)
            return;
        visit.Stage = Stage.AtRest;
        // Set before GoOn, which would otherwise dispatch waiting requests while this window
        // forbids them. An already enabled blacklist stays enabled.
        _isBlacklisted |= visit.Request.IsBlacklistEnabled;
        visit.Window.SetWindowInitialized(true);
        GoOn();
    }

    // ---- closing

    public void CloseWindow(WindowLayers layer)
    {
        if (layer == WindowLayers.None)
            LogService.LogWarning("Can't close None window layer");
        else if (layer == WindowLayers.All)
            foreach (var used in WindowsModel.GetWindowRegisterKeys())
                CloseWindow(used);
        else if (WindowsModel.GetOpenWindows(layer) is BaseWindow window && _visits.TryGetValue(window, out var visit))
            Close(visit);
        else if (WindowManagerService.TryGetWindowManager(layer, out var manager))
        {
            HandleCloseWindowBeforeInitSignal.Dispatch(null);
            manager.HideWindow(null, AnimationOptions.None, static () => { });
        }
    }

    public void CloseMultipleWindows(WindowLayers[] layers)
    {
        // All covers the rest: None and All together give one CloseWindow call for All and no
        // warning about None.
        foreach (var layer in layers.Contains(WindowLayers.All) ? [WindowLayers.All] : layers)
            CloseWindow(layer);
    }

    private void Close(Visit visit)
    {
        // A second close does nothing, unless the window was destroyed while hiding and its
        // callback may never come.
        if (visit.Stage == Stage.Leaving)
        {
            if (!visit.Window.IsAlive)
                Closed(visit);
            return;
        }
        bool wasComing = visit.Stage == Stage.Coming;
        // Changed before any signal or hiding, so that a nested Close for this visit returns
        // above.
        visit.Stage = Stage.Leaving;
        visit.Window.SetWindowInitialized(false);
        if (wasComing)
            WindowQueueService.RemoveOptionsFromQueue(visit.Request, visit.Layer); // it has had its turn
        HandleCloseWindowBeforeInitSignal.Dispatch(visit.Window);
        Hide(visit);
        // Only a coming window holds _isOpening, so only its close has to release it.
        if (wasComing)
            GoOn();
    }

    private void Hide(Visit visit)
    {
        if (!WindowManagerService.TryGetWindowManager(visit.Layer, out var manager))
        {
            Closed(visit);
            return;
        }
        var next = WindowQueueService.GetWindowFromQueue(visit.Layer)?.AnimationOptions ?? AnimationOptions.None;
        try
        {
            manager.HideWindow(visit.Window.Alive(), next, () => Closed(visit));
        }
        catch (Exception e)
        {
            Log.Exception(e, visit.Window);
            Closed(visit);
        }
        if (!visit.Window.IsAlive)
            Closed(visit);
    }

    private void Closed(Visit visit)
    {
        // Only the visit on record is ended. Repeated calls find no entry, and a late callback of
        // an earlier visit finds the newer one and leaves it alone.
        if (_visits.GetValueOrDefault(visit.Window) != visit)
            return;
        _visits.Remove(visit.Window);
        visit.Window.DisableWindow();
        visit.Window.StartHideEvent.Remove(visit.Close!);
        // The model must know first: AskQueue leads to the next window only if the layer counts
        // none as open.
        WindowsModel.RegisterWindowClosed(visit.Window, visit.Layer);
        HandleCloseWindowSignal.Dispatch(visit.Window);
        if (visit.Request.IsBlacklistEnabled)
            _isBlacklisted = false;
        AskQueue(visit.Layer);
    }

    /// <summary>A layer without a manager shows nothing.</summary>
    private void Abandon(WindowLayers layer)
    {
        // Copied, because Closed removes from _visits during the loop.
        foreach (var visit in _visits.Values.Where(v => v.Layer == layer).ToArray())
        {
            // Close returns early for a window already leaving, whose callback may still be out;
            // Closed then ends it.
            Close(visit);
            Closed(visit);
        }
    }

    // ---- who waits

    private void AskQueue(WindowLayers layer)
    {
        _free.Enqueue(layer);
        if (!_isOpening)
            GoOn();
    }

    /// <summary>The opening has ended, one way or another: free layers open what waits for them, then come those who
    /// came while something was opening. A blacklist would refuse them all, so they wait for its end.</summary>
    private void GoOn()
    {
        // A nested call, from a request refused inside the loop, only clears the flag; the outer
        // loop then goes on.
        _isOpening = false;
        if (_isGoingOn)
            return; // the loop further out
        _isGoingOn = true;
        try
        {
            bool isMore = true;
            // Stops once a dispatched request leaves _isOpening set. With A and B delayed and A
            // refused, A's GoOn clears the flag and B follows; if B is coming, the rest wait for
            // its Shown or Close.
            while (isMore && !_isOpening && !_isBlacklisted)
                if (_free.TryDequeue(out var layer))
                    WindowQueueService.CheckWindowQueue(layer);
                else
                    isMore = WindowDelayService.CheckDelayedWindows();
        }
        finally
        {
            _isGoingOn = false; // also when something fails: others must not wait for ever
        }
    }

    // ---- for whoever has to clean up

    public void BlackListState(bool isEnabled) => _isBlacklisted = isEnabled;

    public void WindowOpeningState(bool isOpening) => _isOpening = isOpening;

    public void ResetWindowService() => _isOpening = _isBlacklisted = false;

    public void ResetManager(bool closeAllWindows)
    {
        // Emptied before the closing, or a closed window could let a waiting one in.
        WindowDelayService.RemoveAllDelayedWindows();
        ClearQueues();
        if (closeAllWindows)
            CloseWindowSignal.Dispatch(WindowLayers.All);
        if (WindowsModel.GetOpenWindows([WindowLayers.All]) is { } open)
            foreach (var (layer, window) in open)
                WindowsModel.RegisterWindowClosed(window, layer);
        else
            LogService.LogDebug("Can't find opened windows");
        ResetWindowService();
    }

    private void ClearQueues()
    {
        var waiting =
            from layer in Enum.GetValues<WindowLayers>()
            where layer != WindowLayers.All
            from request in WindowQueueService.GetWindowsFromQueue(layer) ?? []
            select (request, layer);
        // Run once into an array: the query is lazy, and after the removals it would find nothing
        // to count.
        var all = waiting.ToArray();
        foreach (var (request, layer) in all)
            WindowQueueService.RemoveOptionsFromQueue(request, layer);
        if (all.Length == 0)
            LogService.LogDebug("Can't find windows in queue");
    }
}
