/*
 * Makes, lists, restores and deletes snapshots of the saves, and checks what a later start finds
 * when the disk fails on the way. The game runs on a FailingDisk in a temporary folder, and
 * StepsLeft says how much the disk still does. A restore makes the game quit, so a test calls
 * StartAgain, which closes it and starts another on the same folder. Service, Screen, Gems and
 * Keys are looked up at each use and so belong to the game that runs now.
 */
namespace Quillmoor.Scripts;

using global::Core.SaveService.SnapshotManager;
using static Quillmoor.Scripts.Cheating;
using static Quillmoor.Scripts.Playing;

public sealed class SnapshotTests : IDisposable
{
    /// <summary>Refuses everything after some steps: a full disk, or, if nothing follows, a killed program.</summary>
    private sealed class FailingDisk : Disk
    {
        /// <summary>
        /// The steps that still succeed: with 3 the fourth one fails and so does what follows,
        /// because the count stays below zero until a test sets it again.
        /// </summary>
        public int StepsLeft = int.MaxValue;

        public override void Write(string path, byte[] content) => Step(() => base.Write(path, content));

        public override void Move(string from, string to) => Step(() => base.Move(from, to));

        public override void Delete(string path) => Step(() => base.Delete(path));

        private void Step(Action step)
        {
            // Interlocked lets each step count once, even when several threads write.
            if (Interlocked.Decrement(ref StepsLeft) < 0)
                throw new IOException("No space left on device");
            step();
        }
    }

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("quillmoor-snapshots-");
    private readonly FailingDisk _disk = new() { Flushes = false };
    private Cheating _game = null!;

    public SnapshotTests() => Start();

    private static ISnapshotService Service => Get<ISnapshotService>();
    private static SnapshotView Screen => Container.Context.First!.View!.Object.GetBelow<SnapshotView>()!;
    private static double Gems => Get<PlayerMoneyModel>().GetCurrencyAmount(CurrencyType.Hard);
    private static double Keys => Get<PlayerMoneyModel>().GetCurrencyAmount(CurrencyType.Keys);

    private void Start()
    {
        _disk.StepsLeft = int.MaxValue;
        _game = new(options => options with { DataFolder = _folder.FullName, Disk = _disk });
        _game.Frames(Directory.GetDirectories(_folder.FullName).Length);
    }

    private void StartAgain()
    {
        // The game closes while the disk is still as the test left it, so its last writes can fail
        // too. Errors are dropped only if the steps ran out; others stay in the list.
        _game.Game.Close();
        _game.Errors.RemoveAll(_ => _disk.StepsLeft < 0);
        _game.Game.Dispose();
        string path = _folder.FullName;
        Directory.Move(path, path + "-kept"); // the test's game takes its folder along
        // An empty folder stands in for the real one while the old game is disposed of; then the
        // kept one moves back for the next start.
        Directory.CreateDirectory(path);
        _game.Dispose();
        Directory.Move(path + "-kept", path);
        Start();
    }

    public void Dispose() => _game.Dispose();

    private void Create(string name)
    {
        _game.Click(Screen, "CreateButton");
        Find(Screen, "InputField").Get<TextField>()!.Text = name;
        _game.Click(Screen, "Create");
    }

    private static void Use(string name) => Service.UseSnapshot(Service.SnapshotsList.Single(snapshot => snapshot.Name == name).Id);

    [Fact]
    public void The_screen_makes_and_restores_a_moment_and_refuses_bad_names()
    {
        _game.Press("Save Service/Open Snapshot menu");
        _game.Press("Gameplay/Add Hard", "123");
        double gems = Gems;
        Create("Test1");
        // abc is too short, the space in my save is shown in red, and test1 counts as Test1, since
        // capitals make no difference.
        foreach (
            var (name, alert) in new[] { ("abc", "out of range"), ("my save", "my<color=red> </color>save"), ("test1", "existing name") }
        )
        {
            Create(name);
            Assert.Contains(alert, Find(Screen, "AlertText").Get<Label>()!.Text);
            _game.Click(Screen, "Ok");
        }
        // All of this happens within one action: money that is not saved yet, the restore, then
        // the deletion of the saves. Neither of the other two may touch what is restored, so the
        // gems must be those of the snapshot, without the 1000.
        _game.Game.Do(() =>
        {
            Get<PlayerMoneyModel>().AddCurrency(CurrencyType.Hard, 1000); // still waits for the end of its frame
            Find(Screen, "Test1/LoadButton").Get<Button>()!.Click();
            Get<SavesManager>().ClearSavesFiles(); // as the old game does when it is left during its first tutorials
        });
        Assert.True(_game.Game.IsQuitting);
        StartAgain();
        Assert.Equal(gems, Gems);
        var listed = Service.SnapshotsList.Single(snapshot => snapshot.Name == "Test1");
        Assert.Matches(@"/Saves_BK_02\.03\.2026-\d\d\.00\.\d\d_1\.\d+_Test1$", listed.Path);

        _game.Press("Save Service/Open Snapshot menu");
        _game.Click(Screen, "Test1/DeleteButton");
        Assert.False(Directory.Exists(listed.Path));
        Assert.DoesNotContain(Screen.TabOf(SourceType.Local).SnapshotItems, row => row.Data == listed);
    }

