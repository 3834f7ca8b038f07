using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>The few calls to the X server that raylib has no word for. It kills the process when there is no display to
/// open, and forgets a click that begins and ends between two of its looks.</summary>
internal static unsafe partial class X11
{
    private const string Xlib = "libX11.so.6",
        Xi = "libXi.so.6";

    private const int GenericEvent = 35,
        RawButtonPress = 15,
        RawButtonRelease = 16,
        AllMasterDevices = 1;

    /// <summary>Whether a window that can draw would open, and why not.</summary>
    public static bool CanDraw(out string reason)
    {
        reason = "";
        try
        {
            nint display = XOpenDisplay(null);
            if (display == 0)
                reason = "there is no display";
            else if (!glXQueryExtension(display, out _, out _))
                reason = "the display cannot draw with OpenGL";
            if (display != 0)
                XCloseDisplay(display);
        }
        catch (DllNotFoundException e)
        {
            reason = $"a library is missing ({(e.Message.Contains("GL") ? "libgl1" : "libx11-6")})";
        }
        return reason == "";
    }

    /// <summary>For this process and the native libraries in it, which do not see the runtime's copy of the environment.</summary>
    public static void UseDisplay(string name)
    {
        Environment.SetEnvironmentVariable("DISPLAY", name);
        setenv("DISPLAY", name, 1);
    }

    public static nint Connect() => XOpenDisplay(null);

    public static void Disconnect(nint display) => XCloseDisplay(display);

    public static void ResetScreenSaver(nint display)
    {
        XResetScreenSaver(display);
        XFlush(display);
    }

    /// <summary>Hears of all buttons, also of those that go to other windows.</summary>
    internal sealed class Mouse : MouseCount
    {
        private const int WheelUp = 4,
            WheelDown = 5;

        private readonly nint _display;
        private readonly int _extension;
        private float _wheel;

        private Mouse(nint display, int extension) => (_display, _extension) = (display, extension);

        public override float Wheel => _wheel;

        /// <summary>One that counts nothing where the X server cannot tell.</summary>
        public static new MouseCount Open()
        {
            nint display = XOpenDisplay(null);
            if (display == 0)
                return new();
            int major = 2,
                minor = 1; // from 2.1 on, also while a program holds the pointer
            if (
                XQueryExtension(display, "XInputExtension", out int extension, out _, out _)
                && XIQueryVersion(display, ref major, ref minor) == 0
            )
            {
                byte* bits = stackalloc byte[3];
                bits[RawButtonPress >> 3] |= 1 << (RawButtonPress & 7);
                bits[RawButtonRelease >> 3] |= 1 << (RawButtonRelease & 7);
                var mask = new EventMask(AllMasterDevices, 3, bits);
                if (XISelectEvents(display, XDefaultRootWindow(display), &mask, 1) == 0)
                    return new Mouse(display, extension);
            }
            XCloseDisplay(display);
            return new();
        }

        public override void Look(bool isHere)
        {
            Array.Clear(Presses);
            _wheel = 0;
            long* e = stackalloc long[24]; // as large as the largest event
            while (XPending(_display) > 0)
            {
                XNextEvent(_display, e);
                var cookie = (Cookie*)e;
                if (cookie->Type != GenericEvent || cookie->Extension != _extension || !XGetEventData(_display, cookie))
                    continue;
                Take(Meaning(((RawEvent*)cookie->Data)->Detail), cookie->Kind == RawButtonPress, isHere);
                XFreeEventData(_display, cookie);
            }
        }

        private void Take(int button, bool isPress, bool isHere)
        {
            if (button is WheelUp or WheelDown)
                _wheel +=
                    !isPress || !isHere ? 0
                    : button == WheelUp ? 1
                    : -1;
            else if (button is >= 1 and <= 3)
            {
                int number = button switch
                {
                    1 => Left,
                    2 => Middle,
                    _ => Right,
                };
                Held[number] = isPress;
                Presses[number] += isPress && isHere ? 1 : 0;
            }
        }

        /// <summary>Players can have their buttons exchanged.</summary>
        private int Meaning(int button)
        {
            byte* map = stackalloc byte[32];
            int known = XGetPointerMapping(_display, map, 32);
            return button >= 1 && button <= known ? map[button - 1] : button;
        }

        public override void Dispose() => XCloseDisplay(_display);
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly struct EventMask(int device, int length, byte* bits)
    {
        public readonly int Device = device,
            Length = length;
        public readonly byte* Bits = bits;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct Cookie
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension,
            Kind;
        public uint Number;
        public void* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    private struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension,
            Kind;
        public nuint Time;
        public int Device,
            Source,
            Detail;
    }

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(Xlib)]
    private static partial int XResetScreenSaver(nint display);

    [LibraryImport(Xlib)]
    private static partial int XFlush(nint display);

    [LibraryImport(Xlib)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(Xlib)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XQueryExtension(nint display, string name, out int code, out int firstEvent, out int firstError);

    [LibraryImport(Xlib)]
    private static partial int XGetPointerMapping(nint display, byte* map, int room);

    [LibraryImport(Xlib)]
    private static partial int XPending(nint display);

    [LibraryImport(Xlib)]
    private static partial int XNextEvent(nint display, long* e);

    [LibraryImport(Xlib)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool XGetEventData(nint display, Cookie* cookie);

    [LibraryImport(Xlib)]
    private static partial void XFreeEventData(nint display, Cookie* cookie);

    [LibraryImport(Xi)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(Xi)]
    private static partial int XISelectEvents(nint display, nint window, EventMask* masks, int count);

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int setenv(string name, string value, int overwrite);

    [LibraryImport("libGL.so.1")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool glXQueryExtension(nint display, out int error, out int firstEvent);
}
