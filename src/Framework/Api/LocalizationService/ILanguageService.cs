/*
 * Defines how to choose the language by name or by code, and how to read back its name, code,
 * region and culture. The null version ignores both setters and raises no event, so a caller that
 * waits for OnLanguageChanged after SetLanguage waits in vain. Its answers are placeholders but
 * not null.
 */
namespace Core.Api.LocalizationService;

using System.Globalization;
using static Core.Api.Injection.NullObject;

/// <summary>The language that the game speaks.</summary>
public interface ILanguageService
{
    /// <summary>With its name.</summary>
    event Action<string> OnLanguageChanged;
    void SetLanguage(string language);
    void SetLanguageByCode(string languageCode);
    List<string> GetAllLanguages();
    List<string> GetAllLanguagesCode();
    string GetCurrentLanguage();
    string GetCurrentLanguageCode();
    string GetCurrentLanguageRegion();
    string GetCurrentLanguageRegionCode();
    CultureInfo GetCurrentLanguageCulture();

    /// <summary>The device's.</summary>
    string GetCurrentOSLanguage();
}

public sealed class NullLanguageService : ILanguageService
{
    public event Action<string> OnLanguageChanged
    {
        add { }
        remove { }
    }

    public void SetLanguage(string language) => Warn(this);

    public void SetLanguageByCode(string languageCode) => Warn(this);

    /// <summary>
    /// A new list on each call, so a caller may change its copy without another caller seeing it.
    /// </summary>
    public List<string> GetAllLanguages() => Warn(this, new List<string>());

    public List<string> GetAllLanguagesCode() => Warn(this, new List<string>());

    public string GetCurrentLanguage() => Warn(this, "");

    public string GetCurrentLanguageCode() => Warn(this, "");

    public string GetCurrentLanguageRegion() => Warn(this, "");

    public string GetCurrentLanguageRegionCode() => Warn(this, "");

    /// <summary>
    /// Falls back on the culture of the running thread, so numbers and dates can still be formatted
    /// with the result.
    /// </summary>
    public CultureInfo GetCurrentLanguageCulture() => Warn(this, CultureInfo.CurrentCulture);

    public string GetCurrentOSLanguage() => Warn(this, "");
}
