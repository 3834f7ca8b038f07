/*
 * Shows the current offer, and pays it after a video or, when ads have been bought off, on a plain
 * tap. OnEnable copies the model's offer and fills the window from it. Watch and
 * CollectWithoutVideo both end in the private Collect, which lets the model pay, then starts the
 * effects and hides the popup. Declining and OnDisable go through SendHome, which ends the offer
 * in the model. VipSample sets up a guest and his offer for this window without the usual draw.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;
using static AnalyticsHelper;
using static eUIEffectType;

public sealed class VipPassengerPopupOption : WindowOptions
{
    /// <summary>What the player has tapped.</summary>
    public RVProposal RvProposal;
}

/// <summary>The famous guest's gift. Every way out of it sends him home.</summary>
[AnalyticsScreen(ScreenType.vip_passenger)]
public sealed class VipPassengerPopup : BaseAnimatedOptionsWindow<VipPassengerPopupOption>, IObserver<PlayerMoneyModel>
{
    private const eAdsPlaceholderType Placement = eAdsPlaceholderType.VipPassenger;

    [Authored]
    private Label _reward,
        _instructions,
        _warning;

    [Authored]
    private Image _rewardIcon,
        _icon;

    [Authored]
    private VipPassengerButtonsState _vipPassengerButtonsState;

    [Authored]
    private RectTransform _moneyEffectTransform;

    [Authored]
    private Button _declineButton;

    private VipOffer _offer = new(CurrencyType.Soft, 0);
    /// <summary>
    /// Together they decide on the refusal report in OnDisable: something was proposed, and the
    /// player neither tapped to watch nor collected.
    /// </summary>
    private bool _getVIPClick,
        _isProposeRewardedVideo;

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHudEffectSignal { get; set; }

    [Inject]
    public ShowUIEffectByTypeSignal ShowUiEffectByTypeSignal { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    public static OpenWindowRequest Request(RVProposal proposal) =>
        new()
        {
            Type = typeof(VipPassengerPopup),
            WindowOptions = new VipPassengerPopupOption { RvProposal = proposal },
            QueueOptions = QueueOptions.Force,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        (_offer, _getVIPClick) = (VipPassengerModel.Offer, false);
        _reward.Text = VipPassengerModel.OfferAmount.ToIdleFormat(2, 1);
        _rewardIcon.Picture = ConfigsHolderModel.GetCurrencyConfig()[_offer.Currency].Icon;
        if (VipPassengerModel.GetWindowArt() == "")
            _icon.Picture = VipPassengerModel.GetWindowSprite();
        Hear(_declineButton.Clicked, DeclineVipAndHide);
        // Comes after _offer is set, as OnObjectChanged reads its currency and amount.
        this.Observe(PlayerMoneyModel);
        Propose();
    }

    /// <summary>The airplanes earn on, and the safe fills.</summary>
    public void OnObjectChanged(PlayerMoneyModel model)
    {
        // The safe limits cash alone: a full one blocks the button for dollars and leaves gems and
        // tokens open.
        bool isCash = _offer.Currency == CurrencyType.Soft;
        _warning.Text = isCash ? DepositModel.WarningFor(_offer.Amount) : "";
        _vipPassengerButtonsState.SetWatchButton(!isCash || !DepositModel.IsSafeDepositFull());
    }

    private void Propose()
    {
        bool isFree = AdvertisingModel.NoAdsPurchased;
        _instructions.Text = LocalizationModel.GetLocale(
            isFree ? "RVPlacements/UIKEY_VIP_POPUP_BUTTON_NOADS_DESCRIPTION" : "RVPlacements/UIKEY_VIP_POPUP_BUTTON_DESCRIPTION"
        );
        if (isFree)
            _vipPassengerButtonsState.ActivateCollectButton();
        // When free, OfferVideo is not called and the offer counts as proposed; otherwise its
        // answer decides whether a proposal, and later a refusal, is reported.
        _isProposeRewardedVideo = isFree || _vipPassengerButtonsState.OfferVideo();
        if (_isProposeRewardedVideo)
            AnalyticsModel.ProposeRewardedVideo(Placement, TypedOptions?.RvProposal ?? default, _offer.RewardType);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // After a decline this is the second call; the model finds the offer ended and leaves the
        // cooldown alone.
        SendHome();
        if (_isProposeRewardedVideo && !_getVIPClick)
            AnalyticsModel.RefuseRewardedVideo(Placement, _offer.RewardType);
    }

    public void Watch()
    {
        _getVIPClick = true;
        // The callback gets this local, because _offer may belong to a later guest by the time the
        // video ends.
        var offer = _offer;
        if (!offer.IsPaid && !AdvertisingModel.IsAdvertisingActive && AdvertisingModel.IsRewardedVideoReady())
            AdvertisingModel.ShowRewardedVideo(new(Placement, rvId => Collect(offer, rvId)));
    }

    public void CollectWithoutVideo() => Collect(_offer, "");

    /// <summary>The end of a video may be told when the popup has gone.</summary>
    private void Collect(VipOffer offer, string rvId)
    {
        if (VipPassengerModel.Collect(offer, rvId) is not { } paid)
            return;
        // For a popup that is closed or shows another offer the effects get no starting point, and
        // it is not hidden.
        bool isShown = Object.IsActive && offer == _offer;
        ShowEffects(offer.Currency, paid, isShown ? _moneyEffectTransform : null);
        if (!isShown)
            return;
        // CollectWithoutVideo does not pass through Watch, so the mark is needed here to keep
        // OnDisable from reporting a refusal.
        _getVIPClick = true;
        Hide();
    }

    private void ShowEffects(CurrencyType currency, double paid, RectTransform? start)
    {
        var (burst, value, flight) = currency switch
        {
            CurrencyType.Hard => (GemExplosion, GemValueInfo, FlyingRowGems),
            CurrencyType.Token => (TokenExplosion, TokenValueInfo, FlyingRowTokens),
            _ => (MoneyExplosion, MoneyValueInfo, FlyingDollar),
        };
        SoundServicesModel.PlaySound(Sounds.ClaimEarnings);
        ShowUiEffectByTypeSignal.Dispatch(new(burst));
        ShowUiEffectByTypeSignal.Dispatch(new(value, UniqueValue: paid));
        // The model paid without notifying, so this callback brings the HUD's number up to date.
        // It holds the money model and not the popup, which may be closed by then.
        var money = PlayerMoneyModel;
        FlyToPlayerHudEffectSignal.Dispatch(new(flight, start, 0, null, () => money.UpdateHUDValue(currency, true)));
    }

    private void DeclineVipAndHide()
    {
        SendHome();
        Hide();
    }

    /// <summary>Only its own guest: the next one may be on his way by the time it has closed.</summary>
    private void SendHome()
    {
        // Compares by reference: two offers of the same currency and amount are still different
        // guests.
        if (_offer != VipPassengerModel.Offer)
            return;
        VipPassengerModel.OnVipPassengerCycleEnd();
        // Forced, because the popup may still count as open and would otherwise keep the offer
        // running.
        VipPassengerModel.OnVipPassengerActionFinished(force: true);
    }
}

/// <summary>A guest who has got out, with that gift.</summary>
public sealed class VipSample : StagedSample
{
    public CurrencyType Currency;
    public int Amount;
    public bool NoAds;

    public override WindowOptions Stage()
    {
        Get<AdvertisingModel>().NoAdsPurchased = NoAds;
        // Invite has to come first: OnVipPassengerActionStarted returns unless a guest is
        // expected.
        Get<VipPassengerModel>().Invite(new(Currency, Amount));
        Get<VipPassengerModel>().OnVipPassengerActionStarted();
        return new VipPassengerPopupOption();
    }
}
