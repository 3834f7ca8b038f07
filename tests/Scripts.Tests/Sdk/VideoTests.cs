/*
 * Plays rewarded videos in a running game and checks what reaches its listeners. Each test picks
 * the ad network's next answer, Show asks for a film as soon as one is ready, and the handlers
 * added by Listen write reward and closing into _told in the order they come. Those handlers do
 * not outlive a restart, so a test that wants to hear more must call Listen again. TheNextOnePays
 * closes several tests, to prove that nothing is left stuck.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.Advertising;
using Platform.Ads;
using Platform.Device;
using TessalySDK;
using static Playing;

public sealed class VideoTests : HubTests
{
    private readonly List<string> _told = [];

    public VideoTests() => Listen();

    private static AdNetwork Network => Get<AdNetwork>();
    private static IAdvertising Ads => Get<IAdvertising>();

    [Theory]
    [InlineData(AdAnswer.Film, 0, "reward:gems closed:True")]
    [InlineData(AdAnswer.Late, 5, "reward:gems closed:True")]
    [InlineData(AdAnswer.Late, 11, "closed:False")]
    [InlineData(AdAnswer.BrokenOff, 0, "closed:False")]
    [InlineData(AdAnswer.Refused, 0, "closed:False")]
    [InlineData(AdAnswer.Never, 0, "closed:False")]
    public void Only_a_watched_video_pays_and_the_next_one_works(AdAnswer answer, float lateSeconds, string told)
    {
        // Set before Show, so that it holds when the film is asked for. The two Late rows show
        // that 5 seconds of delay still end in a reward and 11 do not.
        Network.LateSeconds = lateSeconds;
        Show(answer);
        Play.Seconds(1);
        Back(); // too early
        Play.Seconds(20);
        // By now 21 seconds have passed, and Back does nothing if the screen has already gone.
        Back();
        Assert.Equal(told, string.Join(' ', _told));
        Assert.False(DeviceScreen.IsInFront);
        TheNextOnePays();
    }

    [Fact]
    public void A_restart_takes_the_film_away_without_a_reward()
    {
        Show(AdAnswer.Film);
        Play.Seconds(5);
        Play.Restart();
        Assert.Empty(_told);
        Assert.False(DeviceScreen.IsInFront);
        Listen();
        TheNextOnePays();
        // The film that the restart broke off counts as well, though it brought no reward, and the
        // count outlives the restart.
        Assert.Equal(2, Get<TessalySDKCore>().GetWatchedAdsCount());
    }

    [Fact]
    public void Another_film_is_ready_when_one_ends_and_the_next_start_goes_on_with_it()
    {
        List<string> films = [];
        for (int start = 0; start < 2; start++)
        {
            Network.RewardReceived.Add(ad => films.Add(ad.CreativeIdentifier));
            Show(AdAnswer.Watched);
            // Two entries are the reward and the closing, so the film is over before readiness is
            // checked.
            Play.Until(() => _told.Count == 2);
            Assert.True(Ads.IsRewardedVideoReady());
            Play.Restart();
            _told.Clear();
            Listen();
        }
        Assert.Equal(2, films.Distinct().Count());
    }

    [Fact]
    public void After_a_long_time_offline_videos_are_back_within_a_minute()
    {
        // A film must be loaded before the line is cut, for Show waits until one is ready.
        Play.Until(() => Ads.IsRewardedVideoReady());
        Network.IsOffline = true;
        Show(AdAnswer.Watched);
        Play.Seconds(270);
        Assert.False(Ads.IsRewardedVideoReady());
        Network.IsOffline = false;
        // After 270 seconds of failure the pause between tries must still be short enough for this
        // window.
        Play.Seconds(62);
        Assert.True(Ads.IsRewardedVideoReady());
    }

    [Fact]
    public void The_events_of_a_video_share_one_id_and_the_tenth_is_a_milestone()
    {
        var sdk = Get<TessalySDKCore>();
        sdk.TellModules(true);
        // Nine, so that the film of TheNextOnePays becomes the tenth.
        sdk.SetWatchedAdsCount(9);
        Ads.ReadyRewardedVideo("here");
        Ads.ProposeRewardedVideo("here", "icon");
        TheNextOnePays();
        var events = sdk.CloudSuite.Events.All.Where(e => Equals(e.Parameters.GetValueOrDefault("placement_id"), "here")).ToList();
        Assert.Equal(["ad_rewarded_ready", "ad_rewarded_propose", "ad_rewarded_shown", "ad_rewarded_end"], events.Select(e => e.Name));
        Assert.StartsWith("R_", (string)Assert.Single(events.Select(e => e.Parameters["rv_id"]).Distinct()));
        // This is the whole attribution log in order, so one event too many fails as well.
        Assert.Equal(
            ["ad_rewarded_shown", "rewarded_10th", "rv_10th_first_48h", "ad_revenue", "af_ad_watched"],
            sdk.Attribution.Events.All.Select(e => e.Name)
        );
    }

    [Theory]
    [InlineData("TessalySDK.AdsEventInfos", 0, 7)]
    [InlineData("TessalySDK.AdsEventInfos", 6, 0)]
    [InlineData("Somebody.Else", 0, 0)]
    public void A_count_file_that_is_damaged_or_foreign_counts_as_missing(string className, int bytesLost, int count)
    {
        Play.Frames();
        // With 6 bytes cut off the end, or under another class name, the stored 7 is dropped and
        // the count is 0.
        Play.Game.Data.Write(AdsEventInfos.File, ObjectFile.Bytes(className, ("rv_shown", 7), ("starting_date", 1))[..^bytesLost]);
        Play.Restart();
        Assert.Equal(count, Get<TessalySDKCore>().GetWatchedAdsCount());
    }

    private void Listen()
    {
        Ads.OnRewardParameters += parameters => _told.Add($"reward:{parameters!["for"]}");
        Ads.OnFullscreenAdClosed += (_, hasReward) => _told.Add($"closed:{hasReward}");
    }

    private void Show(AdAnswer answer)
    {
        Play.Until(() => Ads.IsRewardedVideoReady());
        Network.NextAnswer = answer;
        // The second request must neither start a second film nor report twice.
        Ask();
        Ask();
    }

    private static void Ask() => Ads.ShowRewardedVideo("here", "here", new() { ["for"] = "gems" });

    private void TheNextOnePays()
    {
        _told.Clear();
        Show(AdAnswer.Watched);
        Play.Seconds(1);
        Assert.Equal(["reward:gems", "closed:True"], _told);
    }

    private void Back()
    {
        if (!DeviceScreen.IsInFront)
            return;
        Ask(); // a stray tap changes nothing
        // Frames pass between pressing and releasing, so that the game sees both.
        Play.Game.Input.SendKeyDown(Key.Escape);
        Play.Frames();
        Play.Game.Input.SendKeyUp(Key.Escape);
        Play.Frames();
    }
}
