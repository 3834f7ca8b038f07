namespace Quillmoor.Scripts.Config;

/// <summary>How many reminders a day may bring, and which go first.</summary>
public sealed class PushNotificationConfig : Asset, IConfig
{
    private readonly Dictionary<ePushNotificationType, int> _notificationsPriority = [];

    public int MaxNotificationsPerDay { get; private set; } = 3;

    /// <summary>A kind that the table does not name has the mean of those that it does.</summary>
    public int GetNotificationPriority(ePushNotificationType type) =>
        _notificationsPriority.TryGetValue(type, out int priority)
            ? priority
            : (int)_notificationsPriority.Values.DefaultIfEmpty().Average();

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is not RemotePushNotificationData { Data: [var item, ..] })
            return;
        MaxNotificationsPerDay = item.MaxNotificationsPerDay;
        foreach (var notification in item.Notifications)
            _notificationsPriority.TryAdd(notification.NotificationType, notification.Priority);
    }
}
