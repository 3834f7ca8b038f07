namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.GameSaves;

/// <summary>A model with one record, which decides itself when that is loaded and registered.</summary>
public abstract class ASavedModel<T> : ISavable<T>
    where T : new()
{
    protected T _save = new();

    [Inject]
    public SavesManager SavesManager { get; set; }

    public abstract string SaveKey { get; }

    public virtual void SaveData() => SavesManager.SaveData(SaveKey, _save);

    public virtual bool LoadSave()
    {
        if (!SavesManager.LoadSave<T>(SaveKey, out var saves) || !IsConsistent(saves!))
            return false;
        _save = saves!;
        return true;
    }

    public virtual void Register() => SavesManager.Register(this);

    public virtual void SetDefaultValues() => _save = new T();

    /// <summary>Whether a loaded record can be used.</summary>
    public virtual bool IsConsistent(T saves) => true;
}
