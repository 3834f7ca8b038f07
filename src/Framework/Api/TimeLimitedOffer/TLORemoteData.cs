/*
 * Carries offer configurations from their fetch to their readers; key, status, parsed data and
 * times travel together, and data and times may each be null, so a reader checks them first.
 */
namespace Core.Api.TimeLimitedOffer.Data;

using Core.Api.RemoteConfig;

/// <summary>The configuration of one offer, with what the game itself reads from it.</summary>
public sealed class TLORemoteData<T>(string configKey, RemoteConfigGetStatus configStatus, T? data, TLOTimeData? time)
{
    public string ConfigKey { get; set; } = configKey;
    public RemoteConfigGetStatus ConfigStatus { get; set; } = configStatus;
    public T? Data { get; set; } = data;
    public TLOTimeData? Time { get; set; } = time;
}

/// <summary>
/// Offers of different data types share this one array, hence object: a reader has to cast Data.
/// </summary>
public sealed class TLOFullRemoteData(TLORemoteData<object>[] data)
{
    public TLORemoteData<object>[] Data { get; set; } = data;
}

public sealed class TLOTimeData(string? startTimeString, string? endTimeString, string? preTimeString, string? postTimeString)
    : LimitedTimeData(startTimeString, endTimeString, preTimeString, postTimeString);
