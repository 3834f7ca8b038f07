/*
 * Offers testers a panel that reports the language state, a dropdown that switches the language,
 * and a toggle that shows terms instead of texts. The cheats are tied together by the string ids
 * in their attributes: a visible control names the hidden getter, operation or listener that it
 * depends on. Language changes go through ILanguageService, so they are saved like the player's
 * own choice, while the toggle acts directly on the game's Texts.
 */
namespace Core.Localization;

using Container;
using Core.Api.CheatSystem;
using Core.Api.LocalizationService;
using static Core.Api.CheatSystem.CheatMethodTypes;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>Lets testers change the language, or see terms in place of texts.</summary>
[CheatClass("Localization"), CheatContext(FrameworkContext)]
public sealed class LocalizationCheats
{
    /// <summary>
    /// Group ids and titles shared by several attributes; methods with the same id and title belong
    /// to the same group.
    /// </summary>
    private const string Language = "current_language",
        Select = "Select current language",
        Utilities = "localization_utilities",
        UtilitiesTitle = "Localization Utilities";

    /// <summary>
    /// Tells the cheat view that the toggle's state has changed; DisplayKeysListener adds and
    /// removes the callbacks.
    /// </summary>
    private readonly GameEvent _onDisplayKeyChanged = new();

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [CheatGroup(Language, "General Info"), CheatMethod("general_info_message", "", Message)]
    public CheatMessageData GeneralInfo() =>
        Info(
            string.Join(
                '\n',
                Line("Current Language", LanguageService.GetCurrentLanguage()),
                Line("Current Language Code", LanguageService.GetCurrentLanguageCode()),
                Line("Current Language Region", LanguageService.GetCurrentLanguageRegion()),
                Line("Current Language Region Code", LanguageService.GetCurrentLanguageRegionCode()),
                Line("Current Language Culture", LanguageService.GetCurrentLanguageCulture()),
                Line("Current OS Language", LanguageService.GetCurrentOSLanguage())
            )
        );

    private static string Line(string label, object value) => $"{label}: <color=#FAFF00>{value}</color>";

    /// <summary>
    /// The dependencies must match the ids given to IsCurrentLanguage and SetLanguage below, so an
    /// id has to be renamed in both places.
    /// </summary>
    [CheatGroup(Language, Select), CheatMethod("language_enum", "", Dropdown), CheatDependencies("language_get", "language_operation")]
    public IEnumerable<string> GetLanguages() => LanguageService.GetAllLanguages();

    /// <summary>
    /// Compares names, not codes, and with exact case, which suits the names that GetLanguages
    /// lists.
    /// </summary>
    [CheatGroup(Language, Select), CheatMethod("language_get", "", DataGetter), HideCheatView]
    public bool IsCurrentLanguage(string name) => LanguageService.GetCurrentLanguage() == name;

    [CheatGroup(Language, Select), CheatMethod("language_operation", "", Operation), HideCheatView, CheatDependencies("language_get")]
    public void SetLanguage(string name) => LanguageService.SetLanguage(name);

    [CheatGroup(Utilities, UtilitiesTitle), CheatMethod("language_display_key_toggle", "Display Keys", Toggle)]
    [CheatDependencies("language_display_key_get", "language_display_key_listen")]
    public void ToggleDisplayKeys()
    {
        // Exclusive or with true flips the flag: false becomes true, and true becomes false.
        Game.Current.Texts.ShowsTerms ^= true;
        // Raised only after the flip, so a listener that calls GetDisplayKeys reads the new state.
        _onDisplayKeyChanged.Raise();
        Game.Current.Texts.Refresh();
    }

    [CheatGroup(Utilities, UtilitiesTitle), CheatMethod("language_display_key_get", "", DataGetter), HideCheatView]
    public bool GetDisplayKeys() => Game.Current.Texts.ShowsTerms;

    /// <summary>
    /// One method serves both directions: true for subscribe adds the callback, false removes it.
    /// </summary>
    [CheatGroup(Utilities, UtilitiesTitle), CheatMethod("language_display_key_listen", "", Listener)]
    public void DisplayKeysListener(Action callback, bool subscribe) => _onDisplayKeyChanged.Listen(callback, subscribe);
}
