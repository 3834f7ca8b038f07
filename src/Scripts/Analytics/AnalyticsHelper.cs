namespace Quillmoor.Scripts.Analytics;

using System.Reflection;
using global::Core.Enums;

public static partial class AnalyticsHelper
{
    /// <summary>For a popup or a purchase: the moment it was made.</summary>
    public static string GenerateId() => $"{Game.Current.Clock.LocalNow:yyyyMMddHHmmssffff}";

    public static string GetAirplaneName(int id) => $"airplane_{id + 1}";

    /// <summary>A window that names no screen counts as the main one.</summary>
    public static ScreenType GetScreneTypeByWindow(Type window, WindowOptions? options = null) =>
        window.GetCustomAttribute<AnalyticsScreenAttribute>()?.screenType
        ?? options switch
        {
            ConstructionOptions construction => construction.FacilityData.FacilityType.GetScreenType(),
            InternalUpgradeWindowOptions upgrade => upgrade.FacilityData.FacilityType.GetScreenType(),
            _ => ScreenType.main_screen,
        };

    public static AnalyticsSceneType GetScreenTypeByScene(eSceneType scene) =>
        scene switch
        {
            eSceneType.HeadquarterAirport => AnalyticsSceneType.headquarter,
            eSceneType.GlobalMap => AnalyticsSceneType.global_map,
            _ => AnalyticsSceneType.airplane,
        };
}
