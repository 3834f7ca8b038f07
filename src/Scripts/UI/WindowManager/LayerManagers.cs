/*
 * Defines the managers of the popup, popup overlay, notification and global map layers. The two
 * popup managers inherit the short fades, while the other two build directly on BaseWindowManager.
 * All but the map's manager keep their root object across scenes. PopupsManager also lists its
 * opening windows in the game's model and changes the order of its canvas when a signal asks for
 * it.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using core.api.Runtime.WindowsManager.BaseWindow;
using Quillmoor.Scripts.Constants;

public sealed class PopupsManager : PopupLayerManager
{
    private Canvas? _canvas;

    [Inject]
    public SetPopupsToLargerSortingOrder SetPopupsToLargerSortingOrder { get; set; }

    [Inject]
    public WindowsModel GlobalWindowsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnWake()
    {
        Transform.Root.Object.KeepAcrossScenes();
        _canvas = Get<Canvas>();
    }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(SetPopupsToLargerSortingOrder, ChangePopupsOrder);
    }

    public void ChangePopupsOrder(bool isLarger)
    {
        // The canvas is looked up in OnWake; without one, the signal changes nothing.
        if (_canvas != null)
            _canvas.Order = isLarger ? LayersConstants.POPUPS_LARGER_SORTING_LAYER : LayersConstants.POPUPS_BASE_SORTING_LAYER;
    }

    protected override void ShowAnimation(IBaseWindow window, Action onShowEvent)
    {
        // Listed before the base call, so that OnShowEnded can remove the entry even when showing
        // ends within it.
        GlobalWindowsModel.AddWindowToOpeningState(window);
        base.ShowAnimation(window, onShowEvent);
    }

    protected override void OnShowEnded(IBaseWindow window) => GlobalWindowsModel.RemoveWindowFromOpeningState(window);
}

public sealed class PopupsOverlayManager : PopupLayerManager
{
    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;

    protected override void OnWake() => Transform.Root.Object.KeepAcrossScenes();
}

public sealed class NotificationWindowManager : BaseWindowManager
{
    public override WindowLayers WindowLayer => WindowLayers.Notification;

    protected override void OnWake() => Transform.Root.Object.KeepAcrossScenes();
}

/// <summary>Stands in the map's scene and goes with it.</summary>
public sealed class GlobalMapWindowManager : BaseWindowManager
{
    public override WindowLayers WindowLayer => WindowLayers.GlobalMap;
}
