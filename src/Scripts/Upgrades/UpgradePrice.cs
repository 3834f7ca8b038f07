namespace Quillmoor.Scripts;

/// <summary>What ranks cost, as a formula for each currency and resource.</summary>
public sealed record UpgradePrice(
    IReadOnlyDictionary<CurrencyType, Formula>? Currencies,
    IReadOnlyDictionary<eWarehouseResourceType, Formula>? Resources = null
)
{
    public static UpgradePrice InCash(Formula formula) => new(new Dictionary<CurrencyType, Formula> { [CurrencyType.Soft] = formula });
}

/// <summary>The goods that the next rank needs.</summary>
public readonly record struct UpgradeRequiredResourceData(eWarehouseResourceType ResourceType, int UpgradePrice);

/// <summary>What it costs to open something.</summary>
public abstract class UnlockPrice
{
    public Dictionary<CurrencyType, double> Currencies = [];
    public Dictionary<eWarehouseResourceType, double> Resources = [];

    protected UnlockPrice() { }

    /// <summary>Shares the maps that are asked for; the others are empty.</summary>
    protected UnlockPrice(UnlockPrice clone, bool copyCurrency, bool copyResources)
    {
        if (copyCurrency)
            Currencies = clone.Currencies;
        if (copyResources)
            Resources = clone.Resources;
    }

    public bool CanUnlock(PlayerMoneyModel money, WarehouseResourcesModel stock) =>
        Currencies.All(need => money.CanSpend(need.Key, need.Value)) && Resources.All(need => stock.CanSpend(need.Key, need.Value));
}
