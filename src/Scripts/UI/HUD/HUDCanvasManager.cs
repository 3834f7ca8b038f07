namespace Quillmoor.Scripts.UI.HUD;

/// <summary>Moves the HUD below or above the canvases of windows. Each user resets it when it goes.</summary>
public sealed class HUDCanvasManager : Component
{
    /// <summary>Level and balances.</summary>
    [Authored]
    private Canvas _canvas;

    /// <summary>These go down with it, but never up: they would cover the window.</summary>
    [Authored]
    private List<Canvas> _others = [];

    private int _originalOrder;

    /// <summary>With whether buttons answer to touches.</summary>
    public readonly GameEvent<bool> ButtonsChanged = new();

    protected override void OnWake() => _originalOrder = _canvas.Order;

    public void PutUnder(CanvasOrders target, bool blockRaycast) => Put((int)target - 1, blockRaycast);

    public void PutOver(CanvasOrders target, bool blockRaycast) => Put((int)target + 1, blockRaycast);

    public void ResetOrder() => Put(_originalOrder, true);

    private void Put(int order, bool takesTouches)
    {
        (_canvas.Order, _canvas.TakesTouches) = (order, takesTouches);
        foreach (var other in _others)
            (other.Order, other.TakesTouches) = (Math.Min(order, _originalOrder), takesTouches);
    }
}

/// <summary>Buttons that cannot be clicked for a while are not to be seen either.</summary>
public sealed class HUDButtons : Component
{
    /// <summary>Seconds. Windows block touches for less while they move, and buttons stay for them.</summary>
    private const float Patience = 0.35f,
        FadeTime = 0.25f;

    private Tween? _fading;

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    protected override void OnStart() => Hear(HUDCanvasManager.ButtonsChanged, Fade);

    private void Fade(bool work)
    {
        _fading?.Kill();
        _fading = Get<CanvasGroup>()!.FadeTo(work ? 1 : 0, FadeTime).Delay(work ? 0 : Patience).Unscaled();
    }
}
