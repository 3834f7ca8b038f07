using System.Globalization;

namespace Engine.Desktop;

/// <summary>The window's size in pixels, kept from one evening to the next.</summary>
internal readonly record struct WindowSize(int Width, int Height)
{
    public static readonly WindowSize Smallest = new(270, 480);

    /// <summary>Portrait, and as large as leaves room for the title and the system's bars.</summary>
    public static WindowSize First(WindowSize monitor)
    {
        int height = monitor.Height * 85 / 100;
        return new WindowSize(height * 750 / 1334, height).Within(monitor);
    }

    public WindowSize Within(WindowSize monitor) =>
        new(
            Math.Clamp(Width, Smallest.Width, Math.Max(Smallest.Width, monitor.Width)),
            Math.Clamp(Height, Smallest.Height, Math.Max(Smallest.Height, monitor.Height))
        );

    public static WindowSize? Read(string file)
    {
        if (!File.Exists(file))
            return null; // the first evening
        try
        {
            var parts = File.ReadAllText(file).Split(' ', StringSplitOptions.TrimEntries);
            return parts.Length == 2 && Number(parts[0]) is { } width && Number(parts[1]) is { } height ? new(width, height) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }

        static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int n) ? n : null;
    }

    public void Write(string file)
    {
        try
        {
            File.WriteAllText(file, string.Create(CultureInfo.InvariantCulture, $"{Width} {Height}"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The window's size could not be kept: {e.Message}");
        }
    }
}
