/*
 * Shows a title, a picture and a description taken from the window's options, and reports the
 * popup to analytics. OnEnable fills the labels and keeps the opened report in _reported;
 * OnDisable closes it with accept, whichever way the window went away.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.UI.WindowAnimations;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class MobileDialogOptions : WindowOptions
{
    public string Title = "";
    public string Description = "";

    /// <summary>The path of the picture beside the title.</summary>
    public string Icon = "ui/shop";
}

/// <summary>Tells the player something, such as how a purchase went.</summary>
[AnalyticsScreen(ScreenType.mobile_dialog)]
public sealed class MobileDialogPopup : BaseAnimatedOptionsWindow<MobileDialogOptions>
{
    private ReportedPopup? _reported;

    [Authored]
    private Caption _header;

    [Authored]
    private Label _description;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Without options the window still opens: the defaults give empty texts and the picture at
        // "ui/shop".
        var options = TypedOptions ?? new();
        (_header.Text, _description.Text) = (options.Title, options.Description);
        _header.Icon = Game.Current.Resources.Get<Sprite>(options.Icon);
        _reported = AnalyticsModel.OpenPopup(ScreenType.mobile_dialog, PopupTrigerEvent.shop_purchase_dialog);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close(PopupResultEvent.accept);
    }
}
