namespace Quillmoor.Scripts.PushNotifications;

using Newtonsoft.Json;

/// <summary>One reminder that a feature has asked for.</summary>
public sealed class NotificationData
{
    public ePushNotificationType Type;
    public string NotificationID = "";
    public string? Title;
    public string Description = "";

    /// <summary>UTC.</summary>
    public DateTime DeliveryTime;

    /// <summary>It was handed over when the player left last.</summary>
    public bool WasScheduled;
}

public sealed class PushNotificationSaveData
{
    public const string SaveKeyConst = "NotificationsSaveData";

    public List<NotificationData> Notifications = [];

    [JsonProperty]
    private int _messagesRecievedToday;

    [JsonProperty]
    private bool _notificationLimitDisabled;

    [JsonIgnore]
    public int MessagesRecievedToday
    {
        get => _messagesRecievedToday;
        set => _messagesRecievedToday = Math.Max(0, value);
    }

    /// <summary>The testers' switch is kept, but the limit holds for everybody.</summary>
    [JsonIgnore]
    public bool IsNotificationsLimitDisabled
    {
        get => false;
        set => _notificationLimitDisabled = value;
    }
}
