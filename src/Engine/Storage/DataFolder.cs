using System.Text;

namespace Engine;

/// <summary>The private folder where everything lies that the game remembers. A key is a path below it, "Saves/Fleet.data".
/// Files are read and written as a whole, in the order asked for; a file is either its old self or its new one, never
/// half of both. What fails is logged and answered with none or false.</summary>
public sealed class DataFolder
{
    /// <summary>The file that is being written, whatever it will be.</summary>
    private const string Unfinished = "unfinished";

    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    private readonly string _root;
    private readonly Background _background;
    private readonly Disk _disk;
    private readonly Writer _writer;

    internal DataFolder(string root, Background background, Disk disk)
    {
        _root = Path.GetFullPath(root);
        (_background, _disk) = (background, disk);
        _writer = new(disk, Path.Join(_root, Unfinished));
    }

    public bool Exists(string key) => Try(key, path => _writer.Find(path) != null || File.Exists(path));

    /// <summary>None when there is no such file.</summary>
    public string? ReadText(string key) => Read(key) is { } bytes ? Utf8.GetString(bytes.AsSpan().TrimStart(Encoding.UTF8.Preamble)) : null;

    /// <summary>Does not wait for the disk: what is still to be written is answered from memory.</summary>
    public byte[]? Read(string key) => Try(key, path => _writer.Find(path) ?? _disk.Read(path));

    public bool Write(string key, string text) => Write(key, Utf8.GetBytes(text));

    public bool Write(string key, byte[] content) => Try(key, path =>
        {
            _writer.Add(path, content).GetAwaiter().GetResult();
            return true;
        });

    /// <summary>Writes while frames go on. Tells whether it worked, in a later frame.</summary>
    public Task<bool> WriteAsync(string key, string text) => WriteAsync(key, Utf8.GetBytes(text));

    /// <param name="content">Must not change any more.</param>
    public async Task<bool> WriteAsync(string key, byte[] content)
    {
        try
        {
            await StoreAsync(key, content);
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
    public Task StoreAsync(string key, byte[] content) => _background.Follow(_writer.Add(PathOf(key), content));

    /// <summary>Adds to the end of a file, which others may be reading.</summary>
    public bool Append(string key, string text) => Try(key, path =>
        {
            if (_writer.Find(path) != null)
                Finish();
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            using var file = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.Read);
            file.Write(Utf8.GetBytes(text));
            file.Flush(flushToDisk: true);
            return true;
        });

    /// <summary>Keys of the files in a folder, sorted.</summary>
    /// <param name="pattern">With * for any text: "*.data".</param>
    public IReadOnlyList<string> Files(string folder = "", string pattern = "*", bool below = false) =>
        Try(folder, path => List(path, p => Directory.EnumerateFiles(p, pattern, below ? SearchOption.AllDirectories : default))) ?? [];

    /// <summary>Keys of the folders in a folder, sorted.</summary>
    public IReadOnlyList<string> Folders(string folder = "") => Try(folder, path => List(path, Directory.EnumerateDirectories)) ?? [];

    private string[] List(string path, Func<string, IEnumerable<string>> find)
    {
        Finish();
        return !Directory.Exists(path)
            ? []
            : find(path)
                .Select(p => Path.GetRelativePath(_root, p).Replace('\\', '/'))
                .Where(p => p != Unfinished)
                .Order(StringComparer.Ordinal)
                .ToArray();
    }

    /// <summary>Deletes a file, or a folder with all that it holds. What is not there counts as deleted.</summary>
    public bool Delete(string key) => Try(key, path =>
        {
            _writer.Drop(path);
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
            else if (File.Exists(path))
                File.Delete(path);
            return true;
        });

    /// <summary>Waits until all that was asked for lies on the disk.</summary>
    public void Finish() => _writer.Finish();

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
        return path == top || path.StartsWith(top + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? folder + path[top.Length..].Replace('\\', '/')
            : throw new ArgumentException($"\"{name}\" leads out of {folder}.");
    }

    /// <summary>Keys may come from files and from other machines: none leads out of the folder.</summary>
    private string PathOf(string key)
    {
        var path = Path.GetFullPath(Path.Join(_root, key));
        return path == _root || path.StartsWith(_root + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? path
            : throw new ArgumentException("This key leads out of the folder.");
    }
}
