/*
 * Keeps one facility's state in a form that Json.NET can write and read back: public fields for
 * the data, and an event that stays out of the JSON. The methods that move construction along
 * change the fields first and raise the event last, so a listener that reads the record sees the
 * new state. Income by schedule is guarded by a list of paid points, which is cleared to begin
 * again.
 */
namespace Quillmoor.Scripts;

using Newtonsoft.Json;

/// <summary>What is kept of one facility.</summary>
public sealed class FacilityDataSave
{
    public int facilityIndex;
    public eFacilityType facilityType;
    public ePurchaseType currentFacilityState;
    public eUpgradeState upgradeState;
    public int visitorsAmount;
    public int maxVisitorsAmount;
    public CrewSavesData? crewSavesData;

    /// <summary>Seconds of construction that are left.</summary>
    public float currentTimeBuilding;
    public float totalTimeBuilding;

    /// <summary>Money that waits to be collected.</summary>
    public float manualIncomeCapacity;

    /// <summary>Seconds into the cycle in which seats earn.</summary>
    public float incomeElapsedTime;
    public string? readyToCollectTime;
    public bool brokenAfterSave;
    public bool SkipResources;
    public bool unlockedAutoCollect;
    public string? TransactionId;
    public float autocollectTotalIncome;
    public int autocollectTriggers;
    public bool autocollectOverflow;
    public bool autocollectBoosted;
    public float autocollectCurrentProcessing;
    public int lastSchedulePoint = -1;

    /// <summary>They have no names: each belongs to the part at its place.</summary>
    public FacilityUpgradableSaveData[] facilityUpgradableSaves = [];

    /// <summary>The points of this flight's schedule that have brought their money.</summary>
    public List<int> paidScheduleIndexes = [];

    /// <summary>
    /// Json.NET creates the object here and then fills it, so a value missing from the JSON keeps
    /// its default, such as -1 for lastSchedulePoint.
    /// </summary>
    public FacilityDataSave() { }

    public FacilityDataSave(int index, eFacilityType type, FacilityUpgradable[] parts)
    {
        (facilityIndex, facilityType, upgradeState, crewSavesData) = (index, type, eUpgradeState.Finished, new());
        // Makes one record per part, in the order of the array; a later change of that order would
        // hand a record to another part.
        facilityUpgradableSaves = Array.ConvertAll(parts, _ => new FacilityUpgradableSaveData());
    }

    [JsonIgnore]
    public GameEvent<eUpgradeState> facilityUpgradeStateChanged { get; } = new();

    public void SetFacilityState(ePurchaseType state) => currentFacilityState = state;

    public void SetFacilityBuilding()
    {
        currentFacilityState = ePurchaseType.Building;
        facilityUpgradeStateChanged.Raise(upgradeState = eUpgradeState.InProgress);
    }

    /// <summary>
    /// Leaves currentFacilityState as it is: a facility under construction stays Building until
    /// SetFacilityPurchased.
    /// </summary>
    public void SetFacilityReady() => facilityUpgradeStateChanged.Raise(upgradeState = eUpgradeState.Ready);

    public void SetFacilityPurchased()
    {
        // A repeated call must not announce Finished again.
        if (currentFacilityState == ePurchaseType.Purchased)
            return;
        (currentFacilityState, currentTimeBuilding, totalTimeBuilding) = (ePurchaseType.Purchased, 0, 0);
        facilityUpgradeStateChanged.Raise(upgradeState = eUpgradeState.Finished);
    }

    public bool CanGenerateManualIncome(int point) => !paidScheduleIndexes.Contains(point);

    public void StopGenerateManualIncome(int point)
    {
        // Keeps a point from entering the list twice.
        if (CanGenerateManualIncome(point))
            paidScheduleIndexes.Add(point);
    }

    public void RestartGenerateManualIncome() => paidScheduleIndexes.Clear();

    /// <summary>
    /// The paid points stay, so a reset alone does not let a schedule point pay again.
    /// </summary>
    public void ResetManualIncome() => (manualIncomeCapacity, incomeElapsedTime, readyToCollectTime) = (0, 0, "");
}
