namespace Core.Tools.ShadingUI;

/// <summary>Darkens what lies behind a layer's windows, and can be tapped to close them.</summary>
public sealed class ShadingUI : Component, IPointerClick
{
    [Authored]
    private Graphic? _image;

    /// <summary>Seconds of a fade.</summary>
    [Authored]
    private float _duration = 0.5f;

    [Authored]
    private float _fadeTarget = 0.5f;

    /// <summary>Seconds after a tap in which no other counts.</summary>
    [Authored]
    private float _clickDelay = 1;

    private bool _isClickable = true;
    private Tween? _fade;

    public GameEvent ClickEvent { get; } = new();

    /// <summary>Whether it can be tapped when it appears.</summary>
    [Authored]
    public bool IsClickableDefault { get; set; } = true;

    protected override void OnEnable() => _isClickable = IsClickableDefault;

    public void SetClickableState(bool enabled) => IsClickableDefault = _isClickable = enabled;

    public void Show()
    {
        Object.IsActive = true;
        Fade(_fadeTarget);
    }

    public void Hide()
    {
        if (Object.IsActive)
            Fade(0)?.OnComplete(() => Object.IsActive = false);
    }

    private Tween? Fade(float alpha)
    {
        _fade?.Kill();
        return _fade = (_image ?? Get<Graphic>()) is { } image
            ? Tween.To(image, () => image.Color.A, a => image.Color = image.Color.WithAlpha(a), alpha, _duration).Unscaled()
            : null;
    }

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (!_isClickable)
            return;
        _isClickable = false;
        Run(Recover());
        ClickEvent.Raise();
    }

    private IEnumerator<Wait> Recover()
    {
        yield return Wait.RealSeconds(_clickDelay);
        _isClickable = IsClickableDefault;
    }
}
