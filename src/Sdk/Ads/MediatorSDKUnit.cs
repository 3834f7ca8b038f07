/*
 * Drives one ad network for interstitials, rewarded videos and banners, and turns its listener
 * calls into IAdsMediationCallbacks. Initialize starts the network; OnInitialized then applies the
 * stored consent, requests the fullscreen ads and shows a banner that was asked for too early. A
 * fullscreen ad goes through Display, OnDisplayed and OnHidden, or ends in FailDisplay; both
 * endings request the next ad. The fields _watch and _lastDelegateKey serve both fullscreen
 * formats, so the code counts on one such ad at a time.
 */
namespace TessalySDK;

using Platform.Ads;
using Platform.Device;

/// <summary>Keeps one ad of each format loaded. Every ad that it announces is closed again, also one that never appears.</summary>
/// <param name="host">Its waits end with that component.</param>
public sealed class MediatorSDKUnit(TessalySDKCore core, Component host) : AdsMediationUnit, IAdListener
{
    /// <summary>Seconds from asking for an ad to its appearing.</summary>
    private const float LongestWait = 10;

    private readonly AdNetwork _network = core.AdNetwork;
    private readonly FullscreenUnit _interstitialUnit = new MediatorInterUnit(core, host),
        _rewardedVideoUnit = new MediatorRVUnit(core, host);
    private readonly MediatorBannerUnit _bannerUnit = new(core.AdNetwork);
    /// <summary>
    /// False until OnInitialized; up to then, consent and banner requests are only stored.
    /// </summary>
    private bool _isInit,
        _consent;
    private BannerPosition? _earlyBanner;
    /// <summary>
    /// Placement of the video shown last, kept because OnRewardReceived has to name a placement to
    /// the module.
    /// </summary>
    private string _lastDelegateKey = "";
    private Routine? _watch;

    public override ServiceWithConsentType ServiceType => ServiceWithConsentType.MediatorSDK;

    public override void Initialize(IAdsMediationCallbacks callbacks)
    {
        base.Initialize(callbacks);
        if (!core.IsATTEnabled())
            TessalyLog.Debug("[IDFA] IDFA Tracking not used");
        // The listener has to be in place before the network starts, since OnInitialized arrives
        // through it and triggers the first requests.
        _network.Listener = this;
        _network.Initialize(core.IDHolder.GetID<string>(MediatorIDHolder.Category, "Mediator Key"));
    }

    /// <summary>Before the network has started, the last one waits.</summary>
    public override void UpdateUserConsent(bool consentStatus)
    {
        _consent = consentStatus;
        // Nothing is lost by returning here, because OnInitialized calls this method again with
        // the stored value.
        if (!_isInit)
            return;
        if (_consent && core.GetUserLaw() == "CCPA")
            _network.DataProcessingOptions = [];
        _network.HasUserConsent = _consent;
        TessalyLog.Info($"[ADS] ConsentStatus = {_consent}");
    }

    public override void Unsubscribe()
    {
        base.Unsubscribe();
        _network.Listener = null;
        _network.Drop();
        TessalyLog.Debug("[Unsubscribe] Mediator callback");
    }

    public override bool IsInterstitialReady(string adUnit) => _interstitialUnit.IsReady(adUnit);

    public override bool IsRewardedVideoReady(string adUnit) => _rewardedVideoUnit.IsReady(adUnit);

    public override void DisplayInterstitial(string placementId, string origin, string adUnit) =>
        Display(_interstitialUnit, adUnit, placementId, origin, null);

    public override void DisplayRewardedVideo(string rvPlacement, string placementId, string adUnit) =>
        Display(_rewardedVideoUnit, adUnit, placementId, "", rvPlacement);

    public override void DisplayBanner(BannerPosition position, string adUnit)
    {
        if (_isInit)
            _bannerUnit.ShowBanner(position);
        else
        {
            TessalyLog.Info("[ADS] Mediator not initialize yet. CreateBanner will be called again when Mediator initialize");
            _earlyBanner = position;
        }
    }

    public override void RemoveBanner(string adUnit)
    {
        // Without this, a banner removed before the network has started would still appear in
        // OnInitialized.
        _earlyBanner = null;
        _bannerUnit.DestroyBanner(adUnit);
    }

    private void Display(FullscreenUnit unit, string adUnit, string placementId, string origin, string? rvPlacement)
    {
        // Returns without a callback, so the game is told neither of a display nor of a close.
        if (!unit.IsReady(adUnit))
            return;
        // An interstitial passes null and leaves the key of the last video as it is.
        _lastDelegateKey = rvPlacement ?? _lastDelegateKey;
        unit.Show(adUnit, placementId);
        // Ends the ad on the game's side if the network reports neither a display, a failure nor a
        // close within 10 seconds.
        _watch = host.AnswerLater(
            () =>
            {
                // Cleared first so that FailDisplay does not stop the very routine it is running
                // in.
                _watch = null;
                _network.Drop();
                FailDisplay(unit, adUnit, "It did not appear.");
            },
            LongestWait
        );
        // Sent on asking, not when the ad is seen, which is why FailDisplay has to report a close.
        Callbacks?.AdDisplayed(unit.Format, placementId, origin, rvPlacement);
    }

    // ---- what the network tells

