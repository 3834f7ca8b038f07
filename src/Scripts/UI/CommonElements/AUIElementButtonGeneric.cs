namespace Quillmoor.Scripts.UI;

/// <summary>Any of the elements that are buttons.</summary>
public interface IButtonTemplate;

/// <summary>A button as a part of screens. <see cref="UIElementButtonExtension"/> has what can be set.</summary>
public abstract class AUIElementButtonGeneric : UIElementHideable, IButtonTemplate
{
    [Authored]
    private Button _button;

    [Authored]
    private ButtonAnimation? _buttonAnim;

    /// <summary>What a click does.</summary>
    internal Action? Callback { get; set; }

    /// <summary>Its text and icon.</summary>
    [Authored]
    internal Caption Caption { get; private set; }

    [Authored("group")]
    internal CanvasGroup? CanvasGroup { get; private set; }

    internal virtual void SetInteractivity(bool isOn)
    {
        _button.Interactable = isOn;
        ShowEffects(isOn);
    }

    /// <summary>It costs something else now, or the player's balance has changed.</summary>
    internal virtual void ShowPrice(double price, bool canSpend) => ShowEffects(canSpend && price > 0);

    /// <summary>Whether it bursts when it clicks.</summary>
    private void ShowEffects(bool isOn)
    {
        if (_buttonAnim != null)
            _buttonAnim.EnabledVFX = isOn;
    }

    protected override void OnEnable() => _button.Clicked.Add(Click);

    protected override void OnDisable() => _button.Clicked.Remove(Click);

    private void Click()
    {
        OnClicked();
        Callback?.Invoke();
    }

    protected virtual void OnClicked() { }
}

/// <summary>The same for the game's own button, whose way of clicking can change.</summary>
public abstract class AUIElementCustomButtonGeneric : AUIElementButtonGeneric
{
    [Authored]
    private CustomButtonComponent _customButton;

    [Authored]
    private CustomButtonVisuals? _buttonVisuals;

    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject? _container;

    private Shadow? _shadow;

    internal override void SetInteractivity(bool isOn) => _customButton.SetInteractivity(isOn);

    /// <summary>What cannot be paid does not give way under the finger.</summary>
    internal override void ShowPrice(double price, bool canSpend)
    {
        if (_buttonVisuals != null)
            _buttonVisuals.Enabled = canSpend;
    }

    public void SetButtonStrategy<T>()
        where T : AButtonClickStrategy => _customButton.SetStrategy<T>();

    internal void ShowShadow(bool isOn)
    {
        if (_customButton.Get<Box>() is not { } box)
            return;
        _shadow ??= box.Shadow;
        box.Shadow = isOn ? _shadow.Value : default;
    }

    /// <summary>It can still be touched.</summary>
    public void HideContainer() => ShowContainer(false);

    public override void Hide()
    {
        ShowContainer(false);
        base.Hide();
    }

    public override void Show()
    {
        ShowContainer(true);
        base.Show();
    }

    private void ShowContainer(bool shows)
    {
        if (_container != null)
            _container.IsActive = shows;
    }
}
