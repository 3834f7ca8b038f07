namespace Quillmoor.Scripts.GameSaves;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.Models;

/// <summary>Saves every model when the player leaves.</summary>
public sealed class SavesManagerView : Component
{
    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public ApplicationPauseChangedSignal ApplicationPauseChangedSignal { get; set; }

    [Inject]
    public ISnapshotService SnapshotService { get; set; }

    [PostConstruct]
    public void Construct()
    {
        Hear(ApplicationPauseChangedSignal, OnApplicationPauseInternal);
        SnapshotService.OnPreSnapshotCreate += OnPreSnapshotCreate;
        AtEnd(() => SnapshotService.OnPreSnapshotCreate -= OnPreSnapshotCreate);
    }

    public void OnApplicationPauseInternal(bool pause)
    {
        if (pause && GameScheduleModel.IsAbsenceSettled)
            GameScheduleModel.SetLeaveGameTime();
        if (CanSave() && pause)
            QuitProcess();
    }

    /// <summary>Whoever leaves during the first tutorials starts afresh next time.</summary>
    public bool CanSave()
    {
        if (!SavesManager.CheckFirstTutorials())
            return SaveService.IsSaveAllowed && !TutorialsManager.TutorialWasDisabledNow;
        SavesManager.ClearSavesFiles();
        SavesManager.BlockSaves();
        return false;
    }

    public void QuitProcess()
    {
        SavesManager.SaveAllData();
        AnalyticsModel.AppBackground();
    }

    /// <summary>The copy shall hold the present state.</summary>
    public void OnPreSnapshotCreate()
    {
        if (CanSave())
            SavesManager.SaveAllData();
    }

    public void SetLeaveGameTime() => GameScheduleModel.SetLeaveGameTime();

    public void Quit() => Game.Current.Quit();
}
