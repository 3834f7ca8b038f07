/*
 * Stands between the game's ad calls and the SDK. Calls going out name a slot by index, which
 * GetAdUnit turns into the SDK's unit id. Calls coming back, for which Register signs up after
 * injection, are translated by Convert and raised as the events of AdEvents. RewardHandler and
 * FullscreenAdClosed share one flag, so that the closing of an ad can tell whether a reward came
 * before it.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Advertising;
using Core.Api.Advertising.Adapter;
using Core.Api.TessalySDK.Ads;
using TessalySDK;

public sealed class AdvertisingParameters : IAdvertisingParameters
{
    /// <summary>
    /// Each key gets the same handler; a reward the SDK gives under a key not listed here does not
    /// reach the adapter.
    /// </summary>
    [Authored]
    public string[] DelegateList { get; set; } = [AdsMediationModule.CommonRewardKey];
}

/// <summary>Turns the game's slots into ad units, and knows whether the ad on the screen has earned its reward.</summary>
public sealed class AdvertisingAdapter : AdEvents, IAdvertisingAdapter, IBundlePublicCallback
{
    /// <summary>
    /// Set by RewardHandler, then read and cleared by FullscreenAdClosed.
    /// </summary>
    private bool _hasReward;

    [Inject]
    public IAdvertisingParameters AdvertisingParameters { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    [PostConstruct]
    private void Register()
    {
        Sdk.SetBundleCallback(this);
        foreach (string key in AdvertisingParameters.DelegateList)
            Sdk.AddRewardDelegate(key, RewardHandler);
    }

    public bool IsInterstitialReady(int index = 0) => Sdk.IsInterstitialReady(GetAdUnit(AdFormat.INTER, index));

    public bool IsRewardedVideoReady(int index = 0) => Sdk.IsRewardedVideoReady(GetAdUnit(AdFormat.RV, index));

    public void ShowInterstitial(string placementId, string impressionTrigger, int index = 0)
    {
        // An ad that is not ready is dropped without a word, so callers that need to know must ask
        // for readiness first.
        if (IsInterstitialReady(index))
            Sdk.ShowInterstitial(placementId, impressionTrigger, GetAdUnit(AdFormat.INTER, index));
    }

    public void ShowRewardedVideo(string rvPlacement, string placementId, Parameters? parameters, int index = 0)
    {
        if (IsRewardedVideoReady(index))
            Sdk.ShowRewardedVideo(rvPlacement, placementId, parameters, GetAdUnit(AdFormat.RV, index));
    }

    public void ReadyRewardedVideo(string placementId) => Sdk.ReadyRewardedVideo(placementId);

    public void ProposeRewardedVideo(string placementId, string opeSource) => Sdk.ProposeRewardedVideo(placementId, opeSource);

    public void RefuseRewardedVideo(string placementId) => Sdk.RefuseRewardedVideo(placementId);

    /// <summary>It always shows the first unit; the chosen one is reported as its origin.</summary>
    public void CreateBanner(AdBannerPosition position, string placementId, int index = 0) =>
        Sdk.CreateBanner(
            Enum.IsDefined(position) ? (BannerPosition)position : BannerPosition.BOTTOM,
            placementId,
            GetAdUnit(AdFormat.BANNER, index)
        );

    public void RemoveBanner(int index = 0) => Sdk.RemoveBanner(GetAdUnit(AdFormat.BANNER, index));

    public void FullscreenAdDisplayed(AdFormat type, string placementId, string origin) =>
        Displayed(
            new()
            {
                AdType = Convert(type),
                PlacementId = placementId,
                Origin = origin,
            }
        );

    public void AdClicked(AdFormat type) => Clicked(Convert(type));

    /// <summary>The reward is forgotten here, not at the next wish: a stray one while the film still shows must not take it away.</summary>
    public void FullscreenAdClosed(AdFormat type)
    {
        // The flag is copied and cleared before listeners hear of the closing, so one that starts
        // another ad at once begins without a reward. After a rewarded video reports true, an
        // interstitial closed next reports false.
        bool hasReward = _hasReward;
        _hasReward = false;
        Closed(Convert(type), hasReward);
    }

    private void RewardHandler(Parameters? parameters)
    {
        _hasReward = true;
        // Empty parameters become null, so listeners have one form of "nothing" to handle.
        Rewarded(parameters is { Count: > 0 } ? parameters : null);
    }

    /// <summary>None lets the SDK take the first.</summary>
    private string? GetAdUnit(AdFormat format, int index)
    {
        // An index outside the list gives null and a warning, not an exception.
        string? unit = Sdk.IDHolder.GetAdUnits(format).ElementAtOrDefault(index);
        if (unit == null)
            Log.Warning($"Id holder error: there is no ad unit {index} for {format}");
        return unit;
    }

    /// <summary>
    /// A format without a counterpart becomes None, so its events are still raised.
    /// </summary>
    private static AdTypeEnum Convert(AdFormat type) =>
        type switch
        {
            AdFormat.INTER => AdTypeEnum.Inter,
            AdFormat.RV => AdTypeEnum.RV,
            AdFormat.BANNER => AdTypeEnum.Banner,
            _ => AdTypeEnum.None,
        };
}
