namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Utilities;
using static LocalizationModel;

/// <summary>A gate's numbers, and the foot that makes them better.</summary>
public sealed class IncomeInfoBlock : UpgradeFoot<GateUpgradable>
{
    [Authored]
    private Caption _header,
        _rankLabel,
        _gateIncome;

    [Authored]
    private IncomeGrowthInfo _passengersIncome,
        _cargoIncome;

    [Authored]
    private Label _requireBuildersCount;

    [Authored]
    private Color _noBuilderTextColor,
        _haveBuilderTextColor;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    public void ShowFacts(GateUpgradable gate)
    {
        int income = IncomeModel.GetGateIncomePerMinute(gate.ID);
        (_header.Icon, _header.Text) = (gate.Icon, GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_NAME", gate.Name));
        _rankLabel.Text = GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", gate.CurrentRank);
        _gateIncome.Text = income < 1 ? "-" : $"{income.ToIdleFormat(2, 1)}/{GetLocale("Common/UIKEY_COMMON_SHORT_MIN2")}";
        _passengersIncome.UpdateInfo(
            Speed(gate.GetCurrentBoardingTimeAdvantage()),
            gate.IsMaxRank ? "" : Speed(gate.GetNextBoardingTimeAdvantage())
        );
        _cargoIncome.Object.IsActive = CargoModel.IsCargoUnlocked();
        _cargoIncome.UpdateInfo(
            Speed(gate.GetCurrentPackageLoadingTimeAdvantage()),
            gate.IsMaxRank ? "" : Speed(gate.GetNextPackageLoadingTimeAdvantage())
        );
    }

    public static string Speed(float seconds)
    {
        var (value, unit) = TimeHelper.CheckTimeSecMinUnit(
            seconds,
            GetLocale("Common/UIKEY_COMMON_SHORT_SEC2"),
            GetLocale("Common/UIKEY_COMMON_SHORT_MIN")
        );
        return FormattableString.Invariant($"{value:F2}{unit}");
    }

    protected override void SetRankState()
    {
        base.SetRankState();
        _requireBuildersCount.Color = BuildersModel.CanUseBuilder ? _haveBuilderTextColor : _noBuilderTextColor;
    }

    protected override UpgradePriceValues? GetLevelUpgradePrice(GateUpgradable gate) => GatesModel.GetLevelUpgradePrice(gate);

    protected override UpgradePriceValues? GetRankUpgradePrice(GateUpgradable gate) => GatesModel.GetRankUpgradePrice(gate);

    protected override bool CanLevelUpgrade(GateUpgradable gate) => GatesModel.CanLevelUpgradeGate(gate);

    protected override bool CanRankUpgrade(GateUpgradable gate) => GatesModel.CanRankUpgradeGate(gate);

    protected override void StartLevelUpgrade(GateUpgradable gate) => GatesModel.StartLevelUpgrade(gate);

    protected override void StartRankUpgrade(GateUpgradable gate) => GatesModel.StartRankUpgrade(gate);

    protected override float GetExperience(GateUpgradable gate) => GatesModel.GetGateExperience(gate, true);
}

/// <summary>Where a gate flies, what that brings, and the way to another destination.</summary>
public sealed class GateInfoDestination : Component
{
    [Authored]
    private SceneObject _destinationEnabled,
        _noDestination;

    /// <summary>In place of the button, until destinations can be chosen.</summary>
    [Authored]
    private Caption _destinationLocked;

    [Authored]
    private Label _origin,
        _target,
        _destinationText;

    [Authored]
    private Caption _ticketPrice,
        _taxPrice;

    [Authored]
    private AirportStock _destinationResourceBody;

    [Authored]
    private Button _destinationButton;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    public GameEvent Clicked => _destinationButton.Clicked;

    public void InitDestination(GateUpgradable gate)
    {
        var airport = MapModel.GetAirportData(gate.DestinationAirportId);
        _destinationButton.Object.IsActive = GatesModel.IsSelectDestinationAvailable;
        _destinationLocked.Object.IsActive = !GatesModel.IsSelectDestinationAvailable;
        _destinationLocked.Text = GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_REQUIREMENTS_LEVEL", GatesModel.SelectDestinationLevel);
        (_destinationEnabled.IsActive, _noDestination.IsActive) = (airport != null, airport == null);
        if (airport == null)
            return;
        (_origin.Text, _target.Text, _destinationText.Text) = (MapModel.GetRegionHeadquarter(0).ShortName, airport.ShortName, airport.Name);
        _ticketPrice.Text = airport.BaseTicketPrice.ToIdleFormat(2, 1);
        _taxPrice.Text = $"-{airport.AirportCargo.BaseTaxPrice.ToIdleFormat(2, 1)}";
        _taxPrice.Object.IsActive = _destinationResourceBody.Object.IsActive = CargoModel.IsCargoUnlocked();
        _destinationResourceBody.Show(airport);
    }
}
