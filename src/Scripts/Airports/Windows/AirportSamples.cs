/*
 * Puts airports into chosen states to show their windows and their panel. Stage in the first two
 * samples takes an airport from MapModel, writes the wanted state into its save data and returns
 * the options for the matching window; the headquarters sample returns options without writing
 * anything. AirportInfoSample works differently: on start it fills the AirportInfo on its own
 * object, facts first, then the level bar, then the foot.
 */
namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.Airports;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>An airport that can be built, or is being built.</summary>
public sealed class AirportUnlockSample : ConstructionSample
{
    public int Airport;

    public override WindowOptions Stage()
    {
        var airport = Get<MapModel>().GetAirportData(Airport)!;
        // Null seconds put the airport up for sale, while any number, 0 included, marks it as
        // being built.
        airport.SaveData.PurchaseType = SecondsLeft == null ? ePurchaseType.AvailableToPurchase : ePurchaseType.Building;
        SetTimer(airport);
        return new BaseConstructionWindow<AirportUpgradable>.Options(airport);
    }
}

/// <summary>An airport of some rank.</summary>
public sealed class AirportSample : ConstructionSample
{
    /// <summary>
    /// Stage caps the rank at what the airport has: 9 on an airport with 5 ranks becomes 5.
    /// </summary>
    public int Airport,
        Rank = 1;
    public bool HasAllLevels;

    public override WindowOptions Stage()
    {
        var airport = Get<MapModel>().GetAirportData(Airport)!;
        (airport.SaveData.PurchaseType, airport.SaveData.CurrentRank) = (ePurchaseType.Purchased, Math.Min(Rank, airport.Ranks));
        // Either all the levels are done and a rank is due, or half of them are and a level is.
        // The status below has to match this choice.
        airport.SaveData.CurrentLevelProgress = HasAllLevels ? airport.LevelsForNextRank : airport.LevelsForNextRank / 2;
        airport.SetUpgradeStatus(HasAllLevels ? eUpgradeStatus.Rank : eUpgradeStatus.Level);
        // Comes after rank, levels and status are written, so that it works on the staged values
        // and not on the old ones.
        airport.CalculateStartProperties();
        SetTimer(airport);
        return new AirportUpgradeWindowOptions { airportUpgradable = airport };
    }
}

public sealed class HeadquartersSample : StagedSample
{
    public override WindowOptions Stage() => new AirportHQWindowOptions { airportUpgradable = Get<MapModel>().GetRegionHeadquarter(0)! };
}

/// <summary>Tells the panel beside it all about an airport: one that can be improved, is being built, is ready or has it all.</summary>
public sealed class AirportInfoSample : Component
{
    [GetComponent]
    private AirportInfo _panel;

    [Authored]
    private int _airport;

    /// <summary>
    /// Finished offers a level upgrade, InProgress shows the skip button and Ready the done button.
    /// Another value leaves the upgrade button, offering a rank.
    /// </summary>
    [Authored]
    private eUpgradeState _state = eUpgradeState.Finished;

    /// <summary>
    /// Decides gate and store too: with cargo there is gate 0 and a store at 40 of 40, which sets
    /// off the full warning; without it, no gate and 12 of 40.
    /// </summary>
    [Authored]
    private bool _hasCargo = true;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    protected override void OnStart()
    {
        var airport = MapModel.GetAirportData(_airport)!;
        var goods = airport.Manufacture.ResourceType;
        _panel
            .SetIcon(WarehouseModel.GetResourceIconNoShadow(goods))
            .SetTextData(airport.Name)
            .SetRankData($"{airport.CurrentRank}")
            .SetTicketPrice($"{airport.BaseTicketPrice}")
            .SetCargoTax($"{airport.AirportCargo.BaseTaxPrice}")
            .SetGate(_hasCargo ? GatesModel.GetGateByID(0) : null)
            .SetPassengersFlow("1.4", "1.3")
            .SetResourceIncome("1.5", "1.4")
            .SetResourceCapacity("40", "60")
            .SetResourceProduction("96", "")
            .SetResourceIcons(goods)
            .SetProgress(_hasCargo ? 40 : 12, 40)
            .SetCargo(_hasCargo);
        _panel.SetLevelProgressItem(airport);
        ShowFoot(airport);
    }

    private void ShowFoot(AirportUpgradable airport)
    {
        var building = new SampleBuilding("", 900, 1800);
        var price = new UpgradePriceValues(new Dictionary<CurrencyType, double> { [CurrencyType.Soft] = 72 });
        // The upgrade button is set in all states, and the branch below may then replace it. The
        // order matters, because the last button set is the one that stays visible.
        _panel
            .SetTimerData(building, _state == eUpgradeState.InProgress)
            .SetUpgradeButton(true, _state != eUpgradeState.Finished, false, price, null, () => _panel.UpdateLevelProgress(airport, null));
        if (_state == eUpgradeState.InProgress)
            _panel.SetSkipButton(canInteract: true, canSpendGreaterZero: true, 9, building.SkipConstruction);
        else if (_state == eUpgradeState.Ready)
            _panel.SetDoneButton(20, null);
    }
}
