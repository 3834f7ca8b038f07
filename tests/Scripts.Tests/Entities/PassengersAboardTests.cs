namespace Quillmoor.Scripts;

using Quillmoor.ScriptsTest;
using static Playing;

public sealed class PassengersAboardTests : PeopleTests
{
    private const eAirplaneType Type = eAirplaneType.Airplane1;

    private static AirplanePassengersModel Model => Get<AirplanePassengersModel>();
    private static AirplaneData Airplane => Hub.Fleet[Type];
    private static (int Seat, string Face)[] Seating =>
        [.. Model.Passengers.Select(p => (p.CharacterState.CharacterSeatIndex, p.CharacterID)).Order()];

    public PassengersAboardTests()
    {
        Play.FrameRate = 10;
        foreach (var row in Hub.Own(Type).FacilitiesInfo.GetData(eFacilityType.Seats))
            row.SetFacilityState(ePurchaseType.Purchased);
        Hub.Assign(Type);
    }

    private void Show()
    {
        Get<InitializeAirplane>().Dispatch((int)Type);
        Play.Until(() => Hub.Fleet.SelectedAirplaneReady);
        Play.Frames(2);
    }

    private void Watch()
    {
        Show();
        if (Airplane.Phase == eAirplaneSchedulePhase.TakeOff) // scenes are empty here
            new SceneObject("Door").Add<CharactersSpawner>();
        Play.Frames(2);
    }

    private void Fly()
    {
        Play.Until(() => Airplane.Phase == eAirplaneSchedulePhase.Flight);
        Watch();
    }

    [Fact]
    public void Seats_fill_one_by_one_and_the_same_faces_sit_there_in_flight_and_after_a_restart()
    {
        Watch();
        for (int aboard = Model.Passengers.Count; aboard < Airplane.Seats; )
        {
            Play.Until(() => Model.Passengers.Count > aboard);
            Assert.Equal(++aboard, Model.Passengers.Count);
            Assert.False(Model.Passengers[^1].CharacterState.IsSit);
        }
        Play.Until(() => Model.Passengers.All(p => p.CharacterState.IsSit));
        var boarded = Seating;
        Assert.Equal(Enumerable.Range(0, Airplane.Seats), boarded.Select(p => p.Seat));

        Play.Until(() =>
            Get<ScenesModel>().CurrentScene == eSceneType.FlightPhase
            && Model.Passengers.Count > 0
            && Model.Passengers[0].ActiveState is not PassengerFlyPrepareState
        );
        Assert.Equal(boarded, Seating);

        Play.Restart();
        Watch();
        Assert.Equal(boarded, Seating);
    }

    [Theory]
    [InlineData("{\"seatIndex\":")]
    [InlineData("null")]
    [InlineData("{\"seatIndex\":2,\"characterId\":\"Nobody\"}")]
    [InlineData("{\"seatIndex\":999,\"characterId\":\"Adults/Bea\"}")]
    [InlineData("{\"seatIndex\":0,\"characterId\":\"Adults/Bea\"}")]
    public void A_damaged_entry_costs_one_face(string entry)
    {
        Fly();
        var before = Seating;
        Airplane.Passengers.passengersJsons![2] = entry;
        Get<DestroyAirplane>().Dispatch();
        Show();

        Assert.Equal(before.Where(p => p.Seat != 2), Seating.Where(p => p.Seat != 2));
        Assert.Equal(before.Length, Seating.Length);
        Assert.Equal(Model.Passengers.Select(p => p.CreateSavesData()), Model.SkinSaves);
    }

    [Fact]
    public void A_skipped_boarding_seats_everybody_once()
    {
        Watch();
        Play.Until(() => Model.Passengers.Count == 2);
        Get<SkipBoardingTimeSignal>().Dispatch(0, eAirportType.Headquarter);
        Play.Frames(2);
        Assert.Equal(Enumerable.Range(0, Airplane.Seats), Seating.Select(p => p.Seat));
        Assert.Equal(Airplane.Seats, Everybody.Count(c => CharacterFactory.IsPassenger(c.CharacterType) && c.CharacterState.IsSit));
    }

    [Fact]
    public void Guests_pass_the_time_from_the_first_point_on_and_are_gone_at_the_landing()
    {
        Fly();
        Play.Seconds(8);
        Assert.Contains(Model.Passengers, p => p.CharacterState.AnimatorTriggerAbortHash != null);

        Airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.Landing);
        Play.Frames();
        Assert.Empty(Model.Passengers);
        Assert.Empty(Shown<CharacterEffectView>());
        Assert.True(Places.CanInteract(InteractablePointType.EconomyPassengerSeat));
    }

    [Fact]
    public void Wishes_are_spread_over_the_point_and_those_of_ended_states_hold_nobody_up()
    {
        Fly();
        float interval = Get<AirplaneFlightScheduleModel>().CurrentScheduleData.RealSecondsDuration * 0.9f / 4;
        var guests = Enumerable.Range(0, 5).Select(_ => Somebody(state: typeof(KidsFlyPrepareState))).ToArray();
        var states = Array.ConvertAll(guests, guest => (BaseCharacterState)guest.ActiveState!);
        Array.ForEach(states[..4], Model.AddToQueue);
        Play.Seconds(0.7);
        Assert.Equal([true, false, false, false], states[..4].Select(s => s.InQueue));

        guests[1].Destroy();
        Play.Seconds(interval);
        Assert.Equal([true, false], states[2..4].Select(s => s.InQueue));

        guests[3].Destroy();
        Model.AddToQueue(states[4]);
        Play.Seconds(0.7);
        Assert.True(states[4].InQueue);
    }

    [Fact]
    public void A_mask_drops_to_the_face_of_who_is_frightened()
    {
        Fly();
        var guest = Model.Passengers[0];
        guest.Context.Animator.SetTrigger(CharacterAnimatorProperties.SitPanicTriggerHash);
        Play.Frames(3);
        var mask = guest.Object.GetBelow<OxygenMask>()!;
        Assert.InRange(mask.Transform.LocalPosition.Y, 0.01f, 1);
        Play.Seconds(1);
        Assert.Equal(System.Numerics.Vector3.Zero, mask.Transform.LocalPosition);
        guest.Context.Animator.SetTrigger(CharacterAnimatorProperties.SitPanicOutTriggerHash);
        Play.Seconds(1);
        Assert.False(mask.Object.IsActiveInScene);
    }
}
