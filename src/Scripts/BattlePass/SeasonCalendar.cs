namespace Quillmoor.Scripts;

using System.Globalization;

/// <summary>Turns the calendar's entries, which name no year, into seasons.</summary>
public static class SeasonCalendar
{
    /// <summary>Has every day that an entry can name.</summary>
    private const int LeapYear = 2000;

    /// <summary>The entry's season that holds this local time, from its announcement until it is forgotten; else none.</summary>
    public static TLETime? SeasonAt(TLEInfo entry, DateTime now)
    {
        DateTime[] moments = [.. new[] { entry.PreTime, entry.StartTime, entry.EndTime, entry.PostTime }.Select(Read).OfType<DateTime>()];
        if (moments.Length < 4 || InOrder(moments, LeapYear).PostTime >= moments[0].AddYears(1))
        {
            Log.Warning(
                $"A festival is left out: {entry.PreTime}, {entry.StartTime}, {entry.EndTime}, {entry.PostTime} are not four moments dd/MM-HH:mm:ss in their order."
            );
            return null;
        }
        return new[] { now.Year, now.Year - 1 }
            .Select(year => InOrder(moments, year))
            .FirstOrDefault(season => season.PreTime <= now && now <= season.PostTime);
    }

    private static DateTime? Read(string? text) =>
        DateTime.TryParseExact(
            $"{LeapYear} {text}",
            "yyyy dd/MM-HH:mm:ss",
            CultureInfo.InvariantCulture,
            DateTimeStyles.None,
            out var moment
        )
            ? moment
            : null;

    /// <summary>A moment that comes earlier in the year than the one before it lies beyond New Year. Without a 29 February, the 28th stands in.</summary>
    private static TLETime InOrder(DateTime[] moments, int firstYear)
    {
        DateTime At(int index) =>
            moments[index].AddYears(firstYear - LeapYear + Enumerable.Range(1, index).Count(i => moments[i] < moments[i - 1]));
        return new()
        {
            PreTime = At(0),
            StartTime = At(1),
            EndTime = At(2),
            PostTime = At(3),
        };
    }

    public static TleStatus StatusAt(this TLETime season, DateTime now) =>
        now > season.PostTime ? TleStatus.Disabled
        : now > season.EndTime ? TleStatus.PostEvent
        : now > season.StartTime ? TleStatus.Event
        : now > season.PreTime ? TleStatus.PreEvent
        : TleStatus.Disabled;
}
