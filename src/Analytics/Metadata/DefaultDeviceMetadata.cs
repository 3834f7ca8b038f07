/*
 * Answers IDeviceMetadata from the platform's device facts, the running game and the clock, and
 * leaves both languages to a subclass. Apart from the memory size, which is read once at
 * construction, the values given here are asked for again on each access, so a resized screen or a
 * changed network shows the next time an event is populated.
 */
namespace Framework.DataPlatform.Metadata;

using Platform.Device;

/// <summary>What the device knows of itself; the languages are the game's business.</summary>
public abstract class DefaultDeviceMetadata : IDeviceMetadata
{
    public abstract string DeviceLanguage { get; }
    public abstract string GameLanguage { get; }

    public string DeviceId => DeviceFacts.UniqueId;
    public string BundleIdentifier => DeviceFacts.ApplicationIdentifier;
    public string OperatingSystem => DeviceFacts.PlatformName;
    public string OperatingSystemVersion => DeviceFacts.SystemDescription;
    public string DeviceModel => DeviceFacts.Model;
    /// <summary>
    /// In pixels as the game's screen reports them at that moment, for example 1920x1080.
    /// </summary>
    public string Resolution => $"{Game.Current.Screen.Width}x{Game.Current.Screen.Height}";
    public long RamSizeMb { get; } = DeviceFacts.MemoryMegabytes;
    public DateTime CurrentTimeUtc => Time.UtcNow;
    public string CurrentTimeZone => Game.Current.Clock.Calendar.LocalTimeZone.StandardName;
    public bool OnWifi => DeviceFacts.IsOnLocalNetwork;
}
