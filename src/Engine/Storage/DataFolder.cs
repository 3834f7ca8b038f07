using System.IO.Enumeration;
using System.Text;

namespace Engine;

/// <summary>The private folder where everything lies that the game remembers. A key is a path below it, "Saves/Fleet.data".
/// Files are read and written as a whole, in the order asked for; a file is either its old self or its new one, never
/// half of both. What fails is logged and answered with none or false. For the main thread.</summary>
public sealed partial class DataFolder
{
    /// <summary>Deletes a file, as its content in <see cref="StoreAtFrameEnd"/>.</summary>
    public static readonly Func<byte[]?> Nothing = static () => null;

    /// <summary>The file that <see cref="Append"/> is about to begin.</summary>
    private const string Begun = "begun";

    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    private readonly string _root;
    private readonly Background _background;
    private readonly Disk _disk;
    private readonly Writer _writer;
    private readonly IDisposable? _lock;

    internal DataFolder(string root, Background background, Disk disk)
    {
        _root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(root));
        (_background, _disk) = (background, disk);
        _lock = FolderLock.Take(_root);
        _writer = new(new(disk, _root));
    }

    private DataFolder(DataFolder main) => (_root, _background, _disk, _writer) = (main._root, main._background, main._disk, main._writer);

    /// <summary>The same folder for one other thread, with files of its own: it knows nothing of what the frame is about to keep,
    /// which the main thread changes at any moment.</summary>
    public DataFolder ForWorker() => new(this);

    /// <summary>The disk has refused what was tried last: it is full, or cannot be written.</summary>
    public bool IsFailing => _writer.IsFailing;

    /// <summary>Also true of a file that cannot be read just now.</summary>
    public bool Exists(string key) => Try(key, IsFile);

    private bool IsFile(string path) =>
        _due.TryGetValue(path, out var due) ? due != Nothing
        : _writer.TryFind(path, out var content) ? content != null
        : File.Exists(path);

    /// <summary>None when there is no such file.</summary>
    public string? ReadText(string key) => Read(key) is { } bytes ? Utf8.GetString(bytes.AsSpan().TrimStart(Encoding.UTF8.Preamble)) : null;

    /// <summary>Does not wait for the disk: what is still to be written is answered from memory.</summary>
    public byte[]? Read(string key) =>
        Try(
            key,
            path =>
                _due.TryGetValue(path, out var due) ? due()
                : _writer.TryFind(path, out var content) ? content
                : _disk.Read(path)
        );

    public bool Write(string key, string text) => Write(key, Utf8.GetBytes(text));

    public bool Write(string key, byte[] content) =>
        Try(
            key,
            path =>
            {
                Change([Writable(path)], content).GetAwaiter().GetResult();
                return true;
            }
        );

    /// <summary>Writes while frames go on. Tells whether it worked, in a later frame.</summary>
    public Task<bool> WriteAsync(string key, string text) => WriteAsync(key, Utf8.GetBytes(text));

    /// <param name="content">Must not change any more.</param>
    public Task<bool> WriteAsync(string key, byte[] content) => Watch(key, StoreAsync(key, content));

    /// <summary>For whoever does not look into the task: a failure is logged.</summary>
    internal static async Task<bool> Watch(string key, Task stored)
    {
        try
        {
            await stored;
            return true;
        }
        catch (Exception e)
        {
            Report(key, e);
            return false;
        }
    }

    /// <summary>The same for callers who report a failure themselves: the task has it. The content is then kept, can be
    /// read, and is tried again with the next file.</summary>
    public Task StoreAsync(string key, byte[] content) => _background.Follow(Change([Writable(PathOf(key))], content));

    /// <summary>Deletes these files as one, while frames go on. The task has a failure.</summary>
    public Task DeleteAsync(params string[] keys) => _background.Follow(Change(Array.ConvertAll(keys, PathOf), null));

    /// <summary>Writes and deletes (no content) several files at once, in place of whatever this frame had for them.</summary>
    /// <returns>False: nothing has changed, and nothing will.</returns>
    public bool Exchange(IReadOnlyDictionary<string, byte[]?> files) =>
        Try(
            "",
            _ =>
            {
                var changes = files.ToDictionary(file => PathOf(file.Key), file => file.Value);
                foreach (var (path, _) in changes.Where(change => change.Value != null))
                    Writable(path, other => changes.TryGetValue(other, out var content) ? content != null : IsFile(other));
                _writer.AddNowOrNever(changes);
                foreach (var path in changes.Keys)
                    _due.Remove(path);
                return true;
            }
        );

    private Task Change(string[] paths, byte[]? content)
    {
        foreach (var path in paths)
            _due.Remove(path);
        return _writer.Add(paths.ToDictionary(path => path, _ => content));
    }

    /// <summary>Adds to the end of a file, which others may be reading; a new one appears whole. It does not queue up behind
    /// other files, which can take a second when the whole game is being saved, nor wait for a busy disk: the text outlives a
    /// killed program at once, and a power cut once the system has written it out. For one thread only.</summary>
    public bool Append(string key, string text) =>
        Try(
            key,
            path =>
            {
                if (_writer.TryFind(path, out _))
                    _writer.Finish();
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                if (File.Exists(path))
                {
                    _disk.Append(path, Utf8.GetBytes(text));
                    return true;
                }
                _disk.Delete(PathOf(Begun));
                _disk.Append(PathOf(Begun), Utf8.GetBytes(text));
                _disk.Move(PathOf(Begun), path);
                return true;
            }
        );

    /// <summary>Keys of the files in a folder, sorted.</summary>
    /// <param name="pattern">With * for any text: "*.data".</param>
    public IReadOnlyList<string> Files(string folder = "", string pattern = "*", bool below = false) =>
        Try(
            folder,
            path =>
                Sorted(
                    FilesIn(path, below)
                        .Where(file => FileSystemName.MatchesSimpleExpression(pattern, Path.GetFileName(file), ignoreCase: false))
                )
        ) ?? [];

    /// <summary>Keys of the folders in a folder, sorted.</summary>
    public IReadOnlyList<string> Folders(string folder = "") =>
        Try(
            folder,
            path =>
            {
                var coming = FilesIn(path, below: true)
                    .Select(file => Path.GetRelativePath(path, file).Split(Path.DirectorySeparatorChar))
                    .Where(steps => steps.Length > 1);
                return Sorted(
                    coming
                        .Select(steps => Path.Join(path, steps[0]))
                        .Union(Directory.Exists(path) ? Directory.EnumerateDirectories(path) : [])
                );
            }
        ) ?? [];

    /// <summary>As they will be when all that was asked for is written.</summary>
    private HashSet<string> FilesIn(string folder, bool below)
    {
        var coming = _writer
            .Waiting()
            .Select(file => (file.Key, file.Value != null))
            .Concat(_due.Select(file => (file.Key, file.Value != Nothing)));
        HashSet<string> files = Directory.Exists(folder)
            ? [.. Directory.EnumerateFiles(folder, "*", below ? SearchOption.AllDirectories : default)]
            : [];
        foreach (var (path, stays) in coming)
            if (!stays)
                files.Remove(path);
            else if (below ? IsBelow(folder, path) : Path.GetDirectoryName(path) == folder)
                files.Add(path);
        return files;
    }

    private string[] Sorted(IEnumerable<string> paths) =>
        [
            .. paths
                .Select(KeyOf)
                .Where(key => key is not (Journal.Name or Journal.Unfinished or Begun or FolderLock.Name))
                .Order(StringComparer.Ordinal),
        ];

    /// <summary>Deletes a file, or a folder with all that it holds. What is not there counts as deleted.</summary>
    public bool Delete(string key) =>
        Try(
            key,
            path =>
            {
                Change([.. FilesIn(path, below: true), path], null).GetAwaiter().GetResult();
                if (Directory.Exists(path))
                    Directory.Delete(path, recursive: true);
                return true;
            }
        );

    /// <summary>Waits until all that was asked for lies on the disk; for what is kept, the frame ends here.</summary>
    public void Finish()
    {
        EndFrame();
        _writer.Finish();
    }

    internal void Close()
    {
        Finish();
        _lock?.Dispose();
    }

    private T? Try<T>(string key, Func<string, T> work)
    {
        try
        {
            return work(PathOf(key));
        }
        catch (Exception e)
        {
            Report(key, e);
            return default;
        }
    }

    private static void Report(string key, Exception e) => Log.Error($"Data folder, \"{key}\": {e.Message}");

    /// <summary>The key of a file below a folder, for names that come from elsewhere: none leads out of that folder.</summary>
    public static string Below(string folder, string name)
    {
        var top = Path.GetFullPath("/" + folder);
        var path = Path.GetFullPath(Path.Join(top, name));
        return path == top || IsBelow(top, path)
            ? folder + path[top.Length..].Replace('\\', '/')
            : throw new ArgumentException($"\"{name}\" leads out of {folder}.");
    }

    private static bool IsBelow(string folder, string path) =>
        path.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private string KeyOf(string path) => Path.GetRelativePath(_root, path).Replace('\\', '/');

    private string PathOf(string key) => PathOf(_root, key);

    /// <summary>Keys may come from files and from other machines: none leads out of the folder.</summary>
    internal static string PathOf(string root, string key)
    {
        var path = Path.TrimEndingDirectorySeparator(Path.GetFullPath(Path.Join(root, key)));
        return path == root || IsBelow(root, path) ? path : throw new ArgumentException("This key leads out of the folder.");
    }
}
