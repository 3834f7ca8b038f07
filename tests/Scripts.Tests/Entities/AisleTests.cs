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
        Until(() => steward.Transform.Position.Z > guest.Transform.Position.Z + 2 && steward.CharacterState.LoadingView != null);

        SendToRestroom(guest);
        float closest = float.MaxValue;
        Until(() =>
        {
            var at = guest.Transform.Position;
            closest = Math.Min(
                closest,
                Math.Min(Vector3.Distance(at, steward.Transform.Position), Vector3.Distance(at, cart.Transform.Position))
            );
            return at.Z > cart.Transform.Position.Z + 1;
        });

        Assert.InRange(closest, 0.5f, 0.7f);
    }

    [Fact]
    public void No_door_swallows_the_taps_on_what_lies_behind_it()
    {
        FlyWith(eAirplaneType.Airplane14, _ => true);

        var sensors = Shown.AllBelow<Collider>().Where(body => body.IsTrigger).ToArray();

        Assert.Equal(3, sensors.Length); // two restrooms and the casino
        Assert.All(sensors, sensor => Assert.Equal(Constants.LayersConstants.IGNORE_RAYCAST, sensor.Object.Layer));
    }
}
