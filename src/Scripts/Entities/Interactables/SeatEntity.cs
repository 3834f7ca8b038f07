/*
 * Keeps track of who holds a seat, brings that character onto it and lets it get up again, and
 * joins neighbouring seats into groups that collect food orders. Interact claims the seat, walks
 * the character to the aisle point and then to its place, and ends in SitAtOnce, which can also be
 * called directly. Release and ReleaseInstantly undo this. A group holds no claim of its own: it
 * reads its seats to say whether one is free, and reserves one of them for a character. Its orders
 * wait in a list until they are grabbed, or until the flight phase or the scene changes.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Where one passenger sits.</summary>
public sealed class SeatEntity : InteractableBehaviour
{
    [Authored]
    private Transform? _seatPlaceholder;

    /// <summary>Metres by which a child sits further back.</summary>
    [Authored]
    private float _kidSetBack = 0.35f;

    /// <summary>
    /// Null while nobody holds the seat, and also once the holder has got up through Release.
    /// </summary>
    private CharacterInteractableContext? _context;

    /// <summary>
    /// A seat of another type needs that type before it starts: the manager files it by type on
    /// registering, and looks under its current type when removing it.
    /// </summary>
    public SeatEntity() => InteractablePointType = InteractablePointType.EconomyPassengerSeat;

    /// <summary>Of who holds it, or has only got up for a while.</summary>
    public CharacterType CharacterType
    {
        get => _characterType;
        set => _characterType = value;
    }

    /// <summary>Nobody holds it, even if it is switched off.</summary>
    public bool Interactable { get; private set; } = true;
    public override bool CanInteract
    {
        // Stricter than Interactable: a seat that is switched off is never offered to a search,
        // though nobody may hold it.
        get => Interactable && Object.IsActiveInScene;
        set => Interactable = value;
    }
    /// <summary>
    /// Null as well when the holder's context is back in its pool, so that a reused character is
    /// not taken for the one who sat here.
    /// </summary>
    public Character? Character => _context is { IsInsidePool: false } ? _context.Character : null;
    public Transform SeatPlaceholder => _seatPlaceholder ?? Transform;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext? context)
    {
        // A null context clears the holder and ends here, and leaves Interactable as it was.
        if ((_context = context) == null)
            yield break;
        // Claimed before the first wait, or a search could hand the seat to somebody else during
        // the walk. SitAtOnce claims it again, because it may be called without this.
        Take(context!);
        yield return Wait.For(context!.AgentController.AlignToTransform(AlignPlaceholder));
        yield return Wait.For(context.AgentController.MoveToPositionWithoutRotation(PlaceOf(context)));
        SitAtOnce(context);
    }

    /// <summary>Without walking there.</summary>
    public void SitAtOnce(CharacterInteractableContext context)
    {
        Take(context);
        context.AgentController.TeleportTo(PlaceOf(context), AlignPlaceholder.Rotation);
        context.AgentController.Ride(SeatPlaceholder);
        context.CharacterState.ActiveSeat = this;
        context.SetSitting(true);
    }

    private void Take(CharacterInteractableContext context) =>
        (_context, CanInteract, CharacterType) = (context, false, context.CharacterType);

    /// <summary>
    /// With the default set-back, a seat at z = 2 that faces along +Z puts a kid at z = 1.65 and an
    /// adult at z = 2.
    /// </summary>
    private Vector3 PlaceOf(CharacterInteractableContext context) =>
        SeatPlaceholder.Position - SeatPlaceholder.Forward * (context.CharacterType == CharacterType.Kid ? _kidSetBack : 0);

    /// <summary>
    /// The seat is free before the walk to the aisle begins. CharacterType is left alone, so a
    /// group still counts a kid who has got up.
    /// </summary>
    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        (CanInteract, _context) = (true, null);
        context.SetSitting(false);
        yield return Wait.For(context.AgentController.MoveToPositionWithoutRotation(AlignPlaceholder.Position));
    }

    public override void ReleaseInstantly(CharacterInteractableContext context)
    {
        if (_context == null || _context == context) // else it has got up, and another sits here by now
            ResetInteractable();
        context.SetSitting(false);
    }

    /// <summary>
    /// Unlike Release it also forgets the CharacterType. The character itself is not touched, so
    /// whoever still sits must be told by the caller.
    /// </summary>
    public override void ResetInteractable() => (CanInteract, _context, CharacterType) = (true, null, CharacterType.Null);

    /// <summary>Gives a seat that is built in code its two points, with the aisle on its right.</summary>
    public void SetupPointsLeftSide() => SetupPoints(Vector3.UnitX);

    public void SetupPointsRightSide() => SetupPoints(-Vector3.UnitX);

    /// <summary>
    /// The offsets run along the fixed axes and do not turn with the seat. For a seat at the origin
    /// and an offset of +X, the aisle point is (1, 0, 0.5) and the sitting point (0, 0, 0.5).
    /// Points from an earlier call are destroyed first, so calling it again does not pile them up.
    /// </summary>
    private void SetupPoints(Vector3 alignOffset)
    {
        _alignPlaceholder = Renew(_alignPlaceholder, "_alignPlaceholder", alignOffset);
        _seatPlaceholder = Renew(_seatPlaceholder, "_seatPlaceholder", Vector3.Zero);

        Transform Renew(Transform? old, string name, Vector3 offset)
        {
            old?.Object.Destroy();
            var point = new SceneObject(name, Transform).Transform;
            point.Position = Transform.Position + 0.5f * Vector3.UnitZ + offset;
            return point;
        }
    }
}

/// <summary>Seats side by side that are served together: its own, and those of the objects that follow it.</summary>
public sealed class SeatsGroup : InteractableBehaviour
{
    [Authored]
    private List<SeatEntity> _nearestSeats = [];

    [Authored]
    private int _groupSize = 2;

    private readonly List<StateRequestTrigger> _foodRequests = [];

    public SeatsGroup() => InteractablePointType = InteractablePointType.SeatsGroup;

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    public IReadOnlyList<SeatEntity> NearestSeats => _nearestSeats;
    public bool HasKid => _nearestSeats.Exists(seat => seat.CharacterType == CharacterType.Kid);
    public bool HasFoodRequests => _foodRequests.Count > 0;
    /// <summary>
    /// The first seat speaks for the whole group, so the list must not be empty here.
    /// </summary>
    public InteractablePointType ClassType => _nearestSeats[0].InteractablePointType;
    public override bool CanInteract
    {
        get => _nearestSeats.Exists(seat => seat.CanInteract);
        // A search writes false to reserve what it found. For a group this does nothing, and its
        // other seats stay open; Interact reserves the single seat.
        set { }
    }

    protected override void OnStart()
    {
        // Done before the base registers the group, so that whoever finds it through the manager
        // already sees its seats.
        if (_nearestSeats.Count == 0)
            CollectDependencies();
        base.OnStart();
        // Nobody waits beyond the point at which he has ordered.
        Hear(AirplaneFlightScheduleModel.OnLocalPhaseChanged, _ => _foodRequests.Clear());
        Hear(OnSceneLoaded, _ => _foodRequests.Clear());
    }

    /// <summary>
    /// Counts objects, not seats: with a size of 2 and a sibling index of 3 it looks at siblings 3
    /// and 4, and one without a seat is dropped but not replaced. Without a parent it looks at
    /// itself alone.
    /// </summary>
    public void CollectDependencies()
    {
        var row = Transform.Parent?.Children.Skip(Transform.SiblingIndex) ?? [Transform];
        _nearestSeats = [.. row.Take(_groupSize).Select(place => place.Get<SeatEntity>()).OfType<SeatEntity>()];
    }

    /// <summary>Reserves any free seat for the character.</summary>
    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Reading KeepsWaiting once makes the search and reserves the seat it finds. When none is
        // free, nothing waits and ActiveSeat stays as it was.
        if (_nearestSeats.WaitingForFree() is { KeepsWaiting: false } found)
            context.CharacterState.ActiveSeat = found.Result;
        yield break;
    }

    public void EnqueueFoodRequest(StateRequestTrigger foodRequest)
    {
        _foodRequests.Add(foodRequest);
        foodRequest.SetWaiting();
    }

    /// <summary>All, in the order of their coming; none are left.</summary>
    public List<StateRequestTrigger> GrabFoodRequests()
    {
        // A copy, because the list itself is emptied next.
        var requests = _foodRequests.ToList();
        _foodRequests.Clear();
        return requests;
    }
}
