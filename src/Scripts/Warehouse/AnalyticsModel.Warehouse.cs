/*
 * Reports goods given as a video reward to the production line, with a flag for whether this
 * delivery completes the active gathering mission.
 */
namespace Quillmoor.Scripts.Analytics;

public sealed partial class AnalyticsModel
{
    /// <summary>With whether they complete the mission that asks for such goods.</summary>
    public void GoodsForVideo(eWarehouseResourceType type, double amount, string? videoId)
    {
        // Without such a mission the flag is false. With 80 of 100 gathered, an amount of 20 makes
        // it true.
        var gathering = MissionsModel
            .ActiveMissions.FirstOrDefault(m => m.MissionType == eMissionType.GatherResourceToHQ && m.ResourceType == type)
            ?.MissionOptions;
        GetCurrencyProductionLine(
            AnalyticsHelper.EventName.vip_resource_reward,
            amount,
            CurrencyType.Resource,
            type,
            videoId,
            missionCompleted: gathering != null && gathering.CurrentValue + amount >= gathering.TargetValue
        );
    }
}
