/*
 * Stands in for a backend by answering inside the call itself. Activation runs both callbacks and
 * succeeds, while lookups give default values, which sends RemoteConfigService on to what the
 * device has. The environment list holds what ValidatePaths makes of the one path in the settings,
 * and the catalogue fetch raises its two events before it reports failure.
 */
namespace Core.RemoteConfig.Impl;

using Core.Api.Corvane.Enums;
using Core.Api.RemoteConfig;
using Core.Api.RemoteConfig.IAP;

/// <summary>For a program without a backend: answers at once and holds nothing.</summary>
public sealed class LocalRemoteConfigAdapter : IRemoteConfigAdapter
{
    public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType) => callback(configType);

    public bool ActivateRemoteConfig(Action callbackBeforeActivation, Action callbackAfterActivation, ConfigType configType)
    {
        callbackBeforeActivation();
        callbackAfterActivation();
        // True keeps Activate from answering false on top of what callbackAfterActivation reports.
        return true;
    }

    public void SetDefaults(Dictionary<string, object> defaults) { }

    public T? GetValue<T>(string key) => default;

    /// <summary>
    /// Null makes GetConfigsByType hand its caller null instead of a list.
    /// </summary>
    public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) => null;
}

/// <summary>One environment: that of the settings.</summary>
public sealed class LocalRemoteEnvironmentService : BaseRemoteEnvironmentService
{
    public override Task FetchLocalEnvironments()
    {
        Environments = ValidatePaths([RemoteConfig.DefaultEnvPath]);
        return Task.CompletedTask;
    }
}

/// <summary>There is no catalogue.</summary>
public sealed class LocalRemoteIAPFetcher : IRemoteIAPFetcher
{
    public event Action? OnPreFetchingEvent;
    public event Action<bool>? OnPostFetchingEvent;

    public Task<bool> TryToFetch()
    {
        OnPreFetchingEvent?.Invoke();
        OnPostFetchingEvent?.Invoke(false);
        return Task.FromResult(false);
    }
}
