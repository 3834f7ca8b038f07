namespace Core.Api.SaveService;

using static Core.Api.Injection.NullObject;

/// <summary>Keeps records under text keys.</summary>
public interface ISaveService
{
    bool IsSaveAllowed { get; }

    /// <summary>Everything that can be saved saves itself now.</summary>
    event Action OnSaveAll;

    /// <summary>Keeps the record as it is at the end of this frame, together with all the others of that frame. The save's
    /// version is the key's known one plus one.</summary>
    void Save<T>(T data, string key, SaveOptionsRequest? options = null);
    Task SaveAsynchronously<T>(T data, string key, SaveOptionsRequest? options = null);
    void Save<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null);
    Task SaveAsynchronously<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null);

    /// <param name="forceSave">Also while saving is blocked.</param>
    void SaveAll(bool forceSave = false);
    Task SaveAllAsynchronously(bool forceSave = false);
    bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null);
    Task<(bool Found, T? Save)> TryToLoadSaveAsynchronously<T>(string key, SaveOptionsRequest? options = null);
    bool TryToLoad<T>(string key, out T? save, out LocalSaveVersionData versionCompared, SaveOptionsRequest? options = null);
    Task<(bool Found, T? Save, LocalSaveVersionData VersionCompared)> TryToLoadSaveAndVersionAsynchronously<T>(
        string key,
        SaveOptionsRequest? options = null
    );

    /// <summary>Every save in a folder.</summary>
    IEnumerable<T> LoadAll<T>(string folderPath, bool isExplicit = false);
    Task<IEnumerable<T>> LoadAllAsynchronously<T>(string folderPath, bool isExplicit = false);

    /// <summary>The save with all that is written around it, as JSON.</summary>
    bool TryReadJson(string key, out string json, SaveOptionsRequest? options = null);
    void DeleteSave(string key, string extension = ".data");
    void DeleteAllSaves();

    /// <summary>The files of all saves by their names, with what this frame has saved; none when one cannot be read.</summary>
    IReadOnlyDictionary<string, byte[]>? CopyAllSaves();

    /// <summary>Puts such files in the place of all saves, as one. The running game saves nothing more afterwards, whoever
    /// allows it: it must start afresh.</summary>
    /// <returns>False: nothing has changed, and the game goes on saving.</returns>
    bool ReplaceAllSaves(IReadOnlyDictionary<string, byte[]> saves);

    bool TryGetSaveVersion(string key, out SaveVersionData version);

    /// <summary>Allows or blocks saving.</summary>
    void SetSaveState(bool isActive);

    /// <summary>Saves the live object every few seconds of real time. A key can be registered once.</summary>
    void RegisterSaveByTimer(object data, string key, float interval, SaveOptionsRequest? options = null);

    /// <summary>For records copied by value: the callback saves them.</summary>
    void RegisterStructSaveByTimer(string key, float interval, Action callback);
    void UnregisterSavesByTimer();
}

public sealed class NullSaveService : ISaveService
{
    public bool IsSaveAllowed => false;

    public event Action OnSaveAll
    {
        add { }
        remove { }
    }

    public void Save<T>(T data, string key, SaveOptionsRequest? options = null) => Warn(this);

    public Task SaveAsynchronously<T>(T data, string key, SaveOptionsRequest? options = null) => Warn(this, Task.CompletedTask);

    public void Save<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) => Warn(this);

    public Task SaveAsynchronously<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) =>
        Warn(this, Task.CompletedTask);

    public void SaveAll(bool forceSave = false) => Warn(this);

    public Task SaveAllAsynchronously(bool forceSave = false) => Warn(this, Task.CompletedTask);

    public bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null)
    {
        save = default;
        return Warn(this, false);
    }

    public Task<(bool Found, T? Save)> TryToLoadSaveAsynchronously<T>(string key, SaveOptionsRequest? options = null) =>
        Warn(this, Task.FromResult<(bool Found, T? Save)>(default));

    public bool TryToLoad<T>(string key, out T? save, out LocalSaveVersionData versionCompared, SaveOptionsRequest? options = null)
    {
        save = default;
        versionCompared = default;
        return Warn(this, false);
    }

    public Task<(bool Found, T? Save, LocalSaveVersionData VersionCompared)> TryToLoadSaveAndVersionAsynchronously<T>(
        string key,
        SaveOptionsRequest? options = null
    ) => Warn(this, Task.FromResult<(bool Found, T? Save, LocalSaveVersionData VersionCompared)>(default));

    public IEnumerable<T> LoadAll<T>(string folderPath, bool isExplicit = false) => Warn(this, Enumerable.Empty<T>());

    public Task<IEnumerable<T>> LoadAllAsynchronously<T>(string folderPath, bool isExplicit = false) =>
        Warn(this, Task.FromResult(Enumerable.Empty<T>()));

    public bool TryReadJson(string key, out string json, SaveOptionsRequest? options = null)
    {
        json = "";
        return Warn(this, false);
    }

    public void DeleteSave(string key, string extension = ".data") => Warn(this);

    public void DeleteAllSaves() => Warn(this);

    public IReadOnlyDictionary<string, byte[]>? CopyAllSaves() => Warn<IReadOnlyDictionary<string, byte[]>?>(this, null);

    public bool ReplaceAllSaves(IReadOnlyDictionary<string, byte[]> saves) => Warn(this, false);

    public bool TryGetSaveVersion(string key, out SaveVersionData version)
    {
        Warn(this);
        version = new();
        return false;
    }

    public void SetSaveState(bool isActive) => Warn(this);

    public void RegisterSaveByTimer(object data, string key, float interval, SaveOptionsRequest? options = null) => Warn(this);

    public void RegisterStructSaveByTimer(string key, float interval, Action callback) => Warn(this);

    public void UnregisterSavesByTimer() => Warn(this);
}
