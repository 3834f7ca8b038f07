namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress.Signals;
using static Quillmoor.Scripts.OfflineProgress.Commands.RecalculateAirplaneManualIncomeCommand;

// Its flight: what follows from each new status, and the steps that it takes while it is not shown.
public sealed partial class AirplaneData
{
    /// <summary>Seconds of flight from one payment of wages to the next.</summary>
    public const float WagesPeriod = Constants.TimeConstants.CREW_WAGE_TIMER;

    // Sent about once a second, and read before the call returns.
    private RecalculateAirplaneManualIncomeParams? _incomeRequest;

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public RecalculateAirplaneManualIncomeSignal RecalculateAirplaneManualIncomeSignal { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    /// <summary>When it has come home, or was sent there.</summary>
    public GameEvent<AssignStatusChangedData> OnAssignStatusChanged { get; } = new();

    /// <summary>With the airplane's id.</summary>
    public GameEvent<eAirplaneSchedulePhase, int> OnSchedulePhaseChanged { get; } = new();
    public GameEvent<AirplaneData> OnFlightEnd { get; } = new();

    /// <summary>Seconds flown unseen whose income is not booked yet.</summary>
    public float ManualIncomeBackgroundTimer { get; private set; }

    /// <summary>Seconds flown unseen in which something may have broken.</summary>
    public float BreakdownsBackgroundTimer { get; private set; }

    public eAirplaneSchedulePhase Phase => AirplaneSchedule.currentSchedulePhase;

    /// <summary>Once, when its record is loaded.</summary>
    public void SetListeners()
    {
        AirplaneAirport.OnStatusChanged.Add(ChangeSchedulePhaseByAirplaneStatus);
        AirplaneAirport.OnAssignStatusChanged.Add(AirplaneAssignStatusChanged);
        AirplaneSchedule.OnPhaseChanged.Add(AirplaneSchedulePhaseChanged);
        AirplaneSchedule.OnFlightEnd.Add(FlightEnd);
    }

    public void ChangeSchedulePhaseByAirplaneStatus(eAirplaneStatus status)
    {
        if (status == eAirplaneStatus.Boarding)
            BeginBoarding();
        else if (status == eAirplaneStatus.OnWay)
            BeginFlight();
        else
            AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.Maintenance);
    }

