/*
 * Plays suitcase openings through the buttons, the Escape key and signals, and checks that what is
 * shown agrees with what is owned. OpenFree starts an opening whose completion raises _completed,
 * and TapToSummary taps until the window may be closed. A test then taps Done or closes the window
 * from outside, and compares the summary and the gem counter with the balances. The pauses between
 * steps matter, because windows, counters and flying rewards need frames to move on.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using static Hub;

/// <summary>Suitcases as the player meets them: in the shop, in the HUD and on their stage.</summary>
public sealed class OpeningTests : HubTests
{
    private int _completed;

    public OpeningTests() => Play.FrameRate = 20;

    private static LootBoxModel Model => Playing.Get<LootBoxModel>();
    /// <summary>
    /// SingleOrDefault throws when there are two, so each reading also checks that no more than one
    /// opening is on stage.
    /// </summary>
    private static LootBoxOpenWindow? Window => All<LootBoxOpenWindow>().SingleOrDefault();
    private static int Cards => Fleet.Airplanes.Sum(airplane => airplane.GetUnlockCards());
    private static double ShownGems => All<HUDCurrencyBlock>().First(block => block.CurrencyType == CurrencyType.Hard).CurrentCurrencyValue;
    private static string[] Tiles => [.. All<UIShopSuitcaseSlot>().Select(tile => tile.Name)];

    private static IEnumerable<T> All<T>()
        where T : Component => Playing.Get<HUDCanvasManager>().Transform.Root.Object.AllBelow<T>();

    /// <summary>
    /// Several buttons may bear the same name; the last one that AllBelow lists is clicked, and a
    /// name without a button throws.
    /// </summary>
    private static void Tap(string button) => All<Button>().Last(b => b.Name == button).Click();

    private void Back()
    {
        // Press and release each get a frame of their own, so that the game can see both.
        Play.Game.Input.SendKeyDown(Key.Escape);
        Play.Frames();
        Play.Game.Input.SendKeyUp(Key.Escape);
        Play.Frames();
    }

    private static void Close() => Playing.Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);

    private static void Give(CurrencyType currency, double amount) => Playing.Get<AddCurrencySignal>().Dispatch(new(currency, amount));

    private void OpenFree() => Playing.Get<OpenLootBoxSignal>().Dispatch(new(0, OnCompleted: () => _completed++));

    private static void OpenShop(QueueOptions how) =>
        Playing.Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(ShopWindow), QueueOptions = how });

    private void TapToSummary(double pause)
    {
        // The limit of 200 keeps an opening that never becomes closable from hanging the test.
        for (int taps = 0; taps < 200 && !Window!.CanCloseWindow; taps++)
        {
            Tap("Input");
            Play.Seconds(pause);
            // The counter may lag behind the balance while gems are still to be shown, but it must
            // never run ahead of it.
            Assert.True(ShownGems <= Gems, "Something was counted twice.");
        }
    }

    /// <summary>
    /// The first pause lets the popup get ready: 0.3 seconds after the tile, ClaimedButton does not
    /// buy yet, as the double click test shows.
    /// </summary>
    private void BuyInShop(string tile)
    {
        Tap(tile);
        Play.Seconds(1);
        Tap("ClaimedButton");
        Play.Seconds(1);
    }

    [Fact]
    public void A_full_warehouse_is_not_told_across_the_cards()
    {
        // Each call provokes the message anew. The first proves that it does appear, so its
        // absence in the second is due to the open suitcase.
        bool IsTold()
        {
            Playing.Get<AddResourceSignal>().Dispatch(new() { ResourceType = eWarehouseResourceType.Plastic, Amount = 1e6 });
            Play.Frames(2);
            return All<Label>().Any(label => label.Text == "The warehouse is full");
        }
        Assert.True(IsTold());
        OpenFree();
        Play.Seconds(3);
        Assert.False(IsTold());
    }

    /// <summary>
    /// The values are the seconds between taps, the moment of the Escape key and whether all
    /// airplanes have cards to spare. A moment of -1 means that the key is not pressed, 0 presses
    /// it before any tap, and a positive one taps first and then waits that long.
    /// </summary>
    [Theory]
    [InlineData(3, -1, false)]
    [InlineData(0.05, -1, false)]
    [InlineData(0.05, 0, false)]
    [InlineData(0.05, 0.4, false)]
    [InlineData(0.05, 1.3, false)]
    [InlineData(0.05, -1, true)]
    public void HoweverItIsTappedTheSummaryIsWhatWasGained(double pause, double backAfter, bool areSpare)
    {
        foreach (var airplane in Fleet.Airplanes.Where(_ => areSpare))
            Own(airplane.AirplaneType).AddUnlockCards(100_000);
        var (cards, before) = (Cards, HoldingsBeforeOpen.Of(Money, Fleet).Currency);
        OpenFree();
        Play.Frames();
        // The free suitcase's one gem is in the balance as soon as it opens, while the counter
        // still shows the old figure and completion has not been called.
        Assert.Equal((Gems - 1, 0), (ShownGems, _completed));
        if (backAfter > 0)
            Tap("Input");
        Play.Seconds(Math.Max(0, backAfter));
        if (backAfter >= 0)
            Back();
        // Escape ends the reveal at whatever moment it comes, so the sequence still runs only
        // where the key was not pressed.
        Assert.Equal(backAfter < 0, Window!.IsShowSequenceInProgress);
        TapToSummary(pause);

        var summary = All<RevealSummary>().Single().Object.AllBelow<UICardIcon>().Select(icon => icon.SlotInfo!).ToList();
        Assert.Equal((Cards - cards, Gems), (summary.Sum(entry => entry.Card?.Count ?? 0), ShownGems));
        // Spare cards turn into tokens, so the card count stays the same in that case and must
        // change in the others.
        Assert.Equal(areSpare, Cards == cards);
        // The order counts too: the summary has to list tokens, keys and gems in this sequence,
        // each with the amount gained since the opening.
        Assert.Equal(
            new[] { CurrencyType.Token, CurrencyType.Keys, CurrencyType.Hard }.Select(type =>
                CalculatedSlot.Of(type, Money.GetCurrencyAmount(type) - before[type])
            ),
            summary.Where(entry => entry.Resource != null)
        );
        Tap("Done");
        Play.Seconds(1);
        Assert.Equal((1, false), (_completed, Playing.Get<WindowsModel>().IsAnyWindowOpened()));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.5)]
    [InlineData(1.3)]
    public void Closed_from_outside_each_opening_ends_once_and_the_balances_go_on(double after)
    {
        OpenFree();
        // The second opening waits for the first, and each pass of the loop closes one. The
        // completion is checked right after Close with no frame between, so it has to run during
        // the dispatch.
        OpenFree();
        for (int i = 1; i <= 2; i++)
        {
            Tap("Input");
            Play.Seconds(after);
            Close();
            Assert.Equal(i, _completed);
        }
        Play.Seconds(2);
        // Five gems from elsewhere show that the counter follows the balance again after openings
        // that were cut short.
        Give(CurrencyType.Hard, 5);
        Assert.Equal((2, Gems, null), (_completed, ShownGems, Window));
    }

    [Fact]
    public void Pushed_out_of_its_queue_it_comes_back_where_it_was()
    {
        OpenFree();
        Tap("Input");
        Play.Seconds(3);
        OpenShop(QueueOptions.ForceQueued);
        Play.Seconds(1);
        OpenShop(QueueOptions.Force);
        Play.Seconds(1);
        // The window is gone but its opening does not count as completed. One Close brings it
        // back, and only Done completes it.
        Assert.Equal((null, 0), (Window, _completed));
        Close();
        Play.Seconds(1);
        TapToSummary(0.05);
        Tap("Done");
        Assert.Equal((1, Gems), (_completed, ShownGems));
    }

    [Fact]
    public void The_video_stands_in_for_the_free_suitcase_once_a_day()
    {
        Playing.Get<AdvertisingModel>().SetNoAdsPurchaseState(eNoAdsPurchaseState.Purchased);
        OpenShop(QueueOptions.Force);
        Play.Seconds(1);
        // The first free suitcase gives its place to CardsOnly, and that one gives it back to
        // Free, which is not ready yet: buying it opens nothing. Four hours later one is waiting
        // again, and after it the tile stays Free, because the video has been used that day.
        foreach (var (tile, waiting, next) in new[] { ("Free", 2, "CardsOnly"), ("CardsOnly", 1, "Free"), ("Free", 1, "Free") })
        {
            Assert.Equal([tile, "Basic", "Medium", "Large"], Tiles);
            Assert.Equal(waiting, Model.FreeChestsCount);
            BuyInShop(tile);
            TapToSummary(0.05);
            Tap("Done");
            Play.Seconds(1);
            Assert.Equal(next, Tiles[0]);
            if (next != "Free")
                continue;
            BuyInShop("Free");
            Assert.Equal((null, 0), (Window, Model.FreeChestsCount));
            Back();
            Play.SetClock(TimeSpan.FromHours(4));
            Play.Seconds(2);
        }
    }

    [Theory]
    [InlineData("Medium")]
    [InlineData("Cash1")]
    public void A_double_click_on_a_tile_only_opens_its_popup(string tile)
    {
        double before = Gems = 1000;
        OpenShop(QueueOptions.Force);
        Play.Seconds(1);
        Tap(tile);
        Play.Seconds(0.3);
        // This early click must cost nothing. The same button a second later must buy, which shows
        // that the first click came too soon and did not simply miss.
        Tap("ClaimedButton");
        Play.Seconds(1);
        Assert.Equal(before, Gems);
        Tap("ClaimedButton");
        Play.Seconds(1);
        Assert.True(Gems < before);
    }

    [Fact]
    public void A_new_airplane_leads_back_to_the_shop_in_which_its_suitcase_was_bought()
    {
        Playing.Get<MissionsModel>().SetNeedToShowNewChapterAnimation(false);
        Give(CurrencyType.Keys, 30);
        // Filling 1 leads to a new airplane here, and the 30 keys given above pay for the
        // suitcase. ContinueButton ends the celebration, after which the shop's tiles must be
        // there again.
        Model.GetSave(1).CurrentVariations = [1];
        OpenShop(QueueOptions.Force);
        Play.Seconds(1);
        BuyInShop("Basic");
        TapToSummary(0.05);
        Tap("Done");
        Play.Seconds(2);
        Tap("ContinueButton");
        Play.Seconds(2);
        Assert.NotEmpty(Tiles);
    }

    /// <summary>Missions pay with the first key that lands, gifts before any flies.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_panel_counts_with_the_keys_that_land_in_it(bool isPaidBefore)
    {
        Action pay = () => Give(CurrencyType.Keys, 12);
        if (isPaidBefore)
            pay();
        // Keys paid beforehand need no callback; otherwise the effect receives the payment and
        // makes it itself. The panel must look the same both ways.
        Playing.Get<FlyToPlayerHUDEffectSignal>().Dispatch(new(eUIEffectType.FlyingRowKeys, null, 0, null, isPaidBefore ? null : pay));
        var counts = new List<string>();
        for (int i = 0; i < 20; i++)
        {
            Play.Seconds(0.1);
            counts.Add(All<LootBoxPanel>().Single().Object.AllBelow<Label>().First(label => label.Name == "CounterText").Text);
        }
        Assert.Equal(("0/30", "12/30"), (counts[0], counts[^1]));
        // Twenty samples over two seconds must show 5 to 8 different texts, so the panel counts up
        // in steps and neither jumps nor crawls.
        Assert.InRange(counts.Distinct().Count(), 5, 8);
    }

    [Fact]
    public void The_panel_looks_in_for_keys_and_stays_while_they_pay_for_a_suitcase()
    {
        var panel = All<LootBoxPanel>().Single();
        (LootBoxPanel.PanelState, float) After(double seconds)
        {
            Play.Seconds(seconds);
            return (panel.State, panel.Get<CanvasGroup>()!.Alpha);
        }

        // Twelve keys are less than the price of 30, so the panel shows its progress and hides
        // again. Twenty more make 32, and it stays even after five seconds. The purchase leaves 2,
        // and it hides.
        Give(CurrencyType.Keys, 12);
        Assert.Equal((LootBoxPanel.PanelState.Progress, 1), After(1));
        Assert.Equal((LootBoxPanel.PanelState.Hidden, 0), After(3));
        Give(CurrencyType.Keys, 20);
        Assert.Equal((LootBoxPanel.PanelState.CanOpen, 1), After(5));
        Tap("LootBoxPanel");
        Play.Seconds(1);
        Tap("ClaimedButton");
        Play.Seconds(1);
        Close();
        Assert.Equal((LootBoxPanel.PanelState.Hidden, 0), After(1));
        Assert.Equal((2, 1), (Money.GetCurrencyAmount(CurrencyType.Keys), Model.TotalOpenedLootBoxes));
    }

    /// <summary>
    /// Rounded to whole percents, 71.43, 21.43 and 7.14 make only 99, and the missing one goes to
    /// the first, hence 72. Three thirds of 33.33 lack 0.01 in the same way. A chance of 0.4% would
    /// round to nothing and is written as &lt;1%.
    /// </summary>
    [Theory]
    [InlineData("72% 21% 7%", "71.43% 21.43% 7.14%", 0.7143f, 0.2143f, 0.0714f)]
    [InlineData("34% 33% 33%", "33.34% 33.33% 33.33%", 1 / 3f, 1 / 3f, 1 / 3f)]
    [InlineData("50% 50% <1%", "49.80% 49.80% 0.40%", 0.498f, 0.498f, 0.004f)]
    [InlineData("100%", "100.00%", 1f)]
    public void Chances_make_100_percent_and_none_is_rounded_away(string rough, string exact, params float[] chances) =>
        Assert.Equal([rough, exact], new[] { false, true }.Select(isExact => string.Join(' ', DropRates.Format(chances, isExact))));
}
