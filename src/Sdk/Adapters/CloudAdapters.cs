/*
 * Connects the game to the cloud suite for its installation id, user properties, remote
 * configuration and push messages. CloudUtilitiesService and RemoteConfigAdapter register
 * themselves as receivers and pass the SDK's answers on through an event or a stored callback.
 * InitializeMessagingCommand instead starts a routine that waits for the suite and then adds its
 * handlers.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Api.Corvane.Enums;
using Core.Api.LogService;
using Core.Api.RemoteConfig;
using Core.Api.SupportService;
using Core.Api.TessalySDK.Cloud;
using TessalySDK;

/// <summary>Tells the game when the cloud suite is ready, and fetches its installation id.</summary>
public sealed class CloudUtilitiesService : IUtilitiesCallback, ICloudUtilitiesCallback
{
    /// <summary>
    /// Empty until CloudInstanceIDFetched has run.
    /// </summary>
    public string CloudInstallationId { get; private set; } = "";
    public event Action? OnCloudSdkInitialized;

    [PostConstruct]
    private void Register() => CloudUtilitiesAccess.CLOUD_UTILITIES.SetCloudUtilitiesCallback(this);

    public void CloudInitialize(bool status)
    {
        // After a failed start nobody is told and no id is fetched.
        if (!status)
            return;
        // Listeners run before the id is requested, so they must not count on CloudInstallationId
        // yet.
        OnCloudSdkInitialized?.Invoke();
        CloudUtilitiesAccess.CLOUD_UTILITIES.FetchCloudInstanceID();
    }

    public void CloudInstanceIDFetched(string id)
    {
        CloudInstallationId = id;
        Log.Debug($"Cloud id: {id}");
    }
}

public sealed class UserPropertiesService : IUserProperties
{
    [Inject]
    public TessalySDKCore Sdk { get; set; }

    public void SetUserProperties(string key, string value) => Sdk.Module<CloudUtilities>().SetUserProperties(key, value);
}

/// <summary>Configurations from the cloud suite. It answers only after the decision on consent, so the start must not depend on it.</summary>
public sealed class RemoteConfigAdapter : IRemoteConfigAdapter, ICloudRemoteConfigCallbacks
{
    private Action<ConfigType>? _onRemoteConfigFetched;

    private static RemoteConfigModule Module => RemoteConfigModuleAccess.REMOTE_CONFIG;

    public void SetRemoteConfigCallback(Action<ConfigType> callback, ConfigType configType)
    {
        // One callback is kept, whatever the type: a later call replaces the earlier one. It is
        // stored before registering, so that an immediate answer finds it.
        _onRemoteConfigFetched = callback;
        Module.SetRemoteConfigCallback(this);
    }

    public bool ActivateRemoteConfig(Action? callbackBeforeActivation, Action? callbackAfterActivation, ConfigType configType)
    {
        // The first callback runs when the module calls it, the second as soon as this call
        // returns. The result is true in either case.
        Module.ActivateRemoteConfigSDK(() => callbackBeforeActivation?.Invoke());
        callbackAfterActivation?.Invoke();
        return true;
    }

    public void SetDefaults(Parameters defaults) => Module.SetDefaultsConfig(defaults);

    public T? GetValue<T>(string key) => Module.GetConfigValue<T>(key);

    public string[]? GetConfigNames(ConfigType configType, bool ignoreABTest) => null;

    /// <summary>
    /// The requested type is not remembered, so listeners get None and cannot tell types apart by
    /// it.
    /// </summary>
    public void FetchComplete() => _onRemoteConfigFetched?.Invoke(ConfigType.None);
}

/// <summary>Hands push messages to the support, from the moment the cloud suite is ready. The start does not wait for that.</summary>
public sealed class InitializeMessagingCommand : Command
{
    [Inject]
    public TessalySDKCore Sdk { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public ISupportService SupportService { get; set; }

    /// <summary>
    /// The routine runs on the SDK and takes its services as arguments, so it needs nothing from
    /// the command afterwards.
    /// </summary>
    public override void Execute() => Sdk.Run(Listen(Sdk, LogService, SupportService));

    private static IEnumerator<Wait> Listen(TessalySDKCore sdk, ILogService log, ISupportService support)
    {
        // Each run adds its own handlers, so executing the command twice would pass every token
        // and message on twice.
        yield return Wait.Until(sdk.CloudHandler.IsCloudReady);
        sdk.CloudSuite.TokenReceived.Add(token =>
        {
            log.LogDebug("[Cloud] Received a registration token");
            support.RegisterTokenReceived(token);
        });
        sdk.CloudSuite.MessageReceived.Add(message =>
        {
            log.LogDebug($"[Cloud] Received a new message from: {message.From}");
            support.HandleNotificationReceived(message.Data);
        });
    }
}
