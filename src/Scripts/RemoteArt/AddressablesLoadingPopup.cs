/*
 * Shows the progress of the downloads in a window and reports its opening and closing to
 * analytics. While enabled, a routine reads AddressablesModel every half second and sets the bar,
 * texts and labels from it. The single button follows the same state: it restarts failed groups
 * while the error label is up and otherwise closes the window.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public enum OpenedFrom
{
    HUD,
    Force,
}

public sealed class AddressablesLoadingPopupOptions : WindowOptions
{
    public OpenedFrom OpenSource;
}

/// <summary>How far the art has come; after a failure it offers another try.</summary>
[AnalyticsScreen(ScreenType.addressable_load_popup)]
public sealed class AddressablesLoadingPopup : BaseAnimatedOptionsWindow<AddressablesLoadingPopupOptions>
{
    [Authored]
    private UIElementCustomButtonLabel _button;

    [Authored]
    private Label _loadingDataInfo;

    [Authored]
    private Label _loadingPrecent;

    [Authored]
    private UIProgressBar _loadingProgress;

    [Authored]
    private SceneObject _defaultProgressLabel;

    [Authored]
    private SceneObject _errorInfoPause;

    [Authored]
    private SceneObject _errorProgressLabel;

    [Authored]
    private SceneObject _doneLabel;

    private ReportedPopup? _reported;
    private int _loadPercent;

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public LocalizationModel LocalizationModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    public static OpenWindowRequest Request(OpenedFrom source) =>
        new()
        {
            Type = typeof(AddressablesLoadingPopup),
            WindowOptions = new AddressablesLoadingPopupOptions { OpenSource = source },
            QueueOptions = QueueOptions.ForceQueued,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        _button.SetCallback(Answer);
        // Comes before the report below, which reads _loadPercent: only Refresh, called from this
        // routine, sets that field.
        Run(Follow());
        var trigger = TypedOptions is { OpenSource: OpenedFrom.HUD } ? PopupTrigerEvent.manual_interaction : PopupTrigerEvent.force_open;
        _reported = AnalyticsModel.OpenPopup(ScreenType.addressable_load_popup, trigger, $"[progression: {_loadPercent}%]");
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close();
    }

    /// <summary>It does what the button says.</summary>
    private void Answer()
    {
        // Goes by the label on screen and not by the model, so a click does what the caption
        // promised even if the state has changed since the last refresh.
        if (_errorProgressLabel.IsActive)
        {
            AddressablesModel.RestartFailed();
            Refresh();
        }
        else
            Hide();
    }

    private IEnumerator<Wait> Follow()
    {
        // Refresh runs again before each test, so the finished state is drawn before the loop
        // ends. A failed group counts as busy, which keeps the loop alive for a retry.
        for (Refresh(); AddressablesModel.AreAddressablesBusy(); Refresh())
            yield return Wait.RealSeconds(0.5f);
    }

    private void Refresh()
    {
        UpdateProblemsState(AddressablesModel.IsAnyProblemsWithAssets());
        var (total, loaded) = AddressablesModel.GetAddressableLoadBytes();
        // With no bytes to fetch the bar is full, and nothing is divided by zero. 3 MB of 12 give
        // 0.25, shown as 25%; the cast cuts fractions, so 99.9 shows as 99%.
        _loadingProgress.Progress = total < 1 ? 1 : (float)loaded / total;
        _loadPercent = (int)(_loadingProgress.Progress * 100);
        _loadingPrecent.Text = $"{_loadPercent}%";
        _loadingDataInfo.Text = LocalizationModel.GetLocale("Addressables/UIKEY_POPUP_DOWNLOAD_INFO_DATA", loaded >> 20, total >> 20);
    }

    private void UpdateProblemsState(bool anyProblem)
    {
        _errorInfoPause.IsActive = _errorProgressLabel.IsActive = anyProblem;
        // Set before the default label, which reads it. As a failed group is also busy, exactly
        // one of the error, done and default labels is active.
        _doneLabel.IsActive = !AddressablesModel.AreAddressablesBusy();
        _defaultProgressLabel.IsActive = !anyProblem && !_doneLabel.IsActive;
        _button.SetLabel(LocalizationModel.GetLocale(anyProblem ? "Addressables/UIKEY_POPUP_RETRY" : "Addressables/UIKEY_POPUP_CONFIRM"));
    }
}
