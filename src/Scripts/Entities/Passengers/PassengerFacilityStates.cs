/*
 * Sends a seated guest to a room of the cabin and back, with subclasses that name the facility.
 * OnLoad draws the lot, Go reserves a room, waits for the turn and empties the seat, and Visit
 * uses the room. The reservation sits in one field, which Visit, OnBreak and OnDisable clear
 * through GiveBack. Restrooms split the trip: a request state waits in the seat, then switches to
 * an interact state that reserves and visits.
 */
namespace Quillmoor.Scripts;

/// <summary>Visits a room if the lot falls on it: reserves it, waits for its turn, goes there and comes back.</summary>
public abstract class APassengerFacilityState : BasePassengerFlyState
{
    private InteractableBehaviour? _interactableFacility;

    [Inject]
    public AirplanePassengersModel AirplanePassengersModel { get; set; }

    [Inject]
    public LoadScene LoadScene { get; set; }

    protected abstract InteractablePointType InteractionType { get; }

    /// <summary>The end of the point ends this state; not so while the guest is away from its seat.</summary>
    protected bool CanBreakQueue { get; set; }

    /// <summary>Happiness that it costs to be taken out of a line.</summary>
    protected virtual int Disappointment => 40;
    private bool IsSceneChanged { get; set; }

    public override void PostInject()
    {
        Hear(LoadScene, scene => IsSceneChanged = scene != eSceneType.FlightPhase);
        base.PostInject();
    }

    protected override IEnumerator<Wait> OnLoad()
    {
        var wish = CreateTrigger();
        yield return Wait.For(wish);
        if (wish.IsAccepted)
            yield return Wait.For(Go());
        // Whoever lost the lot or is back from a visit idles here until the point ends. Go leaves
        // the flag false after a full visit, so without this line only a scene change would break
        // the state.
        CanBreakQueue = true;
        yield return Wait.For(InfinityWait());
    }

    protected virtual IEnumerator<Wait> Go()
    {
        CanBreakQueue = true;
        yield return Wait.For(GetFacility());
        // A room found just as the point ends is not released here: BreakCondition already holds,
        // and OnBreak gives it back.
        if (_interactableFacility is not { } room || IsOver(FacilityType))
            yield break;
        yield return Wait.Until(() => room.CanInteract);
        yield return WaitForTurn();
        yield return LeaveSeat();
        // Until now the point's end could still call the guest off; from here the visit and the
        // way back outlast it, and only a scene change cuts in.
        CanBreakQueue = false;
        yield return Wait.For(Visit());
        yield return ReturnToSeat();
    }

    protected Wait WaitForTurn()
    {
        AirplanePassengersModel.AddToQueue(this);
        return Wait.Until(() => InQueue);
    }

    /// <summary>Reserves a room. Whoever finds none once the point is over gives up.</summary>
    protected IEnumerator<Wait> GetFacility()
    {
        var search = InteractablesManager.FindSafe(InteractionType);
        yield return Wait.Until(() => !search.KeepsWaiting || IsOver(FacilityType));
        _interactableFacility = search.Result;
    }

    protected IEnumerator<Wait> Visit()
    {
        if (_interactableFacility == null)
            yield break;
        yield return Wait.For(_interactableFacility.Interact(Context));
        GiveBack();
    }

    /// <summary>
    /// Clearing the field makes a second call release nothing. With two guests counted in a
    /// CabinRoom, releasing twice for one of them would leave 0 instead of 1.
    /// </summary>
    private void GiveBack()
    {
        _interactableFacility.Alive()?.ReleaseInstantly(Context);
        _interactableFacility = null;
    }

    protected override bool BreakCondition() => IsSceneChanged || CanBreakQueue && IsOver(FacilityType);

