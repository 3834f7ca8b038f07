/*
 * Keeps the saved no-ads purchase and carries a rewarded video from the request to its reward. A
 * caller wraps its reward in a placeholder and hands it to ShowRewardedVideo, which sends it
 * through the ad service inside a dictionary. When the service raises OnRewardParameters with that
 * dictionary, the placeholder is found among its values and paid. With no video ready, the same
 * payment runs at once.
 */
namespace Quillmoor.Scripts;

using System.ComponentModel;
using global::Core.Api.Advertising;
using global::Core.Api.TessalySDK.Ads;

public enum eNoAdsPurchaseState
{
    /// <summary>
    /// Zero is also the default of a new AdvertisingSaveData, so a fresh save starts without the
    /// purchase.
    /// </summary>
    NotPurchase = 0,
    Purchased = 1,
}

public sealed class AdvertisingSaveData
{
    public eNoAdsPurchaseState NoAdsPurchaseState;
}

/// <summary>Videos that the player watches for a reward, and whether he has bought himself free of them.</summary>
public sealed class AdvertisingModel : AObservableSavable<AdvertisingModel, AdvertisingSaveData>, IModel
{
    public readonly GameEvent OnNoAdsStatusChanged = new();

    [Inject]
    public IAdvertising Advertising { get; set; }

    /// <summary>Whether there is a video now.</summary>
    public GameEvent<bool> RewardedVideoStatusChanged { get; } = new();

    /// <summary>
    /// The key is the name of the class, so renaming AdvertisingSaveData changes the key as well.
    /// </summary>
    public override string SaveKey => nameof(AdvertisingSaveData);

    /// <summary>One covers the whole screen.</summary>
    public bool IsAdvertisingActive { get; private set; }

    /// <summary>The player owns the pack that gives rewards without videos.</summary>
    public bool NoAdsPurchased
    {
        get => SaveModel.NoAdsPurchaseState == eNoAdsPurchaseState.Purchased;
        set => SetNoAdsPurchaseState(value ? eNoAdsPurchaseState.Purchased : eNoAdsPurchaseState.NotPurchase);
    }

    public void InitSaves() => InitializeSaves();

    [PostConstruct]
    private void Initialize()
    {
        Advertising.OnRewardParameters += OnRewardedVideoShowed;
        Advertising.OnRewardedVideoStatusChanged += OnRewardedVideoStatusChanged;
        Advertising.OnFullscreenAdClosed += OnFullscreenAdClosed;
    }

    [Deconstruct]
    private void StopListening()
    {
        Advertising.OnRewardParameters -= OnRewardedVideoShowed;
        Advertising.OnRewardedVideoStatusChanged -= OnRewardedVideoStatusChanged;
        Advertising.OnFullscreenAdClosed -= OnFullscreenAdClosed;
    }

    public void SetNoAdsPurchaseState(eNoAdsPurchaseState state)
    {
        // Stored before anybody is told, so listeners that read NoAdsPurchased find the new value.
        // Setting the same state again saves and raises again, as nothing compares it with the old
        // one.
        SaveModel.NoAdsPurchaseState = state;
        SaveData();
        OnNoAdsStatusChanged.Raise();
        SetChanged();
    }

    public bool IsRewardedVideoReady() => Advertising.IsRewardedVideoReady();

    /// <summary>Nobody goes without the reward because the video that was promised is gone.</summary>
    public void ShowRewardedVideo(AdvertisingPlaceholder placeholder)
    {
        string placement = placeholder.PlaceholderType.ToDescription();
        var parameters = new Dictionary<string, object> { ["placeholder"] = placeholder };
        Log.Info($"ShowRewardedVideo - {placement}");
        if (IsRewardedVideoReady())
        {
            // Set before the call: if the ad closed while the call still ran, setting it
            // afterwards would leave it true with nothing on the screen.
            IsAdvertisingActive = true;
            Advertising.ShowRewardedVideo(placement, placement, parameters);
            return;
        }
        Log.Error($"Try show rewarded video {placement}, but video is not ready");
        // These parameters hold no rv_id, so the reward gets a generated id. IsAdvertisingActive
        // stays as it was, since no video was opened.
        OnRewardedVideoShowed(parameters);
    }

    private static void OnRewardedVideoShowed(Dictionary<string, object>? parameters)
    {
        // The id counts only if it is a string with something in it; a missing, empty or otherwise
        // typed value is replaced by a generated one.
        string id = parameters?.GetValueOrDefault("rv_id") is string { Length: > 0 } given ? given : AnalyticsHelper.GenerateId();
        // Placeholders are found by their type, not by their key. The array is a copy, so a reward
        // that changes the dictionary does not break the loop. Null parameters pay nobody.
        foreach (var placeholder in parameters?.Values.OfType<AdvertisingPlaceholder>().ToArray() ?? [])
            placeholder.GetReward(id);
    }

    private void OnRewardedVideoStatusChanged(bool status)
    {
        // The service is asked again, and its answer is what listeners get; the status that came
        // with the event only serves to log a mismatch.
        bool isReady = IsRewardedVideoReady();
        if (isReady != status)
            Log.Error(
                $"AdvertisingModel -> Do not match statuses -> OnRewardedVideoStatusChanged - {status} | IsRewardedVideoReady - {isReady}"
            );
        RewardedVideoStatusChanged.Raise(isReady);
    }

    /// <summary>
    /// Neither argument matters: the flag falls with each closing, whether the reward was earned or
    /// not.
    /// </summary>
    private void OnFullscreenAdClosed(AdTypeEnum type, bool isEarned) => IsAdvertisingActive = false;
}

/// <summary>Asks for one video.</summary>
/// <param name="reward">Called with the video's id when the player has earned it.</param>
public sealed class AdvertisingPlaceholder(eAdsPlaceholderType placeholderType, Action<string> reward)
{
    /// <summary>
    /// Null once paid. GetReward swaps it out in one atomic step before calling it, so of two
    /// calls, even from two threads, one gets the delegate and the other does nothing.
    /// </summary>
    private Action<string>? _reward = reward;

    public eAdsPlaceholderType PlaceholderType { get; } = placeholderType;

    /// <summary>Pays once, however often the network tells it.</summary>
    public void GetReward(string id) => Interlocked.Exchange(ref _reward, null)?.Invoke(id);
}

/// <summary>What a video is watched for, and what the ad networks call that place.</summary>
public enum eAdsPlaceholderType
{
    [Description("offline_earnings_multiplier")]
    OfflineEarningsMultiplier = 0,

    [Description("revenue_booster")]
    RevenueBooster = 1,

    [Description("vip_passenger")]
    VipPassenger = 2,

    [Description("rv_suitcase")]
    RVSuitcase = 3,

    [Description("rv_builder")]
    RvBuilder = 4,

    [Description("vip_resource")]
    vip_resource = 5,

    [Description("timer_reduction_rankup")]
    TimerReductionRankUp = 6,

    [Description("timer_reduction_building")]
    TimerReductionBuilding = 7,

    [Description("timer_reduction_boarding")]
    TimerReductionBoarding = 8,
}
