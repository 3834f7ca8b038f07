/*
 * Spreads events, purchases and the advertising id over a list of analytics services, which the
 * first ConsentUpdate fills. Each service decides for itself whether an event goes out, waits or
 * is dropped. The cloud service registers with its handler on the first decision and waits to be
 * called back; then it applies the latest decision and sends what has been stored. After that,
 * each new decision is applied at once.
 */
namespace TessalySDK;

using System.Runtime.InteropServices;
using Platform.Reports;
using Platform.Store;

/// <summary>Hands each event to the analytics services. Before the first decision on consent there are none.</summary>
public sealed class AnalyticsModule : ModuleWithConsent, ModuleWithIDFA
{
    /// <summary>
    /// Empty until the first decision. An event tracked before that has no receiver, and is not
    /// stored either, since storing is up to the services.
    /// </summary>
    private readonly List<AnalyticsSDK> _analyticsList = [];

    public override string Identifier => "Analytics";

    /// <summary>For who keeps reports of his own. Before the first decision nobody has been refused.</summary>
    public GameEvent Refused { get; } = new();
    /// <summary>
    /// ConsentStatut alone cannot tell a refusal from a question not yet answered; the filled list
    /// shows that a decision has been made.
    /// </summary>
    public bool IsRefused => !ConsentStatut && _analyticsList.Count > 0;

    public override void ConsentUpdate(bool status)
    {
        ConsentStatut = status;
        TessalyLog.Debug($"[Analytics][Consent] Consent is {status} before module Initialization.");
        if (_analyticsList.Count == 0)
            _analyticsList.Add(new CloudAnalyticsSDK(Core.CloudSuite, Core.CloudHandler));
        // Before Init, which reads IsEssential to work out the consent that counts.
        SetDataToServices(_analyticsList);
        foreach (var sdk in _analyticsList)
        {
            TessalyLog.Debug($"[Analytics] Init analytics {sdk.ID}");
            sdk.Init(status);
        }
        // Raised last, when the services have already taken in the refusal, and again at each
        // further one.
        if (IsRefused)
            Refused.Raise();
    }

    /// <param name="specificAnalytics">The id of the one service that gets it; none: all do.</param>
    public void TrackEvent(string eventName, Parameters? parameters, string? specificAnalytics)
    {
        TessalyLog.Debug("[Analytics] Tracking event", eventName, parameters);
        foreach (var sdk in Receivers(specificAnalytics))
        {
            // Spares putting the text together for each event when it would not be logged.
            if (TessalyLog.Level >= TessalyLogLevel.INFOS)
                TessalyLog.Info(
                    $"[Analytics] Tracking event on {(specificAnalytics == null ? "" : "specific ")}analytics {sdk.GetType().FullName}"
                );
            sdk.TrackEvent(eventName, parameters ?? []);
        }
    }

    public void TrackIAP(Product purchase, string uaId, string? specificAnalytics)
    {
        foreach (var sdk in Receivers(specificAnalytics))
        {
            TessalyLog.Info(
                $"[AnalyticsModule] Tracking IAP on {(specificAnalytics == null ? "" : "specific ")}network {sdk.GetType().FullName}"
            );
            sdk.TrackIAP(purchase, uaId);
        }
    }

    public void IDFAUpdate(string idfa)
    {
        TessalyLog.Debug("[Analytics][IDFA] In AnalyticsModule, called IDFAUpdate");
        _analyticsList.ForEach(sdk => sdk.UpdateIDFA(idfa));
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from AnalyticsModule");
        _analyticsList.ForEach(sdk => sdk.Unsubscribe());
    }

    /// <summary>
    /// Without an id this is the module's own list, not a copy, so callers must only read it. An
    /// unknown id gives an empty list, and the event goes nowhere.
    /// </summary>
    private List<AnalyticsSDK> Receivers(string? id) => id == null ? _analyticsList : Named(id);

    private List<AnalyticsSDK> Named(string id)
    {
        var found = _analyticsList.FindAll(sdk => sdk.ID == id);
        if (found.Count == 0)
            TessalyLog.Warning($"[Analytics] Didn't find specific analytics {id} in the analytics list.");
        return found;
    }
}

/// <summary>The way to one analytics service. Until that is available, events wait in memory.</summary>
public abstract class AnalyticsSDK : IServiceWithConsent
{
    /// <summary>A service that never starts must not fill the memory of a game that runs for days.</summary>
    private const int MostStored = 10_000;
    /// <summary>
    /// Kept in the order of arrival. When it is full, new events are dropped and the old ones stay.
    /// </summary>
    private readonly List<(string Name, Parameters Parameters)> _storedEvent = [];

    public bool IsEssential { get; set; }
    public abstract string ID { get; }
    public abstract ServiceWithConsentType ServiceType { get; }

