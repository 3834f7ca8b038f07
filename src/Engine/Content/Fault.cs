/*
 * Pins content mistakes to a place in a file and builds the hints that end their messages.
 * Fault.At takes the file from an annotation on the XML document and the position from the node's
 * line info. Spelling.Hint asks Nearest for a close name, which ranks the candidates by the edit
 * distance from Steps; without a close one it lists the names if there are at most twelve.
 */
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Something wrong in a content file, told to the person who edits it.</summary>
public readonly record struct Fault(string File, int Line, int Column, string Text)
{
    internal static Fault At(XObject place, string text)
    {
        var file = place.Document?.Annotation<ContentFile>()?.Shown ?? "";
        var line = (IXmlLineInfo)place;
        return new(file, line.LineNumber, line.LinePosition, text);
    }

    public override string ToString() => Line > 0 ? $"{File}:{Line}:{Column}  {Text}" : $"{File}  {Text}";
}

public static class Spelling
{
    /// <summary>"; did you mean X?", or the few names that there are.</summary>
    public static string Hint(string wrong, IEnumerable<string> names)
    {
        var all = names.Distinct().ToArray();
        if (Nearest(wrong, all) is { } right)
            return $"; did you mean \"{right}\"?";
        return all.Length is > 0 and <= 12 ? $"; there is {string.Join(", ", all.Order())}" : "";
    }

    internal static string? Nearest(string wrong, IReadOnlyList<string> names)
    {
        // Without a slash LastIndexOf gives -1, so the whole text is kept: "Glow" can still find
        // "Planes/Glow" below.
        var last = wrong[(wrong.LastIndexOf('/') + 1)..];
        var best = names
            .Select(n => (Name: n, Steps: Steps(wrong.ToLowerInvariant(), n.ToLowerInvariant())))
            .OrderBy(n => n.Steps)
            .FirstOrDefault((Name: "", Steps: int.MaxValue));
        // A third of the letters may be wrong, but at least one: "Sped" allows 4 / 3 = 1 step and
        // so reaches "Speed".
        if (best.Steps <= Math.Max(1, wrong.Length / 3))
            return best.Name;
        // the right thing in another folder
        return names.FirstOrDefault(n => n.EndsWith("/" + last, StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>Letters to add, drop, change or swap.</summary>
    private static int Steps(string a, string b)
    {
        var d = new int[a.Length + 1, b.Length + 1];
        for (int i = 0; i <= a.Length; i++)
            d[i, 0] = i;
        for (int j = 0; j <= b.Length; j++)
            d[0, j] = j;
        for (int i = 1; i <= a.Length; i++)
        for (int j = 1; j <= b.Length; j++)
        {
            int change = a[i - 1] == b[j - 1] ? 0 : 1;
            d[i, j] = Math.Min(Math.Min(d[i - 1, j] + 1, d[i, j - 1] + 1), d[i - 1, j - 1] + change);
            // Two swapped neighbours cost one step here, where two changes would cost two.
            if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1])
                d[i, j] = Math.Min(d[i, j], d[i - 2, j - 2] + 1);
        }
        return d[a.Length, b.Length];
    }
}
