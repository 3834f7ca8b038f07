namespace Core.Tests.WindowsManager;

using Container;
using Core.Api.WindowsManager;
using Core.Api.WindowsManager.BaseWindow;
using Core.Api.WindowsManager.Manager;
using Core.Api.WindowsManager.Options;
using Core.Api.WindowsManager.Signals;
using Core.Boot;
using Core.WindowsManager.Installer;
using Engine.Tests;
using TessalyCore.WindowsManager;

/// <summary>Windows whose movements end when the test says so.</summary>
public sealed class WindowServiceTests : IDisposable
{
    public sealed class Atlas : BaseWindow
    {
        public override WindowLayers WindowLayer => WindowLayers.Popup;
    }

    public sealed class Board : BaseWindow
    {
        public override WindowLayers WindowLayer => WindowLayers.Popup;
    }

    public sealed class Globe : BaseWindow
    {
        public override WindowLayers WindowLayer => WindowLayers.Gameplay;
    }

    private sealed class Layer(WindowLayers layer, List<Action> movements) : IWindowManager
    {
        public WindowLayers WindowLayer => layer;
        public Transform Container { get; } = Canvas.Create(layer.ToString()).Transform;

        public void ShowWindow(IBaseWindow window, Action onShowEvent, bool isShading) =>
            movements.Add(isShading ? onShowEvent : throw new InvalidOperationException("no way in"));

        public void HideWindow(IBaseWindow? window, AnimationOptions nextWindowAnimation, Action onHideEvent)
        {
            if (window != null)
                movements.Add(onHideEvent);
        }
    }

    private readonly TestContent _content = new(
        ("ui/Windows/Atlas.xml", "<Atlas/>"),
        ("ui/Windows/Board.xml", "<Board/>"),
        ("ui/Windows/Globe.xml", "<Globe/>")
    );
    private readonly List<Action> _movements = [];
    private readonly Layer _popups,
        _gameplay;
    private readonly List<string> _told = [];

    public WindowServiceTests()
    {
        _content.Game.Scenes.Order = ["Next"];
        _content.Game.Scenes.Reader = _ => Task.FromResult<Func<IReadOnlyList<SceneObject>>>(() => []);
        var root = SceneObject.Nowhere("App");
        root.Add<AppRoot>().Installers = [root.Add<WindowsPackageInstaller>()];
        _content.Game.Scenes.Active.Adopt(root);
        _content.Frames(3);
        (_popups, _gameplay) = (new(WindowLayers.Popup, _movements), new(WindowLayers.Gameplay, _movements));
        Get<IWindowManagerService>().RegisterWindowManager(_popups);
        Get<IWindowManagerService>().RegisterWindowManager(_gameplay);
        Get<HandleOpenWindowBeforeInitSignal>().Add(w => _told.Add("+" + w.GetType().Name[0]));
        Get<HandleOpenWindowSignal>().Add(w => _told.Add(w.GetType().Name[..1]));
        Get<HandleCloseWindowSignal>().Add(w => _told.Add("-" + w.GetType().Name[0]));
    }

    private static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    private static Type Called(char letter) =>
        letter switch
        {
            'A' => typeof(Atlas),
            'B' => typeof(Board),
            _ => typeof(Globe),
        };

    /// <summary>"A", "B:Queued" ask for a window (A and B share a layer); "." ends what moves now, "," only what
    /// began last; "x" closes the layer of A and
    /// B; "!A" destroys a window. Told are "+A" coming, "A" at rest, "-A" gone.</summary>
    [Theory]
    [InlineData("A . B .", "+A A")]
    [InlineData("A . B:Queued x . .", "+A A -A +B B")]
    [InlineData("A . B:Force .", "+A A +B -A B")]
    [InlineData("A . B:ForceQueued . . x . .", "+A A -A +B B -B +A A")]
    [InlineData("A G . .", "+A A +G G")] // one opens at a time
    [InlineData("A nothing G . .", "+A A +G G")] // a refusal does not hold up the others
    // What used to leave a layer blocked, or ended a window twice:
    [InlineData("A . A:Force . .", "+A A -A +A A")] // there is only one of it: it hides first
    [InlineData("A . B:Force , A:Force . .", "+A A +B B -A -B +A A")]
    [InlineData("A . x x .", "+A A -A")]
    [InlineData("A . x B:Queued . .", "+A A -A +B B")]
    [InlineData("A . x B:ForceQueued . . x .", "+A A -A +B B -B")] // closed by the player, it does not come back
    [InlineData("A G x . .", "+A +G -A G")] // closed on its way, it is not told as open
    [InlineData("A G !A .", "+A -A +G G")]
    [InlineData("A . !A B .", "+A A -A +B B")]
    [InlineData("A . x !A B .", "+A A -A +B B")]
    [InlineData("A . B:Queued gone back .", "+A A -A +B B")] // its layer went with the scene
    [InlineData("second A .", "+A A")] // a layer that was taken stays with its manager when the other goes
    // While a window is on the blacklist's guard, new requests are refused; older ones wait.
    [InlineData("A:Guard G . G x . .", "+A A -A +G G")]
    [InlineData("tutorial A G . .", "+G G")]
    [InlineData("A . B:Queued G reset . A .", "+A A +G -A -G +A A")]
    [InlineData("A:Broken G .", "+A +G -A G")]
    public void Each_opening_has_one_closing_and_the_next_its_turn(string steps, string told)
    {
        foreach (var step in steps.Split(' '))
            Do(step);
        Assert.Equal(told, string.Join(' ', _told));
        Assert.Empty(_content.Faults);
    }

    private void Do(string step)
    {
        switch (step)
        {
            case ".":
                End(0);
                break;
            case ",":
                End(_movements.Count - 1);
                break;
            case "x":
                Get<CloseWindowSignal>().Dispatch(WindowLayers.Popup);
                break;
            case "gone":
                Get<IWindowManagerService>().RemoveWindowManager(_popups);
                break;
            case "back":
                Get<IWindowManagerService>().RegisterWindowManager(_popups);
                break;
            case "second":
                var second = new Layer(WindowLayers.Popup, _movements);
                Get<IWindowManagerService>().RegisterWindowManager(second);
                Get<IWindowManagerService>().RemoveWindowManager(second);
                break;
            case "reset":
                Get<IWindowService>().ResetManager(closeAllWindows: true);
                break;
            case "nothing":
                Get<OpenWindowSignal>().Dispatch(new());
                break;
            case "tutorial":
                Get<IWindowsTutorialModel>().WindowsBlocked(true);
                Get<IWindowsTutorialModel>().UnlockWindows([typeof(Globe)]);
                break;
            case ['!', var letter]:
                _popups.Container.Find(Called(letter).Name)!.Object.DestroyNow();
                break;
            default:
                Get<OpenWindowSignal>().Dispatch(Request(step));
                break;
        }
    }

    private void End(int from)
    {
        var ending = _movements[from..];
        _movements.RemoveRange(from, ending.Count);
        ending.ForEach(end => end());
    }

    private static OpenWindowRequest Request(string text) =>
        new()
        {
            Type = Called(text[0]),
            QueueOptions = Enum.TryParse<QueueOptions>(text[1..].TrimStart(':'), out var queue) ? queue : QueueOptions.None,
            IsBlacklistEnabled = text.EndsWith("Guard"),
            IsShadingEnabled = !text.EndsWith("Broken"),
        };

    public void Dispose() => _content.Dispose();
}
