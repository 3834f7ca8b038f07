namespace Quillmoor.Scripts.UI.NavigationBar;

using System.Numerics;

/// <summary>One place of the navigation bar. Selected, it rises onto its tile and shows its name.</summary>
public class NavigationButton : Component, IPointerClick
{
    private const float YOffset = 48,
        RiseTime = 0.3f,
        FallTime = 0.15f,
        SelectedSize = 1.14f;

    [Authored("type")]
    public eNavigationButtonType NavigationButtonType { get; private set; }

    /// <summary>What it opens, if it does not lead to a scene.</summary>
    [Authored]
    public Type? Window { get; private set; }

    [Authored]
    private Button _button;

    [Authored]
    private RectTransform _tile;

    [Authored]
    private Image _navButtonIcon;

    [Authored]
    private RectTransform _navButtonName;

    [Authored]
    private SceneObject _lock;

    /// <summary>Says why nothing happens.</summary>
    [Authored]
    private RectTransform _tip;

    private Tween? _refusal;
    private Vector2 _startIconPosition;
    private bool _isLock,
        _canClick = true;

    private RectTransform IconPlace => (RectTransform)_navButtonIcon.Transform;

    protected override void OnWake() => _startIconPosition = IconPlace.AnchoredPosition;

    public virtual void SelectButton()
    {
        Move(YOffset, SelectedSize, RiseTime);
        Grow(_tile);
        Grow(_navButtonName);
    }

    /// <summary>It lies flat like the others.</summary>
    public void ResetLayoutElement()
    {
        _tile.Object.IsActive = _navButtonName.Object.IsActive = false;
        Move(0, 1, FallTime);
    }

    private void Move(float height, float size, float seconds)
    {
        Game.Current.Tweens.Kill(IconPlace);
        IconPlace.ScaleTo(size, seconds).With(Ease.Linear).Unscaled();
        IconPlace.MoveAnchoredTo(_startIconPosition + new Vector2(0, height), seconds).With(Ease.Linear).Unscaled();
    }

    private static void Grow(RectTransform part)
    {
        Game.Current.Tweens.Kill(part);
        part.Object.IsActive = true;
        part.LocalScale = new(0, 0, 1);
        part.ScaleTo(1, RiseTime).With(Ease.Linear).Unscaled();
    }

    /// <summary>Locked, it is grey and has a padlock, which shakes when it is tapped.</summary>
    public void SetLock(bool state)
    {
        _isLock = _navButtonIcon.IsGrey = _lock.IsActive = state;
        _navButtonIcon.Color = _navButtonIcon.Color.WithAlpha(state ? 0.55f : 1);
        _button.Interactable = _canClick && !_isLock;
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (!_isLock || _refusal is { IsOver: false })
            return;
        Grow(_tip);
        var padlock = _lock.Transform;
        _refusal = new Sequence(this)
            .Append(
                Tween.To(padlock, () => 0f, t => padlock.LocalAngles = new(0, 0, 24 * (1 - t) * MathF.Sin(3 * MathF.Tau * t)), 1, 0.45f)
            )
            .Wait(1)
            .Append(_tip.ScaleTo(0, FallTime))
            .Call(() => _tip.Object.IsActive = false)
            .Unscaled();
    }

    /// <summary>Whether it can be touched. It looks the same in any case.</summary>
    public void SetCanClick(bool state)
    {
        _canClick = state;
        _button.Interactable = _canClick && !_isLock;
    }
}
