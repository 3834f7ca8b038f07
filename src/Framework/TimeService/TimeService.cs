namespace Core.TimeService;

using Container;
using Core.Api.TimeService;
using Core.Api.Utilities.Providers;
using Core.RemoteConfig.Commands;

/// <summary>What a server said at the start, and what has passed since. Without its answer, the device's clock.</summary>
public sealed class TimeService : ITimeService
{
    private DateTime? _lastSyncedServerTime;
    private double _syncedAt; // real seconds

    /// <summary>Both of the device's clocks when the frames stopped; none while they run.</summary>
    private (DateTime Calendar, double Stopwatch)? _left;

    [Inject]
    public ITimeAdapter TimeAdapter { get; set; }

    [Inject]
    public TimeServiceSettings Settings { get; set; }

    [Inject]
    public IEngineEventsProvider EngineEventsProvider { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject(Optional = true)]
    public BackendDeadline? Deadline { get; set; }

    public bool IsTimeInitialized { get; private set; }

    public event Action? OnTimeUpdated;

    /// <summary>The longer of the two: the stopwatch stands still while some computers sleep, and the calendar can be set back.
    /// One that was set forward gains nothing, as the restart that follows asks the server again.</summary>
    private TimeSpan Absence =>
        _left is var (calendar, stopwatch)
            ? TimeSpan.FromSeconds(Math.Max((Time.UtcNow - calendar).TotalSeconds, Game.Current.Clock.Stopwatch - stopwatch))
            : TimeSpan.Zero;

    public DateTime GetLocalTime() => Game.Current.Clock.LocalNow;

    public DateTime GetLocalTimeUtc() => Time.UtcNow;

    public DateTime GetLastServerTime() => _lastSyncedServerTime?.AddSeconds(Time.RealNow - _syncedAt) + Absence ?? Time.UtcNow;

    public TimeSpan GetTimeDifferenceWithServer() => _lastSyncedServerTime == null ? TimeSpan.Zero : GetLastServerTime() - Time.UtcNow;

    [PostConstruct]
    private void Initialize()
    {
        EngineEventsProvider.OnApplicationPauseEvent += NoteAbsence;
        CoroutineProvider.StartCoroutine(Synchronize());
    }

    /// <summary>A late answer is dropped, so that the clock never leaps during play.</summary>
    private IEnumerator<Wait> Synchronize()
    {
        var asking = TimeAdapter.TryGetServerTimeAsync();
        double limit = Time.RealNow + Settings.Patience;
        yield return Wait.Until(() => asking.IsCompleted || Time.RealNow >= limit || Deadline is { IsMissed: true });
        IsTimeInitialized = true;
        if (asking is { IsCompletedSuccessfully: true, Result: (true, var time) })
            UpdatedLastServerTime(time);
    }

    private void UpdatedLastServerTime(DateTime serverTime)
    {
        (_lastSyncedServerTime, _syncedAt) = (serverTime, Time.RealNow);
        OnTimeUpdated?.Invoke();
    }

    private void NoteAbsence(bool isPaused)
    {
        _lastSyncedServerTime += Absence;
        _left = isPaused ? (Time.UtcNow, Game.Current.Clock.Stopwatch) : null;
    }
}
