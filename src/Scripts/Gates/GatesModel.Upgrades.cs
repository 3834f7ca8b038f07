/*
 * Prices and sells gates, their ranks and their levels. The price methods feed both the questions,
 * which leave everything as it is, and the orders, which take the money. An order first checks the
 * state of the gate, then lets Cashier.TryPay take the price, and then changes the gate and saves.
 * Whatever can refuse an order has to stand before or in TryPay, since nothing after it gives the
 * money back.
 */
namespace Quillmoor.Scripts.Models;

using static AnalyticsHelper;

// What gates cost. Each order checks all that it needs, and then does everything or nothing.
public sealed partial class GatesModel
{
    [Inject]
    public Cashier Cashier { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    public UpgradePriceValues GetUnlockPrice(GateUpgradable gate)
    {
        var needs = gate.GetUnlockRequirements();
        return new(needs.Currencies, needs.Resources);
    }

    public UpgradePriceValues? GetLevelUpgradePrice(GateUpgradable gate) => gate.GetPriceValuesByNextLevel();

    public UpgradePriceValues? GetRankUpgradePrice(GateUpgradable gate) => GetRankUpgradePriceForRank(gate, gate.CurrentRank + 1, true);

    public UpgradePriceValues? GetRankUpgradePriceForRank(GateUpgradable gate, int rank, bool canSkipResources) =>
        Cashier.GetRankPrice(gate, rank, canSkipResources);

    public bool CanBuildGate(GateUpgradable gate) => Cashier.CanPay(GetUnlockPrice(gate));

    public bool CanLevelUpgradeGate(int gateId) => CanLevelUpgradeGate(_gates[gateId]);

    /// <summary>
    /// Asks about currencies alone, while building and ranks are checked with CanPay against the
    /// whole price.
    /// </summary>
    public bool CanLevelUpgradeGate(GateUpgradable gate) => Cashier.CanPayCurrencies(GetLevelUpgradePrice(gate));

    public bool CanRankUpgradeGate(GateUpgradable gate) => Cashier.CanPay(GetRankUpgradePrice(gate));

    /// <summary>Pays, and sets a builder to work.</summary>
    public bool StartGateBuilding(GateUpgradable gate)
    {
        // A gate that is still locked, already building or purchased is refused here, as is an
        // order without a usable builder.
        if (gate.PurchaseType != ePurchaseType.AvailableToPurchase || !BuildersModel.CanUseBuilder)
            return false;
        if (!Cashier.TryPay(GetUnlockPrice(gate), gate, ReceiptFor(gate, ItemType.unlock, 1, gate.UpgradeTime)))
            return false;
        gate.SetBuilding();
        BuildersModel.UseBuilder(gate);
        SaveData();
        return true;
    }

    /// <summary>Pays, and sets a builder to work.</summary>
    public bool StartRankUpgrade(GateUpgradable gate)
    {
        if (!BuildersModel.CanStartRank(gate))
            return false;
        // The receipt is made before Upgrade changes the gate, so CurrentRank + 1 names the rank
        // being bought: 3 for a gate at rank 2.
        if (!Cashier.TryPay(GetRankUpgradePrice(gate), gate, ReceiptFor(gate, ItemType.upgrade, gate.CurrentRank + 1, gate.UpgradeTime)))
            return false;
        gate.Upgrade();
        BuildersModel.UseBuilder(gate);
        OnGateUpgraded.Raise(gate.ID);
        SaveData();
        return true;
    }

    public bool StartLevelUpgrade(GateUpgradable gate)
    {
        if (gate.PurchaseType != ePurchaseType.Purchased)
            return false;
        if (!Cashier.TryPay(GetLevelUpgradePrice(gate), gate, ReceiptFor(gate, ItemType.upgrade, gate.CurrentLevelProgress + 1, 0)))
            return false;
        gate.UpgradeLevel();
        // A level needs no builder and counts at once, so the income is recounted here; for a rank
        // that waits until GateWasUpgraded hears that it is finished.
        TotalIncomeUpdateRequestSignal.Dispatch();
        SaveData();
        return true;
    }

    /// <summary>For nothing, in a tutorial.</summary>
    public void UnlockGatesByIndex(int index)
    {
        if (GetGateByID(index) is { PurchaseType: not ePurchaseType.Purchased } gate)
            gate.SetPurchased();
    }

    /// <summary>For testers. With the level of the last gate, or the next start would take them back.</summary>
    public void UnlockAllGates()
    {
        // Max keeps a higher level as it is: with the last gate at 25, a player at 10 goes to 25
        // and one at 30 stays at 30.
        AccountLevelModel.SetLevel(Math.Max(AccountLevelModel.CurrentLevel, _gates.Max(gate => gate.RequiredAccountLevel)));
        _gates.ForEach(gate => UnlockGatesByIndex(gate.ID));
    }

    private static Receipt ReceiptFor(GateUpgradable gate, ItemType type, int level, float seconds) =>
        new(type, (ItemName.gate, gate.ID), ScreenType.gate_tab, ItemCategory.gate, GetGateName(gate.ID), level, seconds);
}
