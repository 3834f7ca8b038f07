namespace Quillmoor.Scripts.UI.HUD;

/// <summary>Moves the HUD below or above the canvases of windows. Each window resets it when it goes, and the last one that is still
/// there decides.</summary>
public sealed class HUDCanvasManager : Component
{
    /// <summary>Level and balances.</summary>
    [Authored]
    private Canvas _canvas;

    /// <summary>These go down with it, but never up: they would cover the window.</summary>
    [Authored]
    private List<Canvas> _others = [];

    private readonly List<(object Window, int Order, bool TakesTouches)> _wishes = [];
    private int _originalOrder;

    /// <summary>With whether buttons answer to touches.</summary>
    public readonly GameEvent<bool> ButtonsChanged = new();

    protected override void OnWake() => _originalOrder = _canvas.Order;

    public void PutUnder(CanvasOrders target, bool blockRaycast, object window) => Put((int)target - 1, blockRaycast, window);

    public void PutOver(CanvasOrders target, bool blockRaycast, object window) => Put((int)target + 1, blockRaycast, window);

    private void Put(int order, bool takesTouches, object window)
    {
        _wishes.Add((window, order, takesTouches));
        Put(order, takesTouches);
    }

    public void ResetOrder(object window)
    {
        _wishes.RemoveAll(wish => wish.Window == window);
        if (_wishes is [.., var last])
            Put(last.Order, last.TakesTouches);
        else
            Put(_originalOrder, true);
    }

    private void Put(int order, bool takesTouches)
    {
        Put(_canvas, order, takesTouches);
        foreach (var other in _others)
            Put(other, Math.Min(order, _originalOrder), takesTouches);
    }

    private static void Put(Canvas canvas, int order, bool takesTouches)
    {
        canvas.Order = order;
        foreach (var part in canvas.Object.AllBelow<Canvas>(inactive: true))
            part.TakesTouches = takesTouches;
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
