/*
 * Holds the save records of the safe's boxes and the box itself. A box needs SetDepositData for
 * its formulas and time limit, and SetDepositSaveData for its progress. CalculateStartCapacity
 * then works out the capacity from rank and level, and each later upgrade steps it on from the
 * current value. Changes of ownership go out through OnPurchaseType.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>What is kept of the safe.</summary>
public sealed class DepositSavesData
{
    /// <summary>
    /// Existing saves are found by this exact spelling, so changing it would leave them unread.
    /// </summary>
    public const string SaveKeyConst = "DepositeSavesData";

    public List<DepositUpgradableSaveData> saves = [];
}

public sealed class DepositUpgradableSaveData(int index) : UpgradableSaveData
{
    public int Index = index;
    public float TotalTimeToBuild;
}

/// <summary>One box of the safe: each level and rank lets it hold more money.</summary>
public sealed class DepositUpgradable : UpgradableData, IBuilderUser
{
    [Authored]
    private int _index;

    [Authored]
    private Sprite? _depositIcon;

    private float _maxUpgradeTime,
        _upgradeTime;
    private Formula _capacityRatioPerRank = new(),
        _capacityRatioPerLevel = new();
    private UpgradeRequiredResourceData _currentRequiredResourceData;

    public GameEvent<ePurchaseType> OnPurchaseType { get; } = new();
    public int Index => _index;
    public Sprite? Icon => _depositIcon;
    public string UniqID => $"deposit_{_index}";
    public double CurrentCapacity { get; private set; }
    public override float UpgradeTime => _upgradeTime;

    public void SetDepositData(float maxUpgradeTime, Formula capacityRatioPerRank, Formula capacityRatioPerLevel) =>
        (_maxUpgradeTime, _capacityRatioPerRank, _capacityRatioPerLevel) = (maxUpgradeTime, capacityRatioPerRank, capacityRatioPerLevel);

    public void SetDepositSaveData(DepositUpgradableSaveData saveData) => SetUpgradableSaveData(saveData);

    /// <summary>
    /// Kept between 0 and _maxUpgradeTime: with a maximum of 600, a time of 900 becomes 600 and -5
    /// becomes 0. Until SetDepositData has run the maximum is 0, and so is the result.
    /// </summary>
    public void SetCalculatedUpgradeTime(float time) => _upgradeTime = Math.Max(0, Math.Min(time, _maxUpgradeTime));

    public void SetRequiredResourceData(eWarehouseResourceType resourceType, int upgradePrice) =>
        _currentRequiredResourceData = new(resourceType, upgradePrice);

    /// <summary>
    /// A waiver hides the stored requirement without erasing it, so it counts again once
    /// WaiveResources() turns false.
    /// </summary>
    public UpgradeRequiredResourceData GetResourceRequirements() => WaiveResources() ? default : _currentRequiredResourceData;

    public void ResetDepositLevelForCheats() => SaveData.CurrentRank = 0;

    // ---- capacity

    public void CalculateStartCapacity(bool forMaxRank = false) =>
        CurrentCapacity = CalculateStartCapacityForRankLevel(forMaxRank ? Ranks : CurrentRank, CurrentLevelProgress);

    /// <summary>
    /// Returns the result without setting CurrentCapacity, so a rank or level that the box has not
    /// reached can be asked for too.
    /// </summary>
    public double CalculateStartCapacityForRankLevel(int rank, int level) =>
        FullRecalculatePropery(rank, level, _capacityRatioPerRank, _capacityRatioPerLevel, eRoundType.ROUND_TO_NEAREST_TEN);

    /// <summary>
    /// The pending kind of upgrade picks the formula, and the step starts from CurrentCapacity. A
    /// result of 1,234 is rounded to 1,230.
    /// </summary>
    public double GetNextDepositCapacity() =>
        (UpgradeStatus == eUpgradeStatus.Rank ? _capacityRatioPerRank : _capacityRatioPerLevel)
            .GetValueByCurrentDouble(CurrentCapacity, CurrentRank)
            .RoundToNearestTenDouble();

    /// <summary>
    /// Builds on the capacity held so far, so CalculateStartCapacity has to come first, and a
    /// second call for the same upgrade would add another step.
    /// </summary>
    public override void OnUpgradePropertiesCalculations() => CurrentCapacity = GetNextDepositCapacity();

    // ---- owning it

    public override void SetLocked()
    {
        base.SetLocked();
        // Raised after the base call, so that listeners get the PurchaseType which the change
        // leaves behind.
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetAvailable()
    {
        base.SetAvailable();
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetPurchased()
    {
        base.SetPurchased();
        OnPurchaseType.Raise(PurchaseType);
    }
}
