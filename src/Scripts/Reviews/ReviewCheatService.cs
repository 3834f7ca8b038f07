/*
 * Shows testers the state behind the rating requests and lets them trigger or reset it. Begin
 * hands _updateInfo.Raise to a coroutine, and callbacks registered through InfoUpdater listen to
 * that event, so that the text of DrawInfo can follow the running clock. The buttons work on the
 * same service, model and signals as the game itself, so what they change is real progress.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "In-app reviews": when the player is asked for a rating, and ways to ask at once.</summary>
[CheatClass("In-app reviews"), CheatContext(GameplayContextKey)]
public sealed class ReviewCheatService
{
    private const string Group = "Review",
        Title = "Review Data";

    private readonly GameEvent _updateInfo = new();

    [Inject]
    public IReviewService ReviewService { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ShowSurveyIconSignal ShowSurveyIconSignal { get; set; }

    [Inject]
    public RateUsModel RateUsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [PostConstruct]
    public void Begin() => CoroutineModel.StartCoroutine(EverySecond(_updateInfo.Raise));

    [CheatGroup(Group, Title), CheatMethod("cheat_message", "RateUs Info", Message), CheatDependencies("info_updater")]
    public CheatMessageData DrawInfo()
    {
        int index = RateUsModel.PopupIterationIndex;
        // Searched by Index, not by place in the list, just as the review service does it. With
        // iterations 0 and 1 and a current index of 2 nothing is found, and the service will not
        // ask either.
        string delay = RateUsModel.Iterations.Find(one => one.Index == index) is { } due
            ? $" delay {due.Minutes} min"
            : "iteration is unavailable";
        return Info(
            Lines(
                $"Current time: {Local(TimeManager.GetTime())}",
                $"Native popup was showed: {RateUsModel.WasNativePopupShowed}\n",
                $"Current iteration: {index} {delay}",
                $"Last popup iteration time: {Ago(RateUsModel.LastPopupIterationTime)}\n",
                $"Tutorial is finished: {TutorialsManager.IsAirplaneTutorialCompleted}"
            ) + $"Tutorial finished time: {Ago(TutorialsManager.TutorialCompletedTime)}"
        );
    }

    /// <summary>
    /// Minutes are cut to whole ones: 90 seconds give 1m. A DateTime left at its default lies in
    /// year 1 and shows as a huge delta.
    /// </summary>
    private string Ago(DateTime time) => $"{Local(time)}  Delta: {(long)(TimeManager.GetTime() - time).TotalMinutes}m";

    /// <summary>
    /// SpecifyKind changes the label and not the clock reading. Without it a value marked as Local
    /// would make ConvertTimeFromUtc throw.
    /// </summary>
    private static DateTime Local(DateTime time) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(time, DateTimeKind.Utc), Game.Current.Clock.Calendar.LocalTimeZone);

    /// <summary>
    /// DrawInfo names this id in its CheatDependencies, so the two strings must stay equal.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("info_updater", "", Listener)]
    public void InfoUpdater(Action callback, bool subscribe) => _updateInfo.Listen(callback, subscribe);

    /// <summary>
    /// SurveyPanel answers by SurveyModel.Force, which changes and saves the survey's progress.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("ShowSurveyIcon", "Show Survey Icon", Operation)]
    public void ShowSurveyIcon() => ShowSurveyIconSignal.Dispatch();

    /// <summary>
    /// Takes the normal way with all its conditions, so it may show nothing; a popup that does open
    /// uses up an iteration.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("TryOpenReviewPopup", "Try Open Review Popup", Operation)]
    public void TryOpenReviewPopup() => ReviewService.TryShowReviewPopup();

    /// <summary>
    /// Skips the conditions and leaves index and time alone. The popup is the real one, though: a
    /// yes still goes to the store and sets WasNativePopupShowed.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("ForceOpenReviewPopup", "Force Open Review Popup (does not affect the flow)", Operation)]
    public void ForceOpenReviewPopup() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(RateUsPopup),
                QueueOptions = QueueOptions.Queued,
                IsShadingEnabled = false,
            }
        );

    [CheatGroup(Group, Title), CheatMethod("ResetReviewPopupSaves", "Reset property `popup was shown` only", Operation)]
    public void ResetReviewPopupSaves() => RateUsModel.ClearPopupSaves();

    [
        CheatGroup(Group, Title),
        CheatMethod("ResetReviewSaves", "Reset all review saves (including number of attempts to show popup)", Operation)
    ]
    public void ResetReviewSaves() => RateUsModel.ClearSaves();
}
