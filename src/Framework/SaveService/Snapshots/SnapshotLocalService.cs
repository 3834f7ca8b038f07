/*
 * Makes, lists, applies and deletes snapshots, each a folder directly in the data folder. These
 * deeds run through Attempt, which logs an exception and then raises OnStopLoading, so callers
 * learn the outcome from events and from SnapshotsList. Refresh fills that list over several
 * frames from the folder names alone. Using a snapshot reads all of its files, hands them to the
 * save service and then quits the game.
 */
namespace Core.SaveService.SnapshotManager;

using System.Globalization;
using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;
using Core.SaveService.Installer;

/// <summary>Named copies of all saves, in folders beside them: "Saves_BK_date_version_name". Files are written as one, so
/// that neither half a snapshot nor half a game is ever left.</summary>
public sealed class SnapshotLocalService : ISnapshotService
{
    public const string Prefix = SavePath.Folder + "_BK";
    private const string SnapshotCanvasFolder = "SnapshotResources/Snapshot/SnapshotCanvas",
        Extension = ".data";

    /// <summary>
    /// The number of the newest refresh. A routine that was started with a lower one stops after
    /// its next wait.
    /// </summary>
    private int _refreshes;

    public event Action? OnPreSnapshotCreate,
        OnPreSnapshotUse,
        OnPostSnapshotUse,
        OnPreSnapshotDelete,
        OnPreRefresh,
        OnPostRefresh,
        OnStopLoading,
        OnOpenSnapshotMenu;
    public event Action<SnapshotData>? OnPostSnapshotCreate,
        OnPostSnapshotDelete;

