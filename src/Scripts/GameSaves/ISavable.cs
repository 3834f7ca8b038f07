namespace Quillmoor.Scripts.GameSaves;

/// <summary>A model that owns one saved record.</summary>
public interface ISavable
{
    string SaveKey { get; }

    void SaveData();

    /// <summary>False when there is no record that can be used.</summary>
    bool LoadSave();

    /// <summary>Begins anew, on the disk as well.</summary>
    void ClearSaves()
    {
        SetDefaultValues();
        SaveData();
    }

    void Register();

    void SetDefaultValues();
}

public interface ISavable<T> : ISavable
{
    /// <summary>Whether a loaded record can be used.</summary>
    bool IsConsistent(T saves);
}
