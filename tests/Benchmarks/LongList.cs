/*
 * Builds a list of 500 rows in a scroll view and times a frame in which it moves a little. Measure
 * sets up the canvas, the scroll view and the column; AddRow hangs eight scene objects under the
 * column for each row, 4,000 in total. The timed step sets a new position, runs a frame and draws,
 * so building the rows is not counted.
 */
namespace Benchmarks;

/// <summary>Five hundred rows that scroll: only those in view may cost anything.</summary>
internal static class LongList
{
    internal static void Measure(Table table) =>
        table.InGame(game =>
        {
            var scroll = Add<ScrollView>("scroll", Canvas.Create("Canvas").Transform);
            ((RectTransform)scroll.Transform).Anchor = Anchor.Stretch;
            var list = Add<Column>("list", scroll.Transform);
            (list.RectTransform.Anchor, list.RectTransform.Height) = (Anchor.TopEdge, null);
            for (int i = 0; i < 500; i++)
                AddRow(list);
            var drawing = new DrawList();
            float at = 1;
            table.Measure(
                "A frame of scrolling through 500 rows, written down for the window",
                4,
                () =>
                {
                    // Each run lowers the position by 0.002 and, once it is below 0.01, jumps back
                    // to 1, after about 496 steps. With 130 runs to settle and 500 measured, the
                    // jump falls into the measured part.
                    scroll.VerticalPosition = at = at < 0.01f ? 1 : at - 0.002f;
                    game.Frame(1 / 60.0);
                    game.Interface.Draw(drawing);
                },
                times: 500
            );
        });

    private static void AddRow(Column list)
    {
        var row = Add<Row>("row", list.Transform);
        (row.Gap, row.RectTransform.Height) = (10, 144);
        var card = row.Object.Add<Box>();
        (card.Radius, card.Shadow) = (30, Shadow.Parse("10 24 #1F3A5F29"));
        Add<Label>("name", row.Transform).Text = "Pelican Cargo";
        for (int i = 0; i < 2; i++)
        {
            var tag = Add<Row>("tag", row.Transform);
            tag.Object.Add<Box>().Radius = 14;
            Add<Label>("number", tag.Transform).Text = "x1.4";
        }
        var button = Add<Button>("buy", row.Transform);
        button.Object.Add<Box>().Radius = 24;
        Add<Label>("price", button.Transform).Text = "2.4K";
    }

    private static T Add<T>(string name, Transform parent)
        where T : Component, new() => new SceneObject(name, parent).Add<T>();
}
