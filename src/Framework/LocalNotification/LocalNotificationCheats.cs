/*
 * Puts a page for notifications into the cheat menu, with a switch for the time parser and a list
 * of what is pending. The attributes tie methods together by id: the switch names a getter for its
 * state and a listener for its changes, and the list names a getter for the text of an entry. The
 * switch is kept in the game's settings and copied into Config once injection is done.
 */
namespace Core.LocalNotification;

using Container;
using Core.Api.CheatSystem;
using Core.Api.LocalNotifications;

/// <summary>Shows testers what waits, and lets it come at night.</summary>
[CheatClass("Notifications"), CheatContext("Framework"), CheatSortingOrder(1500)]
public sealed class LocalNotificationCheats
{
    private const string Setting = "TimeParserEnabled",
        Group = "notifications",
        Night = "Time Parser",
        List = "Notifications List";

    private readonly GameEvent _timeParserChanged = new();

    [Inject]
    public INotificationConfig Config { get; set; }

    [Inject]
    public INotificationManager Manager { get; set; }

    [PostConstruct]
    private void Begin()
    {
        // Until the switch has been used, nothing is stored and Config keeps its own value.
        if (Game.Current.Settings.Has(Setting))
            Config.IsTimeParserEnabled = Game.Current.Settings.GetInt(Setting) != 0;
    }

    /// <summary>
    /// The ids in CheatDependencies must match those of the getter and the listener below; rename
    /// them together.
    /// </summary>
    [
        CheatGroup(Group, Night),
        CheatMethod("ui_toggle", "Enable Time Parser", CheatMethodTypes.Toggle),
        CheatDependencies("time_parser_get", "time_parser_listen")
    ]
    public void ToggleTimeParser()
    {
        Config.IsTimeParserEnabled = !Config.IsTimeParserEnabled;
        // Raised after Config has changed, so a listener that asks IsTimeParserEnabled gets the
        // new state.
        _timeParserChanged.Raise();
        // Stored as 1 or 0, which Begin reads back as "not 0".
        Game.Current.Settings.Set(Setting, Config.IsTimeParserEnabled ? 1 : 0);
    }

    [CheatGroup(Group, Night), CheatMethod("time_parser_get", "", CheatMethodTypes.DataGetter), HideCheatView]
    public bool IsTimeParserEnabled() => Config.IsTimeParserEnabled;

    [CheatGroup(Group, Night), CheatMethod("time_parser_listen", "", CheatMethodTypes.Listener), HideCheatView]
    public void ListenTimeParser(Action callback, bool subscribe) => _timeParserChanged.Listen(callback, subscribe);

    /// <summary>
    /// Hands out the manager's own list and no copy, so a caller must not change it.
    /// </summary>
    [CheatGroup(Group, List), CheatMethod("notification_enum", "", CheatMethodTypes.Enumerator), CheatDependencies("get_notification_info")]
    public List<INotification> GetNotifications() => Manager.PendingNotifications;

    /// <summary>
    /// Used for the entries of the list and also by LastNotificationMessage.
    /// </summary>
    [CheatGroup(Group, List), CheatMethod("get_notification_info", "", CheatMethodTypes.DataGetter), HideCheatView, LinkedCheat]
    public string GetNotificationInfo(INotification one) => $"ID: {one.Id}, Title: {one.Title}, Delivery Time: {one.DeliveryTime}";

    /// <summary>
    /// Without a last notification the message data is left at its defaults.
    /// </summary>
    [CheatGroup(Group, List), CheatMethod("notification_last_message", "", CheatMethodTypes.Message)]
    public CheatMessageData LastNotificationMessage() =>
        Manager.GetLastNotification() is { } last ? new(CheatMessageTypes.Info, $"Last Notification. {GetNotificationInfo(last)}") : new();

    [CheatGroup(Group, List), CheatMethod("notification_message", "", CheatMethodTypes.Message)]
    public CheatMessageData ListMessage() => new(CheatMessageTypes.Info, "List of notifications will update every time you reopen a game");
}
