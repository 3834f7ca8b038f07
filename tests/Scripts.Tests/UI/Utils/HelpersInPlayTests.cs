/*
 * Tries helpers that need the real game's signals, managers and data, using a gallery of
 * ready-made parts. The constructor starts a game, copies the gallery onto a canvas of its own and
 * lets two frames pass; tests then find parts by name and reach the game's services through Get.
 * xUnit makes a new instance for each test, so no state passes between them. Dispose also acts as
 * a check: an error logged during play fails the test.
 */
namespace Quillmoor.Scripts.UI.Utils;

using global::Core.Api.TessalySDK.UserConsent;
using Quillmoor.Scripts.UI.HUD.HUDHider;
using static Playing;

/// <summary>With the helpers of the gallery in the running game.</summary>
public sealed class HelpersInPlayTests : IDisposable
{
    private readonly Playing _play = new();
    private readonly SceneObject _gallery;

    public HelpersInPlayTests()
    {
        _gallery = _play.Game.Resources.Get<SceneObject>("Gallery/Helpers")!.Copy(Canvas.Create("Desk").Transform);
        _play.Frames(2);
    }

    public void Dispose()
    {
        // Errors are copied before the game is disposed of and judged after it, so a failing check
        // cannot leave the game running.
        var errors = _play.Errors.ToArray();
        _play.Dispose();
        Assert.Empty(errors);
    }

    private SceneObject Part(string name) => _gallery.Transform.Find(name)!.Object;

    [Fact]
    public void Signals_show_and_hide_what_listens_to_them()
    {
        // The signal carries no value and works as a switch: the first dispatch hides the part,
        // the second shows it again.
        foreach (bool isSeen in new[] { false, true })
        {
            Get<ComingSoonHiderSignal>().Dispatch();
            Assert.Equal(isSeen, Part("Soon").IsActive);
        }

        Get<ObjectActiveStateSignal>().Dispatch(false);
        // While the signal says false, switching the part on by hand must not last; it is already
        // off again when read.
        Part("Notice").IsActive = true;
        Assert.False(Part("Notice").IsActive);
        Get<ObjectActiveStateSignal>().Dispatch(true);
        Assert.True(Part("Notice").IsActive);
    }

    [Fact]
    public void Nobody_draws_the_world_behind_a_page_that_covers_it()
    {
        int all = Camera.Main!.Mask;
        // A mask of 0 draws no layer. Had it been 0 from the start, the checks below would prove
        // nothing.
        Assert.NotEqual(0, all);
        Part("Page").IsActive = true;
        Assert.Equal(0, Camera.Main.Mask);
        Part("Page").IsActive = false;
        Assert.Equal(all, Camera.Main.Mask);
    }

    private sealed class Work : IBuildingTimerDataProvider
    {
        public float CurrentTimeBuilding { get; set; } = 30;
        public float TimeBuilding => 120;

        /// <summary>
        /// The share already done, not the share left: with 30 of 120 seconds to go it is 1 - 0.25
        /// = 0.75, which the bar must show.
        /// </summary>
        public float TimeSlider() => 1 - CurrentTimeBuilding / TimeBuilding;
    }

    [Fact]
    public void A_building_says_what_it_is_and_how_far_and_when_it_is_done()
    {
        var (work, told) = (new Work(), new List<string>());
        var element = Part("Gate").Get<UIElementProgressGateBuilding>()!;
        element.SetCallback(() => told.Add("done"), left => told.Add($"{left}"));
        element.SetBuildingTarget(work, "Gate 7");
        _play.Frames();
        Assert.Contains("Gate 7", Part("Gate/Name").Get<Label>()!.Text);
        Assert.Equal(0.75f, Part("Gate/Bar").Get<UIProgressBar>()!.Progress);
        // No time left means done. Three frames pass, yet the callback may come only once, so the
        // list ends with a single "done".
        work.CurrentTimeBuilding = 0;
        _play.Frames(3);
        Assert.Equal(["30", "done"], told);
    }

    [Fact]
    public void What_needs_a_choice_or_a_lesson_waits_for_it()
    {
        var consent = Part("Consent").Get<BaseConsentButton>()!;
        // Whether consent can be changed depends on the running game, so the button is compared
        // with the game's own answer instead of a fixed one. The returned value and the part's
        // visibility must agree.
        Assert.Equal(consent.UserConsent.AdvancedConsentAvailable, consent.UpdateButtonVisibility());
        Assert.Equal(consent.UserConsent.AdvancedConsentAvailable, Part("Consent").IsActive);

        var (lessons, rule) = (Get<TutorialsManager>(), Part("Learnt").Get<HUDHiderByCompletedTutorials>()!);
        foreach (bool knows in new[] { false, true })
        {
            lessons.SetDisableTutorial(knows, needRestartGame: false);
            // The rule is read after the event is raised, so it may work out its answer then.
            lessons.Completed.Raise("");
            Assert.Equal(knows, rule.CanShow);
        }
    }

    [Fact]
    public void A_building_with_an_animator_grows_with_its_airport()
    {
        var tower = _play.Game.Resources.Get<ObjectsEvolutionAnimatedController>("Gallery/Tower")!.Copy();
        _play.Frames(2);
        var body = tower.Transform.Find("Tower")!;
        Assert.False(tower.Transform.Find("Site")!.Object.IsActive);
        var airport = Hub.Map.GetAirportData(1)!;
        airport.SetPurchased();
        foreach (int rank in new[] { 1, 3 })
        {
            airport.SaveData.CurrentRank = rank;
            tower.UpdateLevel(airport);
            // Long enough for the change of level to settle. The body keeps its height at rank 1
            // and stands at 1.5 times that at rank 3.
            _play.Seconds(1.5);
            Assert.Equal((true, rank < 3 ? 1 : 1.5f), (body.Object.IsActive, body.LocalScale.Y));
        }
    }
}
