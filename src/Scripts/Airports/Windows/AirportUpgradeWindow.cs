/*
 * Shows one airport's earnings, store, gate and upgrade gains, and keeps them current while the
 * window is open. OnEnable takes the airport from the options, writes the fixed facts, then the
 * changing ones, sets up the button foot and starts to listen to the airport. Level upgrades and
 * changes of upgrade state redraw the changing rows through UpdateDynamicData, while a change in
 * goods redraws only the store. The window also serves the foot as the data source that names the
 * airport for analytics.
 */
namespace Quillmoor.Scripts.UI.GlobalMap;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.Airports;
using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class AirportUpgradeWindowOptions : WindowOptions
{
    /// <summary>
    /// Has to be set before the window opens; OnEnable takes it over unchecked, and the rest of the
    /// window relies on it.
    /// </summary>
    public AirportUpgradable airportUpgradable = null!;
}

/// <summary>An airport: what it earns, stores and makes, and what the next upgrade makes of that.</summary>
[AnalyticsScreen(ScreenType.airport_tab)]
public sealed class AirportUpgradeWindow : BaseAnimatedOptionsWindow<AirportUpgradeWindowOptions>, IItemDataSource
{
    /// <summary>
    /// Seconds in an hour, by which Output turns the yield of one production run into an hourly
    /// rate.
    /// </summary>
    private const int Hour = Constants.TimeConstants.SECONDS_PER_HOUR;

    [Authored]
    private Caption _header,
        _airportRank,
        _ticketPrice,
        _cargoTax,
        _gateAssigned;

    [Authored]
    private SceneObject _gateUnassigned;

    [Authored]
    private AirportButtonsBlock _buttons;

    [Authored]
    private AirportProductionProgress _productionProgress;

    [Authored]
    private AirportAdvantageInfo _boardingTime,
        _cargoLoadingTime,
        _cargoStorageSize,
        _cargoProductionTime;

    /// <summary>All that is there only for players who know cargo.</summary>
    [Authored]
    private List<SceneObject> _cargo = [];

    /// <summary>
    /// Set in OnEnable from the options, ahead of the methods there that read it.
    /// </summary>
    private AirportUpgradable _airport = null!;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnEnable()
    {
        base.OnEnable();
        _airport = TypedOptions!.airportUpgradable;
        // Has to come before UpdateDynamicData, because it gives the store bar its airport. The
        // other way round, the bar's first update would read a null one.
        SetStaticData();
        UpdateDynamicData();
        _buttons.Init(_airport, this);
        Hear(_airport.OnUpgradeStateChanged, (_, _) => UpdateDynamicData());
        Hear(_airport.OnLevelUpgraded, UpdateDynamicData);
        // Goods do not alter rank or advantages, so the store bar alone is redrawn.
        Hear(_airport.Manufacture.OnGeneratedResourceCountChanged, (_, _) => _productionProgress.UpdateState());
        IdleCameraController.HideAirplaneUILayer();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Alive() can give null, and then both calls are skipped. OnDisable also runs when a scene
        // is torn down, where the camera may have gone first.
        IdleCameraController.Alive()?.StopFocus();
        IdleCameraController.Alive()?.ShowAirplaneUILayer();
    }

    private void SetStaticData()
    {
        var goods = _airport.Manufacture.ResourceType;
        var icon = WarehouseModel.GetResourceIconNoShadow(goods);
        _header.Text = _airport.Name;
        _ticketPrice.Text = $"{_airport.BaseTicketPrice}";
        _cargoTax.Text = $"- {_airport.AirportCargo.BaseTaxPrice}";
        _productionProgress.Init(_airport);
        _productionProgress.SetResource(icon, goods.GetLocale().FirstCharToUpper());
        _cargoStorageSize.SetIconImage(icon);
        _cargo.ForEach(part => part.IsActive = CargoModel.IsCargoUnlocked());

        // The first gate that flies to this airport counts, and none leaves null, which shows the
        // unassigned sign. This is looked up once per opening, so a gate assigned meanwhile
        // appears only at the next one.
        var gate = GatesModel.GetGatesList().FirstOrDefault(g => g.DestinationAirportId == _airport.ID);
        (_gateAssigned.Object.IsActive, _gateUnassigned.IsActive) = (gate != null, gate == null);
        if (gate != null)
            _gateAssigned.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_NAME", gate.Name);
    }

    /// <summary>Times shrink with every upgrade; storage and output grow only with a rank.</summary>
    private void UpdateDynamicData()
    {
        // At the top rank neither flag holds and the next values stay empty. Below it, boarding
        // and loading have a next value, while storage and output get one only if a rank is due:
        // with a level due, a store of 40 shows 40 and nothing beside it.
        bool grows = !_airport.IsMaxRank,
            ranks = grows && _airport.UpgradeStatus == eUpgradeStatus.Rank;
        _boardingTime.UpdateInfo(
            IncomeInfoBlock.Speed(_airport.GetCurrentBoardingTimeAdvantage()),
            grows ? IncomeInfoBlock.Speed(_airport.GetNextBoardingTimeAdvantage()) : ""
        );
        _cargoLoadingTime.UpdateInfo(
            IncomeInfoBlock.Speed(_airport.GetCurrentPackageLoadingTimeAdvantage()),
            grows ? IncomeInfoBlock.Speed(_airport.GetNextPackageLoadingTimeAdvantage()) : ""
        );
        // The argument counts ranks ahead: 0 is the present value, 1 the one after the next rank.
        // The latter is asked for only when there is such a rank.
        _cargoStorageSize.UpdateInfo(Storage(0), ranks ? Storage(1) : "");
        _cargoProductionTime.UpdateInfo(Output(0), ranks ? Output(1) : "");
        _airportRank.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", _airport.CurrentRank);
        _productionProgress.UpdateState();
    }

    /// <summary>
    /// The cast cuts off the fraction and does not round: 40.9 is shown as 40.
    /// </summary>
    private string Storage(int ranksAhead) => $"{(int)_airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoStorageSize, ranksAhead)}";

    /// <summary>
    /// Hourly output is the amount of one run times the seconds in an hour, divided by the seconds
    /// of a run, rounded up. With 2 units in 75 seconds that is 7200 / 75 = 96; with 1 in 7
    /// seconds, 514.3 becomes 515. A time of 0 or less gives 0, so nothing is divided by zero.
    /// </summary>
    private string Output(int ranksAhead)
    {
        double amount = _airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionAmount, ranksAhead),
            seconds = _airport.GetUpgradeAdvantage(eFacilityAdvantage.CargoProductionTime, ranksAhead);
        return $"{(seconds > 0 ? Math.Ceiling(amount * Hour / seconds) : 0).ToIdleFormat(2, 1)}/{LocalizationModel.GetLocale("Common/UIKEY_COMMON_SHORT_HOUR")}";
    }

    public void GetAnalyticData(
        out AnalyticsHelper.ItemCategory category,
        out AnalyticsHelper.ItemType type,
        out (AnalyticsHelper.ItemName Name, int? Id) item
    ) =>
        (category, type, item) = (
            AnalyticsHelper.ItemCategory.airport,
            AnalyticsHelper.ItemType.upgrade,
            (AnalyticsHelper.ItemName.airport, _airport.ID)
        );
}
