namespace Quillmoor.Scripts;

/// <summary>What the player has reached and taken in one season.</summary>
public sealed class BattlePassSavesData
{
    public const string SaveKeyConst = "BattlePassSavesData";

    /// <summary>When the season was announced: that tells it from all others.</summary>
    public DateTime SeasonStartDate;
    public int CurrentSeasonPoints;
    public bool ShopPremiumViewed;
    public bool PremiumUnlocked;

    /// <summary>What was left when the season had gone has been given.</summary>
    public bool OldRewardsCollected;

    /// <summary>The steps that need no points have been reported.</summary>
    public bool StartRewardsChecked;

    /// <summary>By step, the tracks whose reward is taken.</summary>
    public Dictionary<int, BattlePassType> RewardsStatus = [];

    public void Reset()
    {
        CurrentSeasonPoints = 0;
        ShopPremiumViewed = PremiumUnlocked = OldRewardsCollected = StartRewardsChecked = false;
        RewardsStatus.Clear();
    }
}

/// <summary>The reward of one step on one track.</summary>
public sealed record StepRewardInfo(BattlePassType Type, int Step, StepReward Reward);
