/*
 * Follows each ad from ready to closed, sends the matching analytics and acquisition events, and
 * passes the ads module's callbacks on to the game's receiver. Videos keep their event data in a
 * table by placement, so that ready, propose, refuse, shown and end can carry the same id;
 * interstitials and banners have one current entry each. The displayed callback stores the current
 * placement, which the closed callback needs for its end event. The count of videos shown and its
 * starting date are kept in a file and drive the milestone events.
 */
namespace TessalySDK;

using Platform.Ads;

public sealed partial class ModuleInterpreter : IAdsMediationModuleCallbacks
{
    private const int TWO_DAYS = 172_800,
        THREE_DAYS = 259_200; // seconds

    /// <summary>By placement: the id that ties together all events of one video.</summary>
    private readonly Dictionary<string, AdsEventData> _rvEventIDTable = [];
    private IBundlePublicCallback? _publicCallback;
    private AdsEventInfos? _infos;
    private AdsEventData? _currentInterstitial,
        _currentBanner;
    /// <summary>
    /// Set when an interstitial or a video appears and cleared when it closes, so one display
    /// yields at most one end event.
    /// </summary>
    private string? _currentPlacementId;
    private AdInfo? _curAdInfo;

    /// <summary>Read when first needed, which spares the start.</summary>
    private AdsEventInfos Infos => _infos ??= AdsEventInfos.Load();

    /// <summary>
    /// Rounds up to whole seconds: 1,200 ms gives 2. Before the first SetCurAdInfo it is an empty
    /// text, which is why the type is object.
    /// </summary>
    private object LoadingSeconds => _curAdInfo == null ? "" : (int)Math.Ceiling(_curAdInfo.LatencyMillis / 1000.0);

    private IBundlePublicCallback? Receiver
    {
        get
        {
            if (_publicCallback == null)
                TessalyLog.Warning("[Ads] Can't call IBundlePublicCallback : use SetBundleCallbacks() to get ads callbacks");
            return _publicCallback;
        }
    }

    public void SetBundleCallbacks(IBundlePublicCallback callback) => _publicCallback = callback;

    public void SetCurAdInfo(AdInfo ad) => _curAdInfo = ad;

    public int GetRewardedCount() => Infos.RvShown;

    /// <summary>
    /// The record is replaced, not changed, and the field is set before saving, so a reader in the
    /// same frame already sees the new count.
    /// </summary>
    public void SetRewardedCount(int count) => (_infos = Infos with { RvShown = count }).Save();

    public AdsEventData? GetDataForID(string placementId) => _rvEventIDTable.GetValueOrDefault(placementId);

    /// <summary>A fresh id, in place of what the placement had.</summary>
    public (string Key, object Value) GetAddIDParameter(string placementId) => ("rv_id", SetDataForID(placementId, false, null).AdId);

    public void ShowBanner(BannerPosition position, string placementId, string? origin, string? adUnit)
    {
        // The first field holds the placement here, not an event id; TrackBanner reports it as
        // placement_id.
        _currentBanner = new(placementId, origin ?? "");
        Ads.ShowBanner(position, adUnit);
    }

    public void ReadyRewardedVideo(string placementId) =>
        AnalyticsTrackEvent(
            "ad_rewarded_ready",
            new()
            {
                ["placement_id"] = placementId,
                ["rv_id"] = SetDataForID(placementId, false, null).AdId,
                ["ad_loading_time_sec"] = LoadingSeconds,
            }
        );

    public void ProposeRewardedVideo(string placementId, string origin)
    {
        // Must come before the event, because OfVideo reads the table. An id that begins with
        // "R_", left by ReadyRewardedVideo, is kept and only its origin changes; with no entry, or
        // one that begins with "P_", a new "P_" id is made.
        SetDataForID(placementId, true, origin);
        AnalyticsTrackEvent(
            "ad_rewarded_propose",
            new(OfVideo(placementId)) { ["ad_loading_time_sec"] = LoadingSeconds, ["ad_filled"] = Ads.IsRewardedVideoReady(null) }
        );
    }

    public void RefuseRewardedVideo(string placementId) =>
        AnalyticsTrackEvent("ad_rewarded_refuse", new(OfVideo(placementId)) { ["ad_was_filled"] = Ads.IsRewardedVideoReady(null) });

    public void FullscreenAdDisplayed(AdFormat type, string placementId, string origin, string? rvPlacement)
    {
        // The events go out before the receiver is told, so game code that runs in the callback
        // finds the placement and the count already updated.
        if (type == AdFormat.BANNER)
            TrackBanner();
        else if (type == AdFormat.RV)
            TrackVideo(_currentPlacementId = placementId, rvPlacement ?? "");
        else
        {
            (_currentInterstitial, _currentPlacementId) = (new(Ticks(), origin), placementId);
            AnalyticsTrackEvent("ad_interstitial_shown", OfInterstitial(placementId));
            AcquisitionTrackEvent("ad_interstitial_shown");
        }
        Receiver?.FullscreenAdDisplayed(type, placementId, origin);
    }

    public void FullscreenAdClosed(AdFormat type)
    {
        // A close without a recorded display sends no end event, but the receiver still hears of
        // it.
        if (_currentPlacementId is { } placementId && type != AdFormat.BANNER)
        {
            _currentPlacementId = null;
            if (type == AdFormat.RV)
                AnalyticsTrackEvent("ad_rewarded_end", OfVideo(placementId));
            else
                AnalyticsTrackEvent("ad_interstitial_end", OfInterstitial(placementId));
        }
        Receiver?.FullscreenAdClosed(type);
    }

