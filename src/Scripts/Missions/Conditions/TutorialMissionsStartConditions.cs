namespace Quillmoor.Scripts;

/// <summary>Whether there is room for a mission that a tutorial wants to set, with the tutorial's own numbers.</summary>
public sealed class TutorialMissionsStartConditions
{
    [Inject]
    public MissionTargets Targets { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    /// <summary>The fleet's facilities of that kind allow so many more upgrades.</summary>
    public bool UpgradeFacility(eFacilityType facilityType, int levels) =>
        levels
        <= Targets
            .OwnedAirplanes.Select(plane => plane.AirplaneType)
            .Sum(plane =>
                GetTargetFacilities(plane, facilityType)
                    .Sum(facility => GetFacilityUpgradesAvailable(facility, AirplaneStarsModel.GetAirplaneLevel(plane)))
            );

    public bool CanStartUpgradeGate(int gateId) => Targets.OwnedGates.Any(gate => gate.ID == gateId && !gate.IsMaxRank);

    public bool CanStartUpgradeAirport(int airportId) =>
        Targets.OpenDestinations.Any(airport => airport.ID == airportId && !airport.IsMaxRank);

    public bool SellTicketsToDestination() => Targets.OwnedGates.Any() && Targets.OpenDestinations.Any();

    /// <param name="starsValue">0 for all that there are.</param>
    public bool GetStarsForPlane(int starsValue) => FleetModel.HasAvailableToGetStarsPlane(starsValue);

    /// <param name="rankValue">0 for the highest.</param>
    public bool ReachRankForPlane(int rankValue) => FleetModel.HasAvailableToRankUpPlane(rankValue);

    public bool ReachPlayerLevel(int levelValue) => AccountLevelModel.CurrentLevel < levelValue;

    public IEnumerable<FacilityData> GetTargetFacilities(eAirplaneType planeID, eFacilityType facilityType) =>
        FleetModel.GetAirplane(planeID)?.Facilities.Where(facility => facility.FacilityType == facilityType) ?? [];

    public static int GetFacilityUpgradesAvailable(FacilityData facility, int planeLevel) =>
        facility.PurchaseType == ePurchaseType.Purchased ? facility.Upgrades.Sum(part => part.GetCurrentUpgradesForLevel(planeLevel)) : 0;
}
