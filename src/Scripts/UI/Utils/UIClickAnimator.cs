namespace Quillmoor.Scripts.UI.Utils;

/// <summary>Lets something give way under the finger that is no button.</summary>
public sealed class UIClickAnimator : Component, IPointerPress
{
    /// <summary>What gives way; left out: its own object.</summary>
    [Authored]
    private RectTransform? _targetTransform;

    [Authored]
    private float _scaleOnClock = 0.9f;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _scaleTime = 0.25f;

    private Tween? _squeeze;

    private RectTransform Target => _targetTransform ?? (RectTransform)Transform;

    void IPointerPress.OnPress(PointerEvent e) => SqueezeTo(_scaleOnClock);

    void IPointerPress.OnRelease(PointerEvent e) => SqueezeTo(1);

    private void SqueezeTo(float size)
    {
        _squeeze?.Kill();
        _squeeze = Target.SqueezeTo(size, _scaleTime).Unscaled();
    }

    protected override void OnDisable()
    {
        _squeeze?.Kill();
        Target.Squeeze = 1;
    }
}
