/*
 * Prices and starts the paid orders for an airport: building it, raising its rank and raising its
 * level. Each Start method checks the state, lets Cashier.TryPay decide, and changes the airport
 * only once that has succeeded, so false means the airport is as it was. Building and rank
 * upgrades also occupy a builder, while a level upgrade needs none. OpenAirportsOfLevel goes round
 * the cashier altogether.
 */
namespace Quillmoor.Scripts.Models;

using static AnalyticsHelper;

// What airports cost. Each order checks all that it needs, and then does everything or nothing.
public sealed partial class MapModel
{
    [Inject]
    public Cashier Cashier { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    public UpgradePriceValues GetUnlockPrice(AirportUpgradable airport)
    {
        var needs = airport.GetUnlockRequirements();
        return new(needs.Currencies, needs.Resources);
    }

    public UpgradePriceValues? GetLevelUpgradePrice(AirportUpgradable airport) => airport.GetPriceValuesByNextLevel();

    public UpgradePriceValues? GetRankUpgradePrice(AirportUpgradable airport) =>
        GetRankUpgradePriceForRank(airport, airport.CurrentRank + 1, true);

    public UpgradePriceValues? GetRankUpgradePriceForRank(AirportUpgradable airport, int rank, bool canSkipResources) =>
        Cashier.GetRankPrice(airport, rank, canSkipResources);

    public bool CanUnlock(AirportUpgradable airport) => AccountLevelModel.CurrentLevel >= LevelOf(airport);

    public bool CanBuild(AirportUpgradable airport) => Cashier.CanPay(GetUnlockPrice(airport));

    /// <summary>
    /// Looks at the currencies alone, where CanBuild and CanRankUpgrade pass the whole price. A
    /// null price gives false.
    /// </summary>
    public bool CanLevelUpgrade(AirportUpgradable airport) => GetLevelUpgradePrice(airport) is { } price && Cashier.CanPayCurrencies(price);

    public bool CanRankUpgrade(AirportUpgradable airport) => Cashier.CanPay(GetRankUpgradePrice(airport));

    /// <summary>Those whose account level is reached open for nothing.</summary>
    public void OpenAirportsOfLevel()
    {
        // Purchased airports are filtered out, so a repeated call doesn't open or report them a
        // second time.
        foreach (var airport in AirportsList.Where(airport => airport.PurchaseType != ePurchaseType.Purchased && CanUnlock(airport)))
        {
            airport.SetPurchased();
            airport.SetAirportIsNew(true);
            AnalyticsModel.AirportOpened(airport, AccountLevelModel.CurrentLevel);
        }
    }

    /// <summary>Pays, and sets a builder to work.</summary>
    public bool StartBuilding(AirportUpgradable airport)
    {
        // The builder is checked before the payment, because UseBuilder comes only after the money
        // has gone.
        if (airport.PurchaseType != ePurchaseType.AvailableToPurchase || !BuildersModel.CanUseBuilder)
            return false;
        var receipt = new Receipt(
            ItemType.unlock,
            (ItemName.airport, airport.ID),
            ScreenType.global_map,
            ItemCategory.airport,
            null,
            null,
            airport.TimeBuilding
        );
        if (!Cashier.TryPay(GetUnlockPrice(airport), airport, receipt))
            return false;
        airport.SetBuilding();
        BuildersModel.UseBuilder(airport);
        return true;
    }

    /// <summary>Pays, and sets a builder to work.</summary>
    public bool StartRankUpgrade(AirportUpgradable airport)
    {
        if (!BuildersModel.CanStartRank(airport))
            return false;
        // Price, rank and time are read before Upgrade changes the airport, so the receipt names
        // the rank being bought: 4 for an airport at rank 3.
        if (!Cashier.TryPay(GetRankUpgradePrice(airport), airport, UpgradeReceipt(airport, airport.CurrentRank + 1, airport.UpgradeTime)))
            return false;
        airport.Upgrade();
        BuildersModel.UseBuilder(airport);
        TotalIncomeUpdateRequestSignal.Dispatch();
        SaveData();
        return true;
    }

    public bool StartLevelUpgrade(AirportUpgradable airport)
    {
        if (airport.PurchaseType != ePurchaseType.Purchased)
            return false;
        // The receipt carries 0 seconds as no builder's time is involved. Income and save are left
        // to OnUpgraded, which listens to OnLevelUpgraded.
        if (!Cashier.TryPay(GetLevelUpgradePrice(airport), airport, UpgradeReceipt(airport, airport.CurrentLevelProgress + 1, 0)))
            return false;
        airport.UpgradeLevel();
        return true;
    }

    /// <summary>
    /// Shared by rank and level upgrades; the level passed in is the one to be reached, not the
    /// present one.
    /// </summary>
    private static Receipt UpgradeReceipt(AirportUpgradable airport, int level, float seconds) =>
        new(
            ItemType.upgrade,
            (ItemName.airport, airport.ID),
            ScreenType.airport_tab,
            ItemCategory.airport,
            GetAirportName(airport.ShortName),
            level,
            seconds
        );
}
