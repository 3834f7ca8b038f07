namespace Quillmoor.Scripts;

using System.ComponentModel;

/// <summary>The game's scenes, called like their files. Their order counts: the first four show an airplane.</summary>
public enum eSceneType
{
    [Description("takeoff")]
    TakeOff,

    [Description("flight")]
    FlightPhase,

    [Description("landing")]
    Landing,

    [Description("maintenance")]
    MaintenancePhase,

    [Description("globalmap")]
    GlobalMap,

    [Description("headquarter")]
    HeadquarterAirport,
}
