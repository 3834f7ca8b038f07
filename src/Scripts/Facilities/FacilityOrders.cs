/*
 * Sells ranks of parts, crew, automatic collection and construction for a facility. Each order
 * runs its check, writes a receipt, lets the Cashier take the price, changes the facility and then
 * saves the airplane that owns it. A failed check or payment returns false before the facility is
 * changed. The checks are public too, so a caller can ask whether an order would pass without
 * placing it. Upgrades and construction also send a signal, after the save.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>What the player can buy for a facility. Each order checks all, then takes, gives and saves within one frame.</summary>
public sealed class FacilityOrders
{
    [Inject]
    public PlayerMoneyModel Money { get; set; }

    [Inject]
    public WarehouseResourcesModel Stock { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public Cashier Cashier { get; set; }

    [Inject]
    public OnPlaneFacilityUpgradeSignal OnPlaneFacilityUpgradeSignal { get; set; }

    [Inject]
    public FacilityBuildStartedSignal FacilityBuildStartedSignal { get; set; }

    public int AirplaneLevel(FacilityData facility) => AirplaneStarsModel.GetAirplaneLevel(facility.AirplaneOwner);

    /// <summary>The generators of the facility's airplane have that much to spare.</summary>
    public bool EnergyFits(FacilityData facility, float more)
    {
        var cabin = ConfigsHolderModel.GetAirplaneFacilitiesConfig(facility.AirplaneOwner)!;
        // An exact fit is enough: with 20 available and 15 in use, 5 more passes and 6 does not. A
        // change that needs no more energy passes even when the airplane is already short.
        return more <= 0 || cabin.GetAvailableEnergy() >= cabin.Energy + more;
    }

    // ---- ranks

    public static float EnergyOfNextRank(FacilityUpgradable part) => part.RequiredEnergy - part.GetCurrentEnergy();

    /// <summary>
    /// Energy is tested by the difference between two ranks, not the full need: a part that goes
    /// from 3 to 5 asks for only 2 more.
    /// </summary>
    public bool CanUpgrade(FacilityData facility, FacilityUpgradable part) =>
        facility.PurchaseType == ePurchaseType.Purchased
        && !part.IsMaxRank
        && AirplaneLevel(facility) >= part.PlaneLevelRequiredForNextUpgrade()
        && part.CanUpgrade(Money, Stock)
        && EnergyFits(facility, EnergyOfNextRank(part));

    public bool Upgrade(FacilityData facility, int partIndex)
    {
        var part = facility.Upgrades[partIndex];
        if (!CanUpgrade(facility, part))
            return false;
        // Must be written before the rank changes, since Level counts from the rank being left: at
        // rank 2 the receipt says 3.
        var receipt = ReceiptFor(facility, ItemType.upgrade, GetItemNameFromFacilityItem(part.UpgradeItem, partIndex)) with
        {
            Category = null,
            Level = part.CurrentRank + 1,
            ConstructionTime = part.UpgradeTime,
        };
        // The price is looked up by the rank being left, and true lets the part drop its resources
        // from it when they are waived.
        if (!Cashier.TryPay(part.GetPriceByRank(part.CurrentRank, true), facility, receipt))
            return false;
        // The part changes first, then the facility is told, and only then is the airplane saved,
        // so that the save holds the new rank.
        part.Upgrade();
        facility.OnFacilityUpgraded(partIndex);
        Save(facility);
        OnPlaneFacilityUpgradeSignal.Dispatch(facility.FacilityType, part.UpgradeItem);
        return true;
    }

    // ---- crew

    public bool CanHire(FacilityData facility, int position) =>
        facility.PurchaseType == ePurchaseType.Purchased
        && !facility.CrewRequired.IsCrewMemberHired(position)
        && facility.CrewRequired.GetCharacterDataByIndex(position) is { } crew
        && Money.CanSpend(CurrencyType.Soft, crew.Price);

    public bool Hire(FacilityData facility, int position)
    {
        // Refuses a place that is already filled or has no crew data, so nobody is paid for twice
        // and the price below has a character to come from.
        if (!CanHire(facility, position))
            return false;
        var receipt = ReceiptFor(facility, ItemType.unlock, GetItemNameFromCrewType(facility.FacilityType, position));
        if (!Cashier.TryPay(Cashier.Price(facility.CrewRequired.Crews[position].Price), facility, receipt))
            return false;
        facility.CrewRequired.HireCrewMember(position);
        Save(facility);
        return true;
    }

    // ---- collecting by itself

    /// <summary>It comes last, when all parts have their highest rank; a generator has nothing to collect.</summary>
    public static bool OffersAutocollect(FacilityData facility) =>
        facility.IsMaxRank && facility.FacilityType != eFacilityType.EnergyGenerator;

    public bool BuyAutocollect(FacilityData facility)
    {
        // The test for an earlier purchase keeps a second order from charging again.
        if (
            !OffersAutocollect(facility)
            || facility.AutomatedCollectionUnlocked
            || !Money.CanSpend(CurrencyType.Soft, facility.AutomatedCollectionPrice)
        )
            return false;
        var receipt = ReceiptFor(facility, ItemType.upgrade, ItemOf(facility)) with { Category = null };
        if (!Cashier.TryPay(Cashier.Price(facility.AutomatedCollectionPrice), facility, receipt))
            return false;
        facility.SetAutocolectionPurchased();
        Save(facility);
        return true;
    }

    // ---- construction

    public static UpgradePriceValues PriceToBuild(FacilityData facility)
    {
        // Repacks the unlock needs into the form that the Cashier takes, so the price paid comes
        // from the same needs that CanAffordToBuild tests.
        var needs = facility.GetUnlockRequirements();
        return new(needs.Currencies, needs.Resources);
    }

    /// <summary>All is there but, perhaps, a builder.</summary>
    public bool CanAffordToBuild(FacilityData facility) =>
        facility.PurchaseType == ePurchaseType.AvailableToPurchase
        && AirplaneLevel(facility) >= facility.PlaneLevelToUnlock
        && facility.GetUnlockRequirements().CanUnlock(Money, Stock)
        && EnergyFits(facility, facility.RequiredEnergy);

    public bool Build(FacilityData facility)
    {
        // The builder is tested here and not in CanAffordToBuild, so a caller can tell a missing
        // builder from missing means. It must come before the payment, or money would go with
        // nobody to build.
        if (!BuildersModel.CanUseBuilder || !CanAffordToBuild(facility))
            return false;
        var receipt = ReceiptFor(facility, ItemType.unlock, ItemOf(facility)) with
        {
            ProductionLine = null,
            ConstructionTime = facility.TimeBuilding,
        };
        if (!Cashier.TryPay(PriceToBuild(facility), facility, receipt))
            return false;
        // State and builder are both set before the save, and listeners hear of the construction
        // only after it.
        facility.SetFacilityBuilding();
        BuildersModel.UseBuilder(facility);
        Save(facility);
        FacilityBuildStartedSignal.Dispatch(facility);
        return true;
    }

    // ---- paying

    private static (ItemName, int?) ItemOf(FacilityData facility) => GetItemNameFromFacilityType(facility.FacilityType, facility.Index);

    /// <summary>
    /// Gives the common form, which orders adjust through with: an upgrade drops Category and fills
    /// Level and ConstructionTime, a build drops ProductionLine, and hiring uses it unchanged.
    /// </summary>
    private static Receipt ReceiptFor(FacilityData facility, ItemType type, (ItemName, int?) item) =>
        new(
            type,
            item,
            facility.FacilityType.GetScreenType(),
            ItemCategory.production_line,
            GetFacilityName(facility.FacilityType, facility.Index),
            null,
            null
        );

    /// <summary>
    /// Saves through the whole airplane, so call it after the last change to the facility.
    /// </summary>
    private void Save(FacilityData facility) => FleetModel[facility.AirplaneOwner].SaveData();
}
