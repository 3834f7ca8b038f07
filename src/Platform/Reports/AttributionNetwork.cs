namespace Platform.Reports;

using Platform.Device;

public sealed record AttributionSettings(string DevKey, string AppId, bool IsDebug, bool GetsConversionData);

/// <summary>Stands in for the service that tells where players came from. Everybody came by himself.</summary>
public sealed class AttributionNetwork : Component
{
    private const string IdSetting = "Attribution.InstallId";

    public ReportBook Events { get; } = new();
    public bool IsStarted { get; private set; }
    public bool IsStopped { get; private set; }

    /// <summary>From its start to the report of the install.</summary>
    public float ReportSeconds { get; set; } = 1;

    [Authored]
    public bool IsSilent { get; set; }

    /// <summary>Of this installation; known before the start.</summary>
    public string InstallId => DeviceFacts.LastingId(IdSetting);

    /// <param name="onConversionData">With JSON, when the install is reported.</param>
    /// <param name="onAppOpen">With JSON on how the program was opened.</param>
    public void Start(AttributionSettings settings, Action<string> onConversionData, Action<string> onAppOpen)
    {
        IsStarted = settings.DevKey != "";
        if (IsStarted && !IsSilent)
            this.AnswerLater(
                () =>
                {
                    onConversionData(settings.GetsConversionData ? """{"af_status": "Organic"}""" : "{}");
                    onAppOpen("{}");
                },
                ReportSeconds
            );
    }

    public void Stop() => IsStopped = true;

    public void SendEvent(string name, IReadOnlyDictionary<string, string>? parameters)
    {
        if (IsStarted && !IsStopped)
            Events.Add(name, parameters?.Select(p => new KeyValuePair<string, object>(p.Key, p.Value)).ToArray());
    }

    public void LogAdRevenue(string network, string mediation, double revenue, string currency, Dictionary<string, string> parameters) =>
        SendEvent(
            "ad_revenue",
            new Dictionary<string, string>(parameters)
            {
                ["network"] = network,
                ["mediation"] = mediation,
                ["revenue"] = FormattableString.Invariant($"{revenue}"),
                ["currency"] = currency,
            }
        );
}
