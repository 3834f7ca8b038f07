/*
 * Lets a tester choose a type and a delay, register a test notification with them, lift the limit
 * and see what is waiting. The choices live in _type and _delay; their setters raise an event, and
 * the listener methods connect the page's callbacks to it. The strings in CheatDependencies repeat
 * the CheatMethod ids of other members here, so an id has to be changed in both places.
 * Registration goes either through PushNotificationManager or straight to INotificationManager.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using global::Core.Api.LocalNotifications;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Push Notifications": makes reminders for trying, and lists those that wait.</summary>
[CheatClass("Push Notifications"), CheatContext(GameplayContextKey)]
public sealed class NotificationsCheatService
{
    private const string Orders = "Notifications",
        Active = "Active Notifications",
        TestId = "test_notification_id";

    /// <summary>Minutes.</summary>
    private const int MaxDelay = 30;
    /// <summary>
    /// The highest value, not the number of types. SelectType casts whole numbers up to it, so it
    /// counts on an enum that runs from 0 without gaps.
    /// </summary>
    private static readonly int MaxType = (int)Enum.GetValues<ePushNotificationType>().Max();

    /// <summary>
    /// One event for each thing shown, so that moving a slider refreshes only the views that depend
    /// on it.
    /// </summary>
    private readonly GameEvent _onDelayChanged = new(),
        _onTypeChanged = new(),
        _onLimitChanged = new(),
        _onNotificationsUpdated = new();
    private ePushNotificationType _type = ePushNotificationType.GateBuilded;
    private int _delay = 1;

    [Inject]
    public PushNotificationManager Reminders { get; set; }

    [Inject]
    public INotificationManager NotificationManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    /// <summary>
    /// Worked out at each read, so the delay counts from the moment of registering and not from
    /// when it was chosen.
    /// </summary>
    private DateTime LocalDeliveryTime => Game.Current.Clock.LocalNow.AddMinutes(_delay);
    private string Body => $"Test notification, delivery time : {LocalDeliveryTime}";

    /// <summary>
    /// Passes on the manager's changes, so the list also refreshes when the game itself adds or
    /// removes a reminder.
    /// </summary>
    [PostConstruct]
    public void Begin() => Reminders.OnNotificationsChanged.Add(_onNotificationsUpdated.Raise);

    [
        CheatGroup(Orders, Orders),
        CheatMethod("disable_missions_timer", "Disable Notifications Limit", Toggle),
        CheatDependencies("is_limit_disabled", "disable_limit_listen")
    ]
    public void DisableLimit()
    {
        // Flips the flag in the manager's own SaveModel. Two events follow, because both the
        // switch and the colours in the list depend on it.
        Reminders.SaveModel.IsNotificationsLimitDisabled = !IsLimitDisabled();
        _onLimitChanged.Raise();
        _onNotificationsUpdated.Raise();
    }

    [CheatGroup(Orders, Orders), CheatMethod("is_limit_disabled", "Disable Notifications Limit", DataGetter), HideCheatView]
    public bool IsLimitDisabled() => Reminders.SaveModel.IsNotificationsLimitDisabled;

    [CheatGroup(Orders, Orders), CheatMethod("disable_limit_listen", "", Listener)]
    public void LimitListen(Action callback, bool subscribe) => _onLimitChanged.Listen(callback, subscribe);

    [
        CheatGroup(Orders, Orders),
        CheatMethod("draw_delay_time", "Notification Delay Time : ", DataGetter),
        CheatQuickAccess,
        CheatDependencies("delay_time_updater")
    ]
    public string DrawDelay() => $"{_delay} min";

    /// <summary>
    /// Turns the delay back into a slider position: 15 of 30 minutes gives 0.5. The cast keeps this
    /// from being a whole-number division.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("get_delay_time_norm", "Select Delay Time", DataGetter), HideCheatView]
    public float GetDelayNormalizedRange() => (float)_delay / MaxDelay;

    [
        CheatGroup(Orders, Orders),
        CheatMethod("select_delay_time", "Select Delay Time", Range),
        CheatQuickAccess,
        CheatDependencies("get_delay_time_norm")
    ]
    public void SelectDelayTime(float value)
    {
        // The added 1 rules out a delay of 0: a result of 0 from UpTo gives 1 minute, and 29 gives
        // the full 30.
        _delay = 1 + CheatSliders.UpTo(MaxDelay - 1, value);
        _onDelayChanged.Raise();
    }

    [CheatGroup(Orders, Orders), CheatMethod("delay_time_updater", "", Listener)]
    public void NotificationDelayUpdater(Action callback, bool subscribe) => _onDelayChanged.Listen(callback, subscribe);

    [
        CheatGroup(Orders, Orders),
        CheatMethod("draw_type", "Notification Type : ", DataGetter),
        CheatQuickAccess,
        CheatDependencies("type_updater")
    ]
    public string DrawType() => $"{_type}";

    /// <summary>
    /// The position that belongs to the current type, as a share of MaxType; the cast to float
    /// keeps the fraction.
    /// </summary>
    [CheatGroup(Orders, Orders), CheatMethod("get_type_norm", "Select Type", DataGetter), HideCheatView]
    public float GetTypeNormalizedRange() => (float)_type / MaxType;

    [CheatGroup(Orders, Orders), CheatMethod("select_type", "Select Type", Range), CheatQuickAccess, CheatDependencies("get_type_norm")]
    public void SelectType(float value)
    {
        // The cast accepts any number, so MaxType is what keeps the choice within the enum.
        _type = (ePushNotificationType)CheatSliders.UpTo(MaxType, value);
        _onTypeChanged.Raise();
    }

    [CheatGroup(Orders, Orders), CheatMethod("type_updater", "", Listener)]
    public void NotificationTypeUpdater(Action callback, bool subscribe) => _onTypeChanged.Listen(callback, subscribe);

    /// <summary>The game's schedule goes by the game's time.</summary>
    [CheatGroup(Orders, Orders), CheatMethod("register_notification_default", "Register Notification (Default)", Operation)]
    public void RegisterNotificationDefault() =>
        Reminders.RegisterNotification(_type, TestId, null, Body, TimeManager.GetTime().AddMinutes(_delay));

    /// <summary>The device's schedule goes by local time.</summary>
    [CheatGroup(Orders, Orders), CheatMethod("register_notification_framework", "Register Notification (Framework)", Operation)]
    public void RegisterNotificationFramework()
    {
        // Bypasses Reminders: this method doesn't enter the notification in the list that DrawInfo
        // shows.
        var reminder = NotificationManager.CreateNotification();
        (reminder.Data, reminder.Body, reminder.DeliveryTime, reminder.ShouldAutoCancel) = (TestId, Body, LocalDeliveryTime, true);
        // Comes last, once data, text and time are set.
        NotificationManager.ScheduleNotification(reminder);
    }

    /// <summary>
    /// Each line is coloured by its place in the manager's order, counted from 0. With 3 left for
    /// today, places 0 to 2 are yellow and the rest black; with the limit off, all are yellow. An
    /// empty list gives an empty text.
    /// </summary>
    [CheatGroup(Active, Active), CheatMethod("draw_info", "", Message), CheatQuickAccess, CheatDependencies("draw_info_updater")]
    public CheatMessageData DrawInfo() =>
        Info(
            string.Concat(
                Reminders
                    .GetOrderedRegisteredNotification()
                    .Select((one, place) => $"<color={ColourOf(place)}>{one.Type} | {one.DeliveryTime}</color>\r\n")
            )
        );

    /// <summary>Yellow: within today's share.</summary>
    private string ColourOf(int place) => place < Reminders.NotificationsLeftForToday || IsLimitDisabled() ? "#FAFF00" : "#000000";

    /// <summary>
    /// Fires for changes in the manager and also for the limit switch, which alters colours without
    /// altering the list.
    /// </summary>
    [CheatGroup(Active, Active), CheatMethod("draw_info_updater", "", Listener)]
    public void NotificationsUpdater(Action callback, bool subscribe) => _onNotificationsUpdated.Listen(callback, subscribe);
}
