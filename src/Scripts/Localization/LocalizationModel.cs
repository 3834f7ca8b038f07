namespace Quillmoor.Scripts;

using System.Text.RegularExpressions;
using Quillmoor.Scripts.Services;

/// <summary>The game's texts in the player's language.</summary>
public partial class LocalizationModel : IModel
{
    /// <summary>The destinations in the order of their table; one was never built.</summary>
    private static readonly string[] Airports = ["LAX", "PHX", "", "DEN", "ORD", "MIA", "JFK", "YVR", "MEM", "YUL", "YWG", "IAH", "SFO"];

    private bool _displayLocalizationKey;

    [Inject]
    public RestartApplicationService RestartApplicationService { get; set; }

    public void StartInitialize()
    {
        _displayLocalizationKey = Game.Current.Texts.ShowsTerms;
        Game.Current.Texts.Changed.Add(OnLocalize);
    }

    [Deconstruct]
    private void StopListening() => Game.Current.Texts.Changed.Remove(OnLocalize);

    /// <summary>Texts that code has put together are made anew only by a fresh game.</summary>
    private void OnLocalize()
    {
        if (Game.Current.Texts.ShowsTerms == _displayLocalizationKey)
            return;
        StopListening();
        RestartApplicationService.Restart();
    }

    /// <summary>A term without a text gives itself, and is an error. What is no term, such as a name, only gives itself.</summary>
    public static string GetLocale(string key)
    {
        if (!Game.IsRunning)
            return key;
        if (Game.Current.Texts.Find(key) is { } text)
            return text;
        if (Term().IsMatch(key))
            Log.Error($"The term {key} has no text.");
        return key;
    }

    [GeneratedRegex(@"^[A-Z]\w+/\w+$")]
    private static partial Regex Term();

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

    /// <summary>Empty for an airport that does not exist.</summary>
    public static string GetAirportNameKey(int airportID) => AirportKey("NAME", airportID);

    public static string GetAirportDescriptionKey(int airportID) => AirportKey("DESCRIPTION", airportID);

    private static string AirportKey(string what, int airport) =>
        Airports.ElementAtOrDefault(airport) is { Length: > 0 } code ? $"Airports/UIKEY_AIRPORT_{what}_{code}" : "";
}
