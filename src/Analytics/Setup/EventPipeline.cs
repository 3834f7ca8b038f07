/*
 * Stands between the senders of events and the DataPlatformSdk, which is built only when an event
 * calls for it. Each Publish goes through Target, which gives the running pipeline, builds it, or
 * falls back to the null object. Build gathers what must be disposed in _parts, and End disposes
 * it. Drop also deletes the stored events and clears _sdk, so that a later event can build a new
 * pipeline; Leave ends it with the context.
 */
namespace Framework.DataPlatform.Setup;

using Container;
using Framework.DataPlatform.GeoLocation;
using Framework.DataPlatform.Installation;
using TessalySDK;

/// <summary>Builds the pipeline for the first event that may be sent, and ends it with the context. Without the address of a hub,
/// or while nobody can tell the law, it stays the null object: nothing leaves the machine unasked. When the analytics are refused it
/// ends, and what waits on the disk goes with it: a later yes must not send what was refused.</summary>
public sealed class EventPipeline : IDataPlatformSdk
{
    private const bool UseProductionBackend = true;
    private static readonly NullDataPlatformSdk Nowhere = new();
    private readonly List<IDisposable> _parts = [];
    private IDataPlatformSdk? _sdk;

    [Inject]
    public IDataPlatformSettings Settings { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    [Inject]
    public InjectionBinder Binder { get; set; }

    private string Address => Settings.DataPlatformEndpointConfig.GetEndpointUrl(UseProductionBackend);
    /// <summary>
    /// The null object is not kept in _sdk, so both conditions are checked again at the next event
    /// and the pipeline can still start then.
    /// </summary>
    private IDataPlatformSdk Target => _sdk ?? (Address != "" && Sdk.CanTellLaw ? _sdk = Build() : Nowhere);

    private AnalyticsModule Analytics => Sdk.Module<AnalyticsModule>();

    [PostConstruct]
    private void Begin()
    {
        // Subscribing covers refusals to come; the check after it covers one made earlier, whose
        // events may still lie on the disk.
        Analytics.Refused.Add(Drop);
        if (Analytics.IsRefused)
            Drop();
    }

    private void Drop()
    {
        // Ended first, so that the pipeline is disposed before its files are deleted. Without the
        // null below, Target would go on handing out the disposed one.
        End();
        _sdk = null;
        var (config, data) = (Settings.DataPlatformConfig, Game.Current.Data);
        if (data.Files(config.EventCacheRelativeDirectory).Count > 0)
            data.Delete(config.EventCacheRelativeDirectory);
        if (config.LegacyEventCacheFileName != "")
            data.Delete(config.LegacyEventCacheFileName);
    }

    public void Publish(IDataPlatformPayload payload) => Target.Publish(payload);

    public void Publish(string eventName, object? payload) => Target.Publish(eventName, payload);

    public void Publish(string eventName, Dictionary<string, object> payload) => Target.Publish(eventName, payload);

    private DataPlatformSdk Build()
    {
        Log.Info($"UseProductionBackend: {UseProductionBackend}");
        var (config, logger) = (Settings.DataPlatformConfig, Bound<ILogger>());
        var network = new DataPlatformConnectivityProvider(new ReactiveValue<bool>(true));
        var fetcher = Own(new EndpointFetcher(Address, network));
        // Arguments run before the constructor, so the connectivity metadata is owned before the
        // model that uses it, and is disposed after it.
        var metadata = Own(
            new MetadataModel(
                network,
                Bound<IClientMetadata>(),
                Bound<IDeviceMetadata>(),
                Bound<IAttributionMetadata>(),
                Own(new ConnectivityMetaData(fetcher, network)),
                new GeoServiceGeoClient(logger, config.GeoServiceAddress, config.GeoServiceAccessKey, network),
                Bound<IInstallationMetadata>(),
                Bound<ISessionMetadata>()
            )
        );
        metadata.AddOrReplaceProvider(Bound<IProgressMetadataService>());
        metadata.AddOrReplaceProvider(Bound<ITechnicalHealthProvider>());
        var dispatcher = new SceneObject(nameof(ReactiveDispatcher), Sdk.Transform).Add<ReactiveDispatcher>();
        // The dispatcher is a scene object, so its Destroy is wrapped to take its turn among the
        // parts: after the SDK that uses it and before the metadata.
        Own(Disposable.Create(dispatcher.Object.Destroy));
        return Own(new DataPlatformSdk(config, logger, dispatcher, network, fetcher, metadata));
    }

    private T Bound<T>()
        where T : class => Binder.GetInstance<T>();

    private T Own<T>(T part)
        where T : IDisposable
    {
        // Put in front, so that End disposes in reverse order of creation: the SDK goes first and
        // the endpoint fetcher last, and no part loses what it depends on while still in use.
        _parts.Insert(0, part);
        return part;
    }

    [Deconstruct]
    private void Leave()
    {
        Analytics.Refused.Remove(Drop);
        End();
    }

    private void End()
    {
        _parts.ForEach(part => part.Dispose());
        // Emptied so that Leave after a refusal does not dispose the same parts twice.
        _parts.Clear();
    }
}
