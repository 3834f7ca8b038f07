/*
 * Contract for finding timed offers and following their phases. A caller first fetches one offer
 * or all of them, by callback or by task, and then passes the offer's TLOTimeData to the methods
 * for state and remaining seconds. EnableTLOChecker keeps reporting until DisableTLOChecker is
 * called. The null version has no offers, and its callbacks run inside the call, so a caller must
 * be ready for the answer before it asks.
 */
namespace Core.Api.TimeLimitedOffer;

using Core.Api.TimeLimitedOffer.Data;
using Core.Api.TimeLimitedOffer.Enum;
using static Core.Api.Injection.NullObject;

/// <summary>Offers that run for a limited time.</summary>
public interface ITimeLimitedOfferService
{
    void IsAnyTLO(Action<bool>? result);
    Task<bool> IsAnyTLO(CancellationToken cancellation, uint timeout);
    void GetTLO<T>(string key, Action<TLORemoteData<T>?>? result);
    /// <summary>
    /// The answer may be null, and so must be checked before its content is read.
    /// </summary>
    Task<TLORemoteData<T>?> GetTLO<T>(string key, CancellationToken cancellation, uint timeout);
    void GetAllTLO(Action<TLOFullRemoteData?>? result);
    Task<TLOFullRemoteData?> GetAllTLO(CancellationToken cancellation, uint timeout);
    TLOState GetTLOState(TLOTimeData? time);

    /// <summary>Whole seconds; 0 when it has come.</summary>
    ulong GetTimeToStart(TLOTimeData? time);
    ulong GetTimeToEnd(TLOTimeData? time);
    ulong GetTimeToPostEnd(TLOTimeData? time);

    /// <summary>Tells all offers now and then every few minutes.</summary>
    void EnableTLOChecker(Action<TLOFullRemoteData?>? result);
    void DisableTLOChecker();
}

public sealed class NullTimeLimitedOfferService : ITimeLimitedOfferService
{
    public void IsAnyTLO(Action<bool>? result)
    {
        Warn(this);
        result?.Invoke(false);
    }

    /// <summary>
    /// The answer is false whatever the token and the timeout say, as neither is used.
    /// </summary>
    public Task<bool> IsAnyTLO(CancellationToken cancellation, uint timeout) => WarnLater<bool>(this, false);

    public void GetTLO<T>(string key, Action<TLORemoteData<T>?>? result)
    {
        Warn(this);
        // Null stands for no offer under this key; the key itself is not looked at.
        result?.Invoke(default);
    }

    public Task<TLORemoteData<T>?> GetTLO<T>(string key, CancellationToken cancellation, uint timeout) =>
        WarnLater<TLORemoteData<T>?>(this, default);

    public void GetAllTLO(Action<TLOFullRemoteData?>? result)
    {
        Warn(this);
        result?.Invoke(default);
    }

    public Task<TLOFullRemoteData?> GetAllTLO(CancellationToken cancellation, uint timeout) => WarnLater<TLOFullRemoteData?>(this, default);

    /// <summary>
    /// The time is not looked at, so the same default state comes back for each offer.
    /// </summary>
    public TLOState GetTLOState(TLOTimeData? time) => Warn<TLOState>(this, default);

    /// <summary>
    /// A fixed 0, which the contract reads as a moment that has come; it says nothing about the
    /// offer passed in.
    /// </summary>
    public ulong GetTimeToStart(TLOTimeData? time) => Warn(this, 0UL);

    public ulong GetTimeToEnd(TLOTimeData? time) => Warn(this, 0UL);

    public ulong GetTimeToPostEnd(TLOTimeData? time) => Warn(this, 0UL);

    public void EnableTLOChecker(Action<TLOFullRemoteData?>? result)
    {
        Warn(this);
        // The only report: null, once. No timer is started.
        result?.Invoke(default);
    }

    public void DisableTLOChecker() => Warn(this);
}
