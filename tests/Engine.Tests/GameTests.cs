/*
 * Checks the life of a whole game: that a new or restarted one inherits nothing, that the clock
 * limits and pauses time, and that awaited work comes back on the main thread during a frame. Each
 * test makes its own TestGame and drives it by hand with Frames or Seconds, so continuations that
 * wait for a frame run only when the test asks for one. The order of Background.Wait, Frames and
 * the assertions is therefore the thing being tested.
 */
using System.Runtime.CompilerServices;

namespace Engine.Tests;

public sealed class GameTests
{
    /// <summary>
    /// Keeps an endless tween and an endless routine going, so both are still under way when its
    /// game is disposed. Sum depends on the game's random numbers and the position on its clock,
    /// which makes differences between two runs visible.
    /// </summary>
    private sealed class Busy : Component
    {
        public byte[] Load = new byte[100_000];
        public float Sum;

        protected override void OnStart()
        {
            Transform.MoveTo(new(1, 0, 0), 1).Repeat(-1, backAndForth: true);
            Run(Wander());
        }

        private IEnumerator<Wait> Wander()
        {
            while (true)
            {
                Sum += Game.Current.Chance.Next(1f);
                yield return Wait.Seconds(0.1f);
            }
        }
    }

    /// <summary>
    /// Returns plain numbers and leaves only weak references in left, so that nothing here keeps
    /// the component or the game alive after the dispose.
    /// </summary>
    private static (float, float) Play(Action<TestGame> before, List<WeakReference> left)
    {
        using var test = new TestGame();
        before(test);
        var bus = new SceneObject("bus").Add<Busy>();
        left.Add(new(bus));
        left.Add(new(test.Game));
        test.Seconds(1.5);
        return (bus.Sum, bus.Transform.Position.X);
    }

    /// <summary>
    /// Must not be inlined: otherwise locals of Play could live on in the frame of the test and
    /// keep the objects reachable during GC.Collect. The middle run leaves its clock held, and its
    /// references go into a list that is thrown away; the third run must still match the first.
    /// </summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static (float, float)[] PlayTwice(List<WeakReference> left) =>
        [
            Play(_ => { }, left),
            Play(
                t =>
                    t.Game.Clock.Hold(
                        "somebody forgot this"
                    ) /* in another life */
                ,
                []
            ),
            Play(_ => { }, left),
        ];

    [Fact]
    public void Two_starts_in_a_row_behave_the_same_and_leave_nothing_behind()
    {
        var left = new List<WeakReference>();
        var played = PlayTwice(left);
        Assert.Equal(played[0], played[2]);
        GC.Collect();
        Assert.All(left, w => Assert.False(w.IsAlive));
    }

    [Fact]
    public void A_fresh_start_drops_what_the_old_life_had_begun()
    {
        using var test = new TestGame();
        var told = new List<string>();
        var file = new TaskCompletionSource();
        // Waits for a file that arrives only after the restart. Which life the continuation
        // belongs to is settled when the await begins, not when the file is ready.
        async void Await(string what)
        {
            await file.Task;
            told.Add(what);
        }
        IEnumerator<Wait> Restart()
        {
            Await("old life");
            yield return Wait.Frame;
            // Forget drops the other routine, the sequence, the pause and the first await, yet the
            // routine that calls it runs on to its end.
            test.Game.Forget();
            Await("new life");
            yield return Wait.Frame;
            told.Add("restarted");
        }
        IEnumerator<Wait> Forgotten()
        {
            yield return Wait.Seconds(0.1f);
            told.Add("forgotten");
        }
        test.Game.Do(() => test.Game.Routines.Start(Restart()));
        var forgotten = test.Game.Routines.Start(Forgotten());
        new Sequence().Wait(0.1f).Call(() => told.Add("a reward twice"));
        test.Game.Clock.Hold(this);
        test.Frames();
        file.SetResult();
        test.Frames(20);

        Assert.Equal(["new life", "restarted"], told);
        Assert.False(forgotten.IsRunning || test.Game.Clock.IsPaused);
    }

