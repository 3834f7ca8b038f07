/*
 * Wires the event router into the container and holds events that are sent before it can route
 * them. The installer binds the authored settings and the services across contexts, and names
 * DataRouterInitCommand for the boot sequence. That command hands each service to its platform
 * config and then calls Init on the holding service, which builds the DataRouterService and
 * replays what has waited. SessionStartCommand starts the play timer and sends its event through
 * the same holding service, so it works on either side of Init.
 */
namespace DataRouter.Scripts;

using Container;
using Core.Boot;
using DataRouter.Scripts.Api;
using Framework.DataPlatform.Setup;
using Packages.DataRouter.Runtime;

public sealed class DataRouterSettings : Asset, IDataRouterSettings
{
    [Authored]
    public AttributionRouterPlatformConfig AttributionRouterPlatform { get; set; }

    [Authored]
    public CloudRouterPlatformConfig CloudRouterPlatform { get; set; }

    [Authored]
    public DataPlatformRouterPlatformConfig DataPlatformRouterPlatform { get; set; }

    [Authored]
    public AnalyticsEventListConfig AnalyticsEventList { get; set; }
}

/// <summary>Holds events until there is a router.</summary>
public sealed class DataRouterInternalService : IDataRouterInternalService
{
    private readonly List<Action<IDataRouterService>> _cachedEvents = [];
    private IDataRouterService? _dataRouterService;

    public void Init(IAnalyticsEventGetPlatforms list)
    {
        // A second Init changes nothing: the first list stays in force and no event is replayed
        // again.
        if (_dataRouterService != null)
            return;
        _dataRouterService = new DataRouterService(list);
        Log.Debug("[Data Router] Initialized");
        // The router is already set here, so an event sent during the replay goes straight to it.
        // Were it added to this list instead, ForEach would throw over the change. Events leave in
        // the order they came.
        _cachedEvents.ForEach(send => send(_dataRouterService));
        _cachedEvents.Clear();
    }

    public void SendEvent(IDataRouterPayload payload) => Send(payload.GetEventName(), router => router.SendEvent(payload));

    public void SendEvent(string eventName, object? payload, string? suffix) =>
        Send(eventName, router => router.SendEvent(eventName, payload, suffix));

    private void Send(string eventName, Action<IDataRouterService> send)
    {
        if (_dataRouterService != null)
        {
            send(_dataRouterService);
            return;
        }
        Log.Info($"[Data Router] Cached <color=yellow>{eventName}</color> event");
        // The closure keeps a reference to the payload, not a copy: an object that changes before
        // Init is sent with the values it has at the replay.
        _cachedEvents.Add(send);
    }
}

public sealed class DataRouterInstaller : Installer
{
    [Authored]
    private DataRouterSettings _dataRouterSettings;

    public override Type[] BootSequenceCommands => [typeof(DataRouterInitCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Bind<IDataRouterSettings>().ToValue(_dataRouterSettings).CrossContext();
        InjectionBinder.Bind<IAttributionService>().To<AttributionService>().ToSingleton().CrossContext();
        InjectionBinder.Bind<ICloudService>().To<CloudService>().ToSingleton().CrossContext();
        InjectionBinder.Bind<IDataPlatformService>().To<DataPlatformService>().ToSingleton().CrossContext();
        InjectionBinder.Bind<IDataRouterInternalService>().To<DataRouterInternalService>().ToSingleton().CrossContext();
    }
}

/// <summary>Gives the platforms of the event list their services, and opens the router.</summary>
public sealed class DataRouterInitCommand : Command
{
    [Inject]
    public IAttributionService AttributionService { get; set; }

    [Inject]
    public ICloudService CloudService { get; set; }

    [Inject]
    public IDataPlatformService DataPlatformService { get; set; }

    [Inject]
    public IDataRouterSettings DataRouterSettings { get; set; }

    [Inject]
    public IDataRouterInternalService DataRouterInternalService { get; set; }

    public override void Execute()
    {
        DataRouterSettings.AttributionRouterPlatform.Init(AttributionService);
        DataRouterSettings.CloudRouterPlatform.Init(CloudService);
        DataRouterSettings.DataPlatformRouterPlatform.Init(DataPlatformService);
        // Must come last: Init replays the waiting events at once, and a platform config that has
        // no service yet drops what it gets.
        DataRouterInternalService.Init(DataRouterSettings.AnalyticsEventList);
    }
}

/// <summary>The game is in play: its time counts from here.</summary>
public sealed class SessionStartCommand : Command
{
    [Inject]
    public IDataRouterInternalService DataRouterInternalService { get; set; }

    [Inject]
    public IProgressMetadataService ProgressMetadataService { get; set; }

    /// <summary>
    /// StartTimer belongs to the class and not to the interface, hence the cast. With another
    /// implementation no timer starts, but the event still goes out.
    /// </summary>
    public override void Execute()
    {
        (ProgressMetadataService as ProgressMetadataService)?.StartTimer();
        DataRouterInternalService.SendEvent("SessionStart", null, "");
    }
}
