namespace Quillmoor.Scripts.Models;

public sealed class TimeTests
{
    /// <summary>The device is an hour ahead of UTC, by which the game's days go.</summary>
    [Fact]
    public void The_clock_ticks_once_a_second_and_tells_each_new_day_once()
    {
        using var play = new Playing();
        var (clock, told) = (Playing.Get<TimeManager>(), new List<string>());
        clock.OnNextDay += () => told.Add($"day {TimeManager.CurrentDateTime:d.M. H:mm}");
        int ticks = 0;
        clock.OnSecondTick += () => ticks++;
        clock.OnSecondTick += () => throw new InvalidOperationException("a broken countdown");
        play.Seconds(10);
        Assert.Equal(10, ticks);
        Assert.Contains("a broken countdown", play.Errors[0]);
        Assert.Equal(new DateTimeOffset(2026, 3, 2, 9, 0, 0, default).ToUnixTimeSeconds(), TimeManager.CurrentTimeStamp / 60 * 60);

        foreach (var leave in (string[])["2026-03-02 07:00", "2026-03-01 23:30", "2026-02-02 09:00"]) // the last one a month ago
            clock.InitTimeManager(DateTime.Parse(leave));
        Assert.Equal(["day 1.3. 23:30", "day 2.2. 9:00"], told);
        Assert.Equal(TimeManager.CurrentTimeStamp + 86400, TimeManager.NextDayStartStamp);
    }
}
