/*
 * Reads configurations of one kind, such as events or offers, together with their dates, and tells
 * how far a date is away. One, All and IsAny first ask the service to fetch, then look at the key
 * names held by the adapter; Read joins a key's content with the dates of its full record.
 * Subclasses rename the Found results for their own callers, and use Tell to serve callbacks from
 * the same tasks. The instance holds two pieces of state: the first content read under a key, and
 * the one checker routine that may run at a time.
 */
namespace Core.CorvaneProvider;

using Core.Api;
using Core.Api.TimeService;
using Core.Api.Utilities.Providers;

/// <summary>Configurations that hold for a time. Events and offers are read alike; only their records are called differently.</summary>
public abstract class TimeLimitedConfigs(ConfigType kind)
{
    /// <summary>For those who wait with a callback.</summary>
    protected const uint NoTimeout = uint.MaxValue;

    /// <summary>
    /// Null in place of a Found means that the request was refused. A Found may still have null
    /// Data, with Status to tell why, and null Time when no dates are known.
    /// </summary>
    protected sealed record Found<T>(string Key, RemoteConfigGetStatus Status, T? Data, TimeData? Time);

    /// <summary>
    /// Filled only while UpdatesCustomData is off. The values are objects because callers may read
    /// different keys as different types.
    /// </summary>
    private readonly Dictionary<string, object?> _cachedCustomData = [];
    private Routine? _checkerCoroutine;

    [Inject]
    public IRemoteConfigService RemoteConfigService { get; set; }

    [Inject]
    public IRemoteConfigAdapter RemoteConfigAdapter { get; set; }

    [Inject]
    public IRemoteConfigFetcher RemoteConfigFetcher { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public ITimeService TimeService { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    /// <summary>Off, the first content that was read under a key stays.</summary>
    protected abstract bool UpdatesCustomData { get; }

    /// <summary>
    /// Asked anew on each access, so names that a fetch brings in are seen right after it.
    /// </summary>
    private string[] Keys => RemoteConfigAdapter.GetConfigNames(kind, ignoreABTest: false) ?? [];

    protected async Task<bool> IsAny(CancellationToken cancellation, uint timeout) =>
        await RemoteConfigService.Fetch(kind, cancellation, timeout) && Keys.Length > 0;

    /// <param name="withExperimentsTime">An experiment's dates take the place of the published ones.</param>
    protected async Task<Found<T>?> One<T>(string key, bool withExperimentsTime, CancellationToken cancellation, uint timeout) =>
        await RemoteConfigService.Fetch(kind, cancellation, timeout)
            ? await Read<T>(key, withExperimentsTime, cancellation, timeout)
            : Refuse<Found<T>>($"{kind} fetching is failed");

    /// <summary>What is held counts, even if the fetch fails.</summary>
    protected async Task<Found<object>?[]?> All(bool withExperimentsTime, CancellationToken cancellation, uint timeout)
    {
        await RemoteConfigService.Fetch(kind, cancellation, timeout);
        // The reads run side by side and the results keep the order of the keys. Empty names are
        // skipped, so a list of nothing but empty names gives an empty array, while no names at
        // all gives null.
        return Keys is [_, ..] keys
            ? await Task.WhenAll(keys.Where(key => key != "").Select(key => Read<object>(key, withExperimentsTime, cancellation, timeout)))
            : Refuse<Found<object>?[]>($"There is no any {kind}");
    }

    private async Task<Found<T>?> Read<T>(string key, bool withExperimentsTime, CancellationToken cancellation, uint timeout)
    {
        if (string.IsNullOrEmpty(key))
            return Refuse<Found<T>>($"Try get {kind} for empty key");
        // A key of another kind is refused here, so an offer's key cannot be read as an event.
        if (!Keys.Contains(key))
            return Refuse<Found<T>>(
                Keys is [] ? $"There is no {kind} for key: {key}" : $"Try get {kind} for wrong key. {key} is not {kind}"
            );
        var (_, data, status) = await RemoteConfigService.TryGetConfig<T>(key, cancellation, timeout);
        // With updates off, a first read that brings A stores A; if a later read brings B, TryAdd
        // fails and A is returned again. If the stored content is not a T, because the key was
        // first read as another type, the fresh data is used. Null is not stored, so a failed read
        // does not block a later one.
        if (!UpdatesCustomData && data != null && !_cachedCustomData.TryAdd(key, data) && _cachedCustomData[key] is T first)
            data = first;
        // The returned flag can be ignored, since a missing record simply leads to null dates.
        RemoteConfigFetcher.TryGetCorvaneFullConfig(key, out var record);
        return new(key, status, data, withExperimentsTime ? record?.EffectiveTime : record?.TimeData);
    }

    /// <summary>
    /// Logs and returns null in one expression, so that callers can refuse within a conditional.
    /// </summary>
    private T? Refuse<T>(string why)
        where T : class
    {
        LogService.LogWarning(why);
        return null;
    }

    /// <summary>The callback is told once, however it ends.</summary>
    protected async void Tell<T>(Task<T> answer, Action<T>? result)
    {
        // Stays the default if the task throws, so the callback then gets null, or false from
        // IsAny.
        T value = default!;
        try
        {
            value = await answer;
        }
        catch (Exception e)
        {
            LogService.LogException(e);
        }
        result?.Invoke(value);
    }

    // ---- time

    /// <summary>Whole seconds; 0 once it has come.</summary>
    protected ulong GetTimeToPoint(DateTime? point) => (ulong)Math.Max(0, (point - TimeService.GetLastServerTime())?.TotalSeconds ?? 0);

    /// <summary>1 before the start, 2 until the end, 3 until it is cleared away, else 0.</summary>
    protected int PhaseOf(LimitedTimeData? time) =>
        GetTimeToPoint(time?.StartTime) > 0 ? 1
        : GetTimeToPoint(time?.EndTime) > 0 ? 2
        : GetTimeToPoint(time?.PostTime) > 0 ? 3
        : 0;

    /// <summary>
    /// A second call while a checker runs only logs: its action and interval are dropped. To change
    /// either, call DisableChecker first.
    /// </summary>
    protected void EnableChecker(Action look, byte minutes)
    {
        if (_checkerCoroutine != null)
            LogService.LogWarning($"{kind} Checker is already exists");
        else
            _checkerCoroutine = CoroutineProvider.StartCoroutine(Check());

        IEnumerator<Wait> Check()
        {
            while (true)
            {
                // Looks before it waits, so the first look does not take a whole interval to come.
                // An interval of 5 waits 300 seconds, and 0 is raised to one minute, which keeps
                // the loop from running without a pause.
                look();
                yield return Wait.RealSeconds(Math.Max(1, (int)minutes) * 60);
            }
        }
    }

    /// <summary>
    /// Does nothing if no checker runs. Clearing the field is what allows EnableChecker to start a
    /// new one.
    /// </summary>
    protected void DisableChecker()
    {
        _checkerCoroutine?.Stop();
        _checkerCoroutine = null;
    }
}
