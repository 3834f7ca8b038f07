namespace Core.Api.Corvane;

using Core.Api.Corvane.BaseData;
using Newtonsoft.Json;

/// <summary>What every configuration record of the backend begins with.</summary>
public class BaseCorvaneConfig
{
    [JsonProperty("id")]
    public string? Id;

    [JsonProperty("time")]
    public TimeData? TimeData;

    public BaseCorvaneConfig() { }

    public BaseCorvaneConfig(string id, TimeData? timeData) => (Id, TimeData) = (id, timeData);

    public virtual bool IsConfigAvailable() => !IsFieldsEmpty();

    public virtual bool IsFieldsEmpty() => string.IsNullOrEmpty(Id);
}
