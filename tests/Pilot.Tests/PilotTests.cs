// Each game is a process of its own.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.All)]

namespace Pilot.Tests;

/// <summary>
/// Runs pilot scripts against the small sample game and the real one, and judges them by exit code
/// and output. Fly is the one way in: the tests differ in the script and options they hand to it.
/// </summary>
public sealed class PilotTests
{
    private static readonly string Sample = Path.Combine(AppContext.BaseDirectory, "Sample"),
        PlaysFolder = Path.Combine(AppContext.BaseDirectory, "Plays");

    /// <summary>
    /// Adds the sample's content and the assembly that holds Kiosk, the component these scripts
    /// address.
    /// </summary>
    private static (int Code, string Said) FlySample(string script) =>
        Fly(script, "--content", Sample, "--room", typeof(Kiosk).Assembly.Location);

    /// <summary>
    /// The script goes through a temporary file because Play.Run is given a path; the finally block
    /// deletes it also when the run throws.
    /// </summary>
    private static (int Code, string Said) Fly(string script, params string[] options)
    {
        var file = Path.GetTempFileName();
        var said = new StringWriter();
        try
        {
            File.WriteAllText(file, script);
            int code = Play.Run([file, .. options], said);
            return (code, said.ToString());
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>
    /// At 2 coins a minute, 60 seconds give 2, and 3 needs 30 seconds more, within the 40 allowed.
    /// Eight hours away add 960, and the hour before the second start another 120, hence 1080. Sold
    /// is 5 from the tap and 2 from the call; the 100 sold before the kill are gone, because Kiosk
    /// saves only on pause.
    /// </summary>
    [Fact]
    public void A_day_at_the_kiosk()
    {
        var (code, said) = FlySample(
            """
            # two coins a minute
            until scene Kiosk 10
            wait 60
            expect #Kiosk.Kiosk.Coins >= 2
            tap HUD/Sell
            expect #Kiosk.Kiosk.Sold = 5
            expect log "Sold 5"
            read #Wares.ScrollView.VerticalPosition
            drag Wares 0,200
            expect #Wares.ScrollView.VerticalPosition < 0.9
            scroll Wares 9
            until #Wares.ScrollView.VerticalPosition = 1
            do #Kiosk.Kiosk.Sell 2
            until #Kiosk.Kiosk.Coins >= 3 40

            away 8h
            expect #Kiosk.Kiosk.Coins > 960
            quit
            start 1h
            expect #Kiosk.Kiosk.Coins > 1080
            expect #Kiosk.Kiosk.Sold = 7
            do #Kiosk.Kiosk.Sell 100
            kill
            start
            expect #Kiosk.Kiosk.Sold = 7
            read #Kiosk.Kiosk.Sold
            """
        );
        Assert.True(code == 0, said);
        // The script's last line reads Sold, so its value has to close the output.
        Assert.EndsWith("     7", said.TrimEnd());
    }

    [Fact]
    public void A_picture_needs_no_display()
    {
        var file = Path.GetTempFileName();
        var (code, said) = FlySample($"wait 1\nshot {file}\nquit");
        Assert.SkipWhen(said.Contains("Nothing can be seen"), said);
        // GetTempFileName leaves an empty file, so the size shows that a picture was written.
        Assert.True(code == 0 && new FileInfo(file).Length > 1000, said);
        File.Delete(file);
    }

    [Theory]
    [InlineData("tap HUD/Sel", "There is no active object HUD/Sel")]
    [InlineData("tap Rename", "Rename cannot be touched: it is covered by HUD/Notice")]
    [InlineData("expect #Kiosk.Kiosk.Sold = 1", "it is 0")]
    [InlineData("until #Kiosk.Kiosk.Sold = 1 2", "2 s went by without #Kiosk.Kiosk.Sold = 1")]
    [InlineData("read #Kiosk.Kiosk.Price", "Kiosk has no Price; it has")]
    [InlineData("read FleetModel.Count", "Nothing is bound as FleetModel")]
    [InlineData("do #Kiosk.Kiosk.Break", "The till is stuck.")]
    [InlineData("hold HUD/Sell", "for how many seconds")]
    [InlineData("fly home", "There is no command \"fly\"")]
    public void A_script_ends_at_the_first_line_that_does_not_hold(string line, string reason)
    {
        var (code, said) = FlySample($"{line}\nread #Kiosk.Kiosk.Sold");
        Assert.Equal(1, code);
        Assert.Contains(reason, said);
        // The output numbers the script's lines, so a missing 2 shows that the script stopped
        // before its read.
        Assert.DoesNotContain("  2  ", said);
    }

    /// <summary>The real game, as players meet it.</summary>
    [Theory]
    [MemberData(nameof(Plays))]
    public void Players_can(string play)
    {
        var (code, said) = Fly(File.ReadAllText(Path.Combine(PlaysFolder, play)));
        Assert.True(code == 0, said);
    }

    /// <summary>Taking a picture is also when the game tells what the graphics card has refused.</summary>
    [Fact]
    public void Every_place_can_be_drawn()
    {
        const int Empty = 8000; // colours: the HUD over an empty place has 5,000, these pictures from 16,000 on
        var folder = Directory.CreateTempSubdirectory("quillmoor-places-");
        string script = File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "Drawn", "places.pilot"));
        // Each shot in the script names only a file; the replacement puts the temporary folder
        // before it.
        var (code, said) = Fly(script.Replace("shot ", $"shot {folder.FullName}/"), "--cheats", "--size", "375x667");
        Assert.SkipWhen(said.Contains("Nothing can be seen"), said);
        Assert.True(code == 0, said);
        // The count comes first, since the check of each file would pass for an empty folder.
        Assert.Equal(11, folder.GetFiles().Length);
        Assert.All(folder.GetFiles(), file => Assert.InRange(CountColors(file.FullName), Empty, int.MaxValue));
        folder.Delete(true);
    }

    private static int CountColors(string file)
    {
        using var picture = SkiaSharp.SKBitmap.Decode(file);
        return picture.Pixels.Distinct().Count();
    }

    [Fact]
    public void In_the_first_ten_minutes_there_is_always_something_to_buy()
    {
        string said = Fly("play casual 10m", "--no-places").Said;
        var wait = System.Text.RegularExpressions.Regex.Match(said, @"First ten minutes: longest wait (\d+) s");
        // Success is asked first, since without a match the group is empty and int.Parse would
        // throw.
        Assert.True(wait.Success && int.Parse(wait.Groups[1].Value) <= 30, said);
    }

    /// <summary>
    /// Gives names without their folder, which Players_can joins to PlaysFolder again. Sorting
    /// fixes the order, which the file system does not promise.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string>> Plays() =>
        Directory.GetFiles(PlaysFolder, "*.pilot").Order().Select(file => new TheoryDataRow<string>(Path.GetFileName(file)));
}
