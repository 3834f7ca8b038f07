/*
 * Turns remote balance data into settings on the stores it holds. Rank data is applied to the
 * whole list, while warehouse rows are matched to a store by resource type and written into it,
 * with their formulas parsed from text on the way.
 */
namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core;

/// <summary>The warehouse's stores, one for each kind of goods.</summary>
public sealed class WarehouseConfig : BaseRepository<eWarehouseResourceType, WarehouseItemUpgradable>, IConfig
{
    /// <summary>
    /// ToDictionary throws on a repeated key, so no two stores may share a resource type.
    /// </summary>
    public override void Initialize() => Table = _list.ToDictionary(item => item.ResourceType);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Data of another kind, or warehouse data whose Data is null, changes nothing.
        if (data is RemoteRanksInfo ranks)
            ranks.ApplyTo(_list);
        else if (data is RemoteWarehouseData { Data: { } items })
            Array.ForEach(items, SetWarehouseData);
    }

    private void SetWarehouseData(WarehouseItem item)
    {
        // A row whose resource has no store here is skipped, and the remaining rows still apply.
        if (this[item.ResourceTypeParsed] is not { } store)
            return;
        store.SetWarehouseData(
            item.MaxUpgradeTime,
            item.Multiplier,
            item.StartValue,
            item.RankUpgradeRatio,
            item.LevelUpgradeRatio,
            item.TimeToUnlockRatio.ParseRuntimeFormula(),
            item.CapacityRatioPerRank.ParseRuntimeFormula(),
            item.CapacityRatioPerLevel.ParseRuntimeFormula(),
            item.ResourceCostFormula.ParseRuntimeFormula()
        );
        store.SetData("", item.MaxRanks, "", item.AvailableFromStart, item.PurchaseTypeParsed, 0, true);
        // Its real prices and times follow from what it holds.
        store.SetUpgradeData(new(), UpgradePrice.InCash(new()), null);
    }
}
