/*
 * Keeps the airports of a region and joins them to their save records. InitializeAirports finds
 * each airport's record by id or begins a new one, then has the airport work out its purchase type
 * and starting values. Init and injection must come first, as the region's ID goes into airports
 * and new records, and the account level is read on the way.
 */
namespace Quillmoor.Scripts;

public sealed class GlobalMapSavesData
{
    public const string SaveKeyConst = "GlobalMapSavesData";

    /// <summary>In the order of the regions.</summary>
    public List<MapRegionSavesData> regionsSaves = [];
}

public sealed class MapRegionSavesData
{
    /// <summary>Each knows its airport.</summary>
    public List<AirportUpgradableSaveData> airportsSaves = [];
}

/// <summary>A part of the world, with its airports. One of them is home.</summary>
public sealed class MapRegion
{
    [Authored]
    private string _name = "";

    [Authored]
    private int _headquarterId;

    [Authored]
    private List<AirportUpgradable> _airports = [];

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public int ID { get; private set; }

    public string Name => _name;

    public List<AirportUpgradable> Airports => _airports;

    public void Init(int id) => ID = id;

    public void AddAirportsToList(List<AirportUpgradable> list) => list.AddRange(_airports);

    public int GetAirportsCount() => _airports.Count;

    /// <summary>
    /// Home is counted here if purchased, which is why CountDestinations takes 1 from both numbers:
    /// 4 purchased of 10 become (3, 9).
    /// </summary>
    public int GetPurchasedAirportsCount() => _airports.Count(airport => airport.PurchaseType == ePurchaseType.Purchased);

    /// <summary>Home is none of them.</summary>
    public (int Open, int All) CountDestinations() => (GetPurchasedAirportsCount() - 1, GetAirportsCount() - 1);

    /// <summary>
    /// Without a matching id the first airport stands in as home; an empty list throws.
    /// </summary>
    public AirportUpgradable GetHeadquarter()
    {
        foreach (var airport in _airports)
            if (airport.ID == _headquarterId)
                return airport;
        return _airports[0];
    }

    public void InitializeAirports(MapRegionSavesData saves)
    {
        foreach (var airport in _airports)
        {
            airport.Init(ID, airport.ID == _headquarterId);
            if (saves.airportsSaves.Find(save => save.AirportId == airport.ID) is { } saved)
                airport.SetAirportSaveData(saved);
            else
                saves.airportsSaves.Add(Begin(airport));
            // Comes after the record is attached, since the check against the account level needs
            // the saved purchase type.
            airport.CheckNeedUpdatePurchaseType(AccountLevelModel.CurrentLevel);
            airport.CheckStartExtendedUpgradeSystem();
            airport.CalculateStartProperties();
        }
    }

    private AirportUpgradableSaveData Begin(AirportUpgradable airport)
    {
        var record = new AirportUpgradableSaveData(ID, airport.ID, eDestinationState.Passive);
        // The record is attached first, so the airport already has it when the default values are
        // set.
        airport.SetAirportSaveData(record);
        airport.SetDefaultValues();
        // Reports airports that are open from the start. This happens only with a new record, so
        // loading a saved one doesn't report them again.
        if (airport is { PurchaseType: ePurchaseType.Purchased, IsHeadquarter: false })
            AnalyticsModel.AirportOpened(airport, AccountLevelModel.CurrentLevel);
        return record;
    }
}
