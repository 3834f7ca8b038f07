using Raylib_cs;

namespace Engine.Desktop;

/// <summary>What the system itself counts of the mouse, however quick it was: raylib only knows how things stand when it is
/// asked. This one counts nothing, for systems that cannot tell.</summary>
internal class MouseCount : IDisposable
{
    protected const int Left = 0,
        Right = 1,
        Middle = 2;

    /// <summary>Since the last look: of the left, right and middle button.</summary>
    public int[] Presses { get; } = new int[3];

    /// <summary>Buttons that the player holds down, whether or not the window has been told yet.</summary>
    public bool[] Held { get; } = new bool[3];

    /// <summary>Steps since the last look.</summary>
    public virtual float Wheel => Raylib.GetMouseWheelMove();

    /// <summary>Takes in what has happened since the last look.</summary>
    /// <param name="isHere">The pointer was over the window all the time.</param>
    public virtual void Look(bool isHere) { }

    public virtual void Dispose() { }

    public static unsafe MouseCount Open()
    {
        try
        {
            return OperatingSystem.IsLinux() ? X11.Mouse.Open()
                : OperatingSystem.IsWindows() ? new WindowsMouse((nint)Raylib.GetWindowHandle())
                : OperatingSystem.IsMacOS() ? new MacMouse()
                : new MouseCount();
        }
        catch (Exception e) when (e is DllNotFoundException or EntryPointNotFoundException or NotSupportedException)
        {
            return new();
        }
    }
}
