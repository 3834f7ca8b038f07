/*
 * Lists, uploads and applies archives of all saves in a shared folder of the backend's storage.
 * Refresh, CreateNewSnapshot and UseSnapshot start their work through Run, which logs exceptions
 * and then raises OnStopLoading. The platform, version and name of a snapshot live only in its
 * file name: Upload joins them, CheckSnapshotData splits them and Apply joins them again to find
 * the file. Applying replaces all saves and quits the game. UseSnapshot searches SnapshotsList, so
 * a refresh must have filled it first.
 */
namespace Core.CorvaneProvider;

using System.IO.Compression;
using Core.Api.SaveService;
using Core.Api.SaveService.SnapshotManager;
using Platform.Device;
using Platform.Network;

/// <summary>Testers hand each other a game: all saves as one archive, "Linux_1.20_name.zip", in the backend's storage.</summary>
public sealed class CorvaneRemoteSnapshotService : IRemoteSnapshotService
{
    private const string RemoteSnapshotFolder = "PlayerSaves-CheatPanel",
        Extension = ".zip";

    /// <summary>
    /// The number of the latest refresh, by which an older one notices that it has been overtaken.
    /// </summary>
    private int _refreshes;

    public event Action? OnPreSnapshotCreate,
        OnPreSnapshotUse,
        OnPostSnapshotUse,
        OnPreRefresh,
        OnPostRefresh,
        OnOpenSnapshotMenu,
        OnStopLoading;
    public event Action<SnapshotData>? OnPostSnapshotCreate;

    /// <summary>Nothing is ever deleted from here.</summary>
    public event Action<SnapshotData> OnPostSnapshotDelete
    {
        add { }
        remove { }
    }

