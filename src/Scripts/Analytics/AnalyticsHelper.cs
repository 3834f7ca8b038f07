namespace Quillmoor.Scripts.Analytics;

using System.Globalization;
using System.Reflection;
using System.Runtime.CompilerServices;

public static partial class AnalyticsHelper
{
    /// <summary>Seconds between two reports of zooming.</summary>
    public const double ZoomTimer = 30;

    /// <summary>A ten-thousandth of a second.</summary>
    private const long IdTicks = TimeSpan.TicksPerMillisecond / 10;
    private static readonly ConditionalWeakTable<Clock, StrongBox<long>> LastIds = [];

    /// <summary>For a flight, a purchase or a popup: the moment it was made. Of two that are made at once, the later counts on.</summary>
    public static string GenerateId()
    {
        var clock = Game.Current.Clock;
        var last = LastIds.GetOrCreateValue(clock);
        last.Value = Math.Max(last.Value + 1, clock.LocalNow.Ticks / IdTicks);
        return new DateTime(last.Value * IdTicks).ToString("yyyyMMddHHmmssffff", CultureInfo.InvariantCulture);
    }

    /// <summary>The first balances are told before the game's clock runs.</summary>
    public static string GetCurrentTime() => $"{(TimeManager.IsReady ? TimeManager.CurrentDateTime : Game.Current.Clock.LocalNow):s}";

    /// <summary>Numbers count from 1: "seat_4".</summary>
    public static string GetItemName(ItemName itemName, object? id) =>
        id is int or Enum ? $"{itemName}_{Convert.ToInt32(id) + 1}" : $"{itemName}{id}";

    public static string GetGateName(int gateId) => $"gate_{gateId + 1}";

    public static string GetAirportName(string airportShortName) => $"airport_{airportShortName}";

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

    public static ScreenType GetScreenByScene(eSceneType scene) => Enum.Parse<ScreenType>($"{GetScreenTypeByScene(scene)}");
}
