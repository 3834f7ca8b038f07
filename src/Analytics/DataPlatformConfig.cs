namespace Framework.DataPlatform;

public interface IDataPlatformConfig
{
    string GeoServiceAccessKey { get; }

    /// <summary>A retry waits only while its attempt has at least this much of its time left.</summary>
    int TimerToleranceSeconds { get; }

    /// <summary>Attempts of one send, the first included.</summary>
    int MaximumRetryCount { get; }
    int MetadataCheckIntervalSeconds { get; }
    string EventCacheRelativeDirectory { get; }
    int EventCacheMaxBatchSize { get; }
    int SendEventsIntervalSeconds { get; }
    TimeSpan DefaultRetryMinimumBackoff { get; }
    TimeSpan DefaultRetryMaximumBackoff { get; }

    /// <summary>Of the single file that older versions kept; empty: there is none.</summary>
    string LegacyEventCacheFileName { get; }
}

/// <summary>How the event pipeline keeps, paces and repeats.</summary>
public sealed class DataPlatformConfig : Asset, IDataPlatformConfig
{
    [Authored]
    public long RetryMinimumBackoffSeconds = 1;

    [Authored]
    public long RetryMaximumBackoffSeconds = 31;

    [Authored]
    public string GeoServiceAddress { get; set; } = "";

    [Authored]
    public string GeoServiceAccessKey { get; set; } = "";

    [Authored]
    public int TimerToleranceSeconds { get; set; } = 5;

    [Authored]
    public int MaximumRetryCount { get; set; } = 5;

    [Authored]
    public int MetadataCheckIntervalSeconds { get; set; } = 5;

    [Authored]
    public string EventCacheRelativeDirectory { get; set; } = "Events";

    [Authored]
    public int EventCacheMaxBatchSize { get; set; } = 50;

    [Authored]
    public int SendEventsIntervalSeconds { get; set; } = 30;

    [Authored]
    public string LegacyEventCacheFileName { get; set; } = "";

    public TimeSpan DefaultRetryMinimumBackoff => TimeSpan.FromSeconds(RetryMinimumBackoffSeconds);
    public TimeSpan DefaultRetryMaximumBackoff => TimeSpan.FromSeconds(RetryMaximumBackoffSeconds);
}
