/*
 * Checks food, drinks, restroom and boarding service in a running cabin, from the order or the
 * queue to the income. Each test staffs an airplane through the helpers of the base class, moves
 * the schedule to a point, and then plays frames until a condition holds or a time limit fails it.
 * What is left unbought matters as much as what is bought: it leaves orders unserved, ovens broken
 * or only one restroom open. Counts of served guests come from signals that the base class gathers
 * from FlyWith on.
 */
namespace Quillmoor.Scripts;

using static eFacilityType;
using static Hub;

public sealed class CabinServiceTests : LifeAboardTests
{
    /// <summary>
    /// Looked up afresh at each use, so it follows a rebuilt cabin. Single throws unless exactly
    /// one food cart is there.
    /// </summary>
    private static CartEntity Cart =>
        All<CartEntity>().Single(cart => cart.InteractablePointType == InteractablePointType.StewardsFoodCart);

    private static bool AnybodyHasOrdered => All<SeatsGroup>().Any(group => group.HasFoodRequests);

    /// <summary>
    /// Buys only the seats at first, so that orders gather with nobody to serve them. The number of
    /// ordering groups is then the exact number of servings to expect from the first pass.
    /// </summary>
    [Fact]
    public void The_steward_serves_who_has_ordered_and_refills_before_his_next_pass()
    {
        FlyWith(eAirplaneType.Airplane1, _ => false);
        // Each seat has to belong to exactly one group, because the test counts one serving for
        // each group that has ordered.
        Assert.All(All<SeatEntity>(), seat => Assert.Single(All<SeatsGroup>(), group => group.NearestSeats.Contains(seat)));
        Open(FoodCart);
        Until(() => Guests.All(guest => guest.ActiveState is PassengerFoodState));
        Pass(2);
        // Counted before the cart is bought, while no steward can yet take an order away.
        int groups = All<SeatsGroup>().Count(group => group.HasFoodRequests);
        Buy(View(FoodCart).FacilityData);
        Pass(1);
        Until(() => !Cart.IsCartReleased);
        Until(() => CrewOf(FoodCart).CharacterState.IsSit, 150);
        Assert.Equal(groups, Served(FoodCart));
        Assert.True(View(FoodCart).FacilityData.ManualIncomeCapacity > 0);
        Assert.True(Cart is { CanInteract: true, IsCapacityFull: false });

        // One more order starts a second pass. The steward's state is applied anew, and the cart
        // must be full while the served count still stands at the old number: this shows that
        // refilling comes before serving.
        All<SeatsGroup>()[0].EnqueueFoodRequest(new(Guests[0], 30));
        CrewOf(FoodCart).StateMachine.ApplyState(typeof(StewardsFlyState));
        Until(() => Cart.IsCapacityFull);
        Assert.Equal(groups, Served(FoodCart));
        Until(() => Served(FoodCart) == groups + 1);
    }

    /// <summary>
    /// Two rules in one flight: orders stay unserved while the cart lacks its own crew, even with
    /// staff of the duty free aboard, and the end of the point wipes them out.
    /// </summary>
    [Fact]
    public void Orders_end_with_their_point_and_only_its_own_steward_pushes_a_cart()
    {
        FlyWith(eAirplaneType.Airplane4, facility => facility.FacilityType == DutyFree);
        // Sets the purchase state alone. Buy would hire the crew as well, and then the cart would
        // have its steward.
        View(DrinksCart).FacilityData.SetFacilityState(ePurchaseType.Purchased);
        Open(DutyFree);
        Pass(1);
        Open(DrinksCart);
        Pass(30);
        Assert.True(AnybodyHasOrdered);
        Assert.Equal(0, Served(DrinksCart));
        EndPoint();
        Assert.False(AnybodyHasOrdered);
    }

