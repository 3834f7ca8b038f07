/*
 * Flies whole cabins to check that guests, stewards and carts pass one another closely without
 * walking through each other, and that door sensors let taps through. The helpers of the base
 * class set up the flight and run it until a condition holds. The passing tests measure the
 * smallest distance inside that condition, so it is updated each time the condition is evaluated.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

public sealed class AisleTests : LifeAboardTests
{
    [Fact]
    public void A_guest_steps_round_the_steward_and_his_cart()
    {
        FlyWith(eAirplaneType.Airplane5, facility => facility.FacilityType is eFacilityType.FoodCart or eFacilityType.WC);
        Open(eFacilityType.FoodCart);
        var (steward, cart) = (CrewOf(eFacilityType.FoodCart), The<CartEntity>());
        var guest = Guests.MinBy(guest => guest.Transform.Position.Z)!;
        // Waits until the steward is more than 2 units further along Z than the guest, so that the
        // guest meets him and the cart on the way.
        Until(() => steward.Transform.Position.Z > guest.Transform.Position.Z + 2 && steward.CharacterState.LoadingView != null);

        SendToRestroom(guest);
        float closest = float.MaxValue;
        Until(() =>
        {
            var at = guest.Transform.Position;
            // Measured before the result is returned, so the final position counts too; the nearer
            // of steward and cart is taken.
            closest = Math.Min(
                closest,
                Math.Min(Vector3.Distance(at, steward.Transform.Position), Vector3.Distance(at, cart.Transform.Position))
            );
            return at.Z > cart.Transform.Position.Z + 1;
        });

        // The lower bound rules out walking through them, the upper one a run in which they never
        // came close.
        Assert.InRange(closest, 0.5f, 0.7f);
    }

    [Fact]
    public void The_cart_that_goes_home_passes_the_one_that_sets_out()
    {
        FlyWith(eAirplaneType.Airplane14, facility => facility.FacilityType is eFacilityType.FoodCart or eFacilityType.DrinksCart);
        Open(eFacilityType.DrinksCart);
        var steward = CrewOf(eFacilityType.DrinksCart);
        Until(() => steward.Transform.Position.Z > -10, 200);
        // Single throws unless exactly one cart is out and one is not, which also makes sure that
        // both carts exist.
        var (drinks, food) = (
            All<CartEntity>().Single(cart => !cart.IsCartReleased),
            All<CartEntity>().Single(cart => cart.IsCartReleased)
        );

        steward.Context.AgentController.AgentMovementSettingsProvider = new UpgradesAgentSettingsProvider(() => 1); // so that they meet
        Open(eFacilityType.FoodCart);
        float closest = float.MaxValue;
        // Runs until the drinks cart is released again, so the whole way home is measured.
        Until(() =>
        {
            closest = Math.Min(closest, Vector3.Distance(drinks.Transform.Position, food.Transform.Position));
            return drinks.IsCartReleased;
        });

        Assert.InRange(closest, 0.45f, 0.7f);
    }

    [Fact]
    public void No_door_swallows_the_taps_on_what_lies_behind_it()
    {
        FlyWith(eAirplaneType.Airplane14, _ => true);

        var sensors = Shown.AllBelow<Collider>().Where(body => body.IsTrigger).ToArray();

        Assert.Equal(3, sensors.Length); // two restrooms and the casino
        // Tap rays skip this layer, so a sensor in front of something cannot catch the tap meant
        // for it.
        Assert.All(sensors, sensor => Assert.Equal(Constants.LayersConstants.IGNORE_RAYCAST, sensor.Object.Layer));
    }
}
