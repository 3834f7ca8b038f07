/*
 * Holds a price as two optional maps, money and warehouse goods, and tells whether either has
 * anything to pay.
 */
namespace Quillmoor.Scripts;

/// <summary>What an upgrade costs. A map that is not there asks for nothing.</summary>
public sealed class UpgradePriceValues(
    IReadOnlyDictionary<CurrencyType, double>? currencies,
    IReadOnlyDictionary<eWarehouseResourceType, double>? resources = null
)
{
    public IReadOnlyDictionary<CurrencyType, double>? Currencies { get; } = currencies;
    public IReadOnlyDictionary<eWarehouseResourceType, double>? Resources { get; set; } = resources;

    /// <summary>
    /// An entry counts with a real key and an amount above zero, so a map of { Soft: 0 } costs
    /// nothing.
    /// </summary>
    public bool IsCurrencyNeed => Currencies?.Any(need => need is { Key: not CurrencyType.Null, Value: > 0 }) ?? false;

    public bool IsResourcesNeed => Resources?.Any(need => need is { Key: not eWarehouseResourceType.None, Value: > 0 }) ?? false;

    public bool IsFree => !IsCurrencyNeed && !IsResourcesNeed;
}
