namespace Quillmoor.Scripts.GameSaves;

/// <summary>A model with one record: loaded or new at the start, and saved every minute.</summary>
public abstract class ASavable<T> : ISavable<T>
    where T : new()
{
    [Inject]
    public SavesManager SavesManager { get; set; }

    public T SaveModel { get; set; } = new();

    public abstract string SaveKey { get; }

    public void InitializeSaves()
    {
        Register();
        if (!LoadSave())
            SetDefaultValues();
        RegisterSaveByTimer();
    }

    public virtual void SaveData() => SavesManager.SaveData(SaveKey, SaveModel);

    public virtual bool LoadSave()
    {
        if (!SavesManager.LoadSave<T>(SaveKey, out var saves) || !IsConsistent(saves!))
            return false;
        SaveModel = saves!;
        return true;
    }

    public virtual void Register() => SavesManager.Register(this);

    public virtual void SetDefaultValues() => SaveModel = new T();

    public virtual bool IsConsistent(T saves) => true;

    /// <summary>Whatever record the model has by then is saved, not the one of today.</summary>
    public void RegisterSaveByTimer() => SavesManager.RegisterSaveStructByTimer(SaveKey, SaveData);
}
