/*
 * Offers dated events to the game, with settings and an installer that binds both for injection.
 * The service only translates: fetching, caching, dates and the checker come from
 * TimeLimitedConfigs, and the Named methods turn its results into event records. Most requests
 * come in two forms, one with a callback and one to await, and for GetTLE and GetAllTLE these
 * differ in which dates they report.
 */
namespace Core.TimeLimitedEvent;

using Core.Api.TimeLimitedEvent;
using Core.Api.TimeLimitedEvent.Data;
using Core.Api.TimeLimitedEvent.Enum;
using Core.Api.TimeLimitedEvent.Settings;
using Core.Boot;
using Core.CorvaneProvider;

public sealed class TLESettings : ITLESettings
{
    /// <summary>
    /// In minutes; EnableChecker treats 0 as 1.
    /// </summary>
    [Authored]
    public byte CheckerInterval { get; set; } = 5;

    /// <summary>
    /// While off, an event's content stays as it was first read, even when the backend publishes a
    /// new one; its dates are still read afresh.
    /// </summary>
    [Authored]
    public bool UpdateTLECustomData { get; set; }
}

/// <summary>Needs the backend's tables.</summary>
public sealed class TimeLimitedEventInstaller : Installer
{
    [Authored]
    private TLESettings _settings = new();

    protected override void MapInjections()
    {
        // Binds the authored object itself, so the service reads the values set on this installer.
        InjectionBinder.Rebind<ITLESettings>().ToValue(_settings).CrossContext();
        InjectionBinder.Rebind<ITimeLimitedEventService>().To<TimeLimitedEventService>().ToSingleton().CrossContext();
    }
}

/// <summary>The events that the backend publishes with dates.</summary>
public sealed class TimeLimitedEventService() : TimeLimitedConfigs(ConfigType.TLE), ITimeLimitedEventService
{
    [Inject]
    public ITLESettings Settings { get; set; }

    protected override bool UpdatesCustomData => Settings.UpdateTLECustomData;

    public void IsAnyTLE(Action<bool>? result) => Tell(IsAny(default, NoTimeout), result);

    public Task<bool> IsAnyTLE(CancellationToken cancellation, uint timeout) => IsAny(cancellation, timeout);

    /// <summary>
    /// Passes true, so an experiment's dates are reported. A failure is logged and the callback
    /// gets null.
    /// </summary>
    public void GetTLE<T>(string key, Action<TLERemoteData<T>?>? result) =>
        Tell(One<T>(key, true, default, NoTimeout), found => result?.Invoke(Named(found)));

    /// <summary>
    /// Passes false, so the published dates are reported even while an experiment changes them.
    /// Exceptions reach the awaiting caller.
    /// </summary>
    public async Task<TLERemoteData<T>?> GetTLE<T>(string key, CancellationToken cancellation, uint timeout) =>
        Named(await One<T>(key, false, cancellation, timeout));

    public void GetAllTLE(Action<TLEFullRemoteData?>? result) => Tell(All(true, default, NoTimeout), all => result?.Invoke(Named(all)));

    public async Task<TLEFullRemoteData?> GetAllTLE(CancellationToken cancellation, uint timeout) =>
        Named(await All(false, cancellation, timeout));

    /// <summary>
    /// The cast relies on TLEState having the values that PhaseOf returns. An event that started an
    /// hour ago and ends in 90 seconds gives 2.
    /// </summary>
    public TLEState GetTLEState(TLETimeData? time) => (TLEState)PhaseOf(time);

    public ulong GetTimeToStart(TLETimeData? time) => GetTimeToPoint(time?.StartTime);

    public ulong GetTimeToEnd(TLETimeData? time) => GetTimeToPoint(time?.EndTime);

    public ulong GetTimeToPostEnd(TLETimeData? time) => GetTimeToPoint(time?.PostTime);

    /// <summary>
    /// The interval is read once, when the checker starts; a later change to the settings needs a
    /// stop and a new start. Each look goes through the callback form, so it reports an
    /// experiment's dates.
    /// </summary>
    public void EnableTLEChecker(Action<TLEFullRemoteData?>? result) => EnableChecker(() => GetAllTLE(result), Settings.CheckerInterval);

    public void DisableTLEChecker() => DisableChecker();

    /// <summary>
    /// A refused result stays null, and an event without dates gets a null time rather than an
    /// empty one.
    /// </summary>
    private static TLERemoteData<T>? Named<T>(Found<T>? found) =>
        found == null
            ? null
            : new(
                found.Key,
                found.Status,
                found.Data,
                found.Time is { } t ? new(t.StartString, t.EndString, t.PreString, t.PostString) : null
            );

    private static TLEFullRemoteData? Named(Found<object>?[]? all) => all == null ? null : new([.. all.Select(found => Named(found)!)]);
}
