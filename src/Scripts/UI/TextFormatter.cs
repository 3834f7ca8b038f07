namespace Quillmoor.Scripts.Common;

using System.Globalization;
using System.Text;
using static global::Core.Utilities.StringFormatter.StringFormatter;

/// <summary>How the game writes amounts ("1.23K", "45.6Aa") and durations. What does not fit is cut, never rounded up:
/// nobody reads more money than they have.</summary>
public static class TextFormatter
{
    private const string AllDecimals = "0.###############";

    public static string ToIdleFormat(this int value, int digits, int skipThousand) => FormatCoinsForUi(value, digits, skipThousand);

    public static string ToIdleFormat(this long value, int digits, int skipThousand) => FormatCoinsForUi(value, digits, skipThousand);

    public static string ToIdleFormat(this float value, int digits, int skipThousand) => FormatCoinsForUi(value, digits, skipThousand);

    public static string ToIdleFormat(this double value, int digits, int skipThousand) => FormatCoinsForUi(value, digits, skipThousand);

    /// <param name="skipThousand">Groups of thousands that show no decimals: with 1, amounts below 1000.</param>
    /// <param name="shown">Is the answer while it still says the same: most payments change nothing that can be read.</param>
    public static string FormatCoinsForUi(double amount, int digits, int skipThousand, string? shown = null)
    {
        int group = amount == 0 ? 0 : Math.Max(0, (int)(Math.Log10(Math.Abs(amount)) / 3));
        Span<char> room = stackalloc char[32];
        (amount / Math.Pow(1000, group)).TryFormat(room, out int length, AllDecimals, CultureInfo.InvariantCulture);
        var number = Cut(room[..length], '.', group < skipThousand ? 0 : digits);
        if (number is "-0")
            number = "0";
        string suffix = Suffix(group);
        return shown != null && shown.AsSpan().StartsWith(number) && shown.AsSpan(number.Length).SequenceEqual(suffix)
            ? shown
            : string.Concat(number, suffix);
    }

    public static string FormatCoinsSpeed(float speed) => speed.ToIdleFormat(2, 1) + "/ SEC";

    public static string DotFormat(double value, int digits) =>
        DotFormat(value.ToString(AllDecimals, CultureInfo.InvariantCulture), digits);

    public static string DotFormat(float value, int digits) => DotFormat(value.ToString("0.#######", CultureInfo.InvariantCulture), digits);

    public static string DotFormat(string value, int digits) => DotFormat(value, value.Contains(',') ? "," : ".", digits);

    /// <summary>Cuts a number's text after some decimals, and then the zeros at its end.</summary>
    public static string DotFormat(string value, string separator, int digits) => new(Cut(value, separator[0], digits));

    private static ReadOnlySpan<char> Cut(ReadOnlySpan<char> value, char separator, int digits)
    {
        int place = value.IndexOf(separator);
        return place < 0 ? value : value[..Math.Min(value.Length, place + 1 + digits)].TrimEnd('0').TrimEnd(separator);
    }

    /// <summary>Hours and minutes of the day.</summary>
    public static string ToHumanTimeFormat(this TimeSpan time) => Write(time, @"hh\:mm");

    /// <summary>A countdown in minutes and seconds, or with all its hours: "25:01:01".</summary>
    public static string ToHumanTimeFormat(this float seconds)
    {
        var time = Span(seconds);
        return time.Days != 0 ? $"{time.Days * 24 + time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}"
            : time.Hours == 0 ? Write(time, @"mm\:ss")
            : Write(time, @"hh\:mm\:ss");
    }

    /// <summary>Only as long as it must be: "05", "01:05", "01 01:01:01" with days.</summary>
    public static string ToHumanTimeFormat(this double seconds)
    {
        var time = Span(seconds);
        return Write(
            time,
            time.Days != 0 ? @"dd\ hh\:mm\:ss"
                : time.Hours != 0 ? @"hh\:mm\:ss"
                : time.Minutes != 0 ? @"mm\:ss"
                : "ss"
        );
    }

    public static string ToShortTimeFormat(this float seconds) => Span(seconds).ToShortTimeFormat();

    /// <summary>The two largest units: "1D 2H", "1H 2M", "0M 45S".</summary>
    public static string ToShortTimeFormat(this TimeSpan time) =>
        Write(
            time,
            time.Days != 0 ? "d'D 'h'H'"
                : time.Hours != 0 ? "h'H 'm'M'"
                : "m'M 's'S'"
        );

    /// <summary>What is left of an event, in the form that the translators chose for its header.</summary>
    public static string ToTLETimeFormat(this TimeSpan time) => WriteTranslated(time, "TLE/Header_Timer");

    public static string ToTLETimeFormat(this float seconds) => Span(seconds).ToTLETimeFormat();

    /// <summary>The same for the small place beside the event's button.</summary>
    public static string ToTLEShortTimeFormat(this TimeSpan time) => WriteTranslated(time, "TLE/HUD_event");

    /// <summary>A missing or broken format must not stop the timer.</summary>
    private static string WriteTranslated(TimeSpan time, string term)
    {
        var format = LocalizationModel.GetLocale(term);
        try
        {
            return format is "" || format == term ? time.ToShortTimeFormat() : Write(time, format);
        }
        catch (FormatException)
        {
            return time.ToShortTimeFormat();
        }
    }

    /// <summary>"HeadquarterAirport" becomes "Headquarter Airport".</summary>
    public static string SplitCamelCase(string text) => Spaced(text, char.IsAsciiLetterUpper).Trim();

    public static string AddSpaceBetweenCapitalLetters(string text) => text.Length < 2 ? text : text[0] + Spaced(text[1..], char.IsUpper);

    private static string Spaced(string text, Func<char, bool> isCapital)
    {
        var spaced = new StringBuilder(text.Length + 8);
        foreach (char letter in text)
            (isCapital(letter) ? spaced.Append(' ') : spaced).Append(letter);
        return spaced.ToString();
    }

    private static string Write(TimeSpan time, string format) => time.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>To the millisecond, so that 59.9996 s reads as a minute. What never ends is the longest span there is.</summary>
    private static TimeSpan Span(double seconds)
    {
        double ticks = Math.Round(seconds * 1000, MidpointRounding.AwayFromZero) * TimeSpan.TicksPerMillisecond;
        return ticks < long.MaxValue ? new TimeSpan((long)ticks) : TimeSpan.MaxValue;
    }
}
