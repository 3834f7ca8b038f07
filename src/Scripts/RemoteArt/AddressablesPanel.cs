/*
 * Shows or hides a small progress button next to the settings button. Events from
 * AddressablesModel lead to Show, which also starts or stops the routine that refreshes the
 * percentage and the warning marker. A click requests the loading popup, marked as opened from the
 * HUD.
 */
namespace Quillmoor.Scripts.UI.HUD;

using System.Numerics;

/// <summary>Stands by the settings while art is fetched, and says how far that has come.</summary>
public sealed class AddressablesPanel : Component
{
    [Authored]
    private SettingsButton _hudSettingButton;

    [Authored]
    private Button _button;

    [Authored]
    private RectTransform _buttonHolder;

    [Authored]
    private SceneObject _warningMarker;

    [Authored]
    private Label _progressCounter;

    /// <summary>From the settings button.</summary>
    [Authored]
    private Vector2 _settingOffset;

    private Routine? _addressableCounterRoutine;

    [Inject]
    public AddressablesModel AddressablesModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override void OnEnable()
    {
        Hear(_hudSettingButton.OnButtonMoved, UpdatePosition);
        Hear(_button.Clicked, () => OpenWindowSignal.Dispatch(AddressablesLoadingPopup.Request(OpenedFrom.HUD)));
        Hear(AddressablesModel.OnAssetsLoadStarted, () => Show(true));
        Hear(AddressablesModel.OnAllAssetLoadFinished, () => Show(false));
        Hear(AddressablesModel.OnAddressableSystemInited, InitPanel);
        UpdatePosition();
        // The system may have been ready, or a download begun, before this panel was enabled;
        // those events are gone, so the state is read once by hand.
        InitPanel();
    }

    private void UpdatePosition() => _buttonHolder.AnchoredPosition = _hudSettingButton.SeetingButtonPosition + _settingOffset;

    /// <summary>
    /// Both questions are needed: a finished download still has a size, and a group whose size is
    /// being asked is already busy.
    /// </summary>
    private void InitPanel() => Show(AddressablesModel.HasAnythingToLoad() && AddressablesModel.AreAddressablesBusy());

    private void Show(bool isLoading)
    {
        _buttonHolder.Object.IsActive = isLoading;
        // Stops the earlier counter first, so repeated calls never leave two running.
        _addressableCounterRoutine?.Stop();
        _addressableCounterRoutine = isLoading ? Run(Count()) : null;
    }

    private IEnumerator<Wait> Count()
    {
        // Has no end of its own; Show stops it.
        while (true)
        {
            _progressCounter.Text = $"{(int)(AddressablesModel.GetAddressableLoadProgress() * 100)}%";
            _warningMarker.IsActive = AddressablesModel.IsAnyProblemsWithAssets();
            yield return Wait.RealSeconds(0.5f);
        }
    }
}
