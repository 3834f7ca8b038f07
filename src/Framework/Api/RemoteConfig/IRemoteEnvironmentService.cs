/*
 * Lets testers pick the backend path that configurations are read from and keeps that choice in
 * the game's settings. A derived class fills Environments in FetchLocalEnvironments; the base
 * class looks ids up in that list and holds the current one in _current. The choice is loaded
 * lazily on first read, so the list should be fetched before CurrentLocalEnvironment is used.
 */
namespace Core.Api.RemoteConfig;

using Container;
using Core.Api.LogService;
using Core.Api.RemoteConfig.Data;

/// <summary>Which place of the backend configurations come from, as testers choose it.</summary>
public interface IRemoteEnvironmentService
{
    LocalEnvironmentData? CurrentLocalEnvironment { get; }
    void UpdateCurrentLocalEnvironment(string id);
    Task FetchLocalEnvironments();
    List<LocalEnvironmentData> GetAllLocalEnvironments();
    bool TryGetLocalEnvironmentPath(string id, out string path);
    string GetLocalEnvironmentPath(string id);
}

/// <summary>Remembers the chosen environment on the device. Whoever derives from it fetches the list.</summary>
public abstract class BaseRemoteEnvironmentService : IRemoteEnvironmentService
{
    private const string StorageName = "RemoteConfigStorageName";

    /// <summary>
    /// Starts with an empty id, which the getter of CurrentLocalEnvironment takes as "not loaded
    /// yet".
    /// </summary>
    private LocalEnvironmentData? _current = new();

    protected List<LocalEnvironmentData> Environments { get; set; } = [];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IRemoteConfig RemoteConfig { get; set; }

    public virtual LocalEnvironmentData? CurrentLocalEnvironment
    {
        get
        {
            // A null entry or an empty id triggers a load, so while the list is empty each read
            // tries again. Once an entry with an id is found, later changes to the list do not
            // replace it.
            if (string.IsNullOrEmpty(_current?.Id))
                LoadCurrentPathName();
            return _current;
        }
    }

    public abstract Task FetchLocalEnvironments();

    public virtual List<LocalEnvironmentData> GetAllLocalEnvironments() => Environments;

    public virtual void UpdateCurrentLocalEnvironment(string id)
    {
        // An empty or unknown id is logged and leaves both the current and the remembered
        // environment as they were.
        if (string.IsNullOrEmpty(id))
            LogService.LogError("Input key is empty");
        else if (Find(id) is not { } found)
            LogService.LogError($"Can't find key with [{id}] id");
        else
        {
            _current = found;
            SaveCurrentPathName();
        }
    }

    /// <summary>
    /// Assigns the path and tests it in one expression: an unknown id gives "" and false.
    /// </summary>
    public virtual bool TryGetLocalEnvironmentPath(string id, out string path) => (path = GetLocalEnvironmentPath(id)) != "";

    public virtual string GetLocalEnvironmentPath(string id) => Find(id)?.Id ?? "";

    /// <summary>The remembered one, else the settings' own, else the first. One that only stands in is not remembered.</summary>
    protected virtual void LoadCurrentPathName()
    {
        var settings = Game.Current.Settings;
        var wanted = Find(settings.GetText(StorageName, RemoteConfig.DefaultEnvPath));
        // With "x" remembered, "a" as default and a list of "b" and "a", "x" is not found and "a"
        // becomes current. It isn't saved, so "x" is chosen again if a later load finds it listed.
        // An empty list leaves null.
        _current = wanted ?? Find(RemoteConfig.DefaultEnvPath) ?? Environments.FirstOrDefault();
        if (wanted != null)
            SaveCurrentPathName();
    }

    protected virtual void SaveCurrentPathName()
    {
        if (_current != null)
            Game.Current.Settings.Set(StorageName, _current.Id);
    }

    protected static List<LocalEnvironmentData> ValidatePaths(IEnumerable<LocalEnvironmentData> environments) =>
        ValidatePaths(environments.Select(e => e.Id));

    /// <summary>
    /// Makes a new entry for each id in the given order; duplicates and empty ids are kept.
    /// </summary>
    protected static List<LocalEnvironmentData> ValidatePaths(IEnumerable<string> ids) =>
        ids.Select(id => new LocalEnvironmentData { Id = id }).ToList();

    /// <summary>
    /// Compares ids exactly, including case and slashes, and takes the first match.
    /// </summary>
    private LocalEnvironmentData? Find(string id) => Environments.Find(e => e.Id == id);
}
