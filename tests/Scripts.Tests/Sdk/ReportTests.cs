/*
 * Checks which events leave the game, in what form and under which consent, for the cloud suite,
 * the attribution and the data pipeline. ReportTests works in the running game of HubTests and
 * sets consent directly with TellModules; the pipeline's posts go to a local Server whose EventHub
 * records them. Tests that redirect the endpoint restart the game at their end, and tests that
 * provoke an error clear it, so that neither is left behind. FirstReportTests starts instead from
 * a player who is just being asked.
 */
namespace Quillmoor.Scripts;

using DataRouter.Scripts;
using Framework.DataPlatform.Setup;
using global::Core.Api.AuthenticationService;
using global::Core.Api.AuthenticationService.Components;
using global::Core.TessalySDKProvider;
using Outside;
using Packages.DataRouter.Runtime;
using Platform.Network;
using TessalySDK;
using static Playing;
using Router = DataRouter.Scripts.Api.IDataRouterInternalService;

public sealed class ReportTests : HubTests
{
    /// <summary>
    /// Fetched at each use, so it is the current one after a restart as well.
    /// </summary>
    private static TessalySDKCore Sdk => Get<TessalySDKCore>();

    [Fact]
    public void The_cloud_gets_two_kinds_of_numbers_and_texts()
    {
        Sdk.TellModules(true);
        Get<IAnalyticsService>()
            .TrackEvent(
                "kinds",
                new()
                {
                    ["level"] = 5,
                    ["score"] = 5L,
                    ["ratio"] = 0.5,
                    ["none"] = null!,
                }
            );
        // Values keep the order of the dictionary above. Long and double pass as they are, the int
        // 5 becomes the text 5, and null becomes an empty text.
        Assert.Equal(["5", 5L, 0.5, ""], Sdk.CloudSuite.Events.Last!.Parameters.Values);
    }

