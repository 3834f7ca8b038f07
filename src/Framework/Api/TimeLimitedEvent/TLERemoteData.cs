/*
 * Carries event configurations to the game, singly with typed content or bundled in
 * TLEFullRemoteData. TLETimeData adds nothing to LimitedTimeData but a type of its own for events.
 */
namespace Core.Api.TimeLimitedEvent.Data;

using Core.Api.RemoteConfig;

/// <summary>The configuration of one event, with what the game itself reads from it.</summary>
public sealed class TLERemoteData<T>(string configKey, RemoteConfigGetStatus configStatus, T? data, TLETimeData? time)
{
    public string ConfigKey { get; set; } = configKey;
    public RemoteConfigGetStatus ConfigStatus { get; set; } = configStatus;
    public T? Data { get; set; } = data;
    public TLETimeData? Time { get; set; } = time;
}

public sealed class TLEFullRemoteData(TLERemoteData<object>[] data)
{
    /// <summary>
    /// Events with different content share this array, so Data is an object and must be cast by the
    /// reader.
    /// </summary>
    public TLERemoteData<object>[] Data { get; set; } = data;
}

public sealed class TLETimeData(string? startTimeString, string? endTimeString, string? preTimeString, string? postTimeString)
    : LimitedTimeData(startTimeString, endTimeString, preTimeString, postTimeString);
