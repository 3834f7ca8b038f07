using Quillmoor.Scripts;

namespace Pilot.Players;

/// <summary>What a player sees of his airline. Models are asked for anew each time: an absence starts the game afresh.</summary>
internal static class Sight
{
    public static T Get<T>()
        where T : class => Container.Context.First!.InjectionBinder.GetInstance<T>();

    public static FleetModel Fleet => Get<FleetModel>();
    public static GatesModel Gates => Get<GatesModel>();
    public static MapModel Map => Get<MapModel>();
    public static MissionsModel Missions => Get<MissionsModel>();
    public static BuildersModel Builders => Get<BuildersModel>();

    public static int Level => Get<AccountLevelModel>().CurrentLevel;
    public static double Cash => Get<PlayerMoneyModel>().GetCurrencyAmount(CurrencyType.Soft);
    public static double Safe => Get<DepositModel>().GetSoftCurrencyLimit();

    /// <summary>A minute's, as the HUD shows it.</summary>
    public static double Income => Get<IncomeModel>().TotalIncomePerMinute;

    public static IEnumerable<AirplaneData> Owned => Fleet.Airplanes.Where(airplane => airplane.IsPurchased);
    public static IEnumerable<AMissionStrategy> Goals => Missions.ActiveMissions.Where(mission => !mission.IsMissionCompleted());

    public static int IncomeOf(AirplaneData airplane) => Get<IncomeModel>().GetAirplaneIncomePerMinute(airplane.AirplaneId);

    public static GateUpgradable? GateOf(AirplaneData airplane) => Gates.Gates.Find(gate => gate.IsPlaneAssignToGate(airplane.AirplaneId));
}
