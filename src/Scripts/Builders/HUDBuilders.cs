/*
 * Shows the state of the builders in the HUD and opens their list. Changes of BuildersModel arrive
 * in OnObjectChanged, which sets the counts and picks the work to wait for; OnLateFrame then only
 * counts that work down. Window signals tell whether the list is open, and UpdateBg joins this
 * with the model's state.
 */
namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;

/// <summary>How many builders are free; that one is done, or else when the next one is. A tap opens their list.</summary>
public sealed class HUDBuilders : Component, IObserver<BuildersModel>
{
    [Authored]
    private Button _button;

    [Authored]
    private CanvasGroup _touches;

    [Authored]
    private Label _bigText,
        _smallText;

    [Authored]
    private SceneObject _bgDefault,
        _bgCollect,
        _bgOpened;

    private bool _buildersListOpened;
    /// <summary>
    /// Null when there is nothing to count down, and OnLateFrame then leaves the small text alone.
    /// </summary>
    private IBuildingTimerDataProvider? _awaited;
    /// <summary>
    /// The second now on the label; -1 makes the next late frame write it again.
    /// </summary>
    private int _written; // seconds

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    [Inject]
    public OpenBuildersListSignal OpenBuildersListSignal { get; set; }

    protected override void OnStart()
    {
        this.Observe(BuildersModel);
        Hear(HandleOpenWindowSignal, window => Follow(window, true));
        Hear(HandleCloseWindowSignal, window => Follow(window, false));
        Hear(_button.Clicked, () => OpenBuildersListSignal.Dispatch(new() { OpenFromTopMenu = true }));
    }

    public void OnObjectChanged(BuildersModel model)
    {
        // A finished work comes first, then the countdown, which appears only when no builder can
        // be used. With a usable builder and nothing ready, the small text is hidden.
        bool isReady = model.AnyReadyBuilder;
        _bigText.Text = $"{model.UnassignedBuildersCount}/{model.TotalBuildersCount}";
        (_awaited, _written) = (isReady || model.CanUseBuilder ? null : model.NextFreeBuilder?.Target, -1);
        _smallText.Object.IsActive = isReady || _awaited != null;
        if (isReady)
            _smallText.Text = "@TopBar/KEY_TOPBAR_AIRPLANE_FACILITY_COMPLETE_BUTTON_TEXT";
        UpdateBg();
    }

    protected override void OnLateFrame()
    {
        // Compares whole seconds: 59.8 and 59.1 both give 59, so the text is built once for that
        // second.
        if (_awaited == null || (int)_awaited.CurrentTimeBuilding == _written)
            return;
        _written = (int)_awaited.CurrentTimeBuilding;
        _smallText.Text = MathF.Max(0, _written).ToHumanTimeFormat();
    }

    private void Follow(IBaseWindow window, bool isOpen)
    {
        if (window is not Builders.BuildersListPopup)
            return;
        _buildersListOpened = isOpen;
        UpdateBg();
    }

    /// <summary>
    /// Exactly one background is active, and the open list outranks a finished work. Touches are
    /// off while the list is open, so a tap cannot ask for it again.
    /// </summary>
    private void UpdateBg()
    {
        _bgOpened.IsActive = _buildersListOpened;
        _bgCollect.IsActive = !_buildersListOpened && BuildersModel.AnyReadyBuilder;
        _bgDefault.IsActive = !_buildersListOpened && !BuildersModel.AnyReadyBuilder;
        _touches.BlocksTouches = !_buildersListOpened;
    }
}
