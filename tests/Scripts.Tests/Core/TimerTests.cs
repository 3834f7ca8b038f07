/*
 * Checks timers by stepping the test game in fixed frames and comparing what their callbacks wrote
 * down. Start registers a timer whose progress and completion go to one list, so their order can
 * be seen, and Live lets the given number of seconds pass. The tests cover pausing, cancelling,
 * changing speed, real time, looping and owners.
 */
namespace Quillmoor.Scripts.Core.Timer;

using Engine.Tests;
using Quillmoor.Scripts.Utilities;

public sealed class TimerTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<string> _told = [];

    public void Dispose() => _test.Dispose();

    private Timer Start(float seconds, bool loops = false, bool real = false, Component? owner = null) =>
        Timer.Register(seconds, () => _told.Add("done"), e => _told.Add($"{e:0.##}"), loops, real, owner);

    private void Live(int seconds)
    {
        // Four frames of 0.25 s make a second; 0.25 is exact in binary, so elapsed times can be
        // compared without tolerance.
        for (int i = 0; i < 4 * seconds; i++)
            _test.Game.Frame(0.25);
    }

    [Fact]
    public void It_tells_its_progress_and_then_its_end()
    {
        // This frame passes before the timer exists and must not count towards it.
        _test.Game.Frame(0.25);
        var timer = Start(0.7f);
        Live(2);
        // The third frame would reach 0.75 but is reported as the timer's length, 0.7.
        Assert.Equal(["0.25", "0.5", "0.7", "done"], _told);
        Assert.True(timer.isDone);
        timer.Complete();
        Assert.Equal(4, _told.Count);
    }

    [Fact]
    public void A_timer_without_length_fires_in_its_first_frame()
    {
        var timer = Start(0);
        Live(1);
        Assert.Equal(["0", "done"], _told);
        // A length of 0 must count as complete instead of dividing 0 by 0.
        Assert.Equal(1, timer.GetRatioComplete());
    }

    [Fact]
    public void Pauses_and_cancelling_freeze_it()
    {
        var timer = Start(10);
        Live(4);
        timer.Pause();
        // Longer than the whole timer, so it would have finished if the pause counted.
        Live(20);
        Assert.Equal(4, timer.GetTimeElapsed());
        timer.Resume();
        Live(1);
        Assert.Equal(5, timer.GetTimeElapsed());
        timer.Cancel();
        _told.Clear();
        Live(20);
        Assert.Equal(5, timer.GetTimeElapsed());
        Assert.Empty(_told);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Speeding_up_keeps_the_share_that_is_done(bool paused)
    {
        var timer = Start(10);
        Live(4);
        if (paused)
            timer.Pause();
        timer.ChangeTimerSpeed(2);
        // Double speed halves both the length, 10 to 5, and the elapsed time, 4 to 2, so the share
        // stays 0.4 and 3 s remain.
        Assert.Equal((5f, 2f, 0.4f), (timer.duration, timer.GetTimeElapsed(), timer.GetRatioComplete()));
        // In the row without a pause this resumes a running timer, which must change nothing.
        timer.Resume();
        Live(3);
        Assert.True(timer.isCompleted);
    }

    [Fact]
    public void Real_time_goes_on_while_the_game_stands_still()
    {
        var game = Start(1);
        var real = Start(1, real: true);
        _test.Game.Clock.Hold(this);
        // Frames still pass while the game clock is held, but only the real-time timer may finish.
        Live(2);
        Assert.Equal((false, true), (game.isDone, real.isDone));
    }

    [Fact]
    public void A_loop_ends_with_its_owner_and_a_failing_callback_harms_nobody()
    {
        var owner = new SceneObject("owner").Add<LoggerDisable>();
        Timer.Register(1, () => throw new InvalidOperationException("broken"));
        Start(1, loops: true, owner: owner);
        Live(3);
        Assert.Equal(3, _told.Count(t => t == "done"));
        // The throwing timer does not loop, so it leaves one error while the other completes three
        // times.
        Assert.Single(_test.Errors);
        owner.Object.DestroyNow();
        _told.Clear();
        Live(3);
        Assert.Empty(_told);
    }
}
