namespace Quillmoor.Scripts;

/// <summary>What a video brings, as reports name it.</summary>
public enum eAdsReward
{
    cash_booster = 0,
    speed_up = 1,
    cash_multiplier = 2,
    builder = 3,
    suitcase = 4,
}
