namespace Quillmoor.Scripts.UI.Settings;

/// <summary>Gives a switch its movement: the knob slides to the other end, also while the game stands still.</summary>
public sealed class SettingsSwitchButton : Component
{
    private const float SlideTime = 0.1f;

    [Authored]
    private Toggle _button;

    [Authored]
    private RectTransform _switchCircle;

    /// <summary>From the middle to where the knob rests.</summary>
    [Authored]
    private float _buttonPosition = 33;

    [Authored]
    private SceneObject _onSprite;

    [Authored]
    private SceneObject _offSprite;

    private Tween? _slide;

    protected override void OnEnable()
    {
        Show(_button.Value, needShowAnimation: false);
        Hear(_button.Changed, Slide);
    }

    /// <summary>From outside: whoever listens to the switch is not told.</summary>
    public void SwitchState(bool isEnable, bool needShowAnimation)
    {
        _button.SetSilently(isEnable);
        Show(isEnable, needShowAnimation);
    }

    private void Slide(bool isEnable) => Show(isEnable, needShowAnimation: true);

    private void Show(bool isEnable, bool needShowAnimation)
    {
        _onSprite.IsActive = isEnable;
        _offSprite.IsActive = !isEnable;
        var place = _switchCircle.AnchoredPosition with { X = isEnable ? _buttonPosition : -_buttonPosition };
        _slide?.Kill();
        _slide = _switchCircle.MoveAnchoredTo(place, needShowAnimation ? SlideTime : 0).Unscaled();
    }
}
