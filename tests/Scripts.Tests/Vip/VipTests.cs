namespace Quillmoor.Scripts;

using Platform.Ads;
using static Hub;
using static Playing;

public sealed class VipTests : HubTests
{
    private static VipPassengerModel Vip => Get<VipPassengerModel>();
    private static VipPassengerPopup? Popup => Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as VipPassengerPopup;

    private (bool IsHere, bool IsInHud) Guest => (Vip.VipPassengerCreated, Play.Game.Scenes.Kept.Find<VipPassengerPanel>()!.InProcess);

    private void LetOut(int gems = 7)
    {
        Vip.Invite(new(CurrencyType.Hard, gems));
        Vip.OnVipPassengerActionStarted();
        Play.Seconds(2);
    }

    private VipPassengerPopup Open()
    {
        Get<OpenWindowSignal>().Dispatch(VipPassengerPopup.Request(default));
        Play.Until(() => Popup?.IsOpened == true);
        return Popup!;
    }

    [Fact]
    public void A_gift_is_paid_once_and_its_cooldown_outlives_a_restart()
    {
        double before = Gems;
        LetOut();
        var popup = Open();
        popup.CollectWithoutVideo();
        popup.CollectWithoutVideo();
        Assert.Equal(before + 7, Gems);

        Play.Restart();
        Vip.CanArrive = true;
        Play.Seconds(3);
        Assert.Equal((before + 7, false), (Gems, Vip.IsExpected));
        Play.SetClock(TimeSpan.FromMinutes(20));
        Play.Frames();
        Assert.True(Vip.IsExpected);
    }

    [Theory]
    [InlineData(AdAnswer.Watched, 7)]
    [InlineData(AdAnswer.Late, 7)]
    [InlineData(AdAnswer.BrokenOff, 0)]
    [InlineData(AdAnswer.Refused, 0)]
    public void Only_a_watched_video_pays_also_when_the_popup_has_gone(AdAnswer answer, int pay)
    {
        double before = Gems;
        LetOut();
        Get<AdNetwork>().NextAnswer = answer;
        var popup = Open();
        popup.Watch();
        popup.Watch();
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(15);
        Assert.Equal((before + pay, false), (Gems, Vip.VipPassengerCreated));
    }

    [Fact]
    public void A_popup_that_is_still_closing_does_not_send_the_next_guest_home()
    {
        LetOut();
        Open().CollectWithoutVideo();
        LetOut();
        Assert.True(Vip.VipPassengerCreated);
    }

    [Fact]
    public void An_offer_outlives_its_time_only_in_its_popup()
    {
        LetOut();
        Assert.Equal((true, true), Guest);
        Play.Seconds(89);
        Assert.Equal((false, false), Guest);

        LetOut();
        var popup = Open();
        Play.Seconds(95);
        Assert.True(Vip.VipPassengerCreated);
        popup.Hide();
        Play.Seconds(1);
        Assert.False(Vip.VipPassengerCreated);
    }
}

public sealed class VipArrivalTests
{
    [Fact]
    public void The_guest_waits_for_the_headquarters_and_is_still_there_at_a_return()
    {
        using var play = new PlayingInPlaces { FrameRate = 4 };
        var vip = Get<VipPassengerModel>();
        play.Until(() => vip.IsExpected);
        Visit(eSceneType.GlobalMap);
        play.Seconds(8);
        Assert.True(vip.IsExpected);

        Visit(eSceneType.HeadquarterAirport);
        play.Until(() => vip.VipPassengerCreated);
        Visit(eSceneType.GlobalMap);
        Visit(eSceneType.HeadquarterAirport);
        Assert.Single(play.Game.Scenes.Active.FindAll<VipPassengerState>(false));

        vip.Collect(vip.Offer, "");
        play.Until(() => !play.Game.Scenes.Active.FindAll<VipLimousineCar>(false).Any());
        Assert.Empty(play.Errors);

        void Visit(eSceneType scene)
        {
            Get<LoadScene>().Dispatch(scene);
            play.Until(() => !Get<ScenesModel>().IsChanging);
            play.Frames(2);
        }
    }
}
