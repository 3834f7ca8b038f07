/*
 * Wraps known keywords of a log text in colour tags. Colorize runs the text through the table from
 * top to bottom, each pass working on the result of the one before.
 */
namespace Packages.Logger;

using System.Text.RegularExpressions;

/// <summary>Colours the words that one looks for in a long log.</summary>
public static class LogColorizer
{
    /// <summary>
    /// A text of exactly 1000 characters is still coloured; one of 1001 comes back unchanged, which
    /// bounds the cost of the passes.
    /// </summary>
    private const int MaxColorizeLogLength = 1000;

    private static readonly (Regex Keyword, string Color)[] KeywordColors =
    [
        (Word("true"), "#26ca07"),
        (Word("false"), "#ca1407"),
        (Word("DataPlatform"), "#e17a14"),
        (Word("Ads"), "#14e1e1"),
        (Word("IAP"), "#da25a4"),
        (Word("Savegame"), "#dbe203"),
        (Word("Time"), "#3fab5b"),
        (Word("Cloud"), "#2a89f8"),
        (Word("Friend"), "#e2c16f"),
        (Word("(Attribution|Messaging|Support)"), "#841fe5"),
        (Word("Fatal"), "#fa2e39"),
    ];

    /// <summary>
    /// Whole words in any case: "Ads" matches "ads" but not "loads".
    /// </summary>
    private static Regex Word(string keyword) => new($@"\b{keyword}\b", RegexOptions.IgnoreCase);

    public static string Colorize(string text)
    {
        if (text.Length > MaxColorizeLogLength)
            return text;
        // Later patterns also see the tags added earlier, so no keyword may match "color". $0
        // keeps the word's own spelling.
        foreach (var (keyword, color) in KeywordColors)
            text = keyword.Replace(text, $"<color={color}>$0</color>");
        return text;
    }
}
