/*
 * Groups a character's id, type, pose and spawn location in TA, which CharacterFactory.Create
 * takes, and gives InteractableBehaviour its events for a facility part that breaks or is
 * repaired.
 */
namespace Quillmoor.Scripts;
public class TA { public string characterId="";public CharacterType characterType; public System.Numerics.Vector3 position; public System.Numerics.Quaternion rotation; public CharacterSpawnLocation characterSpawnLocation; public bool isRegistry, forceSit;}
public class CharacterFactory { public CharacterType GetCharacterTypeById(string s)=>CharacterType.Stewards; public Character Create(TA a)=>null!; }
public abstract partial class InteractableBehaviour { public GameEvent TryBreakFacilityEntity=new(),RepairingFacilityEntity=new(),RepairFacilityEntity=new(); public void OnTryBreakFacilityEntity(){} public void OnRepairFacilityEntity(){} }
