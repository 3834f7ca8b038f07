namespace Framework.DataPlatform.EventHub.Caching;

using System.Collections.Concurrent;
using System.Globalization;

public sealed record ProcessableEventBatch(string BatchId, IReadOnlyCollection<EventDto> Events, Action OnSuccess, Action OnError);

public interface IEventCache
{
    /// <summary>All that lies on the disk.</summary>
    Task<EventDto[]> GetEvents();

    /// <summary>A walk over the batches that are there now: each subscription gives the next one, and none at the end.</summary>
    IObservable<ProcessableEventBatch?> ProcessEventBatches();

    void Append(EventDto record);
}

/// <summary>The folder of batch files. The main thread gives orders, and one worker carries them out in that order: what is
/// published while the folder is being listed simply waits its turn. Only the worker touches the files and their list.</summary>
public sealed class EventCache : IEventCache, IDisposable
{
    private const string SuccessNotHandled = "Event batch processing success could not be handled";

    private readonly DataFolder _data;
    private readonly string _folder;
    private readonly IEventBatchCacheFileFactory _factory;
    private readonly ILogger _logger;
    private readonly Background _background = Game.Current.Background;
    private readonly TimeProvider _calendar = Game.Current.Clock.Calendar;
    private readonly ConcurrentQueue<EventDto> _unwritten = [];
    private Task _orders = Task.CompletedTask;

    /// <summary>Names of the files that have not been offered in this run.</summary>
    private readonly List<string> _waiting = [];
    private IEventBatchCacheFile? _current;

    public EventCache(DataFolder data, string folder, IEventBatchCacheFileFactory factory, ILogger logger)
    {
        (_data, _folder, _factory, _logger) = (data, folder, factory, logger);
        Order(() => _waiting.AddRange(Names()), "Failed to enumerate event batches for processing");
    }

    public Task<EventDto[]> GetEvents() => Ask(() => Names().SelectMany(name => Open(name)?.Events ?? []).ToArray());

    /// <summary>The event is taken as it is now: its payload may change afterwards.</summary>
    public void Append(EventDto record)
    {
        string failure = $"Failed to complete appending event to cache: {record.EventName}";
        Guarded(
            () =>
            {
                _unwritten.Enqueue(record.Frozen());
                Order(() => Write(TakeUnwritten()), failure);
            },
            failure
        );
    }

    /// <summary>All that has gathered goes at once: one by one, a slow disk would fall ever further behind.</summary>
    private IEnumerable<string> TakeUnwritten()
    {
        while (_unwritten.TryDequeue(out var record))
            yield return record.ToJson();
    }

    /// <summary>Takes over the events of an older version. The file stays until all of them are in the folder.</summary>
    public void Migrate(ILegacyEventCacheFile legacy) =>
        Order(() => LegacyEventCacheMigrator.Execute(legacy, Write), "Failed to migrate the legacy event cache");

    public IObservable<ProcessableEventBatch?> ProcessEventBatches()
    {
        Queue<string>? walk = null;
        return Observable
            .Create<ProcessableEventBatch?>(async observer => observer.OnNext(await Ask(() => Next(walk ??= new(_waiting)))))
            .Take(1);
    }

    public void Dispose() => _orders.Wait();

    private Task<T> Ask<T>(Func<T> work)
    {
        var answer = _orders.ContinueWith(_ => work(), TaskScheduler.Default);
        _orders = answer.ContinueWith(static _ => { }, TaskContinuationOptions.ExecuteSynchronously);
        return _background.Follow(answer);
    }

    private void Order(Action work, string failure) => Ask(() => Guarded(work, failure));

    private bool Guarded(Action work, string failure)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e)
        {
            _logger.Error(failure, e);
            return false;
        }
    }

    private IEnumerable<string> Names() =>
        _data.Files(_folder, "*" + EventBatchCacheFile.Extension).Select(Path.GetFileNameWithoutExtension)!;

    private IEventBatchCacheFile? Open(string name)
    {
        var file = _current?.Name == name ? _current : null;
        Guarded(() => file ??= _factory.Create(_folder, name), "Could not initialize cache file");
        return file;
    }

    private void Write(IEnumerable<string> lines)
    {
        for (var left = new Queue<string>(lines); left.Count > 0; )
        {
            var file = _current is { IsFull: false, IsSendInProgress: false } ? _current : Begin();
            _current = null; // nothing may follow a line that broke off
            file.Append(left);
            _current = file;
        }
    }

    /// <summary>The next event does not wait for it.</summary>
    private async void Delete(IEventBatchCacheFile file)
    {
        try
        {
            await file.DeleteBatch();
        }
        catch (Exception e)
        {
            _logger.Error(SuccessNotHandled, e);
        }
    }

    private IEventBatchCacheFile Begin()
    {
        var file = _factory.Create(
            _folder,
            $"{_calendar.GetUtcNow().ToString("yyyyddMM-HHmmss-fff", CultureInfo.InvariantCulture)}_{Ids.New()}"
        );
        _waiting.Add(file.Name);
        return file;
    }

    private ProcessableEventBatch? Next(Queue<string> walk)
    {
        ProcessableEventBatch? batch = null;
        while (batch == null && walk.TryDequeue(out var name))
            if (_waiting.Remove(name) && Open(name) is { } file)
                Guarded(() => batch = Offer(file), "Error while processing batch file");
        return batch;
    }

    /// <summary>A file is offered once in a run; if that fails, it is found again at the next start.</summary>
    private ProcessableEventBatch? Offer(IEventBatchCacheFile file)
    {
        file.IsSendInProgress = true;
        var events = file.Events.ToArray();
        if (events.Length == 0)
        {
            Delete(file);
            return null;
        }
        return new(
            file.Name,
            events,
            () => Order(() => Delete(file), SuccessNotHandled),
            () => Order(() => file.AmountOfSentRetries++, "Event batch processing error could not be handled")
        );
    }
}

internal static class LegacyEventCacheMigrator
{
    public static void Execute(ILegacyEventCacheFile legacy, Action<IEnumerable<string>> append)
    {
        if (!legacy.Exists)
            return;
        append(legacy.GetEvents().Select(record => record.ToJson()));
        legacy.Delete();
    }
}
