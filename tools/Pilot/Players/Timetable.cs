using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>Who flies from which gate, and where to.</summary>
internal static class Timetable
{
    /// <summary>The best airplanes get a place first, spread over all gates; who is better than the worst takes its place.</summary>
    public static void FillGates()
    {
        var ranked = Ranked();
        if (ranked.Find(airplane => GateOf(airplane) == null) is not { } waiting)
            return;
        var gates = Gates.GetPurchasedGates();
        if (
            gates
                .Where(gate => gate.CanAssignNewPlane())
                .MinBy(gate => (waiting.IsCargo && HasCargo(gate), gate.GetAssignedPlanesCount())) is
            { } free
        )
        {
            Get<GateAssignPlaneSignal>().Dispatch(new(waiting.AirplaneId, free.ID));
            ChooseDestinations([]);
        }
        else if (
            ranked.FindLast(airplane => GateOf(airplane) != null) is { } worst
            && ranked.IndexOf(worst) > ranked.IndexOf(waiting)
            && worst.AirplaneAirport.assignStatus == eAirplaneAssignGateStatus.Assigned
        )
            Get<GateDismissPlaneSignal>().Dispatch(worst.AirplaneType, eDismissType.Free);
    }

    /// <summary>Newer airplanes are better; every third place goes to a freighter, and one that a mission names comes first.</summary>
    private static List<AirplaneData> Ranked()
    {
        var (cargo, liners) = (Owned.Where(airplane => airplane.IsCargo).Reverse(), Owned.Where(airplane => !airplane.IsCargo).Reverse());
        var places = liners
            .Select((airplane, n) => (airplane, Place: (double)n))
            .Concat(cargo.Select((airplane, n) => (airplane, Place: 1.5 + 2 * n)));
        return [.. places.OrderBy(entry => IsAskedFor(entry.airplane) ? -1 : entry.Place).Select(entry => entry.airplane)];

        static bool IsAskedFor(AirplaneData airplane) =>
            Goals.Any(goal =>
                goal.MissionType is eMissionType.BuildFacilityInPlane or eMissionType.SendPassengersUsingPlane
                && goal.AirplaneType == airplane.AirplaneType
            );
    }

    private static bool HasCargo(GateUpgradable gate) =>
        Owned.Any(airplane => airplane.IsCargo && gate.IsPlaneAssignToGate(airplane.AirplaneId));

    /// <summary>First where missions ask for. Gates with a freighter fetch what is missing, then what there is least of; all others
    /// fly where tickets are dearest.</summary>
    public static void ChooseDestinations(eWarehouseResourceType[] missing)
    {
        if (!Gates.IsSelectDestinationAvailable)
        {
            MoveFreighter();
            return;
        }
        var (stock, warehouse) = (Get<WarehouseResourcesModel>(), Get<WarehouseModel>());
        var open = Map.GetPurchasedAirports()
            .Where(airport => airport != Map.GetRegionHeadquarter(0))
            .OrderByDescending(airport => airport.BaseTicketPrice)
            .ToList();
        var wanted = new Queue<eWarehouseResourceType>(
            open.Select(airport => airport.AirportCargo.ResourceType)
                .Distinct()
                .OrderBy(goods =>
                    (
                        !Goals.Any(goal => goal.ResourceType == goods),
                        !missing.Contains(goods),
                        stock.GetResourceAmount(goods) / warehouse.GetResourceCapacity(goods)
                    )
                )
        );
        var asked = Goals.OfType<AAirportFlightsMission>().Select(goal => goal.AirportId).ToArray();
        var gates = Gates.GetPurchasedGates().OrderBy(gate => (!HasCargo(gate), gate.GetAssignedPlanesCount() == 0)).ToList();
        foreach (var airport in open.FindAll(airport => asked.Contains(airport.ID)))
            if (gates.FindLast(HasLiner) is { } gate)
                Settle(gate, airport);
        while (gates is [var gate, ..] && open is [var dearest, ..])
            Settle(
                gate,
                (
                    HasCargo(gate) && wanted.TryDequeue(out var goods)
                        ? open.Find(airport => airport.AirportCargo.ResourceType == goods)
                        : null
                ) ?? dearest
            );

        void Settle(GateUpgradable gate, AirportUpgradable airport)
        {
            gates.Remove(gate);
            open.Remove(airport);
            if (gate.DestinationAirportId != airport.ID)
                Get<GateAssignAirportSignal>().Dispatch(new(airport, gate));
        }
    }

    /// <summary>While destinations are fixed, the freighter changes gates when the store of its goods is full and another is not.</summary>
    private static void MoveFreighter()
    {
        if (
            Owned.FirstOrDefault(airplane => airplane.IsCargo) is not { } freighter
            || GateOf(freighter) is not { } from
            || !IsStocked(from)
        )
            return;
        if (Gates.GetPurchasedGates().Find(gate => !IsStocked(gate)) is not { } to)
            return;
        if (to.CanAssignNewPlane())
            Get<GateReassignPlaneSignal>().Dispatch(new(freighter.AirplaneId, to.ID), eDismissType.Free);
        else if (from.CanAssignNewPlane())
            Get<GateReassignPlaneSignal>()
                .Dispatch(new(Owned.First(airplane => GateOf(airplane) == to).AirplaneId, from.ID), eDismissType.Free);

        static bool IsStocked(GateUpgradable gate) =>
            Map.GetAirportData(gate.DestinationAirportId) is not { } airport
            || Get<WarehouseResourcesModel>().IsWarehouseFull(airport.AirportCargo.ResourceType);
    }

    private static bool HasLiner(GateUpgradable gate) =>
        Owned.Any(airplane => !airplane.IsCargo && gate.IsPlaneAssignToGate(airplane.AirplaneId));
}
