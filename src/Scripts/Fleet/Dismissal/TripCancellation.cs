/*
 * Prices the calling off of a trip and carries it out against soft currency. A popup shows PriceOf
 * and later hands the same figure back to TryDismissNow or TryMoveNow. Both go through TryPay,
 * which checks the trip, takes the money and reports the spending, and only then is the dismiss or
 * reassign signal sent with the Soft type. A result of false means that no signal went out.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>Calls an airplane's trip off, for what that is worth. Nothing is paid for an order that cannot be carried out.</summary>
public sealed class TripCancellation
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GateAssignments GateAssignments { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public GateDismissPlaneSignal GateDismissPlaneSignal { get; set; }

    [Inject]
    public GateReassignPlaneSignal GateReassignPlaneSignal { get; set; }

    /// <summary>
    /// An airplane without a gate is not on a trip, and neither is one that has a gate but is
    /// waiting at home.
    /// </summary>
    public static bool IsOnTrip(AirplaneData airplane) => airplane.AirplaneAirport.IsAssignedToGate && !airplane.IsWaitingAtHome();

    /// <summary>Whole dollars: a multiple of the tickets on board, or of the cargo's tax.</summary>
    public double PriceOf(AirplaneData airplane)
    {
        if (MapModel.GetAirportData(airplane.AirplaneAirport.airportId) is not { } airport)
            return 0;

        var rules = ConfigsHolderModel.GetOnBoardingConfig();
        // The product is rounded down. With 75 passengers, a ticket price of 3, a ticket
        // multiplier of 1.5 and a rule of 0.1, it is 33.75, so the price is 33. A freighter
        // without a cargo config has a tax of 0 and so costs 0.
        return MathF.Floor(
            airplane.IsCargo
                ? (float)airport.AirportCargo.BaseTaxPrice
                    * (FleetModel.GetAirplaneCargoConfig(airplane.AirplaneType)?.GetCargoTax(airplane.Level) ?? 0)
                    * rules.CargoCancelFlightSCMultiplier
                : (float)GetPassengersCount(airplane)
                    * airport.BaseTicketPrice
                    * airplane.GetTicketMultiplier()
                    * rules.PassengerCancelFlightSCMultiplier
        );
    }

    /// <summary>
    /// The arms are tried in order, so a flight to headquarters counts its seats whatever its
    /// status. Otherwise an airplane under way counts its own passengers, and a boarding one those
    /// its gate has served so far.
    /// </summary>
    private int GetPassengersCount(AirplaneData airplane) =>
        airplane.AirplaneAirport switch
        {
            { destination: eAirplaneDestination.ToHeadquarter } => airplane.Seats,
            { status: eAirplaneStatus.OnWay } => airplane.Passengers.passengersCounter,
            { status: eAirplaneStatus.Boarding } route => GatesModel.GetGateByID(route.GateIndexInProcess)?.ServedPassengersCount ?? 0,
            _ => 0,
        };

    /// <param name="price">The one that the player was told.</param>
    public bool TryDismissNow(AirplaneData airplane, double price)
    {
        if (!TryPay(airplane, price, $"{ItemName.airplane_dismiss}"))
            return false;

        GateDismissPlaneSignal.Dispatch(airplane.AirplaneType, eDismissType.Soft);
        AnalyticsModel.AssignPlaneToGate(airplane.AirplaneAirport.assignedGateIndex, -1, airplane.AirplaneId, null);
        return true;
    }

    /// <inheritdoc cref="TryDismissNow"/>
    public bool TryMoveNow(AirplaneData airplane, int gateId, double price)
    {
        // The gate is asked before the payment, since || stops at the first failure: a move that
        // is not possible costs nothing.
        if (
            !GateAssignments.CanMove(airplane, gateId)
            || !TryPay(airplane, price, GetItemName(ItemName.plane_instant_reassign, airplane.AirplaneId))
        )
            return false;

        GateReassignPlaneSignal.Dispatch(new(airplane.AirplaneId, gateId), eDismissType.Soft);
        return true;
    }

    private bool TryPay(AirplaneData airplane, double price, string item)
    {
        // The trip is checked again before the money is touched. A player who is short of money
        // gets false and is not led to the shop.
        if (
            !IsOnTrip(airplane)
            || !PlayerMoneyModel.TrySpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Manually, price, redirectToShop: false)
        )
            return false;

        AnalyticsModel.SpendCurrency(
            GenerateId(),
            ItemType.consumable,
            item,
            1,
            GetCurrencyName(CurrencyType.Soft),
            price,
            ScreenType.gate_assign_plane,
            ItemCategory.speed_up,
            GetAirplaneName(airplane.AirplaneId)
        );
        return true;
    }
}
