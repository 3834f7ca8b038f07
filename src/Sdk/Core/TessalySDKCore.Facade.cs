/*
 * Passes the game's calls about ads and reports on to the ModuleInterpreter, which
 * InitializeMainModules creates. Orders mostly go through To, which returns the interpreter, or
 * logs an error and returns null; the ?. after it then skips the call, so nothing is queued for
 * later. Readiness checks, the ad counter, GetRVADID and TrackIAP read the field directly and stay
 * silent when it is null.
 */
namespace TessalySDK;

using System.Runtime.CompilerServices;
using Platform.Ads;
using Platform.Store;

public sealed partial class TessalySDKCore
{
    // ---- ads

    public void ShowInterstitial(string placementId, string impressionTrigger, string? adUnit = null) =>
        To("[Ads] ")?.Ads.ShowInterstitial(placementId, impressionTrigger, adUnit);

    public void ShowRewardedVideo(string placement, string placementId, Parameters? parameters, string? adUnit = null) =>
        To("[Ads] ")?.Ads.ShowRewardedVideo(placement, placementId, parameters, adUnit);

    /// <summary>
    /// The deed is given by hand, so the error says ShowBanner where the caller's name would be
    /// CreateBanner.
    /// </summary>
    public void CreateBanner(BannerPosition position, string placementId, string? impressionTrigger, string? adUnit = null) =>
        To("[Ads] ", "ShowBanner")?.ShowBanner(position, placementId, impressionTrigger, adUnit);

    public void RemoveBanner(string? adUnit = null) => To("[Ads] ")?.Ads.RemoveBanner(adUnit);

    /// <summary>
    /// A delegate given before the interpreter exists is lost, so register it after the core has
    /// woken.
    /// </summary>
    public void AddRewardDelegate(string key, AdsMediationModule.RewardDelegate reward) => To("[Ads] ")?.Ads.AddRewardDelegate(key, reward);

    /// <summary>
    /// With an empty area the error starts at the verb: "Can't ReadyRewardedVideo :
    /// ModuleInterpreter is null".
    /// </summary>
    public void ReadyRewardedVideo(string placementId) => To("")?.ReadyRewardedVideo(placementId);

    public void ProposeRewardedVideo(string placementId, string openSource) => To("")?.ProposeRewardedVideo(placementId, openSource);

    public void RefuseRewardedVideo(string placementId) => To("")?.RefuseRewardedVideo(placementId);

    public void SetBundleCallback(IBundlePublicCallback callback) => To("[Core] ")?.SetBundleCallbacks(callback);

    public void AddCurrentAdInfo(AdInfo ad) => To("[Analytics] ", "add ad info")?.SetCurAdInfo(ad);

    /// <summary>
    /// False means not ready or no interpreter yet; asking early logs nothing, so it can be polled.
    /// </summary>
    public bool IsInterstitialReady(string? adUnit = null) => _moduleInterpreter?.Ads.IsInterstitialReady(adUnit) ?? false;

    public bool IsRewardedVideoReady(string? adUnit = null) => _moduleInterpreter?.Ads.IsRewardedVideoReady(adUnit) ?? false;

    public int GetWatchedAdsCount() => _moduleInterpreter?.GetRewardedCount() ?? 0;

    /// <summary>
    /// A count set before the interpreter exists is dropped, and GetWatchedAdsCount goes on
    /// answering 0 until there is one.
    /// </summary>
    public void SetWatchedAdsCount(int count) => _moduleInterpreter?.SetRewardedCount(count);

    /// <summary>
    /// Empty in three cases: no interpreter, no data for the placement, or data without an AdId.
    /// </summary>
    public string GetRVADID(string placementID) => _moduleInterpreter?.GetDataForID(placementID)?.AdId ?? "";

    /// <summary>
    /// Without an interpreter the result is the default tuple, so Key and Value are both null
    /// although their types do not say so. Check Key before using the pair.
    /// </summary>
    public (string Key, object Value) GetRewardedID(string placementId) =>
        To("[Analytics] ", "Track add impression event")?.GetAddIDParameter(placementId) ?? default;

    // ---- reports

    public void AcquisitionTrackEvent(string eventName, TextParameters? parameters) =>
        To("[Acquisition] ", "TrackEvent with acquisition")?.AcquisitionTrackEvent(eventName, parameters);

    public void AcquisitionTrackIAPNoAdsEvent(TextParameters? parameters) =>
        To("[Acquisition] ", "TrackIAPNoAds with acquisition")?.TrackIAPNoAdsWithAcquisition(parameters);

    public void AcquisitionTrackIAPStarterPackEvent(TextParameters? parameters) =>
        To("[Acquisition] ", "TrackIAPStarterPack with acquisition")?.TrackIAPStarterPackWithAcquisition(parameters);

    public void AnalyticsTrackEvent(string eventName, Parameters? parameters, string? specificAnalytics = null) =>
        To("[Analytics] ", "TrackEvent")?.AnalyticsTrackEvent(eventName, parameters, specificAnalytics);

    public void TrackLevelAchieved(int levelId) => To("[Analytics] ")?.TrackLevelAchieved(levelId);

    public void TrackUnitUnlocked(int unitId) => To("[Analytics] ")?.TrackUnitUnlocked(unitId);

    public void TrackBonusDisplayed(string bonusId) => To("[Analytics] ")?.TrackBonusDisplayed(bonusId);

    public void TrackBonusClicked(string bonusId) => To("[Analytics] ")?.TrackBonusClicked(bonusId);

    public void TrackIAPNoAds(Parameters? parameters) => To("[Analytics] ")?.TrackIAPNoAds(parameters);

    public void TrackIAPStarterPack(Parameters? parameters) => To("[Analytics] ")?.TrackIAPStarterPack(parameters);

    public void TrackATTShown(string timestampId) => To("[Analytics] ")?.TrackATTShown(timestampId);

    public void TrackATTClosed(string timestampId, int consentValue) => To("[Analytics] ")?.TrackATTClosed(timestampId, consentValue);

    public void TrackIsATTEligible(int isEligible) => To("[Analytics] ")?.TrackIsATTEligible(isEligible);

    public void TrackConsentPopupClosed(string timestampId, int adsKey, int analyticsKey) =>
        To("[Analytics] ")?.TrackConsentPopupClosed(timestampId, adsKey, analyticsKey);

    public void TrackConsentFlow() => To("[Analytics] ")?.TrackConsentFlow();

    public void TrackAdWatched(string adUnit, AdInfo? ad, bool isRV) => To("[Analytics] ")?.TrackAdWatched(adUnit, ad, isRV);

    public void TrackAdCrashed(AdCrashCallback? callback) => To("[Analytics] ")?.TrackAdCrashed(callback);

    /// <summary>
    /// PurchaseProcessor calls this through Instance for each paid product it announces; without an
    /// interpreter the report is skipped and no error is logged.
    /// </summary>
    public void TrackIAP(Product purchase, string uaId) => _moduleInterpreter?.TrackIAP(purchase, uaId);

    /// <summary>The interpreter; before the core has woken there is none, and an error.</summary>
    private ModuleInterpreter? To(string area, [CallerMemberName] string deed = "")
    {
        // The compiler fills deed with the name of the calling method, so TrackLevelAchieved
        // yields "[Analytics] Can't TrackLevelAchieved : ModuleInterpreter is null". Renaming a
        // method changes its message unless the deed is passed explicitly.
        if (_moduleInterpreter == null)
            TessalyLog.Error($"{area}Can't {deed} : ModuleInterpreter is null");
        return _moduleInterpreter;
    }
}
