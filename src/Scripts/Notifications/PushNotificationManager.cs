namespace Quillmoor.Scripts;

using global::Core.Api.LocalNotifications;
using Quillmoor.Scripts.PushNotifications;
using Quillmoor.Scripts.Services;

/// <summary>The reminders that the game would like to send. None comes at night, and a day that has had its share gets no more.</summary>
public sealed class PushNotificationManager : ASavable<PushNotificationSaveData>, IModel
{
    public const string LOCAL_OFFLINE_NOTIFICATION_ID = "local_offline_notification";

    private const int FirstHour = Constants.TimeConstants.NOTIFY_HOUR_START_SEND,
        FirstQuietHour = Constants.TimeConstants.NOTIFY_HOUR_END_SEND;
    private static readonly TimeSpan LowTimeOffline = TimeSpan.FromHours(2);

    public readonly GameEvent OnNotificationsChanged = new();

    private PushNotificationConfig _config = new();
    private (string Id, DateTime? Time) _appOpenedWith = ("", null);
    private bool _isReturning;

    [Inject]
    public INotificationManager NotificationManager { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public PreRestartApplicationSignal PreRestartApplicationSignal { get; set; }

    public override string SaveKey => PushNotificationSaveData.SaveKeyConst;

    /// <summary>Before that, its record is not loaded and must not be saved.</summary>
    public bool IsStarted { get; private set; }
    public bool IsAppOpenedWithNotification { get; private set; }
    public ePushNotificationType AppOpenedWithNotification { get; private set; }
    public int NotificationsLeftForToday => _config.MaxNotificationsPerDay - SaveModel.MessagesRecievedToday;

    private List<NotificationData> Notifications => SaveModel.Notifications;

    public void InitConfig(IConfig config) => _config = config as PushNotificationConfig ?? new();

    public void InitSaves() => InitializeSaves();

    public override bool IsConsistent(PushNotificationSaveData saves) => saves.Notifications?.Contains(null!) == false;

    public void StartInitialize()
    {
        IsStarted = true;
        Return();
        TimeManager.OnNextDay += () => SaveModel.MessagesRecievedToday = 0;
        NotificationManager.OnApplicationLostFocus += SetupNotifications;
        PreRestartApplicationSignal.Add(Return); // the next game could not tell any more which of them have come
    }

    [Deconstruct]
    private void StopListening()
    {
        NotificationManager.OnApplicationLostFocus -= SetupNotifications;
        PreRestartApplicationSignal.Remove(Return);
    }

    /// <param name="deliveryTime">UTC. One for the night is dropped, not moved.</param>
    public void RegisterNotification(
        ePushNotificationType type,
        string notificationID,
        string? title,
        string description,
        DateTime deliveryTime
    )
    {
        if (ToLocal(deliveryTime).Hour is < FirstHour or >= FirstQuietHour)
            return;
        Notifications.Add(
            new()
            {
                Type = type,
                NotificationID = notificationID,
                Title = title,
                Description = description,
                DeliveryTime = deliveryTime,
            }
        );
        Changed();
    }

    public void UnregisterNotifications(string notificationID)
    {
        var withdrawn = Notifications.FindAll(one => one.NotificationID == notificationID);
        if (withdrawn.Count == 0)
            return;
        // What never comes must not use up the day's share.
        SaveModel.MessagesRecievedToday -= withdrawn.Count(one =>
            one.WasScheduled && IsForToday(one) && one.DeliveryTime > TimeManager.GetTime()
        );
        Notifications.RemoveAll(withdrawn.Contains);
        Changed();
    }

    /// <summary>In place of all with that id.</summary>
    public void ReplaceNotification(
        ePushNotificationType type,
        string notificationID,
        string? title,
        string description,
        DateTime deliveryTime
    )
    {
        UnregisterNotifications(notificationID);
        RegisterNotification(type, notificationID, title, description, deliveryTime);
    }

    public bool IsRegistered(string notificationID) => Notifications.Exists(one => one.NotificationID == notificationID);

    public List<NotificationData> GetOrderedRegisteredNotification() =>
        [.. Notifications.OrderBy(one => _config.GetNotificationPriority(one.Type)).ThenBy(one => one.DeliveryTime)];

    // ---- leaving

    private void SetupNotifications()
    {
        FinishReturn();
        var now = TimeManager.GetTime();
        string text = LocalizationModel.GetLocale("Notifications/UIKEY_PUSH_NOTIFICATION_LOW_TIME_OFFLINE");
        ReplaceNotification(ePushNotificationType.LowTimeOffline, LOCAL_OFFLINE_NOTIFICATION_ID, null, text, now + LowTimeOffline);
        Notifications.RemoveAll(one => one.DeliveryTime <= now);
        if (SaveModel.IsNotificationsLimitDisabled || NotificationsLeftForToday > 0) // asked once, for all of them
            GetOrderedRegisteredNotification().ForEach(Schedule);
        Changed();
    }

    private void Schedule(NotificationData data)
    {
        var notification = NotificationManager.CreateNotification();
        (notification.Data, notification.Title, notification.Body) = (data.NotificationID, data.Title ?? "", data.Description);
        (notification.DeliveryTime, notification.ShouldAutoCancel) = (ToLocal(data.DeliveryTime), true);
        data.WasScheduled = true;
        if (IsForToday(data))
            SaveModel.MessagesRecievedToday++;
        NotificationManager.ScheduleNotification(notification);
    }

    // ---- coming back

    public void OnApplicationFocus(bool focus)
    {
        if (!focus)
            return;
        _isReturning = true;
        CoroutineModel.StartCoroutine(InNextFrame());

        IEnumerator<Wait> InNextFrame()
        {
            yield return Wait.Frame;
            FinishReturn();
        }
    }

    /// <summary>Also for a player who leaves again before a frame has passed: he would get everything twice.</summary>
    private void FinishReturn()
    {
        if (_isReturning)
            Return();
    }

    private void Return()
    {
        _isReturning = false;
        CheckIfAppWasOpenedWithNotification();
        ClearNotifications();
    }

    private void CheckIfAppWasOpenedWithNotification()
    {
        (IsAppOpenedWithNotification, AppOpenedWithNotification) = (false, ePushNotificationType.Undefined);
        if (NotificationManager.GetLastNotification() is not { } tapped || (tapped.Data, tapped.DeliveryTime) == _appOpenedWith)
            return;
        (_appOpenedWith, IsAppOpenedWithNotification) = ((tapped.Data, tapped.DeliveryTime), true);
        AppOpenedWithNotification = Notifications.Find(one => one.NotificationID == tapped.Data)?.Type ?? default;
    }

    /// <summary>What has come stays counted; what is still to come waits for the next absence.</summary>
    private void ClearNotifications()
    {
        var scheduled = Notifications.FindAll(one => one.WasScheduled);
        SaveModel.MessagesRecievedToday -= scheduled.Count(IsForToday);
        foreach (var data in scheduled)
        {
            bool isPending = NotificationManager.PendingNotifications.Exists(pending =>
                    pending.Data == data.NotificationID && pending.DeliveryTime == ToLocal(data.DeliveryTime)
                ),
                hasCome = data.DeliveryTime <= TimeManager.GetTime();
            data.WasScheduled = false;
            if (isPending && hasCome && IsForToday(data))
                SaveModel.MessagesRecievedToday++;
            if (!isPending || hasCome)
                Notifications.Remove(data);
        }
        NotificationManager.CancelAllNotifications();
        Changed();
    }

    private bool IsForToday(NotificationData data) => data.DeliveryTime.Day == TimeManager.GetTime().Day;

    private static DateTime ToLocal(DateTime time) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Game.Current.Clock.Calendar.LocalTimeZone);

    private void Changed()
    {
        SaveData();
        OnNotificationsChanged.Raise();
    }
}
