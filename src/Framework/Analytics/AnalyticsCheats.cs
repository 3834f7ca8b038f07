/*
 * Puts buttons for the analytics milestones into the cheat menu. Each method passes straight to
 * the injected IAnalyticsService and checks nothing about the player's real progress, so a press
 * reports the milestone whether or not it was reached, and again at each press. The attributes
 * carry the grouping, the id and the label of each button.
 */
namespace Core.Analytics;

using Container;
using Core.Api.Analytics;
using Core.Api.CheatSystem;

/// <summary>Lets testers send the milestones.</summary>
[CheatClass("Analytics"), CheatContext("Framework")]
public sealed class AnalyticsCheats
{
    /// <summary>
    /// Constants, because attribute arguments must be known at compile time. All methods share them
    /// and so land in one group.
    /// </summary>
    private const string Group = "track_events",
        Title = "Track Events";

    /// <summary>
    /// Despite its name this is the service that the game itself uses, not the adapter beneath it,
    /// so a cheat takes the same path as a real milestone.
    /// </summary>
    [Inject]
    public IAnalyticsService AnalyticsAdapter { get; set; }

    [CheatGroup(Group, Title), CheatMethod("complete_weekly", "Complete Weekly", CheatMethodTypes.Operation)]
    public void CompleteWeekly() => AnalyticsAdapter.TrackCompleteWeekly();

    /// <summary>
    /// Cheats here take no input, so the level is fixed in each method: 1, 10 and 20. This one ends
    /// up as the event "Prestige_level_1".
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("prestige_level", "Prestige Level 1", CheatMethodTypes.Operation)]
    public void PrestigeLevel() => AnalyticsAdapter.TrackPrestigeLevel(1);

    [CheatGroup(Group, Title), CheatMethod("prestige_level10", "Prestige Level 10", CheatMethodTypes.Operation)]
    public void PrestigeLevel10() => AnalyticsAdapter.TrackPrestigeLevel(10);

    [CheatGroup(Group, Title), CheatMethod("prestige_level20", "Prestige Level 20", CheatMethodTypes.Operation)]
    public void PrestigeLevel20() => AnalyticsAdapter.TrackPrestigeLevel(20);

    /// <summary>
    /// From here on the milestones are named steps without a number; which level belongs to which
    /// step is not decided here.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("level_achieved_start", "Level Achieved Start", CheatMethodTypes.Operation)]
    public void LevelAchievedStart() => AnalyticsAdapter.TrackLevelAchievedStart();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_very_low", "Level Achieved Very Low", CheatMethodTypes.Operation)]
    public void LevelAchievedVeryLow() => AnalyticsAdapter.TrackLevelAchievedVeryLow();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_low", "Level Achieved Low", CheatMethodTypes.Operation)]
    public void LevelAchievedLow() => AnalyticsAdapter.TrackLevelAchievedLow();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_medium", "Level Achieved Medium", CheatMethodTypes.Operation)]
    public void LevelAchievedMedium() => AnalyticsAdapter.TrackLevelAchievedMedium();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_high", "Level Achieved High", CheatMethodTypes.Operation)]
    public void LevelAchievedHigh() => AnalyticsAdapter.TrackLevelAchievedHigh();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_very_high", "Level Achieved Very High", CheatMethodTypes.Operation)]
    public void LevelAchievedVeryHigh() => AnalyticsAdapter.TrackLevelAchievedVeryHigh();

    [CheatGroup(Group, Title), CheatMethod("level_achieved_max", "Level Achieved Max", CheatMethodTypes.Operation)]
    public void LevelAchievedMax() => AnalyticsAdapter.TrackLevelAchievedMax();
}
