/*
 * Holds the airports of the map, ties them to the save and answers questions about them.
 * StartInitialize needs the regions from InitConfig and the save from InitSaves; it fills each
 * region, builds the lookups and attaches the listeners. From then on, changes arrive through the
 * airports' events and go out as income requests, model events and saves. AirportsList spans all
 * regions, while _byId and the questions by region look only at the first.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>The airports of the map. There is one region to look things up in, whichever is asked for.</summary>
public sealed partial class MapModel : ASavable<GlobalMapSavesData>, IModel
{
    public readonly GameEvent OnAirportsChangeType = new(),
        OnAirportUpgraded = new(),
        OnAirportPurchased = new();

    /// <summary>The airport of this id is to open its window.</summary>
    public readonly GameEvent<int> OpenAirportAction = new();

    private List<MapRegion> _regions = [];
    /// <summary>
    /// Filled in StartInitialize from the first region; until then a lookup by id gives null.
    /// </summary>
    private Dictionary<int, AirportUpgradable> _byId = [];

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public PlaneFacilityStateChangedSignal PlaneFacilityStateChangedSignal { get; set; }

    public override string SaveKey => GlobalMapSavesData.SaveKeyConst;

    public MapRegionsInfo? MapRegionsInfo { get; private set; }

    /// <summary>Of all regions, with their headquarters.</summary>
    public List<AirportUpgradable> AirportsList { get; } = [];

    /// <summary>The id of the airport whose window was opened last.</summary>
    public int OpennedAirportWindow { get; set; }

    // ---- the start

    public void InitConfig(IConfig config)
    {
        // A config of another type becomes null and leads to an empty region list, so
        // StartInitialize has nothing to fill. The list is new, but the regions in it are the
        // config's own objects.
        MapRegionsInfo = config as MapRegionsInfo;
        _regions = [.. MapRegionsInfo?.MapRegions ?? []];
    }

    public void InitSaves() => InitializeSaves();

    /// <summary>
    /// Meant to run once: a second call would append the airports to AirportsList again and attach
    /// the listeners twice.
    /// </summary>
    public void StartInitialize()
    {
        foreach (var (id, region) in _regions.Index())
        {
            // Saves belong to regions by position. With 1 saved record and 2 regions, the second
            // region gets a new empty record; changing the order of the regions would give them
            // each other's saves.
            if (SaveModel.regionsSaves.Count <= id)
                SaveModel.regionsSaves.Add(new());
            // Must precede InitializeAirports, which reads the injected AccountLevelModel and may
            // report to AnalyticsModel.
            InjectionBinder.Inject(region);
            region.Init(id);
            region.InitializeAirports(SaveModel.regionsSaves[id]);
            region.AddAirportsToList(AirportsList);
        }
        // An id may occur again in another region, but a duplicate within the first makes
        // ToDictionary throw.
        _byId = _regions.Take(1).SelectMany(region => region.Airports).ToDictionary(airport => airport.ID);
        // Attached after the saved state is in place, so events raised while restoring cause no
        // saves or signals here.
        AirportsList.ForEach(Listen);
        PlaneFacilityStateChangedSignal.Add(OnFacilityStateChanged);
    }

    public void ForceSaveData() => this.ForceSaveData(SavesManager);

    private void Listen(AirportUpgradable airport)
    {
        airport.OnUpgradeStateChanged.Add(
            (state, _) =>
            {
                // Other states are ignored here; StartRankUpgrade itself saves when a rank upgrade
                // begins.
                if (state == eUpgradeState.Finished)
                    OnUpgraded(airport);
            }
        );
        airport.OnLevelUpgraded.Add(() => OnUpgraded(airport));
        airport.OnPurchaseType.Add(OnPurchaseTypeChanged);
        airport.Manufacture.OnGeneratedResourceCountChanged.Add(OnStockChanged);
    }

    private void OnUpgraded(AirportUpgradable airport)
    {
        TotalIncomeUpdateRequestSignal.Dispatch();
        // A new pace must reach a boarding that is under way. RecalculateBoardingTime itself
        // passes over cargo airplanes.
        if (FleetModel.GetAirplane(airport.CurrentServePlaneId) is { } served)
            RecalculateBoardingTime(served);
        OnAirportUpgraded.Raise();
        SaveData();
    }

    private void OnPurchaseTypeChanged(ePurchaseType state)
    {
        // Raised for each change of type, and before the narrower purchase event; the save follows
        // once the listeners have run.
        OnAirportsChangeType.Raise();
        if (state == ePurchaseType.Purchased)
            OnAirportPurchased.Raise();
        SaveData();
    }

    private void OnStockChanged(AirportUpgradable airport, int count)
    {
        // Changes that leave room in the storage are not reported.
        if (airport.Manufacture is { IsStorageFull: true } works)
            AnalyticsModel.AirportStorageNax(works.ResourceType, works.StorageCapacity, airport.CurrentRank, airport.ShortName);
    }

    // ---- questions

    public AirportUpgradable? GetAirportData(int airportID) => _byId.GetValueOrDefault(airportID);

    /// <summary>
    /// Throws when the id has no record, where GetAirportData would give null. StartInitialize sees
    /// to a record for each airport of the first region.
    /// </summary>
    public AirportUpgradableSaveData GetAirportSaveData(int airportID) =>
        SaveModel.regionsSaves[0].airportsSaves.First(save => save.AirportId == airportID);

    public bool AirportIsPurchased(int airportId) => GetAirportData(airportId)?.PurchaseType == ePurchaseType.Purchased;

    public int GetRegionsCount() => _regions.Count;

    /// <summary>
    /// The argument has no effect, nor does it in the methods that go through this one. An empty
    /// region list throws.
    /// </summary>
    public MapRegion GetRegionByID(int regionID) => _regions[0];

    public AirportUpgradable GetRegionHeadquarter(int regionID) => GetRegionByID(regionID).GetHeadquarter();

    public List<AirportUpgradable> GetAirportsListByRegionID(int regionID) => GetRegionByID(regionID).Airports;

    /// <summary>Without the headquarters.</summary>
    public IEnumerable<AirportUpgradable> GetAirportsByPurchaseType(int regionId, ePurchaseType purchaseType) =>
        GetAirportsListByRegionID(regionId).Where(airport => !airport.IsHeadquarter && airport.PurchaseType == purchaseType);

    public IEnumerable<AirportUpgradable> GetPurchasedAirports(int regionId = 0) =>
        GetAirportsByPurchaseType(regionId, ePurchaseType.Purchased);

    public bool HasNotMaxRankAirport() => GetPurchasedAirports().Any(airport => !airport.IsMaxRank);

    /// <summary>
    /// Searches all regions, while HasNotMaxRankAirport asks only the first.
    /// </summary>
    public bool HasAvailableToUpgradeAirport() =>
        AirportsList.Exists(airport => airport is { IsHeadquarter: false, IsMaxRank: false, PurchaseType: ePurchaseType.Purchased });

    public bool HasAirportToUnlock() => GetNextToUnlockAirport() != null;

    /// <summary>The nearest.</summary>
    public AirportUpgradable? GetNextToUnlockAirport() =>
        AirportsList.Where(airport => airport.PurchaseType == ePurchaseType.AvailableToPurchase).MinBy(airport => airport.DistanceFromHQ);

    /// <summary>
    /// Finds an exact match, not a level already passed: 5 finds the first airport that requires 5,
    /// and null comes back if none does.
    /// </summary>
    public AirportUpgradable? TryGetAirportUnlockedOnCurrentLevel(int level) => AirportsList.Find(airport => LevelOf(airport) == level);

    /// <summary>
    /// Only purchased airports count, without the headquarters, so neither a first building nor
    /// work at home is found.
    /// </summary>
    public AirportUpgradable? GetFirstUpgradingAirport() =>
        GetPurchasedAirports().FirstOrDefault(airport => airport.UpgradeState == eUpgradeState.InProgress);

    public bool HasUnlockedAirportsWithResource(eWarehouseResourceType resourceType) =>
        AirportsList.Exists(airport =>
            airport.PurchaseType == ePurchaseType.Purchased && airport.AirportCargo.ResourceType == resourceType
        );

    /// <summary>Airports bring none.</summary>
    public float GetAirportExperience(AirportUpgradable airport, bool forNextRank) => -1;

    public void OpenSelectedAirport(int airportId) => OpenAirportAction.Raise(airportId);

    private static int LevelOf(AirportUpgradable airport) => airport.BaseRequirementsFromConfig.AccountLevel;
}
