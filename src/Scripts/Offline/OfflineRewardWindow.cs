/*
 * Shows the sum kept in OfflineProgressModel and turns the player's choice into a call on
 * OfflinePayout. OnEnable clears the flags, fills the labels through SetWindow and pauses the
 * game; the video button then follows NetworkModel and AdvertisingModel, whose answers may come
 * later. The choices go through Decide, which settles, saves and hides, while the way to the safe
 * hides undecided. OnDisable resumes the game and puts off a sum that nobody decided on.
 * OfflineRewardSample sets up money and progress for a staged showing.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Greets the player with what the absence has brought or cost, and offers a video for more. The game waits.</summary>
[AnalyticsScreen(ScreenType.offline_reward)]
public sealed class OfflineRewardWindow : BaseAnimatedWindow
{
    private const string Terms = "OfflineReward/",
        Reward = Terms + "UIKEY_OFFLINE_REWARD_";

    [Authored]
    private Label _earningValue,
        _incomeDescriptionText,
        _offlineTitleText,
        _offerText,
        _vaultTitleStatusText,
        _depositSliderText,
        _safeDepositDescriptionText,
        _buttonText,
        _continueText;

    [Authored]
    private Button _adsButton;

    [Authored]
    private SceneObject _noInternetConnectionButton,
        _adNotAvailableButton,
        _buttonAdIcon,
        _incomeInfoPanel,
        _incomeInfoWarningPanel,
        _vaultIsFullBlock,
        _vaultButtonBlock,
        _fullDepositSlider,
        _warningImage,
        _largestSafeInfo,
        _notNow;

    [Authored]
    private Slider _depositSlider;

    [Authored]
    private Transform _moneyEffectTransform;

    [Authored]
    private Color _earningValueWhiteColor,
        _earningValueRedColor;

    /// <summary>
    /// They hold for one opening: the video button was clicked, the offer was reported, a choice
    /// was made.
    /// </summary>
    private bool _onClickADSButton,
        _isProposeRewardedVideo,
        _isDecided;

    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public OfflinePayout OfflinePayout { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public RedirectToDepositSignal RedirectToDepositSignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    [Inject]
    public ShowUIEffectByTypeSignal ShowUIEffectByTypeSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>Never: merely closed, it would keep the money until the next start.</summary>
    public override bool IsClosable { get; set; }

    private static eAdsPlaceholderType Placement => eAdsPlaceholderType.OfflineEarningsMultiplier;

    private static string RewardType => nameof(eAdsReward.cash_multiplier);

    public static OpenWindowRequest Request() =>
        new()
        {
            Type = typeof(OfflineRewardWindow),
            QueueOptions = QueueOptions.Queued,
            AnimationOptions = AnimationOptions.Instant,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        // Cleared before SetWindow, which can set _isProposeRewardedVideo again at once when ads
        // are bought off. IsUnseen falls here too, since the sum now comes on screen.
        _onClickADSButton = _isProposeRewardedVideo = _isDecided = OfflineProgressModel.IsUnseen = false;
        AnalyticsModel.ReadyRewardedVideo(Placement, RewardType);
        SetWindow(OfflineProgressModel.LastOfflineEarning, PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft));
        GameSettingsModel.PauseGame(true, this);
        SoundServicesModel.PlaySound(Sounds.SpecialUI);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        GameSettingsModel.PauseGame(false, this);
        // A way out that did not pass Decide leaves the sum waiting. A refusal is reported if a
        // video was offered and its button not clicked.
        if (!_isDecided)
            OfflinePayout.PutOff();
        if (_isProposeRewardedVideo && !_onClickADSButton)
            AnalyticsModel.RefuseRewardedVideo(Placement, RewardType);
    }

    // ---- what it shows

    private void SetWindow(long earning, double balance)
    {
        // With nothing earned the window shows the free offer instead, while the tests below still
        // use the 0.
        long amount = earning == 0 ? OfflinePayout.FreeOffer : earning;
        // A loss of 150 on a balance of 100 is not affordable. A loss never counts as full, since
        // paying makes room. With a limit of 1000, a balance of 900 and a gain of 100 count as
        // filled. && binds before ||, so the free offer is filled in a full safe and nowhere else.
        bool isAffordable = balance + earning >= 0,
            isFull = earning >= 0 && DepositModel.IsSafeDepositFull(),
            isFilled = isFull || earning > 0 && balance + earning >= DepositModel.GetSoftCurrencyLimit(); // a video brings no more
        // The last two are endings of text keys, for the video button and the plain one. Whether a
        // loss is affordable changes its description alone.
        var (sign, description, video, plain) = earning switch
        {
            > 0 => ("+", "BASE", "GETX2", isFull ? "LATER" : "COLLECT"),
            0 => ("$", "CASE_3", "ACCEPT", "LATER"),
            _ => ("", isAffordable ? "CASE_2" : "CASE_1", "AVOID", "PAY"),
        };
        (_earningValue.Text, _earningValue.Color) = (
            sign + amount.ToIdleFormat(2, 1),
            earning < 0 ? _earningValueRedColor : _earningValueWhiteColor
        );
        _offerText.Object.IsActive = earning == 0;
        _offlineTitleText.Text = LimitText(GameScheduleModel.BaseOfflineTime);
        _incomeDescriptionText.Text = LocalizationModel.GetLocale($"{Reward}DESCRIPTION_{description}");
        _safeDepositDescriptionText.Text = LocalizationModel.GetLocale(
            Reward + (earning > 0 ? "REGULAR_DESCRIPTION" : "DEPOSIT_DESCRIPTION_BASE")
        );
        (_buttonText.Text, _continueText.Text) = (
            LocalizationModel.GetLocale($"{Reward}{video}_BUTTON"),
            LocalizationModel.GetLocale(Terms + plain)
        );
        SetSafe(balance, amount, isFull);
        // A gain is tested at twice its size, as a video would pay it: 300 is checked as 600, a
        // loss or the free offer as it stands.
        SetWarning(isFull, DepositModel.WarningFor(earning > 0 ? OfflineProgressModel.GetDoubleOfflineEarning() : amount));
        // Tests the single sum, unlike the line above: the button appears when the sum was put off
        // before, the safe is not full and even the plain sum still draws a warning.
        _notNow.IsActive = OfflineProgressModel.IsPutOff && !isFull && DepositModel.WarningFor(earning) != "";
        (_buttonAdIcon.IsActive, _adsButton.Interactable) = (!AdvertisingModel.NoAdsPurchased, !isFilled);
        // A filled safe shows the video button, but dead. Otherwise null hides all three until
        // CheckShowAdsButton picks one, and for a sum the balance cannot bear they stay hidden.
        ShowButton(isFilled ? _adsButton.Object : null);
        if (isAffordable && !isFilled)
            CheckShowAdsButton();
    }

    /// <summary>
    /// 120 reads as 2 hours, 90 as minutes, and 60 as minutes too, since the test is above 60.
    /// </summary>
    private static string LimitText(int minutes) =>
        minutes > 60 && minutes % 60 == 0
            ? LocalizationModel.GetLocale(Terms + "TIME_LIMIT_HOURS", minutes / 60)
            : LocalizationModel.GetLocale(Terms + "UIKEY_OFFLINE_TIME_LIMIT_INFO", minutes);

    private void SetSafe(double balance, long amount, bool isFull)
    {
        // Shares of the limit: with 1000, a balance of 250 gives 0.25 and an amount of 1500 is
        // held at 1. A loss shows no coming part.
        double limit = DepositModel.GetSoftCurrencyLimit();
        (_depositSlider.Value, _depositSlider.Coming) = ((float)(balance / limit), (float)Math.Clamp(amount / limit, 0, 1));
        _depositSliderText.Text = $"{balance.ToIdleFormat(2, 1)}/{limit.ToIdleFormat(2, 1)}";
        _fullDepositSlider.IsActive = isFull;
    }

    /// <param name="warning">About the most that the window can bring.</param>
    private void SetWarning(bool isFull, string warning)
    {
        bool canGrow = !DepositModel.GetDepositData().IsMaxRank;
        _vaultTitleStatusText.Text = isFull ? LocalizationModel.GetLocale(Terms + "FULL_TITLE") : warning;
        _vaultIsFullBlock.IsActive = _warningImage.IsActive = warning != "";
        _vaultButtonBlock.IsActive = _incomeInfoWarningPanel.IsActive = isFull && canGrow;
        _largestSafeInfo.IsActive = isFull && !canGrow;
        _incomeInfoPanel.IsActive = !isFull;
    }

    /// <summary>
    /// Whoever bought off the ads needs no connection, so the offer stands at once; for others
    /// FollowVideos gets the answer.
    /// </summary>
    private void CheckShowAdsButton()
    {
        if (AdvertisingModel.NoAdsPurchased)
            RewardedVideoStatusChanged(true);
        else
            NetworkModel.CheckInternetConnection(FollowVideos);
    }

    private void FollowVideos(bool isConnected)
    {
        // The answer may come after the window has closed, and subscribing then would leave a
        // handler on a hidden window.
        if (!IsOn)
            return;
        if (!isConnected)
        {
            ShowButton(_noInternetConnectionButton);
            return;
        }
        AdvertisingModel.RewardedVideoStatusChanged.Remove(RewardedVideoStatusChanged); // an earlier opening's answer may have come late
        Hear(AdvertisingModel.RewardedVideoStatusChanged, RewardedVideoStatusChanged);
        // Asked once by hand, so that the right button shows before any change is signalled.
        RewardedVideoStatusChanged(AdvertisingModel.IsRewardedVideoReady());
    }

    private void RewardedVideoStatusChanged(bool available)
    {
        ShowButton(available ? _adsButton.Object : _adNotAvailableButton);
        // Availability may come and go, but the proposal is reported once per opening.
        if (!available || _isProposeRewardedVideo)
            return;
        _isProposeRewardedVideo = true;
        AnalyticsModel.ProposeRewardedVideo(Placement, AnalyticsHelper.RVProposal.forced, RewardType);
    }

    private void ShowButton(SceneObject? shown)
    {
        foreach (var button in (SceneObject[])[_adsButton.Object, _adNotAvailableButton, _noInternetConnectionButton])
            button.IsActive = button == shown;
    }

    // ---- what the player chooses

    public void OnClickADSButton()
    {
        // Set before Decide hides the window, because OnDisable takes a missing click for a
        // refusal.
        _onClickADSButton = true;
        // Kept from before the video, so that the callback hands over the sum the player saw, even
        // if the model changes meanwhile.
        long seen = OfflineProgressModel.LastOfflineEarning;
        if (AdvertisingModel.NoAdsPurchased)
            Decide(OfflinePayout.AcceptAfterVideo);
        else if (AdvertisingModel.IsRewardedVideoReady())
            AdvertisingModel.ShowRewardedVideo(new(Placement, _ => Decide(() => OfflinePayout.AcceptAfterVideo(seen))));
    }

    public void OnClickContinueButton() => Decide(OfflinePayout.Accept);

    /// <summary>Without a click on one of the buttons nothing is given up: a sum that does not fit waits for room.</summary>
    public override void GoBack()
    {
        if (DepositModel.WarningFor(OfflineProgressModel.LastOfflineEarning) != "")
            OnClickNotNowButton();
        else
            OnClickContinueButton();
    }

    public void OnClickNotNowButton() => Decide(OfflinePayout.PutOff);

    /// <summary>
    /// Does not pass Decide, so OnDisable puts the sum off and it still waits after the visit to
    /// the safe.
    /// </summary>
    public void OnClickGoToVaultButton()
    {
        Hide();
        RedirectToDepositSignal.Dispatch();
    }

    /// <summary>Once: with the sum gone, a second video would bring the free offer.</summary>
    private void Decide(Func<double> settle)
    {
        if (_isDecided)
            return;
        // Set before settling, so that a second call during the payment stops above. Saving
        // follows the settlement, so the save holds its outcome.
        _isDecided = true;
        if (settle() is > 0 and var paid)
            ShowMoneyEffects(paid);
        SavesManager.SaveAllData();
        Hide();
    }

    private void ShowMoneyEffects(double paid)
    {
        SoundServicesModel.PlaySound(Sounds.ClaimEarnings);
        ShowUIEffectByTypeSignal.Dispatch(new(eUIEffectType.MoneyExplosion));
        ShowUIEffectByTypeSignal.Dispatch(new(eUIEffectType.MoneyValueInfo, UniqueValue: paid));
        FlyToPlayerHUDEffectSignal.Dispatch(
            new(eUIEffectType.FlyingDollar, _moneyEffectTransform, 0, null, () => PlayerMoneyModel.UpdateHUDValue(CurrencyType.Soft, true))
        );
    }
}

/// <summary>A return, in shares of what the safe holds.</summary>
public sealed class OfflineRewardSample : StagedSample
{
    /// <summary>
    /// Shares of the safe's limit: at 1000, a Balance of 0.5 stages 500, and an Earning of -0.2 a
    /// loss of 200.
    /// </summary>
    public double Balance,
        Earning;

    /// <summary>The player has come back from his safe.</summary>
    public bool IsPutOff;
    public bool IsLargestSafe;

    public override WindowOptions Stage()
    {
        var (money, progress) = (Get<PlayerMoneyModel>(), Get<OfflineProgressModel>());
        // Comes before the limit is read, as the shares are taken of the upgraded safe.
        if (IsLargestSafe)
            Get<DepositModel>().GetDepositData().UpgradeToMaxRank();
        double limit = Get<DepositModel>().GetSoftCurrencyLimit();
        // AddCurrency takes a difference: to stand at 500 with 120 in hand it gets 380, and with
        // 700 in hand -200.
        money.AddCurrency(CurrencyType.Soft, Math.Round(Balance * limit) - money.GetCurrencyAmount(CurrencyType.Soft));
        progress.AddLastOfflineEarning((long)(Earning * limit));
        progress.IsPutOff = IsPutOff;
        return new();
    }
}
