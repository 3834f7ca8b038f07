/*
 * Lists the languages and marks the present one. The items are made once on waking, from a
 * template; each enabling pauses the game, registers for the language service and refreshes the
 * marks. Disabling releases the pause, which is held in this popup's own name.
 */
namespace Quillmoor.Scripts.UI.Settings;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>All languages that the game speaks. The game stands still meanwhile.</summary>
[AnalyticsScreen(ScreenType.language_popup)]
public sealed class LanguagePopup : BaseAnimatedWindow
{
    private readonly List<LanguageItem> _items = [];

    [Authored]
    private LanguageItem _itemTemplate;

    [Authored]
    private Transform _content;

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnWake()
    {
        // Names and codes are paired by position, so both lists must have the same order. If one
        // is longer, its surplus is left out.
        foreach (var (name, code) in LanguageService.GetAllLanguages().Zip(LanguageService.GetAllLanguagesCode()))
        {
            var item = _itemTemplate.Copy(_content);
            item.SetItem(name, code);
            _items.Add(item);
        }
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameSettingsModel.PauseGame(true, this);
        this.Hear(LanguageService, UpdateViews);
        UpdateViews();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        GameSettingsModel.PauseGame(false, this);
    }

    /// <summary>
    /// The present language gets the border and cannot be tapped; the others are the reverse.
    /// </summary>
    private void UpdateViews() => _items.ForEach(item => item.Select(item.IsCurrentLanguage()));
}
