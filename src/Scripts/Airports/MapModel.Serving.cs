/*
 * Runs the service at airports from start to finish: passengers boarding, or cargo being loaded.
 * SetServeStart sets the time and status, then OnScheduleUpdate ticks each airport and passes
 * those with an active service to Serve, which compares the new served count with the old one and
 * dispatches FinishAirportServeSignal when no time is left. The state sits on the airport
 * (CurrentServePlaneId, total, served count, times), so a change of seats or pace goes through
 * Retime, which alters number and time together.
 */
namespace Quillmoor.Scripts.Models;

// Boarding, loading and production far from home.
public sealed partial class MapModel
{
    /// <summary>Seconds from the last passenger to the end of the boarding.</summary>
    public const float DelayForLastPassenger = 12;

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public AirportBoardingSignal AirportBoardingSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    /// <summary>Dollars that one passenger pays.</summary>
    public static int GetTicketsPrice(
        AirplaneData? airplaneData,
        RevenueBoosterModel? revenueBoosterModel,
        AirportUpgradable? airportUpgradable
    ) =>
        int.CreateSaturating(
            (revenueBoosterModel?.GetCurrentEarningsMultiplier() ?? 1)
                * ((airplaneData?.GetTicketMultiplier() ?? 1) * (airportUpgradable?.BaseTicketPrice ?? 0))
        );

    /// <summary>Dollars for one trip with cargo.</summary>
    public static double GetTaxPrice(
        AirplaneData airplaneData,
        AirportUpgradable airport,
        AirplaneCargoConfig cargoConfig,
        AirplaneStarsModel airplaneStarsModel
    ) =>
        (double)cargoConfig.GetCargoTax(airplaneStarsModel.GetAirplaneLevel(airplaneData.AirplaneType)) * airport.AirportCargo.BaseTaxPrice;

    /// <summary>Seconds for each passenger.</summary>
    public float GetAirportServiceTime(AirportUpgradable airport) => airport.GetCurrentBoardingTimeAdvantage();

    /// <summary>
    /// The 12 seconds are added once, not per passenger: at 2 seconds each, 10 passengers take 2 *
    /// 10 + 12 = 32. No passengers give 12, no airport gives 0.
    /// </summary>
    public float CalculateAirportBoardingTime(AirportUpgradable? airport, int passengersCount) =>
        airport == null ? 0 : GetAirportServiceTime(airport) * passengersCount + DelayForLastPassenger;

    /// <summary>Starts the timer for the airplane that the dispatcher has put at the airport.</summary>
    public void SetServeStart(int airportID, int serveTotal)
    {
        // The airplane is looked up through the airport, so CurrentServePlaneId must be set before
        // this call. The argument serveTotal counts only for cargo; passengers are taken from the
        // airport's TotalPassengersCount.
        if (GetAirportData(airportID) is not { } airport || FleetModel.GetAirplane(airport.CurrentServePlaneId) is not { } airplane)
            return;
        if (airplane.IsCargo)
        {
            float time = airport.GetCurrentPackageLoadingTimeAdvantage() * serveTotal;
            // No packages would mean 0 seconds, so EmptyLoadingTime steps in. CargoLoaded then
            // goes back to 0, because OnServed loads only what exceeds it: a leftover 5 would hold
            // back the first 5 packages.
            airport.SetOnBoardingTime(time != 0 ? time : CargoRules.EmptyLoadingTime);
            (airplane.AirplaneCargoData.CargoLoaded, airplane.AirplaneCargoData.ResourceType) = (0, airport.AirportCargo.ResourceType);
        }
        else
            airport.SetOnBoardingTime(CalculateAirportBoardingTime(airport, airport.TotalPassengersCount));
        airplane.AirplaneAirport.SetStatus(eAirplaneStatus.Boarding);
        airplane.SaveData();
        SaveData();
        AirportBoardingSignal.Dispatch(airport, airplane);
    }

    /// <summary>From every queue and stand.</summary>
    public void RemovePlaneFromAirports(int airplaneId)
    {
        foreach (var airport in AirportsList)
        {
            airport.AirplanesQueue.RemoveAirplaneFromQueueByID(airplaneId);
            // An airport that is serving another airplane keeps its service; there the id only
            // leaves the queue.
            if (airport.CurrentServePlaneId == airplaneId)
                airport.AirportClearServeInfo();
        }
        SaveData();
    }