    public void OnInitialized()
    {
        // Has to be set before UpdateUserConsent, which would otherwise return early. Consent in
        // turn goes to the network before the first ads are requested.
        _isInit = true;
        UpdateUserConsent(_consent);
        core.IDHolder.GetAdUnits(AdFormat.INTER).ForEach(_interstitialUnit.Request);
        core.IDHolder.GetAdUnits(AdFormat.RV).ForEach(_rewardedVideoUnit.Request);
        if (_earlyBanner is { } position)
            _bannerUnit.ShowBanner(position);
    }

    public void OnLoaded(AdInfo ad)
    {
        if (UnitOf(ad.Kind) is { } unit)
        {
            // A successful load ends the row of failures, so the next request waits 0 seconds
            // again. Banners have no fullscreen unit and skip this.
            unit.ResetDelayer();
            AcquisitionAdHandler.HandleAdData(ad);
        }
        if (ad.Kind == AdKind.Rewarded)
            core.AddCurrentAdInfo(ad);
        Callbacks?.AdStatusChanged(FormatOf(ad.Kind), true);
    }

    public void OnLoadFailed(AdKind kind, string adUnit, string error)
    {
        TessalyLog.Info($"[Mediator] {FormatOf(kind)} failed to load with error code: {error}");
        // Asks again through the delayer, whose growing wait keeps lasting failures from turning
        // into a tight loop. For a banner this does nothing.
        Reload(UnitOf(kind), adUnit);
        Callbacks?.AdStatusChanged(FormatOf(kind), false);
    }

    public void OnDisplayed(AdInfo ad)
    {
        _watch?.Stop();
        AcquisitionAdHandler.DeleteAdData();
        if (ad.Kind == AdKind.Interstitial)
            core.TrackAdWatched(ad.AdUnitIdentifier, ad, false);
    }

    /// <summary>
    /// Expects an interstitial or a rewarded video, the two kinds for which UnitOf gives a unit.
    /// </summary>
    public void OnDisplayFailed(AdInfo ad, string error) => FailDisplay(UnitOf(ad.Kind)!, ad.AdUnitIdentifier, error);

    public void OnClicked(AdInfo ad) => Callbacks?.AdClicked(FormatOf(ad.Kind));

    public void OnRewardReceived(AdInfo ad)
    {
        TessalyLog.Info("[Mediator] Rewarded video gave its reward");
        Callbacks?.RewardedVideoReward(_lastDelegateKey);
        core.TrackAdWatched(ad.AdUnitIdentifier, ad, true);
    }

    public void OnHidden(AdInfo ad)
    {
        // Covers a close that arrives without OnDisplayed before it; otherwise the watch could
        // report a second close.
        _watch?.Stop();
        Reload(UnitOf(ad.Kind), ad.AdUnitIdentifier);
        Callbacks?.AdClosed(FormatOf(ad.Kind));
    }

    public void OnRevenuePaid(AdInfo ad)
    {
        // This switch holds back both the analytics event and the attribution report below.
        if (!core.SendImpressionSuccessEvent)
        {
            TessalyLog.Debug(
                $"[Mediator] ImpressionSuccessEvent not sent, adInfo : valid, SendImpression checkbox : False, analytics consent : {Game.Current.Settings.GetInt(UserConsentDataCollector.AnalyticsConsentKey)}"
            );
            return;
        }
        string mediation = VersionMediationManager.GetBundleMediationName();
        var facts = new TextParameters
        {
            ["ad_platform"] = mediation,
            ["ad_source"] = ad.NetworkName,
            ["ad_unit_name"] = ad.AdUnitIdentifier,
            ["ad_format"] = ad.Placement,
            ["currency"] = "USD",
        };
        var (idName, id) = core.GetRewardedID(ad.AdUnitIdentifier);
        // Copies the text facts into a set of objects, so revenue can be added as a number while
        // facts stays text only for LogAdRevenue.
        var parameters = new Parameters(facts.Select(fact => new KeyValuePair<string, object>(fact.Key, fact.Value)))
        {
            ["value"] = ad.Revenue,
            [idName] = id,
        };
        core.AnalyticsTrackEvent("ad_impression", parameters, CloudAnalyticsSDK.Id);
        TessalyLog.Debug("[Mediator]", "ImpressionSuccessEvent sent", parameters);
        if (core.Module<AcquisitionModule>().MayReport)
            core.Attribution.LogAdRevenue(ad.NetworkName, mediation, ad.Revenue, "USD", facts);
    }

    /// <summary>The game was told that it is on the screen, so it ends like a close without reward.</summary>
    private void FailDisplay(FullscreenUnit unit, string adUnit, string error)
    {
        TessalyLog.Info($"[Mediator] {unit.Format} failed to display with error code: {error}");
        // When the network itself reports the failure, this keeps the watch from reporting it once
        // more.
        _watch?.Stop();
        Reload(unit, adUnit);
        Callbacks?.AdClosed(unit.Format);
        Callbacks?.AdStatusChanged(unit.Format, false);
    }

    private static void Reload(FullscreenUnit? unit, string adUnit)
    {
        if (unit == null)
            return;
        AcquisitionAdHandler.DeleteAdData();
        unit.Request(adUnit);
    }

    private FullscreenUnit? UnitOf(AdKind kind) =>
        kind switch
        {
            AdKind.Interstitial => _interstitialUnit,
            AdKind.Rewarded => _rewardedVideoUnit,
            _ => null,
        };

    /// <summary>
    /// A kind without a fullscreen unit counts as a banner.
    /// </summary>
    private AdFormat FormatOf(AdKind kind) => UnitOf(kind)?.Format ?? AdFormat.BANNER;
}
