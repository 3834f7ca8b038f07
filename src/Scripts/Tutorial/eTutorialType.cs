/*
 * Ties each tutorial's number to the text id by which the tutorial service knows it.
 * TutorialsManager builds its Ids table from these links once and uses it to turn types into ids
 * and back. A member without a link makes that table fail to build, and of two members with the
 * same id only one is found from it.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

/// <summary>Each is linked to the name of its tutorial.</summary>
public enum eTutorialType
{
    /// <summary>
    /// Zero is also what GetTutorialType answers for an id that no member has, and InitSaves puts
    /// Base in place of an undefined LastActiveTutorial, such as 6.
    /// </summary>
    [LinkedType("Base_Tutorial")]
    Base = 0,

    [LinkedType("Processing_Bar_Tutorial")]
    ProgressingBar = 1,

    [LinkedType("New_Airplane_Tutorial")]
    NewAirplane = 2,

    [LinkedType("HeadQuarterTutorial")]
    HeadQuarter = 3,

    [LinkedType("PlaneInAnotherAirportTutorial")]
    PlaneInAnotherAirport = 4,

    [LinkedType("Safe_Deposit_Full_Tutorial")]
    SafeDepositFull = 5,

    [LinkedType("Basic_Loot_Box_Tutorial")]
    BasicLootBox = 7,

    [LinkedType("Build_Menu_Tutorial")]
    BuildMenu = 8,

    [LinkedType("Hire_More_Builders_Tutorial")]
    HireMoreBuilders = 9,

    [LinkedType("Cargo_Plane_Tutorial")]
    CargoPlane = 12,

    [LinkedType("Destination_Selection_Tutorial")]
    DestinationSelection = 13,

    [LinkedType("Cargo_Feature_Tutorial")]
    CargoFeatureIntro = 14,

    [LinkedType("World_Map_Tutorial")]
    WorldMap = 15,

    [LinkedType("Airport_Evolution_Tutorial")]
    AirportVisualEvolution = 16,

    [LinkedType("Regions_Feature_Introduction")]
    RegionsFeatureIntroduction = 17,

    [LinkedType("Unlock_Tokens_Tutorial")]
    UnlockTokens = 18,

    [LinkedType("Rank_Up_Airplane")]
    RankUpAirplane = 19,

    [LinkedType("Second_Plane_Assigned_Tutorial")]
    SecondPlaneAssignedTutorial = 20,

    /// <summary>
    /// TutorialServiceConverter_v1_19 adds this id to records that hold Processing_Bar_Tutorial, so
    /// its literals must match the links here.
    /// </summary>
    [LinkedType("First_Mission_Completed_Tutorial")]
    FirstMissionCompletedTutorial = 21,

    [LinkedType("First_Plane_Star_Tutorial")]
    FirstPlaneStar = 22,

    [LinkedType("Skip_Button_Tutorial")]
    SkipButtonTutorial = 23,

    /// <summary>
    /// Replaces Base only when the scenario for Base is on and the resource
    /// Tutorials/Base_Alternative_Tutorial exists; otherwise Base is taught.
    /// </summary>
    [LinkedType("Base_Alternative_Tutorial")]
    BaseAlternative = 24,

    [LinkedType("HeadQuarter_Alternative_Tutorial")]
    HeadQuarterAlternative = 25,

    [LinkedType("Build_Gate_Tutorial")]
    BuildGateTutorial = 26,

    [LinkedType("AssignPlaneTutorial")]
    AssignPlaneTutorial = 27,

    [LinkedType("Processing_Bar_Alternative_Tutorial")]
    ProgressingBarAlternative = 28,
}

/// <summary>Moments inside tutorials that other features ask about.</summary>
public enum eTutorialStep
{
    /// <summary>
    /// SetTutorialStepToCompleted stores a step once; while tutorials are disabled, a step counts
    /// as completed even if it was not stored.
    /// </summary>
    AssignPlane = 0,
    StartOnBoarding = 1,
}

/// <summary>The player is about to learn what tokens are for.</summary>
public sealed class StartUnlockTokensTutorialSignal : Signal;

/// <summary>The player has skipped the building of an airport's rank.</summary>
public sealed class PressAirportUpgradeSkipSignal : Signal;
