namespace Core.Api.LocalNotifications;

using Core.Api.LocalNotifications.Base;
using static Core.Api.Injection.NullObject;

/// <summary>A message that reaches the player while the game is away.</summary>
public interface INotification
{
    int? Id { get; set; }
    string Title { get; set; }
    string Body { get; set; }
    string Subtitle { get; set; }
    string Data { get; set; }
    string Group { get; set; }
    int? BadgeNumber { get; set; }

    /// <summary>It goes when the player taps it.</summary>
    bool ShouldAutoCancel { get; set; }
    DateTime? DeliveryTime { get; set; }
    bool Scheduled { get; }
    string SmallIcon { get; set; }
    string LargeIcon { get; set; }
}

public interface INotificationConfig
{
    bool InitializeOnStart { get; }
    List<NotificationChannel> AndroidNotificationChannels { get; }
    TimeSpan MinimumNotificationTime { get; }
    int UpdateNotificationsTime { get; }
    bool IsTimeParserEnabled { get; set; }
    TimeSpan StartTimeParser { get; set; }
    TimeSpan EndTimeParser { get; set; }
}

public interface INotificationManager
{
    event Action<INotification> NotificationDelivered;
    event Action<INotification> NotificationExpired;
    event Action OnApplicationLostFocus;
    List<INotification> PendingNotifications { get; }
    INotification CreateNotification();
    void ScheduleNotification(INotification notification);
    void CancelNotification(int notificationId);
    void CancelAllNotifications();

    /// <summary>Takes back what the player can see already.</summary>
    void DismissNotification(int notificationId);
    void DismissAllNotifications();

    /// <summary>The one that opened the game.</summary>
    INotification? GetLastNotification();
}

public interface INotificationPermission
{
    void RequestNotificationPermission(Action<bool> onFinished);
}

public sealed class NullNotification : INotification
{
    public int? Id { get; set; } = 0;

    public string Title { get; set; } = "";

    public string Body { get; set; } = "";

    public string Subtitle { get; set; } = "";

    public string Data { get; set; } = "";

    public string Group { get; set; } = "";

    public int? BadgeNumber { get; set; } = 0;

    public bool ShouldAutoCancel { get; set; }

    public DateTime? DeliveryTime { get; set; } = Game.Current.Clock.LocalNow;

    public bool Scheduled => false;

    public string SmallIcon { get; set; } = "";

    public string LargeIcon { get; set; } = "";
}

public sealed class NullNotificationConfig : INotificationConfig
{
    public bool InitializeOnStart => true;

    public List<NotificationChannel> AndroidNotificationChannels { get; } = [];

    public TimeSpan MinimumNotificationTime => default;

    public int UpdateNotificationsTime => 0;

    public bool IsTimeParserEnabled { get; set; }

    public TimeSpan StartTimeParser { get; set; }

    public TimeSpan EndTimeParser { get; set; }
}

public sealed class NullNotificationManager : INotificationManager
{
    public event Action<INotification> NotificationDelivered
    {
        add { }
        remove { }
    }

    public event Action<INotification> NotificationExpired
    {
        add { }
        remove { }
    }

    public event Action OnApplicationLostFocus
    {
        add { }
        remove { }
    }

    public List<INotification> PendingNotifications { get; } = [];

    public INotification CreateNotification() => Warn(this, new NullNotification());

    public void ScheduleNotification(INotification notification) => Warn(this);

    public void CancelNotification(int notificationId) => Warn(this);

    public void CancelAllNotifications() => Warn(this);

    public void DismissNotification(int notificationId) => Warn(this);

    public void DismissAllNotifications() => Warn(this);

    public INotification? GetLastNotification() => Warn(this, new NullNotification());
}
