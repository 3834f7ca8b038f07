/*
 * Gives ad code one set of callbacks for interstitials, rewarded ads and banners, told apart by
 * the Kind in each AdInfo.
 */
namespace Platform.Ads;

public enum AdKind
{
    Interstitial,
    Rewarded,
    Banner,
}

public enum BannerPlace
{
    TopCenter,
    TopLeft,
    TopRight,
    Centered,
    BottomCenter,
    BottomLeft,
    BottomRight,
}

/// <summary>One ad, as its network describes it.</summary>
/// <param name="Revenue">Dollars.</param>
/// <param name="LatencyMillis">How long it took to load.</param>
public sealed record AdInfo(
    AdKind Kind,
    string AdUnitIdentifier,
    string NetworkName,
    string CreativeIdentifier,
    double Revenue,
    long LatencyMillis,
    string Placement = ""
);

public interface IAdListener
{
    void OnInitialized();
    void OnLoaded(AdInfo ad);
    /// <summary>
    /// No AdInfo comes with a failed load, so kind and unit are passed on their own; a failed
    /// display still brings the whole ad.
    /// </summary>
    void OnLoadFailed(AdKind kind, string adUnit, string error);
    void OnDisplayed(AdInfo ad);
    void OnDisplayFailed(AdInfo ad, string error);
    void OnClicked(AdInfo ad);
    void OnRevenuePaid(AdInfo ad);
    void OnRewardReceived(AdInfo ad);
    void OnHidden(AdInfo ad);
}
