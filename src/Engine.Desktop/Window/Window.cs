using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>The window that a game is played in. It gives the game its time, the player's hands and the size of the screen,
/// and shows what the game looks like. Everything here belongs to the thread that opened it.</summary>
public sealed class Window : IDisposable
{
    /// <summary>Pictures a second while the player works in another window.</summary>
    private const int UnwatchedRate = 30;

    /// <summary>Seconds after which even a slow machine looks again whether the player has come back.</summary>
    private const double LongestRest = 0.1;

    /// <summary>What the program ends with when there is nothing to draw on.</summary>
    public const int CannotDraw = 2;

    /// <summary>Of the library's complaints, those after which it has no window: no OpenGL, not this version or these colours.</summary>
    private static readonly string[] NoWindow = ["Failed to initialize", " context", "65542", "65543", "65545"];

    private static string _opening = "";

    private readonly string _title;
    private readonly string? _sizeFile;
    private readonly PosixSignalRegistration[] _signals;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private Showing _showing;
    private Speakers? _speakers;
    private SystemNotices? _notices;
    private double _last;
    private volatile bool _isClosing;

    /// <summary>Ask <see cref="CanOpen"/> first: without a display the system ends the whole process.</summary>
    /// <param name="size">In pixels; none: as the player left it.</param>
    public Window(Game game, string title, Vector2? size = null)
        : this(game.Options.DataFolder, () => game, title, size) { }

    /// <summary>Opens while another thread makes the game; both take about as long. It is seen only when there is a game.</summary>
    /// <param name="icon">Content of an .ico file.</param>
    public Window(string dataFolder, Func<Game> awaitGame, string title, Vector2? size = null, byte[]? icon = null)
    {
        _title = title;
        _sizeFile = size == null ? Path.Combine(dataFolder, "window") : null;
        var known = size is { } pixels ? new WindowSize((int)pixels.X, (int)pixels.Y) : WindowSize.Read(_sizeFile!);
        SetTraceLogLevel(TraceLogLevel.Warning);
        // Smooth edges are made where they are needed: here they would cost a slow machine more than all the rest.
        SetConfigFlags(
            ConfigFlags.ResizableWindow
                | ConfigFlags.AlwaysRunWindow // else it would stand still while minimised, deaf to its closing
                | ConfigFlags.VSyncHint
                | ConfigFlags.HiddenWindow
        );
        var (width, height) = known ?? WindowSize.Smallest;
        Open(width, height, title);
        SetExitKey(KeyboardKey.Null);
        if (icon != null)
            WindowIcon.Show(icon);
        if (size == null)
            Fit(known);
        _showing = new(awaitGame());
        ClearWindowState(ConfigFlags.HiddenWindow);
        _signals = [OnSignal(PosixSignal.SIGTERM), OnSignal(PosixSignal.SIGINT), OnSignal(PosixSignal.SIGHUP)];
    }

    /// <summary>Whose window this is. Another game can take over, as when its files have changed.</summary>
    public Game Game
    {
        get => _showing.Game;
        set
        {
            _showing.Dispose();
            _showing = new(value);
        }
    }

    /// <summary>The player or the system asked for the end.</summary>
    public bool IsClosing => _isClosing;

    /// <summary>Of the last picture.</summary>
    public PictureCost Cost => _showing.Cost;

    /// <summary>Whether this machine has a display to open a window on.</summary>
    /// <param name="reason">Why not, as the end of a sentence.</param>
    public static bool CanOpen(out string reason)
    {
        reason = "";
        return !OperatingSystem.IsLinux() || X11.CanDraw(out reason);
    }

    // ---- for players

    /// <summary>Gets ready for drawing on another thread. Called before the game is made, it brings the first picture forward.</summary>
    public static void Prepare() => Task.Run(Artist.WarmUp);

    /// <summary>Plays until the player or the game ends it.</summary>
    public void Run()
    {
        int refreshRate = GetMonitorRefreshRate(GetCurrentMonitor());
        using var awake = new ScreenAwake();
        _speakers ??= new(() => Game.Sound);
        _last = _clock.Elapsed.TotalSeconds;
        while (!_isClosing && !Game.IsQuitting)
        {
            if (IsWindowMinimized())
                Rest();
            else
                Frame(new(refreshRate, Game.IsFocused ? Game.Quality.FrameRate : Math.Min(Game.Quality.FrameRate, UnwatchedRate)));
            if (Game.IsFocused)
                awake.Keep(_last);
        }
        Game.Close();
    }

