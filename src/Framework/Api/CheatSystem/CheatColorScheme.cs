/*
 * Defines the colours of cheat pages and entries, and the attribute that chooses them. A marker
 * names either a ready scheme or two colours as text, since attribute arguments must be constants
 * and cannot hold a Color. Only the text constructor fills Settings; with a ready scheme the
 * reader has to map the enum value to colours itself.
 */
namespace Core.Api.CheatSystem;

public enum CheatColorSchemes
{
    None,
    Custom,
    RedAndWhite,
    BlueAndWhite,
    GreenAndWhite,
    OrangeAndBlack,
}

public sealed record CheatColorSchemeSettings(Color PrimaryColor, Color SecondaryColor);

/// <summary>The colours that the ready schemes are made of.</summary>
public static class CheatColors
{
    public static readonly Color White = new(1, 1, 1, 1);
    /// <summary>
    /// A dark grey: 0.196 is about 50 of 255.
    /// </summary>
    public static readonly Color Black = new(0.196f, 0.196f, 0.196f, 1);
    public static readonly Color Red = new(1, 0.2f, 0.3f, 1);
    public static readonly Color Blue = new(0.2f, 0.8f, 0.95f, 1);
    public static readonly Color Green = new(0.2f, 0.95f, 0.52f, 1);
    public static readonly Color Orange = new(1, 0.5f, 0.125f, 1);
}

/// <summary>Tints a class's button and page, or an entry's view.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class CheatColorScheme(CheatColorSchemes scheme) : Attribute
{
    /// <summary>
    /// Each colour falls back by itself: an unreadable primary turns magenta, which is easy to
    /// notice, and an unreadable secondary turns white.
    /// </summary>
    public CheatColorScheme(string primaryHTML, string secondaryHTML)
        : this(CheatColorSchemes.Custom) => Settings = new(Parse(primaryHTML, new(1, 0, 1, 1)), Parse(secondaryHTML, CheatColors.White));

    public CheatColorSchemes Scheme { get; } = scheme;

    /// <summary>Only of a custom scheme.</summary>
    public CheatColorSchemeSettings? Settings { get; }

    /// <summary>
    /// Never throws for text that does not parse, so one mistyped colour does not stop the
    /// attribute from being built.
    /// </summary>
    private static Color Parse(string html, Color otherwise)
    {
        if (Color.TryParse(html, out var color))
            return color;
        Log.Warning($"Couldn't parse cheat color {otherwise}");
        return otherwise;
    }
}
