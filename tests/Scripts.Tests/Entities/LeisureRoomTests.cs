/*
 * Follows guests through the rooms where they spend time: restroom, barber, spa, casino and shop.
 * Most tests interrupt something on purpose, by landing, by ending the point, by an upgrade or by
 * a new cashier, and then check that guests, crew and places come free or go on properly. Land and
 * FlyAgain carry the same airplane from one flight into the next. The last test strings such
 * flights together with breakages and repairs.
 */
namespace Quillmoor.Scripts;

using static eFacilityType;

public sealed class LeisureRoomTests : LifeAboardTests
{
    /// <summary>
    /// A loading view is the sign that an interaction is running. The people of the characters
    /// manager are searched as well as the guests.
    /// </summary>
    private static bool IsAnybodyServed =>
        Guests.Concat(Get<CharactersManager>().Characters).Any(person => person.CharacterState.LoadingView != null);

    /// <summary>
    /// Setting the phase only starts the change of scene. The extra frames let the cabin be cleared
    /// before it is checked.
    /// </summary>
    private void Land()
    {
        Airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.Landing);
        Until(() => Get<ScenesModel>().CurrentScene == eSceneType.Landing);
        Play.Frames(3);
    }

    /// <summary>
    /// Waits for guests but not for any point, so callers still have to open the one they need.
    /// </summary>
    private void FlyAgain()
    {
        Airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.Flight);
        Until(() => Guests.Count > 0);
    }

    /// <summary>
    /// Lands as soon as a service is running, so none has been completed. The next flight must then
    /// serve at the same facility, which a place still marked as taken would prevent.
    /// </summary>
    [Theory]
    [InlineData(WC)]
    [InlineData(FlyBarber)]
    [InlineData(Spa)]
    [InlineData(Casino)]
    [InlineData(DutyFree)]
    [InlineData(DrinksCart)]
    public void What_the_landing_cuts_off_starts_afresh_and_serves_in_the_next_flight(eFacilityType kind)
    {
        FlyWith(eAirplaneType.Airplane11, facility => facility.FacilityType == kind);
        Open(kind);
        Until(() => IsAnybodyServed);
        Land();
        AssertCabinIsFree();
        Assert.Equal(0, Served(kind));
        FlyAgain();
        Open(kind);
        Until(() => Served(kind) > 0);
    }

    /// <summary>
    /// The point ends while a guest is in the chair. The barber must stay near his work point until
    /// a later step of the service, and go back to his flight state only when the guest has been
    /// served.
    /// </summary>
    [Fact]
    public void The_barber_stays_for_who_sits_in_his_chair_when_the_point_ends()
    {
        FlyWith(eAirplaneType.Airplane11, facility => facility.FacilityType == FlyBarber);
        Open(FlyBarber);
        Until(() => IsAnybodyServed);
        EndPoint();
        Until(() => The<BarberSeatEntity>().SeatState == BarberSeatEntity.SeatStates.PassengerParfume);
        Assert.True(CrewOf(FlyBarber).Context.AgentController.DistanceTo(The<BarberSeatEntity>().BarberWorkPoint.Position) < 0.15f);
        Until(() => CrewOf(FlyBarber).ActiveState is StewardsFlyState && Served(FlyBarber) > 0);
        Assert.True(The<FlyBarberRoom>().IsEmpty);
    }

    /// <summary>
    /// No barber's room is bought here, so the state finds no work and must give way to the flight
    /// state within a second.
    /// </summary>
    [Fact]
    public void A_steward_without_a_barbers_chair_is_finished_with_that_point()
    {
        FlyWith(eAirplaneType.Airplane1, facility => facility.FacilityType == FoodCart);
        CrewOf(FoodCart).StateMachine.ApplyState(typeof(StewardsBarberState));
        Pass(1);
        Assert.IsType<StewardsFlyState>(CrewOf(FoodCart).ActiveState);
    }

    /// <summary>
    /// Everyone is made to take part, which puts the greatest pressure on the choice of places.
    /// </summary>
    [Theory]
    [InlineData(Spa, typeof(PassengerSpaState))]
    [InlineData(Casino, typeof(PassengerCasinoState))]
    public void In_a_crowd_no_two_guests_get_the_same_place(eFacilityType kind, Type state)
    {
        FlyWith(eAirplaneType.Airplane11, facility => facility.FacilityType == kind);
        View(kind).FacilityData.SetMinMaxPassengerUse(100, 100);
        Open(kind);
        // The condition also does the checking: distances are compared in each frame until eight
        // guests are served. Only running interactions count, since guests who come or go may pass
        // close by.
        Until(
            () =>
            {
                var places = Guests
                    .Where(guest =>
                        guest.CharacterState.LoadingView != null
                        && guest.CharacterState.InteractionTimer is { isDone: false }
                        && guest.ActiveState!.GetType() == state
                    )
                    .ToArray();
                Assert.DoesNotContain(
                    places,
                    one => places.Any(other => other != one && one.Context.AgentController.DistanceTo(other.Transform.Position) < 0.3f)
                );
                return Served(kind) >= 8;
            },
            200
        );
    }

    /// <summary>
    /// Hires the cashiers one at a time. The line forms at the right desk alone, and the second
    /// hire must draw waiting customers to the left one.
    /// </summary>
    [Fact]
    public void Customers_who_wait_go_to_the_desk_of_a_new_cashier()
    {
        FlyWith(eAirplaneType.Airplane11, _ => false);
        var shop = View(DutyFree).FacilityData;
        shop.SetFacilityState(ePurchaseType.Purchased);
        shop.CrewRequired.HireCrewMember(0);
        shop.SetMinMaxPassengerUse(50, 50);
        Open(DutyFree);
        // Searches again at each call, so it does not hold on to a desk that has been replaced.
        TerminalEntity Desk(eUpgradeItem item) => All<TerminalEntity>().Single(desk => desk.UpgradeItem == item);
        Until(() => Desk(eUpgradeItem.PaymentTerminalRight) is { IsProcessingCharacter: true, Queue.Capacity: > 0 });
        Assert.Equal(0, Desk(eUpgradeItem.PaymentTerminalLeft).Capacity);
        shop.CrewRequired.HireCrewMember(1);
        // A single frame is enough for the customers to notice the new cashier.
        Play.Frames();
        Assert.Contains(Guests, guest => guest.ActiveState is PassengerReconfigurationDutyFreeState);
        Until(() => Desk(eUpgradeItem.PaymentTerminalLeft).IsProcessingCharacter, 10);
        EndPoint();
        Until(() => Guests.All(guest => guest.CharacterState.IsSit));
        Assert.Equal(0, The<DutyFreeRoom>().PassengerCapacity);
    }

    /// <summary>
    /// The chair is replaced twice: once under a guest, who must be moved onto the new one, and
    /// once after that guest has gone back, who must then be left in his seat.
    /// </summary>
    [Fact]
    public void A_new_armchair_takes_over_only_who_still_sits_in_the_old_one()
    {
        FlyWith(eAirplaneType.Airplane11, facility => facility.FacilityType == Spa);
        View(Spa).FacilityData.SetMinMaxPassengerUse(50, 50);
        Open(Spa);
        var chair = The<ArmchairEntity>();
        Until(() => chair.Character?.CharacterState.LoadingView != null);
        // Kept apart from the chair, whose own guest may change before the second upgrade.
        var guest = chair.Character!;
        chair.Get<UpgradeHelper>()!.DrawUpgrade(2);
        Pass(2);
        Assert.True(guest.AgentController.DistanceTo(chair.AlignPlaceholder.Position) < 0.1f);

        Until(() => guest.CharacterState.IsSit);
        chair.Get<UpgradeHelper>()!.DrawUpgrade(3);
        Pass(2);
        Assert.True(guest.AgentController.DistanceTo(guest.ActiveSeat!.Transform.Position) < 0.1f);
    }

    /// <summary>
    /// Leaves out the second restroom, which is bought during the first flight. What has been
    /// served adds up over all flights, so each kind needs an average of one guest per flight.
    /// </summary>
    [Fact]
    public void Flight_after_flight_things_break_and_are_mended_and_nothing_stays_behind()
    {
        FlyWith(eAirplaneType.Airplane14, facility => facility is not { FacilityType: WC, Index: 1 });
        int flights = Soak.Rounds(1, 50),
            repairs = 0;
        // The signal comes for breakage and repair alike; only the repairs are counted.
        Get<FacilityBreakageSignal>().Add((_, isBroken) => repairs += isBroken ? 0 : 1);
        var chance = new Chance(7);
        for (int flight = 0; flight < flights; flight++)
        {
            Pass(chance.Next(25f, 400f));
            Buy(View(WC, 1).FacilityData);
            // Each fifth flight, at index 4, 9 and so on, passes through the headquarters and has
            // the airplane built anew. A run of fewer than five flights does not get here.
            if (flight % 5 == 4)
            {
                Load(eSceneType.HeadquarterAirport);
                Get<DestroyAirplane>().Dispatch();
                Play.Frames(2);
                Show(Airplane);
            }
            Break(chance.Of(All<BreakableEntity>()));
            Until(() => Get<ScenesModel>().CurrentScene == eSceneType.Landing, 600);
            Play.Frames(3);
            AssertCabinIsFree();
            Assert.Empty(Get<CharactersManager>().Characters);
            FlyAgain();
        }
        // One device is broken by hand in each flight, so there must be at least as many repairs
        // as flights.
        Assert.True(repairs >= flights);
        Assert.All([WC, FlyBarber, Spa, Casino, DutyFree, DrinksCart, FoodCart], kind => Assert.True(Served(kind) >= flights, $"{kind}"));
    }
}
