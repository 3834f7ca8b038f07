/*
 * Starts a game with the real save services over a given folder, and offers a value whose damage
 * can be detected. SaveLife binds the services in its Home context, lets the caller replace some,
 * and only then resolves the save service. It leaves the folder in place when disposed, so that a
 * second SaveLife can read what the first wrote. Purse is the value to save: State rebuilds it
 * from its coins and compares.
 */
namespace Core.SaveService;

using Container;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Api.Utilities.Providers;
using Core.SaveService.Installer;
using Core.SaveService.Installer.Api;
using Core.SaveService.Installer.Models;

/// <summary>One life of the program over a folder of saves.</summary>
public sealed class SaveLife : IDisposable
{
    private readonly Action<LogLine> _listen;

    /// <param name="bind">More services, or others in place of these.</param>
    public SaveLife(string folder, Disk? disk = null, Version? version = null, Action<InjectionBinder>? bind = null)
    {
        _listen = line => Lines.Enqueue(line);
        // Listening begins before the game is created, so errors from its start are collected too.
        Log.Written += _listen;
        Game = new Game(
            new GameOptions
            {
                DataFolder = folder,
                Disk = disk ?? new() { Flushes = false },
                Version = version ?? new(1, 20),
                ContentFolder = ContentFolder.Find(),
                Rooms = [typeof(ISaveService).Assembly, typeof(SaveLife).Assembly],
            }
        );
        Services = new Home().InjectionBinder;
        // Must come before the save service is resolved, because that builds it from the bindings
        // as they then stand.
        bind?.Invoke(Services);
        Saves = Services.GetInstance<ISaveService>();
    }

    public Game Game { get; }
    public InjectionBinder Services { get; }
    public ISaveService Saves { get; }
    public System.Collections.Concurrent.ConcurrentQueue<LogLine> Lines { get; } = new();

    public IEnumerable<string> Errors => Lines.Where(l => l.Level >= LogLevel.Error).Select(l => l.Text);

    public void Frames(int count = 1, double seconds = 1.0 / 60)
    {
        for (int i = 0; i < count; i++)
            Game.Frame(seconds);
    }

    /// <summary>
    /// A failed load gives default, which for a value type such as int looks the same as a saved 0.
    /// </summary>
    public T? Load<T>(string key) => Saves.TryToLoad<T>(key, out var save) ? save : default;

    public void Dispose()
    {
        // The game goes first, so that lines written while it shuts down still arrive. The event
        // belongs to Log itself and would keep this object alive if it were not removed.
        Game.Dispose();
        Log.Written -= _listen;
    }

    private sealed class Home : Context
    {
        protected override void MapBindings()
        {
            Bind<ILogService, NullLogService>();
            Bind<IEngineEventsProvider, NullEventsProvider>();
            Bind<ICoroutineProvider, Routines>();
            Bind<ISaveModel, SaveModel>();
            Bind<ISavePreloader, PreloaderSaveService>();
            Bind<ISaveService, LocalStorageSaveService>();
        }

        private void Bind<TContract, TClass>()
            where TContract : class
            where TClass : class, TContract => InjectionBinder.Bind<TContract>().To<TClass>().ToSingleton();
    }

    private sealed class Routines : ICoroutineProvider
    {
        /// <summary>
        /// Uses the game that is current at the time of the call, so routines advance only while
        /// its frames are stepped.
        /// </summary>
        public Routine? StartCoroutine(IEnumerator<Wait>? routine) => Game.Current.Routines.Start(routine!);

        public void StopCoroutine(Routine? routine) => routine?.Stop();

        /// <summary>
        /// Does nothing: routines started here go on until each is stopped by itself.
        /// </summary>
        public void StopAllCoroutines() { }
    }
}

/// <summary>All of it follows from one number, so that a mixture of two states shows.</summary>
public sealed class Purse
{
    public int Coins;
    public string Owner = "";
    public List<int> Bills = [];

    /// <summary>
    /// State 27, for example, gives 27 coins, an owner of 200 times "b" and the bills 27 to 76.
    /// </summary>
    public static Purse Of(int state) =>
        new()
        {
            Coins = state,
            Owner = new string((char)('a' + state % 26), 200),
            Bills = Enumerable.Range(state, 50).ToList(),
        };

    /// <summary>The number, or a failed test.</summary>
    public int State()
    {
        // A purse left at its default fields fails here as well, since Of(0) has fifty bills.
        Assert.Equivalent(Of(Coins), this, strict: true);
        return Coins;
    }
}
