namespace Core.LocalNotification;

using Container;
using Core.Api.LocalNotifications;
using Core.Api.LocalNotifications.Base;
using Core.Api.LogService;
using Core.Api.SaveService;
using Core.Boot;

/// <summary>Messages that reach the player while the game is minimised.</summary>
public sealed class NotificationInstaller : Installer
{
    [Authored]
    private NotificationConfig _config = new();

    public override Type[] BootSequenceCommands { get; } = [typeof(InitializeNotificationsCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<INotificationConfig>().ToValue(_config).CrossContext();
        InjectionBinder.Rebind<INotificationManager>().To<NotificationManager>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<INotificationPermission>().To<LocalNotificationPermissionAndroid>().ToSingleton().CrossContext();
        InjectionBinder.Bind<INotificationsSerializer>().To<NotificationSerializer>().ToSingleton().CrossContext();
        InjectionBinder.Bind<INotificationsPlatform>().To<AndroidNotificationsPlatform>().ToSingleton().CrossContext();
    }
}

public sealed class NotificationConfig : INotificationConfig
{
    [Authored]
    public bool InitializeOnStart { get; set; } = true;

    /// <summary>The first is the default.</summary>
    [Authored]
    public List<NotificationChannel> AndroidNotificationChannels { get; set; } = [];

    /// <summary>What is due sooner when the player leaves is dropped.</summary>
    [Authored]
    public TimeSpan MinimumNotificationTime { get; set; } = TimeSpan.FromTicks(60);

    /// <summary>Seconds between two looks for what has expired.</summary>
    [Authored]
    public int UpdateNotificationsTime { get; set; } = 60;

    /// <summary>What falls between the two times of day comes at the second.</summary>
    [Authored]
    public bool IsTimeParserEnabled { get; set; } = true;

    [Authored]
    public TimeSpan StartTimeParser { get; set; }

    [Authored]
    public TimeSpan EndTimeParser { get; set; } = TimeSpan.FromHours(6);
}

/// <summary>Makes the manager, and asks for the permission; the start goes on whatever the answer.</summary>
public sealed class InitializeNotificationsCommand : Command
{
    [Inject]
    public INotificationConfig Config { get; set; }

    [Inject]
    public INotificationPermission Permission { get; set; }

    [Inject]
    public INotificationManager Manager { get; set; }

    public override void Execute()
    {
        if (!Config.InitializeOnStart)
            return;
        Retain();
        Permission.RequestNotificationPermission(_ => Release());
    }
}

/// <summary>A computer asks the player by itself and keeps the switch, so to the game it is always allowed.</summary>
public sealed class LocalNotificationPermissionAndroid : INotificationPermission
{
    [Inject]
    public ILogService LogService { get; set; }

    public void RequestNotificationPermission(Action<bool> onFinished)
    {
        LogService.LogDebug("RequestAuthorization: \nStatus: Allowed");
        onFinished(true);
    }
}

public interface INotificationsSerializer
{
    void Serialize(List<INotification> notifications);

    /// <summary>None: there is no readable save.</summary>
    List<INotification>? Deserialize();
}

/// <summary>Keeps what the device was handed, for the next start.</summary>
public sealed class NotificationSerializer : INotificationsSerializer
{
    private const string SaveName = "Notifications";

    [Inject]
    public ISaveService SaveService { get; set; }

    [Inject]
    public INotificationsPlatform NotificationsPlatform { get; set; }

    public void Serialize(List<INotification> notifications)
    {
        bool wasAllowed = SaveService.IsSaveAllowed;
        if (!wasAllowed)
            SaveService.SetSaveState(true);
        SaveService.Save(notifications, SaveName);
        if (!wasAllowed)
            SaveService.SetSaveState(false);
    }

    public List<INotification>? Deserialize() =>
        SaveService.TryToLoad(SaveName, out List<DefaultGameNotification>? saved)
            ? saved?.OfType<INotification>().Select(NotificationsPlatform.CreateNotification).ToList()
            : null;
}
