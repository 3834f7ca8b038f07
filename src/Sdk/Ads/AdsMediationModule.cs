/*
 * Stands between the game-facing callbacks and one mediation unit. Requests to show ads or check
 * readiness go down to the unit, and its news comes back through IAdsMediationCallbacks, where
 * banners and fullscreen ads are sent to different callbacks. ConsentUpdate is what initializes
 * the unit, and only on its first call. Parameters for a video are stored when it is asked for and
 * handed out when its reward arrives, both under the same placement. AdsMediationUnit is the
 * contract for such a service and holds the callbacks from Initialize until Unsubscribe.
 */
namespace TessalySDK;

/// <summary>Starts the ads at the first decision on consent, whatever it is, and remembers what each video was asked for.</summary>
public sealed class AdsMediationModule : ModuleWithConsent, IAdsMediationCallbacks, ModuleWithIDFA
{
    public delegate void RewardDelegate(Parameters? parameters);

    /// <summary>Its handler serves every placement that has none of its own.</summary>
    public const string CommonRewardKey = "callback_rv_received";

    /// <summary>
    /// Keyed by rvPlacement, with CommonRewardKey for the fallback. Adding a key again replaces its
    /// handler.
    /// </summary>
    private readonly Dictionary<string, RewardDelegate> _rewardDelegates = [];
    /// <summary>
    /// An entry stays until its reward takes it out or a later request for the same placement
    /// overwrites it.
    /// </summary>
    private readonly Dictionary<string, Parameters?> _currentRewardedParameters = [];
    private IAdsMediationModuleCallbacks? _callbacks;
    private AdsMediationUnit? _unit;
    private bool _isInit;

    public override string Identifier => "AdsMediationModule";
    /// <summary>
    /// Made at first use and then kept, so a readiness question asked before consent creates the
    /// unit without initializing it.
    /// </summary>
    private AdsMediationUnit Unit => _unit ??= new MediatorSDKUnit(Core, this);

    public void SetAdsMediationModuleCallback(IAdsMediationModuleCallbacks callbacks) => _callbacks = callbacks;

    public override void ConsentUpdate(bool status)
    {
        SetDataToServices(Unit);
        ConsentStatut = status || Unit.IsEssential;
        // Comes before Initialize so that the unit already knows the choice when its network
        // starts; MediatorSDKUnit stores it until then.
        Unit.UpdateUserConsent(ConsentStatut);
        TessalyLog.Debug($"[Ads][Consent] Consent is {status}, need init : {!_isInit}");
        if (!_isInit)
            Unit.Initialize(this);
        _isInit = true;
    }

    public void IDFAUpdate(string idfa)
    {
        TessalyLog.Debug("[Ads][IDFA] In AdsMediationModule, called IDFAUpdate before ConsentUpdate");
        Unit.UpdateIDFA(idfa);
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from AdsMediationModule");
        Unit.Unsubscribe();
        StopRoutines();
    }

    public void AddRewardDelegate(string key, RewardDelegate reward)
    {
        TessalyLog.Debug($"[Ads] Add {key} in RewardDelegate list");
        _rewardDelegates[key] = reward;
    }

    // ---- no ad unit stands for the first of its format

    public bool IsInterstitialReady(string? adUnit) => Unit.IsInterstitialReady(adUnit ?? GetDefaultAdUnit(AdFormat.INTER));

    public bool IsRewardedVideoReady(string? adUnit) => Unit.IsRewardedVideoReady(adUnit ?? GetDefaultAdUnit(AdFormat.RV));

    public void ShowInterstitial(string placementId, string origin, string? adUnit)
    {
        if (Core.DisableInterRequest)
            TessalyLog.Debug("[Ads] Interstitial request disabled. No Interstitial to display");
        else
            Unit.DisplayInterstitial(placementId, origin, adUnit ?? GetDefaultAdUnit(AdFormat.INTER));
    }

    public void ShowRewardedVideo(string rvPlacement, string placementId, Parameters? parameters, string? adUnit)
    {
        if (Core.DisableRewardedRequest)
        {
            TessalyLog.Debug("[Ads] Rewarded video request disabled. No Rewarded video to display");
            return;
        }
        // Stored before the unit is asked, because the reward comes later through a callback that
        // carries only the placement.
        _currentRewardedParameters[rvPlacement] = parameters;
        Unit.DisplayRewardedVideo(rvPlacement, placementId, adUnit ?? GetDefaultAdUnit(AdFormat.RV));
    }

