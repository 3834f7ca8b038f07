namespace Quillmoor.Scripts.Analytics;

using global::Core.Enums;
using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void TrackCompleteWeekly() => AnalyticsService.TrackCompleteWeekly();

    public void TleWelcomIconUpdate(TleStatus status) =>
        Send(EventName.tle_welcome_icon_shown, ("stage", status.ToDescription()), ("date_time", ShopTime));

    public void TleButtonClick(TleButtonType buttonType) =>
        Send(EventName.tle_button_click, ("popup_id", $"{buttonType}"), ("date_time", ShopTime));

    public void TleCustomPurchase(int tleStep, int tleXpCurrent, int tleXpRequired, string? productId) =>
        Send(
            EventName.iap_custom_tle_enrichment,
            ("user_tle_level", $"{tleStep}"),
            ("user_tle_xp", $"{tleXpCurrent}/{tleXpRequired}"),
            ("product_name", "GOLDEN TICKET"),
            ("product_id", $"{productId}"),
            ("date_time", ShopTime)
        );

    public void TleRewardUnlocked(int step, BattlePassType track) =>
        RewardUnlocked(EventName.tle_progression, $"level {step} ({track.ToDescription()})");

    /// <summary>A goal or a step has paid without being claimed.</summary>
    public void TleMissionEnd(string id) =>
        Send(
            EventName.mission_end,
            ("mission_id", $"tle_{id}"),
            ("mission_type", eMissionGlobalType.Event.ToDescription()),
            ("mission_skipped", false),
            ("reward_collect_way", $"{TriggeredWay.auto}")
        );

    public void TlePointsEarned(EventName source, int missionId, int points) =>
        GetItem(source, ItemType.consumable, points, $"tle_{missionId}", ItemCategory.tle_points, null, null, null);

    public void TlePointsBought(BattlePassSkip skip) =>
        SendSpending(
            EventName.hc_spend,
            GenerateId(),
            ItemType.consumable,
            $"{ItemCategory.tle_points}",
            skip.Points,
            GetCurrencyName(skip.Currency),
            skip.CostAmount,
            ScreenType.tle_skip_step_popup,
            null,
            null,
            null
        );

    /// <returns>The id with which it is closed.</returns>
    public string OpenTlePopup(ScreenType screen, PopupTrigerEvent trigger, TleStatus status, TimeSpan left)
    {
        string id = GenerateId();
        OpenPopup(id, screen, trigger, $"[tle_status: {status.ToDescription()}, time: {(long)Math.Round(left.TotalSeconds)}]");
        return id;
    }
}
