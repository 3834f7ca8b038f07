/*
 * Checks where the layout puts rectangles: the canvas in windows of different shape, rows, columns
 * and grids, anchored children and texts that set their own height. The tests build a tree below
 * _canvas with Add, change a setting and compare the result of In, which measures from the
 * parent's lower left corner. Sizes are right as soon as they are read, without a frame in
 * between; only the Resized event waits for one.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class InterfaceLayoutTests : IDisposable
{
    private readonly TestGame _test = new();
    /// <summary>
    /// Field initialisers run in textual order, so this has to stay below _test: the canvas is
    /// created without naming a game and needs one to be there.
    /// </summary>
    private readonly Canvas _canvas = Canvas.Create("Canvas");

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// A width or height left null is not fixed, so the parent or the content decides it.
    /// </summary>
    private static RectTransform Add(string name, Component parent, float? width = null, float? height = null)
    {
        var rect = (RectTransform)new SceneObject(name, parent.Transform).Transform;
        (rect.Width, rect.Height) = (width, height);
        return rect;
    }

    /// <summary>Lower left corner within the parent, and size.</summary>
    private static Rect In(RectTransform rect)
    {
        var parent = (RectTransform)rect.Parent!;
        var at = rect.LocalPosition;
        // LocalPosition runs from pivot to pivot and Rect.Min from the pivot to the corner. With
        // centred pivots, a child 50 wide at x = -205 in a parent 500 wide gives -205 - 25 + 250 =
        // 20.
        return new(new Vector2(at.X, at.Y) + rect.Rect.Min - parent.Rect.Min, rect.Size);
    }

    /// <summary>
    /// The scale is the smaller of width / 750 and height / 1334. For 1920 by 1080 the height
    /// decides: 1080 / 1334 = 0.8096, the column is 607.2 pixels wide and (1920 - 607.2) / 2 =
    /// 656.4 remain on the left. For 1080 by 2520 the width decides, and the height grows to 2520 /
    /// 1.44 = 1750 units.
    /// </summary>
    [Theory] // the column of 750 units stays whole and in the middle
    [InlineData(750, 1334, 1, 0, 1334)]
    [InlineData(1080, 2520, 1.44f, 0, 1750)]
    [InlineData(1920, 1080, 0.8096f, 656.4f, 1334)]
    [InlineData(375, 667, 0.5f, 0, 1334)]
    public void The_portrait_layout_fits_any_window(float width, float height, float scale, float left, float units)
    {
        _test.Game.Screen.Resize(new(width, height));
        _test.Frames();
        Assert.Equal(new Vector2(750, units), Rounded(_canvas.RectTransform.Size));
        Span<Vector3> corners = stackalloc Vector3[4];
        _canvas.RectTransform.GetWorldCorners(corners);
        Assert.Equal(left, corners[0].X, 0.1);
        Assert.Equal(0, corners[0].Y, 0.1);
        Assert.Equal(scale, _canvas.PixelsPerUnit, 0.001);

        static Vector2 Rounded(Vector2 v) => new(MathF.Round(v.X), MathF.Round(v.Y));
    }

    [Fact]
    public void A_row_gives_each_child_its_width_and_the_rest_to_who_grows()
    {
        var row = Add("Row", _canvas, 500, 100).Object.Add<Row>();
        (row.Gap, row.Padding) = (10, new(20, 5, 30, 5));
        RectTransform a = Add("a", row, 50, 40),
            b = Add("b", row, 60, 90),
            c = Add("c", row, 40, 20);
        b.Grow = 1;
        Assert.Equal(new Rect(20, 30, 50, 40), In(a));
        // b gets what is left: 500 - 50 padding - 20 for two gaps - 50 - 40 = 340. Children that
        // do not grow keep their height and are centred in the 90 units between the paddings.
        Assert.Equal(new Rect(80, 5, 340, 90), In(b));
        Assert.Equal(new Rect(430, 40, 40, 20), In(c));

        a.Object.IsActive = false;
        // An inactive child gives up its width and its gap: 340 + 50 + 10 = 400.
        Assert.Equal(new Rect(20, 5, 400, 90), In(b));
        a.Object.IsActive = true;
        c.Object.Destroy();
        Assert.Equal(390, b.Size.X);
        a.IsFree = true;
        // A free child stays in the tree but takes no room, so b has the row to itself: 500 - 50.
        Assert.Equal(450, b.Size.X);
    }

    [Fact]
    public void Heights_follow_from_texts_that_break_at_the_widths_they_get()
    {
        var column = Add("Column", _canvas, 300).Object.Add<Column>();
        column.Gap = 10;
        var text = Add("Text", column).Object.Add<Label>();
        text.Text = "short";
        var after = Add("After", column, height: 40);
        float line = text.RectTransform.Size.Y;
        Assert.Equal(300, text.RectTransform.Size.X);
        // The column has no height of its own: one line, the gap of 10 and the 40 below.
        Assert.Equal(line + 50, column.RectTransform.Size.Y, 0.01);

        text.Text = "a text that is much too long for one line of three hundred units";
        // The text is first shrunk to 0.9 of its size and then broken into three lines.
        Assert.Equal(3 * 0.9f * line + 50, column.RectTransform.Size.Y, 0.1);
        Assert.Equal(new Rect(0, 0, 300, 40), In(after));
    }

    [Fact]
    public void Who_is_anchored_follows_the_parent_and_who_has_no_size_its_content()
    {
        var panel = Add("Panel", _canvas, 400, 300);
        var bar = Add("Bar", panel);
        (bar.Anchor, bar.Height, bar.Margin) = (Anchor.BottomEdge, 50, new(24, 10, 26, 0));
        var close = Add("Close", panel, 72, 72);
        (close.Anchor, close.Margin) = (Anchor.TopRight, new(26));
        var label = Add("Label", panel).Object.Add<Label>();
        label.Text = "Port Maren";
        // The margins of 24 and 26 come off the panel's width: 400 - 50 = 350. The corner button
        // stands at 400 - 26 - 72 = 302 and 300 - 26 - 72 = 202.
        Assert.Equal(new Rect(24, 10, 350, 50), In(bar));
        Assert.Equal(new Rect(302, 202, 72, 72), In(close));
        Assert.Equal(label.PreferredWidth, label.RectTransform.Size.X);

        panel.SizeDelta = new(500, 600);
        Assert.Equal(new Rect(24, 10, 450, 50), In(bar));
        Assert.Equal(new Rect(402, 502, 72, 72), In(close));
    }

    [Fact]
    public void A_grid_places_its_children_at_once_and_leaves_them_when_it_is_off()
    {
        var grid = Add("Grid", _canvas, 320).Object.Add<Grid>();
        (grid.Columns, grid.Gap, grid.Cell) = (3, new(10, 20), new(0, 50));
        var cards = Enumerable.Range(0, 5).Select(i => Add($"{i}", grid)).ToArray();
        // A cell width of 0 means an equal share: (320 - 2 * 10) / 3 = 100. Rows fill from the
        // top, so the first of two stands at 50 + 20 = 70.
        Assert.Equal(new Rect(110, 70, 100, 50), In(cards[1]));
        Assert.Equal(new Rect(0, 0, 100, 50), In(cards[3]));

        grid.Enabled = false;
        cards[0].MoveToLast();
        Assert.Equal(new Rect(110, 70, 100, 50), In(cards[1]));
        grid.Enabled = true;
        // Being on for a moment is enough: the grid still places its children in their new order,
        // and card 1, now first, moves to the left.
        grid.Enabled = false;
        Assert.Equal(new Rect(0, 70, 100, 50), In(cards[1]));
    }

    [Fact]
    public void A_new_size_is_told_once_when_everything_has_settled()
    {
        var panel = Add("Panel", _canvas, 100, 100);
        var inner = Add("Inner", panel);
        inner.Anchor = Anchor.Stretch;
        // Lets the first sizes settle before anyone listens, so that they are not among those
        // told.
        _test.Frames();
        var told = new List<Vector2>();
        inner.Resized += () => told.Add(inner.Size);
        panel.SizeDelta = new(200, 100);
        panel.SizeDelta = new(300, 100);
        Assert.Empty(told);
        // The second frame would show a repeated call; the size of 200 in between is not told at
        // all.
        _test.Frames(2);
        Assert.Equal([new Vector2(300, 100)], told);
    }
}
