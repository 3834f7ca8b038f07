/*
 * Checks two layout helpers by the sizes and shifts they leave on real widgets: a panel that fits
 * its content, and a column that lifts its children.
 */
namespace Quillmoor.Scripts.UI.Utils;

public sealed class LayoutHelperTests
{
    [Fact]
    public void A_fitted_panel_grows_at_once_and_shrinks_smoothly()
    {
        using var desk = new Desk("<Column width='300'><CustomContentFitter/><Box name='A' height='100'/></Column>");
        var (panel, row) = (desk.Get<Column>().RectTransform, desk.Widget.GetBelow<Box>()!.RectTransform);
        // Growing from 100 to 300 must be complete after one frame; on the way back the panel is
        // still above 105 after 0.2 seconds and exact after 0.5.
        row.Height = 300;
        desk.Frames();
        Assert.Equal(300, panel.Size.Y);
        row.Height = 100;
        desk.Seconds(0.2);
        Assert.InRange(panel.Size.Y, 105, 200);
        desk.Seconds(0.3);
        Assert.Equal(100, panel.Size.Y);
    }

    /// <summary>
    /// The middle of a first child 672 high lies 336 below its top, so a lift of 316 falls 20 short
    /// and 336 is used instead.
    /// </summary>
    [Theory]
    [InlineData(100, 316)]
    [InlineData(672, 336)] // the middle of the first one would stay 20 below the edge
    public void A_column_with_a_head_lifts_all_its_children(int firstHeight, float lift)
    {
        using var desk = new Desk(
            $"<VerticalOEGroup width='300'><Box name='A' height='{firstHeight}'/><Box name='B' height='50'/></VerticalOEGroup>"
        );
        Assert.All(desk.Widget.AllBelow<Box>(), child => Assert.Equal(lift, child.RectTransform.Shift.Y));
    }
}
