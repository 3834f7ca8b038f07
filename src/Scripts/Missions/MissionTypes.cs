namespace Quillmoor.Scripts;

using System.ComponentModel;
using Quillmoor.Scripts.Core;
using static global::Core.Enums.EnumsHelper;

/// <summary>Milestones are reached once; fillers can come again and again.</summary>
public enum eMissionLogicType
{
    None,
    Milestone,
    Filler,
}

public enum eMissionType
{
    None,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Build gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BUILD_GATE")]
    BuildGate = 1,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Unlock airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UNLOCK_AIRPORT")]
    UnlockAirport = 2,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_GATE")]
    UpgradeGate = 3,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_AIRPORT")]
    UpgradeAirport = 4,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Get stars for plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_GET_STARS_FOR_PLANE")]
    GetStarsForPlane = 5,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Collect dollars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_MONEY")]
    CollectMoney = 6,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach player level")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_PLAYER_MONEY")]
    ReachPlayerLevel = 7,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Sell tickets to destination")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SELL_TICKETS_TO_DESTINATION")]
    SellTicketsToDestination = 8,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS")]
    MakeFlights = 9,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers in rank planes")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGERS_IN_PLANE")]
    SendPassengersInPlane = 10,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers using plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGER_USING_PLANE")]
    SendPassengersUsingPlane = 11,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Boost service in the plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BOOST_SERVICE_IN_PLANE")]
    BoostServiceInPlane = 16,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade Safe deposit room")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_SAFE_DEPOSIT")]
    UpgradeSafeDeposit = 21,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers using Rarity planes")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGER_USING_RARITY_PLANES")]
    SendPassengersUsingRarityPlanes = 22,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights with destination")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS_WITH_DESTINATION")]
    MakeFlightsWithDestination = 23,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Bring passengers from airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BRING_PASSENGERS_FROM_AIRPORT")]
    BringPassengersFromAirport = 24,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers to airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGERS_TO_AIRPORT")]
    SendPassengersToAirport = 25,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Gather resource to HQ")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_GATHER_RESOURCE_TO_HQ")]
    GatherResourceToHQ = 26,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Deliver resource to airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_DELIVER_RESOURCE_TO_AIRPORT")]
    DeliverResourceToAirport = 27,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach rank for plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_RANK_FOR_PLANE")]
    ReachRankForPlane = 28,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights from Gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS_GATE")]
    MakeFlightsFromGate = 29,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach a total of stars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_TOTAL_STARS")]
    ReachTotalStars = 30,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Open a total of suitcases")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_OPEN_TOTAL_SUITCASES")]
    OpenTotalSuitcases = 31,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade facilities in planes to 100%")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_FULL_UPGRADE_FACILITIES")]
    FullUpgradeFacilities = 32,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Complete facilities upgrades in any plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_FACILITY_ANY_PLANE")]
    UpgradeFacilityAnyPlane = 33,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Complete facilities upgrades in plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_FACILITY_IN_PLANE")]
    UpgradeFacilityInPlane = 34,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Build facility in plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BUILD_FACILITY_IN_PLANE")]
    BuildFacilityInPlane = 35,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Collect dollars from the facility of any plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_SC_FACILITY_ANY_PLANE")]
    CollectFacilityIncomeAnyPlane = 36,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Spend dollars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SPEND_DOLLARS")]
    SpendMoney = 37,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("The player launches the game")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_LOGIN_TODAY")]
    LoginToday = 38,

    [
        MissionLogicEnum(eMissionLogicType.Filler),
        Description("The player skips flights, boarding, loading or building time using RV or HC option")
    ]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SKIP_TIMERS")]
    SkipProcess = 39,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("The player earns keys")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_KEYS")]
    CollectKeys = 40,
}
