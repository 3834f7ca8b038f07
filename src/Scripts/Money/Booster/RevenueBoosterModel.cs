/*
 * Keeps two countdowns in the save: the time the booster still works and the pause before the next
 * video. FinishedWatchVideo adds time, and if nothing was running it also sets the pause and
 * starts both countdowns as coroutines that tick once a second. Saved countdowns stand still until
 * RecalculateRevenueBooster has taken off the time away and started the rest, so InitSaves has to
 * come before it. Listeners follow through the events, and income is recalculated when time is
 * added or a run ends.
 */
namespace Quillmoor.Scripts.Models;

using static AnalyticsHelper;

/// <summary>Multiplies earnings for a while. Each video adds time, up to a limit; the one that starts a run also starts a pause.</summary>
public sealed class RevenueBoosterModel : ASavable<RevenueBoosterModel.RevenueBoosterSave>, IModel
{
    /// <summary>Seconds.</summary>
    public sealed class RevenueBoosterSave
    {
        public const string SaveKeyConst = "RevenueBoosterSave";

        public int currentBoosterCooldown;
        public int currentEarningsProcessTime;
        public int totalEarningsProcessTime;
    }

    public readonly GameEvent boosterProcessTimerStarted = new(),
        boosterProcessTimerFinished = new(),
        boosterCooldownFinished = new(),
        updateUI = new();

    /// <summary>With the seconds that are left.</summary>
    public readonly GameEvent<int> currentBoosterProcessTimer = new(),
        currentBoosterCooldownTimer = new();

    /// <summary>
    /// Held so that StartCountdowns can stop the old coroutines; null when there is nothing to
    /// count.
    /// </summary>
    private Routine? _run,
        _cooldown;

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    public override string SaveKey => RevenueBoosterSave.SaveKeyConst;

    public float EarningsMultiplier => GameInfoModel.RevenueBoosterInfo.EarningsMultiplier;

    /// <summary>Seconds that one video adds.</summary>
    public int EarningsProcessTime => GameInfoModel.RevenueBoosterInfo.EarningsProcessTime;

    public int MaxEarningsProcessTime => GameInfoModel.RevenueBoosterInfo.MaxEarningsProcessTime;

    public int BoosterCooldown => GameInfoModel.RevenueBoosterInfo.BoosterCooldown;

    /// <summary>Seconds that it still works.</summary>
    public int CurrentBoosterProcessTime
    {
        get => SaveModel.currentEarningsProcessTime;
        set => SaveModel.currentEarningsProcessTime = value;
    }

    /// <summary>Seconds of the whole run.</summary>
    public int TotalBoosterProcessTime
    {
        get => SaveModel.totalEarningsProcessTime;
        set => SaveModel.totalEarningsProcessTime = value;
    }

    public int CurrentBoosterCooldown
    {
        get => SaveModel.currentBoosterCooldown;
        set => SaveModel.currentBoosterCooldown = value;
    }

    public void InitSaves() => InitializeSaves();

    public bool IsBoosterWorks() => CurrentBoosterProcessTime > 0;

    public bool IsBoosterCooldown() => CurrentBoosterCooldown > 0;

    /// <summary>
    /// Asks only about the pause. Once that is over, a video can also prolong a booster that still
    /// works.
    /// </summary>
    public bool IsCanWatchVideo() => !IsBoosterCooldown();

    public float GetCurrentEarningsMultiplier() => IsBoosterWorks() ? EarningsMultiplier : 1;

    public void UpdateUI() => updateUI.Raise();

    // ---- videos

    /// <param name="callback">After the reward, if there is one.</param>
    public void StartWatchVideo(Action? callback) =>
        AdvertisingModel.ShowRewardedVideo(
            new(
                eAdsPlaceholderType.RevenueBooster,
                videoId =>
                {
                    // The reward comes first, so the callback already sees the new time.
                    FinishedWatchVideo(videoId);
                    callback?.Invoke();
                }
            )
        );

