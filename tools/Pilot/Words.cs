using System.Globalization;
using System.Text.RegularExpressions;

namespace Pilot;

/// <summary>How commands are written.</summary>
internal static partial class Words
{
    /// <summary>The first word and the rest.</summary>
    internal static (string Word, string More) Cut(string line)
    {
        int space = line.IndexOf(' ');
        return space < 0 ? (line, "") : (line[..space], line[(space + 1)..].Trim());
    }

    /// <summary>Parted by spaces; double quotes hold some together.</summary>
    internal static List<string> Split(string line) => [.. Word().Matches(line).Select(word => word.Value.Replace("\"", ""))];

    [GeneratedRegex("(?:\"[^\"]*\"?|[^ \"])+")]
    private static partial Regex Word();

    /// <summary>"GateId=1"; a name alone is true.</summary>
    internal static Dictionary<string, string> Options(IEnumerable<string> words) =>
        words.Select(w => w.Split('=', 2)).ToDictionary(w => w[0], w => w.Length > 1 ? w[1] : "true");

    internal static bool IsNumber(string text, out double number) => double.TryParse(text, CultureInfo.InvariantCulture, out number);

    /// <summary>"8h", "90m", "2d", "45s" or several of them: "1h30m".</summary>
    internal static TimeSpan Duration(string text)
    {
        var sum = TimeSpan.Zero;
        int from = 0;
        for (int i = 0; i < text.Length; i++)
        {
            if (char.IsAsciiDigit(text[i]) || text[i] == '.')
                continue;
            if (!IsNumber(text[from..i], out double number))
                break;
            sum += text[i] switch
            {
                'd' => TimeSpan.FromDays(number),
                'h' => TimeSpan.FromHours(number),
                'm' => TimeSpan.FromMinutes(number),
                's' => TimeSpan.FromSeconds(number),
                _ => throw new PilotException($"\"{text}\" is no length of time. Write it like 8h or 1h30m."),
            };
            from = i + 1;
        }
        return from == text.Length && from > 0
            ? sum
            : throw new PilotException($"\"{text}\" is no length of time. Write it like 8h or 1h30m.");
    }
}

/// <summary>Why a line of the script does not hold.</summary>
internal sealed class PilotException(string message) : Exception(message);
