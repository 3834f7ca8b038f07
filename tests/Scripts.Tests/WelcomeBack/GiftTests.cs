namespace Quillmoor.Scripts;

using static Hub;
using static Playing;

public sealed class GiftTests
{
    private static WelcomeBackBase? Gift => Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as WelcomeBackBase;

    /// <summary>What the absence has earned is shown first.</summary>
    private static WelcomeBackBase? Greeting(Playing play)
    {
        play.Seconds(1);
        (Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as OfflineRewardWindow)?.Hide();
        play.Seconds(1);
        return Gift;
    }

    [Theory]
    [InlineData(-10)]
    [InlineData(13)]
    public void Three_days_away_bring_one_gift_also_when_its_popup_was_left_open(int zone)
    {
        using var play = new Hub();
        play.MoveToZone(zone);
        play.SetClock(TimeSpan.FromMinutes(10));
        play.ComeBackAfter(TimeSpan.FromHours(71));
        Assert.Null(Greeting(play));
        play.ComeBackAfter(TimeSpan.FromHours(73));
        Assert.IsType<WelcomeBackLastOpenView>(Greeting(play));
        play.Restart();

        var gift = Greeting(play)!;
        play.Game.Input.SendKeyDown(Key.Escape);
        foreach (var beside in play.Game.Scenes.Kept.FindAll<global::Core.Tools.ShadingUI.ShadingUI>())
            beside.ClickEvent.Raise();
        play.Seconds(1);
        Assert.Same(gift, Gift);
        var (gems, suitcases) = (Gems, Get<LootBoxModel>().TotalOpenedLootBoxes);
        gift.Confirm();
        gift.Confirm();
        Assert.InRange(Gems - gems, 10, 19);
        play.Seconds(2);
        play.Restart();
        Assert.Null(Greeting(play));
        Assert.Equal(suitcases + 1, Get<LootBoxModel>().TotalOpenedLootBoxes);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_new_version_brings_its_gift_once_whenever_the_game_is_killed()
    {
        Dictionary<string, byte[]> disk;
        double gems;
        using (var first = new PlayingAgain())
            (disk, gems) = (first.SaveAll(), Gems);
        foreach (var (comes, takes) in new[] { (true, false), (true, true), (false, false) })
        {
            using var play = Updated(disk);
            Assert.Equal(comes, Greeting(play) is WelcomeBackMigrationView);
            Assert.Equal(comes ? gems : gems + 10, Gems);
            if (takes)
                Gift!.Confirm();
            disk = play.Disk();
            Assert.Empty(play.Errors);
        }

        static PlayingAgain Updated(Dictionary<string, byte[]> disk) => new(disk, new(1, 21));
    }

    [Fact]
    public void A_running_festival_is_announced_once_and_its_button_leads_there()
    {
        const string Main = "BattlePassMainEnv";
        Dictionary<string, string> backend = [];
        using (new Playing())
            backend[Main] = RemoteLoader.BuiltInText(Main)!.Replace("\"ChapterTrigger\": 4", "\"ChapterTrigger\": 1");
        Dictionary<string, byte[]> disk;
        using (var play = new PlayingAgain(backend: backend, startsAt: new(2026, 3, 6, 12, 0, 0)))
        {
            Assert.IsType<WelcomeBackTLEReminderView>(Greeting(play)).Confirm();
            play.Until(() => Get<WindowsModel>().IsWindowOpened(typeof(TleBattlePassWindow)));
            disk = play.Disk();
            Assert.Empty(play.Errors);
        }
        using var again = new PlayingAgain(disk, backend: backend, startsAt: new(2026, 3, 7, 12, 0, 0));
        Assert.Null(Greeting(again));
    }
}
