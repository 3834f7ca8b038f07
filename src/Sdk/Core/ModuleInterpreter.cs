/*
 * Gives the core one place from which to send events to the analytics, acquisition and ads
 * modules. Most methods only pair an event name with its parameters and pass them through
 * AnalyticsTrackEvent or AcquisitionTrackEvent. Revenue events take another path: TrackAdWatched
 * and TrackAdCrashed check their data first and then use TrackRevenue. The constructor registers
 * this object for the ad callbacks, which the other part of the class handles with the same
 * modules, and Unsubscribe ends the work of all three.
 */
namespace TessalySDK;

using System.Globalization;
using Platform.Ads;
using Platform.Store;
using static UserConsentDataCollector;

public delegate void AdCrashCallback(string adUnit, string creativeId, string network, string revenue, string placement);

/// <summary>Stands between the core and its three main modules, and knows the names of the SDK's own events.</summary>
public sealed partial class ModuleInterpreter
{
    /// <summary>
    /// The limit itself is still accepted: 10,000 ms is reported, 10,001 ms is not.
    /// </summary>
    private const int LongestLatency = 10_000; // milliseconds
    private readonly AcquisitionModule _acquisition;
    private readonly AnalyticsModule _analytics;
    private readonly InternalIDHolder _ids;

    public ModuleInterpreter(AdsMediationModule ads, AcquisitionModule acquisition, AnalyticsModule analytics, InternalIDHolder ids)
    {
        TessalyLog.Debug("[ModuleInterpreter] ModuleInterpreter initialization");
        (Ads, _acquisition, _analytics, _ids) = (ads, acquisition, analytics, ids);
        // On a first start the file is missing, so the count begins now and its time windows run
        // from this start, not from the first video. Otherwise the file is left alone until Infos
        // is needed.
        if (!Game.Current.Data.Exists(AdsEventInfos.File))
            _infos = AdsEventInfos.Begin();
        // Comes last, so that the fields are set before the ads module can call back.
        ads.SetAdsMediationModuleCallback(this);
    }

