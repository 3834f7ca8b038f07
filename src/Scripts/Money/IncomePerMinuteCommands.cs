/*
 * Estimates income per minute at two levels, with IncomeModel as the place where results are
 * handed over. The airplane command works out money and seconds for one round trip and stores
 * three figures: now, without booster, and at the next level. The gate command dispatches the
 * airplane signal for each plane it counts and reads those figures straight back, so the estimate
 * must be finished when Dispatch returns.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Estimates what one airplane earns in a minute of its round trip, to where its gate flies from now on: players compare
/// routes by that. Freighters only cost.</summary>
public sealed class AirplaneIncomePerMinuteCommand : Command
{
    [Inject]
    public int AirplaneId { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public RevenueBoosterModel RevenueBoosterModel { get; set; }

    public override void Execute()
    {
        // Writes all three figures even if they are zeros, so a plane that lost its gate doesn't
        // keep an old estimate.
        var (now, withoutBooster, nextLevel) = Estimate();
        IncomeModel.UpdateAirplaneIncomePerMinute(AirplaneId, now);
        IncomeModel.UpdateAirplaneIncomePerMinuteWithoutBooster(AirplaneId, withoutBooster);
        IncomeModel.UpdateAirplaneIncomePerMinuteNextLevel(AirplaneId, nextLevel);
    }

    private (int Now, int WithoutBooster, int NextLevel) Estimate()
    {
        // The destination comes from the gate in GateIndexInProcess, while the round trip is timed
        // with the gate in assignedGateIndex; the two can differ. If any link in this chain is
        // missing, all three figures are 0.
        if (
            FleetModel.GetAirplane(AirplaneId) is not { IsPurchased: true, AirplaneAirport: { IsAssignedToGate: true } route } airplane
            || GatesModel.GetGateByID(route.GateIndexInProcess) is not { } working
            || GatesModel.GetGateByID(route.assignedGateIndex) is not { } gate
            || MapModel.GetAirportData(working.DestinationAirportId) is not { } airport
        )
            return default;
        return airplane.IsCargo ? ForCargo(airplane, gate, airport) : ForPassengers(airplane, gate, airport);
    }

    private (int, int, int) ForPassengers(AirplaneData airplane, GateUpgradable gate, AirportUpgradable airport)
    {
        double seats = airplane.Seats,
            flight = airplane.GetAirplaneFlightTime(),
            automated = airplane.GetTotalAutomatedIncome();
        // Only whole wage periods count: a flight of 2.5 periods costs two wages.
        double wages = airplane.GetCrewWages() * Math.Truncate(flight / AirplaneData.WagesPeriod);
        // Taken once for all three figures, so the next level differs from now only in its ticket
        // multiplier.
        double round = airplane.EstimateRoundTrip(gate, airport);
        float booster = RevenueBoosterModel.GetCurrentEarningsMultiplier();
        return (At(airplane.Level, booster), At(airplane.Level, 1), At(airplane.Level + 1, booster));

        // Counts both legs; the booster raises tickets and automated income but not wages. With
        // 100 seats, price 2, multiplier 1.5, automated income 20, booster 2, wages 40 and a round
        // of 120 seconds: 2 * (2 * (300 + 20) - 40) = 1200, which is 600 a minute.
        int At(int level, float boost) =>
            PerMinute(
                2 * (boost * (seats * airport.BaseTicketPrice * airplane.GetTicketMultiplierForLevel(level) + automated) - wages),
                round
            );
    }

    private (int, int, int) ForCargo(AirplaneData airplane, GateUpgradable gate, AirportUpgradable airport)
    {
        if (FleetModel.GetAirplaneCargoConfig(airplane.AirplaneType) is not { } cargo)
            return default;
        double perUnit = gate.GetCurrentPackageLoadingTimeAdvantage() + airport.GetCurrentPackageLoadingTimeAdvantage();
        // No booster enters a freighter's figure, so the same number serves with and without it.
        int now = At(airplane.Level);
        return (now, now, At(airplane.Level + 1));

        // The result is negative because the tax is a cost. Loading time counts the units that fit
        // both plane and storage: at 3 seconds each, capacity 40 and storage 30, that is 90
        // seconds. Two flights of 45 make it 180, so a tax of 30 becomes -10 a minute.
        int At(int level) =>
            PerMinute(
                -(double)cargo.GetCargoTax(level) * airport.AirportCargo.BaseTaxPrice * airplane.GetTicketMultiplier(),
                perUnit * Math.Min(cargo.GetPlaneCapacity(level), airport.Manufacture.StorageCapacity)
                    + 2 * airplane.GetAirplaneFlightTime(level, withLanding: true)
            );
    }

    /// <summary>Stops at the limits of its type.</summary>
    private static int PerMinute(double money, double seconds) => seconds > 0 ? (int)(money * 60 / seconds).RoundUp() : 0;
}

/// <summary>Adds up the estimates of a gate's airplanes. One that is changing gates counts for the one it leaves.</summary>
public sealed class GateIncomePerMinuteCommand : Command
{
    [Inject]
    public int GateIndex { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public AirplaneIncomePerMinuteSignal AirplaneIncomePerMinuteSignal { get; set; }

    public override void Execute()
    {
        double now = 0,
            withoutBooster = 0,
            nextLevel = 0;
        // A gate that is unknown or not purchased has nothing to loop over, so zeros replace its
        // earlier sums.
        foreach (var slot in GatesModel.GetGateByID(GateIndex) is { IsGatePurchased: true } gate ? gate.AssignedPlanesList : [])
        {
            // A plane moving from gate 2 to gate 5 is skipped at 5 and counted at 2, so it doesn't
            // enter both sums.
            if (
                FleetModel.GetAirplane(slot.planeID)?.AirplaneAirport
                    is { assignStatus: eAirplaneAssignGateStatus.AssignedToAnotherGate } moving
                && moving.previousGateIndex != GateIndex
            )
                continue;
            // Must come before the reads below, which take what this estimate has just stored.
            AirplaneIncomePerMinuteSignal.Dispatch(slot.planeID);
            now += IncomeModel.GetAirplaneIncomePerMinute(slot.planeID);
            withoutBooster += IncomeModel.GetAirplaneIncomePerMinuteWithoutBooster(slot.planeID);
            nextLevel += IncomeModel.GetAirplaneIncomePerMinuteNextLevel(slot.planeID);
        }
        IncomeModel.UpdateGateIncomePerMinute(GateIndex, (int)now);
        IncomeModel.UpdateGateIncomePerMinuteWithoutBooster(GateIndex, (int)withoutBooster);
        IncomeModel.UpdateGateIncomePerMinuteNextLevel(GateIndex, (int)nextLevel);
    }
}
