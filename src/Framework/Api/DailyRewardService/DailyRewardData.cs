namespace Core.Api.DailyRewardService.Data;

using Newtonsoft.Json;

/// <summary>A calendar of rewards.</summary>
public sealed class DailyRewardData
{
    [JsonProperty("type")]
    public string? DailyRewardType;

    [JsonProperty("disabled")]
    public bool Disabled;

    [JsonProperty("rewards")]
    public List<MilestoneRewardData> MilestoneRewards = [];
}

/// <summary>The reward of one day.</summary>
public sealed class MilestoneRewardData
{
    [JsonProperty("id")]
    public string Id = "";

    [JsonProperty("type")]
    public string? Type;

    [JsonProperty("amount")]
    public int Amount;

    [JsonProperty("canMultiply")]
    public bool CanMultiply;

    [JsonProperty("adMultiplier")]
    public int AdMultiplier;
}
