/*
 * Takes a passenger from the gate to its seat, one state for each stretch of the way. The gate
 * names the control terminals as its successor; the stairs name the walk down the aisle, where
 * kids get a state of their own because a different flying state follows. OnLoad holds the walk
 * itself, and a missing gate, terminal or stairway ends it at once instead of holding the
 * passenger up.
 */
namespace Quillmoor.Scripts;

/// <summary>At the headquarters: picks up its luggage and goes through its gate.</summary>
public sealed class PassengerGateState : BaseNextCharacterState
{
    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    protected override Type NextStateType => typeof(PassengerControlTerminalState);

    protected override IEnumerator<Wait> OnLoad()
    {
        Context.AgentController.IsRunning = false;
        // Without a gate of that index the routine ends here, before this state has set any
        // luggage.
        if (InteractablesManager.FindUnsafeWithIndex(InteractablePointType.Gate, Context.CharacterState.ActiveGateIndex) is not { } gate)
            yield break;
        yield return Wait.Until(() => gate.CanInteract);
        var luggage = new PassengerLuggageHandler();
        Context.PassengerCharacter.SetCharacterLuggage(luggage.IdentifyLuggage(), luggage.GetPassengerLuggageItemHash());
        yield return Wait.For(gate.Interact(Context));
        yield return Wait.For(gate.Release(Context));
    }
}

/// <summary>Behind the gate: through one of its two terminals, and out of sight.</summary>
public sealed class PassengerControlTerminalState : BaseCharacterState
{
    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    protected override IEnumerator<Wait> OnLoad()
    {
        // One draw picks the index, and among the terminals that have it the closest is used.
        var terminals = InteractablesManager.FindAllUnsafeWithIndex(InteractablePointType.ControlTerminal, Game.Current.LookChance.Next(2));
        if (InteractableBehaviour.GetClosest(terminals, Transform.Position) is not { } terminal)
            yield break;
        yield return Wait.For(terminal.Interact(Context));
        yield return Wait.For(terminal.Release(Context));
    }

    /// <summary>Reached only where there is no terminal.</summary>
    protected override void NextState() => Context.BackToPool();
}

/// <summary>Up the stairs, where the airplane has any.</summary>
public sealed class PassengerBoardPlaneState : BaseNextCharacterState
{
    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    protected override Type NextStateType =>
        Context.CharacterType == CharacterType.Kid ? typeof(KidsFlyPrepareState) : typeof(PassengerFlyPrepareState);

    /// <summary>
    /// Without stairs the null becomes an empty routine, so the state is over at once and the next
    /// one follows.
    /// </summary>
    protected override IEnumerator<Wait> OnLoad() =>
        InteractablesManager.FindUnsafe(InteractablePointType.AirplaneTrap)?.Interact(Context) ?? Nothing;
}

/// <summary>Down the aisle to its seat.</summary>
public class PassengerFlyPrepareState : BaseFlyPrepareState
{
    protected override Type NextStateType => typeof(PassengerFlyState);

    protected override IEnumerator<Wait> OnLoad()
    {
        // Takes effect when OnLoad is called, before the first step of the base routine.
        Context.AgentController.IsRunning = false;
        return base.OnLoad();
    }

    protected override IEnumerator<Wait> OnBreak()
    {
        // The break can come in the middle of the walk, so only a passenger who is not sitting yet
        // still has to take the seat.
        if (!Context.CharacterState.IsSit)
            yield return TakeSeat();
        Context.Animator.Speed = 1;
        Context.AgentController.IsRunning = false;
    }
}

public sealed class KidsFlyPrepareState : PassengerFlyPrepareState
{
    protected override Type NextStateType => typeof(KidsFlyState);
}
