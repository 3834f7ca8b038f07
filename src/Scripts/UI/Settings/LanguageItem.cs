namespace Quillmoor.Scripts.UI.Settings;

/// <summary>One of the languages, as its speakers call it. A tap asks for it, unless it is spoken already.</summary>
public sealed class LanguageItem : Component
{
    [Authored]
    private SceneObject _border;

    [Authored]
    private Label _language;

    [Authored]
    private Button _button;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ILanguageService LanguageService { get; set; }

    /// <summary>Its name for the language service.</summary>
    public string CurrentLanguage { get; private set; } = "";

    public void SetItem(string language, string languageCode)
    {
        Object.Name = CurrentLanguage = language;
        _language.Text = Game.Current.Texts.FindLanguage(languageCode)?.Native ?? language;
    }

    public bool IsCurrentLanguage() => LanguageService.GetCurrentLanguage() == CurrentLanguage;

    public void Select(bool isSelected) => (_border.IsActive, _button.Interactable) = (isSelected, !isSelected);

    public void SetLanguage() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(LanguageConfirmationPopup),
                WindowOptions = new LanguageConfirmationWindowOptions { Language = CurrentLanguage },
                QueueOptions = QueueOptions.ForceQueued,
            }
        );
}
