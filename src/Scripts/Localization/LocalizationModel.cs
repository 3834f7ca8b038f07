namespace Quillmoor.Scripts;

/// <summary>The game's texts in the player's language.</summary>
public partial class LocalizationModel
{
    /// <summary>Finds a term's text; none when it has no such term. Whoever holds the translations sets it.</summary>
    public static Func<string, string?>? Translate { get; set; }

    /// <summary>A term without a text gives itself.</summary>
    public static string GetLocale(string key) => Translate?.Invoke(key) ?? key;

    /// <summary>The text with its {0}, {1}... filled in; as it stands when they do not fit.</summary>
    public static string GetLocale(string key, params object?[]? formatItems)
    {
        var text = GetLocale(key);
        try
        {
            return string.Format(text, formatItems!);
        }
        catch (Exception e) when (e is FormatException or ArgumentNullException)
        {
            Log.Warning($"Locale error :: [{key} + format({formatItems?.Length ?? -1})] - {e.Message}");
            return text;
        }
    }
}
