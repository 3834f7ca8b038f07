/*
 * Shows the earnings multiplier on a HUD button that opens the booster pop-up, with a timer and
 * progress bar while the booster works. OnStart writes the multiplier once and subscribes to the
 * booster model's events. Start, finish, cooldown and UI events run ShowPanel, which decides on
 * visibility and refreshes the timer; the timer event refreshes the timer alone.
 */
namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.HUD.HUDHider;
using Quillmoor.Scripts.UI.Utils;

/// <summary>What the booster multiplies by and, while it runs, for how long. It is away while the booster only cools down.</summary>
public sealed class RevenueBoosterPanel : HUDHiderWithAnimationByWindows
{
    [Authored]
    private Button _boosterButton;

    [Authored]
    private Label _revardMultiplierText;

    [Authored]
    private Caption _timerArea;

    [Authored]
    private UIProgressBar _progressBar;

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    /// <summary>
    /// A working booster outweighs its cooldown, but an unfinished WorldMap tutorial or an open
    /// loot box window keeps the panel away in either case.
    /// </summary>
    private bool IsCanShow =>
        TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap)
        && (!RevenueBoosterModel.IsBoosterCooldown() || RevenueBoosterModel.IsBoosterWorks())
        && !ShopManager.LootBoxOpenWindowIsActive;

    protected override void OnStart()
    {
        base.OnStart();
        var booster = RevenueBoosterModel;
        _revardMultiplierText.Text = FormattableString.Invariant($"x{booster.EarningsMultiplier}");
        Hear(
            _boosterButton.Clicked,
            () => OpenWindowSignal.Dispatch(new() { Type = typeof(RevenueBoosterPopUp), QueueOptions = QueueOptions.Force })
        );
        Hear(booster.boosterProcessTimerStarted, ShowPanel);
        Hear(booster.boosterProcessTimerFinished, ShowPanel);
        Hear(booster.boosterCooldownFinished, ShowPanel);
        Hear(booster.updateUI, ShowPanel);
        Hear(booster.currentBoosterProcessTimer, _ => SetTimerData());
        if (booster.IsCanWatchVideo())
            booster.AnalyticsReadyRewardedVideo();
        // Starts out hidden, so that ShowPanel brings the panel in only if the conditions hold
        // already.
        HideAtOnce();
        ShowPanel();
    }

    protected override bool CheckWindowClosed() => IsCanShow && base.CheckWindowClosed();

    private void ShowPanel()
    {
        // There are three outcomes: Hide if the panel may not show, Show if no window stands in
        // the way, and otherwise visibility stays as it is. The timer is refreshed in all three.
        if (!IsCanShow)
            Hide();
        else if (CheckWindowClosed())
            Show();
        SetTimerData();
    }

    private void SetTimerData()
    {
        float left = RevenueBoosterModel.CurrentBoosterProcessTime;
        _timerArea.Object.IsActive = _progressBar.Object.IsActive = RevenueBoosterModel.IsBoosterWorks();
        (_timerArea.Text, _progressBar.Progress) = (left.ToHumanTimeFormat(), left / RevenueBoosterModel.TotalBoosterProcessTime);
    }
}
