namespace Platform.Reports;

public sealed record Report(string Name, IReadOnlyDictionary<string, object> Parameters)
{
    public override string ToString() => $"{Name}({string.Join(", ", Parameters.Select(p => $"{p.Key}={p.Value}"))})";
}

/// <summary>The last events that a receiver has taken, for the pilot and tests. They never leave the memory.</summary>
public sealed class ReportBook
{
    private const int Kept = 1000;

    /// <summary>The oldest is used again for the newest: the game reports all day, and hardly anybody reads.</summary>
    private readonly Queue<Page> _pages = [];

    private readonly record struct Page(string Name, List<KeyValuePair<string, object>> Parameters)
    {
        public Report Read() => new(Name, Parameters.DistinctBy(p => p.Key).ToDictionary());
    }

    public IReadOnlyList<Report> All => [.. _pages.Select(page => page.Read())];

    public Report? Last => _pages.Count == 0 ? null : _pages.Last().Read();

    internal void Add(string name, ReadOnlySpan<KeyValuePair<string, object>> parameters)
    {
        var kept = _pages.Count == Kept ? _pages.Dequeue().Parameters : [];
        kept.Clear();
        kept.AddRange(parameters);
        _pages.Enqueue(new(name, kept));
    }
}
