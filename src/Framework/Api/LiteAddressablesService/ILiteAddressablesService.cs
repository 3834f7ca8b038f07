namespace Core.Api.LiteAddressablesService;

using Core.Api.LiteAddressablesService.Data;
using static Core.Api.Injection.NullObject;

public interface ILAFile
{
    string Path { get; }
    string Name { get; }
    string Extension { get; }
}

/// <summary>A loaded asset.</summary>
public interface ILAResultData
{
    string RootPath { get; }
    string OriginalName { get; }
    string Extension { get; }
    int Version { get; }
    IReadOnlyList<ILAFile> Files { get; }
}

/// <summary>Loads single files from afar.</summary>
public interface ILiteAddressablesService
{
    void GetObjectLastVersion(string path, Action<int>? callback);
    void LoadObjectAsync(LAPathData path, Action<ILAResultData?>? callback, Action<float>? progress = null);
    void LoadObjectAsync(string path, Action<ILAResultData?>? callback, Action<float>? progress = null);
    bool IsObjectCached(string path);
    void PreloadObjects(LAPathData[] paths, Action<bool>? finished);
    bool RemoveObjectFromCache(string path);
    void RemoveAllFromCache();
}

public sealed class NullLiteAddressables : ILiteAddressablesService
{
    public void GetObjectLastVersion(string path, Action<int>? callback)
    {
        Warn(this);
        callback?.Invoke(-1);
    }

    public void LoadObjectAsync(LAPathData path, Action<ILAResultData?>? callback, Action<float>? progress = null)
    {
        Warn(this);
        callback?.Invoke(null);
    }

    public void LoadObjectAsync(string path, Action<ILAResultData?>? callback, Action<float>? progress = null)
    {
        Warn(this);
        callback?.Invoke(null);
    }

    public bool IsObjectCached(string path) => Warn(this, false);

    public void PreloadObjects(LAPathData[] paths, Action<bool>? finished)
    {
        Warn(this);
        finished?.Invoke(false);
    }

    public bool RemoveObjectFromCache(string path) => Warn(this, false);

    public void RemoveAllFromCache() => Warn(this);
}
