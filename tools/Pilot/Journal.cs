namespace Pilot;

/// <summary>The game's log, as the script sees it: an error ends the script unless it was allowed.</summary>
internal sealed class Journal : IDisposable
{
    private readonly Lock _lock = new();
    private readonly List<LogLine> _lines = [];
    private readonly List<string> _allowed = [];
    private int _command,
        _checked;

    internal Journal() => Log.Written += Write;

    private void Write(LogLine line)
    {
        lock (_lock)
            _lines.Add(line);
    }

    internal void BeginCommand()
    {
        lock (_lock)
            _command = _lines.Count;
    }

    /// <summary>Errors with this text in them are expected from now on.</summary>
    internal void Allow(string text) => _allowed.Add(text.Trim('"'));

    /// <exception cref="PilotException">There is an error in the log.</exception>
    internal void Check()
    {
        lock (_lock)
            for (; _checked < _lines.Count; _checked++)
                if (_lines[_checked] is { Level: >= LogLevel.Error } line && !_allowed.Exists(line.Text.Contains))
                    throw new PilotException($"The game logged an error: {Log.Plain(line.Text)}{Place(line.Exception)}");
    }

    internal static string Describe(Exception e) => e.Message + Place(e);

    internal static string Place(Exception? e) => e?.StackTrace is { } trace ? "\n" + string.Join("\n", trace.Split('\n').Take(6)) : "";

    /// <summary>A line since the script last did something.</summary>
    internal bool Has(string text)
    {
        lock (_lock)
            return _lines.Skip(_command).Any(l => Log.Plain(l.Text).Contains(text));
    }

    /// <summary>Without the reports of play: they are long, and would push out what tells why.</summary>
    internal string[] Last(int count)
    {
        lock (_lock)
            return _lines
                .Where(l => !l.Text.StartsWith("event: ", StringComparison.Ordinal))
                .TakeLast(count)
                .Select(l => $"{l.Level}: {Log.Plain(l.Text)}")
                .ToArray();
    }

    public void Dispose() => Log.Written -= Write;
}
