/*
 * Keeps the balance values and progress of one store and works out its capacity, prices and rank
 * times. Capacity comes first: the dollar price is a ratio times the capacity, and the rank time
 * is a formula fed with the rank price. So the settings and the save record must be in place
 * before the capacity is calculated, and the capacity before the time. WarehouseModel drives that
 * order and repeats the time step whenever a store has grown.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

public sealed class WarehouseItemSaveData(eWarehouseResourceType resourceType) : UpgradableSaveData
{
    /// <summary>
    /// The key by which WarehouseModel finds a store's record again after loading.
    /// </summary>
    public eWarehouseResourceType ResourceType = resourceType;
}

public sealed class WarehouseSaveData
{
    public const string SaveKeyConst = "WarehouseSaveData";

    public List<WarehouseItemSaveData> itemsSaves = [];
    /// <summary>
    /// Goes up by one for each finished rank, whichever store it belongs to.
    /// </summary>
    public int warehouseLevel = 1;
}

/// <summary>The store of one resource. Its levels and ranks make more room, and cost by the room that it has.</summary>
public sealed class WarehouseItemUpgradable : UpgradableData, IBuilderUser
{
    [Authored]
    private eWarehouseResourceType _resourceType;

    [Authored]
    private Sprite? _resourceIcon;

    [Authored]
    private Sprite? _resourceIconNoShadow;

    private Formula _timeToUnlockRatio = new(),
        _capacityRatioPerRank = new(),
        _capacityRatioPerLevel = new(),
        _resourceCostFormula = new();
    /// <summary>
    /// Filled by WarehouseModel, since the kind of goods comes from a table that the store does not
    /// know.
    /// </summary>
    private UpgradeRequiredResourceData _currentRequiredResourceData = new();
    private float _rankUpgradeRatio,
        _levelUpgradeRatio,
        _upgradeTime;
    /// <summary>
    /// Upper limit for _upgradeTime. While it is 0, the clamp turns any time into 0.
    /// </summary>
    private int _maxUpgradeTime;

    public eWarehouseResourceType ResourceType => _resourceType;

    public Sprite? Icon => _resourceIcon;

    public Picture? IconNoShadow => _resourceIconNoShadow;

    public string UniqID => $"warehouse_{_resourceType}";

    /// <summary>How many of it are asked where a table asks for one.</summary>
    public float Multiplier { get; private set; }

    /// <summary>In stock when cargo begins.</summary>
    public int StartValue { get; private set; }

    /// <summary>
    /// Built anew from rank and level when the record is bound, then grown from its own last value
    /// with each upgrade.
    /// </summary>
    public int CurrentCapacity { get; private set; }

    public override float UpgradeTime => _upgradeTime;

    /// <summary>
    /// Stores the settings and nothing else. CurrentCapacity and UpgradeTime keep their old values
    /// until CalculateStartCapacity and SetCalculatedUpgradeTime are called, in that order.
    /// </summary>
    public void SetWarehouseData(
        int maxUpgradeTime,
        float multiplier,
        int startValue,
        float rankUpgradeRatio,
        float levelUpgradeRatio,
        Formula timeToUnlockRatio,
        Formula capacityRatioPerRank,
        Formula capacityRatioPerLevel,
        Formula resourceCostFormula
    )
    {
        (_maxUpgradeTime, Multiplier, StartValue) = (maxUpgradeTime, multiplier, startValue);
        (_rankUpgradeRatio, _levelUpgradeRatio, _timeToUnlockRatio) = (rankUpgradeRatio, levelUpgradeRatio, timeToUnlockRatio);
        (_capacityRatioPerRank, _capacityRatioPerLevel, _resourceCostFormula) = (
            capacityRatioPerRank,
            capacityRatioPerLevel,
            resourceCostFormula
        );
    }

    public void SetSaveData(WarehouseItemSaveData saveData) => SetUpgradableSaveData(saveData);

    // ---- room

    public void CalculateStartCapacity() => CurrentCapacity = CalculateCapacityForRankLevel(CurrentRank, CurrentLevelProgress);

    /// <summary>
    /// Takes the highest rank but the present level progress, and leaves the rank itself alone.
    /// </summary>
    public void SetMaxCapacity() => CurrentCapacity = CalculateCapacityForRankLevel(Ranks, CurrentLevelProgress);

    public int CalculateCapacityForRankLevel(int rank, int level) =>
        (int)FullRecalculatePropery(rank, level, _capacityRatioPerRank, _capacityRatioPerLevel, eRoundType.ROUND_UP);

    /// <summary>
    /// A preview that changes nothing. If the next step is a rank, the formula is asked for the
    /// rank after the current one, otherwise for the current one.
    /// </summary>
    public int GetNextCapacity() => Grown(UpgradeStatus == eUpgradeStatus.Rank ? CurrentRank + 1 : CurrentRank);

    /// <summary>
    /// Adds no 1 to the rank, unlike GetNextCapacity. For a rank step the two agree if CurrentRank
    /// has already gone up and UpgradeStatus still says Rank.
    /// </summary>
    public override void OnUpgradePropertiesCalculations() => CurrentCapacity = Grown(CurrentRank);

    private int Grown(int rank) =>
        (UpgradeStatus == eUpgradeStatus.Rank ? _capacityRatioPerRank : _capacityRatioPerLevel)
            .GetValueByCurrent(CurrentCapacity, rank, false)
            .RoundUp();

    // ---- prices and times

    public float GetUpgradeRatio(eUpgradeStatus status) => status == eUpgradeStatus.Rank ? _rankUpgradeRatio : _levelUpgradeRatio;

    /// <summary>Dollars for the next step.</summary>
    public int GetUpgradePrice() => GetUpgradePriceByCapacity(CurrentCapacity, UpgradeStatus);

    /// <summary>
    /// A ratio of 2.5 and a capacity of 40 give 100. The product is taken in double, because float
    /// would lose whole dollars on large numbers.
    /// </summary>
    public int GetUpgradePriceByCapacity(int capacity, eUpgradeStatus status) => ((double)GetUpgradeRatio(status) * capacity).Round();

    /// <summary>Seconds of the next rank, without managers and limit.</summary>
    public new float GetUpgradeTime() => GetUpgradeTimeByRankCapacity(CurrentRank + 1, CurrentCapacity);

    /// <summary>
    /// Uses the rank price even while the next step is a level, so a time is known before the rank
    /// is due.
    /// </summary>
    public float GetUpgradeTimeByRankCapacity(int rank, int capacity) =>
        StorageRules.RankTime(_timeToUnlockRatio, rank, GetUpgradePriceByCapacity(capacity, eUpgradeStatus.Rank));

    /// <summary>
    /// With a maximum of 3600, a time of 5000 becomes 3600 and -20 becomes 0. The inner Max matters
    /// because Math.Clamp throws when its upper bound lies below its lower one.
    /// </summary>
    public void SetCalculatedUpgradeTime(float time) => _upgradeTime = Math.Clamp(time, 0, Math.Max(0, _maxUpgradeTime));

    public float GetResourceUpgradeCostByFormula(int rank) => _resourceCostFormula.GetValueFloat(rank, 0);

    public void SetRequiredResourceData(eWarehouseResourceType type, int upgradePrice) =>
        _currentRequiredResourceData = new() { ResourceType = type, UpgradePrice = upgradePrice };

    /// <summary>None for a player without a cargo airplane; and whoever has seen that price keeps it for this rank.</summary>
    public UpgradeRequiredResourceData GetResourceRequirements()
    {
        // Asking has a lasting effect: once the flag in the save record is true, this line cannot
        // clear it, so getting a cargo plane later does not bring the goods price back while the
        // flag stands.
        SaveData.SkipResources |= !FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
        return SaveData.SkipResources ? new() : _currentRequiredResourceData;
    }
}
