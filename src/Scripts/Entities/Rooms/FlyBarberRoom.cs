/*
 * Brings guests from one shared line to a barber chair that is free and staffed, and lets the
 * chair run the whole visit. SeatState drives it: Interact moves it from Free through each phase
 * and back, and the seat lookup, the test for an empty room and the reset of the seat's position
 * all read it. The chair turns two hinges together, the top of the shown stage and the area that
 * carries the guest. The room pays when the chair's routine has ended.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>Guests stand in one line, and take the first chair that is free and has its barber.</summary>
public sealed class FlyBarberRoom : CabinRoom
{
    [Authored]
    private NavMeshQueue _barberQueue;

    public IEnumerable<BarberSeatEntity> Seats => Stations<BarberSeatEntity>();
    public int QueuePassengersLeft => _barberQueue.Capacity;
    /// <summary>
    /// Looks at the state and not at CanInteract, so a chair without a barber still counts as
    /// empty.
    /// </summary>
    public bool BarberRoomIsEmpty =>
        QueuePassengersLeft == 0 && Seats.All(static seat => seat.SeatState == BarberSeatEntity.SeatStates.Free);
    public BarberSeatEntity? GetFreeBarberSeat => Seats.FirstOrDefault(static seat => seat.CanInteract);

    protected override bool IsOpen => _barberQueue.HasSpace && GetFreeBarberSeat != null;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // The guest waits for any chair, not a certain one, so whichever is free first ends the
        // wait.
        var wait = new PatientWait(context, _barberQueue, () => GetFreeBarberSeat != null, turns: false);
        yield return Wait.For(wait.Stand(QueuePatienceTime));
        if (wait.HasGivenUp)
        {
            context.HappinessView.DecreaseHappiness(Disappointment);
            yield break;
        }
        // The wait tells that a chair is free but not which, so it is looked up again. It can be
        // taken as present because the case of giving up has already returned.
        yield return Wait.For(GetFreeBarberSeat!.Interact(context));
        Pay();
    }
}

public sealed class BarberSeatContainer : BaseFacilityContainer
{
    [Authored]
    public Hinge SeatTop { get; private set; }
}

/// <summary>The chair turns to the mirror for sitting down and getting up. Its state tells the barber what to do.</summary>
public sealed class BarberSeatEntity : CabinDevice
{
    public enum SeatStates
    {
        Free = 0,
        PassengerIncoming = 1,
        PassengerProcessing = 2,
        PassengerHairDryer = 3,
        PassengerParfume = 4,
        PassengerRelese = 5,
    }

    private const float FinishingSeconds = 2;

    /// <summary>The barber who works here.</summary>
    [Authored]
    public int CrewIndex { get; private set; }

    [Authored]
    public Transform BarberWorkPoint { get; private set; }

    [Authored]
    private Transform _seatPoint,
        _passengerLeavePoint;

    /// <summary>Turns with the top of every stage, and carries the guest.</summary>
    [Authored]
    private Hinge _rotationArea;

    [Authored]
    private Particles _hairParticles;

    private bool _isAligned;

    public SeatStates SeatState { get; private set; }
    public override eUpgradeItem UpgradeItem => eUpgradeItem.BarberSeat;
    public override bool CanInteract
    {
        get => base.CanInteract && SeatState == SeatStates.Free && IsHired(CrewIndex);
        set { }
    }
    private Hinge Top => ((BarberSeatContainer)BaseFacilityContainer!).SeatTop;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Leaving Free before the first wait takes the chair out of GetFreeBarberSeat, so nobody
        // else is sent to it while this guest walks up.
        SeatState = SeatStates.PassengerIncoming;
        yield return Wait.For(SitDown(context));
        SeatState = SeatStates.PassengerProcessing;
        _hairParticles.Play();
        yield return Process(context, ProcessingTime);
        _hairParticles.Stop();
        // Dryer and perfume last FinishingSeconds each, so a guest stays seated for 2 + 2 = 4
        // seconds beyond the processing time. These phases change nothing here but the state.
        SeatState = SeatStates.PassengerHairDryer;
        yield return Wait.Seconds(FinishingSeconds);
        SeatState = SeatStates.PassengerParfume;
        yield return Wait.Seconds(FinishingSeconds);
        SeatState = SeatStates.PassengerRelese;
        yield return Turn(toMirror: true);
        context.Animator.SetTrigger(SitOnBarberChairOutTriggerHash);
        yield return Wait.For(context.AgentController.AlignToTransform(_passengerLeavePoint));
        // Freed only when the guest has reached the leaving point, which keeps the next one from
        // walking into it.
        SeatState = SeatStates.Free;
    }

    private IEnumerator<Wait> SitDown(CharacterInteractableContext guest)
    {
        yield return Approach(guest);
        yield return Turn(toMirror: true);
        guest.Begin(SitOnBarberChairTriggerHash, SitOnBarberChairOutTriggerHash);
        yield return Wait.For(guest.AgentController.MoveToPositionWithoutRotation(_seatPoint.Position, 1));
        // Must come after the guest has reached the seat and before the turn: from here it moves
        // with the rotation area, and the chair would otherwise turn away beneath it.
        guest.AgentController.Ride(_rotationArea.Transform);
        yield return Turn(toMirror: false);
    }

    /// <summary>
    /// Swings both hinges to the same share, 1 towards the mirror and 0 away from it, and notes the
    /// side for later stages. The returned wait is that of the rotation area; the top is not
    /// awaited separately.
    /// </summary>
    private Wait Turn(bool toMirror)
    {
        float share = (_isAligned = toMirror) ? 1 : 0;
        Top.SwingTo(share);
        return _rotationArea.SwingTo(share);
    }

    public void ResetSeatPosition()
    {
        // During a visit the turn belongs to Interact, and turning here would carry the guest
        // along.
        if (SeatState == SeatStates.Free)
            Turn(toMirror: false);
    }

    protected override void InitFacilityContainers(int level)
    {
        base.InitFacilityContainers(level);
        // A new stage brings its own top, which is set at once to the side the chair is on. The
        // rotation area is shared by the stages and needs no such step.
        Top.Snap(_isAligned);
    }

    public override void ResetInteractable()
    {
        (SeatState, _isAligned) = (SeatStates.Free, false);
        // Snapped, not swung, so the chair is in its starting position at once and no movement is
        // left running.
        Top.Snap(false);
        _rotationArea.Snap(false);
        _hairParticles.Stop();
        _hairParticles.Clear();
    }
}
