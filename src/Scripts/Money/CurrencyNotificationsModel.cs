namespace Quillmoor.Scripts.Models;

/// <summary>Passes notices about money on to the HUD.</summary>
public sealed class CurrencyNotificationsModel
{
    public readonly GameEvent<CurrencyNotificationInfo> OnShowNotification = new();

    public void ShowNotification(CurrencyNotificationInfo info) => OnShowNotification.Raise(info);
}