    /// <summary>After an absence: nothing is left of the services that ended in it.</summary>
    public void ResetAirportsPassengers()
    {
        foreach (var airport in AirportsList.Where(airport => !airport.ServeIsActiveNow))
            airport.AirportClearServeInfo();
    }

    /// <summary>For a passenger airplane whose seats, or whose airport's pace, have changed while it boards.</summary>
    public void RecalculateBoardingTime(AirplaneData airplane)
    {
        // Cargo is left out because Serve checks its total on each tick.
        if (
            airplane.IsCargo
            || GetAirportData(airplane.AirplaneAirport.airportId) is not { } airport
            || airport.CurrentServePlaneId != airplane.AirplaneId
        )
            return;
        Retime(airport, airplane.Seats, CalculateAirportBoardingTime(airport, airplane.Seats));
        SaveData();
    }

    public void OnScheduleUpdate(float deltaTime)
    {
        // Asked once per tick, since the answer holds for all airports. Building, service and
        // production then run independently of each other.
        bool produces = CargoModel.IsCargoUnlocked();
        foreach (var airport in AirportsList)
        {
            if (airport.CurrentTimeBuilding > 0)
                airport.BuildingTick(deltaTime);
            if (airport.ServeIsActiveNow)
                Serve(airport, deltaTime);
            if (produces && airport.PurchaseType == ePurchaseType.Purchased)
                airport.Manufacture.Update(deltaTime);
        }
    }

    private void Serve(AirportUpgradable airport, float deltaTime)
    {
        // An airplane that can't be found would leave the airport occupied, so its service is
        // cleared and no finish is dispatched.
        if (FleetModel.GetAirplane(airport.CurrentServePlaneId) is not { } airplane)
        {
            airport.AirportClearServeInfo();
            return;
        }
        airport.OnBoardingTimeTick(deltaTime);
        // The possible load is asked for again on each tick. At 3 seconds a package, a fall from
        // 10 to 6 makes the time 18 instead of 30.
        if (airplane.IsCargo && CargoRules.LoadAtAirport(airplane, airport) is var possible && possible != airport.TotalPassengersCount)
            Retime(airport, possible, airport.GetCurrentPackageLoadingTimeAdvantage() * possible);
        int before = airport.ServedPassengersCount;
        var (served, _, progress) = airport.GetCurrentServeInfo(airplane.AirplaneClass);
        // After a retiming the computed count can be lower than before. With 5 served and 4
        // computed, 5 stays and progress shows 0 until the count catches up.
        airport.UpdateCurrentService(Math.Max(served, before), served < before ? 0 : progress);
        if (served > before)
            OnServed(airport, airplane, served);
        // Checked last, so that what this tick has served is loaded and counted before the finish
        // goes out.
        if (airport.LeftServiceTime <= 0)
            FinishAirportServeSignal.Dispatch(airport.ID, false);
    }

    private void OnServed(AirportUpgradable airport, AirplaneData airplane, int served)
    {
        if (airplane.IsCargo)
        {
            // Loads only the difference: 7 served with 5 already loaded adds 2.
            CargoRules.LoadFromAirport(airplane, airport, Math.Max(0, served - airplane.AirplaneCargoData.CargoLoaded));
            airplane.SaveData();
            SaveData();
        }
        airport.TriggerServeNumberIncreased();
    }

    private void OnFacilityStateChanged(FacilityUpgradeInfo change)
    {
        if (
            FleetModel.GetAirplane(change.PlaneType) is { } airplane
            && airplane.GetsSeatsWhileBoarding(change, eAirplaneDestination.ToHeadquarter)
        )
            RecalculateBoardingTime(airplane);
    }

    /// <summary>Another number in another time; the time that has passed stays.</summary>
    private static void Retime(AirportUpgradable airport, int total, float seconds)
    {
        // Hands on a difference, not a new total: from 32 to 52 seconds it is 32 - 52 = -20, and
        // the negative value lengthens the service.
        airport.UpdateTotalPassengers(total);
        airport.SubtractRecalculatedOnBoardingTime(airport.TotalServiceTime - seconds);
    }
}
