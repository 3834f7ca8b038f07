/*
 * Shows whether a facility collects by itself and offers that for soft currency if it does not.
 * SetData alone refreshes the block, and nothing here subscribes to changes, so it has to be
 * called again after a purchase or a change of money. Buy hands the order to FacilityOrders.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;

/// <summary>Sells a complete facility the last thing it lacks: that it collects by itself.</summary>
public sealed class FacilityAutocollectBlock : Component, IPointerPress
{
    private const float PressedScale = 0.95f,
        PressSeconds = 0.075f;

    [Authored]
    private UIElementDynamicCustomButton _activateAutocollectButton;

    [Authored]
    private SceneObject _automationIsEnabled,
        _notAvailable,
        _autocollectFoot;

    [Authored]
    private Transform _targetTransform;

    private FacilityData _facility = null!;

    [Inject]
    public FacilityOrders FacilityOrders { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public void SetData(FacilityData facility)
    {
        _facility = facility;
        // When on, only the enabled mark shows; when off, the foot with the button shows, joined
        // by _notAvailable if the money falls short.
        bool isOn = facility.AutomatedCollectionUnlocked,
            canPay = PlayerMoneyModel.CanSpend(CurrencyType.Soft, facility.AutomatedCollectionPrice);
        (_automationIsEnabled.IsActive, _autocollectFoot.IsActive, _notAvailable.IsActive) = (isOn, !isOn, !isOn && !canPay);
        _activateAutocollectButton.SetCallback(Buy, null);
        _activateAutocollectButton.SetPrice(Cashier.Price(facility.AutomatedCollectionPrice), canPay);
    }

    private void Buy() => FacilityOrders.BuyAutocollect(_facility);

    void IPointerPress.OnPress(PointerEvent e)
    {
        // The mark's visibility doubles as the flag for "cannot pay", so other presses do nothing
        // here.
        if (!_notAvailable.IsActive)
            return;
        _activateAutocollectButton.TellWhatIsMissing();
        Scale(PressedScale);
    }

    /// <summary>
    /// Has no such test, so a pressed block returns to full size even if SetData hid the mark
    /// meanwhile.
    /// </summary>
    void IPointerPress.OnRelease(PointerEvent e) => Scale(1);

    private void Scale(float size)
    {
        // Ends the running tween, or a quick release would compete with the press over the same
        // scale.
        Game.Current.Tweens.Kill(_targetTransform);
        _targetTransform.ScaleTo(size, PressSeconds).Unscaled();
    }
}
