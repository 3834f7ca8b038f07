using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Has the system show reminders. Their texts travel as arguments or fields: nothing reads them as a command.</summary>
public sealed class SystemNotices(string gameName, nint window)
{
    private const string AppleScript = "on run argv\ndisplay notification (item 2 of argv) with title (item 1 of argv)\nend run";
    private const int PatienceMilliseconds = 1000;

    private bool _hasComplained,
        _hasIcon;

    public void Show(Reminder reminder)
    {
        string title = reminder.Title == "" ? gameName : reminder.Title;
        if ((OperatingSystem.IsWindows() ? ShowBalloon(title, reminder.Body) : Show(gameName, title, reminder.Body)) || _hasComplained)
            return;
        _hasComplained = true;
        Log.Warning("This system does not show the game's reminders.");
    }

    /// <summary>Takes away the icon that Windows needs for a message.</summary>
    public void Clear()
    {
        if (!_hasIcon)
            return;
        var icon = NewIcon();
        _hasIcon = false;
        Shell_NotifyIconW(Delete, ref icon);
    }

    /// <summary>On systems that have a program for it.</summary>
    internal static bool Show(string gameName, string title, string body)
    {
        ProcessStartInfo command = OperatingSystem.IsMacOS()
            ? new("osascript", ["-e", AppleScript, "--", title, body])
            : new("notify-send", ["--app-name", gameName, "--", title, body]);
        try
        {
            command.RedirectStandardError = true; // its complaints would fill the log
            using var process = Process.Start(command);
            return process != null && (!process.WaitForExit(PatienceMilliseconds) || process.ExitCode == 0);
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    // ---- Windows

    private const uint Add = 0,
        Modify = 1,
        Delete = 2,
        WithIconTipAndMessage = 0x2 | 0x4 | 0x10;
    private const nint ApplicationIcon = 32512;

    private bool ShowBalloon(string title, string body)
    {
        var icon = NewIcon() with
        {
            Parts = WithIconTipAndMessage,
            Picture = LoadIconW(GetModuleHandleW(0), ApplicationIcon) is var own and not 0 ? own : LoadIconW(0, ApplicationIcon),
            Tip = gameName,
            Title = title,
            Message = body,
        };
        // A shell that has started anew has forgotten the icon.
        return _hasIcon = _hasIcon && Shell_NotifyIconW(Modify, ref icon) || Shell_NotifyIconW(Add, ref icon);
    }

    private TrayIcon NewIcon() =>
        new()
        {
            Size = (uint)Marshal.SizeOf<TrayIcon>(),
            Window = window,
            Id = 1,
        };

    /// <summary>Laid out as the shell reads it; texts that are too long are cut.</summary>
    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    private struct TrayIcon
    {
        public uint Size;
        public nint Window;
        public uint Id,
            Parts,
            Callback;
        public nint Picture;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)]
        public string? Tip;
        public uint State,
            StateMask;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 256)]
        public string? Message;
        public uint Version;

        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 64)]
        public string? Title;
        public uint MessageStyle;
        public Guid Identity;
        public nint MessagePicture;
    }

    [DllImport("shell32.dll")]
    private static extern bool Shell_NotifyIconW(uint order, ref TrayIcon icon);

    [DllImport("kernel32.dll")]
    private static extern nint GetModuleHandleW(nint program);

    [DllImport("user32.dll")]
    private static extern nint LoadIconW(nint module, nint name);
}
