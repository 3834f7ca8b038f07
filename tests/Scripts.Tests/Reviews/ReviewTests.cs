namespace Quillmoor.Scripts;

using Platform.Store;
using static Playing;

public sealed class ReviewTests
{
    private static bool Prompt(Playing play, int afterMinutes)
    {
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        play.SetClock(TimeSpan.FromMinutes(afterMinutes));
        Get<RateUsSignals.RateUsPromptSignal>().Dispatch();
        play.Seconds(3);
        return Get<WindowsModel>().IsWindowOpened(typeof(RateUsPopup));
    }

    private static void Tap(Component screen, string name) =>
        screen.Object.AllBelow<Button>(false).Single(button => button.Name == name).Click();

    [Fact]
    public void Nobody_is_asked_while_the_store_is_closed()
    {
        using var play = new Hub();
        Assert.False(Prompt(play, 60));
    }

    [Fact]
    public void The_player_is_asked_at_growing_intervals_until_he_has_rated()
    {
        using var play = new PlayingAgain(hasStore: true) { FrameRate = 4 };
        Assert.Equal([true, false, true], [Prompt(play, 60), Prompt(play, 239), Prompt(play, 1)]);
        Tap((RateUsPopup)Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup)!, "ConfirmButton");
        play.Seconds(1);
        Tap(Get<StoreReview>(), "Star4");
        Tap(Get<StoreReview>(), "Send");
        Assert.Equal(4, Get<StoreReview>().Stars);
        Assert.False(Prompt(play, 1000));
        Assert.Empty(play.Errors);
    }

    [Fact]
    public void A_survey_with_a_link_is_offered_until_it_was_taken()
    {
        using var play = new Hub();
        var panel = play.Game.Scenes.Kept.FindAll<SurveyPanel>(false).Single();
        Get<ShowSurveyIconSignal>().Dispatch();
        Assert.Empty(panel.Object.AllBelow<Button>(false));

        var survey = Get<GameInfoModel>().OnlineSurveyInfo;
        (survey.Enabled, survey.Link) = (true, "https://survey.invalid/");
        Get<CheckSurveyRulesSignal>().Dispatch();
        Tap(panel, "TellUsButton");
        play.Seconds(1);
        Tap((TellUsPopup)Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup)!, "TakeSurveyButton");
        Assert.Equal(survey.Link, play.Game.Browser.Address);
        Assert.Empty(panel.Object.AllBelow<Button>(false));
    }
}
