namespace Assets.Quillmoor.Scripts.RemoteConfigs.Deposites;

using Newtonsoft.Json;

public sealed class RemoteDepositeData : ADataConfig<RemoteDepositeItem[]>;

/// <summary>The safe. Its prices are shares of what it holds.</summary>
public sealed class RemoteDepositeItem : IRequiredRow
{
    /// <summary>For a rank, in a currency that has no ratio of its own.</summary>
    public float DefaultUpgradeRatio;
    public Dictionary<CurrencyType, float> DepositupgradeRatio = [];
    public float LevelUpgradeRatio;
    public RemoteFormulaData TimeToUnlockRatio = new();
    public RemoteFormulaData CapacityRatioPerRank = new();
    public RemoteFormulaData CapacityRatioPerLevel = new();
    public RemoteFormulaData ResourceCostFormula = new();
    public DepositeUpgradableItem[] DepositeBoxes = [];

    object IRequiredRow.Subject => DepositeBoxes.Length > 0 ? "a safe with a box" : "a safe";
}

public sealed class DepositeUpgradableItem
{
    public bool AvailableFromStart;

    [JsonConverter(typeof(TryEnum<ePurchaseType>))]
    public ePurchaseType PurchaseType;

    /// <summary>The highest rank.</summary>
    public int MaxLevels;

    /// <summary>Seconds that a rank takes at most.</summary>
    public int MaxUnlockTime;
}

public sealed class RemoteDepositResourcesRequired : ADataConfig<DepositResourcesRequiredItem[]>;

public sealed class DepositResourcesRequiredItem
{
    public int Level;
    public eWarehouseResourceType ResourceType;
}
