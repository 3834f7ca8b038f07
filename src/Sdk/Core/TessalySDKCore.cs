/*
 * Holds the SDK together as a single component. OnWake claims Instance, then InitCore creates the
 * modules as children, gives the advertising manager to those that take it, and sets up consent
 * last. The modules share the _modules list, through which Module and ConsentModules find them by
 * type. Attribution data comes in through two separate calls, and OnInitialized is raised once
 * both have been made. DeactivateAllCallbacks cuts the links before a restart.
 */
namespace TessalySDK;

using Platform.Ads;
using Platform.Reports;

/// <summary>The one way into the publisher's SDK. It makes the modules, and tells them what the player allows.</summary>
public sealed partial class TessalySDKCore : Component
{
    /// <summary>The setting that says whether the player found the game by himself.</summary>
    public const string AttributionOrganic = "AttributionOrganic";

    [Authored]
    private TessalyLogLevel _logLevel = TessalyLogLevel.INFOS;

    [Authored]
    private EndpointHandler.Endpoint _currentEndpoint;

    [Authored]
    private InternalIDHolder _idHolder;

    [Authored]
    private AdvertisingIdManager _advertisingIdManager;

    [Authored]
    private AdNetwork _adNetwork;

    [Authored]
    private CloudSuite _cloudSuite;

    [Authored]
    private AttributionNetwork _attribution;

    [Authored]
    public bool SendImpressionSuccessEvent = true;

    [Authored]
    public bool DisableInterRequest,
        DisableRewardedRequest,
        DisableBannerRequest;

    /// <summary>A page that shows whether the internet answers; empty: nobody is asked.</summary>
    [Authored]
    public string ProbeAddress = "";

    /// <summary>
    /// In order of creation, which decides what Module returns when several modules fit the type.
    /// </summary>
    private readonly List<ModuleTemplate> _modules = [];
    private ModuleInterpreter? _moduleInterpreter;

    /// <summary>None before the first scene, and while the game starts afresh.</summary>
    public static TessalySDKCore? Instance { get; private set; }

    public InternalIDHolder IDHolder => _idHolder;
    public AdNetwork AdNetwork => _adNetwork;
    public CloudSuite CloudSuite => _cloudSuite;
    public AttributionNetwork Attribution => _attribution;
    public CloudHandler CloudHandler => Module<CloudHandler>();
    public Dictionary<string, ModuleTemplate> OptionalModules { get; } = [];
    /// <summary>
    /// Filtered anew at each enumeration, so it shows the modules that exist at that moment.
    /// </summary>
    public IEnumerable<ModuleWithConsent> ConsentModules => _modules.OfType<ModuleWithConsent>();

    /// <summary>
    /// Walks the list and returns the first module that is a T, which may be a base class or an
    /// interface too. Throws when none fits, so ask only after InitCore has added it.
    /// </summary>
    public T Module<T>()
        where T : class
    {
        foreach (var module in _modules)
            if (module is T wanted)
                return wanted;
        throw new InvalidOperationException($"The SDK has no {typeof(T).Name}.");
    }

    public AdvertisingIdManager GetAdvertisingManager() => _advertisingIdManager;

    protected override void OnWake()
    {
        // A second core removes itself before it registers anything with AtEnd; otherwise its end
        // would set Instance to null while the first still runs.
        if (Instance != null)
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        AtEnd(() => Instance = null);
        AtEnd(UserConsentDataCollector.Forget);
        // Set before InitCore so that the start-up lines already obey it.
        TessalyLog.Level = _logLevel;
        InitCore();
    }

