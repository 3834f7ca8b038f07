namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

using Newtonsoft.Json;

public sealed class RemoteWarehouseData : ADataConfig<WarehouseItem[]>;

/// <summary>The store of one kind of goods.</summary>
public sealed class WarehouseItem : IRequiredRow
{
    public bool AvailableFromStart;

    /// <summary>On every price in these goods: the rarer, the fewer are asked for.</summary>
    public float Multiplier;

    /// <summary>The stock when cargo opens.</summary>
    public int StartValue;
    public int MaxRanks;

    /// <summary>Seconds.</summary>
    public int MaxUpgradeTime;

    /// <summary>Cash for each unit that it holds.</summary>
    public float RankUpgradeRatio;
    public float LevelUpgradeRatio;
    public RemoteFormulaData TimeToUnlockRatio = new();
    public RemoteFormulaData CapacityRatioPerRank = new();
    public RemoteFormulaData CapacityRatioPerLevel = new();
    public RemoteFormulaData ResourceCostFormula = new();
    public string? ResourceType;
    public string? PurchaseType;

    [JsonIgnore]
    public eWarehouseResourceType ResourceTypeParsed => Enum.TryParse(ResourceType, out eWarehouseResourceType type) ? type : default;

    [JsonIgnore]
    public ePurchaseType PurchaseTypeParsed => Enum.TryParse(PurchaseType, out ePurchaseType type) ? type : default;

    object IRequiredRow.Subject => ResourceTypeParsed;
}

public sealed class RemoteWarehouseResourcesRequired : ADataConfig<WarehouseResourcesRequiredItem[]>;

public sealed class WarehouseResourcesRequiredItem
{
    /// <summary>Whose store is upgraded.</summary>
    [JsonConverter(typeof(TryEnum<eWarehouseResourceType>))]
    public eWarehouseResourceType ResourceType;
    public UpgradeResourcesRequired[] ResourcesRequired = [];
}

public sealed class UpgradeResourcesRequired
{
    public int Level;

    [JsonConverter(typeof(TryEnum<eWarehouseResourceType>))]
    public eWarehouseResourceType Type;
}
