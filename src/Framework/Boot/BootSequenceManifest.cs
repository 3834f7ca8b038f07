namespace Core.Boot;

/// <summary>What runs while the program starts, and how far it is.</summary>
public sealed class BootSequenceManifest
{
    private PackageManifest _current = new(null);

    /// <summary>Every command in its order, without the steps that only write into the log.</summary>
    public List<Type> CommandList { get; } = [];

    public int Count => CommandList.Count;

    /// <summary>The command that runs next.</summary>
    public int Cursor { get; set; }

    /// <summary>When the last command began, in seconds since the start.</summary>
    public double LastTime { get; set; }

    public BootSequenceManifest Add(IInstaller installer)
    {
        _current = new(installer);
        return this;
    }

    public BootSequenceManifest Add(Type command)
    {
        _current.CommandList.Add(command);
        CommandList.Add(command);
        return this;
    }

    public bool TryGetCommandType(int index, out Type? type)
    {
        type = index >= 0 && index < Count ? CommandList[index] : null;
        return type != null;
    }
}

/// <summary>The commands that one installer added.</summary>
public sealed class PackageManifest(IInstaller? installer)
{
    public IInstaller? Installer { get; } = installer;
    public List<Type> CommandList { get; } = [];
}
