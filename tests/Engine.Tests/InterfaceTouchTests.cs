/*
 * Checks how touches, wheel and keys reach interface elements, by sending raw input to a test game
 * and running frames until the interface has answered. Each test builds a small tree of boxes on
 * one canvas, acts through the press, drag, release and tap helpers, and then compares states, or
 * the lines that handlers and change events left in a shared list. Positions are offsets from the
 * window's middle, for boxes and fingers alike, so a box of size 100 at 0 covers -50 to 50. The
 * list keeps growing within a test, so a test that looks at it twice clears it in between.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InterfaceTouchTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly Canvas _canvas = Canvas.Create("Canvas");
    private readonly List<string> _told = [];

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Handles press, click and hover and writes each call with its object's name. Add points all
    /// of them to the test's one list, so the order between different objects can be checked, too.
    /// </summary>
    private sealed class Hearing : Component, IPointerPress, IPointerClick, IPointerHover
    {
        public List<string> Told = [];

        void IPointerPress.OnPress(PointerEvent e) => Told.Add($"{Name} press");

        void IPointerPress.OnRelease(PointerEvent e) => Told.Add($"{Name} release");

        void IPointerClick.OnClick(PointerEvent e) => Told.Add($"{Name} click");

        void IPointerHover.OnEnter(PointerEvent e) => Told.Add($"{Name} enter");

        void IPointerHover.OnLeave(PointerEvent e) => Told.Add($"{Name} leave");
    }

    /// <summary>A box whose middle is so far from the window's middle.</summary>
    private SceneObject Add(string name, float x, float y, float size, Component? parent = null, bool hears = false)
    {
        var box = new SceneObject(name, (parent ?? _canvas).Transform).Add<Box>();
        box.RectTransform.SizeDelta = new(size);
        box.RectTransform.AnchoredPosition = new(x, y);
        if (hears)
            box.Object.Add<Hearing>().Told = _told;
        return box.Object;
    }

    /// <summary>
    /// Input is sent in window coordinates, so the middle is added here. Larger y is further up, as
    /// with AnchoredPosition.
    /// </summary>
    private static Vector2 At(float x, float y) => new Vector2(375, 667) + new Vector2(x, y);

    /// <summary>
    /// Input only takes effect in a frame, so each helper sends one event and runs one frame.
    /// Sending a press and its release without a frame between them would be a different case.
    /// </summary>
    private void Press(float x, float y)
    {
        _test.Game.Input.SendPress(At(x, y));
        _test.Frames();
    }

    private void Release(float x, float y)
    {
        _test.Game.Input.SendRelease(At(x, y));
        _test.Frames();
    }

    private void Drag(float x, float y)
    {
        _test.Game.Input.SendMove(At(x, y));
        _test.Frames();
    }

    private void Tap(float x, float y)
    {
        Press(x, y);
        Release(x, y);
    }

    [Fact]
    public void A_touch_reaches_the_topmost_and_from_there_the_nearest_above_that_handles_it()
    {
        var panel = Add("panel", 0, 0, 400, hears: true);
        Add("picture", 0, 0, 100, panel.Transform);
        // Lies over the picture but takes no touches, so the tap falls through to the picture.
        // That has no handler, and the panel, its parent, gets the tap.
        Add("other", 0, 0, 50).Get<Box>()!.TakesTouches = false;
        Tap(0, 0);
        Assert.Equal(["panel enter", "panel press", "panel release", "panel click"], _told);

        _told.Clear();
        // No second "enter" is expected, because the pointer has stayed over the panel since the
        // tap. The release at 300 is beyond the panel's edge at 200: the panel still hears it,
        // after "leave", but gets no click.
        Press(0, 0);
        Release(300, 0); // released outside
        Assert.Equal(["panel press", "panel leave", "panel release"], _told);
    }

    [Fact]
    public void Groups_canvases_and_clips_decide_what_can_be_touched()
    {
        var clip = Add("clip", 0, 0, 100);
        clip.Add<Clip>();
        // The clip covers -50 to 50 and this box 0 to 200. At 40 both are hit with the inner one
        // first; at 80 the box is there but clipped away.
        var inside = Add("inside", 100, 0, 200, clip.Transform);
        var pointers = _test.Game.Interface.Pointers;
        Assert.Equal(inside, pointers.HitsAt(At(40, 0))[0].Object);
        Assert.Empty(pointers.HitsAt(At(80, 0)));
        // A box that is not masked ignores the clip above it. The clip's own box ends at 50, so
        // there is a single hit at 80.
        inside.Get<Box>()!.IsMasked = false;
        Assert.Single(pointers.HitsAt(At(80, 0)));

        var group = clip.Add<CanvasGroup>();
        // Being invisible does not keep a group from being hit: both boxes still count. Only
        // BlocksTouches takes them out.
        group.Alpha = 0;
        Assert.Equal(2, pointers.HitsAt(At(40, 0)).Count);
        group.BlocksTouches = false;
        Assert.Empty(pointers.HitsAt(At(40, 0)));
        group.BlocksTouches = true;
        _canvas.TakesTouches = false;
        Assert.Empty(pointers.HitsAt(At(40, 0)));
        // The inner canvas takes touches by its own setting, so its box can be hit although the
        // canvas around it is switched off.
        var lifted = inside.Add<Canvas>();
        (lifted.OverridesOrder, lifted.Order) = (true, 10);
        Assert.Equal(inside, pointers.HitsAt(At(40, 0))[0].Object);
    }

    [Fact]
    public void The_second_tap_of_a_double_click_does_not_reach_what_lay_below()
    {
        Add("below", 0, 0, 400, hears: true);
        Tap(0, 0);
        // After RestHere a tap at the same place is swallowed whole: the list stays empty, without
        // even a press. A tap 100 units away gets through at once, and half a second later taps
        // still arrive as usual.
        _test.Game.Interface.Pointers.RestHere();
        _told.Clear();
        Tap(0, 0);
        Assert.Empty(_told);
        Tap(100, 0);
        Assert.Contains("below click", _told);
        _test.Seconds(0.5);
        _told.Clear();
        Tap(100, 0);
        Assert.Contains("below click", _told);
    }

    [Fact]
    public void Taps_on_nothing_are_left_for_the_world()
    {
        // A plain box without a handler is enough to keep a tap from the world. It reaches from
        // -50 to 50, so 200 is free ground.
        Add("button", 0, 0, 100);
        var free = new List<Vector2>();
        _test.Game.Interface.Pointers.TappedNothing += free.Add;
        Tap(0, 0);
        Tap(200, 0);
        // The finger returns to where it began, but the 60 units in between make it a drag.
        // Looking only at the two ends would count it as a tap.
        Press(200, 0); // a drag moves the camera
        Drag(260, 0);
        Release(200, 0);
        Press(200, 0); // came from the world, ended on a button
        Release(0, 0);
        // Five gestures, but only the second both began and ended on nothing without moving away.
        Assert.Equal([At(200, 0)], free);
    }

    [Fact]
    public void A_button_clicks_while_it_and_all_groups_above_work()
    {
        var panel = Add("panel", 0, 0, 400);
        var button = Add("button", 0, 0, 60, panel.Transform).Add<Button>();
        int clicks = 0;
        button.Clicked.Add(() => clicks++);
        Tap(0, 0);
        // The button is drawn to 30 and the tap lands at 34, on the panel behind it. The button
        // still gets it, so both taps count.
        Tap(34, 0); // a finger needs more room than the drawn button
        Assert.Equal(2, clicks);

        // Three ways to switch it off, one at a time: the button itself, a group above it, and the
        // component. Each is undone before the next, so that each tap tests one cause alone. The
        // count stays at 2.
        button.Interactable = false;
        Tap(0, 0);
        button.Interactable = true;
        var group = panel.Add<CanvasGroup>();
        group.Interactable = false;
        Tap(0, 0);
        group.Interactable = true;
        button.Enabled = false;
        Tap(0, 0);
        Assert.Equal(2, clicks);
        // Raising the event directly does not ask whether the button works, so the listener runs
        // although the component is off.
        button.Clicked.Raise(); // its animation clicks later, after switching it off
        Assert.Equal(3, clicks);
    }

    [Fact]
    public void A_button_looks_as_it_works_wherever_it_is_moved()
    {
        var asleep = Add("panel", 0, 0, 400);
        asleep.Add<CanvasGroup>().Interactable = false;
        var row = Add("row", 0, 0, 200);
        var button = Add("button", 0, 0, 60, row.Transform);
        button.Add<Button>();
        var looks = new List<bool>();
        // The row moves first under a group that is off, then to the canvas. No frame runs between
        // the move and the look, so the button must learn of a change further up within SetParent
        // or when it is asked.
        foreach (var parent in new[] { asleep.Transform, _canvas.Transform })
        {
            row.Transform.SetParent(parent);
            looks.Add(button.Get<Box>()!.IsOff);
        }
        Assert.Equal([true, false], looks);
    }

    [Fact]
    public void A_button_gives_way_in_the_frame_of_the_press_and_takes_a_release_where_it_was()
    {
        // The box reaches up to 100, so a press at 97 is just inside its upper edge.
        var box = Add("button", 0, 0, 200).Get<Box>()!;
        box.Lip = new(9, Color.White);
        int clicks = 0;
        box.Object.Add<Button>().Clicked.Add(() => clicks++);
        Press(0, 97);
        var seen = _test.Game.Interface.AreaOf(box.RectTransform);
        Assert.InRange(seen.Width, 190, 199);
        // The pressed button is drawn smaller and its top has sunk below the finger. The release
        // at 97 must click all the same, or presses near the edge would be lost.
        Assert.True(seen.Top < At(0, 97).Y);
        Assert.Equal(Vector3.Zero, box.RectTransform.LocalPosition); // what others move it by stays as it is
        _test.Seconds(0.5);
        Release(0, 97);
        Assert.Equal(1, clicks);
        _test.Seconds(0.2);
        Assert.Equal(200, _test.Game.Interface.AreaOf(box.RectTransform).Width);

        // Going inactive while held must undo the press at once. No release is sent and no frame
        // is run, yet size and state are back.
        Press(0, 0);
        box.Object.IsActive = false;
        Assert.Equal((1, false), (box.RectTransform.Squeeze, box.Get<Button>()!.IsPressed));
    }

    /// <summary>
    /// Rows are 100 high and the view is 400, so ten rows make 1000 units of content and 600 units
    /// to scroll. VerticalPosition is 1 at the top and 0 at the bottom. The frame at the end lets
    /// the tests begin with a list that has already been through one.
    /// </summary>
    private ScrollView AddList(int rows)
    {
        var scroll = new SceneObject("list", _canvas.Transform).Add<ScrollView>();
        ((RectTransform)scroll.Transform).SizeDelta = new(300, 400);
        var column = new SceneObject("rows", scroll.Transform).Add<Column>();
        column.RectTransform.Anchor = Anchor.TopEdge;
        column.RectTransform.Height = null;
        for (int i = 0; i < rows; i++)
        {
            var row = Add($"{i}", 0, 0, 100, column, hears: true);
            ((RectTransform)row.Transform).Width = null;
        }
        _test.Frames();
        return scroll;
    }

    [Fact]
    public void A_list_scrolls_under_the_finger_swings_on_and_returns_from_beyond_its_edges()
    {
        var list = AddList(10);
        Assert.Equal(1, list.VerticalPosition);
        Press(0, 0);
        Drag(0, 60);
        Drag(0, 120);
        // The filter drops "enter" and "leave", so a click would show up here. Once the list takes
        // over the drag, the row gets its release but no click.
        Assert.Equal(["2 press", "2 release"], _told.Where(t => !t.EndsWith("r") && !t.EndsWith("leave"))); // let go, not clicked
        float held = list.VerticalPosition;
        // 1 - 120 / 600 = 0.8, with some room for the distance a finger moves before it counts as
        // a drag.
        Assert.InRange(held, 0.75f, 0.85f); // 120 of 600 units
        Release(0, 180);
        _test.Seconds(2);
        // The last 60 units up to the release explain 60 / 600 = 0.1 at most. Anything lower comes
        // from swinging on after the finger has gone.
        Assert.True(list.VerticalPosition < held - 0.1f);

        list.VerticalPosition = 1;
        Press(0, 0);
        Drag(0, -100);
        Drag(0, -101);
        // At the top there is nothing more to pull in, yet the list gives way. 0.02 is 12 units,
        // far less than the 101 dragged, so the test leaves open how strongly the list resists.
        // After the release it has to come back to 1.
        Assert.True(list.VerticalPosition > 1.02f);
        Release(0, -101);
        _test.Seconds(2);
        Assert.Equal(1, list.VerticalPosition, 0.001f);
    }

    [Fact]
    public void A_list_shows_an_item_in_its_middle_as_far_as_its_edges_allow()
    {
        var list = AddList(10);
        var rows = list.Transform.Children[0].Children;
        list.ScrollTo((RectTransform)rows[5]);
        // The middle of row 5 is 5.5 rows from the top, so 4.5 from the bottom. Less half a view,
        // 2 rows, that leaves 2.5 of the 6 rows that can be scrolled: about 0.417.
        Assert.Equal((10 - 5.5f - 2) / 6, list.VerticalPosition, 0.001f);
        // For the last row the same sum gives (0.5 - 2) / 6, below zero, so the position stops at
        // 0. The first row stops at 1 in the same way.
        list.ScrollTo((RectTransform)rows[9]);
        Assert.Equal(0, list.VerticalPosition, 0.001f);
        list.ScrollTo((RectTransform)rows[0], seconds: 0.3f);
        _test.Game.Clock.Scale = 0; // the interface moves during a pause, too
        _test.Seconds(0.5);
        Assert.Equal(1, list.VerticalPosition, 0.001f);

        // The wheel acts on what lies under the pointer, so the pointer is put over the list
        // first.
        _test.Game.Input.SendMove(At(0, 0));
        _test.Game.Input.SendWheel(-1);
        _test.Frames();
        Assert.True(list.VerticalPosition < 0.9f);
        list.Enabled = false;
        float off = list.VerticalPosition;
        Press(0, 0);
        Drag(0, 100);
        Release(0, 100);
        Assert.Equal(off, list.VerticalPosition);
    }

    [Fact]
    public void Text_fields_take_letters_from_a_press_until_a_press_elsewhere()
    {
        var field = Add("field", 0, 0, 200).Add<TextField>();
        field.Label = new SceneObject("Text", field.Transform).Add<Label>();
        field.Takes = TextKind.Decimal;
        // Nothing has been pressed yet, so this letter must be lost.
        Type("1");
        Press(0, 0);
        Release(0, 0);
        // The x is refused as no part of a decimal number, which leaves "-12.5", and Backspace
        // takes the 5.
        Type("-12x.5");
        Hit(Key.Backspace);
        Assert.Equal("-12.", field.Text);
        field.Takes = TextKind.Any;
        _test.Game.Input.SendText(0x1F6EB); // one letter of two characters
        _test.Game.Input.SendText('!');
        // The caret starts behind "!". Two steps left pass "!" and the whole symbol, one step
        // right passes the symbol again; Backspace then removes the symbol and Delete the "!". If
        // the caret moved by single characters, half a symbol would be left.
        Array.ForEach([Key.Left, Key.Left, Key.Right, Key.Backspace, Key.Delete], Hit);
        Assert.Equal("-12.", field.Text);
        Tap(300, 0);
        Type("7");
        Assert.Equal("-12.", field.Label.Text);

        void Hit(Key key)
        {
            _test.Game.Input.SendKeyDown(key);
            _test.Game.Input.SendKeyUp(key);
            _test.Frames(2);
        }

        void Type(string text)
        {
            foreach (char letter in text)
            {
                _test.Game.Input.SendText(letter);
                _test.Frames();
            }
        }
    }

    [Fact]
    public void Sliders_toggles_and_drop_downs_tell_changes_by_players_and_code_but_not_silent_ones()
    {
        var slider = Add("slider", 0, 0, 200).Add<Slider>();
        (slider.Max, slider.IsWhole) = (10, true);
        slider.Changed.Add(v => _told.Add($"slider {v}"));
        // The slider runs from -100 to 100, so 52 is at 152 / 200 = 0.76 of its length. Of 10 that
        // is 7.6, rounded to the whole 8.
        Tap(52, 0);
        slider.Value = 3;
        // Changes the value without telling, so no "slider 5" may appear in the list.
        slider.SetSilently(5);
        var toggle = Add("toggle", 0, 300, 80).Add<Toggle>();
        toggle.Changed.Add(v => _told.Add($"toggle {v}"));
        Tap(0, 300);
        toggle.SetSilently(false);

        var down = Add("down", 0, -200, 100).Add<DropDown>();
        down.Label = new SceneObject("Text", down.Transform).Add<Label>();
        down.List = new SceneObject("List", down.Transform).Add<Column>();
        down.List.Object.IsActive = false;
        var item = Add("item", 0, 0, 100, down.List);
        new SceneObject("Text", item.Transform).Add<Label>();
        down.AddOptions(["a", "b", "c"]);
        down.Changed.Add(v => _told.Add($"down {down.Options[v]}"));
        // The first tap opens the list and the second, at the same place, picks from it. Changed
        // passes the index of the option, here 1 for "b".
        Tap(0, -200);
        Tap(0, -200); // the middle one of three
        Assert.Equal(["slider 8", "slider 3", "toggle True", "down b"], _told);
        Assert.Equal("b", down.Label.Text);
        Assert.Empty(_test.Errors);
    }
}
