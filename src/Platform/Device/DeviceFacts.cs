namespace Platform.Device;

using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

/// <summary>What the device says about itself.</summary>
public static class DeviceFacts
{
    public const string ApplicationIdentifier = "com.quillmoor.airways";

    private const string IdSetting = "DeviceId";

    /// <summary>Drawn once for this installation: it says nothing about the machine.</summary>
    public static string UniqueId => LastingId(IdSetting);

    /// <summary>Drawn when it is first asked for, and kept under that setting.</summary>
    internal static string LastingId(string setting)
    {
        var settings = Game.Current.Settings;
        if (settings.GetText(setting) == "")
            settings.Set(setting, $"{Ids.New():N}");
        return settings.GetText(setting);
    }

    public static string PlatformName =>
        OperatingSystem.IsWindows() ? "Windows"
        : OperatingSystem.IsMacOS() ? "macOS"
        : "Linux";
    public static string SystemDescription => RuntimeInformation.OSDescription;
    public static string Model => Game.Current.Options.Device;
    public static long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20;

    /// <summary>A computer's network counts as a local one. Asked once: the question takes milliseconds.</summary>
    public static bool IsOnLocalNetwork => LocalNetwork.Value;

    private static readonly Lazy<bool> LocalNetwork = new(NetworkInterface.GetIsNetworkAvailable);
}

/// <summary>The id that phones hand to advertisers. A computer has none; tests may set one.</summary>
public sealed class DeviceAdvertisingId
{
    public string Id { get; set; } = "";
    public bool IsTrackingEnabled { get; set; }

    /// <summary>Answers in the next frame with the id, whether tracking is allowed, and what went wrong.</summary>
    public void Request(Action<string, bool, string> answer) =>
        Game.Current.Background.Post(() => answer(Id, IsTrackingEnabled, Id == "" ? "This device has no advertising id." : ""));
}
