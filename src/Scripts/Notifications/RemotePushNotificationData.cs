namespace Assets.Quillmoor.Scripts.RemoteConfigs.PushNotification;

using Newtonsoft.Json;

public enum ePushNotificationType
{
    Undefined = 0,
    FreeChestAvailable = 1,
    GateBuilded = 2,
    FacilityConstruction = 3,
    SafeDeposit = 4,
    AllBuildersAvailable = 5,
    LowTimeOffline = 6,
    TlmOnBeforeFinish = 7,
    WelcomeBackPopup_LongTimeNoSee = 8,
}

public sealed class RemotePushNotificationData : ADataConfig<RemotePushNotificationItem[]>;

public sealed class RemotePushNotificationItem
{
    public int MaxNotificationsPerDay = 3;
    public PushNotificationsItem[] Notifications = [];
}

public sealed class PushNotificationsItem
{
    [JsonConverter(typeof(TryEnum<ePushNotificationType>))]
    public ePushNotificationType NotificationType;
    public int Priority;
}
