/*
 * Writes the translation of a term to the label on the same object and fills named values into it.
 * LocalizeView looks the term up in Texts, lets LocalizationParamsView replace the names in
 * braces, and sets the label. It does so when it is enabled, when Texts reports a change, and when
 * the term or the values are set. The values live in the params component, so they outlast a
 * change of term or language.
 */
namespace Core.Localization;

using Core.Api.LocalizationService.Views;

/// <summary>Values for the names in a text: "{player} has landed".</summary>
public sealed class LocalizationParamsView : Component
{
    private readonly Dictionary<string, string> _values = [];

    public void SetParameterValue(string name, string value, bool localize = true)
    {
        // A name that is already known gets the new value; others stay, as nothing here removes
        // them.
        _values[name] = value;
        if (localize)
            Localize();
    }

    public void Localize() => Get<LocalizeView>()?.Localize();

    internal string Fill(string text)
    {
        // With player set to Ann, "{player} has landed" becomes "Ann has landed". A name without a
        // value keeps its braces in the text.
        foreach (var (name, value) in _values)
            text = text.Replace($"{{{name}}}", value);
        return text;
    }
}

/// <summary>Shows a term on the label beside it, in the player's language. A label that needs no values does without:
/// its text is "@" and the term.</summary>
[Requires(typeof(Label))]
public class LocalizeView : Component, ILocalizeView
{
    [Authored]
    private string _term = "";

    /// <summary>Shown when the first has no text.</summary>
    [Authored]
    private string _secondary = "";

    private LocalizationParamsView? _localizationParamsView;

    protected override void OnEnable()
    {
        // Changed only tells of later changes, so the label is also drawn once right away.
        Hear(Game.Current.Texts.Changed, Localize);
        Localize();
    }

    public void SetTermLocalization(string main) => SetTermLocalization(main, "");

    public void SetTermLocalization(string main, string secondary)
    {
        (_term, _secondary) = (main, secondary);
        Localize();
    }

    public void SetParams(List<LocalizationParam> parameters)
    {
        SetParametersValue(parameters);
        Localize();
    }

    public void SetTermWithParams(string main, List<LocalizationParam> parameters) => SetTermWithParams(main, "", parameters);

    public void SetTermWithParams(string main, string secondary, List<LocalizationParam> parameters)
    {
        // The values go in before the term, because setting the term draws the label; the other
        // way round it would show the new term with the old values.
        SetParametersValue(parameters);
        SetTermLocalization(main, secondary);
    }

    private void SetParametersValue(List<LocalizationParam> parameters)
    {
        _localizationParamsView = Object.GetOrAdd<LocalizationParamsView>();
        // Drawing is held back for each value, as the caller draws once after the last. Parameters
        // with an empty name are skipped.
        foreach (var parameter in parameters.Where(p => p.Name != ""))
            _localizationParamsView.SetParameterValue(parameter.Name, parameter.Value, localize: false);
    }

    internal void Localize()
    {
        if (_term == "" || Get<Label>() is not { } label)
            return;
        var texts = Game.Current.Texts;
        // Tries the term, then the secondary, and at last shows the term itself, so a missing
        // translation is visible on screen.
        var text = texts.Find(_term) ?? texts.Find(_secondary) ?? _term;
        // Looked up again as long as none is found, so a params component that is added later
        // still takes effect.
        _localizationParamsView ??= Get<LocalizationParamsView>();
        label.Text = _localizationParamsView?.Fill(text) ?? text;
    }
}
