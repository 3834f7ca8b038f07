/*
 * Holds what gates and airports share: the price of an upgrade, the seconds that one passenger or
 * unit takes, and the state of the service under way. The state lives in the Record that a
 * subclass supplies, so changes to it land in the save data. A service is set up with an airplane,
 * a total and a time; ticks then lower the time left, and GetCurrentServeInfo derives from it how
 * many are served. UpdateCurrentService writes that result back, and ClearServeInfo returns
 * everything to the idle state.
 */
namespace Quillmoor.Scripts;

/// <summary>Something whose construction can be worth experience.</summary>
public interface IGlobalExperienceUpgradable
{
    eExperienceSourceType ExperienceSourceType { get; }
    float DifficultyMultiplier { get; }
    int CurrentRank { get; }

    /// <summary>Below 0 when there is none.</summary>
    int GenerateXp(MapModel mapModel, GatesModel gatesModel);
}

/// <summary>What gates and airports both keep: their route and the service that is under way.</summary>
public abstract class BoardingPlaceSaveData : UpgradableSaveData
{
    public DestinationStatus DestinationStatus = new();
    /// <summary>
    /// FleetModel.None while no airplane is being served.
    /// </summary>
    public int CurrentServePlaneId = FleetModel.None;

    /// <summary>Passengers, or units of cargo.</summary>
    public int TotalToServeNumber;
    public int CurrentServedNumber;

    /// <summary>Seconds.</summary>
    public float LeftServeTime;
    public float TotalServeTime;
}

