namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;
using static AnalyticsHelper;

/// <summary>The selected part and the button that buys its next rank; when all are complete, the offer to collect by itself.</summary>
public sealed class FacilityUpgradePanel : Component, IItemDataSource
{
    [Authored]
    private SceneObject _upgradesBlock,
        _buttonStarsState,
        _maxLevelObject;

    [Authored]
    private FacilityAutocollectBlock _autocollectBlock;

    [Authored]
    private UIElementDynamicCustomButton _upgradeButton;

    [Authored]
    private Label _upgradeNameText,
        _upgradeDescriptionText,
        _upgradeLevelText,
        _upgradeButtonText;

    [Authored]
    private Portrait _upgradeIconImage;

    [Authored]
    private FacilityPhotographs _photographs;

    [Authored]
    private FacilityUpgradeRequiredLevel _levelRequired;

    [Authored]
    private FacilityImprovementsInfoPanel _facilityImprovementsInfoPanel;

    private FacilityData? _facility;
    private int _upgradeIndex;

    [Inject]
    public FacilityOrders FacilityOrders { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public PressFacilityUpgradeButtonSignal PressFacilityUpgradeButtonSignal { get; set; }

    private FacilityUpgradable Part => _facility!.Upgrades[_upgradeIndex];

    protected override void OnEnable()
    {
        _upgradeButton.SetCallback(Buy, this);
        UpdateData();
    }

    public void SetData(FacilityData facilityData, int index)
    {
        (_facility, _upgradeIndex) = (facilityData, index);
        UpdateData();
    }

    private void UpdateData()
    {
        if (_facility == null || !IsOn)
            return;
        bool isComplete = _autocollectBlock.Object.IsActive = FacilityOrders.OffersAutocollect(_facility);
        _upgradesBlock.IsActive = !isComplete;
        if (isComplete)
            _autocollectBlock.SetData(_facility);
        else
            ShowPart(_facility, Part);
    }

    private void ShowPart(FacilityData facility, FacilityUpgradable part)
    {
        (_upgradeNameText.Text, _upgradeDescriptionText.Text) = (part.Name, part.Description);
        _photographs.Parts[part.UpgradeItem].ShowIn(_upgradeIconImage);
        _upgradeLevelText.Text = LocalizationModel.GetLocale("FacilitiesConstruction/UIKEY_FACILITY_UPGRADE_LEVEL", part.CurrentRank);
        _upgradeButtonText.Text = LocalizationModel.GetLocale(
            part.CurrentRank > 0 ? "Common/UIKEY_COMMON_UPGRADE" : "Common/UIKEY_COMMON_BUY"
        );
        _facilityImprovementsInfoPanel.UpdateValues(part, FacilityOrders.EnergyFits(facility, FacilityOrders.EnergyOfNextRank(part)));

        int required = part.PlaneLevelRequiredForNextUpgrade();
        bool needsLevel = _buttonStarsState.IsActive = FacilityOrders.AirplaneLevel(facility) < required;
        _levelRequired.Show(facility.AirplaneOwner, required);
        _maxLevelObject.IsActive = part.IsMaxRank;
        if (_upgradeButton.Object.IsActive = !needsLevel && !part.IsMaxRank)
        {
            _upgradeButton.SetStrategy<ButtonHoldClickStrategy>();
            _upgradeButton.SetPrice(new(part.GetPriceByRank(part.CurrentRank, true).Currencies), FacilityOrders.CanUpgrade(facility, part));
        }
    }

    private void Buy()
    {
        if (!FacilityOrders.Upgrade(_facility!, _upgradeIndex))
            return;
        PressFacilityUpgradeButtonSignal.Dispatch();
        VibrationModel.TriggerSoftImpact();
    }

    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.airplane, ItemType.upgrade, GetItemNameFromFacilityItem(Part.UpgradeItem, _upgradeIndex));
}
