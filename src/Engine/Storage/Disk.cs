namespace Engine;

/// <summary>What the data folder does to real files, step by step; a place for tests to let it fail.</summary>
public class Disk
{
    /// <summary>Off: files outlive a killed program, but perhaps not a power cut. Far quicker, for tests and tools.</summary>
    public bool Flushes { get; init; } = true;

    /// <summary>None when there is no such file.</summary>
    public virtual byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;

    /// <summary>Returns when all of it lies on the disk.</summary>
    public virtual void Write(string path, byte[] content)
    {
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write);
        file.Write(content);
        file.Flush(Flushes);
    }

    /// <summary>Returns when the system has it.</summary>
    public virtual void Append(string path, byte[] content) => File.AppendAllBytes(path, content);

    /// <summary>The other file, if there is one, is replaced in one step.</summary>
    public virtual void Move(string from, string to) => File.Move(from, to, overwrite: true);

    public virtual void Delete(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
    }

    public virtual void CreateFolder(string path) => Directory.CreateDirectory(path);
}