    protected override IEnumerator<Wait> OnBreak()
    {
        DisableRandomAnimation();
        // Has to come before GiveBack: a CabinRoom takes the guest out of its line on release, and
        // InQueue would no longer tell that it stood there.
        if (Context.AgentController.InQueue && Disappointment > 0)
            Context.HappinessView.DecreaseHappiness(Disappointment);
        Context.CharacterState.LoadingView?.Hide();
        GiveBack();
        if (IsSceneChanged)
            TeleportCharacter();
        yield return ReturnToSeat();
    }

    /// <summary>Also when the guest vanishes, or the room has given it another state.</summary>
    protected override void OnDisable() => GiveBack();
}

[FlySubState(eFacilityType.FlyBarber, CharacterType.Adult)]
public sealed class PassengerBarberState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.FlyBarber;
    protected override InteractablePointType InteractionType => InteractablePointType.FlyBarber;
}

[FlySubState(eFacilityType.Spa, CharacterType.Adult)]
public sealed class PassengerSpaState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.Spa;
    protected override InteractablePointType InteractionType => InteractablePointType.Spa;
}

[FlySubState(eFacilityType.Casino, CharacterType.Adult)]
public sealed class PassengerCasinoState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.Casino;
    protected override InteractablePointType InteractionType => InteractablePointType.Casino;
    protected override int Disappointment => 0;
}

[FlySubState(eFacilityType.DutyFree, CharacterType.Adult, CharacterType.Kid)]
public class PassengerDutyFreeState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.DutyFree;
    protected override InteractablePointType InteractionType => InteractablePointType.DutyFree;
    protected override int Disappointment => 0;
}

/// <summary>Another cash desk has opened while it waited: it chooses again.</summary>
[FlySubState(eFacilityType.DutyFree)]
public sealed class PassengerReconfigurationDutyFreeState : PassengerDutyFreeState
{
    /// <summary>
    /// Draws no lot, takes no turn and leaves no seat, so it counts on a guest who is already up.
    /// If no room is found, Visit ends at once and the guest returns to its seat.
    /// </summary>
    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.Seconds(0.5f);
        yield return Wait.For(GetFacility());
        yield return Wait.For(Visit());
        yield return ReturnToSeat();
        CanBreakQueue = true;
        yield return Wait.For(InfinityWait());
    }
}

/// <summary>Whoever must go gets up as soon as any restroom can be used, even if its turn comes after the point.</summary>
[FlySubState(eFacilityType.WC, CharacterType.Adult)]
public class PassengerWcRequestState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.WC;
    protected override InteractablePointType InteractionType => InteractablePointType.RestRoom;

    private bool IsAnyUsable => InteractablesManager.Count(InteractionType) > 0;

    /// <summary>
    /// Reserves nothing and, unlike the base, does not set CanBreakQueue, so the wait for the turn
    /// can outlast the point. If the point is over by then, one usable restroom is still enough to
    /// go; with none the guest keeps its seat and OnLoad lets the state end.
    /// </summary>
    protected override IEnumerator<Wait> Go()
    {
        yield return WaitForTurn();
        yield return Wait.Until(() => IsAnyUsable || IsOver(FacilityType));
        if (!IsAnyUsable)
            yield break;
        yield return LeaveSeat();
        StateMachine.ApplyState(typeof(PassengerWcInteractState));
    }
}

[FlySubState(eFacilityType.WC, CharacterType.Kid)]
public sealed class KidsWcRequestState : PassengerWcRequestState
{
    protected override CharacterType DrawnAmong => CharacterType.Kid;
}

/// <summary>From the aisle to a restroom, and back to its seat.</summary>
[FlySubState(eFacilityType.WC)]
public sealed class PassengerWcInteractState : APassengerFacilityState
{
    protected override eFacilityType FacilityType => eFacilityType.WC;
    protected override InteractablePointType InteractionType => InteractablePointType.RestRoom;

    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.For(GetFacility());
        yield return Wait.For(Visit());
        // Set before the way back, so the point's end may cut it short; OnBreak then returns the
        // guest to its seat itself.
        CanBreakQueue = true;
        yield return ReturnToSeat();
    }
}