    private void InitCore()
    {
        TessalyLog.Debug("[Core] Core initialisation");
        if (_logLevel >= TessalyLogLevel.INFOS)
            TessalyLog.Info(
                $"[Core] TessalySDK Version {VersionMediationManager.GetBundleMediationName()} - {VersionManager.GetBundleVersion()}"
            );
        TessalyLog.Debug($"[Core] Endpoint = {_currentEndpoint}");
        AddOptional<CloudHandler>(); // first: the others register with it
        AddOptional<CloudUtilities>();
        AddOptional<RemoteConfigModule>();
        // Before the loop below, so that main modules which take advertising get the manager too.
        InitializeMainModules();
        foreach (var module in _modules.OfType<ModuleWithAdvertising>())
            module.SetAdvertisingManager(_advertisingIdManager);
        TessalyLog.Debug($"[Core] number of optional module = {OptionalModules.Count}");
        TessalyLog.Debug($"[Core] Number of ConsentModule ? {ConsentModules.Count()}");
        InitConsent();
    }

    private void InitializeMainModules()
    {
        // Analytics is created first, and so stands before ads and acquisition in the module list,
        // although the interpreter takes it third.
        var analytics = Add<AnalyticsModule>();
        _moduleInterpreter = new(Add<AdsMediationModule>(), Add<AcquisitionModule>(), analytics, _idHolder);
    }

    /// <summary>
    /// Identifiers must differ, since the dictionary throws on a key it already holds.
    /// </summary>
    private void AddOptional<T>()
        where T : ModuleTemplate, new()
    {
        var module = Add<T>();
        TessalyLog.Debug($"[Core] Optional module = {module.Identifier}");
        TessalyLog.Debug($"[Core] Module class = {module}");
        OptionalModules.Add(module.Identifier, module);
    }

    private T Add<T>()
        where T : ModuleTemplate, new()
    {
        var module = new SceneObject(typeof(T).FullName!, Transform).Add<T>();
        module.SetBundleCore(this);
        _modules.Add(module);
        return module;
    }

    /// <summary>Before the game starts afresh: nothing that is still under way reaches it any more.</summary>
    public void DeactivateAllCallbacks()
    {
        // The interpreter and the consent feature are skipped when null, but the CloudHandler
        // lookup throws if InitCore has not added that module.
        StopRoutines();
        _moduleInterpreter?.Unsubscribe();
        _userConsentFeature?.Unsubscribe();
        CloudHandler.Unsubscribe();
    }

    // ---- where the player came from

    public bool ConversionDataInitialized { get; private set; }
    public bool AppOpenAttributionInitialized { get; private set; }
    public Parameters ConversionDataDictionary { get; private set; } = [];
    public Parameters AttributionDataDictionary { get; private set; } = [];

    /// <summary>Both sets of attribution data are in; told again whenever one is renewed.</summary>
    public GameEvent OnInitialized { get; } = new();

    /// <summary>
    /// Null keeps the dictionary held so far but still counts as an answer. If conversion data
    /// comes first, nothing is raised; the app-open data then raises OnInitialized, and a renewed
    /// conversion raises it again.
    /// </summary>
    public void InitializeConversionData(Parameters? data)
    {
        (ConversionDataDictionary, ConversionDataInitialized) = (data ?? ConversionDataDictionary, true);
        if (AppOpenAttributionInitialized)
            OnInitialized.Raise();
    }

    public void InitializeAppOpenAttribution(Parameters? data)
    {
        (AttributionDataDictionary, AppOpenAttributionInitialized) = (data ?? AttributionDataDictionary, true);
        if (ConversionDataInitialized)
            OnInitialized.Raise();
    }

    /// <summary>Both sets in one; of a key that both have, the conversion's value counts.</summary>
    public bool TryGetAttributionData(out Parameters data)
    {
        // Empty until both sets have arrived, even if one already holds data. UnionBy keeps the
        // first pair of a key: conversion {a: 1} with attribution {a: 2, b: 3} gives {a: 1, b: 3}.
        // The result is a new dictionary, so adding or removing keys leaves the stored sets alone.
        data =
            ConversionDataInitialized && AppOpenAttributionInitialized
                ? ConversionDataDictionary.UnionBy(AttributionDataDictionary, pair => pair.Key).ToDictionary()
                : [];
        return data.Count > 0;
    }
}
