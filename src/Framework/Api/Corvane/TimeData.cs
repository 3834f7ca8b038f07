namespace Core.Api.Corvane.BaseData;

using Newtonsoft.Json;

/// <summary>The moments of a limited time, as the backend writes them.</summary>
public sealed class TimeData
{
    [JsonProperty("start")]
    public string? StartString;

    [JsonProperty("end")]
    public string? EndString;

    [JsonProperty("pre")]
    public string? PreString;

    [JsonProperty("post")]
    public string? PostString;
}
