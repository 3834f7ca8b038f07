using System.Numerics;
using System.Reflection;

namespace Engine;

public sealed record GameOptions
{
    /// <summary>Where everything lies that the game remembers.</summary>
    public required string DataFolder { get; init; }

    public Disk Disk { get; init; } = new();

    /// <summary>Of the program; saves and servers are told.</summary>
    public Version Version { get; init; } = Version.Parse(typeof(GameOptions).Assembly.GetName().Version!.ToString(2));

    /// <summary>Where the game's content lies; none: it has none.</summary>
    public string? ContentFolder { get; init; }

    /// <summary>More folders of content: a file in a later one covers that of the same path in an earlier one.</summary>
    public IReadOnlyList<string> MoreContent { get; init; } = [];

    /// <summary>Where to look for the classes that content names, besides the engine.</summary>
    public IReadOnlyList<Assembly> Rooms { get; init; } = [];

    public int Seed { get; init; } = Environment.TickCount;

    public TimeProvider Calendar { get; init; } = TimeProvider.System;

    public Vector2 ScreenSize { get; init; } = new(750, 1334);

    /// <summary>The device's: "de" or "de-AT".</summary>
    public string Language { get; init; } = "en";

    /// <summary>The device's model, as it calls itself.</summary>
    public string Device { get; init; } = "";

    /// <summary>The device's store is open. It takes no money, so players get it only when they ask for it.</summary>
    public bool HasStore { get; init; }

    /// <summary>The program is a developer's: it has the hidden menu and the snapshots.</summary>
    public bool HasCheats { get; init; }

    /// <summary>That menu may open by itself at the start; under a script it stays closed.</summary>
    public bool OpensCheats { get; init; }

    /// <summary>For testers: the privacy law where the device stands, "GDPR" or "CCPA".</summary>
    public string? Law { get; init; }

    /// <summary>A new game teaches itself. Players get that; scripts and tests only when they ask for it.</summary>
    public bool HasTutorials { get; init; }
}

/// <summary>One running game: its clocks, scenes and everything that moves in them. It has no window; whoever
/// calls <see cref="Frame"/> decides how fast time goes and whether anybody watches.</summary>
public sealed class Game : IDisposable
{
    private static readonly TimeSpan LongestDoze = TimeSpan.FromMinutes(1);

    /// <summary>For so long after the player's last touch, everything may follow from it, and is on the disk before he could lose it.</summary>
    private const double DeedSeconds = 5;

    private static Game? _current;
    private DateTime? _lastAwake;
    private double _lastDeed = double.NegativeInfinity;

    /// <exception cref="DataFolderTakenException"/>
    public Game(GameOptions options)
    {
        if (_current != null)
            throw new InvalidOperationException("A game is running already. Dispose of it first.");
        Data = new(options.DataFolder, Background, options.Disk);
        _current = this;
        Options = options;
        Clock = new(options.Calendar);
        Sound = new(Background);
        Settings = new(Data, Clock);
        Screen.Resize(options.ScreenSize);
        Chance = new(options.Seed);
        LookChance = new(options.Seed ^ 0x5EED);
        Routines = new(Clock);
        Tweens = new(Clock);
        Reminders = new(this);
        Scenes = new(this);
        Resources = new(options.MoreContent.Prepend(options.ContentFolder).OfType<string>(), new(options.Rooms));
        Texts = new(Resources, options.Language);
        Scenes.Reader = Resources.ReadScene;
        Scenes.Order = Resources.SceneOrder;
    }

    /// <summary>The one running game.</summary>
    public static Game Current => _current ?? throw new InvalidOperationException("No game is running.");

    public static bool IsRunning => _current != null;

    public GameOptions Options { get; }
    public Clock Clock { get; }
    public Screen Screen { get; } = new();
    public PictureQuality Quality { get; } = new();
    public Input Input { get; } = new();
    public Clipboard Clipboard { get; } = new();
    public Browser Browser { get; } = new();
    public Reminders Reminders { get; }
    public Background Background { get; } = new();
    public DataFolder Data { get; }
    public Settings Settings { get; }
    public Scenes Scenes { get; }
    public Resources Resources { get; }
    public Texts Texts { get; }
    public Routines Routines { get; }
    public Tweens Tweens { get; }
    public Bodies Bodies { get; } = new();
    public WalkMesh WalkMesh { get; } = new();
    public Interface Interface { get; } = new();
    public Stage Stage { get; } = new();
    public Mixer Sound { get; }

    /// <summary>For everything that the rules decide.</summary>
    public Chance Chance { get; }

    /// <summary>For everything that only looks or sounds.</summary>
    public Chance LookChance { get; }

    internal Life Life { get; } = new();

    /// <summary>Fills a component's injected members, once, before it wakes.</summary>
    public Action<Component>? Inject
    {
        get => Life.Prepare;
        set => Life.Prepare = value;
    }

    /// <summary>Told of every component that is destroyed, after its own last hook.</summary>
    public Action<Component>? Released
    {
        get => Life.Released;
        set => Life.Released = value;
    }

    /// <summary>Wakes a component before its turn, because somebody needs it now.</summary>
    public void WakeNow(Component component) => Life.Wake(component);

    /// <summary>Components that woke and were not destroyed; to find leaks.</summary>
    public int LivingComponents => Life.Living;

