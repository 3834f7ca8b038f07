namespace TessalySDK;

using static ConsentData;

/// <summary>A law that holds whatever the service says.</summary>
public enum LawBehaviour
{
    DEFAULT,
    GDPR,
    CCPA,
    Cmp,
}

public interface ConsentLawProtocol
{
    /// <summary>The consent step is over.</summary>
    void ConsentLawAccepted();

    /// <summary>A law is in place that needs the player's decision.</summary>
    void ConsentProcessReady();
}

public delegate void ConsentsUpdatedCallback(Dictionary<string, bool> modulesConsent, Status status);

public static class UserConsentEvents
{
    /// <summary>It is settled which law holds.</summary>
    public static GameEvent UserConsentInitialized { get; } = new();
}

/// <summary>Finds out which law holds and whether the player must be asked, keeps his decision, and tells it to the modules.</summary>
public sealed partial class UserConsentFeature : Component
{
    public const int CURRENT_CONSENT_VERSION = 1;

    private readonly ConsentData _userData = new();
    private Dictionary<string, ModuleWithConsent> _modulesList = [];
    private TessalySDKCore _core = null!;
    private CMPController _cmpController = null!;
    private IDFATrackerFeature _tracker = null!;
    private IPGeolocationRequest _geoloc = null!;
    private ConsentLawProtocol? _protocol;
    private bool _naturallyShowedConsent;

    /// <summary>The law is forced, or there is none: neither service nor platform is asked.</summary>
    private bool _isLawGiven;

    /// <summary>Nobody could be asked for the law. Nothing is stored then, so that all count as new once somebody can.</summary>
    private bool _keepsNothing;

    public IReadOnlyDictionary<ServiceWithConsentType, ServiceWithConsentData>? ServicesInfo { get; set; }
    public bool IsCMPInited { get; private set; }

    /// <summary>The start has nothing to ask the player.</summary>
    public bool IsDecided => _keepsNothing || (GetUserStatus() != Status.UNKNOWN && !IsNewVersion);

    private static bool IsNewVersion => ConsentVersionChecker.CheckIsNewConsentVersion(CURRENT_CONSENT_VERSION);

    public Status GetUserStatus() => _userData.ConsentStatus;

    public string GetUserLaw() => _userData.ApplicableLaw;

    public int GetUserConsentVersion() => _userData.ConsentVersion;

    public bool ShouldShowConsent() => !IsDecided || (_cmpController.IsCorrectLawForCMP() && _cmpController.ShouldCollectConsent());

    // ---- the start

    internal void Connect(TessalySDKCore core, CMPController cmpController, IDFATrackerFeature tracker, IPGeolocationRequest geoloc)
    {
        (_core, _cmpController, _tracker, _geoloc) = (core, cmpController, tracker, geoloc);
        cmpController.OnInitializationCompleted.Add(OnCMPInitialized);
    }

    /// <summary>What was decided earlier holds from here on; the law is looked for behind it.</summary>
    public void InitModuleList(IEnumerable<ModuleWithConsent> modules, bool grantFullConsent, LawBehaviour lawForTest)
    {
        _modulesList = modules.ToDictionary(module => module.Identifier);
        _keepsNothing = _core.LawService.IsLawless && !grantFullConsent && lawForTest == LawBehaviour.DEFAULT;
        if (!_keepsNothing)
            ConsentFileManager.LoadConsent(_userData);
        foreach (string module in _modulesList.Keys)
            _userData.ModuleStatus.TryAdd(module, false);

        if (_keepsNothing || grantFullConsent || (GetUserLaw() == "" && OldVersionChecker.WasGDPRCompliant()))
        {
            TessalyLog.Info("[Consent] UserConsentModule initialize with full Consent");
            (_userData.ApplicableLaw, _isLawGiven) = (ROTW_REGION_LAW, true);
            ForceGrantConsent();
            TellModules();
            return;
        }
        SetConsentLawBehaviour(lawForTest);
        if (GetUserLaw() == ROTW_REGION_LAW)
            SetAll(false); // it was no decision of his, and he may have moved since
        StoreSwitches(); // a popup that was killed may have left some on
        if (GetUserStatus() != Status.UNKNOWN || _userData.ModuleStatus.ContainsValue(true))
            TellModules();
        if (!_isLawGiven)
            Run(InitializeCMP(after: 0));
    }

    private void SetConsentLawBehaviour(LawBehaviour forced)
    {
        if (forced == LawBehaviour.DEFAULT || (GetUserLaw() != "" && GetUserLaw() != $"{forced}"))
            TessalyLog.Debug("[Consent] Law behaviour is DEFAULT or user already has law set");
        else if (forced == LawBehaviour.Cmp)
            _geoloc.Forced = GDPR_REGION_LAW;
        else
            (_userData.ApplicableLaw, _isLawGiven) = ($"{forced}", true);
    }

    private IEnumerator<Wait> InitializeCMP(float after)
    {
        if (after > 0)
            yield return Wait.RealSeconds(after);
        while (!_core.LawService.IsReachable)
            yield return Wait.RealSeconds(InternetConnectionChecker.CONNECTION_CHECK_DELAY);
        yield return InternetConnectionChecker.CheckInternetConnectionAsync();
        _cmpController.InitializeCMP(_geoloc);
    }

