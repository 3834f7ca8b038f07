namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

/// <summary>Tells the analytics what happens in the game. Each feature keeps its events in its own part of this class;
/// all of them leave through <see cref="TrackEvent"/>. What the player has not allowed is held back behind the service.</summary>
public sealed partial class AnalyticsModel : ASavable<AnalyticsSave>, IModel
{
    /// <summary>Filled anew for each event.</summary>
    private readonly Dictionary<string, object> _parameters = [];

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public override string SaveKey => AnalyticsSave.SaveKeyConst;
    public AnalyticsSave AnalyticsSave => SaveModel;

    private static bool WritesDebugLines => Log.Filter <= LogLevel.Debug;

    public void InitSaves() => InitializeSaves();

    public void StartInitialize() => FollowWindows();

    public override void SetDefaultValues() => SaveModel = new(ConfigsHolderModel.GetAllAirplanesConfigs());

    public override bool IsConsistent(AnalyticsSave saves) => saves is { mission: not null, airplanes: not null, lootboxes: not null };

    public void TrackEvent(string eventName, Dictionary<string, object> parameters)
    {
        AnalyticsService.TrackEvent(eventName, parameters);
        if (WritesDebugLines)
            EventLog(eventName, parameters);
    }

    /// <summary>Receivers tell numbers from texts: what may be missing is always a text, and empty then.</summary>
    private void Send(EventName name, params ReadOnlySpan<(string Key, EventValue Value)> parameters) => Send(name, parameters, []);

    private void Send(
        EventName name,
        ReadOnlySpan<(string Key, EventValue Value)> first,
        params ReadOnlySpan<(string Key, EventValue Value)> more
    )
    {
        _parameters.Clear();
        foreach (var (key, value) in first)
            _parameters[key] = value.Boxed;
        foreach (var (key, value) in more)
            _parameters[key] = value.Boxed;
        TrackEvent(VerifyField(name), _parameters);
    }

    private static void EventLog(string eventName, Dictionary<string, object> parameters) =>
        Log.Debug(
            $"event: <color=green>{eventName}</color>\nanalytics type: <color=blue>Cloud</color>\nparams: \n"
                + string.Concat(parameters.Select(p => $"<color=yellow>{p.Key}</color> - {p.Value}\n"))
        );
}
