namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Offers a video for more time of the booster, and stays open for the next one.</summary>
[AnalyticsScreen(ScreenType.revenue_booster)]
public sealed class RevenueBoosterPopUp : BaseAnimatedWindow
{
    private const string Terms = "RVPlacements/UIKEY_REVBOOST_POPUP_";

    [Authored]
    private Label _mainInfoText,
        _awayText,
        _timerText,
        _maxDurationText,
        _watchButtonText,
        _multiplierText;

    [Authored]
    private UIProgressBar _timerBar;

    [Authored]
    private Button _watchVideoButton;

    [Authored]
    private SceneObject _noInternet,
        _adIsNotAvailable,
        _rvIcon;

    private bool _getBoosterClick,
        _isProposeRewardedVideo;

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public NetworkModel NetworkModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        var booster = RevenueBoosterModel;
        _getBoosterClick = _isProposeRewardedVideo = false;
        _multiplierText.Text = FormattableString.Invariant($"x{booster.EarningsMultiplier}");
        _mainInfoText.Text = LocalizationModel.GetLocale(Terms + "DESCRIPTION", booster.EarningsProcessTime / 60);
        _awayText.Text = LocalizationModel.GetLocale("Booster/AWAY", GameScheduleModel.MinOfflineRewardAbsenceTime);
        _watchButtonText.Text = LocalizationModel.GetLocale(Terms + "BUTTON_WATCH_ADD", booster.EarningsProcessTime / 60);
        _maxDurationText.Text = LocalizationModel.GetLocale(Terms + "BOOST_MAX", booster.MaxEarningsProcessTime / 3600);
        Hear(_watchVideoButton.Clicked, WatchVideo);
        Hear(booster.updateUI, SetTimer);
        Hear(booster.currentBoosterProcessTimer, _ => SetTimer());
        Hear(AdvertisingModel.RewardedVideoStatusChanged, OnVideoStatusChanged);
        Hear(AdvertisingModel.OnNoAdsStatusChanged, ShowOffer);
        SetTimer();
        ShowOffer();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (_isProposeRewardedVideo && !_getBoosterClick)
            AnalyticsModel.RefuseRewardedVideo(eAdsPlaceholderType.RevenueBooster, nameof(eAdsReward.cash_booster));
    }

    private void SetTimer()
    {
        float left = RevenueBoosterModel.CurrentBoosterProcessTime;
        (_timerText.Text, _timerBar.Progress) = (left.ToHumanTimeFormat(), left / RevenueBoosterModel.MaxEarningsProcessTime);
    }

    private void OnVideoStatusChanged(bool isReady) => ShowOffer();

    private void ShowOffer()
    {
        if (!IsOn)
            return;
        bool isOffered = AdvertisingModel.NoAdsPurchased || AdvertisingModel.IsRewardedVideoReady();
        _rvIcon.IsActive = !AdvertisingModel.NoAdsPurchased;
        Show(isOffered ? _watchVideoButton.Object : _adIsNotAvailable);
        if (!isOffered || _isProposeRewardedVideo)
            return;
        _isProposeRewardedVideo = true;
        AnalyticsModel.ProposeRewardedVideo(
            eAdsPlaceholderType.RevenueBooster,
            AnalyticsHelper.RVProposal.icon,
            nameof(eAdsReward.cash_booster)
        );
    }

    private void Show(SceneObject shown)
    {
        foreach (var state in (SceneObject[])[_watchVideoButton.Object, _adIsNotAvailable, _noInternet])
            state.IsActive = state == shown;
    }

    private void WatchVideo()
    {
        VibrationModel.TriggerSoftImpact();
        if (AdvertisingModel.NoAdsPurchased)
        {
            _getBoosterClick = true;
            RevenueBoosterModel.FinishedWatchVideo("");
            return;
        }
        Show(_adIsNotAvailable);
        NetworkModel.CheckInternetConnection(OnConnectionKnown);
    }

    private void OnConnectionKnown(bool isConnected)
    {
        if (!IsOn)
            return;
        if (!isConnected)
            Show(_noInternet);
        else if (AdvertisingModel.IsRewardedVideoReady())
        {
            _getBoosterClick = true;
            RevenueBoosterModel.StartWatchVideo(ShowOffer);
        }
    }
}

/// <summary>The booster after so many videos.</summary>
public sealed class RevenueBoosterSample : StagedSample
{
    public int Videos;

    public override WindowOptions Stage()
    {
        var booster = Get<RevenueBoosterModel>();
        booster.CheatsResetRevenueBooster();
        for (int i = 0; i < Videos; i++)
            booster.FinishedWatchVideo("");
        return new();
    }
}
