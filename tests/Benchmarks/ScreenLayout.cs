/*
 * Times a frame after one label among 100 rows got a new text. Each row holds six elements, itself
 * included, which makes the 600 in the title. The labels are collected while the rows are built,
 * so that the timed step can reach one of them.
 */
namespace Benchmarks;

/// <summary>A full window in which one number counts up.</summary>
internal static class ScreenLayout
{
    internal static void Measure(Table table) =>
        table.InGame(game =>
        {
            var list = Add<Column>("list", Canvas.Create("Canvas").Transform);
            var labels = new List<Label>();
            for (int i = 0; i < 100; i++)
            {
                var row = Add<Row>("row", list.Transform);
                Add<Image>("icon", row.Transform);
                labels.Add(Add<Label>("name", row.Transform));
                var prices = Add<Row>("prices", row.Transform);
                Add<Image>("coin", prices.Transform);
                labels.Add(Add<Label>("price", prices.Transform));
            }
            foreach (var label in labels)
                label.Text = "Boarding 12";
            int count = 0;
            table.Measure(
                "A screen of 600 elements laid out after one text changed",
                0.5,
                () =>
                {
                    // Each row adds two labels, so 100 is the name in the row with index 50. The
                    // text alternates between a short and a long one, starting with "Boarding 9",
                    // so no run sets what is already there.
                    labels[100].Text = (++count % 2 == 0) ? "Boarding 1,234" : "Boarding 9";
                    game.Frame(1 / 60.0);
                },
                times: 500
            );
        });

    private static T Add<T>(string name, Transform parent)
        where T : Component, new() => new SceneObject(name, parent).Add<T>();
}
