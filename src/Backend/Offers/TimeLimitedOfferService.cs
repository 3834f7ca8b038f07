/*
 * Offers dated shop offers to the game in the same way as the event service does for events, on
 * the shared base TimeLimitedConfigs. Requests pass through One, All or IsAny there, and the Named
 * methods turn the results into offer records. Since the cache and the checker belong to the
 * instance, offers and events neither share content nor stop each other's checks.
 */
namespace Core.TimeLimitedOffer;

using Core.Api.TimeLimitedOffer;
using Core.Api.TimeLimitedOffer.Data;
using Core.Api.TimeLimitedOffer.Enum;
using Core.Api.TimeLimitedOffer.Settings;
using Core.Boot;
using Core.CorvaneProvider;

public sealed class TLOSettings : ITLOSettings
{
    /// <summary>
    /// Counted in minutes, with one minute as the least that the checker will wait.
    /// </summary>
    [Authored]
    public byte CheckerInterval { get; set; } = 5;

    /// <summary>
    /// Turn it on to let content published during a session replace what was read before under the
    /// same key.
    /// </summary>
    [Authored]
    public bool UpdateTLOCustomData { get; set; }
}

/// <summary>Needs the backend's tables.</summary>
public sealed class TimeLimitedOfferInstaller : Installer
{
    [Authored]
    private TLOSettings _settings = new();

    protected override void MapInjections()
    {
        // The settings are bound as a ready object, while the service is left for the binder to
        // create as a singleton, so its cache and checker exist once.
        InjectionBinder.Rebind<ITLOSettings>().ToValue(_settings).CrossContext();
        InjectionBinder.Rebind<ITimeLimitedOfferService>().To<TimeLimitedOfferService>().ToSingleton().CrossContext();
    }
}

/// <summary>The offers that the backend publishes with dates.</summary>
public sealed class TimeLimitedOfferService() : TimeLimitedConfigs(ConfigType.TLO), ITimeLimitedOfferService
{
    [Inject]
    public ITLOSettings Settings { get; set; }

    protected override bool UpdatesCustomData => Settings.UpdateTLOCustomData;

    public void IsAnyTLO(Action<bool>? result) => Tell(IsAny(default, NoTimeout), result);

    public Task<bool> IsAnyTLO(CancellationToken cancellation, uint timeout) => IsAny(cancellation, timeout);

    /// <summary>
    /// The experiment's dates are used here, in contrast to the awaited form below. The callback
    /// runs even when the offer cannot be read, and then gets null.
    /// </summary>
    public void GetTLO<T>(string key, Action<TLORemoteData<T>?>? result) =>
        Tell(One<T>(key, true, default, NoTimeout), found => result?.Invoke(Named(found)));

    public async Task<TLORemoteData<T>?> GetTLO<T>(string key, CancellationToken cancellation, uint timeout) =>
        Named(await One<T>(key, false, cancellation, timeout));

    /// <summary>
    /// Null tells the callback that there are no offers at all or that reading threw; the log tells
    /// the two apart.
    /// </summary>
    public void GetAllTLO(Action<TLOFullRemoteData?>? result) => Tell(All(true, default, NoTimeout), all => result?.Invoke(Named(all)));

    public async Task<TLOFullRemoteData?> GetAllTLO(CancellationToken cancellation, uint timeout) =>
        Named(await All(false, cancellation, timeout));

    /// <summary>
    /// PhaseOf gives 0 to 3 and the enum must keep to these numbers. Null dates give 0, the same as
    /// an offer that is wholly over.
    /// </summary>
    public TLOState GetTLOState(TLOTimeData? time) => (TLOState)PhaseOf(time);

    public ulong GetTimeToStart(TLOTimeData? time) => GetTimeToPoint(time?.StartTime);

    /// <summary>
    /// Gives 0 both for an end that has passed and for unknown dates, so ask GetTLOState when the
    /// difference to a running offer matters.
    /// </summary>
    public ulong GetTimeToEnd(TLOTimeData? time) => GetTimeToPoint(time?.EndTime);

    public ulong GetTimeToPostEnd(TLOTimeData? time) => GetTimeToPoint(time?.PostTime);

    /// <summary>
    /// Only the first call takes effect until DisableTLOChecker is called; a later callback would
    /// not be told.
    /// </summary>
    public void EnableTLOChecker(Action<TLOFullRemoteData?>? result) => EnableChecker(() => GetAllTLO(result), Settings.CheckerInterval);

    public void DisableTLOChecker() => DisableChecker();

    private static TLORemoteData<T>? Named<T>(Found<T>? found) =>
        found == null
            ? null
            : new(
                found.Key,
                found.Status,
                found.Data,
                found.Time is { } t ? new(t.StartString, t.EndString, t.PreString, t.PostString) : null
            );

    /// <summary>
    /// Null stays null, so callers can tell "no offers" from a list.
    /// </summary>
    private static TLOFullRemoteData? Named(Found<object>?[]? all) => all == null ? null : new([.. all.Select(found => Named(found)!)]);
}
