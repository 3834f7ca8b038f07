/*
 * Two popups that lead the player out of the game: RateUsPopup to the store's rating by way of a
 * signal, TellUsPopup to the online survey by its opener's callback and then the browser. Both
 * report their opening to analytics in OnEnable and leave the closing report to an action given to
 * AtEnd.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

/// <summary>Asks whether the player would rate the game.</summary>
[AnalyticsScreen(ScreenType.rate_us_popup)]
public sealed class RateUsPopup : BaseAnimatedWindow
{
    [Authored]
    private Button _confirmButton,
        _declineButton;

    /// <summary>
    /// What the closing report will say; close also means that no answer has been given yet.
    /// </summary>
    private PopupResultEvent _answer;

    [Inject]
    public RateUsSignals.ShowNativeReviewPopupSignal ShowNativeReviewPopupSignal { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Set anew at each enabling, or an earlier answer would block the buttons in Answer.
        _answer = PopupResultEvent.close;
        var reported = AnalyticsModel.OpenPopup(ScreenType.rate_us_popup, PopupTrigerEvent.first_launch);
        // The lambda reads _answer when it runs, not here, so it reports what the player chose in
        // between.
        AtEnd(() => reported.Close(_answer));
        Hear(_confirmButton.Clicked, () => Answer(PopupResultEvent.yes));
        Hear(_declineButton.Clicked, () => Answer(PopupResultEvent.no));
    }

    private void Answer(PopupResultEvent answer)
    {
        // The first click counts. Another one before the window is gone could dispatch the signal
        // twice or turn a reported yes into a no.
        if (_answer != PopupResultEvent.close)
            return;
        _answer = answer;
        if (answer == PopupResultEvent.yes)
            ShowNativeReviewPopupSignal.Dispatch();
        Hide();
    }
}

public sealed class TellUsOptions : WindowOptions
{
    /// <summary>The player goes to the survey.</summary>
    public Action? Callback;
}

/// <summary>Invites to the survey, which is a page of the web.</summary>
[AnalyticsScreen(ScreenType.tell_us_popup)]
public sealed class TellUsPopup : BaseAnimatedOptionsWindow<TellUsOptions>
{
    [Authored]
    private Button _takeSurveyButton;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        var reported = AnalyticsModel.OpenPopup(ScreenType.tell_us_popup, PopupTrigerEvent.survey_panel);
        AtEnd(() => reported.Close(PopupResultEvent.accept));
        Hear(_takeSurveyButton.Clicked, TakeSurvey);
    }

    private void TakeSurvey()
    {
        // Comes before the browser opens, so the survey is already marked as finished when the
        // player leaves. Without options or callback the page opens all the same.
        TypedOptions?.Callback?.Invoke();
        Hide();
        Game.Current.Browser.Open(GameInfoModel.OnlineSurveyInfo.Link);
    }
}
