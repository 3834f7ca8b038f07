namespace Quillmoor.Scripts.UI.WindowManager;

using Container;
using Engine.Tests;

/// <summary>Opens every window that has a template, with its samples, in the game as it starts, but for its places.</summary>
public sealed class EveryWindowTests : IDisposable
{
    private readonly TestGame _test = new(start: Airline.StartWithoutPlaces);

    public EveryWindowTests()
    {
        Wait(() => Airline.IsInPlay(Game), "the game to start");
    }

    private Game Game => _test.Game;

    private void Wait(Func<bool> holds, string what)
    {
        for (int frames = 0; !holds(); frames++)
        {
            Assert.True(frames < 1800, $"Waited 30 s for {what}. {string.Join('\n', _test.Errors)}");
            Game.Background.Wait();
            _test.Frames();
        }
    }

    [Fact]
    public void Every_window_opens_and_closes_and_leaves_nothing_behind()
    {
        var windows = Game.Resources.GetAll<BaseWindow>("Windows").Select(w => w.Thing.GetType()).ToArray();
        var first = Tour(windows);
        var second = Tour(windows);
        var more = second.Where(way => way.Value > first.GetValueOrDefault(way.Key)).Select(way => way.Key);
        Assert.True(!more.Any(), $"Each opening adds one more: {string.Join(", ", more)}. What begins in OnEnable must end in OnDisable.");

        var parts = Parts();
        foreach (var window in Game.Scenes.Kept.FindAll<BaseWindow>(true).Concat(Game.Scenes.Active.FindAll<BaseWindow>(true)).ToArray())
            window.Object.DestroyNow();
        _test.Frames(60);
        Assert.DoesNotContain(Holders.Of(parts).Keys, way => !way.StartsWith("WindowCacheService")); // that forgets when it is next asked
        Assert.Empty(_test.Errors);
    }

    private Dictionary<string, int> Tour(Type[] windows)
    {
        foreach (var window in windows)
            for (int sample = 1; sample <= WindowSamples.Of(window).Count; sample++)
                Visit(window, sample);
        return Holders.Of(Parts());
    }

    private void Visit(Type window, int sample)
    {
        var services = Context.First!.InjectionBinder;
        var (door, windows) = (services.GetInstance<IWindowDoor>(), services.GetInstance<IWindowsModel>());
        Assert.Null(door.Open(window.Name, new Dictionary<string, string> { ["Sample"] = $"{sample}" }));
        Wait(() => door.IsOpen(window.Name), $"{window.Name} to open");
        _test.Frames(60);
        var open = windows.GetOpenWindows([WindowLayers.All])?.Values.FirstOrDefault(w => w!.GetType() == window);
        if ((open as BaseWindow)?.Object.AllBelow<Button>().FirstOrDefault(button => button.Name == "Close") is { } cross)
            cross.Clicked.Raise();
        else
            open?.Hide();
        Wait(() => !windows.IsWindowOpened(window), $"{window.Name} to close");
        Assert.True(_test.Errors.Count == 0, $"{window.Name}: {string.Join('\n', _test.Errors)}");
    }

    private object[] Parts()
    {
        var windows = Game.Scenes.Kept.FindAll<BaseWindow>(true).Concat(Game.Scenes.Active.FindAll<BaseWindow>(true));
        return windows
            .SelectMany(w => w.Object.AllBelow<Component>(true))
            .SelectMany(p => new object[] { p, p.Object })
            .Distinct()
            .ToArray();
    }

    public void Dispose() => _test.Dispose();
}
