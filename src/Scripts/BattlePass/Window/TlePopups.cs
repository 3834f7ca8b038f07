/*
 * Holds the popups around a festival: its announcement, its aftermath, the purchase of the pass
 * and the skipping of a step. ATlePopup gives them a shared life: each opening listens for a
 * change of state, which hides the popup, and whatever is handed to AtEnd is undone or reported
 * when the opening is over. A subclass calls base.OnEnable first and then fills its own content.
 * Buttons hide the popup before they start the purchase, the claim or the skip.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

/// <summary>A popup that belongs to one state of the festival, and goes with it.</summary>
public abstract class ATlePopup : BaseAnimatedWindow
{
    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>What is reported when it has closed.</summary>
    protected PopupResultEvent Result { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        Hear(BattlePassModel.OnTleStateChanged, Hide);
        // Set anew at each opening, so an accept from the last one does not linger. A button that
        // means yes overwrites it.
        Result = PopupResultEvent.close;
    }

    /// <summary>
    /// Result is read when the popup closes, not when this is called, so a tap made in between
    /// still counts.
    /// </summary>
    protected void ReportClosing(ReportedPopup popup) => AtEnd(() => popup.Close(Result));

    /// <summary>In cells that last for this opening.</summary>
    protected void ShowRewards(IEnumerable<StepRewardInfo> rewards, RectTransform holder)
    {
        // Each cell's removal is booked as it is made, so the next opening starts with an empty
        // holder.
        foreach (var reward in rewards)
            AtEnd(TleBattlePassStepReward.Create(reward, holder).Object.Destroy);
    }
}

/// <summary>Says which festival is coming, and when.</summary>
[AnalyticsScreen(ScreenType.pre_tle_popup)]
public sealed class TlePreEventPopup : ATlePopup
{
    protected override void OnEnable()
    {
        base.OnEnable();
        // The time reported is what is left until the festival begins.
        ReportClosing(
            AnalyticsModel.OpenTlePopup(
                ScreenType.pre_tle_popup,
                PopupTrigerEvent.tle_pre_event,
                BattlePassModel.Status,
                BattlePassModel.GetTimeUntil(TleStatus.Event)
            )
        );
    }
}

/// <summary>After the festival: what the player has reached and not taken, or a goodbye.</summary>
[AnalyticsScreen(ScreenType.post_tle_popup)]
public sealed class TlePostEventPopup : ATlePopup
{
    /// <summary>Of the list, which scrolls when it has more rows.</summary>
    private const float Columns = 3,
        MostRows = 3.5f,
        RowHeight = 138,
        Padding = 16;

    [Authored]
    private RectTransform _rewardsSection,
        _rewardHolder;

    [Authored]
    private LayoutElement _list;

    [Authored]
    private SceneObject _noRwardsSection;

    [Authored]
    private Button _claimButton;

    [Inject]
    public CollectPostTleRewardsSignal CollectPostTleRewardsSignal { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        // A player without points gets an empty list, and so the goodbye, without the model being
        // asked for rewards. Otherwise they are grouped by type.
        List<StepRewardInfo> left =
            BattlePassModel.GetPoints() > 0 ? [.. BattlePassModel.GetRewardsToTake().OrderBy(reward => reward.Type)] : [];
        (_rewardsSection.Object.IsActive, _noRwardsSection.IsActive) = (left.Count > 0, left.Count == 0);
        ShowRewards(left, _rewardHolder);
        // Seven rewards fill 3 rows, so 3 * 138 + 16 = 430. Twelve need 4 rows but are held at
        // 3.5, which gives 499 and leaves half a row in sight as a sign to scroll. Columns is a
        // float so that 7 / 3 is not cut to 2 before rounding up.
        _list.PreferredHeight = Math.Min(MathF.Ceiling(left.Count / Columns), MostRows) * RowHeight + Padding;
        // The claim gets the very list that was shown, not a fresh query.
        Hear(_claimButton.Clicked, () => OnClaimReward(left));
        ReportClosing(
            AnalyticsModel.OpenTlePopup(
                ScreenType.post_tle_popup,
                PopupTrigerEvent.tle_post_event,
                BattlePassModel.Status,
                TimeSpan.FromSeconds(-1)
            )
        );
    }

    private void OnClaimReward(List<StepRewardInfo> rewards)
    {
        // Set before Hide, as the closing report reads it.
        Result = PopupResultEvent.accept;
        Hide();
        CollectPostTleRewardsSignal.Dispatch(new(rewards, _rewardsSection));
    }
}

/// <summary>The best that the pass brings, and its price.</summary>
[AnalyticsScreen(ScreenType.tle_purchase_popup)]
public sealed class TlePurchasePremiumPopup : ATlePopup
{
    [Authored]
    private Button _purchaseButton;

    [Authored]
    private List<BattlePassRewardView> _rewardViewTemplate;

    [Authored]
    private SceneObject _discountLabelPanel;

    [Authored]
    private Label _multiValueText;

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        BattlePassRewardView.ShowPreview(_rewardViewTemplate, BattlePassModel.RewardPremiumPreview);
        // Without a pass to price, the multiple is 1. The discount panel shows only above that, so
        // the player sees "x3" but not "x1".
        int times = BattlePassModel.Pass is { } pass ? _purchaseButton.Get<PriceTag>()!.Show(pass) : 1;
        (_discountLabelPanel.IsActive, _multiValueText.Text) = (times > 1, $"x{times}");
        Hear(_purchaseButton.Clicked, OnPurchase);
        // The state of the missions goes into the report, to tell how far the player was when the
        // offer appeared.
        var goals = EventMissionsModel.GetMissionsStatus();
        var reported = AnalyticsModel.OpenPopup(
            ScreenType.tle_purchase_popup,
            PopupTrigerEvent.tle_progression,
            $"nb_mission_finished:{goals.MissionsFinished}, nb_mission_wip:{goals.MissionsInprogress}, mission_in_progress: {goals.TopActiveMissionID}"
        );
        ReportClosing(reported);
    }

    private void OnPurchase()
    {
        // Accept means that the button was tapped; how the purchase ends is not known at this
        // point.
        Result = PopupResultEvent.accept;
        Hide();
        ShopManager.Buy(BattlePassModel.BattlePasID);
    }
}

/// <summary>Offers points for gems, and shows what the next step holds.</summary>
[AnalyticsScreen(ScreenType.post_skipstep_popup)]
public sealed class TleSkipStepPopup : ATlePopup
{
    [Authored]
    private Label _nextStepIndex,
        _gain;

    [Authored]
    private RectTransform _rewardsHolder;

    [Authored]
    private UIElementCustomButtonPrice _purchaseButton;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        // The step on offer is the one after the player's: at step 4 the popup names 5 and shows
        // the rewards of 5. The gain is in points, as set by the skip's config.
        var (next, skip) = (BattlePassModel.GetCurrentStepIndex() + 1, BattlePassModel.Skip);
        (_nextStepIndex.Text, _gain.Text) = ($"{next}", LocalizationModel.GetLocale("Event/SKIP_TEXT", skip.Points));
        ShowRewards(BattlePassModel.GetRewardsOf(next), _rewardsHolder);
        _purchaseButton
            .SetCurrencyImage(ConfigsHolderModel.GetCurrencyConfig()[skip.Currency].LightIcon)
            .SetPrice(skip.Currency, skip.CostAmount)
            .SetCallback(OnPurchase);
    }

    private void OnPurchase()
    {
        // The button can still be tapped while the popup is on its way out, and without this a
        // second tap would pay for another skip.
        if (IsHideActive)
            return;
        Hide();
        BattlePassModel.TrySkipStep();
    }
}
