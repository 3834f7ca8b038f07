namespace Packages.DataRouter.Runtime;

using System.Diagnostics.CodeAnalysis;

public abstract class DescriptionBaseSo : Asset
{
    /// <summary>A comment for whoever edits it.</summary>
    [Authored]
    public string Description = "";

    [Authored]
    public string Guid = "";
}

public enum DataPlatformSDKType
{
    EngineLogger,
    Attribution,
    CloudAnalytics,
    PellwickDataPlatform,
}

/// <summary>A platform, as entries of the event list name it.</summary>
public abstract class BaseDataRouterPlatformConfig : DescriptionBaseSo
{
    public abstract DataPlatformSDKType ConfigType { get; }

    public virtual void SendEvent(string eventName, object payload) { }

    public virtual void SendEvent(string eventName, Dictionary<string, string>? context) { }
}

public sealed class AnalyticsPlatformsToSend
{
    [Authored]
    public BaseDataRouterPlatformConfig PlatformConfig;

    /// <summary>The platform gets an object as a flat table of texts.</summary>
    [Authored]
    public bool DeepConvertToStringDictionary;
}

public sealed class AnalyticsEventConfig
{
    [Authored("name")]
    public string GetEventName { get; set; } = "";

    /// <summary>Once in the life of an installation.</summary>
    [Authored]
    public bool SendOnce { get; set; }

    [Authored]
    public List<AnalyticsPlatformsToSend> PlatformsToSend { get; set; } = [];
}

public interface IAnalyticsEventGetPlatforms
{
    bool TryGetEventConfig(string eventName, [NotNullWhen(true)] out AnalyticsEventConfig? config);
}

/// <summary>Which event goes where. Of two entries with one name, the first counts.</summary>
public sealed class AnalyticsEventListConfig : DescriptionBaseSo, IAnalyticsEventGetPlatforms
{
    [Authored]
    public List<AnalyticsEventConfig> Events = [];
    private Dictionary<string, AnalyticsEventConfig>? _itemToPayloadMapping;

    public bool TryGetEventConfig(string eventName, [NotNullWhen(true)] out AnalyticsEventConfig? config) =>
        (_itemToPayloadMapping ??= Events.DistinctBy(e => e.GetEventName).ToDictionary(e => e.GetEventName)).TryGetValue(
            eventName,
            out config
        );
}
