/*
 * Reports a newly reached level: LevelUp sends the analytics event and renews the user property,
 * AttributionReachLevel tells the attribution service. AccountLevelModel.SetNewLevel calls both
 * after raising the level.
 */
namespace Quillmoor.Scripts.Analytics;

public sealed partial class AnalyticsModel
{
    public void LevelUp(int level)
    {
        Send(AnalyticsHelper.EventName.account_level_up, ("level", level));
        UpdateLevelUserProperty();
    }

    /// <summary>The milestones of the attribution. It counts on hearing of the last one a level early.</summary>
    public void AttributionReachLevel(int level, int maxLevel)
    {
        AnalyticsService.TrackLevelAchieved(level);
        // Apart from the first case only exact levels match: 5 has a milestone, while 3, 4 and 6
        // have none.
        Action? milestone = level switch
        {
            <= 2 => AnalyticsService.TrackLevelAchievedStart,
            5 => AnalyticsService.TrackLevelAchievedVeryLow,
            10 => AnalyticsService.TrackLevelAchievedLow,
            15 => AnalyticsService.TrackLevelAchievedMedium,
            25 => AnalyticsService.TrackLevelAchievedHigh,
            40 => AnalyticsService.TrackLevelAchievedVeryHigh,
            _ => null,
        };
        milestone?.Invoke();
        // With a maximum of 50 this holds at 49 and again at 50.
        if (level + 1 >= maxLevel)
            AnalyticsService.TrackLevelAchievedMax();
    }
}
