/*
 * Checks characters apart from a whole flight: how their states end, how the cast is chosen, and
 * how seats, lots, moods, animations and pools treat them. Helpers of the base class create people
 * and seats, and most tests play a few frames or seconds and then compare what has been recorded.
 * Story is a state that writes down its own course, which makes the order of its hooks visible.
 * The last test repeats one crowd and compares what remains after each round.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using System.Reflection;
using Quillmoor.Scripts.Core.Pool;
using static Playing;

public sealed class CharacterTests : PeopleTests
{
    /// <summary>
    /// Records the hooks in the order in which they run. NextState only records and applies no
    /// other state, so a Story that ends by itself stays the active state.
    /// </summary>
    private sealed class Story : BaseCharacterState
    {
        internal readonly List<string> Told = [];
        internal bool Breaks;

        /// <summary>
        /// The wait of one second keeps the state loading long enough for the test to interrupt it
        /// after three frames.
        /// </summary>
        protected override IEnumerator<Wait> OnLoad()
        {
            Told.Add("load");
            yield return Wait.Seconds(1);
        }

        protected override IEnumerator<Wait> OnBreak()
        {
            Told.Add("break");
            yield break;
        }

        protected override bool BreakCondition() => Breaks;

        protected override void NextState() => Told.Add("next");
    }

    /// <summary>
    /// Each row names an event and the hooks expected from it. A soft change runs the break and, if
    /// asked, the next step; a hard change or the loss of the character runs neither.
    /// </summary>
    [Theory]
    [InlineData("nothing", "load next")]
    [InlineData("broken at once", "break next")]
    [InlineData("broken", "load break next")]
    [InlineData("soft", "load break")]
    [InlineData("soft with next", "load break next")]
    [InlineData("replaced", "load")]
    [InlineData("vanished", "load")]
    public void A_state_ends_as_it_is_ended(string happens, string course)
    {
        var character = Somebody(state: typeof(Story));
        var story = (Story)character.ActiveState!;
        // Set before the first frame, so the break comes before loading: "load" is missing from
        // that course.
        story.Breaks = happens == "broken at once";
        Play.Frames(3);
        // Or-assignment keeps the flag of "broken at once", which a plain assignment would clear
        // here.
        story.Breaks |= happens == "broken";
        if (happens.StartsWith("soft"))
            character.StateMachine.ApplyStateSoft(typeof(NoneState), happens != "soft");
        if (happens == "replaced")
            character.StateMachine.ApplyState(typeof(NoneState));
        if (happens == "vanished")
            character.Destroy();
        // Longer than the one second of loading, so a course that nothing interrupts gets to its
        // end.
        Play.Seconds(1.5);
        Assert.Equal(course, string.Join(' ', story.Told));
        Assert.Equal(happens is "soft" or "soft with next" or "replaced", character.ActiveState is NoneState);
    }

    /// <summary>
    /// Compares the instance and not just the type, so a state that is applied again and again
    /// would fail.
    /// </summary>
    [Fact]
    public void Who_has_nothing_to_do_outside_a_flight_keeps_its_state()
    {
        var pilot = Factory.Create(new("Pilot", CharacterType.Pilot, default, Quaternion.Identity, null));
        pilot.StateMachine.ApplyDefaultFlyState(eFacilityType.NONE);
        var state = Assert.IsType<NoneState>(pilot.ActiveState);
        Play.Seconds(1);
        Assert.Same(state, pilot.ActiveState);
    }

    [Fact]
    public void The_cast_has_all_crew_that_facilities_name_and_faces_do_not_repeat_soon()
    {
        Assert.Distinct(Factory.Templates.Select(t => t.CharacterID));
        // The thirty people all stay alive while they are compared, and no two may share an ID.
        Assert.Distinct(Enumerable.Range(0, 30).Select(_ => Somebody().CharacterID).ToArray());
        // Takes the first crew member of each facility in each airplane and drops those without an
        // ID. Later crew positions are not looked at.
        var named = Hub
            .Fleet.Airplanes.SelectMany(a => Enum.GetValues<eFacilityType>().SelectMany(type => a.FacilitiesInfo.GetData(type)))
            .Select(f => f.CrewRequired.GetCharacterDataByIndex(0)?.CharacterId)
            .OfType<string>()
            .Distinct()
            .ToArray();
        // Without this, an empty list would let the next check pass with nothing tested.
        Assert.NotEmpty(named);
        Assert.All(named, id => Assert.NotEqual(CharacterType.Null, Factory.GetCharacterTypeById(id)));
    }

    /// <summary>
    /// Compares the hashes in code with the states of the animator, then plays one meal to see its
    /// things appear and go away again.
    /// </summary>
    [Fact]
    public void Every_action_that_code_names_is_a_movement_and_things_come_and_go_with_it()
    {
        var guest = Somebody();
        var (animator, things) = (guest.Context.Animator, guest.Get<AnimatorSceneObjectToggleListener>()!.AnimationObjects);
        // The states are not public, so they are read by the name of the property. If it is
        // renamed, this fails at run time and not when compiling.
        var states = animator.Controller!.Layers.SelectMany(layer =>
            (AnimatorState[])typeof(AnimatorLayer).GetProperty("States", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(layer)!
        );
        var known = states.SelectMany(s => new[] { Animator.Hash(s.Name), Animator.Hash(s.Name + "_out") }).ToHashSet();
        // Fields are picked by name: those that end in "TriggerHash" or start with "Walk". A hash
        // that is named otherwise is not checked.
        Assert.All(
            typeof(CharacterAnimatorProperties).GetFields().Where(f => f.Name.EndsWith("TriggerHash") || f.Name.StartsWith("Walk")),
            field => Assert.Contains((int)field.GetValue(null)!, known)
        );

        Factory.SetCharacterToInstaSit(guest, true);
        animator.SetTrigger("Sit_eat_pasta");
        Play.Seconds(0.5);
        Assert.Equal(["Fork", "Pasta"], things.Where(t => t.Object.IsActive).Select(t => t.Name));
        animator.SetTrigger("Sit_eat_pasta_out");
        Play.Seconds(0.6);
        Assert.DoesNotContain(things, t => t.Object.IsActive);
    }

    /// <summary>
    /// With one seat, the first search gets it and the second waits. Indexes past the end and below
    /// zero give null.
    /// </summary>
    [Fact]
    public void Searches_reserve_a_seat_for_one_and_the_other_waits_until_it_is_free()
    {
        var seat = BuildSeats(1)[0];
        var (first, second) = (
            Places.FindSafe(InteractablePointType.EconomyPassengerSeat),
            Places.FindSafe(InteractablePointType.EconomyPassengerSeat)
        );
        Assert.Equal((false, true), (first.KeepsWaiting, second.KeepsWaiting));
        Assert.Equal((seat, null, null), (Places.GetSeatByIndex(0), Places.GetSeatByIndex(1), Places.GetSeatByIndex(-1)));

        var guest = Somebody();
        seat.SitAtOnce(guest.Context);
        // No frame is played after this, so the seat must pass to the waiting search at once.
        guest.Destroy();
        Assert.False(second.KeepsWaiting);
        Assert.Same(seat, second.Result);
    }

    /// <summary>
    /// The rows show the bounds: 30 percent of 10 wishes grants 3, 0 percent of a single wish still
    /// grants 1, and 250 percent grants no more than the 10 there are.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(10, 30, 3)]
    [InlineData(10, 250, 10)]
    public void Lots_are_drawn_a_second_after_the_last_wish(int wishes, int percent, int granted)
    {
        var triggers = new List<EventStateTrigger>();
        for (int i = 0; i < wishes; i++)
        {
            triggers.Add(Get<StateUsageManager>().CreateTrigger(eFacilityType.WC, CharacterType.Adult, percent));
            // Shorter than the second after which lots are drawn, so each new wish puts the draw
            // off. After the last one 0.8 seconds have passed, and the 0.3 below take it beyond
            // the second.
            Play.Seconds(0.8);
        }
        Assert.All(triggers, trigger => Assert.True(trigger.KeepsWaiting));
        Play.Seconds(0.3);
        Assert.Equal((granted, 0), (triggers.Count(t => t.IsAccepted), triggers.Count(t => t.KeepsWaiting)));
    }

    [Fact]
    public void A_crying_child_annoys_its_row_once()
    {
        var seats = BuildSeats(3);
        seats[0].Object.Add<SeatsGroup>();
        Character[] row = [Somebody(type: CharacterType.Kid), Somebody(), Somebody()];
        var losses = new float[3];
        for (int i = 0; i < 3; i++)
        {
            // A copy for each turn. The callbacks would otherwise share the loop variable, which
            // is 3 by the time they run, and write past the array.
            int who = i;
            seats[i].SitAtOnce(row[i].Context);
            row[i].Context.HappinessView.OnHappinessLost.Add(amount => losses[who] += amount);
        }
        Play.Frames();
        row[0].Context.HappinessView.DecreaseHappiness(40);
        row[0].Context.HappinessView.DecreaseHappiness(40);
        // The child loses its own 40 twice and 10 more, which makes 90. The one beside it loses 10
        // once in spite of two drops, and the third nothing.
        Assert.Equal([90, 10, 0], losses);
    }

    [Fact]
    public void Who_sits_follows_its_seat()
    {
        var seat = BuildSeats(1)[0];
        var guest = Somebody();
        seat.SitAtOnce(guest.Context);
        (seat.Transform.Parent!.Position, seat.Transform.Parent.EulerAngles) = (new(5, 2, 1), new(-10, 30, 0));
        Play.Frames();
        // Adds the error in place to the error in tilt, so one limit holds for both.
        Assert.InRange(
            Vector3.Distance(guest.Transform.Position, seat.SeatPlaceholder.Position)
                + Vector3.Distance(guest.Transform.Up, seat.Transform.Up),
            0,
            0.001f
        );
    }

    /// <summary>
    /// Destroys people while they walk and lose happiness, when routines and listeners are most
    /// likely to be left over.
    /// </summary>
    [Fact]
    public void Crowds_come_and_go_and_leave_nothing_behind()
    {
        LayFloor();
        int rounds = Soak.Rounds(3, 50);
        var keeper = Factory.Create(new("Pilot", CharacterType.Pilot, default, Quaternion.Identity, null)); // stays out of its pool all the time
        // The first round fills the pool, so its counts are the measure for later rounds, which
        // must find all they need there.
        var first = Round();
        for (int i = 1; i < rounds; i++)
            Assert.Equal(first, Round());

        (int Pooled, int Listeners, int Routines, int Tweens) Round()
        {
            var crowd = Enumerable
                .Range(0, 200)
                .Select(_ => Factory.Create(new("Pilot", CharacterType.Pilot, default, Quaternion.Identity, typeof(NoneState))))
                .ToList();
            foreach (var one in crowd)
            {
                one.Run(one.Context.AgentController.MoveToPosition(new(30, 0, -5)));
                one.Context.HappinessView.DecreaseHappiness(10);
            }
            Play.Frames(4);
            crowd.ForEach(one => one.Destroy());
            Play.Seconds(0.7);
            Assert.Equal([keeper], Everybody);
            return (
                Get<PoolManager>().Object.AllBelow<Component>(inactive: true).Count(),
                Get<OnAirplaneSwitched>().Count + Get<OnSceneLoaded>().Count,
                Play.Game.Routines.Count,
                Play.Game.Tweens.Count
            );
        }
    }
}
