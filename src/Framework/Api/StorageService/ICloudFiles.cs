/*
 * Contract for reading cloud files by reference, with a base class for use where there is no real
 * storage. That class warns, then calls the handler before it returns, so a caller that waits for
 * an answer goes on.
 */
namespace Core.Api.StorageService;

using static Core.Api.Injection.NullObject;

/// <summary>Reads files in the cloud. No answer means a failure: empty bytes, an empty version.</summary>
public interface ICloudFiles
{
    void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null);
    void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null);
    void GetLastFileVersion(string referenceUri, Action<string>? handle);
    Task<string> GetLastFileVersionAsync(string referenceUri);
    bool UriIsFullPath(string referenceUri);
}

public abstract class NullCloudFiles : ICloudFiles
{
    public void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null)
    {
        Warn(this);
        // Called although nothing was written to destinationFilePath, so the call alone does not
        // prove that the file is there.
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

    /// <summary>
    /// The task is already complete, so an await goes on without a pause.
    /// </summary>
    public Task<string> GetLastFileVersionAsync(string referenceUri) => Warn(this, Task.FromResult<string>(""));

    public bool UriIsFullPath(string referenceUri) => Warn(this, false);
}
