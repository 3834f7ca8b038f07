namespace Quillmoor.Scripts;

using global::Core.Enums;
using Quillmoor.Scripts.UI.Notification;

/// <summary>Says what is missing, over whatever window asked for it.</summary>
public sealed class NotEnoughCurrencyCommand : Command
{
    [Inject]
    public CurrencyType Currency { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    public override void Execute() =>
        BaseNotificationFactory.Create(
            new()
            {
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_RESOURCE", Currency.GetLocale()),
                CanvasOverlaySorting = true,
            }
        );
}
