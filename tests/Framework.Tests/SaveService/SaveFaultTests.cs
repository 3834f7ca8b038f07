/*
 * Breaks the disk under the save service in many ways and checks what a next start can still load.
 * Live runs a short game that saves one state under all keys, and NextStart opens the folder again
 * with the plain disk and reads them back. Faults come from subclasses of Disk that throw at
 * chosen calls, or from files that the tests overwrite between two games. The states are small
 * numbers, so old, new and mixed results are easy to tell apart.
 */
namespace Core.SaveService;

public sealed class SaveFaultTests : IDisposable
{
    /// <summary>
    /// One key contains a folder, so nested paths go through the same faults.
    /// </summary>
    private static readonly string[] Keys = ["Fleet", "PlayerCurrency", "Gates/First"];

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    /// <summary>
    /// The saves all fall into one frame, and leaving the using block closes the game, which brings
    /// them to disk.
    /// </summary>
    private void Live(int state, Disk? disk = null)
    {
        using var life = new SaveLife(_folder, disk);
        foreach (var key in Keys)
            life.Saves.Save(Purse.Of(state), key);
    }

    /// <summary>What the next start finds under every key; a missing one fails the test.</summary>
    private int[] NextStart()
    {
        using var life = new SaveLife(_folder);
        return Keys.Select(key => life.Load<Purse>(key)!.State()).ToArray();
    }

    /// <summary>The program dies at a step of its disk: what was being written ends in the middle.</summary>
    private sealed class Deadline(int steps) : Disk
    {
        private int _left = steps;

        public bool WasReached => _left <= 0;

        /// <summary>
        /// With steps = 3, the first two calls pass, the third runs its half action and throws, and
        /// later ones throw without touching the disk.
        /// </summary>
        private void Step(Action? half = null)
        {
            if (--_left == 0)
                half?.Invoke();
            if (_left <= 0)
                throw new IOException("The program is dead.");
        }

        public override void CreateFolder(string path)
        {
            Step();
            base.CreateFolder(path);
        }

        public override void Write(string path, byte[] content)
        {
            // The torn half is written directly, past the base class, so that exactly this many
            // bytes are left at the path.
            Step(() => File.WriteAllBytes(path, content[..(content.Length / 2)]));
            base.Write(path, content);
        }

        public override void Move(string from, string to)
        {
            Step();
            base.Move(from, to);
        }

        public override void Delete(string path)
        {
            Step();
            base.Delete(path);
        }
    }

    [Fact]
    public void Whenever_the_program_dies_all_keys_of_a_frame_have_their_new_state_or_all_their_old_one()
    {
        int state = 1;
        Live(state);
        // Dies at the first step, then at the second, and so on, until a life gets through without
        // reaching its deadline; then each step has been tried.
        for (int steps = 1; ; steps++)
        {
            var end = new Deadline(steps);
            Live(state + 1, end);
            Assert.InRange(Assert.Single(NextStart().Distinct()), state, state + 1);
            if (!end.WasReached)
            {
                // Guards against a loop that ends early because saving bypassed this disk: with
                // three keys, more than 9 rounds are needed.
                Assert.True(steps > 3 * Keys.Length, "The disk was hardly used.");
                return;
            }
            // Brings the keys to state + 1 whether or not the last life managed it, so the next
            // round again has one old and one new state.
            Live(++state); // from here on everybody has the same again
        }
    }

    [Fact]
    public void All_saves_are_exchanged_or_none_and_the_old_game_saves_on_only_if_none()
    {
        IReadOnlyDictionary<string, byte[]> snapshot;
        using (var life = new SaveLife(_folder))
        {
            Array.ForEach(Keys, key => life.Saves.Save(Purse.Of(7), key));
            // The copy must contain saves that were made a moment ago and have not yet had a
            // frame.
            snapshot = life.Saves.CopyAllSaves()!; // in the same frame
        }
        for (int steps = 1; ; steps++)
        {
            Live(1);
            var end = new Deadline(steps);
            bool isReplaced;
            using (var life = new SaveLife(_folder, end))
            {
                // These two saves are still pending when the exchange begins. Neither may survive
                // it: the next start finds 7 or 1 but no 2, and "Later" never gets a file.
                life.Saves.Save(Purse.Of(2), Keys[0]);
                life.Saves.Save(Purse.Of(2), "Later");
                isReplaced = life.Saves.ReplaceAllSaves(snapshot);
                life.Saves.SetSaveState(true);
                // After a successful exchange saving stays off even when asked for, or the old
                // game would write its own state over the new saves. After a failed one it must
                // work again.
                Assert.NotEqual(isReplaced, life.Saves.IsSaveAllowed);
            }
            Assert.Equal(isReplaced ? 7 : 1, Assert.Single(NextStart().Distinct()));
            Assert.False(File.Exists(Path.Join(_folder, "Saves/Later.data")));
            if (!end.WasReached)
                return;
        }
    }

    private sealed class Scanner(params string[] held) : Disk
    {
        /// <summary>
        /// Compares the end of the path, with slashes made equal. "Saves/Fleet.data" blocks only
        /// the main file, while "Fleet.data" blocks its copies in other folders too.
        /// </summary>
        public override byte[]? Read(string path) =>
            held.Any(path.Replace('\\', '/').EndsWith) ? throw new IOException("In use") : base.Read(path);
    }

    [Fact]
    public void A_save_that_cannot_be_read_for_a_moment_is_no_new_game()
    {
        Live(5);
        using (var life = new SaveLife(_folder, new Scanner("Saves/Fleet.data")))
            Assert.Equal(5, life.Load<Purse>("Fleet")!.State());
        using (var life = new SaveLife(_folder, new Scanner("Fleet.data")))
        {
            // When no file can be read, the key loads as null, but the state 0 saved next must not
            // replace the 5 that is still on disk.
            Assert.Null(life.Load<Purse>("Fleet"));
            life.Saves.Save(Purse.Of(0), "Fleet");
        }
        Assert.Equal([5, 5, 5], NextStart());
    }

