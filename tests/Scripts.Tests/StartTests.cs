namespace Quillmoor.Scripts;

using Container;
using Engine.Tests;
using global::Core.LoadingScreen;

public sealed class StartTests : IDisposable
{
    private readonly TestGame _test = new(start: Airline.Start);

    private Game Game => _test.Game;

    public void Dispose() => _test.Dispose();

    private void PlayUntil(Func<bool> done)
    {
        for (int frame = 0; !done(); frame++)
        {
            Assert.True(frame < 2000, $"The start does not get beyond {Game.Scenes.Active}.");
            Game.Background.Wait();
            _test.Frames();
        }
    }

    /// <summary>As the program does it itself after a long absence.</summary>
    private void Restart()
    {
        Game.Scenes.Load("Restart");
        PlayUntil(() => Game.Scenes.Active.Name == "Restart" && !Game.Scenes.IsLoading);
        foreach (var root in Game.Scenes.Kept.Roots.ToArray())
            if (root.AllBelow<Component>(true).Any(part => part is ContextView || part.IsView()))
                root.DestroyNow();
        Game.Forget();
        Game.Scenes.Load(0);
    }

    [Fact]
    public void The_loading_screen_follows_the_start_and_gives_way()
    {
        PlayUntil(() => Game.Scenes.Active.Name == "Start");
        var screen = Game.Scenes.Kept.Find<LoadingScreenView>()!;
        var bars = screen.Object.AllBelow<Slider>().ToArray();
        Assert.Equal(2, bars.Length);
        PlayUntil(() => Airline.IsInPlay(Game));
        Assert.All(bars, bar => Assert.True(bar.Max > 1 && bar.Value > 0));
        _test.Seconds(2);
        Assert.All(bars, bar => Assert.Equal(bar.Max, bar.Value));
        Assert.Null(screen.Alive());
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Ten_restarts_leave_no_object_and_no_memory_behind()
    {
        var sizes = new List<(int Components, long Bytes)>();
        for (int i = 0; i < 11; i++)
        {
            PlayUntil(() => Airline.IsInPlay(Game));
            _test.Seconds(2);
            sizes.Add((Game.LivingComponents, GC.GetTotalMemory(forceFullCollection: true)));
            Restart();
        }
        Assert.Single(sizes.Select(s => s.Components).Distinct());
        Assert.True(sizes[^1].Bytes - sizes[1].Bytes < 1_000_000, string.Join(", ", sizes.Select(s => s.Bytes)));
        Assert.Empty(_test.Errors);
    }
}