    public void ShowBanner(BannerPosition position, string? adUnit)
    {
        if (Core.DisableBannerRequest)
            TessalyLog.Debug("[Ads] Banner request disabled. No banner to display");
        else
            Unit.DisplayBanner(position, adUnit ?? GetDefaultAdUnit(AdFormat.BANNER));
    }

    public void RemoveBanner(string? adUnit) => Unit.RemoveBanner(adUnit ?? GetDefaultAdUnit(AdFormat.BANNER));

    /// <summary>
    /// The pattern matches only a list with at least one entry: [a, b] gives a, while an empty list
    /// gives an empty string.
    /// </summary>
    private string GetDefaultAdUnit(AdFormat format) => Core.IDHolder.GetAdUnits(format) is [var first, ..] ? first : "";

    // ---- what the unit tells

    public void AdDisplayed(AdFormat type, string placementId, string origin, string? rvPlacement)
    {
        if (type == AdFormat.BANNER)
            _callbacks?.BannerDisplayed();
        else
            _callbacks?.FullscreenAdDisplayed(type, placementId, origin, rvPlacement);
        TessalyLog.Debug($"[Ads] AdFormat {type} displayed");
    }

    public void AdClosed(AdFormat type)
    {
        if (type == AdFormat.BANNER)
            _callbacks?.BannerRemoved();
        else
            _callbacks?.FullscreenAdClosed(type);
        TessalyLog.Debug($"[Ads] AdFormat {type} closed");
    }

    public void AdClicked(AdFormat type)
    {
        _callbacks?.AdClicked(type);
        TessalyLog.Debug($"[Ads] AdFormat {type} clicked");
    }

    /// <summary>
    /// For a banner only false is passed on, as BannerFailedToDisplay; true reaches just the log.
    /// </summary>
    public void AdStatusChanged(AdFormat type, bool availability)
    {
        if (type == AdFormat.INTER)
            _callbacks?.InterstitialStatusChanged(availability);
        else if (type == AdFormat.RV)
            _callbacks?.RewardedVideoStatusChanged(availability);
        else if (!availability)
            _callbacks?.BannerFailedToDisplay();
        TessalyLog.Debug($"[Ads] Ad availability for {type} (changed to {availability}");
    }

    public void RewardedVideoReward(string rvPlacement)
    {
        // Remove also hands the value over, so the parameters of one request serve one reward;
        // without an entry they are null. For example, a reward for "shop" with no handler of its
        // own goes to the handler under CommonRewardKey, with the parameters stored for "shop".
        // With neither handler, the entry is still removed and nothing is called.
        _currentRewardedParameters.Remove(rvPlacement, out var parameters);
        (_rewardDelegates.GetValueOrDefault(rvPlacement) ?? _rewardDelegates.GetValueOrDefault(CommonRewardKey))?.Invoke(parameters);
    }
}

/// <summary>The way to one mediation service.</summary>
public abstract class AdsMediationUnit : IServiceWithConsent
{
    /// <summary>
    /// When true, ConsentUpdate passes consent on as given even if its status is false.
    /// </summary>
    public bool IsEssential { get; set; }
    public abstract ServiceWithConsentType ServiceType { get; }
    protected IAdsMediationCallbacks? Callbacks { get; private set; }

    public virtual void Initialize(IAdsMediationCallbacks callbacks) => Callbacks = callbacks;

    public abstract void UpdateUserConsent(bool consentStatus);

    public virtual void UpdateIDFA(string idfa) { }

    public abstract void DisplayInterstitial(string placementId, string origin, string adUnit);
    public abstract void DisplayRewardedVideo(string rvPlacement, string placementId, string adUnit);
    public abstract void DisplayBanner(BannerPosition position, string adUnit);
    public abstract void RemoveBanner(string adUnit);
    public abstract bool IsInterstitialReady(string adUnit);
    public abstract bool IsRewardedVideoReady(string adUnit);

    /// <summary>
    /// Units reach the game through Callbacks, so clearing it silences them. An override has to
    /// call this base method to keep that effect.
    /// </summary>
    public virtual void Unsubscribe()
    {
        Callbacks = null;
        TessalyLog.Debug("[Unsubscribe] AdsMediationUnit callback");
    }
}
