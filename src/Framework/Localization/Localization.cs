namespace Core.Localization;

using Core.Api.LocalizationService;

public sealed class Localization : ILocalization
{
    public bool TryGetTranslation(string term, out string? translation) => (translation = GetTranslation(term)) != null;

    public string? GetTranslation(string term) => Game.Current.Texts.Find(term);

    /// <summary>As it stands when the values do not fit; empty when there is no such term.</summary>
    public string GetTranslation(string term, params object[] args)
    {
        var text = GetTranslation(term) ?? "";
        try
        {
            return string.Format(text, args);
        }
        catch (FormatException)
        {
            return text;
        }
    }
}
