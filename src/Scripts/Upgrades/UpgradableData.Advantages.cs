/*
 * Keeps the formulas by which each advantage grows, one list for rank steps and one for level
 * steps, and turns them into numbers. The GetUpgradeAdvantage methods read the rank formula
 * directly and apply debuffs, while the recalculating methods rebuild a value step by step from
 * the first rank, without debuffs. SetData empties these lists, so advantages and debuffs have to
 * be added after it. Active debuff objects sit in _debuffs, whereas the save record keeps only a
 * level per debuff type; neither is filled from the other here.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

// What the steps bring, and the debuffs that take some of it away.
public partial class UpgradableData
{
    /// <summary>
    /// Both lists go through Add, so an advantage occurs at most once in each, though it may stand
    /// in both.
    /// </summary>
    private readonly List<UpgradeAdvantage> _upgradeAdvantages = [],
        _levelUpgradeAdvantages = [];
    private readonly List<IDebuff> _debuffs = [];

    public GameEvent<UpgradableData> OnDebuffsUpdated { get; } = new();

    /// <summary>Of two formulas for one advantage the first stays.</summary>
    public void AddAdvantage(eFacilityAdvantage advantage, Formula formula) => Add(_upgradeAdvantages, new(advantage, formula));

    public void AddLevelAdvantage(eFacilityAdvantage advantage, Formula formula) => Add(_levelUpgradeAdvantages, new(advantage, formula));

    private static void Add(List<UpgradeAdvantage> list, UpgradeAdvantage entry)
    {
        // Without this test a second entry would only lie unused, as Find stops at the first
        // match.
        if (Find(list, entry.Advantage) == null)
            list.Add(entry);
    }

    private static Formula? Find(List<UpgradeAdvantage> list, eFacilityAdvantage advantage)
    {
        foreach (var entry in list)
            if (entry.Advantage == advantage)
                return entry.Value;
        return null;
    }

    /// <summary>
    /// A new list in the order of adding; advantages that grow only by levels are not in it.
    /// </summary>
    public List<eFacilityAdvantage> GetAdvantagesList() => _upgradeAdvantages.ConvertAll(entry => entry.Advantage);

    public Formula? GetAdvantageFormulaByUpgradeStatus(eUpgradeStatus status, eFacilityAdvantage advantage) =>
        Find(status == eUpgradeStatus.Rank ? _upgradeAdvantages : _levelUpgradeAdvantages, advantage);

    /// <summary>
    /// Looks at the rank formula alone: a missing one counts as zero, and a level formula changes
    /// nothing.
    /// </summary>
    public bool UpgradeAdvantageHasZeroValues(eFacilityAdvantage advantage) =>
        Find(_upgradeAdvantages, advantage) is null or { a: 0, b: 0 };

    // ---- values that follow from the rank alone

    public float GetUpgradeAdvantageForLevel(eFacilityAdvantage advantage, int currentLevel) =>
        (advantage == eFacilityAdvantage.GenerationRate && currentLevel < 1) || Find(_upgradeAdvantages, advantage) is not { } formula
            ? 0
            : TryApplyDebuff(ValueAt(formula, currentLevel), advantage);

    /// <param name="nextLevel">Ranks ahead of the present one.</param>
    public float GetUpgradeAdvantage(eFacilityAdvantage advantage, int nextLevel = 0) =>
        GetUpgradeAdvantageForLevel(advantage, CurrentRank + nextLevel);

    /// <summary>
    /// Debuffs count here too, so the value at the top rank shifts as they come and go.
    /// </summary>
    public float GetUpgradeAdvantageForMaxLevel(eFacilityAdvantage advantage) => GetUpgradeAdvantageForLevel(advantage, _ranksLimit);

    // ---- values that grow step by step

    public float GetNextUpgradeAdvantageForCurrentValue(eFacilityAdvantage advantage, float currentValue, bool useDebuff = false)
    {
        // The status picks the formula, so call this before the status moves on, as
        // OnUpgradePropertiesCalculations allows. Without a formula the result is 0, not
        // currentValue.
        float next = GetAdvantageFormulaByUpgradeStatus(UpgradeStatus, advantage)?.GetValueByCurrent(currentValue, CurrentRank) ?? 0;
        // Keep a debuffed result out of the next currentValue, or the debuff would be applied
        // again on top of itself.
        return useDebuff ? TryApplyDebuff(next, advantage) : next;
    }

    /// <summary>
    /// For the highest rank the level progress drops out, because GetLevelsForRank gives 0 there.
    /// </summary>
    public double CalculateStartPropertyByFormulas(
        Formula? rankFormula,
        Formula? levelFormula,
        eRoundType roundType,
        bool forMaxRank = false
    ) => FullRecalculatePropery(forMaxRank ? _ranksLimit : CurrentRank, CurrentLevelProgress, rankFormula, levelFormula, roundType);

    public double FullRecalculateAdvantage(eFacilityAdvantage advantage, int rank, int level, eRoundType roundType) =>
        FullRecalculatePropery(rank, level, Find(_upgradeAdvantages, advantage), Find(_levelUpgradeAdvantages, advantage), roundType);

    /// <summary>Walks all steps from the first rank to that rank and level.</summary>
    public double FullRecalculatePropery(
        int currentRank,
        int targetLevel,
        Formula? rankFormula,
        Formula? levelFormula,
        eRoundType roundType
    )
    {
        // A level formula alone yields nothing: the starting value comes from the rank formula.
        if (rankFormula == null)
            return 0;
        double value = rankFormula.a;
        // With levels per rank of 5 and 8, a higher limit, rank 3 and level 2, this makes 3 rank
        // steps and 5 + 8 + 2 level steps. At rank 0 the starting value comes back unrounded.
        for (int rank = 1; rank <= currentRank; rank++)
        {
            // Each step starts from the rounded result of the one before, so rounding only at the
            // end could give another number.
            value = Round(rankFormula.GetValueByCurrentDouble(value, rank, rank == 1), roundType);
            // The highest rank has no levels, though its record still counts those of the one before.
            int levels = rank < currentRank || rank == _ranksLimit ? GetLevelsForRank(rank) : targetLevel;
            for (int level = 0; level < levels && levelFormula != null; level++)
                value = Round(levelFormula.GetValueByCurrentDouble(value, rank), roundType);
        }
        return value;
    }

    public static double Round(double value, eRoundType roundType) =>
        roundType switch
        {
            eRoundType.ROUND => value.Round(),
            eRoundType.ROUND_UP => value.RoundUp(),
            eRoundType.ROUND_DOWN => value.RoundDown(),
            eRoundType.ROUND_TO_NEAREST_TEN => value.RoundToNearestTenDouble(),
            _ => value,
        };

    // ---- debuffs

    public Dictionary<eDebuffType, int> ActiveDebuffs => SaveData.ActiveDebuffs ?? [];

    public bool HasAnyDebuff => SaveData.ActiveDebuffs?.Values.Any(level => level > 0) ?? false;

    /// <summary>
    /// Each moderator works on the result of the one before, in the order the debuffs were added.
    /// </summary>
    public float TryApplyDebuff(float value, eFacilityAdvantage advantage)
    {
        foreach (var debuff in _debuffs)
        foreach (var moderator in debuff.AdvantageModerators)
            value = moderator.AdjustValue(value, advantage);
        return value;
    }

    public bool TryGetDebuff(eDebuffType type, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out IDebuff? debuff) =>
        (debuff = _debuffs.Find(active => active.Type == type)) != null;

    /// <summary>One of each kind: a second is ignored.</summary>
    public void AddDebuff(IDebuff debuff)
    {
        if (TryGetDebuff(debuff.Type, out _))
            return;
        _debuffs.Add(debuff);
        OnDebuffsUpdated.Raise(this);
    }

    public void RemoveDebuff(IDebuff debuff)
    {
        // Removes by equality of the object, not by type; TryGetDebuff hands out the stored one.
        _debuffs.Remove(debuff);
        OnDebuffsUpdated.Raise(this);
    }

    public void UpdateDebuffSave(eDebuffType type, int level)
    {
        // The map is created on first use, since a record may come without one.
        var levels = SaveData.ActiveDebuffs ??= [];
        if (level <= 0)
        {
            levels.Remove(type);
            return;
        }
        levels[type] = level;
        OnDebuffsUpdated.Raise(this);
    }
}
