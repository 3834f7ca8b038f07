namespace Quillmoor.Scripts;

using Container;
using global::Core.Api.Advertising;
using global::Core.Api.TessalySDK.Ads;

/// <summary>Videos that the player watches for a reward.</summary>
public sealed class AdvertisingModel
{
    private AdvertisingPlaceholder? _shown;

    [Inject]
    public IAdvertising Advertising { get; set; }

    /// <summary>Whether there is a video now.</summary>
    public event Action<bool>? RewardedVideoStatusChanged;

    /// <summary>One covers the whole screen.</summary>
    public bool IsAdvertisingActive => _shown != null;

    /// <summary>The player owns the pack that gives rewards without videos.</summary>
    public bool NoAdsPurchased { get; set; }

    [PostConstruct]
    private void Listen()
    {
        Advertising.OnRewardedVideoStatusChanged += OnStatusChanged;
        Advertising.OnFullscreenAdClosed += OnClosed;
    }

    [Deconstruct]
    private void StopListening()
    {
        Advertising.OnRewardedVideoStatusChanged -= OnStatusChanged;
        Advertising.OnFullscreenAdClosed -= OnClosed;
    }

    public bool IsRewardedVideoReady() => Advertising.IsRewardedVideoReady();

    /// <summary>Nobody goes without the reward because the video that was promised is gone.</summary>
    public void ShowRewardedVideo(AdvertisingPlaceholder placeholder)
    {
        if (!IsRewardedVideoReady())
        {
            Log.Error($"There is no video for {placeholder.PlaceholderType}.");
            placeholder.Reward("");
            return;
        }
        _shown = placeholder;
        Advertising.ShowRewardedVideo($"{placeholder.PlaceholderType}", $"{placeholder.PlaceholderType}", null);
    }

    private void OnStatusChanged(bool isReady) => RewardedVideoStatusChanged?.Invoke(isReady);

    private void OnClosed(AdTypeEnum type, bool isEarned)
    {
        var shown = _shown;
        _shown = null;
        if (isEarned)
            shown?.Reward($"{shown.PlaceholderType}");
    }
}

/// <summary>Asks for one video.</summary>
/// <param name="Reward">Called with the video's id when the player has earned it.</param>
public sealed record AdvertisingPlaceholder(eAdsPlaceholderType PlaceholderType, Action<string> Reward);

/// <summary>What a video is watched for.</summary>
public enum eAdsPlaceholderType
{
    OfflineEarningsMultiplier = 0,
    RevenueBooster = 1,
    VipPassenger = 2,
    RVSuitcase = 3,
    RvBuilder = 4,
    vip_resource = 5,
    TimerReductionRankUp = 6,
    TimerReductionBuilding = 7,
    TimerReductionBoarding = 8,
}
