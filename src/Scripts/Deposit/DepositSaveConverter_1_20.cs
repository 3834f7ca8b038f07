/*
 * For each saved box that still has building time left, sets up a box from the record and the
 * current settings, then hands both to CutTimer.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Version 1.20 builds faster.</summary>
public sealed class DepositSaveConverter_1_20() : ARecordConverter<DepositSavesData>(DepositSavesData.SaveKeyConst, Migration.BETA_2_11)
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    protected override void Mend(DepositSavesData record)
    {
        foreach (var save in record.saves.Where(save => save.CurrentTimeBuilding > 0))
        {
            var box = Injected(DepositModel.GetDepositData())!;
            box.SetDepositSaveData(save);
            box.CheckStartExtendedUpgradeSystem();
            // Comes after the record is applied, because capacity is worked out from the rank and
            // level.
            box.CalculateStartCapacity();
            box.SetCalculatedUpgradeTime(DepositModel.GetDepositUpgradeTime());
            CutTimer(save, box);
        }
    }
}
