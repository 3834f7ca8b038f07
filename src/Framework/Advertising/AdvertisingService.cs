/*
 * Stands between the game and an optional advertising adapter. Requests go down from
 * AdvertisingService to the adapter; events come up, because Listen hooks the raising methods
 * inherited from AdEvents onto the adapter's events of the same meaning. The game therefore
 * subscribes to the service alone and needs no knowledge of the adapter. StopListening undoes the
 * hooks, and the installer binds one service for all.
 */
namespace Core.Advertising;

using Container;
using Core.Api.Advertising;
using Core.Api.Advertising.Adapter;
using Core.Api.Advertising.Base;
using Core.Api.LogService;
using Core.Api.TessalySDK.Ads;
using Core.Boot;

/// <summary>The events that service and adapter both offer.</summary>
public abstract class AdEvents
{
    public event Action<Dictionary<string, object>?>? OnRewardParameters;
    public event Action<AdData>? OnAdDisplayed;
    public event Action? OnBannerDisplayed;
    public event Action<AdTypeEnum, bool>? OnFullscreenAdClosed;
    public event Action? OnBannerRemoved;
    public event Action? OnBannerFailedToDisplay;
    public event Action<bool>? OnInterstitialStatusChanged;
    public event Action<bool>? OnRewardedVideoStatusChanged;
    public event Action<AdTypeEnum>? OnAdClicked;

    /// <summary>
    /// C# lets only the declaring class raise an event, so derived classes go through these
    /// methods. Their signatures equal those of the events, which lets Listen use them directly as
    /// handlers.
    /// </summary>
    protected void Rewarded(Dictionary<string, object>? parameters) => OnRewardParameters?.Invoke(parameters);

    protected void Displayed(AdData ad) => OnAdDisplayed?.Invoke(ad);

    protected void Closed(AdTypeEnum type, bool hasReward) => OnFullscreenAdClosed?.Invoke(type, hasReward);

    protected void Clicked(AdTypeEnum type) => OnAdClicked?.Invoke(type);

    /// <summary>
    /// From here on the raisers are public, so code outside the class family can report banner
    /// changes and availability as well.
    /// </summary>
    public void BannerDisplayed() => OnBannerDisplayed?.Invoke();

    public void BannerRemoved() => OnBannerRemoved?.Invoke();

    public void BannerFailedToDisplay() => OnBannerFailedToDisplay?.Invoke();

    public void InterstitialStatusChanged(bool availability) => OnInterstitialStatusChanged?.Invoke(availability);

    public void RewardedVideoStatusChanged(bool availability) => OnRewardedVideoStatusChanged?.Invoke(availability);
}

/// <summary>Hands the game's wishes to whichever adapter is installed, and its events back.</summary>
public sealed class AdvertisingService : AdEvents, IAdvertising
{
    /// <summary>
    /// May stay null: then requests do nothing and both readiness questions answer false.
    /// </summary>
    [Inject(Optional = true)]
    public IAdvertisingAdapter? Adapter { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>
    /// The null-conditional call yields a nullable bool; without an adapter it is null and becomes
    /// false, so callers don't offer an ad that cannot be shown.
    /// </summary>
    public bool IsInterstitialReady(int index = 0) => Adapter?.IsInterstitialReady(index) ?? false;

    public bool IsRewardedVideoReady(int index = 0) => Adapter?.IsRewardedVideoReady(index) ?? false;

    public void ShowInterstitial(string placementId, string impressionTrigger, int index = 0) =>
        Adapter?.ShowInterstitial(placementId, impressionTrigger, index);

    public void ShowRewardedVideo(string rvPlacement, string placementId, Dictionary<string, object>? parameters, int index = 0) =>
        Adapter?.ShowRewardedVideo(rvPlacement, placementId, parameters, index);

    public void ReadyRewardedVideo(string placementId) => Adapter?.ReadyRewardedVideo(placementId);

    public void ProposeRewardedVideo(string placementId, string opeSource) => Adapter?.ProposeRewardedVideo(placementId, opeSource);

    public void RefuseRewardedVideo(string placementId) => Adapter?.RefuseRewardedVideo(placementId);

    public void CreateBanner(AdBannerPosition position, string placementId, int index = 0) =>
        Adapter?.CreateBanner(position, placementId, index);

    public void RemoveBanner(int index = 0) => Adapter?.RemoveBanner(index);

    /// <summary>
    /// Needs the injected Adapter and LogService, hence a step after construction and not a
    /// constructor. A missing adapter is logged here, once, and not at each request.
    /// </summary>
    [PostConstruct]
    private void Listen()
    {
        if (Adapter == null)
        {
            LogService.LogError("Advertising adapter is null");
            return;
        }
        // Each event is passed on by raising its namesake on this object. A new event needs a line
        // here and its counterpart in StopListening.
        Adapter.OnRewardParameters += Rewarded;
        Adapter.OnAdDisplayed += Displayed;
        Adapter.OnFullscreenAdClosed += Closed;
        Adapter.OnAdClicked += Clicked;
        Adapter.OnBannerDisplayed += BannerDisplayed;
        Adapter.OnBannerRemoved += BannerRemoved;
        Adapter.OnBannerFailedToDisplay += BannerFailedToDisplay;
        Adapter.OnInterstitialStatusChanged += InterstitialStatusChanged;
        Adapter.OnRewardedVideoStatusChanged += RewardedVideoStatusChanged;
    }

    [Deconstruct]
    private void StopListening()
    {
        if (Adapter == null)
            return;
        // Delegates made from the same method and object are equal, so these remove exactly what
        // Listen added. One left out would keep the adapter holding this service and still
        // forwarding to it.
        Adapter.OnRewardParameters -= Rewarded;
        Adapter.OnAdDisplayed -= Displayed;
        Adapter.OnFullscreenAdClosed -= Closed;
        Adapter.OnAdClicked -= Clicked;
        Adapter.OnBannerDisplayed -= BannerDisplayed;
        Adapter.OnBannerRemoved -= BannerRemoved;
        Adapter.OnBannerFailedToDisplay -= BannerFailedToDisplay;
        Adapter.OnInterstitialStatusChanged -= InterstitialStatusChanged;
        Adapter.OnRewardedVideoStatusChanged -= RewardedVideoStatusChanged;
    }
}

public sealed class AdvertisingInstaller : Installer
{
    public override Type[] BootSequenceCommands => [typeof(InjectCommand<IAdvertising>)];

    /// <summary>
    /// A single instance matters: a second one would hook onto the adapter too, and handlers added
    /// to one would not be called by the other.
    /// </summary>
    protected override void MapInjections() => InjectionBinder.Rebind<IAdvertising>().To<AdvertisingService>().ToSingleton().CrossContext();
}
