/*
 * Moves a saved record's stamp one cooldown back, which ends the wait as soon as the clock ticks
 * on, since the model wants more than a cooldown to have passed.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Version 1.20 greets with a famous guest.</summary>
public sealed class VipPassengerSaveConverter_1_20()
    : ARecordConverter<VipPassengerSave>(VipPassengerSave.SaveKeyConst, Migration.BETA_2_11)
{
    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    protected override void Mend(VipPassengerSave record) => record.completeLastTimestamp = VipPassengerModel.OneCooldownAgo;
}
