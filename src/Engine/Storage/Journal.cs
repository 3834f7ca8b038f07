namespace Engine;

using Changes = Dictionary<string, byte[]?>;

/// <summary>Changes several files as one. They are first written into a single file, the journal; once that has its name
/// they count, and a program that dies while it puts them in their places leaves the rest to the next one.</summary>
internal sealed class Journal(Disk disk, string root)
{
    internal const string Name = "journal";

    /// <summary>The file that is being written, whatever it will be.</summary>
    internal const string Unfinished = "unfinished";

    private const int Deleted = -1;

    private readonly string _path = Path.Join(root, Name);
    private bool _isOnDisk;

    /// <summary>What the last program promised, and may not have kept.</summary>
    internal Changes Recover()
    {
        _isOnDisk = File.Exists(_path);
        try
        {
            return _isOnDisk ? Unpack(disk.Read(_path) ?? []) : [];
        }
        catch (Exception e)
        {
            Log.Warning($"The journal of the data folder cannot be read and is left out: {e.Message}");
            return [];
        }
    }

    /// <summary>From here on they count.</summary>
    internal void Promise(Changes changes)
    {
        Put(_path, Pack(changes));
        _isOnDisk = true;
    }

    /// <param name="changes">With all that is left of earlier ones, whose journal they replace.</param>
    /// <returns>The files that are not in their places, and why.</returns>
    internal Dictionary<string, Exception> Write(Changes changes)
    {
        if ((changes.Count > 1 || _isOnDisk) && Failure(() => Promise(changes)) is { } refusal)
            return changes.ToDictionary(change => change.Key, _ => refusal);
        var failures = new Dictionary<string, Exception>();
        foreach (var (path, content) in changes)
            if (Failure(() => Put(path, content)) is { } failure)
                failures[path] = failure;
        if (_isOnDisk && failures.Count == 0)
            _isOnDisk = Failure(() => disk.Delete(_path)) != null;
        return failures;
    }

    /// <summary>Written beside and swapped in, a file is either its old self or its new one.</summary>
    private void Put(string path, byte[]? content)
    {
        if (content == null)
        {
            disk.Delete(path);
            return;
        }
        var unfinished = Path.Join(root, Unfinished);
        disk.CreateFolder(Path.GetDirectoryName(path)!);
        disk.Write(unfinished, content);
        disk.Move(unfinished, path);
    }

    private static Exception? Failure(Action step)
    {
        try
        {
            step();
            return null;
        }
        catch (Exception e)
        {
            return e;
        }
    }

    private byte[] Pack(Changes changes)
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(changes.Count);
        foreach (var (path, content) in changes)
        {
            writer.Write(Path.GetRelativePath(root, path).Replace('\\', '/'));
            writer.Write(content?.Length ?? Deleted);
            writer.Write(content ?? []);
        }
        return bytes.ToArray();
    }

    private Changes Unpack(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        var changes = new Changes();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            var path = DataFolder.PathOf(root, reader.ReadString());
            int length = reader.ReadInt32();
            if (length > bytes.Length - reader.BaseStream.Position)
                throw new EndOfStreamException();
            var content = length == Deleted ? null : reader.ReadBytes(length);
            if (content == null || DataFolder.CanHold(root, path, File.Exists)) // older versions promised any name
                changes[path] = content;
        }
        return changes;
    }
}
