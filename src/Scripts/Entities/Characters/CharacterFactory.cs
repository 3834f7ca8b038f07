namespace Quillmoor.Scripts.Factories;

using System.Numerics;
using Newtonsoft.Json;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.ScriptsTest;

/// <param name="CharacterId">Of crew; passengers get a look by chance.</param>
/// <param name="IsRegistry">The <see cref="CharactersManager"/> lists it.</param>
/// <param name="ForceSit">A passenger is seated from its first frame on.</param>
public sealed record CharacterCreationArgs(
    string CharacterId,
    CharacterType CharacterType,
    Vector3 Position,
    Quaternion Rotation,
    Type? InitialState,
    CharacterSpawnLocation CharacterSpawnLocation = CharacterSpawnLocation.Airplane,
    bool IsRegistry = true,
    bool ForceSit = false
) : IComponentFactoryArgs;

/// <summary>Makes every character of the game. The cast is read when the first one is needed, and each look gets its pool with
/// its first use.</summary>
public sealed class CharacterFactory : ComponentFactory<CharacterCreationArgs, Character>
{
    /// <summary>So many passengers pass before a look may come again.</summary>
    private const int Memory = 30;

    /// <summary>The folder of the templates.</summary>
    [Authored]
    private string _cast = "";

    private readonly Queue<Character> _previousPool = new();
    private readonly HashSet<Character> _pooled = [];

    [Inject]
    public CharactersManager CharactersManager { get; set; }

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    public Character[] Templates => field ??= [.. Game.Current.Resources.GetAll<Character>(_cast).Select(found => found.Thing)];

    public static bool IsPassenger(CharacterType type) => type is CharacterType.Adult or CharacterType.Kid;

    public CharacterType GetCharacterTypeById(string? characterId) => Find(characterId)?.CharacterType ?? CharacterType.Null;

    public override Character Create(CharacterCreationArgs args)
    {
        var template = IsPassenger(args.CharacterType)
            ? GetPassengerWithRule(args.CharacterType)
            : Find(args.CharacterId) ?? throw new ArgumentException($"Nobody in {_cast} has the id \"{args.CharacterId}\".");
        return Create(template, args);
    }

    private Character Create(Character template, CharacterCreationArgs args)
    {
        if (_pooled.Add(template))
            PoolManager.CreatePool(template.Object, 1, 1);
        var character = PoolManager.Take(template);
        character.Context.AgentController.TeleportTo(args.Position, args.Rotation);
        if (IsPassenger(character.CharacterType))
            SetCharacterToInstaSit(character, args.ForceSit);
        if (args.InitialState != null)
            character.StateMachine.ApplyState(args.InitialState);
        character.SetSpawnLocation(args.CharacterSpawnLocation);
        if (args.IsRegistry)
        {
            CharactersManager.Register(character);
            character.PoolObject.OnDestroyedOneTime += () => CharactersManager.Remove(character);
        }
        return character;
    }

    /// <summary>A passenger in the record's seat; none, with a warning, when that is missing or taken.</summary>
    public Character? CreateFromSpawnData(CharactersSpawner.CharacterSpawnData? characterSpawnData)
    {
        if (characterSpawnData is not var (args, seatIndex) || FreeSeat(seatIndex) is not { } seat)
            return null;
        return Seat(Create(args with { InitialState = null, CharacterSpawnLocation = CharacterSpawnLocation.Airplane }), seat, seatIndex);
    }

    /// <summary>The same face in the same seat; none, with a warning, when either is not there.</summary>
    public Character? CreateFromSaves(CharacterSaveData saveData)
    {
        if (Find(saveData.characterId) is not { } template)
        {
            Log.Warning($"A saved passenger is left out: nobody has the id \"{saveData.characterId}\".");
            return null;
        }
        if (FreeSeat(saveData.seatIndex) is not { } seat)
            return null;
        var args = new CharacterCreationArgs(
            "",
            template.CharacterType,
            saveData.seatPosition,
            Quaternion.Identity,
            null,
            saveData.characterSpawnLocation
        );
        return Seat(Create(template, args), seat, saveData.seatIndex);
    }

    /// <summary>None, with a warning, when it cannot be read.</summary>
    public CharacterSaveData? LoadSaveData(string jsonString)
    {
        try
        {
            return jsonString.FromJson<CharacterSaveData>();
        }
        catch (JsonException e)
        {
            Log.Warning($"A saved passenger is left out: {e.Message}");
            return null;
        }
    }

    /// <summary>Snaps to the seated or the standing pose.</summary>
    public void SetCharacterToInstaSit(Character character, bool isSit)
    {
        character.Context.SetSitting(isSit);
        character.Context.Animator.SetTrigger(CharacterAnimatorProperties.AnimatorResetTriggerHash);
    }

    private SeatEntity? FreeSeat(int index)
    {
        if (InteractablesManager.GetSeatByIndex(index) is { Interactable: true } seat)
            return seat;
        Log.Warning($"A passenger is left out: seat {index} is missing or taken.");
        return null;
    }

    private Character Seat(Character character, SeatEntity seat, int seatIndex)
    {
        (character.CharacterState.CharacterSeatIndex, character.CharacterState.ActiveSeat, seat.CanInteract) = (seatIndex, seat, false);
        if (!IsPassenger(character.CharacterType))
            return character;
        seat.SitAtOnce(character.Context); // its state begins only in the next frame
        SetCharacterToInstaSit(character, true);
        character.StateMachine.ApplyState(character.CharacterType == CharacterType.Kid ? typeof(KidsSitState) : typeof(PassengerSitState));
        return character;
    }

    private Character? Find(string? characterId) => Array.Find(Templates, template => template.CharacterID == characterId);

    private Character GetPassengerWithRule(CharacterType type)
    {
        var all = Array.FindAll(Templates, template => template.CharacterType == type);
        var picked = Game.Current.LookChance.Of(all.Except(_previousPool).ToArray() is [_, ..] fresh ? fresh : all);
        _previousPool.Enqueue(picked);
        if (_previousPool.Count > Memory)
            _previousPool.Dequeue();
        return picked;
    }
}
