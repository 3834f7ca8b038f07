namespace Assets.Quillmoor.Scripts.RemoteConfigs.Formula;

using Newtonsoft.Json;
using Formula = global::Quillmoor.Scripts.Formula;

/// <summary>A formula as the tables write it.</summary>
public class RemoteFormulaData
{
    [JsonConverter(typeof(TryEnum<FormulaType>))]
    public FormulaType Formula = FormulaType.empty;

    [JsonConverter(typeof(TryDouble))]
    public double A;

    [JsonConverter(typeof(TryDouble))]
    public double B;

    public Formula ParseRuntimeFormula() => new(Formula, A, B);
}

/// <summary>What an upgrade does to one value.</summary>
public abstract class RemoteAdvantage : RemoteFormulaData
{
    [JsonConverter(typeof(TryEnum<eFacilityAdvantage>))]
    public eFacilityAdvantage Type;
}

/// <summary>The price of upgrades, in a currency or in goods.</summary>
public abstract class RemoteUpgradePrice : RemoteFormulaData
{
    public string? CurrencyType;

    public bool TryGetCurrency(out CurrencyType currency) => Enum.TryParse(CurrencyType, out currency);

    public bool TryGetResource(out eWarehouseResourceType resource) => Enum.TryParse(CurrencyType, out resource);

    public UpgradePrice ParseRuntimePrice()
    {
        Dictionary<CurrencyType, Formula> currencies = [];
        Dictionary<eWarehouseResourceType, Formula> resources = [];
        if (TryGetCurrency(out var currency))
            currencies[currency] = ParseRuntimeFormula();
        if (TryGetResource(out var resource))
            resources[resource] = ParseRuntimeFormula();
        return new(currencies, resources);
    }
}

/// <summary>How many goods a rank needs, and which.</summary>
public abstract class RemoteUpgradeMap : RemoteFormulaData
{
    /// <summary>Names of goods, by rank.</summary>
    public List<string> UpgradeMap = [];

    public eWarehouseResourceType[] GetResourceMap() =>
        [.. UpgradeMap.Select(name => Enum.TryParse(name, out eWarehouseResourceType resource) ? resource : eWarehouseResourceType.None)];
}
