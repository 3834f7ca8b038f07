/*
 * Keeps the tables of levels and stars for the fleet and works out what an airplane's level and
 * experience are worth. InitConfig has to bring the tables before InitSaves, which hands the saved
 * entries to the levels found in them. From then on levels change through SetNextLevel, while
 * stars are counted anew from the total experience given to UpdateExperience. Both refresh the
 * airplane's cached ticket multiplier before they raise events, so listeners read the new price.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>What the upgrades of one airplane's facilities add up to. Not saved: it follows from them.</summary>
public sealed class AirplaneStarsData
{
    /// <summary>-1 until they were counted.</summary>
    public int CurrentStars = -1;
    public int CurrentExp;

    /// <summary>From this star to the next, 0 to 1.</summary>
    public float CurrentExpProgress;
    public float CurrentTickerMultiplier;
}

/// <summary>Each airplane's level, bought with cards and tokens, and its stars, earned by upgrading its cabin.</summary>
public sealed class AirplaneStarsModel : ASavable<AirplanesStarsSaveData>, IModel
{
    public const int MaxAirplaneLevel = 10;
    public const int MaxAirplaneStars = 5;

    /// <summary>
    /// Holds an entry for each defined type from the start, so look-ups need no check. Two enum
    /// names with the same number would make ToDictionary throw.
    /// </summary>
    private readonly Dictionary<eAirplaneType, AirplaneStarsData> _stars = Enum.GetValues<eAirplaneType>()
        .ToDictionary(type => type, _ => new AirplaneStarsData());

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    public GameEvent<eAirplaneType> OnReceivedNewLevel { get; } = new();
    public GameEvent<eAirplaneType> OnStarRecieved { get; } = new();
    public GameEvent<eAirplaneType> OnStarProgressUpdate { get; } = new();

    public override string SaveKey => AirplanesStarsSaveData.SaveKeyConst;
    public AirplanesLevelConfig AirplanesLevelConfig { get; } = new();

    /// <summary>Levels and stars come in two tables. The first to bring a type keeps it.</summary>
    public void InitConfig(IConfig config)
    {
        if (config is not AirplanesLevelConfig table)
            return;
        foreach (var (type, levels) in table.AirplanesLevels)
            AirplanesLevelConfig.AirplanesLevels.TryAdd(type, levels);
        foreach (var (type, stars) in table.AirplanesStars)
            AirplanesLevelConfig.AirplanesStars.TryAdd(type, stars);
    }

    /// <summary>
    /// Saved entries are matched to airplanes by their position in the table, not by type, so the
    /// order of its rows matters to existing saves. CheckIsFirstSave goes before the entry at that
    /// index is read.
    /// </summary>
    public void InitSaves()
    {
        InitializeSaves();
        foreach (var (index, levels) in AirplanesLevelConfig.AirplanesLevels.Values.Index())
        {
            SaveModel.CheckIsFirstSave(index);
            levels.LoadSaves(SaveModel.airplanesStarsDataList[index]);
        }
    }

    // ---- levels

    /// <summary>Of the shown airplane.</summary>
    public int GetAirplaneLevel() => GetAirplaneLevel(FleetModel.SelectedAirplaneType);

    public int GetAirplaneLevel(eAirplaneType type) => Levels(type).Level;

    public bool IsMaxLevel(eAirplaneType type) => GetAirplaneLevel(type) >= MaxAirplaneLevel;

    /// <summary>Owned or not, at that level or above.</summary>
    public List<eAirplaneType> GetAirplanesWithLevel(int level) =>
        [.. FleetModel.Airplanes.Where(airplane => airplane.Level >= level).Select(airplane => airplane.AirplaneType)];

    /// <returns>The new level. Whoever calls has taken cards and tokens.</returns>
    public int SetNextLevel(eAirplaneType type, int increment = 1)
    {
        SoundServicesModel.PlaySound(Sounds.LevelUp);
        int level = GetAirplaneLevel(type) + increment;
        Levels(type).SetLevelValue(level);
        FleetModel[type].UpdateCurrentTicketMultiplier();
        OnReceivedNewLevel.Raise(type);
        AnalyticsModel.RankUp(type, level);
        SaveData();
        return level;
    }

    public float GetAirplaneWageMultiplier(eAirplaneType type, int levelOffset = 0) => Levels(type).GetWagesMultiplier(levelOffset);

    public float GetAirplaneTicketMultiplier(eAirplaneType type) => Levels(type).GetTicketsMultiplier(0);

    /// <summary>
    /// The table wants a distance from the present level: asked for level 6 while the airplane is
    /// at 4, it gets 2.
    /// </summary>
    public float GetAirplaneTicketMultiplierForLevel(eAirplaneType type, int level) =>
        Levels(type).GetTicketsMultiplier(level - GetAirplaneLevel(type));

    public float GetAirplaneBreakdownPercent(eAirplaneType type) => Levels(type).GetBreakdownPercent();

    private AirplaneLevelsInfo Levels(eAirplaneType type) => AirplanesLevelConfig.AirplanesLevels[type];

    // ---- what levels cost

    public eRarityType GetPlaneRarity(eAirplaneType type) => ConfigsHolderModel.GetAirplaneConfig(type)!.AirplaneRarity;

    /// <summary>
    /// Priced by the level to be reached: at level 3 it asks for the tokens of level 4.
    /// </summary>
    public int GetTokensValueForAirplaneUpgrade(eAirplaneType type) =>
        Of(type, Rarity(type)?.GetRequiredTokens(GetAirplaneLevel(type) + 1));

    public int GetCardsValueForAirplaneUpgrade(eAirplaneType type) => Of(type, Rarity(type)?.GetRequiredCards(GetAirplaneLevel(type) + 1));

    public int GetCardsValueForAllNextUpgrades(eAirplaneType type) =>
        Of(type, Rarity(type)?.GetRequiredCardsSumm(GetAirplaneLevel(type) + 1));

    /// <summary>
    /// Unlike the costs above, this goes by the present level, not the next.
    /// </summary>
    public float GetAirplaneFlightSkipMultiplier(eAirplaneType type) =>
        Of(type, Rarity(type)?.GetFlightSkipMultiplier(GetAirplaneLevel(type)));

    private AirplaneRarity? Rarity(eAirplaneType type) =>
        ConfigsHolderModel.GetAirplanesRarityConfig()?.GetRarityByType(GetPlaneRarity(type));

    /// <summary>
    /// Picks the value for the airplane's class. Where the rarity or its values are missing it
    /// gives 0, so callers get a number in any case.
    /// </summary>
    private static T Of<T>(eAirplaneType type, RarityClassData<T>? values)
        where T : struct => values?.GetByClass(type.GetPlaneClass()) ?? default;

    // ---- stars

    public int GetAirplaneStars(eAirplaneType type) => _stars[type].CurrentStars;

    public float GetAirplaneStarsProgress(eAirplaneType type) => _stars[type].CurrentExpProgress;

    public float GetAirplaneStarsTicketBonus(eAirplaneType type) => _stars[type].CurrentTickerMultiplier;

    /// <summary>
    /// A star count without a row gives 1, which leaves the product of the ticket price unchanged.
    /// </summary>
    public float GetAirplaneStarsTicketBonus(eAirplaneType type, int stars)
    {
        foreach (var step in AirplanesLevelConfig.AirplanesStars[type])
            if (step.Star == stars)
                return step.TicketMiltiplier;
        return 1;
    }

    /// <summary>The first count after the start is no news, and tells nobody.</summary>
    public void UpdateExperience(eAirplaneType type, int newValue)
    {
        // The old count is kept for the comparisons below, as the next line replaces the entry
        // instead of changing it.
        var before = _stars[type];
        var now = _stars[type] = Count(AirplanesLevelConfig.AirplanesStars[type], newValue);
        // Stands before the early return so that the first count sets the price too. The fleet may
        // have no airplane of this type, hence the null check.
        FleetModel.GetAirplane(type)?.UpdateCurrentTicketMultiplier();
        if (before.CurrentStars < 0)
            return;
        if (now.CurrentStars > before.CurrentStars)
        {
            OnStarRecieved.Raise(type);
            AnalyticsModel.StarUp(type, now.CurrentStars);
            SaveData();
        }
        // Independent of the star above. With steps at 100 and 300, going from 90 to 110 earns a
        // star but drops progress from 0.9 to 0.05, so only the star is told; going from 50 to 250
        // raises it from 0.5 to 0.75, and both are.
        if (now.CurrentExpProgress > before.CurrentExpProgress)
            OnStarProgressUpdate.Raise(type);
    }

    /// <summary>
    /// Needs the steps in rising order of RequiredXP, since TakeWhile stops at the first one out of
    /// reach. With steps at 100 and 300, an experience of 150 gives (150 - 100) / (300 - 100) =
    /// 0.25. Past the last step there is no next one and progress is 0.
    /// </summary>
    private static AirplaneStarsData Count(List<AirplaneStarsInfo> steps, int experience)
    {
        var reached = steps.TakeWhile(step => step.RequiredXP <= experience).LastOrDefault();
        var next = steps.Find(step => step.RequiredXP > experience);
        // Before the first step progress is measured from 0. Being a float, it also keeps the
        // division below from dropping the fraction.
        float from = reached?.RequiredXP ?? 0;
        return new()
        {
            CurrentExp = experience,
            CurrentStars = reached?.Star ?? 0,
            CurrentTickerMultiplier = reached?.TicketMiltiplier ?? 0,
            CurrentExpProgress = next == null ? 0 : (experience - from) / (next.RequiredXP - from),
        };
    }
}
