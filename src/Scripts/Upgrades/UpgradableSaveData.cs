namespace Quillmoor.Scripts.Services.UpgradesService;

using Newtonsoft.Json;

/// <summary>What is kept of anything that can be upgraded.</summary>
public class UpgradableSaveData
{
    public ePurchaseType PurchaseType;

    /// <summary>0 until it is bought.</summary>
    [JsonProperty("CurrentLevel")]
    public int CurrentRank;

    /// <summary>Levels bought within the rank.</summary>
    public int CurrentLevelProgress;
    public eUpgradeState UpgradeState;

    /// <summary>What the next step is.</summary>
    public eUpgradeStatus UpgradeStatus;

    /// <summary>Seconds of construction that are left.</summary>
    public float CurrentTimeBuilding;
    public float TotalTimeBuilding;
    public Dictionary<eDebuffType, int>? ActiveDebuffs;
    public string? TransactionId;

    /// <summary>The next price was shown without goods, and stays so.</summary>
    public bool SkipResources;
}
