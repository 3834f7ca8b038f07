/*
 * Checks the data folder and the settings stored in it, using a test game's folder and clock. Data
 * answers with the newest contents at once, even when they have yet to reach the disk, so tests
 * about the disk itself look there with File. Next opens a second Settings on the same folder and
 * therefore finds what was stored, not what the first still holds in memory.
 */
namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    private readonly TestGame _test = new();

    private DataFolder Data => _test.Game.Data;
    private Settings Settings => _test.Game.Settings;

    public void Dispose() => _test.Dispose();

    /// <summary>The settings as the next start would find them.</summary>
    private Settings Next() => new(Data, _test.Game.Clock);

    [Fact]
    public void Files_come_and_go_by_key()
    {
        Assert.Null(Data.ReadText("Saves/Fleet.data"));
        Assert.True(Data.Write("Saves/Fleet.data", "Flugzeuge für ₴"));
        Assert.True(Data.Write("/Saves/Old/Fleet.data", [1, 2]));
        Assert.True(Data.Append("Saves/log.txt", "a") && Data.Append("Saves/log.txt", "b"));

        Assert.Equal(("Flugzeuge für ₴", "ab"), (Data.ReadText("Saves/Fleet.data"), Data.ReadText("Saves/log.txt")));
        // Without below, only files directly in the folder are listed. Keys come back without the
        // leading slash that one was written with.
        Assert.Equal(["Saves/Fleet.data", "Saves/log.txt"], Data.Files("Saves"));
        Assert.Equal(["Saves/Fleet.data", "Saves/Old/Fleet.data"], Data.Files("Saves", "*.data", below: true));
        Assert.Equal(["Saves/Old"], Data.Folders("Saves"));
        // Deleting what is already gone succeeds too.
        Assert.True(Data.Delete("Saves/log.txt") && Data.Delete("Saves/log.txt"));
        Assert.True(Data.Delete("Saves"));
        Assert.Empty(Data.Folders());
    }

    [Theory]
    [InlineData("../other")]
    [InlineData("Saves/../../other")]
    [InlineData("Saves/\0")]
    public void No_key_leads_out_of_the_folder(string key)
    {
        Assert.False(Data.Write(key, "x"));
        Assert.Null(Data.Read(key));
        Assert.False(Data.Delete(key));
        // One error each for writing, reading and deleting.
        Assert.Equal(3, _test.Errors.Count);
    }

    [Theory]
    [InlineData("", "Nul.data")]
    [InlineData("", "Gate 12:30")]
    [InlineData("", "Fleet. /a")]
    [InlineData("", "LONG")]
    [InlineData("a", "a/b")]
    [InlineData("a/b", "a")]
    public void A_name_that_some_disk_refuses_is_never_promised(string earlier, string key)
    {
        // LONG becomes a name of 256 letters, one more than many file systems take.
        key = key.Replace("LONG", new('x', 256));
        // An earlier key counts even while its writing is under way: a file "a" rules out "a/b",
        // and the other way round.
        if (earlier != "")
            _ = Data.WriteAsync(earlier, "is there, or about to be");
        Assert.False(Data.Write(key, "x"));
        // An exchange happens as a whole or not at all, so the bad key must also keep "good" from
        // being written, as the last line checks.
        Assert.False(Data.Exchange(new Dictionary<string, byte[]?> { ["good"] = [1], [key] = [1] }));
        // The name is refused at the call, not at the frame's end, where the caller could no
        // longer be told.
        Assert.Throws<ArgumentException>(() =>
        {
            _ = Data.StoreAtFrameEnd(key, () => [1]);
        });
        Assert.True(Data.Write("other", "x"));
        // A refused name is the caller's affair and does not make the folder count as failing.
        Assert.Equal((false, false), (Data.IsFailing, Data.Exists("good")));
    }

    [Fact]
    public async Task Writing_in_the_background_keeps_the_order()
    {
        // A million letters make the first write slow enough for a later one to overtake it if the
        // order were not kept.
        var content = new string('x', 1_000_000);
        var first = Data.WriteAsync("a", content);
        _ = Data.WriteAsync("a", "newer");
        Assert.Equal("newer", Data.ReadText("a"));
        var last = Data.WriteAsync("a", content);
        Data.Write("a", "newest");
        _test.Game.Background.Wait();
        _test.Frames();
        // Both report success although newer contents have replaced theirs.
        Assert.True(await first && await last);
        Assert.Equal("newest", Data.ReadText("a"));
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void Contents_are_made_once_a_frame_or_only_when_the_game_is_left(bool onlyAtRest, int times)
    {
        Data.WritesOnlyAtRest = onlyAtRest;
        byte made = 0;
        // Frames(i % 2) runs a frame after every second call only. Six calls thus share three
        // frames, and the contents are made 3 times, or once at Suspend when writing waits for
        // rest. The byte in the file tells which making was the last.
        for (int i = 0; i < 6; i++)
        {
            Data.StoreAtFrameEnd("a", () => [++made]);
            _test.Frames(i % 2);
        }
        _test.Game.Suspend();
        Assert.Equal([(byte)times], File.ReadAllBytes(Path.Join(_test.Game.Options.DataFolder, "a")));
    }

    /// <summary>What came in by itself waits for the first that does not, and for half a minute at most.</summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("30 seconds", true)]
    [InlineData("something else", true)]
    [InlineData("a touch", true)]
    [InlineData("a setting", true)]
    [InlineData("focus lost", true)]
    [InlineData("somebody waits", true)]
    public void What_comes_in_by_itself_is_gathered(string then, bool isWritten)
    {
        _test.Seconds(10);
        // Only what is stored inside this scope counts as having come in by itself; the same call
        // in the case "something else" lies outside and takes the coins along.
        using (Data.Gather())
            Data.StoreAtFrameEnd("coins", () => [1]);
        _test.Frames();
        switch (then)
        {
            case "30 seconds":
                _test.Seconds(30);
                break;
            case "something else":
                Data.StoreAtFrameEnd("purchase", () => [1]);
                break;
            case "a touch":
                _test.Game.Input.SendPress(new(1, 1));
                break;
            case "a setting":
                // Settings write themselves after a while, so time has to pass before they take
                // the coins along.
                Settings.Set("day", 2);
                _test.Seconds(1);
                break;
            case "focus lost":
                _test.Game.Focus(false);
                break;
            case "somebody waits":
                _ = Data.FrameStored();
                break;
        }
        _test.Frames();
        _test.Game.Background.Wait();
        // The file may appear a little later, so up to 5 seconds are granted. Where none is
        // expected, 50 milliseconds are enough to look.
        SpinWait.SpinUntil(() => Written("coins"), isWritten ? 5000 : 50);
        // For Data the coins exist in each case; only the disk shows whether they were written.
        Assert.Equal((true, isWritten), (Data.Exists("coins"), Written("coins")));

        bool Written(string key) => File.Exists(Path.Join(_test.Game.Options.DataFolder, key));
    }

    [Theory]
    [InlineData(new byte[] { 1, 0, 0, 0, 1, (byte)'a', 9, 0, 0, 0, 1 })] // cut short
    [InlineData(new byte[] { 1, 0, 0, 0, 4, (byte)'.', (byte)'.', (byte)'/', (byte)'a', 1, 0, 0, 0, 1 })] // leads out
    [InlineData(new byte[] { 1, 0, 0, 0, 2, (byte)'a', (byte)':', 1, 0, 0, 0, 1 })] // no name on every disk
    public void A_damaged_journal_changes_nothing(byte[] journal)
    {
        // The inner folder lies within the game's own, so a file that a journal puts one level too
        // high would still be found by the search below.
        var inner = Directory.CreateDirectory(Path.Join(_test.Game.Options.DataFolder, "inner")).FullName;
        File.WriteAllBytes(Path.Join(inner, "journal"), journal);
        new DataFolder(inner, _test.Game.Background, new()).Close();
        Assert.Empty(Data.Files("", "a*", below: true));
    }

    [Fact]
    public void Settings_write_themselves_soon_and_at_pause_and_quit()
    {
        Settings.Set("new_user", 1);
        Settings.Set("volume", 0.1f);
        Settings.Set("name", "Ada \"Ace\"\n");
        // Half a second is too early for the file, 1.1 seconds are enough.
        _test.Seconds(0.5);
        Assert.False(Next().Has("new_user"));
        _test.Seconds(0.6);
        var next = Next();
        Assert.Equal((1, 0.1f, "Ada \"Ace\"\n"), (next.GetInt("new_user"), next.GetFloat("volume"), next.GetText("name")));
        // A text asked for as a number gives the fallback, just as a missing key does.
        Assert.Equal((7, 7, "-"), (next.GetInt("name", 7), next.GetFloat("missing", 7), next.GetText("missing", "-")));

        Settings.Delete("name");
        // Suspend and Close write at once: no time passes between the change and the look at the
        // file.
        _test.Game.Suspend();
        Assert.False(Next().Has("name"));
        _test.Game.Resume();
        Settings.DeleteAll();
        Settings.Set("left", 1);
        _test.Game.Close();
        Assert.True(Next() is var last && last.Has("left") && !last.Has("volume"));
    }

    /// <summary>
    /// Broken, empty or wrongly shaped text counts as no settings at all: new ones can be set and
    /// stored over it, and no error is reported.
    /// </summary>
    [Theory]
    [InlineData("{\"a\": ")]
    [InlineData("[1]")]
    [InlineData("null")]
    [InlineData("")]
    public void Damaged_settings_stop_nobody(string text)
    {
        Data.Write("settings.json", text);
        var next = Next();
        next.Set("a", 2);
        next.Flush();
        Assert.Equal(2, Next().GetInt("a"));
        Assert.Empty(_test.Errors);
    }
}
