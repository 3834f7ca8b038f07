/*
 * Gives the remote gate table its shape: a GateItem holds one gate's purchase type, building time,
 * ranks, unlock conditions and upgrade prices. The sealed classes without bodies add nothing to
 * their bases; they only give gates their own types for the shared shapes of prices, resources and
 * advantages.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.Gates;

using Newtonsoft.Json;

public sealed class RemoteGatesData : ADataConfig<GateItem[]>;

public sealed class GateItem : IRequiredRow
{
    public int Index;
    public string Name = "";
    public bool AvailableFromStart;

    [JsonConverter(typeof(TryEnum<ePurchaseType>))]
    public ePurchaseType PurchaseType;

    /// <summary>Seconds.</summary>
    public int BuildingTime;
    public int MaxAssignedPlanesCount;

    /// <summary>The ranks that bring room for one more airplane.</summary>
    [JsonConverter(typeof(TryIntArray))]
    public List<int> AdditionalSlotsUnlockLevel = [];

    /// <summary>The highest rank.</summary>
    public int Levels;
    public float DifficultyMultiplier;

    /// <summary>The airport that a new gate flies to; -1 for none.</summary>
    public int DefaultDestinationID;
    /// <summary>
    /// Created in advance, so a row that leaves out this key keeps an empty object instead of null.
    /// </summary>
    public RemoteGateUnlock Unlock = new();
    public RemoteGateUpgrade Upgrade = new();

    /// <summary>What a rank does.</summary>
    public List<GateAdvantage> Advantage = [];
    public List<GateAdvantage> LevelAdvantage = [];

    /// <summary>
    /// Implemented explicitly, so this and the next property are seen only through IRequiredRow and
    /// not among the row's own fields.
    /// </summary>
    object IRequiredRow.Subject => Index;

    /// <summary>
    /// Decided by PurchaseType alone; AvailableFromStart has no say in it.
    /// </summary>
    bool IRequiredRow.IsOwnedAtStart => PurchaseType == ePurchaseType.Purchased;
}

public sealed class RemoteGateUnlock
{
    public int AccountLevel;
    public List<RemoteGatesPrice> Price = [];
}

public sealed class RemoteGateUpgrade
{
    public GateUpgradePrice Price = new();

    /// <summary>Always cash, whatever currency it names.</summary>
    public GateUpgradePrice LevelPrice = new();
    public GateUpgradeMap Resource = new();
    public RemoteFormulaData Time = new();
}

public sealed class RemoteGatesPrice : RemoteBuildingPrice;

public sealed class GateUpgradePrice : RemoteUpgradePrice;

public sealed class GateUpgradeMap : RemoteUpgradeMap;

public sealed class GateAdvantage : RemoteAdvantage;
