using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>A game that is only watched must not go dark: now and then the system is told that somebody is there.</summary>
internal sealed partial class ScreenAwake : IDisposable
{
    private const double Interval = 20; // seconds
    private const string Caffeinate = "/usr/bin/caffeinate";
    private const uint DisplayRequired = 2;

    private readonly nint _display = OperatingSystem.IsLinux() ? X11.Connect() : 0;
    private double _next;

    public void Keep(double now)
    {
        if (now < _next)
            return;
        _next = now + Interval;
        if (_display != 0)
            X11.ResetScreenSaver(_display);
        else if (OperatingSystem.IsWindows())
            _ = SetThreadExecutionState(DisplayRequired);
        else if (OperatingSystem.IsMacOS())
            DeclareActivity();
    }

    /// <summary>The tool that every Mac has for this. It ends by itself, so nothing outlasts the game for long.</summary>
    private static void DeclareActivity()
    {
        if (File.Exists(Caffeinate))
            Process.Start(Caffeinate, ["-d", "-t", $"{Interval + 5}"]).Dispose();
    }

    public void Dispose()
    {
        if (_display != 0)
            X11.Disconnect(_display);
    }

    [LibraryImport("kernel32.dll")]
    private static partial uint SetThreadExecutionState(uint needs);
}