    /// <summary>
    /// The cases go from JSON without a save, over a wrong type and a negative amount, to a text
    /// that breaks off. The negative one is readable and is turned down only by Accepts.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("[1]")]
    [InlineData("""{"BuildVersionData":{"Version":"1.20"},"Save":{"Coins":"many"}}""")]
    [InlineData("""{"BuildVersionData":{"Version":"1.20"},"Save":{"Coins":-1}}""")]
    [InlineData("""{"BuildVersionData":{"Version":"1.20"},"Save":{"Coins":1""")]
    public void What_its_owner_cannot_use_gives_way_to_the_copy(string text)
    {
        Live(5);
        File.WriteAllText(Path.Join(_folder, "Saves/Fleet.data"), text);
        using (var life = new SaveLife(_folder))
        {
            // The result does not matter; this raw read comes first to show that it does not spoil
            // the load after it.
            life.Saves.TryReadJson("Fleet", out _);
            Assert.True(life.Saves.TryToLoad<Purse>("Fleet", out var purse, new() { Accepts = save => ((Purse)save).Coins >= 0 }));
            Assert.Equal(5, purse!.State());
        }
        Assert.Equal([5, 5, 5], NextStart());
    }

    private sealed class FullDisk : Disk
    {
        /// <summary>
        /// Volatile, because the test changes it on its own thread while saves are written in the
        /// background.
        /// </summary>
        public volatile bool IsFull = true;

        public override void Write(string path, byte[] content)
        {
            if (IsFull)
            {
                // Leaves ten bytes behind before it fails, as a disk does that fills up during a
                // write.
                File.WriteAllBytes(path, content[..10]);
                throw new IOException("No space left on device");
            }
            base.Write(path, content);
        }
    }

    [Fact]
    public void A_full_disk_takes_nothing_and_gets_the_newest_state_when_there_is_room()
    {
        Live(1);
        Live(2, new FullDisk());
        // The failed second life must leave the first state whole under each key.
        Assert.Equal([1, 1, 1], NextStart());

        var disk = new FullDisk();
        using (var life = new SaveLife(_folder, disk))
        {
            var saving = life.Saves.SaveAsynchronously(Purse.Of(3), Keys[0]);
            // One frame before the wait and one after it, so that the write is begun, fails in the
            // background and has its error reported.
            life.Frames();
            life.Game.Background.Wait();
            life.Frames();
            Assert.IsType<IOException>(saving.Exception?.InnerException);
            Assert.Contains($"IO save file exception for {Keys[0]}: No space left on device", life.Errors);
            // The running game still answers with its newest state, although the disk never took
            // it.
            Assert.Equal(3, life.Load<Purse>(Keys[0])!.State());

            // Saved while the disk is full and not saved again afterwards, so the 4 under this key
            // shows that the failed write was made up for. The third key was not touched and keeps
            // its 1.
            life.Saves.Save(Purse.Of(4), Keys[0]);
            disk.IsFull = false;
            life.Saves.Save(Purse.Of(4), Keys[1]);
        }
        Assert.Equal([4, 4, 1], NextStart());
    }

    [Fact]
    public void A_damaged_file_costs_nothing()
    {
        Live(1);
        Live(2);
        // A fixed seed, so a failure can be repeated.
        var chance = new Random(7);
        foreach (var folder in Directory.GetDirectories(_folder))
        foreach (var file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
        {
            var sound = File.ReadAllBytes(file);
            for (int round = 0; round < 8; round++)
            {
                File.WriteAllBytes(file, Damage(sound, chance, round));
                // Two starts, since the first may itself rewrite files; the second must still find
                // everything.
                Assert.Equal([2, 2, 2], NextStart());
                Assert.Equal([2, 2, 2], NextStart());
                // Puts the sound content back, so that only one file is damaged at a time.
                File.WriteAllBytes(file, sound);
            }
        }
    }

    /// <summary>
    /// Changes its kind with each round: cut off at a random place, zeroed, filled with random
    /// bytes, or filled with ordinary characters that still look like text.
    /// </summary>
    private static byte[] Damage(byte[] sound, Random chance, int round)
    {
        if (round % 4 == 0)
            return sound[..chance.Next(sound.Length)];
        var damaged = sound.ToArray();
        // The piece is 1 to 15 bytes long and starts at least 16 before the end, so it always
        // fits. In 100 bytes it starts at 83 at the latest. A file under 16 bytes would make Next
        // throw.
        var piece = damaged.AsSpan(chance.Next(sound.Length - 16), chance.Next(1, 16));
        if (round % 4 == 1)
            piece.Clear();
        else if (round % 4 == 2)
            chance.NextBytes(piece);
        else
            chance.GetItems("ABCDefgh0123+/".Select(c => (byte)c).ToArray(), piece);
        return damaged;
    }

    [Fact]
    public void What_nobody_can_read_is_set_aside_before_new_saves_replace_it()
    {
        Directory.CreateDirectory(Path.Join(_folder, "Saves"));
        // There is no copy to fall back on here, so the load gives null and the game may save
        // anew, but the unreadable file has to be kept.
        File.WriteAllText(Path.Join(_folder, "Saves/Fleet.data"), "a year of play");
        using (var life = new SaveLife(_folder))
        {
            Assert.Null(life.Load<Purse>("Fleet"));
            life.Saves.Save(Purse.Of(1), "Fleet");
        }
        Assert.Equal("a year of play", File.ReadAllText(Path.Join(_folder, "SavesDamaged/Fleet.data")));
    }
}