    public AdsMediationModule Ads { get; }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from ModuleInterpreter");
        // Ad callbacks that still arrive after this are tracked, but no longer reach the game;
        // Receiver logs a warning instead.
        _publicCallback = null;
        Ads.Unsubscribe();
        _acquisition.Unsubscribe();
        _analytics.Unsubscribe();
    }

    public void AnalyticsTrackEvent(string eventName, Parameters? parameters = null, string? specificAnalytics = null) =>
        _analytics.TrackEvent(eventName, parameters, specificAnalytics);

    public void TrackLevelAchieved(int levelId) => AnalyticsTrackEvent("level_achieved", new() { ["level"] = levelId });

    public void TrackUnitUnlocked(int unitId) => AnalyticsTrackEvent("unit_unlocked", new() { ["unit"] = unitId });

    public void TrackBonusDisplayed(string bonusId) => AnalyticsTrackEvent("bonus_displayed", new() { ["bonus"] = bonusId });

    public void TrackBonusClicked(string bonusId) => AnalyticsTrackEvent("bonus_clicked", new() { ["bonus"] = bonusId });

    public void TrackIAPNoAds(Parameters? parameters) => AnalyticsTrackEvent("iap_no_ads", parameters);

    public void TrackIAPStarterPack(Parameters? parameters) => AnalyticsTrackEvent("iap_starter_pack", parameters);

    public void TrackATTShown(string timestampId) => AnalyticsTrackEvent("popup_open_att", new() { ["popup_flow_id"] = timestampId });

    public void TrackATTClosed(string timestampId, int consentValue) =>
        AnalyticsTrackEvent("popup_close_att", new() { ["popup_flow_id"] = timestampId, ["consent"] = consentValue });

    public void TrackIsATTEligible(int isEligible) => AnalyticsTrackEvent("is_att_elligible", new() { ["is_att_elligible"] = isEligible });

    public void TrackConsentPopupClosed(string timestampId, int adsKey, int analyticsKey) =>
        AnalyticsTrackEvent(
            "popup_close_gdpr",
            new()
            {
                ["popup_flow_id"] = timestampId,
                ["personalized_ads"] = adsKey,
                ["support_and_analysis"] = analyticsKey,
            }
        );

    /// <summary>
    /// The values are read from UserConsentDataCollector at the moment of the call, so the player's
    /// answers must be stored there before.
    /// </summary>
    public void TrackConsentFlow() =>
        AnalyticsTrackEvent(
            "data_consent_popup",
            new()
            {
                ["age_gate"] = GetPlayerAge(),
                ["consent_popup"] = ConsentPopUpType,
                ["final_button_clicked"] = GetFinalButtonClicked(),
                ["cmp_custom_settings"] = GetCMPCustomSettings(),
                ["halvard_personalized_offers"] = GetPersonalizedOffer(),
                ["halvard_marketing_purposes"] = GetMarketingPurpose(),
            }
        );

    public void TrackIAP(Product purchase, string uaId) => _analytics.TrackIAP(purchase, uaId, null);

    /// <summary>
    /// Passes true as the last argument, while the af_ events pass false and therefore call the
    /// module directly.
    /// </summary>
    public void AcquisitionTrackEvent(string eventName, TextParameters? parameters = null) =>
        _acquisition.TrackEvent(eventName, parameters, true);

    public void TrackIAPNoAdsWithAcquisition(TextParameters? parameters) => AcquisitionTrackEvent("iap_no_ads", parameters);

    public void TrackIAPStarterPackWithAcquisition(TextParameters? parameters) => AcquisitionTrackEvent("iap_starter_pack", parameters);

    public void TrackAdWatched(string adUnit, AdInfo? ad, bool isRV)
    {
        // The checks run in this order: an ad unit that is not listed for its format sends
        // nothing, a missing AdInfo sends the event without parameters, and too long a latency
        // sends nothing. Only then is the revenue reported. It is written with the invariant
        // culture, so 0.012 keeps its point on a device that would write a comma.
        if (!_ids.GetAdUnits(isRV ? AdFormat.RV : AdFormat.INTER).Contains(adUnit))
            TessalyLog.Warning($"[Analytics] Can't TrackAdWatched : Ad Unit is not presented in collection. Ad Unit: {adUnit}");
        else if (ad == null)
        {
            TessalyLog.Warning("[Analytics] Skipping parameters for TrackAdWatched : Ad Info is null");
            _acquisition.TrackEvent("af_ad_watched", [], false);
        }
        else if (ad.LatencyMillis > LongestLatency)
            TessalyLog.Warning(
                $"[Analytics] Can't TrackAdWatched : Latency is more than 10 seconds. Latency in millis: {ad.LatencyMillis}"
            );
        else
            TrackRevenue("af_ad_watched", ad.Revenue.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Reports the ad that was about to appear when the game last ended, if there was one.</summary>
    public void TrackAdCrashed(AdCrashCallback? callback)
    {
        // Without stored data neither the event nor the callback happens. With it the event is
        // sent even when the callback is null.
        if (!AcquisitionAdHandler.IsDataAvailable)
        {
            TessalyLog.Debug("[Acquisition] Not found ad crash data");
            return;
        }
        TessalyLog.Debug("[Acquisition] Found ad crash data");
        TrackRevenue("af_ad_crashed", AcquisitionAdHandler.Revenue);
        callback?.Invoke(
            AcquisitionAdHandler.AdUnit,
            AcquisitionAdHandler.CreativeId,
            AcquisitionAdHandler.Network,
            AcquisitionAdHandler.Revenue,
            AcquisitionAdHandler.Placement
        );
        // Must stay last: the event and the callback arguments are read from the data that this
        // deletes.
        AcquisitionAdHandler.DeleteAdData();
    }

    /// <summary>
    /// Takes the revenue as text because the crash data hold it that way. The currency is fixed, so
    /// callers must pass an amount in US dollars.
    /// </summary>
    private void TrackRevenue(string eventName, string revenue) =>
        _acquisition.TrackEvent(
            eventName,
            new TextParameters
            {
                ["af_success"] = "true",
                ["af_revenue"] = revenue,
                ["af_currency"] = "USD",
            }.AddDebugParam(),
            false
        );
}
