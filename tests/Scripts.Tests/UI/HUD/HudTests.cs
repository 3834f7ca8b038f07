/*
 * Checks that the HUD agrees with the models after payments, rewards, level-ups, alerts, windows
 * and scene changes. Each test gets its own HudInPlay, acts mostly by dispatching the game's
 * signals, runs frames, and reads the parts by name. Where no frame is run between a signal and
 * its assert, the HUD has to answer within the dispatch itself. The last test mixes such events at
 * random and compares only after the game has come to rest.
 */
namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.UI.HUD.HUDHider;
using Quillmoor.Scripts.UI.Notification;
using static HudInPlay;
using static Playing;

public sealed class HudTests : IDisposable
{
    private readonly HudInPlay _play = new();

    public void Dispose()
    {
        // Copied before the game is disposed and asserted after it, so a logged error fails the
        // test without keeping the game from being closed.
        var errors = _play.Errors.ToArray();
        _play.Dispose();
        Assert.Empty(errors);
    }

    [Fact]
    public void A_payment_shows_at_once_and_a_reward_when_it_has_landed()
    {
        Give(CurrencyType.Hard, 7);
        AssertShowsTheModels();

        string before = Text("Gems/Text");
        Reward(CurrencyType.Hard, eUIEffectType.FlyingRowGems, 300);
        _play.Seconds(0.3);
        // The model already holds the 300 here; the counter must keep its old text until the
        // landing callback updates it, which has to happen within 2.8 s of the reward.
        Assert.Equal(before, Text("Gems/Text"));
        _play.Seconds(2.5);
        AssertShowsTheModels();
    }

    [Theory]
    [InlineData(eUIEffectType.GemExplosion)]
    [InlineData(eUIEffectType.MoneyValueInfo)]
    [InlineData(eUIEffectType.FlyingRowTokens)]
    public void A_reward_without_a_counter_arrives_at_once(eUIEffectType effect)
    {
        int arrivals = 0;
        // With the tokens part off, FlyingRowTokens has no counter to fly to either, like the
        // other two effects.
        Part("Tokens").IsActive = false;
        Get<FlyToPlayerHUDEffectSignal>().Dispatch(new(effect, null, 0, null, () => arrivals++));
        // No frame runs before this, so the callback has to be called during Dispatch, and just
        // once.
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void The_safe_is_full_from_its_last_dollar_on()
    {
        // Leaves the safe one short of its limit: with a limit of 1000 and 200 in cash it gives
        // 799, making 999. The next 1 fills it, and spending 1 must bring back both the hidden
        // warning and the earlier fill of the income box.
        Give(CurrencyType.Soft, Get<DepositModel>().GetSoftCurrencyLimit() - Cash - 1);
        var earning = Part("Income").Get<Box>()!.Fill;
        Assert.False(Part("Cash/WarningImage").IsActive);
        Give(CurrencyType.Soft, 1);
        Assert.True(Part("Cash/WarningImage").IsActive);
        Assert.NotEqual(earning, Part("Income").Get<Box>()!.Fill);
        Money.SpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Manually, 1);
        Assert.False(Part("Cash/WarningImage").IsActive);
        Assert.Equal(earning, Part("Income").Get<Box>()!.Fill);
    }

    [Fact]
    public void A_screen_of_rewards_counts_for_itself_until_it_lets_go()
    {
        double gems = Money.GetCurrencyAmount(CurrencyType.Hard);
        Get<PlayerCurrencyPanelAutoupdateSignal>().Dispatch(false);
        Give(CurrencyType.Hard, 50);
        Get<PlayerCurrencyPanelUpdateSignal>().Dispatch(CurrencyType.Hard, 20, false, false);
        // The 50 went to the model unshown and only the 20 was announced, so the text reads 20
        // more than before. Switching the automatic update on again must bring it to the model's
        // amount, 50 more than before.
        Assert.Equal($"{gems + 20}", Text("Gems/Text"));
        Get<PlayerCurrencyPanelAutoupdateSignal>().Dispatch(true);
        AssertShowsTheModels();
    }

