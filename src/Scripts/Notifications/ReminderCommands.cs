namespace Quillmoor.Scripts;

using static LocalizationModel;

/// <summary>Whoever leaves is told when the safe is full, if it fills while his airplanes still earn.</summary>
public sealed class ApplicationFocusChangedCommand : Command
{
    [Inject]
    public bool IsInFocus { get; set; }

    [Inject]
    public PushNotificationManager PushNotificationManager { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    public override void Execute()
    {
        if (!PushNotificationManager.IsStarted)
            return;
        PushNotificationManager.UnregisterNotifications(DepositModel.GetDepositData().UniqID);
        if (!IsInFocus)
        {
            RemindOfSafe();
            CorrectRooms();
        }
        PushNotificationManager.OnApplicationFocus(IsInFocus);
    }

    private void RemindOfSafe()
    {
        double room = DepositModel.GetSoftCurrencyLimit() - PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft),
            minutes = Math.Ceiling(room / IncomeModel.TotalIncomePerMinute);
        if (room <= 0 || IncomeModel.TotalIncomePerMinute < 1 || minutes > GameScheduleModel.BaseOfflineTime)
            return;
        PushNotificationManager.RegisterNotification(
            ePushNotificationType.SafeDeposit,
            DepositModel.GetDepositData().UniqID,
            null,
            GetLocale("Notifications/UIKEY_PUSH_NOTIFICATION_SAFE_DEPOSIT"),
            TimeManager.GetTime().AddMinutes(minutes)
        );
    }

    /// <summary>Pauses and videos have moved the end of their construction.</summary>
    private void CorrectRooms()
    {
        foreach (var builder in BuildersModel.AllBuilders)
            if (builder.Target is FacilityData room && PushNotificationManager.IsRegistered(room.UniqID))
                FacilityReminderCommand.Remind(PushNotificationManager, room);
    }
}

/// <summary>A long construction on board tells when it is done.</summary>
public sealed class FacilityReminderCommand : Command
{
    private const float LeastSeconds = Constants.TimeConstants.NOTIFY_MIN_BUILD_TIME;

    [Inject]
    public FacilityData Facility { get; set; }

    [Inject]
    public PushNotificationManager PushNotificationManager { get; set; }

    public override void Execute()
    {
        if (Facility is { PurchaseType: ePurchaseType.Building, CurrentTimeBuilding: >= LeastSeconds })
            Remind(PushNotificationManager, Facility);
    }

    public static void Remind(PushNotificationManager reminders, FacilityData room) =>
        reminders.ReplaceNotification(
            ePushNotificationType.FacilityConstruction,
            room.UniqID,
            null,
            GetLocale("Notifications/UIKEY_PUSH_NOTIFICATION_FACILITY_CONSTRUCTION", room.Name),
            reminders.TimeManager.GetTime().AddSeconds(Math.Ceiling(room.CurrentTimeBuilding))
        );
}

/// <summary>A room that is open does not announce itself, wherever it was finished.</summary>
public sealed class FacilityBuildFinishedCommand : Command
{
    [Inject]
    public IBuilderUser Work { get; set; }

    [Inject]
    public PushNotificationManager PushNotificationManager { get; set; }

    public override void Execute()
    {
        if (Work is FacilityData room)
            PushNotificationManager.UnregisterNotifications(room.UniqID);
    }
}

/// <summary>The free suitcase tells when it has arrived.</summary>
public sealed class LootBoxStatusUpdateCommand : Command
{
    [Inject]
    public ChestInfo Chest { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PushNotificationManager PushNotificationManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    public override void Execute()
    {
        if (LootBoxModel.GetChestData(Chest.ChestID) is { Source: eLootBoxSources.Timer })
            PushNotificationManager.ReplaceNotification(
                ePushNotificationType.FreeChestAvailable,
                $"chest_{eLootBoxSources.Timer}",
                null,
                GetLocale("Notifications/UIKEY_PUSH_NOTIFICATION_FREE_CHEST_AVAILABLE"),
                TimeManager.ConvertTimestampToDateTime(Chest.CanUnlockTime)
            );
    }
}