    private void OnCMPInitialized(bool isReady)
    {
        IsCMPInited = isReady;
        TessalyLog.Info(isReady ? "[Consent] CMP initialized" : "[Consent] Wait till internet connection to initialize cmp");
        if (!isReady)
            Run(InitializeCMP(after: InternetConnectionChecker.CONNECTION_CHECK_DELAY));
    }

    public void SetProtocol(ConsentLawProtocol protocol)
    {
        _protocol = protocol;
        Run(ProcessConsent());
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from UserConsentModule");
        _protocol = null;
        _cmpController.OnInitializationCompleted.Remove(OnCMPInitialized);
        _geoloc.StopRoutines();
        StopRoutines();
    }

    // ---- the law

    private IEnumerator<Wait> ProcessConsent()
    {
        yield return Wait.Until(() => _isLawGiven || IsCMPInited);
        if (GetUserStatus() == Status.OPTOUT)
            _userData.ConsentStatus = Status.OPTIN;
        if (_isLawGiven)
            TakeLaw(GetUserLaw());
        else
            _geoloc.GeolocateUser(
                answer => TakeLaw(answer.Law),
                _ =>
                {
                    TessalyLog.Warning("[Consent] Can't get Geolocation from server");
                    TakeLaw(null);
                }
            );
    }

    /// <param name="answer">One that is missing or unknown leaves the stored law as it is.</param>
    private void TakeLaw(string? answer)
    {
        if (IsConsentPopUpActive()) // he is deciding right now, and his switches do not count yet
            return;
        if (answer != null)
        {
            TessalyLog.Info($"[Consent] Law detected with Geolocation : {answer}");
            UserConsentDataCollector.SetCorrectPopUpType(answer);
        }
        string before = GetUserLaw();
        if (_cmpController.IsCorrectLawForCMP())
            _userData.ApplicableLaw = _cmpController.GetCMPLaw();
        else if (answer is GDPR_REGION_LAW or CCPA_REGION_LAW or ROTW_REGION_LAW)
            _userData.ApplicableLaw = answer;
        _naturallyShowedConsent = ShouldShowConsent() || before == ROTW_REGION_LAW && GetUserLaw() != before;
        ManageConsentLaw();
        UserConsentEvents.UserConsentInitialized.Raise();
    }

    private void ManageConsentLaw()
    {
        if (GetUserLaw() == ROTW_REGION_LAW)
        {
            TessalyLog.Debug("[Consent] No Law concerned for this user");
            ForceGrantConsent();
        }
        else if (_naturallyShowedConsent)
            _userData.ConsentStatus = Status.UNKNOWN;

        if (GetUserStatus() == Status.UNKNOWN && IsConsentPopUpAvailableForRegion())
        {
            TessalyLog.Debug("[Consent] User consent set to UNKNOWN");
            ConsentFileManager.SaveConsent(_userData); // whoever is playing already is asked at the next start
            _protocol?.ConsentProcessReady();
        }
        else
            UpdateOpt(_userData.ModuleStatus, GetUserStatus());
    }

    private void ForceGrantConsent()
    {
        _userData.ConsentStatus = Status.OPTIN;
        SetAll(true);
        if (!_keepsNothing)
            Store();
    }

    private void SetAll(bool consent)
    {
        foreach (string module in _userData.ModuleStatus.Keys.ToList())
            _userData.ModuleStatus[module] = consent;
    }

    // ---- the decision

    /// <summary>The end of every decision.</summary>
    private void UpdateOpt(Dictionary<string, bool> modulesConsent, Status status)
    {
        foreach (string removed in modulesConsent.Keys.Except(_modulesList.Keys).ToList())
            modulesConsent.Remove(removed);
        _userData.ConsentStatus = status;
        if (!_keepsNothing)
            Store();
        TessalyLog.Info("[Consent] Start initialization of advertising parameters");
        _core.GetAdvertisingManager().SetCorrectID();
        TellModules();
        if (status != Status.OPTOUT)
            UseIDFAFeature();
        if (_naturallyShowedConsent)
            _core.TrackConsentFlow();
        _naturallyShowedConsent = false;
    }

    /// <summary>What the record says. Of a player who was never asked it says no.</summary>
    public void TellModules()
    {
        foreach (var (identifier, module) in _modulesList)
        {
            module.SetServicesData(ServicesInfo);
            module.ConsentUpdate(_userData.GetModuleConsent(identifier));
        }
    }

    private void Store()
    {
        ConsentVersionChecker.ChangeSavedConsentVersion(CURRENT_CONSENT_VERSION);
        StoreSwitches();
        Game.Current.Settings.Flush();
        ConsentFileManager.SaveConsent(_userData);
    }

    private void StoreSwitches()
    {
        var settings = Game.Current.Settings;
        settings.Set(GDPRLikeConsentPopUp.ANALYTICS_KEY, _userData.GetModuleConsent(GDPRLikeConsentPopUp.AnalyticsModule) ? 1 : 0);
        settings.Set(GDPRLikeConsentPopUp.ADS_KEY, _userData.GetModuleConsent(GDPRLikeConsentPopUp.AdsModule) ? 1 : 0);
    }
}
