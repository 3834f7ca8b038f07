/*
 * Puts a staffed airplane with guests into the air and lets tests steer it by its schedule.
 * FlyWith has to come first, as it sets the airplane and starts the count of served guests. Open
 * and EndPoint then move the schedule by its timer, while Until and Pass play the frames in which
 * things happen. AssertCabinIsFree is for after a landing, when nothing may be held or waiting any
 * more.
 */
namespace Quillmoor.Scripts;

using System.Runtime.CompilerServices;
using static Hub;

/// <summary>Tests with guests and crew in a flying airplane.</summary>
public abstract class LifeAboardTests : AboardTests
{
    private readonly Dictionary<eFacilityType, int> _served = [];

    protected AirplaneData Airplane { get; private set; } = null!;
    protected static AirplaneFlightScheduleModel Schedule => Get<AirplaneFlightScheduleModel>();
    protected static IReadOnlyList<Character> Guests => Get<AirplanePassengersModel>().Passengers;

    /// <summary>
    /// A new array at each call, so a test can go through it while things come and go.
    /// </summary>
    protected static T[] All<T>() => [.. Get<InteractablesManager>().Interactables.OfType<T>()];

    /// <summary>
    /// Takes the first if there are several and throws if there is none.
    /// </summary>
    protected static T The<T>() => All<T>()[0];

    /// <summary>
    /// Works only for facilities that have a crew; the cast throws for others.
    /// </summary>
    protected static Character CrewOf(eFacilityType kind, int position = 0) => ((BaseCrewFacility)View(kind)).Crew.ElementAt(position);

    protected static void Buy(FacilityData facility)
    {
        facility.SetFacilityState(ePurchaseType.Purchased);
        facility.CrewRequired.HireAllCrewMember();
    }

    /// <summary>
    /// One try need not succeed, so it is repeated until the device is broken. The device must be
    /// one that can break, or the loop does not end.
    /// </summary>
    protected static void Break(InteractableBehaviour device)
    {
        while (!device.IsBroken)
            device.OnTryBreakFacilityEntity();
    }

    protected int Served(eFacilityType kind) => _served.GetValueOrDefault(kind);

    /// <summary>With all its seats taken, and these facilities staffed.</summary>
    protected void FlyWith(eAirplaneType type, Func<FacilityData, bool> isBought)
    {
        Airplane = Own(type);
        // Seats are bought whatever the filter says.
        foreach (var facility in Airplane.FacilitiesInfo.Facilities.Where(f => f.FacilityType == eFacilityType.Seats || isBought(f)))
            Buy(facility);
        // Listens before the airplane is shown, so no serving is missed. A second call of FlyWith
        // in a test would add a second listener and count double.
        Get<PassengerServedSignal>().Add((kind, _) => _served[kind] = Served(kind) + 1);
        Airplane.AirplaneSchedule.SetFlightStart(TimeSpan.Zero, Airplane.GetSchedule()[0].RealSecondsDuration);
        Show(Airplane);
    }

    /// <summary>Skips the points before that one, and makes it last so long.</summary>
    protected void Open(eFacilityType point, float seconds = 200)
    {
        // The point must still come up in the schedule, as the loop stops only there.
        while (Schedule.CurrentScheduleData.FacilityType != point)
            EndPoint();
        Airplane.AirplaneSchedule.scheduleTimer = seconds;
    }

    /// <summary>
    /// The schedule sees the empty timer only when a frame is played.
    /// </summary>
    protected void EndPoint()
    {
        Airplane.AirplaneSchedule.scheduleTimer = 0;
        Play.Frames(1);
    }

    /// <summary>
    /// Tests the condition before the first frame, so one that already holds costs no time. Time is
    /// counted in frames: at 30 per second, a limit of 90 seconds is 2700 frames. The compiler
    /// passes the text of the condition for the message.
    /// </summary>
    protected void Until(Func<bool> condition, float seconds = 90, [CallerArgumentExpression(nameof(condition))] string awaited = "")
    {
        for (float time = 0; !condition(); time += 1f / Play.FrameRate)
        {
            Assert.True(time < seconds, $"Within {seconds} s this does not come: {awaited}");
            Play.Frames();
        }
    }

    protected void Pass(float seconds)
    {
        double end = Time.Now + seconds;
        // The spare second keeps rounding in the frame count from failing the wait.
        Until(() => Time.Now >= end, seconds + 1);
    }

    /// <summary>Sends the guest, whatever the lots say.</summary>
    protected static void SendToRestroom(Character guest)
    {
        // The guest has to be up before the state sends him off.
        guest.Context.SetSitting(false);
        guest.StateMachine.ApplyState(typeof(PassengerWcInteractState));
    }

    protected static void AssertCabinIsFree()
    {
        Assert.Empty(Guests);
        Assert.All(All<CabinRoom>(), room => Assert.Equal(0, room.PassengerCapacity));
        Assert.All(Shown.AllBelow<NavMeshQueue>(), queue => Assert.Equal(0, queue.Capacity));
        Assert.All(All<SeatEntity>(), seat => Assert.True(seat.Interactable));
        Assert.All(All<SeatsGroup>(), group => Assert.False(group.HasFoodRequests));
        Assert.All(All<CartEntity>(), cart => Assert.True(cart is { CanInteract: true, Transform.LocalPosition.Z: < 0.7f }));
        // Lists each kind of place with its own sign of being in use. A new kind has to be added
        // here, or it goes unchecked.
        Assert.DoesNotContain(
            All<InteractableBehaviour>(),
            place =>
                place
                    is RestRoom { IsProcessingCharacter: true }
                        or SpaStation { IsBusy: true }
                        or CasinoStation { HasInteractPassengers: true }
                        or TerminalEntity { Capacity: > 0 }
                        or BaseDutyFreeEntity { IsProcessingCharacter: true }
                        or BarberSeatEntity { SeatState: not BarberSeatEntity.SeatStates.Free }
        );
    }
}