    public void BannerDisplayed()
    {
        TrackBanner();
        Receiver?.BannerDisplayed();
    }

    public void BannerRemoved() => Receiver?.BannerRemoved();

    public void BannerFailedToDisplay() => Receiver?.BannerFailedToDisplay();

    public void InterstitialStatusChanged(bool availability) => Receiver?.InterstitialStatusChanged(availability);

    public void RewardedVideoStatusChanged(bool availability) => Receiver?.RewardedVideoStatusChanged(availability);

    public void AdClicked(AdFormat type) => Receiver?.AdClicked(type);

    private void TrackVideo(string placementId, string rvPlacement)
    {
        // The new count must be stored before the checks below, since HasToCallEvent reads it from
        // Infos. The 10th video within 172,800 seconds of the start sends rewarded_10th to both
        // modules and rv_10th_first_48h to acquisition; the 15th can send only the 72-hour event.
        int count = Infos.RvShown + 1;
        SetRewardedCount(count);
        AnalyticsTrackEvent("ad_rewarded_shown", new(OfVideo(placementId).Prepend(new("placement", rvPlacement))));
        AcquisitionTrackEvent("ad_rewarded_shown");
        if (count is 10 or 20 or 30 or 40)
        {
            AnalyticsTrackEvent($"rewarded_{count}th");
            AcquisitionTrackEvent($"rewarded_{count}th");
        }
        if (HasToCallEvent(10, TWO_DAYS))
            AcquisitionTrackEvent("rv_10th_first_48h");
        if (HasToCallEvent(15, THREE_DAYS))
            AcquisitionTrackEvent("rv_15th_first_72h");
    }

    /// <summary>
    /// Tests for equality, not for "at least", so that the event does not repeat with each further
    /// video. The end of the window still counts.
    /// </summary>
    private bool HasToCallEvent(int required, int window) =>
        Infos.RvShown == required && Epoch.SecondsElapsed(Infos.StartingDate) <= window;

    private void TrackBanner()
    {
        // A banner that appears before any ShowBanner call is still counted, but without
        // parameters.
        AnalyticsTrackEvent(
            "ad_banner_shown",
            _currentBanner is { } banner ? new() { ["placement_id"] = banner.AdId, ["impression_trigger"] = banner.Origin } : null
        );
        AcquisitionTrackEvent("ad_banner_shown");
    }

    /// <summary>A video that was ready keeps its id when it is proposed; everything else begins a new one.</summary>
    private AdsEventData SetDataForID(string placementId, bool isFromPropose, string? origin) =>
        _rvEventIDTable[placementId] =
            isFromPropose && GetDataForID(placementId) is { AdId: ['R', '_', ..] } ready
                ? ready with
                {
                    Origin = origin ?? ready.Origin,
                }
                : new($"{(isFromPropose ? 'P' : 'R')}_{Ticks()}", origin ?? "");

    private Parameters OfVideo(string placementId) => OfAd(placementId, GetDataForID(placementId), "rv_id", "open_source");

    private Parameters OfInterstitial(string placementId) => OfAd(placementId, _currentInterstitial, "fs_id", "impression_trigger");

    /// <summary>
    /// Without event data only the placement is sent, so a refusal or an end for an unknown
    /// placement does not fail.
    /// </summary>
    private static Parameters OfAd(string placementId, AdsEventData? ad, string idName, string originName) =>
        ad == null
            ? new() { ["placement_id"] = placementId }
            : new()
            {
                ["placement_id"] = placementId,
                [idName] = ad.AdId,
                [originName] = ad.Origin,
            };

    private static string Ticks() => $"{Game.Current.Clock.LocalNow.Ticks}";
}

public sealed record AdsEventData(string AdId, string Origin);

/// <summary>How many videos this installation has shown, and since when it counts.</summary>
public sealed record AdsEventInfos(int RvShown, int StartingDate)
{
    public const string File = ".TessalySDK/ads_infos.save";
    /// <summary>
    /// These names are part of the file format. Read compares the class name, so after a change
    /// existing files count as unreadable and Load starts again from zero.
    /// </summary>
    private const string ClassName = "TessalySDK.AdsEventInfos",
        Shown = "rv_shown",
        Started = "starting_date";

    /// <summary>
    /// A missing or damaged file is replaced at once by a count of 0 that starts now.
    /// </summary>
    internal static AdsEventInfos Load() =>
        ObjectFile.Read(File, ClassName, record => new AdsEventInfos(record.GetInt32(Shown), record.GetInt32(Started))) ?? Begin();

    internal static AdsEventInfos Begin()
    {
        TessalyLog.Debug("[Ads] No Ads Infos found");
        var infos = new AdsEventInfos(0, Epoch.Current());
        infos.Save();
        return infos;
    }

    /// <summary>
    /// The bytes are made only when the store calls the delegate. The record cannot change in
    /// between, so they hold the values of this Save.
    /// </summary>
    internal void Save() =>
        Game.Current.Data.StoreAtFrameEnd(File, () => ObjectFile.Bytes(ClassName, (Shown, RvShown), (Started, StartingDate)));
}

/// <summary>Whole seconds since 1970, UTC.</summary>
public static class Epoch
{
    public static int Current() => unchecked((int)(long)(Time.UtcNow - DateTime.UnixEpoch).TotalSeconds);

    /// <summary>
    /// Widening to long keeps the subtraction from overflowing. The distance has no sign: a clock
    /// set back 600 seconds before the start gives 600, not -600.
    /// </summary>
    public static long SecondsElapsed(int since) => Math.Abs((long)Current() - since);
}
