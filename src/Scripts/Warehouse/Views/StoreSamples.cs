/*
 * Stages the safe and the first warehouse store for the gallery by writing rank, level progress
 * and status into their save data. Each sample then recalculates the capacity before it fills the
 * stock, because the fill is worked out from that capacity.
 */
namespace Quillmoor.Scripts.UI.Gallery;

/// <summary>The safe, or the first store of the warehouse, at some rank.</summary>
public abstract class StoreSample : ConstructionSample
{
    public int Rank = 1;
    public bool HasAllLevels,
        IsFull;

    protected void Stage(UpgradableData store)
    {
        // A rank beyond the last one is cut to it: 9 with 5 ranks gives 5.
        store.SaveData.CurrentRank = Math.Min(Rank, store.Ranks);
        store.SaveData.CurrentLevelProgress = HasAllLevels ? store.LevelsForNextRank : store.LevelsForNextRank / 2;
        store.SetUpgradeStatus(HasAllLevels ? eUpgradeStatus.Rank : eUpgradeStatus.Level);
        SetTimer(store);
    }
}

public sealed class DepositSample : StoreSample
{
    public override WindowOptions Stage()
    {
        var (safe, money) = (Get<DepositModel>(), Get<PlayerMoneyModel>());
        var box = safe.GetDepositData();
        Stage(box);
        box.CalculateStartCapacity();
        safe.OnDepositBoxUpgraded(box);
        // Adds only the difference to the wanted sum: with a limit of 1000 and 150 in hand, 250
        // are added to reach 400.
        money.AddCurrency(CurrencyType.Soft, safe.GetSoftCurrencyLimit() * (IsFull ? 1 : 0.4) - money.GetCurrencyAmount(CurrencyType.Soft));
        return new DepositBoxWindowOptions { DepositUpgradable = box };
    }
}

public sealed class WarehouseSample : StoreSample
{
    public override WindowOptions Stage()
    {
        var store = Get<WarehouseModel>().GetWarehouseItemsList()[0];
        Stage(store);
        store.CalculateStartCapacity();
        store.OnUpgraded.Raise(store);
        var stock = Get<WarehouseResourcesModel>();
        stock.InitResourcesData();
        // Full means adding whatever still fits on top of the starting stock.
        stock
            .GetResourceByType(store.ResourceType)!
            .AddResource(IsFull ? stock.CheckCapacity(store.ResourceType, store.CurrentCapacity) : 0);
        return new();
    }
}
