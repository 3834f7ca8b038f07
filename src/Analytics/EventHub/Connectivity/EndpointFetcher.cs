namespace Framework.DataPlatform.EventHub.Connectivity;

/// <summary>Where the hub is, and the key to it, as the endpoint service hands them out.</summary>
public sealed class EndpointModel
{
    public string? HttpVerb { get; set; }
    public string? Url { get; set; }
    public string? ContentType { get; set; }
    public string? Authorization { get; set; }
    public DateTime ValidUntilUtc { get; set; }
}

public interface IEndpointFetcher
{
    IReactiveValue<EndpointModel?> Endpoint { get; }
    IReactiveValue<bool> IsEndpointValid { get; }

    /// <summary>Looks at the clock: a machine that has slept may hold an address whose time is over.</summary>
    void CheckValidity();
}

/// <summary>Keeps the hub's address fresh while the client is online.</summary>
public sealed class EndpointFetcher : IEndpointFetcher, IDisposable
{
    private static readonly TimeSpan CheckPeriod = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan RefreshBuffer = TimeSpan.FromHours(1);
    private static readonly TimeSpan UsageBuffer = TimeSpan.FromMinutes(5);
    private static readonly JsonSerializerSettings InUtc = new() { DateTimeZoneHandling = DateTimeZoneHandling.Utc };

    private readonly ReactiveValue<EndpointModel?> _endpoint = new(null);
    private readonly ReactiveValue<bool> _isValid = new(false);
    private readonly IScheduler _scheduler;
    private readonly IDisposable _loop;

    public EndpointFetcher(string endpointUrl, IDataPlatformConnectivityProvider connectivityProvider)
    {
        _scheduler = connectivityProvider.MainThreadScheduler;
        var fetch = connectivityProvider
            .ObservableWWW.Get(endpointUrl)
            .Select(text => JsonConvert.DeserializeObject<EndpointModel>(text, InUtc))
            .Catch(Observable.Empty<EndpointModel?>()); // the next tick tries again
        _loop = Observable
            .Interval(CheckPeriod, _scheduler)
            .StartWith(0)
            .Do(_ => CheckValidity())
            .CombineLatest(connectivityProvider.ClientIsOnline, (_, online) => online)
            .Where(online => online && TimeUntilExpiry <= RefreshBuffer)
            .SelectMany(fetch)
            .Subscribe(endpoint =>
            {
                _endpoint.Value = endpoint;
                CheckValidity();
            });
    }

    public IReactiveValue<EndpointModel?> Endpoint => _endpoint;
    public IReactiveValue<bool> IsEndpointValid => _isValid;

    private TimeSpan TimeUntilExpiry => _endpoint.Value?.ValidUntilUtc - _scheduler.Now.UtcDateTime ?? TimeSpan.Zero;

    public void CheckValidity() => _isValid.Value = TimeUntilExpiry > UsageBuffer;

    public void Dispose() => _loop.Dispose();
}

public interface IConnectivityMetaData : IMetadata, IDisposable
{
    IReactiveValue<bool> IsAvailable { get; }
}

/// <summary>Whether the hub could be reached when an event happened.</summary>
public sealed class ConnectivityMetaData : IConnectivityMetaData
{
    private readonly ReactiveValue<bool> _isAvailable = new(false);
    private readonly IDisposable _following;

    public ConnectivityMetaData(IEndpointFetcher endpointFetcher, IDataPlatformConnectivityProvider connectivityProvider) =>
        _following = _isAvailable.FollowBoth(endpointFetcher.IsEndpointValid, connectivityProvider.ClientIsOnline);

    public IReactiveValue<bool> IsAvailable => _isAvailable;

    public void Dispose() => _following.Dispose();
}
