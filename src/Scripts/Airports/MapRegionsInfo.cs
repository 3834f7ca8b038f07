/*
 * Holds the configured regions and fills their airports from remote data. SetRemoteConfig picks
 * the path by the type of the data: base rows, upgrade rows or ranks. Rows find their airport by
 * id through Find, which searches all regions, whereas GetAirportByID and the other single lookups
 * stay in the first. Airports that no row names keep what they have.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>The regions of the map with their airports. All are filled; questions go to the first.</summary>
public sealed class MapRegionsInfo : Asset, IConfig
{
    public const int RegionID = 0;

    [Authored]
    public List<MapRegion> MapRegions { get; private set; } = [];

    private IEnumerable<AirportUpgradable> AllAirports => MapRegions.SelectMany(region => region.Airports);

    public MapRegion GetRegionByID() => MapRegions[RegionID];

    public int GetRegionsCount() => MapRegions.Count;

    public AirportUpgradable GetRegionHeadquarter() => GetRegionByID().GetHeadquarter();

    public AirportUpgradable? GetAirportByID(int airportID)
    {
        // Negative ids give null without a search, whereas Find would look for them too.
        if (airportID >= 0)
            foreach (var airport in GetRegionByID().Airports)
                if (airport.ID == airportID)
                    return airport;
        return null;
    }

    public void SetAirportsList(List<AirportUpgradable> airports) => MapRegions.ForEach(region => region.AddAirportsToList(airports));

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Data of another type, or an airport config whose Data is null, matches no case and
        // changes nothing.
        switch (data)
        {
            case RemoteAirportsData { Data: { } items }:
                Array.ForEach(items, SetBaseData);
                break;
            case RemoteAirportsUpgradeData { Data: { } items }:
                Array.ForEach(items, SetUpgradeData);
                break;
            case RemoteRanksInfo ranks:
                ranks.ApplyTo(AllAirports);
                break;
        }
    }

    /// <summary>
    /// Regions are searched in list order, so if two share an id, only the first airport gets the
    /// row.
    /// </summary>
    private AirportUpgradable? Find(int id) => AllAirports.FirstOrDefault(airport => airport.ID == id);

    private void SetBaseData(AirportItem item)
    {
        // A row for an unknown airport is skipped, and the rest are still applied.
        if (Find(item.Index) is not { } airport)
            return;
        var requirements = new AirportUpgradable.Requirements { AccountLevel = item.Unlock.AccountLevel };
        // Each price adds itself to the currencies or resources, so the requirements are complete
        // before SetBaseData receives them.
        foreach (var price in item.Unlock.Price)
            price.AddTo(requirements.Currencies, requirements.Resources);
        airport.SetBaseData(
            LocalizationModel.GetAirportNameKey(item.Index),
            item.AirportMiddleName,
            item.DistanceFromHQ,
            item.Levels,
            LocalizationModel.GetAirportDescriptionKey(item.Index),
            item.AvailableFromStart,
            item.PurchaseType,
            requirements,
            item.BuildingTime,
            item.DifficultyMultiplier,
            item.BaseTicketPrice,
            new AirportCargo(item.Cargo.BaseTaxPrice, item.Cargo.ResourceType)
        );
        // The two lists stay apart: these advantages go by rank, those below by level.
        foreach (var advantage in item.Advantage)
            airport.AddAdvantage(advantage.Type, advantage.ParseRuntimeFormula());
        foreach (var advantage in item.LevelAdvantage)
            airport.AddLevelAdvantage(advantage.Type, advantage.ParseRuntimeFormula());
    }

    private void SetUpgradeData(AirportUpgradeItem item)
    {
        var upgrade = item.Upgrade;
        // When no airport is found, the arguments are not evaluated either, so the formulas of
        // such a row are never parsed.
        Find(item.AirportIndex)
            ?.SetUpgradeData(
                upgrade.Time.ParseRuntimeFormula(),
                upgrade.Price.ParseRuntimePrice(),
                upgrade.LevelPrice.ParseRuntimeFormula(),
                upgrade.Resource.ParseRuntimeFormula(),
                upgrade.Resource.GetResourceMap()
            );
    }
}
