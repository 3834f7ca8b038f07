/*
 * Checks how records are saved, refused, cleared and converted, using a tiny model with a single
 * number in place of the airline's. Start ends the previous life of the program and begins another
 * on the same folder, so what a test reads after it has gone through the disk. Get serves from the
 * current life, and WatchLeaving must be called anew in each life that is to react to a pause. A
 * fresh record holds 100 coins, so 100 in an assertion means that nothing older was accepted.
 */
namespace Quillmoor.Scripts.GameSaves;

using global::Core.Api.TimeService;
using global::Core.Api.TutorialSystem;
using global::Core.SaveService;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.Services.VersionedSaveService;

public sealed class SavesManagerTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    private SaveLife? _life;

    /// <summary>
    /// The life goes first, as it works in the folder that is deleted next.
    /// </summary>
    public void Dispose()
    {
        _life?.Dispose();
        Directory.Delete(_folder, true);
    }

    private sealed class Deposit
    {
        public int Coins = 100;
    }

    private class DepositModel : ASavable<Deposit>
    {
        public override string SaveKey => "Deposit";

        /// <summary>
        /// A negative number is how the tests produce a record that can be read but is refused.
        /// </summary>
        public override bool IsConsistent(Deposit saves) => saves.Coins >= 0;
    }

    /// <summary>
    /// Has a key of its own, so it stands beside the sound model and can be told apart in the
    /// error.
    /// </summary>
    private sealed class BrokenModel : DepositModel
    {
        public override string SaveKey => "Broken";

        public override void SaveData() => throw new InvalidOperationException("out of order");
    }

    private sealed class Tutorials : TutorialsManager
    {
        /// <summary>
        /// Static, because the container builds a new instance in each life while the test sets the
        /// completed tutorials from outside. A test must clear it before relying on it.
        /// </summary>
        public static readonly HashSet<eTutorialType> Done = [];

        public override bool DisableTutorial => false;

        public override bool IsTutorialComplete(eTutorialType type) => Done.Contains(type);
    }

    /// <summary>
    /// The type argument chooses whose word counts on finished tutorials. The version is the one
    /// the program claims to have, which lets a test write a save as an older program.
    /// </summary>
    private DepositModel Start<TTutorials>(Version? version = null)
        where TTutorials : TutorialsManager
    {
        _life?.Dispose();
        _life = new SaveLife(
            _folder,
            version: version,
            bind: services =>
            {
                services.Rebind<ISaveService>().To<VersionedLocalStorageSaveService>().ToSingleton();
                services.Bind<VersionedDataUpdater>().ToSingleton();
                services.Bind<ITutorialService>().To<NullTutorialService>();
                services.Bind<TutorialsManager>().To<TTutorials>().ToSingleton();
                services.Bind<SavesManager>().ToSingleton();
                services.Bind<DepositModel>().ToSingleton();
                services.Bind<TimeManager>().ToSingleton();
                services.Bind<ITimeService>().To<NullTimeService>().ToSingleton();
                services.Bind<ApplicationPauseChangedSignal>().ToSingleton();
            }
        );
        var model = Get<DepositModel>();
        model.InitializeSaves();
        return model;
    }

    private T Get<T>()
        where T : class => _life!.Services.GetInstance<T>();

    /// <summary>Put together by hand: the container would bring the whole airline along.</summary>
    private void WatchLeaving() =>
        new SavesManagerView
        {
            SavesManager = Get<SavesManager>(),
            SaveService = Get<ISaveService>(),
            TutorialsManager = Get<TutorialsManager>(),
            ApplicationPauseChangedSignal = Get<ApplicationPauseChangedSignal>(),
            GameScheduleModel = new() { SavesManager = Get<SavesManager>(), TimeManager = Get<TimeManager>() },
            AnalyticsModel = new() { AnalyticsService = new NullAnalyticsService(), FleetModel = new() },
            SnapshotService = new NullSnapshotService(),
        }.Construct();

    [Fact]
    public void A_model_saves_its_present_record_every_minute()
    {
        var model = Start<TutorialsManager>();
        // Replaces the record object itself: a manager that held on to the object it first saw
        // would save 100 and not 7.
        model.SaveModel = new Deposit { Coins = 7 };
        // 610 frames of 0.1 seconds make 61 seconds, just past the minute between timed saves.
        _life!.Frames(610, 0.1);
        Assert.Equal(7, Start<TutorialsManager>().SaveModel.Coins);

        Get<SavesManager>().CustomClearSaves();
        // After clearing, another timed save goes by; it must not bring the 7 back from memory.
        _life!.Frames(610, 0.1);
        Assert.Equal(100, Start<TutorialsManager>().SaveModel.Coins);

        Get<SavesManager>().SaveData("Deposit", new Deposit { Coins = -1 });
        Assert.Equal(100, Start<TutorialsManager>().SaveModel.Coins);
    }

    [Fact]
    public void A_record_that_its_model_refuses_is_set_aside()
    {
        Start<TutorialsManager>();
        Get<SavesManager>().SaveData("Deposit", new Deposit { Coins = -1 });
        // The start refuses the record and the save then writes a good one under the same key, so
        // the refused one survives only if it was moved away.
        Start<TutorialsManager>().SaveData();
        Assert.True(_life!.Game.Data.Exists("SavesDamaged/Deposit.data"));
    }

    [Fact]
    public void Leaving_saves_every_model_even_beside_a_broken_one_and_timed_saves_go_on()
    {
        var model = Start<TutorialsManager>();
        new BrokenModel { SavesManager = Get<SavesManager>() }.Register();
        WatchLeaving();
        model.SaveModel.Coins = 1;
        Get<ApplicationPauseChangedSignal>().Dispatch(true);
        Assert.Equal(1, _life!.Load<Deposit>("Deposit")!.Coins);
        // The exact list shows that the failure was caught and reported once, while the sound
        // model beside it was saved.
        Assert.Equal(["Save data error => key - Broken: out of order"], _life.Errors);

        Get<ApplicationPauseChangedSignal>().Dispatch(false);
        model.SaveModel.Coins = 2;
        // Coming back must leave the timer running: the 2 is written by the timed save alone, with
        // no second leaving.
        _life.Frames(610, 0.1);
        Assert.Equal(2, _life.Load<Deposit>("Deposit")!.Coins);
    }

    [Fact]
    public void Nothing_is_kept_during_the_first_tutorials_and_everything_ever_after()
    {
        Tutorials.Done.Clear();
        Leave(1);
        Assert.Equal(100, Start<Tutorials>().SaveModel.Coins);

        // With these two tutorials complete, saving begins. It must then continue when the list is
        // emptied again, hence 3 and not 2 at the end.
        Tutorials.Done.UnionWith([eTutorialType.Base, eTutorialType.ProgressingBarAlternative]);
        Leave(2);
        Tutorials.Done.Clear(); // the record of tutorials was lost
        Leave(3);
        Assert.Equal(3, Start<Tutorials>().SaveModel.Coins);

        // A full clearing also takes back the permission to save: the 4 coins of the next life are
        // lost just as the 1 was in the beginning.
        Get<SavesManager>().FullClearSaves();
        _life!.Game.Close();
        Leave(4);
        Assert.Equal(100, Start<Tutorials>().SaveModel.Coins);

        // Tries the ways to save in turn: directly, by leaving, and by closing. During the first
        // tutorials none of them may keep the coins.
        void Leave(int coins)
        {
            var model = Start<Tutorials>();
            WatchLeaving();
            model.SaveModel.Coins = coins;
            model.SaveData();
            Get<ApplicationPauseChangedSignal>().Dispatch(true);
            _life!.Game.Close();
        }
    }

    private abstract class Converter(Version version) : ADataConverter<Deposit>
    {
        public override string Key => "Deposit";
        public override Version Version { get; } = version;

        public override string Convert(string jsonData, Deposit defaultData)
        {
            // Appends the last digit of the version to the number, so the result tells which
            // converters ran and in what order. The change is made in the record object; the JSON
            // text is handed back as it came.
            defaultData.Coins = defaultData.Coins * 10 + Version.Minor % 10;
            return jsonData;
        }
    }

    private sealed class ToEighteen() : Converter(new(1, 18));

    /// <summary>
    /// Stands in the middle of the chain to show that a failing step is skipped and the next one
    /// still runs.
    /// </summary>
    private sealed class ToNineteen() : Converter(new(1, 19))
    {
        public override string Convert(string jsonData, Deposit defaultData) => throw new InvalidOperationException("cannot");
    }

    private sealed class ToTwenty() : Converter(new(1, 20));

    [Theory]
    [InlineData("1.15", 100)] // too old: a new record
    [InlineData("1.17", 180)]
    [InlineData("1.18", 10)]
    [InlineData("1.20", 1)]
    [InlineData("1.30", 1)]
    public void Older_saves_pass_all_converters_since_their_version(string writtenBy, int coins)
    {
        // A save of 1 from 1.17 becomes 1 * 10 + 8 = 18, stays 18 as the step to 1.19 throws, and
        // ends as 18 * 10 + 0 = 180. From 1.18 only the last step counts: 1 * 10 + 0 = 10. From
        // 1.20 or later no converter applies.
        Start<TutorialsManager>(Version.Parse(writtenBy));
        _life!.Saves.Save(new Deposit { Coins = 1 }, "Deposit");
        var model = Start<TutorialsManager>(new Version(1, 20));
        model.InitializeSaves(); // a model that is listed twice
        Get<VersionedDataUpdater>().InvokeConverters();
        // The second call must change nothing; a repeated step to 1.20 would turn 180 into 1800.
        Get<VersionedDataUpdater>().InvokeConverters();
        Assert.Equal(coins, model.SaveModel.Coins);
        if (writtenBy != "1.17")
            return;
        Assert.Contains("Migration of Deposit to 1.19: cannot", _life!.Errors);
        Assert.True(Get<SavesManager>().LoadSave<Deposit>("Deposit", out var later)); // converted at once by now
        Assert.Equal(180, later!.Coins);
    }
}
