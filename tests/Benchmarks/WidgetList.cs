/*
 * Times a frame of scrolling through 500 rows made of the game's own widgets. Measure starts the
 * game, runs frames until it is in play and lets Fill copy the templates: a ticket for each row,
 * with a building and a price inside it. Fill returns the list's scroll view, which the timed step
 * moves before it runs a frame and draws.
 */
using Quillmoor.Scripts;
using Quillmoor.Scripts.UI;

namespace Benchmarks;

/// <summary>The same with the game's own rows: each has a price that follows the balance and a building that goes on.</summary>
internal static class WidgetList
{
    private const int Rows = 500;

    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        using (var game = Airline.StartWithoutPlaces(new() { DataFolder = folder, Seed = 1 }))
        {
            while (!Airline.IsInPlay(game))
                People.Frame(game);
            var scroll = Fill(game);
            var drawing = new DrawList();
            float at = 1;
            table.Measure(
                $"A frame of scrolling through {Rows} rows of widgets",
                4,
                () =>
                {
                    scroll.VerticalPosition = at = at < 0.01f ? 1 : at - 0.002f;
                    game.Frame(1 / 60.0);
                    game.Interface.Draw(drawing);
                },
                times: 500
            );
        }
        Directory.Delete(folder, true);
    }

    private static ScrollView Fill(Game game)
    {
        SceneObject Copy(string widget, Transform parent) => game.Resources.Get<SceneObject>($"Widgets/{widget}")!.Copy(parent);

        var list = Copy("List", Canvas.Create("Canvas").Transform);
        for (int i = 0; i < Rows; i++)
        {
            // Rows go under the list's first child, not under the list itself, whose own object
            // carries the scroll view.
            var row = Copy("Ticket", list.Transform.Children[0]).Transform;
            Copy("Building", row.Find("Subject")!).Get<UIElementProgressBuilding>()!.SetBuildingTarget(new Job(i));
            Copy("Price", row.Find("Stub")!).Get<UIElementCustomButtonPrice>()!.SetPrice(CurrencyType.Hard, i).SetAutoUpdate(true);
        }
        return list.Get<ScrollView>()!;
    }

    private sealed class Job(int seconds) : IBuildingTimerDataProvider
    {
        public float CurrentTimeBuilding { get; set; } = 1000 + seconds;
        public float TimeBuilding => 2000;

        /// <summary>
        /// Each call takes a frame's time off, so asking also moves the building on. Job 0 starts
        /// at 1000 of 2000 and gives just over 0.5, job 499 at 1499 just over 0.25.
        /// </summary>
        public float TimeSlider() => 1 - (CurrentTimeBuilding -= Time.Frame) / TimeBuilding;
    }
}