    [Fact]
    public void Level_and_money_rows_listen_again_after_they_were_off()
    {
        // Both parts go off and then on, so whatever they stop hearing while off must be taken up
        // again before the level and money signals below.
        foreach (bool isOn in new[] { false, true })
            Part("Level").IsActive = Part("MoneyRows").IsActive = isOn;
        Account.SetLevel(3);
        for (int i = 1; i <= 6; i++)
            Get<PlayerMoneyChange>().Dispatch([new(CurrencyType.Hard, i, "A gift")]);
        _play.Seconds(1);
        AssertShowsTheModels();
        // Six gifts share four slots in turn: the fifth and sixth replace the first two in slots 1
        // and 2, while +3 and +4 stay where they were.
        Assert.Equal(["+5", "+6", "+3", "+4"], Enumerable.Range(1, 4).Select(slot => Text($"Slot{slot}/ValueText")));
        _play.Seconds(1.2);
        Assert.Empty(Part("MoneyRows").AllBelow<NotificationItemUI>());
    }

    [Theory]
    [InlineData("AirportUpgradeWindow", true, false)]
    [InlineData("TrophyRoadWindow", false, false)]
    [InlineData("SettingsPopup", true, true)]
    public void Parts_give_way_to_windows_and_come_back(string window, bool income, bool settings)
    {
        _play.Show(window);
        // The trophy road hides both parts, the airport upgrade only the settings button, and the
        // settings popup neither.
        Assert.Equal((income, settings), (IsSeen(Part("Income")), IsSeen(Part("Settings"))));
        _play.CloseAll();
        Assert.True(IsSeen(Part("Income")) && IsSeen(Part("Settings")) && IsSeen(Part("Cash")));
    }

    [Fact]
    public void A_part_is_seen_only_while_all_its_rules_agree()
    {
        var part = Part("MissionsPlace");
        var tutorials = Get<TutorialsManager>();
        var place = Game.Current.Resources.Get<HUDHiderByWindows>("HUD/Place")!.Copy(part.Transform).Object;
        place.Add<HUDHiderByAccountLevel>();
        place.Add<HUDHiderByTutorials>();
        _play.Frames(2);
        Assert.False(IsSeen(place));

        tutorials.Begun.Raise("Base_Tutorial");
        // Level 4 arrives while the tutorial is still running, so a change in one rule must not
        // show the place against another.
        Account.SetLevel(4);
        Assert.False(IsSeen(place));
        // A window comes and goes during the tutorial; its closing alone must not bring the place
        // back. Only the completed tutorial does that below.
        _play.Show("SettingsPopup");
        _play.CloseAll();
        Assert.False(IsSeen(place));
        tutorials.Completed.Raise("Base_Tutorial");
        Assert.True(IsSeen(place));
    }

    [Fact]
    public void An_alert_appears_only_where_it_is_meant_and_a_window_ends_it()
    {
        // Reads the alerts afresh at each call, from the kept scenes first and then from the
        // active one.
        string[] Shown() =>
            [
                .. Game
                    .Current.Scenes.Kept.FindAll<ALocalAlert>()
                    .Concat(Game.Current.Scenes.Active.FindAll<ALocalAlert>())
                    .Select(a => Below(a.Object, "Text").Get<Label>()!.Text),
            ];
        Get<BaseNotificationFactory>().Create(new() { Description = "Here", ShowInScenes = [eSceneType.HeadquarterAirport] });
        Get<BaseNotificationFactory>().Create(new() { Description = "Elsewhere", ShowInScenes = [eSceneType.GlobalMap] });
        _play.Frames();
        Assert.Equal(["Here"], Shown());
        _play.Show("SettingsPopup");
        Get<ReachLevelNotificationFactory>()
            .Create(
                new()
                {
                    Description = "Later",
                    Target = "7",
                    ShowInScenes = [eSceneType.HeadquarterAirport],
                }
            );
        _play.Frames();
        // Covers two cases: the alert already on screen ended when the window opened, and the one
        // created while the window is open does not appear, though its scene is the right one.
        Assert.Empty(Shown());
    }

