namespace Quillmoor.Scripts;

/// <summary>A state that starts by itself once it is filled. Unless it says otherwise, it is never broken off.</summary>
public abstract class BaseCharacterState : CoroutineState
{
    /// <summary>Its turn has come among those who asked for a facility.</summary>
    public bool InQueue { get; private set; }

    [PostConstruct]
    public virtual void PostInject() => Run(IeStart());

    public void SetInQueue() => InQueue = true;

    protected override void OnInit() => DisableRigHands(Context);

    protected override IEnumerator<Wait> OnBreak() => Nothing;

    protected override bool BreakCondition() => false;

    protected virtual IEnumerator<Wait> InfinityWait()
    {
        while (true)
            yield return Wait.Frame;
    }

    /// <summary>Walks to its seat or post, unless it sits already.</summary>
    protected Wait ReturnToSeat() =>
        Wait.For(!Context.CharacterState.IsSit && Context.ActiveSeat.Alive() is { } seat ? seat.Interact(Context) : Nothing);

    protected Wait LeaveSeat() => Wait.For(Context.ActiveSeat.Alive()?.Release(Context) ?? Nothing);

    protected IEnumerator<Wait> StayAtSeat()
    {
        yield return ReturnToSeat();
        yield return Wait.For(InfinityWait());
    }

    protected static void DisableRigHands(CharacterInteractableContext context) => context.CharacterRig.FreeHands();

    /// <summary>Puts a passenger into its seat.</summary>
    protected void TeleportCharacter() => (Context.ActiveSeat.Alive() as SeatEntity)?.SitAtOnce(Context);

    /// <summary>Puts a crew member into its seat.</summary>
    protected void TeleportCrew()
    {
        if (Context.ActiveSeat.Alive() is not ICrewSeat { SpawnPoint: var point })
            return;
        Context.AgentController.TeleportTo(point.Position, point.Rotation);
        Context.AgentController.Ride(point);
        Context.SetSitting(true);
    }
}

/// <summary>A place where a crew member can be put without walking there.</summary>
public interface ICrewSeat
{
    Transform SpawnPoint { get; }
}

/// <summary>Followed by whatever the point of the flight asks of its character.</summary>
public abstract class BaseDefaultCharacterState : BaseCharacterState
{
    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected bool IsFlightEnd => AirplaneFlightScheduleModel.CurrentSchedulePhase != eAirplaneSchedulePhase.Flight;

    /// <summary>The facility of the point that the flight stands at.</summary>
    protected eFacilityType FlightSubState => AirplaneFlightScheduleModel.CurrentScheduleData.FacilityType;

    protected bool IsOver(eFacilityType point) => IsFlightEnd || FlightSubState != point;

    protected override void NextState() => StateMachine.ApplyDefaultFlyState(FlightSubState);
}

/// <summary>Always followed by the same one.</summary>
public abstract class BaseNextCharacterState : BaseCharacterState
{
    protected abstract Type NextStateType { get; }

    protected override void NextState() => StateMachine.ApplyState(NextStateType);
}

/// <summary>What a character does at one point of a flight. Each needs a <see cref="FlySubStateAttribute"/>.</summary>
public abstract class BaseFlyState : BaseDefaultCharacterState
{
    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    [Inject]
    public StateUsageManager StateUsageManager { get; set; }

    [Inject]
    public EmojiFactory EmojiFactory { get; set; }

    [Inject]
    public AirplaneFlightModel AirplaneFlightModel { get; set; }

    protected abstract Type EndFlyStateType { get; }

    protected override void NextState()
    {
        if (IsFlightEnd)
            StateMachine.ApplyState(EndFlyStateType);
        else
            base.NextState();
    }

    /// <summary>In place of the bubble before.</summary>
    protected EmojiView PlayEmoji(Transform target, EmojiType emojiType, float displayTime)
    {
        Context.CharacterState.EmojiView?.Hide();
        return Context.CharacterState.EmojiView = EmojiFactory.Create(new(target, emojiType, displayTime));
    }
}

/// <summary>Goes to its seat and stays there until somebody gives it another state.</summary>
public abstract class BaseFlyPrepareState : BaseNextCharacterState
{
    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    protected override IEnumerator<Wait> OnLoad()
    {
        yield return TakeSeat();
        yield return Wait.For(InfinityWait());
    }

    protected Wait TakeSeat() => Context.ActiveSeat.Alive() is { } seat ? Wait.For(seat.Interact(Context)) : Wait.Frame;
}

/// <summary>After the flight, until the airplane lands or flies again.</summary>
public abstract class BaseFlyEndState : BaseNextCharacterState
{
    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    protected override IEnumerator<Wait> OnLoad() => InfinityWait();

    protected override bool BreakCondition() =>
        AirplaneFlightScheduleModel.CurrentSchedulePhase is eAirplaneSchedulePhase.Landing or eAirplaneSchedulePhase.Flight;
}

/// <summary>For whom a point of the flight has nothing to do, until point or phase changes. Guests in their seats pass the time.</summary>
public sealed class NoneState : BaseDefaultCharacterState
{
    private (eFacilityType Point, bool IsFlightEnd)? _entry;
    private SeatedPastime? _pastime;

    [Inject]
    public CharacterEffectsFactory CharacterEffectsFactory { get; set; }

    protected override IEnumerator<Wait> OnLoad() =>
        Context is { ActiveSeat: SeatEntity, CharacterState.IsSit: true }
            ? (_pastime = new(Context, CharacterEffectsFactory)).Pass()
            : InfinityWait();

    protected override bool BreakCondition() => (_entry ??= (FlightSubState, IsFlightEnd)) != (FlightSubState, IsFlightEnd);

    protected override IEnumerator<Wait> OnBreak()
    {
        _pastime?.Stop();
        return Nothing;
    }
}
