namespace Core.Api.LiteAddressablesService.Data;

/// <summary>Where a remote asset lies.</summary>
public sealed class LAPathData
{
    public string? Path { get; private set; }
    public int Version { get; private set; }

    /// <summary>A path that carries its version.</summary>
    public string? PathWithVersion { get; private set; }

    /// <summary>With its dot.</summary>
    public string? Extension { get; private set; }
    public string? ObjectName { get; private set; }

    public LAPathData(string path, int version) => Set(path, version);

    public LAPathData(string pathWithVersion) => PathWithVersion = pathWithVersion;

    public void SetData(string path, int version)
    {
        Log.Info("LAPathData. Used SetData");
        Set(path, version);
    }

    public void SetData(string pathWithVersion)
    {
        Log.Info("LAPathData. Used SetData");
        PathWithVersion = pathWithVersion;
    }

    private void Set(string path, int version)
    {
        (Path, Version) = (path, version);
        Extension = System.IO.Path.GetExtension(path) is { Length: > 0 } extension ? extension : null;
        ObjectName = string.IsNullOrEmpty(path) ? null : System.IO.Path.GetFileNameWithoutExtension(path);
    }
}