    private void Frame(Pace pace)
    {
        double began = _clock.Elapsed.TotalSeconds;
        if (Game.NoticeSleep())
            _last = began;
        Game.Screen.Resize(Density.Window);
        Game.Focus(IsWindowFocused());
        Game.Frame(began - _last);
        _last = began;
        Show();
        Look();
        double shown = _clock.Elapsed.TotalSeconds,
            next = pace.Next(began, shown);
        // A slow machine could not keep even the lower pace, and would have no rest at all.
        Wait(Game.IsFocused ? next : Math.Max(next, shown + Math.Min(shown - began, LongestRest)));
    }

    /// <summary>Looks often meanwhile, so that the order of quick fingers is kept. Behind other windows there are none, and the
    /// processor is theirs.</summary>
    private void Wait(double until)
    {
        if (!Game.IsFocused && until - _clock.Elapsed.TotalSeconds is var rest and > 0)
        {
            Thread.Sleep(TimeSpan.FromSeconds(rest));
            PollInputEvents();
            Look();
            return;
        }
        while (_clock.Elapsed.TotalSeconds < until - 0.0011)
        {
            Thread.Sleep(1);
            PollInputEvents();
            Look();
        }
        while (_clock.Elapsed.TotalSeconds < until)
            Thread.Yield();
    }

    /// <summary>Minimised: the game sleeps, and the time belongs to its absence.</summary>
    private unsafe void Rest()
    {
        var notices = _notices ??= new SystemNotices(_title, (nint)GetWindowHandle());
        Game.Suspend();
        Game.Reminders.Appeared += notices.Show;
        while (IsWindowMinimized() && !_isClosing)
        {
            Thread.Sleep(50);
            PollInputEvents();
            Look();
            Game.Reminders.Look();
        }
        Game.Reminders.Appeared -= notices.Show;
        notices.Clear();
        if (_isClosing)
            return;
        Game.Resume();
        _last = _clock.Elapsed.TotalSeconds;
    }

    private void Look()
    {
        _isClosing |= WindowShouldClose(); // true only once
        _showing.Look();
    }

    // ---- for whoever runs the game's frames

    /// <summary>One picture of the game as it is now. The player's hands do nothing.</summary>
    public void Show()
    {
        BeginDrawing();
        _showing.Draw(isPhotograph: false).CopyTo(null);
        EndDrawing(); // looks for what the player did, too
    }

    /// <summary>Writes a PNG file of the game as it is now, with everything at its finest.</summary>
    public void Save(string file)
    {
        var picture = _showing.Draw(isPhotograph: true);
        Photograph.Save(picture, file);
        picture.CopyTo(null);
        SwapScreenBuffer();
        if (Gl.LastError is { } error) // in any picture since the last photograph; to ask after each would hold up the card
            Log.Error($"The graphics card has refused a call: {error}");
    }

    // ---- opening and closing

    /// <summary>Where the graphics driver lacks something, the library says so in its log, and crashes. So the program ends first.</summary>
    private static unsafe void Open(int width, int height, string title)
    {
        _opening = title;
        SetTraceLogCallback(&Hear);
        InitWindow(width, height, title);
        SetTraceLogCallback(null);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Hear(int level, sbyte* text, sbyte* values)
    {
        string line = Logging.GetLogMessage((nint)text, (nint)values);
        Log.Warning(line);
        if (!Array.Exists(NoWindow, line.Contains))
            return;
        Device.Say(_opening, $"{_opening} needs a graphics driver with OpenGL 3.3, which this machine does not have.");
        Environment.Exit(CannotDraw);
    }

    /// <summary>As the player left it, if the monitor is still the same.</summary>
    private static void Fit(WindowSize? known)
    {
        int screen = GetCurrentMonitor();
        var monitor = new WindowSize(GetMonitorWidth(screen), GetMonitorHeight(screen));
        var size = (known ?? WindowSize.First(monitor)).Within(monitor);
        SetWindowMinSize(WindowSize.Smallest.Width, WindowSize.Smallest.Height);
        SetWindowSize(size.Width, size.Height);
        var corner = GetMonitorPosition(screen);
        SetWindowPosition((int)corner.X + (monitor.Width - size.Width) / 2, (int)corner.Y + (monitor.Height - size.Height) / 2);
    }

    private PosixSignalRegistration OnSignal(PosixSignal signal) =>
        PosixSignalRegistration.Create(
            signal,
            context =>
            {
                context.Cancel = !_isClosing; // the game ends properly; whoever insists ends the process
                _isClosing = true;
            }
        );

    public void Dispose()
    {
        foreach (var signal in _signals)
            signal.Dispose();
        if (_sizeFile != null && !IsWindowMinimized() && !IsWindowMaximized())
            new WindowSize(GetScreenWidth(), GetScreenHeight()).Write(_sizeFile);
        _showing.Dispose();
        CloseWindow();
        _speakers?.Dispose();
    }
}
