namespace Quillmoor.Scripts;

using System.Collections.Concurrent;
using Engine.Tests;
using global::Core.LoadingScreen;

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
}
