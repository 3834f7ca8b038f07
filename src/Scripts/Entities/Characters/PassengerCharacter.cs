/*
 * Holds what luggage a passenger carries and draws it at random. IdentifyLuggage draws a kind and
 * remembers it, and GetPassengerLuggageItemHash then gives the animator hash for it, so the draw
 * has to come first. The pair of both fits SetCharacterLuggage.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using static CharacterAnimatorProperties;

/// <param name="PassengerLuggageItemHash">Names the thing in the hand.</param>
public readonly record struct CharacterLuggage(eLuggageType PassengerLuggageType, int PassengerLuggageItemHash)
{
    public static readonly CharacterLuggage None = new(eLuggageType.NONE, 0);

    public bool Exists => PassengerLuggageType != eLuggageType.NONE;
    /// <summary>
    /// Relies on the wheeled kinds being numbered in one run; a kind without wheels must not be put
    /// between them.
    /// </summary>
    public bool HasWheels => PassengerLuggageType is >= eLuggageType.WheelLuggage1 and <= eLuggageType.WheelLuggage3;
}

/// <summary>What only passengers have.</summary>
public sealed class PassengerCharacter : PoolBehaviour
{
    [Authored]
    public InteractablePointType SeatTarget { get; set; } = InteractablePointType.EconomyPassengerSeat;

    public CharacterLuggage CharacterLuggage { get; set; } = CharacterLuggage.None;
    public override Type ComponentBindType => typeof(PassengerCharacter);

    public void SetCharacterLuggage(eLuggageType luggageType, int itemHash) => CharacterLuggage = new(luggageType, itemHash);

    /// <summary>
    /// The next passenger made from this pooled object starts with empty hands.
    /// </summary>
    public override void OnDisposeObject(PoolObject poolObject) => CharacterLuggage = CharacterLuggage.None;
}

/// <summary>Decides what a passenger brings to the gate.</summary>
public sealed class PassengerLuggageHandler
{
    /// <summary>In the order of <see cref="eLuggageType"/>.</summary>
    private static readonly int[] ItemHashes =
    [
        WalkHandLuggage1,
        WalkHandLuggage2,
        WalkHandLuggage3,
        WalkHandLuggage4,
        WalkHandLuggage5,
        WalkWheelLuggage1,
        WalkWheelLuggage2,
        WalkWheelLuggage3,
    ];

    private eLuggageType _luggageType;

    /// <summary>61 in 100 bring one of the first seven pieces.</summary>
    public eLuggageType IdentifyLuggage()
    {
        var chance = Game.Current.LookChance;
        // A draw of NONE is not remembered, so ask for the hash only after a draw that gave a
        // piece.
        return chance.Next(100) > 60 ? eLuggageType.NONE : _luggageType = (eLuggageType)chance.Next(7);
    }

    /// <summary>
    /// The kind itself is the index, so a new kind needs its hash at the same place in the array.
    /// </summary>
    public int GetPassengerLuggageItemHash() => ItemHashes[(int)_luggageType];
}
