namespace Quillmoor.Scripts.UI.Settings;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.GameSaves;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.Services;
using Quillmoor.Scripts.UI.WindowAnimations;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class LanguageConfirmationWindowOptions : WindowOptions
{
    /// <summary>The one to change to, as the language service calls it.</summary>
    public string Language = "";
}

/// <summary>Another language takes a fresh start of the game: asks before it comes to that.</summary>
[AnalyticsScreen(ScreenType.language_confirm_popup)]
public sealed class LanguageConfirmationPopup : BaseAnimatedOptionsWindow<LanguageConfirmationWindowOptions>
{
    private ReportedPopup? _reported;
    private bool _isConfirmed;

    [Authored]
    private Label _language;

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [Inject]
    public RestartApplicationService RestartApplicationService { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        GameSettingsModel.PauseGame(true, this);
        _isConfirmed = false;
        _language.Text = Game.Current.Texts.FindLanguage(TypedOptions!.Language)?.Native ?? TypedOptions.Language;
        _reported = AnalyticsModel.OpenPopup(ScreenType.language_confirm_popup, PopupTrigerEvent.change_language);
    }

    /// <summary>However it closes, short of a yes it is a no.</summary>
    protected override void OnDisable()
    {
        if (!_isConfirmed)
            _reported?.Close(PopupResultEvent.no);
        GameSettingsModel.PauseGame(false, this);
        base.OnDisable();
    }

    /// <summary>It stays until the restart takes it away.</summary>
    public void Confirmation()
    {
        if (_isConfirmed)
            return;
        _isConfirmed = true;
        SavesManager.SaveAllData();
        LanguageService.SetLanguage(TypedOptions!.Language);
        GameScheduleModel.SetLeaveGameTime();
        _reported?.Close(PopupResultEvent.yes);
        RestartApplicationService.Restart();
    }
}
