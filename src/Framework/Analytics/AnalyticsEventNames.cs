/*
 * Holds the event names and the one parameter key that AnalyticsService sends, with two methods
 * that build names from a number. Upper and lower case differ from name to name and are part of
 * the value.
 */
namespace Core.Analytics;

/// <summary>As the receivers know them, letter by letter.</summary>
public static class AnalyticsEventNames
{
    /// <summary>
    /// Sent beside the name with the amount, so purchases can be counted whatever their size.
    /// </summary>
    public const string TrackPurchaseAnyGems = "iap_gem_any";
    public const string TrackPurchaseBuilder = "iap_Builder";
    public const string TrackPurchaseBattlePass = "iap_battle_pass";
    public const string TrackPurchaseNoAds = "iap_no_ads";
    public const string TrackPurchaseStarterPack = "iap_starter_pack";
    public const string TrackCompleteWeekly = "Complete_Weekly";
    public const string TrackLevelAchievedStart = "Level_Achieved_Start";
    public const string TrackLevelAchievedVeryLow = "Level_Achieved_Very_Low";
    public const string TrackLevelAchievedLow = "Level_Achieved_Low";
    public const string TrackLevelAchievedMedium = "Level_Achieved_Medium";
    public const string TrackLevelAchievedHigh = "Level_Achieved_High";
    public const string TrackLevelAchievedVeryHigh = "Level_Achieved_Very_High";
    public const string TrackLevelAchievedMax = "Level_Achieved_Max";
    /// <summary>
    /// A key inside an event's parameters, not an event.
    /// </summary>
    public const string PlayerId = "player_id";

    /// <summary>
    /// 500 gives "iap_gem_500". The number is not checked, so each different amount makes an event
    /// name of its own.
    /// </summary>
    public static string TrackPurchaseGems(int gemNumber) => $"iap_gem_{gemNumber}";

    public static string TrackPrestigeLevel(int level) => $"Prestige_level_{level}";
}
