/*
 * Starts a game again and again, minimising its window one frame later each time, and checks the
 * loading times it reports. Keep collects them in _milliseconds, which is cleared before each
 * start, and StartsMinimisedAfter returns false once a start ends before its frame, which ends the
 * loop.
 */
namespace Quillmoor.Scripts;

using Engine.Tests;
using global::Core.Analytics;
using Pilot;

/// <summary>Time that the player takes is no loading time.</summary>
public sealed class LoadingTimeTests : IDisposable
{
    private static readonly TimeSpan Minimised = TimeSpan.FromSeconds(20);

    private readonly Dictionary<string, double> _milliseconds = [];

    public LoadingTimeTests() => AnalyticsService.Tracked += Keep;

    public void Dispose() => AnalyticsService.Tracked -= Keep;

    private void Keep(string name, IReadOnlyDictionary<string, object>? values)
    {
        if (name.StartsWith("rc_") || name.Contains("loading"))
            foreach (var (key, value) in values!)
                _milliseconds[key] = (double)value;
    }

    [Fact]
    public void In_whichever_frame_of_the_start_the_window_is_minimised_no_time_is_negative_or_holds_the_absence()
    {
        for (int frame = 1; ; frame++)
        {
            _milliseconds.Clear();
            if (!StartsMinimisedAfter(frame))
            {
                // Reaching frame 3 proves that at least two starts were interrupted.
                Assert.True(frame > 2, "The start was never interrupted.");
                return;
            }
            Assert.Contains("loading_total", _milliseconds.Keys);
            // The absence would add 20,000, far beyond the bound.
            Assert.All(_milliseconds, time => Assert.InRange(time.Value, 0, 1000));
        }
    }

    /// <returns>False when all was told before that frame.</returns>
    private bool StartsMinimisedAfter(int frames)
    {
        var calendar = new PilotCalendar(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero));
        using var test = new TestGame(options => options with { Calendar = calendar }, Airline.StartWithoutPlaces);
        bool wasMinimised = false;
        // The cap ends a start that never reports its total; the caller then misses the key.
        for (int frame = 1; frame < 1000 && !_milliseconds.ContainsKey("loading_total"); frame++)
        {
            if (frame == frames + 1)
            {
                calendar.Away(test.Game, Minimised);
                wasMinimised = true;
            }
            // Background work finishes before the frame, so the frame number marks the same point
            // in each start.
            test.Game.Background.Wait();
            calendar.Advance(TimeSpan.FromSeconds(1) / 60);
            test.Frames(1, 1.0 / 60);
        }
        Assert.Empty(test.Errors);
        return wasMinimised;
    }
}
