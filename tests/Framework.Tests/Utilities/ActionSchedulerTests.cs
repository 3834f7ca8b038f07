/*
 * Drives the action scheduler with game time while the calendar jumps, to show that delays follow
 * the first and not the second. The constructor starts the test game on the fake calendar and
 * takes the scheduler from a fresh injection context. The test then calls After step by step, and
 * the actions report through one shared list.
 */
namespace Core.Tests.Utilities;

using Container;
using Core.Api.Utilities.Scheduler;
using Core.Utilities.Scheduler;
using Engine.Tests;

public sealed class ActionSchedulerTests : IDisposable
{
    private sealed class Calendar : TimeProvider
    {
        public DateTimeOffset Now = new(2024, 3, 31, 0, 59, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }

    private readonly Calendar _calendar = new();
    private readonly TestGame _test;
    private readonly IActionScheduler _scheduler;
    private readonly List<string> _told = [];

    public ActionSchedulerTests()
    {
        _test = new TestGame(o => o with { Calendar = _calendar });
        var binder = new Context().InjectionBinder;
        binder.Bind<IActionScheduler>().To<ActionScheduler>().ToSingleton();
        _scheduler = binder.GetInstance<IActionScheduler>();
    }

    public void Dispose() => _test.Dispose();

    private string After(double seconds)
    {
        _told.Clear();
        // The hour is longer than each delay used here, so a scheduler that read the calendar
        // would run everything at the first call.
        _calendar.Now += TimeSpan.FromHours(1); // somebody sets the clock
        _test.Seconds(seconds);
        return string.Join(" ", _told);
    }

    [Fact]
    public void Actions_run_when_due_in_their_order_and_neither_cancelled_nor_failing_ones_stop_the_rest()
    {
        _scheduler.ScheduleAction(() => _told.Add("later"), 60);
        _scheduler.ScheduleAction(() => throw new InvalidOperationException("bad"), 5);
        long cancelled = _scheduler.ScheduleAction(() => _told.Add("cancelled"), 5);
        _scheduler.ScheduleAction(() => _told.Add("first"), 5);
        _scheduler.ScheduleAction(() => _told.Add("second"), 5);
        _scheduler.CancelAction(cancelled);
        _scheduler.CancelAction(cancelled);
        _scheduler.CancelAction(99);

        // Game time stands at 4.9, then 5.2, then 65.2 seconds: just before the 5 second delays,
        // just after them, and past the 60.
        Assert.Equal("", After(4.9));
        Assert.Equal("first second", After(0.3));
        Assert.Equal("later", After(60));
        Assert.Equal(["ActionScheduler: bad"], _test.Errors);
        // Five actions came before, so this one gets 6: cancelling and failing change nothing in
        // the count.
        Assert.Equal(6, _scheduler.ScheduleAction(() => { }));
    }
}
