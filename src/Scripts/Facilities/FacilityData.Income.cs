namespace Quillmoor.Scripts;

// What it earns in flight: money waits in it until a tap or the automatic collection takes it.
public sealed partial class FacilityData
{
    /// <summary>What was collected automatically during this flight.</summary>
    public readonly record struct FacliltyAutocollectAnalytics(
        float TotalCurrency,
        int TriggersCount,
        bool DepositOverflow,
        bool WasAnyBoosted
    );

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    public GameEvent ManualIncomeChanged { get; } = new();
    public float ManualIncomeCapacity => _saveData.manualIncomeCapacity;
    public float IncomeElapsedTime
    {
        get => _saveData.incomeElapsedTime;
        set => _saveData.incomeElapsedTime = value;
    }
    public string? ReadyToCollectTime
    {
        get => _saveData.readyToCollectTime;
        set => _saveData.readyToCollectTime = value;
    }
    public long AutomatedCollectionPrice { get; private set; }

    /// <summary>The figure that the offer shows.</summary>
    public int AutomatedCollectionIncome { get; private set; }
    public bool AutomatedCollectionUnlocked => _saveData.unlockedAutoCollect;

    /// <summary>Bought, and somebody sits or works there.</summary>
    public bool AutomatedCollectionAvailable =>
        AutomatedCollectionUnlocked
        && (
            _facilityType == eFacilityType.Seats
                ? VisitorsAmount > 0 || CurrentCrewMembersCount > 0
                : !_crewRequired.IsHasCrew || CurrentCrewMembersCount > 0
        );

    public FacliltyAutocollectAnalytics AutocollectAnalytics =>
        new(_saveData.autocollectTotalIncome, _saveData.autocollectTriggers, _saveData.autocollectOverflow, _saveData.autocollectBoosted);

    /// <summary>For one cycle or guest.</summary>
    public float GetManualIncome() => GetAllUpgradeAdvantage(eFacilityAdvantage.GenerationRate);

    public float GetGenerationCycleDuration() => GetAllUpgradeAdvantage(eFacilityAdvantage.GenerationCycleDuration);

    public void SetAutocolectionPurchased()
    {
        _saveData.unlockedAutoCollect = true;
        OnFacilityStateChanged.Raise(this);
    }

    public void AddManualIncome(float value, bool triggerEvent = true, int incomeCycles = 1)
    {
        if (value == 0)
            return;
        _saveData.manualIncomeCapacity += value;
        if (triggerEvent)
            ManualIncomeChanged.Raise();
        AddTotalIncome(value, incomeCycles);
    }

    public void AddTotalIncome(float amount, int incomeCycles)
    {
        if (!AutomatedCollectionUnlocked)
            return;
        _saveData.autocollectTotalIncome += amount;
        _saveData.autocollectTriggers += incomeCycles;
        _saveData.autocollectOverflow |= DepositModel.IsSafeDepositFull();
        _saveData.autocollectBoosted |= RevenueBoosterModel.IsBoosterWorks();
    }

    /// <summary>Books a guest whom the player has seen served.</summary>
    /// <param name="schedulePoint">Its own point, while that runs: if the rest is flown unseen, this guest does not pay again.</param>
    public void AddServedGuest(float multiplier, int? schedulePoint)
    {
        int counted = _saveData.autocollectTriggers + 1;
        AddManualIncome(GetManualIncome() * multiplier);
        if (schedulePoint is { } point)
            (_saveData.autocollectTriggers, _saveData.lastSchedulePoint) = (counted, point);
    }

    /// <summary>Books the guests whom it has served unseen during one point of the schedule.</summary>
    /// <param name="fullDuration">The point is over and these are all its seconds: what it has brought already counts against them.</param>
    public void AddOfflineManualIncome(float offlineTimeSec, float multiplier, int schedulePoint, bool fullDuration)
    {
        var save = _saveData;
        foreach (var part in _upgrades)
        {
            if (
                part.PurchaseType != ePurchaseType.Purchased
                || part.GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime) is not (> 0 and var each)
            )
                continue;
            save.autocollectCurrentProcessing = offlineTimeSec + (fullDuration ? 0 : save.autocollectCurrentProcessing);
            if (save.autocollectCurrentProcessing < each)
                continue;
            int cycles = (int)(save.autocollectCurrentProcessing / each);
            if (fullDuration && schedulePoint == save.lastSchedulePoint)
                cycles -= save.autocollectTriggers;
            (save.autocollectCurrentProcessing, save.lastSchedulePoint) = (0, schedulePoint);
            if (cycles <= 0)
                continue;
            // Counted also where the player collects by hand, or the end of the point would pay them all again.
            int counted = save.autocollectTriggers + cycles;
            AddManualIncome(GetManualIncome() * cycles * multiplier);
            save.autocollectTriggers = counted;
        }
    }

    public void ResetManualIncome() => _saveData.ResetManualIncome();

    public void ResetTotalIncome()
    {
        (_saveData.autocollectTotalIncome, _saveData.autocollectTriggers, _saveData.autocollectCurrentProcessing) = (0, 0, 0);
        (_saveData.lastSchedulePoint, _saveData.autocollectOverflow, _saveData.autocollectBoosted) = (-1, false, false);
    }
}
