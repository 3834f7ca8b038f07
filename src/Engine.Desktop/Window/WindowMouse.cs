using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Where programs may wrap the handler that a window's mouse events go to: it counts, and then does its work.</summary>
internal abstract class WindowMouse : MouseCount
{
    private readonly int[] _coming = new int[3];

    /// <summary>Handlers are plain functions.</summary>
    protected static WindowMouse? Current { get; private set; }

    protected WindowMouse() => Current = this;

    protected static void Count(int button) => Current!._coming[button]++;

    public override void Look(bool isHere)
    {
        _coming.CopyTo(Presses, 0);
        Array.Clear(_coming);
    }
}

internal sealed unsafe partial class WindowsMouse : WindowMouse
{
    private const int Handler = -4;
    private const uint LeftDown = 0x201,
        RightDown = 0x204,
        MiddleDown = 0x207,
        WheelTurned = 0x20A;
    private const float Step = 120;

    private static nint _handle;
    private static float _turned;

    private readonly nint _window;
    private float _wheel;

    /// <exception cref="NotSupportedException">The system keeps its handler.</exception>
    public WindowsMouse(nint window)
    {
        _window = window;
        _handle = SetWindowLongPtrW(window, Handler, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Handle);
        if (_handle == 0)
            throw new NotSupportedException();
    }

    public override float Wheel => _wheel;

    public override void Look(bool isHere)
    {
        base.Look(isHere);
        (_wheel, _turned) = (_turned, 0);
    }

    [UnmanagedCallersOnly]
    private static nint Handle(nint window, uint message, nint detail, nint place)
    {
        if (message is LeftDown or RightDown or MiddleDown)
            Count(
                message switch
                {
                    LeftDown => Left,
                    RightDown => Right,
                    _ => Middle,
                }
            );
        else if (message == WheelTurned)
            _turned += (short)(detail >> 16) / Step;
        return CallWindowProcW(_handle, window, message, detail, place);
    }

    public override void Dispose() => SetWindowLongPtrW(_window, Handler, _handle);

    [LibraryImport("user32.dll")]
    private static partial nint SetWindowLongPtrW(nint window, int what, nint value);

    [LibraryImport("user32.dll")]
    private static partial nint CallWindowProcW(nint handler, nint window, uint message, nint detail, nint place);
}

internal sealed unsafe partial class MacMouse : WindowMouse
{
    private const string Runtime = "/usr/lib/libobjc.dylib";

    private static delegate* unmanaged<nint, nint, nint, void> _left,
        _right;

    private readonly nint _leftMethod = Method("mouseDown:"),
        _rightMethod = Method("rightMouseDown:");

    /// <exception cref="NotSupportedException">The library's window is built otherwise.</exception>
    public MacMouse()
    {
        if (_leftMethod == 0 || _rightMethod == 0)
            throw new NotSupportedException();
        _left = Replace(_leftMethod, &HandleLeft);
        _right = Replace(_rightMethod, &HandleRight);
    }

    [UnmanagedCallersOnly]
    private static void HandleLeft(nint view, nint name, nint e)
    {
        Count(Left);
        _left(view, name, e);
    }

    [UnmanagedCallersOnly]
    private static void HandleRight(nint view, nint name, nint e)
    {
        Count(Right);
        _right(view, name, e);
    }

    public override void Dispose()
    {
        Replace(_leftMethod, _left);
        Replace(_rightMethod, _right);
    }

    private static nint Method(string name) =>
        objc_getClass("GLFWContentView") is var view and not 0 ? class_getInstanceMethod(view, sel_registerName(name)) : 0;

    private static delegate* unmanaged<nint, nint, nint, void> Replace(nint method, delegate* unmanaged<nint, nint, nint, void> handler) =>
        (delegate* unmanaged<nint, nint, nint, void>)method_setImplementation(method, (nint)handler);

    [LibraryImport(Runtime, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint objc_getClass(string name);

    [LibraryImport(Runtime, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint sel_registerName(string name);

    [LibraryImport(Runtime)]
    private static partial nint class_getInstanceMethod(nint type, nint name);

    [LibraryImport(Runtime)]
    private static partial nint method_setImplementation(nint method, nint handler);
}
