/*
 * Reports a shop configuration problem to analytics and ends the program once the popup goes away.
 * OnDisable is where closing leads, so it sends the close event and then calls Quit, which can
 * also be called directly.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

/// <summary>The shop knows no prices: only a fresh start of the program helps.</summary>
public sealed class ShopConfigPopup : BaseWindow
{
    private const string Popup = "store_config_issue_popup",
        Trigger = "store_config_issue";

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        AnalyticsService.TrackEvent("popup_open", new() { ["popup_name"] = Popup, ["trigger"] = Trigger });
    }

    /// <summary>However it closes.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        // Sent before Quit, while the program is still running.
        AnalyticsService.TrackEvent(
            "popup_close",
            new()
            {
                ["popup_name"] = Popup,
                ["trigger"] = Trigger,
                ["result"] = "restart",
            }
        );
        Quit();
    }

    public void Quit() => Game.Current.Quit();
}
