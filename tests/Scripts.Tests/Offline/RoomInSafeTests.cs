namespace Quillmoor.Scripts;

using global::Core.Tools.ShadingUI;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Notification;
using static Hub;
using static Playing;

/// <summary>What windows say, offer and keep when not all of the money fits into the safe.</summary>
public sealed class RoomInSafeTests : HubTests
{
    private static double Limit => Get<DepositModel>().GetSoftCurrencyLimit();
    private static OfflineProgressModel Progress => Get<OfflineProgressModel>();

    private T? Popup<T>()
        where T : BaseWindow => Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as T;

    private static SceneObject Part(Component window, string name) =>
        window.Object.AllBelow<Transform>(true).First(part => part.Object.Name == name).Object;

    private static bool Takes(Component window, string button) =>
        Part(window, button) is { IsActiveInScene: true } part && part.Get<Button>()!.Interactable;

    private void Click(Component window, string button)
    {
        Assert.True(Takes(window, button), button);
        Part(window, button).Get<Button>()!.Clicked.Raise();
        Play.Seconds(1);
    }

    private OfflineRewardWindow Offer(double filled, double earned)
    {
        Dollars = Math.Round(filled * Limit);
        Progress.AddLastOfflineEarning((long)(earned * Limit));
        Get<OpenWindowSignal>().Dispatch(OfflineRewardWindow.Request());
        Play.Seconds(2);
        return Popup<OfflineRewardWindow>()!;
    }

    private void VisitSafe()
    {
        Get<OpenWindowSignal>().Dispatch(DepositBoxWindow.Request(Get<DepositModel>().GetDepositData()));
        Play.Seconds(1);
        Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);
        Play.Seconds(1);
    }

    [Theory]
    [InlineData(0.1, 0.2, "", true)]
    [InlineData(0.5, 0.4, "0.5", true)]
    [InlineData(0.8, 0.4, "0.2", false)]
    [InlineData(0.8, 0, "", true)]
    public void The_reward_says_how_much_fits_and_offers_a_video_only_when_it_brings_more(
        double filled,
        double earned,
        string room,
        bool hasVideo
    )
    {
        var window = Offer(filled, earned);
        var warning = Part(window, "VaultTitleStatusText");
        Assert.Equal(room != "", warning.IsActiveInScene);
        if (room != "")
            Assert.Contains((Limit - Dollars).ToIdleFormat(2, 1), warning.Get<Label>()!.Text);
        Assert.Equal(hasVideo, Takes(window, "AdsButton"));
    }

    [Fact]
    public void A_sum_that_was_put_off_comes_back_when_the_safe_has_room_and_can_be_put_off_again()
    {
        var window = Offer(1, 0.5);
        long sum = Progress.LastOfflineEarning;
        Click(window, "Continue");
        VisitSafe();
        Assert.Null(Popup<OfflineRewardWindow>());

        Dollars = Math.Round(0.8 * Limit);
        VisitSafe();
        Click(Popup<OfflineRewardWindow>()!, "NotNow");
        Assert.Equal((Math.Round(0.8 * Limit), sum), (Dollars, Progress.LastOfflineEarning));

        Dollars = 0;
        VisitSafe();
        Assert.False(Part(Popup<OfflineRewardWindow>()!, "NotNow").IsActive);
        Click(Popup<OfflineRewardWindow>()!, "Continue");
        Assert.Equal((sum, 0), (Dollars, Progress.LastOfflineEarning));
        VisitSafe();
        Assert.Null(Popup<BaseWindow>());
    }

    [Theory]
    [InlineData(0.2, 0.5, false)]
    [InlineData(0.9, 0.5, true)]
    [InlineData(1, 0.5, true)]
    public void The_back_key_takes_a_sum_that_fits_and_puts_off_any_other(double filled, double earned, bool waits)
    {
        Offer(filled, earned);
        var (before, sum) = (Dollars, Progress.LastOfflineEarning);
        Play.Game.Input.SendKeyDown(Key.Escape);
        Play.Seconds(1);
        Assert.Null(Popup<OfflineRewardWindow>());
        Assert.Equal(waits ? (before, sum) : (before + sum, 0), (Dollars, Progress.LastOfflineEarning));
    }

    [Fact]
    public void A_tap_beside_closes_popups_but_not_the_reward()
    {
        void TapBeside()
        {
            foreach (var shade in Play.Game.Scenes.Kept.Find<UI.WindowManager.PopupsManager>()!.Object.AllBelow<ShadingUI>())
                shade.ClickEvent.Raise();
            Play.Seconds(1);
        }

        Offer(0, 0.1);
        TapBeside();
        Assert.True(Popup<OfflineRewardWindow>()!.IsOpened);
        Click(Popup<OfflineRewardWindow>()!, "Continue");

        Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(UI.HUD.RevenueBoosterPopUp) });
        Play.Seconds(1);
        Assert.NotNull(Popup<BaseWindow>());
        TapBeside();
        Assert.Null(Popup<BaseWindow>());
    }

    [Theory]
    [InlineData(CurrencyType.Soft, 1, true, false)]
    [InlineData(CurrencyType.Soft, 0.9, true, true)]
    [InlineData(CurrencyType.Soft, 0, false, true)]
    [InlineData(CurrencyType.Hard, 1, false, true)]
    public void A_guest_says_what_of_his_cash_does_not_fit(CurrencyType currency, double filled, bool warns, bool hasVideo)
    {
        Dollars = Math.Round(filled * Limit);
        Get<VipPassengerModel>().Invite(new(currency, (long)(0.2 * Limit)));
        Get<VipPassengerModel>().OnVipPassengerActionStarted();
        Get<OpenWindowSignal>().Dispatch(VipPassengerPopup.Request(default));
        Play.Seconds(2);
        var popup = Popup<VipPassengerPopup>()!;
        Assert.Equal((warns, hasVideo), (Part(popup, "Warning").Get<Label>()!.Text != "", Takes(popup, "WatchButton")));
    }

    [Fact]
    public void A_new_level_says_what_does_not_fit_and_the_warning_waits_until_it_can_be_seen()
    {
        Dollars = Limit;
        Get<AccountLevelModel>().SetNewLevel();
        Get<AccountLevelModel>().ShowLevelUp();
        Play.Seconds(1);
        var popup = Popup<UI.LevelProgress.LevelPopUP>()!;
        Assert.NotEqual("", Part(popup, "Warning").Get<Label>()!.Text);

        Get<MissionsModel>().CurrentActiveChapter!.SetCanShowRewardState(true); // its window follows at once
        Click(popup, "Close");
        Play.Seconds(5);
        Assert.True(Get<WindowsModel>().IsWindowOpened(typeof(MissionPopup)));
        Assert.Empty(Warnings());
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Until(() => Warnings().Any());

        IEnumerable<SafeDepositNotifications> Warnings() => Play.Game.Scenes.Kept.FindAll<SafeDepositNotifications>();
    }
}
