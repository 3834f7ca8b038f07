/*
 * Sends a batch of events to the hub over HTTP and repeats the post while the retry policy grants
 * another wait. SendMessages stamps and serializes the events, Attempt posts them, and a failure
 * passes through Translate to Retry, which starts the next Attempt after a timer or ends the
 * sequence with the error. The address and headers are shared state, replaced when the endpoint
 * fetcher gives a new endpoint. The policy counts failures under the batch id, so two batches
 * under way at once need different ids.
 */
namespace Framework.DataPlatform.EventHub;

using System.Text;

public interface IEventHubClient
{
    IReactiveValue<bool> Available { get; }

    /// <summary>Brings <see cref="Available"/> up to date with the clock.</summary>
    void CheckAvailable();

    /// <summary>Gives the hub's answer once it has taken the batch, or the last error.</summary>
    IObservable<string> SendMessages(string batchId, IReadOnlyCollection<EventDto> events);
}

/// <summary>Posts one batch to the hub, and again for as long as the policy allows.</summary>
public sealed class EventHubClient : IEventHubClient, IDisposable
{
    private const string KSendMessagePath = "messages";
    private const string KSendMessageQueryParameters = "?timeout=60&api-version=2014-01";
    private static readonly TimeSpan DefaultOperationTimeout = TimeSpan.FromSeconds(60);

    private readonly IEndpointFetcher _endpointFetcher;
    private readonly IDataPlatformConnectivityProvider _network;
    private readonly IRetryPolicy _retryPolicy;
    private readonly ReactiveValue<bool> _available = new(false);
    private readonly CompositeDisposable _disposer;
    /// <summary>
    /// Null until an endpoint arrives and again when it is withdrawn. Each attempt reads this and
    /// the headers afresh, so a retry uses the newest endpoint.
    /// </summary>
    private string? _hubUrl;
    private Dictionary<string, string> _headers = [];

    public EventHubClient(
        IEndpointFetcher endpointFetcher,
        IDataPlatformConnectivityProvider connectivityProvider,
        IRetryPolicy retryPolicy
    )
    {
        (_endpointFetcher, _network, _retryPolicy) = (endpointFetcher, connectivityProvider, retryPolicy);
        _disposer =
        [
            endpointFetcher.Endpoint.Subscribe(UpdateEndpoint),
            _available.FollowBoth(endpointFetcher.IsEndpointValid, connectivityProvider.ClientIsOnline),
        ];
    }

    public IReactiveValue<bool> Available => _available;

    public void CheckAvailable() => _endpointFetcher.CheckValidity();

    private void UpdateEndpoint(EndpointModel? endpoint)
    {
        _hubUrl = endpoint?.Url;
        _headers =
            endpoint == null
                ? []
                : new()
                {
                    ["Authorization"] = endpoint.Authorization ?? "",
                    ["Content-Type"] = "application/vnd.microsoft.servicebus.json",
                };
    }

    public IObservable<string> SendMessages(string batchId, IReadOnlyCollection<EventDto> events)
    {
        // The stamp must come before the batch is built, because building it serializes the events
        // and later changes to them would not be posted. Retries therefore carry the time set
        // here.
        foreach (var sent in events)
            sent.SentEventTimeUtc = _network.MainThreadScheduler.Now.UtcDateTime;
        // Finally runs on success, on error and on unsubscription, so the count does not outlive
        // the batch.
        return Attempt(batchId, new(events)).Finally(() => _retryPolicy.ResetRetryCount(batchId));
    }

    private IObservable<string> Attempt(string batchId, EventRecordBatch batch)
    {
        // The time starts anew with each attempt: one that fails after 10 seconds has 50 left, and
        // one that took the full 60 has none.
        var time = new TimeoutHelper(DefaultOperationTimeout, _network.MainThreadScheduler);
        // Catch stands after Select, so a refused web page goes to Retry just like a failed
        // request.
        return _network
            .ObservableWWW.Post(
                $"{_hubUrl}/{KSendMessagePath}{KSendMessageQueryParameters}",
                batch.SerializedPayload,
                _headers,
                DefaultOperationTimeout
            )
            .Select(RefuseWebPage)
            .Catch((Exception error) => Retry(batchId, batch, Translate(error), time.RemainingTime()));
    }

    /// <summary>The network of a hotel answers every request with its own page, and calls that a success.</summary>
    private static string RefuseWebPage(string answer) =>
        answer.AsSpan().TrimStart().StartsWith('<')
            ? throw new InvalidDataException("A web page has answered in place of the hub.")
            : answer;

    private IObservable<string> Retry(string batchId, EventRecordBatch batch, Exception error, TimeSpan remainingTime)
    {
        // Counted before the policy is asked, so that it sees 1 after the first failed attempt.
        _retryPolicy.IncrementRetryCount(batchId);
        return _retryPolicy.GetNextRetryInterval(batchId, error, remainingTime) is { } interval
            ? _network.ObservableWWW.Timer(interval).SelectMany(_ => Attempt(batchId, batch))
            : Observable.Throw<string>(error);
    }

    /// <summary>
    /// The type chosen here settles what RetryExponential does: status 0 becomes a transient error
    /// and may be retried, while a 401 or the InvalidDataException of a web page ends the batch.
    /// </summary>
    private static Exception Translate(Exception error) =>
        error switch
        {
            WebErrorException { StatusCode: 0 } => new EventHubsCommunicationException(error.Message, error),
            WebErrorException { StatusCode: 401 } => new UnauthorizedAccessException(error.Message, error),
            _ => error,
        };

    public void Dispose() => _disposer.Dispose();

    /// <summary>The body of a post, made once for all its attempts.</summary>
    private sealed class EventRecordBatch(IEnumerable<EventDto> events)
    {
        public byte[] SerializedPayload { get; } =
            Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(events.Select(sent => new { Body = sent.ToJson() })));
    }
}