    private void BeginBoarding()
    {
        AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.TakeOff);
        AirplaneFacilities.ResetCurrentFlightIncomeValues();
        Passengers.passengersJsons = null;
        AnalyticsStartAirplaneLevel();
    }

    public void AnalyticsStartAirplaneLevel()
    {
        AnalyticsModel.StartLevel(AirplaneClass.GetLevelType(), AirplaneId, AirplaneAirport.GateIndexInProcess);
        AnalyticsModel.StartStep(AirplaneId, AnalyticsHelper.StepType.flight_phase, AnalyticsHelper.StepName.takeoff, addNewStep: true);
    }

    private void BeginFlight()
    {
        var gate = GatesModel.GetGateByID(AirplaneAirport.GateIndexInProcess);
        AnalyticsModel.EndStep(
            AirplaneId,
            AnalyticsHelper.StepName.takeoff,
            null,
            gate == null ? null : GatesModel.GetTicketsPrice(this, gate)
        );
        SetWeatherType();
        Passengers.passengersCounter = Seats;
        FacilitiesInfo.UpdateSeatsVisitors();
        AirplaneSchedule.SetFlightStart(GameScheduleModel.DayTimer, GetSchedulePhaseData(0).RealSecondsDuration);
        TotalIncomeUpdateRequestSignal.Dispatch();
        AnalyticsModel.StartStep(AirplaneId, addNewStep: true);
    }

    public void SetWeatherType() =>
        AirplaneHeaderData.SetWeather(
            ConfigsHolderModel.GetWeatherConfig()?.GetRandomWeather(AccountLevelModel.CurrentLevel) ?? eWeatherType.Sunny
        );

    public void AirplaneSchedulePhaseChanged(eAirplaneSchedulePhase phase) => OnSchedulePhaseChanged.Raise(phase, AirplaneId);

    public void AirplaneAssignStatusChanged(eAirplaneAssignGateStatus status)
    {
        if (status != eAirplaneAssignGateStatus.NotAssigned)
            SetNewPurchasedState(false);
    }

    public void AirplaneStatusChanged(eAirplaneAssignGateStatus status) =>
        OnAssignStatusChanged.Raise(new(AirplaneId, AirplaneAirport.assignedGateIndex, status));

    public void FlightEnd()
    {
        OnFlightEnd.Raise(this);
        SaveData();
    }

    /// <summary>It has landed, and its destination is already that of the next leg.</summary>
    public void AirplaneFinishedFlight()
    {
        if (AirplaneAirport.destination == eAirplaneDestination.ToAirport)
            AirplaneStatusChanged(AirplaneAirport.assignStatus);
        AnalyticsModel.CompleteLevel(AirplaneId, animationLandingSkip: false);
        if (AirplaneFacilities.currentFlightWages > 0)
            AnalyticsModel.WagesPaid(this);
    }

    // ---- while it is not shown

    public void TimeTickBackgroundFlight(TimeSpan gameTime, float deltaTime)
    {
        var schedule = AirplaneSchedule;
        if ((schedule.scheduleTimer -= deltaTime) > 0)
            return;
        AnalyticsModel.EndStep(AirplaneId);
        int point = ++schedule.currentAirplaneSchedulePoint;
        if (Phase == eAirplaneSchedulePhase.Landing)
        {
            schedule.SetFlightEnd(skipLanding: false);
            return;
        }
        var points = GetSchedule();
        schedule.StartTimer(point < points.Length ? points[point].RealSecondsDuration : FleetModel.LandingSceneTime);
        if (point >= points.Length)
            schedule.SetSchedulePhase(eAirplaneSchedulePhase.Landing);
        AnalyticsModel.StartStep(AirplaneId, addNewStep: true);
    }

    /// <summary>A facility that is ready puts the next of its kind up for sale.</summary>
    public void TimeTickBackgroundFacilitiesBuild(TimeSpan gameTime, float deltaTime)
    {
        foreach (var facility in FacilitiesInfo.Facilities)
            if (
                facility.BuildingTick(deltaTime)
                && FacilitiesInfo.GetData(facility.FacilityType, facility.Index + 1) is { PurchaseType: ePurchaseType.Locked } next
            )
                next.SetFacilityState(ePurchaseType.AvailableToPurchase);
    }

    public void TimeTickBackgroundManualIncome(TimeSpan gameTime, float deltaTime) => ManualIncomeBackgroundTimer += deltaTime;

    public void ResetManualIncomeBackgroundTimer() => ManualIncomeBackgroundTimer = 0;

    public void TimeTickBackgroundBreakdowns(TimeSpan gameTime, float deltaTime) => BreakdownsBackgroundTimer += deltaTime;

    public void ResetBreakdownsBackgroundTimer() => BreakdownsBackgroundTimer = 0;

    /// <summary>Wages that the player cannot pay are not taken, but stand in the flight's account.</summary>
    public void TimeTickBackgroundWages(TimeSpan gameTime, float deltaTime)
    {
        if (WagesDue(deltaTime) is not (> 0 and var wages))
            return;
        PlayerMoneyModel.TrySpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Auto, wages, redirectToShop: true);
        AirplaneFacilities.currentFlightWages += wages;
    }

    /// <summary>Lets seconds of flight pass.</summary>
    /// <returns>Whole dollars when a minute is full, else 0.</returns>
    public double WagesDue(float deltaTime)
    {
        if ((AirplaneFacilities.currentFlightWagesTimer += deltaTime) < WagesPeriod)
            return 0;
        AirplaneFacilities.currentFlightWagesTimer = 0;
        SaveData(); // with the payment, or a kill would have this minute paid again
        return Math.Truncate(GetCrewWages());
    }

    public void RecalculateAirplaneManualIncome(TimeSpan offlineTime, bool resetPreviousFlight, bool isBackground, bool isFromPlaneSwitch)
    {
        var request = _incomeRequest ??= new() { Airplane = this };
        request.OfflineTime = request.TotalFlightTime = offlineTime;
        (request.ResetPreviousFlight, request.IsBackground, request.IsFromPlaneSwitch) = (
            resetPreviousFlight,
            isBackground,
            isFromPlaneSwitch
        );
        RecalculateAirplaneManualIncomeSignal.Dispatch(request);
    }
}
