namespace Core.Api.OfflineReward.Base;

/// <summary>The shortest absence that earns a reward, and the longest that counts. Seconds.</summary>
public sealed class OfflineRewardData
{
    [Authored]
    public int MinTime = 300;

    [Authored]
    public int MaxTime = 7200;
}
