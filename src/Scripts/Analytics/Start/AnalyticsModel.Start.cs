/*
 * Turns clock readings taken during the start into timing events, and reports the session's
 * configuration version and its A/B tests. Once injection is done, InitLoadingTimeEvents sends the
 * early phases in one go from times that boot commands have stored in static properties.
 * Unpacking, the end of loading and the session data are reported later by calls from outside.
 * SendTime sends a single moment and SendSpan the end of a phase with its length, both in whole
 * milliseconds.
 */
namespace Quillmoor.Scripts.Analytics;

using global::Core.CorvaneProvider;
using Quillmoor.Scripts.RemoteConfigs;
using static AnalyticsHelper;

// How long the start took, and with what it began. Receivers know the misspelt keys as they are.
public sealed partial class AnalyticsModel
{
    /// <summary>Seconds. Configurations that came faster lay on the device.</summary>
    private const double MinRCDownloadingTime = 0.5;

    [Inject(Optional = true)]
    public IABService? AbService { get; set; }

    /// <summary>
    /// Runs after injection, as sending needs the service. The readings must have been stored by
    /// then: a command that has not run leaves a default reading of zero.
    /// </summary>
    [PostConstruct]
    private void InitLoadingTimeEvents()
    {
        var preloaded = AnalyticsPreLoadingTimeCommand.PreLoadingTime;
        var (fetched, downloaded) = (RemoteConfigsCommand.StartLoadingTime, RemoteConfigsCommand.CompleteLoadingTime);
        SendTime(EventName.pre_loading_time, "loading_time", preloaded);
        SendTime(EventName.rc_fetching_start, "featching_start_time", preloaded);
        SendSpan(EventName.rc_fetching_complete, "featching", preloaded, fetched);
        // Fetched at 2.0 and downloaded at 2.3 seconds gives 0.3, so no download events are sent.
        // At 2.8 both are.
        if (downloaded.Since(fetched) <= MinRCDownloadingTime)
            return;
        SendTime(EventName.rc_downloading_start, "downloading_start_time", fetched);
        SendSpan(EventName.rc_downloading_complete, "downloading", fetched, downloaded);
    }

    /// <summary>The tables of the balance begin to be read.</summary>
    public void GameRCUnpackingStart(StartupTime time) => SendTime(EventName.rc_unpacking_start, "unpacking_start_time", time);

    public void GameRCUnpackingComplete(StartupTime start, StartupTime end) =>
        SendSpan(EventName.rc_unpacking_complete, "unpacking", start, end);

    /// <summary>The first scene is on its way.</summary>
    public void GameLoaded() => SendTime(EventName.loading_complete, "loading_total", AnalyticsCustomView.RealtimeSinceStartup);

    public void SessionData(string rcVersion)
    {
        // The pattern needs at least one test. A missing service, a null list and an empty list
        // all lead to the event without the test keys.
        if (AbService?.GetAllABConfigs() is [_, ..] tests)
            Send(
                EventName.session_data,
                ("rc_version", rcVersion),
                ("ab_test_name", $"[{string.Join(',', tests.Select(test => test.Id))}]"),
                ("ab_test_variant", $"[{string.Join(',', tests.Select(test => test.Variant))}]")
            );
        else
            Send(EventName.session_data, ("rc_version", rcVersion));
    }

    private void SendTime(EventName name, string key, StartupTime time) => Send(name, (key, Milliseconds(time.Seconds)));

    /// <summary>
    /// The end is counted from the clock's last restart, the total from the start reading. From 2.0
    /// to 3.2 seconds on one clock gives 3200 and 1200; if the clock restarted in between, both are
    /// 3200.
    /// </summary>
    private void SendSpan(EventName name, string what, StartupTime start, StartupTime end) =>
        Send(name, ($"{what}_complete_time", Milliseconds(end.Seconds)), ($"{what}_total_time", Milliseconds(end.Since(start))));

    /// <summary>
    /// Halves round away from zero, so 2.5 becomes 3, where the default rounding would give 2.
    /// </summary>
    private static double Milliseconds(double seconds) => Math.Round(seconds * 1000, MidpointRounding.AwayFromZero);
}
