/*
 * Shortens builds that were running when the save was made, by working out each store's present
 * rank time and passing it with the record to CutTimer.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Version 1.20 builds faster.</summary>
public sealed class WarehouseSaveConverter_1_20() : ARecordConverter<WarehouseSaveData>(WarehouseSaveData.SaveKeyConst, Migration.BETA_2_11)
{
    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    protected override void Mend(WarehouseSaveData record)
    {
        foreach (var save in record.itemsSaves)
            if (save.CurrentTimeBuilding > 0 && Injected(WarehouseModel.GetWarehouseItems(save.ResourceType)) is { } store)
            {
                // Time depends on capacity, and capacity on the record's rank and level, hence
                // this order. Manager bonuses are left out.
                store.SetSaveData(save);
                store.CheckStartExtendedUpgradeSystem();
                store.CalculateStartCapacity();
                store.SetCalculatedUpgradeTime(store.GetUpgradeTime());
                CutTimer(save, store);
            }
    }
}
