/*
 * Shows the progress of the current chapter and, once its missions are claimed, offers the
 * suitcase. SetCurrentChapter draws the whole state at once; later claims arrive as events and run
 * through AdvanceSlider, whose tween ends in ShowAppearClaimAnimation. Counts come from
 * MissionsModel whenever they are needed, while _currentChapter decides whether events have an
 * effect. The reward button stays locked until AllowClaim finds that the model permits the claim.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.Utils;

/// <summary>How far the chapter is; at its end, the button for its suitcase.</summary>
public sealed class MissionChapterPanel : Component
{
    private const float MoveSliderDuration = 0.3f;

    /// <summary>Keeps the little airplane on the bar while that is empty.</summary>
    private const float PointerInset = 22;

    private static readonly MarkerTag Marker = new("Chapter_Reward_Button");

    public readonly GameEvent OnClickChapterProgressButton = new();
    public readonly GameEvent OnClickChapterRewardButton = new();

    [Authored]
    private SceneObject _activeChapterPanels;

    [Authored]
    private SceneObject _progressPanel;

    [Authored]
    private CanvasGroup _claimRewardPanel;

    [Authored]
    private SceneObject _chapterCompletedPanel;

    [Authored]
    private Label _chapterName;

    [Authored]
    private Label _completedChapterName;

    [Authored]
    private UIProgressBar _sliderFillMask;

    [Authored]
    private Label _sliderProgressText;

    [Authored]
    private RectTransform _progressPointerTransform;

    [Authored]
    private Button _chapterRewardButton;

    [Authored]
    private Button _chapterProgressButton;

    [Authored]
    private CanvasGroup _chapterPanelCanvasGroup;

    /// <summary>The large suitcase that stands in place of the missions once they are done.</summary>
    [Authored]
    private Button _prize;

    /// <summary>Fill the free places when one mission is left, and when two are.</summary>
    [Authored]
    private SceneObject[] _outlooks;

    /// <summary>
    /// Null before a chapter is set, after Freeze and after disabling; AdvanceSlider and AllowClaim
    /// then do nothing.
    /// </summary>
    private MissionChapter? _currentChapter;
    /// <summary>
    /// The movement begun last, kept so that OnDisable or the next claim can stop it.
    /// </summary>
    private Tween? _movement;
    private bool _isFrozen;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public CompletedMission CompletedMission { get; set; }

    /// <summary>
    /// With 10 missions and 8 claimed this is 2. Without a chapter it is null, and as null &lt;= 0
    /// is false, IsFull is false too.
    /// </summary>
    private int? MissionsLeft => _currentChapter?.ChapterMissionsNumber - MissionsModel.ClaimedMissionsCount;
    private bool IsFull => MissionsLeft <= 0;

    protected override void OnStart() => Object.Mark(Marker);

    protected override void OnEnable()
    {
        _isFrozen = false;
        Hear(_chapterRewardButton.Clicked, OnClickChapterRewardButton.Raise);
        Hear(_chapterProgressButton.Clicked, ClickOnSuitcase);
        Hear(_prize.Clicked, ClickOnSuitcase);
        Hear(MissionsModel.OnMissionRewardReceived, _ => AdvanceSlider());
        Hear(CompletedMission, _ => AdvanceSlider());
        Hear(MissionsModel.OnCanInteractChapterReward, AllowClaim);
    }

    protected override void OnDisable()
    {
        // The change of chapters may be stopped halfway, at scale 0.84 and fully faded, so both
        // values are put back for the next opening.
        _movement?.Kill();
        _currentChapter = null;
        Transform.LocalScale = new(1);
        _chapterPanelCanvasGroup.Alpha = 1;
    }

    /// <summary>Stays as it is until it is opened again.</summary>
    public void Freeze() => (_isFrozen, _currentChapter) = (true, null);

    public void SetCurrentChapter(MissionChapter? chapter)
    {
        if (_isFrozen || chapter == null)
            return;
        // Set before the calls below, since ShowCount, ShowOutlook and IsFull read it.
        _currentChapter = chapter;
        _chapterCompletedPanel.IsActive = false;
        _activeChapterPanels.IsActive = true;
        ShowName(chapter);
        SetSlider(ShowCount());
        ShowOutlook();
        _claimRewardPanel.Alpha = 1;
        _progressPanel.IsActive = !IsFull;
        _claimRewardPanel.Object.IsActive = _prize.Object.IsActive = IsFull;
        _prize.Transform.LocalScale = new(1);
        // Locked first, then perhaps released by AllowClaim; in the other order a release that
        // comes at once would be undone.
        _chapterRewardButton.Interactable = false;
        AllowClaim();
    }

    private void ShowName(MissionChapter chapter, int earlier = 0) =>
        _chapterName.Text = LocalizationModel.GetLocale(
            "Missions/UIKEY_MISSIONS_POPUP_CHAPTER_NAME",
            chapter.Sequence.GlobalNumber - earlier
        );

    /// <summary>Says that the chapter before is done, and then turns to this one.</summary>
    public void ShowChapterCompleted(MissionChapter chapter, Action onComplete)
    {
        // Here chapter is the new one, so both names subtract 1: when chapter 5 begins, the panel
        // speaks of chapter 4.
        _activeChapterPanels.IsActive = _prize.Object.IsActive = false;
        _chapterCompletedPanel.IsActive = true;
        ShowOutlook();
        ShowName(chapter, earlier: 1);
        _completedChapterName.Text = LocalizationModel.GetLocale(
            "Missions/UIKEY_MISSIONS_POPUP_CHAPTER_COMPLETED",
            chapter.Sequence.GlobalNumber - 1
        );
        // After a second the panel shrinks for 0.25 s; the fade starts 0.117 s in and lasts 0.133
        // s, so both end together. The new chapter is filled in at that moment, while nothing is
        // visible, and then the panel grows back. The chapter is read from the model only then.
        _movement = new Sequence(this)
            .Wait(1)
            .Append(Transform.ScaleTo(0.84f, 0.25f).With(Ease.InOutQuad))
            .Join(_chapterPanelCanvasGroup.FadeTo(0, 0.133f).Delay(0.117f))
            .Call(() => SetCurrentChapter(MissionsModel.CurrentActiveChapter))
            .Append(Transform.ScaleTo(1, 0.25f).With(Ease.OutBack))
            .Join(_chapterPanelCanvasGroup.FadeTo(1, 0.133f))
            .Call(onComplete)
            .Unscaled();
    }

    // ---- the bar

    /// <returns>The share of the chapter that is claimed.</returns>
    private float ShowCount()
    {
        // Needs a chapter, which both callers make sure of. It writes the text as well as
        // returning the share: 3 of 12 gives 0.25, and a chapter without missions counts as full
        // instead of dividing by zero.
        var (claimed, all) = (MissionsModel.ClaimedMissionsCount, _currentChapter!.ChapterMissionsNumber);
        _sliderProgressText.Text = BaseMissionItemState.ProgressText(claimed, all);
        return all > 0 ? (float)claimed / all : 1;
    }

    private void SetSlider(float progress)
    {
        _sliderFillMask.Progress = progress;
        // The pointer's place is measured from the middle of the bar. On a bar 200 wide, half
        // progress gives 0, full progress 100, and an empty bar 22 - 100 = -78 instead of -100.
        float way = ((RectTransform)_sliderFillMask.Transform).Rect.Width;
        _progressPointerTransform.Shift = new(Math.Max(_sliderFillMask.Progress * way, PointerInset) - way / 2, 0);
    }

    private void AdvanceSlider()
    {
        // Once the claim panel is up there is nothing left to advance, and a late event must not
        // start its appearance again.
        if (_currentChapter == null || _claimRewardPanel.Object.IsActive)
            return;
        // A second claim during the movement replaces it and goes on from where the bar stands.
        // The text jumps to the new count at once, because ShowCount runs while the tween is being
        // built.
        _movement?.Kill();
        _movement = Tween
            .To(this, () => _sliderFillMask.Progress, SetSlider, ShowCount(), MoveSliderDuration)
            .OnComplete(ShowAppearClaimAnimation)
            .Unscaled();
    }

    // ---- the suitcase

    private void ShowOutlook()
    {
        // The first outlook belongs to one mission left, the second to two; with any other number,
        // or no chapter, they are hidden.
        foreach (var (i, outlook) in _outlooks.Index())
            outlook.IsActive = MissionsLeft == i + 1;
    }

    private void ShowAppearClaimAnimation()
    {
        ShowOutlook();
        if (!IsFull)
            return;
        // IsFull is true only with a chapter, so this cannot be null here.
        _currentChapter!.SetCanShowRewardState(true);
        _progressPanel.IsActive = false;
        _prize.Object.IsActive = true;
        // Starts at nothing, so that the movement below can let it spring up to full size.
        _prize.Transform.LocalScale = new(0);
        _movement = new Sequence(this)
            .Append(_claimRewardPanel.DoFade(1, 0.4f))
            .Join(_prize.Transform.ScaleTo(1, 0.4f).With(Ease.OutBack))
            .Unscaled();
    }

    private void AllowClaim()
    {
        if (_currentChapter == null || !MissionsModel.CanClaimChapterReward)
            return;
        _currentChapter.SetCanShowRewardState(true);
        // The button is released in the callback, so the tutorial manager decides when a claim
        // becomes possible.
        TutorialsManager.TryStartLootBoxTutorial(() => _chapterRewardButton.Interactable = true);
    }

    private void ClickOnSuitcase()
    {
        // A full chapter passes the click on to the reward button, so the large suitcase and that
        // button share one path to the claim. Before that, or without a chapter, the click only
        // reports interest in the progress.
        if (IsFull)
            _chapterRewardButton.Click();
        else
            OnClickChapterProgressButton.Raise();
    }
}
