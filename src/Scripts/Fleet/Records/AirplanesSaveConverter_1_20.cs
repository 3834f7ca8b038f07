namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Version 1.20 builds faster. Each airplane has a save of its own.</summary>
public sealed class AirplanesSaveConverter_1_20() : ARecordConverter<AirplaneFullSave>(AirplaneData.SaveKeyPart, Migration.BETA_2_11)
{
    // Not through the fleet: the gates' converters load airplanes before it has any.
    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public override bool IsMatch(string key, Type type) =>
        key.StartsWith(Key, StringComparison.Ordinal) && type == typeof(AirplaneFullSave);

    protected override void Mend(AirplaneFullSave record)
    {
        var facilities = ConfigsHolderModel.GetAirplaneFacilitiesConfig(record.airplaneType);
        foreach (var save in record.airplaneFacilitiesSave?.facilityDataSaves ?? [])
            if (save.currentTimeBuilding > 0 && Injected(facilities?.GetData(save.facilityType, save.facilityIndex)) is { } facility)
                save.currentTimeBuilding = MathF.Min(save.currentTimeBuilding, MathF.Max(facility.TimeBuilding, LeastTime));
    }
}
