namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Notification;

/// <summary>Sells a complete facility the last thing it lacks: that it collects by itself.</summary>
public sealed class FacilityAutocollectBlock : Component, IPointerPress
{
    private const float PressedScale = 0.95f,
        PressSeconds = 0.075f;

    [Authored]
    private UIElementButtonPrice _activateAutocollectButton;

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

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    public void SetData(FacilityData facility)
    {
        _facility = facility;
        bool isOn = facility.AutomatedCollectionUnlocked,
            canPay = PlayerMoneyModel.CanSpend(CurrencyType.Soft, facility.AutomatedCollectionPrice);
        (_automationIsEnabled.IsActive, _autocollectFoot.IsActive, _notAvailable.IsActive) = (isOn, !isOn, !isOn && !canPay);
        _activateAutocollectButton
            .SetPrice(CurrencyType.Soft, facility.AutomatedCollectionPrice)
            .SetAutoUpdate(false)
            .SetButtonInteractivity(canPay)
            .SetCallback(Buy);
    }

    private void Buy() => FacilityOrders.BuyAutocollect(_facility);

    void IPointerPress.OnPress(PointerEvent e)
    {
        if (!_notAvailable.IsActive)
            return;
        var text = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_RESOURCE", CurrencyType.Soft.GetLocale());
        BaseNotificationFactory.Create(new() { Description = text, CanvasOverlaySorting = true });
        Scale(PressedScale);
    }

    void IPointerPress.OnRelease(PointerEvent e) => Scale(1);

    private void Scale(float size)
    {
        Game.Current.Tweens.Kill(_targetTransform);
        _targetTransform.ScaleTo(size, PressSeconds).Unscaled();
    }
}
