/*
 * Two carriers for the same notification fields: one with plain setters, and one for the device,
 * whose setters adapt or refuse certain values. AndroidNotificationsPlatform fills the second from
 * any INotification and schedules only that kind, so a notification read from the save has to be
 * copied before it can be planned.
 */
namespace Core.LocalNotification;

using Core.Api.LocalNotifications;

/// <summary>A notification as it is read back from the save.</summary>
public sealed class DefaultGameNotification : INotification
{
    public int? Id { get; set; }
    public string Title { get; set; } = "";
    public string Body { get; set; } = "";
    public string Subtitle { get; set; } = "";
    public string Data { get; set; } = "";
    public string Group { get; set; } = "";
    public int? BadgeNumber { get; set; }
    public bool ShouldAutoCancel { get; set; }
    public DateTime? DeliveryTime { get; set; }
    public bool Scheduled => false;
    public string SmallIcon { get; set; } = "";
    public string LargeIcon { get; set; } = "";
}

/// <summary>A notification that the device can take.</summary>
public sealed class AndroidGameNotification : INotification
{
    public int? Id { get; set; }
    public string Title { get; set; } = "";
    public string Body { get; set; } = "";

    /// <summary>The device has no place for one.</summary>
    public string Subtitle
    {
        get => "";
        set { }
    }
    public string Data { get; set; } = "";
    public string Group
    {
        // Group and channel are one value under two names, so writing either changes both.
        get => DeliveredChannel;
        set => DeliveredChannel = value;
    }
    public int? BadgeNumber
    {
        get;
        // Here -1 means no badge and is stored as null; 0 or 3 stays as given.
        set => field = value == -1 ? null : value;
    }
    public bool ShouldAutoCancel { get; set; }
    public DateTime? DeliveryTime
    {
        get;
        // Null is refused, yet a time that was never assigned still reads as null.
        set => field = value ?? throw new ArgumentNullException(nameof(value));
    }
    public string DeliveredChannel { get; set; } = "";
    public bool Scheduled { get; internal set; }
    public string SmallIcon { get; set; } = "";
    public string LargeIcon { get; set; } = "";
}
