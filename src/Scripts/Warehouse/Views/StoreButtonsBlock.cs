namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;

/// <summary>The buttons of something that holds more with every step. Levels and ranks are one order there.</summary>
public abstract class StoreButtonsBlock<T> : UpgradeFoot<T>
    where T : UpgradableData, IBuilderUser
{
    [Inject]
    public Cashier Cashier { get; set; }

    protected abstract UpgradePriceValues? GetPrice(T store);

    protected abstract void Upgrade(T store);

    protected override UpgradePriceValues? GetLevelUpgradePrice(T store) => GetPrice(store);

    protected override UpgradePriceValues? GetRankUpgradePrice(T store) => GetPrice(store);

    protected override bool CanLevelUpgrade(T store) => Cashier.CanPay(GetPrice(store));

    /// <summary>The list of builders asks again when one is free, perhaps after these buttons have left the screen.</summary>
    protected override bool CanRankUpgrade(T store) =>
        IsAlive && Object.IsActiveInScene && StorageRules.IsRankNext(store) && Cashier.CanPay(GetPrice(store));

    protected override void StartLevelUpgrade(T store) => Upgrade(store);

    protected override void StartRankUpgrade(T store) => Upgrade(store);

    protected override float GetExperience(T store) => 0;
}

public sealed class WarehouseButtonsBlock : StoreButtonsBlock<WarehouseItemUpgradable>
{
    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    protected override UpgradePriceValues? GetPrice(WarehouseItemUpgradable store) => WarehouseModel.GetUpgradePrice(store);

    protected override void Upgrade(WarehouseItemUpgradable store) => WarehouseModel.TryUpgrade(store);
}