    [Fact]
    public void The_snapshot_that_comes_with_the_game_still_fits_its_records()
    {
        Use("HQ FTUE Completed");
        StartAgain();
        Assert.True(Get<GatesModel>().IsAtLeastOneAirplaneAssigned());
        // That tutorials are not switched off is checked as well, so that completion comes from
        // the records.
        Assert.True(Get<TutorialsManager>() is { DisableTutorial: false } lessons && lessons.IsTutorialComplete(eTutorialType.HeadQuarter));
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void Each_refresh_empties_its_own_tab_and_ends_the_one_before()
    {
        // Underscores also part the pieces of a snapshot's folder name, so a name with its own
        // must come back whole.
        Service.CreateNewSnapshot("One_with_lines");
        Service.CreateNewSnapshot("Two");
        var names = Service.SnapshotsList.Select(snapshot => snapshot.Name).Order().ToList();
        // The second refresh starts before the first has had a frame. If both filled the tab, each
        // name would stand there twice; the remote refresh further down must leave these rows
        // alone.
        Service.Refresh(SourceType.Local);
        Service.Refresh(SourceType.Local);
        _game.Frames();
        _game.Game.Do(() => Get<IRemoteSnapshotService>().Refresh(SourceType.Remote));
        _game.Frames(10);
        Assert.Equal(names, Screen.TabOf(SourceType.Local).SnapshotItems.Select(row => row.Data.Name).Order());
    }

    [Fact]
    public void After_a_failed_restore_the_screen_stops_waiting_and_the_old_game_goes_on_saving()
    {
        _game.Press("Save Service/Open Snapshot menu");
        Create("Before");
        // Waiting saves are written first, so that the failure hits the restore and not them.
        _game.Game.Data.Finish();
        _disk.StepsLeft = 0;
        _game.Click(Screen, "Before/LoadButton");
        _disk.StepsLeft = int.MaxValue;
        _game.Errors.Clear();
        Assert.Equal(AlertMessages.Failed, Find(Screen, "AlertText").Get<Label>()!.Text);
        Assert.DoesNotContain(Screen.Object.AllBelow<Transform>(), part => part.Name == "LoadingPanel");
        Assert.True(Get<ISaveService>().IsSaveAllowed && !_game.Game.IsQuitting);
    }

    [Fact]
    public void A_snapshot_that_has_not_reached_the_backend_says_so()
    {
        _game.Press("Save Service/Open Snapshot menu");
        _game.Click(Screen, "RemoteTab");
        Create("Nowhere");
        Assert.Equal(AlertMessages.Failed, Find(Screen, "AlertText").Get<Label>()!.Text);
    }

    [Fact]
    public void Wherever_the_disk_gives_up_a_start_finds_the_old_game_or_the_snapshot()
    {
        var chance = new Random(33);
        for (int round = 0; round < 4; round++)
        {
            var then = (Gems, Keys);
            int files = Get<ISaveService>().CopyAllSaves()!.Count;
            _game.Game.Data.Finish();
            bool failsToCreate = round % 2 == 1;
            // Round 1 lets 0 to 3 steps succeed and round 3 lets 0 to 119; rounds 0 and 2 create
            // their snapshot without a failure.
            _disk.StepsLeft = failsToCreate ? chance.Next(round % 4 == 1 ? 4 : 120) : int.MaxValue;
            Service.CreateNewSnapshot($"Round{round}");
            StartAgain();
            // A snapshot that was cut short may be missing, but one that is listed must hold at
            // least as many files as there were saves. In a round without failure a missing one
            // makes Single throw.
            if (!Service.HasSnapshotWithTheSameName($"Round{round}") && failsToCreate)
                continue;
            Assert.True(
                Directory
                    .GetFiles(Service.SnapshotsList.Single(s => s.Name == $"Round{round}").Path, "*.data", SearchOption.AllDirectories)
                    .Length >= files
            );

            // Both balances change, so that the old state, the new one and a mixture of the two
            // can be told apart.
            _game.Press("Gameplay/Add Hard", "10");
            _game.Press("Gameplay/Add Keys", "1");
            var now = (Gems, Keys);
            _game.Game.Data.Finish();
            _disk.StepsLeft = chance.Next(round % 4 == 0 ? 4 : 240);
            Use($"Round{round}");
            // A game that quits has carried out the restore, so the next start must show the
            // snapshot. Otherwise the present state must have survived the failure.
            var expected = _game.Game.IsQuitting ? then : now;
            StartAgain();
            Assert.Equal(expected, (Gems, Keys));
        }
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("Version=1.3", false)]
    [InlineData("Version=1.3 Version=1.2", true)]
    [InlineData("Version=1.2 Platform=Windows", false)]
    [InlineData("Version=1.2 Platform=linux", true)]
    public void A_row_needs_one_value_of_each_group(string enabled, bool isShown)
    {
        // Values of one group are alternatives, but each group in use must agree: 1.3 together
        // with 1.2 shows this row of version 1.2, while Windows hides it. The filter linux fits
        // Linux, and with no filter the row is shown.
        var filters = new SortingFilters();
        foreach (var pair in enabled.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(filter => filter.Split('=')))
            filters.FilterValueChanged(pair[1], true, pair[0]);
        Assert.Equal(isShown, filters.CanBeShowed(new("Name", "", "1.2", "", SourceType.Remote, "Linux")));
    }
}
