/*
 * Holds the tables that levels are worked out from: the experience settings with their formulas,
 * the reward of each level, and the levels at which the headquarters changes. The first two start
 * with defaults and are filled by SetRemoteConfig, which keeps what it had when the data does not
 * fit. HeadquartersConfig answers from an authored list instead.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>How much experience the account's levels take.</summary>
public sealed class GlobalExperienceConfig : IConfig
{
    public int MaxLevel { get; private set; }
    public float PlanesMultiplier { get; private set; }
    public float UpgradesExperience { get; private set; }
    public float PlaneStarExperience { get; private set; }
    public bool UseSimpleTrophyRoad { get; private set; }
    public Formula ExperienceFormula { get; private set; } = new();
    public Formula SoftCurrencyRewardFormula { get; private set; } = new();

    /// <summary>
    /// The cast cuts off the fraction, so 149.9 becomes 149.
    /// </summary>
    public long GetLevelExperience(int level) => (long)ExperienceFormula.GetValueDouble(level, 0);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Only the first row is read. A missing or empty array fails the pattern and leaves the
        // earlier values in place.
        if (data is not RemoteGlobalExperienceData { Data: [var item, ..] })
            return;
        MaxLevel = item.MaxLevel;
        PlanesMultiplier = item.PlanesMultiplier;
        UpgradesExperience = item.UpgradesExperience;
        PlaneStarExperience = item.PlaneStarExperience;
        UseSimpleTrophyRoad = item.UseSimpleTrophyRoad;
        ExperienceFormula = item.ExperienceFormula.ParseRuntimeFormula();
        SoftCurrencyRewardFormula = item.SoftCurrencyRewardFormula.ParseRuntimeFormula();
    }
}

/// <summary>The reward of each level, from level 0 on.</summary>
public sealed class AccountLevelInfo : IConfig
{
    public TrophyRoadInfo[] TrophyRoadInfo { get; private set; } = [];

    /// <summary>
    /// One more than the highest level that GetTrophy accepts: 30 rows cover levels 0 to 29.
    /// </summary>
    public int LevelsLimit => TrophyRoadInfo.Length;

    /// <param name="level">Below <see cref="LevelsLimit"/>.</param>
    public TrophyRoad[] GetTrophy(int level) => TrophyRoadInfo[level].Trophies;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // The index in the array is the level, so no row may be dropped or moved. A row without SC
        // keeps its place with a reward of 0.
        if (data is RemoteAccountLevels { Data: { } levels })
            TrophyRoadInfo = [.. levels.Select(level => new TrophyRoadInfo([new(CurrencyType.Soft, level.SC ?? 0)]))];
    }
}

public sealed record TrophyRoadInfo(TrophyRoad[] Trophies);

public sealed record TrophyRoad(CurrencyType CurrencyType, long RewardValue);

/// <summary>The levels at which the headquarters gets a new look.</summary>
public sealed class HeadquartersConfig : Asset
{
    /// <summary>Ascending.</summary>
    [Authored]
    private List<int> _headquartersEvolvemap = [];

    /// <summary>The level itself when no look is left.</summary>
    public int GetNextEvolveLevel(int currentLevel) => _headquartersEvolvemap.FirstOrDefault(level => level > currentLevel, currentLevel);

    /// <summary>
    /// TakeWhile stops at the first level that is too high, so the list has to ascend. With 5, 10
    /// and 20, level 12 gives stage 2.
    /// </summary>
    public int GetCurrentEvolveStage(int currentLevel) => _headquartersEvolvemap.TakeWhile(level => level <= currentLevel).Count();
}
