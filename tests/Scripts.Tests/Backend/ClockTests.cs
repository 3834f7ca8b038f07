/*
 * Checks what the game takes for the present time, and how many hours of absence it counts, when
 * the device's clock, the time server and the backend disagree. A test sets how wrong the device's
 * clock is, starts the game through Online and compares the game's time with Online's calendar,
 * which serves as the truth. The time server runs on that same calendar, and its port goes into a
 * settings file before the first start. Absences take no real hours, because the calendar is
 * simply advanced.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.TimeService;
using global::Core.AuthenticationService;
using global::Core.CorvaneProvider;
using Outside;
using Quillmoor.Scripts.Models;
using static Playing;

public sealed class ClockTests : IDisposable
{
    private readonly Online _online = new();
    private readonly TimeServer _server;

    public ClockTests()
    {
        // Given the true calendar and not the device's Clock, so a change of Clock.Wrong makes the
        // two disagree.
        _server = new(_online.Calendar);
        _online.AddContent("TimeServiceSettings.xml", $"""<TimeServiceSettings timeServer="127.0.0.1" timePort="{_server.Port}"/>""");
    }

    public void Dispose()
    {
        _online.Dispose();
        _server.Dispose();
    }

    private TimeManipulationWarningPopup? Warning => _online.Game.Scenes.Kept.Find<TimeManipulationWarningPopup>();

    /// <summary>Seconds by which the game's clock is ahead of the truth.</summary>
    private double Error => (Get<TimeManager>().GetTime() - _online.Calendar.GetUtcNow()).TotalSeconds;

    /// <summary>Suspended meanwhile, then through the restart; tells how many hours the game has counted.</summary>
    private double ComeBack(Action meanwhile)
    {
        // Both are read before the absence: the old service is the mark by which the restart is
        // recognised, the old time the one to count from.
        var (before, left) = (Get<ITimeService>(), Get<TimeManager>().GetTime());
        meanwhile();
        // IsInPlay alone could still be true of the game that was left, so a different service
        // instance is awaited too. The context is checked first, so nothing is fetched while there
        // is none. The wait itself adds a little game time, which the callers' margin of 0.01
        // hours (36 seconds) has to hold.
        _online.Until(() => Container.Context.First != null && Get<ITimeService>() != before && Airline.IsInPlay(_online.Game));
        return (Get<TimeManager>().GetTime() - left).TotalHours;
    }

    /// <summary>
    /// The first number is true time, the second moves the device's calendar alone. Minimise(2, 24)
    /// lets 2 hours pass while the device sees 26. Wrong adds up over calls: after 24 and then -48
    /// it stands at -24.
    /// </summary>
    private void Minimise(double hours, double clockSetBy = 0)
    {
        _online.Game.Suspend();
        _online.Calendar.Advance(TimeSpan.FromHours(hours));
        _online.Clock.Wrong += TimeSpan.FromHours(clockSetBy);
        _online.Game.Resume();
    }

    /// <summary>
    /// The cases put the limit between 4 and 6 minutes, and -1440 is a clock one day behind.
    /// </summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(-4, false)]
    [InlineData(6, true)]
    [InlineData(-1440, true)]
    public void A_wrong_clock_is_told_once_and_changes_nothing(int minutes, bool warns)
    {
        _online.Clock.Wrong = TimeSpan.FromMinutes(minutes);
        _online.Begin();
        _online.Until(() => Warning != null || Airline.IsInPlay(_online.Game));
        Assert.Equal(warns, Warning != null);
        if (warns)
        {
            _online.Play(100); // longer than any other step of the start may take
            Warning!.OnConfirmed.Raise();
            _online.Until(() => Airline.IsInPlay(_online.Game));
        }
        Assert.InRange(Error, -5, 5);
        // The clock stays as wrong as it was, and one hour must still count as one. ComeBack
        // confirms no popup, so a second warning that held up the start would make its wait fail.
        Assert.Equal(1, ComeBack(() => Minimise(1)), 0.01);
        Assert.DoesNotContain(_online.Lines, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public void An_absence_counts_as_it_was_whatever_the_device_believes()
    {
        _online.Start();
        Assert.Equal(2, ComeBack(() => Minimise(2, clockSetBy: 24)), 0.01);
        Assert.Equal(2, ComeBack(() => Minimise(2, clockSetBy: -48)), 0.01);
        // In both leaps the device's calendar runs ahead of its stopwatch, by 1 hour and by 8. In
        // the first it was merely set, so nothing may count. In the second the hours are true, and
        // Slept takes the same 8 off the stopwatch.
        Assert.Equal(0, ComeBack(() => Leap(() => _online.Clock.Wrong += TimeSpan.FromHours(1))), 0.01);
        Assert.Equal(8, ComeBack(() => Leap(() => _online.Calendar.Advance(_online.Clock.Slept = TimeSpan.FromHours(8)))), 0.01);

        void Leap(Action leap)
        {
            // The answer of this first call is dropped; the one after the leap has to be true.
            _online.Game.NoticeSleep();
            leap();
            Assert.True(_online.Game.NoticeSleep());
        }
    }

    [Theory]
    [InlineData(24)]
    [InlineData(-1)]
    public void A_clock_that_was_set_while_the_game_was_closed_neither_brings_money_nor_costs_any(int hours)
    {
        _online.Start();
        _online.Game.Do(() => Hub.Assign(eAirplaneType.Airplane1));
        _online.Play(2);
        _online.Game.Close();
        _online.Calendar.Advance(TimeSpan.FromHours(2));
        _online.Clock.Wrong = TimeSpan.FromHours(hours);
        _online.Begin();
        _online.Until(() => Warning != null);
        Warning!.OnConfirmed.Raise();
        _online.Until(() => Airline.IsInPlay(_online.Game));
        // Turns the earnings back into minutes of income. The true absence of 2 hours gives 120,
        // whereas believing the device would give 26 hours (1560) or 1 hour (60).
        double minutes = Get<OfflineProgressModel>().LastOfflineEarning / 0.85 / Get<IncomeModel>().TotalIncomePerMinute;
        Assert.InRange(minutes, 119, 121);
    }

    [Theory]
    [InlineData(Mood.Refusing)]
    [InlineData(Mood.Torn)]
    [InlineData(Mood.Silent)]
    public void Without_a_time_the_device_s_counts_and_the_backend_still_gets_its_turn(Mood mood)
    {
        (_server.Mood, _online.Clock.Wrong) = (mood, TimeSpan.FromHours(1));
        Assert.InRange(_online.Start(), 0, 8);
        // The error is exactly the hour set above, so the device's clock was used. No warning is
        // confirmed here, so the start has to get through without one.
        Assert.Equal(3600, Error, 0.01);
        Assert.False(Get<global::Core.RemoteConfig.Commands.BackendDeadline>().IsMissed);
    }

    /// <summary>
    /// 11:00 at +02:00 is 09:00 UTC, where the calendar starts, so the error is near 0. The other
    /// answers are an extreme date or no date, and the device's own 240 seconds remain. Those are 4
    /// minutes, which is below the limit for a warning.
    /// </summary>
    [Theory]
    [InlineData("2026-03-02T11:00:00+02:00", 0)]
    [InlineData("9999-12-31T23:59:59Z", 240)]
    [InlineData("0001-01-01", 240)]
    [InlineData("noon", 240)]
    public void The_backends_time_counts_unless_nobody_can_have_meant_it(string answer, double error)
    {
        _online.Clock.Wrong = TimeSpan.FromSeconds(240);
        _online.Add(CorvaneModules.Time);
        _online.Server.Add("/public/v2/datetime", _ => new(answer));
        _online.Start();
        Assert.Equal(error, Error, 5.0);
        Assert.DoesNotContain(_online.Lines, line => line.Level == LogLevel.Exception);
    }
}
