/*
 * Defines the reward for time away: limits are kept apart for quitting and hiding, the absence is
 * read in seconds or as text, and the reward is collected and reset. In the null version no time
 * passes and no event is raised.
 */
namespace Core.Api.OfflineReward;

using Core.Api.OfflineReward.Base;
using static Core.Api.Injection.NullObject;

/// <summary>How the player went away.</summary>
public enum OfflineType
{
    Quit,
    Hide,
}

/// <summary>A reward for the time away.</summary>
public interface IOfflineRewardService
{
    event Action OnBackFromOfflineEvent;
    event Action OnRewardCollectedEvent;
    void SetTimeData(OfflineRewardData timeData, OfflineType timeType);
    OfflineRewardData QuitTimeData { get; }
    OfflineRewardData HideTimeData { get; }
    int GetOfflineTimeInSeconds();
    string GetOfflineTimeConverted();
    bool IsRewardCollected { get; }
    void CollectReward();
    void ResetReward();
}

public sealed class NullOfflineRewardService : IOfflineRewardService
{
    public event Action OnBackFromOfflineEvent
    {
        add { }
        remove { }
    }

    public event Action OnRewardCollectedEvent
    {
        add { }
        remove { }
    }

    public void SetTimeData(OfflineRewardData timeData, OfflineType timeType) => Warn(this);

    /// <summary>
    /// Made once, with the defaults of OfflineRewardData: 300 seconds at least, 7200 at most.
    /// SetTimeData leaves it as it is.
    /// </summary>
    public OfflineRewardData QuitTimeData { get; } = new();

    public OfflineRewardData HideTimeData { get; } = new();

    public int GetOfflineTimeInSeconds() => Warn(this, 0);

    public string GetOfflineTimeConverted() => Warn(this, "");

    /// <summary>
    /// Stays false even after CollectReward, so do not wait for it to turn true.
    /// </summary>
    public bool IsRewardCollected => false;

    public void CollectReward() => Warn(this);

    public void ResetReward() => Warn(this);
}
