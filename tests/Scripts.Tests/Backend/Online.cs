namespace Quillmoor.Scripts;

using Outside;
using Pilot;

/// <summary>The real game with a backend on this machine, started as often as a test likes on the same data.</summary>
internal sealed class Online : IDisposable
{
    public readonly PilotCalendar Calendar = new(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
    public readonly Server Server = new();
    public readonly LiveOps LiveOps;
    public readonly List<LogLine> Lines = [];

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    private Game? _game;

    public Online()
    {
        LiveOps = new(Server, Calendar);
        AddContent(
            "CorvaneSettings.xml",
            $"""<CorvaneSettings projectProdLink="{Server.Address}" openApiProdHost="{Server.Address}" apiKeyProd="hush"/>"""
        );
        Log.Written += Note;
    }

    public Game Game => _game!;

    public void AddContent(string file, string text) =>
        File.WriteAllText(Path.Join(Directory.CreateDirectory(Path.Join(_folder, "content/trial")).FullName, file), text);

    /// <summary>Tells how many seconds it took.</summary>
    public double Start(string device = "first")
    {
        _game?.Close();
        _game?.Dispose();
        _game = Airline.StartWithoutPlaces(
            new()
            {
                DataFolder = Path.Join(_folder, device),
                MoreContent = [Path.Join(_folder, "content")],
                Calendar = Calendar,
                Seed = 1,
            }
        );
        Until(() => Airline.IsInPlay(Game));
        return Time.RealNow;
    }

    public void Until(Func<bool> done)
    {
        for (double end = Time.RealNow + 60; !done(); Game.Frame(0.1))
        {
            Assert.True(Time.RealNow < end, "It does not come.");
            Game.Background.Wait();
            Calendar.Advance(TimeSpan.FromSeconds(0.1));
        }
    }

    public T Await<T>(Func<Task<T>> begin)
    {
        Task<T> task = null!;
        Game.Do(() => task = begin());
        Until(() => task.IsCompleted);
        return task.Result;
    }

    private void Note(LogLine line)
    {
        lock (Lines)
            Lines.Add(line);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        _game?.Dispose();
        Server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}
