using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Engine.Desktop;

/// <summary>What a player can send when the program has ended by a fault: where it has no console, all else is lost.</summary>
public sealed partial class CrashReport
{
    private const int KeptLines = 100;

    private readonly string _title,
        _file;
    private readonly Queue<string> _log = new(KeptLines);
    private readonly Lock _telling = new();

    /// <param name="title">Of the program.</param>
    /// <param name="file">Written only when it comes to that.</param>
    public CrashReport(string title, string file)
    {
        (_title, _file) = (title, file);
        Log.Written += Keep;
    }

    private void Keep(LogLine line)
    {
        lock (_log)
        {
            if (_log.Count == KeptLines)
                _log.Dequeue();
            _log.Enqueue(line.ToString());
        }
    }

    /// <summary>From now on, what nobody catches on any thread is written down and told, and ends the program with a code that is not 0.
    /// </summary>
    public void Watch() => AppDomain.CurrentDomain.UnhandledException += (_, fault) => Tell(fault.ExceptionObject);

    private void Tell(object fault)
    {
        lock (_telling) // one thread only: it does not come back
        {
            Console.Error.WriteLine(fault);
            var place = Write(fault) ? $"; what happened stands in {_file}" : "";
            Device.Say(_title, $"{_title} must close because of a fault{place}.");
            Process.GetCurrentProcess().Kill(); // else some systems add a window of their own
        }
    }

    /// <returns>False when that fails, too: it must not hide the fault itself.</returns>
    internal bool Write(object fault)
    {
        try
        {
            var card = Game.IsRunning ? Game.Current.Quality.Card?.Name : null;
            lock (_log)
                File.WriteAllText(
                    _file,
                    $"""
                    {_title} {typeof(Game).Assembly.GetName().Version?.ToString(2)}
                    {RuntimeInformation.OSDescription}, {RuntimeInformation.ProcessArchitecture}, {RuntimeInformation.FrameworkDescription}, {card}

                    {Anonymous($"{fault}")}

                    The log's last lines:
                    {Anonymous(string.Join('\n', _log))}

                    """
                );
            return true;
        }
        catch (Exception)
        {
            return false;
        }
    }

    /// <summary>Without ids, tokens and addresses, and without the player's name, which his home folder bears.</summary>
    private static string Anonymous(string text)
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return Private().Replace(home.Length > 1 ? text.Replace(home, "~") : text, "...");
    }

    /// <summary>Long words with a digit in them, and mail.</summary>
    [GeneratedRegex(@"(?=[\w-]*\d)[\w-]{20,}|[\w.+-]+@[\w-]+\.\w+")]
    private static partial Regex Private();
}
