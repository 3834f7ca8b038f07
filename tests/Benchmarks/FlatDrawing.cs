/*
 * Fills a canvas with 1200 parts and measures the two halves of drawing it apart: writing the draw
 * list, then handing that list to the driver. Without a display it prints the reason and adds no
 * row.
 */
using Engine.Desktop;

namespace Benchmarks;

/// <summary>An interface as full as none should be, on its way to the graphics card.</summary>
internal static unsafe class FlatDrawing
{
    internal static void Measure(Table table)
    {
        if (!VirtualDisplay.Ensure(out var display, out string reason))
        {
            Console.WriteLine($"Drawing is not measured: {reason}.");
            return;
        }
        using (display)
            table.InGame(game =>
            {
                Fill(Canvas.Create("Canvas").Transform);
                game.Frame(1 / 60.0);
                using var window = new Window(game, "Benchmark", game.Screen.Size);
                using var into = Target.Smooth((int)game.Screen.Width, (int)game.Screen.Height, samples: 0);
                using var drawing = new InterfaceDrawing(game);
                var list = new DrawList();
                table.Measure(
                    "500 labels and 700 boxes written down (7,500 pieces)",
                    1,
                    () => game.Interface.Draw(list),
                    isGarbageFree: true
                );
                // Uses the list that the measure above has filled, so the order of the two
                // matters. Finish blocks until the driver has completed its commands, so they do
                // not pile up.
                table.Measure("... and handed to the driver", 5, () => drawing.Draw(list, into), isGarbageFree: true, after: Finish);
            });
    }

    private static void Finish() => Gl.Finish();

    private static void Fill(Transform canvas)
    {
        for (int i = 0; i < 1200; i++)
        {
            var thing = new SceneObject("Part", canvas);
            // Five of every twelve parts are labels, which makes 500 labels and 700 boxes.
            if (i % 12 < 5)
                thing.Add<Label>().Text = $"Gate {i}k";
            else
                thing.Add<Box>().Radius = 8;
            var place = (RectTransform)thing.Transform;
            place.SizeDelta = new(60, 30);
            // Twelve columns 60 apart and a hundred rows 12 apart: part 13 lands at -280, 628.
            // Parts are 30 high, so neighboring rows overlap.
            place.AnchoredPosition = new(-340 + i % 12 * 60, 640 - i / 12 * 12);
        }
    }
}
