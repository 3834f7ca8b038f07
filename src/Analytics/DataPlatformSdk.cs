namespace Framework.DataPlatform;

using Framework.DataPlatform.EventHub.Caching;
using Framework.DataPlatform.Installation;

/// <summary>The way into the event pipeline: what is published lies on the disk, and is sent when it can be.</summary>
public interface IDataPlatformSdk
{
    void Publish(IDataPlatformPayload payload);

    void Publish(string eventName, object? payload);

    void Publish(string eventName, Dictionary<string, object> payload);
}

/// <summary>Stands in while there is nowhere to send to: no file, no request.</summary>
public sealed class NullDataPlatformSdk : IDataPlatformSdk
{
    public void Publish(IDataPlatformPayload payload) { }

    public void Publish(string eventName, object? payload) { }

    public void Publish(string eventName, Dictionary<string, object> payload) { }
}

/// <summary>The life of the program, as streams.</summary>
public interface IDispatcher
{
    void StartCoroutine(IEnumerator<Wait> routine);

    IObservable<bool> OnApplicationPause { get; }
    IObservable<Unit> OnEnterBackground { get; }
    IObservable<Unit> OnLeaveBackground { get; }
    IObservable<Unit> OnApplicationQuit { get; }
    IObservable<Unit> EveryUpdate { get; }
    IObservable<Unit> EveryLateUpdate { get; }
    IObservable<Unit> EveryFixedUpdate { get; }
}

/// <summary>Builds the pipeline (queue, cache on the disk, client of the hub) and ends it.</summary>
public sealed class DataPlatformSdk : IDataPlatformSdk, IDisposable
{
    private readonly IEventQueue _queue;
    private readonly CompositeDisposable _parts = [];

    public DataPlatformSdk(
        IDataPlatformConfig config,
        ILogger logger,
        IDispatcher dispatcher,
        IDataPlatformConnectivityProvider connectivityProvider,
        IEndpointFetcher endpointFetcher,
        IMetadataModel metadataModel
    )
    {
        ArgumentNullException.ThrowIfNull(config);
        ArgumentNullException.ThrowIfNull(logger);
        var data = Game.Current.Data.ForWorker();
        var client = new EventHubClient(endpointFetcher, connectivityProvider, new RetryExponential(config));
        var cache = new EventCache(
            data,
            config.EventCacheRelativeDirectory,
            new EventBatchCacheFileFactory(data, config.EventCacheMaxBatchSize, logger),
            logger
        );
        if (!string.IsNullOrEmpty(config.LegacyEventCacheFileName))
            cache.Migrate(new LegacyEventCacheFile(data, config.LegacyEventCacheFileName, logger));
        _queue = new DataPlatformEventQueue(client, cache, config, metadataModel, logger, connectivityProvider, dispatcher);
        _parts = [_queue, cache, client];
    }

    public DataPlatformSdk(IEventQueue eventQueue) => _parts.Add(_queue = eventQueue);

    public void Publish(IDataPlatformPayload payload) => _queue.Enqueue(payload.GetEventName(), payload);

    public void Publish(string eventName, object? payload) => _queue.Enqueue(eventName, payload);

    public void Publish(string eventName, Dictionary<string, object> payload) => _queue.Enqueue(eventName, payload);

    public void Dispose() => _parts.Dispose();
}
