/*
 * Lists the kinds of character, the places where they appear and the kinds of luggage.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

/// <summary>Adults and kids are the passengers. The numbers stand in saves.</summary>
public enum CharacterType
{
    /// <summary>
    /// CharacterFactory answers this for an id that no template has.
    /// </summary>
    Null = 0,
    Adult = 10,
    Kid = 11,

    [Locale("Common/UIKEY_COMMON_CHARACTER_PILOT")]
    Pilot = 50,

    [Locale("Common/UIKEY_COMMON_CHARACTER_STEWARD")]
    Stewards = 51,

    [Locale("Common/UIKEY_COMMON_CHARACTER_TECHNICIAN")]
    Technician = 52,
}

/// <summary>
/// CharacterSaveData holds this too, so a number must keep its meaning.
/// </summary>
public enum CharacterSpawnLocation
{
    Airplane = 0,
    Gate = 1,
}

public enum eLuggageType
{
    HandLuggage1 = 0,
    HandLuggage2 = 1,
    HandLuggage3 = 2,
    HandLuggage4 = 3,
    HandLuggage5 = 4,
    WheelLuggage1 = 5,
    WheelLuggage2 = 6,
    WheelLuggage3 = 7,
    /// <summary>
    /// Not the default: an unset field reads as HandLuggage1.
    /// </summary>
    NONE = 8,
}
