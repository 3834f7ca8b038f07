/*
 * Lets a seated guest order from a cart and plays the meal. OnLoad draws the lot and finds the
 * seats group, and Order queues a request there, follows its flags while the cart serves it, then
 * adds happiness and starts an animation. The end of the point breaks this off at any step. Drinks
 * and kids' variants swap only the facility, the menu or the draw.
 */
namespace Quillmoor.Scripts;

using static CharacterAnimatorProperties;

/// <summary>Orders a meal if the lot falls on it, waits for the cart, and eats.</summary>
[FlySubState(eFacilityType.FoodCart, CharacterType.Adult)]
public class PassengerFoodState : BasePassengerFlyState
{
    private const float Allowance = 30; // seconds
    private const int Joy = 40;

    private EmojiTypeAnimationPair? _eatingAnimation;

    protected override eFacilityType FacilityType => eFacilityType.FoodCart;
    protected virtual EmojiTypeAnimationPair[] Menu => EatingAnimationTriggers;

    protected override IEnumerator<Wait> OnLoad()
    {
        var wish = CreateTrigger();
        yield return Wait.For(wish);
        // A guest without a SeatEntity or a seats group places no order and just idles until the
        // point ends.
        if (wish.IsAccepted && Context.ActiveSeat is SeatEntity seat && InteractablesManager.FindSeatsGroup(seat) is { } group)
            yield return Wait.For(Order(group));
        yield return Wait.For(InfinityWait());
    }

    private IEnumerator<Wait> Order(SeatsGroup group)
    {
        yield return Wait.Until(() => Context.CharacterState.IsSit);
        var order = new StateRequestTrigger(Context.Character, Allowance);
        group.EnqueueFoodRequest(order);
        var waiting = Run(CallAndPassTime());
        yield return Wait.Until(() => !order.IsWaitingInQueue);
        // CallAndPassTime finishes with InfinityWait, so it has to be stopped once the order
        // leaves the queue.
        waiting?.Stop();
        DisableRandomAnimation();
        // CartEntity.DecreaseCapacity marks the order as processing, and as completed when the
        // steward is done.
        yield return Wait.Until(() => !order.IsStartProcessing);
        Context.HappinessView.IncreaseHappiness(Joy);
        _eatingAnimation = Game.Current.LookChance.Of(Menu);
        Context.Begin(_eatingAnimation.StateHash, _eatingAnimation.StateHashOut);
        yield return Wait.Seconds(3 * Game.Current.LookChance.Next(2, 4));
        StopEating();
    }

    private IEnumerator<Wait> CallAndPassTime()
    {
        Context.Animator.SetTrigger(OrderTriggerHash);
        yield return Wait.Seconds(2.5f);
        yield return Wait.For(InfinityWait());
    }

    /// <summary>
    /// Clearing the field keeps the out trigger from being set twice, as when the point ends after
    /// the meal.
    /// </summary>
    private void StopEating()
    {
        if (_eatingAnimation != null)
            Context.Animator.SetTrigger(_eatingAnimation.StateHashOut);
        _eatingAnimation = null;
    }

    protected override bool BreakCondition() => IsOver(FacilityType);

    /// <summary>
    /// Not an iterator itself, so StopEating runs at the call and not at the routine's first step.
    /// </summary>
    protected override IEnumerator<Wait> OnBreak()
    {
        StopEating();
        return base.OnBreak();
    }

    protected override void NextState()
    {
        DisableRandomAnimation(); // whoever still waited may have begun something since the break
        base.NextState();
    }
}

[FlySubState(eFacilityType.DrinksCart, CharacterType.Adult)]
public class PassengerDrinkState : PassengerFoodState
{
    protected override eFacilityType FacilityType => eFacilityType.DrinksCart;
    protected override EmojiTypeAnimationPair[] Menu => DrinkingAnimationTriggers;
}

[FlySubState(eFacilityType.FoodCart, CharacterType.Kid)]
public sealed class KidsFoodState : PassengerFoodState
{
    protected override CharacterType DrawnAmong => CharacterType.Kid;
}

[FlySubState(eFacilityType.DrinksCart, CharacterType.Kid)]
public sealed class KidsDrinkState : PassengerDrinkState
{
    protected override CharacterType DrawnAmong => CharacterType.Kid;
}
