/*
 * Starts the airline a second time from saved files while a planted fault breaks that start, then
 * checks that the player was told and that his records were left alone. An undisturbed first game
 * supplies the files to compare with. The fault's name travels through a static field: Plant reads
 * it while binding services, and Saves compares it with the key being loaded. The field must
 * therefore be set before the second game is built.
 */
namespace Quillmoor.Scripts.GameSaves;

using Container;
using global::Core.Api.TimeService;
using Quillmoor.Scripts.Services.VersionedSaveService;
using Quillmoor.Scripts.UI.SystemPopups;
using static Playing;

public sealed class FailedStartTests
{
    private static string _fault = "";

    private sealed class Saves : VersionedLocalStorageSaveService
    {
        public override bool TryToLoad<T>(string key, out T? save, SaveOptionsRequest? options = null)
            where T : default => key == _fault ? throw new InvalidOperationException("planted") : base.TryToLoad(key, out save, options);
    }

    private sealed class EndOfTime : ITimeService
    {
        public bool IsTimeInitialized => true;

        public event Action OnTimeUpdated
        {
            add { }
            remove { }
        }

        public DateTime GetLocalTime() => throw new ArgumentOutOfRangeException();

        public DateTime GetLocalTimeUtc() => throw new ArgumentOutOfRangeException();

        public DateTime GetLastServerTime() => throw new ArgumentOutOfRangeException();

        public TimeSpan GetTimeDifferenceWithServer() => default;
    }

    private static void Plant(InjectionBinder services)
    {
        // This replacement is bound in both kinds of run; with "time" it is the clock below that
        // throws, on being asked for a time.
        services.Rebind<ISaveService>().To<Saves>().ToSingleton().CrossContext();
        if (_fault == "time")
            services.Rebind<ITimeService>().To<EndOfTime>().ToSingleton().CrossContext();
    }

    [Theory]
    [InlineData("GameSchedule")] // the first record
    [InlineData("GameMissions")] // the last of a model
    [InlineData("Airplane_3")]
    [InlineData("time")] // all are read, but not all models start
    public void After_a_start_that_failed_midway_the_airline_is_as_it_was(string fault)
    {
        Dictionary<string, byte[]> files;
        using (var before = new PlayingAgain())
        {
            Get<AccountLevelModel>().SetLevel(9);
            Hub.Own(eAirplaneType.Airplane3);
            files = before.SaveAll();
        }
        _fault = fault;
        using var game = new PlayingAgain(files, bind: Plant) { FrameRate = 10 };
        game.Seconds(70);
        bool isTold = Get<IWindowsModel>().IsWindowOpened(typeof(MobileDialogPopup));
        // The window is looked up while the game still runs, and the disk is read after closing,
        // so damage done by a save on the way out would show as well.
        game.Game.Close();
        var left = game.Disk(frames: 0);
        var records = files.Keys.Where(file => file.StartsWith("Save") && !file.Contains("Language") && !file.Contains("Support")); // these come first
        // A record that has vanished from the disk fails here too, since the lookup throws.
        Assert.All(records, file => Assert.Equal(files[file], left[file]));
        Assert.True(isTold);
    }
}
