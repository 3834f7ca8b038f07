/*
 * Does the loading and showing for MediatorSDKUnit, with one FullscreenUnit for each fullscreen
 * format and a simpler unit for banners. Request passes a load through the format's
 * DelayRequester, whose wait grows with each try until the owner calls ResetDelayer after a
 * successful load. The two sealed fullscreen units differ only in their fixed arguments and in the
 * switch that disables their requests.
 */
namespace TessalySDK;

using Platform.Ads;
using Platform.Device;

/// <summary>Spaces out requests that keep failing: 0, 0.5, 1, 2 ... seconds, a minute at most.</summary>
public sealed class DelayRequester(Component host, AdFormat format)
{
    public delegate void Request();

    /// <summary>
    /// A marker as well as a start value: 2 to the power of -2 would be 0.25, but CalculateWaitTime
    /// gives 0 for it. The steps -1, 0 and 1 then give 0.5, 1 and 2 seconds; 5 gives 32, and 6
    /// gives 64, which is cut to 60.
    /// </summary>
    private const int Fresh = -2;
    private const float LongestWait = 60;
    private int _powerOfTwo = Fresh;
    private Request? _request;

    public float CalculateWaitTime() => _powerOfTwo == Fresh ? 0 : MathF.Min(MathF.Pow(2, _powerOfTwo), LongestWait);

    /// <summary>It takes the place of one that still waits.</summary>
    public void Ask(Request request)
    {
        _request = request;
        TessalyLog.Debug($"[Ads] Waiting {CalculateWaitTime()} seconds before requesting {format}");
        host.AnswerLater(
            () =>
            {
                // Counted before the request runs, so one that fails at once and asks again
                // already finds the longer wait.
                _powerOfTwo++;
                _request();
            },
            CalculateWaitTime()
        );
    }

    public void Reset()
    {
        TessalyLog.Debug($"[Ads] Ad request delayer reset for {format}");
        _powerOfTwo = Fresh;
    }
}

/// <summary>Loads and shows one format of ads that cover the screen.</summary>
public abstract class FullscreenUnit(AdNetwork network, Component host, AdFormat format, AdKind kind, string title)
{
    private readonly DelayRequester _delayer = new(host, format);

    public AdFormat Format => format;
    protected abstract bool IsDisabled { get; }

    public void ResetDelayer() => _delayer.Reset();

    public bool IsReady(string adUnit)
    {
        bool isReady = network.IsReady(kind, adUnit);
        if (TessalyLog.Level >= TessalyLogLevel.INFOS) // buttons ask in every frame
            TessalyLog.Info($"[ADS] {format} {(isReady ? "" : "not ")}ready for ad_unit {adUnit}");
        return isReady;
    }

    public void Request(string adUnit)
    {
        // The switch and the loaded state are checked when asking, not again when the wait ends.
        if (IsDisabled)
            TessalyLog.Debug($"[Ads][Mediator] {title} request disabled");
        else if (!network.IsLoaded(kind, adUnit))
            _delayer.Ask(() =>
            {
                TessalyLog.Info($"Requesting {title} from Mediator for AdUnit {adUnit}");
                network.Load(kind, adUnit);
            });
    }

    /// <summary>
    /// Does not check readiness; the caller has to ask IsReady first, as Display does.
    /// </summary>
    public void Show(string adUnit, string placement)
    {
        TessalyLog.Info($"Display {title} for AdUnit {adUnit}");
        AcquisitionAdHandler.HandleAdWatching();
        network.Show(kind, placement);
    }
}

public sealed class MediatorInterUnit(TessalySDKCore core, Component host)
    : FullscreenUnit(core.AdNetwork, host, AdFormat.INTER, AdKind.Interstitial, "Interstitial")
{
    protected override bool IsDisabled => core.DisableInterRequest;
}

public sealed class MediatorRVUnit(TessalySDKCore core, Component host)
    : FullscreenUnit(core.AdNetwork, host, AdFormat.RV, AdKind.Rewarded, "RewardedVideo")
{
    protected override bool IsDisabled => core.DisableRewardedRequest;
}

/// <summary>Banners are not loaded ahead.</summary>
public sealed class MediatorBannerUnit(AdNetwork network)
{
    /// <summary>
    /// True from ShowBanner until DestroyBanner, so removing a banner twice, or before one was
    /// shown, does nothing.
    /// </summary>
    private bool _bannerCreating;

    /// <summary>Both lists have the same order.</summary>
    public static BannerPlace ConcretePosition(BannerPosition position) =>
        Enum.IsDefined(position) ? (BannerPlace)position : BannerPlace.BottomCenter;

    public void ShowBanner(BannerPosition position)
    {
        _bannerCreating = true;
        // Positions go over by number: BOTTOM is 4 and becomes the BannerPlace with value 4, so
        // reordering either list would misplace banners. An undefined value such as 7 becomes
        // BottomCenter.
        network.ShowBanner(ConcretePosition(position));
    }

    public void DestroyBanner(string adUnit)
    {
        if (!_bannerCreating)
            return;
        TessalyLog.Info($"Banner destroyed for AdUnit {adUnit}");
        network.DestroyBanner();
        _bannerCreating = false;
    }
}
