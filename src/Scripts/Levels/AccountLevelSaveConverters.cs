namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;
using AccountLevel = AccountLevelModel.AccountLevel;

/// <summary>Whoever gets a gate or an airport at his present level that used to come later is shown that level once more.</summary>
public sealed class AccountLevelSaveConverter_v1_17() : ARecordConverter<AccountLevel>(AccountLevel.SaveKeyConst, Migration.BETA_2_8)
{
    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    protected override void Mend(AccountLevel record)
    {
        int level = record.CurrentLevel;
        var gate = GatesModel.Gates.Find(gate => gate.RequiredAccountLevel == level);
        var airport = MapModel
            .MapRegionsInfo!.GetRegionByID()
            .Airports.Find(airport => airport.BaseRequirementsFromConfig.AccountLevel == level);
        if (CameLater(gate, Migration.BETA_2_7_GATES_REQUIRED_LEVELS) || CameLater(airport, Migration.BETA_2_7_AIRPORTS_REQUIRED_LEVELS))
            AccountLevelModel.ShowLevelUpFromTheStart = true;

        bool CameLater(BoardingPlace? place, IReadOnlyDictionary<int, int> oldLevels) =>
            place != null && oldLevels.GetValueOrDefault(place.ID) > level;
    }
}

/// <summary>Since version 1.19 the missions of a chapter fill the bar, from its beginning.</summary>
public sealed class AccountLevelSaveConverter_v1_19() : ARecordConverter<AccountLevel>(AccountLevel.SaveKeyConst, Migration.BETA_2_10)
{
    protected override void Mend(AccountLevel record) => record.CurrentLevelExperience = 0;
}
