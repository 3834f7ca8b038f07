/*
 * Saves, loads and deletes game records by key, and keeps their versions and the permission to
 * save. Initialize must run first, as it sets up the cipher and the files that all else uses. Save
 * and SaveAsynchronously pass through SaveInternal, which checks the permission and hands the data
 * to Mark. SaveAll lets the subscribers of OnSaveAll do their own saving, and losing focus,
 * pausing or quitting triggers it. After ReplaceAllSaves succeeds, saves and single deletions are
 * refused, so that the new files stay as they were put there.
 */
namespace Core.SaveService;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.Utilities.Providers;
using Core.SaveService.Installer;
using Core.SaveService.Installer.Api;

/// <summary>One file for each key. All that is saved in one frame becomes text at its end, once, and reaches the disk in
/// the background as a whole or not at all. Whether saving is allowed counts at the call, and loading sees it at once.</summary>
public partial class LocalStorageSaveService : ISaveService
{
    /// <summary>
    /// Entries come from UpdateSaveVersion, which loading calls, and NextVersion raises them in
    /// place.
    /// </summary>
    private readonly Dictionary<string, SaveVersionData> _saveVersions = [];
    private bool _isSaveAllowed = true,
        _forceSave,
        _isReplaced,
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

    protected BuildVersionData CurrentBuild => _currentBuildVersionData;

    /// <summary>
    /// A forced save overrides the switch of SetSaveState, but not a replacement of all saves.
    /// </summary>
    public virtual bool IsSaveAllowed => (_isSaveAllowed || _forceSave) && !_isReplaced;

    public virtual event Action? OnSaveAll;

    // ---- life

    [PostConstruct]
    public virtual void Initialize()
    {
        LoadBuildNumberData();
        InitializeEncoderSettings();
        _files = new(Game.Current.Data);
        // The events are connected last, because losing focus saves at once and needs the build,
        // the cipher and the files.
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
        // If parsing fails, number is 0 and the service goes on with build 0.
        if (!int.TryParse(Game.Current.Resources.Get<string>("BuildPipeline/buildNumber"), out int number))
            LogService.LogDebug("Can't parse build number file from resources");
        _currentBuildVersionData = new(Game.Current.Options.Version, number);
    }

    protected virtual void InitializeEncoderSettings()
    {
        // The default settings are asked only when the first are absent. Without either, starting
        // fails here, before any save is read or written.
        var settings =
            Game.Current.Resources.Get<EncodingSetting>(SavePath.EncodingSettingsFileName)
            ?? Game.Current.Resources.Get<EncodingSetting>(SavePath.DefaultEncodingSettingsFileName)
            ?? throw new InvalidOperationException($"There are no {SavePath.EncodingSettingsFileName}: saves need their key.");
        _encoderAes = new(settings.encryptionKeys, settings.encryptionVector);
    }

    // ---- saving

    public virtual void Save<T>(T data, string key, SaveOptionsRequest? options = null) => Save(data, key, NextVersion(key), options);

    public virtual Task SaveAsynchronously<T>(T data, string key, SaveOptionsRequest? options = null) =>
        SaveAsynchronously(data, key, NextVersion(key), options);

    /// <summary>
    /// Reading Exception neither waits nor throws. It gives null while the task still runs, and
    /// marks a failed task as observed.
    /// </summary>
    public virtual void Save<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) =>
        _ = SaveInternal(data, key, options, saveVersion).Exception; // told in the log

    /// <summary>The task ends when the save lies on the disk, or with the disk's failure.</summary>
    public virtual Task SaveAsynchronously<T>(T data, string key, int saveVersion, SaveOptionsRequest? options = null) =>
        SaveInternal(data, key, options, saveVersion) is { IsCompleted: true } refused ? refused : Game.Current.Data.FrameStored();

    /// <summary>
    /// A known key at version 7 is raised to 8 and stays there, even if SaveInternal then refuses
    /// the save. An unknown key gives 0 and gets no entry here.
    /// </summary>
    private int NextVersion(string key) => _saveVersions.TryGetValue(key, out var known) ? ++known.Version : 0;

    protected virtual Task SaveInternal<T>(T data, string key, SaveOptionsRequest? options, int saveVersion)
    {
        if (!IsSaveAllowed)
        {
            LogService.LogDebug("Save isn't allowed");
            return Task.CompletedTask;
        }
        return Mark(data, key, options ?? DefaultOptions, saveVersion);
    }

    public virtual void SaveAll(bool forceSave = false)
    {
        // This looks at the switch alone, so after a replacement the subscribers are still called
        // and SaveInternal turns their saves away.
        if (!_isSaveAllowed && !forceSave)
        {
            LogService.LogDebug("Save isn't allowed");
            return;
        }
        _forceSave = forceSave;
        try
        {
            OnSaveAll?.Invoke();
        }
        finally
        {
            // Force lasts only while the subscribers run, even if one throws. A save that a
            // subscriber makes later, after an await, is no longer forced.
            _forceSave = false;
        }
    }

    /// <summary>The task ends when everything lies on the disk.</summary>
    public virtual Task SaveAllAsynchronously(bool forceSave = false)
    {
        SaveAll(forceSave);
        return Game.Current.Data.FrameStored();
    }

    public virtual void SetSaveState(bool isActive)
    {
        // The order matters: pending records are dealt with before the permission changes.
        Game.Current.Data.Hurry(); // what was saved before is written as it is now
        _isSaveAllowed = isActive;
    }

    // ---- all at once

    public virtual IReadOnlyDictionary<string, byte[]>? CopyAllSaves() => _files.ReadAll();

    public virtual bool ReplaceAllSaves(IReadOnlyDictionary<string, byte[]> saves)
    {
        try
        {
            if (!_files.ReplaceAll(saves))
                return false;
            // Nothing resets this flag, so it holds for the rest of this service's life. A failed
            // replacement leaves it unset, and saving goes on.
            return _isReplaced = true;
        }
        catch (ArgumentException e)
        {
            LogService.LogError($"These saves are not taken: {e.Message}");
            return false;
        }
    }

    // ---- the program's moments: the first sign of leaving counts

    protected virtual void OnApplicationFocus(bool hasFocus)
    {
        // Pause, lost focus and quit often come one after another. The first sets _hasFocus to
        // false and saves; the next find it unchanged and return, until focus is back.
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
        // An unknown key gives a fresh object, never null. A known one gives the live entry, whose
        // Version later saves will raise.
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
        // The extension is part of the file's name, so a save made with another one is found only
        // if it is passed here.
        var name = key + extension;
        if (!_files.Exists(name))
            LogService.LogWarning("Save file doesn't exist with key: " + key);
        else
            Delete(name);
    }

    public virtual void DeleteAllSaves()
    {
        // The list is copied first, because deleting changes what is being listed.
        foreach (var name in _files.List().ToArray())
            Delete(name);
        foreach (var folder in _files.Folders().ToArray())
            if (_files.DeleteFolder(folder))
                LogService.LogDebug($"Save directory {Spell(folder)} deleted with files.");
    }

    private void Delete(string name)
    {
        if (_isReplaced)
            return; // these are the next game's
        _files.Delete(name);
        LogService.LogDebug($"Save file {Spell(name)} deleted");
    }

    /// <summary>
    /// Only for messages in the log; _files takes the name without this path.
    /// </summary>
    private static string Spell(string name) => $"{SavePath.SavePathString}/{name}";
}
