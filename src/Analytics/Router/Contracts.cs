namespace DataRouter.Scripts.Api;

using Packages.DataRouter.Runtime;

/// <summary>The way to one platform.</summary>
public interface IAnalyticsService
{
    void SendEvent(string eventName, object payload);
    void SendEvent(string eventName, Dictionary<string, string>? context);
}

public interface IAttributionService : IAnalyticsService;

public interface ICloudService : IAnalyticsService;

public interface IDataPlatformService : IAnalyticsService;

/// <summary>The router as the game calls it. What comes before <see cref="Init"/> waits.</summary>
public interface IDataRouterInternalService : IDataRouterService
{
    void Init(IAnalyticsEventGetPlatforms list);
}

public interface IDataRouterSettings
{
    AttributionRouterPlatformConfig AttributionRouterPlatform { get; }
    CloudRouterPlatformConfig CloudRouterPlatform { get; }
    DataPlatformRouterPlatformConfig DataPlatformRouterPlatform { get; }
    AnalyticsEventListConfig AnalyticsEventList { get; }
}
