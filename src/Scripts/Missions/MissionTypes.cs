/*
 * Lists the kinds of missions and ties each one, through attributes, to its logic type, a
 * description, a text key and the strategy class that runs it. MissionsConfig turns the kind
 * written in a table row into eMissionType by name, and the cheat page prints it through
 * ToDescription. Adding a kind therefore takes a new number, the four attributes and a class.
 * Renaming a member breaks the rows that still use the old name: they no longer parse, and their
 * missions are left out.
 */
namespace Quillmoor.Scripts;

using System.ComponentModel;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Missions.MissionStrategy.Impl;
using static EnumsHelper;

/// <summary>Milestones are reached once; fillers can come again and again.</summary>
public enum eMissionLogicType
{
    /// <summary>
    /// No kind below is marked with this value; they are all Milestone or Filler.
    /// </summary>
    None,
    Milestone,
    Filler,
}

/// <summary>Whom a mission belongs to: the chapters, or the time-limited event.</summary>
public enum eMissionGlobalType
{
    [Description("Chapter")]
    Chapter,

    /// <summary>
    /// The description differs from the member name here, so a search by one will not find the
    /// other.
    /// </summary>
    [Description("TLE")]
    Event,
}

/// <summary>The kinds of missions, each with its class and the term of its text.</summary>
public enum eMissionType
{
    /// <summary>
    /// The default value, without attributes and so without a class or a text. It is a defined
    /// member, so a row that spells out None passes the parser like a real kind.
    /// </summary>
    None,

    /// <summary>
    /// From here on the numbers are explicit and have gaps, so a member can be moved without
    /// changing its value. The parser also accepts a number as text: "1" in a row means this kind.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Build gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BUILD_GATE")]
    [LinkedType(typeof(BuildGateMission))]
    BuildGate = 1,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Unlock airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UNLOCK_AIRPORT")]
    [LinkedType(typeof(UnlockAirportMission))]
    UnlockAirport = 2,

    /// <summary>
    /// Progress is the rank of the chosen gate, read again when one of its upgrades finishes. The
    /// cost of an item is the soft currency price of the rank after the start value: with a start
    /// value of 4, the price of rank 5.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_GATE")]
    [LinkedType(typeof(UpgradeGateMission))]
    UpgradeGate = 3,

    /// <summary>
    /// Shares its counting with UpgradeGate through ARankMission; the subject is an airport, which
    /// also supplies the icon and the ticket price.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_AIRPORT")]
    [LinkedType(typeof(UpgradeAirportMission))]
    UpgradeAirport = 4,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Get stars for plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_GET_STARS_FOR_PLANE")]
    [LinkedType(typeof(GetStarsForPlaneMission))]
    GetStarsForPlane = 5,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Collect dollars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_MONEY")]
    [LinkedType(typeof(CollectMoneyMission))]
    CollectMoney = 6,

