/*
 * Adds movement to the window rule: a sliding panel leaves sideways and returns, a bouncing one
 * vanishes at once and pops back. Window events end in Show, Hide or HideAtOnce, which combine the
 * base class's visibility with a tween on Holder. _movement holds the one running tween, killed
 * before another starts, and _stateAnim keeps a bouncing panel that is already out from bouncing
 * again. OnWake must run before the first hiding, because it reads the scale that hiding sets to
 * zero.
 */
namespace Quillmoor.Scripts.UI.HUD.HUDHider;

using System.Numerics;

/// <summary>Makes room for windows, and slides or bounces back when they have gone.</summary>
public class HUDHiderWithAnimationByWindows : HUDHiderByWindows
{
    public enum StateAnim
    {
        Showing,
        Hiding,
    }

    private const float TimeToUpperScale = 0.7f, // of the whole movement
        MaxScale = 1.2f;

    [Authored]
    private float _panelMoveAnimTime = 0.5f;

    /// <summary>Where it slides to.</summary>
    [Authored]
    private bool _rightSide;

    [Authored]
    private bool _visibilityWithAnimation = true;

    /// <summary>Classes of windows for which it moves away; for all others it is gone at once.</summary>
    [Authored]
    private List<string> _allowedAnimationWindowsNames = [.. WindowsFromBelow];

    private StateAnim _stateAnim = StateAnim.Hiding;
    private Vector3 _baseScale;
    private Tween? _movement;

    public readonly GameEvent OnClosedByWindow = new();
    public readonly GameEvent OnOpenedByWindow = new();

    /// <summary>
    /// A zero scale is replaced by one, since Bounce multiplies this value and would otherwise
    /// never make the panel visible.
    /// </summary>
    protected override void OnWake() => _baseScale = Holder.LocalScale == Vector3.Zero ? Vector3.One : Holder.LocalScale;

    protected override void OnWindowOpen(IBaseWindow window)
    {
        if (IsTolerated(window))
            return;
        OnClosedByWindow.Raise();
        // Tolerated windows have already returned, so a name on this list matters only for a
        // window that makes the HUD go.
        if (_allowedAnimationWindowsNames.Contains(window.GetType().Name))
            Hide();
        else
            HideAtOnce();
    }

    protected override void OnWindowClose(IBaseWindow window)
    {
        if (IsIgnored(window) || !CheckWindowClosed())
            return;
        Show();
        OnOpenedByWindow.Raise();
    }

    public override void Hide()
    {
        if (!_visibilityWithAnimation || Movement == TypeAnim.Bounce)
        {
            HideAtOnce();
            return;
        }
        // The verdict turns to no at once, while base.Hide waits for the end of the slide; other
        // rules that ask in between must not find a yes.
        SetSelfCheck(false);
        Slide(false).OnComplete(base.Hide);
    }

    public override void Show(bool withPosition = true)
    {
        // False leaves the position alone, so that the slide starts from where the panel is
        // instead of jumping to 0 first.
        base.Show(false);
        if (!_visibilityWithAnimation)
            SetImmediateVisibility(true);
        else if (Movement == TypeAnim.Sliding)
            Slide(true);
        else if (_stateAnim == StateAnim.Hiding)
            Bounce();
    }

    protected void HideAtOnce()
    {
        // Calls the base version, because this class's Hide can itself lead back here.
        base.Hide();
        SetImmediateVisibility(false);
    }

    public virtual void SetImmediateVisibility(bool isVisible)
    {
        _movement?.Kill();
        _stateAnim = isVisible ? StateAnim.Showing : StateAnim.Hiding;
        if (Movement == TypeAnim.Sliding)
            Holder.Shift = Place(isVisible);
        else
            Holder.LocalScale = isVisible ? _baseScale : Vector3.Zero;
    }

    /// <summary>
    /// With a width of 300, X is 0 when shown and 300 or -300 when hidden, depending on _rightSide.
    /// </summary>
    private Vector2 Place(bool isVisible) =>
        Holder.Shift with
        {
            X =
                isVisible ? 0
                : _rightSide ? Holder.Size.X
                : -Holder.Size.X,
        };

    private Tween Slide(bool isVisible)
    {
        _movement?.Kill();
        return _movement = Holder.ShiftTo(Place(isVisible), _panelMoveAnimTime).Unscaled();
    }

    private void Bounce()
    {
        _movement?.Kill();
        _stateAnim = StateAnim.Showing;
        // With 0.5 seconds in all, it grows to 1.2 times its size in 0.35 and settles back in
        // 0.15.
        _movement = new Sequence(this)
            .Append(Holder.ScaleTo(_baseScale * MaxScale, _panelMoveAnimTime * TimeToUpperScale))
            .Append(Holder.ScaleTo(_baseScale, _panelMoveAnimTime * (1 - TimeToUpperScale)))
            .Unscaled();
    }
}
