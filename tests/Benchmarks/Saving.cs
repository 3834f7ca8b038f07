/*
 * Times how long it takes to save 60 records and end the data frame. A game runs in a temporary
 * folder, and the save service is put together by hand, its four dependencies set before
 * Initialize. One list of 78 facilities serves as the content of each record.
 */
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.Utilities.Providers;
using Core.SaveService;

namespace Benchmarks;

/// <summary>What the frame pays in which everything is saved.</summary>
internal static class Saving
{
    private sealed class Facility
    {
        public int Level = 3,
            Index;
        public double Income = 1234.5678;
        public string Type = "DrinksCart";
    }

    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        using (
            var game = new Game(
                new()
                {
                    DataFolder = folder,
                    ContentFolder = ContentFolder.Find(),
                    Rooms = [typeof(ISaveService).Assembly],
                }
            )
        )
        {
            var saves = new LocalStorageSaveService
            {
                LogService = new NullLogService(),
                SavePreloader = new PreloaderSaveService(),
                EventsProvider = new NullEventsProvider(),
                CoroutineProvider = new NullCoroutineProvider(),
            };
            saves.Initialize();
            var airplane = Enumerable.Range(0, 78).Select(i => new Facility { Index = i }).ToList(); // 5 KB
            table.Measure(
                "60 records of 5 KB saved at once",
                16,
                () =>
                {
                    // Sixty different keys make sixty records, about 300 KB a run.
                    for (int i = 0; i < 60; i++)
                        saves.Save(airplane, $"Airplane_{i}");
                    // Ending the frame belongs to the cost, while Finish runs after the clock has
                    // stopped. What Finish allocates on this thread is still counted, since the
                    // garbage count spans the whole loop.
                    game.Data.EndFrame();
                },
                times: 40,
                after: game.Data.Finish
            );
        }
        Directory.Delete(folder, true);
    }
}
