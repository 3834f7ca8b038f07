/*
 * Applies the player's language to the game's Texts and keeps the choice in the save. Initialize
 * needs the injected SaveService and takes the saved language or else the device's; from there it
 * follows the same path as a later choice through SetLanguageByCode. The getters read Texts
 * directly, so this class holds no language state of its own.
 */
namespace Core.Localization;

using System.Globalization;
using Container;
using Core.Api.LocalizationService;
using Core.Api.SaveService;

/// <summary>Remembers which language the player chose.</summary>
public sealed class LanguageService : ILanguageService
{
    private const string LanguageSave = "Language";

    [Inject]
    public ISaveService SaveService { get; set; }

    public event Action<string>? OnLanguageChanged;

    private static Texts Texts => Game.Current.Texts;

    [PostConstruct]
    public void Initialize()
    {
        if (!SaveService.TryToLoad<string>(LanguageSave, out var language))
            language = GetCurrentOSLanguage();
        SetLanguageByCode(language ?? "");
    }

    public void SetLanguage(string language) => SetLanguageByCode(language);

    /// <summary>Also takes names. A language that the game does not speak changes nothing.</summary>
    public void SetLanguageByCode(string languageCode)
    {
        // An unknown language ends here: no switch, no event and no save.
        if (Texts.FindLanguage(languageCode) is not { } language)
            return;
        Texts.Use(language);
        // Listeners run after the switch, so Texts already answers in the new language, and they
        // receive the argument as it was passed.
        OnLanguageChanged?.Invoke(languageCode);
        // The name is stored, not the code; this works on the next start because the lookup takes
        // both.
        SaveService.Save(language.Name, LanguageSave);
    }

    public List<string> GetAllLanguages() => Texts.Languages.Select(l => l.Name).ToList();

    public List<string> GetAllLanguagesCode() => Texts.Languages.Select(l => l.Code).ToList();

    public string GetCurrentLanguage() => Texts.Language.Name;

    public string GetCurrentLanguageCode() => Texts.Language.Code;

    /// <summary>Each language serves all its regions.</summary>
    public string GetCurrentLanguageRegion() => "";

    public string GetCurrentLanguageRegionCode() => "";

    public CultureInfo GetCurrentLanguageCulture() => Texts.Language.Culture;

    public string GetCurrentOSLanguage() => Texts.Device?.Name ?? "";
}
