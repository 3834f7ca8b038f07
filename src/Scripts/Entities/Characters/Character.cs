namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Core.Timer;

/// <summary>One person of the game: who it is, what it holds on to, and the machine that decides what it does.</summary>
public class Character : PoolBehaviour, ISavesProvider
{
    /// <summary>The headquarters is seen from far above, so people are larger than life there.</summary>
    private const float SizeAtGates = 1.25f;

    /// <summary>Names its look, not this one person. Saves hold it.</summary>
    [Authored("characterId")]
    public string CharacterID { get; private set; } = "";

    [Authored]
    public CharacterType CharacterType { get; private set; }

    public CharacterState CharacterState { get; } = new();
    public CoroutineStateMachine StateMachine { get; private set; } = null!;
    public CharacterInteractableContext Context { get; private set; } = null!;
    public CharacterSpawnLocation CharacterSpawnLocation { get; private set; }
    public CoroutineState? ActiveState => StateMachine.ActiveCoroutineState;
    public override Type ComponentBindType => typeof(Character);

    public void SetSpawnLocation(CharacterSpawnLocation location)
    {
        CharacterSpawnLocation = location;
        Transform.LocalScale = new(location == CharacterSpawnLocation.Gate ? SizeAtGates : 1);
    }

    public override void PostAwake(PoolObject poolObject)
    {
        base.PostAwake(poolObject);
        Context = new(poolObject);
        StateMachine = new(Object, Context);
    }

    /// <summary>Its animator has forgotten every action by being switched off, so none has to be left here.</summary>
    public override void OnDisposeObject(PoolObject poolObject)
    {
        StateMachine.Stop();
        CharacterState.ActiveSeat.Alive()?.ReleaseInstantly(Context);
        CharacterState.Reset();
    }

    public virtual string CreateSavesData() =>
        new CharacterSaveData
        {
            seatPosition = CharacterState.ActiveSeat.Alive()?.Transform.Position ?? Vector3.Zero,
            seatIndex = CharacterState.CharacterSeatIndex,
            characterId = CharacterID,
            characterType = CharacterType,
            characterSpawnLocation = CharacterSpawnLocation,
        }.ToJson();
}

/// <summary>What a character holds on to during one use. Views that have gone back to their pools count as none.</summary>
public sealed class CharacterState
{
    private Borrowed<LoadingView> _loadingView;
    private Borrowed<EmojiView> _emojiView;
    private Borrowed<CharacterEffectView> _effect;

    public int CharacterSeatIndex { get; set; }

    /// <summary>Its seat or post.</summary>
    public InteractableBehaviour? ActiveSeat { get; set; }
    public LoadingView? LoadingView
    {
        get => _loadingView.Value;
        set => _loadingView = value;
    }
    public EmojiView? EmojiView
    {
        get => _emojiView.Value;
        set => _emojiView = value;
    }
    public CharacterEffectView? Effect
    {
        get => _effect.Value;
        set => _effect = value;
    }
    public bool IsSit { get; set; }
    public Timer? InteractionTimer { get; set; }

    /// <summary>The trigger that leaves the action which is being played.</summary>
    public int? AnimatorTriggerAbortHash { get; set; }
    public Transform? OnBoardingTargetPoint { get; set; }
    public int ActiveGateIndex { get; set; }

    /// <summary>It is put into the gate's line, and does not walk there.</summary>
    public bool ForceAction { get; set; }

    internal void Reset()
    {
        EmojiView?.Hide();
        Effect?.Hide();
        LoadingView?.Hide();
        InteractionTimer?.Cancel();
        (EmojiView, Effect, LoadingView, InteractionTimer) = (null, null, null, null);
        (ActiveSeat, OnBoardingTargetPoint, AnimatorTriggerAbortHash) = (null, null, null);
        (CharacterSeatIndex, ActiveGateIndex, IsSit, ForceAction) = (0, 0, false, false);
    }
}

/// <summary>What only crew members have.</summary>
public sealed class CrewCharacter : PoolBehaviour
{
    /// <summary>Carried while food is served.</summary>
    [Authored]
    public TemporaryObject? FoodSample { get; set; }

    /// <summary>The kind of post that it serves, and of which facility.</summary>
    [Authored]
    public InteractablePointType FacilityTarget { get; set; }

    [Authored]
    public eFacilityType FacilityType { get; set; }

    public override Type ComponentBindType => typeof(CrewCharacter);
}
