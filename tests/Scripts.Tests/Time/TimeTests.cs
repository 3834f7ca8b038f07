namespace Quillmoor.Scripts.Models;

public sealed class TimeTests
{
    /// <summary>The device is an hour ahead of UTC, by which the game's days go.</summary>
    [Fact]
    public void The_clock_ticks_once_a_second_and_tells_each_new_day_once()
    {
        using var play = new Playing();
        var (clock, told) = (Playing.Get<TimeManager>(), new List<string>());
        clock.OnNextDay += () => told.Add($"day {TimeManager.CurrentDateTime:d.M.}");
        int ticks = 0;
        clock.OnSecondTick += () => ticks++;
        clock.OnSecondTick += () => throw new InvalidOperationException("a broken countdown");
        play.Seconds(10);
        Assert.Equal(10, ticks);
        Assert.Contains("a broken countdown", play.Errors[0]);
        Assert.Equal(new DateTimeOffset(2026, 3, 2, 9, 0, 0, default).ToUnixTimeSeconds(), TimeManager.CurrentTimeStamp / 60 * 60);

        play.Errors.Clear();
        foreach (int days in (int[])[1, -1, 1, 31, -400, 1]) // back and forth brings nothing, but a wrong year is forgiven
        {
            var left = clock.GetTime();
            play.SetClock(TimeSpan.FromDays(days));
            clock.InitTimeManager(left);
            play.Frames(2);
        }
        Assert.Equal(["day 2.3.", "day 3.3.", "day 27.2."], told);
        Assert.InRange(TimeManager.NextDayStartStamp - TimeManager.CurrentTimeStamp, 86399, 86400);
    }

    [Fact]
    public void A_computer_that_slept_was_away_since_its_last_frame()
    {
        using var play = new Playing();
        var told = new List<(bool Paused, int Hour)>();
        Playing.Get<ApplicationPauseChangedSignal>().Add(paused => told.Add((paused, Playing.Get<TimeManager>().GetTime().Hour)));
        play.Game.NoticeSleep();
        play.Seconds(1);
        Assert.False(play.Game.NoticeSleep());
        play.SetClock(TimeSpan.FromHours(8));
        Assert.True(play.Game.NoticeSleep());
        Assert.Equal([(true, 9), (false, 17)], told);
        Assert.Equal(9, Playing.Get<GameScheduleModel>().LeaveGameTime.Hour);
    }
}
