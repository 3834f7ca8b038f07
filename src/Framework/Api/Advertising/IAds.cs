namespace Core.Api.Advertising.Base;

using Core.Api.TessalySDK.Ads;
using static Core.Api.Injection.NullObject;

/// <summary>What the service and its way to the ad networks have in common. The index chooses among the units of a kind.</summary>
public interface IAds
{
    bool IsInterstitialReady(int index = 0);
    bool IsRewardedVideoReady(int index = 0);
    void ShowInterstitial(string placementId, string impressionTrigger, int index = 0);
    void ShowRewardedVideo(string rvPlacement, string placementId, Dictionary<string, object>? parameters, int index = 0);

    /// <summary>A video can be offered there.</summary>
    void ReadyRewardedVideo(string placementId);

    /// <summary>It was offered.</summary>
    void ProposeRewardedVideo(string placementId, string opeSource);

    /// <summary>The player declined.</summary>
    void RefuseRewardedVideo(string placementId);
    void CreateBanner(AdBannerPosition position, string placementId, int index = 0);
    void RemoveBanner(int index = 0);

    /// <summary>With what was passed when the video was asked for, if the network hands it back.</summary>
    event Action<Dictionary<string, object>?> OnRewardParameters;
    event Action<AdData> OnAdDisplayed;
    event Action OnBannerDisplayed;

    /// <summary>Whether the player has earned a reward before.</summary>
    event Action<AdTypeEnum, bool> OnFullscreenAdClosed;
    event Action OnBannerRemoved;
    event Action OnBannerFailedToDisplay;
    event Action<bool> OnInterstitialStatusChanged;
    event Action<bool> OnRewardedVideoStatusChanged;
    event Action<AdTypeEnum> OnAdClicked;
}

/// <summary>Never has an ad to show.</summary>
public abstract class NullAds : IAds
{
    public bool IsInterstitialReady(int index = 0) => Warn(this, false);

    public bool IsRewardedVideoReady(int index = 0) => Warn(this, false);

    public void ShowInterstitial(string placementId, string impressionTrigger, int index = 0) => Warn(this);

    public void ShowRewardedVideo(string rvPlacement, string placementId, Dictionary<string, object>? parameters, int index = 0) =>
        Warn(this);

    public void ReadyRewardedVideo(string placementId) => Warn(this);

    public void ProposeRewardedVideo(string placementId, string opeSource) => Warn(this);

    public void RefuseRewardedVideo(string placementId) => Warn(this);

    public void CreateBanner(AdBannerPosition position, string placementId, int index = 0) => Warn(this);

    public void RemoveBanner(int index = 0) => Warn(this);

    public event Action<Dictionary<string, object>?> OnRewardParameters
    {
        add { }
        remove { }
    }

    public event Action<AdData> OnAdDisplayed
    {
        add { }
        remove { }
    }

    public event Action OnBannerDisplayed
    {
        add { }
        remove { }
    }

    public event Action<AdTypeEnum, bool> OnFullscreenAdClosed
    {
        add { }
        remove { }
    }

    public event Action OnBannerRemoved
    {
        add { }
        remove { }
    }

    public event Action OnBannerFailedToDisplay
    {
        add { }
        remove { }
    }

    public event Action<bool> OnInterstitialStatusChanged
    {
        add { }
        remove { }
    }

    public event Action<bool> OnRewardedVideoStatusChanged
    {
        add { }
        remove { }
    }

    public event Action<AdTypeEnum> OnAdClicked
    {
        add { }
        remove { }
    }
}
