namespace Core.SaveService;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.Utilities.Providers;
using Core.SaveService.Installer;
using Core.SaveService.Installer.Api;

/// <summary>One file for each key. Records become text on the main thread at once; the disk follows in the background,
/// and until then they are read from memory.</summary>
public partial class LocalStorageSaveService : ISaveService
{
    private readonly Dictionary<string, SaveVersionData> _saveVersions = [];
    private bool _isSaveAllowed = true,
        _forceSave,
        _hasFocus = true;
    private BuildVersionData _currentBuildVersionData = new(null, 0);
    private EncoderAES _encoderAes = null!;
    private SaveFiles _files = null!;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public ISavePreloader SavePreloader { get; set; }

    [Inject]
    public IEngineEventsProvider EventsProvider { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    public virtual bool IsSaveAllowed => _isSaveAllowed || _forceSave;

    public virtual event Action? OnSaveAll;

    // ---- life

    [PostConstruct]
    public virtual void Initialize()
    {
        LoadBuildNumberData();
        InitializeEncoderSettings();
        _files = new(Game.Current.Data, text => SaveJson.IsWhole(Decrypt(text)));
        EventsProvider.OnApplicationFocusEvent += OnApplicationFocus;
        EventsProvider.OnApplicationQuitEvent += OnApplicationQuit;
        EventsProvider.OnApplicationPauseEvent += OnApplicationPause;
    }

    [Deconstruct]
    public virtual void Deconstruct()
    {
        EventsProvider.OnApplicationFocusEvent -= OnApplicationFocus;
        EventsProvider.OnApplicationQuitEvent -= OnApplicationQuit;
        EventsProvider.OnApplicationPauseEvent -= OnApplicationPause;
    }

    protected virtual void LoadBuildNumberData()
    {
        if (!int.TryParse(Game.Current.Resources.Get<string>("BuildPipeline/buildNumber"), out int number))
            LogService.LogDebug("Can't parse build number file from resources");
        _currentBuildVersionData = new(Game.Current.Options.Version, number);
    }

    protected virtual void InitializeEncoderSettings()
    {
        var settings = Game.Current.Resources.Get<EncodingSetting>(SavePath.EncodingSettingsFileName)
            ?? throw new InvalidOperationException($"There are no {SavePath.EncodingSettingsFileName}: saves need their key.");
        _encoderAes = new(settings.encryptionKeys, settings.encryptionVector);
    }

    // ---- saving

    public virtual void Save<T>(T data, string key, SaveOptionsRequest? options = null) => Save(data, key, NextVersion(key), options);

    public virtual Task SaveAsynchronously<T>(T data, string key, SaveOptionsRequest? options = null) =>
        SaveAsynchronously(data, key, NextVersion(key), options);

    public virtual void Save<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) =>
        SaveInternal(data, key, options, saveVersion).ContinueWith(static t => t.Exception, TaskContinuationOptions.OnlyOnFaulted);

    /// <summary>The task ends when the save lies on the disk, or with the disk's failure.</summary>
    public virtual Task SaveAsynchronously<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) =>
        SaveInternal(data, key, options, saveVersion);

    private int NextVersion(string key) => TryGetSaveVersion(key, out var known) ? ++known.Version : 0;

    protected virtual Task SaveInternal<T>(T data, string key, SaveOptionsRequest? options, int saveVersion)
    {
        if (!IsSaveAllowed)
        {
            LogService.LogWarning("Save isn't allowed");
            return Task.CompletedTask;
        }
        options ??= new();
        var json = SaveJson.Write(
            new()
            {
                BuildVersionData = _currentBuildVersionData,
                SaveVersion = saveVersion,
                Save = data,
            },
            options.IsExplicit
        );
        SavePreloader.UpdatePreloadedSave(key, json);
        return Store(key, key + options.Extension, options.IsEncoding ? _encoderAes.Encrypt(json) : json);
    }

    private async Task Store(string key, string name, string text)
    {
        try
        {
            await _files.Store(name, text);
        }
        catch (Exception e)
        {
            LogService.LogError($"{(e is IOException ? "IO" : "Other")} save file exception for {key}: {e.Message}");
            LogService.LogDebug("Not saved: " + key);
            throw;
        }
        LogService.LogDebug("Saved: " + key);
    }

    public virtual void SaveAll(bool forceSave = false)
    {
        if (!_isSaveAllowed && !forceSave)
        {
            LogService.LogWarning("Save isn't allowed");
            return;
        }
        _forceSave = forceSave;
        try
        {
            OnSaveAll?.Invoke();
        }
        finally
        {
            _forceSave = false;
        }
    }

    /// <summary>The task ends when everything lies on the disk.</summary>
    public virtual Task SaveAllAsynchronously(bool forceSave = false)
    {
        SaveAll(forceSave);
        return Game.Current.Background.Run(Game.Current.Data.Finish);
    }

    public virtual void SetSaveState(bool isActive) => _isSaveAllowed = isActive;

    // ---- the program's moments: the first sign of leaving counts

    protected virtual void OnApplicationFocus(bool hasFocus)
    {
        if (_hasFocus == hasFocus)
            return;
        _hasFocus = hasFocus;
        if (!hasFocus)
            SaveAll();
    }

    protected virtual void OnApplicationQuit() => OnApplicationFocus(false);

    protected virtual void OnApplicationPause(bool paused) => OnApplicationFocus(!paused);

    // ---- what is known of keys

    public virtual bool TryGetSaveVersion(string key, out SaveVersionData version)
    {
        bool isKnown = _saveVersions.TryGetValue(key, out var known);
        version = known ?? new();
        return isKnown;
    }

    protected virtual bool IsSaveVersionExist(string key, SaveType saveType) =>
        _saveVersions.TryGetValue(key, out var known) && known.SaveType == saveType;

    protected virtual void UpdateSaveVersion(string key, int version, SaveType saveType)
    {
        if (!_saveVersions.TryGetValue(key, out var known))
            _saveVersions[key] = known = new();
        (known.Version, known.SaveType) = (version, saveType);
    }

    // ---- deleting

    public virtual void DeleteSave(string key, string extension = ".data")
    {
        var name = key + extension;
        if (!_files.Exists(name))
            LogService.LogWarning("Save file doesn't exist with key: " + key);
        else
            Delete(name);
    }

    public virtual void DeleteAllSaves()
    {
        foreach (var name in _files.List().ToArray())
            Delete(name);
        foreach (var folder in _files.Folders().ToArray())
            if (_files.Delete(folder))
                LogService.LogDebug($"Save directory {Spell(folder)} deleted with files.");
    }

    private void Delete(string name) => LogService.LogDebug($"Save file {Spell(name)} {(_files.Delete(name) ? "deleted" : "not deleted")}");

    private static string Spell(string name) => $"{SavePath.SavePathString}/{name}";
}