    /// <summary>
    /// The oven breaks after the first serving, so the steward is stopped in the middle of his work
    /// and not before it. No technician is aboard until the generator is bought.
    /// </summary>
    [Fact]
    public void With_a_broken_oven_the_steward_parks_and_sits_until_a_technician_has_mended_it()
    {
        FlyWith(eAirplaneType.Airplane6, facility => facility.FacilityType == FoodCart);
        var steward = CrewOf(FoodCart);
        Open(FoodCart);
        Until(() => Served(FoodCart) == 1);
        Break(The<MicrowaveEntity>());
        Until(() => Cart.IsCartReleased && steward.CharacterState.IsSit);
        // Two seconds let him settle before his state is noted. The same instance ten seconds
        // later shows that he waits in one state instead of entering it again and again.
        Pass(2);
        var state = steward.ActiveState;
        Pass(10);
        Assert.Same(state, steward.ActiveState);
        Assert.Equal(1, Served(FoodCart));

        Buy(View(EnergyGenerator).FacilityData);
        Until(() => !The<MicrowaveEntity>().IsBroken);
        Until(() => Served(FoodCart) == 2);
        Assert.IsType<TechnicianFlyState>(CrewOf(EnergyGenerator).ActiveState);
        Assert.True(CrewOf(EnergyGenerator).CharacterState.IsSit);
    }

    /// <summary>
    /// The oven breaks during take-off, and the flight scene is loaded by hand before the schedule
    /// is set to the flight. The technician must still find the damage once the flight starts five
    /// seconds later.
    /// </summary>
    [Fact]
    public void Who_skips_ahead_with_a_broken_oven_sees_it_mended_and_used_once_the_airplane_flies()
    {
        FlyWith(eAirplaneType.Airplane6, facility => facility.FacilityType is FoodCart or EnergyGenerator);
        Airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.TakeOff);
        // The scene has to be fully loaded, for the oven to break is looked up in it.
        Until(() => Get<ScenesModel>() is { CurrentScene: eSceneType.TakeOff, IsChanging: false });
        Break(The<MicrowaveEntity>());
        Load(eSceneType.FlightPhase);
        Pass(5);

