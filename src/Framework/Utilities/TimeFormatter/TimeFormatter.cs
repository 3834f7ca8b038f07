namespace Core.Utilities.TimeFormatter;

using System.Globalization;
using System.Numerics;

/// <summary>Times as settings and servers write them.</summary>
public static class TimeFormatter
{
    /// <summary>Hours and minutes.</summary>
    public static TimeSpan ToTimeSpan(this Vector2 vector) => new((int)vector.X, (int)vector.Y, 0);

    public static TimeSpan ToTimeSpan(this Int2 vector) => new(vector.X, vector.Y, 0);

    /// <summary>Hours, minutes and seconds.</summary>
    public static TimeSpan ToTimeSpan(this Vector3 vector) => new((int)vector.X, (int)vector.Y, (int)vector.Z);

    public static TimeSpan ToTimeSpan(this Int3 vector) => new(vector.X, vector.Y, vector.Z);

    /// <summary>Days, hours, minutes and seconds.</summary>
    public static TimeSpan ToTimeSpan(this Vector4 vector) => new((int)vector.X, (int)vector.Y, (int)vector.Z, (int)vector.W);

    /// <summary>The player's local time, so many seconds after the beginning of 1970 in UTC.</summary>
    public static DateTime UnixTimeSecondsToDateTime(long secondsTime) =>
        TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(secondsTime), Game.Current.Clock.Calendar.LocalTimeZone).DateTime;

    public static DateTime UnixTimeSecondsToDateTime(double secondsTime) => UnixTimeSecondsToDateTime((long)secondsTime);

    /// <summary>Now, when the text is no number.</summary>
    public static DateTime UnixTimeSecondsToDateTime(string? secondsTime) =>
        long.TryParse(secondsTime, CultureInfo.InvariantCulture, out long seconds)
            ? UnixTimeSecondsToDateTime(seconds)
            : Game.Current.Clock.LocalNow;
}
