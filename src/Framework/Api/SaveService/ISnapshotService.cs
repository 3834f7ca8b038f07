/*
 * Describes named copies of all saves and the operations on them, local or remote. ISnapshots
 * holds what both sides share, including the events that announce each stage; ISnapshotService
 * adds deletion, while IRemoteSnapshotService adds nothing and serves as a separate type to ask
 * for. The null classes share NullSnapshots, which keeps an empty list, drops event handlers and
 * passes each method call to Warn.
 */
namespace Core.Api.SaveService.SnapshotManager;

using Newtonsoft.Json;
using static Core.Api.Injection.NullObject;

/// <summary>
/// Local is the zero value, so JSON that names no source type reads back as Local.
/// </summary>
public enum SourceType
{
    Local,
    Remote,
}

/// <summary>A named copy of all saves.</summary>
public sealed class SnapshotData(string name, string dateText, string appVersion, string path, SourceType sourceType, string appPlatform)
{
    /// <summary>
    /// Each new object gets its own id. When Json.NET reads a stored snapshot, it runs the
    /// constructor first and then overwrites this with the stored Id, so the identity survives a
    /// round trip.
    /// </summary>
    public string Id = Ids.New().ToString();

    [JsonProperty("name")]
    public string Name = name;

    public string DateText = dateText;
    public string AppVersion = appVersion;
    public string AppPlatform = appPlatform;

    [JsonProperty("path")]
    public string Path = path;

    public SourceType SourceType = sourceType;

    /// <summary>
    /// Not a constructor parameter: it stays null until JSON or other code sets it.
    /// </summary>
    [JsonProperty("lastVersionId")]
    public string? LastVersionId;
}

/// <summary>What the service and its way to the backend have in common.</summary>
public interface ISnapshots
{
    List<SnapshotData> SnapshotsList { get; }
    /// <summary>
    /// Events come in pairs around an operation. Those after creation and deletion carry the
    /// snapshot; the others are bare signals, so their handlers must look up what they need.
    /// </summary>
    event Action OnPreSnapshotCreate;
    event Action<SnapshotData> OnPostSnapshotCreate;
    event Action OnPreSnapshotUse;
    event Action OnPostSnapshotUse;
    event Action<SnapshotData> OnPostSnapshotDelete;
    event Action OnPostRefresh;
    event Action OnPreRefresh;
    event Action OnOpenSnapshotMenu;
    event Action OnStopLoading;
    bool TryOpenSnapshotMenu();
    void Refresh(SourceType sourceType);
    void CreateNewSnapshot(string name);

    /// <summary>The copies take the place of the present saves.</summary>
    void UseSnapshot(string id);
    /// <summary>
    /// Lets a caller check a name before CreateNewSnapshot; snapshots are used and deleted by id,
    /// not by name.
    /// </summary>
    bool HasSnapshotWithTheSameName(string name);
}

/// <summary>Keeps copies of the saves, for testers.</summary>
public interface ISnapshotService : ISnapshots
{
    event Action OnPreSnapshotDelete;
    void DeleteSnapshot(string id);
}

public interface IRemoteSnapshotService : ISnapshots;

public abstract class NullSnapshots : ISnapshots
{
    /// <summary>
    /// One list per instance, made once; the null object adds nothing to it, so reading it is valid
    /// and finds no snapshots.
    /// </summary>
    public List<SnapshotData> SnapshotsList { get; } = [];

    /// <summary>
    /// The empty accessors satisfy the interface without storing the handler: subscribing is
    /// harmless, the handler is not called, and no reference keeps the subscriber alive. The other
    /// events here work the same way.
    /// </summary>
    public event Action OnPreSnapshotCreate
    {
        add { }
        remove { }
    }

    public event Action<SnapshotData> OnPostSnapshotCreate
    {
        add { }
        remove { }
    }

    public event Action OnPreSnapshotUse
    {
        add { }
        remove { }
    }

    public event Action OnPostSnapshotUse
    {
        add { }
        remove { }
    }

    public event Action<SnapshotData> OnPostSnapshotDelete
    {
        add { }
        remove { }
    }

    public event Action OnPostRefresh
    {
        add { }
        remove { }
    }

    public event Action OnPreRefresh
    {
        add { }
        remove { }
    }

    public event Action OnOpenSnapshotMenu
    {
        add { }
        remove { }
    }

    public event Action OnStopLoading
    {
        add { }
        remove { }
    }

    /// <summary>
    /// False tells the caller that no menu was opened.
    /// </summary>
    public bool TryOpenSnapshotMenu() => Warn(this, false);

    public void Refresh(SourceType sourceType) => Warn(this);

    public void CreateNewSnapshot(string name) => Warn(this);

    public void UseSnapshot(string id) => Warn(this);

    public bool HasSnapshotWithTheSameName(string name) => Warn(this, false);

    public void FindSnapshotSaves() => Warn(this);

    public void FindRemoteSnapshotSaves() => Warn(this);

    public void CreateNewSnapshot(string name, SourceType sourceType) => Warn(this);
}

public sealed class NullSnapshotService : NullSnapshots, ISnapshotService
{
    public event Action OnPreSnapshotDelete
    {
        add { }
        remove { }
    }

    public void DeleteSnapshot(string id) => Warn(this);
}

public sealed class NullShapshotRemoteService : NullSnapshots, IRemoteSnapshotService;
