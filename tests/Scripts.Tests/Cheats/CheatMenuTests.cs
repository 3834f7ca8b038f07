/*
 * Opens the cheat menu as a tester would and follows entries from a marked class to a button. The
 * nested pages of the context Trial are test material: two of them throw and one is sound. The
 * tests hold the right mouse button or call the menu directly, click objects by name, and then
 * look at the page object or the game's money to see what was called.
 */
namespace Quillmoor.Scripts;

using global::Core.CheatSystem;
using static CheatMethodTypes;
using static Quillmoor.Scripts.Cheating;
using static Quillmoor.Scripts.Playing;

public sealed class CheatMenuTests
{
    [CheatClass("Breaks"), CheatContext("Trial")]
    public sealed class FailsWhenMade
    {
        public FailsWhenMade() => throw new InvalidOperationException("no");
    }

    [CheatClass("Breaks later"), CheatContext("Trial")]
    public sealed class FailsToCount
    {
        /// <summary>
        /// The page itself can be made and fails only when its entries are counted, so the error
        /// comes at a later step than in the page above.
        /// </summary>
        [CheatGroup("g"), CheatMethod("all", "", Enumerator), CheatDependencies("one")]
        public int[] All() => throw new InvalidOperationException("no");
    }

    [CheatClass("Sound"), CheatContext("Trial")]
    public sealed class SoundPage
    {
        public readonly GameEvent Changed = new();
        public string Called = "";

        /// <summary>
        /// The order of 10 puts it last, though its group is named First. Only the amount has no
        /// default, so the entry cannot run until a number is typed.
        /// </summary>
        [CheatGroup("g", "First"), CheatMethod("late", "Late", Operation), CheatSortingOrder(10)]
        public void Late(int amount, bool notify = true, string note = "") => Called = $"{amount} {notify} {note}";

        /// <summary>
        /// Supplies the names for the entry it depends on: give becomes Give Ann and Give Bob, each
        /// with its name as the first argument.
        /// </summary>
        [CheatGroup("g", "Second"), CheatMethod("all", "", Enumerator), CheatDependencies("give")]
        public string[] All() => ["Ann", "Bob"];

        [CheatGroup("g", "Second"), CheatMethod("give", "Give {0}", Operation), LinkedCheat, HideCheatView]
        public void Give(string who, int count = 2) => Called = $"{who} {count}";

        /// <summary>
        /// Its text is read again when Changed is raised, because it depends on hear, which hands
        /// the callback to that event.
        /// </summary>
        [CheatGroup("g", "Second"), CheatMethod("say", "Say", Message), CheatSortingOrder(5), CheatDependencies("hear")]
        public CheatMessageData Say() => Called == "" ? new() : CheatPages.Warning(Called);

        [CheatGroup("g", "Second"), CheatMethod("hear", "", Listener)]
        public void Hear(Action callback, bool subscribe) => Changed.Listen(callback, subscribe);
    }

    private static void HoldRightButton(Playing game, double seconds)
    {
        game.Game.Input.SendPress(default, 1);
        game.Seconds(seconds);
        game.Game.Input.SendRelease(default, 1);
        game.Frames(2);
    }

    [Fact]
    public void Players_have_no_menu_and_no_pages()
    {
        using var game = new Playing();
        HoldRightButton(game, 1.2);
        Assert.IsType<NullCheatService>(Get<ICheatService>());
        Assert.Null(Cheats.CheatPanel);
        Assert.Null(Container.Context.First!.View!.Object.GetBelow<CheatViewBase>(inactive: true));
    }

    [Fact]
    public void The_right_button_opens_it_after_a_second_also_in_a_pause_and_it_returns_to_its_page()
    {
        using var game = new Cheating();
        game.Game.Clock.Hold(this);
        // Two holds of 0.9 seconds do not add up to one that is long enough, as the release
        // between them ends the count. The game's clock is held meanwhile, so the count cannot go
        // by it.
        HoldRightButton(game, 0.9);
        HoldRightButton(game, 0.9);
        Assert.False(Menu.IsShown);
        HoldRightButton(game, 1.1);
        game.Click(Menu, "GameplayContext", "Gameplay", "CloseButton");
        HoldRightButton(game, 1.1);
        // No page is chosen here: the buttons are found only because the menu reopens where it was
        // closed.
        game.Click(Menu, "PlayerHard/CollapseButton", "AddHard/ApplyButton", "BackButton", "BackButton");
        Assert.True(Get<PlayerMoneyModel>().CanSpend(CurrencyType.Hard, 5000));
        Assert.NotEmpty(Find(Menu, "QuickAccessPage").AllBelow<CheatGroupView>());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Failing_pages_are_left_out_and_the_others_are_built_as_marked()
    {
        using var game = new Cheating(options => options with { Rooms = [typeof(SoundPage).Assembly] });
        var pages = Get<ICheatService>().RegisterCheats("Trial");
        // One error for each failing page, and neither keeps the sound one from being built.
        Assert.Equal(2, game.Errors.Count);
        game.Errors.Clear();
        var (reference, groups) = Assert.Single(pages);
        var page = (SoundPage)reference.Instance;
        Assert.Equal(["Give Ann", "Give Bob", "Say", "Late"], Assert.Single(groups).CheatReferences.Shown().Select(entry => entry.Name));

        Menu.DisplayCheats(pages);
        Menu.Show();
        game.Click(Menu, "Trial", "Sound", "First/CollapseButton", "Late/ApplyButton");
        Assert.Equal("", page.Called); // no amount yet
        Find(Menu, "Late/amount").GetBelow<TextField>()!.Text = "7";
        game.Click(Menu, "Late/ApplyButton");
        // The 7 was typed; True and the empty note are the defaults of Late.
        Assert.Equal("7 True ", page.Called);
        game.Click(Menu, "GiveBob/ApplyButton");
        Assert.Null(Find(Menu, "First").GetBelow<CheatMessageView>());
        page.Changed.Raise();
        Assert.Equal("Bob 2", Find(Menu, "Say/DataText").Get<Label>()!.Text);

        Menu.HideCheats(Get<ICheatService>().UnregisterCheats("Trial"));
        game.Frames();
        // Taking the page away must also end its subscription, or the event would go on calling a
        // view that is gone.
        Assert.Equal(0, page.Changed.Count);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Every_page_of_the_game_can_be_opened()
    {
        using var game = new Cheating();
        Menu.Show();
        game.Frames();
        int opened = 0;
        // The buttons are copied into a list first, so that objects made or removed by a click
        // cannot disturb the loop.
        foreach (var category in Menu.Object.AllBelow<CheatsCategoryButtonView>().ToList())
        {
            game.Game.Do(category.OnClick.Raise);
            foreach (var page in Menu.Object.AllBelow<CheatButtonView>().ToList())
            {
                game.Game.Do(page.OnClick.Raise);
                game.Click(Menu, "BackButton");
                opened++;
            }
            game.Click(Menu, "BackButton");
        }
        Assert.Equal(Get<ICheatService>().CheatGroupsRegister.Keys.Count(page => !page.IsHidden), opened);
        Assert.Empty(game.Errors);
    }
}
