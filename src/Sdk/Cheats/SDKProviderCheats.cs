/*
 * Gives testers one panel that shows test ads and the configured ids, and another that causes
 * errors for crash reports. The ad buttons go through IAdvertising, while the mediation debugger
 * is opened on the network directly. The id messages share OfIds, which loads the id holder on
 * each call and passes it to a function that builds the lines. In the crash panel, the delayed
 * crash waits in a routine and then throws through SingleCrash, and its routine is kept so that it
 * can be stopped.
 */
namespace Core.TessalySDKProvider;

using Container;
using Core.Api.Advertising;
using Core.Api.CheatSystem;
using Core.Api.Utilities.Providers;
using Platform.Ads;
using Platform.Reports;
using TessalySDK;
using static Core.Api.CheatSystem.CheatPages;

/// <summary>Shows testers ads, and the ids under which they are fetched.</summary>
[CheatClass("Tessaly SDK"), CheatSortingOrder(500), CheatContext(FrameworkContext)]
public sealed class SDKProviderCheats
{
    /// <summary>
    /// The video uses the key under which AdsMediationModule looks for its common reward handler,
    /// so a test needs no handler of its own as long as a common one is registered.
    /// </summary>
    private const string Video = AdsMediationModule.CommonRewardKey,
        Interstitial = "callback_fs_received";

    [Inject]
    public IAdvertising Advertising { get; set; }

    [Inject]
    public AdNetwork AdNetwork { get; set; }

    [
        CheatGroup("open_mediator_debugger", "Open Mediator Debugger"),
        CheatMethod("open_mediator_debugger", "Open Mediator Debugger", CheatMethodTypes.Operation)
    ]
    public void OpenMediatorDebugger() => AdNetwork.ShowMediationDebugger();

    /// <summary>
    /// Sends a sample parameter along, so a tester can also follow how parameters travel with a
    /// video.
    /// </summary>
    [CheatGroup("advertising", "Advertising"), CheatMethod("show_video_advertising", "Show Video Advertising", CheatMethodTypes.Operation)]
    public void ShowVideoAdvertising() => Advertising.ShowRewardedVideo(Video, Video, new() { ["test_ad"] = "test_ad" });

    [CheatGroup("advertising", "Advertising"), CheatMethod("show_inter_advertising", "Show Inter Advertising", CheatMethodTypes.Operation)]
    public void ShowInterAdvertising() => Advertising.ShowInterstitial(Interstitial, Interstitial);

    /// <summary>
    /// Lists the Android ids only. Each format gets its own block from Units, in the order
    /// rewarded, interstitial, banner.
    /// </summary>
    [CheatGroup("tessaly_sdk_ids", "Tessaly SDK IDs"), CheatMethod("tessaly_sdk_ids", "", CheatMethodTypes.Message)]
    public CheatMessageData TessalySdkIds() =>
        OfIds(ids =>
            [
                "<color=#FFF>Bundle Info:</color>",
                Line("Android: ", ids.BundleIds.Android),
                "",
                "<color=#FFF>Android ADS Units:</color>",
                .. Units("RV", ids.AdsMediationIds.RewardedVideoAdUnitsAndroid),
                .. Units("FS", ids.AdsMediationIds.InterAdUnitsAndroid),
                .. Units("BR", ids.AdsMediationIds.BannerAdUnitsAndroid),
            ]
        );

    [CheatGroup("attribution_ids", "Attribution IDs"), CheatMethod("attribution_ids", "", CheatMethodTypes.Message)]
    public CheatMessageData AttributionIds() => OfIds(ids => [Line("SDK Key: ", ids.AttributionIds.SDKKey)]);

    [CheatGroup("mediator_ids", "Mediator IDs"), CheatMethod("mediator_ids", "", CheatMethodTypes.Message)]
    public CheatMessageData MediatorIds() => OfIds(ids => [Line("Mediator Key: ", ids.MediatorIds.MediatorKey)]);

    /// <summary>
    /// Without an id holder the message is empty, and describe is not called, so the functions
    /// passed in need no null check.
    /// </summary>
    private static CheatMessageData OfIds(Func<TessalyIDHolder, string[]> describe) =>
        Info(TessalyIDHolder.Load() is { } ids ? describe(ids) : []);

    /// <summary>
    /// The type stands on its own line, followed by one line for each unit. Units("RV", []) gives
    /// "RV: " and then "NONE", so an empty list is visible as such.
    /// </summary>
    private static string[] Units(string type, List<string> units) =>
        [$"{type}: ", .. units.Select(unit => Line("", unit)).DefaultIfEmpty("NONE")];
}

/// <summary>Lets testers cause the errors that crash reports are made of.</summary>
[CheatClass("CrashReports"), CheatContext(FrameworkContext)]
public sealed class CrashReportsCheats
{
    /// <summary>
    /// The delayed crash started last, or null before the first one; StopDelayedCrash does nothing
    /// in that case.
    /// </summary>
    private Routine? _delayedCoroutine;

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public CloudSuite Suite { get; set; }

    /// <summary>
    /// Reads the level at the time of the call, so the message shows the setting then in force.
    /// </summary>
    [CheatGroup("logInfo", "Log info"), CheatMethod("cloudLogInfo", "Cloud Log", CheatMethodTypes.Message)]
    public CheatMessageData CloudLoggerInfo() => Info($"<color=#FAFF00>Log Level:</color> <color=white>{Suite.LogLevel}</color>\n\n");

    [CheatGroup("logInfo", "Log info"), CheatMethod("cloudLogWarning", "Cloud Log", CheatMethodTypes.Message)]
    public CheatMessageData CloudLoggerWarning() =>
        new(
            CheatMessageTypes.Warning,
            "If you don't see your test crash in the CrashReports dashboard, you can use debug logging for CrashReports to help track down the problem.\n"
                + Line("", "CloudSuite.LogLevel = Debug")
        );

    /// <summary>
    /// Throws straight out of the button's call, and CrashAfter uses it too, so both kinds of test
    /// crash carry the same message and can be told from real errors.
    /// </summary>
    [CheatGroup("invokeCrash", "Crash tools"), CheatMethod("singleCrash", "Single Crash", CheatMethodTypes.Operation)]
    public void SingleCrash() => throw new InvalidOperationException("test exception please ignore");

    /// <summary>
    /// The exception comes from the routine after the wait, not from this call, which returns as
    /// soon as the routine is started.
    /// </summary>
    [CheatGroup("invokeCrash", "Crash tools"), CheatMethod("delayedCrashes", "Delayed Crash", CheatMethodTypes.Operation)]
    public void DelayedCrash(float delay) => _delayedCoroutine = CoroutineProvider.StartCoroutine(CrashAfter(delay));

    [CheatGroup("invokeCrash", "Crash tools"), CheatMethod("stopDelayedCrashes", "Stop Delayed Crash", CheatMethodTypes.Operation)]
    public void StopDelayedCrash() => _delayedCoroutine?.Stop();

    [CheatGroup("invokeCrash", "Crash tools"), CheatMethod("crashesInfo", "Crashes info", CheatMethodTypes.Message)]
    public CheatMessageData CrashesInfo() => Info("All invoked through cheats crashes will be detected as a non-fatal\n\n");

    private IEnumerator<Wait> CrashAfter(float seconds)
    {
        // Stopping the routine during this wait prevents the crash, since the throw comes only
        // when the routine resumes.
        yield return Wait.RealSeconds(seconds);
        SingleCrash();
    }
}
