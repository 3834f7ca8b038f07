namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>The parts of one character, as states and places get them. Ask only for those that its kind has.</summary>
public sealed class CharacterInteractableContext(PoolObject poolObject)
{
    private readonly SafeAccessProperty<NavMeshAgentController> _agentController = new(poolObject);
    private readonly SafeAccessProperty<Character> _character = new(poolObject);
    private readonly SafeAccessProperty<AnimationPlayer> _animationPlayer = new(poolObject);
    private readonly SafeAccessProperty<CharacterRig> _characterRig = new(poolObject);
    private readonly SafeAccessProperty<HappinessView> _happinessView = new(poolObject);
    private readonly SafeAccessProperty<CrewCharacter> _crewCharacter = new(poolObject);
    private readonly SafeAccessProperty<PassengerCharacter> _passengerCharacter = new(poolObject);

    public NavMeshAgentController AgentController => _agentController.Value;
    public Character Character => _character.Value;
    public AnimationPlayer AnimationPlayer => _animationPlayer.Value;
    public CharacterRig CharacterRig => _characterRig.Value;
    public HappinessView HappinessView => _happinessView.Value;
    public CrewCharacter CrewCharacter => _crewCharacter.Value;
    public PassengerCharacter PassengerCharacter => _passengerCharacter.Value;

    public Animator Animator => AnimationPlayer.Animator!;
    public CharacterState CharacterState => Character.CharacterState;
    public InteractableBehaviour? ActiveSeat => CharacterState.ActiveSeat;
    public CharacterType CharacterType => Character.CharacterType;
    public Transform Transform => poolObject.Transform;
    public bool IsInsidePool => poolObject.IsInsidePool;

    /// <summary>The character disappears.</summary>
    public void BackToPool() => poolObject.Destroy();

    /// <summary>A movement that lasts until its end is triggered. An end that is left over from last time does not count.</summary>
    public void Begin(int trigger, int endTrigger)
    {
        Animator.ResetTrigger(endTrigger);
        Animator.SetTrigger(trigger);
    }

    /// <summary>The end of the progress view that it has now.</summary>
    public Wait UntilProcessed()
    {
        var timer = CharacterState.InteractionTimer!;
        return Wait.Until(() => timer.isDone);
    }

    /// <summary>Sits down or gets up, where it is.</summary>
    public void SetSitting(bool isSit)
    {
        CharacterState.IsSit = isSit;
        Animator.Set(CharacterAnimatorProperties.IsSitBoolHash, isSit);
    }
}

/// <summary>A part of a pooled object, looked for when first needed and again when it is gone.</summary>
public sealed class SafeAccessProperty<T>(PoolObject poolObject)
    where T : class
{
    private T? _value;

    public T Value => _value.Alive() ?? (_value = poolObject.ResolveComponent<T>());
}
