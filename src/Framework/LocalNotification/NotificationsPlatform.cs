/*
 * Creates notifications, plans them with the game's Reminders and turns reminders back into
 * notifications for the caller. A notification is first made or copied by CreateNotification, then
 * given to ScheduleNotification, whose id later serves to cancel or dismiss it. In the other
 * direction, a delivered reminder comes in through OnDelivered and goes out as
 * NotificationReceived. The constructor subscribes to the device and Dispose ends that, so an
 * instance must be disposed when it is no longer needed.
 */
namespace Core.LocalNotification;

using Core.Api.LocalNotifications;

/// <summary>The device's side of notifications.</summary>
public interface INotificationsPlatform : IDisposable
{
    event Action<INotification>? NotificationReceived;
    string DefaultChannelId { get; set; }
    INotification CreateNotification();

    /// <summary>A copy on the default channel that the device has not seen.</summary>
    INotification CreateNotification(INotification notification);

    /// <summary>One that no notification of this process has had.</summary>
    int NewId();
    void ScheduleNotification(INotification notification);
    void CancelNotification(int id);
    void DismissNotification(int id);
    void CancelAllScheduledNotifications();
    void DismissAllDisplayedNotifications();
    INotification? GetLastNotification();
}

/// <summary>Hands notifications to the game's <see cref="Reminders"/>, which know neither channels nor badges.</summary>
public sealed class AndroidNotificationsPlatform : INotificationsPlatform
{
    /// <summary>
    /// Held from construction on, so that Dispose unsubscribes from the same object that the
    /// constructor subscribed to, whatever Game.Current is by then.
    /// </summary>
    private readonly Reminders _device = Game.Current.Reminders;

    public AndroidNotificationsPlatform() => _device.Delivered += OnDelivered;

    public event Action<INotification>? NotificationReceived;

    public string DefaultChannelId { get; set; } = "";

    public void Dispose() => _device.Delivered -= OnDelivered;

    public INotification CreateNotification() => new AndroidGameNotification { DeliveredChannel = DefaultChannelId };

    /// <summary>
    /// Subtitle, Group and Scheduled are not taken over: the copy stays on the default channel and
    /// counts as not scheduled.
    /// </summary>
    public INotification CreateNotification(INotification from)
    {
        var copy = CreateNotification();
        (copy.Id, copy.Title, copy.Body, copy.Data, copy.BadgeNumber) = (from.Id, from.Title, from.Body, from.Data, from.BadgeNumber);
        (copy.ShouldAutoCancel, copy.SmallIcon, copy.LargeIcon) = (from.ShouldAutoCancel, from.SmallIcon, from.LargeIcon);
        // The copy's setter throws on null, so a source without a time must skip the assignment.
        if (from.DeliveryTime is { } time)
            copy.DeliveryTime = time;
        return copy;
    }

    public int NewId() => _device.NewId();

    public void ScheduleNotification(INotification notification)
    {
        ArgumentNullException.ThrowIfNull(notification);
        if (notification is not AndroidGameNotification own)
            throw new InvalidOperationException($"The device takes only what {nameof(CreateNotification)} has made.");
        // An id that the caller chose is kept; otherwise the new one is written back, so the
        // caller can read it for a later cancel.
        own.Id ??= NewId();
        // Without a delivery time the reminder is due at the clock's present local time.
        _device.Plan(new(own.Id.Value, own.Title, own.Body, own.Data, own.DeliveryTime ?? Game.Current.Clock.LocalNow));
        own.Scheduled = true;
    }

    public void CancelNotification(int id) => _device.Cancel(id);

    public void CancelAllScheduledNotifications() => _device.CancelAll();

    /// <summary>
    /// Removes only what is on display; a reminder that is still planned is the business of
    /// CancelNotification.
    /// </summary>
    public void DismissNotification(int id) => _device.Shown.RemoveAll(reminder => reminder.Id == id);

    public void DismissAllDisplayedNotifications() => _device.Shown.Clear();

    public INotification? GetLastNotification() => _device.Tapped is { } tapped ? From(tapped) : null;

    private void OnDelivered(Reminder reminder) => NotificationReceived?.Invoke(From(reminder));

    /// <summary>
    /// Badge, icons and auto-cancel are left at their defaults, since a reminder does not carry
    /// them.
    /// </summary>
    private AndroidGameNotification From(Reminder reminder) =>
        new()
        {
            Id = reminder.Id,
            Title = reminder.Title,
            Body = reminder.Body,
            Data = reminder.Data,
            DeliveryTime = reminder.Due,
            DeliveredChannel = DefaultChannelId,
        };
}
