/*
 * Sends a guest to an attraction drawn at random: Interact picks a kind from
 * GetAvailableInteractables, finds its station, and Play walks the guest to the meeting point
 * before the queue and the station take over. Roulette and bar enter the draw once their crew
 * member is hired. The door works apart from the room: it counts the characters inside its
 * collider and moves both leaves when that count leaves zero or returns to it.
 */
namespace Quillmoor.Scripts;

/// <summary>Sends each guest by chance to the slot machines, or to roulette and bar where somebody works there.</summary>
public sealed class CasinoRoom : CabinRoom
{
    public const int RouletteCrewId = 0,
        BarCrewId = 1;

    /// <summary>Where guests go first, and see whether there is room.</summary>
    [Authored]
    private Transform _barPoint,
        _slotsPoint,
        _roulettePoint;

    [Authored]
    private NavMeshQueue _barCounterQueue,
        _slotMachinesQueue,
        _rouletteQueue;

    public BarCounterEntity? GetBarCounter => Working<BarCounterEntity>();
    public RouletteEntity? GetRoulette => Working<RouletteEntity>();
    /// <summary>
    /// One slot machine that can't be used is enough to make the whole room count as broken, as is
    /// a missing roulette or bar.
    /// </summary>
    public override bool IsBroken =>
        GetRoulette == null || GetBarCounter == null || Stations<SlotMachineEntity>().Any(static machine => !machine.CanInteract);

    public List<InteractablePointType> GetAvailableInteractables()
    {
        List<InteractablePointType> kinds = [];
        if (FacilityData.CrewRequired.IsCrewMemberHired(RouletteCrewId))
            kinds.Add(InteractablePointType.Roulette);
        if (FacilityData.CrewRequired.IsCrewMemberHired(BarCrewId))
            kinds.Add(InteractablePointType.BarCounter);
        // Added without a condition, so the list is never empty and Interact has something to draw
        // even with no crew hired.
        kinds.Add(InteractablePointType.SlotMachine);
        return kinds;
    }

    /// <summary>
    /// The list pattern matches from one element up, so chance is never asked to pick from an empty
    /// array. With no free machine the result is null, and Play ends before the guest walks
    /// anywhere.
    /// </summary>
    public SlotMachineEntity? GetFreeSlotMachine() =>
        Stations<SlotMachineEntity>().Where(machine => machine is { CanInteract: true, HasRoom: true }).ToArray() is [_, ..] free
            ? Game.Current.Chance.Of(free)
            : null;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context) =>
        Game.Current.Chance.Of(GetAvailableInteractables()) switch
        {
            InteractablePointType.Roulette => Play(context, GetRoulette, _roulettePoint, _rouletteQueue),
            InteractablePointType.BarCounter => Play(context, GetBarCounter, _barPoint, _barCounterQueue),
            _ => Play(context, GetFreeSlotMachine(), _slotsPoint, _slotMachinesQueue),
        };

    private IEnumerator<Wait> Play(CharacterInteractableContext guest, CasinoStation? station, Transform point, NavMeshQueue queue)
    {
        if (station == null)
            yield break;
        yield return Wait.For(guest.AgentController.AlignToTransform(point));
        // Room is passed as a delegate, not as a value, because places may fill or empty after
        // this call.
        yield return Wait.For(Use(guest, station, queue, () => station.HasRoom));
    }
}

/// <summary>Two leaves that swing away from whoever comes, and close behind the last one.</summary>
public sealed class CasinoDoor : Component
{
    [Authored]
    private Hinge _leftDoor,
        _rightDoor;

    [GetComponent]
    private Collider _collider;

    private int _countOfPassengers;

    protected override void OnStart()
    {
        Hear(_collider.Entered, OnEntered);
        Hear(_collider.Left, OnLeft);
    }

    private void OnEntered(Contact contact)
    {
        // The test for a character comes first, so other objects are not counted. The old count is
        // compared: the first comer finds 0 and opens the door, a second finds 1 and leaves the
        // direction as it is.
        if (contact.Other.Object.GetAbove<Character>() is { } comer && _countOfPassengers++ == 0)
            Swing(comer.Transform.Forward.Z > 0 ? 1 : -1);
    }

    private void OnLeft(Contact contact)
    {
        // Held at zero, because a count of -1 would make the next comer miss the comparison with 0
        // and find the door shut.
        if (contact.Other.Object.GetAbove<Character>() != null && (_countOfPassengers = Math.Max(0, _countOfPassengers - 1)) == 0)
            Swing(0);
    }

    private void Swing(float share)
    {
        _leftDoor.SwingTo(share);
        _rightDoor.SwingTo(share);
    }
}
