/*
 * Shows a price or a free sign, and tells the button above it whether the player can pay. The
 * two-argument SetPrice stores currency and amount, draws them and then calls ShowBalance; changes
 * of the player's money lead to ShowBalance too, while this is enabled. ShowBalance checks the
 * stored amount, so the one-argument SetPrice, which stores nothing, does not alter what the
 * balance is compared with.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.Models;

/// <summary>What a button costs, or that it is free. As long as it is seen, it knows whether the player can pay.</summary>
public sealed class UIElementPriceSet : ViewCached, IObserver<PlayerMoneyModel>
{
    [GetComponentInParent]
    private AUIElementButtonGeneric? _button;

    [Authored]
    private SceneObject? _priceHolder;

    [Authored]
    private SceneObject? _freeHolder;

    [Authored]
    private Label? _freeLabel;

    [Authored]
    private Label? _priceText;

    [Authored]
    private Image? _currencyImage;

    private bool _autoUpdate;

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public double Value { get; private set; }

    public CurrencyType Currency { get; private set; }

    public void SetButtonFreeLabel(string text)
    {
        if (_freeLabel != null)
            _freeLabel.Text = text;
    }

    public void SetCurrencyImage(Picture? sprite)
    {
        if (_currencyImage != null)
            _currencyImage.Picture = sprite;
    }

    public void SetPrice(CurrencyType currency, double price)
    {
        (Currency, Value) = (currency, price);
        // Currency and Value must be stored before ShowBalance, which reads them.
        SetPrice(price);
        ShowBalance();
    }

    /// <summary>Only what it says, whatever the player has.</summary>
    public void SetPrice(double price)
    {
        // Free needs a free holder as well: without one, a price of 0 is written as a number in
        // the price holder.
        bool isFree = price <= 0 && _freeHolder != null;
        if (_freeHolder != null)
            _freeHolder.IsActive = isFree;
        if (_priceHolder != null)
            _priceHolder.IsActive = !isFree;
        if (!isFree && _priceText != null)
            _priceText.Text = price.ToIdleFormat(2, 1);
    }

    /// <summary>The button works only while the player can pay.</summary>
    public void SetAutoUpdate(bool isOn)
    {
        _autoUpdate = isOn;
        // Switching it on applies the balance at once. Switching it off leaves the button as
        // interactable as it last was.
        ShowBalance();
    }

    protected override void OnEnable() => PlayerMoneyModel.AddObserver(this);

    /// <summary>
    /// Pairs with OnEnable, so the money model does not go on calling a part that is disabled.
    /// </summary>
    protected override void OnDisable() => PlayerMoneyModel.RemoveObserver(this);

    public void OnObjectChanged(PlayerMoneyModel money) => ShowBalance();

    private void ShowBalance()
    {
        if (_button == null || !IsAwake)
            return; // shown when it is seen
        bool canSpend = PlayerMoneyModel.CanSpend(Currency, Value);
        _button.ShowPrice(Value, canSpend);
        if (_autoUpdate)
            _button.SetInteractivity(canSpend);
    }
}
