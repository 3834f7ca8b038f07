using System.Globalization;

namespace Engine;

/// <summary>How a stretch of text differs from its label. Size 0 and no colour: as the label says.</summary>
internal record struct TextStyle(bool IsBold, float Size, Color? Color, bool IsStruck, bool IsUnderlined, bool IsLeaning, string? Link);

/// <summary>Reads tags: b, i, u, s, size=46, color=#RRGGBB or a name, #RRGGBB alone, link=id. A closing tag without an
/// opening one is dropped; what is no tag is text.</summary>
internal sealed class RichText
{
    private readonly List<(string Tag, TextStyle Before)> _open = [];

    internal List<TextStyle> Styles { get; } = [];

    /// <summary>Each character with the number of its style.</summary>
    internal List<(int Character, int Style)> Letters { get; } = [];

    internal void Read(string text, bool hasTags)
    {
        _open.Clear();
        Letters.Clear();
        Styles.Clear();
        Styles.Add(default);
        for (int i = 0; i < text.Length; i++)
        {
            if (hasTags && text[i] == '<' && text.IndexOf('>', i) is var end and > 0 && Take(text[(i + 1)..end]))
                i = end;
            else if (char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]))
                Letters.Add((char.ConvertToUtf32(text[i], text[++i]), Styles.Count - 1));
            else if (text[i] != '\r')
                Letters.Add((text[i], Styles.Count - 1));
        }
    }

    /// <summary>False when it is no tag after all.</summary>
    private bool Take(string tag)
    {
        if (tag.StartsWith('/'))
            return Close(tag[1..]);
        int equals = tag.IndexOf('=');
        var name = tag.StartsWith('#') ? "color" : (equals < 0 ? tag : tag[..equals]).ToLowerInvariant();
        var value = equals < 0 ? tag : tag[(equals + 1)..].Trim('"', '\'', ' ');
        var now = Styles[^1];
        if (Change(now, name, value) is not { } next)
            return false;
        _open.Add((name, now));
        Styles.Add(next);
        return true;
    }

    private static TextStyle? Change(TextStyle style, string name, string value) =>
        name switch
        {
            "b" => style with { IsBold = true },
            "i" => style with { IsLeaning = true },
            "s" => style with { IsStruck = true },
            "u" => style with { IsUnderlined = true },
            "link" => style with { Link = value },
            "color" when Color.TryParse(value, out var color) => style with { Color = color },
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out float size) && size > 0 => style with { Size = size },
            _ => null,
        };

    /// <summary>Ends the last open tag of that name; tags inside that were left open end with it.</summary>
    private bool Close(string name)
    {
        name = name.ToLowerInvariant();
        if (name is not ("b" or "i" or "s" or "u" or "link" or "color" or "size"))
            return false;
        int place = _open.FindLastIndex(o => o.Tag == name);
        if (place < 0)
            return true;
        Styles.Add(_open[place].Before);
        _open.RemoveRange(place, _open.Count - place);
        return true;
    }
}