    [Fact]
    public void The_builders_count_down_to_the_next_free_one_and_say_when_it_is_done()
    {
        var builders = Get<BuildersModel>();
        // Occupies as many gates as there are builders, so none is free and the counter has to
        // begin with 0.
        foreach (var gate in Get<GatesModel>().GetGatesList().Skip(1).Take(builders.TotalBuildersCount))
        {
            gate.SetTutorialBuilding(3);
            builders.UseBuilder(gate);
        }
        _play.Seconds(0.5);
        // Of the 3 seconds given, 2.5 are left after half a second, and the text drops the
        // fraction: 00:02.
        Assert.Equal(($"0/{builders.TotalBuildersCount}", "00:02"), (Text("BigText"), Text("SmallText")));
        _play.Seconds(3);
        Assert.True(Part("BgCollect").IsActive && Part("Builders").Get<CanvasGroup>()!.BlocksTouches);
    }

    [Fact]
    public void After_any_burst_it_comes_to_rest_with_the_numbers_of_the_models()
    {
        int bursts = Soak.Rounds(4, 400);
        // The fixed seed repeats the same choices on each run. Adding an event or another draw
        // shifts all the choices after it.
        var chance = new Random(15);
        // Upper bounds are exclusive: Next(-3, 4) gives -3 to 3. About one level event in four
        // gains 1 to 5 levels; the others pass 0, which sets the progress within the level to 8.
        Action[] events =
        [
            () => Get<AddCurrencySignal>().Dispatch(new(CurrencyType.Soft, chance.Next(5000))),
            () => Money.SpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Auto, chance.Next(20_000)),
            () => Reward(CurrencyType.Soft, eUIEffectType.FlyingRowDollars, chance.Next(900)),
            () => Reward(CurrencyType.Hard, eUIEffectType.FlyingRowGems, chance.Next(9)),
            () => Reward(CurrencyType.Keys, eUIEffectType.FlyingRowKeys, chance.Next(3)),
            () => Get<PlayerMoneyChange>().Dispatch([new(CurrencyType.Hard, chance.Next(-3, 4), "A gift")]),
            () => GainLevels(chance.Next(4) == 0 ? chance.Next(1, 6) : 0),
            () => Get<SafeDepositNotificationFactory>().Create(new() { Description = "Full" }),
            () => Part("Level").Get<PlayerLevelView>()!.OnClickButton(),
            () => Part("Settings").Get<SettingsButton>()!.ClickOnButton(),
            () => Get<CloseWindowSignal>().Dispatch(WindowLayers.All),
            () => Get<LoadScene>().Dispatch(chance.Next(2) == 0 ? eSceneType.GlobalMap : eSceneType.HeadquarterAirport),
            Get<OnAirplaneSwitched>().Dispatch,
        ];
        for (int burst = 0; burst < bursts; burst++)
        {
            for (int i = 0; i < 50; i++)
            {
                events[chance.Next(events.Length)]();
                // Runs 0, 1 or 2 frames, so several events can fall into the same frame.
                _play.Frames(chance.Next(3));
            }
            _play.Seconds(1);
            // Closing is tried up to five times while a window remains, because an open window may
            // hide the parts that are asserted below.
            for (int tries = 0; tries < 5 && Get<WindowsModel>().IsAnyWindowOpened(); tries++)
                _play.CloseAll();
            // Rewards reach the counters only when they land, so the comparison has to wait for
            // those still flying.
            _play.Seconds(3);
            AssertShowsTheModels();
            Assert.All(new[] { "Cash", "Income", "Settings", "NavigationBar" }, name => Assert.True(IsSeen(Part(name)), name));
            // The first unpaid level lies just above the current one, so no level gained in the
            // burst was left without its payment.
            Assert.Equal(Account.CurrentLevel + 1, Account.FirstUnpaidLevel);
            Assert.Equal(0, Get<GameEffectsController>().ActiveEffects);
            if (Account.IsMaxLevel)
                new Gallery.LevelSample().Stage();
        }
    }
}
