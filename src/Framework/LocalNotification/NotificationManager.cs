/*
 * Holds the pending notifications and hands them to the device's platform when the game loses
 * focus. Initialize restores saved ones that are still due, subscribes to the platform and to
 * focus changes, and starts Sweep. ScheduleNotification mostly just adds to the list. OnFocus then
 * drops what is due too soon, has HandOver schedule the rest and saves what is scheduled. Entries
 * also leave the list when cancelled, when received in the foreground, or when Sweep finds them
 * expired.
 */
namespace Core.LocalNotification;

using Container;
using Core.Api.LocalNotifications;
using Core.Api.LogService;
using Core.Api.Utilities.Providers;

/// <summary>Collects notifications while the game is played, and hands them to the device when the player leaves.</summary>
public sealed class NotificationManager : INotificationManager
{
    private Routine? _sweep;
    /// <summary>
    /// Follows the focus events; OnReceived reports a delivery only while this is true.
    /// </summary>
    private bool _inForeground = true;

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public INotificationConfig Config { get; set; }

    [Inject]
    public INotificationsPlatform NotificationsPlatform { get; set; }

    [Inject]
    public INotificationsSerializer NotificationsSerializer { get; set; }

    [Inject]
    public IEngineEventsProvider EngineEventsProvider { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    public event Action<INotification>? NotificationDelivered;
    public event Action<INotification>? NotificationExpired;

    /// <summary>The last moment to add some.</summary>
    public event Action? OnApplicationLostFocus;

    public List<INotification> PendingNotifications { get; } = [];

    private static DateTime Now => Game.Current.Clock.LocalNow;

    [PostConstruct]
    private void Initialize()
    {
        // Set before Deserialize, which creates its notifications through the platform. With no
        // channel configured the id is empty.
        NotificationsPlatform.DefaultChannelId = Config.AndroidNotificationChannels.FirstOrDefault()?.Id ?? "";
        NotificationsPlatform.NotificationReceived += OnReceived;
        // A missing delivery time compares as false, so a saved notification without one is not
        // restored.
        if (NotificationsSerializer.Deserialize() is { } saved)
            PendingNotifications.AddRange(saved.Where(notification => notification.DeliveryTime > Now));
        else
            LogService.LogDebug("Loaded notifications is null or empty");
        EngineEventsProvider.OnApplicationFocusEvent += OnFocus;
        _sweep = CoroutineProvider.StartCoroutine(Sweep());
    }

    [Deconstruct]
    private void Deconstruct()
    {
        // Undoes Initialize. The handlers are taken off before the platform is disposed of.
        _sweep?.Stop();
        EngineEventsProvider.OnApplicationFocusEvent -= OnFocus;
        NotificationsPlatform.NotificationReceived -= OnReceived;
        NotificationsPlatform.Dispose();
    }

    public INotification CreateNotification() => NotificationsPlatform.CreateNotification();

    public void ScheduleNotification(INotification? notification)
    {
        if (notification == null)
        {
            LogService.LogError("Can't schedule notification, because input notification is null");
            return;
        }
        // An id chosen by the caller is kept.
        notification.Id ??= FreeId();
        // One with a time waits in the list until focus is lost. One without a time goes to the
        // platform right away.
        if (notification.DeliveryTime is { } time)
            notification.DeliveryTime = OutOfTheNight(time);
        else
            NotificationsPlatform.ScheduleNotification(notification);
        PendingNotifications.Add(notification);
        Tell("Added notification", notification);
    }

    /// <summary>Those that were loaded have the ids of an earlier process.</summary>
    private int FreeId()
    {
        int id = NotificationsPlatform.NewId();
        // Draws again until no pending notification has the id; a shared id would make Take remove
        // the wrong one.
        return PendingNotifications.Exists(pending => pending.Id == id) ? FreeId() : id;
    }

    /// <summary>
    /// The start belongs to the night and the end does not. With a night from 0:00 to 6:00, 2:30
    /// becomes 6:00 on the same day, while 6:00 and 23:00 stay as they are.
    /// </summary>
    private DateTime OutOfTheNight(DateTime time)
    {
        if (!Config.IsTimeParserEnabled || time.TimeOfDay < Config.StartTimeParser || time.TimeOfDay >= Config.EndTimeParser)
            return time;
        LogService.LogDebug($"Night time parser is enabled, delivery time: {time} is changed to {Config.EndTimeParser}");
        return time.Date + Config.EndTimeParser;
    }

    public void CancelNotification(int notificationId)
    {
        // The platform is told even if the id is not in the list; only the log line depends on
        // that.
        NotificationsPlatform.CancelNotification(notificationId);
        if (Take(notificationId) is { } notification)
            Tell("Canceled notification", notification);
    }

    public void CancelAllNotifications()
    {
        NotificationsPlatform.CancelAllScheduledNotifications();
        PendingNotifications.Clear();
    }

    public void DismissNotification(int notificationId) => NotificationsPlatform.DismissNotification(notificationId);

    public void DismissAllNotifications() => NotificationsPlatform.DismissAllDisplayedNotifications();

    public INotification? GetLastNotification() => NotificationsPlatform.GetLastNotification();

    private void OnFocus(bool hasFocus)
    {
        _inForeground = hasFocus;
        if (hasFocus)
            return;
        // Handlers run before the steps below, so what they add is still checked, handed over and
        // saved.
        OnApplicationLostFocus?.Invoke();
        // Only those not yet scheduled are dropped. One without a delivery time stays, because its
        // comparison with null is false.
        PendingNotifications.RemoveAll(pending => !pending.Scheduled && pending.DeliveryTime - Now < Config.MinimumNotificationTime);
        HandOver();
        // Must follow HandOver, as only notifications marked as scheduled are saved.
        NotificationsSerializer.Serialize(PendingNotifications.FindAll(pending => pending.Scheduled));
    }

    /// <summary>Unless somebody has given badges of his own, they count up in the order of arrival.</summary>
    private void HandOver()
    {
        // A single badge other than 0 anywhere in the list turns the counting off.
        bool countsBadges = PendingNotifications.TrueForAll(pending => pending.BadgeNumber is null or 0);
        var fresh = PendingNotifications.Where(pending => !pending.Scheduled).OrderBy(pending => pending.DeliveryTime).ToArray();
        foreach (var (index, notification) in fresh.Index())
        {
            // Three due at 9:00, 8:00 and 10:00 get the badges 2, 1 and 3.
            if (countsBadges)
                notification.BadgeNumber = index + 1;
            NotificationsPlatform.ScheduleNotification(notification);
        }
        // Cleared again, or at the next loss of focus these numbers would pass for badges somebody
        // had given and stop the counting.
        if (countsBadges)
            PendingNotifications.ForEach(pending => pending.BadgeNumber = null);
    }

    private void OnReceived(INotification received)
    {
        // The focus is tested first, so what arrives in the background is not taken from the list
        // here. An id that is not pending is ignored.
        if (!_inForeground || Take(received.Id) is not { } notification)
            return;
        NotificationDelivered?.Invoke(notification);
        Tell("Received notification", notification);
    }

    private IEnumerator<Wait> Sweep()
    {
        while (true)
        {
            // At least one second, so that a setting of 0 or less does not make it look without a
            // pause.
            yield return Wait.RealSeconds(Math.Max(1, Config.UpdateNotificationsTime));
            // FindAll makes a new list, so entries can be removed during the loop, here or by a
            // handler. One without a delivery time never counts as expired.
            foreach (var expired in PendingNotifications.FindAll(pending => pending.DeliveryTime < Now))
            {
                // Removed before the event, so a handler sees the list without it.
                PendingNotifications.Remove(expired);
                Tell("Notification is expired", expired);
                NotificationExpired?.Invoke(expired);
            }
        }
    }

    /// <summary>
    /// Removes the first entry with this id and returns it, or null if there is none, which tells
    /// the caller whether it was still pending.
    /// </summary>
    private INotification? Take(int? id)
    {
        var found = PendingNotifications.Find(pending => pending.Id == id);
        return found != null && PendingNotifications.Remove(found) ? found : null;
    }

    private void Tell(string what, INotification about) =>
        LogService.LogDebug(
            $"Local notification text. {what}.\nID: {about.Id}\nTitle: {about.Title}\nBody: {about.Body}\nDelivery Time: {about.DeliveryTime}"
        );
}
