namespace Quillmoor.Scripts.Airplane.SaveData;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>An airplane's facilities, and the account of its present flight.</summary>
public sealed class AirplaneFacilitiesSave
{
    public double currentFlightSeatsIncome;
    public double currentFlightFacilitiesIncome;
    public double currentFlightWages;

    /// <summary>Seconds of flight since wages were paid.</summary>
    public float currentFlightWagesTimer;
    public double totalFlightIncome;
    public float flightUsedEnergy;
    public FacilityDataSave[] facilityDataSaves = [];

    public void SetAirplaneFacilitiesSave(FacilityData[] facilities) => facilityDataSaves = Array.ConvertAll(facilities, NewSave);

    /// <summary>Gives each facility the record of its kind and index, or a new one. Records that belong to none stay, at the end.</summary>
    public void Bind(FacilityData[] facilities, eAirplaneType owner)
    {
        facilityDataSaves ??= [];
        foreach (var facility in facilities)
        {
            var known = Find(facility.FacilityType, facility.Index);
            facility.SetSaveData(known ?? NewSave(facility), owner);
            if (known == null)
                facility.SetDefaultValues();
        }
        facilityDataSaves = [.. facilities.Select(facility => facility.SaveData).Union(facilityDataSaves)];
    }

    private static FacilityDataSave NewSave(FacilityData facility) => new(facility.Index, facility.FacilityType, facility.Upgrades);

    public FacilityDataSave? Find(eFacilityType type, int index)
    {
        foreach (var save in facilityDataSaves)
            if (save.facilityType == type && save.facilityIndex == index)
                return save;
        return null;
    }

    public int GetAvailableSeatsCount(FacilityData[] facilities)
    {
        int seats = 0;
        foreach (var row in facilities)
            if (
                row.FacilityType == eFacilityType.Seats
                && Find(eFacilityType.Seats, row.Index)?.currentFacilityState == ePurchaseType.Purchased
            )
                seats += row.GetFacilityUpgradablesCount(eUpgradeItem.Seat);
        return seats;
    }

    public int GetAvailableSeatsCount() => Those(eFacilityType.Seats, ePurchaseType.Purchased).Sum(row => row.maxVisitorsAmount);

    public int GetFacilityCount(eFacilityType type, ePurchaseType purchaseType) => Those(type, purchaseType).Count();

    /// <summary>One that is bought.</summary>
    public bool ContainsFacility(eFacilityType type) => Those(type, ePurchaseType.Purchased).Any();

    private IEnumerable<FacilityDataSave> Those(eFacilityType type, ePurchaseType state) =>
        facilityDataSaves.Where(save => save.facilityType == type && save.currentFacilityState == state);

    /// <summary>One of those that the airplane has, bought or not.</summary>
    public eFacilityType GetRandomFacilityType(IEnumerable<eFacilityType> types) =>
        types.Where(type => facilityDataSaves.Any(save => save.facilityType == type)).Random();

    public static bool IsMaxUpgraded(FacilityUpgradable[] parts, FacilityUpgradableSaveData[] partSaves) =>
        parts.Zip(partSaves).All(pair => pair.Second.CurrentRank >= pair.First.Ranks);

    /// <summary>Nothing is left to buy at that level.</summary>
    public bool IsMaxUpgraded(AirplaneFacilitiesInfo info, int airplaneLevel) =>
        info
            .Facilities.Where(facility => facility.PlaneLevelToUnlock <= airplaneLevel && facility.FacilityType != eFacilityType.Cockpit)
            .All(facility =>
                facility.PurchaseType == ePurchaseType.Purchased
                && facility.Upgrades.All(part =>
                    part.PurchaseType == ePurchaseType.Purchased
                    && (part.CurrentRank >= part.Ranks || part.PlaneLevelRequiredForNextUpgrade() > airplaneLevel)
                )
            );

    /// <param name="crewMemberIndex">-1 for all who are hired.</param>
    public int GetCrewWage(int crewMemberIndex, params ReadOnlySpan<FacilityData> facilities)
    {
        double sum = 0;
        foreach (var facility in facilities)
            sum += facility.CrewRequired.GetFullWage(crewMemberIndex);
        return (int)sum;
    }

    /// <summary>That point of the schedule brings no more money to the facilities that serve in it.</summary>
    public void SettlePoint(int point, eFacilityType serving)
    {
        foreach (var save in facilityDataSaves)
            if (save.facilityType == serving)
                save.StopGenerateManualIncome(point);
    }

    public void ResetManualIncome()
    {
        foreach (var save in facilityDataSaves)
        {
            save.ResetManualIncome();
            save.RestartGenerateManualIncome();
        }
    }

    public void ResetCurrentFlightIncomeValues() =>
        totalFlightIncome = currentFlightFacilitiesIncome = currentFlightWages = currentFlightSeatsIncome = flightUsedEnergy = 0;
}