    [Inject]
    public ISaveService Service { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    public List<SnapshotData> SnapshotsList { get; } = [];

    private static DataFolder Data => Game.Current.Data;

    [PostConstruct]
    public void InitializeSnapshotView()
    {
        // Without a canvas there is only a warning, and the service works on without its screen.
        // The copy goes below the installer's object if the first context has one; otherwise it
        // must outlive scene changes by itself.
        if (Game.Current.Resources.Get<SceneObject>(SnapshotCanvasFolder) is not { } canvas)
            LogService.LogWarning("Can't initialize snapshot view, can't find view in resources");
        else if (Context.First?.View?.Object.GetBelow<SavePackageInstaller>() is { } package)
            canvas.Copy(package.Transform);
        else
            canvas.Copy().KeepAcrossScenes();
    }

    public bool TryOpenSnapshotMenu()
    {
        OnOpenSnapshotMenu?.Invoke();
        return true;
    }

    public bool HasSnapshotWithTheSameName(string name) =>
        SnapshotsList.Exists(snapshot => snapshot.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Lists one snapshot in each frame, and ends the refresh before it.</summary>
    public void Refresh(SourceType sourceType) => Game.Current.Routines.Start(FindSnapshotSaves(++_refreshes));

    private IEnumerator<Wait> FindSnapshotSaves(int refresh)
    {
        OnPreRefresh?.Invoke();
        SnapshotsList.Clear();
        foreach (var folder in Data.Folders().Where(folder => folder.StartsWith(Prefix, StringComparison.Ordinal)))
        {
            var snapshot = Describe(folder);
            // A snapshot created between two frames of this refresh has already been listed by its
            // creator, so its folder may turn up here a second time.
            if (SnapshotsList.Exists(known => known.Path == snapshot.Path))
                LogService.LogWarning($"Save snapshot with path \"{snapshot.Path}\" is already exist");
            else
                List(snapshot);
            yield return Wait.Frame;
            // A newer refresh has cleared the shared list and fills it itself. This one ends
            // without the closing events, which the newer one will raise.
            if (refresh != _refreshes)
                yield break;
        }
        OnPostRefresh?.Invoke();
        OnStopLoading?.Invoke();
    }

    private static SnapshotData Describe(string folder)
    {
        // The limit of three parts leaves underscores in the name alone: "Saves_BK_d_v_a_b" gives
        // date "d", version "v" and name "a_b". Two parts are date and name, with no version;
        // "Saves_BK_x" has one part and leaves all three empty.
        var (date, version, name) = folder.Replace(Prefix + "_", "").Split('_', 3) switch
        {
            [var d, var v, var n] => (d, v, n),
            [var d, var n] => (d, "", n),
            _ => ("", "", ""),
        };
        // The folder is the last part of the path, which is how Apply and Delete get it back.
        return new(name, date, version, $"{Game.Current.Options.DataFolder.Replace('\\', '/')}/{folder}", SourceType.Local, "");
    }

    private void List(SnapshotData snapshot)
    {
        SnapshotsList.Add(snapshot);
        OnPostSnapshotCreate?.Invoke(snapshot);
    }

    public void CreateNewSnapshot(string name) => Attempt("Create", () => CreateLocalSnapshot(name));

    public void UseSnapshot(string id) => Attempt("Use", () => With(id, ApplyLocalFiles));

    public void DeleteSnapshot(string id) =>
        Attempt(
            "Delete",
            () =>
            {
                // Raised before the id is looked up, so it also comes when there is no such
                // snapshot.
                OnPreSnapshotDelete?.Invoke();
                With(id, Delete);
            }
        );

    /// <summary>However it ends, the screen is told to stop waiting.</summary>
    private void Attempt(string deed, Action work)
    {
        try
        {
            work();
        }
        catch (Exception e)
        {
            LogService.LogError($"{deed} snapshot exception: {e.Message}");
        }
        OnStopLoading?.Invoke();
    }

    /// <summary>
    /// An unknown id is a warning and no exception, so Attempt ends as it does after success.
    /// </summary>
    private void With(string id, Action<SnapshotData> work)
    {
        if (SnapshotsList.Find(snapshot => snapshot.Id == id) is { } found)
            work(found);
        else
            LogService.LogWarning($"Can't find snapshot item with {id} id");
    }

    private void CreateLocalSnapshot(string name)
    {
        // A slash would put the files into a folder below the intended one, where Describe could
        // not find the name.
        if (name.AsSpan().ContainsAny('/', '\\'))
            throw new ArgumentException($"{name} is no plain name.");
        OnPreSnapshotCreate?.Invoke();
        // The date has no underscore, as Describe splits the folder's name at those.
        string date = Game.Current.Clock.LocalNow.ToString("dd.MM.yyyy-HH.mm.ss", CultureInfo.InvariantCulture),
            folder = $"{Prefix}_{date}_{Game.Current.Options.Version}_{name}";
        var saves = Service.CopyAllSaves() ?? throw new IOException("The saves cannot be read.");
        // Only files that end in ".data" are copied, the same ones that ApplyLocalFiles reads
        // back. Their keys may contain folders, which are kept below the snapshot's own.
        var files = saves
            .Where(save => save.Key.EndsWith(Extension, StringComparison.Ordinal))
            .ToDictionary(save => $"{folder}/{save.Key}", byte[]? (save) => save.Value);
        if (!Data.Exchange(files))
            throw new IOException("The copies cannot be written.");
        var snapshot = Describe(folder);
        // An exchange of no files names no folder. It is made here, or Apply would later report
        // the listed snapshot as gone.
        if (files.Count == 0)
            Directory.CreateDirectory(snapshot.Path);
        List(snapshot);
    }

    /// <summary>Plays on from whatever lies directly in such a folder, also what is no save.</summary>
    public void ChangeSaveConfigs(string sourcePath) => Attempt("Use", () => Apply(sourcePath, "*", below: false));

    private void ApplyLocalFiles(SnapshotData snapshot) => Apply(snapshot.Path, "*" + Extension, below: true);

    private void Apply(string sourcePath, string pattern, bool below)
    {
        // Only the last part of the path counts, and it must name a folder directly in the data
        // folder.
        string folder = Path.GetFileName(sourcePath);
        if (!Data.Folders().Contains(folder))
            throw new IOException($"{folder} is gone."); // or it would pass for a new game
        // Everything is read before anything is replaced, so one unreadable file ends the attempt
        // with the game's saves untouched. Keys lose the folder's name: "Saves_BK_d_v_a/x/y.data"
        // becomes "x/y.data".
        var saves = Data.Files(folder, pattern, below)
            .ToDictionary(file => file[(folder.Length + 1)..], file => Data.Read(file) ?? throw new IOException($"{file} cannot be read."));
        OnPreSnapshotUse?.Invoke();
        if (!Service.ReplaceAllSaves(saves))
            throw new IOException("The saves cannot be exchanged.");
        OnPostSnapshotUse?.Invoke();
        // Comes last, when the saves are exchanged and the listeners have been told. The mediator
        // takes the quitting as its sign of success.
        Game.Current.Quit();
    }

    private void Delete(SnapshotData snapshot)
    {
        // If the folder cannot be deleted, the snapshot stays in the list and its row on the
        // screen.
        if (!Data.Delete(Path.GetFileName(snapshot.Path)))
            return;
        SnapshotsList.Remove(snapshot);
        OnPostSnapshotDelete?.Invoke(snapshot);
    }
}
