/*
 * Reports the course of missions and chapters to analytics, from start through reached target to
 * end and reward. Two saved lists keep a mission from being told twice: AnalyticsSave.mission
 * holds the ids whose start was told, missionsReached those whose target was told. MissionStart
 * fills the first, MissionObjectivesEnd requires it and fills the second, and MissionEnd and
 * EventMissionExpired take the id out of both through ForgetMission. The ids in these lists come
 * from GetMissionId, so any new lookup must build them the same way.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void MissionsChapterStart(int chapterId, int chapterMissionsCount) =>
        Send(EventName.mission_chapter_start, ("chapter_number", chapterId), ("total_nb_of_missions", chapterMissionsCount));

    public void MissionsChapterEnd(int chapterId)
    {
        RewardUnlocked(EventName.mission_chapter, $"{chapterId}");
        Send(EventName.mission_chapter_end, ("chapter_number", chapterId));
        AnalyticsService.TrackPrestigeLevel(chapterId);
    }

    /// <summary>Once for each mission: one that is loaded does not begin again.</summary>
    public void MissionStart(int chapterId, AMissionStrategy mission)
    {
        // A null reward, from a missing config or a config without one, marks a mission that pays
        // event points. It is then reported with chapter 0, its points as the quantity and a
        // multiplier of 1.
        var (id, options, reward) = (
            GetMissionId(mission.MissionGlobalType, mission.MissionID),
            mission.MissionOptions,
            mission.MissionConfig?.Reward
        );
        if (AnalyticsSave.mission.Contains(id))
            return;
        // The id is stored before anything is sent; the later reports look for it, and a loaded
        // mission is recognised by it.
        AnalyticsSave.mission.Add(id);
        SaveData();
        // An extra report that precedes the start, under the same guard, so it too is sent once
        // for each start.
        if (mission.HasZeroValue)
            Send(
                EventName.mission_value_handled,
                ("chapter_number", chapterId),
                ("mission_id", id),
                ("mission_description", options.Description)
            );
        Send(
            EventName.mission_start,
            ("chapter_number", $"{(reward == null ? 0 : chapterId)}"),
            ("mission_id", id),
            ("mission_logic", $"{mission.MissionType.GetMissionLogicType()}"),
            ("mission_description", options.Description),
            ("objectives", $"[{mission.MissionType.ToDescription()}:{options.TargetValue}]"),
            ("reward_type", reward == null ? "event_points" : CurrencyType.Soft.ToDescription()),
            ("reward_quantity", reward == null ? mission.GetPointsReward() : (float)mission.GetReward(CurrencyType.Soft)),
            ("reward_multiplier", reward?.Soft.Multiplier ?? 1),
            ("timer", $"{mission.SecondsToReset}")
        );
    }

    /// <summary>Once as well: a mission that waits to be claimed reaches its target anew with each start of the game.</summary>
    public void MissionObjectivesEnd(AMissionStrategy mission, bool wasPreCompleted)
    {
        string id = GetMissionId(mission.MissionGlobalType, mission.MissionID);
        // Silent if the start was not told, or if this target was already reported since then.
        if (!AnalyticsSave.mission.Contains(id) || AnalyticsSave.missionsReached.Contains(id))
            return;
        AnalyticsSave.missionsReached.Add(id);
        SaveData();
        SendObjectivesEnd(id, wasPreCompleted, null);
    }

    /// <summary>The day of an event's goal is over: it pays by itself, or has failed. Either way it can come again.</summary>
    public void EventMissionExpired(MissionSave goal)
    {
        string id = GetMissionId(eMissionGlobalType.Event, goal.id);
        // A reached goal ends as a collected one, with auto as the way. An unreached one ends its
        // objectives with "timer" as the reason, and sends no mission_end. Both paths stay silent
        // if the start was never told.
        if (goal.missionOptions.IsReached)
            MissionEnd(eMissionGlobalType.Event, goal.id, skipped: false, TriggeredWay.auto);
        else if (ForgetMission(id))
            SendObjectivesEnd(id, null, "timer");
    }

    /// <summary>Only of a mission whose start was told. After that it may start again.</summary>
    public void MissionEnd(eMissionGlobalType type, int missionId, bool skipped, TriggeredWay trigger)
    {
        string id = GetMissionId(type, missionId);
        if (ForgetMission(id))
            SendMissionEnd(id, type, skipped, trigger);
    }

    /// <summary>
    /// Success is derived from failCondition: null means success. A null in either optional
    /// argument is sent as an empty text, as an expired goal does for was_pre_completed.
    /// </summary>
    private void SendObjectivesEnd(string id, bool? wasPreCompleted, string? failCondition) =>
        Send(
            EventName.mission_objectives_end,
            ("mission_id", id),
            ("was_pre_completed", $"{wasPreCompleted}"),
            ("success", failCondition == null),
            ("fail_condition", $"{failCondition}")
        );

    private void SendMissionEnd(string id, eMissionGlobalType type, bool skipped, TriggeredWay trigger) =>
        Send(
            EventName.mission_end,
            ("mission_id", id),
            ("mission_type", type.ToDescription()),
            ("mission_skipped", skipped),
            ("reward_collect_way", $"{trigger}")
        );

    private bool ForgetMission(string id)
    {
        SaveData();
        AnalyticsSave.missionsReached.Remove(id);
        // The result says whether the start had been told, which the callers take as leave to
        // report the end. A second call for the same id gives false, so an end is not told twice.
        return AnalyticsSave.mission.Remove(id);
    }

    /// <param name="fittingSoft">The part of its cash that the safe has room for.</param>
    public void MissionReward(MissionRewardsData reward, double fittingSoft)
    {
        var (id, line) = ($"{reward.missionId}", reward.missionType.ToDescription());
        // Each currency has its own report, and an amount of zero sends none. For cash the part
        // that fits counts, not the full reward: with a full safe and fittingSoft 0, keys and
        // tokens are still reported.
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

    /// <summary>
    /// The prefix keeps event goals apart from chapter missions that share a number: event goal 7
    /// becomes "tle_7", chapter mission 7 stays "7".
    /// </summary>
    private static string GetMissionId(eMissionGlobalType type, int id) => type == eMissionGlobalType.Event ? $"tle_{id}" : $"{id}";
}
