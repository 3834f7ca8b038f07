/*
 * Lets a steward serve food or drinks from a cart, with the drinks state changing only the
 * facility and the cart type. OnLoad waits for the assignment and a working galley, makes one pass
 * if enough time is left, and then stays at the seat. A pass takes the cart, fills it, visits the
 * groups in order and gives the cart back. The cart field tells the break and the shutdown whether
 * there is still something to release.
 */
namespace Quillmoor.Scripts;

/// <summary>One pass with the cart along the aisle. Each group of seats that has ordered is served, and pays once.</summary>
[FlySubState(eFacilityType.FoodCart, CharacterType.Stewards)]
public class StewardsFoodState : StewardsScheduledState
{
    /// <summary>Seconds. For less than that nobody gets up.</summary>
    private const float ShortestService = 3;
    private const float Gently = 0.7f;

    /// <summary>
    /// Set from the moment the cart is found until it is released, so null means that nothing has
    /// to be given back.
    /// </summary>
    private CartEntity? _cartEntity;
    private Routine? _cartReloadCoroutine;

    [Inject]
    public PassengerServedSignal PassengerServedSignal { get; set; }

    protected virtual eFacilityType FacilityType => eFacilityType.FoodCart;
    protected virtual InteractablePointType CartType => InteractablePointType.StewardsFoodCart;

    private bool IsGalleyWorking => InteractablesManager.FindUnsafe(CartType) is CartEntity { CanBeRefilled: true };

    protected override IEnumerator<Wait> OnLoad()
    {
        // A cashier comes by here too, after the shop has closed.
        yield return Wait.Until(() => Workplace == CartType && IsGalleyWorking);
        if (AirplaneFlightScheduleModel.ScheduleTimer >= ShortestService)
            yield return Wait.For(Pass());
        yield return Wait.For(StayAtSeat());
    }

    private IEnumerator<Wait> Pass()
    {
        var search = InteractablesManager.FindSafe(CartType);
        yield return Wait.For(search);
        var cart = _cartEntity = (CartEntity)search.Result!;
        var groups = ServingOrder();
        // The steward stays seated until somebody has ordered; only a break ends this wait
        // otherwise.
        while (!groups.Exists(static group => group.HasFoodRequests))
            yield return Wait.Seconds(0.25f);
        yield return LeaveSeat();
        yield return Wait.For(Fetch(cart));
        // The filter is asked as each group's turn comes, so orders placed during the pass still
        // count for groups further on, but not for those already passed.
        foreach (var group in groups.Where(group => group.HasFoodRequests))
            yield return Wait.For(Serve(cart, group));
        yield return Wait.For(cart.Release(Context));
        _cartEntity = null;
    }

    /// <summary>Always on to the nearest one.</summary>
    private List<SeatsGroup> ServingOrder()
    {
        List<SeatsGroup> left = [.. InteractablesManager.GetBehavioursOfType(InteractablePointType.SeatsGroup).Cast<SeatsGroup>()],
            order = [];
        // Each distance is measured from the group chosen last: from 0, groups at 5, 1 and 2 are
        // visited as 1, 2, 5.
        while (InteractableBehaviour.GetClosest(left, (order.LastOrDefault()?.Transform ?? Transform).Position) is { } next)
        {
            left.Remove(next);
            order.Add(next);
        }
        return order;
    }

    private IEnumerator<Wait> Fetch(CartEntity cart)
    {
        yield return Wait.For(cart.Interact(Context));
        yield return Wait.For(Context.AgentController.MoveToPositionWithoutRotation(cart.ParkingPoint, 1, Gently));
        if (!cart.IsCapacityFull)
            yield return _cartReloadCoroutine = Run(cart.ResetCapacity(Context)); // by itself, so that a break does not cut it off
    }

    private IEnumerator<Wait> Serve(CartEntity cart, SeatsGroup group)
    {
        const float sameRow = 0.1f;
        float row = group.Transform.Position.Z;
        // A group at 4.05 is served from 4.0 without moving; one at 4.5 needs the cart pushed on
        // first.
        if (MathF.Abs(row - Transform.Position.Z) > sameRow)
        {
            yield return Wait.For(row > Transform.Position.Z ? cart.InteractBackward(Context) : cart.InteractForward(Context));
            yield return Wait.For(Context.AgentController.MoveToPositionWithoutRotation(Transform.Position with { Z = row }, 1));
        }
        // Requests may be gone by the time the cart arrives; then nothing is taken from it and no
        // payment is signalled.
        if (group.GrabFoodRequests() is not [_, ..] orders)
            yield break;
        yield return Wait.For(cart.DecreaseCapacity(orders, Context, 1));
        PassengerServedSignal.Dispatch(FacilityType, 0);
    }

    /// <summary>
    /// Before a cart is taken only the end of the service counts, as null does not match the
    /// pattern.
    /// </summary>
    protected override bool BreakCondition() => IsOver(FacilityType) || _cartEntity is { CanBeRefilled: false };

    protected override IEnumerator<Wait> OnBreak()
    {
        // A reload under way has to finish before the cart is released.
        yield return _cartReloadCoroutine;
        if (_cartEntity != null)
            yield return Wait.For(_cartEntity.Release(Context));
        _cartEntity = null;
        yield return ReturnToSeat();
    }

    /// <summary>
    /// Covers a state removed without its break routine, as when another is applied directly; after
    /// a normal release the field is null and nothing happens.
    /// </summary>
    protected override void OnDisable() => _cartEntity.Alive()?.ReleaseInstantly(Context);
}

[FlySubState(eFacilityType.DrinksCart, CharacterType.Stewards)]
public sealed class StewardsDrinkState : StewardsFoodState
{
    protected override eFacilityType FacilityType => eFacilityType.DrinksCart;
    protected override InteractablePointType CartType => InteractablePointType.StewardsDrinkCart;
}
