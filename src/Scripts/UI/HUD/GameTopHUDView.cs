/*
 * Fades or switches the top HUD on request, and raises some of its canvases above the popup layer
 * while certain popups are open. OnStart subscribes three handlers: HideHUD works on the whole
 * group, while OnWindowOpen and OnWindowClose match windows by class name and call LiftAll or
 * LiftCash. The open handler also keeps the last name in _lastOpennedWindow, which decides whether
 * a purchase confirmation lifts the cash.
 */
namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Lifts level and balances over the popups from which rewards fly to them.</summary>
public sealed class GameTopHUDView : Component
{
    private const float AnimationDuration = 0.35f;
    private const int SortingOrderAbovePopup = (int)CanvasOrders.PopupsCanvas + 1;
    private const string Missions = nameof(MissionPopup),
        CashPreview = nameof(CashPreviewPopUp),
        PurchaseConfirmed = nameof(ShopPurchaseConfirmedPopUp);

    [Authored]
    private CanvasGroup _canvasGroup;

    /// <summary>Level and all balances.</summary>
    [Authored]
    private List<Canvas> _litOverMissions = [];

    [Authored]
    private Canvas _playerSCCanvas;

    [Authored]
    private CanvasGroup _playerSCCanvasGroup;

    private string? _lastOpennedWindow;
    private Tween? _fade;

    [Inject]
    public HideTopHUDSignal HideTopHUDSignal { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    protected override void OnStart()
    {
        Hear(HideTopHUDSignal, HideHUD);
        Hear(HandleOpenWindowSignal, OnWindowOpen);
        Hear(HandleCloseWindowSignal, OnWindowClose);
    }

    private void HideHUD(TopHudHideOptions options)
    {
        float alpha = options.IsHide ? 0 : 1;
        // An older fade still running would go on writing alpha over the value set below.
        _fade?.Kill();
        if (options.HasAnimation)
            _fade = _canvasGroup.DoFade(alpha, AnimationDuration).Unscaled();
        else
            _canvasGroup.Alpha = alpha;
        _canvasGroup.BlocksTouches = !options.IsHide;
    }

    private void OnWindowOpen(IBaseWindow window)
    {
        var name = window.GetType().Name;
        if (name == Missions)
            LiftAll(true);
        else if (name == CashPreview || name == PurchaseConfirmed && _lastOpennedWindow == CashPreview)
            LiftCash(true);
        // Stored after the test above, which needs the window opened before this one: a
        // confirmation right after CashPreviewPopUp lifts the cash, one after another window does
        // not.
        _lastOpennedWindow = name;
    }

    private void OnWindowClose(IBaseWindow window)
    {
        var name = window.GetType().Name;
        if (name == Missions)
            LiftAll(false);
        else if (name is CashPreview or PurchaseConfirmed)
            LiftCash(false);
    }

    private void LiftAll(bool isLifted) => _litOverMissions.ForEach(canvas => Lift(canvas, isLifted));

    private void LiftCash(bool isLifted)
    {
        Lift(_playerSCCanvas, isLifted);
        // While lifted, the balance is drawn over the popup but lets touches through to what lies
        // beneath.
        _playerSCCanvasGroup.BlocksTouches = !isLifted;
    }

    /// <summary>
    /// Order gets the same value both ways; only the override flag tells lifted from lowered.
    /// </summary>
    private static void Lift(Canvas canvas, bool isLifted) => (canvas.OverridesOrder, canvas.Order) = (isLifted, SortingOrderAbovePopup);
}
