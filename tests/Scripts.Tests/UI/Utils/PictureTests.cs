/*
 * Checks how progress bars and stretchy images cut and stretch their picture, by reading the
 * pieces that are really drawn. Columns builds a widget from markup and a picture, draws it once
 * and turns the pieces into a short text, which the tests compare with rows worked out by hand.
 * The last test needs no drawing and looks only at the range of the progress value.
 */
namespace Quillmoor.Scripts.UI.Utils;

using Engine.Tests;

public sealed class PictureTests
{
    /// <summary>
    /// The bar is 60 wide with borders of 10 at its two ends, so they finish at 10/60 = 0.17 and
    /// begin at 50/60 = 0.83 of the picture; these shares return in the expected texts.
    /// </summary>
    private const string Bar = """<svg xmlns="http://www.w3.org/2000/svg" width="60" height="20" data-border="10,0,10,0"/>""",
        Banner = """<svg xmlns="http://www.w3.org/2000/svg" width="200" height="100"/>""",
        Tower = """<svg xmlns="http://www.w3.org/2000/svg" width="100" height="200"/>""";

    /// <summary>What is drawn from left to right: ends of pieces in the rectangle, and in the picture.</summary>
    private static string Columns(string widget, string picture)
    {
        using var content = new TestContent(("interface/Widget.xml", widget), ("interface/ui/picture.svg", picture));
        var canvas = Canvas.Create("Desk");
        var rect = (RectTransform)content.Resources.Get<SceneObject>("Widget")!.Copy(canvas.Transform).Transform;
        content.Frames();
        // Some rows expect nothing to be drawn, and a widget that failed to load would pass them
        // without this check.
        Assert.Empty(content.Faults);
        var list = new DrawList();
        content.Game.Interface.Draw(list);
        // Places are measured from the rectangle's own lower left corner, so the canvas around it
        // does not matter.
        var origin = content.Game.Interface.AreaOf(rect).Min;
        // Each piece reads as right end:share of the picture/bottom-top, so half of the unsliced
        // bar gives "50:0.5/0-20".
        return string.Join(
            " ",
            list.Steps.ToArray()
                .Select(s => $"{Round(s.C.At.X - origin.X)}:{s.C.In.X:0.##}/{Round(s.A.At.Y - origin.Y)}-{Round(s.C.At.Y - origin.Y)}")
        );

        static float Round(float value) => MathF.Round(value, 1);
    }

    /// <summary>
    /// At 0.05 the bar is 5 wide and shows half of the left end, 5/60 = 0.08. At 0.95 without saved
    /// corners it stops 5 into the right end, 55/60 = 0.92. Borders enlarged 20 times would need
    /// 200 each, so they share the 100 equally.
    /// </summary>
    [Theory]
    [InlineData("value='0.5' sliced='false'", "50:0.5")] // cut, not squeezed
    [InlineData("value='0' saveCorners='false'", "")]
    [InlineData("value='0.05' saveCorners='false'", "5:0.08")]
    [InlineData("value='0.95' saveCorners='false'", "10:0.17 90:0.83 95:0.92")]
    [InlineData("value='0.05'", "5:0.08")]
    [InlineData("value='0.15'", "10:0.17 15:0.92")] // the right end comes in beside the left one
    [InlineData("value='0.5'", "10:0.17 40:0.83 50:1")]
    [InlineData("value='1'", "10:0.17 90:0.83 100:1")]
    [InlineData("value='1' borderSizes='2'", "20:0.17 80:0.83 100:1")]
    [InlineData("value='1' borderSizes='20'", "50:0.17 100:1")] // borders too wide shrink together
    public void A_bar_shows_its_picture_up_to_the_progress(string fields, string columns)
    {
        var drawn = Columns($"<UIProgressBar size='100,20' image='ui/picture' {fields}/>", Bar);
        // The full height is taken out to keep the rows short; a piece of any other height keeps
        // its part and fails the comparison.
        Assert.Equal(columns, drawn.Replace("/0-20", ""));
    }

    [Theory]
    [InlineData(Banner, "200:1/0-100")] // as high as the rectangle, and out on the right
    [InlineData(Tower, "100:1/-50-150")]
    public void A_stretchy_picture_covers_its_rectangle(string picture, string drawn) =>
        Assert.Equal(drawn, Columns("<UIStretchyImage size='100,100' picture='ui/picture'/>", picture));

    [Fact]
    public void Progress_is_held_between_its_ends()
    {
        using var desk = new Desk("<UIProgressBar size='100,20'/>");
        var bar = desk.Get<UIProgressBar>();
        // The two Selects run lazily, value by value, so each reading follows its own assignment.
        // NaN ends at 0, where a plain comparison with the limits would let it through.
        Assert.Equal(
            [1, 0, 0, 0.3f],
            new[] { 1.7f, -0.2f, float.NaN, 0.3f }.Select(value => bar.Progress = value).Select(_ => bar.Progress)
        );
    }
}