        Airplane.AirplaneSchedule.SetFlightStart(TimeSpan.Zero, 200);
        Airplane.AirplaneSchedule.scheduleTimer = 200;
        Until(() => !The<MicrowaveEntity>().IsBroken);
        Open(FoodCart);
        Until(() => Served(FoodCart) == 1);
    }

    /// <summary>
    /// One guest is reported served by hand before the flight is skipped. The skip may pay only for
    /// the rest, so the whole income equals that of a full point, whether the galley collects by
    /// itself or not.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Guests_who_were_seen_served_do_not_pay_again_when_the_flight_is_skipped(bool collectsItself)
    {
        FlyWith(eAirplaneType.Airplane6, facility => facility.FacilityType == FoodCart);
        var galley = View(FoodCart).FacilityData;
        if (collectsItself)
            galley.SetAutocolectionPurchased();
        Open(FoodCart);
        int point = Schedule.CurrentAirplaneSchedulePoint;
        // Stops the income of all other points, so that the sum at the end comes from this one
        // alone.
        for (int other = 0; other < Schedule.ScheduleInfo.Length; other++)
            if (other != point)
                galley.SaveData.StopGenerateManualIncome(other);
        float paid = 0;
        // Money may be paid out or still lie in the galley. The test adds both, which makes one
        // expected sum fit both cases.
        Get<OnManualIncomeFromFacilitySignal>().Add((kind, amount) => paid += kind == FoodCart ? (float)amount : 0);

        Get<PassengerServedSignal>().Dispatch(FoodCart, 0);
        Get<SkipFlightSignal>().Dispatch(Airplane.AirplaneType);
        Play.Frames(2);
        // The cast drops a guest who is only partly served: a point of 100 seconds at 30 seconds
        // each would give 3 guests, not 3.33.
        int guests = (int)(
            Schedule.ScheduleInfo[point].RealSecondsDuration / galley.GetAllUpgradeAdvantage(eFacilityAdvantage.ProcessingTime)
        );
        Assert.Equal(guests * galley.GetManualIncome(), paid + galley.ManualIncomeCapacity, 0.01f);
    }

    /// <summary>
    /// The toilet is broken before the point opens, so income may appear only at the second
    /// restroom.
    /// </summary>
    [Fact]
    public void One_broken_restroom_does_not_close_the_other()
    {
        FlyWith(eAirplaneType.Airplane11, facility => facility.FacilityType == WC);
        Break(All<ToiletEntity>().Single(toilet => toilet.FacilityIndex == 0));
        Open(WC);
        Until(() => Served(WC) == 1);
        Assert.Equal((false, true), (View(WC, 0).FacilityData.ManualIncomeCapacity > 0, View(WC, 1).FacilityData.ManualIncomeCapacity > 0));
    }

    /// <summary>
    /// The point lasts 11 seconds and the test waits 16, which leaves about five for the guests to
    /// get back to their seats and into the next state.
    /// </summary>
    [Fact]
    public void Who_finds_no_restroom_gives_up_with_the_point()
    {
        FlyWith(eAirplaneType.Airplane1, _ => false);
        Open(WC, 11);
        Pass(16);
        Assert.All(Guests, guest => Assert.True(guest is { ActiveState: PassengerFoodState, CharacterState.IsSit: true }));
    }

    /// <summary>
    /// One guest holds the only open restroom while two wait. The one who came first runs out of
    /// patience, and the other must keep his place.
    /// </summary>
    [Fact]
    public void Who_loses_patience_in_the_line_leaves_it_and_nobody_else()
    {
        FlyWith(eAirplaneType.Airplane14, facility => facility is { FacilityType: WC, Index: 0 });
        Open(Seats);
        var (inside, early, late, room) = (Guests[0], Guests[1], Guests[2], The<RestRoom>());
        float lost = 0;
        early.Context.HappinessView.OnHappinessLost.Add(amount => lost += amount);
        SendToRestroom(inside);
        // The interaction timer is read only once the loading view is there. Pausing it keeps the
        // room taken, so that the line cannot move.
        Until(() => inside.CharacterState.LoadingView != null);
        inside.CharacterState.InteractionTimer!.Pause();
        SendToRestroom(early);
        // This head start lets the first one's patience end while the second still has some left.
        Pass(15);
        SendToRestroom(late);
        Until(() => lost > 0, 25);
        Assert.Equal((40, 0), (lost, Served(WC)));
        Assert.Equal(
            (false, true),
            (room.Queue.Contains(early.Context.AgentController), room.Queue.Contains(late.Context.AgentController))
        );
        // One inside and one in line; the guest who left no longer counts.
        Assert.Equal(2, room.Weight);
    }

    /// <summary>
    /// Three guests share one restroom, so two wait when the second is bought. The list pattern
    /// asks for exactly two rooms with the second in use, and the weights must still add up to 3:
    /// nobody is lost or counted twice.
    /// </summary>
    [Fact]
    public void Those_in_line_choose_again_when_another_restroom_is_bought()
    {
        FlyWith(eAirplaneType.Airplane14, facility => facility is { FacilityType: WC, Index: 0 });
        Open(Seats);
        Array.ForEach([.. Guests.Take(3)], SendToRestroom);
        Until(() => The<RestRoom>().IsProcessingCharacter);
        Buy(View(WC, 1).FacilityData);
        Until(() => All<RestRoom>() is [_, { IsProcessingCharacter: true }], 8);
        Assert.Equal(3, All<RestRoom>().Sum(room => room.Weight));
    }

    /// <summary>
    /// Uses Assign and not FlyWith, because the scene must be shown during take-off. Without a food
    /// cart the lookup gives null, which no greeter's ID may equal.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_steward_greets_at_the_door_and_is_gone_with_the_scene(bool hasFoodCart)
    {
        var airplane = Assign(hasFoodCart ? eAirplaneType.Airplane1 : eAirplaneType.Airplane2);
        Until(() => airplane.Phase == eAirplaneSchedulePhase.TakeOff);
        Show(airplane);
        var greeter = The<OnBoarding>().Greeter!;
        Assert.Equal(hasFoodCart, greeter.CharacterID == airplane.FacilitiesInfo.GetData(FoodCart, 0)?.CrewRequired.Crews[0].CharacterId);
        // A change of the schedule must not bring a second greeter or replace the first.
        Schedule.SetChanged();
        Pass(1.5f);
        Assert.Same(greeter, The<OnBoarding>().Greeter);
        Assert.True(greeter.Context.AgentController.DistanceTo(greeter.CharacterState.OnBoardingTargetPoint!.Position) < 0.1f);
        Assert.IsType<PilotFlyPrepareState>(CrewOf(Cockpit).ActiveState);

        Until(() => Get<ScenesModel>().CurrentScene == eSceneType.FlightPhase);
        Pass(3);
        Assert.Null(The<OnBoarding>().Greeter);
        Assert.Equal(1, CrewOf(Cockpit).Context.CharacterRig.LeftHandRig.Weight);
    }
}
