/*
 * Checks how labels measure, shrink, break, colour and search their text. Write puts a label in
 * the middle of the canvas, whose centre is (375, 667), and the tests then compare its preferred
 * size, its draw steps or the link under a point. Expected heights are multiples of a line
 * measured in the same test, not fixed numbers.
 */
namespace Engine.Tests;

public sealed class InterfaceTextTests : IDisposable
{
    private readonly TestGame _test = new();
    /// <summary>
    /// Has to stay below _test, since initialisers run from top to bottom and the canvas needs a
    /// running game.
    /// </summary>
    private readonly Canvas _canvas = Canvas.Create("Canvas");

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The width of 750 holds the short texts on one line at full size; tests about shrinking set a
    /// narrower one afterwards.
    /// </summary>
    private Label Write(string text, float width = 750, float size = 20, FontWeight weight = FontWeight.Bold)
    {
        var label = new SceneObject("Label", _canvas.Transform).Add<Label>();
        (label.Text, label.FontSize, label.Weight) = (text, size, weight);
        label.RectTransform.SetSize(width, 100);
        return label;
    }

    // Widths in ems, as an independent text shaper gives them for this font.
    [Theory]
    [InlineData("AVATo", FontWeight.Bold, 3.1697)]
    [InlineData("Te-To.Ty,", FontWeight.Medium, 4.3938)]
    [InlineData("Тарифы Где АУТ", FontWeight.SemiBold, 8.2766)]
    [InlineData("11:59:20", FontWeight.Bold, 4.1967)]
    [InlineData("Öçğ İstanbul", FontWeight.Medium, 6.0309)]
    public void Text_is_as_wide_as_it_is_drawn(string text, FontWeight weight, double ems) =>
        Assert.Equal(20 * ems, Write(text, weight: weight).PreferredWidth, 0.01);

    [Fact]
    public void Counting_digits_keep_their_places()
    {
        Label one = Write("1:11"),
            eight = Write("8:88");
        // Shows first that the digits really differ in width; otherwise the equality below would
        // prove nothing.
        Assert.NotEqual(one.PreferredWidth, eight.PreferredWidth, 0.5);
        one.IsTabular = eight.IsTabular = true;
        Assert.Equal(one.PreferredWidth, eight.PreferredWidth, 0.01);
    }

    [Fact]
    public void A_long_text_shrinks_a_little_before_it_breaks_into_lines()
    {
        var label = Write("Choose an airplane");
        float full = label.PreferredWidth,
            line = label.PreferredHeight;
        label.RectTransform.SetSize(full * 0.95f);
        // At 0.95 of the full width the letters shrink to fit and the text stays on one line.
        Assert.Equal(0.95f * line, label.PreferredHeight, 0.1f);
        label.RectTransform.SetSize(full * 0.6f);
        // Shrinking stops at 0.9. At 0.6 of the width that is not enough, so the text breaks into
        // two lines of 0.9 each; without wrapping it remains one such line.
        Assert.Equal(2 * 0.9f * line, label.PreferredHeight, 0.1f);
        label.Wraps = false;
        Assert.Equal(0.9f * line, label.PreferredHeight, 0.1f);
    }

    /// <summary>
    /// Known tags do not count, even closing ones that were never opened: the second text leaves
    /// "7/10", so 4. An unknown tag, or a colour that cannot be read, stays as text: 16 characters
    /// of tag and the x make 17.
    /// </summary>
    [Theory]
    [InlineData("a <b>bold</b> word", 11)]
    [InlineData("</color>7<color=#C23A26>/10</color></b>", 4)]
    [InlineData("<#FFFF>short</color> <size=46>big</size>", 9)]
    [InlineData("3 < 4 > 2 <unknown>", 19)]
    [InlineData("<color=nocolour>x", 17)]
    [InlineData("", 0)]
    public void Tags_are_no_characters_and_the_rest_is(string text, int characters) => Assert.Equal(characters, Write(text).CharacterCount);

    [Fact]
    public void Letters_are_drawn_where_the_label_stands_in_the_colours_of_their_tags()
    {
        var label = Write("o<color=red>o</color>", size: 50);
        label.Color = Color.White;
        label.RectTransform.AnchoredPosition = new(0, 100);
        label.Align = Anchor.Center;
        var list = new DrawList();
        _test.Game.Interface.Draw(list);

        // One step per letter: the first takes the label's colour, the second that of its tag.
        Assert.Equal([Color.White, Color.Parse("red")], list.Steps.ToArray().Select(s => s.A.Color));
        // The two letters meet near the middle at 375. The label stands 100 above the centre, at
        // 767, and the corner compared lies a little below that.
        Assert.InRange(list.Steps[0].A.At.X, 335, 350);
        Assert.InRange(list.Steps[1].A.At.X, 370, 380);
        Assert.InRange(list.Steps[0].A.At.Y, 667 + 75, 667 + 100);
    }

    [Fact]
    public void The_link_under_a_finger_is_found()
    {
        var label = Write("Read <link=terms>the terms</link> first");
        // Makes the label as wide as its text, so that left is where the first letter begins and
        // left + 10 falls on "Read".
        label.RectTransform.SetSize(label.PreferredWidth);
        float left = 375 - label.PreferredWidth / 2;
        Assert.Null(label.LinkAt(new(left + 10, 667)));
        Assert.Equal("terms", label.LinkAt(new(375, 667)));
        // The same x, but 33 units above the middle of the line and so beyond letters of size 20.
        Assert.Null(label.LinkAt(new(375, 700)));
    }
}
