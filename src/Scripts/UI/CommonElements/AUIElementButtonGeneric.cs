namespace Quillmoor.Scripts.UI;

/// <summary>Any of the elements that are buttons.</summary>
public interface IButtonTemplate;

/// <summary>A button as a part of screens. <see cref="UIElementButtonExtension"/> has what can be set.</summary>
public abstract class AUIElementButtonGeneric : UIElementHideable, IButtonTemplate
{
    [Authored]
    private Button _button;

    /// <summary>Decides when it clicks; without one, with each tap.</summary>
    [Authored]
    private AStrategyButton? _strategyButton;

    [Authored]
    private CustomButtonVisuals? _buttonVisuals;

    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject? _container;

    private Shadow? _shadow;

    /// <summary>What a click does.</summary>
    internal Action? Callback { get; set; }

    /// <summary>Its text and icon.</summary>
    [Authored]
    internal Caption Caption { get; private set; }

    [Authored("group")]
    internal CanvasGroup? CanvasGroup { get; private set; }

    internal void SetInteractivity(bool isOn)
    {
        if (_strategyButton != null)
            _strategyButton.SetInteractivity(isOn);
        else
            _button.Interactable = isOn;
    }

    internal void SetStrategy<T>()
        where T : AButtonClickStrategy => _strategyButton?.SetStrategy<T>();

    /// <summary>It costs something else now, or the player's balance has changed: what cannot be paid does not give way under
    /// the finger, and what is free does not burst.</summary>
    internal void ShowPrice(double price, bool canSpend)
    {
        if (_strategyButton is ButtonAnimation animation)
            animation.EnabledVFX = canSpend && price > 0;
        if (_buttonVisuals != null)
            _buttonVisuals.Enabled = canSpend;
    }

    internal void ShowShadow(bool isOn)
    {
        if (_button.Get<Box>() is not { } box)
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

    protected override void OnEnable() => Hear(_button.Clicked, Click);

    private void Click()
    {
        OnClicked();
        Callback?.Invoke();
    }

    protected virtual void OnClicked() { }
}
