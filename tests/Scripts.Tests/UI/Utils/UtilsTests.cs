/*
 * Checks interface helpers that answer to fingers or to new values: a clickable area, a list that
 * scrolls to an item, tabs, and a label pair that counts upwards. Each test builds its widgets
 * from markup, acts through the desk's input or the helper's methods, and then reads events,
 * positions or texts. Steps within a test build on each other, since many checks are about what
 * remains of the step before.
 */
namespace Quillmoor.Scripts.UI.Utils;

using System.Numerics;

public sealed class UtilsTests
{
    /// <summary>
    /// Each mode has its own limit. The time mode accepts 10 frames and refuses 20, however far the
    /// finger went; the distance mode accepts 35 and refuses 60, though both take 60 frames.
    /// </summary>
    [Theory]
    [InlineData(ClickableMode.Click, 2, 0, 1)]
    [InlineData(ClickableMode.Click, 2, 30, 0)]
    [InlineData(ClickableMode.DragTimeThreeshold, 10, 300, 1)]
    [InlineData(ClickableMode.DragTimeThreeshold, 20, 300, 0)]
    [InlineData(ClickableMode.DragDistanceThreeshold, 60, 35, 1)]
    [InlineData(ClickableMode.DragDistanceThreeshold, 60, 60, 0)]
    [InlineData(ClickableMode.Always, 60, 300, 1)]
    public void A_place_on_the_map_tells_clicks_from_drags(ClickableMode mode, int frames, float way, int clicks)
    {
        using var desk = new Desk($"<UIClickable size='200,200' mode='{mode}'/>");
        int count = 0;
        desk.Get<UIClickable>().OnClicked.Add(() => count++);
        desk.Press();
        if (way > 0)
            desk.Move(new(way, 0));
        // Two frames are taken off for the input calls around the wait, so a row with 2 does not
        // wait at all.
        desk.Frames(frames - 2);
        desk.Release(new(way, 0));
        Assert.Equal(clicks, count);

        // Switched off, the area must leave the count alone even for a plain tap.
        desk.Get<UIClickable>().interactable = false;
        desk.Tap();
        Assert.Equal(clicks, count);
    }

    [Fact]
    public void A_list_brings_an_item_to_its_middle_unless_a_finger_takes_over()
    {
        using var desk = new Desk(
            """
            <ScrollView size="300,300">
              <ScrollRectMover needSkipAnimationByDrag="true"/>
              <Column name="Rows" anchor="TopEdge">
                <Box name="A" height="200"/><Box name="B" height="200"/><Box name="C" height="200"/><Box name="D" height="200"/><Box name="E" height="200"/>
              </Column>
            </ScrollView>
            """
        );
        var (mover, view) = (desk.Get<ScrollRectMover>(), desk.Get<ScrollView>());
        RectTransform Row(string name) => (RectTransform)desk.Widget.Transform.Children[0].Children.First(c => c.Name == name);
        // Position 1 is the top and 0 the bottom. C is the third of five equal rows, so centring
        // it gives 0.5; E has nothing below it, so the list stops at its end instead of centring
        // it.
        mover.FocusOnItem(Row("C"));
        Assert.Equal(0.5f, view.VerticalPosition, 3);
        mover.FocusOnItem(Row("E"));
        Assert.Equal(0, view.VerticalPosition, 3);
        // The scrolling has to go on while the game's clock stands still.
        desk.Game.Clock.Scale = 0;
        mover.FocusOnItemWithAnimation(Row("A"), 2);
        desk.Seconds(0.25);
        // Half of the time brings three quarters of the way, 1 - 0.5 * 0.5 = 0.75.
        Assert.Equal(0.75f, view.VerticalPosition, 2); // slower towards the end
        desk.Seconds(0.25);
        Assert.Equal(1, view.VerticalPosition, 3);

        mover.FocusOnItemWithAnimation(Row("E"), 2);
        desk.Press();
        desk.Move(new(0, 30));
        // Read after the drag, because from here on the finger alone decides. If the animation
        // towards E were still running, the position would change in the next half second.
        float held = view.VerticalPosition;
        desk.Seconds(0.5);
        Assert.Equal(held, view.VerticalPosition, 3);
    }

    [Fact]
    public void Tabs_tell_which_one_was_picked()
    {
        using var desk = new Desk(
            """
            <PredefinedTabSelector size="400,80" predefinedItems="#Tabs/*">
              <Row name="Tabs" anchor="Stretch">
                <Box name="A" grow="1"><Button/><TabStyle/><Label name="Text"/><DynamicSelectorItem id="4"/></Box>
                <Box name="B" grow="1"><Button/><TabStyle/><Label name="Text"/><DynamicSelectorItem id="7"/></Box>
              </Row>
            </PredefinedTabSelector>
            """
        );
        var tabs = desk.Get<PredefinedTabSelector>();
        var items = desk.Widget.AllBelow<DynamicSelectorItem>().ToArray();
        var picked = new List<int>();
        // Added before the selector is set up, so a selection announced by InitSelector would show
        // in the list.
        tabs.OnItemSelected.Add(picked.Add);
        tabs.InitSelector();
        // 100 to the right of the middle falls on the second of two equally wide tabs, whose id is
        // 7.
        desk.Press(new(100, 0));
        desk.Release(new(100, 0));
        // No tab has the id 5, so nothing is told and the second tab stays selected.
        tabs.SetSelectedWithID(5);
        Assert.Equal([7], picked);
        Assert.Equal([false, true], items.Select(i => i.IsSelected));
        tabs.SetSelectedWithID(4);
        Assert.Equal([7, 4], picked);
        Assert.True(items[0].Get<TabStyle>()!.IsSelected);
        tabs.DestroyNow();
        // The items outlive the selector here, so it must take its listeners off them when it
        // goes.
        Assert.Equal(0, items[0].OnTabSelected.Count);
    }

    [Fact]
    public void A_grown_value_counts_up_from_the_last_one()
    {
        using var desk = new Desk(
            """<Row size="300,40"><BaseGrowthInfo/><Label name="Current"/><Image name="Arrow"/><Label name="Next"/></Row>"""
        );
        var info = desk.Get<BaseGrowthInfo>();
        // Joins the labels found below the row. A value that is null must drop out completely, as
        // an empty label would leave a space behind.
        string Shown() => string.Join(" ", desk.Widget.AllBelow<Label>().Select(l => l.Text));
        info.UpdateInfo(1.25f, null, pattern: VisualPattern.PrefixX);
        Assert.Equal("x1.25", Shown());
        info.UpdateInfo(10, 12);
        // Counts from the 10 shown before to 12. Halfway it reads 11, and the second label still
        // shows its former 12 until the change to 14.
        info.UpdateInfo(12, 14, animated: true);
        desk.Seconds(0.5);
        Assert.Equal("11 12", Shown());
        desk.Seconds(2);
        Assert.Equal("12 14", Shown());
        info.UpdateInfo(15, 16, animated: true);
        desk.Seconds(0.1);
        Assert.InRange(float.Parse(Shown().Split(' ')[0]), 12, 12.9f);
        // A plain update in the middle of a count must end it: 15 stands at once and the counting
        // may not write over it.
        info.UpdateInfo(15, null); // there is nothing above this
        desk.Frames();
        Assert.Equal("15", Shown());
        info.UpdateInfo(null, null, "MAX");
        Assert.Equal("MAX", Shown());
        // The broken-off animations must leave no scale or shift behind on any part.
        Assert.All(desk.Widget.AllBelow<RectTransform>(), part => Assert.Equal((Vector3.One, Vector2.Zero), (part.LocalScale, part.Shift)));
    }
}
