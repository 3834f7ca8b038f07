/*
 * Checks when routines go on, in which order, and what stops them. A routine is an iterator that
 * yields waits and is run by a host component; its steps are written down with the number of the
 * frame they happen in, so "a1@2" means that step 1 of a ran in frame 2. Running a routine carries
 * it to its first real wait at once, before any frame passes. Expect compares everything told so
 * far and then empties the list, while the frame count goes on through the whole test.
 */
namespace Engine.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<string> _told = [];
    private readonly Host _host;

    public RoutineTests() => _host = new SceneObject("host").Add<Host>();

    public void Dispose() => _test.Dispose();

    private sealed class Host : Component
    {
        /// <summary>
        /// Lets a test act in the late hook, to see what comes before and after it in the same
        /// frame.
        /// </summary>
        public Action? Late;

        protected override void OnLateFrame() => Late?.Invoke();
    }

    private void Tell(string what) => _told.Add($"{what}@{_test.Game.Clock.FrameCount}");

    private void Expect(string told)
    {
        Assert.Equal(told, string.Join(" ", _told));
        _told.Clear();
    }

    /// <summary>Tells before and after each wait: "a0@0 a1@2" began in frame 0 and went on in frame 2.</summary>
    private IEnumerator<Wait> Steps(string name, params Wait[] waits)
    {
        Tell($"{name}0");
        for (int i = 0; i < waits.Length; i++)
        {
            yield return waits[i];
            Tell($"{name}{i + 1}");
        }
    }

    /// <summary>
    /// The host returns null when its object is inactive or destroyed. This helper is for a living
    /// host; tests of the other case call the host directly.
    /// </summary>
    private Routine Run(string name, params Wait[] waits) => _host.Run(Steps(name, waits))!;

    [Fact]
    public void Each_wait_ends_in_its_frame_and_what_already_holds_costs_none()
    {
        var task = new TaskCompletionSource();
        var tween = Tween.To(null, () => 0f, _ => { }, 1, 2f / 60);
        bool open = false;
        // Frame is the one in which the step after the wait runs; 0 means still inside the call
        // that started the routine. A frame lasts 1/60 second here, so 0.05 seconds are 3 frames.
        // "until" and "task" are released after frame 3 and so go on in frame 4.
        var cases = new (string Name, Wait Wait, int Frame)[]
        {
            ("frame", Wait.Frame, 1),
            ("frames", Wait.Frames(3), 3),
            ("end", Wait.EndOfFrame, 1),
            ("seconds", Wait.Seconds(0.05f), 3),
            ("real", Wait.RealSeconds(0.05f), 3),
            ("until", Wait.Until(() => open), 4),
            ("task", task.Task, 4),
            ("tween", tween, 2),
            ("inner", Wait.For(Steps("x", Wait.Frame)), 1),
            ("no seconds", Wait.Seconds(0), 0),
            ("true", Wait.Until(() => true), 0),
            ("no tween", Wait.For((Tween?)null), 0),
            ("done task", Task.CompletedTask, 0),
            ("inner without waits", Wait.For(Steps("x")), 0),
        };
        // The space after the name keeps the step number apart: "frame 0" before the wait and
        // "frame 1" after it.
        foreach (var (name, wait, _) in cases)
            Run($"{name} ", wait);
        _test.Frames(3);
        open = true;
        task.SetResult();
        _test.Frames(2);
        Assert.All(cases, c => Assert.Contains($"{c.Name} 1@{c.Frame}", _told));
        Assert.Equal(0, _test.Game.Routines.Count);
    }

    [Fact]
    public void Whoever_waits_for_a_routine_goes_on_in_the_step_that_ends_it()
    {
        var first = Run("a", Wait.Frame);
        Run("b", first, Wait.Frame);
        Run("c", Wait.For(Steps("inner", Wait.For(Steps("deep", Wait.Frame)))));
        Expect("a0@0 b0@0 c0@0 inner0@0 deep0@0");
        _test.Frames(2);
        // When the innermost routine ends, all that wait on it go on in the same frame, from the
        // inside out. A frame lost at each level would make c1 come at 3.
        Expect("a1@1 b1@1 deep1@1 inner1@1 c1@1 b2@2");
    }

    [Fact]
    public void The_end_of_a_frame_comes_after_the_late_hooks_and_once_a_frame()
    {
        Run("a", Wait.EndOfFrame, Wait.EndOfFrame, Wait.Frame);
        _host.Late = () => Tell("late");
        _test.Frames(3);
        // An end of frame asked for at the end of a frame means the next one, or a2 would come at
        // 1. From there a plain frame wait ends early in frame 3, before the late hook.
        Expect("a0@0 late@1 a1@1 late@2 a2@2 a3@3 late@3");
    }

    [Fact]
    public void What_changed_at_the_end_of_a_frame_has_come_to_rest_before_it_is_drawn()
    {
        SceneObject? made = null;
        IEnumerator<Wait> Make()
        {
            yield return Wait.EndOfFrame;
            made = new SceneObject("made");
            made.Add<Host>().Run(Steps("made"));
            _host.Object.Destroy();
        }
        _host.Run(Make());
        // One frame has to do it all: the object made at its very end has started and the host is
        // gone before the frame is over.
        _test.Frames();
        Assert.True(made!.Get<Host>()!.IsStarted);
        Assert.Null(_host.Alive());
    }

    [Fact]
    public void Stopping_ends_the_whole_chain_and_releases_who_waits_outside()
    {
        var chain = Run("a", Wait.For(Steps("inner", Wait.Seconds(1))));
        Run("b", chain);
        // The second Stop changes nothing. Neither inner nor a tells of another step, while b,
        // which waits for a from outside, is let go in the next frame instead of waiting for ever.
        chain.Stop();
        chain.Stop();
        _test.Frames(100);
        Expect("a0@0 inner0@0 b0@0 b1@1");
    }

    [Fact]
    public void A_stopped_chain_that_was_kept_goes_on_where_it_stood()
    {
        // Kept by the test, so the iterator and the wait it stands in outlive the routine that was
        // driving it.
        var refill = Steps("refill", Wait.For(Steps("pour", Wait.Frames(3), Wait.Frame)));
        var service = Run("serve", Wait.For(refill));
        _test.Frames();
        service.Stop();
        _test.Frames(5);
        Expect("serve0@0 refill0@0 pour0@0");

        Run("break", Wait.For(refill)); // two of three frames were left
        _test.Frames(3);
        // The five frames without a driver do not count. Pour had used one of its three frames, so
        // it goes on at 6 + 2 = 8. No first step is told again, since the iterators are continued
        // and not restarted.
        Expect("break0@6 pour1@8 pour2@9 refill1@9 break1@9");
    }

    [Fact]
    public void A_chain_that_stops_itself_can_go_on_after_the_wait_it_asked_for()
    {
        Routine? self = null;
        IEnumerator<Wait> StopsItself()
        {
            // This wait is needed: the first step runs inside Run, before its result is stored in
            // self.
            yield return Wait.EndOfFrame;
            self!.Stop();
            yield return Wait.For(Steps("inner", Wait.Frames(2)));
            Tell("end");
        }
        var steps = StopsItself();
        self = _host.Run(steps);
        _test.Frames(3);
        Assert.False(self!.IsRunning);
        // Inner was asked for only after the stop, so it is not begun until the kept steps are run
        // again in frame 3.
        Expect("");

        _host.Run(steps);
        _test.Frames(2);
        Expect("inner0@3 inner1@5 end@5");
    }

    /// <summary>The winner stops the loser, even when it wins in its very first step.</summary>
    [Theory]
    [InlineData(0, 2, "work@0")]
    [InlineData(1, 2, "work@1")]
    [InlineData(2, 0, "break@0")]
    [InlineData(2, 1, "break@1")]
    [InlineData(1, 1, "work@1")]
    public void Of_two_racing_routines_one_wins(int work, int interruption, string winner)
    {
        Routine? a = null,
            b = null;
        bool isOver = false;
        // The other routine is passed as a function because b does not exist yet when a starts. If
        // a wins inside its own Run, there is nobody to stop, and b later finds isOver set and
        // leaves by itself.
        IEnumerator<Wait> Race(string name, int frames, Func<Routine?> other)
        {
            yield return Wait.Frames(frames);
            if (isOver)
                yield break;
            isOver = true;
            Tell(name);
            other()?.Stop();
        }
        a = _host.Run(Race("work", work, () => b));
        b = _host.Run(Race("break", interruption, () => a));
        _test.Frames(5);
        Expect(winner);
        Assert.Equal(0, _test.Game.Routines.Count);
    }

    [Fact]
    public void Routines_end_with_their_object_but_not_with_the_switch_of_their_component()
    {
        Run("a", Wait.Frame, Wait.Frame);
        _host.Enabled = false;
        _test.Frames();
        // Switching off only the component leaves the routine running. Switching off the object
        // ends it: a2, due in the next frame, does not come even after the object is on again.
        Expect("a0@0 a1@1");

        _host.Object.IsActive = false;
        Assert.Null(_host.Run(Steps("b")));
        _host.Object.IsActive = true;
        _test.Frames(2);
        Expect("");

        Run("c", Wait.Frame, Wait.Frame);
        _host.Object.Destroy();
        _test.Frames(3);
        Expect("c0@3 c1@4"); // what is destroyed lives to the end of the frame
        Assert.Null(_host.Run(Steps("d")));
    }

    [Fact]
    public void An_exception_ends_the_chain_with_one_log_line_and_releases_who_waits()
    {
        static IEnumerator<Wait> Fails()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("no fuel");
        }
        var chain = Run("a", Wait.For(Fails()));
        Run("b", chain);
        Run("c", Wait.Until(() => throw new InvalidOperationException("no crew")));
        _test.Frames(2);
        // Neither a1 nor c1 comes, since a failure inside ends the whole chain. B, which only
        // waits for it, goes on in the same frame.
        Expect("a0@0 b0@0 c0@0 b1@1");
        // The condition is first asked when the wait begins, so its failure is logged before the
        // one in frame 1.
        Assert.Equal(["host (Host): no crew", "host (Host): no fuel"], _test.Errors);
    }

    [Fact]
    public void A_routine_that_never_waits_gives_the_frame_back()
    {
        static IEnumerator<Wait> Spins()
        {
            while (true)
                yield return Wait.Seconds(0);
        }
        // A wait that is already over costs no frame, so this loop would hold the game inside Run
        // for ever. It is broken off with an error, before any frame has run.
        _host.Run(Spins());
        Assert.Contains("never waits", Assert.Single(_test.Errors));
    }
}
