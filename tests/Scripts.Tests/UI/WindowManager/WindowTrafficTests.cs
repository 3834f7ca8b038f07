/*
 * Floods the window system with random requests, closings, destroyed windows and scene loads, and
 * then checks that it still works. The constructor listens to the signals for opening and closing
 * and keeps `_onScreen` and `_openings` up to date from them, so the tests have their own record
 * to hold against the game. `Ask` and `Disturb` make the traffic, and `BringToRest` drains it
 * before anything final is checked. All choices come from one seeded `Random`, so adding or moving
 * a draw changes all that follow.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.Utils;

/// <summary>Thousands of requests at random moments.</summary>
public sealed class WindowTrafficTests : IDisposable
{
    private static readonly Type[] Windows =
    [
        typeof(Hangar),
        typeof(Tower),
        typeof(Fuel),
        typeof(Passport),
        typeof(Visa),
        typeof(Customs),
        typeof(Stamp),
        typeof(Delay),
        typeof(Boarding),
        typeof(Island),
    ];
    private static readonly WindowLayers[] Layers =
    [
        WindowLayers.Gameplay,
        WindowLayers.GlobalMap,
        WindowLayers.Notification,
        WindowLayers.Popup,
        WindowLayers.PopupOverlay,
    ];

    private readonly Airfield _field = new();
    /// <summary>
    /// The fixed seed makes the same choices in each run, so a failure can be repeated.
    /// </summary>
    private readonly Random _random = new(5);
    /// <summary>
    /// Windows between their signal before init and their close signal. A window may enter only
    /// when it is not in the list, and must be in it when it closes.
    /// </summary>
    private readonly List<IBaseWindow> _onScreen = [];
    /// <summary>
    /// Keyed by request and not by window, since one window object can serve many requests.
    /// </summary>
    private readonly Dictionary<OpenWindowRequest, int> _openings = [];

    public WindowTrafficTests()
    {
        Airfield
            .Get<HandleOpenWindowBeforeInitSignal>()
            .Add(window =>
            {
                Assert.DoesNotContain(window, _onScreen);
                _onScreen.Add(window);
                _openings[window.OpenOptions!] = _openings.GetValueOrDefault(window.OpenOptions!) + 1;
            });
        Airfield.Get<HandleCloseWindowSignal>().Add(window => Assert.True(_onScreen.Remove(window), $"{window} closed twice"));
    }

    private T Any<T>(IReadOnlyList<T> things) => things[_random.Next(things.Count)];

    /// <summary>
    /// `None` stands twice in the list, so one opening in three is instant and the others are
    /// animated.
    /// </summary>
    private OpenWindowRequest Ask(Type window, QueueOptions queue, bool refusesOthers = false)
    {
        var request = new OpenWindowRequest
        {
            Type = window,
            QueueOptions = queue,
            AnimationOptions = Any<AnimationOptions>([AnimationOptions.None, AnimationOptions.None, AnimationOptions.Instant]),
            IsShadingEnabled = _random.Next(2) == 0,
            IsBlacklistEnabled = refusesOthers,
        };
        Airfield.Get<OpenWindowSignal>().Dispatch(request);
        return request;
    }

    /// <summary>
    /// Of twenty equal draws, eight close a random layer, six hide a window and one each does the
    /// rest; 19 does nothing. With no window on screen the calls on it are left out, and `Kill`
    /// gets a fresh object that no tween can belong to.
    /// </summary>
    private void Disturb()
    {
        var window = _onScreen.Count > 0 ? (BaseWindow)Any(_onScreen) : null;
        switch (_random.Next(20))
        {
            case < 8:
                Airfield.Get<CloseWindowSignal>().Dispatch(Any(Layers));
                break;
            case < 14:
                window?.Hide();
                break;
            case 14:
                Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
                break;
            case 15:
                window?.Object.Destroy();
                break;
            case 16:
                window?.Object.DestroyNow();
                break;
            case 17:
                _field.Game.Tweens.Kill(window?.Transform ?? new object());
                break;
            case 18:
                _field.Game.Scenes.Load(Any(["GlobalMap", "HeadquarterAirport"]));
                break;
        }
    }

    /// <summary>
    /// About half of the requests are followed by a disturbance and a third by 0 to 11 frames of up
    /// to 0.1 s, so many requests meet in the same frame. One in a hundred refuses others.
    /// </summary>
    [Fact]
    public void Whatever_comes_no_layer_stays_blocked()
    {
        for (int requests = 0; requests < 10_000; requests++)
        {
            Ask(Any(Windows), Any(Enum.GetValues<QueueOptions>()), refusesOthers: _random.Next(100) == 0);
            if (_random.Next(2) == 0)
                Disturb();
            if (_random.Next(3) == 0)
                _field.Frames(_random.Next(12), _random.NextDouble() / 10);
        }
        BringToRest();

        // After the storm each window must still open alone, finish its opening and leave again. A
        // layer left blocked would show here as a window that never comes.
        foreach (var window in Windows)
        {
            Ask(window, QueueOptions.None);
            _field.Frames(30);
            Assert.Equal(window, Assert.Single(_onScreen).GetType());
            Assert.True(_onScreen[0].IsWindowInitialized());
            _onScreen[0].Hide();
            _field.Frames(30);
            Assert.Empty(_onScreen);
        }
        Assert.False(Airfield.Get<WindowsModel>().IsAnyWindowOpened());
        Assert.Null(_field.Game.Scenes.Kept.Find<InputBlockerView>()!.Object.GetBelow<TouchArea>()); // touches get through
        Assert.NotEqual(0, Camera.Main!.Mask); // the world is drawn
        Assert.Empty(_field.Errors);
    }

    /// <summary>
    /// Closing once is not enough, because a closed window makes room for the next in the queue. So
    /// it closes all layers again and again, five long frames apart, until the screen and the
    /// queues are both empty.
    /// </summary>
    private void BringToRest()
    {
        _field.Game.Scenes.Load("GlobalMap");
        _field.Frames(60);
        for (int i = 0; _onScreen.Count > 0 || IsAnybodyWaiting(); i++)
        {
            Assert.True(i < 10_000, $"Does not close: {string.Join(", ", _onScreen)}; or somebody waits for ever.");
            Airfield.Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
            _field.Frames(5, 0.1);
        }
    }

    private static bool IsAnybodyWaiting() => Layers.Any(l => Airfield.Get<IWindowQueueService>().GetWindowsFromQueue(l) != null);

    /// <summary>
    /// Closings hit any of the five layers, so a popup may be closed early or left alone. However
    /// that falls, each request must have opened at least once by the end; how often is not
    /// checked.
    /// </summary>
    [Fact]
    public void Who_queues_has_its_turn()
    {
        Type[] popups = [typeof(Passport), typeof(Visa), typeof(Customs), typeof(Stamp), typeof(Delay), typeof(Boarding)];
        var queued = new List<OpenWindowRequest>();
        for (int i = 0; i < 500; i++)
        {
            var request = Ask(Any(popups), Any([QueueOptions.Queued, QueueOptions.ForceQueued]));
            queued.Add(request);
            if (_random.Next(2) == 0)
                Airfield.Get<CloseWindowSignal>().Dispatch(Any(Layers));
            _field.Frames(_random.Next(20));
        }
        BringToRest();
        Assert.All(queued, r => Assert.True(_openings.ContainsKey(r), $"{r.Type} was forgotten."));
        Assert.Empty(_field.Errors);
    }

    public void Dispose() => _field.Dispose();
}
