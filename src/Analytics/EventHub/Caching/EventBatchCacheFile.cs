namespace Framework.DataPlatform.EventHub.Caching;

/// <summary>A batch on the disk. For the cache's worker only: reading and adding wait for the disk.</summary>
public interface IEventBatchCacheFile
{
    string Name { get; }
    bool IsSendInProgress { get; set; }
    bool IsFull { get; }
    int AmountOfEntries { get; }
    int AmountOfSentRetries { get; set; }
    IEnumerable<EventDto> Events { get; }

    /// <summary>Adds as many of these events, each as its JSON, as there is room for, in one go.</summary>
    void Append(Queue<string> lines);

    Task DeleteBatch();
}

public interface IEventBatchCacheFileFactory
{
    IEventBatchCacheFile Create(string folder, string name);
}

public sealed class EventBatchCacheFileFactory(DataFolder data, int batchSize, ILogger logger) : IEventBatchCacheFileFactory
{
    public IEventBatchCacheFile Create(string folder, string name) => new EventBatchCacheFile(data, folder, name, batchSize, logger);
}

public sealed class EventBatchCacheMetaFileDto
{
    public int AmountOfEntries;
    public int AmountOfSentRetries;
}

public sealed class EventBatchCacheFileInitializationException(string message) : Exception(message);

/// <summary>A header and one event a line, with a small file of counts beside it. The lines are the truth: the counts may be lost.</summary>
public sealed class EventBatchCacheFile : IEventBatchCacheFile
{
    public const string Extension = ".evtcache2";
    private const string Header = "EVTCACHE2 JSON";

    private readonly DataFolder _data;
    private readonly string _path;
    private readonly int _batchSize;
    private readonly ILogger _logger;
    private readonly EventBatchCacheMetaFileDto _meta;

    public EventBatchCacheFile(DataFolder data, string folder, string name, int batchSize, ILogger logger)
    {
        (_data, Name, _path, _batchSize, _logger) = (data, name, $"{folder}/{name}{Extension}", batchSize, logger);
        bool isBlank = !data.Exists(_path) || ReadLines() is []; // a power cut may leave a new file empty
        if (isBlank && !data.Append(_path, Header + "\n"))
            throw new EventBatchCacheFileInitializationException("Failed to write event cache header");
        var lines = ReadLines();
        if (lines is not [Header, ..])
        {
            logger.Critical("Event cache header invalid");
            throw new EventBatchCacheFileInitializationException("Failed to read event cache header");
        }
        _meta = ReadMeta() ?? new();
        _meta.AmountOfEntries = lines.Length - 1;
    }

    public string Name { get; }
    public bool IsSendInProgress { get; set; }
    public bool IsFull => AmountOfEntries >= _batchSize;
    public int AmountOfEntries => _meta.AmountOfEntries;

    public int AmountOfSentRetries
    {
        get => _meta.AmountOfSentRetries;
        set
        {
            _meta.AmountOfSentRetries = value;
            WriteMeta();
        }
    }

    public IEnumerable<EventDto> Events => EventDto.FromLines(ReadLines().Skip(1), _logger);

    private string MetaPath => _path + "meta";

    public void Append(Queue<string> lines)
    {
        int count = Math.Clamp(_batchSize - AmountOfEntries, 1, lines.Count);
        if (!_data.Append(_path, string.Concat(Enumerable.Range(0, count).Select(_ => lines.Dequeue() + "\n"))))
            throw new IOException($"{_path} takes no more.");
        _meta.AmountOfEntries += count;
        WriteMeta();
    }

    public Task DeleteBatch() => _data.DeleteAsync(MetaPath, _path);

    private string[] ReadLines() =>
        (_data.ReadText(_path) ?? throw new IOException($"{_path} cannot be read.")).Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private EventBatchCacheMetaFileDto? ReadMeta()
    {
        try
        {
            return JsonConvert.DeserializeObject<EventBatchCacheMetaFileDto>(_data.ReadText(MetaPath) ?? "");
        }
        catch (JsonException e)
        {
            _logger.Error("Error while reading event cache meta file", e);
            return null;
        }
    }

    /// <summary>The next event does not wait for it.</summary>
    private async void WriteMeta()
    {
        if (!await _data.WriteAsync(MetaPath, JsonConvert.SerializeObject(_meta)))
            _logger.Error("Error while updating event cache meta file");
    }
}

public interface ILegacyEventCacheFile
{
    bool Exists { get; }

    IEnumerable<EventDto> GetEvents();

    void Delete();
}

/// <summary>The one file in which older versions kept all events, a line each.</summary>
public sealed class LegacyEventCacheFile(DataFolder data, string path, ILogger logger) : ILegacyEventCacheFile
{
    public bool Exists => data.Exists(path);

    public IEnumerable<EventDto> GetEvents() =>
        EventDto.FromLines((data.ReadText(path) ?? throw new IOException($"{path} cannot be read.")).Split('\n'), logger);

    public void Delete() => data.Delete(path);
}
