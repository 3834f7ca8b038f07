namespace Quillmoor.Scripts.UI;

using global::Core.Api.VibrationService;
using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Models;

/// <summary>Offers a video that shortens what is under way, or says why there is none now.</summary>
public abstract class UIElementReductionTimeButton : UIElementHideable
{
    [Authored]
    private Button _button;

    // ---- one of these is seen

    /// <summary>A video takes off some time.</summary>
    [Authored]
    private SceneObject _reduceTimeState;

    /// <summary>A video ends it.</summary>
    [Authored]
    private SceneObject _skipState;

    /// <summary>The next video comes later.</summary>
    [Authored]
    private SceneObject _cooldownState;

    [Authored]
    private SceneObject _notAvailableState;

    [Authored]
    private SceneObject _noInternetState;

    [Authored]
    private SceneObject _adNotAvailableState;

    // ---- what they say

    [Authored]
    private Label _reduceTimeValue;

    [Authored]
    private Label _cooldownValue;

    /// <summary>The videos that are left.</summary>
    [Authored]
    private Label? _availableRVs;

    /// <summary>Signs for those who have to watch the video.</summary>
    [GetComponentInChildren("Video")]
    private Image[] _rvImages = [];

    private Action? _callback;
    private Routine? _reduceTimeVisualization;
    private RewardedVideoOffer _offer = null!;

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ReductionTimersModel ReductionTimersModel { get; set; }

    [Inject]
    public IVibrationService VibrationService { get; set; }

    protected ReductionTimer? ReductionTimer { get; private set; }

    // ---- the target

    /// <summary>Seconds; none when nothing is under way.</summary>
    protected abstract float? TimeLeft { get; }

    /// <summary>Seconds that a video takes off.</summary>
    protected abstract int ReductionTime { get; }

    protected abstract eAdsPlaceholderType Placement { get; }

    /// <summary>Analytics hear of a video that could be offered, not only of the offer.</summary>
    protected virtual bool ReportsReady => true;

    /// <summary>What it says when nothing is under way.</summary>
    protected virtual SceneObject NothingUnderWay => _notAvailableState;

    protected SceneObject AdNotAvailableState => _adNotAvailableState;

    protected abstract ReductionTimer? FindTimer();

    /// <summary>Something is under way, but nobody counts its videos yet.</summary>
    protected virtual void OnNoTimer() => Show(_notAvailableState);

    protected abstract void WatchVideo();

    protected void Bind(Action? callback)
    {
        _callback = callback;
        if (IsOn)
            SetCurrentState();
    }

    // ---- life

    protected override void OnEnable()
    {
        _offer = new(AnalyticsModel, "speed_up");
        Hear(_button.Clicked, OnButtonClick);
        Hear(AdvertisingModel.RewardedVideoStatusChanged, OnVideoStatusChanged);
        Hear(ReductionTimersModel.AddedReductionTimer, OnTimerChanged);
        Hear(ReductionTimersModel.RemovedReductionTimer, OnTimerChanged);
        Hear(ReductionTimersModel.CooldownStarted, OnTimerChanged);
        Hear(ReductionTimersModel.CooldownFinished, OnTimerChanged);
        Hear(ReductionTimersModel.CurrentCooldownUpdated, OnCooldownUpdated);
        foreach (var image in _rvImages)
            image.Object.IsActive = !AdvertisingModel.NoAdsPurchased;
        SetCurrentState();
    }

    protected override void OnDisable()
    {
        _offer.Close();
    }

    private void OnVideoStatusChanged(bool isReady) => SetCurrentState();

    private void OnTimerChanged(ReductionTimer timer) => SetCurrentState();

    private void OnCooldownUpdated(ReductionTimer timer) => WriteCooldown();

    private void OnButtonClick()
    {
        WatchVideo();
        _callback?.Invoke();
        _offer.Take();
        if (ReductionTimersModel.ReductionTimersInfo.CooldownTimer > 0)
            SetButtonInteractable(false);
        VibrationService.TriggerSoftImpact();
    }

    // ---- states

    private void SetCurrentState()
    {
        ReductionTimer = TimeLeft > 0 ? FindTimer() : null;
        if (TimeLeft is not > 0)
            Show(NothingUnderWay);
        else if (ReductionTimer is not { } timer)
            OnNoTimer();
        else if (timer.CurrentCooldown >= 1)
            ShowCooldown();
        else if (AdvertisingModel.NoAdsPurchased || AdvertisingModel.IsRewardedVideoReady())
            ShowReduceTime(timer);
        else
            Show(_adNotAvailableState);
    }

    private void Show(SceneObject state, bool interactable = false)
    {
        _reduceTimeVisualization?.Stop();
        foreach (
            var any in (SceneObject[])
                [_reduceTimeState, _skipState, _cooldownState, _notAvailableState, _noInternetState, _adNotAvailableState]
        )
            any.IsActive = any == state;
        if (_availableRVs != null)
            _availableRVs.Text = ReductionTimer is { } timer
                ? LocalizationModel.GetLocale("Widgets/VIDEO_COUNT", timer.AvailableRVs, ReductionTimersModel.ReductionTimersInfo.MaxRV)
                : "";
        SetButtonInteractable(interactable);
    }

    /// <summary>The player is offline, and still looks at the button.</summary>
    protected void ShowNoInternet()
    {
        if (IsAlive && IsOn)
            Show(_noInternetState);
    }

    private void ShowCooldown()
    {
        Show(_cooldownState);
        WriteCooldown();
        _offer.Renew();
    }

    private void WriteCooldown()
    {
        var time = TimeSpan.FromSeconds(ReductionTimer?.CurrentCooldown ?? 0);
        _cooldownValue.Text = Written((time.Hours, "HOUR"), (time.Minutes, "MIN2"), (time.Seconds, "SEC2"));
    }

    private void ShowReduceTime(ReductionTimer timer)
    {
        Show(_reduceTimeState, timer.AvailableRVs > 0);
        _offer.Propose(Placement, ReportsReady);
        _reduceTimeVisualization = Run(FollowTime());
    }

    /// <summary>In the end, one video is enough.</summary>
    private IEnumerator<Wait> FollowTime()
    {
        while (true)
        {
            int reduction = ReductionTime;
            var time = TimeSpan.FromSeconds(reduction);
            _reduceTimeValue.Text = "-" + Written((time.Days, "DAY"), (time.Hours, "HOUR"), (time.Minutes, "MIN2"));
            _reduceTimeState.IsActive = TimeLeft > reduction;
            _skipState.IsActive = !_reduceTimeState.IsActive;
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>Parts of a duration with their units; those that are 0 are left out.</summary>
    private static string Written(params ReadOnlySpan<(int Number, string Unit)> parts)
    {
        var text = "";
        foreach (var (number, unit) in parts)
            if (number >= 1)
                text += $" {number}{LocalizationModel.GetLocale($"Common/UIKEY_COMMON_SHORT_{unit}")}";
        return text.TrimStart();
    }

    private void SetButtonInteractable(bool isOn)
    {
        _button.Interactable = isOn;
        if (_button.Get<ButtonAnimation>() is { } animation)
            animation.EnabledVFX = isOn;
    }
}
