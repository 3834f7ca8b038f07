/*
 * Passes the game's reports on to the SDK. AnalyticsAdapter forwards its calls unchanged, while
 * AcquisitionService first adds the player's id to the parameters. AcquisitionService also listens
 * for one scene change, from construction until that change or its own end, to report a crashed
 * ad. The analyse classes accept calls and do nothing.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Analytics;
using Core.Api.Analytics.Adapter;
using Core.Api.AuthenticationService;
using Core.Api.TessalySDK.Acquisition;
using Core.Api.TessalySDK.Analyse;
using TessalySDK;

public sealed class AnalyticsAdapter : IAnalyticsAdapter
{
    [Inject]
    public TessalySDKCore Sdk { get; set; }

    /// <summary>
    /// The network goes through as given, null included.
    /// </summary>
    public void TrackEvent(string eventName, Parameters? eventParameters, string? specificNetwork) =>
        Sdk.AnalyticsTrackEvent(eventName, eventParameters, specificNetwork);

    public void TrackLevelAchieved(int levelId) => Sdk.TrackLevelAchieved(levelId);

    public void TrackUnitUnlocked(int unitId) => Sdk.TrackUnitUnlocked(unitId);

    public void TrackBonusDisplayed(string bonusId) => Sdk.TrackBonusDisplayed(bonusId);

    public void TrackBonusClicked(string bonusId) => Sdk.TrackBonusClicked(bonusId);

    public void TrackIAPNoAds(Parameters? parameter) => Sdk.TrackIAPNoAds(parameter);

    public void TrackIAPStarterPack(Parameters? parameter) => Sdk.TrackIAPStarterPack(parameter);
}

/// <summary>Events for the attribution, with the player's id. With the first scene it reports an ad that has ended the last run.</summary>
public sealed class AcquisitionService : IAcquisition
{
    /// <summary>
    /// Read when the first scene change arrives, so it must be set before then to be used.
    /// </summary>
    public AdCrashCallback? AdCrashedCustom;

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    /// <summary>
    /// May stay null where no player model is bound; WithIdOf is then handed the null.
    /// </summary>
    [Inject(Optional = true)]
    public IPlayerModel? PlayerModel { get; set; }

    public void TrackEvent(string eventName, TextParameters? parameters) =>
        Sdk.AcquisitionTrackEvent(eventName, parameters.WithIdOf(PlayerModel));

    public void AcquisitionTrackIAPNoAdsEvent(TextParameters? parameters) =>
        Sdk.AcquisitionTrackIAPNoAdsEvent(parameters.WithIdOf(PlayerModel));

    public void AcquisitionTrackIAPStarterPackEvent(TextParameters? parameters) =>
        Sdk.AcquisitionTrackIAPStarterPackEvent(parameters.WithIdOf(PlayerModel));

    /// <summary>
    /// AddOnce makes the report happen at the first change and not at later ones.
    /// </summary>
    [PostConstruct]
    private void Listen() => Game.Current.Scenes.Changed.AddOnce(OnSceneLoaded);

    /// <summary>
    /// If the service ends before a scene has changed, the report is not made and no handler to a
    /// dead service stays behind.
    /// </summary>
    [Deconstruct]
    private void StopListening() => Game.Current.Scenes.Changed.Remove(OnSceneLoaded);

    /// <summary>
    /// The scene itself does not matter; its arrival only sets the moment.
    /// </summary>
    private void OnSceneLoaded(Scene scene) => Sdk.TrackAdCrashed(AdCrashedCustom);
}

/// <summary>This SDK has no crash analysis: it takes all calls, quietly.</summary>
public class AnalyseAdapter : IAnalyseService
{
    public void AppLaunched() { }

    /// <summary>
    /// Causes no crash here, so it cannot be used to try out crash reporting.
    /// </summary>
    public void CrashTest() { }

    public void BreadcrumbMessage(string text) { }

    public void LogMessage(string text, LogMessageType type, TextParameters? dataDict, bool isScreenshotRequired) { }

    public void StartTimer(string timerName) { }

    public void StopTimer(string timerName) { }

    public void Login(string user, bool isHighValue) { }

    public void SetSessionProperties(string propertyName, string propertyValue, bool isPermanent) { }
}

/// <summary>
/// Adds nothing to its base: calls through this type are swallowed as well.
/// </summary>
public sealed class AnalyseService : AnalyseAdapter;
