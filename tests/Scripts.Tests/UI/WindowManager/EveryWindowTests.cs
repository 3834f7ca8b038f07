/*
 * Runs each window template with each of its samples through a whole test game and asks two
 * questions. The first test tours all windows twice and uses `Holders` to see whether the second
 * tour left more references to window parts than the first, and whether anything but the cache
 * still holds them once they are destroyed. The second compares an open window, after the player
 * has gained something, with the same window closed and opened again. Both go through `Open`, and
 * `Wait` drives the game's frames until a condition holds.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using Container;
using Engine.Tests;
using Pilot;
using Quillmoor.Scripts.UI.LevelProgress;

/// <summary>Opens every window that has a template, with its samples, in the game as it starts, but for its places.</summary>
public sealed class EveryWindowTests : IDisposable
{
    /// <summary>They tell what has happened, whatever the player has by now.</summary>
    private static readonly Type[] Reports =
    [
        typeof(CardRewardsWindow),
        typeof(LevelPopUP),
        typeof(LootBoxOpenWindow),
        typeof(OfflineRewardWindow),
    ];

    /// <summary>
    /// The calendar is fixed, so texts that depend on the date cannot differ between two looks at
    /// the same window.
    /// </summary>
    private readonly TestGame _test = new(
        options => options with { Calendar = new PilotCalendar(new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero)) }, // it stands still
        Airline.StartWithoutPlaces
    );

    public EveryWindowTests()
    {
        Wait(() => Airline.IsInPlay(Game), "the game to start");
    }

    private Game Game => _test.Game;
    /// <summary>
    /// Read from the templates at each use, so a new window template is tested without being listed
    /// here.
    /// </summary>
    private Type[] Windows => [.. Game.Resources.GetAll<BaseWindow>("Windows").Select(w => w.Thing.GetType())];

    private static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    /// <summary>
    /// Runs frames until the condition holds and fails after 1800 of them, which is 30 s at 60
    /// frames a second. Background work is waited for before each frame, so a slow load does not
    /// use up the limit.
    /// </summary>
    private void Wait(Func<bool> holds, string what)
    {
        for (int frames = 0; !holds(); frames++)
        {
            Assert.True(frames < 1800, $"Waited 30 s for {what}. {string.Join('\n', _test.Errors)}");
            Game.Background.Wait();
            _test.Frames();
        }
    }

    /// <summary>
    /// One tour is not enough, because things made once and kept are no leak. A way counted 1 after
    /// the first tour and 1 after the second passes; 1 and then 2 is reported, and a way that is
    /// new in the second tour is compared with 0.
    /// </summary>
    [Fact]
    public void Every_window_opens_and_closes_and_leaves_nothing_behind()
    {
        var first = Tour();
        var second = Tour();
        var more = second.Where(way => way.Value > first.GetValueOrDefault(way.Key)).Select(way => way.Key);
        Assert.True(!more.Any(), $"Each opening adds one more: {string.Join(", ", more)}. What begins in OnEnable must end in OnDisable.");

        // The parts are gathered before the windows are destroyed, as they could not be found in
        // the scenes afterwards. The search goes by reference, so it still recognises them.
        var parts = Parts();
        // The array fixes the list of windows before the first is destroyed, since destroying
        // changes the scenes that are being searched.
        foreach (var window in Game.Scenes.Kept.FindAll<BaseWindow>(true).Concat(Game.Scenes.Active.FindAll<BaseWindow>(true)).ToArray())
            window.Object.DestroyNow();
        _test.Frames(60);
        Assert.DoesNotContain(Holders.Of(parts).Keys, way => !way.StartsWith("WindowCacheService")); // that forgets when it is next asked
        Assert.Empty(_test.Errors);
    }

    private Dictionary<string, int> Tour()
    {
        foreach (var window in Windows)
            for (int sample = 1; sample <= WindowSamples.Of(window).Count; sample++)
                Visit(window, sample);
        return Holders.Of(Parts());
    }

    /// <summary>
    /// Closes a window as a player would, by its button named "Close", and calls `Hide` only where
    /// there is none. Errors are checked after each visit, so a failure names the window that
    /// caused it.
    /// </summary>
    private void Visit(Type window, int sample)
    {
        var open = Open(window, sample);
        if (open.Object.AllBelow<Button>().FirstOrDefault(button => button.Name == "Close") is { } cross)
            cross.Clicked.Raise();
        else
            open.Hide();
        Wait(() => !Get<IWindowsModel>().IsWindowOpened(window), $"{window.Name} to close");
        Assert.True(_test.Errors.Count == 0, $"{window.Name}: {string.Join('\n', _test.Errors)}");
    }

    /// <summary>
    /// Samples count from 1. `door.Open` must return null, then the window gets 60 frames to
    /// settle. The exact type is compared, so a derived window is not taken for its base.
    /// </summary>
    private BaseWindow Open(Type window, int sample)
    {
        var door = Get<IWindowDoor>();
        Assert.Null(door.Open(window.Name, new Dictionary<string, string> { ["Sample"] = $"{sample}" }));
        Wait(() => door.IsOpen(window.Name), $"{window.Name} to open");
        _test.Frames(60);
        return Get<IWindowsModel>().GetOpenWindows([WindowLayers.All])!.Values.OfType<BaseWindow>().First(w => w.GetType() == window);
    }

    /// <summary>
    /// Each sample starts with nothing. Money comes first and goods on top of it, so a stale text
    /// can be traced to one gain. A label that read "0" and reads "1000" after reopening gives a
    /// line that was not there before, and is reported; lines that only vanish are not.
    /// </summary>
    [Fact]
    public void An_open_window_shows_what_it_would_show_if_it_were_opened_now()
    {
        Get<GameSettingsModel>().PauseGame(true, this); // only what the player has changes
        Get<WarehouseResourcesModel>().InitResourcesData();
        var stale = new List<string>();
        foreach (var window in Windows.Except(Reports))
            for (int sample = 1; sample <= WindowSamples.Of(window).Count; sample++)
            {
                OwnMoney(0);
                OwnGoods(0);
                var open = Open(window, sample);
                foreach (var gain in (Action[])[() => OwnMoney(1e9), () => OwnGoods(1e6)])
                {
                    gain();
                    _test.Frames(60);
                    // Both are taken while the window is open, as `CloseAll` follows. The reopened
                    // window is then read through the same `open` variable, so the test relies on
                    // the window object being kept and used again.
                    var (before, again) = (Look(open), open.OpenOptions!.Copy(QueueOptions.Force));
                    CloseAll();
                    Get<OpenWindowSignal>().Dispatch(again);
                    Wait(open.IsWindowInitialized, $"{window.Name} to open again");
                    _test.Frames(60);
                    stale.AddRange(Look(open).Except(before));
                }
                CloseAll();
            }
        Assert.True(stale.Count == 0, $"Seen only after closing and opening it:\n{string.Join('\n', stale)}");
    }

    /// <summary>
    /// Adds the difference, which may be negative: from 30 to 0 it adds -30.
    /// </summary>
    private static void OwnMoney(double amount)
    {
        var money = Get<PlayerMoneyModel>();
        foreach (var type in (CurrencyType[])[CurrencyType.Soft, CurrencyType.Hard, CurrencyType.Token, CurrencyType.Keys])
            money.AddCurrency(type, amount - money.GetCurrencyAmount(type));
    }

    /// <summary>
    /// Spends all there is of each resource and then adds the amount, so the outcome does not
    /// depend on what was there.
    /// </summary>
    private static void OwnGoods(double amount)
    {
        var goods = Get<WarehouseResourcesModel>();
        foreach (var type in Enum.GetValues<eWarehouseResourceType>())
        {
            goods.SpendResource(type, goods.GetResourceAmount(type));
            goods.AddResource(type, amount);
        }
    }

    /// <summary>Its texts, and which of its buttons work.</summary>
    private static IEnumerable<string> Look(BaseWindow window) =>
        [
            .. window.Object.AllBelow<Label>().Select(label => $"{label.Object.Path}: {label.Text}"),
            .. window.Object.AllBelow<Button>().Select(button => $"{button.Object.Path} {(button.IsWorking ? "works" : "is off")}"),
        ];

    private void CloseAll()
    {
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Wait(() => !Get<WindowsModel>().IsAnyWindowOpened(), "all windows to close");
    }

    /// <summary>
    /// Takes each component below a window together with its object, since either can be held. An
    /// object with several components turns up several times, hence `Distinct`; otherwise its ways
    /// would be counted more than once.
    /// </summary>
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
