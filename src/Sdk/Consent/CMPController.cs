/*
 * Finds out which law holds for the player and starts the consent platform only under the GDPR.
 * CMPController creates one CmpCMPProvier at the first InitializeCMP and answers its queries from
 * it; until then they give false, an empty text or 0. The provider remembers the law and the
 * platform's status, and its outcome is raised through OnInitializationCompleted.
 * ServicesWithConsentLinker stands apart and supplies the configured services by type.
 */
namespace TessalySDK;

using Platform.Consent;

/// <summary>The way to the consent-management platform, which asks the players of one region in our place.</summary>
public sealed class CMPController : Component
{
    [Authored]
    private ConsentPlatform _platform;

    /// <summary>The platform's settings, by law.</summary>
    [Authored]
    private Dictionary<string, string> _initializationKeys = [];
    private CmpCMPProvier? _cmpProvider;

    public ConsentPlatform Platform => _platform;

    /// <summary>With whether it has succeeded.</summary>
    public GameEvent<bool> OnInitializationCompleted { get; } = new();

    /// <summary>
    /// The provider is kept after the first call, so a later call asks for the location again but
    /// still through the geolocation given first.
    /// </summary>
    public void InitializeCMP(IPGeolocationRequest geolocation) =>
        (_cmpProvider ??= new(geolocation, _platform, GetValueById)).InitializeCMP(OnInitializationCompleted.Raise);

    /// <summary>Tells the outcome in a second, for a platform that answers nobody.</summary>
    public void Delay(bool status)
    {
        Run(Tell());

        IEnumerator<Wait> Tell()
        {
            yield return Wait.RealSeconds(1);
            OnInitializationCompleted.Raise(status);
        }
    }

    public bool IsCMPReady() => _cmpProvider?.IsCMPReady() ?? false;

    public bool IsCorrectLawForCMP() => _cmpProvider?.IsCorrectLawForCMP() ?? false;

    public bool ShouldCollectConsent() => _cmpProvider?.ShouldCollectConsent() ?? false;

    public string GetCMPLaw() => _cmpProvider == null ? "" : CmpCMPProvier.CMP_NAME;

    public int GetCMPProviderPage() => GetCorretCMPPage(ConsentPages.FirstLayer);

    /// <summary>
    /// Without a provider the page is 0. The first layer stays what it is, and every other page
    /// becomes the age gate.
    /// </summary>
    public int GetCorretCMPPage(int page) =>
        _cmpProvider == null ? 0
        : page == ConsentPages.FirstLayer ? page
        : ConsentPages.AgeGate;

    /// <summary>
    /// A law without settings is only logged, and the platform then gets an empty id.
    /// </summary>
    private string GetValueById(string law)
    {
        if (!_initializationKeys.TryGetValue(law, out string? id))
            TessalyLog.Info($"[CmpInitializationParameters] There is no value with key + {law}");
        return id ?? "";
    }
}

/// <summary>Starts the platform where the GDPR holds, and where nobody can tell that it does not.</summary>
public sealed class CmpCMPProvier(IPGeolocationRequest geolocation, ConsentPlatform platform, Func<string, string> settingsOf)
{
    public const string CMP_NAME = "Cmp";
    /// <summary>
    /// Null until the platform has started, and again after a failure or under another law.
    /// </summary>
    private CmpReadyStatus? _cmpStatus;
    private string? _savedLaw;

    public bool IsCMPInitializationInProcess { get; private set; }

    public bool IsCorrectLawForCMP() => _savedLaw == ConsentData.GDPR_REGION_LAW;

    /// <summary>
    /// Under the GDPR the platform must have reported its status; elsewhere it is enough that the
    /// law is known. With "CCPA" this is true although _cmpStatus is null, and with "GDPR" after a
    /// failed start it is false.
    /// </summary>
    public bool IsCMPReady() => IsCorrectLawForCMP() ? _cmpStatus != null : _savedLaw != null;

    public bool ShouldCollectConsent() => _cmpStatus is { ShouldCollectConsent: true };

    public void InitializeCMP(Action<bool> callback)
    {
        // A call during a running start is ignored and its callback is never invoked; the outcome
        // reaches only the callback of the first call.
        if (IsCMPInitializationInProcess)
        {
            TessalyLog.Info("[Consent] Cmp init is already in process");
            return;
        }
        IsCMPInitializationInProcess = true;
        geolocation.GeolocateUser(
            answer => InitCmp(answer.Law, callback),
            _ =>
            {
                TessalyLog.Warning("[CMP] Can't get Geolocation from server");
                // An unknown location is treated as the strictest case here, so the platform is
                // started and the player can be asked.
                InitCmp(ConsentData.GDPR_REGION_LAW, callback);
            }
        );
    }

    private void InitCmp(string law, Action<bool> callback)
    {
        _savedLaw = law;
        if (!IsCorrectLawForCMP())
        {
            // There is nothing to start under another law, which counts as success: listeners get
            // true without a platform status.
            End(null, true);
            return;
        }
        platform.SettingsId = settingsOf(law);
        platform.Initialize(
            status => End(status, true),
            message =>
            {
                Log.Error($"[Cmp] Initialization failed: {message}");
                End(null, false);
            }
        );

        // The flag is lowered before the callback, so a listener that reacts to a failure can
        // start a new attempt from within it.
        void End(CmpReadyStatus? status, bool isReady)
        {
            (_cmpStatus, IsCMPInitializationInProcess) = (status, false);
            callback(isReady);
        }
    }
}

/// <summary>Which outside services run without consent, until the platform says otherwise.</summary>
public sealed class ServicesWithConsentLinker : Component
{
    [Authored]
    private List<ServiceWithConsentData> _services = [];

    /// <summary>
    /// Each type may be listed only once, because ToDictionary throws on a repeated key.
    /// </summary>
    public Dictionary<ServiceWithConsentType, ServiceWithConsentData> GetServicesDictionary() =>
        _services.ToDictionary(service => service.ServiceWithConsentType);
}
