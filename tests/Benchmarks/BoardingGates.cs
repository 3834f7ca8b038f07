/*
 * Starts the game in a temporary folder with a fixed seed, unlocks its gates, sends an airplane to
 * each through the game's own signals and measures a frame while they board. Get takes models and
 * signals from the first context, so it works only once a game has started.
 */
using Container;
using Quillmoor.Scripts;
using Quillmoor.Scripts.Airplane;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.Services.UpgradesService;

namespace Benchmarks;

/// <summary>A frame of the whole headquarters while all six gates board large airplanes.</summary>
internal static class BoardingGates
{
    internal static void Measure(Table table)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        using (var game = Airline.Start(new() { DataFolder = folder, Seed = 1 }))
        {
            while (!Airline.IsInPlay(game))
                People.Frame(game);
            Get<GatesModel>().Gates.ForEach(gate => Get<GatesModel>().UnlockGatesByIndex(gate.ID));
            Get<GatesModel>().Gates.ForEach(Board);
            // Twenty seconds' worth of frames, if each is a sixtieth, for the airplanes to arrive
            // and boarding to begin.
            for (int i = 0; i < 1200; i++)
                People.Frame(game);
            int boarding = Get<GatesModel>().Gates.Count(gate => gate.ServeIsActiveNow);
            table.Measure("A frame of the headquarters with six gates boarding", 3, () => game.Frame(1 / 60.0), times: 500);
            // Checked after the measuring, because a gate that finished early would have made the
            // frames cheaper than the row claims.
            if (!Get<GatesModel>().Gates.TrueForAll(gate => gate.ServeIsActiveNow))
                throw new InvalidOperationException($"{boarding} gates were boarding, and not all until the end.");
        }
        Directory.Delete(folder, true);
    }

    private static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    private static void Board(GateUpgradable gate)
    {
        // Counting down by the gate's ID gives each gate another airplane: ID 2 takes the type two
        // below Airplane14.
        var airplane = Get<FleetModel>()[eAirplaneType.Airplane14 - gate.ID];
        airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        foreach (var seats in airplane.FacilitiesInfo.GetData(eFacilityType.Seats))
            seats.SetFacilityState(ePurchaseType.Purchased);
        // Takes the first airport without a gate, so the signal must have assigned it before the
        // next call looks; First throws if none is left.
        Get<GateAssignAirportSignal>()
            .Dispatch(
                new(Get<MapModel>().AirportsList.First(airport => airport is { IsHeadquarter: false, DestinationGateId: < 0 }), gate)
            );
        Get<GateAssignPlaneSignal>().Dispatch(new(airplane.AirplaneId, gate.ID));
    }
}