    [Fact]
    public void Clocks_count_pauses_and_no_frame_is_longer_than_a_third_of_a_second()
    {
        using var test = new TestGame();
        var clock = test.Game.Clock;
        test.Frames(1, 5);
        // A frame of 5 s counts as a third of a second for both frame times, while RealTime takes
        // all of it.
        Assert.Equal((1f / 3, 1f / 3, 5.0), (clock.Frame, clock.UnscaledFrame, clock.RealTime));

        clock.Hold("popup");
        clock.Hold("tutorial");
        // Each holder counts by itself: with "tutorial" still holding, scaled time stands at 0
        // while unscaled time goes on.
        clock.Release("popup");
        test.Frames(1, 0.1);
        Assert.Equal((0, 0.1f), (clock.Frame, clock.UnscaledFrame));
        clock.Release("tutorial");
        clock.Scale = 2;
        test.Frames(1, 0.1);
        Assert.Equal(0.2f, clock.Frame);
        test.Frames(1, -1);
        // A step back in time counts as zero.
        Assert.Equal(0, clock.UnscaledFrame);
    }

    [Fact]
    public void Awaited_work_returns_to_the_main_thread_in_a_later_frame()
    {
        using var test = new TestGame();
        int main = Environment.CurrentManagedThreadId,
            back = 0;
        using var isAwaited = new ManualResetEventSlim(); // awaiting what is over already would go on at once
        async void Work()
        {
            await test.Game.Background.Run(isAwaited.Wait);
            back = Environment.CurrentManagedThreadId;
            throw new InvalidOperationException("too late");
        }
        test.Game.Do(Work);
        isAwaited.Set();
        // The background part is over after this, but its continuation is only queued, so back
        // stays 0 until a frame runs.
        test.Game.Background.Wait();
        Assert.Equal(0, back);
        test.Frames();
        Assert.Equal(main, back);
        // An exception in an async void method is posted to its synchronization context, so it
        // takes one more frame to reach the error log.
        test.Frames();
        Assert.Equal(["too late"], test.Errors);
    }

    [Fact]
    public void Work_that_a_waking_scene_begins_returns_in_the_next_frame_however_quick_it_is()
    {
        using var test = new TestGame();
        Task? work = null;
        test.Game.Scenes.Reader = _ =>
            Task.FromResult<Func<IReadOnlyList<SceneObject>>>(() =>
            {
                // The task followed is already complete, yet the one that Follow returns completes
                // only in the frame after the scene woke.
                work = test.Game.Background.Follow(Task.CompletedTask);
                return [];
            });
        test.Game.Scenes.Load("Hall");
        test.Frames();
        Assert.False(work!.IsCompleted);
        test.Frames();
        Assert.True(work.IsCompleted);
    }

    [Fact]
    public void Work_that_is_awaited_between_frames_returns_to_the_main_thread_too()
    {
        using var test = new TestGame();
        var threads = new List<int>();
        async Task Step()
        {
            await test.Game.Background.Run(() => { });
            threads.Add(Environment.CurrentManagedThreadId);
        }
        async Task Work()
        {
            await Step();
            await Step();
            threads.Add(Environment.CurrentManagedThreadId);
        }
        // Called straight from the test and not through Game.Do, so the awaits begin outside any
        // frame.
        var work = Work();
        for (int step = 0; step < 2; step++)
        {
            test.Game.Background.Wait();
            Assert.Equal(step, threads.Count);
            // The first frame ends the first Step and begins the second, giving one entry; the
            // second frame ends that Step and Work together, giving two more.
            test.Frames();
        }
        Assert.True(work.IsCompletedSuccessfully);
        Assert.Equal(Enumerable.Repeat(Environment.CurrentManagedThreadId, 3), threads);
    }
}
