/*
 * Runs the save service against a real temporary folder and checks what lands on disk as well as
 * what can be loaded again. A SaveLife stands for one run of the program, and Start ends the
 * running one before it opens another on the same folder, so a value found by a new life must have
 * come from a file. Save only queues a record: tests that look at files call End first, while
 * those that stay in one life pass frames or load directly. Read and Write go around the service
 * to inspect or damage files.
 */
namespace Core.SaveService;

using Core.Api.SaveService;
using Core.SaveService.Installer.Api;
using Newtonsoft.Json.Linq;

public sealed class SaveServiceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    /// <summary>
    /// Empty or holding one life, since Start clears the list before it adds; index 0 is therefore
    /// the life that runs.
    /// </summary>
    private readonly List<SaveLife> _lives = [];

    public void Dispose()
    {
        // The life has to end before its folder goes, because it still holds files there and may
        // have records left to write.
        End();
        Directory.Delete(_folder, true);
    }

    private void End()
    {
        _lives.ForEach(l => l.Dispose());
        _lives.Clear();
    }

    /// <summary>
    /// Null leaves the version to SaveLife; records written that way carry 1.20, as the envelope
    /// test shows.
    /// </summary>
    private SaveLife Start(Version? version = null)
    {
        End();
        _lives.Add(new SaveLife(_folder, version: version));
        return _lives[0];
    }

    private string Read(string file) => File.ReadAllText(Path.Join(_folder, file));

    private void Write(string file, string text)
    {
        var path = Path.Join(_folder, file);
        // Lets a test place a file before any life has created the Saves folder.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private class Gate
    {
        public int Level = 1;
        public string Name = "A";
    }

    /// <summary>
    /// Load comes back from a list of Gate only if the file names the element's own type, which
    /// makes this class the probe for type names.
    /// </summary>
    private sealed class CargoGate : Gate
    {
        public int Load;
    }

    [Fact]
    public void The_envelope_says_who_wrote_the_save_and_counts()
    {
        var plain = new SaveOptionsRequest { IsEncoding = false };
        var life = Start();
        var build = life.Game.Resources.Get<string>("BuildPipeline/buildNumber")!.Trim();
        // Both saves fall before the end of a frame, so they make one write and the counter below
        // stands at 0, not 1.
        life.Saves.Save(new Gate(), "Gate", plain);
        life.Saves.Save(new Gate(), "Gate", plain);
        life.Saves.Save(new Gate(), "Secret");
        End();
        // With three dollar signs only {{{build}}} is filled in; the fourth closing brace is JSON
        // and ends BuildVersionData.
        Assert.Equal(
            $$$"""{"BuildVersionData":{"Version":"1.20","BuildNumber":{{{build}}}},"SaveVersion":0,"Save":{"Level":1,"Name":"A"}}""",
            Read("Saves/Gate.data")
        );
        // Saved without options, so encoding is on and nothing but Base64 characters may appear.
        Assert.Matches("^[A-Za-z0-9+/]+=*$", Read("Saves/Secret.data"));

        // Raises the counter behind the service's back, which proves that the next save counts on
        // from the file: 7 becomes 8.
        Write("Saves/Gate.data", Read("Saves/Gate.data").Replace("\"SaveVersion\":0", "\"SaveVersion\":7"));
        life = Start(new Version(1, 21));
        Assert.True(life.Saves.TryToLoad<Gate>("Gate", out _, out var versions)); // plain text is read as well
        // Mind the two names: CurrentBuildVersionData holds the version that wrote the file, 1.20,
        // and PreviousBuildVersionData that of the running life, 1.21.
        Assert.Equal(
            (7, new Version(1, 20), new Version(1, 21)),
            (versions.SaveVersion, versions.CurrentBuildVersionData!.Version, versions.PreviousBuildVersionData!.Version)
        );
        life.Saves.Save(new Gate(), "Gate", plain);
        End();
        Assert.Contains($"\"Version\":\"1.21\",\"BuildNumber\":{build}}},\"SaveVersion\":8", Read("Saves/Gate.data"));
    }

    /// <summary>
    /// Inside an envelope an unknown member such as Gone is ignored, but a bare record with one is
    /// refused. SaveVersion without BuildVersionData does not make an envelope, so the fourth row
    /// is refused too, as are a value of the wrong type and a JSON null.
    /// </summary>
    [Theory]
    [InlineData("""{"BuildVersionData":{"Version":"1.20","BuildNumber":0},"Save":{"Level":3,"Gone":1}}""", 3)]
    [InlineData("""{"Level":4}""", 4)]
    [InlineData("""{"Level":4,"Gone":1}""", null)]
    [InlineData("""{"SaveVersion":1,"Save":{"Level":3}}""", null)]
    [InlineData("""{"BuildVersionData":{"Version":"1.20","BuildNumber":0},"Save":{"Level":"many"}}""", null)]
    [InlineData("null", null)]
    public void Records_are_read_with_and_without_their_envelope(string json, int? level)
    {
        Write("Saves/Gate.data", json);
        // A new Gate has Level 1, so a default object returned in place of a failed load would
        // show up here as 1 instead of null.
        Assert.Equal(level, Start().Load<Gate>("Gate")?.Level);
    }

    [Fact]
    public void Plain_values_and_texts_can_be_saved()
    {
        var life = Start();
        life.Saves.Save("de", "Language");
        life.Saves.Save(5, "Count");
        // Newtonsoft.Json by default turns text of this shape into a date, which could change its
        // offset or format; it must return character for character.
        life.Saves.Save("2026-12-24T18:00:00+01:00", "Moment");
        life = Start();
        Assert.Equal(
            ("de", 5, "2026-12-24T18:00:00+01:00"),
            (life.Load<string>("Language"), life.Load<int>("Count"), life.Load<string>("Moment"))
        );
    }

    [Fact]
    public void A_file_with_type_names_creates_records_only()
    {
        // The same options serve saving and loading: IsExplicit puts type names in the file, and
        // no encoding keeps it readable for the checks below.
        var named = new SaveOptionsRequest { IsExplicit = true, IsEncoding = false };
        Start().Saves.Save(new List<Gate> { new CargoGate { Load = 9 } }, "Gates", named);
        End();
        Assert.True(Start().Saves.TryToLoad<List<Gate>>("Gates", out var gates, named));
        Assert.Equal(9, Assert.IsType<CargoGate>(Assert.Single(gates!)).Load);
        End();
        Assert.DoesNotContain("Framework", Read("Saves/Gates.data"));
        File.Delete(Path.Join(_folder, "SaveCopies/Gates.data")); // it would stand in
        foreach (
            var other in new[]
            {
                "System.IO.FileInfo, System.Private.CoreLib",
                "System.Diagnostics.Process, System.Diagnostics.Process",
                "Engine.SceneObject, Engine",
                "Core.SaveService.LocalStorageSaveService",
            }
        )
        {
            Write(
                "Saves/Gates.data",
                """{"BuildVersionData":{"Version":"1.20","BuildNumber":0},"Save":[{"$type":"OTHER"}]}""".Replace("OTHER", other)
            );
            // A list of object would accept an instance of whatever type the file names, whereas a
            // list of Gate would reject these by mismatch alone.
            Start().Saves.TryToLoad<List<object>>("Gates", out var made, named);
            // A refused load (null) and elements left as raw JSON both pass; only an object built
            // from the named type fails.
            Assert.DoesNotContain(made ?? [], one => one is not JToken);
        }
    }

    [Fact]
    public void No_key_leads_out_of_the_saves()
    {
        var life = Start();
        life.Saves.Save(new Gate(), "Regions/North");
        // Loading throws on a key that climbs out of the folder, while the two saves after it
        // return normally and must simply leave nothing behind.
        Assert.ThrowsAny<ArgumentException>(() => life.Saves.TryToLoad<Gate>("../settings", out _));
        life.Saves.Save(new Gate(), "../settings");
        life.Saves.Save(new Gate(), "../../settings");
        End();
        // A record that escaped through "../settings" would be listed here beside Saves. Ordinal
        // order puts capitals first, hence "lock" at the end.
        Assert.Equal(
            ["SaveCopies", "Saves", "lock"],
            Directory.GetFileSystemEntries(_folder).Select(Path.GetFileName).Order(StringComparer.Ordinal)
        );
        Assert.NotNull(Start().Load<Gate>("Regions/North"));
    }

    private sealed class Counted
    {
        public int Level;
        private int _written;

        /// <summary>
        /// Goes up with each read, and the serializer reads it once per write, so it counts how
        /// often the record was written.
        /// </summary>
        public int Written => ++_written;
    }

    /// <summary>
    /// Throws while being serialized, not when handed to Save, so the failure arrives at the end of
    /// the frame among the other writes.
    /// </summary>
    private sealed class Unwritable
    {
        public int Level => throw new InvalidOperationException($"{this} is out of order");
    }

    [Fact]
    public void A_frame_writes_each_record_once_as_it_is_at_its_end_whatever_follows()
    {
        var life = Start();
        var record = new Counted();
        // Save is last called with Level 4, yet 5 is expected from the file, because the object is
        // read at the end of the frame.
        for (; record.Level < 5; record.Level++)
            life.Saves.Save(record, "Gate");
        life.Saves.Save(new Unwritable(), "Broken");
        // Blocking comes after the calls and must not drop records already accepted.
        life.Saves.SetSaveState(false);
        life.Frames(2);
        // One write makes 1, and this very read makes 2.
        Assert.Equal(2, record.Written);
        Assert.Single(life.Errors);
        Assert.Equal(5, Start().Load<Gate>("Gate")!.Level);
    }

    [Fact]
    public void Blocked_saves_write_only_when_forced()
    {
        var life = Start();
        // The handler asks for no force itself; the forced SaveAll has to carry its save past the
        // block. Level 2 tells this record from the default one that was refused.
        life.Saves.OnSaveAll += () => life.Saves.Save(new Gate { Level = 2 }, "Gate");
        life.Saves.SetSaveState(false);
        life.Saves.SaveAll();
        life.Saves.Save(new Gate(), "Gate");
        Assert.Null(life.Load<Gate>("Gate"));
        life.Saves.SaveAll(forceSave: true);
        Assert.Equal(2, life.Load<Gate>("Gate")!.Level);
        // Forcing passes the block once and does not lift it.
        Assert.False(life.Saves.IsSaveAllowed);
    }

    [Fact]
    public void Timed_saves_write_the_object_as_it_then_is()
    {
        var life = Start();
        var gate = new Gate();
        int calls = 0;
        life.Saves.RegisterSaveByTimer(gate, "Gate", 1);
        // This and the next call are the two errors: the key is already taken, and a number is
        // handed over as a copy that could never change. A refused duplicate must leave the first
        // gate registered, or Level 5 would not arrive.
        life.Saves.RegisterSaveByTimer(new Gate(), "Gate", 1);
        life.Saves.RegisterSaveByTimer(5, "Number", 1);
        life.Saves.RegisterStructSaveByTimer("Other", 0.5f, () => calls++);
        Assert.Equal(2, life.Errors.Count());
        gate.Level = 5;
        life.Game.Clock.Hold(this); // a pause of the game stops no saving
        // The expected counts fit 60 frames a second: 66 frames are 1.1 s, one round of the 1 s
        // timer and two of the 0.5 s one.
        life.Frames(66);
        Assert.Equal((5, 2), (life.Load<Gate>("Gate")!.Level, calls));
        // First the block alone keeps the callback quiet, then the removal alone with saving
        // allowed again, so calls stays at 2 for two separate reasons.
        life.Saves.SetSaveState(false);
        life.Frames(66);
        life.Saves.UnregisterSavesByTimer();
        life.Saves.SetSaveState(true);
        life.Frames(66);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void A_preloaded_save_still_says_who_wrote_it_and_follows_later_saves()
    {
        Start().Saves.Save(new Gate { Level = 4 }, "Gate");
        var life = Start();
        // Neither a key without a file nor an entry without a key may keep the preload from
        // finishing.
        life.Services.GetInstance<ISaveModel>()
            .Settings.GetSavesToPreload()
            .AddRange([new() { Key = "Gate" }, new() { Key = "Gone" }, new()]);
        var preloader = life.Services.GetInstance<ISavePreloader>();
        bool isReady = false;
        preloader.PreloadSaves(_ => isReady = true);
        // No frame has passed, so the callback must have run before PreloadSaves returned.
        Assert.Equal((true, true, false), (isReady, preloader.IsPreloaded("Gate"), preloader.IsPreloaded("Gone")));
        Assert.True(life.Saves.TryToLoad<Gate>("Gate", out var gate, out var versions));
        Assert.Equal((4, new Version(1, 20)), (gate!.Level, versions.CurrentBuildVersionData?.Version));
        // Must replace the preloaded record, or the next load would still give 4.
        life.Saves.Save(new Gate { Level = 5 }, "Gate");
        Assert.Equal(5, life.Load<Gate>("Gate")!.Level);
    }

    [Fact]
    public void Deleted_saves_are_gone_with_their_copies()
    {
        var life = Start();
        foreach (var key in new[] { "One", "Two", "Folder/Three" })
            life.Saves.Save(new Gate(), key);
        // No frame has passed since the saves, so deleting must also reach records still waiting;
        // otherwise End would write them. The second call shows that a missing key does no harm.
        life.Saves.DeleteSave("One");
        life.Saves.DeleteSave("One");
        Assert.Equal((null, 1), (life.Load<Gate>("One"), life.Load<Gate>("Two")!.Level));
        Assert.Single(life.Saves.LoadAll<Gate>("Folder"));
        // A folder that does not exist gives an empty result, neither null nor an exception.
        Assert.Empty(life.Saves.LoadAll<Gate>("Elsewhere"));
        life.Saves.DeleteAllSaves();
        End();
        Assert.Empty(Directory.GetFiles(_folder, "*.data", SearchOption.AllDirectories));
    }
}
