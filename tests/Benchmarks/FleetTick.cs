/*
 * Plays the full fleet in frames of a quarter second and calls the schedule's tick by hand, so
 * that its cost can be told from the rest of the frame. Frame does one such step and adds up its
 * cost, and Hours repeats it by the minute. The measures share one game and run in a fixed order,
 * each starting from the state that the one before has left. Saves come last, because they let the
 * game write during its frames again.
 */
using System.Diagnostics;
using Core.Analytics;
using Core.Api.Analytics;
using Pilot;
using Quillmoor.Scripts;
using static Quillmoor.Scripts.FullFleet;

namespace Benchmarks;

/// <summary>The full fleet for eight hours, and what reports and missions add to that.</summary>
internal sealed class FleetTick : IDisposable
{
    private const double Step = 0.25;
    /// <summary>
    /// 240 ticks make a minute, so eight hours are 480 minutes or 115,200 ticks.
    /// </summary>
    private const int TicksInMinute = (int)(60 / Step),
        Minutes = 8 * 60;

    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
    /// <summary>
    /// Starts at a fixed time and is moved on only by Frame, so game time does not depend on how
    /// fast the machine is.
    /// </summary>
    private readonly PilotCalendar _calendar = new(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
    private readonly Game _game;
    private readonly GameScheduleView _schedule;

    /// <summary>Milliseconds and bytes: of the ticks, and of the frames around and with them.</summary>
    private record struct Cost(double Ticks, double Frames, long TickGarbage, long FrameGarbage);

    private FleetTick()
    {
        Log.Filter = LogLevel.Info; // as in the program
        _game = Airline.StartWithoutPlaces(
            new()
            {
                DataFolder = _folder,
                Seed = 1,
                Calendar = _calendar,
            }
        );
        while (!Airline.IsInPlay(_game))
            People.Frame(_game);
        Open();
        RunCashMissions(0);
        _schedule = _game.Scenes.Kept.Find<GameScheduleView>()!;
        // Has to come before the first call of Hours, or a frame could tick the schedule a second
        // time.
        _schedule.Enabled = false; // ticked by hand, to tell its cost from the frame's
        // Stays set until MeasureSaves, which wants the writes inside its frames.
        _game.Data.WritesOnlyAtRest = true;
        Hours(8); // lets the compiler settle
    }

    internal static void Measure(Table table)
    {
        using var fleet = new FleetTick();
        fleet.MeasureHours(table);
        fleet.MeasureReports(table);
        fleet.MeasureMissions(table);
        fleet.MeasureSaves(table);
    }

    private void MeasureHours(Table table)
    {
        // Holds the count before the run at first, and then the difference.
        int flights = Get<FleetModel>().CompletedFlightCount;
        var cost = Hours(8);
        flights = Get<FleetModel>().CompletedFlightCount - flights;
        const int ticks = Minutes * TicksInMinute;
        table.Add("A tick of the full fleet, 0.25 s: the mean", 0.01, cost.Ticks / ticks, cost.TickGarbage / ticks);
        table.Add($"8 hours of these ticks, {flights} flights", 2000, cost.Ticks, cost.TickGarbage);
        table.Add("The same with the HUD and the rest of the frames", null, cost.Frames, cost.FrameGarbage);
    }

    private void MeasureReports(Table table)
    {
        var analytics = Get<AnalyticsModel>();
        IAnalyticsService real = analytics.AnalyticsService,
            none = new NullAnalyticsService();
        Compare(table, "all reports, over the null object", isOn => analytics.AnalyticsService = isOn ? real : none);
    }

    private void MeasureMissions(Table table)
    {
        AMissionStrategy[] running = [];
        Compare(
            table,
            "three missions that hear each dollar, over none",
            isOn =>
            {
                // Looks at the missions of the turn before, which have had their five minutes. One
                // that heard no money or was already complete would make that turn worthless. On
                // the first turn the list is empty and passes.
                if (running.Any(mission => mission.MissionOptions.CurrentValue == 0 || mission.IsMissionCompleted()))
                    throw new InvalidOperationException("A mission was not counting all the time.");
                // The old missions go before new ones start, so no more than those three are
                // counting in any turn.
                Array.ForEach(running, mission => mission.SkipMission());
                running = RunCashMissions(isOn ? 3 : 0);
            }
        );
    }

    /// <summary>Eight hours each way, in turns of five minutes, either way first: whatever else the machine does falls on both.</summary>
    private void Compare(Table table, string name, Action<bool> turn)
    {
        // 96 pairs. Even ones run off first, odd ones on first, and Swap puts the latter back in
        // the order (Off, On). ToArray is needed, since both rows below go through the pairs and
        // would otherwise play all the turns again. The last pair is an odd one, so the game is
        // left switched off for the measures that follow.
        var pairs = Enumerable
            .Range(0, Minutes / 5)
            .Select(i => i % 2 == 0 ? (Off: With(false), On: With(true)) : Swap(With(true), With(false)))
            .ToArray();
        // One ratio for each pair: 2.1 ms with it over 2.0 ms without gives 1.05.
        table.AddShare($"Ticks with {name}", null, [.. pairs.Select(pair => pair.On.Ticks / pair.Off.Ticks)]);
        table.AddShare($"Frames with {name}", 5, [.. pairs.Select(pair => pair.On.Frames / pair.Off.Frames)]);

        static (Cost Off, Cost On) Swap(Cost on, Cost off) => (off, on);

        Cost With(bool isOn)
        {
            turn(isOn);
            return Hours(1.0 / 12);
        }
    }

    private void MeasureSaves(Table table)
    {
        // Writes still waiting are completed first, so they do not fall into the measured frames.
        _game.Data.Finish();
        _game.Data.WritesOnlyAtRest = false;
        var frames = Enumerable.Range(0, 20 * TicksInMinute).Select(_ => OneFrame()).ToArray();
        // In each of the 20 minutes the frame that allocated most is taken for the one that saves
        // most. Sorted by time, the eleventh of these is near the middle, so a single slow frame
        // does not decide the row.
        var dearest = frames
            .Chunk(TicksInMinute)
            .Select(minute => minute.MaxBy(frame => frame.FrameGarbage))
            .OrderBy(frame => frame.Frames)
            .ElementAt(10);
        table.Add(
            "A frame of 0.25 s that also writes its saves: the mean",
            null,
            frames.Average(frame => frame.Frames),
            (long)frames.Average(frame => frame.FrameGarbage)
        );
        table.Add("The frame of a minute that saves most", 5, dearest.Frames, dearest.FrameGarbage);
        table.Measure("All records of the full fleet saved", 5, SaveAll, after: _game.Data.Finish);
        table.Measure("A payment saved", 0.1, SavePayment, times: 400, after: _game.Data.Finish);
    }

    private void SaveAll()
    {
        Get<SavesManager>().SaveAllData();
        // No Game.Frame runs here, so the end of the frame is called by hand.
        _game.Data.EndFrame();
    }

    private void SavePayment()
    {
        Get<PlayerMoneyModel>().AddCurrency(CurrencyType.Soft, 1);
        _game.Data.EndFrame();
    }

    private Cost Hours(double hours)
    {
        var cost = new Cost();
        // Rounded because a twelfth of an hour times 60 need not come out as exactly 5, and a hair
        // above it would add a sixth minute.
        for (int minute = 0; minute < Math.Round(hours * 60); minute++)
        {
            var money = Get<PlayerMoneyModel>(); // neither a full safe nor an empty one
            // Brings the money to a quarter of the limit, up or down: with a limit of 1000 and 700
            // in hand it adds -450. This lies outside Frame and so is not measured.
            money.AddCurrency(
                CurrencyType.Soft,
                Get<DepositModel>().GetSoftCurrencyLimit() / 4 - money.GetCurrencyAmount(CurrencyType.Soft)
            );
            for (int i = 0; i < TicksInMinute; i++)
                Frame(ref cost);
        }
        return cost;
    }

    private Cost OneFrame()
    {
        var cost = new Cost();
        Frame(ref cost);
        return cost;
    }

    /// <summary>
    /// The frame's span includes the tick's: readings at 0, 3 and 5 ms add 2 to Ticks and 5 to
    /// Frames. The calendar moves before the first reading and costs nothing here. Bytes are those
    /// of this thread only, so allocations on others do not show.
    /// </summary>
    private void Frame(ref Cost cost)
    {
        _calendar.Advance(TimeSpan.FromSeconds(Step));
        var frame = Now();
        _game.Frame(Step);
        var tick = Now();
        _schedule.UpdateTick();
        var end = Now();
        cost.Ticks += Stopwatch.GetElapsedTime(tick.Time, end.Time).TotalMilliseconds;
        cost.Frames += Stopwatch.GetElapsedTime(frame.Time, end.Time).TotalMilliseconds;
        cost.TickGarbage += end.Bytes - tick.Bytes;
        cost.FrameGarbage += end.Bytes - frame.Bytes;

        static (long Time, long Bytes) Now() => (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
    }

    public void Dispose()
    {
        // The game goes first, as its data lies in the folder.
        _game.Dispose();
        Directory.Delete(_folder, true);
    }
}
