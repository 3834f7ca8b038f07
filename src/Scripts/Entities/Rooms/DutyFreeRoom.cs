/*
 * Walks a guest past one stall and then to the usable cash desk with the fewest customers, where
 * it queues and pays. Goods and desks each serve one guest at a time, guarded by a busy flag that
 * the waiting guests test. When crew is hired during the wait at a desk, the guest is put into the
 * reconfiguration state, in which Interact skips the stall and chooses a desk afresh.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>Guests look at one stall, and pay at the cash desk with the fewest customers.</summary>
public sealed class DutyFreeRoom : CabinRoom, IInteractableWeight
{
    /// <summary>
    /// Grows with each hire and is not set back. A waiting guest compares it with the value it
    /// noted, so any number of guests can notice the same hire independently.
    /// </summary>
    private int _hires;

    public int Weight => PassengerCapacity;
    public override bool IsBroken => Stations<TerminalEntity>().Any(static terminal => terminal.IsBroken);
    /// <summary>
    /// Desks that are full, unstaffed or otherwise unusable drop out before the comparison. With 3,
    /// 1 and 1 customers the second desk is taken, as the first of equals; with none left the
    /// result is null, which also closes the room.
    /// </summary>
    public TerminalEntity? GetMinCapacityTerminal =>
        Stations<TerminalEntity>().Where(static terminal => terminal.CanInteract).MinBy(static terminal => terminal.Capacity);
    protected override bool IsOpen => GetMinCapacityTerminal != null;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(FacilityData.CrewRequired.OnCrewHired, _ => _hires++);
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // CheckOut applies this state after the stall has been visited, so the check spares the
        // guest a second look at the goods.
        if (context.Character.ActiveState is not PassengerReconfigurationDutyFreeState && StallFor(context.CharacterType) is { } stall)
            yield return Wait.For(stall.Interact(context));
        // The desk is chosen after the stall visit, so the choice rests on the queues as they are
        // now. If no desk is usable by then, the guest pays without one.
        if (GetMinCapacityTerminal is { } terminal)
            yield return Wait.For(CheckOut(context, terminal));
        else
            Pay();
    }

    private InteractableBehaviour? StallFor(CharacterType guest)
    {
        var stalls =
            guest == CharacterType.Kid ? PartsOf(eUpgradeItem.ToysStall) : PartsOf(eUpgradeItem.AcessoryStall, eUpgradeItem.PerfumeStall);
        // Null, for a missing stall or one that offers nothing, makes the guest go straight to the
        // desks.
        return stalls.ToArray() is [_, ..] some ? Game.Current.Chance.Of(some).GetRandomInteractableBehaviour() : null;
    }

    private IEnumerator<Wait> CheckOut(CharacterInteractableContext guest, TerminalEntity terminal)
    {
        // Noted before the wait begins, so that a hire at any time during it shows as a
        // difference.
        int known = _hires;
        var wait = new PatientWait(guest, terminal.Queue, () => !terminal.IsProcessingCharacter);
        yield return Wait.For(wait.Stand(QueuePatienceTime, () => _hires != known));
        // Tested before the lost patience: a guest whose wait was cut short by a hire gets a new
        // choice of desk and no loss of happiness.
        if (_hires != known)
            guest.Character.StateMachine.ApplyState(typeof(PassengerReconfigurationDutyFreeState));
        else if (wait.HasGivenUp)
            guest.HappinessView.DecreaseHappiness(Disappointment);
        else
        {
            yield return Wait.For(terminal.Interact(guest));
            Pay();
        }
    }
}

/// <summary>A cash desk. It is open while its cashier is hired.</summary>
public sealed class TerminalEntity : CabinDevice
{
    private const int Joy = 40;

    [Authored]
    public NavMeshQueue Queue { get; private set; }

    [Authored]
    private Transform _loadingPlaceholder;

    [Authored]
    private int _crewIndex;

    [Authored]
    private eUpgradeItem _terminalType;

    public bool IsProcessingCharacter { get; private set; }

    /// <summary>Customers who wait here or pay.</summary>
    public int Capacity => Queue.Capacity + (IsProcessingCharacter ? 1 : 0);
    public override eUpgradeItem UpgradeItem => _terminalType;
    /// <summary>
    /// Worked out on each read from queue, crew and base state, so an assignment has no effect.
    /// </summary>
    public override bool CanInteract
    {
        get => base.CanInteract && Queue.HasSpace && IsHired(_crewIndex);
        set { }
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Set before the approach, so the next in line doesn't step up while this guest is still
        // on its way.
        IsProcessingCharacter = true;
        // Begun here but awaited only after the approach and the gesture, so the order of these
        // calls matters for the timing.
        var paid = Process(context, ProcessingTime, _loadingPlaceholder);
        yield return Approach(context);
        context.Animator.SetTrigger(StandHappyShoppingTriggerHash);
        yield return paid;
        context.HappinessView.IncreaseHappiness(Joy);
        IsProcessingCharacter = false;
    }

    public override void ResetInteractable() => IsProcessingCharacter = false;
}

/// <summary>One kind of goods on a stall, which one guest at a time tries out.</summary>
/// <param name="movement">None: it only looks.</param>
public abstract class BaseDutyFreeEntity(int? movement, float seconds) : InteractableBehaviour
{
    [Authored]
    private NavMeshQueue _queue;

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public bool IsProcessingCharacter { get; private set; }
    public override bool CanInteract
    {
        get => _queue.HasSpace && Object.IsActiveInScene;
        set { }
    }

    protected override void OnStart()
    {
        base.OnStart();
        // A visit cut off by a scene change would not reach the line that clears the flag, and the
        // goods would stay occupied.
        Hear(OnSceneLoaded, _ => IsProcessingCharacter = false);
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Patience is endless here, so there is no outcome for giving up, unlike at the cash desk.
        yield return Wait.For(new PatientWait(context, _queue, () => !IsProcessingCharacter).Stand(float.PositiveInfinity));
        // Raised as soon as the wait is over and before the walk to the goods, to hold back the
        // next guest in the queue.
        IsProcessingCharacter = true;
        yield return Wait.For(context.AgentController.AlignToTransform(AlignPlaceholder));
        // Without a movement, as with the sunglasses, the guest simply stands there for the given
        // seconds.
        if (movement is { } trigger)
            context.Animator.SetTrigger(trigger);
        yield return Wait.Seconds(seconds);
        IsProcessingCharacter = false;
    }
}

public sealed class AirplanesEntity() : BaseDutyFreeEntity(StandToyPlaneTriggerHash, 2.5f);

public sealed class BearsEntity() : BaseDutyFreeEntity(StandToyBearTriggerHash, 4);

public sealed class EarphonesEntity() : BaseDutyFreeEntity(StandCheckingProductTriggerHash, 4);

public sealed class PerfumeEntity() : BaseDutyFreeEntity(StandParfumeTriggerHash, 4);

public sealed class SunGlassesEntity() : BaseDutyFreeEntity(null, 2);

public sealed class WatchesEntity() : BaseDutyFreeEntity(StandCheckingProductTriggerHash, 4);
