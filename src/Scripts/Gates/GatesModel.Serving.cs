/*
 * Runs the service at the gates, from the start of the timer to the last ticket or package.
 * SetServeStart needs the gate's serving airplane to be set already; it fixes the length of the
 * service, saves, and announces the start. OnScheduleUpdate then drives Serve, which ticks the
 * time, lets Advance turn it into a count, and has SellTickets or LoadCargo turn the newcomers
 * into money or cargo. Once no time is left, Finish sends the closing signal. Progress is kept in
 * the gate itself, so removing an airplane or buying seats acts on the same numbers.
 */
namespace Quillmoor.Scripts.Models;

using static AnalyticsHelper;

// Boarding and loading. How many are aboard follows from the time that is left, so any frame rate comes to the same money.
public sealed partial class GatesModel
{
    /// <summary>Seconds that each passenger takes besides the gate's own time.</summary>
    public const float TimeToPassengerGoFromQueue = 1.3f;

    /// <summary>Seconds from the last ticket to the end of the boarding.</summary>
    public const float DelayForLastPassenger = 9;

    private const float TutorialWalk = 3;

    public readonly GameEvent<OnboardServeData> OnGateServed = new();

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public StartGateServeSignal StartGateServeSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    /// <summary>Seconds for each passenger.</summary>
    public float GetGateServiceTime(int gateId) => _gates[gateId].GetCurrentBoardingTimeAdvantage();

    /// <summary>
    /// With a walk of 3 seconds, a gate time of 1 and 10 passengers: 3 + (1 + 1.3) * 10 + 9 = 35
    /// seconds.
    /// </summary>
    public float CalculateGateOnBoardingTime(GateUpgradable gate, int passengersCount) =>
        WalkTime(gate) + ((gate.GetCurrentBoardingTimeAdvantage() + TimeToPassengerGoFromQueue) * passengersCount + DelayForLastPassenger);

    /// <summary>
    /// A gate's destination of zero or more sets the price; with a negative one the airport in the
    /// airplane's own route does.
    /// </summary>
    public int GetTicketsPrice(AirplaneData airplane, GateUpgradable gate)
    {
        int airportId = gate.DestinationAirportId >= 0 ? gate.DestinationAirportId : airplane.AirplaneAirport.airportId;
        return MapModel.GetTicketsPrice(airplane, RevenueBoosterModel, MapModel.GetAirportData(airportId));
    }

    /// <summary>Of one full boarding.</summary>
    public int GetCheckInIncome(AirplaneData airplane, GateUpgradable gate) =>
        int.CreateSaturating((long)GetTicketsPrice(airplane, gate) * airplane.Seats);