    [Fact]
    public void The_pipeline_gets_listed_events_only_with_consent_and_a_known_law()
    {
        using var server = new Server();
        var hub = new EventHub(server, Play.Game.Clock.Calendar);
        ((ClientMetadata)Get<Framework.DataPlatform.Metadata.IClientMetadata>()).PlayerModel = new Player();
        // Points the pipeline at the local server, so the hub can record what is posted.
        Get<IDataPlatformSettings>().DataPlatformEndpointConfig.EndpointRelease = server.Address + EventHub.EndpointPath;
        // Sets consent and law right before the event, since the same game sends all four under
        // different conditions.
        void Send(string name, bool consent, bool law)
        {
            Sdk.TellModules(consent);
            Sdk.LawService.FollowsRegion = law;
            Play.Game.Do(() => Get<Router>().SendEvent(name, new { Seats = 3 }, ""));
        }
        // Each of the first three events lacks just one condition: a known law, consent, or a
        // place in the list. Only AdWatched meets them all.
        Send("AdCrash", consent: true, law: false);
        Send("SessionStart", consent: false, law: true);
        Send("NotListed", consent: true, law: true);
        Send("AdWatched", consent: true, law: true);
        // Events are not posted at once; 65 seconds give the pipeline time to send them.
        Play.Seconds(65);
        // Single proves that the other three names did not arrive. The filter leaves out events
        // the game sends by itself.
        string sent = Assert
            .Single(hub.Events, e => (string)e["EventName"]! is "AdCrash" or "SessionStart" or "NotListed" or "AdWatched")
            .ToJsonString();
        Assert.All(["AdWatched", "\"Seats\":3", "\"p1\"", "PlaytimeSecondsSinceAppStart"], part => Assert.Contains(part, sent));
        Play.Restart();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)] // by an earlier run
    public void What_waits_to_be_reported_goes_with_the_consent(bool inThisRun)
    {
        using var server = new Server();
        var hub = new EventHub(server, Play.Game.Clock.Calendar);
        // While the hub fails, the event stays on disk and is tried again, which is the state this
        // test needs.
        server.SetMood(EventHub.HubPath, Mood.Failing);
        ((ClientMetadata)Get<Framework.DataPlatform.Metadata.IClientMetadata>()).PlayerModel = new Player();
        Get<IDataPlatformSettings>().DataPlatformEndpointConfig.EndpointRelease = server.Address + EventHub.EndpointPath;
        Sdk.LawService.FollowsRegion = true;
        Sdk.TellModules(true);
        // The event either comes from this run or lies in a file as an earlier run would have left
        // it: a header line, then the event as JSON.
        if (inThisRun)
            Play.Game.Do(() => Get<Router>().SendEvent("AdWatched", new { Seats = 3 }, ""));
        else
            Play.Game.Data.Write(
                "Events/a.evtcache2",
                "EVTCACHE2 JSON\n" + new Framework.DataPlatform.EventHub.EventDto("AdWatched", null).ToJson()
            );
        Play.Seconds(1); // the post is under way, to be repeated
        // Makes sure that something is waiting; otherwise the withdrawal below would have nothing
        // to remove.
        Assert.NotEmpty(Play.Game.Data.Files("Events"));
        // Withdrawn while the hub is still failing. Only then does the server recover, and 65
        // seconds pass in which a repeated post would get through.
        Play.Game.Do(() => Sdk.TellModules(false));
        server.SetMood(EventHub.HubPath, Mood.Sound);
        Play.Seconds(65);
        // With consent back, a new event must arrive while the old one stays gone, so AdCrash is
        // the sole name beginning with Ad. It also shows that the pipeline still works.
        Play.Game.Do(() => Sdk.TellModules(true));
        Play.Game.Do(() => Get<Router>().SendEvent("AdCrash", new { Seats = 3 }, ""));
        Play.Seconds(65);
        Assert.Equal("AdCrash", Assert.Single(hub.Events.Select(e => (string)e["EventName"]!), name => name.StartsWith("Ad")));
        Play.Restart();
    }

    [Fact]
    public void An_ad_that_has_ended_the_last_run_is_reported_once()
    {
        int reports = 0;
        void Count(LogLine line) => reports += line.Text.Contains("AdCrashedCallback. adUnit: unit") ? 1 : 0;
        // An ad is loaded and being watched, and its end is never told, so to the next start it
        // looks as if the ad had ended the run.
        AcquisitionAdHandler.HandleAdData(new(Platform.Ads.AdKind.Rewarded, "unit", "network", "film", 0, 0));
        AcquisitionAdHandler.HandleAdWatching();
        Log.Written += Count;
        // The first restart has to report the ad and the second must stay silent, which it can
        // only do if the record was removed. Two reports would mean it was kept.
        Play.Restart();
        Play.Restart();
        // The log event outlives this test, so the handler has to be taken off again.
        Log.Written -= Count;
        Assert.Equal(1, reports);
    }

    [Fact]
    public void The_router_holds_early_events_flattens_objects_and_sends_some_only_once()
    {
        Sdk.TellModules(true);
        var cloud = Get<DataRouter.Scripts.Api.IDataRouterSettings>().CloudRouterPlatform;
        // The router has no configuration yet, so it must keep what it is given. The same inner
        // object is used twice below to see how a repeated reference is written.
        var (router, inner) = (new DataRouterInternalService(), new { D = (string?)null });
        router.SendEvent(
            "first",
            new
            {
                A = 1,
                B = new[] { "x", "y" },
                C = inner,
                Again = inner,
            },
            ""
        );
        // Of the same name as the event before, so SendOnce has to drop it, although both were
        // sent before the rule was known.
        router.SendEvent("first", null, "");
        router.Init(
            new AnalyticsEventListConfig
            {
                Events =
                [
                    new()
                    {
                        GetEventName = "first",
                        SendOnce = true,
                        PlatformsToSend = [new() { PlatformConfig = cloud, DeepConvertToStringDictionary = true }],
                    },
                ],
            }
        );
        // The array turns into B[0] and B[1] and the nested object into C_D. Its second appearance
        // is not unfolded but marked as cyclic, even though it is only a repetition.
        Assert.Equal(
            "first(A=1, B[0]=x, B[1]=y, C_D=null, Again_CyclicReferenceDetected=true)",
            $"{Assert.Single(Sdk.CloudSuite.Events.All, e => e.Name == "first")}"
        );
    }

    [Fact]
    public void Braces_in_a_line_of_the_pipeline_stay_and_its_exception_follows()
    {
        // The argument itself contains an opening brace. It must be put in as plain text, for a
        // second round of formatting would stumble over it; the exception follows after a space.
        new DataPlatformLogger().Log(Packages.Logger.LogLevel.Error, "Cannot read {0}", new FormatException("torn"), ["{\"a\":"], null);
        Assert.Equal("Cannot read {\"a\": System.FormatException: torn", Assert.Single(Play.Errors));
        // The error was wanted, so it is taken off the list again.
        Play.Errors.Clear();
    }

    [Fact]
    public void The_probe_goes_on_until_the_page_answers()
    {
        using var server = new Server();
        server.Add("/", _ => new("here"));
        Sdk.ProbeAddress = server.Address + "/";
        // Silent means that the first probe gets no answer and has to run into its timeout.
        var network = new DeviceNetwork { Connection = Connection.Silent };
        Task check = null!;
        Play.Game.Do(() => check = InternetConnectionChecker.CheckInternetConnectionAsync());
        Play.Seconds(3);
        network.Connection = Connection.Open;
        // Nine seconds have passed in all, the last six with an open connection, yet the check
        // must still be running.
        Play.Seconds(6); // the first probe has timed out, the second is not due
        Assert.False(check.IsCompleted);
        Play.Until(() => check.IsCompletedSuccessfully);
    }

    [Fact]
    public void The_cloud_answers_configurations_with_their_defaults_and_files_once()
    {
        var configs = new RemoteConfigAdapter();
        // A default is converted to the type asked for: the int 2 is read as the text 2. A name
        // without a default gives null.
        configs.SetDefaults(new() { ["seats"] = 5L, ["gates"] = 2 });
        Assert.Equal(
            (5L, "2", null),
            (configs.GetValue<long>("seats"), configs.GetValue<string>("gates"), configs.GetValue<string>("other"))
        );

        var files = new CloudSdkStorageAdapter { Suite = Sdk.CloudSuite };
        Sdk.CloudSuite.Files["configs/a.json"] = [1, 2];
        List<int> lengths = [];
        // The bare path and the address with a bucket lead to the same file of two bytes. The
        // missing one still calls back, with no bytes, and logs one error.
        foreach (string uri in (string[])["configs/a.json", "cs://bucket/configs/a.json", "missing"])
            files.GetBytesAsync(uri, bytes => lengths.Add(bytes.Length));
        Play.Frames(2);
        Assert.Equal([2, 2, 0], lengths);
        Assert.StartsWith("Link: missing", Assert.Single(Play.Errors));
        Play.Errors.Clear();
    }

    /// <summary>
    /// Only the id matters, and it turns up as p1 in the posted event. Reading the access token
    /// would throw.
    /// </summary>
    private sealed class Player : IPlayerModel
    {
        public PlayerComponent PlayerComponent { get; } = new() { Id = "p1" };
        public AccessTokenComponent AccessTokenComponent => throw new NotSupportedException();

        public void ClearData() => PlayerComponent.Clear();
    }
}

