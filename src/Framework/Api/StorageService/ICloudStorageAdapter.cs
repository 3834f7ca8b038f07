namespace Core.Api.StorageService.Adapter;

using static Core.Api.Injection.NullObject;

/// <summary>One place where such files can lie.</summary>
public interface ICloudStorageAdapter
{
    void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null);
    void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null);
    void GetLastFileVersion(string referenceUri, Action<string>? handle);
    Task<string> GetLastFileVersionAsync(string referenceUri);
    bool UriIsFullPath(string referenceUri);
}

public sealed class NullCloudStorageAdapter : ICloudStorageAdapter
{
    public void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null)
    {
        Warn(this);
        handle?.Invoke();
    }

    public void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null)
    {
        Warn(this);
        handle?.Invoke([]);
    }

    public void GetLastFileVersion(string referenceUri, Action<string>? handle)
    {
        Warn(this);
        handle?.Invoke("");
    }

    public Task<string> GetLastFileVersionAsync(string referenceUri) => Warn(this, Task.FromResult<string>(""));

    public bool UriIsFullPath(string referenceUri) => Warn(this, false);
}
