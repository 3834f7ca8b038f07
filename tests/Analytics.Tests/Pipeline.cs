/*
 * Runs a DataPlatformSdk against a test game, a local server with an event hub, and a calendar
 * that the tests move. Start builds the SDK and its helpers, Publish hands it events, and Seconds
 * lets time pass in small steps; tests then look at Arrived, Files and Complaints. The class
 * itself plays the SDK's logger, dispatcher and metadata sources, so a test steers those through
 * Id and Leaving.
 */
namespace Framework.DataPlatform;

using System.Collections.Concurrent;
using System.Reactive.Subjects;
using Engine.Tests;
using Framework.DataPlatform.GeoLocation;
using Framework.DataPlatform.Installation;
using Outside;
using Pilot;

/// <summary>The whole pipeline in a game without content, with a hub of its own on this machine.</summary>
internal sealed class Pipeline : IDisposable, ILogger, IDispatcher, IClientMetadata, IAttributionMetadata
{
    /// <summary>
    /// Tests expect this moment in file names and event times.
    /// </summary>
    public readonly PilotCalendar Calendar = new(new(2024, 3, 17, 9, 15, 2, TimeSpan.Zero));
    public readonly Server Server = new() { Delay = TimeSpan.FromMilliseconds(20) };
    public readonly DataPlatformConfig Config = new();
    public readonly ConcurrentQueue<string> Complaints = [];
    public readonly Subject<Unit> Leaving = new();
    public readonly SlowDisk Disk = new() { Flushes = false };
    public readonly Outside.EventHub Hub;

    private readonly TestGame _test;
    private DataPlatformSdk? _sdk;
    /// <summary>
    /// Empty at first, so that Start and Dispose need no null check.
    /// </summary>
    private CompositeDisposable _running = [];

    public Pipeline()
    {
        // The game and the hub get the same calendar, so both measure the same time.
        _test = new(o => o with { Calendar = Calendar, Disk = Disk });
        Hub = new(Server, Calendar);
    }

    public Game Game => _test.Game;
    public IReadOnlyList<string> Files => Game.Data.Files("Events");
    public IEnumerable<string> Arrived => Hub.Events.Select(e => (string)e["EventName"]!);

    /// <summary>What ran before ends without a word, with its request under way.</summary>
    public void Start()
    {
        // Background work must finish before the old SDK goes. Calling Start again acts as a
        // restart: disk, server and calendar stay, so stored batches meet a new SDK.
        Game.Background.Wait();
        _running.Dispose();
        Game.Forget();
        Game.Do(() =>
        {
            var network = new DataPlatformConnectivityProvider(new ReactiveValue<bool>(true));
            var fetcher = new EndpointFetcher(Server.Address + Outside.EventHub.EndpointPath, network);
            var metadata = new MetadataModel(
                network,
                this,
                new Device(),
                this,
                new ConnectivityMetaData(fetcher, network),
                new GeoServiceGeoClient(this, Server.Address, "key", network)
            );
            // The SDK stands first because disposal goes in this order, and it uses the other two.
            _running = [_sdk = new(Config, this, this, network, fetcher, metadata), metadata, fetcher];
        });
    }

    /// <summary>
    /// Needs an earlier Start, as _sdk is null until then.
    /// </summary>
    public void Publish(string name, object? payload = null) => Game.Do(() => _sdk!.Publish(name, payload));

    /// <summary>
    /// Time passes in whole steps and is rounded up: Seconds(0.1) moves 0.125 seconds, Seconds(1)
    /// takes eight steps. Each step lets background work finish before the calendar moves and a
    /// frame runs, which keeps the order repeatable. A larger step makes hours affordable.
    /// </summary>
    public void Seconds(double seconds, double step = 0.125)
    {
        for (; seconds > 0; seconds -= step)
        {
            Game.Background.Wait();
            Calendar.Advance(TimeSpan.FromSeconds(step));
            _test.Frames(1, step);
        }
        Game.Background.Wait();
        Assert.Empty(_test.Errors);
    }

    public void Dispose()
    {
        // The SDK goes before the game and the server it works with.
        _running.Dispose();
        _test.Dispose();
        Server.Dispose();
    }

    /// <summary>
    /// Messages of every level are kept, so an empty queue means that nothing at all was logged.
    /// </summary>
    void ILogger.Log(Packages.Logger.LogLevel level, string message, Exception? exception, object?[]? values, string? stackTrace) =>
        Complaints.Enqueue(message);

    /// <summary>
    /// Null holds the events back on the disk; setting a value later lets them go.
    /// </summary>
    public string? Id { get; set; } = "attribution";
    bool? IAttributionMetadata.Organic => null;

    public string ClientPlayerId => "player";
    public string AppBuildNumber => "1.20";
    public string? PellwickId => null;
    public string? SavegameId => null;
    public string? GooglePlayId => null;
    public string? AppleGameCenterId => null;
    public string? FacebookId => null;
    public string? AppId => null;
    public string? BuildHash => null;
    public string? MobileAdvertiserId => null;

    /// <summary>
    /// Only this stream can fire, when a test pushes into Leaving; the others stay silent.
    /// </summary>
    public IObservable<Unit> OnEnterBackground => Leaving;
    public IObservable<bool> OnApplicationPause => Observable.Never<bool>();
    public IObservable<Unit> OnLeaveBackground => Observable.Never<Unit>();
    public IObservable<Unit> OnApplicationQuit => Observable.Never<Unit>();
    public IObservable<Unit> EveryUpdate => Observable.Never<Unit>();
    public IObservable<Unit> EveryLateUpdate => Observable.Never<Unit>();
    public IObservable<Unit> EveryFixedUpdate => Observable.Never<Unit>();

    public void StartCoroutine(IEnumerator<Wait> routine) => Game.Routines.Start(routine);

    /// <summary>While a test holds it, all files but those of the events are stuck.</summary>
    public sealed class SlowDisk : Disk
    {
        public readonly Lock Busy = new();

        /// <summary>
        /// Batch files pass without the lock. A name ending in "evtcache2meta" does not match the
        /// suffix and takes it like other files. The lock is reentrant, so it stops only threads
        /// other than the holder.
        /// </summary>
        public override void Move(string from, string to)
        {
            if (to.EndsWith(".evtcache2"))
                base.Move(from, to);
            else
                lock (Busy)
                    base.Move(from, to);
        }
    }

    private sealed class Device : DefaultDeviceMetadata
    {
        /// <summary>
        /// The region here differs from the "DE" that tests expect as country, so a country taken
        /// from the language would be noticed.
        /// </summary>
        public override string DeviceLanguage => "de-AT";
        public override string GameLanguage => "de";
    }
}
