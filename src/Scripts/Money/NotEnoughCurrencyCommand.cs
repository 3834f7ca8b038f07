namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Notification;

/// <summary>Leads to the shop if that sells what is missing. Otherwise it only says so, over whatever window asked for it.</summary>
public sealed class NotEnoughCurrencyCommand : Command
{
    [Inject]
    public CurrencyType Currency { get; set; }

    [Inject]
    public BaseNotificationFactory BaseNotificationFactory { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    public override void Execute()
    {
        if (ShopDoor.Sells(Currency))
            ShopDoor.Open(
                new ShopWindowOptions { Section = ShopWindowOptions.GetSectionByCurrency(Currency), Currency = Currency },
                AnalyticsHelper.OpenShopButtonType.skip_when_not_enough_currency
            );
        else
            Tell();
    }

    private void Tell() =>
        BaseNotificationFactory.Create(
            new()
            {
                Description = LocalizationModel.GetLocale("Notifications/UIKEY_NOTIFICATION_NOT_ENOUGH_RESOURCE", Currency.GetLocale()),
                CanvasOverlaySorting = true,
            }
        );
}
