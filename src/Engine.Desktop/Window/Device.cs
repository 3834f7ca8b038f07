using System.Runtime.InteropServices;

namespace Engine.Desktop;

public static class Device
{
    /// <summary>As the player set it for the whole machine: "de-AT", "de_AT.UTF-8".</summary>
    public static string Language =>
        OperatingSystem.IsWindows()
            ? WindowsLanguage()
            : new[] { "LC_ALL", "LC_MESSAGES", "LANG" }
                .Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(l => !string.IsNullOrEmpty(l))
                ?? "en";

    /// <summary>Why the program cannot start or go on, where its player sees it: few start it from a console.</summary>
    public static void Say(string title, string sentence)
    {
        Console.Error.WriteLine(sentence);
        if (OperatingSystem.IsWindows())
            _ = MessageBoxW(0, sentence, title, ErrorIcon);
        else if (Console.IsErrorRedirected)
            SystemNotices.Show(title, title, sentence);
    }

    private static string WindowsLanguage()
    {
        var name = new char[85];
        int length = GetUserDefaultLocaleName(name, name.Length);
        return length > 1 ? new string(name, 0, length - 1) : "en";
    }

    private const uint ErrorIcon = 0x10;

    [DllImport("user32.dll", CharSet = CharSet.Unicode)]
    private static extern int MessageBoxW(nint owner, string text, string title, uint kind);

    [DllImport("kernel32.dll", CharSet = CharSet.Unicode)]
    private static extern int GetUserDefaultLocaleName([Out] char[] name, int size);
}
