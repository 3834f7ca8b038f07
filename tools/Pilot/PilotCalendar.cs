/*
 * Gives the game a clock that stands still until Advance or Away moves it. Advance steps from one
 * due timer to the next and rings it on the calling thread, so a callback sees the time at which
 * it was due. Away does the same in stretches between reminders while the game is suspended.
 */
namespace Pilot;

/// <summary>A calendar that only the pilot moves, with the timers that hang on it.</summary>
internal sealed class PilotCalendar(DateTimeOffset now) : TimeProvider
{
    private readonly Lock _lock = new();
    private readonly List<Timer> _timers = [];
    private DateTimeOffset _now = now;

    public TimeZoneInfo Zone { get; set; } = ZoneOf(1);
    public override TimeZoneInfo LocalTimeZone => Zone;

    /// <summary>So many hours ahead of UTC, all year.</summary>
    public static TimeZoneInfo ZoneOf(double hours) =>
        TimeZoneInfo.CreateCustomTimeZone("Pilot", TimeSpan.FromHours(hours), "Pilot", "Pilot");

    /// <summary>
    /// Must match GetTimestamp, which counts ticks, or elapsed times come out wrong.
    /// </summary>
    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override DateTimeOffset GetUtcNow() => _now;

    public override long GetTimestamp() => _now.Ticks;

    public void Advance(TimeSpan by)
    {
        var end = _now + by;
        // The search starts afresh after each ring, so timers set by a callback still ring if due
        // before the end. A timer with a period of one minute rings three times in three minutes.
        while (NextDue(end) is { } timer)
            timer.Ring();
        _now = end;
    }

    /// <summary>The game is minimised for that long; its reminders come, each at its time.</summary>
    public void Away(Game game, TimeSpan length)
    {
        var end = _now + length;
        game.Suspend();
        while (game.Reminders.TimeToNext is { } wait && _now + wait <= end && !game.IsClosed)
        {
            // An overdue reminder has a negative wait; zero keeps the clock from running
            // backwards.
            Advance(wait > TimeSpan.Zero ? wait : TimeSpan.Zero);
            game.Reminders.Look();
        }
        Advance(end - _now);
        game.Resume();
    }

    private Timer? NextDue(DateTimeOffset until)
    {
        lock (_lock)
        {
            // Stopped timers have no due time and fail the comparison.
            var next = _timers.Where(t => t.Due <= until).MinBy(t => t.Due);
            if (next?.Due > _now)
                _now = next.Due.Value;
            return next;
        }
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, () => callback(state));
        timer.Change(dueTime, period);
        lock (_lock)
            _timers.Add(timer);
        return timer;
    }

    private sealed class Timer(PilotCalendar calendar, Action call) : ITimer
    {
        private TimeSpan _period;

        public DateTimeOffset? Due { get; private set; }

        public void Ring()
        {
            // Set before the call, so that the callback can change the timer and a single ring is
            // not repeated.
            Due = _period > TimeSpan.Zero ? Due + _period : null;
            call();
        }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            (Due, _period) = (dueTime < TimeSpan.Zero ? null : calendar._now + dueTime, period);
            return true;
        }

        public void Dispose()
        {
            lock (calendar._lock)
                calendar._timers.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
