namespace Core.Api.WindowsManager.BaseWindow;

using Container;
using Core.Api.WindowsManager.Options;
using TessalyCore.WindowsManager;

/// <summary>A screen or popup. There is one object of each class, made when it is first asked for. What it was opened
/// with is there when it is enabled.</summary>
[Requires(typeof(RectTransform))]
public abstract class BaseWindow : Component, IBaseWindow
{
    private bool _isInitialized;

    /// <summary>Left out: the first button called Close.</summary>
    [GetComponentInChildren("Close")]
    protected Button? CloseButton;

    public abstract WindowLayers WindowLayer { get; }

    public virtual OpenWindowRequest? OpenOptions { get; set; }
    public virtual GameEvent CompleteShowEvent { get; set; } = new();
    public virtual HideWindowEvent StartHideEvent { get; set; } = new();
    public virtual GameEvent CompleteHideEvent { get; set; } = new();

    public virtual RectTransform RectTransform
    {
        get => field ??= (RectTransform)Transform;
        set;
    }

    public virtual void SetWindowInitialized(bool initialized) => _isInitialized = initialized;

    public virtual bool IsWindowInitialized() => _isInitialized;

    public virtual bool IsClosable { get; set; } = true;

    /// <summary>Its lists begin at their start; whoever wants another place scrolls there in OnEnable.</summary>
    public virtual void EnableWindow()
    {
        if (!Object.IsActive)
            foreach (var list in Object.AllBelow<ScrollView>(true))
                list.Rewind();
        Object.IsActive = true;
    }

    public virtual void DisableWindow()
    {
        Object.IsActive = false;
        _isInitialized = false;
    }

    public virtual void Hide()
    {
        if (!_isInitialized)
            return;
        CloseButton?.Clicked.Remove(Hide);
        StartHideEvent.Raise(WindowLayer);
    }

    /// <summary>Closes it, also on its way in.</summary>
    public virtual void GoBack()
    {
        if (IsClosable)
            StartHideEvent.Raise(WindowLayer);
    }

    public virtual Tween? ShowAnimation() => null;

    public virtual Tween? HideAnimation() => null;

    protected override void OnEnable() => CloseButton?.Clicked.Add(Hide);

    protected override void OnDisable() => CloseButton?.Clicked.Remove(Hide);

    /// <summary>Destroyed on the screen, it leaves its layer to others.</summary>
    [Deconstruct]
    private void Leave()
    {
        if (Object.IsActive)
            StartHideEvent.Raise(WindowLayer);
    }
}
