namespace TessalySDK;

public enum AdFormat
{
    INTER,
    RV,
    BANNER,
}

public enum BannerPosition
{
    TOP,
    TOPLEFT,
    TOPRIGHT,
    CENTER,
    BOTTOM,
    BOTTOMLEFT,
    BOTTOMRIGHT,
}

/// <summary>From the mediation unit to its module.</summary>
public interface IAdsMediationCallbacks
{
    void AdDisplayed(AdFormat type, string placementId, string origin, string? rvPlacement);
    void AdClosed(AdFormat type);
    void AdStatusChanged(AdFormat type, bool availability);
    void AdClicked(AdFormat type);
    void RewardedVideoReward(string rvPlacement);
}

/// <summary>What travels on unchanged from the module to the game.</summary>
public interface IAdNews
{
    void BannerDisplayed();
    void FullscreenAdClosed(AdFormat type);
    void BannerRemoved();
    void BannerFailedToDisplay();
    void InterstitialStatusChanged(bool availability);
    void RewardedVideoStatusChanged(bool availability);
    void AdClicked(AdFormat type);
}

/// <summary>From the module to the interpreter.</summary>
public interface IAdsMediationModuleCallbacks : IAdNews
{
    void FullscreenAdDisplayed(AdFormat type, string placementId, string origin, string? rvPlacement);
    void ReadyRewardedVideo(string placementId);
    void ProposeRewardedVideo(string placementId, string origin);
    void RefuseRewardedVideo(string placementId);
}

/// <summary>From the interpreter to the game.</summary>
public interface IBundlePublicCallback : IAdNews
{
    void FullscreenAdDisplayed(AdFormat type, string placementId, string origin);
}
