namespace Quillmoor.Scripts.UI.SystemPopups;

using Container;
using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.UI.WindowAnimations;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class MobileDialogOptions : WindowOptions
{
    public string Title = "";
    public string Description = "";
}

/// <summary>Tells the player something, such as how a purchase went.</summary>
[AnalyticsScreen(ScreenType.mobile_dialog)]
public sealed class MobileDialogPopup : BaseAnimatedOptionsWindow<MobileDialogOptions>
{
    private string _id = "";

    [Authored]
    private Label _title;

    [Authored]
    private Label _description;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        (_title.Text, _description.Text) = (TypedOptions?.Title ?? "", TypedOptions?.Description ?? "");
        _id = GenerateId();
        AnalyticsModel.OpenPopup(_id, ScreenType.mobile_dialog, PopupTrigerEvent.shop_purchase_dialog, "");
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        AnalyticsModel.ClosePopup(_id, PopupResultEvent.accept);
    }
}
