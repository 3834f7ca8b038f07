namespace Quillmoor.Scripts;

/// <summary>The way into the shop from anywhere. A shop that is open already only moves to what is asked for.</summary>
public sealed class ShopDoor
{
    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>More of it can be had there; keys lie in suitcases.</summary>
    public bool Sells(CurrencyType currency) => Assortment.Sells(ShopWindowOptions.GetSectionByCurrency(currency));

    public void Open(SectionType section, AnalyticsHelper.OpenShopButtonType? button = null) =>
        Open(new ShopWindowOptions { Section = section }, button);

    /// <param name="button">What led there, as the analytics are told.</param>
    public void Open(ShopWindowOptions options, AnalyticsHelper.OpenShopButtonType? button = null)
    {
        if (button is { } used)
            AnalyticsModel.OpenCustomWindow(ScreenType.shop, used);
        if (WindowsModel.WindowsManager.GetOpenWindows(WindowLayers.Gameplay) is ShopWindow { IsHideActive: false } shop)
        {
            shop.LeadTo(options);
            return;
        }
        WindowsModel.CheckInstantCloseWindow();
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(ShopWindow),
                WindowOptions = options,
                QueueOptions = QueueOptions.Force,
                AnimationOptions = WindowsModel.NavbarWindowsActive ? AnimationOptions.Instant : AnimationOptions.None,
            }
        );
    }
}
