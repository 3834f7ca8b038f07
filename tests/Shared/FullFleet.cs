/*
 * Brings a running game to its largest state for tests that need a heavy load. Open raises the
 * account first, then completes the airplanes, opens airports, cargo and deposit, and last
 * dispatches the signals that join gates with airports and airplanes with gates. RunCashMissions
 * can replace the running missions afterwards. Everything is fetched through Get from the first
 * context, which must therefore exist before any call.
 */
namespace Quillmoor.Scripts;

/// <summary>The busiest airline that there can be: every airplane, fully built and collecting by itself, at all gates.</summary>
internal static class FullFleet
{
    private const int Level = 40;

    internal static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    internal static void Open()
    {
        var (fleet, gates, map, account) = (Get<FleetModel>(), Get<GatesModel>().Gates, Get<MapModel>(), Get<AccountLevelModel>());
        account.SetLevel(Level);
        // The count of received rewards is set to the same level, so that none of them counts as
        // still to be received.
        account.SaveModel.ReceivedLevelRewardsCount = Level;
        Array.ForEach(fleet.Airplanes, Complete);
        map.OpenAirportsOfLevel();
        Get<CargoModel>().CheckUnlockCargo();
        Get<DepositModel>().GetDepositData().UpgradeToMaxRank();
        Get<DepositModel>().StartInitialize();
        // Zip pairs gates and airports in order and stops at the shorter list.
        foreach (var (gate, airport) in gates.Zip(map.GetPurchasedAirports()))
        {
            gate.SetPurchased();
            for (int rank = 1; rank <= gate.Ranks; rank++)
                gate.SetAvailableToAssignSlots(rank);
            Get<GateAssignAirportSignal>().Dispatch(new(airport, gate));
        }
        // The remainder deals the airplanes round the gates: with 3 gates, airplanes 0 to 4 go to
        // 0, 1, 2, 0 and 1.
        foreach (var (i, airplane) in fleet.Airplanes.Index())
            Get<GateAssignPlaneSignal>().Dispatch(new(airplane.AirplaneId, gates[i % gates.Count].ID));
    }

    private static void Complete(AirplaneData airplane)
    {
        airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        airplane.FacilitiesInfo.UnlockFacilities();
        airplane.FacilitiesInfo.MaxUpgradeFacilities();
        airplane.FacilitiesInfo.BuyAllFacilitiesCrew();
        airplane.FacilitiesInfo.AutocollectFacilities();
    }

    /// <summary>In place of the chapter's missions, so many that count every dollar and never get enough.</summary>
    internal static AMissionStrategy[] RunCashMissions(int count)
    {
        var missions = Get<MissionsModel>();
        missions.SetDisableMissionsTimer(true);
        foreach (var running in missions.ActiveMissions)
            running.SkipMission();
        // The spread runs Start for every number at once, so all missions are running on return; a
        // count of 3 gives the IDs 9000, 9001 and 9002.
        return [.. Enumerable.Range(9000, count).Select(Start)];

        AMissionStrategy Start(int id)
        {
            // The row is a copy with its own ID, so the configuration keeps its row as it was.
            var row = missions.GetMissionsConfig().GetFirstDuplicateConfig(eMissionType.CollectMoney)! with { ID = id };
            var mission = AMissionStrategy.Create(missions.GetMissionsConfig(), row, new() { id = id })!;
            mission.StartMission();
            // Set after the start, so that it replaces whatever target the start has put there.
            mission.MissionOptions.TargetValue = int.MaxValue;
            return mission;
        }
    }
}
