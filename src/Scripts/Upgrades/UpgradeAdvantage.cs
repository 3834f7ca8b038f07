/*
 * Names what an upgrade can improve and pairs a name with its formula, the entry that
 * UpgradableData stores in its rank and level lists.
 */
namespace Quillmoor.Scripts;

/// <summary>What upgrades can make better.</summary>
public enum eFacilityAdvantage
{
    NONE = 0,
    ProcessingTime = 1,
    HappinessRestore = 2,
    IdleIncome = 3,
    ProcessingIncome = 4,
    ProcessingQuantity = 5,
    ReliabilityBonus = 6,
    EnergyGeneratorBonus = 7,
    MovementSpeed = 8,
    /// <summary>
    /// Counts as 0 below rank 1 when worked out from the rank.
    /// </summary>
    GenerationRate = 9,
    GenerationCycleDuration = 10,
    CurrencyLimit = 11,
    CargoPackageLoadTime = 12,
    CargoStorageSize = 13,
    CargoProductionAmount = 14,
    CargoProductionTime = 15,
}

/// <summary>How one advantage grows.</summary>
public readonly record struct UpgradeAdvantage(eFacilityAdvantage Advantage, Formula Value);