    public void FinishedWatchVideo(string videoId)
    {
        // Has to be read before time is added, since afterwards the booster would count as running
        // in any case.
        bool wasRunning = IsBoosterWorks();
        // With 3000 seconds left, 3600 per video and a limit of 6000, the result is 6000 and the
        // surplus 600 is lost.
        CurrentBoosterProcessTime = Math.Min(CurrentBoosterProcessTime + EarningsProcessTime, MaxEarningsProcessTime);
        // Grows only when the time left exceeds it. With a total of 3600, going from 1000 to 4600
        // raises it to 4600, while going from 1000 to 2800 leaves it.
        TotalBoosterProcessTime = Math.Max(TotalBoosterProcessTime, CurrentBoosterProcessTime);
        // A prolonged run needs no restart: Boost reads the time left anew at each tick. The pause
        // is not renewed either.
        if (!wasRunning)
        {
            CurrentBoosterCooldown = BoosterCooldown;
            StartCountdowns();
        }
        SaveData();
        UpdateUI();
        TotalIncomeUpdateRequestSignal.Dispatch();
        AnalyticsReadyRewardedVideo();
    }

    public void AnalyticsReadyRewardedVideo()
    {
        // Before the WorldMap tutorial is complete, no ready video is reported.
        if (TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap))
            AnalyticsModel.ReadyRewardedVideo(eAdsPlaceholderType.RevenueBooster, nameof(eAdsReward.cash_booster));
    }

    // ---- time

    /// <summary>Takes the time away off both countdowns, and starts what is left of them.</summary>
    public void RecalculateRevenueBooster(TimeSpan offlineTime)
    {
        // Fractions of a second are cut off. After 300 seconds away, a run of 500 has 200 left and
        // a pause of 200 is over; the lower bound of 0 keeps the times from going negative.
        int seconds = (int)offlineTime.TotalSeconds;
        CurrentBoosterProcessTime = Math.Max(0, CurrentBoosterProcessTime - seconds);
        CurrentBoosterCooldown = Math.Max(0, CurrentBoosterCooldown - seconds);
        // A run that ended during the absence never reaches EndRun, so its total is cleared here.
        if (!IsBoosterWorks())
            TotalBoosterProcessTime = 0;
        StartCountdowns();
        UpdateUI();
    }

    /// <summary>In place of those that ran.</summary>
    private void StartCountdowns()
    {
        // Without the stops, an old and a new coroutine would both count down the same value, and
        // time would pass twice as fast.
        _run?.Stop();
        _cooldown?.Stop();
        _run = IsBoosterWorks() ? CoroutineModel.StartCoroutine(Boost()) : null;
        _cooldown = IsBoosterCooldown() ? CoroutineModel.StartCoroutine(CoolDown()) : null;
    }

    private IEnumerator<Wait> Boost()
    {
        boosterProcessTimerStarted.Raise();
        AnalyticsModel.BoosterActivated(BoosterSource.RV, GenerateId(), BoosterType.booster, EarningsProcessTime);
        while (IsBoosterWorks())
        {
            yield return Wait.Seconds(1);
            // Lowered before it is raised, so listeners get the seconds that remain, and the last
            // tick of a run brings 0.
            currentBoosterProcessTimer.Raise(--CurrentBoosterProcessTime);
        }
        EndRun();
    }

    /// <summary>
    /// Reached when Boost runs out and from the cheat reset. Income is requested anew because the
    /// multiplier is back to 1 by now.
    /// </summary>
    private void EndRun()
    {
        TotalBoosterProcessTime = 0;
        boosterProcessTimerFinished.Raise();
        TotalIncomeUpdateRequestSignal.Dispatch();
    }

    private IEnumerator<Wait> CoolDown()
    {
        // Counts independently of the run, so the pause can end before or after the booster does.
        while (IsBoosterCooldown())
        {
            yield return Wait.Seconds(1);
            currentBoosterCooldownTimer.Raise(--CurrentBoosterCooldown);
        }
        EndCooldown();
    }

    private void EndCooldown()
    {
        boosterCooldownFinished.Raise();
        // With the pause over, a video can be watched again, and that is reported as ready.
        AnalyticsReadyRewardedVideo();
    }

    // ---- for testers

    public void CheatsActivateRevenueBooster()
    {
        // Takes the same path as a real video, so pause, save and events follow too; a running
        // booster is left as it is.
        if (!IsBoosterWorks())
            FinishedWatchVideo("");
    }

    public void CheatsResetRevenueBooster()
    {
        // Both times are zeroed first, so StartCountdowns only stops the coroutines and starts
        // none. Stopped coroutines do not reach their last steps, so the two calls at the end do
        // that work.
        CurrentBoosterProcessTime = CurrentBoosterCooldown = 0;
        StartCountdowns();
        EndRun();
        EndCooldown();
    }
}
