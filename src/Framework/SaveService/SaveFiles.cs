namespace Core.SaveService;

using System.Text;

/// <summary>The files of saves. Of each there is a second copy, out of the way of everybody who goes through the folder
/// of saves; it stands in when the first is damaged. What could not be read is set aside for whoever wants to help the
/// player.</summary>
internal sealed class SaveFiles(DataFolder data)
{
    private const string Main = SavePath.Folder,
        Copies = "SaveCopies",
        Damaged = "SavesDamaged";

    private static readonly UTF8Encoding Utf8 = new(false, throwOnInvalidBytes: true);

    /// <summary>Saves that are there but could not be read: what the game has in their place must not replace them.</summary>
    private readonly HashSet<string> _unread = [];

    /// <summary>By name, so that a save with every coin makes no texts.</summary>
    private readonly Dictionary<string, (string Copy, string Main)> _keys = [];

    /// <param name="name">With its extension, and perhaps folders.</param>
    /// <param name="content">Asked for at the end of the frame.</param>
    /// <returns>Ends when the frame's saves lie on the disk, or fails with the reason.</returns>
    /// <exception cref="IOException">Nothing may be saved under this name.</exception>
    public Task Store(string name, Func<byte[]?> content) =>
        _unread.Contains(name) ? throw new IOException("It could not be read, and is left as it is.") : Change(name, content);

    private Task Change(string name, Func<byte[]?> content)
    {
        if (!_keys.TryGetValue(name, out var keys))
            _keys[name] = keys = (In(Copies, name), In(Main, name));
        data.StoreAtFrameEnd(keys.Copy, content);
        return data.StoreAtFrameEnd(keys.Main, content);
    }

    public bool Exists(string name) => data.Exists(In(Main, name));

    /// <summary>None when there is no such save, or no way to it.</summary>
    /// <param name="isUsable">Asked only when save and copy differ, to tell which of them is the good one.</param>
    /// <param name="isOwner">Its word counts: what it can use replaces the copy.</param>
    public string? Read(string name, Predicate<string> isUsable, bool isOwner)
    {
        if (!Exists(name))
            return null;
        var content = data.Read(In(Main, name));
        var copy = data.Read(In(Copies, name));
        var text = content == null ? null : ToText(content);
        if (content != null && copy != null && copy.AsSpan().SequenceEqual(content))
            return text;
        if (text != null && isUsable(text))
        {
            if (isOwner)
                Keep(Copies, name, content!);
            return text;
        }
        if (content != null)
            Keep(Damaged, name, content);
        if (copy != null && ToText(copy) is var saved && isUsable(saved))
        {
            Log.Warning($"The save {name} {(content == null ? "cannot be read" : "was damaged")}. Its copy takes its place.");
            if (content != null)
                Keep(Main, name, copy);
            return saved;
        }
        if (content == null || (copy == null && data.Exists(In(Copies, name))))
            _unread.Add(name);
        return text;
    }

    /// <summary>Its owner cannot use it and will begin anew.</summary>
    public void SetAside(string name)
    {
        if (data.Read(In(Main, name)) is { } content)
            Keep(Damaged, name, content);
    }

    public void Delete(string name)
    {
        _unread.Remove(name);
        Change(name, DataFolder.Nothing);
    }

    public bool DeleteFolder(string name) => data.Delete(In(Main, name)) && data.Delete(In(Copies, name));

    /// <summary>All saves by name, as they would be if the frame ended now; none when one of them cannot be read.</summary>
    public Dictionary<string, byte[]>? ReadAll()
    {
        var saves = new Dictionary<string, byte[]>();
        foreach (var path in data.Files(Main, below: true))
            if (data.Read(path) is { } content)
                saves[Name(path)] = content;
            else
                return null;
        return saves;
    }

    /// <summary>These and no others, or all stays as it is.</summary>
    public bool ReplaceAll(IReadOnlyDictionary<string, byte[]> saves)
    {
        var files = data.Files(Main, below: true).Concat(data.Files(Copies, below: true)).ToDictionary(path => path, byte[]? (_) => null);
        foreach (var (name, content) in saves)
            files[In(Main, name)] = files[In(Copies, name)] = content;
        return data.Exchange(files);
    }

    /// <summary>Names of the saves directly in a folder of them.</summary>
    public IEnumerable<string> List(string folder = "") => data.Files(In(Main, folder)).Select(Name);

    public IEnumerable<string> Folders() => data.Folders(Main).Select(Name);

    private static string Name(string path) => path[(Main.Length + 1)..];

    /// <summary>A failure is harmless: the save itself is there, and the disk's trouble is told with it.</summary>
    private void Keep(string folder, string name, byte[] content) =>
        data.StoreAsync(In(folder, name), content).ContinueWith(static t => t.Exception, TaskContinuationOptions.OnlyOnFaulted);

    private static string In(string folder, string name) => DataFolder.Below(folder, name);

    private static string ToText(byte[] content)
    {
        try
        {
            return Utf8.GetString(content.AsSpan().TrimStart(Encoding.UTF8.Preamble));
        }
        catch (DecoderFallbackException)
        {
            return ""; // no text at all
        }
    }
}
