/*
 * Contract for asking which timed events there are and how long each phase still lasts. Answers
 * come through a callback or as a task with cancellation and a timeout; state and remaining times
 * are then asked for with the TLETimeData of one event. The null version knows no events and calls
 * each callback once, before the method returns.
 */
namespace Core.Api.TimeLimitedEvent;

using Core.Api.TimeLimitedEvent.Data;
using Core.Api.TimeLimitedEvent.Enum;
using static Core.Api.Injection.NullObject;

/// <summary>Events that run for a limited time.</summary>
public interface ITimeLimitedEventService
{
    void IsAnyTLE(Action<bool>? result);
    Task<bool> IsAnyTLE(CancellationToken cancellation, uint timeout);
    void GetTLE<T>(string key, Action<TLERemoteData<T>?>? result);
    Task<TLERemoteData<T>?> GetTLE<T>(string key, CancellationToken cancellation, uint timeout);
    void GetAllTLE(Action<TLEFullRemoteData?>? result);
    Task<TLEFullRemoteData?> GetAllTLE(CancellationToken cancellation, uint timeout);
    /// <summary>
    /// Takes null, so the Time of a TLERemoteData, which may be null, can be passed straight on.
    /// </summary>
    TLEState GetTLEState(TLETimeData? time);

    /// <summary>Whole seconds; 0 when it has come.</summary>
    ulong GetTimeToStart(TLETimeData? time);
    ulong GetTimeToEnd(TLETimeData? time);
    ulong GetTimeToPostEnd(TLETimeData? time);

    /// <summary>Tells all events now and then every few minutes.</summary>
    void EnableTLEChecker(Action<TLEFullRemoteData?>? result);
    void DisableTLEChecker();
}

public sealed class NullTimeLimitedEventService : ITimeLimitedEventService
{
    public void IsAnyTLE(Action<bool>? result)
    {
        Warn(this);
        result?.Invoke(false);
    }

    /// <summary>
    /// Looks at neither the token nor the timeout.
    /// </summary>
    public Task<bool> IsAnyTLE(CancellationToken cancellation, uint timeout) => WarnLater<bool>(this, false);

    public void GetTLE<T>(string key, Action<TLERemoteData<T>?>? result)
    {
        Warn(this);
        // The default of a class is null, so the callback must check before it reads Data or Time.
        result?.Invoke(default);
    }

    public Task<TLERemoteData<T>?> GetTLE<T>(string key, CancellationToken cancellation, uint timeout) =>
        WarnLater<TLERemoteData<T>?>(this, default);

    public void GetAllTLE(Action<TLEFullRemoteData?>? result)
    {
        Warn(this);
        result?.Invoke(default);
    }

    public Task<TLEFullRemoteData?> GetAllTLE(CancellationToken cancellation, uint timeout) => WarnLater<TLEFullRemoteData?>(this, default);

    /// <summary>
    /// The default is None, so an event counts neither as coming nor as running.
    /// </summary>
    public TLEState GetTLEState(TLETimeData? time) => Warn<TLEState>(this, default);

    /// <summary>
    /// In the contract 0 means that the moment has come. Here it is a fixed answer, and GetTLEState
    /// with its None tells the two apart.
    /// </summary>
    public ulong GetTimeToStart(TLETimeData? time) => Warn(this, 0UL);

    public ulong GetTimeToEnd(TLETimeData? time) => Warn(this, 0UL);

    public ulong GetTimeToPostEnd(TLETimeData? time) => Warn(this, 0UL);

    public void EnableTLEChecker(Action<TLEFullRemoteData?>? result)
    {
        Warn(this);
        // Tells once, with null, and starts no repetition, so DisableTLEChecker has nothing to
        // stop.
        result?.Invoke(default);
    }

    public void DisableTLEChecker() => Warn(this);
}
