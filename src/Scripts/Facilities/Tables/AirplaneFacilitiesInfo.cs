/*
 * Answers questions about one airplane's facilities and sets them up, all on the objects of a
 * single authored array. SetRemoteConfig writes remote numbers into those objects, InitSaves hands
 * the same array to the save to be bound, and the queries read what the objects hold at the moment
 * of the call, with no totals kept between calls. A facility is known by its kind and its index
 * within that kind, and GetData turns this pair into the object. The methods for testers change
 * the same live objects that the queries read.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>The rows, rooms and carts of one airplane, in the order of their saves. Once bound to these, it holds the
/// state of the interior.</summary>
public sealed class AirplaneFacilitiesInfo : AirplaneBaseInfo, IConfig
{
    [Authored]
    public FacilityData[] Facilities { get; private set; } = [];

    /// <summary>What the facilities need that stand or are being built.</summary>
    public float Energy => GetAllFacilitiesRequiredEnergy();

    /// <summary>
    /// Evaluated anew at each enumeration, so it follows the present state of the facilities and is
    /// no snapshot.
    /// </summary>
    private IEnumerable<FacilityData> Purchased => Facilities.Where(facility => facility.PurchaseType == ePurchaseType.Purchased);

    /// <param name="index">Among those of its kind, from 0.</param>
    public FacilityData? GetData(eFacilityType facilityType, int index)
    {
        // The first match wins. A pair that the airplane lacks gives null, by which
        // SetRemoteConfig passes over surplus rows.
        foreach (var facility in Facilities)
            if (facility.FacilityType == facilityType && facility.Index == index)
                return facility;
        return null;
    }

    /// <summary>
    /// A new array in the order of Facilities, empty if the airplane has none of this kind.
    /// </summary>
    public FacilityData[] GetData(eFacilityType facilityType) =>
        Array.FindAll(Facilities, facility => facility.FacilityType == facilityType);

    /// <summary>
    /// Cockpits and generators are passed over, whatever their flag says. An airplane with nothing
    /// else, or with no facilities at all, gives true.
    /// </summary>
    public bool IsPlaneAutocollect() =>
        Facilities.All(facility =>
            facility.FacilityType is eFacilityType.Cockpit or eFacilityType.EnergyGenerator || facility.AutomatedCollectionUnlocked
        );

    public FacilityData[] FindAllBrokenFacilities() => Array.FindAll(Facilities, facility => facility.FacilityBroken);

    // ---- energy

    public FacilityData[] GetAllGenerators() => GetData(eFacilityType.EnergyGenerator);

    /// <summary>
    /// A generator counts here in any state, even before it is purchased.
    /// </summary>
    public bool IsEnergyExist() => Facilities.Any(facility => facility.FacilityType == eFacilityType.EnergyGenerator);

    /// <summary>
    /// A negative need counts as 0, so it cannot lower the sum: 5, -2 and 3 give 8.
    /// </summary>
    public float GetAllFacilitiesRequiredEnergy() =>
        Facilities
            .Where(facility => facility.PurchaseType is ePurchaseType.Purchased or ePurchaseType.Building)
            .Sum(facility => MathF.Max(0, facility.RequiredEnergy));

    /// <summary>
    /// Takes in facilities of any state, and negative needs as they stand: 5, -2 and 3 give 6.
    /// </summary>
    public float GetPossibleFacilitiesRequiredEnergy() => Facilities.Sum(facility => facility.RequiredEnergy);

    public float GetPossibleFacilitiesEnergy() => Facilities.Sum(facility => facility.GetMaxEnergy());

    /// <summary>
    /// Does not look at the purchase state itself: each generator adds what its own upgrades yield.
    /// </summary>
    public float GetAvailableEnergy() =>
        GetAllGenerators().Sum(generator => generator.GetAllUpgradeAdvantage(eFacilityAdvantage.EnergyGeneratorBonus));

    // ---- seats

    /// <summary>With all rows built.</summary>
    public int GetTotalPassengerCount() => Facilities.Sum(SeatsOf);

    public int GetCurrentPassengerCount() => Purchased.Sum(SeatsOf);

    /// <summary>A row's comfort may be written as a seat, but nobody sits on it.</summary>
    private static int SeatsOf(FacilityData facility)
    {
        // Other kinds count 0, so the sums can run over all facilities without a filter.
        if (facility.FacilityType != eFacilityType.Seats)
            return 0;
        var seats = facility.GetFacilityUpgradables(eUpgradeItem.Seat);
        // Seven seat parts, one of them named "Comfort", count 6; without that name they count 7.
        return seats.Count() - (seats.Any(seat => seat.Name == "Comfort") ? 1 : 0);
    }

    /// <summary>Every seat that stands is taken.</summary>
    public void UpdateSeatsVisitors()
    {
        // Rows that are not purchased keep the number of visitors they had.
        foreach (var row in Facilities)
            if (row is { FacilityType: eFacilityType.Seats, PurchaseType: ePurchaseType.Purchased })
                row.SetVisitorsAmount(row.MaxVisitorsAmount);
    }

    // ---- for testers

    public void UnlockFacilities()
    {
        // Except gathers the purchased ones into a set before it yields the first facility, so the
        // changes of state inside the loop do not disturb the selection.
        foreach (var facility in Facilities.Except(Purchased))
            facility.SetFacilityState(ePurchaseType.Purchased);
    }

    public void MaxUpgradeFacilities()
    {
        foreach (var facility in Purchased)
        foreach (var (index, part) in facility.Upgrades.Index())
            for (int rank = part.CurrentRank; rank < part.Ranks; rank++)
            {
                // One rank at a time, and the facility is told after each, so a listener that
                // reads CurrentRank finds the new one. A part at rank 2 of 5 goes through this
                // three times; one at its highest rank is skipped.
                part.Upgrade();
                facility.OnFacilityUpgraded(index);
            }
    }

    public void AutocollectFacilities()
    {
        foreach (var facility in Purchased)
            facility.SetAutocolectionPurchased();
    }

    public void BuyAllFacilitiesCrew()
    {
        foreach (var facility in Purchased.Where(facility => facility.CrewRequired.IsHasCrew))
            facility.CrewRequired.HireAllCrewMember();
    }

    // ---- numbers and saves

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Data of another type, or without items, leaves the facilities as they are.
        if (data is not RemoteFacilitiesData { Data: { } items })
            return;
        // Rows are matched by their place within a kind, not in the whole list: Seats,
        // EnergyGenerator, Seats mean Seats 0, EnergyGenerator 0 and Seats 1. A facility without a
        // row keeps its data.
        foreach (var kind in items.GroupBy(item => item.FacilityType))
        foreach (var (index, item) in kind.Index())
            if (GetData(kind.Key, index) is { } facility)
                SetFacility(facility, item);
    }

    private static void SetFacility(FacilityData facility, FacilitiesData item)
    {
        var requirements = new FacilityData.Requirements();
        foreach (var price in item.Unlock)
            price.AddTo(requirements.Currencies, requirements.Resources);
        // A row without this entry sets cost and income to 0.
        var collection = item.AutomatedCollection ?? new();
        facility.SetBaseData(item.PurchaseType, requirements, item.BuildingTime, item.UnlockStars, collection.Cost, collection.Income);
        Dictionary<eUpgradeItem, int> counted = [];
        // Parts and rows are paired by position, and Zip stops at the shorter list: parts left
        // over keep their data, rows left over are ignored. A changed order would give parts each
        // other's prices.
        foreach (var (part, row) in facility.Upgrades.Zip(item.FacilityItem))
        {
            // Counts from 1 among parts of the same item: Seat, Seat, another item, Seat get 1, 2,
            // 1, 3.
            int number = counted[part.UpgradeItem] = counted.GetValueOrDefault(part.UpgradeItem) + 1;
            part.SetFacilityData(
                item.FacilityType,
                number,
                row.Levels,
                row.AirplaneStars,
                row.AvailableFromStart,
                row.Energy.ParseRuntimeFormula(),
                UpgradePrice.InCash(row.UpgradePrice.ParseRuntimeFormula())
            );
            foreach (var advantage in row.Advantage)
                part.AddAdvantage(advantage.Type, advantage.ParseRuntimeFormula());
        }
        // Without this entry the facility keeps the percentages it has.
        if (item.PassengerItem is { } use)
            facility.SetMinMaxPassengerUse(use.UsingPercentMin, use.UsingPercentMax);
        // Positions count from 0, and a missing crew list is treated as an empty one.
        foreach (var (position, crew) in (item.Crew ?? []).Index())
            facility.CrewRequired.AddCrewData(position, crew.Price, crew.Wage);
    }

    public void InitSaves(AirplaneFacilitiesSave saveData, eAirplaneType airplaneOwnerId) => saveData.Bind(Facilities, airplaneOwnerId);

    public void SetDefaultValues() => Array.ForEach(Facilities, facility => facility.SetDefaultValues());
}
