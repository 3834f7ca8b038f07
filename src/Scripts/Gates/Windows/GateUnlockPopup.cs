namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.UI.GlobalMap;
using static AnalyticsHelper;

/// <summary>A gate that is still to be built.</summary>
[AnalyticsScreen(ScreenType.gate_construction)]
public sealed class GateUnlockPopup : BaseConstructionWindow<GateUpgradable>
{
    [Authored]
    private Label _windowTitleText,
        _gateNameLabel;

    [Authored]
    private SceneObject _building;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GateStartBuildSignal GateStartBuildSignal { get; set; }

    protected override GateUpgradable.Requirements UnlockRequirements => Upgradable.GetUnlockRequirements();

    protected override void UpdateStaticData() =>
        _gateNameLabel.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", Upgradable.Name);

    protected override void UpdateDynamicData()
    {
        bool isLocked = AccountLevelModel.CurrentLevel < Upgradable.RequiredAccountLevel,
            hasBegun = !isLocked && Upgradable.PurchaseType == ePurchaseType.Building;
        _building.IsActive = hasBegun && Upgradable.CurrentTimeBuilding > 0;
        _windowTitleText.Text = LocalizationModel.GetLocale(
            !hasBegun ? "Gates/UIKEY_GATE_CONSTRUCTION_UNLOCK_HEADER"
            : _building.IsActive ? "Gates/UIKEY_GATE_CONSTRUCTION_UNLOCKING_HEADER"
            : "Gates/UIKEY_GATE_CONSTRUCTION_BUILT_HEADER"
        );
        if (isLocked)
            SetLockedState(Upgradable.RequiredAccountLevel);
        else if (!hasBegun)
            SetAvailableState();
        else if (_building.IsActive)
            SetBuildingState();
        else
            SetBuildedState();
    }

    protected override bool CanBuild() => GatesModel.CanBuildGate(Upgradable);

    protected override void StartBuild() => GateStartBuildSignal.Dispatch(Upgradable, ScreenType.gate_tab);

    protected override int GetExperience() => (int)GatesModel.GetGateExperience(Upgradable, true);

    public override void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.gate, ItemType.unlock, (ItemName.gate, Upgradable.ID));
}
