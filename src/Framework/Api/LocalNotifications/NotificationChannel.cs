namespace Core.Api.LocalNotifications.Base;

public enum NotificationStyle
{
    None = 0,
    NoSound = 2,
    Default = 3,
    Popup = 4,
}

/// <summary>What a locked screen shows.</summary>
public enum PrivacyMode
{
    Secret = -1,
    Private = 0,
    Public = 1,
}

/// <summary>A kind of notifications that the player can switch off by itself.</summary>
public sealed class NotificationChannel
{
    public string Id = "default_id";
    public string Name = "Default Channel";
    public string Description = "Generic notifications";
    public bool ShowsBadge = true;
    public bool ShowLights;
    public bool Vibrates = true;
    public bool HighPriority;
    public NotificationStyle Style = NotificationStyle.Popup;
    public PrivacyMode Privacy = PrivacyMode.Public;

    /// <summary>Milliseconds, pauses and pulses in turn.</summary>
    public int[]? VibrationPattern;
}
