/*
 * Runs an Xvfb server, steers its mouse through the XTest extension and reads its picture from the
 * file in which the server keeps it. The constructor starts the server, learns its display number
 * and opens the one connection that Click and CloseWindow use; Picture needs only the file.
 * CanStart tells beforehand whether the server and the mouse library are there. Dispose goes
 * backwards: connection, server, folder.
 */
using System.Buffers.Binary;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace App.Tests;

/// <summary>A screen of its own that nobody sees, with a mouse that the programs on it take for a real one.</summary>
internal sealed unsafe partial class Screen : IDisposable
{
    private const string Xlib = "libX11.so.6",
        XTest = "libXtst.so.6";
    private const int ClientMessage = 33;
    private readonly string _folder = Directory.CreateTempSubdirectory("quillmoor-screen-").FullName;
    private readonly Process _server;
    private readonly nint _display;

    public Screen()
    {
        // With -displayfd the server picks a free display number and writes it to the given
        // descriptor, here standard output, so several screens can run side by side.
        _server = Process.Start(
            new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1280x1024x24", "-nolisten", "tcp", "-fbdir", _folder])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        // Blocks until the server writes its number, which it does once it takes connections; "99"
        // becomes ":99".
        Name = $":{_server.StandardOutput.ReadLine()}";
        _display = XOpenDisplay(Name);
        // Standard error is read to its end only if the server has exited, since that read would
        // not return while it runs.
        Assert.True(_display != 0, $"Xvfb does not answer: {(_server.HasExited ? _server.StandardError.ReadToEnd() : Name)}");
    }

    public string Name { get; }

    public static bool CanStart(out string reason)
    {
        var programs = Environment.GetEnvironmentVariable("PATH") ?? "";
        // The first thing missing gives the reason. The library is tried by loading it, as its
        // folder differs between systems.
        reason =
            !programs.Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, "Xvfb")))
                ? "Xvfb, which stands in for a display, is not installed"
            : !NativeLibrary.TryLoad(XTest, out _) ? "libxtst6, which moves the mouse, is not installed"
            : "";
        return reason == "";
    }

    /// <summary>Each pixel as 0xRRGGBB, row after row. The server keeps the screen in a file that begins with its measures.</summary>
    public int[,] Picture()
    {
        // The file is in the XWD format: a header of big-endian 32-bit fields, then a color table
        // of 12 bytes an entry, then the pixels. A header of 160 bytes with 256 colors, for
        // example, puts the first pixel at 160 + 3072 = 3232.
        var file = File.ReadAllBytes(Path.Combine(_folder, "Xvfb_screen0"));
        int Header(int field) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(field * 4));
        int width = Header(4),
            height = Header(5),
            row = Header(12),
            begin = Header(0) + Header(19) * 12;
        var pixels = new int[height, width];
        // Rows are stepped by the header's bytes per row, which may exceed width * 4. Pixels are
        // little-endian, unlike the header, and the mask clears the unused top byte so that they
        // compare with plain 0xRRGGBB values.
        for (int y = 0; y < height; y++)
        for (int x = 0; x < width; x++)
            pixels[y, x] = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(begin + y * row + x * 4)) & 0xFFFFFF;
        return pixels;
    }

    public void Click(int x, int y)
    {
        // The pointer arrives first and rests for 100 ms, so the program can notice it there
        // before the press. XSync returns only when the server has handled the requests.
        XTestFakeMotionEvent(_display, 0, x, y, 0);
        XSync(_display, 0);
        Thread.Sleep(100);
        XTestFakeButtonEvent(_display, 1, 1, 0);
        // The release comes 70 ms after the press, so a program that polls the button each frame
        // has time to see it held.
        XTestFakeButtonEvent(_display, 1, 0, 70);
        XSync(_display, 0);
    }

    /// <summary>As the cross of a window's frame does.</summary>
    public void CloseWindow(string title)
    {
        nint root = XDefaultRootWindow(_display);
        // Lists only the direct children of the root. No window manager is started here that would
        // put a window inside a frame, so the program's own window is among them.
        XQueryTree(_display, root, out _, out _, out var windows, out int count);
        for (int i = 0; i < count; i++)
            if (XFetchName(_display, windows[i], out nint name) != 0 && Marshal.PtrToStringUTF8(name) == title)
                AskToClose(windows[i]);
        XSync(_display, 0);
    }

    private void AskToClose(nint window)
    {
        // An XEvent takes 24 longs on 64-bit Linux, and each field used here fills one. Clearing
        // matters because stack memory may hold anything, and the time left at zero means the
        // current time.
        long* message = stackalloc long[24];
        new Span<long>(message, 24).Clear();
        message[0] = ClientMessage;
        message[4] = window;
        message[5] = XInternAtom(_display, "WM_PROTOCOLS", 0);
        message[6] = 32; // bits of each value
        message[7] = XInternAtom(_display, "WM_DELETE_WINDOW", 0);
        // An empty event mask sends the message to the client that created the window.
        XSendEvent(_display, window, 0, 0, message);
    }

    public void Dispose()
    {
        if (_display != 0)
            XCloseDisplay(_display);
        _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
        // Last, since the running server keeps its screen file in here.
        Directory.Delete(_folder, true);
    }

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string name);

    [LibraryImport(Xlib)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(Xlib)]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport(Xlib)]
    private static partial int XQueryTree(nint display, nint window, out nint root, out nint parent, out nint* children, out int count);

    [LibraryImport(Xlib)]
    private static partial int XFetchName(nint display, nint window, out nint name);

    [LibraryImport(Xlib, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XInternAtom(nint display, string name, int onlyIfExists);

    [LibraryImport(Xlib)]
    private static partial int XSendEvent(nint display, nint window, int propagate, nint mask, long* message);

    [LibraryImport(Xlib)]
    private static partial int XSync(nint display, int discard);

    [LibraryImport(XTest)]
    private static partial int XTestFakeMotionEvent(nint display, int screen, int x, int y, ulong delay);

    [LibraryImport(XTest)]
    private static partial int XTestFakeButtonEvent(nint display, uint button, int press, ulong delay);
}