    /// <summary>Without it nothing waits, either: a later yes must not send what was refused.</summary>
    protected bool HasConsent
    {
        get;
        set
        {
            field = value;
            if (!value)
                _storedEvent.Clear();
        }
    }

    public abstract void Init(bool consent);

    public virtual void UpdateIDFA(string idfa) { }

    public virtual void TrackIAP(Product purchase, string uaId) { }

    public virtual void Unsubscribe() => TessalyLog.Debug("[Unsubscribe] Calling from AnalyticsSDK");

    protected abstract void LogEvent(string name, Parameters parameters);
    protected abstract bool CheckIfAnalyticsAvailable();

    /// <summary>
    /// HasConsent is false until Init sets it, so nothing is stored before then. Consent is checked
    /// here only for storing; once the service is available, LogEvent gets each event.
    /// </summary>
    public void TrackEvent(string name, Parameters parameters)
    {
        if (CheckIfAnalyticsAvailable())
            LogEvent(name, parameters);
        else if (HasConsent && _storedEvent.Count < MostStored)
        {
            TessalyLog.Debug($"[Analytics] StoreEvent {name} for network {ID}");
            // A copy, because the caller may change or reuse its collection long before the event
            // is sent.
            _storedEvent.Add((name, new(parameters)));
        }
    }

    /// <summary>
    /// Call it only when the service is ready, as it goes straight to LogEvent without asking.
    /// Clearing afterwards keeps the next decision from sending the same events again.
    /// </summary>
    protected void TrackStoreEvents()
    {
        TessalyLog.Debug($"[Analytics] Tracking Stored Events for network {ID}");
        _storedEvent.ForEach(stored => LogEvent(stored.Name, stored.Parameters));
        _storedEvent.Clear();
    }
}

/// <summary>The cloud suite's analytics. Collection and crash reports follow each decision.</summary>
public sealed class CloudAnalyticsSDK(CloudSuite suite, CloudHandler handler) : AnalyticsSDK, CloudModule
{
    public const string Id = "Cloud";
    /// <summary>
    /// One buffer for all events, to save a new list each time. It is refilled on every call, so
    /// LogEvent must not run twice at the same time.
    /// </summary>
    private readonly List<KeyValuePair<string, object>> _converted = [];
    private bool _isAnalyticsReady,
        _isInModuleList;

    public override string ID => Id;
    public override ServiceWithConsentType ServiceType => ServiceWithConsentType.CloudAnalytics;

    public static void CloudAnalyticsPreInit(CloudSuite suite) => suite.IsCollecting = false;

    public override void Init(bool consent)
    {
        // Set first, as CloudModuleInitialize reads it. If the player agrees and then refuses
        // before the suite is ready, the refusal only lands here: the stored events are cleared,
        // and the later callback turns collecting off.
        HasConsent = consent || IsEssential;
        if (!_isInModuleList)
        {
            _isInModuleList = true;
            handler.AddModuleToCloudList(this);
        }
        else if (_isAnalyticsReady)
            CloudModuleInitialize();
    }

    /// <summary>
    /// Runs when the cloud handler reports the suite ready, and again from Init at each later
    /// decision.
    /// </summary>
    public void CloudModuleInitialize()
    {
        TessalyLog.Info("[Cloud][Analytics] Cloud -> Init");
        _isAnalyticsReady = true;
        // Before the stored events are sent, so that they reach a suite that is already
        // collecting.
        suite.IsCollecting = suite.IsReportingCrashes = HasConsent;
        if (!HasConsent)
        {
            TessalyLog.Info("[Cloud][Analytics] No consent for Cloud, Analytics/CrashReports disabled");
            return;
        }
        TessalyLog.Debug("[Cloud][Analytics] Consent for Cloud, Analytics/CrashReports enabled");
        TrackStoreEvents();
    }

    /// <summary>
    /// Says only that the suite is ready, and stays true after a refusal; the decision itself
    /// reaches the suite through IsCollecting.
    /// </summary>
    protected override bool CheckIfAnalyticsAvailable() => _isAnalyticsReady;

    protected override void LogEvent(string name, Parameters parameters)
    {
        TessalyLog.Debug("[Cloud][Analytics] Cloud -> TrackEvent", name, parameters);
        _converted.Clear();
        // A long 5 and a double 0.5 pass as they are, whereas an int 5 becomes the text "5", true
        // becomes "True" and null an empty text.
        foreach (var pair in parameters)
            _converted.Add(GetCloudParameter(pair));
        // The span looks directly into the list's storage, so the list must not change until the
        // call returns.
        suite.LogEvent(name, CollectionsMarshal.AsSpan(_converted));
    }

    /// <summary>The service knows two kinds of numbers; everything else is text.</summary>
    private static KeyValuePair<string, object> GetCloudParameter(KeyValuePair<string, object> pair) =>
        pair.Value is string or double or long ? pair : new(pair.Key, pair.Value?.ToString() ?? "");
}
