namespace Quillmoor.Scripts;

using Platform.Ads;
using static Hub;
using static Playing;

public sealed class WildcardsTests : HubTests
{
    private static ResourceWildcardsModel Offer => Get<ResourceWildcardsModel>();

    private static T Shown<T>()
        where T : Component => Get<IdleCameraController>().Transform.Parent!.Object.GetBelow<T>()!;

    private static void Click(Component of, string button) => of.Object.AllBelow<Button>().First(b => b.Name == button).Click();

    private void ReachChapter(int chapter)
    {
        ReachLevel(6);
        var missions = Get<MissionsModel>();
        missions.SaveModel.sequence!.Id = chapter;
        Offer.TutorialCargoFinish();
        Play.Seconds(1);
    }

    private WildcardsPopup Open()
    {
        Click(Shown<WildcardsPanel>(), "Wildcards");
        Play.Seconds(1);
        return Shown<WildcardsPopup>();
    }

    [Fact]
    public void The_last_pick_is_delivered_once_even_to_a_full_store_and_the_next_offer_comes_in_time()
    {
        ReachChapter(4);
        Assert.False(Shown<WildcardsPanel>().CanShow);
        ReachChapter(5);
        Get<AdvertisingModel>().NoAdsPurchased = true;
        Stock.AddResource(eWarehouseResourceType.Metal, 60);
        int offered = Offer.GetReward(eWarehouseResourceType.Metal);
        Assert.InRange(offered, 1, 45);

        var popup = Open();
        Click(popup, "CollectButton");
        Assert.True(Offer.HasActive());
        foreach (var button in (string[])["Plastic", "Metal", "CollectButton", "CollectButton"])
            Click(popup, button);
        Play.Seconds(1);
        Assert.Equal(100 + offered, Stock.GetResourceAmount(eWarehouseResourceType.Metal));
        Assert.False(Shown<WildcardsPanel>().CanShow || popup.Object.IsActive);

        Offer.SaveModel.TimerCooldown -= 4 * 3600 - 5;
        Play.Seconds(6);
        Assert.True(Shown<WildcardsPanel>().CanShow);
        Assert.Equal(1, Shown<WildcardsPanel>().Get<CanvasGroup>()!.Alpha);
    }

    [Theory]
    [InlineData(true, "Close", false)]
    [InlineData(false, "Close", true)]
    [InlineData(false, "DeclineButton", false)]
    public void Closing_declines_only_what_could_have_been_had(bool hasVideo, string button, bool stays)
    {
        ReachChapter(5);
        Play.Until(Get<AdvertisingModel>().IsRewardedVideoReady);
        if (!hasVideo)
        {
            (Get<AdNetwork>().IsOffline, Get<AdNetwork>().NextAnswer) = (true, AdAnswer.Watched);
            Get<AdvertisingModel>().ShowRewardedVideo(new(eAdsPlaceholderType.RevenueBooster, _ => { })); // the last one
            Play.Seconds(2);
        }
        var popup = Open();
        Click(popup, button);
        Play.Seconds(1);
        Assert.Equal((stays, false), (Offer.HasActive(), popup.Object.IsActive));
    }

    [Theory]
    [InlineData(AdAnswer.Watched, true)]
    [InlineData(AdAnswer.BrokenOff, false)]
    public void Only_a_whole_video_brings_the_goods_and_ends_the_offer(AdAnswer video, bool pays)
    {
        const eWarehouseResourceType Tools = eWarehouseResourceType.Tools;
        ReachChapter(5);
        Play.Until(Get<AdvertisingModel>().IsRewardedVideoReady);
        double before = Stock.GetResourceAmount(Tools);
        var popup = Open();
        Click(popup, "Tools");
        Get<AdNetwork>().NextAnswer = video;
        Click(popup, "WatchButton");
        Play.Seconds(10);
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(1);
        Assert.Equal((before + (pays ? Offer.GetReward(Tools) : 0), !pays), (Stock.GetResourceAmount(Tools), Offer.HasActive()));
    }
}
