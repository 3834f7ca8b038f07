/*
 * Prepares and decides the greetings for a returning player. PrepareWelcomeBackCommand fills in
 * missing save marks and registers a window request for each usable popup.
 * AvailableWelcomeBackCommand gathers up to three due popups, sorts them by priority and hands
 * them to the model's queue. Both work on the marks kept in WelcomeBackModel, so the preparation
 * has to come first: NewVersion and LongAbsence compare against marks that it sets.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.WelcomeBackService;
using static LocalizationModel;

/// <summary>A step of the start: a new player has not been away and knows no older version, and each popup gets its window.</summary>
public sealed class PrepareWelcomeBackCommand : Command
{
    [Inject]
    public WelcomeBackModel WelcomeBackModel { get; set; }

    [Inject]
    public IWelcomeBackService WelcomeBackService { get; set; }

    public override void Execute()
    {
        if (string.IsNullOrEmpty(WelcomeBackModel.LastVersionShowPopup))
            WelcomeBackModel.SetLastVersionShowed();
        if (WelcomeBackModel.LastOpenStampTimePopup < 1)
            WelcomeBackModel.SetLastOpenTimeShowed();
        foreach (var popup in WelcomeBackModel.GetPopups())
            WelcomeBackService.TryRegisterPopup(popup.Data.Id, WelcomeBackModel.RequestOf(popup));
    }
}

/// <summary>Decides once in each run, at its first scene, which greetings are due.</summary>
public sealed class AvailableWelcomeBackCommand : Command
{
    [Inject]
    public WelcomeBackModel WelcomeBackModel { get; set; }

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public PushNotificationManager PushNotificationManager { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    private bool IsGoodMoment =>
        !TutorialsManager.IsRunning
        && TutorialsManager.IsAirplaneTutorialCompleted
        && ScenesModel.CurrentScene == eSceneType.HeadquarterAirport;

    public override void Execute()
    {
        // The array calls all three methods before anything is shown, so what Festival and
        // LongAbsence save is written even when another popup goes first. OfType then drops the
        // nulls of greetings that are not due.
        if (!WelcomeBackModel.IsUsed && IsGoodMoment)
            WelcomeBackModel.StartShowQueue(
                new[] { NewVersion(), Festival(), LongAbsence() }.OfType<PreparedDataPopup>().OrderBy(popup => popup.Data.Priority)
            );
        // Set even if the moment was not good: a first scene with a tutorial running uses up the
        // one look of this run.
        WelcomeBackModel.SetUsed();
    }

    /// <summary>
    /// The version mark is left alone here and set when the player confirms, so a popup that was
    /// only closed is due again in the next run.
    /// </summary>
    private PreparedDataPopup? NewVersion() =>
        WelcomeBackModel.LastVersionShowPopup != WelcomeBackModel.AppVersion
        && WelcomeBackModel.GetRemoteDataByType(WelcomeBackType.MigrationRewards) is { } popup
            ? WithRewardsTold(popup)
            : null;

    private PreparedDataPopup? Festival()
    {
        if (BattlePassModel is not { TimeData: { } times, TleActive: true, Status: TleStatus.Event })
            return null;
        // Built from the ticks with offset zero, so the text depends on the time value alone and a
        // saved key compares equal in later runs.
        string key = $"{new DateTimeOffset(times.PreTime.Ticks, TimeSpan.Zero):O}";
        if (key == WelcomeBackModel.TleEventPreTime || WelcomeBackModel.GetRemoteDataByType(WelcomeBackType.TLEReminder) is not { } popup)
            return null;
        // Marked on queueing, not on confirming, so closing the window does not bring the same
        // festival back.
        WelcomeBackModel.SetTleEventNameShowed(key);
        long seconds = (long)(times.PostTime - TimeManager.GetTime()).TotalSeconds;
        return popup with { CustomAnalytic = $"[tle_name: {BattlePassModel.EventNameLocalized}, remaining_time: {seconds}]" };
    }

    /// <summary>Whoever was not away for long enough begins to count anew, and is reminded when he has been.</summary>
    private PreparedDataPopup? LongAbsence()
    {
        if (WelcomeBackModel.GetRemoteDataByType(WelcomeBackType.LongTimeNoSee) is not { CustomDataPopup.Days: var days } popup)
            return null;
        var now = TimeManager.GetTime();
        // Days counts whole days: if 7 are asked for, 6 days and 23 hours are too few. The stamp
        // stays as it is until the window is confirmed.
        if ((now - TimeManager.ConvertTimestampToDateTime(WelcomeBackModel.LastOpenStampTimePopup)).Days >= days)
            return WithRewardsTold(popup);
        // Counted from now, like the stamp set below, so the reminder and the gift fall due
        // together.
        PushNotificationManager.ReplaceNotification(
            ePushNotificationType.WelcomeBackPopup_LongTimeNoSee,
            nameof(WelcomeBackType.LongTimeNoSee),
            GetLocale("Notification/UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_TITLE"),
            GetLocale("Notification/UIKEY_PUSH_WELCOMEBACKPOPUP_LONGTIMENOSEE_DESC"),
            now.AddDays(days)
        );
        WelcomeBackModel.SetLastOpenTimeShowed();
        return null;
    }

    /// <summary>
    /// Counts entries by ResourceType, not their amounts: two rewards of one kind give one part
    /// with quantity 2.
    /// </summary>
    private static PreparedDataPopup WithRewardsTold(PreparedDataPopup popup) =>
        popup with
        {
            CustomAnalytic = string.Concat(
                WelcomeBackModel
                    .GetRewards(popup.Data.Rewards)
                    .CountBy(reward => $"{reward.ResourceType}")
                    .Select(kind => $"[reward_name: {kind.Key}, reward_quantity: {kind.Value}]")
            ),
        };
}
