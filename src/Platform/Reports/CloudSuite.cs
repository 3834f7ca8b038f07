namespace Platform.Reports;

using System.Globalization;
using Platform.Device;

public enum DependencyStatus
{
    Available,
    Unavailable,
}

public sealed record CloudMessage(string From, IReadOnlyDictionary<string, string> Data);

/// <summary>Stands in for a suite of cloud services: analytics, configurations, messages and files. Nothing leaves the machine.</summary>
public sealed class CloudSuite : Component
{
    private const string IdSetting = "Cloud.InstallationId";
    private Dictionary<string, string> _active = [],
        _fetched = [];
    private readonly Dictionary<string, object> _defaults = [];

    /// <summary>It answers nothing.</summary>
    [Authored]
    public bool IsSilent { get; set; }

    /// <summary>How long each answer takes.</summary>
    [Authored]
    public float LateSeconds { get; set; }

    [Authored]
    public DependencyStatus Status { get; set; }
    public LogLevel LogLevel { get; set; } = LogLevel.Warning;
    public int Starts { get; private set; }

    public void CheckDependencies(Action<DependencyStatus> answer)
    {
        Starts++;
        Later(() => answer(Status));
    }

    public void GetInstallationId(Action<string> answer) => Later(() => answer(DeviceFacts.LastingId(IdSetting)));

    // ---- analytics: what comes while collection is off is thrown away

    public bool IsCollecting { get; set; }
    public bool IsReportingCrashes { get; set; }
    public string? UserId { get; set; }
    public ReportBook Events { get; } = new();
    public Dictionary<string, string> UserProperties { get; } = [];

    public void LogEvent(string name, ReadOnlySpan<KeyValuePair<string, object>> parameters)
    {
        if (IsCollecting)
            Events.Add(name, parameters);
    }

    public void SetUserProperty(string key, string value)
    {
        if (IsCollecting)
            UserProperties[key] = value;
    }

    // ---- configurations: the defaults, unless a tester has published something else

    public Dictionary<string, string> Published { get; } = [];

    public void SetConfigDefault(string key, object value) => _defaults[key] = value;

    public void ActivateConfig() => _active = _fetched;

    public void FetchConfig(Action done) =>
        Later(() =>
        {
            _fetched = new(Published);
            done();
        });

    public string GetConfigText(string key) =>
        _active.GetValueOrDefault(key)
        ?? _defaults.GetValueOrDefault(key) switch
        {
            IEnumerable<byte> bytes => System.Text.Encoding.UTF8.GetString([.. bytes]),
            var value => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
        };

    // ---- messages: only testers send any

    public GameEvent<string> TokenReceived { get; } = new();
    public GameEvent<CloudMessage> MessageReceived { get; } = new();

    // ---- files: only testers put any there

    public Dictionary<string, byte[]> Files { get; } = [];

    /// <param name="answer">With none when there is no such file.</param>
    public void ReadFile(string path, Action<byte[]?> answer) => Later(() => answer(Files.GetValueOrDefault(path)));

    private void Later(Action answer)
    {
        if (!IsSilent)
            this.AnswerLater(answer, LateSeconds);
    }
}
