/*
 * Brings saved maps of older versions up to date, with one converter for each step. Each works in
 * Mend, which alters the record in place: the first opens airports by account level, the second
 * resumes boardings from the old counters, the third shortens running constructions. The latter
 * two load a save into its airport before they calculate, because the results depend on the
 * airport. The first two look only at the first region, the third at all of them.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;
using static AnalyticsHelper;

/// <summary>Since version 1.17 airports open by level, and are not built.</summary>
public sealed class GlobalMapSavesConverter_v1_17()
    : ARecordConverter<GlobalMapSavesData>(GlobalMapSavesData.SaveKeyConst, Migration.BETA_2_8)
{
    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    /// <summary>
    /// The reset at the end has to stay behind the loop, which may just have opened the same
    /// airport: at level 1 a required level of 1 is already met.
    /// </summary>
    protected override void Mend(GlobalMapSavesData record)
    {
        // Without a region the list is empty, and nothing below has any effect.
        var saves = record.regionsSaves.FirstOrDefault()?.airportsSaves ?? [];
        foreach (var save in saves.Where(save => save.PurchaseType != ePurchaseType.Purchased))
        {
            var airport = MapModel.MapRegionsInfo!.GetAirportByID(save.AirportId);
            // A construction in progress is opened whatever the level. Otherwise level 12 opens an
            // airport that requires 10 but not one that requires 15. An airport that the map does
            // not know counts as requiring 0, so its save is opened too.
            if (
                save.UpgradeState == eUpgradeState.InProgress
                || AccountLevelModel.CurrentLevel >= (airport?.BaseRequirementsFromConfig.AccountLevel ?? 0)
            )
                SetPurchasedAirport(save, airport);
        }
        // It used to be open from the start.
        if (AccountLevelModel.CurrentLevel == 1 && saves.Find(save => save.AirportId == Migration.WINNIPEG_ID) is { } winnipeg)
            (winnipeg.PurchaseType, winnipeg.CurrentRank, winnipeg.CurrentLevelProgress) = (ePurchaseType.Locked, 0, 0);
    }

    /// <summary>
    /// The save is opened and marked as new even when airport is null; only the analytics entry
    /// needs the airport itself.
    /// </summary>
    private void SetPurchasedAirport(AirportUpgradableSaveData save, AirportUpgradable? airport)
    {
        Open(save);
        save.isAirportNew = true;
        if (airport != null)
            AnalyticsModel.GetItem(
                EventName.migration,
                ItemType.unlock,
                1,
                null,
                ItemCategory.airport,
                GetAirportName(airport.ShortName),
                GetAirportName($"{airport.ID}"),
                1
            );
    }
}

/// <summary>Takes up the boardings that ran at airports.</summary>
public sealed class GlobalMapSavesConverter_v1_18()
    : ABoardingConverter<GlobalMapSavesData, GlobalMapSavesConverter_v1_18.GlobalMapSavesData_1_17>(GlobalMapSavesData.SaveKeyConst)
{
    /// <summary>
    /// The old save reduced to what a boarding needs: regions, their airports, an ID to match by,
    /// and the counters inherited from OldCounters.
    /// </summary>
    public sealed class GlobalMapSavesData_1_17
    {
        public List<MapRegionSavesData_1_17> regionsSaves = [];
    }

    public sealed class MapRegionSavesData_1_17
    {
        public List<AirportUpgradableSaveData_1_17> airportsSaves = [];
    }

    public sealed class AirportUpgradableSaveData_1_17 : OldCounters
    {
        public int AirportId;
    }

    [Inject]
    public MapModel MapModel { get; set; }

    protected override void Mend(GlobalMapSavesData record, GlobalMapSavesData_1_17 old)
    {
        // Both records need at least one region; if either has none, there is no boarding to take
        // up.
        if (record.regionsSaves is not [var region, ..] || old.regionsSaves is not [var oldRegion, ..])
            return;
        // Only airports that were serving an airplane have a boarding to resume.
        foreach (var save in region.airportsSaves.Where(save => save.CurrentServePlaneId != FleetModel.None))
        {
            // Old and new saves are matched by airport ID, not by position, so their order may
            // differ. If the counters or the airport are missing, this save stays as it is and the
            // loop goes on.
            if (
                oldRegion.airportsSaves.Find(airport => airport.AirportId == save.AirportId) is not { } counters
                || MapModel.MapRegionsInfo!.GetAirportByID(save.AirportId) is not { } airport
            )
                continue;
            // Has to come before Resume, whose callback asks the map for this airport's boarding
            // time and so needs the saved state in place.
            airport.SetAirportSaveData(save);
            Resume(airport, save, counters, passengers => MapModel.CalculateAirportBoardingTime(airport, passengers));
        }
    }
}

/// <summary>Version 1.20 builds faster.</summary>
public sealed class GlobalMapSavesConverter_v1_20()
    : ARecordConverter<GlobalMapSavesData>(GlobalMapSavesData.SaveKeyConst, Migration.BETA_2_11)
{
    [Inject]
    public MapModel MapModel { get; set; }

    protected override void Mend(GlobalMapSavesData record)
    {
        // A timer at zero has nothing to shorten, and a save whose airport the map does not know
        // is passed over.
        foreach (var save in record.regionsSaves.SelectMany(region => region.airportsSaves))
            if (save.CurrentTimeBuilding > 0 && Injected(MapModel.MapRegionsInfo!.GetAirportByID(save.AirportId)) is { } airport)
            {
                // The airport takes over its saved state first, as CutTimer works with both the
                // save and the airport.
                airport.SetAirportSaveData(save);
                CutTimer(save, airport);
            }
    }
}
