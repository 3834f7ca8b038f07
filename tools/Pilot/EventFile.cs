namespace Pilot;

using Core.Analytics;
using Engine;

/// <summary>Writes what the game reports into a file, one event a line: when, its name, and its values, set apart by tabs.</summary>
internal sealed class EventFile : IDisposable
{
    private StreamWriter? _file;

    internal void Begin(string path)
    {
        if (path == "")
            throw new PilotException("Say into which file: events evening.txt");
        Dispose();
        _file = new(path, append: true) { AutoFlush = true }; // a "kill" loses nothing
        AnalyticsService.Tracked += Write;
    }

    private void Write(string name, IReadOnlyDictionary<string, object>? parameters)
    {
        var values = parameters?.Select(p => $"\t{p.Key}={p.Value}".ReplaceLineEndings(" ")) ?? [];
        _file!.WriteLine($"{Time.UtcNow:s}\t{name}{string.Concat(values)}");
    }

    public void Dispose()
    {
        AnalyticsService.Tracked -= Write;
        _file?.Dispose();
    }
}
