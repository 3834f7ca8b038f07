/*
 * Brings the windows of one layer onto the screen and takes them off again, with the shading
 * behind them. It registers with the manager service once the windows model is ready, and leaves
 * it when destroyed. ShowWindow and HideWindow set the shading, run or skip a tween, then call
 * back the caller and raise the window's own events. The tween of the window that is coming is
 * kept in shared state, which tells a finished or deliberately stopped show from one that was
 * broken off elsewhere. Subclasses replace single steps by overriding the virtual methods.
 */
namespace core.api.Runtime.WindowsManager.BaseWindow;

using System.Numerics;
using Container;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;
using Core.Tools.ShadingUI;
using TessalyCore.WindowsManager;

/// <summary>The layer that its windows stand on. Those that bring no movement of their own grow and shrink.</summary>
public abstract class BaseWindowManager : Component, IWindowManager
{
    [Authored]
    private Transform? _container;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _tweenDuration = 0.35f;

    [Authored]
    private ShadingUI? _shading;

    /// <summary>
    /// The tween of the window now coming, or null once it has arrived, was stopped by StopShow or
    /// needed no tween. End compares against it.
    /// </summary>
    private Tween? _show;

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public IWindowManagerService WindowManagerService { get; set; }

    [Inject]
    public WindowServiceInitializedSignal Signal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    public abstract WindowLayers WindowLayer { get; }

    public virtual Transform Container => _container ??= Transform;

    protected override void OnStart()
    {
        if (_shading != null)
        {
            _shading.Transform.MoveToFirst();
            _shading.Hide();
            _shading.ClickEvent.Add(ShadingClickHandler);
        }
        // The model may be ready before or after this component starts. Registration happens at
        // once or on the signal, but not twice.
        if (WindowsModel.IsInitialized)
            Register();
        else
            Signal.AddOnce(Register);
    }

    private void Register() => WindowManagerService.RegisterWindowManager(this);

    protected override void OnDestroy()
    {
        _shading?.ClickEvent.Remove(ShadingClickHandler);
        // Needed when the object goes before the signal came: otherwise the signal would register
        // a destroyed manager. In that case the service is also asked to remove a manager it never
        // got.
        Signal.Remove(Register);
        WindowManagerService.RemoveWindowManager(this);
    }

    public virtual void ShowWindow(IBaseWindow window, Action onShowEvent, bool isShading)
    {
        Shading(isShading);
        ShowAnimation(window, onShowEvent);
    }

    public virtual void HideWindow(IBaseWindow? window, AnimationOptions nextWindowAnimation, Action onHideEvent)
    {
        Shading(false);
        if (window != null)
            StopShow(); // only one window comes at a time, and it is the one to go
        HideAnimation(window, nextWindowAnimation, onHideEvent);
    }

    protected virtual void Shading(bool isShading)
    {
        if (isShading)
            _shading?.Show();
        else
            _shading?.Hide();
    }

    /// <summary>A tap beside the window.</summary>
    protected virtual void ShadingClickHandler()
    {
        // Only an open window that isn't closable holds the tap back; with no open window the
        // pattern matches too, and the signal goes out.
        if (WindowsModel.GetOpenWindows(WindowLayer) is not { IsClosable: false })
            CloseWindowSignal.Dispatch(WindowLayer);
    }

    protected virtual void OnCloseHandler(IBaseWindow window) => window.CompleteHideEvent.Raise();

    // ---- coming

    protected virtual void ShowAnimation(IBaseWindow window, Action onShowEvent)
    {
        // Comes first because Disappear leaves the scale at 0: a window reused without a tween
        // would otherwise stay invisible.
        PutAtRest(window);
        // None means that no special handling was asked for, so the window moves. Any other
        // option, or a window without a request, gives null and it is there at once.
        var tween = window.OpenOptions is { AnimationOptions: AnimationOptions.None } ? window.ShowAnimation() ?? Appear(window) : null;
        _show = tween;
        // A tween that is already over gets no callbacks attached; both steps are run by hand
        // instead, in the same order.
        if (tween is { IsOver: false })
            tween.OnComplete(Shown).OnEnd(End);
        else
        {
            Shown();
            End();
        }

        void Shown()
        {
            // Cleared before the callback, which may start the next window and store its tween
            // here; clearing afterwards would lose that one.
            _show = null;
            onShowEvent();
            if (window.IsWindowInitialized()) // it may have made room for the next one already
                window.CompleteShowEvent.Raise();
        }

        void End()
        {
            OnShowEnded(window);
            // Returns after a normal arrival, after StopShow, or when a newer tween has taken the
            // place.
            if (tween == null || _show != tween)
                return;
            _show = null;
            window.StartHideEvent.Raise(WindowLayer); // broken off: what is half there must go
        }
    }

    private void StopShow()
    {
        var show = _show;
        // Emptied before Kill, so that End, if the kill runs it, doesn't take this for a break and
        // ask for a second hiding.
        _show = null;
        show?.Kill();
    }

    /// <summary>After each beginning, whether the window has come to rest or not.</summary>
    protected virtual void OnShowEnded(IBaseWindow window) { }

    /// <summary>Where the window stands when nothing moves.</summary>
    protected virtual void PutAtRest(IBaseWindow window) => window.RectTransform.LocalScale = Vector3.One;

    /// <summary>For a window without a movement of its own; none: it is there at once.</summary>
    protected virtual Tween? Appear(IBaseWindow window)
    {
        // The tween starts from here: 0 to 1 in 0.35 seconds unless the duration was set
        // otherwise.
        window.RectTransform.LocalScale = Vector3.Zero;
        return window.RectTransform.ScaleTo(1, _tweenDuration).With(Ease.OutBack).Unscaled();
    }

    // ---- leaving

    protected virtual void HideAnimation(IBaseWindow? window, AnimationOptions nextWindowAnimation, Action onHideEvent)
    {
        // The caller's onHideEvent isn't run in this case, so nobody may wait for it after passing
        // null.
        if (window == null)
        {
            Log.Warning($"Window is null, {WindowLayer}");
            return;
        }
        var tween = LeavesAtOnce(window, nextWindowAnimation) ? null : window.HideAnimation() ?? Disappear(window);
        // OnEnd rather than OnComplete: a leaving tween that is broken off must still report the
        // window as gone.
        if (tween is { IsOver: false })
            tween.OnEnd(Hidden);
        else
            Hidden();

        void Hidden()
        {
            // The caller finishes its own work before listeners of CompleteHideEvent hear that the
            // window is gone.
            onHideEvent();
            OnCloseHandler(window);
        }
    }

    protected virtual bool LeavesAtOnce(IBaseWindow window, AnimationOptions nextWindowAnimation) =>
        nextWindowAnimation != AnimationOptions.None;

    protected virtual Tween? Disappear(IBaseWindow window) => window.RectTransform.ScaleTo(0, _tweenDuration).With(Ease.InBack).Unscaled();
}
