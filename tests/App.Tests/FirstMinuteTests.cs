/*
 * Runs the program through "dotnet run" on a private X screen, finds the lesson's ring in that
 * screen's pixels and clicks its middle. Each stage of the one test waits in Await, which polls
 * either the program's lines or FindRing until something is found, the program ends or the time is
 * up. The screen must exist before Start, which hands its name to the program as DISPLAY. Lines
 * arrive on other threads, hence the concurrent queues, and Tell puts them into the messages of
 * failed checks.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace App.Tests;

/// <summary>The program as players start it, by the command that the README names.</summary>
public sealed class FirstMinuteTests : IDisposable
{
    private const string Title = "Quillmoor Airways";

    /// <summary>Of the ring round what a lesson asks for. All else is darkened then, so nothing else has it.</summary>
    private const int RingColor = 0xFFC93C;

    private readonly string _data = Directory.CreateTempSubdirectory("quillmoor-first-").FullName;
    private readonly ConcurrentQueue<string> _output = new(),
        _errors = new();
    /// <summary>
    /// Runs on through the whole test; Await sets each limit from the moment of its own call, so a
    /// slow stage takes nothing from the next.
    /// </summary>
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private Screen? _screen;
    private Process? _program;

    [Fact]
    public void A_new_player_clicks_what_the_first_lesson_lights_and_leaves()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "The unseen screen needs X11.");
        Assert.SkipUnless(Screen.CanStart(out string reason), reason);
        _screen = new();
        _program = Start("dotnet", "run", "--project", "src/App");

        // A first build compiles everything to machine code.
        Await(
            "the first place",
            TimeSpan.FromMinutes(15),
            () => _output.Any(line => line.StartsWith("[SCENE] FlightPhase")) ? (0, 0) : null
        );
        var plus = Await("the first lesson", TimeSpan.FromMinutes(2), FindRing);
        // A blank or evenly darkened picture has few distinct colors, so this tells a drawn scene
        // from a ring on an empty one.
        Assert.InRange(CountColors(), 5000, int.MaxValue);
        _screen.Click(plus.X, plus.Y);
        // Null both while no ring is found and while it still rests by the first one, so the wait
        // ends only at a ring that has moved on.
        var build = Await(
            "the lesson's second step",
            TimeSpan.FromMinutes(2),
            () => FindRing() is { } ring && IsElsewhere(ring, plus) ? ring : null
        );
        _screen.Click(build.X, build.Y);
        // Turned round: null means that the ring still rests where it was clicked. A ring that is
        // gone, moving or elsewhere ends the wait.
        Await("the lesson going on", TimeSpan.FromMinutes(2), () => FindRing() is { } ring && !IsElsewhere(ring, build) ? null : build);

        _screen.CloseWindow(Title);
        Assert.True(_program.WaitForExit(TimeSpan.FromMinutes(1)), Tell("It does not close."));
        _program.WaitForExit(); // for the last lines
        Assert.True(_program.ExitCode == 0, Tell($"It ended with code {_program.ExitCode}."));
        // One line on standard error that is not blank is enough to fail.
        Assert.True(_errors.IsEmpty, Tell("It has told of errors."));
    }

    /// <summary>
    /// Adds both distances: 20 across and 15 down make 35 and count as elsewhere, 15 and 15 make 30
    /// and do not.
    /// </summary>
    private static bool IsElsewhere((int X, int Y) ring, (int X, int Y) before) =>
        Math.Abs(ring.X - before.X) + Math.Abs(ring.Y - before.Y) > 30;

    /// <summary>The middle of what is lit, once it has come to rest.</summary>
    private (int X, int Y)? FindRing()
    {
        // Two looks 700 ms apart must agree to within 30 pixels, so a ring still on its way gives
        // null.
        var first = Look();
        Thread.Sleep(700);
        return first != null && Look() is { } second && !IsElsewhere(second, first.Value) ? second : null;

        (int X, int Y)? Look()
        {
            var picture = _screen!.Picture();
            // The bounds start inside out. If no pixel has the color, right - left is far below
            // zero, and the test of the width fails before the picture is read at the center.
            int left = int.MaxValue,
                right = 0,
                upper = int.MaxValue,
                lower = 0;
            for (int y = 0; y < picture.GetLength(0); y++)
            for (int x = 0; x < picture.GetLength(1); x++)
                if (picture[y, x] == RingColor)
                    (left, right, upper, lower) = (Math.Min(left, x), Math.Max(right, x), Math.Min(upper, y), Math.Max(lower, y));
            var (centerX, centerY) = ((left + right) / 2, (upper + lower) / 2);
            // Wider than 40, colored halfway down its left edge and not in its middle: bounds of
            // 100 to 180 across are 80 wide, and the pixel at 140 must have another color. A
            // filled patch fails this.
            bool isRing = right - left > 40 && picture[centerY, left] == RingColor && picture[centerY, centerX] != RingColor;
            return isRing ? (centerX, centerY) : null;
        }
    }

    private int CountColors() => _screen!.Picture().Cast<int>().Distinct().Count();

    private (int X, int Y) Await(string what, TimeSpan limit, Func<(int X, int Y)?> look)
    {
        // Looks first and checks for the end and the limit after that, so what the last look finds
        // still counts.
        for (var end = _clock.Elapsed + limit; ; Thread.Sleep(200))
        {
            if (look() is { } found)
                return found;
            Assert.False(_program!.HasExited, Tell($"The program ended before {what}."));
            Assert.True(_clock.Elapsed < end, Tell($"{limit.TotalMinutes} minutes went by without {what}."));
        }
    }

    private string Tell(string reason) => string.Join('\n', [reason, .. _output, .. _errors]);

    private Process Start(string command, params string[] arguments)
    {
        // The working folder is the parent of the content folder, as "src/App" is a relative path.
        var start = new ProcessStartInfo(command, arguments)
        {
            WorkingDirectory = Path.GetDirectoryName(ContentFolder.Find())!,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        start.Environment["DISPLAY"] = _screen!.Name;
        start.Environment["XDG_DATA_HOME"] = _data;
        var program = Process.Start(start)!;
        program.OutputDataReceived += (_, line) => Keep(_output, line.Data);
        program.ErrorDataReceived += (_, line) => Keep(_errors, line.Data);
        // Both streams have to be drained, or a full pipe would halt the program. The handlers are
        // attached before, so no line is missed.
        program.BeginOutputReadLine();
        program.BeginErrorReadLine();
        return program;

        static void Keep(ConcurrentQueue<string> lines, string? line)
        {
            // Null marks the end of a stream.
            if (!string.IsNullOrWhiteSpace(line))
                lines.Enqueue(line);
        }
    }

    public void Dispose()
    {
        // "dotnet run" starts the program as a child, so the whole tree must go. The screen and
        // the data folder follow only once the process has ended.
        _program?.Kill(entireProcessTree: true);
        _program?.WaitForExit();
        _program?.Dispose();
        _screen?.Dispose();
        Directory.Delete(_data, true);
    }
}