    /// <summary>
    /// The text key ends in PLAYER_MONEY although the class is about the level. Search for the key
    /// as it is written.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach player level")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_PLAYER_MONEY")]
    [LinkedType(typeof(ReachPlayerLevelMission))]
    ReachPlayerLevel = 7,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Sell tickets to destination")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SELL_TICKETS_TO_DESTINATION")]
    [LinkedType(typeof(SellTicketsToDestinationMission))]
    SellTicketsToDestination = 8,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS")]
    [LinkedType(typeof(MakeFlightsMission))]
    MakeFlights = 9,

    /// <summary>
    /// The linked class is SendPassengersInRankPlaneMission, whose name differs from the member's.
    /// Rows must use the member name.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers in rank planes")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGERS_IN_PLANE")]
    [LinkedType(typeof(SendPassengersInRankPlaneMission))]
    SendPassengersInPlane = 10,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers using plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGER_USING_PLANE")]
    [LinkedType(typeof(SendPassengersUsingPlaneMission))]
    SendPassengersUsingPlane = 11,

    /// <summary>
    /// The number jumps from 11 to 16. A row that gives a number in between, such as "12", is
    /// rejected because no member has it.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Filler), Description("Boost service in the plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BOOST_SERVICE_IN_PLANE")]
    [LinkedType(typeof(BoostServiceInPlaneMission))]
    BoostServiceInPlane = 16,

    /// <summary>
    /// No target has to be chosen, since the deposit model supplies the one safe. When the mission
    /// starts, its rank at that moment is kept in the unique options.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade Safe deposit room")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_SAFE_DEPOSIT")]
    [LinkedType(typeof(UpgradeSafeDepositMission))]
    UpgradeSafeDeposit = 21,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers using Rarity planes")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGER_USING_RARITY_PLANES")]
    [LinkedType(typeof(SendPassengersUsingPlaneRarityMission))]
    SendPassengersUsingRarityPlanes = 22,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights with destination")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS_WITH_DESTINATION")]
    [LinkedType(typeof(MakeFlightsWithDestinationMission))]
    MakeFlightsWithDestination = 23,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Bring passengers from airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BRING_PASSENGERS_FROM_AIRPORT")]
    [LinkedType(typeof(BringPassengersFromAirportMission))]
    BringPassengersFromAirport = 24,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Send passengers to airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SEND_PASSENGERS_TO_AIRPORT")]
    [LinkedType(typeof(SendPassengersToAirportMission))]
    SendPassengersToAirport = 25,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Gather resource to HQ")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_GATHER_RESOURCE_TO_HQ")]
    [LinkedType(typeof(GatherResourceToHQMission))]
    GatherResourceToHQ = 26,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Deliver resource to airport")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_DELIVER_RESOURCE_TO_AIRPORT")]
    [LinkedType(typeof(DeliverResourceToAirportMission))]
    DeliverResourceToAirport = 27,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach rank for plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_RANK_FOR_PLANE")]
    [LinkedType(typeof(ReachRankForPlaneMission))]
    ReachRankForPlane = 28,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Make flights from Gate")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_MAKE_FLIGHTS_GATE")]
    [LinkedType(typeof(MakeFlightsFromGateMission))]
    MakeFlightsFromGate = 29,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Reach a total of stars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_REACH_TOTAL_STARS")]
    [LinkedType(typeof(ReachTotalStarsMission))]
    ReachTotalStars = 30,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Open a total of suitcases")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_OPEN_TOTAL_SUITCASES")]
    [LinkedType(typeof(OpenTotalSuitcasesMission))]
    OpenTotalSuitcases = 31,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Upgrade facilities in planes to 100%")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_FULL_UPGRADE_FACILITIES")]
    [LinkedType(typeof(FullUpgradeFacilitiesMission))]
    FullUpgradeFacilities = 32,

    /// <summary>
    /// Adds up the upgrades of one facility type over the owned airplanes. A facility with a total
    /// rank of 7 and 3 upgradable parts counts 7 - 3 = 4, or 5 if it is seats. This is the state of
    /// the fleet and not the growth since the start, so earlier upgrades are in it.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Complete facilities upgrades in any plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_FACILITY_ANY_PLANE")]
    [LinkedType(typeof(UpgradeFacilityAnyPlane))]
    UpgradeFacilityAnyPlane = 33,

    /// <summary>
    /// Counts like UpgradeFacilityAnyPlane, but in a single airplane. The facility is chosen before
    /// the airplane, and if the first choice fails the second is not tried. The target holds only
    /// while that airplane has a facility of the chosen type.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Complete facilities upgrades in plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_UPGRADE_FACILITY_IN_PLANE")]
    [LinkedType(typeof(UpgradeFacilityInPlane))]
    UpgradeFacilityInPlane = 34,

    [MissionLogicEnum(eMissionLogicType.Milestone), Description("Build facility in plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_BUILD_FACILITY_IN_PLANE")]
    [LinkedType(typeof(BuildFacilityInPlaneMission))]
    BuildFacilityInPlane = 35,

    /// <summary>
    /// Member and class are named differently here as well: the class is
    /// CollectMoneyFromFacilityMission, while rows must say CollectFacilityIncomeAnyPlane.
    /// </summary>
    [MissionLogicEnum(eMissionLogicType.Filler), Description("Collect dollars from the facility of any plane")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_SC_FACILITY_ANY_PLANE")]
    [LinkedType(typeof(CollectMoneyFromFacilityMission))]
    CollectFacilityIncomeAnyPlane = 36,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("Spend dollars")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SPEND_DOLLARS")]
    [LinkedType(typeof(SpendMoneyMission))]
    SpendMoney = 37,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("The player launches the game")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_LOGIN_TODAY")]
    [LinkedType(typeof(LoginTodayMission))]
    LoginToday = 38,

    /// <summary>
    /// The linked class covers several kinds of waiting at once, as the description lists them, so
    /// there is no separate kind for flights, boarding, loading or building.
    /// </summary>
    [
        MissionLogicEnum(eMissionLogicType.Filler),
        Description("The player skips flights, boarding, loading or building time using RV or HC option")
    ]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_SKIP_TIMERS")]
    [LinkedType(typeof(SkipProcessMission))]
    SkipProcess = 39,

    [MissionLogicEnum(eMissionLogicType.Filler), Description("The player earns keys")]
    [Locale("Missions/UIKEY_MISSIONS_DESCRIPTION_COLLECT_KEYS")]
    [LinkedType(typeof(CollectKeysMission))]
    CollectKeys = 40,
}
