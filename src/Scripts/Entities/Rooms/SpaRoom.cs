/*
 * Runs the cabin's spa: a guest is sent by chance to the solarium or the armchair, queues for it
 * and gets a treatment that an attendant has to start. SpaStation holds the shared course:
 * Interact marks the station busy and runs its Treat, which calls CallAttendant and waits until
 * SetDoneStewardRequest lowers the flag. SpaRoom.CallingStation finds a station by that same flag.
 * The containers hold the visible parts, so a station has to show its state again on new ones: the
 * solarium does so in InitFacilityContainers, the armchair through ArmchairUpgradeHelper.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>Each guest wants the solarium or the armchair, and waits for that one even while the other is free.</summary>
public sealed class SpaRoom : CabinRoom
{
    [Authored]
    private NavMeshQueue _solariumQueue,
        _armchairQueue;

    /// <summary>Guests use it even when it is broken.</summary>
    public SolariumEntity? GetSolarium => Stations<SolariumEntity>().FirstOrDefault();
    public ArmchairEntity? GetArmchair => Working<ArmchairEntity>();

    /// <summary>Where a guest waits for the attendant.</summary>
    public SpaStation? CallingStation => Stations<SpaStation>().FirstOrDefault(static station => station.NeedStewardRequest);

    /// <summary>
    /// A solarium only has to exist, while the armchair has to come back from Working; so a broken
    /// solarium alone does not count here.
    /// </summary>
    public override bool IsBroken => GetSolarium == null || GetArmchair == null;
    protected override bool IsOpen => FacilityData.CrewRequired.IsCrewMemberHired(0);

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Drawn once and kept, because it picks both the station and the queue, and these two must
        // match. If the chosen station is null, the visit ends without trying the other.
        bool tans = Game.Current.Chance.Next(2) == 0;
        if ((tans ? (SpaStation?)GetSolarium : GetArmchair) is { } station)
            yield return Wait.For(Use(context, station, tans ? _solariumQueue : _armchairQueue, () => !station.IsBusy));
    }
}

/// <summary>A treatment for one guest, which the attendant has to start.</summary>
public abstract class SpaStation : CabinDevice
{
    protected const float TreatmentSeconds = 10;

    public bool IsBusy { get; private set; }
    public bool NeedStewardRequest { get; private set; }

    /// <summary>
    /// Can only lower the flag: true clears it, false leaves it as it was.
    /// </summary>
    public void SetDoneStewardRequest(bool isDone) => NeedStewardRequest &= !isDone;

    public sealed override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Stays set for the whole of Treat. A routine stopped midway never reaches the line that
        // clears it, so ResetInteractable clears it too.
        IsBusy = true;
        yield return Wait.For(Treat(context));
        IsBusy = false;
    }

    protected abstract IEnumerator<Wait> Treat(CharacterInteractableContext guest);

    protected Wait CallAttendant()
    {
        // Raised at the call itself, not when the wait is yielded, since this method is no
        // iterator. ArmchairEntity.Treat depends on that.
        NeedStewardRequest = true;
        return Wait.Until(() => !NeedStewardRequest);
    }

    public override void ResetInteractable() => IsBusy = NeedStewardRequest = false;
}

public sealed class SolariumContainer : BaseFacilityContainer
{
    /// <summary>The lid.</summary>
    [Authored]
    public Hinge SolariumCup { get; private set; }

    [Authored]
    private SceneObject _lightsOn,
        _lightsOff;

    public void Light(bool isOn) => (_lightsOn.IsActive, _lightsOff.IsActive) = (isOn, !isOn);
}

public sealed class SolariumEntity : SpaStation
{
    [Authored]
    private Transform _solariumPlaceholder;

    [Authored]
    private SceneObject _glow;

    /// <summary>
    /// Where the lid is or is swinging to; ShowState needs it to set the lid of a new container.
    /// </summary>
    private bool _isOpen;

    public override eUpgradeItem UpgradeItem => eUpgradeItem.Solarium;
    private SolariumContainer Stage => (SolariumContainer)BaseFacilityContainer!;

    protected override IEnumerator<Wait> Treat(CharacterInteractableContext guest)
    {
        var agent = guest.AgentController;
        yield return Wait.For(agent.AlignToTransform(_solariumPlaceholder));
        yield return SetLid(true);
        guest.Begin(SolariumTriggerHash, SolariumOutTriggerHash);
        // Walks without turning, so the guest keeps the facing taken from the placeholder.
        yield return Wait.For(agent.MoveToPositionWithoutRotation(AlignPlaceholder.Position));
        yield return CallAttendant();
        Stage.Light(true);
        yield return SetLid(false);
        _glow.IsActive = true;
        yield return Process(guest, TreatmentSeconds);
        _glow.IsActive = false;
        yield return SetLid(true);
        Stage.Light(false);
        guest.Animator.SetTrigger(SolariumOutTriggerHash);
        yield return Wait.For(agent.MoveToPositionWithoutRotation(_solariumPlaceholder.Position));
        yield return SetLid(false);
    }

    /// <summary>
    /// Records the target before the swing begins, so that a container exchanged in mid-swing gets
    /// its lid snapped to where the old one was heading.
    /// </summary>
    private Wait SetLid(bool isOpen) => Stage.SolariumCup.SwingTo((_isOpen = isOpen) ? 1 : 0);

    protected override void InitFacilityContainers(int level)
    {
        base.InitFacilityContainers(level);
        ShowState();
    }

    public override void ResetInteractable()
    {
        base.ResetInteractable();
        // Both must be cleared before ShowState, which reads them to set the lid and the lights.
        _glow.IsActive = _isOpen = false;
        ShowState();
    }

    private void ShowState()
    {
        Stage.SolariumCup.Snap(_isOpen);
        Stage.Light(_glow.IsActive);
    }
}

public sealed class ArmchairContainer : BaseFacilityContainer
{
    [Authored]
    public Animator ChairAnimation { get; private set; }

    /// <summary>Carries the guest, and shakes.</summary>
    [Authored]
    public Transform Chair { get; private set; }
}

public sealed class ArmchairEntity : SpaStation
{
    /// <summary>Who sits in it now.</summary>
    public CharacterInteractableContext? Character { get; private set; }

    public override eUpgradeItem UpgradeItem => eUpgradeItem.Armchair;
    private ArmchairContainer Stage => (ArmchairContainer)BaseFacilityContainer!;

    protected override IEnumerator<Wait> Treat(CharacterInteractableContext guest)
    {
        yield return Approach(guest);
        guest.Begin(SitMassageChairTriggerHash, SitMassageChairOutTriggerHash);
        Character = guest;
        // The request has to be raised before Seat, which plays "Idle" only while it is pending;
        // the wait itself is yielded afterwards.
        var attended = CallAttendant();
        Seat();
        yield return attended;
        Stage.ChairAnimation.Play("Massage");
        yield return Process(guest, TreatmentSeconds);
        // Forgets the guest before it gets up, so that a late Seat from an upgrade finds nobody to
        // pull back into the chair.
        Free();
        guest.Animator.SetTrigger(SitMassageChairOutTriggerHash);
    }

    /// <summary>Puts its guest, if it has one, on the stage that is shown.</summary>
    public void Seat()
    {
        if (Character is not { IsInsidePool: false, AgentController: var agent })
            return;
        // Teleport first, then ride: TeleportTo drops any ride, and Ride stores the offset from
        // the pose that the agent has at that moment.
        agent.TeleportTo(Stage.Chair.Position, AlignPlaceholder.Rotation);
        agent.Ride(Stage.Chair);
        Stage.ChairAnimation.Play(NeedStewardRequest ? "Idle" : "Massage");
    }

    private void Free()
    {
        Character = null;
        Stage.ChairAnimation.Play("Idle");
    }

    public override void ResetInteractable()
    {
        base.ResetInteractable();
        Free();
    }
}

/// <summary>A guest who sits in the armchair while it is upgraded goes on in the new one.</summary>
public sealed class ArmchairUpgradeHelper : UpgradeHelper
{
    protected override void DrawUpgradeMainPart(int level, bool isLastUpgrade)
    {
        // Ends a SeatAgain still waiting from an earlier upgrade, before a new one is started
        // below.
        StopRoutines();
        var armchair = Get<ArmchairEntity>()!;
        if (armchair.Character is { IsInsidePool: false } guest)
            guest.AgentController.Ride(Transform); // the old chair shrinks away below
        base.DrawUpgradeMainPart(level, isLastUpgrade);
        Run(SeatAgain(armchair));
    }

    private static IEnumerator<Wait> SeatAgain(ArmchairEntity armchair)
    {
        // Seat looks up the guest only after this second, so one who has left by then is not
        // moved.
        yield return Wait.Seconds(1);
        armchair.Seat();
    }
}
