/*
 * Reports the festival, called tle in the events: its icon and buttons, purchases, progress,
 * points and popups. Some methods send an event directly; others shape their arguments for the
 * general reports on rewards, missions, items and spending, so that festival entries appear there
 * under tle names. OpenTlePopup returns the handle through which its caller must later report the
 * closing.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void TrackCompleteWeekly() => AnalyticsService.TrackCompleteWeekly();

    public void TleWelcomIconUpdate(TleStatus status) =>
        Send(EventName.tle_welcome_icon_shown, ("stage", status.ToDescription()), ("date_time", GetCurrentTime()));

    public void TleButtonClick(TleButtonType buttonType) =>
        Send(EventName.tle_button_click, ("popup_id", $"{buttonType}"), ("date_time", GetCurrentTime()));

    /// <summary>
    /// Level and experience go out as text, the latter as a pair such as "40/100". A missing
    /// product id becomes empty text.
    /// </summary>
    public void TleCustomPurchase(int tleStep, int tleXpCurrent, int tleXpRequired, string? productId) =>
        Send(
            EventName.iap_custom_tle_enrichment,
            ("user_tle_level", $"{tleStep}"),
            ("user_tle_xp", $"{tleXpCurrent}/{tleXpRequired}"),
            ("product_name", "GOLDEN TICKET"),
            ("product_id", $"{productId}"),
            ("date_time", GetCurrentTime())
        );

    public void TleRewardUnlocked(int step, BattlePassType track) =>
        RewardUnlocked(EventName.tle_progression, $"level {step} ({track.ToDescription()})");

    /// <summary>A step has paid without being claimed.</summary>
    public void TleStepEnd(int step) => SendMissionEnd($"tle_step_{step}", eMissionGlobalType.Event, skipped: false, TriggeredWay.auto);

    /// <summary>
    /// The source event tells what earned the points, and the mission id is prefixed, so mission 7
    /// is named tle_7.
    /// </summary>
    public void TlePointsEarned(EventName source, int missionId, int points) =>
        GetItem(source, ItemType.consumable, points, $"tle_{missionId}", ItemCategory.tle_points, null, null, null);

    /// <summary>
    /// Each purchase gets a fresh id. Points are what was bought, and CostAmount in the skip's
    /// currency is what was paid.
    /// </summary>
    public void TlePointsBought(BattlePassSkip skip) =>
        SpendHardCurrency(
            GenerateId(),
            ItemType.consumable,
            $"{ItemCategory.tle_points}",
            skip.Points,
            skip.Currency,
            skip.CostAmount,
            ScreenType.tle_skip_step_popup,
            null
        );

    /// <summary>
    /// The status and the time left travel as one text in the popup's custom field. Seconds are
    /// rounded to a whole number, so 89.6 is written as 90.
    /// </summary>
    public ReportedPopup OpenTlePopup(ScreenType screen, PopupTrigerEvent trigger, TleStatus status, TimeSpan left) =>
        OpenPopup(screen, trigger, $"[tle_status: {status.ToDescription()}, time: {(long)Math.Round(left.TotalSeconds)}]");
}
