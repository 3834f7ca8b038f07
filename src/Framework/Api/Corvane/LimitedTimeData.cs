namespace Core.Api;

/// <summary>When it begins and ends. All moments are UTC; one that cannot be read lies at the beginning of time.</summary>
public abstract class LimitedTimeData(string? startTimeString, string? endTimeString, string? preTimeString, string? postTimeString)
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
