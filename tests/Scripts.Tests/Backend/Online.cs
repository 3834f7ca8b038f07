/*
 * Runs the real game against a server on this machine, with a calendar that Play and Until advance
 * along with the frames. The starts share one temporary folder with a data folder for each device
 * name, so a later start under the same name finds what the earlier one left. Content and server
 * are set up first; then Start goes on until the game is in play, while Begin returns early for
 * tests that act during the start. The backend's parts get the true Calendar, and the game gets
 * Clock, which can differ from it.
 */
namespace Quillmoor.Scripts;

using System.Runtime.CompilerServices;
using global::Core.CorvaneProvider;
using Outside;
using Pilot;

/// <summary>The real game with a backend on this machine, started as often as a test likes on the same data.</summary>
internal sealed class Online : IDisposable
{
    public readonly PilotCalendar Calendar = new(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
    public readonly Server Server = new();
    public readonly LiveOps LiveOps;
    public readonly Accounts Accounts;
    public readonly DeviceClock Clock;
    public readonly List<LogLine> Lines = [];

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    private Game? _game;

    public Online()
    {
        LiveOps = new(Server, Calendar);
        Accounts = new(Server, Calendar);
        Clock = new(Calendar);
        AddContent(
            "CorvaneSettings.xml",
            $"""<CorvaneSettings projectProdLink="{Server.Address}" openApiProdHost="{Server.Address}" apiKeyProd="hush"/>"""
        );
        // Log outlives this object, so Dispose has to take the handler off again, or lines of
        // later games would land in this list.
        Log.Written += Note;
    }

    /// <summary>
    /// Null before the first Begin, so a test has to begin before it uses this.
    /// </summary>
    public Game Game => _game!;

    /// <summary>For the next start.</summary>
    public Func<GameOptions, GameOptions> Options { get; set; } = options => options;

    /// <summary>
    /// Replaces a file of the same name. The folder is handed to the game in Begin, so content has
    /// to be written before that.
    /// </summary>
    public void AddContent(string file, string text) =>
        File.WriteAllText(Path.Join(Directory.CreateDirectory(Path.Join(_folder, "content/trial")).FullName, file), text);

    /// <summary>One that the shipped game leaves out.</summary>
    public void Add(CorvaneModules module) =>
        AddContent(
            "Start.xml",
            File.ReadAllText(Path.Join(ContentFolder.Find(), "scenes/Start.xml"))
                .Replace("modules=\"156\"", $"modules=\"{156 + (int)module}\"")
        );

    /// <summary>Tells how many seconds it took.</summary>
    public double Start(string device = "first")
    {
        Begin(device);
        Until(() => Airline.IsInPlay(Game));
        return Time.RealNow;
    }

    /// <summary>Up to the first frame.</summary>
    public void Begin(string device = "first")
    {
        // The old game has to be gone before the new one opens the same data folder. Both calls
        // are skipped at the first start.
        _game?.Close();
        _game?.Dispose();
        _game = Airline.StartWithoutPlaces(
            Options(
                new()
                {
                    DataFolder = Path.Join(_folder, device),
                    MoreContent = [Path.Join(_folder, "content")],
                    Calendar = Clock,
                    Seed = 1,
                }
            )
        );
    }

    /// <summary>Keeps the data as a kill would leave it now, as that of another device.</summary>
    public void KillInto(string device)
    {
        // Copies the files while the game still runs, without closing it, so data not yet written
        // is missing from the copy. Empty files are left out. File.Copy does not overwrite, so the
        // name must be one whose folder holds none of these files.
        string from = Game.Options.DataFolder;
        Directory.CreateDirectory(Path.Join(_folder, device));
        foreach (string file in Directory.GetFiles(from, "*", SearchOption.AllDirectories).Where(file => new FileInfo(file).Length > 0))
        {
            string copy = Path.Join(_folder, device, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }

    /// <summary>In frames of a second.</summary>
    public void Play(int seconds)
    {
        for (int i = 0; i < seconds; i++)
        {
            // Background work is finished before the calendar moves, so the frame finds its
            // results, and how long it really took does not matter.
            Game.Background.Wait();
            Calendar.Advance(TimeSpan.FromSeconds(1));
            Game.Frame(1);
        }
    }

    /// <summary>
    /// Looks at the condition before the first frame, so nothing runs if it already holds. Each
    /// round advances the calendar by 0.1 seconds and then runs one frame of that length. It gives
    /// up after 60 seconds of real time and names the condition by its source text.
    /// </summary>
    public void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string awaited = "")
    {
        for (double end = Time.RealNow + 60; !done(); Game.Frame(0.1))
        {
            Assert.True(Time.RealNow < end, $"This does not come: {awaited}");
            Game.Background.Wait();
            Calendar.Advance(TimeSpan.FromSeconds(0.1));
        }
    }

    public T Await<T>(Func<Task<T>> begin, [CallerArgumentExpression(nameof(begin))] string awaited = "")
    {
        Task<T> task = null!;
        // The task is begun inside the game and then needs frames to get on. Reading Result before
        // it is completed would block the thread that runs those frames. If the task failed,
        // Result throws.
        Game.Do(() => task = begin());
        Until(() => task.IsCompleted, awaited);
        return task.Result;
    }

    private void Note(LogLine line)
    {
        // Lines can be written from background work as well as from the frames.
        lock (Lines)
            Lines.Add(line);
    }

    public void Dispose()
    {
        // Unsubscribes first, so lines written while things are taken down are not kept. The
        // folder goes last, after the game that uses it.
        Log.Written -= Note;
        _game?.Dispose();
        Server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }
}

/// <summary>The true time as a device has it.</summary>
internal sealed class DeviceClock(TimeProvider truth) : TimeProvider
{
    /// <summary>How far its calendar is ahead.</summary>
    public TimeSpan Wrong { get; set; }

    /// <summary>What its stopwatch has missed.</summary>
    public TimeSpan Slept { get; set; }

    public override TimeZoneInfo LocalTimeZone => truth.LocalTimeZone;
    /// <summary>
    /// Timestamps are counted in ticks, so Slept.Ticks can be subtracted as it is. This needs the
    /// truth to count in ticks too.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => truth.GetUtcNow() + Wrong;

    /// <summary>
    /// Wrong touches the calendar alone and Slept the stopwatch alone, which lets a test tell a
    /// clock that was set from a device that slept. If the truth goes on by 8 hours and Slept grows
    /// by 8, the stopwatch stands still.
    /// </summary>
    public override long GetTimestamp() => truth.GetTimestamp() - Slept.Ticks;

    /// <summary>
    /// Timers follow the truth, so setting the device's clock neither hurries nor delays them.
    /// </summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        truth.CreateTimer(callback, state, dueTime, period);
}