    [Inject]
    public ISaveService Service { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>
    /// The same list is emptied and refilled by a refresh, so whoever holds it sees it empty while
    /// the backend is asked.
    /// </summary>
    public List<SnapshotData> SnapshotsList { get; } = [];

    public bool TryOpenSnapshotMenu()
    {
        OnOpenSnapshotMenu?.Invoke();
        return true;
    }

    /// <summary>
    /// Listed names keep their extension, so it is added before comparing: "Boss" matches
    /// "boss.zip". Platform and version are not part of the name, so a snapshot from another
    /// platform matches too.
    /// </summary>
    public bool HasSnapshotWithTheSameName(string name) =>
        SnapshotsList.Any(snapshot => snapshot.Name.Equals(name + Extension, StringComparison.OrdinalIgnoreCase));

    public void Refresh(SourceType sourceType) => Run(FindSnapshotSaves, "Refresh");

    public void CreateNewSnapshot(string name) => Run(() => Upload(name), "Create");

    public void UseSnapshot(string id)
    {
        if (SnapshotsList.Find(snapshot => snapshot.Id == id) is { } found)
            Run(() => Apply(found), "Use");
        else
        {
            LogService.LogWarning($"Can't find snapshot item with {id} id");
            // Run is not reached on this path, so the waiting screen has to be released here.
            OnStopLoading?.Invoke();
        }
    }

    /// <summary>However it ends, the screen is told to stop waiting.</summary>
    private async void Run(Func<Task> work, string deed)
    {
        // Nobody can await an async void method, so an exception has to be caught here to be
        // logged.
        try
        {
            await work();
        }
        catch (Exception e)
        {
            LogService.LogError($"{deed} snapshot exception: {e}");
        }
        OnStopLoading?.Invoke();
    }

    private async Task FindSnapshotSaves()
    {
        // If refresh 2 starts while 1 still waits, 1 finds the counter at 2 and leaves without
        // touching the list. Otherwise both would add their files and each would be listed twice.
        int refresh = ++_refreshes;
        OnPreRefresh?.Invoke();
        SnapshotsList.Clear();
        var response = await CorvaneCloudStorageInternal.GetFilesAndFoldersAsync(RemoteSnapshotFolder);
        if (refresh != _refreshes)
            return; // a later one has taken over
        // An answer that is unreadable or no directory leaves the list empty, and the refresh
        // still ends with OnPostRefresh.
        if (CorvaneJson.TryRead<CorvaneRemoteSnapshotData>(response.BodyString) is { IsDirectory: true } listing)
            SnapshotsList.AddRange(listing.RemoteAssets.OfType<RemoteSnapshotAssetData>().Select(CheckSnapshotData));
        // Raised for the whole list after each refresh, so listeners also hear of snapshots they
        // already know.
        SnapshotsList.ForEach(snapshot => OnPostSnapshotCreate?.Invoke(snapshot));
        OnPostRefresh?.Invoke();
    }

    private static SnapshotData CheckSnapshotData(RemoteSnapshotAssetData file)
    {
        // Splits at the first two underscores only, so a name may contain more:
        // "Linux_1.20_my_game.zip" gives "Linux", "1.20" and "my_game.zip". "1.20_game.zip" has no
        // platform, and "game.zip" is all name.
        var (platform, version, name) = file.Name.Split('_', 3) switch
        {
            [var p, var v, var n] => (p, v, n),
            [var v, var n] => ("", v, n),
            _ => ("", "", file.Name),
        };
        // The version id is kept so that Apply asks for the version that was listed.
        return new(name, "", version, file.Path, SourceType.Remote, platform) { LastVersionId = file.LastVersionId };
    }

    private async Task Upload(string name)
    {
        OnPreSnapshotCreate?.Invoke();
        // CheckSnapshotData relies on this order of the parts.
        string file = $"{DeviceFacts.PlatformName}_{Game.Current.Options.Version}_{name}{Extension}";
        var archive = CompressZip(Service.CopyAllSaves() ?? throw new IOException("The saves cannot be read."));
        var response = await CorvaneCloudStorageInternal.UploadFileAsync(
            RemoteSnapshotFolder,
            file,
            new("file", file, archive, "application/zip")
        );
        // Listing anew is what brings the uploaded archive into SnapshotsList.
        if (response.IsSuccess)
            await FindSnapshotSaves();
        else
            LogService.LogWarning("Can't create remote snapshot");
    }

    /// <summary>All is unpacked in memory first, then exchanged as one: after any failure the old game goes on.</summary>
    private async Task Apply(SnapshotData snapshot)
    {
        // Undoes the split of CheckSnapshotData. Empty parts are left out, so that "game.zip" does
        // not come back as "__game.zip".
        string file = string.Join('_', new[] { snapshot.AppPlatform, snapshot.AppVersion, snapshot.Name }.Where(part => part != ""));
        // The name comes from the listing and becomes part of a path, so separators are refused
        // before anything is requested.
        if (file.AsSpan().ContainsAny('/', '\\') || !CorvanePathFormatter.StaysBelow(file))
            throw new InvalidDataException($"{file} is no plain name of a file.");
        var response = await CorvaneCloudStorageInternal.GetContentAsync(
            RemoteSnapshotFolder,
            CorvanePathFormatter.CombinePathWithVersion(file, snapshot.LastVersionId)
        );
        // Download and unpacking come before OnPreSnapshotUse, so listeners are not told of a
        // snapshot that turns out to be unusable.
        var saves = UnzipFile(response.IsSuccess ? response.BodyBytes : throw new IOException($"{file} has not come."));
        OnPreSnapshotUse?.Invoke();
        if (!Service.ReplaceAllSaves(saves))
            throw new IOException("The saves cannot be exchanged.");
        // The last chance for listeners to act, as the game quits right after.
        OnPostSnapshotUse?.Invoke();
        Game.Current.Quit();
    }

    /// <summary>
    /// Used for packing and unpacking alike, so other files neither enter an archive nor come out
    /// of one. Upper and lower case matter.
    /// </summary>
    private static bool IsSave(string name) => name.EndsWith(".data", StringComparison.Ordinal);

    private static byte[] CompressZip(IReadOnlyDictionary<string, byte[]> saves)
    {
        using var bytes = new MemoryStream();
        // The archive writes its directory of entries only when it is disposed, so this block must
        // end before ToArray; leaveOpen keeps the stream usable until then.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, content) in saves.Where(save => IsSave(save.Key)))
            {
                // The leading slash is required by NameOf when unpacking. The entry is closed at
                // the end of each round, since an archive being created allows only one open entry
                // at a time.
                using var entry = archive.CreateEntry("/" + name).Open();
                entry.Write(content);
            }
        return bytes.ToArray();
    }

    private static Dictionary<string, byte[]> UnzipFile(byte[] bytes)
    {
        using var archive = new ZipArchive(new MemoryStream(bytes));
        var saves = archive.Entries.Where(entry => IsSave(entry.Name)).ToArray();
        if (saves.Length == 0)
            throw new InvalidDataException("It holds no save, and would pass for a new game.");
        // Adds up the unpacked sizes stated in the archive, before any content is read into
        // memory.
        if (saves.Sum(save => save.Length) > Transfer.Largest)
            throw new InvalidDataException("Unpacked, these saves are too large.");
        // Names are compared without regard to case, so an archive with both "A.data" and "a.data"
        // makes ToDictionary throw and is refused as a whole.
        return saves.ToDictionary(NameOf, ContentOf, StringComparer.OrdinalIgnoreCase); // as some disks tell names apart

        // Takes off the slash that CompressZip puts in front: "/slot/1.data" becomes
        // "slot/1.data". A name without it, or one that StaysBelow rejects, ends the whole
        // unpacking rather than being skipped.
        static string NameOf(ZipArchiveEntry entry) =>
            entry.FullName.Replace('\\', '/') is ['/', .. var name] && CorvanePathFormatter.StaysBelow(name)
                ? name
                : throw new InvalidDataException($"{entry.FullName} leads out of the saves.");

        static byte[] ContentOf(ZipArchiveEntry entry)
        {
            using var packed = entry.Open();
            using var content = new MemoryStream();
            packed.CopyTo(content);
            return content.ToArray();
        }
    }

    private sealed class CorvaneRemoteSnapshotData
    {
        [JsonProperty("directory")]
        public bool IsDirectory;

        [JsonProperty("assets")]
        public List<RemoteSnapshotAssetData> RemoteAssets = [];
    }

    private sealed class RemoteSnapshotAssetData
    {
        public string LastVersionId = "";
        public string Path = "";
        public string Name = "";
    }
}
