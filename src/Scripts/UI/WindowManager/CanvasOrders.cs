namespace Quillmoor.Scripts;

/// <summary>The orders of the canvases on which windows stand.</summary>
public enum CanvasOrders
{
    GameplayCanvas = 10,
    NotificationsCanvas = 15,
    PopupsCanvas = 20,
    PopupsOverlayCanvas = 25,
}
