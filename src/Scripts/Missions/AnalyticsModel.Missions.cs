namespace Quillmoor.Scripts.Analytics;

using global::Core.Enums;
using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void MissionsChapterStart(int chapterId, int chapterMissionsCount) =>
        Send(EventName.mission_chapter_start, ("chapter_number", chapterId), ("total_nb_of_missions", chapterMissionsCount));

    public void MissionsChapterEnd(int chapterId)
    {
        RewardUnlocked(EventName.mission_chapter, $"{chapterId}");
        Send(EventName.mission_chapter_end, ("chapter_number", chapterId));
    }

    /// <summary>Once for each mission: one that is loaded does not begin again.</summary>
    public void MissionStart(int chapterId, AMissionStrategy mission)
    {
        var (id, options, reward) = (GetMissionId(mission), mission.MissionOptions, mission.MissionConfig?.Reward);
        if (mission.HasZeroValue)
            Send(
                EventName.mission_value_handled,
                ("chapter_number", chapterId),
                ("mission_id", id),
                ("mission_description", options.Description)
            );
        Send(
            EventName.mission_start,
            ("chapter_number", reward == null ? 0 : chapterId),
            ("mission_id", id),
            ("mission_logic", $"{mission.MissionType.GetMissionLogicType()}"),
            ("mission_description", options.Description),
            ("objectives", $"[{mission.MissionType.ToDescription()}:{options.TargetValue}]"),
            ("reward_type", reward == null ? "event_points" : CurrencyType.Soft.ToDescription()),
            ("reward_quantity", reward == null ? mission.GetPointsReward() : (float)mission.GetReward(CurrencyType.Soft)),
            ("reward_multiplier", reward?.Soft.Multiplier ?? 1),
            ("timer", (object?)mission.SecondsToReset ?? "")
        );
    }

    public void MissionObjectivesEnd(AMissionStrategy mission, bool wasPreCompleted) =>
        Send(
            EventName.mission_objectives_end,
            ("mission_id", GetMissionId(mission)),
            ("was_pre_completed", wasPreCompleted),
            ("success", true),
            ("fail_condition", "")
        );

    public void MissionEnd(AMissionStrategy mission, bool skipped, TriggeredWay trigger) =>
        Send(
            EventName.mission_end,
            ("mission_id", GetMissionId(mission)),
            ("mission_type", mission.MissionGlobalType.ToDescription()),
            ("mission_skipped", skipped),
            ("reward_collect_way", $"{trigger}")
        );

    /// <param name="fittingSoft">The part of its cash that the safe has room for.</param>
    public void MissionReward(MissionRewardsData reward, double fittingSoft)
    {
        var (id, line) = ($"{reward.missionId}", reward.missionType.ToDescription());
        if (fittingSoft > 0)
            GetCurrencyProductionLine(EventName.mission_reward, fittingSoft, CurrencyType.Soft, sourceId: id, itemProductionLine: line);
        if (reward.keysReward > 0)
            GetCurrency(EventName.mission_reward, CurrencyType.Keys, (int)reward.keysReward, id);
        if (reward.tokenReward > 0)
            GetCurrencyProductionLine(
                EventName.mission_reward,
                reward.tokenReward,
                CurrencyType.Token,
                sourceId: id,
                itemProductionLine: line
            );
    }

    private static string GetMissionId(AMissionStrategy mission) =>
        mission.MissionGlobalType == eMissionGlobalType.Event ? $"tle_{mission.MissionID}" : $"{mission.MissionID}";
}
