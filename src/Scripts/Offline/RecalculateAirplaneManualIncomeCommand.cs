/*
 * Adds the manual income of an airplane's purchased facilities for time that nobody watched.
 * Execute picks the time and multiplier, then sends seats to BookSeats, which counts whole cycles,
 * and unbroken facilities of other types to BookService, which goes by schedule points.
 * TryCollectIncome comes last, because it empties what the two have just booked when the facility
 * collects by itself. Elapsed time and finished points stay with the facilities and carry over to
 * the next call.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Books what an airplane's facilities have earned in flight while nobody looked.</summary>
public sealed class RecalculateAirplaneManualIncomeCommand : Command
{
    public sealed class RecalculateAirplaneManualIncomeParams : RecalculateBaseParams
    {
        public required AirplaneData Airplane;

        /// <summary>Of all flights, for what collects by itself; the others keep only what the present one has brought.</summary>
        public TimeSpan TotalFlightTime;
        /// <summary>
        /// A new flight has begun: seats count from 0 and other facilities drop their uncollected
        /// income.
        /// </summary>
        public bool ResetPreviousFlight;

        /// <summary>The game is running, and only this airplane was not shown.</summary>
        public bool IsBackground;
        public bool IsFromPlaneSwitch;
    }

    [Inject]
    public RecalculateBaseParams Params { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public OnManualIncomeFromFacilitySignal OnManualIncomeFromFacilitySignal { get; set; }

    public override void Execute()
    {
        if (Params is not RecalculateAirplaneManualIncomeParams { Airplane: { IsPurchased: true } airplane } request)
            return;
        // The multiplier holds for the whole time or not at all: with 200 s of booster, 200 s are
        // boosted and 201 s get 1.
        bool isBoosted = request.IsBackground || request.OfflineTime.TotalSeconds <= RevenueBoosterModel.CurrentBoosterProcessTime;
        float multiplier = isBoosted ? RevenueBoosterModel.GetCurrentEarningsMultiplier() : 1;
        var points = airplane.GetSchedule();
        foreach (var facility in airplane.FacilitiesInfo.Facilities)
        {
            float seconds = (float)(facility.AutomatedCollectionUnlocked ? request.TotalFlightTime : request.OfflineTime).TotalSeconds;
            if (seconds == 0 || facility.PurchaseType != ePurchaseType.Purchased)
                continue;
            if (facility.FacilityType == eFacilityType.Seats)
                BookSeats(request, facility, seconds, multiplier);
            else if (!facility.FacilityBroken)
                BookService(request, facility, points, seconds, multiplier);
            TryCollectIncome(facility, request.IsBackground);
        }
    }

    /// <summary>Seats earn all the way, cycle after cycle.</summary>
    private void BookSeats(RecalculateAirplaneManualIncomeParams request, FacilityData seats, float seconds, float multiplier)
    {
        // No cycle, or one of 0, earns nothing and must not reach the division below.
        if (seats.GetGenerationCycleDuration() is not (> 0 and var cycle))
            return;
        float elapsed = request.ResetPreviousFlight ? 0 : seats.IncomeElapsedTime,
            untilFirst = cycle - elapsed;
        // With cycles of 60 s, 50 s elapsed and 100 s flown, 150 s make 2 cycles and leave 30 s
        // for the next.
        int cycles = (int)((elapsed + seconds) / cycle);
        seats.IncomeElapsedTime = elapsed + seconds - cycles * cycle;
        if (cycles == 0)
            return;
        seats.AddManualIncome(multiplier * (seats.GetManualIncome() * cycles), triggerEvent: false, cycles);
        // Facilities that collect by themselves need no such time. One already set stays, unless
        // counting began at 0.
        if (seats.AutomatedCollectionAvailable || (elapsed != 0 && !string.IsNullOrEmpty(seats.ReadyToCollectTime)))
            return;
        float flown = elapsed == 0 ? untilFirst : FleetModel.GetFlightSpentTime(request.Airplane.AirplaneId) - cycle * cycles - untilFirst;
        seats.ReadyToCollectTime =
            $"{TimeSpan.FromSeconds(flown * GameScheduleModel.TimeScale + request.Airplane.AirplaneSchedule.startPhaseTimeSeconds):c}";
    }

    /// <summary>All others earn during the points of the schedule that are theirs.</summary>
    private static void BookService(
        RecalculateAirplaneManualIncomeParams request,
        FacilityData facility,
        AirplaneScheduleData[] points,
        float seconds,
        float multiplier
    )
    {
        if (request.ResetPreviousFlight)
            facility.ResetManualIncome();
        var schedule = request.Airplane.AirplaneSchedule;
        // While landing, the schedule's points are all over, so the index is set past the last one
        // and the loop's second test ends it.
        int current = request.Airplane.Phase == eAirplaneSchedulePhase.Landing ? points.Length : schedule.currentAirplaneSchedulePoint;
        for (int point = 0; point <= current && point < points.Length; point++)
        {
            // StopGenerateManualIncome closes a finished point below, so that this test keeps it
            // from being booked twice.
            if (points[point].FacilityType != facility.FacilityType || !facility.SaveData.CanGenerateManualIncome(point))
                continue;
            bool isOver = point < current;
            // A finished point counts in full, the running one by its time so far, at most the
            // time given, in whole seconds: a timer gone from 90 to 30 with 45.8 s given makes 45.
            float served = isOver
                ? points[point].RealSecondsDuration
                : (int)Math.Min(schedule.startScheduleTimer - schedule.scheduleTimer, seconds);
            facility.AddOfflineManualIncome(served, multiplier, point, isOver);
            if (isOver)
                facility.SaveData.StopGenerateManualIncome(point);
        }
    }

    /// <summary>After an absence nothing is paid here: the reward for that time holds it already.</summary>
    public void TryCollectIncome(FacilityData facility, bool isBackground)
    {
        if (facility.ManualIncomeCapacity <= 0 || !facility.AutomatedCollectionAvailable)
            return;
        if (isBackground)
            Pay(facility.FacilityType, facility.ManualIncomeCapacity);
        else
            facility.ResetTotalIncome();
        facility.ResetManualIncome();
    }

    private void Pay(eFacilityType from, double amount)
    {
        // Measured before the earnings are dispatched, as they would take up the room. The full
        // amount is sent on, while the facility signal tells what fits.
        double fits = PlayerMoneyModel.CheckSoftLimits(amount, exceedsLimit: false);
        AddCurrencySignal.DispatchEarnings(amount);
        if (fits > 0)
            OnManualIncomeFromFacilitySignal.Dispatch(from, fits);
    }
}
