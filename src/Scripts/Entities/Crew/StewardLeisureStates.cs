/*
 * Drives stewards while the flight is at the barber, casino, duty free shop or spa: OnLoad holds
 * the work, and BreakCondition tells when it may be cut short. Barber and spa stewards loop over
 * passengers or stations and leave once the point is over and their room is empty. Casino and shop
 * stewards do one timed round per entry. All but the duty free state inherit a NextState that goes
 * back to StewardsFlyState.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using static BarberSeatEntity;
using static CharacterAnimatorProperties;

/// <summary>Cuts, dries and perfumes whoever sits in the chair, until the point is over and the shop is empty.</summary>
[FlySubState(eFacilityType.FlyBarber, CharacterType.Stewards)]
public sealed class StewardsBarberState : StewardsScheduledState
{
    private Borrowed<ParticleSystemView> _parfume,
        _hairDryer;
    private BarberSeatEntity? _barberSeat;
    private FlyBarberRoom? _barberRoom;
    private Routine? _passengerService;

    [Inject]
    public ParticleSystemViewFactory ParticleSystemViewFactory { get; set; }

    /// <summary>
    /// Searches again on each read while nothing is found, then keeps the seat. A seat that is not
    /// null also means that _barberRoom is set, which BreakCondition relies on.
    /// </summary>
    private BarberSeatEntity? Seat => _barberSeat ??= FindSeat();

    private BarberSeatEntity? FindSeat()
    {
        if (Context.ActiveSeat is not StewardsBarberPoint post)
            return null;
        _barberRoom = InteractablesManager.FindUnsafeWithIndex(InteractablePointType.FlyBarber, post.FacilityIndex) as FlyBarberRoom;
        return _barberRoom?.Seats.FirstOrDefault(seat => seat.CrewIndex == post.CrewIndex);
    }

    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.Until(() => Seat != null);
        _parfume = Equip<ObjectPointParfume>(ParticleSystemType.Parfume);
        _hairDryer = Equip<ObjectPointHairDryer>(ParticleSystemType.HairDryer);
        while (true)
        {
            yield return Wait.Until(() => Seat!.SeatState == SeatStates.PassengerProcessing);
            // Kept in a field so that OnBreak can wait for the same service. The loop waits for it
            // too, so two services never overlap.
            yield return _passengerService = Run(Serve(Seat!));
        }
    }

    private ParticleSystemView Equip<TPoint>(ParticleSystemType effect)
        where TPoint : ObjectPoint
    {
        var view = ParticleSystemViewFactory.Create(new(effect));
        view.SetParent(Context.AnimationPlayer.GetBehaviour<TPoint>()?.PointTransform ?? Transform);
        return view;
    }

    private IEnumerator<Wait> Serve(BarberSeatEntity seat)
    {
        yield return Wait.For(Context.AgentController.AlignToTransform(seat.BarberWorkPoint));
        yield return Wait.Seconds(0.2f); // whoever is still walking puts the tool away again
        int tool = Game.Current.LookChance.Next(2) == 0 ? BarberCutScissorsTriggerHash : BarberCutMachineTriggerHash;
        yield return Wait.For(Work(SeatStates.PassengerProcessing, tool, null));
        yield return Wait.For(Work(SeatStates.PassengerHairDryer, BarberDryTriggerHash, _hairDryer.Value));
        // A trigger stays set until a transition uses it, so one left over could end the perfuming
        // as it starts.
        Context.Animator.ResetTrigger(BarberParfumeOutTriggerHash);
        yield return Wait.For(Work(SeatStates.PassengerParfume, BarberParfumeTriggerHash, _parfume.Value));
        Context.Animator.SetTrigger(BarberParfumeOutTriggerHash);
        yield return ReturnToSeat();
    }

    /// <summary>
    /// The seat sets the pace: a step lasts until SeatState leaves it, and is over at the first
    /// check if the seat has already moved on. Serve has to name the steps in the seat's own order.
    /// </summary>
    private IEnumerator<Wait> Work(SeatStates step, int movement, ParticleSystemView? effect)
    {
        effect?.PlayVFX();
        Context.Animator.SetTrigger(movement);
        yield return Wait.Until(() => Seat!.SeatState != step);
        effect?.StopVFX();
    }

    /// <summary>
    /// Seat has to be read before _barberRoom, since finding the seat fills that field. A steward
    /// without a seat may leave as soon as the point is over.
    /// </summary>
    protected override bool BreakCondition() => IsOver(eFacilityType.FlyBarber) && (Seat == null || _barberRoom!.BarberRoomIsEmpty);

    protected override IEnumerator<Wait> OnBreak()
    {
        // The room can be empty while Serve is still ending the perfume movement or walking back,
        // so the seat is reset only after that.
        yield return _passengerService;
        Seat?.ResetSeatPosition();
    }

    protected override void OnDestroy()
    {
        _parfume.Value.Alive()?.ReturnToPool();
        _hairDryer.Value.Alive()?.ReturnToPool();
    }
}

/// <summary>One spin of the wheel, or one wipe of the bar. It is entered again for as long as the casino is open.</summary>
[FlySubState(eFacilityType.Casino, CharacterType.Stewards)]
public sealed class StewardsCasinoState : StewardsScheduledState
{
    private const float Round = 8; // seconds

    /// <summary>
    /// Wheel and bar end by themselves after one round; a steward of another post waits here until
    /// BreakCondition holds.
    /// </summary>
    protected override IEnumerator<Wait> OnLoad() =>
        Workplace switch
        {
            InteractablePointType.BarCounter => CleanBar(),
            InteractablePointType.Roulette => Spin(),
            _ => InfinityWait(),
        };

    private IEnumerator<Wait> CleanBar()
    {
        Context.Begin(CleaningBarTriggerHash, CleaningBarOutTriggerHash);
        yield return Wait.Seconds(2.1f);
        Context.Animator.SetTrigger(CleaningBarOutTriggerHash);
        yield return Wait.Seconds(Round);
    }

    private IEnumerator<Wait> Spin()
    {
        var search = InteractablesManager.FindSafe(InteractablePointType.Roulette);
        yield return Wait.For(search);
        if (search.Result is not RouletteEntity roulette)
            yield break;
        yield return Wait.Until(() => roulette.HasInteractPassengers);
        roulette.ShowRouletteAnimation();
        Context.Animator.SetTrigger(RouletteTriggerHash);
        yield return Wait.Seconds(Round);
    }

    /// <summary>
    /// Stays false for the wheel and the bar even when the casino is over, so a round that has
    /// begun is played out.
    /// </summary>
    protected override bool BreakCondition() =>
        Workplace is not (InteractablePointType.Roulette or InteractablePointType.BarCounter) && IsOver(eFacilityType.Casino);
}

/// <summary>Holds up a bag. It follows itself for as long as the shop is open.</summary>
[FlySubState(eFacilityType.DutyFree, CharacterType.Stewards)]
public sealed class StewardsDutyFreeState : BaseStewardFlyState
{
    private bool IsCashier => Workplace == InteractablePointType.StewardsDutyFree;

    /// <summary>
    /// A cashier's pass takes about 6 seconds. Another steward stays at the first wait until
    /// BreakCondition ends the state.
    /// </summary>
    protected override IEnumerator<Wait> OnLoad()
    {
        yield return Wait.Until(() => IsCashier);
        yield return Wait.Seconds(3);
        Context.Animator.SetTrigger(StandHappyShoppingTriggerHash);
        yield return Wait.Seconds(3);
    }

    protected override bool BreakCondition() => !IsCashier && IsOver(eFacilityType.DutyFree);
}

/// <summary>Starts each treatment, until the point is over and the spa is empty.</summary>
[FlySubState(eFacilityType.Spa, CharacterType.Stewards)]
public sealed class StewardsSpaState : StewardsScheduledState
{
    /// <summary>
    /// Null for a steward hired for another post, who then attends no station and may leave once
    /// the point is over.
    /// </summary>
    private SpaRoom? Room =>
        Workplace == InteractablePointType.Spa ? InteractablesManager.FindUnsafe(InteractablePointType.Spa) as SpaRoom : null;

    protected override IEnumerator<Wait> OnLoad()
    {
        while (true)
        {
            // The room is asked again after each station, so calls that came meanwhile are served
            // before the steward goes back to the seat.
            while (Room?.CallingStation is { } station)
                yield return Wait.For(Attend(station));
            yield return ReturnToSeat();
            yield return Wait.Seconds(0.5f);
        }
    }

    private IEnumerator<Wait> Attend(SpaStation station)
    {
        yield return LeaveSeat();
        yield return Wait.For(Context.AgentController.AlignToTransform(station.TechnicianPlaceholder));
        Context.Animator.SetTrigger(InteractionTriggerHash);
        yield return Wait.Seconds(1);
        station.SetDoneStewardRequest(true);
    }

    protected override bool BreakCondition() => IsOver(eFacilityType.Spa) && Room is null or { IsEmpty: true };

    protected override IEnumerator<Wait> OnBreak()
    {
        yield return ReturnToSeat();
    }
}
