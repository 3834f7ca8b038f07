namespace Quillmoor.Scripts.GameSaves;

/// <summary>All models that save something, and their way to the saves.</summary>
public sealed class SavesManager
{
    /// <summary>Seconds between timed saves.</summary>
    private const float Interval = 60;

    /// <summary>Outside the saves, so that a lost record of tutorials cannot take a veteran's game along.</summary>
    private const string FirstTutorialsDone = "FirstTutorialsDone";

    private readonly List<ISavable> _savebles = [];

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public void Register(ISavable savable)
    {
        if (!_savebles.Contains(savable))
            _savebles.Add(savable);
    }

    public bool LoadSave<T>(string key, out T? data) =>
        SaveService.TryToLoad(key, out data, new SaveOptionsRequest { Accepts = save => IsConsistent(key, (T)save) });

    /// <summary>What its model cannot use is set aside, and must not take the place of a good copy.</summary>
    private bool IsConsistent<T>(string key, T save) =>
        _savebles.OfType<ISavable<T>>().FirstOrDefault(model => model.SaveKey == key)?.IsConsistent(save) ?? true;

    /// <summary>Cheap: the record becomes text once, at the end of the frame, and all of one frame reach the disk as one.</summary>
    public void SaveData<T>(string key, T data) => SaveService.Save(data, key);

    /// <summary>Saves this very object every minute. A model whose record can be replaced registers a call instead.</summary>
    public void RegisterSaveByTimer<T>(string key, T data)
        where T : class => SaveService.RegisterSaveByTimer(data, key, Interval);

    public void RegisterSaveStructByTimer(string key, Action data) => SaveService.RegisterStructSaveByTimer(key, Interval, data);

    public void BlockSaves() => SaveService.SetSaveState(false);

    public void UnblockSaves() => SaveService.SetSaveState(true);

    public void SaveAllData() => Each("Save", static savable => savable.SaveData());

    public void LoadAllData() => Each("Load", static savable => savable.LoadSave());

    private void Each(string deed, Action<ISavable> call)
    {
        foreach (var savable in _savebles.ToArray())
        {
            try
            {
                call(savable);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"{deed} data error => key - {savable.SaveKey}");
            }
        }
    }

    /// <summary>Every model begins anew.</summary>
    public void CustomClearSaves()
    {
        foreach (var savable in _savebles.ToArray())
            savable.ClearSaves();
    }

    /// <summary>Deletes all saves but those in folders.</summary>
    public void ClearSavesFiles()
    {
        foreach (var file in Game.Current.Data.Files("Saves"))
            SaveService.DeleteSave(Path.GetFileNameWithoutExtension(file), Path.GetExtension(file));
    }

    /// <summary>For a new game: nothing is kept until the next start.</summary>
    public void FullClearSaves()
    {
        ClearSavesFiles();
        Game.Current.Settings.Delete(FirstTutorialsDone);
        BlockSaves();
    }

    // ---- the first tutorials: while they run, nothing stays on the device

    /// <summary>The player is still learning to fly. Never again true once both tutorials were finished, in either
    /// variant, or their flight is over: that is noted for good.</summary>
    public bool CheckFirstTutorials()
    {
        if (TutorialsManager.DisableTutorial || Game.Current.Settings.GetInt(FirstTutorialsDone) != 0)
            return false;
        bool isDone =
            TutorialsManager.IsAirplaneTutorialCompleted
            || IsComplete(eTutorialType.Base, eTutorialType.BaseAlternative)
                && IsComplete(eTutorialType.ProgressingBar, eTutorialType.ProgressingBarAlternative);
        if (isDone)
            NoteFirstTutorialsDone();
        return !isDone;
    }

    /// <summary>From now on no start takes this player for a beginner, not even one that cannot read his saves.</summary>
    public void NoteFirstTutorialsDone() => Game.Current.Settings.Set(FirstTutorialsDone, 1);

    private bool IsComplete(eTutorialType type, eTutorialType alternative) =>
        TutorialsManager.IsTutorialComplete(type) || TutorialsManager.IsTutorialComplete(alternative);

    /// <summary>The last of the first tutorials ends the time without saves.</summary>
    public void CompleteTutorial(string tutorialId)
    {
        var last = TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.ProgressingBar);
        if (tutorialId != TutorialsManager.GetTutorialId(last))
            return;
        NoteFirstTutorialsDone();
        UnblockSaves();
    }
}
