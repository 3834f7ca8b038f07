/*
 * Follows a script from outside the game. Follow reads the lines, Do decides which concern the
 * process itself, and Ask sends the others to the child, whose output Answer copies until the
 * marked line. The lives share one data folder and a clock: _now takes the time of the last
 * answer, and the next Start hands it on. The first command that fails ends the script.
 */
using System.Diagnostics;

namespace Pilot;

/// <summary>Reads a script and has each life of the game played in a process of its own, so that "start" is a real start
/// and "kill" a real death.</summary>
internal sealed class Play : IDisposable
{
    /// <summary>Begins the line that ends the answer to a command: whether it held, and the game's time.</summary>
    internal const char Mark = '\u0001';

    private readonly PilotOptions _options;
    private readonly TextWriter _output;
    private readonly string _data;
    /// <summary>
    /// Survives the end of a life, so the next one wakes when the last one stopped, plus what
    /// "start" adds.
    /// </summary>
    private DateTimeOffset _now;
    private Process? _life;

    private Play(PilotOptions options, TextWriter output)
    {
        (_options, _output) = (options, output);
        _data = options.Data ?? Directory.CreateTempSubdirectory("quillmoor-pilot-").FullName;
        _now = options.Now;
    }

    /// <returns>The exit code: 0 when all held, 1 when something did not, 2 for a wrong call.</returns>
    internal static int Run(string[] args, TextWriter output)
    {
        try
        {
            var options = PilotOptions.Parse(args);
            using var script = options.Script == "-" ? Console.In : new StreamReader(options.Script);
            using var play = new Play(options, output);
            return play.Follow(script) ? 0 : 1;
        }
        catch (Exception e) when (e is FormatException or IOException)
        {
            Console.Error.WriteLine(e is FormatException ? $"{e.Message}\n{PilotOptions.Usage}" : e.Message);
            return 2;
        }
    }

    private bool Follow(TextReader script)
    {
        int number = 0;
        while (script.ReadLine() is { } text)
        {
            // Blank lines and remarks count too, so the number shown is that of the line in the
            // script.
            number++;
            var line = text.Trim();
            if (line.Length == 0 || line.StartsWith('#'))
                continue;
            _output.WriteLine($"{number, 3}  {line}");
            if (!Do(line))
                return false;
        }
        // A game still running is asked to quit, and a failure there fails the script.
        return _life == null || Do("quit");
    }

    private bool Do(string line)
    {
        var (command, rest) = Words.Cut(line);
        if (command == "start")
            return Start(rest);
        // Commands other than "start", even "kill", first wake the game if none is running.
        if (_life == null && !Start(""))
            return false;
        if (command == "kill")
        {
            End(kill: true);
            return true;
        }
        bool held = Ask(line);
        // After a "quit" that held, the process is left to finish by itself; after a failure it
        // would go on waiting for commands, so it is killed.
        if (command == "quit" || !held)
            End(kill: !held);
        return held;
    }

    private bool Start(string later)
    {
        if (_life != null)
            return Fail("The game is still running: quit or kill it first.");
        if (later != "")
            _now += Words.Duration(later);
        var program = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Pilot.exe" : "Pilot");
        // The arguments go over as a list, so a path with spaces stays one argument.
        _life = Process.Start(
            new ProcessStartInfo(program, _options.ForLife(_data, _now)) { RedirectStandardInput = true, RedirectStandardOutput = true }
        )!;
        // A new life performs "start" unasked, so there is an answer to wait for although nothing
        // was sent.
        return Answer();
    }

    private bool Ask(string line)
    {
        _life!.StandardInput.WriteLine(line);
        return Answer();
    }

    /// <summary>Shows what the game's process says until it has done the command.</summary>
    private bool Answer()
    {
        while (_life!.StandardOutput.ReadLine() is { } line)
        {
            if (line is not [Mark, ..])
            {
                _output.WriteLine($"     {line}");
                continue;
            }
            var (held, now) = Words.Cut(line[1..]);
            _now = DateTimeOffset.Parse(now, System.Globalization.CultureInfo.InvariantCulture);
            return held == "held";
        }
        // The output ended without a mark; the exit code can be read only once the process is
        // gone.
        _life.WaitForExit();
        return Fail($"The game's process ended by itself, with code {_life.ExitCode}.");
    }

    private bool Fail(string reason)
    {
        _output.WriteLine($"     {reason}");
        return false;
    }

    private void End(bool kill)
    {
        if (kill)
            _life?.Kill();
        // Kill does not wait, so this makes sure that the process is gone before the next life or
        // the deletion of its folder.
        _life?.WaitForExit();
        _life?.Dispose();
        _life = null;
    }

    public void Dispose()
    {
        End(kill: true);
        // A folder named with --data belongs to the caller and stays.
        if (_options.Data == null)
            Directory.Delete(_data, true);
    }
}
