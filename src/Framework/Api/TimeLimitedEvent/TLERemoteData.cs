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
    public TLERemoteData<object>[] Data { get; set; } = data;
}

/// <summary>When it begins and ends. All moments are UTC; one that cannot be read lies at the beginning of time.</summary>
public sealed class TLETimeData(string? startTimeString, string? endTimeString, string? preTimeString, string? postTimeString)
{
    public string? StartTimeString { get; set; } = startTimeString;
    public string? EndTimeString { get; set; } = endTimeString;
    public string? PreTimeString { get; set; } = preTimeString;
    public string? PostTimeString { get; set; } = postTimeString;

    public DateTime StartTime => Moments.Read(StartTimeString);
    public DateTime EndTime => Moments.Read(EndTimeString);
    public DateTime PreTime => Moments.Read(PreTimeString);
    public DateTime PostTime => Moments.Read(PostTimeString);
}
