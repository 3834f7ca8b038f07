/*
 * Fills the preview popup for tokens, cash, materials and builders. Each class names the event to
 * report and writes its amounts in Show, which the base calls on opening. Cash works its amount
 * out again while it is open, and materials play an animation after payment before they hide.
 * Builders activate the button that fits how the offer can be had and report rewarded videos as
 * proposed or refused.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using static AnalyticsHelper;

[AnalyticsScreen(ScreenType.tokenPreviewPopUp)]
public sealed class TokenPreviewPopUp : BasePreviewPopup
{
    [Authored]
    private Label _amountText;

    protected override PopupTrigerEvent? Trigger => PopupTrigerEvent.token_purchase_confirmation_dialog;

    /// <summary>
    /// Only the first reward is shown. Without one the text is a bare x.
    /// </summary>
    protected override void Show(APurchase purchase) => _amountText.Text = $"x{purchase.Rewards.FirstOrDefault()?.Amount}";
}

/// <summary>The amount follows the income, as the payment will.</summary>
[AnalyticsScreen(ScreenType.cashPreviewPopUp)]
public sealed class CashPreviewPopUp : BasePreviewPopup
{
    [Authored]
    private Label _amountText;

    [Authored]
    private Caption _time,
        _info;

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    protected override PopupTrigerEvent? Trigger => PopupTrigerEvent.cash_purchase_confirmation_dialog;

    protected override void Show(APurchase purchase)
    {
        // The first reward's minutes serve both the time shown and the amount; without a reward
        // they are 0. They stay fixed while the popup is open, and only the income behind the
        // amount changes.
        int minutes = purchase.Rewards.FirstOrDefault()?.RentalTime ?? 0;
        _time.Text = InstantCashModel.GetLocalizedTime(minutes);
        // Uses the text just written to _time, so the two lines cannot change places.
        _info.Text = LocalizationModel.GetLocale("Shop/UIKEY_SHOP_CASH_INFO", _time.Text);
        Hear(IncomeModel.OnTotalIncomeChanged, _ => ShowAmount());
        ShowAmount();

        void ShowAmount() => _amountText.Text = InstantCashModel.GetInstantCashForCurrentIncome(minutes).ToIdleFormat(2, 1);
    }
}

/// <summary>Once they are paid, the goods fly into their crate before the popup closes.</summary>
[AnalyticsScreen(ScreenType.materialsPreviewPopUp)]
public sealed class MaterialsPreviewPopUp : BasePreviewPopup
{
    /// <summary>
    /// In seconds. Pause is waited before the effects are sent and is also their own delay; with
    /// FlightTime after it, the popup hides about 1.6 seconds after payment.
    /// </summary>
    private const float Pause = 0.1f,
        FlightTime = 1.5f;

    [Authored]
    private Caption[] _bonus;

    /// <summary>
    /// A material without an entry here is shown and sold as usual, but nothing flies for it.
    /// </summary>
    [Authored]
    private Dictionary<eWarehouseResourceType, eUIEffectType> _effects;

    [Authored]
    private SceneObject _blockScreen;

    /// <summary>
    /// Kept by Show for StoreGoods, which runs only after payment.
    /// </summary>
    private List<RewardRemoteData> _goods = [];

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public ParticlesFlyingEffectSignal ParticlesFlyingEffectSignal { get; set; }

    protected override PopupTrigerEvent? Trigger => PopupTrigerEvent.materials_purchase_confirmation_dialog;

    protected override void Show(APurchase purchase)
    {
        (_goods, _blockScreen.IsActive) = (purchase.Rewards, false);
        // Punch scales the icon, and a popup closed halfway through would otherwise open with it
        // enlarged.
        ConfirmIcon.Transform.LocalScale = Vector3.One;
        foreach (var (i, line) in _bonus.Index())
        {
            // With three lines and two goods, the third line is switched off. Goods beyond the
            // last line are not shown.
            line.Object.IsActive = i < _goods.Count;
            if (i < _goods.Count)
                (line.Text, line.Icon) = (
                    $"{_goods[i].Amount}",
                    WarehouseModel.GetResourceIconNoShadow(_goods[i].MaterialsType ?? default)
                );
        }
    }

    /// <summary>
    /// Takes the place of the immediate Hide in the base; StoreGoods hides the popup at its end.
    /// </summary>
    protected override void OnBought() => Run(StoreGoods());

    private IEnumerator<Wait> StoreGoods()
    {
        // Stays active until the next Show clears it, so it covers the whole flight.
        _blockScreen.IsActive = true;
        yield return Wait.RealSeconds(Pause);
        // Zip stops at the shorter list, so lines without goods send nothing. Only the first line
        // carries Punch, which makes the icon bounce once and not once per material.
        foreach (var (line, reward) in _bonus.Zip(_goods))
            if (_effects.TryGetValue(reward.MaterialsType ?? default, out var effect))
                ParticlesFlyingEffectSignal.Dispatch(
                    new()
                    {
                        Type = effect,
                        StartTransform = line.Transform,
                        FinishTransform = ConfirmIcon.Transform,
                        ParticlesCount = 2,
                        Delay = Pause,
                        AmplitudeValue = 50,
                        OnComplete = line == _bonus[0] ? Punch : null,
                    }
                );
        yield return Wait.RealSeconds(FlightTime);
        Hide();
    }

    private void Punch()
    {
        // The effect calls this when it completes, and the popup may be gone or off by then.
        if (this.Alive() is { IsOn: true })
            new Sequence(this).Append(ConfirmIcon.Transform.ScaleTo(1.2f, 0.1f)).Append(ConfirmIcon.Transform.ScaleTo(1, 0.1f));
    }
}

/// <summary>
/// Decides which button a builder's preview shows. AvailabilityOf does not return Unknown; it is
/// what the field holds before the first Show.
/// </summary>
public enum eBuilderAvailability
{
    Unknown,
    Free,
    Paid,
    Rewarded,
}

[AnalyticsScreen(ScreenType.builders_preview)]
public sealed class BuilderPreviewPopUp : BasePreviewPopup
{
    private const string RewardType = "builder";

    [Authored]
    private Dictionary<eBuilderAvailability, SceneObject> _buttons;

    [Authored]
    private Label _amountText,
        _description;

    private eBuilderAvailability _availability;

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    protected override PopupTrigerEvent? Trigger => PopupTrigerEvent.builder_purchase_confirmation_dialog;

    /// <summary>Receivers know it under another name than its screen.</summary>
    protected override ScreenType ReportedName => ScreenType.builderPreviewPopUp;

    /// <summary>
    /// The order matters: a free offer is free whatever its RVCost. Below 1 the builder has to be
    /// paid for; from 1 up it takes videos, unless the player has bought the removal of ads. So a
    /// cost of 2 gives Rewarded, or Free after that purchase.
    /// </summary>
    public static eBuilderAvailability AvailabilityOf(BuilderPurchase offer, AdvertisingModel videos) =>
        offer.IsFree ? eBuilderAvailability.Free
        : offer.BuilderInfo.RVCost < 1 ? eBuilderAvailability.Paid
        : videos.NoAdsPurchased ? eBuilderAvailability.Free
        : eBuilderAvailability.Rewarded;

    protected override void Show(APurchase purchase)
    {
        if (purchase is not BuilderPurchase offer)
            return;
        (_amountText.Text, _description.Text) = (UIShopBuilderSlot.TermOf(offer.BuilderInfo, " "), offer.Description);
        _availability = AvailabilityOf(offer, AdvertisingModel);
        // Buttons under other keys are switched off, so none remains from an earlier opening.
        foreach (var (availability, button) in _buttons)
            button.IsActive = availability == _availability;
        if (offer.BuilderInfo.RVCost > 0)
            AnalyticsModel.ProposeRewardedVideo(eAdsPlaceholderType.RvBuilder, RVProposal.builders_shop, RewardType);
    }

    protected override void OnDisable()
    {
        // Closing without a click on the button counts as refusing the video. IsClaimed still
        // speaks of this opening, as only OnEnable clears it.
        if (_availability == eBuilderAvailability.Rewarded && !IsClaimed)
            AnalyticsModel.RefuseRewardedVideo(eAdsPlaceholderType.RvBuilder, RewardType);
        base.OnDisable();
    }
}
