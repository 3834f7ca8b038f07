/*
 * Gives airplanes, their classes, the phases of their schedule and the rarities as enums, and
 * hangs further facts on the members as attributes: a level or step type, a locale key, a
 * priority. An airplane type without an AirplaneClass attribute counts as a passenger plane.
 * AirplaneTemplates writes a type's name into its paths, so renaming a member also moves where its
 * templates are looked for.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;
using static EnumsHelper;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public enum eAirplaneClass
{
    [LevelTypeEnum(LevelType.classic)]
    Passengers,

    [LevelTypeEnum(LevelType.cargo)]
    Cargo,
}

/// <summary>A type's number is its airplane's id in saves.</summary>
public enum eAirplaneType
{
    [Locale("AirplanesRC/KEY_AIRPLANE1_NAME"), TLEPriority(1)]
    Airplane1 = 0,

    [Locale("AirplanesRC/KEY_AIRPLANE2_NAME"), TLEPriority(2)]
    Airplane2 = 1,

    [Locale("AirplanesRC/KEY_AIRPLANE3_NAME"), TLEPriority(3)]
    Airplane3 = 2,

    [Locale("AirplanesRC/KEY_AIRPLANE4_NAME"), TLEPriority(4)]
    Airplane4 = 3,

    [Locale("AirplanesRC/KEY_AIRPLANE5_NAME"), TLEPriority(5)]
    Airplane5 = 4,

    [Locale("AirplanesRC/KEY_AIRPLANE6_NAME"), TLEPriority(6)]
    Airplane6 = 5,

    [Locale("AirplanesRC/KEY_AIRPLANE7_NAME"), TLEPriority(7)]
    Airplane7 = 6,

    [Locale("AirplanesRC/KEY_AIRPLANE8_NAME"), TLEPriority(8)]
    Airplane8 = 7,

    [Locale("AirplanesRC/KEY_AIRPLANE9_NAME"), TLEPriority(9)]
    Airplane9 = 8,

    [Locale("AirplanesRC/KEY_AIRPLANE10_NAME"), TLEPriority(10)]
    Airplane10 = 9,

    [Locale("AirplanesRC/KEY_AIRPLANE11_NAME"), TLEPriority(11)]
    Airplane11 = 10,

    /// <summary>
    /// Priority and number part ways here: Airplane12 has priority 13 and Airplane13 has 12, so
    /// sorting by one does not give the order of the other.
    /// </summary>
    [Locale("AirplanesRC/KEY_AIRPLANE12_NAME"), TLEPriority(13)]
    Airplane12 = 11,

    [Locale("AirplanesRC/KEY_AIRPLANE13_NAME"), TLEPriority(12)]
    Airplane13 = 12,

    [Locale("AirplanesRC/KEY_AIRPLANE14_NAME"), TLEPriority(14)]
    Airplane14 = 13,

    /// <summary>
    /// Its number stays one below the number in its name, as with the passenger planes, so the
    /// values jump from 13 to 99.
    /// </summary>
    [AirplaneClass(eAirplaneClass.Cargo), Locale("AirplanesRC/KEY_AIRPLANE100_NAME"), TLEPriority(100)]
    Airplane100 = 99,

    [AirplaneClass(eAirplaneClass.Cargo), Locale("AirplanesRC/KEY_AIRPLANE101_NAME"), TLEPriority(101)]
    Airplane101 = 100,

    [AirplaneClass(eAirplaneClass.Cargo), Locale("AirplanesRC/KEY_AIRPLANE102_NAME"), TLEPriority(102)]
    Airplane102 = 101,

    [AirplaneClass(eAirplaneClass.Cargo), Locale("AirplanesRC/KEY_AIRPLANE103_NAME"), TLEPriority(103)]
    Airplane103 = 102,

    [AirplaneClass(eAirplaneClass.Cargo), Locale("AirplanesRC/KEY_AIRPLANE104_NAME"), TLEPriority(104)]
    Airplane104 = 103,
}

/// <summary>Passenger airplanes need none.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AirplaneClassAttribute(eAirplaneClass airplaneClass) : Attribute
{
    public eAirplaneClass AirplaneClass { get; } = airplaneClass;
}

/// <summary>
/// TakeOff and Landing are marked as flight_phase, Flight and Maintenance as activity.
/// </summary>
public enum eAirplaneSchedulePhase
{
    [StepTypeEnum(StepType.flight_phase)]
    TakeOff,

    [StepTypeEnum(StepType.activity)]
    Flight,

    [StepTypeEnum(StepType.flight_phase)]
    Landing,

    [StepTypeEnum(StepType.activity)]
    Maintenance,
}

/// <summary>
/// Priority runs against the number: Common is 0 with priority 3, Epic is 2 with priority 1.
/// </summary>
public enum eRarityType
{
    [TLEPriority(3)]
    Common,

    [TLEPriority(2)]
    Rare,

    [TLEPriority(1)]
    Epic,
}
