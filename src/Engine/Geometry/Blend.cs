namespace Engine;

/// <summary>A colour that may change from top to bottom. Written "#36ADF0 > #1581D0", by name ("azure"), or
/// as one colour.</summary>
public readonly record struct Blend(Color Upper, Color Lower)
{
    public Blend(Color color)
        : this(color, color) { }

    public static implicit operator Blend(Color color) => new(color);

    /// <param name="height">0 below to 1 above.</param>
    public Color At(float height) => Upper == Lower ? Upper : Color.Mix(Lower, Upper, height);

    public static bool TryParse(string text, out Blend blend)
    {
        text = Palette.Blends.GetValueOrDefault(text.Trim(), text);
        int arrow = text.IndexOf('>');
        bool isRead = Color.TryParse(arrow < 0 ? text : text[..arrow], out var upper);
        var lower = upper;
        isRead &= arrow < 0 || Color.TryParse(text[(arrow + 1)..], out lower);
        blend = new(upper, lower);
        return isRead;
    }

    public static Blend Parse(string text) =>
        TryParse(text, out var blend) ? blend : throw new FormatException($"\"{text}\" is no colour. Write #1F3A5F, or #36ADF0 > #1581D0.");

    public override string ToString() => Upper == Lower ? $"{Upper}" : $"{Upper} > {Lower}";
}
