namespace Quillmoor.Scripts.Analytics;

using System.Reflection;

public static partial class AnalyticsHelper
{
    /// <summary>For a popup or a purchase: the moment it was made.</summary>
    public static string GenerateId() => $"{Game.Current.Clock.LocalNow:yyyyMMddHHmmssffff}";

    public static string GetAirplaneName(int id) => $"airplane_{id + 1}";

    /// <summary>A window that names no screen counts as the main one.</summary>
    public static ScreenType GetScreneTypeByWindow(Type window) =>
        window.GetCustomAttribute<AnalyticsScreenAttribute>()?.screenType ?? ScreenType.main_screen;

    public static AnalyticsSceneType GetScreenTypeByScene(eSceneType scene) =>
        scene switch
        {
            eSceneType.HeadquarterAirport => AnalyticsSceneType.headquarter,
            eSceneType.GlobalMap => AnalyticsSceneType.global_map,
            _ => AnalyticsSceneType.airplane,
        };
}
