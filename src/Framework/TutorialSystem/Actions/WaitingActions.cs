namespace Core.TutorialSystem.Actions;

using Container;
using Core.Api.TutorialSystem;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.BaseWindow;

/// <summary>Waits for a signal without values.</summary>
public sealed class WaitForSignal : TutorialAction
{
    [Authored]
    private Type _signal;

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    public override bool Waits => true;

    protected override void OnEnter()
    {
        var signal = (Signal)InjectionBinder.GetInstance(_signal);
        signal.Add(Finish);
        Run.AtExit(() => signal.Remove(Finish));
    }

    public override string? FindFault() => _signal.IsSubclassOf(typeof(Signal)) ? null : $"{_signal.Name} is no signal without values.";
}

/// <summary>Waits for a tap: on what is lit, if that can be touched, else anywhere once the words have been printed.</summary>
public sealed class WaitForClick : TutorialWait
{
    /// <summary>Seconds in which a tap was still meant for something else.</summary>
    private const float Reaction = 0.6f;

    [Authored]
    private bool _isDoubleClickRequired = true;
    private int _clickCounter;
    private double _since;

    [Inject]
    public ITutorialService Service { get; set; }

    public override bool AsksPlayer => true;

    protected override bool IsOver => _clickCounter >= (_isDoubleClickRequired ? 2 : 1);

    private bool IsTapped =>
        Service.IsWaitForClick
        && Released is { } at
        && (Overlay.IsInteractable ? Overlay.Lit?.Contains(at) == true : Overlay.Guide.IsPrinted && Time.UnscaledNow - _since > Reaction);

    protected override void OnEnter()
    {
        var overlay = Overlay;
        (_since, _clickCounter, overlay.AsksForAnyTap) = (Time.UnscaledNow, 0, true);
        Run.AtExit(() => overlay.AsksForAnyTap = false);
    }

    public override void OnFrame()
    {
        if (IsTapped)
            _clickCounter++;
        base.OnFrame();
    }
}

/// <summary>Lets some seconds pass, fewer than the state's patience.</summary>
public sealed class WaitForSeconds : TutorialWait
{
    [Authored]
    private float _seconds;
    private double _end;

    protected override bool IsOver => Time.UnscaledNow >= _end;

    protected override void OnEnter() => _end = Time.UnscaledNow + _seconds;
}

public abstract class WindowsAction : TutorialAction
{
    [Authored]
    protected Type[] Windows = [];

    [Inject]
    public IWindowsTutorialModel WindowsTutorialModel { get; set; }

    public override string? FindFault() => Windows is [] ? $"{GetType().Name} names no window." : null;
}

/// <summary>These windows may open from now on.</summary>
public sealed class UnlockWindow : WindowsAction
{
    protected override void OnEnter() => WindowsTutorialModel.UnlockWindows(Windows);
}

/// <summary>These windows may open no longer.</summary>
public sealed class BlockWindow : WindowsAction
{
    protected override void OnEnter() => WindowsTutorialModel.BlockWindows(Windows);
}

/// <summary>Lets a window open, and waits until it does.</summary>
public sealed class FinishOnWindowOpened : TutorialWait
{
    [Authored]
    private Type _window;

    /// <summary>Until it has come to rest.</summary>
    [Authored]
    private bool _waitForWindowAnimation = true;
    private bool _isComing;

    [Inject]
    public PreWindowOpenSignal PreWindowOpenSignal { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public IWindowsTutorialModel WindowsTutorialModel { get; set; }

    protected override bool IsOver => _isComing && (!_waitForWindowAnimation || WindowsModel.AtRest(_window) != null);

    protected override void OnEnter()
    {
        _isComing = false;
        WindowsTutorialModel.UnlockWindows([_window]);
    }

    public override void OnFrame()
    {
        if (!_isComing && (_isComing = WindowsModel.IsWindowOpened(_window)))
            PreWindowOpenSignal.Dispatch();
        base.OnFrame();
    }
}

/// <summary>Waits until a window begins to leave.</summary>
public sealed class FinishOnWindowClosed : TutorialWait
{
    [Authored]
    private Type _window;

    /// <summary>Until it has gone.</summary>
    [Authored]
    private bool _waitForWindowAnimation;

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    protected override bool IsOver =>
        _waitForWindowAnimation ? !WindowsModel.IsWindowOpened(_window) : WindowsModel.AtRest(_window) == null;
}

/// <summary>Asks whether a window is open.</summary>
public sealed class IsWindowOpened : TutorialCondition
{
    [Authored]
    private Type _window;

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    protected override bool Holds => WindowsModel.IsWindowOpened(_window);
}

public static class OpenWindows
{
    public static IEnumerable<BaseWindow> All(this IWindowsModel windows) =>
        windows.GetWindowRegisterKeys().Select(layer => windows.GetOpenWindows(layer)).OfType<BaseWindow>();

    /// <summary>The window of that class, unless it is away, coming or leaving.</summary>
    public static BaseWindow? AtRest(this IWindowsModel windows, Type type) =>
        windows.All().FirstOrDefault(window => window.GetType() == type && window.IsWindowInitialized());
}
