namespace Container.Styling;

using System.Numerics;

/// <summary>Colours for tools that show what is bound.</summary>
public static class Styles
{
    public static readonly Color TagColor = Color.Parse("#009320"),
        TimeColor = Color.Parse("#CF5709"),
        TextColor = Color.White,
        BindColor = Color.Black;
}

public static class Helper
{
    /// <summary>These tools show plain text.</summary>
    public static string Paint(string text, Color color) => text;
}

/// <summary>How a line of such a tool looks.</summary>
public sealed class LineStyle
{
    public Color? Background { get; set; }
}

/// <summary>One style, painted anew for each use.</summary>
public sealed class BackgroundStyle
{
    public LineStyle Style { get; } = new();

    /// <param name="color">"#ACC2D9" or "cloudy blue".</param>
    public LineStyle GetStyle(string color) =>
        GetStyle(color.Contains('#') && Color.TryParse(color, out var parsed) ? parsed : ColorUtility.GetColor(color));

    public LineStyle GetStyle(Color color)
    {
        UpdateStyle(color);
        return Style;
    }

    public void UpdateStyle(Color color) => Style.Background = color;
}

/// <summary>Colours by the names that people give them, from a survey in the public domain.</summary>
public static class ColorUtility
{
    private static readonly OrderedDictionary<string, Color> Colors = Read();

    /// <summary>Black for a name that is not known.</summary>
    public static bool TryGetColor(string name, out Color color)
    {
        if (Colors.TryGetValue(name.Trim().Replace('_', ' ').ToLowerInvariant(), out color))
            return true;
        color = Color.Black;
        return false;
    }

    public static Color GetColor(string name) => TryGetColor(name, out var color) ? color : Color.Black;

    /// <summary>The nearest; of two that are equally near, the earlier.</summary>
    public static string FindColor(Color color) => Colors.MinBy(named => Vector3.DistanceSquared(Point(named.Value), Point(color))).Key;

    private static Vector3 Point(Color color) => new(color.R, color.G, color.B);

    private static OrderedDictionary<string, Color> Read()
    {
        using var list = new StreamReader(typeof(ColorUtility).Assembly.GetManifestResourceStream("Colors.txt")!);
        OrderedDictionary<string, Color> colors = [];
        while (list.ReadLine()?.Split(' ', 2) is [var value, var name])
            colors.Add(name, Color.Parse(value));
        return colors;
    }
}
