/*
 * Shows the roadmap as a list of rows and handles the taps on it. Rows are made once and kept;
 * UpdateSteps refreshes them all whenever points, taken rewards or the pass change. A tap on a
 * reward either takes it through the model or, for a premium one without the pass, raises the hint
 * beside it. The hint leaves on a scroll, on taking a reward or on opening a popup. Its state
 * lives in _tooltipTween, the one animation that may run on it, and _tooltipStartScrollPos.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.WindowManager;
using static AnalyticsHelper.TleButtonType;

/// <summary>The steps with their rewards, and three ways to the pass: above them, below them, and in a hint at a locked one.</summary>
public sealed class TleWindowSectionProgression : ATleWindowSection
{
    private const float TipMargin = 36;

    private readonly List<TleBattlePassStep> _stepItems = [];

    [Authored]
    private ScrollView _scroll;

    [Authored]
    private RectTransform _viewContent,
        _tooltip;

    [Authored]
    private TleBattlePassStep _stepTemplate;

    [Authored]
    private Button _goldTicketButton,
        _purchasePremiumButton,
        _purchasePremiumTooltipButton;

    /// <summary>Seen until the pass is bought.</summary>
    [Authored]
    private List<SceneObject> _offers;

    /// <summary>
    /// Where the list stood when the hint came up, or NaN once the hint is leaving.
    /// </summary>
    private float _tooltipStartScrollPos;
    private Tween? _tooltipTween;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public OpenWindowAfterAllClosedSignal OpenWindowAfterAllClosedSignal { get; set; }

    protected override void OnEnable()
    {
        Hear(BattlePassModel.OnTlePointsChanged, UpdateSteps);
        Hear(BattlePassModel.OnTleRewardsTaken, UpdateSteps);
        Hear(BattlePassModel.OnPremiumPurchased, UpdateSteps);
        Hear(_goldTicketButton.Clicked, () => PurchasePremium(tle_golden_ticket_header_clicked));
        Hear(_purchasePremiumButton.Clicked, () => PurchasePremium(tle_golden_ticket_footer_clicked));
        Hear(_purchasePremiumTooltipButton.Clicked, () => PurchasePremium(tle_golden_ticket_tooltip_clicked));
        Hear(_scroll.Scrolled, CheckTip);
        // These three depend on their order: the rows must exist to be updated, and the scroll
        // looks for a reward that the update has marked as collectable.
        CheckStepItems();
        UpdateSteps();
        ScrollToRewrad();
    }

    protected override void OnDisable()
    {
        _tooltipTween?.Kill();
        // The killed animation no longer gets to its last step, which would have switched the hint
        // off.
        _tooltip.Object.IsActive = false;
    }

    private void CheckStepItems()
    {
        // The filter is evaluated as the loop runs, against a count that grows with each row. It
        // therefore needs steps numbered from 1 without gaps and in rising order. With 10 rows
        // present, only steps from 11 on are added.
        foreach (var step in BattlePassModel.Roadmap.Values.Where(step => step.Step > _stepItems.Count))
        {
            var row = _stepTemplate.Copy(_viewContent);
            row.Init(step);
            row.OnRewardTryCollect.Add(OnRewardTryCollect);
            row.OnTrySkipStep.Add(OnTrySkipStep);
            _stepItems.Add(row);
        }
        // New rows are placed after the hint, and would cover it if it did not move behind them in
        // the order.
        _tooltip.MoveToLast();
    }

    private void UpdateSteps()
    {
        int playersStep = BattlePassModel.GetCurrentStepIndex();
        _stepItems.ForEach(row => row.UpdateState(playersStep));
        _offers.ForEach(offer => offer.IsActive = !BattlePassModel.IsPremiumPurchased);
        ShowPrice(_purchasePremiumButton);
    }

    private void ShowPrice(Button button)
    {
        // With the pass bought or none on offer, the button keeps the price it had.
        if (!BattlePassModel.IsPremiumPurchased && BattlePassModel.Pass is { } pass)
            button.Get<PriceTag>()!.Show(pass);
    }

    /// <summary>To the first one that waits, or else to where the player stands.</summary>
    private void ScrollToRewrad()
    {
        int playersStep = BattlePassModel.GetCurrentStepIndex();
        // At step 4 with nothing to collect this is row 5, the one that offers the skip, or the
        // last row if the roadmap ends sooner. Without rows nothing scrolls.
        if ((_stepItems.Find(row => row.CanCollectAnyRewrad) ?? _stepItems.FindLast(row => row.StepIndex <= playersStep + 1)) is { } shown)
            _scroll.ScrollTo((RectTransform)shown.Transform);
    }

    // ---- taps

    private void OnRewardTryCollect(TleBattlePassStepReward cell)
    {
        // The model is not asked to take this one; the player is shown the way to the pass
        // instead.
        if (cell.Info.Type == BattlePassType.Premium && !BattlePassModel.IsPremiumPurchased)
        {
            ShowTip(cell);
            return;
        }
        HideTooltip();
        BattlePassModel.TakeReward(cell.Info.Step, cell.Info.Type, cell.RewardOrigin, ComeBack);
    }

    /// <summary>A suitcase or cards have had the screen.</summary>
    private void ComeBack()
    {
        // Reopens only while the festival runs, and not if the window is still open or already
        // queued, which would show it twice.
        if (BattlePassModel.Status == TleStatus.Event && !WindowsModel.IsWindowOpenedOrInQueue<TleBattlePassWindow>(WindowLayers.Gameplay))
            OpenWindowAfterAllClosedSignal.Dispatch(TleBattlePassWindow.RequestAtOnce(TleBattlePassWindow.TleSections.Progression));
    }

    private void PurchasePremium(AnalyticsHelper.TleButtonType button)
    {
        // With the pass already bought no popup opens, but the tap is still reported.
        if (!BattlePassModel.IsPremiumPurchased)
            Open(typeof(TlePurchasePremiumPopup));
        AnalyticsModel.TleButtonClick(button);
    }

    private void OnTrySkipStep()
    {
        Open(typeof(TleSkipStepPopup));
        AnalyticsModel.TleButtonClick(tle_progress_via_gems_clicked);
    }

    private void Open(Type popup)
    {
        HideTooltip();
        OpenWindowSignal.Dispatch(new() { Type = popup, QueueOptions = QueueOptions.Queued });
    }

    // ---- the hint

    private void ShowTip(TleBattlePassStepReward cell)
    {
        _tooltipTween?.Kill();
        _tooltip.Object.IsActive = true;
        ShowPrice(_purchasePremiumTooltipButton);
        _tooltipStartScrollPos = _scroll.VerticalPosition;
        // Full size while it is measured and placed, since HeightOf goes through the world and
        // would be misled by a scale left from an earlier animation. Zero comes after that, as the
        // start of the growth.
        _tooltip.LocalScale = Vector3.One;
        // On the reward, but whole: the list cuts off what stands at its edge.
        var list = (RectTransform)_scroll.Transform;
        // Clamps the hint's centre around the list's. For a list 1000 high and a hint of 300, room
        // is 350 - 36 = 314; with the list's centre at -500 the hint stays between -814 and -186,
        // so a reward at -100 gets it at -186.
        float room = Math.Max(0, list.Size.Y - _tooltip.Size.Y) / 2 - TipMargin,
            wanted = Math.Max(HeightOf(list) - room, Math.Min(HeightOf(cell.RewardOrigin), HeightOf(list) + room));
        // Moves by the difference between two measured heights, so the hint's anchors need not be
        // known.
        _tooltip.AnchoredPosition += new Vector2(0, wanted - HeightOf(_tooltip));
        _tooltip.LocalScale = Vector3.Zero;
        _tooltipTween = _tooltip.ScaleTo(1, 0.15f).With(Ease.OutSine).Unscaled();
    }

    /// <summary>
    /// The centre of a thing in the content's own space, where things with different parents can be
    /// compared.
    /// </summary>
    private float HeightOf(RectTransform thing) => _viewContent.ToLocal(thing.ToWorld(new(thing.Rect.Center, 0))).Y;

    private void HideTooltip()
    {
        if (!_tooltip.Object.IsActive)
            return;
        // Stops a hint that is still growing, so that two animations do not pull at its scale.
        _tooltipTween?.Kill();
        _tooltipStartScrollPos = float.NaN; // it is leaving: further scrolling does not begin that anew
        _tooltipTween = new Sequence(this)
            .Append(_tooltip.ScaleTo(0, 0.075f).With(Ease.OutCubic))
            .Call(() => _tooltip.Object.IsActive = false)
            .Unscaled();
    }

    private void CheckTip(Vector2 position)
    {
        // Small jitter is let through: a hint opened at 0.50 stays at 0.505 and leaves at 0.52. A
        // comparison with NaN is false, so a leaving hint ignores the scroll.
        if (Math.Abs(position.Y - _tooltipStartScrollPos) > 0.01f)
            HideTooltip();
    }
}
