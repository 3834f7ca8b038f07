namespace Pilot;

using Core.Analytics;
using Engine;

/// <summary>Writes what the game reports into a file, one event a line: when, its name, and its values, set apart by tabs.</summary>
internal sealed class EventFile : IDisposable
{
    /// <summary>The game has started before the script's first line. If that line asks for events, it gets these as well.</summary>
    private List<string>? _ofTheStart = [];
    private StreamWriter? _file;

    internal EventFile() => AnalyticsService.Tracked += Write;

    internal void Begin(string path)
    {
        if (path == "")
            throw new PilotException("Say into which file: events evening.txt");
        _file?.Dispose();
        _file = new(path, append: true) { AutoFlush = true }; // a "kill" loses nothing
        _ofTheStart?.ForEach(_file.WriteLine);
        ForgetTheStart();
    }

    internal void ForgetTheStart() => _ofTheStart = null;

    private void Write(string name, IReadOnlyDictionary<string, object>? parameters)
    {
        _ofTheStart?.Add(Line());
        _file?.WriteLine(Line());

        string Line() =>
            $"{Time.UtcNow:s}\t{name}{string.Concat(parameters?.Select(p => $"\t{p.Key}={p.Value}") ?? [])}".ReplaceLineEndings(" ");
    }

    public void Dispose()
    {
        AnalyticsService.Tracked -= Write;
        _file?.Dispose();
    }
}
