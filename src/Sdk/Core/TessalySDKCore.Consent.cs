/*
 * Builds the consent part of the core and passes questions and orders on to it. InitConsent, which
 * InitCore calls last, creates the UserConsentFeature and hands it the tracking feature, the
 * geolocation request and the consent modules. Until then that feature is null: queries to it
 * return a fixed value, and orders to it do nothing. SetProtocol and ChangeConsent go through
 * Feature, which also logs an error in that case.
 */
namespace TessalySDK;

using Platform.Consent;

public sealed partial class TessalySDKCore
{
    /// <summary>Everything is allowed, and nobody is asked.</summary>
    [Authored]
    private bool _forceGrantConsent;

    [Authored]
    private LawBehaviour _forcedLaw;

    [Authored]
    private LawService _lawService;

    [Authored]
    private CMPController _cmpController;

    [Authored]
    private ServicesWithConsentLinker _servicesWithConsentLinker;

    /// <summary>
    /// Null until InitConsent has run, so its users go through ?. or a null check.
    /// </summary>
    private UserConsentFeature? _userConsentFeature;
    private IDFATrackerFeature? _idfaTrackingFeature;
    private CmpConsentUserResponse? _cmpResponse;

    public LawService LawService => _lawService;
    public ConsentPlatform ConsentPlatform => _cmpController.Platform;

    /// <summary>There is somebody to ask for the law. Without one, nothing may leave the machine.</summary>
    public bool CanTellLaw => _lawService.CanTell;

    /// <summary>The start has nothing to ask the player.</summary>
    public bool IsConsentDecided => _userConsentFeature?.IsDecided ?? true;

    /// <summary>
    /// Runs once the modules exist, because ConsentModules is read here and passed to
    /// InitModuleList. The geolocation request gets its law service before Connect hands it over,
    /// and ServicesInfo is filled before InitModuleList, so keep this order when adding a step.
    /// </summary>
    private void InitConsent()
    {
        var home = new SceneObject("Consent", Transform);
        var geolocation = home.Add<IPGeolocationRequest>();
        geolocation.Service = _lawService;
        _idfaTrackingFeature = new(this);
        _userConsentFeature = home.Add<UserConsentFeature>();
        _userConsentFeature.Connect(this, _cmpController, _idfaTrackingFeature, geolocation);
        _userConsentFeature.ServicesInfo = _servicesWithConsentLinker.GetServicesDictionary();
        _userConsentFeature.InitModuleList(ConsentModules, _forceGrantConsent, _forcedLaw);
    }

    /// <summary>Empty while it is not known.</summary>
    public string GetUserLaw() => _userConsentFeature?.GetUserLaw() ?? "";

    /// <summary>
    /// OPTIN is also the answer while there is no feature, so it does not prove that the player has
    /// chosen anything.
    /// </summary>
    public ConsentData.Status GetUserStatus() => _userConsentFeature?.GetUserStatus() ?? ConsentData.Status.OPTIN;

    public int GetUserConsentVersion() => _userConsentFeature?.GetUserConsentVersion() ?? 0;

    public bool IsConsentReady() => _userConsentFeature?.IsCMPInited ?? false;

    public bool ShouldShowCMP() => _userConsentFeature?.ShouldShowConsent() ?? false;

    public bool IsConsentPopUpAvailableForRegion() => _userConsentFeature?.IsConsentPopUpAvailableForRegion() ?? false;

    public bool IsConsentPopUpActive() => _userConsentFeature?.IsConsentPopUpActive() ?? false;

    /// <summary>
    /// Without a feature the call is dropped and the log reads "[Core][Consent] Can't SetProtocol :
    /// UserConsentFeature is null".
    /// </summary>
    public void SetProtocol(ConsentLawProtocol protocol) => Feature("[Core][Consent] Can't SetProtocol")?.SetProtocol(protocol);

    public void ChangeConsent(int consentVersion) => Feature("[Core][IDFA] Can't Change Consent")?.TriggerOptOutPopup(consentVersion);

    public void LaunchConsentPopup(int consentVersion) => _userConsentFeature?.LaunchConsentPopup(false, consentVersion);

    public void CloseConsentPopUp() => _userConsentFeature?.CloseConsentPopUp();

    public void ForcedShowConsent(int page) => _userConsentFeature?.ForcedShowConsent(page);

    public void ForcedShowCMP() => _userConsentFeature?.ForcedShowCMP();

    /// <summary>The player could not be asked in time. The modules start with what he has allowed so far, so that videos work.</summary>
    public void GoOnWithoutDecision() => _userConsentFeature?.TellModules();

    /// <summary>
    /// A null or empty set is ignored, so the dictionary that InitConsent took from the linker
    /// stays in force. A set given before InitConsent is dropped, not kept for later.
    /// </summary>
    public void SetModulesWithConsentData(IReadOnlyDictionary<ServiceWithConsentType, ServiceWithConsentData>? services)
    {
        if (services is { Count: > 0 } && _userConsentFeature != null)
            _userConsentFeature.ServicesInfo = services;
    }

    /// <summary>
    /// Null is accepted and clears the earlier response; GetCmpResponse then returns null too.
    /// </summary>
    public void SetCMPResponse(CmpConsentUserResponse? response)
    {
        TessalyLog.Info($"[CMP] Cmp response is set. Is response null? {response == null}");
        _cmpResponse = response;
    }

    public CmpConsentUserResponse? GetCmpResponse() => _cmpResponse;

    public bool IsATTEnabled() => _idfaTrackingFeature?.IsATTRequired() ?? false;

    /// <summary>This platform has no prompt for tracking.</summary>
    public bool IsIDFAProcessRequired() => false;

    /// <summary>For testers: the same word to all modules, past the record.</summary>
    public void TellModules(bool consent)
    {
        foreach (var module in ConsentModules)
            module.ConsentUpdate(consent);
    }

    /// <summary>
    /// Logs but does not throw, so callers still need ?. on the result. The deed becomes the start
    /// of the message.
    /// </summary>
    private UserConsentFeature? Feature(string deed)
    {
        if (_userConsentFeature == null)
            TessalyLog.Error($"{deed} : UserConsentFeature is null");
        return _userConsentFeature;
    }
}
