/*
 * Checks views that come from factories and go back to a pool: a view used again must carry over
 * no income, boost, timer or position from its last use. The tests create views through the
 * factories, let time pass with Play, and end a use by timeout, by hiding or by a dispatched
 * signal. Several then create once more and assert that the very same object came back, since only
 * that proves the reuse. The last two cover materials that are changed for a while and references
 * to content.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Dunmere.Scripts.Factories;
using static Playing;

public sealed class PooledViewTests : PeopleTests
{
    /// <summary>
    /// xUnit makes a new instance of the class for each case, so this starts at 0 every time.
    /// </summary>
    private int _paid;

    /// <summary>
    /// Ties the view to the user in both directions, by the context it gets and by the user's
    /// state, so that a test can see whether the end of the view clears the state.
    /// </summary>
    private LoadingView Progress(Character user, float seconds)
    {
        var view = Get<LoadingViewFactory>().Create(new(Vector3.Zero, seconds, null, user.Context));
        view.SetIncomeAction(() => _paid++);
        return user.CharacterState.LoadingView = view;
    }

    [Theory]
    [InlineData("finished")]
    [InlineData("hidden twice")]
    [InlineData("user vanished")]
    [InlineData("airplane switched")]
    public void Income_is_paid_exactly_once_and_not_for_the_next_user(string end)
    {
        var user = Somebody();
        var view = Progress(user, 1);
        Play.Seconds(0.5);
        // The case "finished" matches none of these branches and just lets the second run out. The
        // others cut in halfway, and the wait of 1.2 seconds afterwards passes the regular end at
        // 1, where a second payment would show.
        for (int i = 0; end == "hidden twice" && i < 2; i++)
            view.Hide();
        if (end == "user vanished")
            user.Destroy();
        if (end == "airplane switched")
            Get<OnAirplaneSwitched>().Dispatch();
        Play.Seconds(1.2);
        Assert.Equal((1, true), (_paid, view.PoolObject.IsInsidePool));

        // The second use sets no income action. If the first one's were still attached, the count
        // would reach 2 when this half second is over.
        Assert.Same(view, Get<LoadingViewFactory>().Create(new(Vector3.Zero, 0.5f, null, null)));
        Assert.Null(user.CharacterState.LoadingView);
        Play.Seconds(1.2);
        Assert.Equal(1, _paid);
    }

    [Fact]
    public void The_button_doubles_the_pace_once_for_each_showing()
    {
        var user = Somebody();
        int boosts = 0;
        Get<OnPlaneFacilityBoostSignal>().Add(_ => boosts++);
        for (int showing = 1; showing <= 2; showing++)
        {
            var button = Progress(user, 4).Object.GetBelow<Button>()!;
            button.Click();
            button.Click();
            // Four seconds at double pace take two, so 1.8 is just short of the end and 2.6 past
            // it. Had the second click doubled the pace again, one second would have been enough.
            Play.Seconds(1.8);
            Assert.Equal((false, 1, showing), (user.CharacterState.InteractionTimer!.isDone, Shown<CharacterEffectView>().Length, boosts));
            Play.Seconds(0.8);
            Assert.Equal((true, 0), (user.CharacterState.InteractionTimer.isDone, Shown<CharacterEffectView>().Length));
        }
    }

    [Fact]
    public void Neighbours_on_board_have_their_signs_on_both_sides()
    {
        float SideAt(float along)
        {
            var view = Get<LoadingViewFactory>().Create(new(new(1.5f, 0, along), 1, null, null));
            Play.Frames();
            return MathF.Sign(view.Sign!.Transform.Position.X);
        }

        // The calls run in order, so each view meets those before it: the one at 1.3 has a
        // neighbour at 0 and changes sides, while the one at 3 is 1.7 from the nearest and keeps
        // the usual side.
        Assert.Equal([1, -1, 1], new[] { SideAt(0), SideAt(1.3f), SideAt(3) });
        Play.Seconds(2); // they have left
        Assert.Equal(1, SideAt(1.3f));
    }

    [Fact]
    public void The_time_of_an_earlier_use_does_not_hide_the_next_one()
    {
        var target = new SceneObject("Target").Transform;
        var (effects, emojis) = (Get<CharacterEffectsFactory>(), Get<EmojiFactory>());
        var (effect, emoji) = (effects.Create(new(target, CharacterEffectType.Sleep, 1)), emojis.Create(new(target, EmojiType.Mad, 1)));
        Get<OnAirplaneSwitched>().Dispatch();
        Play.Seconds(0.6);

        // The first uses asked for one second and 0.6 have passed, so a leftover timer would
        // strike 0.4 seconds from here. The emoji now has 3 seconds and is checked after 2.5; the
        // effect, created with -1, must still be there too.
        target.Position = new(50, 0, 0);
        Assert.Same(effect, effects.Create(new(target, CharacterEffectType.Sleep, -1)));
        Assert.Same(emoji, emojis.Create(new(target, EmojiType.Happy, 3)));
        Play.Seconds(2.5);
        Assert.True(effect.Object.IsActive && emoji.IsDisplayed);
        Assert.Equal(50, emoji.Transform.Position.X);
    }

    [Fact]
    public void A_boosted_bar_takes_half_its_time()
    {
        var bar = Get<BaseLoadingViewFactory>().Create(new(Vector3.Zero, 4, BoosterState: true));
        // Boosted, the 4 seconds become 2: one second in the bar is half full, and at 2.5 it is
        // back in the pool.
        Play.Seconds(1);
        Assert.Equal(0.5, bar.Object.GetBelow<UI.Utils.UIProgressBar>()!.Progress, 0.05);
        Play.Seconds(1.5);
        Assert.True(bar.PoolObject.IsInsidePool);
    }

    [Fact]
    public void Highlights_and_transitions_give_back_what_they_found()
    {
        var renderer = new SceneObject("Seat") { Layer = 3 }.Add<MeshRenderer>();
        Material paint = new("Red (Instance)"),
            glass = new("Glass", queue: 3000);
        renderer.Materials = [paint, glass, null];
        renderer.EnableHighlightUpgradeNew();
        renderer.EnableHighlightUpgradeExist();
        Assert.All(renderer.Materials, material => Assert.True(material!.IsOn("_HIGHLIGHT")));
        renderer.DisableHighlight();
        Assert.Equal([paint, glass, null], renderer.Materials);

        var dissolve = renderer.Object.Add<DissolveMaterial>();
        // The repeated call must not take the changed values for the found ones; otherwise
        // switching off would leave the queue at 2850 and the layer at 15.
        dissolve.SetTransitionState(true, new("Red"));
        dissolve.SetTransitionState(true, new("Red"));
        Assert.Equal((2850, 2900, 15), (paint.Queue, glass.Queue, renderer.Object.Layer));
        dissolve.SetTransitionState(false, null);
        Assert.Equal((2000, 3000, 3), (paint.Queue, glass.Queue, renderer.Object.Layer));
    }

    [Fact]
    public void References_load_what_they_name_and_content_may_name_nothing_else()
    {
        var (there, missing) = (RefSprite.Parse("ui/cash").Get(), new RefSceneObject("Nowhere").Get());
        // A reference to something missing also completes, with a null result, so waiting for both
        // comes to an end.
        Play.Until(() => there.IsCompleted && missing.IsCompleted);
        Assert.True(there is { Result: not null } && missing is { Result: null });
        Assert.Throws<FormatException>(() => RefTexture.Parse("ui/nothing"));
    }
}
