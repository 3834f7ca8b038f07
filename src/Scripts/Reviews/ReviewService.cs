/*
 * Carries a rating request from the prompt to the store. OpenRateUsPopupCommand calls
 * TryShowReviewPopup, which checks IsDue and starts a coroutine that waits for a quiet screen,
 * opens RateUsPopup and advances RateUsModel. A yes in that popup dispatches
 * ShowNativeReviewPopupSignal, whose command makes the store request and sets the flag that stops
 * later requests. AReviewService holds the rules, and AndroidReviewService adds the store around
 * them.
 */
namespace Quillmoor.Scripts;

using Platform.Store;

public static class RateUsSignals
{
    /// <summary>Something has gone well: a moment to ask.</summary>
    public sealed class RateUsPromptSignal : Signal;

    /// <summary>The player has agreed.</summary>
    public sealed class ShowNativeReviewPopupSignal : Signal;
}

/// <summary>Asks for a rating in two steps: the game's own popup, then the store's.</summary>
public interface IReviewService
{
    void TryShowReviewPopup();
    void TryShowNativeReviewPopup();
}

public sealed class ReviewServiceInstaller : Installer
{
    [Authored]
    private StoreReview _storeReview;

    protected override void MapInjections()
    {
        InjectionBinder.Bind<StoreReview>().ToValue(_storeReview).CrossContext();
        // A single instance matters because _openPopupRequest lives in it; with several, two
        // prompts could each keep a popup waiting.
        InjectionBinder.Bind<IReviewService>().To<AndroidReviewService>().ToSingleton().CrossContext();
    }
}

/// <summary>Asks seldom, and only when nothing else is on the screen.</summary>
public abstract class AReviewService : IReviewService
{
    /// <summary>
    /// The latest waiting request, null before the first. It is not cleared at its end, so Stop may
    /// also meet a routine that has finished.
    /// </summary>
    private Routine? _openPopupRequest;

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public RateUsModel RateUsModel { get; set; }

    [Inject]
    public GameEffectsController GameEffectsController { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    /// <summary>
    /// Both spans must reach the iteration's minutes. With Minutes at 30, a last popup 45 minutes
    /// ago and a tutorial completed 20 minutes ago, the answer is no; ten minutes later it is yes.
    /// An index without an iteration also means no.
    /// </summary>
    private bool IsDue =>
        !RateUsModel.WasNativePopupShowed
        && TutorialsManager.IsAirplaneTutorialCompleted
        && !TutorialsManager.IsRunning
        && RateUsModel.Iterations.Find(iteration => iteration.Index == RateUsModel.PopupIterationIndex) is { Minutes: var minutes }
        && MinutesSince(RateUsModel.LastPopupIterationTime) >= minutes
        && MinutesSince(TutorialsManager.TutorialCompletedTime) >= minutes;

    private bool IsScreenBusy => GameEffectsController.ActiveEffects > 0 || WindowsModel.IsAnyWindowOpened();

    public virtual void TryShowReviewPopup()
    {
        if (!IsDue)
            return;
        // A new prompt replaces the one still waiting, so that two prompts in a row do not open
        // two popups.
        _openPopupRequest?.Stop();
        _openPopupRequest = CoroutineModel.StartCoroutine(OpenPopup());
    }

    public virtual void TryShowNativeReviewPopup() => RateUsModel.SetNativePopupShowed();

    private double MinutesSince(DateTime time) => (TimeManager.GetTime() - time).TotalMinutes;

    private IEnumerator<Wait> OpenPopup()
    {
        // The screen must be free both before and after the pause; if something has appeared
        // meanwhile, the waiting starts over.
        do
        {
            yield return Wait.Until(() => !IsScreenBusy);
            yield return Wait.Seconds(0.5f); // the success may still bring a window of its own
            yield return Wait.EndOfFrame;
        } while (IsScreenBusy);
        // IsDue was checked before the wait, and a tutorial may have begun since. Leaving here
        // keeps index and time, so a later prompt can try again.
        if (TutorialsManager.IsRunning)
            yield break;
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(RateUsPopup),
                QueueOptions = QueueOptions.ForceQueued,
                IsShadingEnabled = false,
            }
        );
        // Counts the showing, not the answer: a player who declines or closes also moves on to the
        // next iteration.
        RateUsModel.SetPopupShowed();
    }
}

/// <summary>Rates in the device's store. While that is closed, nobody is asked.</summary>
public sealed class AndroidReviewService : AReviewService
{
    [Inject]
    public StoreReview StoreReview { get; set; }

    public override void TryShowReviewPopup()
    {
        // Checked before anything is counted, so the iteration stays due until a prompt finds the
        // store available.
        if (StoreReview.IsAvailable)
            base.TryShowReviewPopup();
    }

    public override void TryShowNativeReviewPopup()
    {
        Log.Info("Review popup requested");
        StoreReview.Request(reason => Log.Error($"Can not request reviews {reason}"));
        // Does not wait for the store's outcome: the callback above writes to the log, and the
        // flag is set either way.
        base.TryShowNativeReviewPopup();
    }
}

public sealed class OpenRateUsPopupCommand : Command
{
    [Inject]
    public IReviewService ReviewService { get; set; }

    public override void Execute() => ReviewService.TryShowReviewPopup();
}

public sealed class OpenNativeRateUsPopupCommand : Command
{
    [Inject]
    public IReviewService ReviewService { get; set; }

    public override void Execute() => ReviewService.TryShowNativeReviewPopup();
}
