namespace Quillmoor.Scripts.UI.HUD;

/// <summary>Moves the HUD below or above the canvases of windows. Each user resets it when it goes. Its buttons go while they
/// cannot be clicked.</summary>
public sealed class HUDCanvasManager : Component
{
    /// <summary>Seconds. Windows block touches for less while they move, and the buttons stay for them.</summary>
    private const float Patience = 0.35f,
        Fade = 0.25f;

    /// <summary>Level and balances.</summary>
    [Authored]
    private Canvas _canvas;

    /// <summary>These go down with it, but never up: they would cover the window.</summary>
    [Authored]
    private List<Canvas> _others = [];

    /// <summary>Not the balances: rewards still fly to them.</summary>
    [Authored]
    private List<CanvasGroup> _buttons = [];

    private int _originalOrder;
    private Tween? _fading;

    protected override void OnWake() => _originalOrder = _canvas.Order;

    public void PutUnder(CanvasOrders target, bool blockRaycast) => Put((int)target - 1, blockRaycast);

    public void PutOver(CanvasOrders target, bool blockRaycast) => Put((int)target + 1, blockRaycast);

    public void ResetOrder() => Put(_originalOrder, true);

    /// <summary>Whether buttons answer to touches.</summary>
    public void LetButtonsWork(bool work)
    {
        _fading?.Kill();
        _fading = Tween
            .To(this, () => _buttons[0].Alpha, alpha => _buttons.ForEach(group => group.Alpha = alpha), work ? 1 : 0, Fade)
            .Delay(work ? 0 : Patience)
            .Unscaled();
    }

    private void Put(int order, bool takesTouches)
    {
        (_canvas.Order, _canvas.TakesTouches) = (order, takesTouches);
        foreach (var other in _others)
            (other.Order, other.TakesTouches) = (Math.Min(order, _originalOrder), takesTouches);
    }
}
