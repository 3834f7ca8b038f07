namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Takes touches without costing anything to draw.</summary>
public class NoOverdrawRayCastTarget : TouchArea;

/// <summary>Which releases count as clicks.</summary>
[Flags]
public enum ClickableMode
{
    /// <summary>Without a drag.</summary>
    Click = 1,

    /// <summary>After a drag that ended near its beginning.</summary>
    DragDistanceThreeshold = 2,

    /// <summary>After a short drag.</summary>
    DragTimeThreeshold = 4,
    Always = int.MinValue,
}

/// <summary>A place to click on that tells a click from the beginning of a drag.</summary>
public sealed class UIClickable : NoOverdrawRayCastTarget, IPointerPress, IPointerDrag
{
    [Authored("mode")]
    private ClickableMode _clickHookMode = ClickableMode.Click;

    /// <summary>Seconds, also while the game stands still.</summary>
    [Authored]
    private float _cickDelaySecondsThreshold = 0.25f;

    /// <summary>A share of the window.</summary>
    [Authored]
    private float _dragUvDistanceThreshold = 0.05f;

    private double _pressTime;
    private bool _drag;

    [Authored("click")]
    public GameEvent OnClicked { get; } = new();

    [Authored]
    public bool interactable { get; set; } = true;

    /// <summary>As if it had been touched, whether it takes clicks or not.</summary>
    public void ApplyClick()
    {
        _drag = false;
        OnClicked.Raise();
    }

    void IPointerPress.OnPress(PointerEvent e) => (_drag, _pressTime) = (false, Time.UnscaledNow);

    void IPointerDrag.OnDrag(PointerEvent e) => _drag = true;

    void IPointerPress.OnRelease(PointerEvent e)
    {
        if (interactable && (!_drag || Counts(e)))
            ApplyClick();
    }

    private bool Counts(PointerEvent e) =>
        _clickHookMode.HasFlag(ClickableMode.Always)
        || _clickHookMode.HasFlag(ClickableMode.DragTimeThreeshold) && Time.UnscaledNow - _pressTime < _cickDelaySecondsThreshold
        || _clickHookMode.HasFlag(ClickableMode.DragDistanceThreeshold) && Moved(e) < _dragUvDistanceThreshold;

    private static float Moved(PointerEvent e) => ((e.Position - e.PressedAt) / Game.Current.Screen.Size).Length();
}
