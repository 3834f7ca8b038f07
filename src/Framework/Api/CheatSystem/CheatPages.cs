namespace Core.Api.CheatSystem;

/// <summary>What most pages of the testers' menu need.</summary>
public static class CheatPages
{
    /// <summary>The key of the packages' pages.</summary>
    public const string FrameworkContext = "Framework";

    /// <summary>The key of the game's pages.</summary>
    public const string GameplayContextKey = "Gameplay Context";

    /// <summary>The whole of a <see cref="CheatMethodTypes.Listener"/>.</summary>
    public static void Listen(this GameEvent changed, Action callback, bool subscribe)
    {
        if (subscribe)
            changed.Add(callback);
        else
            changed.Remove(callback);
    }

    public static CheatMessageData Info(params IEnumerable<string> lines) => new(CheatMessageTypes.Info, string.Join('\n', lines));

    public static CheatMessageData Warning(string text) => new(CheatMessageTypes.Warning, text);

    /// <summary>The value stands out behind its label.</summary>
    public static string Line(string label, object? value) => $"{label}<color=yellow>{value}</color>";

    /// <summary>Each with a line break behind it.</summary>
    public static string Lines(params IEnumerable<string> lines) => string.Concat(lines.Select(line => line + "\n"));

    /// <summary>Raises the event now and once a second: a routine for entries that show something running.</summary>
    public static IEnumerator<Wait> EverySecond(Action redraw)
    {
        while (true)
        {
            redraw();
            yield return Wait.RealSeconds(1);
        }
    }
}