    /// <summary>The player has left for good, or the game itself asked to end.</summary>
    public bool IsQuitting { get; private set; }

    public bool IsFocused { get; private set; } = true;

    /// <summary>The window has closed: everybody has been told, and no frame follows.</summary>
    public bool IsClosed { get; private set; }

    /// <summary>Suspended: no frame runs until it returns.</summary>
    public bool IsSuspended { get; private set; }

    /// <summary>Lives through one frame.</summary>
    /// <param name="seconds">Time since the last one.</param>
    public void Frame(double seconds)
    {
        if (IsSuspended)
            return;
        using var _ = new Inside(this);
        Background.BeginFrame();
        Scenes.Change();
        Clock.Advance(seconds);
        Sound.Advance(seconds);
        Resources.Advance(seconds);
        Stage.Clear();
        Background.Return();
        Reminders.Look();
        Input.Read();
        Interface.Pointers.Route();
        Life.StartNewcomers();
        Scenes.Announce();
        Life.Frame();
        Tweens.Advance();
        Routines.Advance();
        Life.Animate();
        Bodies.Report();
        Life.LateFrame();
        Settle();
        if (Routines.EndFrame())
            Settle();
        Sound.Tell();
        if (Input.IsUsed)
            _lastDeed = Clock.RealTime;
        if (Clock.RealTime - _lastDeed < DeedSeconds)
            Data.Hurry();
        Settings.Advance();
        Data.AfterFrame(Clock.RealTime);
    }

    /// <summary>Brings everything to rest before it is seen.</summary>
    private void Settle()
    {
        Life.StartNewcomers();
        Life.BuryDoomed();
        Life.Settle();
        Interface.Settle();
    }

    /// <summary>Runs code as if it stood in a frame: what it awaits returns to the main thread.</summary>
    public void Do(Action work)
    {
        using var _ = new Inside(this);
        work();
    }

    private readonly ref struct Inside
    {
        private readonly SynchronizationContext? _before = SynchronizationContext.Current;

        internal Inside(Game game) => SynchronizationContext.SetSynchronizationContext(game.Background.Context);

        public void Dispose() => SynchronizationContext.SetSynchronizationContext(_before);
    }

    // ---- the life of the program: unfocused is focus lost; suspended is focus lost, then paused

    public void Focus(bool focused)
    {
        if (IsFocused == focused)
            return;
        IsFocused = focused;
        if (!focused)
        {
            Input.SendCancel();
            Data.Hurry();
        }
        Do(() => Life.TellApp(Hooks.Focus, c => c.CallFocus(focused), leaving: !focused));
    }

    public void Suspend()
    {
        if (IsSuspended)
            return;
        Focus(false);
        Do(() => Life.TellApp(Hooks.Pause, c => c.CallPause(true), leaving: true));
        IsSuspended = Sound.IsResting = true;
        Data.EndFrame();
        Settings.Flush();
        Data.Finish(); // the system may end a suspended program without a word
    }

    public void Resume()
    {
        if (!IsSuspended || IsClosed)
            return;
        IsSuspended = Sound.IsResting = false;
        _lastAwake = Clock.UtcNow;
        Do(() => Life.TellApp(Hooks.Pause, c => c.CallPause(false), leaving: false));
        Focus(true);
    }

    /// <summary>For whoever runs frames in real time, before each. A computer that goes to sleep does not say so: when the
    /// calendar has leapt, the player has been away since the last frame.</summary>
    /// <returns>Whether it was so.</returns>
    public bool NoticeSleep()
    {
        var last = _lastAwake;
        _lastAwake = Clock.UtcNow;
        if (IsSuspended || !(_lastAwake - last > LongestDoze))
            return false;
        Clock.Past = last;
        Suspend();
        Clock.Past = null;
        Resume();
        return true;
    }

    /// <summary>Asks for the end; whoever runs the frames then calls <see cref="Close"/>.</summary>
    public void Quit() => IsQuitting = true;

    /// <summary>The window is closing: focus lost, paused, quit.</summary>
    public void Close()
    {
        if (IsClosed)
            return;
        IsClosed = IsQuitting = true;
        Suspend();
        Do(() => Life.TellApp(Hooks.Quit, c => c.CallQuit(), leaving: true));
        Settings.Flush();
        Data.Finish();
    }

    /// <summary>Called when the game starts afresh inside the process. Whoever keeps static state or writes into
    /// loaded assets drops them here.</summary>
    public event Action? Forgetting;

    /// <summary>Drops what must not outlive a fresh start: unfinished awaits and loads, holds on time, whatever
    /// belongs to nobody (its callbacks are of the old life), static state.</summary>
    public void Forget()
    {
        Data.EndFrame();
        Data.KeepsNothing = false;
        bool isInside = SynchronizationContext.Current == Background.Context;
        Background.Drop();
        if (isInside)
            SynchronizationContext.SetSynchronizationContext(Background.Context);
        Clock.ReleaseAll();
        Scenes.Forget();
        Tweens.Forget();
        Routines.Forget();
        Resources.Forget();
        Stage.DropEmpty();
        Forgetting?.Invoke();
    }

    public void Dispose()
    {
        if (_current != this)
            return;
        Do(() =>
        {
            Data.EndFrame();
            Scenes.Clear();
            Forget();
        });
        Data.Close();
        _current = null;
    }
}
