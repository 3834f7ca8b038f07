/*
 * Runs the settings window: it shows the state of the models and services at each enabling, and
 * passes taps on to them. Switches report the change to analytics and then set it in
 * GameSettingsModel. The pause is held in this window's name, from the end of the show animation
 * until hiding begins. Opening the languages sets _isHandingOver, which keeps the pause through
 * the hide animation and takes it up at once when this window is enabled again.
 */
namespace Quillmoor.Scripts.UI.Settings;

using global::Core.Api.AuthenticationService;
using global::Core.Api.SupportService;
using global::Core.Api.TessalySDK.IAP.Enums;
using global::Core.Utilities.Clipboard;
using Platform.Support;
using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;
using TessalySDK;

/// <summary>What players hear, feel and read. The game stands still meanwhile. What has nothing behind it is not offered.</summary>
[AnalyticsScreen(ScreenType.settings)]
public sealed class SettingsPopup : BaseAnimatedWindow, IPointerClick
{
    [Authored]
    private SettingsSwitchButton _music;

    [Authored]
    private SettingsSwitchButton _sounds;

    [Authored]
    private SettingsSwitchButton _vibrations;

    [Authored]
    private SceneObject _vibrationsLine;

    [Authored]
    private SceneObject _languages;

    [Authored]
    private Label _currentLanguage;

    [Authored]
    private SceneObject _privacy;

    [Authored]
    private SceneObject _support;

    [Authored]
    private SceneObject _restorePurchases;

    [Authored]
    private SceneObject _restore;

    [Authored]
    private SceneObject _restored;

    [Authored]
    private Label _privacyPolicy;

    [Authored]
    private SceneObject _player;

    [Authored]
    private Label _playerId;

    /// <summary>The languages take its place, and keep the game standing still.</summary>
    private bool _isHandingOver;

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public IIAPService IAPService { get; set; }

    [Inject]
    public SetPopupsToLargerSortingOrder SetPopupsToLargerSortingOrder { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ILanguageService LanguageService { get; set; }

    [Inject]
    public ISupportService SupportService { get; set; }

    [Inject(Optional = true)]
    public SupportDesk? SupportDesk { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject(Optional = true)]
    public IPlayerModel? PlayerModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        SetPopupsToLargerSortingOrder.Dispatch(true);
        // On an ordinary opening the game runs on until the window has fully appeared.
        Hear(CompleteShowEvent, SetPause);
        IAPService.OnRestored += OnPurchasesRestored;
        // Without this, each enabling would add the handler once more.
        AtEnd(() => IAPService.OnRestored -= OnPurchasesRestored);
        if (_isHandingOver)
            SetPause();
        // Cleared only after it was read above. Left set, it would keep the pause through the next
        // ordinary hide animation.
        _isHandingOver = false;
        ShowState();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        SetPopupsToLargerSortingOrder.Dispatch(false);
        // Runs on a handover too, where HideAnimation has kept the pause; the languages popup
        // holds one of its own. After an ordinary close the pause is released a second time here.
        GameSettingsModel.PauseGame(false, this);
    }

    /// <summary>
    /// Lets the game run on while the window is still disappearing, unless the languages come next.
    /// </summary>
    public override Tween? HideAnimation()
    {
        if (!_isHandingOver)
            GameSettingsModel.PauseGame(false, this);
        return base.HideAnimation();
    }

    private void SetPause() => GameSettingsModel.PauseGame(true, this);

    /// <summary>
    /// Reads everything anew, as language, purchases or player may have changed since the last
    /// time.
    /// </summary>
    private void ShowState()
    {
        _music.SwitchState(GameSettingsModel.IsMusicEnable, false);
        _sounds.SwitchState(GameSettingsModel.IsSoundsEnable, false);
        _vibrations.SwitchState(GameSettingsModel.IsVibrationEnable, false);
        _vibrationsLine.IsActive = GameSettingsModel.VibrationModel.IsSupported;
        _languages.IsActive = LanguageService.GetAllLanguages().Count > 1;
        _currentLanguage.Text = Game.Current.Texts.Language.Native;
        // Comparing with true also hides the line when there is no SDK instance.
        _privacy.IsActive = TessalySDKCore.Instance?.IsConsentPopUpAvailableForRegion() == true;
        _support.IsActive = SupportService is not NullSupportService;
        // Nothing is worked out without a support desk. Dividing by 60.0 keeps the fraction: 90
        // becomes 1.5 and 120 becomes 2.
        SupportDesk?.Facts["AwayHours"] = $"{GameScheduleModel.BaseOfflineTime / 60.0:0.#}";
        _restorePurchases.IsActive = IAPService.RestoreType == RestoreType.Manual;
        // Without a player model the text is empty, and the next line hides the whole row.
        _playerId.Text = PlayerModel?.PlayerComponent.Id ?? "";
        _player.IsActive = _playerId.Text != "";
        SetPrivacyPolicyText();
    }

    // ---- switches

    public void SwitchMusic(bool isEnable)
    {
        // Reported before the change, because the old value is still read from the model. The
        // other two switches keep the same order.
        AnalyticsModel.SettingUpdate("music", GameSettingsModel.IsMusicEnable, isEnable);
        GameSettingsModel.SetMusicEnable(isEnable);
    }

    public void SwitchSounds(bool isEnable)
    {
        AnalyticsModel.SettingUpdate("sound", GameSettingsModel.IsSoundsEnable, isEnable);
        GameSettingsModel.SetSoundsEnable(isEnable);
    }

    public void SwitchVibrations(bool isEnable)
    {
        AnalyticsModel.SettingUpdate("haptic", GameSettingsModel.IsVibrationEnable, isEnable);
        GameSettingsModel.SetVibrationsEnable(isEnable);
    }

    // ---- what leads somewhere

    public void OpenLanguagesPopup()
    {
        // Set before the request goes out, because hiding this window may follow from it and
        // HideAnimation reads the flag.
        _isHandingOver = true;
        OpenWindowSignal.Dispatch(new() { Type = typeof(LanguagePopup), QueueOptions = QueueOptions.ForceQueued });
    }

    public void OpenFAQ()
    {
        SupportService.ShowSupportFAQ();
        AnalyticsModel.FAQButtonClicked();
    }

    public void OpenCustomerSupport()
    {
        SupportService.ShowSupportConversation();
        AnalyticsModel.ChatButtonClicked();
    }

    /// <summary>
    /// The outcome comes through OnRestored, which OnEnable listens to.
    /// </summary>
    public void RestorePurchases() => IAPService.Restore();

    /// <summary>
    /// Just one of the two shows: a failed attempt leaves the offer in place, a successful one
    /// replaces it.
    /// </summary>
    private void OnPurchasesRestored(bool isRestored) => (_restore.IsActive, _restored.IsActive) = (!isRestored, isRestored);

    /// <summary>
    /// Copies what the label shows, so the label must hold the bare id with nothing added.
    /// </summary>
    public void OnCopyPlayerID() => _playerId.Text.CopyToClipboard();

    // ---- legal pages

    public void OpenPrivacyPolicy() => TessalySDKCore.Instance?.ForcedShowCMP();

    private void SetPrivacyPolicyText()
    {
        _privacyPolicy.Text = ConsentLinkHandler.Line(term => LocalizationModel.GetLocale(term));
        // With no text for the line, its object is switched off as well.
        _privacyPolicy.Object.IsActive = _privacyPolicy.Text != "";
    }

    void IPointerClick.OnClick(PointerEvent e) => ConsentLinkHandler.Follow(_privacyPolicy, e);
}
