namespace Core.CorvaneProvider;

using System.Text;
using Platform.Network;

/// <summary>Holds what a request is made of, sends it once and watches it frame by frame.</summary>
internal abstract class WebRequestExecutor
{
    private const double LongestSilence = 10;

    private readonly Dictionary<string, string> _headers = [];
    private MultipartFormDataContent? _form;

    public WebMethodType Method { get; set; }
    public string? Environment { get; set; }
    public string? Content { get; set; }
    public string? DownloadHandlerPath { get; set; }
    public int? Timeout { get; set; }
    public Action<float>? Progress { get; set; }

    protected string Url { get; set; } = "";
    protected abstract string Kind { get; }
    protected virtual string Proxy => "";

    /// <summary>Without the query, where keys and tokens stand.</summary>
    private string Shown => $"Url: <color=yellow>{Url.Split('?')[0]}</color>";

    public abstract void SetUrl(string path);

    /// <summary>Fills the response from a whole body. False: it could not be kept.</summary>
    protected abstract bool Take(byte[] body, WebResponse response);

    public void AddHeaders(Dictionary<string, string> headers)
    {
        foreach (var (name, value) in headers)
            if (!string.IsNullOrEmpty(name) && !string.IsNullOrEmpty(value))
                _headers.TryAdd(name, value);
    }

    public void AddToForm(Dictionary<string, string> fields)
    {
        foreach (var (name, value) in fields)
            (_form ??= []).Add(new StringContent(value), name);
    }

    public void AddToForm(FileData file) =>
        (_form ??= []).Add(
            new ByteArrayContent(file.BinaryData) { Headers = { ContentType = new(file.MimeType) } },
            file.FieldName,
            file.FileName
        );

    public async Task<WebResponse> SendAsync(CancellationToken cancellation)
    {
        var response = new WebResponse { Domain = Url == "" ? "" : new Uri(Url).Host };
        if (CorvaneStaticData.Settings is null or { LocalMode: true })
            response.Result = WebResultType.NotAvailable;
        else if (Url == "")
            response.Result = Fail(WebResultType.EmptyUrl, "Url is empty");
        else
            response.Result = Judge(await Exchange(Build(), cancellation), response);
        return response;
    }

    private WebRequest Build()
    {
        var headers = new Dictionary<string, string>();
        RequestHeadersSettings.AddHeaders(headers, Environment);
        foreach (var (name, value) in _headers)
            headers[name] = value;
        CookiesSettings.AddCookies(headers);
        bool hasBody = Method is WebMethodType.POST or WebMethodType.PUT;
        return new(hasBody ? $"{Method}" : "GET", Url)
        {
            Body = hasBody ? Body(headers) : null,
            Headers = headers,
            Proxy = Proxy,
        };
    }

    private byte[] Body(Dictionary<string, string> headers)
    {
        if (Content != null)
            return Encoding.UTF8.GetBytes(Content);
        if (_form == null)
        {
            Log.Warning($"{(Method == WebMethodType.PUT ? "Put" : "Post")} {Kind} web request without content. {Shown}");
            return [];
        }
        headers["Content-Type"] = $"{_form.Headers.ContentType}";
        using var bytes = new MemoryStream();
        _form.CopyTo(bytes, null, default);
        return bytes.ToArray();
    }

    /// <summary>None when the caller has given up.</summary>
    private async Task<WebAnswer?> Exchange(WebRequest request, CancellationToken cancellation)
    {
        using var over = new CancellationTokenSource();
        var end = new TaskCompletionSource<WebAnswer?>();
        using var _ = cancellation.Register(() => end.TrySetResult(null));
        var watch = Game.Current.Routines.Start(Watch(new DeviceNetwork().Send(request, over.Token), request.Transfer, end));
        try
        {
            return await end.Task;
        }
        finally
        {
            watch.Stop();
            over.Cancel();
        }
    }

    private IEnumerator<Wait> Watch(Task<WebAnswer> answer, Transfer transfer, TaskCompletionSource<WebAnswer?> end)
    {
        double limit = Time.RealNow + (Timeout ?? double.PositiveInfinity),
            heard = Time.RealNow;
        for (int pieces = 0; !answer.IsCompleted && Time.RealNow < Math.Min(limit, heard + LongestSilence); )
        {
            yield return Wait.Frame;
            if (transfer.Pieces == pieces)
                continue;
            (pieces, heard) = (transfer.Pieces, Time.RealNow);
            TellProgress(transfer.Received, end);
        }
        end.TrySetResult(answer.IsCompleted ? answer.Result : WebAnswer.None("Request timeout"));
    }

    /// <summary>A listener that fails ends the request, and whoever sent it gets the failure.</summary>
    private void TellProgress(float received, TaskCompletionSource<WebAnswer?> end)
    {
        try
        {
            Progress?.Invoke(received);
        }
        catch (Exception e)
        {
            end.TrySetException(e);
        }
    }

    private WebResultType Judge(WebAnswer? answer, WebResponse response)
    {
        if (answer == null)
            return Fail(WebResultType.Cancelled, $"{Kind} web request has been cancelled. {Shown}");
        response.StatusCode = answer.Status;
        string? error = answer.Error ?? (answer.IsWebPage ? "A web page has answered in place of the backend." : null);
        if (error != null || !Take(answer.Body, response))
            return Fail(
                WebResultType.Error,
                $"{Kind} web request failed. {Shown}\nError: <color=yellow>{error}</color>\nResponse: <color=yellow>{answer.Text[..Math.Min(answer.Text.Length, 300)]}</color>"
            );
        response.Cookie = answer.Headers.GetValueOrDefault("Set-Cookie", "");
        Log.Debug($"{Kind} web request success. {Shown}");
        return WebResultType.Success;
    }

    private static WebResultType Fail(WebResultType result, string warning)
    {
        Log.Warning(warning);
        return result;
    }
}

/// <summary>To the project's link, where the session's cookie says who asks.</summary>
internal sealed class CorvaneWebRequestExecutor : WebRequestExecutor
{
    protected override string Kind => "Corvane";

    public override void SetUrl(string path) => Url = URLOperations.TryCombineToUrl(path, out var url) ? url : "";

    protected override bool Take(byte[] body, WebResponse response)
    {
        if (!string.IsNullOrEmpty(DownloadHandlerPath))
            return Game.Current.Data.Write(DownloadHandlerPath, body);
        (response.BodyBytes, response.BodyString) = (body, Encoding.UTF8.GetString(body));
        return true;
    }
}

/// <summary>To the open API, with a signed query.</summary>
internal sealed class OpenAPIWebRequestExecutor : WebRequestExecutor
{
    private const int ProxyPort = 3128;

    protected override string Kind => "OpenAPI";
    protected override string Proxy =>
        CorvaneStaticData.Settings is { CorvaneDev: true, ProxyHost: not "" and var host } ? $"{host}:{ProxyPort}" : "";

    public override void SetUrl(string path) => Url = URLOperations.CombineToOpenApi(path);

    protected override bool Take(byte[] body, WebResponse response)
    {
        (response.BodyBytes, response.BodyString) = (body, string.IsNullOrEmpty(DownloadHandlerPath) ? Encoding.UTF8.GetString(body) : "");
        return true;
    }
}
