/*
 * Looks up texts by term, with a Try form that reports a miss and a form that fills in arguments.
 * The null version finds no term.
 */
namespace Core.Api.LocalizationService;

using static Core.Api.Injection.NullObject;

/// <summary>Texts in the player's language, by term: "Gates/NAME".</summary>
public interface ILocalization
{
    bool TryGetTranslation(string term, out string? translation);
    string? GetTranslation(string term);

    /// <summary>With its {0}, {1}... filled in.</summary>
    string? GetTranslation(string term, params object[] args);
}

public sealed class NullLocalization : ILocalization
{
    /// <summary>
    /// Gives a non-null text along with false, so only the result tells that the term was not
    /// found.
    /// </summary>
    public bool TryGetTranslation(string term, out string? translation)
    {
        Warn(this);
        translation = "";
        return false;
    }

    public string? GetTranslation(string term) => Warn(this, "");

    public string? GetTranslation(string term, params object[] args) => Warn(this, "");
}
