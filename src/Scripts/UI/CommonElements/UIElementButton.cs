/*
 * Shows a price on a button and passes its clicks to one callback. Both SetPrice overloads write
 * the amount through ShowPrice and differ in what they do with the two state objects. Whether the
 * price can be paid and whether the button works come from the caller as separate flags; nothing
 * here compares them.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Common;

/// <summary>A currency's icon on a button.</summary>
public sealed class LootBoxSourceIcon
{
    public CurrencyType Source;
    public Sprite? Icon;
}

/// <summary>A button with a price whose owner knows whether it can be paid.</summary>
public sealed class UIElementButton : UIElementHideable
{
    [Authored]
    private SceneObject _noPriceState;

    [Authored]
    private SceneObject _priceState;

    [Authored]
    private Label _priceLabel;

    [Authored]
    private Image? _currencyImage;

    [Authored]
    private Button _button;

    [Authored]
    private ButtonAnimation? _buttonAnimation;

    [Authored]
    private LootBoxSourceIcon[] _sourceIcons = [];

    private Action? _callback;

    /// <summary>
    /// There is one callback: a new one replaces the last, and null makes a click do nothing.
    /// </summary>
    public void SetCallback(Action? callback) => _callback = callback;

    /// <summary>Without a price it says so.</summary>
    public void SetPrice(double price, bool canSpend, bool interactable)
    {
        ShowPrice(price, canSpend, interactable);
        _priceState.IsActive = price > 0;
        _noPriceState.IsActive = price <= 0;
    }

    public void SetPrice(CurrencyType currency, double price, bool canSpend, bool interactable, Color? priceColor = null)
    {
        ShowPrice(price, canSpend, interactable);
        // This overload leaves the no-price state as it is, and shows a price of 0 as a number.
        _priceState.IsActive = true;
        if (_currencyImage != null)
            _currencyImage.Picture = GetCurrencyIcon(currency);
        // Without a colour the label keeps the one it has, even from an earlier call.
        if (priceColor is { } color)
            _priceLabel.Color = color;
    }

    private void ShowPrice(double price, bool canSpend, bool interactable)
    {
        if (_buttonAnimation != null)
            _buttonAnimation.EnabledVFX = canSpend && price > 0;
        _priceLabel.Text = price.ToIdleFormat(2, 1);
        _button.Interactable = interactable;
    }

    /// <summary>
    /// The first entry for the currency counts; null if there is none.
    /// </summary>
    public Sprite? GetCurrencyIcon(CurrencyType currency) => Array.Find(_sourceIcons, icon => icon.Source == currency)?.Icon;

    protected override void OnEnable() => Hear(_button.Clicked, Click);

    private void Click() => _callback?.Invoke();
}
