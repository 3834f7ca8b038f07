using System.Text;

namespace Engine;

/// <summary>The private folder where everything lies that the game remembers. A key is a path below it, "Saves/Fleet.data".
/// Files are read and written as a whole, in the order asked for; a file is either its old self or its new one, never
/// half of both. What fails is logged and answered with none or false.</summary>
public sealed class DataFolder
{
    /// <summary>Ending of files that are still being written.</summary>
    private const string Unfinished = ".unfinished";

    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false);

    private readonly string _root;
    private readonly Background _background;
    private Task _writing = Task.CompletedTask; // the last of those that still wait for each other

    internal DataFolder(string root, Background background)
    {
        _root = Path.GetFullPath(root);
        _background = background;
    }

    public bool Exists(string key) => Try(key, File.Exists);

    /// <summary>None when there is no such file.</summary>
    public string? ReadText(string key) => Read(key) is { } bytes ? Utf8.GetString(bytes.AsSpan().TrimStart(Encoding.UTF8.Preamble)) : null;

    public byte[]? Read(string key) => Try(key, path => File.Exists(path) ? File.ReadAllBytes(path) : null);

    public bool Write(string key, string text) => Write(key, Utf8.GetBytes(text));

    public bool Write(string key, byte[] content) => Try(key, path => Replace(path, content));

    /// <summary>Writes while frames go on. Tells whether it worked, in a later frame.</summary>
    public Task<bool> WriteAsync(string key, string text) => WriteAsync(key, Utf8.GetBytes(text));

    /// <param name="content">Must not change any more.</param>
    public Task<bool> WriteAsync(string key, byte[] content)
    {
        var write = _writing.ContinueWith(_ => Guarded(key, path => Replace(path, content)), TaskScheduler.Default);
        _writing = write;
        return _background.Follow(write);
    }

    /// <summary>Adds to the end of a file, which others may be reading.</summary>
    public bool Append(string key, string text) => Try(key, path =>
        {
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

    private string[] List(string path, Func<string, IEnumerable<string>> find) =>
        !Directory.Exists(path)
            ? []
            : find(path)
                .Where(p => !p.EndsWith(Unfinished))
                .Select(p => Path.GetRelativePath(_root, p).Replace('\\', '/'))
                .Order(StringComparer.Ordinal)
                .ToArray();

    /// <summary>Deletes a file, or a folder with all that it holds. What is not there counts as deleted.</summary>
    public bool Delete(string key) => Try(key, path =>
        {
            if (Directory.Exists(path))
                Directory.Delete(path, recursive: true);
            else if (File.Exists(path))
                File.Delete(path);
            return true;
        });

    /// <summary>Waits until all that was asked for lies on the disk.</summary>
    public void Finish() => _writing.Wait();

    private static bool Replace(string path, byte[] content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var beside = path + Unfinished;
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        File.Move(beside, path, overwrite: true);
        return true;
    }

    private T? Try<T>(string key, Func<string, T> work)
    {
        Finish();
        return Guarded(key, work);
    }

    private T? Guarded<T>(string key, Func<string, T> work)
    {
        try
        {
            return work(PathOf(key));
        }
        catch (Exception e)
        {
            Log.Error($"Data folder, \"{key}\": {e.Message}");
            return default;
        }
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
