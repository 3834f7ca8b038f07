namespace Quillmoor.Scripts;

/// <summary>Says which level of the airplane a facility waits for, or that it collects by itself.</summary>
public sealed class AirplaneFacilityInfoPanel : BaseAnimatedInfoPanel
{
    [Authored]
    private SceneObject _purchasedPanel,
        _autoCollectPanel;

    [Authored]
    private Label _requiredLevel;

    public void ShowDefaultPanel(string level) =>
        (_purchasedPanel.IsActive, _autoCollectPanel.IsActive, _requiredLevel.Text) = (true, false, level);

    public void ShowAutoCollectPanel() => (_purchasedPanel.IsActive, _autoCollectPanel.IsActive) = (false, true);
}

/// <summary>Names the level that a facility's next upgrades need, and leads to where the airplane gets it.</summary>
public sealed class AirplaneFacilityInfoRedirectPanel : BaseAnimatedInfoPanel
{
    [Authored]
    private Label _requiredLevel;

    [Authored]
    private Button _redirectButton;

    private int _planeId;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override void OnEnable() => Hear(_redirectButton.Clicked, Redirect);

    public void ShowPanel(string level, int planeId) =>
        (_planeId, _requiredLevel.Text) = (
            planeId,
            LocalizationModel.GetLocale("FacilitiesConstruction/UIKEY_FACILITY_UPGRADE_RANK_TOOLTIP", level)
        );

    public void Redirect() => OpenWindowSignal.Dispatch(AirplaneDetailsPopUp.Request(_planeId));
}
