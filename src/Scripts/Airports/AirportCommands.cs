/*
 * Starts the building of an airport and ends the service of an airplane at one.
 * FinishAirportServeCommand finds the airport and the airplane it serves, pays the tickets, clears
 * the service, saves the map and lets the airplane depart. The airplane is known only by the id in
 * the airport's service data, so it is looked up before that is cleared.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

public sealed class AirportStartBuildSignal : Signal<AirportUpgradable, ScreenType>;

/// <summary>An airport begins to serve an airplane.</summary>
public sealed class AirportBoardingSignal : Signal<AirportUpgradable, AirplaneData>;

/// <summary>The airport's id, and whether the rest was skipped. Listeners still find the airplane there.</summary>
public sealed class FinishAirportServeSignal : Signal<int, bool>;

public sealed class AirportBuildCommand : Command
{
    [Inject]
    public AirportUpgradable Airport { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    public override void Execute() => MapModel.StartBuilding(Airport);
}

/// <summary>The airport pays for all its passengers at once, and sends the airplane home.</summary>
public sealed class FinishAirportServeCommand : Command
{
    [Inject]
    public int AirportIndex { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public PlayerMoneyChange PlayerMoneyChange { get; set; }

    public override void Execute()
    {
        // An unknown airport, or one that serves nobody, ends the command with nothing paid or
        // saved.
        if (MapModel.GetAirportData(AirportIndex) is not { ServeIsActiveNow: true } airport)
            return;
        var airplane = FleetModel.GetAirplane(airport.CurrentServePlaneId);
        // Cargo airplanes and airports not yet purchased bring no ticket money. A missing airplane
        // fails the test too, as null is not equal to false, but the service is still cleared and
        // saved.
        if (airplane?.IsCargo == false && airport.PurchaseType == ePurchaseType.Purchased)
            PayTickets(airplane, airport);
        airport.AirportClearServeInfo();
        MapModel.SaveData();
        airplane?.Depart();
    }

    private void PayTickets(AirplaneData airplane, AirportUpgradable airport)
    {
        // A ticket price of 150 and 80 passengers give 12000. The limit is checked before the
        // dispatch below, while the balance does not yet hold this payment.
        double amount = (double)MapModel.GetTicketsPrice(airplane, RevenueBoosterModel, airport) * airport.TotalPassengersCount,
            received = PlayerMoneyModel.CheckSoftLimits(amount, false);
        PlayerMoneyChange.Dispatch([
            new(
                CurrencyType.Soft,
                amount,
                LocalizationModel.GetLocale("Common/UIKEY_FINISH_AIRPORT_SERVE_NOTIFICATION", airport.ShortName)
            ),
        ]);
        // Analytics get the sum that CheckSoftLimits returned, while the money change carries the
        // full amount; at zero nothing is reported.
        if (received > 0)
            AnalyticsModel.GetCurrencyProductionLine(
                GetTicketsSource(ScenesModel.CurrentScene),
                received,
                CurrencyType.Soft,
                sourceId: AnalyticsModel.GetStepId(airplane.AirplaneId, StepName.takeoff),
                itemProductionLine: GetAirportName(airport.ShortName)
            );
    }
}
