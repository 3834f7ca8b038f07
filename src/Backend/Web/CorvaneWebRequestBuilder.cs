namespace Core.CorvaneProvider;

/// <summary>One request to the backend: to the project's link, where paths begin with "/", or to the open API, where they
/// don't. It never throws for a failure on the way: look at the result.</summary>
public sealed class CorvaneWebRequestBuilder(bool forOpenApi = false)
{
    private readonly WebRequestExecutor _executor = forOpenApi ? new OpenAPIWebRequestExecutor() : new CorvaneWebRequestExecutor();

    public static Task<WebResponse> Get(string path, CancellationToken cancellation = default) =>
        new CorvaneWebRequestBuilder().SetUrl(path).SendAsync(cancellation);

    public CorvaneWebRequestBuilder SetUrl(string path) => With(e => e.SetUrl(path));

    public CorvaneWebRequestBuilder SetMethod(WebMethodType method) => With(e => e.Method = method);

    public CorvaneWebRequestBuilder SetEnvironment(string environment) => With(e => e.Environment = environment);

    /// <summary>The first value given for a name stays.</summary>
    public CorvaneWebRequestBuilder AddHeaders(Dictionary<string, string> headers) => With(e => e.AddHeaders(headers));

    public CorvaneWebRequestBuilder Accept(string mediaTypes) => AddHeaders(new() { ["Accept"] = mediaTypes });

    public CorvaneWebRequestBuilder SetContent(string content, string mediaType) =>
        With(e => e.Content = content).AddHeaders(new() { ["Content-Type"] = mediaType });

    public CorvaneWebRequestBuilder SetJson(object body) => SetContent(JsonConvert.SerializeObject(body), "application/json");

    public CorvaneWebRequestBuilder SetMultipartFormData(Dictionary<string, string> fields) => With(e => e.AddToForm(fields));

    public CorvaneWebRequestBuilder SetMultipartFormData(FileData file) => With(e => e.AddToForm(file));

    /// <summary>The body goes to that file of the data folder; from the open API it comes as bytes alone.</summary>
    public CorvaneWebRequestBuilder SetDownloadHandler(string path) => With(e => e.DownloadHandlerPath = path);

    public CorvaneWebRequestBuilder SetTimeout(int seconds) => With(e => e.Timeout = seconds);

    public CorvaneWebRequestBuilder SetProgressCallback(Action<float>? progress) => With(e => e.Progress = progress);

    /// <summary>Without a backend, the answer is there at once.</summary>
    public Task<WebResponse> SendAsync(CancellationToken cancellation = default) => _executor.SendAsync(cancellation);

    public async void Send(Action<WebResponse>? callback)
    {
        var response = await SendAsync();
        callback?.Invoke(response);
    }

    private CorvaneWebRequestBuilder With(Action<WebRequestExecutor> change)
    {
        change(_executor);
        return this;
    }
}
