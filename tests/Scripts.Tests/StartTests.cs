namespace Quillmoor.Scripts;

using System.Collections.Concurrent;
using Engine.Tests;
using global::Core.LoadingScreen;
using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.Services;

public sealed class StartTests
{
    [Fact]
    public void The_loading_screen_follows_the_start_and_gives_way_to_the_headquarters()
    {
        using var test = new TestGame(start: Airline.Start);
        void PlayUntil(Func<bool> done)
        {
            for (int frame = 0; !done(); frame++)
            {
                Assert.True(frame < 2000, $"The start does not get beyond {test.Game.Scenes.Active}.");
                test.Game.Background.Wait();
                test.Frames();
            }
        }

        PlayUntil(() => test.Game.Scenes.Active.Name == "Start");
        var screen = test.Game.Scenes.Kept.Find<LoadingScreenView>()!;
        var bars = screen.Object.AllBelow<Slider>().ToArray();
        Assert.Equal(2, bars.Length);
        PlayUntil(() => Airline.IsInPlay(test.Game));
        Assert.All(bars, bar => Assert.True(bar.Max > 1 && bar.Value > 0));
        Assert.Equal(1, screen.Get<CanvasGroup>()!.Alpha);
        test.Seconds(2.5);
        Assert.Empty(test.Errors);
        Assert.All(bars, bar => Assert.Equal(bar.Max, bar.Value));
        Assert.Null(screen.Alive());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_game_as_it_is_shipped_starts_and_starts_afresh_without_a_warning(bool hasTutorials)
    {
        var warnings = new ConcurrentQueue<string>();
        void Listen(LogLine line)
        {
            if (line.Level >= LogLevel.Warning)
                warnings.Enqueue(line.Text);
        }
        Log.Written += Listen;
        using var play = new Shipped(hasTutorials);
        play.Seconds(1);
        play.Away(TimeSpan.FromMinutes(10));
        play.Seconds(3);
        Log.Written -= Listen;
        Assert.Empty(warnings);
    }

    private sealed class Shipped(bool hasTutorials)
        : Playing(options => Airline.StartWithoutPlaces(options with { HasStore = false, HasCheats = false, HasTutorials = hasTutorials }));

    [Fact]
    public void Twenty_long_absences_leave_no_object_and_no_memory_behind()
    {
        using var play = new Playing();
        var sizes = new List<(int Components, long Bytes)>();
        for (int i = 0; i <= 20; i++)
        {
            play.Seconds(2.5);
            sizes.Add((play.Game.LivingComponents, GC.GetTotalMemory(forceFullCollection: true)));
            Playing.Get<GameSettingsModel>().PauseGame(true, play);
            play.Away(TimeSpan.FromMinutes(10));
            play.Until(() => play.Game.Scenes.Active.Name == "Restart");
            play.Until(() => Airline.IsInPlay(play.Game));
        }
        Assert.All(sizes[1..], size => Assert.Equal(sizes[1].Components, size.Components)); // the first start shows no reward
        Assert.True(sizes[^1].Bytes - sizes[2].Bytes < 500_000, string.Join(", ", sizes.Select(s => s.Bytes)));
        play.Seconds(1);
        play.Game.Do(() => Playing.Get<CloseWindowSignal>().Dispatch(WindowLayers.All)); // the reward holds the clock too
        play.Seconds(1);
        Assert.False(play.Game.Clock.IsPaused);
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_short_absence_only_moves_the_timers_on()
    {
        using var play = new Playing();
        var told = new List<string>();
        Playing.Get<ApplicationPauseChangedSignal>().Add(paused => told.Add(paused ? "left" : "back"));
        Playing.Get<RecalculateOfflineTimersSignal>().Add(() => told.Add("timers"));
        Playing.Get<PreRestartApplicationSignal>().Add(() => told.Add("restart"));
        play.Away(TimeSpan.FromSeconds(19));
        play.Seconds(1);
        play.Away(TimeSpan.FromSeconds(21));
        play.Away(TimeSpan.FromSeconds(21)); // while it restarts
        Assert.Equal(["left", "back", "timers", "left", "back", "restart", "left", "back"], told);
        Assert.Empty(play.Errors);
    }
}
