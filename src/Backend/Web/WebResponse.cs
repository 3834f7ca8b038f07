namespace Core.CorvaneProvider;

public enum WebMethodType
{
    GET = 0,
    POST = 1,
    PUT = 3,
}

public enum WebResultType
{
    Success,
    Error,
    Cancelled,

    /// <summary>There is no backend: nothing was sent.</summary>
    NotAvailable,
    EmptyUrl,
}

/// <summary>Body and cookie are only there after a success.</summary>
public sealed class WebResponse
{
    public string BodyString = "";
    public byte[] BodyBytes = [];
    public string Cookie = "";
    public string Domain = "";
    public WebResultType Result;

    /// <summary>The server's status; 0 when no whole answer came.</summary>
    public int StatusCode;

    public bool IsSuccess => Result == WebResultType.Success;
}

/// <summary>One file of a form.</summary>
public readonly record struct FileData(string FieldName, string FileName, byte[] BinaryData, string MimeType);

/// <summary>Joins the backend's links with paths.</summary>
public static class URLOperations
{
    public static bool TryCombineToUrl(string path, out string url) => TryCombineToUrl(CorvaneStaticData.ProjectLink, path, out url);

    /// <summary>A path that begins with "/" replaces that of the base.</summary>
    public static bool TryCombineToUrl(string baseUrl, string path, out string url)
    {
        url = "";
        if (!CorvaneStaticData.IsSettingsAvailable)
            return false;
        if (string.IsNullOrEmpty(baseUrl) || string.IsNullOrEmpty(path))
            Log.Error("Uri is empty");
        else if (!Uri.TryCreate(baseUrl, UriKind.Absolute, out var root) || !Uri.TryCreate(root, path, out var whole))
            Log.Warning($"Can't create uri with that uri: {baseUrl}, {path}");
        else if (whole.Scheme is not ("http" or "https"))
            Log.Warning($"Url result: {whole} doesn't correspond to HTTP/HTTPS scheme");
        else
            url = whole.AbsoluteUri;
        return url != "";
    }

    public static string CombineToOpenApi(string path) =>
        TryCombineToUrl(CorvaneStaticData.OpenApiLink, path, out var url) ? $"{url}?{CorvaneStaticData.WebAuthKey}" : "";
}
