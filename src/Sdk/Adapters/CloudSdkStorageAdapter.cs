/*
 * Reads files from the cloud suite and delivers them either to disk or as bytes. GetFileAsync and
 * GetBytesAsync both go through Read, which resolves the reference with GetStorageReference, asks
 * the suite and reports the outcome, with null bytes for a failure. The version methods answer
 * with an empty text.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Api.LogService;
using Core.Api.StorageService.Adapter;
using Platform.Reports;

/// <summary>Files from the cloud suite, for when the backend does not serve them. It knows no versions. Every handle is called once,
/// also after a failure.</summary>
public sealed class CloudSdkStorageAdapter : ICloudStorageAdapter
{
    private static readonly string[] Schemes = ["cs://", "http://", "https://"];

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public CloudSuite Suite { get; set; }

    public bool UriIsFullPath(string referenceUri) => Schemes.Any(scheme => referenceUri.StartsWith(scheme, StringComparison.Ordinal));

    /// <summary>The path within the storage; none when the text names no file.</summary>
    public string? GetStorageReference(string referenceUri)
    {
        string? path =
            !UriIsFullPath(referenceUri) ? referenceUri
            : Uri.TryCreate(referenceUri, UriKind.Absolute, out var address) ? Uri.UnescapeDataString(address.AbsolutePath)
            : null;
        return path?.Trim('/') is { Length: > 0 } file ? file : null;
    }

    public void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null) =>
        Read(
            referenceUri,
            progress,
            bytes =>
            {
                // After a failure nothing is written, yet the handle still runs, so the caller
                // must check for the file itself.
                if (bytes != null)
                    Game.Current.Data.Write(destinationFilePath, bytes);
                handle?.Invoke();
            }
        );

    /// <summary>
    /// A failure arrives as an empty array, just like an empty file.
    /// </summary>
    public void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null) =>
        Read(referenceUri, progress, bytes => handle?.Invoke(bytes ?? []));

    public void GetLastFileVersion(string referenceUri, Action<string>? handle)
    {
        LogService.LogWarning("Logic is not available in current realization");
        handle?.Invoke("");
    }

    public Task<string> GetLastFileVersionAsync(string referenceUri)
    {
        GetLastFileVersion(referenceUri, null);
        return Task.FromResult("");
    }

    private void Read(string referenceUri, Action<float>? progress, Action<byte[]?> done)
    {
        if (GetStorageReference(referenceUri) is not { } path)
        {
            LogService.LogError($"Storage Reference is null, check url is correct {referenceUri}");
            // Here the answer comes before Read returns, and without progress.
            done(null);
            return;
        }
        Suite.ReadFile(
            path,
            bytes =>
            {
                if (bytes == null)
                    Log.Error($"Link: {path} Exception: There is no such file.");
                // A progress callback that throws must not keep the caller from its answer.
                try
                {
                    // Progress is reported once, as 1, even if the file was missing.
                    progress?.Invoke(1);
                }
                finally
                {
                    done(bytes);
                }
            }
        );
    }
}
