/*
 * Compares the device's clock with the server's once for each Game object and, when they are at
 * least five minutes apart, tracks an event and shows a popup. Execute starts the Validate
 * coroutine, which waits for the server's time, measures the gap through MinutesApart and leaves
 * the popup to Show. The popup fills its own labels when it is enabled, and its OnConfirmed event
 * is what lets Show go on and clean up.
 */
namespace Core.AuthenticationService;

using System.Runtime.CompilerServices;
using Container;
using Core.Api.Analytics;
using Core.Api.LogService;
using Core.Api.TimeService;
using Core.RemoteConfig.Commands;

public interface ITimeManipulationSettings
{
    /// <summary>
    /// When false, the gap is still measured and the event still tracked; only the popup is left
    /// out.
    /// </summary>
    bool IsPopupEnabled { get; }

    /// <summary>Shown only while the popup is.</summary>
    Transform? ParentCanvas { get; }
    TimeManipulationWarningPopup? TimeManipulationWarningPopup { get; }
}

public sealed class TimeManipulationSettings : ITimeManipulationSettings
{
    [Authored("isEnabled")]
    public bool IsPopupEnabled { get; set; } = true;

    [Authored]
    public Transform? ParentCanvas { get; set; }

    [Authored]
    public TimeManipulationWarningPopup? TimeManipulationWarningPopup { get; set; }
}

/// <summary>Waits for the server's time, and tells the player when the device's is far from it. Nothing is taken away.</summary>
public sealed class ValidateTimeManipulationsCommand : PatientCommand
{
    /// <summary>
    /// Counted in whole minutes, in either direction: 4 minutes 59 seconds counts as 4 and passes,
    /// exactly 5 minutes does not.
    /// </summary>
    private const int WrongFromMinutes = 5;
    private const string Prefix = "[Time Manipulation] ";

    /// <summary>It outlives restarts on purpose: whoever has a wrong clock would read the warning after each absence.</summary>
    private static readonly ConditionalWeakTable<Game, object?> Checked = [];

    [Inject]
    public ITimeService TimeService { get; set; }

    [Inject]
    public ITimeManipulationSettings WarningSettings { get; set; }

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    protected override bool WaitsForPlayer => true;

    public override void Execute() => RetainFor(CoroutineProvider.StartCoroutine(Validate()));

    private IEnumerator<Wait> Validate()
    {
        yield return Wait.For(AwaitBackend(() => TimeService.IsTimeInitialized));
        // TryAdd succeeds only for a Game that is not in the table yet, so a later run for the
        // same one ends here without measuring. It stands first, so that a clock found right also
        // counts as checked.
        if (!Checked.TryAdd(Game.Current, null) || MinutesApart() < WrongFromMinutes)
            yield break;
        AnalyticsService.TrackEvent("time_manipulation_detected");
        if (!WarningSettings.IsPopupEnabled)
            Warn("Can't open time manipulation popup, because it's disabled in the settings, releasing command...");
        else if (WarningSettings is { TimeManipulationWarningPopup: { } template, ParentCanvas: { } canvas })
            yield return Wait.For(Show(template, canvas));
        else
        {
            // Names the popup if that is missing, even when the canvas is missing too, and
            // otherwise the canvas.
            Warn(
                $"Time manipulation popup {(WarningSettings.TimeManipulationWarningPopup == null ? "" : "parent canvas ")}is null or empty"
            );
            Warn("Something went wrong while initializing the popup, releasing command...");
        }
    }

    private long MinutesApart()
    {
        // The cast cuts towards zero before the sign is dropped, so -5.9 minutes becomes 5, just
        // as 5.9 does.
        long minutes = Math.Abs((long)TimeService.GetTimeDifferenceWithServer().TotalMinutes);
        LogService.LogDebug(
            $"{Prefix}Checking Time Manipulations:\nLocal time: {TimeService.GetLocalTimeUtc()}\nRemote time: {TimeService.GetLastServerTime()}\nTime difference in minutes: {minutes}"
        );
        return minutes;
    }

    private static IEnumerator<Wait> Show(TimeManipulationWarningPopup template, Transform canvas)
    {
        // Set by the popup's event; until then the coroutine waits, and popup and canvas stay up.
        bool isConfirmed = false;
        canvas.Object.IsActive = true;
        var popup = template.Copy(canvas);
        popup.OnConfirmed.Add(() => isConfirmed = true);
        yield return Wait.Until(() => isConfirmed);
        popup.Object.Destroy();
        canvas.Object.IsActive = false;
    }

    private void Warn(string text) => LogService.LogWarning(Prefix + text);
}

/// <summary>Names the device's time and the server's, both in the device's zone.</summary>
public sealed class TimeManipulationWarningPopup : Component
{
    [Authored]
    private Button _confirmButton;

    [Authored]
    private Label _deviceTime;

    [Authored]
    private Label _serverTime;

    public readonly GameEvent OnConfirmed = new();

    [Inject]
    public ITimeService TimeService { get; set; }

    protected override void OnEnable()
    {
        Hear(_confirmButton.Clicked, OnConfirmed.Raise);
        // Both times are read on enabling and stand still while the popup is open. They must be in
        // UTC, since Spelled converts them from it.
        _deviceTime.Text = Spelled(TimeService.GetLocalTimeUtc());
        _serverTime.Text = Spelled(TimeService.GetLastServerTime());
    }

    /// <summary>With the date, which may be all that is wrong.</summary>
    private static string Spelled(DateTime utc) =>
        string.Format(
            Game.Current.Texts.Find("System/CLOCK_MOMENT") ?? "{0:g}",
            TimeZoneInfo.ConvertTimeFromUtc(utc, Game.Current.Clock.Calendar.LocalTimeZone)
        );
}
