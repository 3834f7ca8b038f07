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

public sealed class TLOFullRemoteData(TLORemoteData<object>[] data)
{
    public TLORemoteData<object>[] Data { get; set; } = data;
}

/// <summary>When it begins and ends. All moments are UTC; one that cannot be read lies at the beginning of time.</summary>
public sealed class TLOTimeData(string? startTimeString, string? endTimeString, string? preTimeString, string? postTimeString)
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
