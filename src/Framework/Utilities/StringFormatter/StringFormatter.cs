namespace Core.Utilities.StringFormatter;

using System.Globalization;

/// <summary>Amounts and durations as short texts: "1.23K", "1d:2h:0m:5s".</summary>
public static class StringFormatter
{
    private static readonly string[] DefaultSuffixes = ["d", "h", "m", "s"];

    private static readonly string[] _prefix =
    [
        "",
        "K",
        "M",
        "B",
        "T",
        .. "ABCD".SelectMany(_ => "abcdefghijklmnopqrstuvwxyz", (large, small) => $"{large}{small}"),
    ];

    /// <summary>What stands behind an amount that was divided so many times by 1000.</summary>
    public static string Suffix(int group) => _prefix[Math.Clamp(group, 0, _prefix.Length - 1)];

    /// <param name="toNearest">Round to the shown decimals, halves to the even digit; otherwise the rest is cut.</param>
    /// <param name="skipThousand">Amounts with no more digits than this are written in full.</param>
    /// <param name="useDotsInFormat">In a number written in full, points stand for commas.</param>
    public static string FormatValueForUi(
        double amount,
        bool toNearest = false,
        int digits = 2,
        int skipThousand = 1,
        bool useDotsInFormat = true
    )
    {
        if (!(amount > 0))
            return "0";
        int exponent = (int)Math.Log10(amount);
        if (exponent < skipThousand)
        {
            var text = DotFormat(amount, digits, "N");
            return useDotsInFormat ? text.Replace(',', '.') : text;
        }
        int group = exponent / 3;
        int decimals = group < skipThousand ? 0 : digits;
        amount /= Math.Pow(10, 3 * group);
        if (toNearest)
            amount = Math.Round(amount, decimals);
        return DotFormat(amount, decimals) + Suffix(group);
    }

    public static string FormatValueForUi(
        float amount,
        bool toNearest = false,
        int digits = 2,
        int skipThousand = 1,
        bool useDotsInFormat = true
    ) => FormatValueForUi(Widen(amount), toNearest, digits, skipThousand, useDotsInFormat);

    public static string ToIdleFormat(
        this double value,
        bool toNearest,
        int digits = 2,
        int skipThousand = 1,
        bool useDotsInFormat = true
    ) => FormatValueForUi(value, toNearest, digits, skipThousand, useDotsInFormat);

    public static string ToIdleFormat(
        this float value,
        bool toNearest,
        int digits = 2,
        int skipThousand = 1,
        bool useDotsInFormat = true
    ) => FormatValueForUi(value, toNearest, digits, skipThousand, useDotsInFormat);

    public static string ToIdleFormat(this int value, bool toNearest, int digits = 2, int skipThousand = 1, bool useDotsInFormat = true) =>
        FormatValueForUi((double)value, toNearest, digits, skipThousand, useDotsInFormat);

    /// <summary>Without decimals.</summary>
    public static string ToIdleFormat(this double value, int skipThousand = 0, bool useDotsInFormat = true) =>
        FormatValueForUi(value, false, 0, skipThousand, useDotsInFormat);

    public static string ToIdleFormat(this float value, int skipThousand = 0, bool useDotsInFormat = true) =>
        FormatValueForUi(value, false, 0, skipThousand, useDotsInFormat);

    public static string ToIdleFormat(this int value, int skipThousand = 0, bool useDotsInFormat = true) =>
        FormatValueForUi((double)value, false, 0, skipThousand, useDotsInFormat);

    public static string DotFormat(double value, int digits = 2, string stringFormat = "") =>
        DotFormat(value.ToString(stringFormat, CultureInfo.CurrentCulture), digits);

    public static string DotFormat(float value, int digits = 2, string stringFormat = "") =>
        DotFormat(value.ToString(stringFormat, CultureInfo.CurrentCulture), digits);

    public static string DotFormat(string text, int digits = 2) => DotFormat(text, text.Contains('.') ? "." : ",", digits);

    /// <summary>Cuts a number's text after some decimals, and then the zeros at its end.</summary>
    public static string DotFormat(string text, string separator, int digits = 2)
    {
        int place = text.IndexOf(separator, StringComparison.Ordinal);
        return place < 0 ? text : text[..Math.Min(text.Length, place + 1 + digits)].TrimEnd('0').TrimEnd(separator[0]);
    }

    /// <summary>From the first unit that is not 0: "1:2:5", or with suffixes "1h:2m:5s".</summary>
    /// <param name="localizedSuffixes">For days, hours, minutes and seconds; what is missing stays English.</param>
    public static string ToHumanTimeFormat(this TimeSpan value, bool addSuffix = false, params IReadOnlyList<string> localizedSuffixes)
    {
        string Suffix(int unit) => addSuffix ? localizedSuffixes.ElementAtOrDefault(unit) ?? DefaultSuffixes[unit] : "";
        int[] numbers = [(int)value.TotalDays, value.Hours, value.Minutes, value.Seconds];
        int first = Array.FindIndex(numbers, n => n != 0);
        return first >= 0 ? string.Join(':', Enumerable.Range(first, 4 - first).Select(unit => $"{numbers[unit]}{Suffix(unit)}"))
            : !addSuffix ? "00:00"
            : localizedSuffixes.Count < 4 ? "00m:00s"
            : $"00{Suffix(2)}:00{Suffix(3)}";
    }

    public static string ToHumanTimeFormat(this double value, bool addSuffix = false, params IReadOnlyList<string> localizedSuffixes) =>
        TimeSpan.FromSeconds(value).ToHumanTimeFormat(addSuffix, localizedSuffixes);

    public static string ToHumanTimeFormat(this float value, bool addSuffix = false, params IReadOnlyList<string> localizedSuffixes) =>
        Widen(value).ToHumanTimeFormat(addSuffix, localizedSuffixes);

    /// <summary>The double that is written like this float: 1.15, not 1.14999...</summary>
    private static double Widen(float value) => double.Parse(value.ToString(CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
}
