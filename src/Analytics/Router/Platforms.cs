/*
 * Connects the platforms of the event list to the services that call the SDKs. The generic config
 * passes both kinds of send to the service it got in Init, and its subclasses fix the service type
 * and the platform type. AttributionService and CloudService share TextOnlyService and so send
 * only text pairs, while DataPlatformService takes objects as well. AttributionService and
 * DataPlatformService ask an SDK module at each send whether they may, so a changed answer counts
 * from the next event.
 */
namespace DataRouter.Scripts;

using Container;
using DataRouter.Scripts.Api;
using Packages.DataRouter.Runtime;
using TessalySDK;

/// <summary>A platform of the event list that hands everything to its service.</summary>
public abstract class ServiceRouterPlatformConfig<TService> : BaseDataRouterPlatformConfig
    where TService : class, IAnalyticsService
{
    /// <summary>
    /// Null until Init. The sends use a conditional call, so an event that comes earlier is dropped
    /// without an error.
    /// </summary>
    private TService? _service;

    public void Init(TService service) => _service = service;

    public override void SendEvent(string eventName, object payload) => _service?.SendEvent(eventName, payload);

    public override void SendEvent(string eventName, Dictionary<string, string>? context) => _service?.SendEvent(eventName, context);
}

public sealed class AttributionRouterPlatformConfig : ServiceRouterPlatformConfig<IAttributionService>
{
    public override DataPlatformSDKType ConfigType => DataPlatformSDKType.Attribution;
}

public sealed class CloudRouterPlatformConfig : ServiceRouterPlatformConfig<ICloudService>
{
    public override DataPlatformSDKType ConfigType => DataPlatformSDKType.CloudAnalytics;
}

public sealed class DataPlatformRouterPlatformConfig : ServiceRouterPlatformConfig<IDataPlatformService>
{
    public override DataPlatformSDKType ConfigType => DataPlatformSDKType.PellwickDataPlatform;
}

/// <summary>Swallows its events.</summary>
public sealed class EngineLoggerRouterPlatformConfig : BaseDataRouterPlatformConfig
{
    public override DataPlatformSDKType ConfigType => DataPlatformSDKType.EngineLogger;
}

/// <summary>For a platform that takes nothing but texts.</summary>
public abstract class TextOnlyService : IAnalyticsService
{
    [Inject]
    public TessalySDKCore Sdk { get; set; }

    /// <summary>
    /// Reached when an entry leaves DeepConvertToStringDictionary off and the payload is neither
    /// null nor a text dictionary. The event is not sent; the log names the concrete service, so
    /// that the entry can be corrected.
    /// </summary>
    public void SendEvent(string eventName, object payload) =>
        Log.Error($"Cant send event: {eventName}. Need to use DeepConvertToStringDictionary for {GetType().Name}");

    public abstract void SendEvent(string eventName, Dictionary<string, string>? context);
}

public sealed class AttributionService : TextOnlyService, IAttributionService
{
    public override void SendEvent(string eventName, Dictionary<string, string>? context)
    {
        // An event that may not be reported is dropped, not kept for later. In what is sent, a
        // value that parses as a decimal in the current culture has its commas replaced: "1,5"
        // goes out as "1.5", while "a,b" stays as it is.
        if (Sdk.Module<AcquisitionModule>().MayReport)
            Sdk.Attribution.SendEvent(eventName, GetNormalizedContext(context));
    }

    /// <summary>Numbers get a full stop for their comma.</summary>
    public static Dictionary<string, string>? GetNormalizedContext(Dictionary<string, string>? context) =>
        context?.ToDictionary(pair => pair.Key, pair => decimal.TryParse(pair.Value, out _) ? pair.Value.Replace(',', '.') : pair.Value);
}

public sealed class CloudService : TextOnlyService, ICloudService
{
    private const int MAX_PARAM_NAME_LENGTH = 40,
        MAX_PARAM_VALUE_LENGTH = 100;

    /// <summary>
    /// The pairs go into an array and not a dictionary, because two long names can become equal
    /// once shortened, and a dictionary would throw on the second. A null context is passed on as
    /// null.
    /// </summary>
    public override void SendEvent(string eventName, Dictionary<string, string>? context) =>
        Sdk.CloudSuite.LogEvent(
            eventName,
            context?.Select(p => new KeyValuePair<string, object>(GetValidParamName(p.Key), GetValidParamValue(p.Value))).ToArray()
        );

    /// <summary>
    /// A name of over 40 characters keeps only what follows its last full stop, or all of it if
    /// there is none, and is then cut to 40. Full stops are replaced last, as the search needs
    /// them: "seats[2].price" has 14 characters and becomes "seats[2]_price".
    /// </summary>
    public static string GetValidParamName(string? name) =>
        Cut(name?.Length > MAX_PARAM_NAME_LENGTH ? name[(name.LastIndexOf('.') + 1)..] : name, MAX_PARAM_NAME_LENGTH).Replace('.', '_');

    public static string GetValidParamValue(string? value) => Cut(value, MAX_PARAM_VALUE_LENGTH);

    /// <summary>
    /// Null gives an empty text, as its length compares as false. A text of exactly the limit stays
    /// whole: a value of 100 characters is kept, one of 101 loses its last.
    /// </summary>
    private static string Cut(string? text, int length) => text?.Length > length ? text[..length] : text ?? "";
}

/// <summary>The pipeline knows nothing of consent: it gets events only while the analytics have it.</summary>
public sealed class DataPlatformService : IDataPlatformService
{
    [Inject]
    public IDataPlatformSdk DataPlatformSdk { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    private IDataPlatformSdk? Allowed => Sdk.Module<AnalyticsModule>().ConsentStatut ? DataPlatformSdk : null;

    public void SendEvent(string eventName, object payload) => Allowed?.Publish(eventName, payload);

    /// <summary>
    /// The lambda's return type makes the values objects, so that the call takes the overload for a
    /// dictionary of objects. A null context becomes an empty dictionary.
    /// </summary>
    public void SendEvent(string eventName, Dictionary<string, string>? context) =>
        Allowed?.Publish(eventName, (context ?? []).ToDictionary(p => p.Key, object (p) => p.Value));
}
