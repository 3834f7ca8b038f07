namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Whoever had two airplanes before there was a lesson about the second is spared it.</summary>
public sealed class TutorialsSaveConverter_v1_17() : ARecordConverter<TutorialsSaveData>(TutorialsSaveData.SaveKeyConst, Migration.BETA_2_8)
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    protected override void Mend(TutorialsSaveData record)
    {
        if (Enum.GetValues<eAirplaneType>().Count(IsOwned) > 1)
            TutorialsManager.TryCompleteTutorial(eTutorialType.SecondPlaneAssignedTutorial);
    }

    private bool IsOwned(eAirplaneType type) =>
        SavesManager.LoadSave<AirplaneFullSave>($"Airplane_{(int)type}", out var save)
        && save!.airplaneSave.purchaseType == ePurchaseType.Purchased;
}

/// <summary>One lesson has changed its name, and that of the first mission was once a part of the first flight.</summary>
public sealed class TutorialServiceConverter_v1_19() : ARecordConverter<List<string>>(TutorialService.SaveKey, Migration.BETA_2_10)
{
    protected override void Mend(List<string> ids)
    {
        if (ids.Remove("Time_Limited_Mission_Tutorial"))
            ids.Add("Destination_Selection_Tutorial");
        if (ids.Contains("Processing_Bar_Tutorial"))
            ids.Add("First_Mission_Completed_Tutorial");
    }
}
