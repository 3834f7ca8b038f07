/*
 * Defines labels that take a main term, an optional secondary one and named parameters, set
 * together or apart.
 */
namespace Core.Api.LocalizationService.Views;

/// <summary>
/// Name and Value start non-null, so a half-filled pair can still be read.
/// </summary>
public sealed class LocalizationParam
{
    public string Name = "";
    public string Value = "";
}

/// <summary>A label that shows a term.</summary>
public interface ILocalizeView
{
    void SetTermLocalization(string main);
    void SetTermLocalization(string main, string secondary);
    void SetParams(List<LocalizationParam> parameters);
    void SetTermWithParams(string main, List<LocalizationParam> parameters);
    void SetTermWithParams(string main, string secondary, List<LocalizationParam> parameters);
}
