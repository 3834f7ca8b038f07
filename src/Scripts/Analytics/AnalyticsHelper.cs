namespace Quillmoor.Scripts.Analytics;

using System.Collections.Concurrent;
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

    // Every flight names the same things, many of them in the same second: each text is made once.
    private static readonly ConcurrentDictionary<(ItemName Item, int Id), string> NumberedNames = [];
    private static readonly ConcurrentDictionary<string, string> AirportNames = [];
    private static (long Second, string Text) s_time = (-1, "");

    /// <summary>For a flight, a purchase or a popup: the moment it was made. Of two that are made at once, the later counts on.</summary>
    public static string GenerateId()
    {
        var clock = Game.Current.Clock;
        var last = LastIds.GetOrCreateValue(clock);
        last.Value = Math.Max(last.Value + 1, clock.LocalNow.Ticks / IdTicks);
        return new DateTime(last.Value * IdTicks).ToString("yyyyMMddHHmmssffff", CultureInfo.InvariantCulture);
    }

    /// <summary>The first balances are told before the game's clock runs.</summary>
    public static string GetCurrentTime()
    {
        var now = TimeManager.IsReady ? TimeManager.CurrentDateTime : Game.Current.Clock.LocalNow;
        long second = now.Ticks / TimeSpan.TicksPerSecond;
        return (s_time.Second == second ? s_time : s_time = (second, now.ToString("s", CultureInfo.InvariantCulture))).Text;
    }

    /// <summary>The value's text; an empty one for none.</summary>
    public static string VerifyField<T>(T value)
        where T : struct, Enum => Enum.GetName(value) ?? $"{value}";

    public static string VerifyField<T>(T? value)
        where T : struct, Enum => value is { } known ? VerifyField(known) : "";

    public static string VerifyField(int? value) => value?.ToString(CultureInfo.InvariantCulture) ?? "";

    public static string VerifyField(float? value) => value?.ToString(CultureInfo.InvariantCulture) ?? "";

    public static string VerifyField(bool? value) => value?.ToString() ?? "";

    /// <summary>Numbers count from 1: "seat_4".</summary>
    public static string GetItemName(ItemName itemName, int? id) =>
        id is { } number ? NumberedNames.GetOrAdd((itemName, number), static key => $"{key.Item}_{key.Id + 1}") : VerifyField(itemName);

    public static string GetItemName(ItemName itemName, string id) => $"{itemName}{id}";

    public static string GetGateName(int gateId) => GetItemName(ItemName.gate, gateId);

    public static string GetAirportName(string airportShortName) =>
        AirportNames.GetOrAdd(airportShortName, static name => $"airport_{name}");

    public static string GetAirplaneName(int id) => GetItemName(ItemName.airplane, id);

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
