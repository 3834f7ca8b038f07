namespace Core.CorvaneProvider;

using Core.Api.DebugConsole;
using Core.Api.StorageService.Adapter;

/// <summary>The backend's hosting: versioned files that configurations point to. Every handle is called once, also after a
/// failure: a place among the downloads depends on it.</summary>
public sealed class CorvaneCloudStorageAdapter : ICloudStorageAdapter
{
    private const string GetByFilePath = "hosting",
        GetDraftByFilePath = "config/v2/hosting/draft-content",
        GetLastVersionPath = "config/v2/hosting/last-version";

    [Inject]
    public ILogService LogService { get; set; }

    public bool UriIsFullPath(string referenceUri) => false;

    public async void GetBytesAsync(string referenceUri, Action<byte[]>? handle, Action<float>? progress = null)
    {
        WebResponse? response = null;
        try
        {
            response = await TrySendRequest(referenceUri, progress, "");
        }
        finally
        {
            handle?.Invoke(response?.BodyBytes ?? []);
        }
    }

    /// <param name="destinationFilePath">A folder of the game's data; the file lies below it under its hosted path.</param>
    public async void GetFileAsync(string referenceUri, string destinationFilePath, Action? handle, Action<float>? progress = null)
    {
        try
        {
            await TrySendRequest(referenceUri, progress, destinationFilePath);
        }
        finally
        {
            handle?.Invoke();
        }
    }

    public async void GetLastFileVersion(string referenceUri, Action<string>? handle)
    {
        string version = await GetLastFileVersionAsync(referenceUri);
        handle?.Invoke(version);
    }

    public async Task<string> GetLastFileVersionAsync(string referenceUri) =>
        CorvanePathFormatter.StaysBelow(referenceUri)
            ? (await CorvaneWebRequestBuilder.Get($"{GetLastVersionPath}/{referenceUri}")).BodyString
            : "";

    private async Task<WebResponse?> TrySendRequest(string referenceUri, Action<float>? progress, string folder)
    {
        var response = CorvanePathFormatter.StaysBelow(referenceUri)
            ? await RequestFor(referenceUri)
                .SetProgressCallback(progress)
                .SetDownloadHandler(GetPathToSaveFile(folder, referenceUri))
                .SendAsync()
            : null;
        if (response?.Result is not (WebResultType.Success or WebResultType.NotAvailable))
            LogService.LogError("Storage Reference is null, check url is correct " + referenceUri);
        return response;
    }

    private static CorvaneWebRequestBuilder RequestFor(string referenceUri) =>
        CorvanePathFormatter.IsDraft(CorvanePathFormatter.GetVersionFromPath(referenceUri))
            ? new CorvaneWebRequestBuilder()
                .SetUrl(GetDraftByFilePath)
                .SetMethod(WebMethodType.POST)
                .Accept("application/octet-stream, application/json")
                .SetJson(new { path = referenceUri })
            : new CorvaneWebRequestBuilder().SetUrl($"{GetByFilePath}/{referenceUri}");

    private static string GetPathToSaveFile(string folder, string referenceUri) =>
        string.IsNullOrEmpty(folder) ? "" : $"{folder}/{referenceUri.Split('?')[0]}";
}

/// <summary>The backend's storage: folders of files that the game itself puts there.</summary>
public static class CorvaneCloudStorageInternal
{
    private const string Listings = "application/json, text/html",
        Files = "application/octet-stream, text/html, application/json";

    public static Task<WebResponse> GetFilesAndFoldersAsync(string path) =>
        Request($"storage/get/{ValidatePath(path)}", Listings).SendAsync();

    public static Task<WebResponse> GetFileAsync(string path, string fileName) =>
        Request($"storage/get/{ValidatePath(path)}{Uri.EscapeDataString(fileName)}", Files).SendAsync();

    public static Task<WebResponse> GetContentAsync(string path, string fileName) =>
        Request($"storage/content/{ValidatePath(path)}{Uri.EscapeDataString(fileName)}", Files).SetDownloadHandler(path).SendAsync();

    public static Task<WebResponse> UploadFileAsync(string path, string fileName, FileData file) =>
        Request("storage/upload", Listings)
            .SetMethod(WebMethodType.POST)
            .SetMultipartFormData(new Dictionary<string, string> { ["path"] = ValidatePath(path), ["name"] = fileName })
            .SetMultipartFormData(file)
            .SendAsync();

    private static string ValidatePath(string path) => path.EndsWith('/') ? path : path + "/";

    private static CorvaneWebRequestBuilder Request(string path, string accepted) =>
        new CorvaneWebRequestBuilder(forOpenApi: true).SetUrl(path).Accept(accepted);
}

/// <summary>Puts a tester's log where the makers can read it.</summary>
public sealed class CorvaneIngameDebugConsoleAdapter : IDebugConsoleAdapter
{
    private const string RemoteLogsFolder = "Ingame-Debug-Console-logs";

    public async void SendLogs(string fileName, byte[] data, bool onlyFilteredLogs, Action<string>? callback)
    {
        var response = await CorvaneCloudStorageInternal.UploadFileAsync(
            RemoteLogsFolder,
            fileName,
            new("file", fileName, data, "text/plain")
        );
        callback?.Invoke(
            !response.IsSuccess ? "Send All logs failed"
            : onlyFilteredLogs ? "Sent All filtered logs"
            : "Sent All logs"
        );
    }
}
