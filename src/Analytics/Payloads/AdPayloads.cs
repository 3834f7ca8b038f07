/*
 * Data for the events about advertisements; NamedPayload takes the event name from the class, so
 * AdWatchedPayload goes out as AdWatched.
 */
namespace Framework.DataPlatform.EventPayloads.Ads;

public sealed record AdCrashPayload(
    string? AdUnitIdentifier,
    string? NetworkName,
    string? Placement,
    string? CreativeIdentifier,
    double Revenue
) : NamedPayload;

public sealed record AdSkippedPayload(string? ReasonForAd, string? ReasonForSkip) : NamedPayload;

public sealed record AdWatchedPayload(
    bool Success,
    string? ReasonForAd,
    MediatorInformation? MediatorInformation,
    Dictionary<string, object>? Context
) : NamedPayload;

/// <summary>
/// Not an event of its own: it has no event name and travels inside AdWatchedPayload.
/// </summary>
public sealed record MediatorInformation(string? AdUnitIdentifier, string? NetworkName, string? CreativeIdentifier, double Revenue);