/// <summary>A gate or an airport: serves one airplane at a time, and faster with each upgrade. It keeps the record and
/// knows the numbers; the clock is its model's.</summary>
public abstract class BoardingPlace
    : UpgradableData,
        IAirportUpgradable,
        IBuilderUser,
        IOnBoardingTimeProvider,
        IOnBoardingSkip,
        IGlobalExperienceUpgradable
{
    private Formula? _upgradeByResourceFormula;
    private eWarehouseResourceType[] _upgradeByResourceMap = [];

    // Seconds for one passenger and one unit of cargo, before debuffs and managers.
    private float _calculatedOnBoardingTime,
        _calculatedPackageLoadingTime;

    public GameEvent<int> OnPassengerIncreased { get; } = new();
    public GameEvent<int> OnBoardingSkipped { get; } = new();

    public abstract int ID { get; }
    public abstract bool IsGate { get; }
    public abstract string UniqID { get; }
    public abstract Sprite? Icon { get; }
    public abstract bool ServeIsActiveNow { get; }
    public abstract GateAirplanesQueue AirplanesQueue { get; }
    public abstract eExperienceSourceType ExperienceSourceType { get; }
    protected abstract BoardingPlaceSaveData Record { get; }

    /// <summary>Seconds of a boarding before the first passenger is counted, and after the last.</summary>
    protected abstract (float Before, float After) IdleTimes { get; }

    public float DifficultyMultiplier { get; protected set; }
    public DestinationStatus DestinationStatus => Record.DestinationStatus;

    public abstract int GenerateXp(MapModel mapModel, GatesModel gatesModel);

    // ---- upgrades

    public void SetUpgradeData(
        Formula upgradeTime,
        UpgradePrice upgradePrice,
        Formula? levelPrice,
        Formula? resourceUpgradeFormula,
        eWarehouseResourceType[]? resourceUpgradeMap
    )
    {
        // The overload of the base class takes time and price; the goods are kept here for
        // GetPriceByRank.
        SetUpgradeData(upgradeTime, upgradePrice, levelPrice);
        (_upgradeByResourceFormula, _upgradeByResourceMap) = (resourceUpgradeFormula, resourceUpgradeMap ?? []);
    }

    /// <summary>Each rank asks for one kind of goods at most.</summary>
    public override UpgradePriceValues GetPriceByRank(int rank, bool canSkipResources)
    {
        var price = base.GetPriceByRank(rank, canSkipResources);
        var goods = new Dictionary<eWarehouseResourceType, double>();
        // The price holds this same dictionary, so goods added further down appear in it, and the
        // early return leaves it empty rather than null.
        price.Resources = goods;
        // WaiveResources is asked only if the caller allows skipping, as the left side is
        // evaluated first.
        if ((canSkipResources && WaiveResources()) || _upgradeByResourceMap.Length == 0 || _upgradeByResourceFormula == null)
            return price;
        // Ranks beyond the table keep its last entry: with three entries, rank 5 gives index 2.
        // The formula gets the same index, so the amount stops growing there too.
        int index = Math.Clamp(rank, 0, _upgradeByResourceMap.Length - 1);
        if (_upgradeByResourceMap[index] is not eWarehouseResourceType.None and var kind)
            goods[kind] = Round(_upgradeByResourceFormula.GetValueDouble(index), IsGate ? eRoundType.NONE : eRoundType.ROUND);
        return price;
    }

    /// <summary>Between locked and for sale, either way.</summary>
    protected void FollowLevel(int accountLevel, int requiredLevel)
    {
        // Places in another purchase state, such as those already bought, are left alone. With a
        // required level of 5, a locked place becomes available at 5, and an available one is
        // locked again at 4.
        if (PurchaseType == ePurchaseType.Locked && accountLevel >= requiredLevel)
            SetAvailable();
        else if (PurchaseType == ePurchaseType.AvailableToPurchase && accountLevel < requiredLevel)
            SetLocked();
    }

    // ---- seconds for one passenger or unit

    public void CalculateStartProperties()
    {
        // Works both times out anew from rank and level progress. OnUpgradePropertiesCalculations
        // goes on from these values, so this has to run first.
        _calculatedOnBoardingTime = (float)FullRecalculateAdvantage(
            eFacilityAdvantage.ProcessingTime,
            CurrentRank,
            CurrentLevelProgress,
            eRoundType.NONE
        );
        _calculatedPackageLoadingTime = (float)FullRecalculateAdvantage(
            eFacilityAdvantage.CargoPackageLoadTime,
            CurrentRank,
            CurrentLevelProgress,
            eRoundType.NONE
        );
    }

    public override void OnUpgradePropertiesCalculations()
    {
        // Each upgrade takes one step from the stored value instead of recalculating from the
        // start, so it must run once per step.
        _calculatedOnBoardingTime = GetNextUpgradeAdvantageForCurrentValue(eFacilityAdvantage.ProcessingTime, _calculatedOnBoardingTime);
        _calculatedPackageLoadingTime = GetNextUpgradeAdvantageForCurrentValue(
            eFacilityAdvantage.CargoPackageLoadTime,
            _calculatedPackageLoadingTime
        );
    }

    /// <summary>
    /// The debuff is applied first and the managers' percentage on top of its result; the stored
    /// seconds stay as they are.
    /// </summary>
    public float GetCurrentBoardingTimeAdvantage() => Managed(TryApplyDebuff(_calculatedOnBoardingTime, eFacilityAdvantage.ProcessingTime));

    /// <summary>What slows passengers down slows cargo down too.</summary>
    public float GetCurrentPackageLoadingTimeAdvantage() =>
        Managed(TryApplyDebuff(_calculatedPackageLoadingTime, eFacilityAdvantage.ProcessingTime));

    public float GetNextBoardingTimeAdvantage() =>
        Managed(GetNextUpgradeAdvantageForCurrentValue(eFacilityAdvantage.ProcessingTime, _calculatedOnBoardingTime, true));

    public float GetNextPackageLoadingTimeAdvantage() =>
        Managed(GetNextUpgradeAdvantageForCurrentValue(eFacilityAdvantage.CargoPackageLoadTime, _calculatedPackageLoadingTime, true));

    private float Managed(float seconds) => WithPercent(seconds, ManagersModelIAP.BoardingTime);

    // ---- the service

    public int CurrentServePlaneId => Record.CurrentServePlaneId;
    public int ServedPassengersCount => Record.CurrentServedNumber;
    public int TotalPassengersCount => Record.TotalToServeNumber;
    public int RemainingPassengersCount => TotalPassengersCount - ServedPassengersCount;
    public float LeftServiceTime => Record.LeftServeTime;
    public float TotalServiceTime => Record.TotalServeTime;

    /// <summary>The passenger or unit whose turn it is.</summary>
    public int CurrentServiceItemIndex { get; private set; }

    /// <summary>How far that one has come, 0 to 1.</summary>
    public float CurrentServiceItemProgress { get; private set; }

    public void SetPlaneToServe(int airplaneId) => Record.CurrentServePlaneId = airplaneId;

    public void UpdateTotalPassengers(int count) => Record.TotalToServeNumber = count;

    /// <summary>
    /// Left and total start equal, so OnBoardingTimeSlider begins at 0.
    /// </summary>
    public void SetOnBoardingTime(float time) => Record.LeftServeTime = Record.TotalServeTime = time;

    /// <summary>
    /// Moves both times by the same amount, which keeps the elapsed seconds. With 30 of 60 left,
    /// adding 10 gives 40 of 70: still 30 elapsed, though the slider falls from 0.5 to about 0.43.
    /// </summary>
    public void AddRecalculatedOnBoardingTime(float difference)
    {
        Record.LeftServeTime += difference;
        Record.TotalServeTime += difference;
    }

    public void SubtractRecalculatedOnBoardingTime(float difference) => AddRecalculatedOnBoardingTime(-difference);

    /// <summary>
    /// The time left may drop below 0 here; the slider and GetCurrentServeInfo clamp their results.
    /// </summary>
    public void OnBoardingTimeTick(float deltaTime) => Record.LeftServeTime -= deltaTime;

    public float OnBoardingTimeSlider() => TotalServiceTime > 0 ? Math.Clamp(1 - LeftServiceTime / TotalServiceTime, 0, 1) : 0;

    /// <summary>
    /// Tells the listeners and leaves the record untouched.
    /// </summary>
    public void SetSkipOnBoardingPassengers(int remaining) => OnBoardingSkipped.Raise(remaining);

    /// <summary>How many are served by now follows from the time that is left.</summary>
    public (int Served, int Remaining, float Progress) GetCurrentServeInfo(eAirplaneClass airplaneClass)
    {
        // The idle times are cut off both ends, and passengers are spread evenly over the rest;
        // cargo has no idle times. Take 100 seconds in total, 10 idle before and after, and 20
        // passengers: the span is 80. With 52 seconds left, done is 1 - 42 / 80 = 0.475 and count
        // is 9.5, so 9 are served, 11 remain and the current one is halfway.
        var (before, after) = airplaneClass == eAirplaneClass.Cargo ? (0, 0) : IdleTimes;
        float span = TotalServiceTime - after - before;
        // Clamping keeps the count at 0 during the first idle time and at the full number during
        // the last. With no span to divide by, everybody counts as served.
        float done = span > 0 ? Math.Clamp(1 - (LeftServiceTime - after) / span, 0, 1) : 1;
        float count = done * TotalPassengersCount;
        int served = (int)count;
        return (served, TotalPassengersCount - served, count - served);
    }

    /// <summary>
    /// The index counts from 0, so it equals the number already served and is recorded as such: at
    /// index 9, nine are done.
    /// </summary>
    public void UpdateCurrentService(int targetIndex, float progress) =>
        (CurrentServiceItemIndex, CurrentServiceItemProgress, Record.CurrentServedNumber) = (targetIndex, progress, targetIndex);

    protected void ClearServeInfo()
    {
        SetPlaneToServe(FleetModel.None);
        SetOnBoardingTime(0);
        UpdateTotalPassengers(0);
        UpdateCurrentService(0, 0);
    }
}