    /// <summary>
    /// While the headquarters tutorial runs, or the one that stands in for it, the walk is a fixed
    /// 3 seconds whatever the gate says.
    /// </summary>
    private float WalkTime(GateUpgradable gate) =>
        TutorialsManager.IsTutorialActive(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter))
            ? TutorialWalk
            : gate.TimeForPassengerGoingToGate;

    /// <summary>Starts the timer for the airplane that the dispatcher has put at the gate.</summary>
    public void SetServeStart(int gateId, int serveTotal, int serveLeft)
    {
        if (GetGateByID(gateId) is not { } gate || FleetModel.GetAirplane(gate.CurrentServePlaneId) is not { } airplane)
            return;
        if (airplane.IsCargo)
        {
            // Nothing to load gives a time of zero, which Serve would count as finished. The empty
            // loading time takes its place, raised by a percentage: 10 seconds with a BoardingTime
            // of 20 become 10 + 20 * 10 / 100 = 12.
            float time = gate.GetCurrentPackageLoadingTimeAdvantage() * serveTotal;
            gate.SetOnBoardingTime(
                time != 0 ? time : CargoRules.EmptyLoadingTime + ManagersModelIAP.BoardingTime * CargoRules.EmptyLoadingTime / 100
            );
            airplane.AirplaneCargoData.CargoLoaded = 0;
            airplane.AirplaneCargoData.ResourceType = CargoRules.WantedResource(airplane);
        }
        else
        {
            gate.SetGateServeDelayFromPassengers(WalkTime(gate));
            // The length follows from the gate's own total and not from serveTotal, so the gate
            // must know its passengers before this call.
            gate.SetOnBoardingTime(CalculateGateOnBoardingTime(gate, gate.TotalPassengersCount));
        }
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.Boarding);
        Save(airplane);
        StartGateServeSignal.Dispatch(new(gateId, serveTotal, serveLeft));
    }

    /// <summary>The gate is free for the next airplane.</summary>
    public void EndService(GateUpgradable gate)
    {
        gate.GateClearServeInfo();
        gate.SetServeStatus(eGateServeStatus.ReadyToServe);
        SaveData();
    }

    /// <summary>After an absence: nothing is left of the services that ended in it.</summary>
    public void ResetGatesPassengers()
    {
        // Gates in service or waiting for money keep their numbers, since their airplanes are
        // still standing there.
        foreach (var gate in _gates.Where(gate => gate.GateServeStatus == eGateServeStatus.ReadyToServe))
            gate.GateClearServeInfo();
    }

    public void OnScheduleUpdate(float deltaTime)
    {
        foreach (var gate in _gates)
        {
            if (gate.CurrentTimeBuilding > 0)
                gate.BuildingTick(deltaTime);
            if (gate.ServeIsActiveNow)
                Serve(gate, deltaTime);
        }
    }

    private void Serve(GateUpgradable gate, float deltaTime)
    {
        // Without its airplane the service is dropped: the gate is freed, but no finishing signal
        // or income report goes out.
        if (FleetModel.GetAirplane(gate.CurrentServePlaneId) is not { } airplane)
        {
            EndService(gate);
            return;
        }
        // The tick comes first, because the count below is worked out from the time that is left.
        gate.OnBoardingTimeTick(deltaTime);
        if (airplane.IsCargo)
            LoadCargo(gate, airplane);
        else
            SellTickets(gate, airplane);
        // Asked again because selling and loading send out events, and a listener could have ended
        // the service meanwhile.
        if (gate.ServeIsActiveNow && gate.LeftServiceTime <= 0)
            Finish(gate, airplane);
    }

    /// <returns>How many have come aboard since the last frame. Nobody leaves again, whatever has become of the pace.</returns>
    private static int Advance(GateUpgradable gate, eAirplaneClass airplaneClass)
    {
        // With 12 aboard and 15 now due, 3 are returned. If a slower pace makes only 10 due, 12
        // stay, the progress shows 0 and 0 is returned until the count passes 12.
        int before = gate.ServedPassengersCount;
        var (served, _, progress) = gate.GetCurrentServeInfo(airplaneClass);
        gate.UpdateCurrentService(Math.Max(served, before), served < before ? 0 : progress);
        return gate.ServedPassengersCount - before;
    }

    private void SellTickets(GateUpgradable gate, AirplaneData airplane)
    {
        int boarded = Advance(gate, eAirplaneClass.Passengers);
        if (boarded == 0)
            return;
        // A long frame can bring several aboard at once, and all are paid for: 3 at 40 make 120.
        // The price becomes a double before the multiplication, so the product can't overflow an
        // int.
        double amount = (double)GetTicketsPrice(airplane, gate) * boarded;
        gate.TriggerServeNumberIncreased(amount);
        AddCurrencySignal.DispatchEarnings(amount);
    }

    private void LoadCargo(GateUpgradable gate, AirplaneData airplane)
    {
        // What can be loaded may change during the loading, so it is asked for on each tick. If 10
        // packages at 2 seconds shrink to 6, the whole service is set to 12 seconds. While the
        // number stays the same, zero included, the time set at the start stands.
        int possible = CargoRules.LoadAtGate(airplane);
        if (possible != gate.TotalPassengersCount)
            Retime(gate, possible, gate.GetCurrentPackageLoadingTimeAdvantage() * possible);
        int loaded = Advance(gate, eAirplaneClass.Cargo);
        if (loaded == 0)
            return;
        // Loading earns nothing, hence the zero below. The airplane is saved with the gates after
        // each load, so that its cargo and their count agree.
        CargoRules.LoadFromWarehouse(airplane, loaded);
        gate.TriggerServeNumberIncreased(0);
        Save(airplane);
    }

    private void Finish(GateUpgradable gate, AirplaneData airplane)
    {
        // The money and the step are read before the signal, whose listeners may clear the gate
        // and send the airplane on.
        double taken = gate.MoneyGatheredWhileServe;
        string step = AnalyticsModel.GetStepId(airplane.AirplaneId, StepName.takeoff);
        FinishGateServeSignal.Dispatch(gate.ID, false);
        AnalyticsModel.GetCurrencyProductionLine(
            GetTicketsSource(ScenesModel.CurrentScene),
            taken,
            CurrencyType.Soft,
            sourceId: step,
            itemProductionLine: GetGateName(gate.ID)
        );
    }

    /// <summary>Seats that are bought during the boarding are filled at its end.</summary>
    private void OnFacilityStateChanged(FacilityUpgradeInfo change)
    {
        if (
            FleetModel.GetAirplane(change.PlaneType) is not { } airplane
            || !airplane.GetsSeatsWhileBoarding(change, eAirplaneDestination.ToAirport)
        )
            return;
        // Both sides must name each other, or the seats of this airplane would stretch the
        // boarding of another one.
        if (GetGateByID(airplane.AirplaneAirport.GateIndexInProcess) is { } gate && gate.CurrentServePlaneId == airplane.AirplaneId)
        {
            Retime(gate, airplane.Seats, CalculateGateOnBoardingTime(gate, airplane.Seats));
            SaveData();
        }
    }

    /// <summary>Another number in another time; the time that has passed stays.</summary>
    private static void Retime(GateUpgradable gate, int total, float seconds)
    {
        gate.UpdateTotalPassengers(total);
        // Going from 60 seconds to 75 subtracts -15, which lengthens the service; going to 45
        // subtracts 15.
        gate.SubtractRecalculatedOnBoardingTime(gate.TotalServiceTime - seconds);
    }

    private void TellServed(GateUpgradable gate, int count, bool isSkipped)
    {
        // The airport and the type come from the airplane at the gate, so this has to run before
        // the gate is cleared; with no airplane nothing is raised.
        if (FleetModel.GetAirplane(gate.CurrentServePlaneId) is { } airplane)
            OnGateServed.Raise(new(gate.ID, airplane.AirplaneAirport.airportId, airplane.AirplaneType, count, isSkipped));
    }

    /// <summary>Both in one frame, or after a kill they would disagree on where the airplane is.</summary>
    private void Save(AirplaneData airplane)
    {
        SaveData();
        airplane.SaveData();
    }
}
