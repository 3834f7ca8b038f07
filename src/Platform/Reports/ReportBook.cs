namespace Platform.Reports;

public sealed record Report(string Name, IReadOnlyDictionary<string, object> Parameters)
{
    public override string ToString() => $"{Name}({string.Join(", ", Parameters.Select(p => $"{p.Key}={p.Value}"))})";
}

/// <summary>The last events that a receiver has taken, for the pilot and tests. They never leave the memory.</summary>
public sealed class ReportBook
{
    private const int Kept = 1000;
    private readonly List<Report> _reports = [];

    public IReadOnlyList<Report> All => _reports;
    public Report? Last => _reports.LastOrDefault();

    public int CountOf(string name) => _reports.Count(report => report.Name == name);

    internal void Add<T>(string name, IEnumerable<KeyValuePair<string, T>>? parameters)
        where T : notnull
    {
        if (_reports.Count == Kept)
            _reports.RemoveAt(0);
        _reports.Add(new(name, (parameters ?? []).DistinctBy(p => p.Key).ToDictionary(p => p.Key, object (p) => p.Value)));
    }
}
