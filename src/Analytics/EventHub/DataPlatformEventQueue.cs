namespace Framework.DataPlatform.EventHub;

using Framework.DataPlatform.EventHub.Caching;
using Framework.DataPlatform.Installation;

public interface IEventQueue : IDisposable
{
    void Enqueue(string eventName, object? payload);
}

/// <summary>Puts each event on the disk, and from time to time sends what lies there: one pass at a time, one post at a time.</summary>
public sealed class DataPlatformEventQueue : IEventQueue
{
    private const int MinimumMillisecondsBetweenEventSending = 250;

    private readonly IEventHubClient _client;
    private readonly IEventCache _cache;
    private readonly IMetadataModel _metadata;
    private readonly ILogger _logger;
    private readonly IScheduler _scheduler;
    private readonly ReactiveValue<bool> _canSend = new(false);
    private readonly SerialDisposable _pass = new();
    private readonly CompositeDisposable _disposer;
    private bool _readyToReprocess = true;

    public DataPlatformEventQueue(
        IEventHubClient client,
        IEventCache cache,
        IDataPlatformConfig config,
        IMetadataModel metadata,
        ILogger logger,
        IDataPlatformConnectivityProvider connectivityProvider,
        IDispatcher dispatcher
    )
    {
        (_client, _cache, _metadata, _logger, _scheduler) = (client, cache, metadata, logger, connectivityProvider.AsyncScheduler);
        var triggers = Observable.Merge(
            Every(config.SendEventsIntervalSeconds),
            dispatcher.OnEnterBackground,
            _canSend.Where(can => can).Select(_ => Unit.Default)
        );
        _disposer =
        [
            _canSend.FollowBoth(client.Available, metadata.Complete),
            Every(config.MetadataCheckIntervalSeconds).TakeWhile(_ => !metadata.Complete.Value).Subscribe(_ => metadata.CheckComplete()),
            triggers.Subscribe(_ => TryBeginPass()),
            _pass,
        ];
    }

    private IObservable<Unit> Every(int seconds) =>
        Observable.Interval(TimeSpan.FromSeconds(seconds), _scheduler).Select(_ => Unit.Default);

    public void Enqueue(string eventName, object? payload)
    {
        var record = new EventDto(eventName, payload);
        _metadata.Populate(record);
        _cache.Append(record);
        _metadata.CheckComplete();
    }

    private bool CanSend()
    {
        _client.CheckAvailable();
        return _canSend.Value;
    }

    private void TryBeginPass()
    {
        if (!CanSend() || !_readyToReprocess)
            return;
        _readyToReprocess = false;
        _pass.Disposable = SendNext(_cache.ProcessEventBatches())
            .Repeat()
            .TakeWhile(sent => sent)
            .Finally(() => _readyToReprocess = true)
            .Subscribe(_ => { }, error => _logger.Error("Error while processing event batches", error));
    }

    /// <summary>Tells whether there was a batch. A pass that has lost its address leaves the rest to the next one.</summary>
    private IObservable<bool> SendNext(IObservable<ProcessableEventBatch?> nextBatch) =>
        Observable
            .Timer(TimeSpan.FromMilliseconds(MinimumMillisecondsBetweenEventSending), _scheduler)
            .SelectMany(_ => CanSend() ? nextBatch : Observable.Return<ProcessableEventBatch?>(null))
            .SelectMany(batch => batch == null ? Observable.Return(false) : Send(batch));

    private IObservable<bool> Send(ProcessableEventBatch batch)
    {
        foreach (var record in batch.Events)
            _metadata.UpdateEssential(record);
        return _client
            .SendMessages(batch.BatchId, batch.Events)
            .Do(_ => Delivered(batch), _ => batch.OnError())
            .Select(_ => true)
            .Catch(Observable.Return(true));
    }

    private static void Delivered(ProcessableEventBatch batch)
    {
        batch.OnSuccess();
        if (batch.Events.Any(record => record.EventName == nameof(DataPlatformEventName.Attribution)))
            PrefsManager.AttributionSent = true;
    }

    public void Dispose() => _disposer.Dispose();
}
