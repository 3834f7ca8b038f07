namespace Quillmoor.Scripts.UI;

public sealed class ButtonTests
{
    private const string Custom = """<Box size="200,80"><Button/><CustomButtonComponent/><CustomButtonVisuals/></Box>""";
    private const string Animated = """<Box size="200,80"><Button/><ButtonAnimation/></Box>""";

    /// <param name="held">Frames from press to release.</param>
    /// <param name="soon">Clicks by the frame of the release.</param>
    /// <param name="later">Half a second later.</param>
    [Theory]
    [InlineData(typeof(ButtonSingleClickStrategy), 3, 0, 1)]
    [InlineData(typeof(ButtonSingleClickStrategy), 60, 0, 1)]
    [InlineData(typeof(ButtonDownClickStrategy), 3, 1, 1)]
    [InlineData(typeof(ButtonHoldClickStrategy), 3, 0, 1)]
    [InlineData(typeof(ButtonHoldClickStrategy), 20, 1, 1)]
    [InlineData(typeof(ButtonHoldClickStrategy), 60, 5, 6)]
    [InlineData(typeof(ButtonInstantClickStrategy), 3, 1, 1)]
    [InlineData(typeof(ButtonNoneClickStrategy), 60, 0, 0)]
    public void A_strategy_decides_when_a_press_clicks(Type strategy, int held, int soon, int later)
    {
        using var desk = new Desk(Custom);
        var button = desk.Get<CustomButtonComponent>();
        int clicks = 0;
        button.OnClick.Add(() => clicks++);
        button.SetStrategy(strategy);
        desk.Game.Clock.Scale = 0; // a popup has stopped the game
        desk.Press();
        desk.Frames(held);
        desk.Release();
        Assert.Equal(soon, clicks);
        desk.Seconds(0.5);
        Assert.Equal(later, clicks);
    }

    [Fact]
    public void A_click_that_waits_is_lost_with_its_button_and_the_next_one_counts()
    {
        using var desk = new Desk(Custom);
        var button = desk.Get<CustomButtonComponent>();
        int clicks = 0;
        button.OnClick.Add(() => clicks++);
        foreach (var change in (Action<bool>[])[button.SetInteractivity, on => button.Enabled = on, on => desk.Widget.IsActive = on])
        {
            desk.Tap();
            desk.Tap(); // too soon
            change(false);
            desk.Seconds(0.3);
            change(true);
            desk.Seconds(0.3);
            Assert.Equal(0, clicks);
            desk.Tap();
            desk.Seconds(0.3);
            Assert.Equal(1, clicks);
            clicks = 0;
        }
    }

    [Fact]
    public void A_purchase_may_change_the_strategy_or_switch_the_button_off_while_it_is_held()
    {
        using var desk = new Desk(Custom);
        var button = desk.Get<CustomButtonComponent>();
        int clicks = 0;
        button.SetStrategy<ButtonHoldClickStrategy>();
        button.OnClick.Add(() =>
        {
            if (++clicks == 2)
                button.SetInteractivity(false); // the money is spent
            else if (clicks == 4)
                button.SetStrategy<ButtonNoneClickStrategy>(); // nothing more to buy
        });
        desk.Press();
        desk.Seconds(1);
        Assert.Equal(2, clicks);
        button.SetInteractivity(true);
        desk.Release();
        desk.Press();
        desk.Seconds(1);
        desk.Release();
        desk.Seconds(1);
        Assert.Equal(4, clicks);
    }

    [Fact]
    public void A_button_for_gems_is_deaf_to_a_tap_that_was_meant_for_what_stood_there_before()
    {
        using var desk = new Desk(Custom.Replace("</Box>", "<GemButton/></Box>"));
        int clicks = 0;
        desk.Get<Button>().Clicked.Add(() => clicks++);
        desk.Tap();
        desk.Seconds(0.45);
        Assert.Equal(0, clicks);
        desk.Tap();
        desk.Seconds(0.3);
        Assert.Equal(1, clicks);
        desk.Widget.IsActive = false;
        desk.Widget.IsActive = true;
        for (int tap = 0; tap < 5; tap++) // without a pause
        {
            desk.Tap();
            desk.Seconds(0.3);
        }
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void An_animated_button_waits_until_it_has_given_way()
    {
        using var desk = new Desk(Animated);
        var (button, plain) = (desk.Get<ButtonAnimation>(), desk.Get<Button>());
        int clicks = 0;
        plain.Clicked.Add(() => clicks++);
        desk.Tap();
        desk.Seconds(0.5);
        Assert.Equal(0, clicks); // it has no strategy yet

        button.SetStrategy<ButtonInstantClickStrategy>();
        desk.Press();
        Assert.True(((RectTransform)plain.Transform).Squeeze < 1);
        desk.Release();
        Assert.Equal(0, clicks);
        desk.Seconds(0.2);
        Assert.Equal((1, 1f), (clicks, ((RectTransform)plain.Transform).Squeeze));

        button.SetStrategy<ButtonHoldClickStrategy>();
        desk.Tap();
        desk.Seconds(0.5);
        Assert.Equal(2, clicks);

        button.SetStrategy<ButtonSingleClickStrategy>();
        desk.Tap();
        desk.Seconds(0.1);
        button.Interactable = false;
        desk.Seconds(0.5);
        button.Interactable = true;
        Assert.Equal(2, clicks);
        desk.Tap();
        desk.Seconds(0.5);
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void Dragging_a_list_by_a_button_does_not_click_it()
    {
        using var desk = new Desk(
            """
            <ScrollView size="300,300">
              <Column name="Rows" anchor="TopEdge">
                <Box name="Row" height="300"><Button/><CustomButtonComponent/><CustomButtonVisuals/></Box>
                <Box name="More" height="300"/>
              </Column>
            </ScrollView>
            """
        );
        var button = desk.Widget.GetBelow<CustomButtonComponent>()!;
        int clicks = 0;
        button.OnClick.Add(() => clicks++);
        desk.Press();
        desk.Move(new(0, 60));
        desk.Release(new(0, 60));
        desk.Seconds(0.5);
        Assert.Equal(0, clicks);
        Assert.False(button.Get<Button>()!.IsPressed);
    }
}
