namespace Quillmoor.Scripts.UI;

/// <summary>Popups about a building are asked for without the layer's shade and bring their own, so that they can also lie over the
/// list of builders.</summary>
public sealed class ConstructionFrame : Component
{
    /// <summary>Above the list, and the HUD over that.</summary>
    private const int OrderAboveBuilders = (int)CanvasOrders.PopupsOverlayCanvas + 2;

    [Authored]
    private Canvas _canvas,
        _shade;

    [Authored]
    private Button _shadingButton;

    private BaseWindow? _window;

    public void Place(BaseWindow window, bool isOverBuildersList)
    {
        _window = window;
        (_canvas.OverridesOrder, _canvas.Order) = (isOverBuildersList, OrderAboveBuilders);
        _shade.Order = (isOverBuildersList ? OrderAboveBuilders : (int)CanvasOrders.PopupsCanvas) - 1;
        _shadingButton.Object.IsActive = window.OpenOptions is { IsShadingEnabled: false };
    }

    protected override void OnEnable() => Hear(_shadingButton.Clicked, () => _window?.Hide());
}