/// <summary>The modules of a player who has not decided yet.</summary>
public sealed class FirstReportTests : IDisposable
{
    private readonly Visitor _play = new("CCPA");

    /// <summary>
    /// The page has to be up before each test, so nothing has been decided when it starts.
    /// </summary>
    public FirstReportTests() => Assert.True(_play.IsAsked());

    private static TessalySDKCore Sdk => Visitor.Sdk;

    [Fact]
    public void Reports_follow_the_latest_decision()
    {
        var (cloud, attribution) = (Sdk.CloudSuite, Sdk.Attribution);
        // Index counts from 0, so the levels 1 and 3 are the ones tracked with consent.
        foreach (var (level, consent) in new[] { false, true, false, true }.Index())
        {
            Sdk.TellModules(consent);
            Assert.Equal((consent, consent), (cloud.IsCollecting, cloud.IsReportingCrashes));
            Get<IAnalyticsService>().TrackPrestigeLevel(level);
            _play.Seconds(2);
        }
        // The cloud suite takes up reporting again each time consent returns, with a single start.
        // The attribution was stopped by the withdrawal at level 2, so level 3 does not reach it.
        Assert.Equal(
            ["Prestige_level_1", "Prestige_level_3"],
            cloud.Events.All.Select(e => e.Name).Where(name => name.StartsWith("Prestige"))
        );
        Assert.Equal(["Prestige_level_1"], attribution.Events.All.Select(e => e.Name)); // stopped until the next start
        Assert.Equal(1, cloud.Starts);
    }

    [Theory]
    [InlineData("30 ManageBtn ToggleAnalytics SelectedBtn", "")]
    [InlineData("30 ConfirmBtn", "ad-id")]
    public void The_pipeline_names_the_advertising_id_only_with_the_consent_to_ads(string answer, string named)
    {
        // The device has to know its id before the answer is given, so that an empty name can only
        // come from the missing consent.
        Sdk.GetAdvertisingManager().Device.Id = "ad-id";
        Sdk.GetAdvertisingManager().Device.IsTrackingEnabled = true;
        _play.Answer(answer);
        Assert.False(_play.IsAsked());
        _play.Seconds(1);
        // The service knows the id in both rows; just the metadata of the pipeline leaves it out
        // when ads were refused.
        Assert.Equal("ad-id", Get<IAdIdService>().AdvertisingId);
        Assert.Equal(named, Get<Framework.DataPlatform.Metadata.IClientMetadata>().MobileAdvertiserId);
    }

    [Fact]
    public void Consent_withdrawn_before_the_install_is_reported_stops_the_attribution_right_after()
    {
        _play.Answer("30 NecessaryBtn");
        Assert.False(_play.IsAsked());
        // Granted and withdrawn without a frame between them. The attribution must not stop at
        // once, or the install would go unreported; two seconds later it has stopped and Organic
        // is stored as the result.
        Sdk.TellModules(true);
        Sdk.TellModules(false);
        Assert.False(Sdk.Attribution.IsStopped);
        _play.Seconds(2);
        Assert.True(Sdk.Attribution.IsStopped);
        Assert.Equal("Organic", _play.Game.Settings.GetText(TessalySDKCore.AttributionOrganic));
    }

    public void Dispose()
    {
        // Shut down first, so errors from the shutdown are seen as well.
        _play.Dispose();
        Assert.Empty(_play.Errors);
    }
}
