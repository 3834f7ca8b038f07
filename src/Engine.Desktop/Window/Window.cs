using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>The window that a game is played in. It gives the game its time, the player's hands and the size of the screen,
/// and shows what the game looks like. Everything here belongs to the thread that opened it.</summary>
public sealed class Window : IDisposable
{
    private readonly Game _game;
    private readonly Hands _hands;
    private readonly Pace _pace;
    private readonly string? _sizeFile;
    private readonly InterfaceDrawing _interface;
    private readonly DrawList _list = new();
    private readonly PosixSignalRegistration[] _signals;
    private readonly Stopwatch _clock = Stopwatch.StartNew();
    private double _last;
    private volatile bool _isEnding;

    /// <summary>Ask <see cref="CanOpen"/> first: without a display the system ends the whole process.</summary>
    /// <param name="size">In pixels; none: as the player left it.</param>
    public Window(Game game, string title, Vector2? size = null)
    {
        _game = game;
        _sizeFile = size == null ? Path.Combine(game.Options.DataFolder, "window") : null;
        SetTraceLogLevel(TraceLogLevel.Warning);
        SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow);
        InitWindow(WindowSize.Smallest.Width, WindowSize.Smallest.Height, title);
        SetExitKey(KeyboardKey.Null);
        Place(size);
        World = new WorldDrawing(game);
        _interface = new(game);
        _hands = new(game.Input);
        game.Clipboard.Copied += SetClipboardText;
        _pace = new(GetMonitorRefreshRate(GetCurrentMonitor()));
        _signals = [OnSignal(PosixSignal.SIGTERM), OnSignal(PosixSignal.SIGINT), OnSignal(PosixSignal.SIGHUP)];
    }

    /// <summary>None: only the interface is drawn.</summary>
    public IWorldDrawing? World { get; set; }

    /// <summary>Whether this machine has a display to open a window on.</summary>
    /// <param name="reason">Why not, as the end of a sentence.</param>
    public static bool CanOpen(out string reason)
    {
        reason = "";
        return !OperatingSystem.IsLinux() || X11.CanDraw(out reason);
    }

    /// <summary>Plays until the player or the game ends it.</summary>
    public void Run()
    {
        _last = _clock.Elapsed.TotalSeconds;
        while (!_isEnding && !_game.IsQuitting)
        {
            if (IsWindowMinimized())
                Rest();
            else
                Frame();
        }
        _game.Close();
    }

    private void Frame()
    {
        double began = _clock.Elapsed.TotalSeconds;
        _game.Screen.Resize(new Vector2(GetRenderWidth(), GetRenderHeight()));
        _game.Focus(IsWindowFocused());
        _game.Frame(began - _last);
        _last = began;
        Show();
        Wait(_pace.Next(began, _clock.Elapsed.TotalSeconds));
    }

    /// <summary>One picture of the game as it is now; <see cref="Run"/> does this by itself.</summary>
    public void Show()
    {
        Draw(isPhotograph: false);
        EndDrawing(); // looks for what the player did, too
        Look();
    }

    /// <summary>Writes a PNG file of the game as it is now, with everything at its finest.</summary>
    public void Save(string file)
    {
        Draw(isPhotograph: true);
        Photograph.Save(file, GetRenderWidth(), GetRenderHeight());
        EndDrawing();
    }

    private void Draw(bool isPhotograph)
    {
        BeginDrawing();
        ClearBackground(Raylib_cs.Color.Black);
        if (World != null)
            for (int i = 0; i < Camera.All.Count; i++)
                World.Draw(Camera.All[i]);
        _game.Interface.Draw(_list);
        _interface.Draw(_list, isPhotograph);
    }

    /// <summary>Looks often meanwhile, so that the order of quick fingers is kept.</summary>
    private void Wait(double until)
    {
        while (_clock.Elapsed.TotalSeconds < until - 0.0011)
        {
            Thread.Sleep(1);
            PollInputEvents();
            Look();
        }
        while (_clock.Elapsed.TotalSeconds < until)
            Thread.Yield();
    }

    private void Look()
    {
        _isEnding |= WindowShouldClose(); // true only once
        _hands.Look();
    }

    /// <summary>Minimised: the game sleeps, and the time belongs to its absence.</summary>
    private void Rest()
    {
        _game.Suspend();
        while (IsWindowMinimized() && !_isEnding)
        {
            Thread.Sleep(50);
            PollInputEvents();
            _isEnding |= WindowShouldClose();
        }
        if (_isEnding)
            return;
        _game.Resume();
        _last = _clock.Elapsed.TotalSeconds;
    }

    private void Place(Vector2? fixedSize)
    {
        int screen = GetCurrentMonitor();
        var monitor = new WindowSize(GetMonitorWidth(screen), GetMonitorHeight(screen));
        var size = fixedSize is { } pixels
            ? new WindowSize((int)pixels.X, (int)pixels.Y)
            : (WindowSize.Read(_sizeFile!) ?? WindowSize.First(monitor)).Within(monitor);
        SetWindowMinSize(WindowSize.Smallest.Width, WindowSize.Smallest.Height);
        SetWindowSize(size.Width, size.Height);
        var corner = GetMonitorPosition(screen);
        SetWindowPosition((int)corner.X + (monitor.Width - size.Width) / 2, (int)corner.Y + (monitor.Height - size.Height) / 2);
        ClearWindowState(ConfigFlags.HiddenWindow);
    }

    private PosixSignalRegistration OnSignal(PosixSignal signal) => PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = true; // the loop ends, and the game with it
            _isEnding = true;
        });

    public void Dispose()
    {
        foreach (var signal in _signals)
            signal.Dispose();
        if (_sizeFile != null && !IsWindowMinimized() && !IsWindowMaximized())
            new WindowSize(GetScreenWidth(), GetScreenHeight()).Write(_sizeFile);
        _hands.Dispose();
        _interface.Dispose();
        World?.Dispose();
        CloseWindow();
    }
}
