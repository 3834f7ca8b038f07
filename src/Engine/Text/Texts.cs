using System.Globalization;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Engine;

/// <param name="Name">In English, as saves know it.</param>
/// <param name="Native">As its speakers call it.</param>
/// <param name="Code">As in "de".</param>
public sealed record Language(string Name, string Native, string Code)
{
    public CultureInfo Culture => CultureInfo.GetCultureInfo(Code);
}

/// <summary>The game's texts in the player's language, by term: "Gates/NAME" is the entry NAME of the content file
/// Texts/Gates. Labels whose text is "@Gates/NAME" follow the language by themselves.</summary>
public sealed partial class Texts
{
    private readonly Resources _resources;
    private readonly Lazy<Dictionary<string, Dictionary<string, string>>> _own;
    private Dictionary<string, Dictionary<string, string>>? _terms;
    private bool _isOverlaid;

    internal Texts(Resources resources, string device)
    {
        (_resources, _own) = (resources, new(Read));
        var listed = resources.Get<string>("Languages");
        Languages = listed == null ? [new("English", "English", "en")] : JsonSerializer.Deserialize(listed, KnownJson.Default.Languages)!;
        Device = FindLanguage(device);
        Language = Device ?? Languages[0];
    }

    /// <summary>The first is spoken where another has no words.</summary>
    public IReadOnlyList<Language> Languages { get; }

    /// <summary>The device's; none when the game does not speak it.</summary>
    public Language? Device { get; }

    public Language Language { get; private set; }

    /// <summary>After another language was chosen, when all labels speak it.</summary>
    public GameEvent Changed { get; } = new();

    /// <summary>Every term gives itself, to see where a text comes from.</summary>
    public bool ShowsTerms { get; set; }

    private Dictionary<string, Dictionary<string, string>> Terms => _terms ??= _own.Value;

    /// <summary>Reads them before the first is asked for. For other threads.</summary>
    public void ReadAhead() => _ = _own.Value;

    /// <param name="language">Its name or code; a region may follow: "de-AT".</param>
    public Language? FindLanguage(string language)
    {
        var plain = language.Split('-', '_', '.')[0].Trim();
        return Languages.FirstOrDefault(l => Is(l.Name) || Is(l.Code));

        bool Is(string name) => name.Equals(plain, StringComparison.OrdinalIgnoreCase);
    }

    public void Use(Language language)
    {
        Language = language;
        Refresh();
    }

    /// <summary>Has everything that shows a text look it up again.</summary>
    public void Refresh()
    {
        var scenes = Game.Current.Scenes;
        foreach (var label in scenes.Kept.FindAll<Label>(true).Concat(scenes.Active.FindAll<Label>(true)))
            label.Translate();
        Changed.Raise();
    }

    /// <summary>Lays other words over the game's own, in place of those laid over them before. A sentence with other gaps than
    /// the one it would replace is left out: its callers could not fill it.</summary>
    /// <param name="json">Files of texts by their names, in one object; none: the game's own words again.</param>
    /// <exception cref="JsonException">It cannot be read, and nothing has changed.</exception>
    public void Overlay(string? json)
    {
        if (json == null && !_isOverlaid)
            return;
        var files = JsonSerializer.Deserialize<Dictionary<string, Dictionary<string, Dictionary<string, string?>?>?>>(json ?? "{}") ?? [];
        (_terms, _isOverlaid) = (Read(), json != null);
        foreach (var (category, entries) in files)
        foreach (var (name, said) in entries ?? [])
        foreach (var (language, text) in said ?? [])
            Replace($"{category}/{name}", language, text);
        Refresh();
    }

    private void Replace(string term, string language, string? text)
    {
        var said = Terms.GetValueOrDefault(term) ?? [];
        if (string.IsNullOrEmpty(text) || said.Values.Any(ours => Gaps(ours) != Gaps(text) || Unpaired(ours) != Unpaired(text)))
            Log.Warning($"The new text of {term} ({language}) does not fit, and is left out.");
        else
            (Terms[term], said[language]) = (said, text);

        static int Unpaired(string text) => text.Count('{') - text.Count('}');
    }

    private static string Gaps(string text) => string.Join(' ', Gap().Matches(text).Select(m => m.Value).Distinct().Order());

    /// <summary>None when there is no such term.</summary>
    public string? Find(string term) =>
        ShowsTerms ? term
        : !Terms.TryGetValue(term, out var said) ? null
        : said.GetValueOrDefault(Language.Code) ?? said.GetValueOrDefault(Languages[0].Code);

    /// <summary>What a label shows: the text itself, or what stands for "@Gates/NAME".</summary>
    public string Show(string text) => text.StartsWith('@') ? Find(text[1..]) ?? text[1..] : text;

    internal bool Misses(string text) => text.StartsWith('@') && !Terms.ContainsKey(text[1..]);

    private Dictionary<string, Dictionary<string, string>> Read()
    {
        var terms = new Dictionary<string, Dictionary<string, string>>();
        foreach (var (category, text) in _resources.GetAll<string>("Texts"))
        {
            try
            {
                foreach (var (name, said) in JsonSerializer.Deserialize(text, KnownJson.Default.Terms)!)
                    terms[$"{category}/{name}"] = said;
            }
            catch (JsonException e)
            {
                Log.Error($"The texts {category} cannot be read: {e.Message}");
            }
        }
        return terms;
    }

    /// <summary>What translators would want to know.</summary>
    internal IEnumerable<Fault> Check()
    {
        foreach (var (term, said) in Terms)
        {
            var missing = Languages.Where(l => !said.ContainsKey(l.Code)).Select(l => l.Name).ToArray();
            if (missing.Length > 0)
                yield return At(term, $"is not translated to {string.Join(", ", missing)}.");
            if (said.Values.Select(Gaps).Distinct().Count() > 1)
                yield return At(term, "has not the same {0}, {1}... in every language.");
            var unknown = said.Values.SelectMany(text => text.EnumerateRunes()).Where(IsUnknown).Distinct().ToArray();
            if (unknown.Length > 0)
                yield return At(term, $"has characters that the font does not know: {string.Concat(unknown)}");
        }

        static bool IsUnknown(Rune character) => !Rune.IsControl(character) && FontFace.Of(FontWeight.Medium).GlyphOf(character.Value) == 0;

        Fault At(string term, string message) =>
            new(_resources.Files.Find(ContentKind.Text, $"Texts/{term.Split('/')[0]}")!.Shown, 0, 0, $"{term} {message}");
    }

    [GeneratedRegex(@"\{\w+")]
    private static partial Regex Gap();
}
