namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;
using static RevenueBoosterModel;

/// <summary>Version 1.20 has shorter pauses: nobody sits out an old one.</summary>
public sealed class BoosterSaveConverter_1_20() : ARecordConverter<RevenueBoosterSave>(RevenueBoosterSave.SaveKeyConst, Migration.BETA_2_11)
{
    protected override void Mend(RevenueBoosterSave record) => record.currentBoosterCooldown = 0;
}
