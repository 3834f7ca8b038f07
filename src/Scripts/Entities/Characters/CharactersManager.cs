/*
 * Keeps the list of registered characters and answers searches in it. CharacterFactory registers
 * those whose arguments ask for it, and ties Remove to the destruction of their pool object.
 * Destroying such a character therefore also takes it off the list and raises OnRemove.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

/// <summary>Everybody who is out of the pool and was made to be found, in the order of their coming.</summary>
public sealed class CharactersManager : ViewCached
{
    private readonly List<Character> _characters = [];

    public GameEvent<string, CharacterType> OnRegister { get; } = new();
    public GameEvent<string, CharacterType> OnRemove { get; } = new();

    public IReadOnlyList<Character> Characters => _characters;

    /// <summary>How many sit.</summary>
    public int IsSeatPassengers => CharactersCount(c => c.CharacterState.IsSit);

    public void Register(Character character)
    {
        // Added before the event, so that listeners who count already find the newcomer.
        _characters.Add(character);
        OnRegister.Raise(character.CharacterID, character.CharacterType);
    }

    public void Remove(Character character)
    {
        _characters.Remove(character);
        OnRemove.Raise(character.CharacterID, character.CharacterType);
    }

    public int CharactersCount(Func<Character, bool>? filter = null) => filter == null ? _characters.Count : _characters.Count(filter);

    public Character? GetCharacter(CharacterType type) => _characters.Find(c => c.CharacterType == type);

    /// <summary>
    /// Several characters can share an id, as it names a look; the earliest comes back, or null if
    /// there is none.
    /// </summary>
    public Character? GetCharacter(string characterId) => _characters.Find(c => c.CharacterID == characterId);

    public Character[] GetCharacters(CharacterType type) => [.. _characters.Where(c => c.CharacterType == type)];

    public bool IsAnyCharacter(CharacterType type) => GetCharacter(type) != null;

    public void DestroyCharacters(CharacterType type)
    {
        foreach (var character in GetCharacters(type))
            character.Destroy();
    }

    public void DestroyAllCharacters()
    {
        // Goes through a copy, newest first, because each Destroy can shorten the list through
        // Remove, and changing a list during its own enumeration throws.
        foreach (var character in Enumerable.Reverse(_characters).ToArray())
            character.Destroy();
    }
}
